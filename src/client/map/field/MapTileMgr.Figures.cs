using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Pictures of armies: many, so they are painted aside when one is first needed.
public sealed partial class MapTileMgr
{
    private const int Steps = 4;

    private readonly Dictionary<(string Kind, int Way), ITexture?[]> armies = [];

    /// <summary>One step of an army that walks in that eighth of a turn.</summary>
    internal ITexture? March(string kind, int way, int step)
    {
        // PERF: asked for each army in each frame, so nothing is captured here.
        if (!armies.TryGetValue((kind, way), out var steps)) armies[(kind, way)] = steps = PicturesOf(kind, way);
        if (steps[step - 1] is { } wanted && painted.Contains(wanted)) return wanted;
        foreach (var one in steps)
            if (one != null && painted.Contains(one)) return one;       // until all steps are painted, those that are do
        return steps[step - 1];
    }

    private static ITexture?[] PicturesOf(string kind, int way) => [.. Enumerable.Range(1, Steps).Select(n => TextureMgr.Instance.FindPicture(
        kind.StartsWith("march_", StringComparison.Ordinal) ? $"{kind}_{_Global.GetString(n)}" : $"march_{kind}_{_Global.GetString(way)}_{_Global.GetString(n)}"))];

    /// <summary>A small sign over somebody's head; sizes in units of a tile's picture.</summary>
    internal void Sign(SceneCanvas canvas, string name, Vector3 place, float up, float width)
    {
        if (Find(name) is not { } picture) return;
        var seen = canvas.Projection;
        var (at, unit) = (seen.ToCanvas(place), Unit(seen, place));
        var scale = unit * width / picture.Size.X;
        Paint(canvas, picture, new(at.X, at.Y - up * unit), picture.Size * scale, false, Color.White);
    }

    /// <summary>Stands a picture on the ground, so many units of a tile's picture wide. False while it is still being painted.</summary>
    internal bool Stand(SceneCanvas canvas, ITexture? picture, Vector3 place, float width, Color color)
    {
        if (picture == null) return false;
        var seen = canvas.Projection;
        var at = seen.ToCanvas(place);
        var scale = Unit(seen, place) * width / picture.Size.X;
        return Paint(canvas, picture, new(at.X, at.Y - picture.Size.Y * scale * 0.16f), picture.Size * scale, false, color);
    }
}
