using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Where the camera stands, and what it sees.
public sealed partial class MapController
{
    /// <summary>Where the camera may go: x, and from the lower z up.</summary>
    private RectF cameraMoveRange;

    private void SetRange() => cameraMoveRange = new(Frame.xOrg, Frame.yOrg - Frame.H * m_mapTotalRows, Frame.W * m_mapTotalCols, Frame.H * m_mapTotalRows + Frame.H / 2);

    public Vector3 ClampedToMap(Vector3 at) => at with
    {
        X = Math.Clamp(at.X, cameraMoveRange.X, cameraMoveRange.Right),
        Z = Math.Clamp(at.Z, cameraMoveRange.Y, cameraMoveRange.Bottom),
    };

    /// <summary>Moves the view over the ground, within the map.</summary>
    private void moveCamera(Vector3 way)
    {
        if (curCamera is not { Alive: true } camera) return;
        camera.Object.Position = ClampedToMap(camera.Object.Position + way);
    }

    /// <summary>Where the camera stands when that tile is the window's middle.</summary>
    private Vector3 PlaceOver(int x, int y) => new(Frame.W * (x - Half - 1) + Frame.W / 2, curCamera?.Object.Position.Y ?? 0, -Frame.H * (y - Half - 1) - Frame.H / 2);

    /// <summary>Puts the middle of the window on a tile; whoever calls repaints.</summary>
    private void recenterMapWithCoor(int x, int y)
    {
        (x, y) = (Math.Clamp(x, 1, m_mapTotalCols), Math.Clamp(y, 1, m_mapTotalRows));
        Unselect();
        if (curCamera is { Alive: true } camera) camera.Object.Position = ClampedToMap(PlaceOver(x, y));
        (nextDisplayTileStartX, nextDisplayTileStartY) = (x - Half, y - Half);
    }

    public void moveCityTo(int x, int y)
    {
        recenterMapWithCoor(x, y);
        repaint(true);
    }

    /// <summary>A tile as the player sees it: pixels from the middle of the screen, y upwards.</summary>
    public Vector2 getScreenPoint(float x, float y)
    {
        if (curCamera is not { Alive: true } camera) return default;
        var at = Frame.MarchPoint(x + 0.5f, y - 0.5f);
        using (camera.Bend())
        {
            var point = camera.ToScreen(at);
            return new Vector2(point.X, point.Y) - Stage.Current.Screen / 2;
        }
    }

    /// <summary>Whether the window shows such a point, in the picture or beside it.</summary>
    public static bool isInScreen(Vector2 point)
    {
        var half = Stage.Current.Screen / 2;
        return Stage.Current.Shown.Contains(new Vector2(half.X + point.X, half.Y - point.Y));
    }
}
