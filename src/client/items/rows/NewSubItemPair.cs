/*
 * Lays two item rows in one group, so that a list can treat them as a single row whose place is
 * taken from the two.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Two things side by side.</summary>
public sealed class NewSubItemPair : UIObject
{
    public NewSubItem left = null!, right = null!;

    public NewSubItem Left => left;
    public NewSubItem Right => right;

    public override void Init()
    {
        base.Init();
        left.Init();
        right.Init();
        InitRect();
    }

    /// <summary>
    /// Reaches from the left edge of the left row to the right edge of the right one: 10 to 300
    /// gives a width of 290. The height is the left row's alone.
    /// </summary>
    public void InitRect() => rect = new(left.rect.X, left.rect.Y, right.rect.Right - left.rect.X, left.rect.Height);

    /// <summary>Shows two things; the last of an odd number stands alone.</summary>
    public void SetData(object? leftData, object? rightData)
    {
        left.SetRowData(leftData);
        // Visibility is set each time, since a pair used again may have hidden its right side
        // before.
        right.SetVisible(rightData != null);
        if (rightData != null) right.SetRowData(rightData);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        left.Draw();
        right.Draw();
        Gui.Current.EndGroup();
    }
}
