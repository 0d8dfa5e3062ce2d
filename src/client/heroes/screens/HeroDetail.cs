/*
 * Shows one hero on a full screen, with his skills, fates and dresses, and leads to the menus that
 * make him grow. Init wires the buttons once; each push then brings a hero through Argument, and
 * OnPush lays out his dresses, fills the labels with RefreshHeroDetail and opens the skill pages.
 * Growth is asked for elsewhere and comes back as a notice to handleNotification, which refreshes
 * the labels first and the pages after. Update moves the animated parts each frame, and OnPopOver
 * stops them and reports a changed dress.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A hero in full: what he can do and why, his story, and all that makes him grow.</summary>
public sealed partial class HeroDetail : ComposedMenu, IEventHandler
{
    /// <summary>From which screen he was opened: it hears of his elevations, and only from the house he can be sent away.</summary>
    public enum From { Main, Assign, Collect }

    private const string OverTheScreen = "trans_zoomComp";

    public ComposedUIObj page = null!;
    public Label sheet = null!, heroName = null!, level = null!, might = null!, renownTitle = null!,
        statusIcon = null!, status = null!, unlockDescription = null!, legend = null!, elevateFlash = null!;
    public HeroPortrait portrait = null!;
    public ElevateLight elevateLight = null!;
    public HeroStats stats = null!;
    public RenownBar renown = null!;
    public Button gift = null!, heroAwakeBtn = null!, relic = null!, unassign = null!, speedup = null!;
    public ToolBar skillBar = null!;
    public ScrollList skillList = null!, fateList = null!;
    public HeroSkillItem skillItem = null!;
    public float flashSpeed = 4;

    private HeroSkillPages pages = null!;
    /// <summary>
    /// Starts as an empty hero, not null, so that the members reading it need no null check before
    /// the first push.
    /// </summary>
    private HeroInfo heroInfo = new(0, 0);
    private From from;

    /// <summary>
    /// An Unlocked hero is known but not owned: his stats are shown, yet his level is hidden and
    /// his might reads "???".
    /// </summary>
    private bool IsOwned => heroInfo.Status is not (HeroStatus.Locked or HeroStatus.Unlocked);

    /// <param name="From">The screen that he was chosen on.</param>
    public sealed record Argument(HeroInfo Hero, From From);

    public static void Open(HeroInfo hero, From from) => MenuMgr.Instance.PushMenu("HeroDetail", new Argument(hero, from));

    public override void Init()
    {
        base.Init();
        page.component = [
            sheet, elevateFlash, portrait, heroSkinBtn, heroName, level, stats, might, renownTitle, renown, statusIcon, status,
            unlockDescription, gift, heroAwakeBtn, relic, unassign, speedup, skillBar, skillList, fateList, legend, elevateLight];
        page.Init();
        tabArray = [page];
        menuHead?.setTitle(T("HeroHouse.Detail_Title"));
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        relic.txt = T("HeroHouse.RelicButton");
        (heroAwakeBtn.txt, unassign.txt, speedup.txt, renownTitle.txt) = (T("Heroawake.Common"), T("HeroHouse.UnAssignButton"), T("Common.Speedup"), T("HeroHouse.Detail_Renown"));
        pages = new(skillBar, skillList, fateList, legend);
        pages.Init(skillItem, this);
        heroSkinBtn.OnClick = () => OpenSkins(heroInfo.HeroSkinId);
        elevateLight.Init();
        elevateFlash.setBackground("ui_hero_collect_hlight", TextureType.BUTTON);
        gift.OnClick = OnGift;
        // This handler and its neighbours read heroInfo when clicked, not when wired, so one Init
        // serves whichever hero is pushed later.
        heroAwakeBtn.OnClick = () => HeroAwakeMenu.Open(heroInfo);
        relic.OnClick = () => MenuMgr.Instance.PushMenu("HeroRelic", heroInfo);
        unassign.OnClick = () => HeroManager.Instance.RequestUnassign(heroInfo.Id, GameMain.Instance.getCurCityId());
        speedup.OnClick = () =>
        {
            // Without speed-up data for this hero nothing opens.
            if (HeroManager.Instance.GetNewHeroSpeedUpData(heroInfo) is { } sleep) MenuMgr.Instance.PushMenu("SpeedUpMenu", sleep, OverTheScreen);
        };
        // Comes after page.Init, so AddFlame has to initialise its own button when it appends it
        // to the page.
        AddFlame();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A parameter of another type leaves the hero and the origin of the previous push in
        // place.
        if (param is Argument asked) (heroInfo, from) = asked;
        // Must be noted before the player can choose a dress: SetHeroSkinData compares against it
        // on closing and sends nothing when they are equal.
        InitialHeroSkinId = heroInfo.HeroSkinId;
        ShowSkins();
        RefreshHeroDetail();
        pages.Open(heroInfo);
        unassign.ComesUnderTheHand();
    }

    private void OnGift()
    {
        // Levels come before elevation: while he can still gain a level, the button opens the
        // gifts even if he could be elevated. The notice chosen from the origin travels with the
        // elevation request; handleNotification here accepts all three.
        if (heroInfo.CanLevelup) MenuMgr.Instance.PushMenu("HeroGift", heroInfo, OverTheScreen);
        else if (heroInfo.CanElevate)
            HeroElevateMenu.Open(heroInfo,
                from switch
                {
                    From.Assign => Constant.Hero.HeroElevateOKFromAssignAndDetail,
                    From.Collect => Constant.Hero.HeroElevateOKFromCollectAndDetailMenu,
                    _ => Constant.Hero.HeroElevateOKFromDetail
                });
    }

    private void RefreshHeroDetail()
    {
        var (isKnown, isOut, isAsleep) = (heroInfo.Status != HeroStatus.Locked, heroInfo.Status == HeroStatus.Marching, heroInfo.Status == HeroStatus.Sleeping);
        portrait.Show(heroInfo);
        heroName.txt = portrait.HeroName;
        level.txt = _Global.GetString(heroInfo.Level);
        // While the light runs, the old frame stays; the callback in CelebrateElevation sets the
        // new one. Setting it here regardless would give the ending away.
        if (!elevateLight.IsRunning) UpdateLevelFrame();
        level.SetVisible(IsOwned);
        stats.Show(heroInfo);
        might.txt = IsOwned ? Datas.GetFormattedString("HeroHouse.Detail_Might", _Global.NumFormat(heroInfo.Might)) : "???";
        unlockDescription.txt = heroInfo.UnlockDescription;
        unlockDescription.SetVisible(!isKnown);
        foreach (var part in (UIObject[])[stats, might, renownTitle, renown, relic]) part.SetVisible(isKnown);
        ShowRenown(isKnown && !isOut);
        // The tile chosen next falls to the sleeping one for each status but Marching, which does
        // no harm because the icon is hidden unless he marches or sleeps.
        statusIcon.SetVisible(isOut || isAsleep);
        (statusIcon.useTile, statusIcon.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile(isOut ? "ui_hero_march" : "ui_hero_sleep"));
        status.txt = isOut ? T("HeroHouse.HeroState3") : "";
        speedup.SetVisible(isAsleep);
        // A sleeping hero gets the speed-up button instead, and it is blue only while he is
        // Assigned.
        unassign.SetVisible(!isAsleep && from == From.Main);
        if (heroInfo.Status == HeroStatus.Assigned) unassign.changeToBlueNew();
        else unassign.changeToGreyNew();
    }

    private void UpdateLevelFrame() => (level.useTile, level.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile(HeroRow.LevelFrame(heroInfo)));

    /// <summary>The better frame of his level comes when the light has arrived, and then the word of what he has learned.</summary>
    private void CelebrateElevation() => elevateLight.StartElevateLightAnim(() =>
    {
        UpdateLevelFrame();
        HeroNewSkillMenu.Announce(heroInfo);
    });

    /// <summary>How far his level is, and what leads him on from here.</summary>
    private void ShowRenown(bool canGrow)
    {
        renown.Show(heroInfo);
        // The three buttons exclude each other: a hero ready to awaken gets heroAwakeBtn, an awake
        // one the flame button, and the rest the gift button. If canGrow is false, as for a Locked
        // or Marching hero, none of them shows.
        var (awakens, rises) = (!heroInfo.isAwake && heroInfo.IsCanAwake, heroInfo.CanLevelup);
        heroAwakeBtn.SetVisible(canGrow && awakens);
        gift.SetVisible(canGrow && !awakens && !heroInfo.isAwake);
        heroDestinyFlameBtn.SetVisible(canGrow && heroInfo.isAwake);
        // Glows for a step beyond ordinary gifts: awakening, or an elevation when no level is left
        // to gain. With rises true and awakens false it stays dark, even if CanElevate is true.
        elevateFlash.SetVisible(canGrow && (awakens || !rises && heroInfo.CanElevate));
        gift.txt = T(!rises && heroInfo.CanElevate ? "Hero.Elevate" : "HeroHouse.GiftButton");
        if (rises || heroInfo.CanElevate) gift.changeToBlueNew();
        else gift.changeToGreyNew();
    }

    public void handleItemAction(string action, object? param)
    {
        // Other actions are ignored.
        if (action == HeroSkillItem.Marching) MenuMgr.Instance.PushMessage(T("HeroSkill.LevelUp_Toaster"));
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Hero.HeroUnassigned:
                MenuMgr.Instance.PopMenu("HeroDetail");
                MenuMgr.Instance.PushMessage(Datas.GetFormattedString("Common.HeroUnAssignDesc", (body as HeroInfo)?.Name));
                break;
            case Constant.Hero.HeroErrorMessage:
                MenuMgr.Instance.PopMenu("HeroDetail");
                break;
            case Constant.Hero.HeroSkinRefreshOK:
                // Rebuilds the dress buttons, so that the frame moves to the one now worn.
                ShowSkins();
                RefreshHeroDetail();
                pages.UpdateData();             // with a new dress its skill comes into force
                break;
            case Constant.Hero.HeroBoosted or Constant.Hero.HeroStatusUpdated or Constant.Hero.HeroElevateOKFromDetail or Constant.Hero.HeroElevateOKFromCollectAndDetailMenu
                or Constant.Hero.HeroElevateOKFromAssignAndDetail or Constant.Hero.SkillLevelUpOK or Constant.Hero.HeroAWakeOK or Constant.Hero.HeroDestinyFlameLightOK
                or Constant.Hero.HeroDestinyFlameBuffRefreshOK or Constant.HeroRelic.RelicEquipSuccess or Constant.HeroRelic.RelicUpgradeSuccess:
                var hasRisen = type is Constant.Hero.HeroElevateOKFromDetail
                    or Constant.Hero.HeroElevateOKFromCollectAndDetailMenu
                    or Constant.Hero.HeroElevateOKFromAssignAndDetail;
                // Must come before RefreshHeroDetail, which leaves the level frame alone only if
                // the light is already running.
                if (hasRisen) CelebrateElevation();
                RefreshHeroDetail();
                // Refill precedes UpdateData, so that newly learned entries are there when the
                // data is refreshed.
                if (hasRisen) pages.Refill();   // he may have learned something
                pages.UpdateData();
                break;
        }
    }

    public override void Update()
    {
        base.Update();
        portrait.Update();
        elevateLight.Update();
        renown.Update();
        pages.Update();
        // The remaining time changes by itself, so the text is rewritten each frame;
        // RefreshHeroDetail leaves it empty for a sleeper. The flash below swings between 0 and 1:
        // a sine of -1 gives 0, 0 gives 0.5 and 1 gives 1.
        if (heroInfo.Status == HeroStatus.Sleeping) status.txt = $"{T("HeroHouse.HeroState2")} {heroInfo.SleepTimeDescripiton}";
        (elevateFlash.alphaEnable, elevateFlash.alpha) = (true, (MathF.Sin((float)Stage.Current.Clock.Real * flashSpeed) + 1) * 0.5f);
    }

    public override void OnPopOver()
    {
        pages.Clear();
        elevateLight.Stop();
        // Takes the dress buttons off the page and sends the chosen dress once, however often he
        // changed while the screen was open. A dress that is not unlocked is not sent.
        SetHeroSkinData();
        base.OnPopOver();
    }
}
