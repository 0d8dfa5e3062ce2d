/*
 * Fills an item's icon with one fixed background instead of a tile, and does nothing without an
 * icon.
 */
namespace Highmarch.Client;

/// <summary>An empty place for gear.</summary>
public sealed class GearBlankLayout : MyItemLayout
{
    public override void setData()
    {
        if (Icon is not { } icon) return;
        icon.useTile = false;
        icon.setBackground("Equipment_bg", TextureType.BUTTON);
        icon.rect = Whole;
    }
}
