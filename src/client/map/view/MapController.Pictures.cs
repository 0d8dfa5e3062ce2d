using Highmarch.Engine;

namespace Highmarch.Client;

// Pictures that are painted before the map shows them.
public sealed partial class MapController
{
    /// <summary>Canvas units across a tile at the zoom at which the map opens.</summary>
    private const float TileDetail = 125;
    /// <summary>How wide shadows of clouds and birds are, in units of a tile's picture.</summary>
    private const float Cloud = 1340, Dove = 72, Hawk = 116;

    /// <summary>Most lands, camps and castles are seen at once, and so is what flies over them.</summary>
    private static readonly (string Name, float Width)[] first =
    [
        .. Tiles("w_0_1_1"), .. Tiles("w_10_#_1", 3), .. Tiles("w_11_#_1", 3), .. Tiles("w_20_#_1", 3), .. Tiles("w_30_#_1", 3), .. Tiles("w_40_#_1", 3),
        .. Tiles("w_50_#_1", 3), .. Tiles("Barbarian_#_1", 3), .. Tiles("w1_0_#_1", 3),
        .. Numbered("map_cloud_shadow_#", 3, Cloud), .. Numbered("pigeon#", 6, Dove), .. Numbered("bird#", 7, Hawk),
    ];
    /// <summary>What stands only here and there: nobody waits for it.</summary>
    private static readonly (string Name, float Width)[] rare =
        [.. Tiles("map_highlight"), .. Tiles("map_selected"), .. Tiles("w1_0_#_1", 5), .. Tiles("Barbarian_#_1", 6), .. Tiles("skinres_#_w", 4)];

    /// <summary>What the main overlay shows only over the map.</summary>
    private static readonly string[] overlay =
        ["mask", "mapMoveLoad", "type_box", "map_go", "map_go_home", "map_bookmarks", "map_levels", "map_lines", "icon_reports_scout", "icon_worldboss", "map_home_arrow"];

    private static IEnumerable<(string, float)> Tiles(string name, int count = 1) => Numbered(name, count, MapTileMgr.Diamond);
    private static IEnumerable<(string, float)> Numbered(string name, int count, float width) =>
        Enumerable.Range(1, count).Select(n => (name.Replace("#", _Global.GetString(n), StringComparison.Ordinal), width));

    /// <summary>Has the map's pictures painted while the player looks at his city, so that they are there at once.</summary>
    internal static void PaintAhead()
    {
        TextureMgr.Instance.FindPicture("map_view_bg")?.Ask(Engine.Ground.Density);
        AreReady(first);
        foreach (var name in overlay) TextureMgr.Instance.FindPicture(name)?.Ask(Stage.Current.Density);
        AreReady(rare);
    }

    /// <summary>Asks for a picture as it shows when the map opens; whether it is ready.</summary>
    /// <param name="width">In units of a tile's picture.</param>
    internal static bool IsReady(string name, float width)
    {
        var density = Stage.Current.Density;
        return TextureMgr.Instance.FindPicture(name) is not { } picture
            || picture.Ask(SceneCanvas.Detail(TileDetail * width / MapTileMgr.Diamond / picture.Size.X * density, density));
    }

    private static bool AreReady((string Name, float Width)[] pictures) => pictures.Count(it => !IsReady(it.Name, it.Width)) == 0;

    protected override IEnumerable<Needed> FirstPictures() => [];
    protected override bool Painted(IReadOnlyCollection<Needed> pictures) => ground?.Ask() != false & AreReady(first);

    /// <summary>The tiles are set before they show.</summary>
    public override bool IsPrepared() => tileMgr == null || curCamera is not { Alive: true } camera || tileMgr.Prepare(camera.Seen);
}
