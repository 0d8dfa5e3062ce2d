/*
 * Shows a ranking page by page, for the campaign or for the heroes, together with the player's own
 * rank and score. OnPush takes the kind of menu and opens the first tab; SelectTab empties the
 * view and Ask sends a request through LeaderBoardController. The answer comes back as a
 * notification, on which handleNotification fetches the board into Data and UpdateMenu fills the
 * labels and the list. After a change of tab Data is null until then, and the code that reads it
 * does nothing.
 */
using static Highmarch.Rules.Constant.PveLeaderboardMenuType;
using static Highmarch.Client.LeaderBoardInfoBase;

namespace Highmarch.Client;

/// <summary>Who has come how far on the old road, or in the chapter that is shown; and the rankings of the heroes.</summary>
public sealed class PveLeaderboardMenu : PopMenu
{
    public ScrollList? leaderList;
    public PveLeaderListItem? leaderItem;
    public ToolBar? listbar;
    public Label? raking, score, page, line, topsoil, soilRaking, soilName, soilScore, myTitle, none;
    public SimpleLabel? bottomDesc;
    public Button? leftBtn, rightBtn;
    public float curAlpha = 0.75f;

    private Menu_Type menuType;
    private LEADERBOARD_TYPE curType;
    private int curPage = 1, curSelectIndex, chapterID;
    /// <summary>
    /// Null from the choice of a tab until its answer arrives; during a turn of the page the former
    /// board stays.
    /// </summary>
    private LeaderBoardInfoBase? Data;

    private string Texts => menuType == Menu_Type.MENU_TYPE_HERO ? "HeroHouse.Leaderboard_" : "Campaign.Leaderboard_";

    public override void Init()
    {
        base.Init();
        leaderItem?.Init();
        if (leaderItem != null) leaderList?.Init(leaderItem);
        listbar?.Init();
        listbar?.indexChangedFunc = SelectTab;
        btnClose?.OnClick = handleBack;
        leftBtn?.setNorAndActBG("button_flip_left_normal", "button_flip_left_down");
        leftBtn?.OnClick = handleClickLeft;
        rightBtn?.setNorAndActBG("button_flip_right_normal", "button_flip_right_down");
        rightBtn?.OnClick = handleClickRight;
        leftBtn?.isStep = true;
        rightBtn?.isStep = true;
        topsoil?.setBackground("square_black2", TextureType.DECORATION);
        line?.setBackground("between line_list_small", TextureType.DECORATION);
        none?.txt = Datas.getArString("Campaign.Leaderboard_None");
        DungeonFrame.Dress(listbar);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Set before any text is looked up, because Texts picks its key prefix by menuType.
        menuType = (Menu_Type)_Global.INT32(param);
        var tabs = menuType == Menu_Type.MENU_TYPE_HERO ? 3 : 2;
        listbar?.toolbarStrings = [.. Enumerable.Range(1, tabs).Select(tab => Datas.getArString(Texts + "RadioBox" + Text(tab)))];
        foreach (var (part, key) in ((Label?, string)[])[(myTitle, "Title"), (soilRaking, "SubTitle3"), (soilName, "SubTitle4"), (soilScore, "SubTitle5")])
            part?.txt = Datas.getArString(Texts + key);
        // A blank takes the place of the number until the answer arrives, so nothing from an
        // earlier opening remains.
        raking?.txt = Datas.GetFormattedString(Texts + "SubTitle1", " ");
        score?.txt = Datas.GetFormattedString(Texts + "SubTitle2", " ");
        bottomDesc?.txt = menuType == Menu_Type.MENU_TYPE_HERO ? Datas.getArString("HeroHouse.Leaderboard_Desc") : "";
        listbar?.SelectTab(0);
        // Runs after the texts, since ChooseBoard replaces the title and the bottom text for the
        // campaign. The direct call also asks for the board where there is no listbar.
        SelectTab(0);
    }

