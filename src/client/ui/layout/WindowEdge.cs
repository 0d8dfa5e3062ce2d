using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Where signs stand that lie at the game picture's edges: a wide window has room for them beside it.</summary>
public static class WindowEdge
{
    /// <summary>In a window of more than 2 : 1 they stop, or the eye would have to look for them.</summary>
    private const float Farthest = 640;
    /// <summary>With less beside the picture texts would be cut too short; more than that reads badly.</summary>
    private const float Narrowest = 400, Widest = 533;

    private static readonly UIFrame.VisitItemsDelegate move = static (frame, _, by) =>
    {
        if (frame is not UIObjContainForLayout container) return true;
        for (var i = 0; i < container.Count; i++)
        {
            var element = container.GetElement(i);
            element.rect = element.rect with { X = element.rect.X + (float)by! };
        }
        return true;
    };

    /// <summary>How many canvas units they stand farther out than the picture's edges.</summary>
    public static float Away => Math.Clamp(-Stage.Current.Window.X, 0, Farthest);

    /// <summary>How wide a column may be that stands beside the picture; 0 where there is no room for one.</summary>
    public static float Column => Away < Narrowest ? 0 : Math.Min(Away, Widest);

    /// <summary>Until the result is disposed, what is drawn stands at the window's right edge as it would at the picture's.</summary>
    public static Gui.Reach Right()
    {
        var reach = Gui.Current.Beside();
        if (Away > 0) Gui.Current.BeginGroup(new(Away, 0, _Global.gm_logicWidth, _Global.gm_logicHeight));
        return reach;
    }

    /// <summary>Where a point falls on what was drawn so.</summary>
    public static Vector2 OnRight(Vector2 point) => point with { X = point.X - Away };

    /// <summary>Moves what has just been laid out to the window's edge.</summary>
    /// <param name="way">-1 to the left, 1 to the right.</param>
    public static void Follow(UIFrame frame, int way)
    {
        if (way != 0 && Away > 0) frame.VisitItems(move, 0, way * InLayout(Away));
    }

    /// <summary>
    /// Lets what stands above the bars at the picture's foot reach down beside them, into the window's corner. It stays where a part of it would lie over them.
    /// </summary>
    /// <param name="wide">How wide it is, in the layout's units.</param>
    /// <param name="foot">How high the bars are.</param>
    public static void Lower(Grid? grid, float wide, int foot) => grid?.Border = grid.Border with { Bottom = InLayout(Column) > wide ? -foot : 0 };

    /// <summary>A width in the units of layouts.</summary>
    public static float InLayout(float length) => length * _Global.ScreenWidth / _Global.gm_logicWidth;
}
