/*
 * Checks the getters of GameMain that read the seed, the JSON table of the player's state. With
 * replaces the whole table, so each test starts from just the values it names. The rows pair
 * complete seeds with missing, empty or oddly typed values, and the tests that depend on time set
 * GameMain.unixtime themselves.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the main object reads from the player's state, where that is sound, missing or odd.</summary>
public sealed class SeedAccessTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    private static GameMain With(string seed)
    {
        // The table is replaced, not merged: a key left out of the text is really missing
        // afterwards.
        GameMain.Instance.getSeed().Table = JSONParse.ParseStatic(seed)!.Table;
        return GameMain.Instance;
    }

    /// <summary>
    /// Missing and present values differ even where the latter are empty: without a title the level
    /// is 10, with title 0 it is 0; a missing PVP_ADMIT_LEVEL gives "11111", an empty one "00000".
    /// A rate in three parts falls back to 1:2, while 3:0 is taken as it stands.
    /// </summary>
    [Theory]
    [InlineData("{}", 0, 10, 15, 4600, -1, "11111", "1:2")]
    [InlineData("""{"player":{"userId":7,"title":0},"maxNameLength":9,"SEASON_PASS_ITEM":1,"pveFte":3,"PVP_ADMIT_LEVEL":"","trianRefundTroopRate":"3:4"}""", 7, 0, 9, 1, 3, "00000", "3:4")]
    [InlineData("""{"player":{"title":5},"PVP_ADMIT_LEVEL":"10101","trianRefundTroopRate":"1:2:3"}""", 0, 5, 15, 4600, -1, "10101", "1:2")]
    [InlineData("""{"trianRefundTroopRate":"3:0"}""", 0, 10, 15, 4600, -1, "11111", "3:0")]
    public void MissingValuesHaveTheirOwnDefaults(string seed, int id, int level, int nameLength, int passItem, int pveStep, string pvp, string refund)
    {
        var game = With(seed);
        Assert.Equal((id, level, nameLength, passItem, pveStep, pvp, refund),
            (game.getUserId(), game.getPlayerLevel(), game.MaxPlayerNameCharactor, GameMain.GetOpenpassMissionItemId(),
            game.GetPveFteStep(), game.GetPvpLevelRestrict(), $"{game.getTrainRefundTroopRate_Numerator()}:{game.getTrainRefundTroopRate_Denominator()}"));
    }

    [Fact]
    public void CitiesAreFoundByIdOrderAndPlace()
    {
        // A city is an array without names: first its id, then name, x and y, and its order at the
        // end.
        var game = With("""{"cities":[[101,"Home",400,410,1,0,1],[102,"Port",5,6,1,0,2]]}""");
        Assert.Equal((2, 101, 2, 102), (game.getCitiesNumber(), game.getMainCityId(), game.getCityOrderWithCityId(102), game.getCityIdByCityOrder(2)));
        Assert.Equal(("Port", "Home"), (game.getCityNameById(102), game.getCityNameByXY(400, 410)));
        // An unknown id leads to the main city, whereas an unknown place, below, gives the text
        // for a missing name.
        Assert.Equal("Home", _Global.GetString(game.GetCityInfo(999)!["a1"]));
        Assert.Equal(Datas.getArString("ModalMessagesViewReports.NoCityName"), game.getCityNameByXY(1, 1));
    }

    /// <summary>
    /// The boost ends at 1500: at 1000 its 5 counts, at 2000 the player's own 3.
    /// </summary>
    [Theory]
    [InlineData(1000, 5)]
    [InlineData(2000, 3)]
    public void ABoostCountsAsLevelWhileItLasts(long now, int level)
    {
        var game = With("""{"vip":{"vipLevel":3,"vipBuff":5,"vipBuffExpireTime":1500,"returnTroopLeft":1}}""");
        GameMain.unixtime = now;
        Assert.Equal(level, game.GetVipOrBuffLevel());
        game.SubVipReturnTroopLeftTime();
        // One return is left, so the second call finds zero and must not go below it.
        game.SubVipReturnTroopLeftTime();
        Assert.Equal(0, game.GetVipReturnTroopLeftTime());
    }

    [Fact]
    public void CountsAreChangedInPlace()
    {
        var game = With("""{"items":{},"recall_unclaimed":2}""");
        game.changeMigrateItemCount(5, 2);
        game.changeMigrateItemCount(5, 2);
        game.SetNewRecallEvnetRed(3);
        // The item had no entry at first and reaches 4 by two steps of 2. The recall count goes
        // from 2 to -1 when 3 is passed, and its mark still shows.
        Assert.Equal((4, -1, true), (_Global.INT32(game.getSeed().At("items", "i5")), _Global.INT32(game.getSeed()["recall_unclaimed"]), game.IsOpenNewRecallEventRed()));
    }

    /// <summary>
    /// The borders matter: at 100 the tip already counts down to the end, but the fight is not yet
    /// on; at 200 the fight is over and the tip speaks of the time after it, until 300 ends that
    /// too.
    /// </summary>
    [Theory]
    [InlineData(99, "WorldBoss.Time_Text1", false)]
    [InlineData(100, "WorldBoss.Time_Text2", false)]
    [InlineData(150, "WorldBoss.Time_Text2", true)]
    [InlineData(200, "WorldBoss.Time_Text3", false)]
    [InlineData(300, "", false)]
    public void TheGreatMonsterComesAndGoes(long now, string tip, bool fights)
    {
        var game = With("""{"worldBossEvent":{"startTime":100,"endTime":200,"rewardEndTime":300,"marchLimit":2}}""");
        GameMain.unixtime = now;
        // The first text counts down to the start, the second to the end: at 99 one second is
        // left, at 150 fifty. The third has no countdown.
        var until = tip.EndsWith('1') ? 100 : 200;
        var text = tip == "" ? "" : tip.EndsWith('3') ? Datas.getArString(tip) : Datas.GetFormattedString(tip, _Global.timeFormatStr(until - now));
        Assert.Equal((text, fights, 2), (game.GetWorldBossTimeTip(), game.IsHaveRealWorldBoss(), game.GetWorldBossCount()));
    }

    [Fact]
    public void OlderMonstersAreFoundByTheirFirstTile()
    {
        // Ids and coordinates come as numbers or as text, and the first event has no tiles at all.
        // None of this may disturb the search.
        var game = With(
            """{"geEvent":{"events":[{"eventId":"3","bossInfo":{"tiles":[]}},{"eventId":4,"prize":"1","bossInfo":{"name":"Grim","startTime":9,"tiles":[{"x":7,"y":"8"},{"x":1,"y":1}]}}]}}""");
        Assert.Equal((true, false, "4", 9, "Grim", true),
            (game.isBoss(7, 8), game.isBoss(1, 1), game.getEventIdFromBossCoord(7, 8), game.getBossStartTime(), game.getBossName(), game.haveAwardEvent()));
        // A monster without tiles has the default coordinate, not an error.
        Assert.Equal((new(7, 8), default), (game.getBossCoord("4"), game.getBossCoord("3")));
    }
}
