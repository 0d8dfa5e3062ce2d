using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// What lies flat on the ground: the lines of a drag, the chosen tile, the searched one.
public sealed partial class MapController
{
    private MapGrid? mapGrid;
    private Sprite? selectedTile, tileHighlight;

    private void BuildMarks()
    {
        mapGrid = SceneSprites.New("grid", Object).Add<MapGrid>();
        mapGrid.Object.Active = false;
        mapGrid.Ground = ground;
        tileHighlight = Mark("tileHighlight", "map_highlight", -8);
        selectedTile = Mark("selectedTile", "map_selected", -7);
    }

    private Sprite Mark(string name, string picture, int order)
    {
        var mark = SceneSprites.New(name, Object).Add<Sprite>();
        (mark.Picture, mark.Size, mark.Order) = (TextureMgr.Instance.FindPicture(picture), new(Frame.W, Frame.H), order);
        mark.Object.Active = false;
        return mark;
    }

    private void ShowGrid(bool on) => mapGrid?.Object.Active = on;

    /// <summary>Lays a mark on a tile, or on the four places of a great one, by its key.</summary>
    private void Lay(Sprite? mark, int x, int y, int type)
    {
        if (mark == null) return;
        var great = TileTypes.Is2x2(type);
        TileTypes.ToKeyTile(type, ref x, ref y);
        mark.Size = new Vector2(Frame.W, Frame.H) * (great ? 2 : 1);
        mark.Object.LocalPosition = Frame.Tile(x, y) + (great ? new Vector3(Frame.W / 2, 0, -Frame.H / 2) : default);
        mark.Object.Active = true;
    }
}
