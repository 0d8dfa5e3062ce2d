namespace Highmarch.Client;

/// <summary>The animated pictures behind the loading bar, from back to front.</summary>
public sealed class LoadingMenu : UIObject
{
    public List<AnimLabel> itemList = [];

    public override void Init()
    {
        itemList = [.. itemList.OrderBy(label => label.layer)];
        foreach (var label in itemList) label.Init();
    }

    public override void Draw()
    {
        if (!visible) return;
        foreach (var label in itemList) label.Draw();
    }
}
