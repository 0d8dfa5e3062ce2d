using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// What a tile shows, from its record; where none is known, from the bare land or from what the player saw there last.
public sealed partial class MapController
{
    private const int Blue = -1, Red = -2;
    private const string YellowFlag = "icon_map_view_flag_yellow_";

    /// <summary>The pictures of the war map's tiles, from kind 70 on.</summary>
    private static readonly string[] avaTileNames =
    [
        "ava_player", "ava_wonder", "ava_super_wonder", "ava_attack", "ava_life", "ava_speed", "ava_plain", "ava_bog1", "ava_item", "ava_mercenery",
        "ava_super_wonder1", "ava_super_wonder2", "ava_super_wonder3", "ava_super_wonder4", "ava_bog2", "ava_bog3", "ava_bog4", "ava_bog5", "ava_mercenery", "ava_item",
    ];

    private static readonly string[] Arenas =
    [
        "1x1_dummy", "1x1_act", "2x2_lt_dummy", "2x2_lt_act", "2x2_rt_dummy", "2x2_rt_act", "2x2_lb_dummy", "2x2_lb_act", "2x2_rb_dummy", "2x2_rb_act",
    ];

    /// <summary>A tile as it is to be drawn: who it belongs to, where no record tells more.</summary>
    private readonly record struct Tile(int X, int Y, HashObject? Record, int Type, int Level, int Owner)
    {
        public bool IsGhost => Record == null;
    }

    private void setTexture(TilePrefabData cell, int x, int y)
    {
        if (x < 1 || y < 1 || x > m_mapTotalCols || y > m_mapTotalRows || Known(x, y) is not { } tile) return;
        cell.Shown = true;
        var record = tile.Record;
        cell.Open = !isAVAMinimapMapController() && _Global.INT32(record?["gateStatus"]) == 1;
        var flag = record == null ? 0 : checkFlag(record, tile.Type, record["serverId"] is { } server && isAVAMinimapMapController() ? _Global.INT32(server) : PlayersWorld);
        cell.Flag = flag switch
        {
            0 => "",
            Red => "icon_map_view_flag_red_1",
            Blue => "icon_map_view_flag_blue_1",
            _ => YellowFlag + (TileTypes.IsWar(tile.Type) ? "0" : _Global.GetString(flag)),
        };
        SetLand(cell, tile, flag);
        if (isAVAMinimapMapController())
        {
            var guarded = tile.Type == TileType.TILE_TYPE_AVA_SUPER_WONDER3 ? tiles.getTileInfoData(x, y - 1) : TileTypes.Is2x2(tile.Type) ? null : record;
            if (guarded != null && MapControllerAVAImp.checkProtected(ProtectedUntil(tile.Type, _Global.INT64(guarded["protectTime"]))))
                (cell.Cover, cell.GreatCover) = (guarded == record, guarded != record);
            return;
        }
        WorldBossController.instance.RefreshBossObj(Object, Frame, x, y);
        if (IsBossTime(x, y)) cell.Ground = "w_51_4_1";
        else if (!tile.IsGhost) SetResource(cell, x, y);
    }

    /// <summary>What is known of a tile; null where that is nothing.</summary>
    private Tile? Known(int x, int y)
    {
        var record = tiles.getTileInfoData(x, y);
        if (record == null && tiles.IsWorld && MapMemCache.instance.IsLoad) record = Bare(x, y);
        if (record != null) return new(x, y, record, _Global.INT32(record["tileType"]), _Global.INT32(record["tileLevel"]), _Global.INT32(record["tileUserId"]));
        if (!GameMain.USE_GHOST_MAP_2_CACHE_TILE_MOTIFS) return null;
        var ghosts = GhostMap.getInstance().Set(tiles.IsWorld);
        var (type, level, owner) = (ghosts.GetTileMotif(x, y), ghosts.GetTileLevel(x, y), ghosts.GetTileUserID(x, y));
        if (type < 0 || level < 0 || owner < 0) return null;
        return new(x, y, null, !tiles.IsWorld && !TileTypes.IsWar(type) ? TileType.TILE_TYPE_AVA_BOG : type, level, owner);
    }

    private readonly Dictionary<byte, HashObject> bare = [];

    /// <summary>PERF: one record shows all bare tiles of a kind and level. One for each were 2 MB of garbage whenever the map opens.</summary>
    private HashObject Bare(int x, int y)
    {
        MapMemCache.instance.GetBaseTile(x, y, out var land);
        return bare.TryGetValue(land, out var record) ? record : bare[land] = GameMain.Instance.GetBaseTile(x, y);
    }

