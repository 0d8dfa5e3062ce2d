/*
 * Builds small map scenes for looking at tile pictures and effects, each under a state name of the
 * "MapField" screen. Show sets up camera, ground and a field of 16 by 16 tiles, and calls the
 * scene's own function for each shown tile to change its look. Arenas and Dresses pass such
 * functions and then add what moves above the tiles.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tiles as they stand side by side on the map, to judge their pictures and what moves over them.</summary>
internal static class LandStates
{
    private const int Middle = 8;

    private static readonly TileFrame frame = new(0, 0, 2.02f, 2.02f);

    /// <summary>A great one between the tournaments behind one that is fought for, with a plain one beside it.</summary>
    [ScreenState("MapField", "arenas")]
    private static void Arenas()
    {
        Show((cell, x, y) =>
        {
            // The fought-for arena covers x 8 and 9, the idle one x 11 and 12, both on rows 8 and
            // 9.
            var great = (x, y) is (Middle or Middle + 1, Middle or Middle + 1) ? "act" : (x, y) is (Middle + 3 or Middle + 4, Middle or Middle + 1) ? "dummy" : "";
            // The remainder by 3 lets both arenas share one formula, as 11 - 8 gives 0 again. Tile
            // (12, 9) gives 2 + 1 = 3, the corner "rb".
            if (great != "") cell.Ground = $"tournament_2x2_{((y - Middle) * 2 + (x - Middle) % 3) switch { 0 => "lt", 1 => "rt", 2 => "lb", _ => "rb" }}_{great}";
            else if ((x, y) == (Middle - 1, Middle - 1)) cell.Ground = "tournament_1x1_act";
            (cell.Level, cell.Marked) = (7, (x, y) == (Middle, Middle));
        });
        // Half a tile beyond (8, 8) is the point where the arena's four tiles meet.
        MarchEffectManager.instance
            .activateEffectOnDiffStages(MarchEffectManager.Type.FIGHTING_TILE_2x2_STAGES, null, frame.MarchPoint(Middle + 0.5f, Middle + 0.5f) with { Y = 0 }, 2, 1);
    }

    /// <summary>Castles in all dresses, with what moves around them.</summary>
    [ScreenState("MapField", "dresses")]
    private static void Dresses()
    {
        var field = Show((cell, x, y) =>
        {
            // The four castles stand at (8, 8), (9, 9), (7, 10) and (8, 11); other tiles keep
            // their plain land.
            var skin = (x - Middle, y - Middle) switch { (0, 0) => 1, (1, 1) => 2, (-1, 2) => 3, (0, 3) => 4, _ => 0 };
            if (skin == 0) return;
            (cell.Ground, cell.Skin, cell.Building) = ("w_50_1_1", _Global.GetString(skin), $"skinres_{skin}_w");
        });
        field.Object.Add<Effects>().Field = field;
    }

    private sealed class Effects : Component
    {
        public MapTileMgr? Field;
        private CitySkinEffects? effects;

        /// <summary>
        /// The effects are made on the first frame and kept. Field is set right after the component
        /// is added and must be there by then.
        /// </summary>
        protected override void OnFrame() => (effects ??= new(Object, frame)).Show(Field!.Dressed);
    }

    private static MapTileMgr Show(Action<TilePrefabData, int, int> look)
    {
        var camera = new SceneObject("camera") { LocalPosition = frame.Tile(Middle + 1, Middle, 30), LocalAngles = new(90, 0, 0) };
        camera.Add<Camera>().Flat = false;
        camera.Add<WorldMapCamSwitch>();
        var meadow = new SceneObject("ground") { LocalPosition = new(-frame.W / 2, TileFrame.Ground, frame.H / 2) }.Add<Engine.Ground>();
        (meadow.Tile, meadow.Order, meadow.Field, meadow.Picture) = (new(frame.W, frame.H), -10,
            new(0, 0, 16, 16), TextureMgr.Instance.LoadTexture("map_view_bg", TextureType.MAP17D3A_TILE));
        var field = new SceneObject("tiles").Add<MapTileMgr>();
        (field.Frame, field.Look) = (frame, (cell, x, y) =>
        {
            // Tiles outside the square are left as they come, not marked as shown.
            if (x is < 1 or > 16 || y is < 1 or > 16) return;
            (cell.Shown, cell.Ground) = (true, $"w_{((x + y) % 3 == 0 ? 20 : 50)}_1_1");
            // Runs last, so that a scene can replace the plain ground set above.
            look(cell, x, y);
        });
        return field;
    }
}
