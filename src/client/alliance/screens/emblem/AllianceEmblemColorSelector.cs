/*
 * Draws a grid of coloured blocks in a bubble and hands the colour code of the chosen one to
 * OnSelected. The owner supplies colorList, OnSelected and the measures of the grid. DrawItem both
 * paints the blocks and takes the clicks, which OnBlockClick then judges.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A bubble with colours, of which one can be chosen.</summary>
public sealed class AllianceEmblemColorSelector : BubbleFrame
{
    private static readonly Color Grey = new(0.5f, 0.5f, 0.5f);

    public int numRow, numCol;
    /// <summary>Where the first block lies, how large each is, and how far it is to the next.</summary>
    public Vector2 originPos, blockSize, cellSize, lockSize;
    public List<AllianceEmblemItemData>? colorList;
    public Action<string>? OnSelected;

    private readonly GuiStyle blockStyle = new();
    private readonly GuiContent nothing = new();
    private ITexture? lockTex;

    public override void Sys_Constructor()
    {
        base.Sys_Constructor();
        // The picture is white, so the tint in gui.Color gives the block its colour.
        blockStyle.Normal.Background = blockStyle.Active.Background = TextureMgr.Instance.LoadTexture("square_white", TextureType.DECORATION);
        lockTex = TextureMgr.Instance.LoadTexture("icon_lock", TextureType.ICON);
    }

    public override void DrawItem()
    {
        var gui = Gui.Current;
        var color = gui.Color;
        // A null list counts as empty, and colours beyond numRow * numCol are not drawn.
        for (var i = 0; i < Math.Min(colorList?.Count ?? 0, numRow * numCol); i++)
        {
            // The grid fills row by row: with numCol 4, block 6 lies in column 2 of row 1, both
            // counted from 0.
            var place = new RectF(originPos.X + cellSize.X * (i % numCol), originPos.Y + cellSize.Y * (i / numCol), blockSize.X, blockSize.Y);
            gui.Color = color * AllianceEmblemMgr.GetColor(colorList![i].color) * (colorList[i].locked ? Grey : Color.White);
            var clicked = gui.Button((this, i), place, nothing, blockStyle);
            // Restored before the lock is painted, so neither the lock nor the next block takes on
            // this tint.
            gui.Color = color;
            if (colorList[i].locked && lockTex != null && UIObject.IsPaint())
                gui.Picture(new(place.X + (place.Width - lockSize.X) / 2, place.Y + (place.Height - lockSize.Y) / 2, lockSize.X, lockSize.Y), lockTex);
            if (clicked) OnBlockClick(i);
        }
    }

    private void OnBlockClick(int idx)
    {
        // A click on a locked block does nothing and leaves the bubble open.
        if (colorList?[idx] is not { locked: false } part) return;
        OnSelected?.Invoke(part.color);
        Close();
    }
}
