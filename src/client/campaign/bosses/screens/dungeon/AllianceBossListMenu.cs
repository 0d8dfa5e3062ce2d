/*
 * Lists the layers of the dungeon and keeps that list in step with the controller. UpdateMenu does
 * the refreshing: with true it goes to the current layer, with false it tries to keep the player's
 * place. Notices about fights refresh the list only while this menu is on top; coming back from
 * another menu catches up on what was missed. Closing, the back button, a lost socket and OnPop
 * all end in Leave, which loads the campaign map.
 */
namespace Highmarch.Client;

/// <summary>The layers of the alliance's dungeon: the way into each. Who closes it leaves the dungeon.</summary>
public sealed class AllianceBossListMenu : ComposedMenu
{
    public DungeonFrame? frame;
    public Button? topInfoBtn;
    public ScrollList? allianceBossLevelList;
    public AllianceBossLevelListItem? allianceBossLevelItem;
    public CircleButtonItem? rewardBtn;
    /// <summary>The page ends in the dark, above and below the buttons.</summary>
    public Label? blackImage, blackImage2;
    /// <summary>How many layers stay to be seen above the current one.</summary>
    public int listOffSet = 2;

    /// <summary>
    /// The current layer at the last UpdateMenu. A difference from the controller's tells that the
    /// alliance has moved on, and the old scroll place is given up.
    /// </summary>
    private int shownLayer;

    private static AllianceBossController Dungeon => AllianceBossController.Instance;

    public override void Init()
    {
        base.Init();
        frame?.Init();
        allianceBossLevelItem?.Init();
        if (allianceBossLevelItem != null) allianceBossLevelList?.Init(allianceBossLevelItem);
        btnClose?.OnClick = Leave;
        topInfoBtn?.setNorAndActBG("infor_icon", "infor_icon");
        topInfoBtn?.OnClick = ShowHelp;
        DungeonFrame.Default(blackImage, "black-Gradual-change");
        DungeonFrame.Default(blackImage2, "black-Gradual-change");
        DungeonFrame.Dress(rewardBtn, Dungeon.ReqAllianceBossReward);
        rewardBtn?.tile = TextureMgr.Instance.ItemSpt.GetTile("BuyJisong_icon");
    }

    private static void ShowHelp() => MenuMgr.Instance.PushMenu("InGameHelp",
        new InGameHelpSetting { name = Datas.getArString("IngameHelp.Dungeon_Title"), type = "one_context", key = Datas.getArString("IngameHelp.Dungeon_Text") }, "trans_horiz");

    /// <summary>Unless he is on another way out already.</summary>
    private static void Leave()
    {
        // Several ways out can follow one another, as when Leave has run and OnPop calls it again.
        // The check keeps a later call from loading a level over another that is already chosen.
        if (GameMain.Instance.IsBoundFor(GameMain.ALLIANCE_BOSS_LEVEL)) GameMain.Instance.loadLevel(GameMain.CAMPAIGNMAP_SCENE_LEVEL);
    }

    public override bool OnBackButton()
    {
        Leave();
        return true;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        if (Dungeon.EventState == AllianceBossController.EVENT_TIME_STATE.OVER)
            LeaderBoardController.instance().ReqAllianceBossDamageLeaderBoard((int)LeaderBoardInfoBase.LEADERBOARD_TYPE.LEADERBOARD_TYPE_ALLIANCEBOSS_DAMAGE_ALLIANCE_CURRENT, 0);
        UpdateMenu(true);
    }

    /// <summary>The list keeps its place when a member attacks, unless the alliance has gone down to another layer.</summary>
    public void UpdateMenu(bool resetPosition)
    {
        frame?.ShowNotice();
        frame?.ShowBoost();
        frame?.itemChat?.UpdateMessage();
        if (allianceBossLevelList is not { } list) return;
        // Read before the list is filled again, because MoveToTop below loses it.
        var place = list.m_nOffSet;
        if (resetPosition) list.Clear();        // else a press on a layer counts, though a member attacks just then
        list.SetData(Dungeon.layerList);
        list.UpdateData();
        // Both branches below count from the top. If neither applies, the list simply stays there.
        list.MoveToTop();
        // Offsets are negative, in steps of rowDist. With 10 layers, 5 rows to a page and
        // listOffSet 2, layer 6 gives -4 rows; layer 9 would give -7 but is held at -5, so no
        // empty rows follow the last. Layers 0 to 2 leave the list at the top.
        if (!resetPosition && shownLayer == Dungeon.curLayer) list.SetOffSet(place);
        else if (Dungeon.curLayer >= list.rowPerPage - 2)
            list.SetOffSet(-Math.Clamp(Dungeon.curLayer - listOffSet, 0, Math.Max(0, Dungeon.layerList.Count - list.rowPerPage)) * list.rowDist);
        shownLayer = Dungeon.curLayer;
    }

    public override void Update()
    {
        frame?.Update();
        rewardBtn?.Update();
        allianceBossLevelList?.Update();
    }

    public override void handleNotification(string? type, object? body)
    {
        var isOnTop = MenuMgr.Instance.GetCurMenuName() == "AllianceBossListMenu";
        switch (type)
        {
            case Constant.Notice.ALLIANCE_BOSS_REPORT when isOnTop: frame?.reportBtn?.BeginShake(); break;
            case Constant.Notice.ALLIANCE_BOSS_RESET when body as string == "second":
                // The loop ends at the first index that gives no row. Rows of other layers ignore
                // the call.
                for (var i = 0; allianceBossLevelList?.GetItem(i) is AllianceBossLevelListItem row; i++) row.ShowAnimation();
                frame?.ShowBoost();
                break;
            case Constant.Notice.ALLIANCE_BOSS_REWARD_REFRESH: frame?.ShowNotice(); break;
            // Under another menu the refresh is left out, since OnBack does it later.
            case Constant.Notice.PVE_UPDATE_MARCH_DATA or Constant.Notice.ALLIANCE_BOSS_MSG or Constant.Notice.ALLIANCE_BOSS_OTHER_ATTACK
                or Constant.Notice.ALLIANCE_BOSS_STATE_CHANGE when isOnTop: UpdateMenu(false); break;
            // Asks for the dungeon's state anew, even beneath another menu. AllianceBossMenu
            // closes itself on these same notices.
            case Constant.Notice.SOCKET_RE_CONNECT or Constant.Notice.ALLIANCE_BOSS_ERROR: Dungeon.ReqAllianceBossInfo(); break;
            case Constant.Notice.SOCKET_ERROR: Leave(); break;
        }
    }

    public override void OnBack(string preMenuName)
    {
        base.OnBack(preMenuName);
        // After the reset menu the list stays as it is; the reset notice brings the current row up
        // to date through ShowAnimation.
        if (preMenuName != "AllianceBossResetMenu") UpdateMenu(true);
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        allianceBossLevelList?.Clear();
    }

    public override void OnPop()
    {
        base.OnPop();
        // Unregisters from the socket before the scene is left.
        Dungeon.SendSocketUnRegister();
        Leave();
    }

    public override void DrawBackground() { }       // the scene is seen behind it

    public override void DrawItem()
    {
        frame?.DrawStones(top: true);
        frame?.DrawHead();
        topInfoBtn?.Draw();
        frame?.topLine?.Draw();
        btnClose?.Draw();
        allianceBossLevelList?.Draw();
        // One shade lies over the list but under the buttons, the other over the buttons as well.
        blackImage2?.Draw();
        frame?.DrawButtons();
        rewardBtn?.Draw();
        blackImage?.Draw();
        frame?.DrawStones(top: false);
        frame?.itemChat?.Draw();
    }
}
