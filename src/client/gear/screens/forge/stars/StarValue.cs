using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A number of a piece: what it is now, and what a star makes of it.</summary>
public sealed class StarValue : UIObject
{
    public Label icon = null!, value = null!, upgrades = null!;
    /// <summary>The arrow from today's value to the next one.</summary>
    public Label? arrow;

    public void Show(int kind, double now, double? then) => Show(kind, GearManager.Plain(now), then is { } more ? GearManager.Plain(more) : null);

    /// <summary>Shows a value and the one that follows it; without the second the first stands alone.</summary>
    public void Show(int kind, string now, string? then)
    {
        icon.Background = ItemPropertyKind.GetTextureByKind(kind);
        (value.txt, upgrades.txt) = (now, then ?? "");
        upgrades.SetVisible(then != null);
        arrow?.SetVisible(then != null);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        icon.Draw();
        value.Draw();
        arrow?.Draw();
        upgrades.Draw();
        Gui.Current.EndGroup();
    }
}
