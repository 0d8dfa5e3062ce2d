/*
 * Lays out and draws one part of a scout's report. setData clears what the last part left, lets
 * Fill choose the title and the body, and then works out the height, which Draw relies on for its
 * group. The body is either text in inforLabel, with timeLabel beside it when needed, or a grid of
 * cells; g_isPic tells which.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A part of a scout's report: a title, and below it lines of text or pictures with numbers.</summary>
public sealed partial class ScoutReportObj : UIObject
{
    /// <summary>
    /// Five columns of 110 with gaps of 6 begin at 35, and the last one ends at 609.
    /// </summary>
    private const int startX = 35, picHeight = 110, numHeight = 27, numPicCol = 5, g_distanceRowBwtweenPics = 6, g_distanceTitleAndInfor = 5, Below = 8;

    public Label divideLine = null!, titleLable = null!, inforLabel = null!, timeLabel = null!;
    /// <summary>The template of the numbers under pictures.</summary>
    public Label number = null!;

    /// <summary>
    /// A null picture leaves its place empty, and the text is still drawn below.
    /// </summary>
    private readonly List<(Tile? Picture, string Text)> cells = [];
    private bool g_isPic;
    private float g_inforStartY;

    public float g_totalHeight { get; private set; }

    public void setColor(float r, float g, float b, float a)
    {
        foreach (var label in (Label[])[number, titleLable, inforLabel]) label.mystyle.Normal.TextColor = new(r, g, b, a);
    }

    /// <summary>Takes the part of a report's body that it is to show, under its own key.</summary>
    public void setData(HashObject data)
    {
        cells.Clear();
        g_isPic = false;
        g_inforStartY = titleLable.rect.Y + titleLable.rect.Height + g_distanceTitleAndInfor;
        timeLabel.SetVisible(false);
        (inforLabel.rect, inforLabel.mystyle.Alignment, inforLabel.txt) = (new(startX, g_inforStartY, 640 - 2 * startX, 30), Align.UpperLeft, "");
        // Comes after the resets above, since Fill only adds, and before the height, which depends
        // on g_isPic, cells and the text.
        titleLable.txt = Fill(data);
        var width = picHeight + g_distanceRowBwtweenPics;
        // Rows are rounded up: 7 cells give 6 / 5 + 1 = 2 rows of 143 each. No cells still take
        // one row, as -1 / 5 is 0.
        if (g_isPic) g_totalHeight = g_inforStartY + ((cells.Count - 1) / numPicCol + 1) * (width + numHeight);
        else g_totalHeight = g_inforStartY + (inforLabel.rect.Height = inforLabel.GetTxtHeight());
        rect.Height = g_totalHeight + Below;
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        divideLine.Draw();
        titleLable.Draw();
        if (g_isPic) DrawCells();
        else
        {
            inforLabel.Draw();
            timeLabel.Draw();
        }
        gui.EndGroup();
    }

    private void DrawCells()
    {
        const int pitch = picHeight + g_distanceRowBwtweenPics;
        if (!IsPaint()) return;
        for (var i = 0; i < cells.Count; i++)
        {
            // Cell 6 stands in column 1 of row 1: 116 to the right of the first cell and 143 below
            // it.
            var place = new RectF(startX + i % numPicCol * pitch, g_inforStartY + i / numPicCol * (pitch + numHeight), picHeight, picHeight);
            if (cells[i].Picture is { IsValid: true } picture)
            {
                picture.rect = place;
                picture.Draw(false);
            }
            // One label serves all cells, so its place and text are set anew right before each
            // drawing.
            number.rect = place with { Y = place.Bottom, Height = numHeight };
            number.txt = cells[i].Text;
            number.Draw();
        }
    }
}
