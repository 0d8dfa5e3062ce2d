/*
 * Gives layout tests a leaf frame that only records its place: Granted is null until a parent
 * first places it, and then holds the latest rectangle.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>A frame that remembers which rectangle it was granted.</summary>
internal sealed class Probe : UIFrame
{
    public RectF? Granted { get; private set; }

    public override bool PrevCalcAreaSize() => true;
    public override void AfterCalcAreaSize(uint x, uint y, uint width, uint height) => Granted = new(x, y, width, height);
    public override UIFrame? FindItem(string name) => Name == name ? this : null;
    public override bool VisitItems(VisitItemsDelegate visitor, uint level, object? usrItem) => visitor(this, level, usrItem);
}
