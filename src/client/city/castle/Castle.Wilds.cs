namespace Highmarch.Client;

// The wild land that a city has conquered.
public sealed partial class Castle
{
    private static readonly string[] TileFields =
    [
        "tileId", "xCoord", "yCoord", "tileLevel", "tileType", "orgTileLevel", "tileCityId", "tileUserId", "tileAllianceId", "tileProvinceId",
        "tileBlockId", "freezeEndTime", "freezeNeedTimes", "inSurvey",
    ];

    /// <summary>Fetches the current city's wild tiles. They also replace those in the player's state.</summary>
    public void getCityWilds(Action<ConquerItem[]>? successFunc)
    {
        var city = City;
        VeskNet.reqCityWilds([city], reply =>
        {
            var tiles = reply["wilderness"];
            if (tiles != null) seed.Make("wilderness")["city" + city] = Kept(tiles);
            if (reply["surveyCount"] is { } count) SurveyCount = _Global.INT32(count);
            if (reply["surveyLimit"] is { } limit) SurveyLimit = _Global.INT32(limit);
            successFunc?.Invoke([.. Listed(tiles ?? [])]);
        });
    }

    private static HashObject Kept(HashObject tiles)
    {
        var kept = new HashObject();
        foreach (var (_, tile) in tiles)
        {
            var copy = kept.Make("t" + _Global.GetString(tile["tileId"]));
            foreach (var field in TileFields) copy[field] = tile[field];
        }
        return kept;
    }

    private static IEnumerable<ConquerItem> Listed(HashObject tiles)
    {
        foreach (var (_, tile) in tiles)
        {
            var item = new ConquerItem();
            if (item.parser(tile)) yield return item;
        }
    }

    /// <summary>A wild tile in the list of a city's conquests.</summary>
    public sealed class ConquerItem
    {
        /// <summary>Tiles that a city holds for a while only.</summary>
        private const int FirstUnlisted = 201, LastUnlisted = 204;

        public int id, type, xCoor, yCoor, level;
        public string status = "", tileName = "", tilePicName = "";
        /// <summary>When the land can be surveyed again.</summary>
        public long coldDownTime;
        public bool isSurveying;

        /// <summary>Reads a tile's record. False for one that is not to be listed.</summary>
        public bool parser(HashObject data)
        {
            type = _Global.INT32(data["tileType"]);
            if (type is >= FirstUnlisted and <= LastUnlisted) return false;
            (id, level) = (_Global.INT32(data["tileId"]), _Global.INT32(data["tileLevel"]));
            (xCoor, yCoor) = (_Global.INT32(data["xCoord"]), _Global.INT32(data["yCoord"]));
            (status, tileName, tilePicName) = ("", tileNameByType(type), getTilePicName(type, level));
            (coldDownTime, isSurveying) = (_Global.INT64(data["freezeEndTime"]), _Global.INT32(data["inSurvey"]) > 0);
            return true;
        }

        public static string tileNameByType(int type) => type switch
        {
            Constant.TileType.BOG => Datas.getArString("Common.Bog"),
            Constant.TileType.GRASSLAND => Datas.getArString("Common.Grassland"),
            Constant.TileType.LAKE => Datas.getArString("Common.Lake"),
            Constant.TileType.WOODS => Datas.getArString("Common.Woods"),
            Constant.TileType.HILLS => Datas.getArString("Common.Hills"),
            Constant.TileType.MOUNTAIN => Datas.getArString("Common.Mountain"),
            Constant.TileType.PLAIN => Datas.getArString("Common.Plain"),
            _ => "",
        };

        /// <summary>Higher levels have larger pictures; a bog has but one.</summary>
        public static string getTilePicName(int tileType, int level)
        {
            var name = tileType == Constant.TileType.CITY ? "Barbarian" : "w_" + _Global.GetString(tileType);
            var size = tileType == Constant.TileType.BOG || level <= 3 ? 1 : level <= 6 ? 2 : 3;
            return $"{name}_{size}_1";
        }
    }
}
