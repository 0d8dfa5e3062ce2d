using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A bar with a title and a button that takes the top page away.</summary>
public sealed class NavigatorHead : UIObject
{
    public Button? btn_back;
    public Label? l_title;
    [Live] public NavigatorController? controller { get; set; }

    public string titleTxt { set => l_title?.txt = value; }

    public override void Init()
    {
        base.Init();
        btn_back?.OnClick = onClick;
        showBackButton(true);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        btn_back?.Draw();
        l_title?.Draw();
        Gui.Current.EndGroup();
    }

    public void showBackButton(bool b) => btn_back?.SetVisible(b);

    /// <summary>There is a way back only from a page above the root.</summary>
    public void updateBackButton()
    {
        if (controller != null) showBackButton(controller.uiNumbers > 1);
    }

    public void onClick() => popUI();

    public void popUI()
    {
        controller?.pop();
        updateBackButton();
    }

    public void pop2RootUI()
    {
        controller?.pop2Root();
        updateBackButton();
    }
}
