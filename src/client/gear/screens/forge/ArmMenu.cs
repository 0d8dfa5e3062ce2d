namespace Highmarch.Client;

/// <summary>The forge: one piece of gear is made better, on a page for each way.</summary>
public sealed partial class ArmMenu : WYXMenu, ITabsToUnlock
{
    private const int HeadHeight = 150;

    public MenuHead baseMenuHead = null!;
    public TabControl tabControl = null!;
    /// <summary>What all cells of pieces are copied from.</summary>
    public GearScrollViewItem item = null!;
    /// <summary>Stands in place of a page that is not open yet.</summary>
    public Label lockedPrompt = null!;
    /// <summary>The name of the only page there is.</summary>
    public Label tabNameWhenNotOpened = null!;

    private GearItems? cells;
    private MenuHead? mMenuHead;

    public override void Init()
    {
        base.Init();
        cells = new(item);
        cells.Init();
        if (mMenuHead is not { Alive: true }) mMenuHead = Copies.Of(baseMenuHead);
        mMenuHead.Init();
        mMenuHead.rect.Height = HeadHeight;
        mMenuHead.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        mMenuHead.btn_back?.OnClick = OnLeft;
        tabControl.Items = Pages;
        tabControl.OnSetTitle = mMenuHead.setTitle;
        tabControl.OnTabChanged = OnMenuTabChangedBySwitch;
        tabControl.Init();
        tabControl.toolBar.styles = null;       // all tabs look alike
        tabControl.toolBar.ToMainTabTexture();
        disableGacha = false;
        canBeBottom = true;
    }

    /// <param name="Arms">The pieces to page through.</param>
    /// <param name="Current">Where it begins among them.</param>
    /// <param name="DisableGacha">Without new skills.</param>
    public sealed record Argument(IEnumerable<Arm> Arms, int Current, bool DisableGacha = false);

    /// <param name="param">An <see cref="Argument"/>; without one all stays as it was.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        bgMiddleBodyPic = BackgroundTile("ui_bg_gear");
        if (param is Argument wish) (GearData.Instance.Arms, GearData.Instance.CurrentArmIndex, disableGacha) = ([.. wish.Arms], wish.Current, wish.DisableGacha);
        ListTabs();
        foreach (var page in tabControl.Items) page?.SetVisible(false);
        lockedPrompt.SetVisible(false);
        tabControl.OnPush(param);
        Arrange();
        mMenuHead?.setTitle(GearManager.Instance.GetArmName(GearData.Instance.CurrentArm) ?? "");
    }

    /// <summary>A bar with one tab is none: the page has its place.</summary>
    private void Arrange()
    {
        var hasBar = listed.Count > 1;
        var bar = tabControl.rect;
        frameTop?.rect = new(0, hasBar ? 133 : bar.Y, 640, 46);
        bgStartY = (int)bar.Y;
        tabControl.toolBar.SetVisible(hasBar);
        tabNameWhenNotOpened.SetVisible(listed.Count == 1);
        if (listed.Count == 1) tabNameWhenNotOpened.txt = GetNameByMapppingIndex(listed[0]);
    }

    private bool RefusesToClose() => Array.Exists(tabControl.Items, page => page?.RefuseTabSwitch() == true);

    private void OnLeft()
    {
        if (!RefusesToClose()) MenuMgr.Instance.PopMenu("");
    }

    public override bool OnBackButton() => NewFteMgr.Instance.IsDoingFte || RefusesToClose() || tabControl.OnBackButton() || base.OnBackButton();

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        tabControl.SendNotification(type, body);
    }

    public override void Update()
    {
        base.Update();
        mMenuHead?.Update();
        tabControl.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        mMenuHead?.Draw();
        frameTop?.Draw();
        tabControl.Draw();
        tabNameWhenNotOpened.Draw();
        lockedPrompt.Draw();
    }

    public override void OnPop()
    {
        base.OnPop();
        tabControl.OnPop();
        GearNet.Instance.Flush();
    }

    public override void OnPopOver()
    {
        TryDestroy(mMenuHead);
        mMenuHead = null;
        tabControl.OnPopOver();
        cells?.OnPopOver();
        cells = null;
        base.OnPopOver();
    }
}
