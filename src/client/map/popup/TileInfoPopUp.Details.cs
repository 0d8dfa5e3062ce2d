/*
 * Turns a map record into the texts and ids that the rest of the popup reads from detailInfo.
 * getDetailInfo starts a new DetailInfo with neutral values, remembers the place, then adds the
 * holder through ReadUser and works out owner and relation. Users and alliances are looked up in
 * the map cache of the world or the war, whichever is on. ReadUser and OwnerOf also serve tiles
 * where somebody gathers.
 */
namespace Highmarch.Client;

// What is known of a tile and its holder.
public sealed partial class TileInfoPopUp
{
    /// <summary>The tile that was looked at last: x and y. Who moves his city there asks for it.</summary>
    private static readonly string[] NoPlace = ["", ""];

    /// <summary>
    /// Two empty texts until a tile has been read on this stage. The stored array itself is handed
    /// out, so callers should only read it.
    /// </summary>
    public static string[] GetDetailInfo() => Highmarch.Engine.Stage.Current.One<LastPlace>().Place;

    private sealed class LastPlace { public string[] Place = NoPlace; }

    /// <summary>The details of one tile, as texts.</summary>
    public sealed class DetailInfo
    {
        /// <summary>
        /// The first two values equal what Own returns, and OwnerOf passes them on unchanged; the
        /// order also matters to ShowCity, which compares with OWNER_OWN_OTHER.
        /// </summary>
        public const int OWNER_OWN_CUR = 0, OWNER_OWN_OTHER = 1, OWNER_SAME_ALLIANCE = 2, OWNER_FRIENDLY_ALLIANCE = 3, OWNER_STRANGER = 4;

        public int owner = OWNER_STRANGER, tileCityId, allianceId, allianceLeague;
        public string tileUserId = "", userName = "", avatar = "", avatarFrame = "", badge = "", tileLevel = "", userLevel = "", might = "";
        public string allianceName = "", allianceDip = "", x = "", y = "", province = "", desc = "";
        public AllianceEmblemData? allianceEmblem;
    }

    private DetailInfo detailInfo = new();

    private static MapMemCache.DataSet Tiles => MapController.IS_AVA_NOW ? MapMemCache.instance.War : MapMemCache.instance.World;

    /// <summary>
    /// Replaces detailInfo with a new object on each call, so nothing of the tile before remains.
    /// </summary>
    public DetailInfo getDetailInfo(HashObject record)
    {
        var user = _Global.GetString(record["tileUserId"]);
        tileUserInfo = Tiles.getUserInfoData("u" + user);
        detailInfo = new()
        {
            tileUserId = user, tileLevel = _Global.GetString(record["tileLevel"]), x = _Global.GetString(record["xCoord"]), y = _Global.GetString(record["yCoord"]),
            province = Datas.getArString("provinceName.p" + _Global.GetString(record["tileProvinceId"])),
            allianceDip = Datas.getArString("Alliance.relationNeutral"), allianceName = Datas.getArString("Common.None"),
            allianceId = _Global.INT32(record["tileAllianceId"]), tileCityId = _Global.INT32(record["tileCityId"]),
        };
        // Stands before the early return, so that tiles without a known holder are remembered too.
        Highmarch.Engine.Stage.Current.One<LastPlace>().Place = [detailInfo.x, detailInfo.y];
        // Without user data the owner stays OWNER_STRANGER and the relation neutral, whatever ids
        // the record has.
        if (tileUserInfo == null) return detailInfo;
        ReadUser(tileUserInfo);
        detailInfo.owner = OwnerOf(detailInfo.tileCityId, detailInfo.allianceId);
        detailInfo.allianceDip = Relation(detailInfo.allianceId);
        return detailInfo;
    }

    private void ReadUser(HashObject user)
    {
        (detailInfo.userName, detailInfo.userLevel) = (_Global.Plain(_Global.GetString(user["n"])), _Global.GetString(user["t"]));
        detailInfo.might = _Global.NumFormat(_Global.INT64(user["m"]));
        (detailInfo.avatar, detailInfo.avatarFrame, detailInfo.badge) = (_Global.GetString(user["p"]), _Global.GetString(user["af"]), _Global.GetString(user["b"]));
        detailInfo.allianceEmblem = AllianceEmblemData.Of(user["e"]);
        // Alliance 0 means none and is not looked up. Then, or when the cache lacks the alliance,
        // name and league keep the values they had.
        if (_Global.INT32(user["a"]) is var alliance and not 0 && Tiles.getAllianceInfoData("a" + _Global.GetString(alliance)) is { } band)
            (detailInfo.allianceName, detailInfo.allianceLeague) = (_Global.Plain(_Global.GetString(band["allianceName"])), _Global.INT32(band["allianceLeague"]));
    }

    /// <summary>0 for the current city, 1 for another one of the player's, else -1.</summary>
    public static int Own(int tileCityId) => MapController.own(tileCityId);

    private static int OwnerOf(int city, int alliance)
    {
        // The player's own cities come before any question of alliance: Own gives 0 or 1 and that
        // is the answer, while -1 goes on to the alliance.
        if (Own(city) is >= 0 and var own) return own;
        return Diplomacy.IsSame(alliance) ? DetailInfo.OWNER_SAME_ALLIANCE
            : Diplomacy.Own != 0 && Diplomacy.IsFriendly(alliance) ? DetailInfo.OWNER_FRIENDLY_ALLIANCE : DetailInfo.OWNER_STRANGER;
    }

    /// <summary>
    /// The first match wins, in the order same, friendly, hostile; what fits none is neutral.
    /// </summary>
    private static string Relation(int alliance) => Datas.getArString(Diplomacy.IsSame(alliance) ? "Alliance.relationMine"
        : Diplomacy.IsFriendly(alliance) ? "Alliance.relationFriendly" : Diplomacy.IsHostile(alliance) ? "Alliance.relationHostile" : "Alliance.relationNeutral");
}
