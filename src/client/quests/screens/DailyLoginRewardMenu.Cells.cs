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
        if (specialAnimFrames == 0 || (specialAnimTimer += Stage.Current.Clock.Delta) <= 1 / specialAnimRate) return;
        (specialAnimTimer, specialAnimFrame) = (0, (specialAnimFrame + 1) % specialAnimFrames);
    }

    private void LoadPictures()
    {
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
        var gui = Gui.Current;
        var color = gui.Color;
        for (var i = 0; i < cellDisplayDataArray.Length; i++)
        {
            var (cell, day) = (cellDisplayDataArray[i], i + 1);
            var (claimed, open, gives) = (Model.HasClaimedOnDay(day), day <= loginDayCnt, data![i].ItemId >= 1);
            (open ? past : toCome)?.Draw(cell.TheRect);
            DrawDigits(day, cell.TheRect, 1);
            if (!gives) continue;
            if (open && !claimed && highlight != null) gui.Picture(Centred(cell.TheRect, cellHighlightSize, cellHighlightSize), highlight);
            DrawIcon(cell.itemImageName, Centred(cell.TheRect, cellIconSize, cellIconSize), claimed ? afterClaim : Color.White);
            if (!open) Tint(itemWhiteMaskColor, () => veil?.Draw(Centred(cell.TheRect, cellIconSize, cellIconSize)));
            if (data[i].Special && !claimed && specialAnimFrames > 0) sparkles![specialAnimFrame].Draw(Centred(cell.TheRect, specialAnimSize.X, specialAnimSize.Y));
        }
        gui.Color = color;
    }

    private void DrawIcon(string name, RectF place, Color tint) => Tint(tint, () =>
    {
        iconGround?.Draw(place);
        TextureMgr.Instance.IconSpt.GetTile(name).Draw(place);
    });

    private static void Tint(Color tint, Action draw)
    {
        var gui = Gui.Current;
        var color = gui.Color;
        gui.Color = color * tint;
        draw();
        gui.Color = color;
    }

    /// <summary>The day's number in the cell's corner.</summary>
    private void DrawDigits(int day, RectF cell, float scale)
    {
        var (x, y) = (cell.X + cellDigitStartMargin * scale, cell.Y + cellDigitStartMargin * scale);
        var size = cellDigitSize * scale;
        if (day >= 10)
        {
            digits![day / 10 % 10].Draw(new RectF(x, y, size.X, size.Y));
            x += size.X + cellDigitMargin * scale;
        }
        digits![day % 10].Draw(new RectF(x, y, size.X, size.Y));
    }

    private static RectF Centred(RectF cell, float wide, float high) => new(cell.Center.X - wide / 2, cell.Center.Y - high / 2, wide, high);
}
