/*
 * Paints the calendar's cells: ground, day number, light, gift and sparkles. DrawCells loads the
 * pictures at the first paint, so it must run before DrawSparkles and before the opening flight,
 * which borrow them. Sparkle is driven by Update and picks the frame that DrawSparkles shows. A
 * cell's state comes from the count of login days and from the manager's record of claims, and
 * cells are numbered from 0.
 */
using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// How the days look: still to come, to be claimed, claimed.
public sealed partial class DailyLoginRewardMenu
{
    public float cellIconSize, cellDigitMargin, cellDigitStartMargin, cellHighlightSize = 125;
    public Vector2 cellDigitSize;
    public Color afterClaim = Color.White, itemWhiteMaskColor = Color.White.WithAlpha(0.3f);
    public Vector2 specialAnimSize;
    public int specialAnimFrames;
    public float specialAnimRate;

    private int specialAnimFrame;
    private float specialAnimTimer;
    private Tile[]? digits, sparkles;
    private ITexture? highlight;
    private Tile? past, toCome, iconGround, veil;

    private void Sparkle()
    {
        // At a rate of 10 the frame changes once more than 0.1 has gathered, and the surplus is
        // dropped. Zero frames must return here, or the remainder below would divide by zero.
        if (specialAnimFrames == 0 || (specialAnimTimer += Stage.Current.Clock.Delta) <= 1 / specialAnimRate) return;
        (specialAnimTimer, specialAnimFrame) = (0, (specialAnimFrame + 1) % specialAnimFrames);
    }

    private void LoadPictures()
    {
        // The digits mark that everything is loaded. The sparkles are counted at that moment, so
        // specialAnimFrames must not grow afterwards.
        if (digits != null) return;
        var icons = TextureMgr.Instance.IconSpt;
        digits = [.. Enumerable.Range(0, 10).Select(digit => icons.GetTile("Login_" + digit.ToString(CultureInfo.InvariantCulture)))];
        sparkles = [.. Enumerable.Range(0, specialAnimFrames).Select(frame => icons.GetTile("xingxing_" + frame.ToString("0000", CultureInfo.InvariantCulture)))];
        (past, toCome, iconGround, veil) = (icons.GetTile("Login_down"), icons.GetTile("Login_normal"), icons.GetTile("icon_default_bg"), icons.GetTile("item_white"));
        highlight = TextureMgr.Instance.LoadTexture("DailyLoginHighlight1", TextureType.DECORATION);
    }

    private void DrawCells()
    {
        LoadPictures();
        for (var i = 0; i < days; i++)
        {
            (IsOpen(i) ? past : toCome)?.Draw(cellDisplayDataArray[i].TheRect);
            DrawDigits(i + 1, cellDisplayDataArray[i].TheRect, 1);
        }
        // It shines over its neighbours.
        for (var i = 0; i < days; i++)
            if (Gives(i) && IsOpen(i) && !IsClaimed(i) && highlight != null)
                Gui.Current.Picture(Centred(cellDisplayDataArray[i].TheRect, cellHighlightSize, cellHighlightSize), highlight);
        // A pass of its own, so that the gifts lie above the light of neighbouring cells. Claimed
        // gifts are tinted, and those still to come get the veil.
        for (var i = 0; i < days; i++)
        {
            if (!Gives(i)) continue;
            var place = Centred(cellDisplayDataArray[i].TheRect, cellIconSize, cellIconSize);
            DrawIcon(cellDisplayDataArray[i].itemImage, place, IsClaimed(i) ? afterClaim : Color.White);
            if (!IsOpen(i)) Draw(veil, place, itemWhiteMaskColor);
        }
    }

    /// <summary>
    /// With 3 login days the cells 0, 1 and 2 are open.
    /// </summary>
    private bool IsOpen(int cell) => cell < loginDayCnt;
    /// <summary>
    /// Needs data, which DrawItem checks before it paints any cell.
    /// </summary>
    private bool Gives(int cell) => data![cell].ItemId >= 1;
    private static bool IsClaimed(int cell) => Model.HasClaimedOnDay(cell + 1);

    private void DrawSparkles()
    {
        for (var i = 0; i < days && specialAnimFrames > 0; i++)
            if (data![i].Special && !IsClaimed(i)) sparkles![specialAnimFrame].Draw(Centred(cellDisplayDataArray[i].TheRect, specialAnimSize.X, specialAnimSize.Y));
    }

    private void DrawIcon(Tile icon, RectF place, Color tint)
    {
        Draw(iconGround, place, tint);
        Draw(icon, place, tint);
    }

    private static void Draw(Tile? tile, RectF place, Color tint)
    {
        var gui = Gui.Current;
        var color = gui.Color;
        // Multiplying keeps a tint or fade that is already set around this call; the old colour
        // returns afterwards.
        gui.Color = color * tint;
        tile?.Draw(place);
        gui.Color = color;
    }

    /// <summary>The day's number in the cell's corner.</summary>
    private void DrawDigits(int day, RectF cell, float scale)
    {
        // Margins and digits grow with the same scale, so the number keeps its place in a cell
        // that is still flying.
        var (x, y) = (cell.X + cellDigitStartMargin * scale, cell.Y + cellDigitStartMargin * scale);
        var size = cellDigitSize * scale;
        if (day >= 10)
        {
            // Day 31 draws 3 and then 1 beside it; day 7 skips this and draws one digit.
            digits![day / 10 % 10].Draw(new RectF(x, y, size.X, size.Y));
            x += size.X + cellDigitMargin * scale;
        }
        digits![day % 10].Draw(new RectF(x, y, size.X, size.Y));
    }

    /// <summary>
    /// A light of 125 on a cell of 100 reaches 12.5 beyond it on every side.
    /// </summary>
    private static RectF Centred(RectF cell, float wide, float high) => new(cell.Center.X - wide / 2, cell.Center.Y - high / 2, wide, high);
}
