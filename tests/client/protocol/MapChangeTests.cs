/*
 * Checks how GameMain turns a PBMsgMapChange into trees: one for the tile, one for its holder, and
 * three for the alliance's name, might and leagues. Holder and alliance stand under a letter and
 * an id, such as u9 or a12. A part whose data is missing gives null.
 */
namespace Highmarch.Client.Tests;

public class MapChangeTests
{
    /// <summary>
    /// Builds a new message at each access, so a test may change its own copy. The holder's might
    /// is beyond the range of an int and has to stay a text.
    /// </summary>
    private static PBMsgMapChange Change => new()
    {
        tileData = new() { tileId = 77, xCoord = 4, tileAllianceId = 12, misted = true, cityName = "Aldermoor" },
        userInfo = new() { userId = 9, name = "Odo", might = "12345678901" },
        allianceInfo = new() { name = "Oak", might = "5", leagues = 3, curBanner = "b1", curStyle = 2 },
    };

    [Fact]
    public void ATileBecomesTexts()
    {
        var tile = GameMain.GetTileInfoFromSocket(Change)!;
        Assert.Equal(20, tile.Keys.Count());
        Assert.All(tile, entry => Assert.IsType<string>(entry.Value.Value));
        // Unset fields are written too: numbers as 0, texts as empty.
        Assert.Equal(("77", "4", "0", "True", "Aldermoor", "", "0"),
            (Value("tileId"), Value("xCoord"), Value("yCoord"), Value("misted"), Value("cityName"), Value("freezeEndTime"), Value("gateStatus")));

        object? Value(string key) => tile[key]!.Value;
    }

    [Fact]
    public void HolderAndAllianceStandUnderTheirIds()
    {
        Assert.Equal("12345678901", GameMain.GetTileUserInfoFromSocket(Change)!.At("u9", "m")!.Value);
        Assert.Equal(2, GameMain.GetTileUserInfoFromSocket(Change)!.At("u9", "e", "curStyle")!.Value);
        Assert.Equal("Oak", GameMain.GetTileAllianceNamesInfoFromSocket(Change)!["a12"]!.Value);
        Assert.Equal("5", GameMain.GetTileAllianceMightInfoFromSocket(Change)!["a12"]!.Value);
        Assert.Equal(3, GameMain.GetTileAllianceLeagueInfoFromSocket(Change)!["a12"]!.Value);
    }

    [Fact]
    public void WhatIsMissingHasNoRecord()
    {
        var none = new PBMsgMapChange();
        Assert.Null(GameMain.GetTileInfoFromSocket(none));
        Assert.Null(GameMain.GetTileUserInfoFromSocket(none));
        Assert.Null(GameMain.GetTileAllianceNamesInfoFromSocket(none));
        var free = Change;
        // The alliance's data is still there, but without an id there is no key to put it under.
        free.tileData!.tileAllianceId = 0;
        Assert.Null(GameMain.GetTileAllianceMightInfoFromSocket(free));
        var alone = Change;
        alone.allianceInfo = null;
        Assert.Null(GameMain.GetTileAllianceLeagueInfoFromSocket(alone));
        // The holder's record remains, with an empty text in place of the alliance's branch.
        Assert.Equal("", GameMain.GetTileUserInfoFromSocket(alone)!.At("u9", "e")!.Value);
    }
}
