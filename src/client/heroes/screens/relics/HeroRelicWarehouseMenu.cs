/*
 * Shows the player's relics in a list and one of them in full, with buttons to lock, upgrade and
 * search. relicInfo is the relic in full; after it changes, RefreshRelicInfo must run to renew the
 * details and the selection, followed by MarkShown or ShowRelicList for the rows. Taps on rows and
 * finished locks or upgrades arrive through handleNotification. Sorting, searching and the star
 * row are handled by the other half of the class, which Init, OnPush, Update and DrawItem call
 * into.
 */
namespace Highmarch.Client;

/// <summary>All relics of the player, worn or not, and one of them in full.</summary>
public sealed partial class HeroRelicWarehouseMenu : HeadedMenu
{
    /// <summary>
    /// Relics of a lower tier leave both lines about set bonuses empty.
    /// </summary>
    private const int LowestSetTier = 4;

    public Label relicBack = null!, oneSet = null!, twoSet = null!;
    public RelicFace face = null!;
    public RelicSheet sheet = null!;
    public Button infoBtn = null!, lockAndUnlockBtn = null!, UpgradeBtn = null!, searchBtn = null!;
    public RelicExperience progressBar = null!;
    public ScrollList relicScrollList = null!;
    public HeroSimpleRelicItem heroSimpleRelicItem = null!;

    /// <summary>The relic that is shown in full.</summary>
    private HeroRelicInfo? relicInfo;

    public override void Init()
    {
        base.Init();
        menuHead?.setTitle(T("HeroRelic.Warehouse"));
        relicScrollList.Init(heroSimpleRelicItem);
        progressBar.Init();
        UpgradeBtn.txt = T("HeroRelic.UpgradeBtn");
        // The upgrade menu throws when it gets no relic. RefreshRelicInfo hides this button while
        // there is none.
        UpgradeBtn.OnClick = () => MenuMgr.Instance.PushMenu("HeroRelicUpgradePopMenu", relicInfo, "trans_zoomComp");
        lockAndUnlockBtn.OnClick = () =>
        {
            // Only asks for the change. The caption of the button turns when the success
            // notification leads to RefreshRelicInfo.
            if (relicInfo != null) HeroRelicManager.Instance.ChangeReliccStatus(relicInfo, relicInfo.IsLocked ? HeroRelicManager.Free : HeroRelicManager.Locked);
        };
        RelicHelp.Wire(infoBtn, "relicrules.title", "relicrules.desc");
        InitSorting();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        HeroRelicManager.Instance.SetAllHeroRelicNoSelect();
        ForgetSearch();
        // Set before Choose, which shows this relic in full and fills the list. Without relics it
        // is null and the details stay blank.
        relicInfo = HeroRelicManager.Instance.GetAllRelics().FirstOrDefault();
        Choose(Group.Default);
    }

    private void RefreshRelicInfo()
    {
        foreach (var part in (UIObject[])[face, lockAndUnlockBtn, UpgradeBtn, progressBar]) part.SetVisible(relicInfo != null);
        sheet.Show(relicInfo);
        (oneSet.txt, twoSet.txt) = ("", "");
        if (relicInfo == null) return;
        // Clearing all marks first keeps the shown relic the only selected one.
        HeroRelicManager.Instance.SetAllHeroRelicNoSelect();
        relicInfo.IsSelected = true;
        face.Show(relicInfo);
        if (relicInfo.Tier >= LowestSetTier)
        {
            oneSet.txt = Datas.GetFormattedString("RelicSet.TwoBonus_" + Text(relicInfo.RelicSetId), relicInfo.TwoSetValue);
            twoSet.txt = T("RelicSet.FourBonusRegular_" + Text(relicInfo.RelicSetId));
        }
        lockAndUnlockBtn.txt = T(relicInfo.IsLocked ? "HeroRelic.Unlock" : "HeroRelic.Lock");
        progressBar.Show(relicInfo, []);
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type is not (Constant.HeroRelic.RelicSelectWarehouseItem or Constant.HeroRelic.RelicLockAndUnlocckSuccess or Constant.HeroRelic.RelicUpgradeSuccess)) return;
        relicInfo = body as HeroRelicInfo;
        RefreshRelicInfo();
        // A tap only moves the mark, so the list keeps its place. A lock or an upgrade can change
        // which relics belong in the list and in what order, so it is fetched again and scrolls
        // back.
        if (type == Constant.HeroRelic.RelicSelectWarehouseItem) MarkShown();
        else ShowRelicList();
    }

    /// <summary>Marks the rows anew when a screen that lay above has gone: it had marks of its own.</summary>
    public override void OnBack(string preMenuName)
    {
        base.OnBack(preMenuName);
        HeroRelicManager.Instance.simpleRelicItemType = SimpleRelicItemType.WareHouseType;
        // Renews the selection in the data, from which rows take their mark when bound; MarkShown
        // then corrects the rows that are already there.
        RefreshRelicInfo();
        MarkShown();
    }

    /// <summary>
    /// Without a shown relic 0 is passed, which clears the marks as long as no relic has that id.
    /// </summary>
    private void MarkShown() => HeroSimpleRelicItem.Mark(relicScrollList, relicInfo?.RelicId ?? 0);

    public override void Update()
    {
        base.Update();
        relicScrollList.Update();
        UnfoldStars();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[relicBack, face, sheet, oneSet, twoSet, infoBtn, progressBar, lockAndUnlockBtn, UpgradeBtn, relicScrollList]) part.Draw();
        DrawSorting();
    }

    public override void OnPopOver()
    {
        relicScrollList.Clear();
        HeroRelicManager.Instance.SetAllHeroRelicNoSelect();
        base.OnPopOver();
    }
}
