/*
 * Draws a caption and a row of as many stars as the rate says. The setters work out where the
 * first star goes and Draw only reads starX, so imgPos, rect, starWidth and title have to be in
 * place before Rate or Text is set.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A row of stars, behind a caption or in the middle.</summary>
public class StarRating : SimpleUIObj
{
    public ITexture? image;
    public bool useTile, drawTileByGraphics;
    public Tile? tile;
    public int starWidth, starHeight, starY;
    public Label? title;
    /// <summary>0: the stars follow the caption; 1: they stand in the middle.</summary>
    public int imgPos;
    public float starX;

    private int m_rate;

    public int Rate
    {
        get => m_rate;
        set
        {
            m_rate = value;
            // With a width of 100, stars 20 wide and a rate of 3, the first star starts at 20.
            // With imgPos 0 the rate leaves starX alone.
            if (imgPos == 1) starX = (rect.Width - starWidth * value) * 0.5f;
        }
    }

    [Live]
    public string Text
    {
        get => title?.txt ?? "";
        set
        {
            if (title == null) return;
            title.txt = value;
            if (imgPos == 0) starX = title.GetWidth() + 5;
        }
    }

    public override void Draw()
    {
        if (!visible || !IsPaint()) return;
        var gui = Gui.Current;
        if (title != null)
        {
            gui.BeginGroup(rect);
            title.Draw();
            gui.EndGroup();
        }
        for (var i = 0; i < m_rate; i++)
        {
            // Stars are drawn outside the title's group, so the widget's corner is added here.
            // Each star overlaps the one before by one unit.
            var place = new RectF(rect.X + starX + i * (starWidth - 1), rect.Y + starY, starWidth, starHeight);
            if (useTile && tile is { IsValid: true }) tile.Draw(place, drawTileByGraphics);
            else if (image != null) gui.Picture(place, image);
        }
    }

    public override void OnPopOver()
    {
        title?.OnPopOver();
        TryDestroy(this);
    }
}
