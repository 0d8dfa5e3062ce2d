/*
 * Places a text and a button side by side across the row, as Init finds its size, and draws them
 * while it is visible.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Stands in an empty list and leads to where something could be started.</summary>
public sealed class ShortcutSlot : ListItem
{
    public override void Init()
    {
        if (description == null || btnSelect == null) return;
        // The button keeps its width at the right end and the text gets the rest.
        description.rect.Width = btnSelect.rect.X = rect.Width - btnSelect.rect.Width;
        description.rect.Height = btnSelect.rect.Height = rect.Height;
        btnSelect.Init();
    }

    public override bool willBeRemoved() => !visible;

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        description?.Draw();
        btnSelect?.Draw();
        Gui.Current.EndGroup();
    }
}
