/*
 * Draws the ways of the armies in Marches, a list that its owner refills each frame. Draw goes
 * through it twice, first Mark for the goal tiles and then Line, so that no mark covers a line.
 * Line cuts a way to its visible part and lays several strokes over each other, all with the one
 * pen. Positions along a way are fractions from 0 at its beginning to 1 at its goal.
 */
using System.Numerics;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Client;

/// <summary>The ways of all armies in view, and the tiles where they lead, flat on the ground: one renderer for all.</summary>
public sealed class MarchLines : Renderer
{
    private const float Dashes = 0.9f, Speed = 0.6f;

    /// <summary>
    /// Core and Edge are both indexed by the army's Colour, so they must keep the same order.
    /// </summary>
    private static readonly Color[] Core = [Constant.NewMarchlineColor.GREEN, Constant.NewMarchlineColor.BLUE, Constant.NewMarchlineColor.WHITE, Constant.NewMarchlineColor.RED];
    private static readonly Color[] Edge = [
        Constant.NewMarchlineColor.GREEN_OUTLINE, Constant.NewMarchlineColor.BLUE_OUTLINE,
        Constant.NewMarchlineColor.WHITE_OUTLINE, Constant.NewMarchlineColor.RED_OUTLINE];

    private readonly SKPaint pen = new() { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round };
    private readonly HashSet<(int X, int Y)> marked = [];
    private ITexture? target;

    public TileFrame Frame { get; set; }
    public List<MapMoveAnim> Marches { get; } = [];
    /// <summary>Whether more of them are still to come, a few a second.</summary>
    public bool IsWhole { get; set; } = true;
    /// <summary>The kind of a tile, -1 for one that is not known: that one is not marked yet.</summary>
    public Func<int, int, int> KindOf { get; set; } = (_, _) => -1;

    public override RectF? Cover(in Projection seen) => Marches.Count == 0 ? null : seen.Shown;

    public override void Draw(SceneCanvas canvas)
    {
        // Only ever lowers the flag, so what another renderer reported as unfinished stays so.
        canvas.IsWhole &= IsWhole;
        marked.Clear();
        foreach (var march in Marches)
            if (march.HasLine) Mark(canvas, march.Target.X, march.Target.Y);
        foreach (var march in Marches)
            if (march.HasLine) Line(canvas, march);
    }

    private void Line(SceneCanvas canvas, MapMoveAnim march)
    {
        var seen = canvas.Projection;
        Vector3 from = Frame.MarchPoint(march.Begin.X, march.Begin.Y), to = Frame.MarchPoint(march.Goal.X, march.Goal.Y);
        if (!seen.Clip(from, to, 20, out var low, out var high)) return;
        var wide = WidthAt(seen, Vector3.Lerp(from, to, (low + high) / 2));
        var (core, edge) = (Core[march.Colour & 3], Edge[march.Colour & 3]);
        // Keeps the border between walked and open way inside the visible part. With 0.2 to 0.7 in
        // view and progress 0.9 it is 0.7: all of it is drawn faint, and the stroke for the rest
        // is empty and skipped.
        var done = Math.Clamp(march.Progress, low, high);
        Stroke(canvas, seen, from, to, low, high, edge.WithAlpha(0.55f), wide * 1.9f);
        Stroke(canvas, seen, from, to, low, done, core.WithAlpha(0.4f), wide);
        Stroke(canvas, seen, from, to, done, high, core.WithAlpha(0.95f), wide);
        // A light runs along the part of the way that is still ahead.
        var length = (to - from).Length();
        if (length < 0.1f) return;
        // Both are fractions of the way. At length 9 a step is 0.1, and begun climbs from 0 to 0.1
        // in 1.5 seconds; its jump back to 0 does not show, as the dashes lie one step apart.
        float step = Dashes / length, begun = (float)(Stage.Current.Clock.Now * Speed / length % step);
        pen.Color = new SKColor(255, 255, 255, 190);
        pen.StrokeWidth = wide * 0.5f;
        // Counting in whole steps from the beginning keeps the dashes from shifting as the army
        // walks. With done 0.47, step 0.1 and begun 0.03 the first is 0.43, which is behind the
        // army and left out; 0.53 is drawn.
        for (var at = MathF.Floor(done / step) * step + begun; at < high; at += step)
            if (at >= done) Stroke(canvas, seen, from, to, at, Math.Min(high, at + step * 0.35f));
    }

    /// <summary>
    /// Measures a step to the right at that place on the screen, so lines grow thinner as the map
    /// is seen from farther away.
    /// </summary>
    private static float WidthAt(in Projection seen, Vector3 place) => MathF.Abs(seen.ToCanvas(place + seen.Right).X - seen.ToCanvas(place).X) * 0.13f;

    private void Stroke(SceneCanvas canvas, in Projection seen, Vector3 from, Vector3 to, float low, float high, Color color, float width)
    {
        if (high <= low) return;
        (pen.Color, pen.StrokeWidth) = (new SKColor((byte)(color.R * 255), (byte)(color.G * 255), (byte)(color.B * 255), (byte)(color.A * 255)), width);
        Stroke(canvas, seen, from, to, low, high);
    }

    /// <summary>
    /// Uses the pen as it was last set; the caller sees to colour and width.
    /// </summary>
    private void Stroke(SceneCanvas canvas, in Projection seen, Vector3 from, Vector3 to, float low, float high)
    {
        Vector3 a = seen.ToCanvas(Vector3.Lerp(from, to, low)), b = seen.ToCanvas(Vector3.Lerp(from, to, high));
        canvas.Canvas.DrawLine(a.X, a.Y, b.X, b.Y, pen);
    }

    /// <summary>However many armies go there, a tile is marked once; of a great tile all four places together.</summary>
    private void Mark(SceneCanvas canvas, int x, int y)
    {
        var kind = KindOf(x, y);
        if (kind < 0) return;
        // Must come before the lookup in marked: the four places of a great tile then share one
        // entry.
        TileTypes.ToKeyTile(kind, ref x, ref y);
        if (!marked.Add((x, y))) return;
        var side = TileTypes.Is2x2(kind) ? 2 : 1;
        // Whole coordinates are the middle of a tile, so its corner lies half a tile back.
        var corner = Frame.MarchPoint(x - 0.5f, y - 0.5f);
        if (!canvas.Enter(new Plane3(corner, new(Frame.W, 0, 0), new(0, 0, -Frame.H)), new(0, 0, side, side))) return;
        target ??= TextureMgr.Instance.FindPicture("map_target");
        if (target?.Ask(SceneCanvas.Detail(canvas.Scale / target.Size.X, canvas.Density)) == true)
            canvas.Picture(new(0.04f, 0.04f, side - 0.08f, side - 0.08f), target, Color.White.WithAlpha(0.8f));
        // Pairs with the Enter that succeeded, also when the picture was not drawn.
        canvas.Leave();
    }

    protected override void OnDestroy() => pen.Dispose();
}
