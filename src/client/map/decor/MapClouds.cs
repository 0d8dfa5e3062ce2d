using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Shadows of clouds that drift over the land, and now and then a flight of birds. They fill whatever part of the map is seen: the sky
/// is one endless sheet, and each of its squares holds a cloud of its own.
/// </summary>
public sealed class MapClouds : Renderer
{
    private const float Square = 34, Speed = 0.45f, Wide = 15;

    private readonly ITexture?[] pictures = new ITexture?[3];

    public override RectF? Cover(in Projection seen) => seen.Shown;

    public override void Draw(SceneCanvas canvas)
    {
        var seen = canvas.Projection;
        var drift = (float)(Stage.Current.Clock.Now * Speed);
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        var shown = seen.Shown;
        foreach (var corner in (ReadOnlySpan<Vector2>)[shown.Position, new(shown.Right, shown.Y), new(shown.X, shown.Bottom), new(shown.Right, shown.Bottom)])
        {
            if (TileFrame.Meet(seen.Ray(corner)) is not { } ground) return;
            (low, high) = (Vector2.Min(low, new(ground.X, ground.Z)), Vector2.Max(high, new(ground.X, ground.Z)));
        }
        for (var i = (int)MathF.Floor((low.X - drift - Wide) / Square); i <= (high.X - drift + Wide) / Square; i++)
            for (var j = (int)MathF.Floor((low.Y - Wide) / Square); j <= (high.Y + Wide) / Square; j++) Cloud(canvas, i, j, drift);
    }

    private void Cloud(SceneCanvas canvas, int i, int j, float drift)
    {
        var dice = (uint)(i * 73856093 ^ j * 19349663) * 2654435761u >> 8;
        if (dice % 3 == 0) return;                                       // some of the sky is clear
        float x = i * Square + dice % 17 + drift, z = j * Square + (dice >> 5) % 17, size = Wide * (0.7f + (dice >> 10) % 8 * 0.08f);
        ref var picture = ref pictures[dice % 3];
        picture ??= TextureMgr.Instance.FindPicture("map_cloud_shadow_" + _Global.GetString((int)(dice % 3) + 1));
        if (picture == null) return;
        // PERF: upright to the screen, as the view is narrow: drawn along the ground it would cost three times as much.
        var (seen, at) = (canvas.Projection, new Vector3(x, TileFrame.Ground, z));
        var middle = seen.ToCanvas(at);
        var wide = (seen.ToCanvas(at + seen.Right).X - middle.X) * size;
        var to = new RectF(middle.X - wide / 2, middle.Y - wide * 0.18f, wide, wide * 0.36f);
        if (to.Overlaps(seen.Shown) && picture.Ask(SceneCanvas.Detail(wide * canvas.Density / picture.Size.X, canvas.Density))) canvas.Picture(to, picture, Color.White);
    }
}
