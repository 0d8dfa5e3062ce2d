/*
 * Puts the panel with a member's generals, heroes and troops into a scroll view. The panel does
 * the filling, this page the layout and scrolling, and the panel's back button is passed on to
 * OnGoBack.
 */
namespace Highmarch.Client;

/// <summary>All that a member of the alliance has at his outpost.</summary>
public sealed class OutpostAllianceDeploymentDetail : UIObject
{
    public ScrollView scrollView = null!;
    public OutpostAllianceDeploymentPanel deploymentPanel = null!;

    public Action? OnGoBack;

    public override void Init()
    {
        base.Init();
        deploymentPanel.Init();
        deploymentPanel.OnGoBack = () => OnGoBack?.Invoke();
        scrollView.Init();
        scrollView.addUIObject(deploymentPanel);
    }

    public void SetUIData(HashObject data, AvaAllianceDeployment member)
    {
        deploymentPanel.SetUIData(data, member);
        // Comes after the panel is filled, so the layout is worked out with the new member's
        // sections and not the last one's.
        scrollView.AutoLayout();
        scrollView.MoveToTop();
    }

    public override void Update()
    {
        base.Update();
        scrollView.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        // Only X is taken over, as the view is drawn without a group of this page's rect that
        // would move it along.
        scrollView.rect.X = rect.X;     // the page slides in and out
        scrollView.Draw();
    }

    public override void OnPopOver() => deploymentPanel.OnPopOver();
}
