/*
 * Keeps the head, tabs, boosts and view button in step with the campaign map that lies below.
 * OnPush starts on the map of all chapters; after that the two scene notices switch menuType,
 * which decides the title, whether the tabs show and where the back button leads. Update refits
 * the layout and rebuilds the boosts when they have changed. The chosen mode lives in
 * PveController, so the tabs are set from there, while isClicked tells whether the view is
 * cleared.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What lies over both maps of the campaign: head, normal and elite chapters, chat, boosts, and a button that clears the view.</summary>
public sealed partial class PveMainChromMenu : WYXMenu, IOverlay
{
    public enum Menu_Type { PVE_MAINCHROM_TYPE_CAMPAIGNMAP_SCENE, PVE_MAINCHROM_TYPE_CHAPTERMAP_SCENE }

    private const int Normal = 0, Elite = 1, NoBuff = 5;
    private const float BuffsRight = 620, BuffsBelowHead = 132, HeadHigh = 80;

    public MenuHead? menuHead, clone_menuHead;
    public Label? line, weeklyLimit;
    public ToolBar? toolBar;
    public PveStar? starIcon;
    public PveStamina? staminaIcon;
    public PveScore? scoreIcon;
    public Button? btnTopHide;
    /// <summary>The object whose grid arranges the boosts, and the template of one.</summary>
    public SceneObject? grid;
    public PVEBuffItem? item;

    private readonly UIGridTool uigrid = new();
    private Menu_Type menuType;
    private PveResultData? resultData;
    private SceneObject? gridPrefab;
    private bool isClicked;
    /// <summary>
    /// The count for which the weekly text was last written. It starts at -1 so that the first
    /// showing writes the text even for a count of 0.
    /// </summary>
    private int shownWeek = -1;

    private static GameMain Game => GameMain.Instance;

    public override void Init()
    {
        base.Init();
        // The head in use is a copy, so OnPopOver can destroy it and leave the template alone.
        // Without a template, menuHead stays as it was set and is not destroyed.
        if (clone_menuHead != null) menuHead = Copies.Of(clone_menuHead);
        menuHead?.Init();
        menuHead?.backTile = TextureMgr.Instance.BackgroundSpt.GetTile("bg_ui_second_chapter");
        menuHead?.backTile?.rect = new(0, 0, 640, HeadHigh);
        menuHead?.btn_back?.OnClick = handleClick;
        if (line is { mystyle.Normal.Background: null }) line.setBackground("frame_metal_top", TextureType.DECORATION);
        starIcon?.Init();
        staminaIcon?.Init();
        scoreIcon?.Init();
        InitChat();
        toolBar?.Init();
        toolBar?.ToLightTabTexture();
        toolBar?.SetNormalTxtColor(FontColor.New_PageTab_Yellow);
        toolBar?.SetOnNormalTxtColor(FontColor.New_PageTab_Yellow);
        toolBar?.toolbarStrings = [Datas.getArString("Campaign.Title_Normal"), Datas.getArString("Campaign.Title_Elite")];
        toolBar?.indexChangedFunc = tabChanged;
        toolBar?.SelectTab(TabOfMode);
        weeklyLimit?.Init();
        priv_initLayout();
        // The head must exist by now, since the boosts hang 132 below it; their row ends at x =
        // 620. What comes back is the tool's own copy of the grid, which OnPopOver destroys.
        gridPrefab = uigrid.Init(menuHead, BuffsBelowHead, true, grid, item, BuffsRight, 0);
        btnTopHide?.Init();
        btnTopHide?.OnClick = OnTopHideBtnClick;
    }

    /// <summary>
    /// A mode other than NORMAL lights the elite tab.
    /// </summary>
    private static int TabOfMode => PveController.Instance.PveType == Constant.PveType.NORMAL ? Normal : Elite;

    public override void OnPush(object? param)
    {
        // Kept for the whole visit: ShowWeek takes the week's battles from this object as soon as
        // it tells more than 0.
        resultData = PveController.Instance.GetResultInfo();
        OnEnterCampaignMap();
        // Stays hidden as long as the overlay is up. OnPopOver is the counterpart that shows it
        // again.
        MenuMgr.Instance.mainChrom?.SetVisible(false);
        ShowBuffs();
        FitScene();     // a result that has waited may cover it at once
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        if (clone_menuHead != null) UIObject.TryDestroy(menuHead);
        gridPrefab?.Destroy();
        MenuMgr.Instance.mainChrom?.SetVisible(true);
    }

    private void ShowBuffs()
    {
        var kinds = BuffAndAlert.Instance.buffIconForMainChrome;
        // When no boost runs, a single row of kind 5 takes the place, so there is still a button
        // that opens the boosts' screen.
        uigrid.Refresh(kinds.Count == 0 ? [NoBuff] : kinds);
        // Refresh has made new rows that know nothing of a cleared view; without this step the
        // boosts would reappear while isClicked is set.
        ShowRows();
    }

    public override void Update()
    {
        if (!visible) return;
        menuHead?.Update();
        said?.Update();
        FitScene();
        uigrid.Update();
        // While the overlay is invisible the flag is left standing, so a change made meanwhile is
        // caught up on the next visible update. It is lowered only after the rows have been
        // rebuilt.
        if (!BuffAndAlert.Instance.isPveRefresh) return;
        ShowBuffs();
        BuffAndAlert.Instance.setPveBuffFalse();
    }

    public override void Draw()
    {
        // A disabled overlay is still painted, but its widgets take part in no other pass.
        if (!visible || disabled && !IsPaint()) return;
        if (!IsPaint()) DrawTop();           // what lies on top is asked first
        DrawLayout();
        line?.Draw();
        if (menuType == Menu_Type.PVE_MAINCHROM_TYPE_CAMPAIGNMAP_SCENE) toolBar?.Draw();
        menuHead?.Draw();
        weeklyLimit?.Draw();
        // Painted last, so that the boosts and the button lie over everything else here. Both
        // orders must be kept: last to be painted, first to be asked.
        if (IsPaint()) DrawTop();
    }

    private void DrawTop()
    {
        // The shift to the window's right edge lasts until the method ends. isHitUI converts its
        // point with WindowEdge.OnRight for these same widgets, so the two have to change
        // together.
        using var edge = WindowEdge.Right();
        uigrid.Draw();
        btnTopHide?.Draw();
    }

    /// <summary>
    /// The chapter notice carries the chapter's id as its body. Other notices are ignored.
    /// </summary>
    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.Notice.PVE_ENTER_CAMPAIGNMAP_SCENE) OnEnterCampaignMap();
        else if (type == Constant.Notice.PVE_ENTER_CHAPTERMAP_SCENE) OnEnterChapterMap(_Global.INT32(body));
    }

    private void OnEnterCampaignMap()
    {
        menuType = Menu_Type.PVE_MAINCHROM_TYPE_CAMPAIGNMAP_SCENE;
        menuHead?.setTitle(Datas.getArString("Campaign.CampaignTitle"));
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_HOME);
    }

    private void OnEnterChapterMap(int chapterId)
    {
        menuType = Menu_Type.PVE_MAINCHROM_TYPE_CHAPTERMAP_SCENE;
        // An id that the chapter table does not hold gives an empty title.
        menuHead?.setTitle(GameMain.GdsManager.GetGds<GDS_PveChapter>()?.GetItemById(chapterId) is { } chapter ? Datas.getArString(chapter.NAME) : "");
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        menuHead?.btn_back?.rect = new(0, 0, 110, 70);
    }

    /// <summary>
    /// Does the same as a press on the head's back button, and returns true even when handleClick
    /// has refused to leave.
    /// </summary>
    public override bool OnBackButton()
    {
        handleClick();
        return true;
    }

    /// <summary>From a chapter to the map of all chapters, from there to where the player came from.</summary>
    public void handleClick()
    {
        // The map is still on its way, and would come without its head.
        if (Game.IsOnItsWay(GameMain.CAMPAIGNMAP_SCENE_LEVEL)) return;
        if (menuType == Menu_Type.PVE_MAINCHROM_TYPE_CHAPTERMAP_SCENE)
        {
            Game.loadLevel(GameMain.CAMPAIGNMAP_SCENE_LEVEL);
            return;
        }
        var map = Game.getCampaignMapController();
        // The map is already moving into a chapter; leaving now would start a second change of
        // scene, so the press is dropped.
        if (map?.isTransitingToChapterMap() == true) return;
        // Without a map controller to name the scene, the way leads to the city.
        Game.loadLevel(map?.GetBackToSceneLevel() ?? GameMain.CITY_SCENCE_LEVEL);
    }

    /// <summary>
    /// Switches between normal and elite chapters. While touches are forbidden, or for an index
    /// other than 0 and 1, the mode stays and the light goes back to the tab that matches it.
    /// </summary>
    public void tabChanged(int index)
    {
        if (Game.ForceTouchForbidden || index is not (Normal or Elite))
        {
            toolBar?.SelectTab(TabOfMode);
            return;
        }
        PveController.Instance.PveType = index == Elite ? Constant.PveType.ELITE : Constant.PveType.NORMAL;
        // Fired after the mode is stored, so that a handler which asks PveController finds the new
        // one.
        Highmarch.Client.Game.Event.Fire(this, new CampaignModeEventArgs(PveController.Instance.PveType));
    }

    /// <summary>
    /// The map of all chapters is asked first, and a chapter's map only if there is none. isClicked
    /// flips in either case, so calling this twice brings the boosts back.
    /// </summary>
    public void OnTopHideBtnClick()
    {
        if (Game.getCampaignMapController() is { } map) map.ClickTopHideBtn();
        else Game.getChapterMapController()?.ClickTopHideBtn();
        isClicked = !isClicked;
        ShowRows();
    }

    /// <summary>Everything shows again: 1 on the map of all chapters, 2 in a chapter.</summary>
    public void ResetIsClicked(int type)
    {
        isClicked = false;
        ShowRows();
        // The button sits below the head: at 140 where the tabs make the head's row 140 high, at
        // 90 where that row is only 80.
        btnTopHide?.rect = new(560, type == 1 ? 140 : 90, 50, 50);
    }

    /// <summary>
    /// Hides the contents of the rows, not the rows themselves: they go on counting in uigrid.Area,
    /// which is why isHitUI leaves that area out while isClicked is set. The view button gets the
    /// same picture for normal and active, so it shows the state and not the press.
    /// </summary>
    private void ShowRows()
    {
        foreach (var row in uigrid.Rows)
        {
            row.icon?.SetVisible(!isClicked);
            row.btnSelect?.SetVisible(!isClicked);
        }
        if (btnTopHide?.mystyle is { } style)
            style.Normal.Background = style.Active.Background = TextureMgr.Instance.LoadTexture(isClicked ? "button_down_normal" : "button_skillup_normal", TextureType.BUTTON);
    }
}
