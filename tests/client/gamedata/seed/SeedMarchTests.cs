/*
 * Checks how UpdateSeed carries news of marches, attacks, surveys and land into the player's
 * state. Merge fills the shared seed with one own march, hands it to UpdateSeed and merges the
 * news; Of then reads chosen paths back as one line of text to compare. The seed and UpdateSeed
 * are singletons, so a test may send further news after Merge and look at the same state. The last
 * test leaves UpdateSeed out and refills WildernessMgr from a changed seed.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>News of marches. The player's own is number 5 of city 7.</summary>
public sealed class SeedMarchTests : IDisposable
{
    private readonly TestStage stage = new();

    /// <summary>
    /// The stage exists already, since field initializers run before the constructor body. Rows
    /// whose news carry fromPlayerId 345 are about this player.
    /// </summary>
    public SeedMarchTests() => stage.Settings.Set("tvuid", 345);

    public void Dispose() => stage.Dispose();

    private static HashObject Merge(string march, string news)
    {
        var seed = GameMain.Instance.getSeed();
        // The spaces between the last braces are needed: in a string with three dollar signs,
        // three closing braces in a row would be read as the end of an interpolation. The 10 units
        // of unt3 are those at home.
        seed.Table = JSONParse.ParseStatic(
            $$$"""{"outgoing_marches":{"c7":{"m5":{{{march}}}}},"queue_atkinc":{},"units":{"city7":{"unt3":10}},"items":{},"wilderness":{"city7":{} } }""")!.Table;
        UpdateSeed.Instance.init(seed);
        UpdateSeed.Instance.update_march(JSONParse.ParseStatic(news)!);
        return seed;
    }

    /// <summary>
    /// Fields are parted by spaces and the steps of a path by slashes; a missing node gives "-",
    /// which keeps it apart from a stored 0.
    /// </summary>
    private static string Of(HashObject? node, string fields) =>
        string.Join(' ', fields.Split(' ').Select(field => node?.At(field.Split('/')) is { } value ? _Global.GetString(value) : "-"));

    private const string Times = "marchUnixTime destinationUnixTime returnUnixTime";

    /// <summary>
    /// In the first row the way out takes 1000 - 700 = 300, so a turn at 2000 moves the three times
    /// to 1700, 2000 and 2300. Unit counts are replaced as a set: with unit3Return 7 told, unit 4
    /// falls from 2 to 0, while news without units leave the 9 alone. In a fight entry such as
    /// [9,6] the second number is what returns. Number 5 is taken from the key m5, and just where
    /// the told fields agree with the march; a missing toTileId leaves 0.
    /// </summary>
    [Theory]
    // An attack turns back when the server says so; its way home is as long as it was to be.
    [InlineData("""{"marchType":4,"marchUnixTime":700,"destinationUnixTime":1000,"returnUnixTime":1300}""", """{"marchStatus":8,"returningTime":2000}""", Times
        + " marchStatus", "1700 2000 2300 8")]
    [InlineData("""{"marchType":2,"marchUnixTime":700,"destinationUnixTime":1000,"returnUnixTime":1300}""", """{"marchStatus":7}""", Times, "4700 5000 5300")]
    [InlineData("""{"marchType":4,"destinationUnixTime":1000,"returnUnixTime":1300}""", """{"marchStatus":5}""", Times, "- 1000 1300")]
    // A friend has made it faster.
    [InlineData("""{"marchType":4,"marchStatus":1,"marchUnixTime":700,"destinationUnixTime":1000,"returnUnixTime":1300,"unit3Count":9}""",
        """{"marchUnixTime":600,"destinationUnixTime":900,"returnUnixTime":1200,"newArrivalTime":900,"unit3Return":9}""", Times + " marchStatus unit3Count", "600 900 1200 1 9")]
    // Gathering has names of its own for its times.
    [InlineData("""{"marchType":23,"marchStatus":1}""", """{"marchStatus":2,"startTime":10,"endTime":20,"returnUnixTime":30}""", Times + " marchStatus", "10 20 30 2")]
    [InlineData("""{"marchType":4}""", """{"marchStatus":1,"marchUnixTime":11,"startTime":10,"newArrivalTime":5}""", Times + " marchStatus", "11 - - -")]
    // What a transport brings home is what it left with, as the server counts it.
    [InlineData("""{"marchType":1,"unit3Count":9,"unit4Count":2}""", """{"marchStatus":8,"unit3Return":7}""", "unit3Count unit3Return unit4Count unit4Return unit34Return", "7 7 0 0 0")]
    [InlineData("""{"marchType":4,"unit3Count":9}""", """{"u3":4}""", "unit3Count unit5Count", "4 0")]
    [InlineData("""{"marchType":4,"unit3Count":9}""", """{}""", "unit3Count unit5Count", "9 -")]
    // After a fight only survivors come home.
    [InlineData("""{"marchType":4,"unit3Return":9,"unit4Return":8}""", """{"fght":{"s1":{"u3":[9,6]}},"newArrivalTime":1}""", "unit3Return unit4Return", "6 0")]
    [InlineData("""{"marchType":4,"toTileType":51,"marchStatus":1}""", """{"conquered":1,"marchStatus":2}""", "marchStatus unit3Return", "2 -")]
    // A march that stays.
    [InlineData("""{"marchType":2,"unit3Count":9}""", """{"marchStatus":2}""", "marchStatus unit3Return", "2 9")]
    [InlineData("""{"marchType":23,"unit3Count":9}""", """{"marchStatus":2,"fght":{"s1":{"u3":[6,6]}}}""", "marchStatus unit3Return", "2 6")]
    // The server's number for a march that it knows by all that it tells.
    [InlineData("""{"marchId":0,"fromPlayerId":345,"toTileId":3}""", """{"fromPlayerId":345,"toTileId":3}""", "marchId", "5")]
    [InlineData("""{"marchId":0,"fromPlayerId":345}""", """{"fromPlayerId":345,"toTileId":3}""", "marchId", "0")]
    [InlineData("""{"marchType":4,"unit3Count":9}""", """{"fromPlayerId":1,"type":2,"u3":1}""", "unit3Count", "9")]
    [InlineData("""{"marchType":4,"unit3Count":9}""", """{"fromPlayerId":1,"type":4,"u3":1}""", "unit3Count", "1")]
    public void TheOwnMarchFollowsTheNews(string march, string news, string fields, string expected)
    {
        // The row with marchStatus 7 tells no time and falls back on this clock: its arrival moves
        // from 1000 to 5000, and the other two times move by the same 4000.
        GameMain.unixtime = 5000;
        Assert.Equal(expected, Of(Merge(march, $$$"""{"c7":{"m5":{{{news}}}}}""").At("outgoing_marches", "c7", "m5"), fields));
    }

    [Fact]
    public void AttacksComeAndGo()
    {
        // The attack m9 is new and enters queue_atkinc, and its players are merged too. The one
        // under c8, a city that this seed does not have, stays out.
        var seed = Merge("{}", """{"c7":{"m9":{"score":4,"players":{"u2":{"n":"Foe"}}}},"c8":{"m3":{"score":4}}}""");
        Assert.Equal("4 Foe -", Of(seed, "queue_atkinc/m9/score players/u2/n queue_atkinc/m3"));
        // Status 0 ends the attack, and its node is removed rather than marked.
        UpdateSeed.Instance.update_march(JSONParse.ParseStatic("""{"c7":{"m9":{"marchStatus":0}}}""")!);
        Assert.False(seed["queue_atkinc"]!.HasChildren);
    }

    [Fact]
    public void TheWholeListOfAttacksWins()
    {
        var seed = Merge("{}", "{}");
        // The reply holds both a single attack and the full list. The list has the last word, so
        // m9 is gone although the same reply brought it.
        UpdateSeed.Instance.autoUpdateResult(JSONParse.ParseStatic("""{"ok":true,"updateMarch":{"c7":{"m9":{"score":4}}},"queue_atkinc":{"m2":{"score":1}}}""")!);
        Assert.Equal(["m2"], seed["queue_atkinc"]!.Keys);
    }

    /// <summary>
    /// No march m6 is in the state, so its 6 survivors are added straight to the 10 at home.
    /// </summary>
    [Fact]
    public void TroopsOfAForgottenMarchAreAtHome() =>
        Assert.Equal("16", Of(Merge("{}", """{"c7":{"m6":{"fght":{"s1":{"u3":[9,6]}}}}}"""), "units/city7/unt3"));

    [Fact]
    public void ASurveyBringsItsFindsHome()
    {
        // The finds are booked as items, and the march also gets an entry in queue_atkinc, where
        // its 4 units stand as returning.
        var seed = Merge("""{"marchType":9,"toTileId":3,"unit3Count":4}""",
            """{"c7":{"m5":{"marchStatus":2,"surveyStatus":1,"rewards":[{"itemId":50,"count":2},{"itemId":51,"count":1}]}}}""");
        Assert.Equal("2 1 1 2 4", Of(seed, "items/i50 items/i51 outgoing_marches/c7/m5/surveyStatus queue_atkinc/m5/marchStatus queue_atkinc/m5/unit3Return"));
    }

    [Fact]
    public void UnsoundNewsCostOnlyTheirMarch()
    {
        // "many" is no number, so merging m5 fails; m9 stands after it and must still arrive, with
        // a warning in the log.
        var seed = Merge("""{"marchType":4}""", """{"c7":{"m5":{"marchStatus":8,"unit3Return":"many"},"m9":{"score":1}}}""");
        Assert.Equal("1", Of(seed, "queue_atkinc/m9/score"));
        Assert.Contains(stage.Log.Lines, line => line.Kind == LogKind.Warning);
    }

    [Fact]
    public void MarchesFromOtherDevicesJoin()
    {
        var seed = Merge("{}", "{}");
        // The keys a0 and a1 are mere places in a list; the new node is named after marchId, hence
        // m31. The march with status 1 is not added.
        UpdateSeed.Instance.updateMarchId(JSONParse.ParseStatic("""{"c8":{"a0":{"marchId":31,"marchStatus":0,"toTileId":4},"a1":{"marchId":32,"marchStatus":1}}}""")!);
        Assert.Equal("4 -", Of(seed, "outgoing_marches/c8/m31/toTileId outgoing_marches/c8/m32"));
    }

    [Fact]
    public void NewTilesAreAddedAsFree()
    {
        var seed = Merge("{}", "{}");
        // The news say inSurvey 1, yet a tile that is new to the state is stored with 0.
        UpdateSeed.Instance.update_wilderness(JSONParse.ParseStatic("""{"city7":{"t3":{"tileType":50,"inSurvey":1}}}""")!);
        Assert.Equal("50 0", Of(seed, "wilderness/city7/t3/tileType wilderness/city7/t3/inSurvey"));
    }

    /// <summary>It was searched, or hurried, by an order whose answer was lost.</summary>
    [Fact]
    public void LandRestsAsLongAsTheWholeStateSays()
    {
        GameMain.unixtime = 1000;
        var (seed, wilds) = (GameMain.Instance.getSeed(), WildernessMgr.Instance);
        seed.Table = Told(900);
        wilds.init(seed);
        Assert.Equal((WildernessVO.Ready, 900), (wilds.getWilderness(3)!.tileStatus, wilds.getWilderness(3)!.endTime));
        // Replacing the table alone does not reach the tiles; Refill reads them again. At clock
        // 1000 an end of 900 has passed and means Ready, while 1500 lies ahead and means Resting.
        seed.Table = Told(1500);
        wilds.Refill();
        Assert.Equal((WildernessVO.Resting, 1500), (wilds.getWilderness(3)!.tileStatus, wilds.getWilderness(3)!.endTime));

        static ChildTable Told(long end) =>
            JSONParse.ParseStatic($$$"""{"wilderness":{"city7":{"t3":{"tileId":3,"tileCityId":7,"tileType":50,"freezeNeedTimes":100,"freezeEndTime":{{{end}}} } } } }""")!.Table;
    }
}
