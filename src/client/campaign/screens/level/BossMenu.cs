/*
 * Shows a level or a boss with its might, its rewards and the way to attack it. UpdateBossMenu is
 * the centre: OnPush calls it with a LevelVisit, and the arrows call it again through Browse to
 * change the boss without leaving the screen. It reads the level and the march from PveController,
 * lets GetMenuType choose the look, writes the texts and rewards, and then has ShowLook and
 * OnSecond set what is visible and what runs with the clock. The click handlers, the drawing and
 * the timed updates share the fields it sets.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A level and who holds it: his might, what can be won, and the attack. The same screen shows the bosses of map and dungeon.</summary>
public sealed partial class BossMenu : WYXMenu
{
    /// <summary>
    /// Browse looks at bosses without attacking, New and Won have no march under way, March has the
    /// army heading here, Elsewhere has it heading to another level, and Dungeon comes with its own
    /// strength and life.
    /// </summary>
    private enum Look { Browse, New, Won, March, Elsewhere, Dungeon }

    public Label? bossName, bossHead, header, topOrnament, bossMight, mightNumber, score, crown, desc,
        page, staminaCost, leftTime, chance, line, troopBack, troopCaption, troopNumberCaption;
    public Label? star1, star2, star3, blackStar1, blackStar2, blackStar3;
    public Button? btnInfo, btnDialog, btnLeft, btnRight, btnAttack, btnSpeedUp;
    public Label? marchTime, marchIcon;
    public PercentBar? marchBar, hpBar;
    public ToolBar? toolBar;
    public ScrollList? rewardList, troopList;
    public BossRewardItem? rewardItem;
    public BossTroopItem? troopItem;
    /// <summary>Where the sheet lies.</summary>
    public RectF frameRect = new(20, 64, 600, 830);

    private readonly PaperSheet sheet = new();
    /// <summary>
    /// factor is a percentage on might and level; outside the dungeon it is 100, which leaves them
    /// as they are.
    /// </summary>
    private int levelID, factor;
    private bool isHIdeBossInfo, isAllianceBoss, canAttack;
    /// <summary>
    /// The dungeon boss's remaining life as a share of 1.
    /// </summary>
    private float curHp;
    private PveLevelInfo? bossData;
    private PveMarchData? marchData;
    private Look menuType;
    /// <summary>
    /// Filled in by ShowLook while browsing; the arrows take the neighbouring chapters from it.
    /// </summary>
    private HidenBossUiInfo? hidenBossData;
    private bool isBossIconGray;

    private static PveController Pve => PveController.Instance;

    protected override bool HasBoards => false;

    public override void Init()
    {
        base.Init();
        sheet.Init();
        foreach (var (star, picture) in ((Label?, string)[])
            [(star1, "button_star_chapter"), (star2, "button_star_chapter"), (star3, "button_star_chapter"),
                (blackStar1, "bossinfo-blackstar"), (blackStar2, "bossinfo-blackstar"), (blackStar3, "bossinfo-blackstar")])
            star?.setBackground(picture, TextureType.ICON);
        topOrnament?.setBackground("bossinfo-bg3", TextureType.DECORATION);
        crown?.setBackground("Button_UserInfo_Crown", TextureType.BUTTON);
        line?.setBackground("between line", TextureType.DECORATION);
        Dress(btnDialog, "button_talk_normal", "button_talk_down", handleClickDialog);
        Dress(btnInfo, "infor_icon", "infor_icon", handleClickInfo);
        Dress(btnLeft, "button_flip_left_normal", "button_flip_left_down", OnClickLeft);
        Dress(btnRight, "button_flip_right_normal", "button_flip_right_down", OnClickRight);
        btnLeft?.isStep = true;
        btnRight?.isStep = true;
        btnAttack?.OnClick = OnClickAttack;
        btnAttack?.txt = Datas.getArString("Common.Attack");
        btnSpeedUp?.OnClick = OnClickSpeedUp;
        btnSpeedUp?.txt = Datas.getArString("Common.Speedup");
        btnSpeedUp?.changeToGreenNew();
        btnClose?.OnClick = handleBack;
        bossMight?.txt = Datas.getArString("Campaign.Level_BossMight");
        marchIcon?.setBackground("icon_time", TextureType.ICON);
        marchBar?.Init(0, 1);
        hpBar?.Init(1, 1);
        hpBar?.changeThumbBG("square_red", TextureType.DECORATION);
        toolBar?.Init();
        DungeonFrame.Dress(toolBar);
        toolBar?.toolbarStrings = [Datas.getArString("Common.Rewards"), Datas.getArString("Common.Troops")];
        toolBar?.indexChangedFunc = SelectTab;
        troopCaption?.txt = Datas.getArString("Common.Troops");
        troopNumberCaption?.txt = Datas.getArString("Dungeon.Boss_Troop");
        rewardItem?.Init();
        troopItem?.Init();
        if (rewardItem != null) rewardList?.Init(rewardItem);
        if (troopItem != null) troopList?.Init(troopItem);
    }

    private static void Dress(Button? button, string normal, string down, Action click)
    {
        button?.setNorAndActBG(normal, down);
        button?.OnClick = click;
    }

    public override void OnPush(object? param)
    {
        checkIphoneXAdapter();
        SoundMgr.Instance.PlayEffect("wyx_pve_levelinterface", TextureType.AUDIO_PVE);
        UpdateBossMenu(param);
        // Comes after UpdateBossMenu, because HasMusic reads the levelID and bossData set there.
        // Levels 4, 9 and 14 have the music by their number.
        if (HasMusic) GameMain.Instance.PlayMusic("PVE Boss Level", TextureType.AUDIO_PVE);
    }

    /// <summary>Each fifth level has its own, and so have all bosses.</summary>
    private bool HasMusic => (levelID + 1) % 5 == 0 || bossData is { } && !IsChapterLevel;

    private bool IsChapterLevel => bossData?.type is Constant.PveType.NORMAL or Constant.PveType.ELITE;

    public void UpdateBossMenu(object? param)
    {
        // Clears what the former visit showed, since Browse runs this method again on an open
        // screen.
        HideAll();
        (bossData, marchData) = (null, null);
        // Anything but a LevelVisit leaves bossData null, on which OnSecond and the story button
        // do nothing.
        if (param is not LevelVisit visit) return;
        (levelID, isHIdeBossInfo, isAllianceBoss) = (visit.LevelID, visit.IsHiddenBoss, visit.Dungeon != null);
        (factor, canAttack, curHp) = visit.Dungeon ?? new(100, false, 0);
        (bossData, marchData) = (Pve.GetPveLevelInfo(levelID), Pve.GetPveMarchInfo());
        if (bossData == null) return;
        Pve.curSelecteLevelID = levelID;
        menuType = GetMenuType();
        // From here the order counts: Write comes first because ShowLook may replace the might,
        // and OnSecond comes after ShowLook because it switches the attack button off again if the
        // boss sleeps.
        Write(bossData);
        ShowRewards();
        ShowLook();
        OnSecond();
        UpdateWinTimes();
    }

    /// <summary>
    /// The order decides: browsing and the dungeon win over a march under way. A march levelID
    /// below 1 means that none is on its way, and then the score tells New from Won. With a march
    /// to level 12, level 12 gets March and level 13 gets Elsewhere.
    /// </summary>
    private Look GetMenuType() =>
        isHIdeBossInfo ? Look.Browse
        : isAllianceBoss ? Look.Dungeon
        : marchData!.levelID < 1 ? bossData!.score < 1 ? Look.New : Look.Won
        : marchData.levelID == levelID ? Look.March
        : Look.Elsewhere;

    private void Write(PveLevelInfo boss)
    {
        PveController.ShowCost(staminaCost, levelID);
        bossName?.txt = Datas.getArString(boss.bossName);
        // Multiplies before dividing, in whole numbers: 333 at a factor of 150 gives 49950 / 100,
        // which is 499.
        mightNumber?.txt = _Global.NumSimlify(TroopMgr.Instance.GetLevelMight(levelID) * factor / 100);
        score?.txt = Datas.GetFormattedString("Campaign.LevelScore", _Global.NumFormat(boss.score));
        crown?.txt = Text(boss.bossLevel * factor / 100);
        desc?.txt = Datas.getArString(boss.desc);
        leftTime?.txt = "";
        bossHead?.Background = TextureMgr.Instance.FindPicture(boss.bossIcon) ?? TextureMgr.Instance.LoadTexture("potrait_NoPic", TextureType.PVEBOSS);
        header?.Background = TextureMgr.Instance.LoadTexture(boss.bossBackImg, TextureType.PVEBOSS);
    }

    private void ShowRewards()
    {
        rewardList?.Clear();
        // The first row is the head, which gets the factor as a fraction: 150 becomes 1.5. The
        // float divisor matters, since 150 / 100 in whole numbers gives 1.
        rewardList?.SetData((object[])[
            new Hashtable { ["type"] = BossRewardItem.TYPE_HEAD, ["factor"] = factor / 100f },
            .. bossData!.itemIDList.Select(item => BossRewardItem.Row(item, 1))]);
        rewardList?.UpdateData();
        rewardList?.MoveToTop();
    }

    public void SelectTab(int index)
    {
        if (index is not (0 or 1)) return;
        rewardList?.SetVisible(index == 0);
        foreach (var part in (UIObject?[])[troopList, troopBack, troopCaption, troopNumberCaption]) part?.SetVisible(index == 1);
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        rewardList?.Clear();
        troopList?.Clear();
        if (HasMusic) GameMain.Instance.RefreshSceneMusic();
    }

    public void handleBack() => MenuMgr.Instance.PopMenu("BossMenu");

    /// <summary>Opens the march screens, in which the player puts his army together.</summary>
    public void OnClickAttack()
    {
        // Too little stamina for the level ends the click here, with the screen still open.
        if (!Pve.HasStrength(levelID)) return;
        handleBack();
        GameMain.Instance.SetMarchData(new((-1, -1), menuType == Look.Dungeon ? Constant.MarchType.ALLIANCEBOSS : Constant.MarchType.PVE));
    }

    public void OnClickSpeedUp()
    {
        handleBack();
        CampaignSigns.Open(CampaignSigns.MARCHSPEEDUP_SLOT);
    }

    public void handleClickDialog()
    {
        if (bossData?.startStoryID >= 1) PveController.TellStory(bossData.startStoryID, 0);
    }

    public void handleClickInfo() => MenuMgr.Instance.PushMenu("ReportMenu", levelID, "trans_zoomComp");

    public void OnClickLeft()
    {
        if (hidenBossData is { curHidenBossIndex: > 1 } here) Browse(here.lastChapterID);
    }

    public void OnClickRight()
    {
        // Stops at the last unlocked boss: on 4 of 4 a click does nothing.
        if (hidenBossData is { } here && here.curHidenBossIndex < here.unlockHidenBossNum) Browse(here.nextChapterID);
    }

    /// <summary>
    /// Shows the boss's lastLevelID through UpdateBossMenu, which also renews hidenBossData by way
    /// of ShowLook; a chapter without a boss leaves the screen as it is.
    /// </summary>
    private void Browse(int chapter)
    {
        if (Pve.GetHidenBossItemData(chapter) is { } boss) UpdateBossMenu(new LevelVisit(boss.lastLevelID, IsHiddenBoss: true));
    }
}
