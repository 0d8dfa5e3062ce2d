using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Whose a tile is, as its flag tells.
public sealed partial class MapController
{
    private static int PlayersWorld => _Global.INT32(GameMain.Instance.getSeed().At("player", "worldId"));

    /// <summary>0 no flag, -1 a friend's, -2 an enemy's; the player's own tiles bear the number of their city, 1 on the war map.</summary>
    public static int checkFlag(HashObject slotInfo, int tileType, int serverID)
    {
        var (holder, alliance) = (_Global.INT32(slotInfo["tileUserId"]), _Global.INT32(slotInfo["tileAllianceId"]));
        if (TileTypes.IsWar(tileType)) return WarFlag(holder, alliance, serverID);
        if (tileType == TileType.BOG || holder < 1) return 0;
        if (holder == Datas.Instance.tvuid()) return CityNumber(_Global.INT32(slotInfo["tileCityId"]));
        var node = Diplomacy.Node;
        if (node != null)
        {
            if (Diplomacy.IsFriendly(alliance)) return Blue;
            if (Diplomacy.IsHostile(alliance)) return Red;
            if (!node.Contains("allianceId")) return 0;
            if (Diplomacy.IsSame(alliance)) return Blue;
        }
        return tileType is >= TileType.WORLDMAP_1X1_ACT and <= TileType.WORLDMAP_LAST && alliance != 0 ? Red : 0;
    }

    private static int WarFlag(int holder, int alliance, int server)
    {
        var player = GameMain.Instance.getSeed()["player"];
        if (server != 0 && server != PlayersWorld || alliance != 0 && alliance != _Global.INT32(player?["allianceId"])) return Red;
        return holder == 0 ? 0 : holder == _Global.INT32(player?["userId"]) ? 1 : Blue;
    }

    /// <summary>1 for the main city; 0 when it is no city of the player's.</summary>
    internal static int CityNumber(int cityId) => GameMain.Instance.AnyCity(city => _Global.INT32(city["a0"]) == cityId) is { } own ? _Global.INT32(own["a6"]) : 0;

    /// <summary>0 for the current city, 1 for another one of the player's, else -1.</summary>
    public static int own(int tileCityId) =>
        tileCityId == GameMain.Instance.getCurCityId() ? 0 : GameMain.Instance.AnyCity(city => _Global.INT32(city["a0"]) == tileCityId) != null ? 1 : -1;

    /// <summary>A stranger's city, which the player's alliance may attack together.</summary>
    public static bool checkIsCanRallyAttack(HashObject slotInfo)
    {
        if (Diplomacy.Node is not { } node || _Global.INT32(slotInfo["tileType"]) != TileType.CITY || _Global.INT32(slotInfo["tileUserId"]) == 0) return false;
        if (own(_Global.INT32(slotInfo["tileCityId"])) >= 0) return false;
        var alliance = _Global.INT32(slotInfo["tileAllianceId"]);
        return alliance == 0 || !node.Contains("allianceId") || !Diplomacy.IsSame(alliance) && !Diplomacy.IsFriendly(alliance);
    }

    /// <summary>Hands an emblem, or none, to an object that shows one.</summary>
    public static void SetAllianceEmblem(SceneObject go, AllianceEmblemData? data) => go.Get<AllianceEmblemRenderer>()?.Data = data;
}
