using System.Numerics;

namespace Highmarch.Engine;

/// <summary>
/// What screens lay over the scene left and right of the game picture, in a window that is wider. They lay it while they paint, each time anew;
/// a plain sheet that covers the whole picture gets here by itself.
/// </summary>
public sealed class Sides
{
    /// <summary>Boards reach from the picture's edge outwards: a post of so many units, and then planks that go on and on.</summary>
    const float PostWide = 40;
    const float PlainSize = 64;

    static readonly RectF All = new(0, 0, 1, 1), Middle = new(0.25f, 0.25f, 0.5f, 0.5f);

    enum Kind { Land, Boards, Sheet }
    readonly record struct Layer(Kind Kind, ITexture Picture, float Top, Color Tint);

    List<Layer> layers = [];

    /// <summary>What the window shows, in canvas units.</summary>
    public RectF Window { get; set; } = new(0, 0, Fit.Width, Fit.Height);
    /// <summary>Whether the window shows more than the game picture left and right of it.</summary>
    public bool IsWide => Window.X < 0;
    /// <summary>The game picture with both sides; in a window that is no wider it alone.</summary>
    public RectF Whole => new(Window.X, 0, Window.Width, Fit.Height);
    /// <summary>The boards of the game's frame. They always lie above and below the picture, in a window that is higher.</summary>
    public ITexture? Frame { get; set; }
    /// <summary>The right one of the two posts between which a full screen stands before a scene, with the shade that it casts on the land.</summary>
    public ITexture? Post { get; set; }

    /// <summary>Whether there is a scene for a full screen to stand before.</summary>
    internal bool HasScene { get; set; }
    /// <summary>The whole window's scene, dark and still. There is none in the first frame of a full screen that slides in.</summary>
    internal ITexture? Still { get; set; }
    /// <summary>Makes it for a full screen that stands in its place at once.</summary>
    internal Func<ITexture>? MakeStill { get; set; }
    /// <summary>Whether a full screen stands in the picture, or is on its way.</summary>
    internal bool IsBoarded { get; private set; }

    /// <summary>
    /// A full screen stands between two posts, and the scene beside them lies in the dark. Where there is no scene, boards go on to the window's edges.
    /// While it slides in, all this comes with it.
    /// </summary>
    public void Board(float top, float alpha)
    {
        IsBoarded = true;
        if (IsWide && HasScene && top == 0 && alpha == 1) Still ??= MakeStill?.Invoke();
        var here = 1 - Math.Min(MathF.Abs(top) / Fit.Height, 1);
        // It grows dark at the end of the way: until then the picture's own land is seen above the screen, bright.
        if (HasScene && Still != null) Lay(Kind.Land, Still, 0, alpha * here * here * here);
        if ((HasScene ? Post : Frame) is { } boards) Lay(Kind.Boards, boards, top, alpha);
    }

    /// <summary>Of two screens that change places, or lie on each other, the second brings only what is missing.</summary>
    void Lay(Kind kind, ITexture picture, float top, float alpha)
    {
        for (var i = layers.Count - 1; i >= 0 && layers[i].Kind <= Kind.Boards; i--)
        {
            var same = layers[i];
            if (same.Kind != kind || same.Top != top) continue;
            layers[i] = same with { Tint = Color.White.WithAlpha(Math.Min(same.Tint.A + alpha, 1)) };
            return;
        }
        layers.Add(new(kind, picture, top, Color.White.WithAlpha(alpha)));
    }

    /// <summary>A small picture that is stretched over the whole game picture is a plain sheet: it dims what lies beside it as well.</summary>
    internal void Sheet(RectF to, ITexture picture, Color tint)
    {
        if (to is { X: <= 0, Y: <= 0, Right: >= Fit.Width - 2, Bottom: >= Fit.Height - 2 } && picture.Size is { X: <= PlainSize, Y: <= PlainSize })
            layers.Add(new(Kind.Sheet, picture, 0, tint));
    }

    internal void Clear()
    {
        layers.Clear();
        IsBoarded = false;
    }

    /// <summary>Paints what was laid on both sides so far: what comes now lies above.</summary>
    internal void Flush(IPainter painter)
    {
        painter.Matrix = Matrix3x2.Identity;
        if (IsWide && layers.Count > 0)
        {
            Side(painter, new(Window.X, 0, -Window.X, Fit.Height), true);
            Side(painter, new(Fit.Width, 0, Window.Right - Fit.Width, Fit.Height), false);
        }
        layers.Clear();
    }

    /// <summary>What is laid meanwhile only this painter sees.</summary>
    internal void Apart(IPainter painter, Action lay)
    {
        var (laid, boarded, make) = (layers, IsBoarded, MakeStill);
        (layers, MakeStill) = ([], null);
        try
        {
            lay();
            Flush(painter);
        }
        finally
        {
            (layers, IsBoarded, MakeStill) = (laid, boarded, make);
        }
    }

    internal void Draw(IPainter painter)
    {
        Flush(painter);
        if (Window.Y >= 0 || Frame == null) return;
        Band(painter, Frame, new(0, Window.Y, Fit.Width, -Window.Y));
        Band(painter, Frame, new(0, Fit.Height, Fit.Width, Window.Bottom - Fit.Height));
    }

    void Side(IPainter painter, RectF side, bool left)
    {
        painter.PushClip(side);
        foreach (var (kind, picture, top, tint) in layers)
            switch (kind)
            {
                case Kind.Land: painter.Picture(new(Window.X, Window.Y, picture.Size.X, picture.Size.Y), picture, All, default, tint, null); break;
                case Kind.Boards: Boards(painter, picture, top, HasScene ? 0 : side.Width, left, tint); break;
                default: painter.Picture(side, picture, Middle, default, tint, null); break;
            }
        painter.PopClip();
    }

    static void Boards(IPainter painter, ITexture picture, float top, float width, bool left, Color tint)
    {
        if (left) painter.Matrix = new(-1, 0, 0, 1, Fit.Width, 0);   // the post stands at the picture's edge on both sides
        var size = picture.Size;
        painter.Picture(new(Fit.Width, top, size.X, size.Y), picture, All, default, tint, null);
        for (var x = size.X; x < width; x += size.X - PostWide)
            painter.Picture(new(Fit.Width + x, top, size.X - PostWide, size.Y), picture, Planks(size), default, tint, null);
        painter.Matrix = Matrix3x2.Identity;
    }

    /// <summary>The part of the picture beside the post.</summary>
    static RectF Planks(Vector2 size) => new(PostWide / size.X, 0, 1 - PostWide / size.X, 1);

    static void Band(IPainter painter, ITexture picture, RectF band)
    {
        painter.PushClip(band);
        var size = picture.Size;
        for (var x = 0f; x < band.Width; x += size.X - PostWide)
            painter.Picture(new(x, band.Y < 0 ? band.Bottom - size.Y : band.Y, size.X - PostWide, size.Y), picture, Planks(size), default, Color.White, null);
        painter.PopClip();
    }
}
