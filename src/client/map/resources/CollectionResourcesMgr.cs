/*
 * Keeps the open goods that the server reports in two dictionaries over the same entries,
 * collectResources by string key and places by coordinates, which must change together.
 * SetResourcesData passes the nodes of a reply to Take, which stores a new entry in both or, when
 * nothing is left, has RemoveResourcesData delete it from both. Either way the map is then told to
 * renew the tile. Where the gatherer is the player himself, Take also brings his own march in the
 * seed up to date.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The goods that lie open on the world map. They are no part of the tiles: the map asks for them by themselves.</summary>
public sealed partial class CollectionResourcesMgr
{
    public const int Carmot = 7;
    private const int Gathering = 2;

    public static CollectionResourcesMgr instance() => Stage.Current.One<CollectionResourcesMgr>();

    /// <summary>The goods on the land, by their tile's "x_y".</summary>
    public Dictionary<string, CollectResourcesInfo> collectResources { get; } = [];

    // PERF: the field asks for each tile that it draws.
    private readonly Dictionary<(int X, int Y), CollectResourcesInfo> places = [];

    public CollectResourcesInfo? Find(int x, int y) => places.GetValueOrDefault((x, y));
    public static string Key(int x, int y) => $"{_Global.GetString(x)}_{_Global.GetString(y)}";

    /// <summary>Takes the goods around a place. Those used up since come with an amount of 0.</summary>
    public void SetResourcesData(HashObject? rslt)
    {
        // A reply is dropped whole when no map is there, when it isn't marked ok, or when it has
        // no data.
        if (GameMain.Instance.getMapController() == null || !_Global.GetBoolean(rslt?["ok"]) || rslt?["data"] is not { } data) return;
        // A key counts with exactly two parts of plain digits, as in "12_340". NumberStyles.None
        // allows no sign or blanks, so "-1_4" is skipped and the rest is still taken.
        foreach (var (key, node) in data)
            if (key.Split('_') is [var first, var second]
                && int.TryParse(first, NumberStyles.None, CultureInfo.InvariantCulture, out var x)
                && int.TryParse(second, NumberStyles.None, CultureInfo.InvariantCulture, out var y))
                Take(key, x, y, node);
    }

    internal void Take(string key, int x, int y, HashObject node)
    {
        // The early return keeps a used-up tile from being stored again below.
        if (_Global.INT64(node["amount"]) <= 0)
        {
            RemoveResourcesData(x, y);
            return;
        }
        var info = new CollectResourcesInfo
        {
            tileKey = key, tileX = x, tileY = y, level = _Global.INT32(node["level"]), resourcesType = _Global.INT32(node["type"]), resourcesCount = _Global.INT64(node["amount"]),
        };
        if (node["occupant"] is { HasChildren: true } occupant)
        {
            (info.isHaveMarch, info.tileResourceInfo) = (true, occupant);
            (info.playerId, info.allianceId, info.cityId, info.marchId) = (_Global.INT32(occupant["fromPlayerId"]),
                _Global.INT32(occupant["fromAllianceId"]), _Global.INT32(occupant["fromCityId"]), _Global.INT32(occupant["marchId"]));
            info.resourcesFlag = checkRoziriFlag(info.playerId, info.cityId, info.allianceId, _Global.INT32(occupant["toTileType"]));
            UpdateMarchInfo(occupant);
        }
        (collectResources[key], places[(x, y)]) = (info, info);
        // Comes after the entry is stored, so that a lookup made from here finds the new goods.
        GameMain.Instance.getMapController()?.setTexturePublic(x, y);
    }

    public void RemoveResourcesData(int xCoord, int yCoord)
    {
        // The entry taken out of places tells the key for the other dictionary. Where nothing lay,
        // the map isn't troubled.
        if (!places.Remove((xCoord, yCoord), out var gone)) return;
        collectResources.Remove(gone.tileKey);
        GameMain.Instance.getMapController()?.setTexturePublic(xCoord, yCoord);
    }

    /// <summary>The push socket is back: what it told in between is lost.</summary>
    public void OnNewNetworkNodeConnected()
    {
        collectResources.Clear();
        places.Clear();
        GameMain.Instance.getMapController()?.Field?.ForgetAll();
        GameMain.Instance.getMarchesInfo();
    }

    /// <summary>
    /// The order of the checks matters: the player's own id wins before tile type and alliance are
    /// looked at. A stranger without an alliance gives -2 before any alliance is compared.
    /// </summary>
    public static int checkRoziriFlag(int tileUserId, int tileCityId, int tileAllianceId, int tileType)
    {
        if (tileUserId == GameMain.Instance.getUserId()) return 1;
        if (tileUserId < 1 || tileType == 0) return 0;
        if (tileUserId == Datas.Instance.tvuid()) return MapController.CityNumber(tileCityId);
        if (tileAllianceId == 0 || Diplomacy.Node is not { } node) return -2;
        return !node.Contains("allianceId") ? 0 : Diplomacy.IsSame(tileAllianceId) ? -1 : -2;
    }

    /// <summary>The player's own march gathers as long as the tile says.</summary>
    private static void UpdateMarchInfo(HashObject occupant)
    {
        var game = GameMain.Instance;
        if (_Global.INT32(occupant["fromPlayerId"]) != game.getUserId()) return;
        var (city, march) = (_Global.INT32(occupant["fromCityId"]), _Global.INT32(occupant["marchId"]));
        if (game.getSeed().At("outgoing_marches", "c" + _Global.GetString(city), "m" + _Global.GetString(march)) is not { } own) return;
        // When the march already gathers until the same time there is nothing to write, and the
        // sync below is spared.
        if (_Global.INT32(own["marchStatus"]) == Gathering && _Global.INT64(own["destinationUnixTime"]) == _Global.INT64(occupant["destinationUnixTime"])) return;
        own.Add("marchUnixTime", occupant["marchUnixTime"]?.Value);
        own.Add("destinationUnixTime", occupant["destinationUnixTime"]?.Value);
        own.Add("marchStatus", Gathering);
        // Runs after the three fields are written, so the sync starts from the finished march.
        game.syncSeedMarch(city, march);
    }
}
