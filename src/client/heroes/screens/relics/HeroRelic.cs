/*
 * Shows a hero with his stats, the bonus of his relic sets and his relic places. OnPush takes the
 * hero and fills the page; after that the notifications drive it. A tapped HeroRelicItem sends
 * RelicEquipRefresh and then RelicEquipDisplay or RelicEquipHide, which open and close the panel
 * kept in the other half of this class. Both halves share heroInfo and heroRelicState, and Update
 * and DrawItem reach the panel only while a place is open.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hero with his four relics. Each place opens what the store has for it.</summary>
public sealed partial class HeroRelic : ComposedMenu, IEventHandler
{
    private const float TipTime = 1;

    public ComposedUIObj page = null!;
    public Label sheet = null!, heroName = null!, level = null!, relicSetTitle = null!, relicSetOne = null!, relicSetTwo = null!;
    public HeroPortrait portrait = null!;
    public HeroStats stats = null!;
    public Button relicSetButton = null!;
    /// <summary>The places for relics, each with what lies there.</summary>
    public HeroRelicItem[] heroRelicItems = [];
    /// <summary>All further skills of his relics together.</summary>
    public Label bg = null!, bgLabel = null!;
    public float bgOffset = 30, bgLine = 22;

    /// <summary>
    /// An empty hero stands here until the first push, so the methods need no check for null.
    /// </summary>
    private HeroInfo heroInfo = new(0, 0);

    public override void Init()
    {
        base.Init();
        tabArray = [page];
        page.component = [sheet, portrait, heroName, level, stats, relicSetTitle, relicSetOne, relicSetTwo, relicSetButton, .. heroRelicItems];
        page.Init();
        menuHead?.setTitle(T("HeroHouse.Relic_Title"));
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        (relicSetTitle.txt, relicSetButton.txt) = (T("HeroRelicSet.BlessingEffect"), T("HeroRelicSet.ViewTroopsBtns"));
        relicSetButton.OnClick = OnRelicSetBtnClick;
        // Prepares the panel's list, texts and buttons once; OpenPanel later only fills them.
        InitPanel();
        TipsDown();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Without a hero as parameter the screen keeps the one it showed last.
        heroInfo = param as HeroInfo ?? heroInfo;
        // Comes before RefreshHeroDetail, which reads RelicSet for the bonus lines.
        heroInfo.CalculateRelicSet();
        ClosePanel();
        RefreshHeroDetail();
        RefreshHeroRelic();
        TipsDown();
    }

    public override void OnPushOver()
    {
        base.OnPushOver();
        HeroRelicManager.Instance.SetAllHeroRelicNoSelect();
    }

    private void RefreshHeroDetail()
    {
        portrait.Show(heroInfo);
        heroName.txt = portrait.HeroName;
        level.txt = _Global.GetString(heroInfo.Level);
        (level.useTile, level.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile(HeroRow.LevelFrame(heroInfo)));
        stats.Show(heroInfo);
        var set = heroInfo.RelicSet ?? new();
        // One set of two uses only the second line. Two sets of two, or a two and a four, use
        // both, with the first set above. Any other type leaves the first line empty and says in
        // the second that there is no set.
        var two = Bonus("Two", set.OneSetId, set.OneSetValue);
        (relicSetOne.txt, relicSetTwo.txt) = set.setType switch
        {
            RelicSetType.One_Two_Effect => ("", two),
            RelicSetType.Two_Two_Effect => (two, Bonus("Two", set.TwoSetId, set.TwoSetValue)),
            RelicSetType.One_Foue_Effect => (two, Bonus("Four", set.TwoSetId, set.TwoSetValue)),
            _ => ("", T("HeroRelic.NoneSet")),
        };

        // An empty first line gives up its room: with that line at 300 and 20 high, the second
        // stands at 300 if the first is empty and at 320 if not.
        relicSetTwo.rect.Y = relicSetOne.txt == "" ? relicSetOne.rect.Y : relicSetOne.rect.Bottom;

        static string Bonus(string count, int set, float value) => Datas.GetFormattedString($"RelicSet.{count}Bonus_{Text(set)}", value);
    }

    /// <summary>A relic that is not known yet leaves its place as it was.</summary>
    private void RefreshHeroRelic()
    {
        // The manager's own record of this hero is preferred, since it may be newer than the one
        // pushed; if it has none, the present one stays.
        heroInfo = HeroManager.Instance.GetHeroInfo(heroInfo.Id) ?? heroInfo;
        for (var i = 0; i < heroRelicItems.Length; i++)
        {
            // A list shorter than the places yields 0 for the rest, which are then shown as empty.
            var id = heroInfo.Relic.ElementAtOrDefault(i);
            if (id == 0) heroRelicItems[i].SetData(null, i);
            else if (HeroRelicManager.Instance.GetHeroRelicInfo(id) is { } relic) heroRelicItems[i].SetData(relic, i);
        }
    }

    private void OnRelicSetBtnClick()
    {
        bgLabel.txt = heroInfo.GetAllDeputySkillInfo();
        if (heroInfo.AllDeputySkillCount == 0) bgLabel.txt = T("HeroRelic.NoSkills");
        // The sheet grows by a line for each skill but keeps room for at least one, which holds
        // the text for no skills. With the preset sizes, 0 skills give 22 + 30 = 52 and 3 give 96.
        bg.rect.Height = Math.Max(1, heroInfo.AllDeputySkillCount) * bgLine + bgOffset;
        bg.SetVisible(true);
        bgLabel.SetVisible(true);
    }

    public override bool OnBackButton()
    {
        // The first step back only closes the sheet of skills; the next one leaves the screen.
        if (!bg.visible) return base.OnBackButton();
        TipsDown();
        return true;
    }

    private void TipsDown()
    {
        bg.SetVisible(false);
        bgLabel.SetVisible(false);
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            // The place comes as the body; without a number there the case does not match and
            // nothing happens.
            case Constant.HeroRelic.RelicEquipRefresh when body is int place: Refresh(place); break;
            case Constant.HeroRelic.RelicEquipDisplay when body is int place: OpenPanel(place); break;
            case Constant.HeroRelic.RelicEquipHide:
                RefreshHeroRelic();
                ClosePanel();
                break;
            case Constant.HeroRelic.RelicEquipSuccess:
                // Clears the taps and ids first, so that ClosePanel at the end switches both
                // buttons off.
                RefreshHeroRelicItemSelect();
                RefreshHeroDetail();
                RefreshHeroRelic();
                ClosePanel();
                break;
            // Only the figures and places are filled again; an open panel stays open.
            case Constant.HeroRelic.RelicUpgradeSuccess:
                RefreshHeroDetail();
                RefreshHeroRelic();
                break;
        }
    }

    public override void Update()
    {
        base.Update();
        portrait.Update();
        // A press anywhere takes the sheet of skills away, not only one on the sheet.
        if (Stage.Current.Input.Down()) TipsDown();
        if (heroRelicState == HeroRelicState.EquipType) relicScrollList.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        if (heroRelicState == HeroRelicState.EquipType) DrawPanel();
        if (bg.visible) Gui.Current.Cover(bg.rect);
        bg.Draw();
        bgLabel.Draw();
    }

    public override void OnPopOver()
    {
        // Drops waiting calls, such as the one that hides the marching tip, before the screen is
        // gone.
        Cancel();
        relicScrollList.Clear();
        base.OnPopOver();
    }
}
