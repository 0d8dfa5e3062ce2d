using System.Globalization;
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Client;

/// <summary>How the tiles of the war's map are called, and what reports fought about.</summary>
public static class AvaUtility
{
    private const string Unknown = "Unknown Tile Type";
    private const float LeastBoost = 5;

    /// <summary>Who leads an army; swords where nobody does.</summary>
    public static string LeaderPicture(string? knightName, int cityOrder) =>
        string.IsNullOrEmpty(knightName) ? "li3" : General.Instance.getGeneralTextureName(knightName, cityOrder);

    /// <summary>A text key, or a plain text for a type that isn't known.</summary>
    public static string GetTileNameKey(int tileTypeId) => tileTypeId switch
    {
        TILE_TYPE_AVA_PLAYER => "Common.PlayerTile",
        TILE_TYPE_AVA_WONDER => "Common.Wonder",
        TILE_TYPE_AVA_SUPER_WONDER or (>= TILE_TYPE_AVA_SUPER_WONDER1 and <= TILE_TYPE_AVA_SUPER_WONDER4) => "Common.SuperWonder",
        TILE_TYPE_AVA_ATTACK => "Common.Attackbufftiles",
        TILE_TYPE_AVA_LIFE => "Common.Lifebufftiles",
        TILE_TYPE_AVA_SPEED => "Common.Marchspeedtiles",
        TILE_TYPE_AVA_PLAIN => "Common.Plain",
        TILE_TYPE_AVA_BOG or (>= TILE_TYPE_AVA_BOG2 and <= TILE_TYPE_AVA_BOG5) => "Common.Desert",
        TILE_TYPE_AVA_ITEM => "Common.Itemtiles",
        TILE_TYPE_AVA_MERCENERY => "Common.MercenaryTiles",
        TILE_TYPE_AVA_ATTACK_REDUCE => "Common.FoeAttackbufftiles",
        TILE_TYPE_AVA_LIFE_REDUCE => "Common.FoeLifebufftiles",
        _ => Unknown,
    };

    /// <summary>A text key; for tiles that boost the alliance the finished text, which tells by how much.</summary>
    public static string GetTileDescKey(int tileTypeId) => tileTypeId switch
    {
        TILE_TYPE_AVA_PLAYER => "MapView.PlayerTileDesc",
        TILE_TYPE_AVA_WONDER => "MapView.WonderDesc",
        TILE_TYPE_AVA_SUPER_WONDER or (>= TILE_TYPE_AVA_SUPER_WONDER1 and <= TILE_TYPE_AVA_SUPER_WONDER4) => "MapView.SuperWonderDesc",
        TILE_TYPE_AVA_ATTACK => Boost("MapView.AttackbufftilesDesc"),
        TILE_TYPE_AVA_LIFE => Boost("MapView.LifebufftilesDesc"),
        TILE_TYPE_AVA_SPEED => Boost("MapView.MarchspeedtilesDesc"),
        TILE_TYPE_AVA_PLAIN => "MapView.PlainDesc",
        TILE_TYPE_AVA_BOG or (>= TILE_TYPE_AVA_BOG2 and <= TILE_TYPE_AVA_BOG5) => "MapView.desertDesc",
        TILE_TYPE_AVA_ITEM => "MapView.ItemtilesDesc",
        TILE_TYPE_AVA_MERCENERY => "MapView.MercenaryTilesDesc",
        TILE_TYPE_AVA_ATTACK_REDUCE => Boost("MapView.FoeAttackbufftilesDesc"),
        TILE_TYPE_AVA_LIFE_REDUCE => Boost("MapView.FoeLifebufftilesDesc"),
        _ => Unknown,
    };

    private static string Boost(string key) =>
        Datas.GetFormattedString(key, (GameMain.Ava.Alliance.GetSkill24BuffValue() * 100 + LeastBoost).ToString("0.######", CultureInfo.InvariantCulture));

    /// <summary>What a march of that kind went for.</summary>
    /// <param name="pveName">The key of a campaign level's name.</param>
    public static string GetDefaultTileNameKey(int marchType, int tileTypeId, string pveName, int tileLevel, int tileKind) => marchType switch
    {
        Constant.MarchType.TRANSPORT => T("Common.Transported"),
        Constant.MarchType.SCOUT => T("Common.Scouted"),
        Constant.MarchType.ATTACK or Constant.MarchType.PVP or Constant.MarchType.RALLY_ATTACK or Constant.MarchType.JION_RALLY_ATTACK =>
            ParseTileType(tileTypeId, tileLevel, tileKind),
        Constant.MarchType.REASSIGN => T("ModalMessagesViewReports.ReassignFrom"),
        Constant.MarchType.PVE or Constant.MarchType.ALLIANCEBOSS => T(pveName),
        Constant.MarchType.EMAIL_WORLDBOSS => T("WorldBoss.BossUnit_Text1"),
        _ => "",
    };

    /// <summary>A tile of the world map.</summary>
    public static string ParseTileType(int type, int tileLevel, int tileKind) => type switch
    {
        CITY => T(tileLevel > 10 ? "Common.BarbarianCamp2" : "Common.BarbarianCamp"),
        // Of the tournament's tiles each second one only looks like one.
        >= WORLDMAP_1X1_DUMMY and <= WORLDMAP_LAST => T(type % 2 == 0 ? "Common.Bog" : tileKind == 1 ? "PVP.TileType_Boss" : "PVP.TileType_Resource"),
        _ => Castle.ConquerItem.tileNameByType(type),
    };
}
