namespace Highmarch.Client;

/// <summary>Lays its children one over another, each over the whole rectangle.</summary>
[UIFrameLayout("Panel")]
public class Panel : UIFrame
{
    private readonly List<FrameInfo> m_chrFrame = [];

    public void AddItem(UIFrame frame) => AddItem(frame, m_chrFrame.Count);

    /// <param name="inDeep">By how much the child's level is raised for visitors.</param>
    public void AddItem(UIFrame inFrame, int inDeep)
    {
        inFrame.Parent = this;
        m_chrFrame.Add(new(inFrame, inDeep));
    }

    /// <summary>A panel is as large as it was declared, whatever its children need.</summary>
    public override bool PrevCalcAreaSize()
    {
        foreach (var child in m_chrFrame)
            if (!child.frame.PrevCalcAreaSize()) return false;
        return true;
    }

    public override void AfterCalcAreaSize(uint x, uint y, uint width, uint height)
    {
        foreach (var child in m_chrFrame) child.frame.AfterCalcAreaSize(x, y, width, height);
    }

    public override UIFrame? FindItem(string name)
    {
        if (Name == name) return this;
        foreach (var child in m_chrFrame)
            if (child.frame.FindItem(name) is { } found) return found;
        return null;
    }

    public override bool VisitItems(VisitItemsDelegate visitor, uint level, object? usrItem)
    {
        if (!visitor(this, level, usrItem)) return false;
        foreach (var child in m_chrFrame)
            if (!child.frame.VisitItems(visitor, (uint)(level + 1 + child.appendDeep), usrItem)) return false;
        return true;
    }

    private readonly record struct FrameInfo(UIFrame frame, int appendDeep);
}

/// <summary>A panel to be told from others while looking for a fault.</summary>
public class DebugPanel : Panel;
