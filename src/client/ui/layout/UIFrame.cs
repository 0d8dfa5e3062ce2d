namespace Highmarch.Client;

/// <summary>The two passes of a layout.</summary>
public interface ICanFlushAreaInfo
{
    /// <summary>Finds out what the content needs, children first; false when that contradicts itself.</summary>
    bool PrevCalcAreaSize();

    /// <summary>Hands out the granted rectangle, parents first.</summary>
    void AfterCalcAreaSize(uint x, uint y, uint width, uint height);
}

/// <summary>
/// A node of a layout: a rectangle that its parent grants. Nothing starts a layout by itself: whoever changes sizes
/// calls <see cref="Reorder"/> of the root.
/// </summary>
public abstract class UIFrame : _Control, ICanFlushAreaInfo
{
    /// <summary>Sees a frame and how deep it lies; false ends the walk.</summary>
    public delegate bool VisitItemsDelegate(UIFrame frame, uint level, object? usrItem);

    public string Name { get; set; } = "";
    /// <summary>Changes nothing: a mark for whoever looks for a fault in a layout.</summary>
    public bool DebugFlag { get; set; }

    public abstract bool PrevCalcAreaSize();
    public abstract void AfterCalcAreaSize(uint x, uint y, uint width, uint height);

    /// <summary>Finds this frame or one below it by its name, which is compared as a whole, dots too.</summary>
    public abstract UIFrame? FindItem(string name);

    /// <summary>Parents before children. False when the visitor ended the walk.</summary>
    public abstract bool VisitItems(VisitItemsDelegate visitor, uint level, object? usrItem);

    /// <summary>Lays the tree out anew. Where sizes contradict each other, everything stays where it was.</summary>
    public virtual void Reorder(uint x, uint y, uint width, uint height)
    {
        if (PrevCalcAreaSize()) AfterCalcAreaSize(x, y, width, height);
    }
}
