using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What an army does, as the map shows it.</summary>
public enum MarchLook { None, Walking, Carts, Fighting, Camping, Searching }

/// <summary>An army on the map: its line from tile to tile, and the figure on it.</summary>
public sealed partial class MapMoveAnim : IUpright
{
    private const int Steps = 4;

    public int Id { get; init; }
    /// <summary>What it was doing when it was last told of, and when it was last seen to fire at a monster.</summary>
    public int Status { get; set; }
    public long FireTime { get; set; }
    public (int X, int Y) From { get; set; }
    public (int X, int Y) To { get; set; }
    public double Start { get; set; }
    public double End { get; set; }
    public MarchLook Look { get; set; }
    /// <summary>The army's look: foot, horse, siege or cart.</summary>
    public string Kind { get; set; } = "foot";
    /// <summary>0 nothing is known of its battle, 1 it won, 2 it lost.</summary>
    public int Outcome { get; set; }
    /// <summary>A colour of <see cref="Constant.MarchLineType"/>.</summary>
    public int Colour { get; set; }
    /// <summary>Whether the army's goal covers 2 x 2 tiles: it goes into their midst.</summary>
    public bool IsGreat { get; set; }
    /// <summary>The tile that is marked as long as the line shows: also on his way home an army's goal is what it set out for.</summary>
    public (int X, int Y) Target { get; set; }
    /// <summary>The army is on its way home from its goal.</summary>
    public bool GoesHome { get; set; }
    /// <summary>Whether the army's line shows; the next one is for its figure.</summary>
    public bool HasLine { get; set; }
    public bool HasFigure { get; set; }
    /// <summary>Whether the army is one of many: it shows small then, and does not stir.</summary>
    public bool IsPlain { get; set; }

    /// <summary>The point at which the army's line begins.</summary>
    public Vector2 Begin => Place(From, GoesHome);
    public Vector2 Goal => Place(To, !GoesHome);

    private Vector2 Place((int X, int Y) tile, bool isGoal) => new Vector2(tile.X, tile.Y) + (IsGreat && isGoal ? new(0.5f) : Vector2.Zero);

    /// <summary>Where it is now, between tiles.</summary>
    public float X { get; private set; }
    public float Y { get; private set; }
    public float Progress { get; private set; }

    public void Advance(double now)
    {
        Progress = End <= Start ? 1 : (float)Math.Clamp((now - Start) / (End - Start), 0, 1);
        var at = Vector2.Lerp(Begin, Goal, Progress);
        (X, Y) = (at.X, at.Y);
    }

    /// <summary>Puts the army beside its straight way.</summary>
    public void Stand(float x, float y) => (X, Y) = (x, y);

    public void Draw(SceneCanvas canvas, MapTileMgr field)
    {
        if (!HasFigure || Look == MarchLook.None) return;
        var seen = canvas.Projection;
        var place = field.Frame.MarchPoint(X, Y);
        var at = seen.ToCanvas(place);
        if (!seen.Shown.Contains(new Vector2(at.X, at.Y))) return;
        var time = Stage.Current.Clock.Now;
        var (picture, size) = Look switch
        {
            MarchLook.Fighting => (field.March("march_fight", 0, (int)(time * 6) % Steps + 1), 150f),
            MarchLook.Camping => (field.March("march_camp", 0, 1), 120f),
            MarchLook.Searching => (field.March("march_search", 0, 1), 110f),
            _ when IsPlain => (field.March(Kind, Way(seen, field.Frame), 1), 72f),
            _ => (field.March(Kind, Way(seen, field.Frame), (int)(time * 5 + Id) % Steps + 1), 118f),
        };
        field.Stand(canvas, picture, place, size, Outcome == 2 ? Beaten : Color.White);
        if (Look == MarchLook.Fighting && Kind == "siege")
            field.Stand(canvas, field.March(Kind, Way(seen, field.Frame), (int)(time * 3) % Steps + 1), place - new Vector3(0.7f, 0, 0.7f), 118, Color.White);
        if (Outcome == 1 && Look == MarchLook.Walking) field.Sign(canvas, "map_won", place, size * 0.55f, 34);
    }

    private static readonly Color Beaten = new(0.72f, 0.7f, 0.74f);

    /// <summary>The eighth of a turn in which it walks on the screen, from the right against the clock.</summary>
    private int Way(in Projection seen, in TileFrame frame)
    {
        Vector3 a = seen.ToCanvas(frame.MarchPoint(From.X, From.Y)), b = seen.ToCanvas(frame.MarchPoint(To.X, To.Y));
        return (int)MathF.Round(MathF.Atan2(a.Y - b.Y, b.X - a.X) / (MathF.PI / 4)) + 8 & 7;
    }
}
