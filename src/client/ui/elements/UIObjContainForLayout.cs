using System.Numerics;

namespace Highmarch.Client;

/// <summary>Places elements, one for each depth, and maybe one more frame, in its rectangle.</summary>
[UIFrameLayout("ContainRef")]
public sealed partial class UIObjContainForLayout : UIFrame
{
    // By depth, the lowest first: it is painted first.
    private readonly List<UIObjInfo> m_uiObjs = [];
    private UIArea? m_tgtArea;
    private UIFrame? m_chrFrame;

    /// <summary>The declared size, from which every pass begins; the frame's area holds what the last one found.</summary>
    public UIArea TargetArea { get => m_tgtArea ??= new(Area); set => m_tgtArea = value; }

    public int Count => m_uiObjs.Count;
    public IUIElement GetElement(int pos) => m_uiObjs[pos].uiObj;
    public UIObjInfo GetUIItem(int pos) => m_uiObjs[pos];

    public void AddItem(IUIElement? uiObj) => AddItem(uiObj, 0, FillHorizon.Fill, FillVertical.Fill, LockType.None);
    public void AddItem(IUIElement? uiObj, uint deep) => AddItem(uiObj, deep, FillHorizon.Fill, FillVertical.Fill, LockType.None);
    public void AddItem(IUIElement? uiObj, uint deep, bool lockRadio) => AddItem(uiObj, deep, FillHorizon.Fill, FillVertical.Fill, lockRadio);
    public void AddItem(IUIElement? uiObj, uint deep, FillHorizon hFill, FillVertical vFill, bool lockRadio) =>
        AddItem(uiObj, deep, hFill, vFill, lockRadio ? LockType.LockRadio : LockType.None);

    /// <summary>Takes the place of what has the same depth; none only removes that.</summary>
    public void AddItem(IUIElement? uiObj, uint deep, FillHorizon hFill, FillVertical vFill, LockType lockType)
    {
        if (uiObj == null)
        {
            UnlinkObj(deep);
            return;
        }
        var info = new UIObjInfo(uiObj, hFill, vFill, lockType, deep);
        if (Find(deep, out var pos)) m_uiObjs[pos] = info;
        else m_uiObjs.Insert(pos, info);
        if (uiObj is CAElement element) element.SetFrame(this);
        if (uiObj is ModifyPropertysContains container) container.Parent = this;
    }

    public void AddItem(UIFrame frame)
    {
        m_chrFrame = frame;
        frame.Parent = this;
    }

    /// <summary>Sets the inner frame without making this one its parent; <see cref="AddItem(UIFrame)"/> does both.</summary>
    public void SetChrFrame(UIFrame? frame) => m_chrFrame = frame;

    public void UnlinkObj(uint deep)
    {
        if (Find(deep, out var pos)) m_uiObjs.RemoveAt(pos);
    }

    public override UIFrame? FindItem(string name) => Name == name ? this : m_chrFrame?.FindItem(name);

    public override bool VisitItems(VisitItemsDelegate visitor, uint level, object? usrItem) =>
        visitor(this, level, usrItem) && m_chrFrame?.VisitItems(visitor, level + 1, usrItem) != false;

    /// <summary>Does nothing: the parent lays this frame out.</summary>
    public override void Reorder(uint x, uint y, uint width, uint height) { }

    /// <summary>The first position whose depth is not below; true when it is the same.</summary>
    private bool Find(uint deep, out int pos)
    {
        var (from, to) = (0, m_uiObjs.Count);
        while (from < to)
        {
            pos = (from + to) / 2;
            if (m_uiObjs[pos].deep < deep) from = pos + 1;
            else to = pos;
        }
        pos = from;
        return pos < m_uiObjs.Count && m_uiObjs[pos].deep == deep;
    }

    public sealed record UIObjInfo(IUIElement uiObj, FillHorizon hFill, FillVertical vFill, LockType lockType, uint deep)
    {
        /// <summary>The last size that had any: a frame without height leaves the element none to take the ratio from.</summary>
        internal Vector2 Proportions { get; set; } = Vector2.One;
    }
}
