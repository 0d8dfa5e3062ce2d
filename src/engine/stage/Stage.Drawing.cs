using System.Numerics;
using SkiaSharp;

namespace Highmarch.Engine;

public sealed partial class Stage
{
    /// <summary>What decides who covers whom: order, then depth along the view, then place in the tree.</summary>
    readonly record struct Layer(Component Component, int Order, int Nearness, int Rank) : IComparable<Layer>
    {
        // Depths are counted in steps: what was placed at one height through several parents differs in the last digits.
        public static int Steps(float depth) => (int)Math.Clamp(-depth * 1024f, int.MinValue / 2, int.MaxValue / 2);

        public int CompareTo(Layer other) => Order != other.Order ? Order.CompareTo(other.Order)
            : Nearness != other.Nearness ? Nearness.CompareTo(other.Nearness) : Rank.CompareTo(other.Rank);
    }

    /// <summary>The layer of signs that stand on the screen. Beside a full screen only the land is seen.</summary>
    public const uint Signs = 1u << 31;

    readonly List<Renderer> renderers = [];
    readonly List<Collider> colliders = [];
    readonly List<Camera> cameras = [];
    readonly List<Layer> layers = [];
    SceneCanvas? scene;
    SceneCanvas Scene => scene ??= new(SceneTexts);
    TextCache? sceneTexts;

    /// <summary>The texts that stand in the scene, laid out.</summary>
    internal TextCache SceneTexts => sceneTexts ??= new(600);
    /// <summary>The game's clips, and the events that it waits for.</summary>
    public ClipSheet Clips { get; } = new();
    /// <summary>Where pictures come from by name; the game sets it.</summary>
    public Func<string, ITexture?> Pictures { get; set; } = static _ => null;

    internal ITexture? Picture(string name)
    {
        var found = name.Length == 0 ? null : Pictures(name);
        if (found == null && name.Length > 0) Warn($"There is no picture \"{name}\".");
        return found;
    }

    /// <summary>The tree has changed since objects were counted.</summary>
    internal bool Unranked { get; set; }

    void Rank()
    {
        if (!Unranked) return;
        Unranked = false;
        Root.Count(0);
    }

    /// <summary>Whether screens cover the whole window: then nobody sees the scene, and it need not be drawn.</summary>
    public Func<bool> Covered { get; set; } = static () => false;

    /// <summary>How long a frame waits for the pictures of scenes.</summary>
    public PictureWait PictureWait => Scene.Wait;

    readonly StillScene still = new();
    Func<SKCanvas, bool>? drawStill;
    Func<ITexture>? makeStill;
    /// <summary>How the window's canvas lies when a frame begins.</summary>
    (SKMatrix Matrix, SKRectI Area) frame;

    /// <summary>The scene has become another by itself, a second city or tiles that were not known: a full screen before it shows that at its sides.</summary>
    public void RenewStill() => still.Renew();

    /// <summary>Beside a full screen the scene is seen as it was when that came.</summary>
    void KeepStill(SKCanvas canvas)
    {
        frame = (canvas.TotalMatrix, canvas.DeviceClipBounds);
        if (Window.X >= 0 || !HasScene || Gui?.Sides is not { IsBoarded: true })
        {
            still.Free();
            if (Window.X < 0) Gui?.Sides.Post?.Ask(Density);        // so that the next full screen has its posts at once
            return;
        }
        MakeStill();
    }

    ITexture MakeStill()
    {
        var seen = new HashCode();
        foreach (var camera in cameras)
            if (camera.On) seen.Add((camera.Age, camera.Seen));
        still.Keep(frame.Matrix, frame.Area, seen.ToHashCode(), drawStill ??= on =>
        {
            Scene.IsWhole = true;
            DrawScene(on, ~Signs);
            return Scene.IsWhole;
        });
        return still;
    }

    /// <summary>Whether a scene lies beside the game picture.</summary>
    bool HasScene => cameras.Exists(static camera => camera.On);

    void DrawCameras(SKCanvas canvas)
    {
        KeepStill(canvas);
        if (cameras.Count > 0 && !Covered()) DrawScene(canvas);
    }

    void DrawScene(SKCanvas canvas, uint parts = uint.MaxValue)
    {
        using var step = FrameLog.Begin("the scene");
        Rank();
        cameras.Sort(FirstCamera);
        Scene.Wait.NextFrame();
        foreach (var camera in cameras)
            if (camera.On) Draw(camera, canvas, camera.Layers & parts);
    }

    // PERF: a comparer would be wrapped anew at each sorting.
    static readonly Comparison<Camera> FirstCamera = (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Age.CompareTo(b.Age);

    void Draw(Camera camera, SKCanvas canvas, uint parts)
    {
        var seen = camera.Seen;
        layers.Clear();
        foreach (var renderer in renderers)
            if (renderer.On && (renderer.Object.Layers & parts) != 0)
                layers.Add(new(renderer, renderer.Order, Layer.Steps(seen.Depth(renderer.Place)), renderer.Object.Rank));
        layers.Sort();
        Scene.Begin(canvas, seen, camera.Sized);
        foreach (var layer in layers)
        {
            using var step = FrameLog.Begin("draws", layer.Component);
            try
            {
                Scene.Alpha = layer.Component.Object.AlphaInAll();
                if (Scene.Alpha > 0) ((Renderer)layer.Component).Draw(Scene);
            }
            catch (Exception e)
            {
                Scene.Restore();
                Report(e);
            }
        }
        Scene.End();
    }

    /// <summary>
    /// The top-most collider that the camera sees under a screen point (y from the bottom): the one whose picture would be drawn last.
    /// </summary>
    public Hit? Cast(Camera camera, Vector2 point)
    {
        var now = camera.Now;
        var at = new Vector2(point.X, Screen.Y - point.Y);
        if (!now.Shown.Contains(at)) return null;
        Rank();
        var (from, along) = now.Ray(at);
        (Layer Layer, Hit Hit)? best = null;
        foreach (var collider in colliders)
        {
            if (!collider.On || (collider.Object.Layers & camera.Layers) == 0) continue;
            var (area, stance, order) = collider.Shape();
            if (Projection.Meet(from, along, collider.Object.Plane(stance, now)) is not { } met || !area.Contains(met.At)) continue;
            var layer = new Layer(collider, order, Layer.Steps(now.Depth(collider.Object.Position)), collider.Object.Rank);
            if (best is { } so && so.Layer.CompareTo(layer) > 0) continue;
            best = (layer, new(collider.Object, from + along * met.Distance, met.Distance));
        }
        return best?.Hit;
    }
}
