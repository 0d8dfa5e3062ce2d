using Highmarch.Engine;

namespace Highmarch.Client;

// Where the rows lie. The content has a blank page before its first line and after its last, into which it can be pulled.
public partial class ScrollList
{
    public bool AutoNumRegion = true, drawPageNum;
    /// <summary>The dots below the pages: the current one's, and the others'.</summary>
    public ITexture? point, pointBig;
    public RectF pageNumRegion;

    private RectF windowRect;
    private float margin;
    private int pageNum, curPage;

    private int rowNum { get; set; }
    private int colNum { get; set; }
    private int m_showRowNum { get; set; }
    private int m_showColNum { get; set; }

    private int Lines => Vertical ? rowNum : colNum;
    private int LinesShown => Vertical ? m_showRowNum : m_showColNum;

    public int m_nMaxOffset => (int)motion.m_nMaxOffset;

    public float m_nOffSet => motion.m_nOffSet;

    private bool IsShort => LinesShown < LinesPerPage;

    private void CountShown()
    {
        var count = prot_getDataCount();
        m_showRowNum = Math.Min(rowPerPage, CountUp(count, colPerPage));
        m_showColNum = Math.Min(colPerPage, CountUp(count, rowPerPage));
    }

    public void AutoLayout()
    {
        Fill();
        if (State != Panel_State.PANEL_LISTITEM_FADEOUT) closing = default;
        var lines = CountUp(prot_getDataCount(), PerLine);
        if (Vertical) rowNum = lines;
        else colNum = lines;
        if (lines == 0)
        {
            // At rest the list goes back to its start, so that new data are seen from there.
            if (IsIdle()) motion.m_nOffSet = m_startIndex = 0;
            return;
        }
        margin = IsShort ? LinesShown * Pitch : Extent;
        if (Vertical) rect.Width = (isCanOffset ? offsetColDist : colDist) * colPerPage;
        else rect.Height = (isCanOffset ? offsetRowDist : rowDist) * rowPerPage;
        var wasAtEnd = motion.m_nMaxOffset > 1 && HasReachedBottom();
        SetWindow(Math.Max(LinesShown, lines));
        SetMaxOffset(Range());
        var end = m_nMaxOffset < 2 ? 0 : -m_nMaxOffset;
        if (wasAtEnd) motion.m_nOffSet = end;
        else if (IsIdle()) motion.m_nOffSet = Math.Clamp(motion.m_nOffSet, end, 0);
        m_startIndex = FirstShown();
        if (IsShort) SetWindow(LinesPerPage);
        if (scrollBar != null)
        {
            scrollBar.rect = new(rect.Width - scrollBar.width, 0, scrollBar.width, 0);
            scrollBar.SetLength(Vertical ? rect.Height * rect.Height / (lines * rowDist) : rect.Height);
        }
        Place();
    }

    private void SetWindow(int lines)
    {
        var length = 2 * margin + lines * Pitch;
        windowRect = Vertical ? new(0, 0, colDist * colPerPage, length) : new(0, 0, length, rowDist * rowPerPage);
    }

    private float Range()
    {
        var length = (Vertical ? windowRect.Height : windowRect.Width) - 2 * margin;
        if (IsShort) return length - LinesShown * Pitch;
        // Rows that are drawn lower than they are would leave the last one cut off.
        if (Vertical && lastItemScale && itemScaleY < 1) windowRect.Height += rowDist / itemScaleY - rowDist;
        return (Vertical ? windowRect.Height : windowRect.Width) - 2 * margin - Extent;
    }

    private void SetMaxOffset(float range)
    {
        motion.m_nMaxOffset = Math.Max(1, (int)range);
        pageNum = (int)(m_nMaxOffset / Extent + 1);
        if (!AutoNumRegion) return;
        var size = point?.Size.X ?? 12;
        pageNumRegion = new((rect.Width - size * pageNum) * 0.5f, rect.Height - size - 2, size * pageNum, size);
    }

    /// <summary>The first element that is to be seen at the list's offset.</summary>
    private int FirstShown()
    {
        if (motion.m_nOffSet > 0) return 0;
        if (motion.m_nOffSet < -m_nMaxOffset) return Math.Max(0, PerLine * (CountUp(prot_getDataCount(), PerLine) - LinesShown));
        return PerLine * (int)(-motion.m_nOffSet / Pitch);
    }

    private bool IsAtEnd => HasReachedBottom() && m_nMaxOffset >= Pitch;

    private void Place()
    {
        var first = margin + m_startIndex / PerLine * Pitch;
        if (IsAtEnd) first += m_nMaxOffset - (Lines * Pitch - Extent);   // the last line ends where the list does
        for (var i = 0; i < m_itemsList.Count; i++)
        {
            var (line, across) = (first + i / PerLine * Pitch, i % PerLine);
            if (i >= fadeoutItemIndex) line += closing.Value;
            if (Vertical) m_itemsList[i].setXY(across * colDist, line);
            else m_itemsList[i].setXY(line, across * rowDist);
        }
    }

    /// <summary>Rows that left the page go to its other end and show what comes into sight there.</summary>
    private void UpdateItems()
    {
        var start = FirstShown();
        if (start == m_startIndex || start >= prot_getDataCount()) return;
        var (size, moved) = (m_itemsList.Count, start - m_startIndex);
        m_startIndex = start;
        fadeoutItemIndex -= moved;
        var all = Math.Abs(moved) >= size;
        if (!all)
        {
            var cut = moved > 0 ? moved : size + moved;
            m_itemsList.Reverse(0, cut);
            m_itemsList.Reverse(cut, size - cut);
            m_itemsList.Reverse();
        }
        Place();
        if (all || IsAtEnd || motion.m_nOffSet >= 0) Bind(0, size);
        else if (moved > 0) Bind(size - moved, size);
        else Bind(0, -moved);
    }
}
