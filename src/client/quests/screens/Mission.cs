/*
 * Runs the quest screen with its two tabs and the page that slides over the first. Init readies
 * the tool bar, the quest list and the daily content; OnPush fills them and may open the
 * recommended quest or the daily tab, as its parameter asks. From then on toolBar.selectedIndex
 * decides which content is drawn and updated and whether notifications are passed on. The label of
 * the daily tab is coloured apart from the other, to flash when a reward can be claimed. OnPopOver
 * lets go of rows, reward cells and the copied head.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// All quests: first the recommended one, then the others by their groups, and beside them a page that tells of one. The second tab has the tasks of the day.
/// </summary>
public sealed partial class Mission : WYXMenu, IGuidedMenu
{
    private const int Daily = 1, FrameY = 123, MiddleY = 140;

    /// <summary>Of the daily tab's label: at rest, where its flashing begins, and how far a step goes.</summary>
    public sealed class ToolBarTextColors
    {
        public Color normal, transNormal, transDelta;
    }

    public ToolBar toolBar = null!;
    public string[] toolBarStringKeys = [];
    public ToolBarTextColors toolBarTextColors = new();
    public ScrollList scrollList = null!;
    public QuestListItem listItem = null!;
    public MIssionItemObj missionItemObj = null!;
    public MenuHead? clone_menuHead;
    [Live] public MenuHead? menuHead { get; private set; }
    public ComposedUIObj componentRec = null!;
    public DailyQuestContent dailyQuestContent = null!;

    private bool ShowsDaily => toolBar.selectedIndex == Daily;

    public override void Init()
    {
        base.Init();
        InitToolBar();
        InitNormalQuestContent();
        InitDailyQuestContent();
    }

    public void InitDailyQuestContent() => dailyQuestContent.Init();

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        MenuMgr.Instance.mainChrom?.StopQuestAnimation();
        bgStartY = MiddleY;
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        frameTop?.rect = frameTop.rect with { X = 0, Y = FrameY };
        menuHead?.setTitle(Datas.getArString("ModalTitle.Quest"));
        // Has to come before ShowQuests, which hides again what doesn't suit the present
        // recommended quest.
        PrepareRecommended();
        ShowQuests();
        switch (_Global.GetString(param))
        {
            // Works only after ShowQuests, which sets the quest that handleClick opens.
            case "recommand": handleClick(); break;
            case "daily": toolBar.selectedIndex = Daily; break;
        }
    }

    /// <summary>What he waited for is done.</summary>
    protected override object?[] Now => [Quests.Instance.GetQuestComp()];

    public override void OnPushOver() => CheckToolBarFlashing();

    public override void DrawBackground()
    {
        menuHead?.Draw();
        base.DrawBackground();
    }

    public override void DrawItem()
    {
        if (ShowsDaily) dailyQuestContent.Draw();
        else DrawQuests();
        frameTop?.Draw();
        toolBar.Draw();
    }

    public override void Update()
    {
        base.Update();
        // Runs on either tab, so a slide that has begun also ends while the daily tasks are shown.
        priv_updateCurrentPos();
        menuHead?.Update();
        toolBar.Update();
        if (ShowsDaily) dailyQuestContent.Update();
        else componentRec.Update();
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.Notice.DailyQuestProgressIncreased) CheckToolBarFlashing();
        // Only the open daily tab is told; when it is opened later, OnTabIndexChanged asks for its
        // data anew.
        if (ShowsDaily) dailyQuestContent.HandleNotification(type, body);
    }

    public override bool OnBackButton()
    {
        // The first press only slides the page out. With the page out, or already on its way, the
        // press goes to the base menu.
        if (!IsPaneIn) return base.OnBackButton();
        popSubMenu(true);
        return true;
    }

    public override void OnPop()
    {
        MenuMgr.Instance.mainChrom?.StopQuestAnimation();
        base.OnPop();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        dailyQuestContent.OnPopOver();
        scrollList.Clear();
        missionItemObj.clear();
        TryDestroy(menuHead);
        // Init copies a new head only when none is alive, so the old one is destroyed and
        // forgotten here.
        menuHead = null;
    }

    private void InitToolBar()
    {
        toolBar.Init();
        toolBar.indexChangedFunc = OnTabIndexChanged;
        toolBar.toolbarStrings = [.. toolBarStringKeys.Select(Datas.getArString)];
        toolBar.SetNormalTxtColor();
        toolBar.SetOnNormalTxtColor();
        // Each tab gets its own copy of the style; with a shared one, colouring the daily label
        // would colour the other too.
        toolBar.styles = [.. toolBar.toolbarStrings.Select(_ => toolBar.mystyle.Copy())];
        ResetLabel();
    }

    private void OnTabIndexChanged(int index)
    {
        if (index != Daily) return;
        // Opening the tab ends its flashing.
        ResetLabel();
        dailyQuestContent.ReqUpdateData();
    }

    private void ResetLabel()
    {
        toolBar.clearColorOperation();
        Label(toolBarTextColors.normal);
    }

    /// <summary>
    /// Needs a style at index 1, so toolBarStringKeys must hold at least two keys.
    /// </summary>
    private void Label(Color color) => toolBar.styles?[Daily]?.Normal.TextColor = color;

    /// <summary>The tab flashes when a reward waits behind it.</summary>
    private void CheckToolBarFlashing()
    {
        // Starts from rest each time, so a flash already running is stopped even when no new one
        // follows.
        ResetLabel();
        if (ShowsDaily || !DailyQuestManager.Instance.CanClaimAny) return;
        Label(toolBarTextColors.transNormal);
        toolBar.setColorChangedValue(toolBarTextColors.transDelta, 10, 2, toolBarTextColors.normal);
        toolBar.changeColorByIndex(Daily);
    }
}