    private void SetLand(TilePrefabData cell, in Tile tile, int flag)
    {
        (cell.Level, cell.Marked) = (tile.Level, displayTileLevel);
        switch (tile.Type)
        {
            case TileType.CITY when tile.Owner == 0:
                cell.Ground = $"Barbarian_{_Global.GetString(CampRank(tile.Level))}_1";
                if (tile.Level > 10) cell.Level -= 10;
                break;
            case TileType.CITY: SetCity(cell, tile); break;
            case TileType.BOG: (cell.Ground, cell.Marked) = ("w_0_1_1", false); break;
            case TileType.WORLDMAP_2X2_KEY_TILE: cell.Ground = "tournament_1x1_dummy"; break;
            case >= TileType.WORLDMAP_1X1_DUMMY and <= TileType.WORLDMAP_LAST:
                cell.Ground = "tournament_" + Arenas[tile.Type - TileType.WORLDMAP_1X1_DUMMY];
                if (tile.Type == TileType.WORLDMAP_1X1_ACT && _Global.INT32(tile.Record?["tileKind"]) != 1) cell.Ground += "2";
                cell.Marked &= tile.Type <= TileType.WORLDMAP_2X2_LT_ACT;
                break;
            case >= TileType.TILE_TYPE_AVA_PLAYER and <= TileType.TILE_TYPE_AVA_LAST:
                cell.Ground = tile.Type == TileType.TILE_TYPE_AVA_PLAYER && flag != Red ? "ava_player2" : avaTileNames[tile.Type - TileType.TILE_TYPE_AVA_PLAYER];
                break;
            default: cell.Ground = Land(tile.Type, tile.Level <= 3 ? 1 : tile.Level <= 6 ? 2 : 3); break;
        }
    }

    private readonly Dictionary<(int Type, int Rank), string> lands = [];

    /// <summary>PERF: the name of a land's picture is written once, not for each tile.</summary>
    private string Land(int type, int rank) =>
        lands.TryGetValue((type, rank), out var name) ? name : lands[(type, rank)] = $"w_{_Global.GetString(type)}_{_Global.GetString(rank)}_1";

    internal static int CampRank(int level) => level switch { <= 3 => 1, <= 6 => 2, <= 10 => 3, <= 13 => 4, <= 16 => 5, _ => 6 };

    /// <summary>A ruler's castle, in his dress and under his protection. Of a city that is only remembered the ground alone is known.</summary>
    private void SetCity(TilePrefabData cell, in Tile tile)
    {
        cell.Ground = "w_50_1_1";
        var shown = GameMain.GdsManager.GetGds<GDS_Building>()?.getPrestigeDataFromRealLv(0, tile.Level);
        (cell.Level, cell.Prestige) = (_Global.INT32(shown?["level"]), _Global.INT32(shown?["prestige"]));
        cell.Marked &= cell.Prestige > 0;
        if (tile.Record is not { } record) return;
        var skin = _Global.INT32(record["tileCityId"]) != 0 ? _Global.GetString(record["skinRes"]) : "";
        var dressed = $"skinres_{skin}_w";
        (cell.Skin, cell.Building) = skin is "" or "0" || tileMgr?.Find(dressed) == null ? ("", CastlePicture(tile.Level)) : (skin, dressed);
        cell.Cover = _Global.INT32(tiles.getUserInfoData("u" + _Global.GetString(tile.Owner))?["w"]) is 2 or 3;
    }

    /// <summary>The castle as its level is built in the city: the third letter of that picture's name tells which.</summary>
    internal static string CastlePicture(int level)
    {
        var name = GameMain.GdsManager.GetGds<GDS_Building>()?.getBuildingImgName(0, level) ?? "";
        return $"w1_0_{(name.Length > 2 && char.IsAsciiDigit(name[2]) ? name[2] : '1')}_1";
    }

    /// <summary>The great monster has a figure in place of a castle.</summary>
    private static bool IsBossTime(int x, int y) => GameMain.Instance.IsBossNow(x, y) && WorldBossController.instance.GetWorldBossInfo(x, y) == null;

    /// <summary>Draws that tile anew, if it is in view.</summary>
    public void setTexturePublic(int infoX, int infoY) => tileMgr?.Forget(infoX, infoY);
}
