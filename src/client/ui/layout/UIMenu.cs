namespace Highmarch.Client;

/// <summary>The root of a screen's layout. Everything below finds the screen under "@ThisMenu".</summary>
[UIFrameLayout("WYXMenu")]
public sealed class UIMenu : Panel
{
    public const string ThisMenu = "@ThisMenu";

    public UIMenu() => RegistProperty(ThisMenu, new ModifyProperty<object>());
}
