/*
 * Shows the tile popup over made-up tiles, one method for each state. Most go through Show, which
 * settles the city with an alliance and then calls Open; the two goods states go through Gather,
 * which first stores what lies on the tile. Open fills the names and alliances of the map's memory
 * and displays the popup. Every tile lies at 410, 396, so records made for it must use that place.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What is told of each kind of tile.</summary>
internal static class TileStates
{
    /// <summary>
    /// Pasted as a bare object into larger JSON, so it must stay valid by itself. Open makes its
    /// variants by replacing text: if the name or the spacing of "a": "7" changes here, the
    /// replacement finds nothing and the variants equal Ada.
    /// </summary>
    private const string Ada =
        """{"n": "Ada of the Fen", "t": "23", "m": "482000", "a": "7", "p": "2_14_5", "af": "img0", "w": "1", "b": "", "s": "1", "i": "0", "e": {"curBanner": "b03020", "curStyle": 2, "curStyleColor": "e0c040", "curSymbol": 3, "curSymbolColor": "ffffff"}}""";

    [ScreenState("MapTile", "full")]
    private static void City() => Show(51, 12, 9, 900, 7, """, "cityName": "Eastwatch" """);

    /// <summary>The city of a ruler who could join the alliance, as its leader sees it.</summary>
    [ScreenState("MapTile", "invited")]
    private static void Invited()
    {
        // User 8 is the copy of Ada whose "a" is 0, which agrees with the tile's alliance 0 below.
        Alliance.Instance.SetMyAlliance(4, "", Constant.Alliance.Chancellor);
        Show(51, 12, 8, 900, 0, """, "cityName": "Eastwatch" """);
    }

    [ScreenState("MapTile", "own city")]
    private static void Home() => Show(51, 6, 1, 0, 0, """, "cityName": "Highmarch" """);

    [ScreenState("MapTile", "camp")]
    private static void Camp() => Show(51, 4);

    [ScreenState("MapTile", "stronghold")]
    private static void Stronghold() => Show(51, 13);

    [ScreenState("MapTile", "empty")]
    private static void Bog() => Show(0, 1);

    [ScreenState("MapTile", "wild")]
    private static void Woods() => Show(20, 4);

    [ScreenState("MapTile", "held")]
    private static void Held() => Show(10, 4, 9, 900, 7);

    [ScreenState("MapTile", "goods")]
    private static void Goods() => Gather(null);

    /// <summary>
    /// Both times are counted from the present, 600 seconds back and 6000 ahead, so the march is
    /// under way whenever the state is opened.
    /// </summary>
    [ScreenState("MapTile", "gathered")]
    private static void Gathered() =>
        Gather(
            $$"""{"marchId": 5, "fromPlayerId": "9", "fromCityId": "900", "fromAllianceId": "7", "toTileType": "10", "marchUnixTime": "{{GameMain.unixtime - 600}}", "destinationUnixTime": "{{GameMain.unixtime + 6000}}", "roziriCollectSpeed": "5.5", "heroRoziriSpeed": "0", "marchLoad": "9000", "userInfo": {{Ada}}}""");

    [ScreenState("MapTile", "tournament")]
    private static void Tournament() => Show(61, 2, 9, 900, 7, """, "tileKind": "2" """);

    [ScreenState("MapTile", "guarded")]
    private static void Guarded() => Show(61, 2, more: """, "tileKind": "2" """);

    private static void Gather(string? occupant)
    {
        SampleCity.Settle();
        // Key and coordinates repeat the place that Open writes into the tile. Without an occupant
        // the key is left out altogether, not written as null.
        CollectionResourcesMgr.instance().Take("410_396", 410, 396,
            JSONParse.ParseStatic($$"""{"amount": "42000", "level": "3", "type": "1"{{(occupant == null ? "" : ", \"occupant\": " + occupant)}}}""")!);
        Open(10, 3, 0, 0, 0, "");
    }

    /// <summary>
    /// What is given as more is raw JSON set before the closing brace, so it must begin with a
    /// comma. Ids left out become 0, as for the guarded tile.
    /// </summary>
    private static void Show(int type, int level, int user = 0, int city = 0, int alliance = 0, string more = "")
    {
        SampleCity.Settle("""{"allianceDiplomacies": {"allianceId": 4, "friendly": {}, "hostile": {}}, "mapSearchTimes": 3}""");
        SampleCity.Read<GDS_WorldMap>();
        Open(type, level, user, city, alliance, more);
    }

    private static void Open(int type, int level, int user, int city, int alliance, string more)
    {
        var tiles = MapMemCache.instance.World;
        // The keys are a letter and an id: u9 and a7 go with a tile of user 9 and alliance 7. They
        // are filled before the popup is displayed.
        tiles.updateAdditionInfo(JSONParse.ParseStatic("""{"a7": "Winter Towers"}"""), JSONParse.ParseStatic("""{"a7": "900000"}"""),
            JSONParse.ParseStatic("""{"a7": "2"}"""),
            JSONParse.ParseStatic(
                $$"""{"u9": {{Ada}}, "u8": {{Ada.Replace("\"a\": \"7\"", "\"a\": \"0\"", StringComparison.Ordinal)}}, "u1": {{Ada.Replace("Ada of the Fen", "Rowan", StringComparison.Ordinal)}}}"""),
            null, null);
        var popup = Stage.Current.Objects.Make("parts/TileInfoPopUp")!.Get<TileInfoPopUp>()!;
        popup.rect = popup.rect with { X = 75, Y = 300 };
        popup.SetVisible(true);
        popup.display(
            JSONParse.ParseStatic(
                $$"""{"tileId": "316410", "xCoord": "410", "yCoord": "396", "tileType": "{{type}}", "tileLevel": "{{level}}", "tileUserId": "{{user}}", "tileCityId": "{{city}}", "tileAllianceId": "{{alliance}}", "tileProvinceId": "7"{{more}}}""")!,
            null);
    }
}
