/*
 * Turns one tile-change message into records for lookup: a flat one for the tile, one for its
 * holder under "u" plus his id, and three for the alliance under "a" plus its id. The five public
 * functions don't depend on each other and only read the message, so they can be called in any
 * order. The alliance records share OfAlliance, which alone decides whether there is one.
 */
namespace Highmarch.Client;

// What the map keeps of a tile, its holder and his alliance, from the news that the tile has changed.
// The parts of such news come one by one: for a part that is missing there is no record.
public sealed partial class GameMain
{
    /// <summary>
    /// Values that pass through GetString are kept as text, while tileImgName, freezeEndTime and
    /// cityName go in as they come, so a reader must expect both forms. gateStatus is "0" whatever
    /// the message holds.
    /// </summary>
    public static HashObject? GetTileInfoFromSocket(PBMsgMapChange message) => message.tileData is not { } tile ? null : new()
    {
        { "tileId", _Global.GetString(tile.tileId) },
        { "xCoord", _Global.GetString(tile.xCoord) },
        { "yCoord", _Global.GetString(tile.yCoord) },
        { "tileType", _Global.GetString(tile.tileType) },
        { "orgTileLevel", _Global.GetString(tile.orgTileLevel) },
        { "tileLevel", _Global.GetString(tile.tileLevel) },
        { "tileCityId", _Global.GetString(tile.tileCityId) },
        { "tileUserId", _Global.GetString(tile.tileUserId) },
        { "tileAllianceId", _Global.GetString(tile.tileAllianceId) },
        { "tileProvinceId", _Global.GetString(tile.tileProvinceId) },
        { "tileBlockId", _Global.GetString(tile.tileBlockId) },
        { "tileImgName", tile.tileImgName },
        { "freezeEndTime", tile.freezeEndTime },
        { "roziri", _Global.GetString(tile.roziri) },
        { "tileLv", _Global.GetString(tile.tileLv) },
        { "cityType", _Global.GetString(tile.cityType) },
        { "cityName", tile.cityName },
        { "misted", tile.misted ? "True" : "False" },
        { "res_roziri", _Global.GetString(tile.res_roziri) },
        { "gateStatus", "0" },
    };

    /// <summary>
    /// User 42 gives a single entry "u42" around the inner record. The emblem is taken from
    /// allianceInfo, a separate part, so the holder is recorded even when that part is missing.
    /// </summary>
    public static HashObject? GetTileUserInfoFromSocket(PBMsgMapChange message) => message.userInfo is not { } user ? null : new()
    {
        {
            "u" + _Global.GetString(user.userId), new HashObject
            {
                { "n", user.name },
                { "t", _Global.GetString(user.title) },
                { "m", user.might },
                { "s", user.sex },
                { "w", _Global.GetString(user.warStatus) },
                { "a", _Global.GetString(user.allianceId) },
                { "i", _Global.GetString(user.avatarId) },
                { "p", user.portraitName },
                { "b", user.badge },
                { "e", Emblem(message.allianceInfo) },
            }
        },
    };

    public static HashObject? GetTileAllianceNamesInfoFromSocket(PBMsgMapChange message) => OfAlliance(message, alliance => alliance.name);
    public static HashObject? GetTileAllianceMightInfoFromSocket(PBMsgMapChange message) => OfAlliance(message, alliance => alliance.might);
    public static HashObject? GetTileAllianceLeagueInfoFromSocket(PBMsgMapChange message) => OfAlliance(message, alliance => alliance.leagues);

    /// <summary>
    /// The id comes from the tile but the value from allianceInfo, so both parts must be there and
    /// the id must not be 0. Tile alliance 7 gives one entry "a7"; alliance 0 gives null.
    /// </summary>
    private static HashObject? OfAlliance(PBMsgMapChange message, Func<PBMsgMapChange.PBMsgAllianceInfo, object> value) =>
        message is { tileData.tileAllianceId: not 0 and var id, allianceInfo: { } alliance } ? new() { { "a" + _Global.GetString(id), value(alliance) } } : null;

    /// <summary>
    /// Without an alliance it still returns an object, so "e" in the holder's record is never null.
    /// </summary>
    private static HashObject Emblem(PBMsgMapChange.PBMsgAllianceInfo? alliance) => alliance == null ? new("") : new()
    {
        { "curBanner", alliance.curBanner },
        { "curStyle", alliance.curStyle },
        { "curStyleColor", alliance.curStyleColor },
        { "curSymbol", alliance.curSymbol },
        { "curSymbolColor", alliance.curSymbolColor },
    };
}
