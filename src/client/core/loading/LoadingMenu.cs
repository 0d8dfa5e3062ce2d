using Highmarch.Engine;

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

    /// <summary>Whether its pictures are painted: on the very first start that takes a while, in which the start must not stand still.</summary>
    public bool Ready()
    {
        foreach (var label in itemList)
            if (label.Background is { } picture && !picture.Ask(Stage.Current.Density)) return false;
        return true;
    }

    public override void Draw()
    {
        if (!visible) return;
        foreach (var label in itemList) label.Draw();
    }
}