    public void SelectTab(int index)
    {
        (curSelectIndex, Data) = (index, null);
        leaderList?.Clear();
        none?.SetVisible(false);
        page?.txt = "1/1";
        // The view is already empty here, so a scene without a campaign ranking leaves a blank
        // list and sends no request.
        if (menuType == Menu_Type.MENU_TYPE_PVE && !ChooseBoard(index)) return;
        Ask(1);
    }

    /// <summary>The whole road on its map, one chapter in that chapter; elsewhere there is none.</summary>
    private bool ChooseBoard(int index)
    {
        var scene = GameMain.Instance.curSceneLev();
        if (scene is not (GameMain.CAMPAIGNMAP_SCENE_LEVEL or GameMain.CHAPTERMAP_SCENE_LEVEL)) return false;
        var ofChapter = scene == GameMain.CHAPTERMAP_SCENE_LEVEL;
        // The tab number is added to the start of the group of boards, so tab 1 on a chapter map
        // gives LEADERBOARD_TYPE_CHAPTER + 1; the order of the tabs has to follow the order of
        // LEADERBOARD_TYPE.
        curType = (LEADERBOARD_TYPE)(index + (ofChapter ? (int)LEADERBOARD_TYPE.LEADERBOARD_TYPE_CHAPTER : 0));
        chapterID = ofChapter ? GameMain.Instance.GetCurChapterId() : 0;
        myTitle?.txt = Datas.getArString(ofChapter ? "Campaign.Leaderboard_Title2" : "Campaign.Leaderboard_Title");
        bottomDesc?.txt = Datas.getArString(ofChapter ? "Campaign.Leaderboard_Desc2" : "Campaign.Leaderboard_Desc1");
        return true;
    }

    private void Ask(int wanted)
    {
        // The page number moves at once, while the rows and the page label wait for UpdateMenu.
        curPage = wanted;
        if (menuType == Menu_Type.MENU_TYPE_HERO) LeaderBoardController.instance().ReqHeroLeaderBoard(curSelectIndex, curPage);
        else LeaderBoardController.instance().ReqPveLeaderBoard((int)curType, chapterID, curPage);
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type is not (Constant.Notice.PVE_LEADER_BOARD_OK or Constant.Notice.HERO_LEADER_BOARD_OK)) return;
        Data = LeaderBoardController.instance().GetLeaderBoard();
        UpdateMenu();
    }

    public void UpdateMenu()
    {
        if (Data == null) return;
        // A position below 1 counts as no rank and is written as blanks.
        raking?.txt = Datas.GetFormattedString(Texts + "SubTitle1", Data.position < 1 ? "  " : " " + _Global.NumFormat(Data.position));
        score?.txt = Datas.GetFormattedString(Texts + "SubTitle2", _Global.NumFormat(Data.score));
        page?.txt = $"{Text(curPage)}/{Text(Data.PagesOfBest)}";
        leaderList?.Clear();
        leaderList?.SetData(Data.leaderBoardList.ToList());
        leaderList?.UpdateData();
        leaderList?.MoveToTop();
        none?.SetVisible(Data.leaderBoardList.Count == 0);
    }

    public void handleClickLeft()
    {
        if (curPage > 1) Ask(curPage - 1);
    }

    public void handleClickRight()
    {
        // Needs the board to know the last page: on page 3 of 3, or before a tab's first answer, a
        // click does nothing.
        if (Data != null && curPage < Data.PagesOfBest) Ask(curPage + 1);
    }

    public void handleBack() => MenuMgr.Instance.PopMenu("PveLeaderboardMenu");

    public override void Update()
    {
        base.Update();
        leaderList?.Update();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        leaderList?.Clear();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[leaderList, none, listbar, raking, score, page, line, topsoil, soilRaking, soilName, soilScore, leftBtn, rightBtn])
            part?.Draw();
        bottomDesc?.Draw();
        var gui = Engine.Gui.Current;
        var saved = gui.Color;
        // The title alone is drawn with curAlpha, multiplied into the alpha in force: 0.5 becomes
        // 0.375.
        gui.Color = saved with { A = saved.A * curAlpha };
        myTitle?.Draw();
        gui.Color = saved;
    }
}
