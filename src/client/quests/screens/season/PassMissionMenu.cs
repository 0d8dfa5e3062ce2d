/*
 * Holds the season's map and its tasks under one tool bar. Only the page of the chosen tab is
 * updated, drawn and given notices, so each page is brought up to date when its tab is chosen.
 * Init prepares both pages, OnPush puts the task page into its scroll view, and OnPopOver clears
 * both and destroys the head.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The season: its map on the first tab, its tasks on the second.</summary>
public sealed class PassMissionMenu : WYXMenu
{
    private const int Quests = 1, FrameY = 123, MiddleY = 140;

    public ToolBar toolBar = null!;
    public string[] toolBarStringKeys = [];
    public MenuHead? clone_menuHead;
    [Live] public MenuHead? menuHead { get; private set; }
    public PassMissionQuest passMissionQuest = null!;
    public ScrollView questScrollView = null!;
    public PassMissionMap passMissionMap = null!;

    private bool ShowsQuests => toolBar.selectedIndex == Quests;

    public override void Init()
    {
        base.Init();
        toolBar.Init();
        toolBar.indexChangedFunc = OnTabIndexChanged;
        toolBar.toolbarStrings = [.. toolBarStringKeys.Select(Datas.getArString)];
        toolBar.selectedIndex = 0;
        // OnPopOver destroys the head, so a new copy is made here unless one is still alive.
        if (menuHead is not { Alive: true } && clone_menuHead != null) menuHead = Copies.Of(clone_menuHead);
        menuHead?.Init();
        passMissionMap.Init();
        questScrollView.Init();
        passMissionQuest.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        bgStartY = MiddleY;
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        frameTop?.rect = frameTop.rect with { X = 0, Y = FrameY };
        menuHead?.setTitle(Datas.getArString("PassMission.Title"));
        // The view is emptied first, so that a second push does not add the page twice.
        questScrollView.clearUIObject();
        questScrollView.addUIObject(passMissionQuest);
    }

    private void OnTabIndexChanged(int index)
    {
        if (index != Quests)
        {
            // The map gets no notices while the tasks are open, so its counts may be out of date
            // by now.
            passMissionMap.SetMyApCount();
            return;
        }
        // This empties the lists and asks for the tasks. The page is laid out now without them,
        // and again when the notice of their arrival comes.
        passMissionQuest.ReqUpdateData();
        LayOut();
        questScrollView.MoveToTop();
    }

    private void LayOut() => questScrollView.AutoLayout();

    public override void handleNotification(string? type, object? body)
    {
        if (!ShowsQuests)
        {
            passMissionMap.HandleNotification(type, body);
            return;
        }
        passMissionQuest.HandleNotification(type, body);
        // A notice can change the height of the task page, as ShowFixedQuests does, so the view
        // has to be laid out again after it.
        LayOut();
    }

    public override void Update()
    {
        base.Update();
        menuHead?.Update();
        toolBar.Update();
        if (ShowsQuests)
        {
            questScrollView.Update();
            passMissionQuest.Update();
        }
        else passMissionMap.Update();
    }

    public override void DrawBackground()
    {
        // The head is drawn before the background, which therefore covers it where they overlap.
        menuHead?.Draw();
        base.DrawBackground();
    }

    public override void DrawItem()
    {
        if (ShowsQuests) questScrollView.Draw();
        else passMissionMap.Draw();
        frameTop?.Draw();
        toolBar.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        passMissionQuest.OnPopOver();
        questScrollView.clearUIObject(false, false);
        passMissionMap.OnPopOver();
        TryDestroy(menuHead);
        menuHead = null;
    }
}
