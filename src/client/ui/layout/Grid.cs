using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A table of frames. Columns have widths and rows have heights: fixed, weighted, or as their frames need. Who hides a row
/// sets <c>Row(i).Value = 0</c> and lays the tree out anew.
/// </summary>
[UIFrameLayout("Grid")]
public class Grid : UIFrame
{
    private readonly Grid_RowDefinitions m_rowInfo = new();
    private readonly Grid_ColumnDefinitions m_colInfo = new();
    private readonly List<List<UIFrame?>> m_dicFrame = [];
    private GridAxis.Ratios ofWidth, ofHeight;

    public Grid() { }

    public Grid(int col, int row)
    {
        m_colInfo.Fill(col);
        m_rowInfo.Fill(row);
        for (var i = 0; i < row; i++) m_dicFrame.Add([.. new UIFrame?[col]]);
    }

    public Grid_RowDefinitions RowDefinitions => m_rowInfo;
    public Grid_ColumnDefinitions ColumnDefinitions => m_colInfo;

    /// <summary>
    /// In a wide window all that stands in it moves to the window's left edge (-1) or right edge (1). The grid keeps its place.
    /// Within a grid that moves, -2 leads to the other edge.
    /// </summary>
    public int Outwards { get; set; }

    /// <summary>
    /// Where a window has a column's room left of the picture, all that stands in it moves into that column: into the window's upper
    /// corner when it leaves some room free there at the top, else into the lower one. What leaves nothing free stays here.
    /// </summary>
    public RectOffset Corner { get; set; }

    /// <summary>The declared height of a row, to be changed by callers.</summary>
    public UISize Row(int pos) => m_rowInfo[pos].tgtSize;
    public UISize Col(int pos) => m_colInfo[pos].tgtSize;

    public void AddItem(UIFrame? frame) => AddItem(frame, 0, 0);

    /// <summary>Puts a frame into a cell, in place of what was there; columns and rows are added as needed. None empties the cell.</summary>
    public void AddItem(UIFrame? frame, uint Col, uint Row)
    {
        var (col, row) = (checked((int)Col), checked((int)Row));
        if (frame == null)
        {
            if (row < m_dicFrame.Count && col < m_dicFrame[row].Count) m_dicFrame[row][col] = null;
            return;
        }
        m_rowInfo.Fill(row + 1);
        m_colInfo.Fill(col + 1);
        while (m_dicFrame.Count <= row) m_dicFrame.Add([]);
        while (m_dicFrame[row].Count <= col) m_dicFrame[row].Add(null);
        m_dicFrame[row][col] = frame;
        frame.Parent = this;
    }

    public override bool PrevCalcAreaSize()
    {
        m_rowInfo.Reset();
        m_colInfo.Reset();
        for (var row = 0; row < m_dicFrame.Count; row++)
            for (var col = 0; col < m_dicFrame[row].Count; col++)
            {
                if (m_dicFrame[row][col] is not { } frame) continue;
                if (!frame.PrevCalcAreaSize() || !m_colInfo[col].curSize.Cover(frame.Width) || !m_rowInfo[row].curSize.Cover(frame.Height)) return false;
            }
        Area.Clear();
        if (GridAxis.Measure(m_rowInfo.Sizes, Height) is not { } height || GridAxis.Measure(m_colInfo.Sizes, Width) is not { } width) return false;
        (ofHeight, ofWidth) = (height, width);
        AddBorder();
        return true;
    }

    public override void AfterCalcAreaSize(uint x, uint y, uint width, uint height)
    {
        var column = Corner.IsEmpty ? 0 : (uint)WindowEdge.InLayout(WindowEdge.Column);
        if (column > 0)
        {
            (x, width) = ((uint)Corner.Left, More(column, -(int)Corner.Horizontal));
            y = Corner.Top > 0 ? (uint)Corner.Top : More((uint)_Global.ScreenHeight, -(int)Corner.Bottom - (int)height);
        }
        Share(m_colInfo.Sizes, width, Width.Min, (int)Border.Horizontal, ofWidth);
        Share(m_rowInfo.Sizes, height, Height.Min, (int)Border.Vertical, ofHeight);
        var top = More(y, (int)Border.Top);
        for (var row = 0; row < m_dicFrame.Count; row++)
        {
            var left = More(x, (int)Border.Left);
            var high = m_rowInfo[row].curSize.Min;
            for (var col = 0; col < m_dicFrame[row].Count; col++)
            {
                var wide = m_colInfo[col].curSize.Min;
                m_dicFrame[row][col]?.AfterCalcAreaSize(left, top, wide, high);
                left += wide;
            }
            top += high;
        }
        WindowEdge.Follow(this, column > 0 ? Math.Min(Outwards, -1) : Outwards);
    }

    /// <summary>The border is in both lengths, what was granted and what is needed.</summary>
    private static void Share(List<UISize> sizes, uint granted, uint needed, int border, GridAxis.Ratios ratios) =>
        GridAxis.Share(sizes, More(granted, -border), More(needed, -border), ratios);

    public override UIFrame? FindItem(string name)
    {
        if (Name == name) return this;
        foreach (var row in m_dicFrame)
            foreach (var frame in row)
                if (frame?.FindItem(name) is { } found) return found;
        return null;
    }

    public override bool VisitItems(VisitItemsDelegate visitor, uint level, object? usrItem)
    {
        if (!visitor(this, level, usrItem)) return false;
        foreach (var row in m_dicFrame)
            foreach (var frame in row)
                if (frame?.VisitItems(visitor, level + 1, usrItem) == false) return false;
        return true;
    }

    public sealed class Grid_RowDefinitions : _SizeAdjustContain<Grid_RowDefinition>;

    public sealed class Grid_ColumnDefinitions : _SizeAdjustContain<Grid_ColumnDefinition>;
}
