/*
 * Shows the prizes of a war or season in a popup with two tabs. Each tab has a scroll view with an
 * inner panel of its own, and CurrentView picks the one that is updated and drawn. OnPush keeps
 * its parameter and fills the first tab; a later tab change fills the panel it leads to.
 */
namespace Highmarch.Client;

/// <summary>What can be won: in a plain war or a season, and behind the second tab in a war for the great wonder.</summary>
public sealed class AvaRewardsPreview : PopMenu
{
    private const int Plain = 0, Great = 1;

    public Label lbTitle = null!, lbSeparator = null!;
    public ToolBar toolBar = null!;
    public ScrollView scrollView = null!, modeScrollView = null!;
    public AvaRewardsPreviewInnerPanel innerPanel = null!, innerModePanel = null!;

    /// <summary>
    /// Kept because a tab change brings only an index, while the first panel needs to know whether
    /// a season is meant.
    /// </summary>
    private object? data;

    private ScrollView CurrentView => toolBar.selectedIndex == Great ? modeScrollView : scrollView;

    /// <summary>Opens the prizes of a season.</summary>
    /// <param name="Special">What its best alliance gets.</param>
    public sealed record League(object? Special = null);

    public override void Init()
    {
        base.Init();
        lbSeparator.setBackground("between line", TextureType.DECORATION);
        toolBar.Init();
        toolBar.toolbarStrings = [Datas.getArString("AVA.Loading_title"), Datas.getArString("GWWonder.Detail_Title")];
        toolBar.indexChangedFunc = OnTabIndexChanged;
        foreach (var (view, panel) in ((ScrollView, AvaRewardsPreviewInnerPanel)[])[(scrollView, innerPanel), (modeScrollView, innerModePanel)])
        {
            view.component = [panel];
            view.Init();
        }
    }

    /// <param name="param">Nothing, or a <see cref="League"/>.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        data = param;
        lbTitle.txt = Datas.getArString(param is League ? "AVA.LeagueInfo_Title" : "AVA.Reward_Preview_Title");
        OnTabIndexChanged(Plain);
    }

    private void OnTabIndexChanged(int index)
    {
        if (index == Great) innerModePanel.SetModeUIData(null);
        else innerPanel.SetUIData(data);
        // Layout comes after filling, because filling sets the panel's height.
        CurrentView.AutoLayout();
        CurrentView.MoveToTop();
    }

    public override void Update()
    {
        base.Update();
        toolBar.Update();
        CurrentView.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        lbTitle.Draw();
        lbSeparator.Draw();
        toolBar.Draw();
        CurrentView.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        // Both panels are emptied, whichever tab is open, since each may hold blocks from an
        // earlier visit.
        innerPanel.OnPopOver();
        innerModePanel.OnPopOver();
    }
}
