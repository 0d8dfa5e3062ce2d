using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Clouds over the whole field while nobody may move there. They drift with the view, and clear away when the battle begins.</summary>
public sealed class AvaMapCloudMask : Renderer
{
    private const float XY_2_UV_FACTOR = 0.1f, Side = 320, Fading = 1.5f;

    private ITexture? picture;
    private float cover;

    /// <summary>Whether they cover the field; they fade in and out.</summary>
    public bool On { get; set; }

    protected override void OnFrame() => cover = Math.Clamp(cover + (On ? 1 : -1) * Stage.Current.Clock.Delta / Fading, 0, 1);

    public override RectF? Cover(in Projection seen) => cover > 0 ? seen.Shown : null;

    public override void Draw(SceneCanvas canvas)
    {
        var (seen, shown) = (canvas.Projection, canvas.Projection.Shown);
        if (TileFrame.Meet(seen.Ray(new(shown.X + shown.Width / 2, shown.Y + shown.Height / 2))) is not { } middle) return;
        // The sheet lies nearer than the land, so it moves faster.
        var drift = (float)Stage.Current.Clock.Now * 8;
        Vector2 offset = new(-middle.X * XY_2_UV_FACTOR * Side + drift, middle.Z * XY_2_UV_FACTOR * Side);
        int left = (int)MathF.Floor((shown.X - offset.X) / Side) - 1, top = (int)MathF.Floor((shown.Y - offset.Y) / (Side / 2)) - 1;
        for (var i = left; i * Side + offset.X < shown.Right; i++)
            for (var j = top; j * Side / 2 + offset.Y < shown.Bottom; j++)
            {
                var dice = (uint)(i * 73856093 ^ j * 19349663) * 2654435761u >> 8;
                picture ??= TextureMgr.Instance.FindPicture("cloud");
                if (picture == null) return;
                var to = new RectF(i * Side + offset.X - dice % 60, j * Side / 2 + offset.Y - (dice >> 6) % 40, Side * 1.5f, Side * 0.9f);
                if (to.Overlaps(shown) && picture.Ask(SceneCanvas.Detail(to.Width * canvas.Density / picture.Size.X, canvas.Density)))
                    canvas.Picture(to, picture, Color.White.WithAlpha(0.55f * cover));
            }
    }
}
