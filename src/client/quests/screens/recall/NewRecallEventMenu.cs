using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The event for a ruler who was away for long: gifts for the days on which he comes, and tasks.</summary>
public sealed class NewRecallEventMenu : WYXMenu
{
    /// <summary>How far a day, a task or a chest is.</summary>
    public enum StatusType { NONACTIVATED, UNCLAIMED, ALREADYRECEIVER }

    private const int FrameY = 123, MiddleY = 140;

    public MenuHead? clone_menuHead;
    [Live] public MenuHead? menuHead { get; private set; }
    public ToolBar toolBar = null!;
    public string[] langKey_toolBarStrArr = [];
    public string langKey_menuTitle = "";
    public NewRecallEventDailyLoginMenu dailyLoginMenuView = null!;
    public NewRecallEventQuestMenu questMenuView = null!;

    private NewRecallEventPage[] pages = [];
    private NewRecallEventPage currentUI = null!;
    private bool? didFTE;

    public override void Init()
    {
        NewRecallEventManager.Free();
        base.Init();
        pages = [dailyLoginMenuView, questMenuView];
        foreach (var page in pages) page.Init();
        currentUI = dailyLoginMenuView;
        if (menuHead is not { Alive: true } && clone_menuHead != null) menuHead = Copies.Of(clone_menuHead);
        menuHead?.Init();
        menuHead?.btn_back?.OnClick = OnPopNewRecallEventMenu;
        toolBar.Init();
        toolBar.toolbarStrings = [.. langKey_toolBarStrArr.Select(Datas.getArString)];
        toolBar.selectedIndex = 0;
        toolBar.indexChangedFunc = OnTabIndexChanged;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        didFTE = param as bool?;
        bgStartY = MiddleY;
        bgMiddleBodyPic = BackgroundTile("ui_paper_bottomSystem");
        frameTop?.rect = frameTop.rect with { X = 0, Y = FrameY };
        menuHead?.setTitle(Datas.getArString(langKey_menuTitle));
        OnTabIndexChanged(toolBar.selectedIndex);
    }

    private void OnTabIndexChanged(int index)
    {
        if (index < 0 || index >= pages.Length) return;
        currentUI = pages[index];
        questMenuView.questScrollList.ResetPos();
        currentUI.OnPush(null);
    }

    /// <summary>What he waited for is done. What he claims himself is known.</summary>
    protected override object?[] Now => [_Global.INT32(GameMain.Instance.getSeed()["recall_unclaimed"]) + NewRecallEventManager.GetInstance().Claimed];

    protected override void ShowNow()
    {
        NewRecallEventManager.GetInstance().ClearQuestManagerNewRecallQuestData();
        currentUI.OnPush(null);
    }

    /// <summary>The store may have changed what there is to claim, and a new day brings another gift: it begins with the whole state.</summary>
    public override void handleNotification(string? type, object? body)
    {
        if (type == Constant.Notice.STATE_COMES) NewRecallEventManager.Free();
        else if (type != Constant.Notice.OfferMenu) return;
        ShowNow();
    }

    public override bool OnBackButton()
    {
        OnPopNewRecallEventMenu();
        return true;
    }

    private void OnPopNewRecallEventMenu()
    {
        MenuMgr.Instance.PopMenu("NewRecallEventMenu");
        NewRecallEventTipsPopMenu.GoOn(didFTE);
        didFTE = null;
    }

    public override void Update()
    {
        base.Update();
        menuHead?.Update();
        toolBar.Update();
        currentUI.Update();
    }

    public override void DrawBackground()
    {
        menuHead?.Draw();
        base.DrawBackground();
    }

    public override void DrawItem()
    {
        currentUI.Draw();
        frameTop?.Draw();
        toolBar.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        TryDestroy(menuHead);
        menuHead = null;
        foreach (var page in pages) page.OnPopOver();
        NewRecallEventManager.Free();
    }
}
