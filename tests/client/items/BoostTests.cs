/*
 * Checks the boosts that a ruler has running: when they end, which icons stand for them and which
 * rows the list shows. Begin turns a piece of JSON into the seed and makes the shared BuffAndAlert
 * read it; the tests then ask that one model. Ends are reckoned from Now, and a test that lets
 * time pass moves GameMain.unixtime itself. The last test leaves this model aside and sums up
 * buffs through GameMain.PlayerBuffs.
 */
namespace Highmarch.Client.Tests;

/// <summary>Which boosts run, until when, and what the lists say of them.</summary>
public sealed class BoostTests : NewsTest
{
    private static BuffAndAlert Model => BuffAndAlert.Instance;

    /// <summary>
    /// Takes the inside of the bonus object without its braces; what is given as more follows that
    /// object directly, so it has to start with a comma. The seed must stand and a city be chosen
    /// before the model is reset, since the model is filled from them.
    /// </summary>
    private static void Begin(string bonus, string more = "")
    {
        Grow($$"""{"player":{"userId":1},"cities":[[101,"Home",1,1,1,0,1]],"bonus":{{{bonus}}}{{more}}}""");
        GameMain.Instance.ChooseCity();
        Model.resetBuffAndAlert();
        Model.setBuffFalse();
    }

    /// <summary>The second at which a boost ends, reckoned from now. Where other boosts end earlier than the items', these decide.</summary>
    [Theory]
    [InlineData("\"bC2600\":{\"bT2601\":\"NOW+50\",\"bT2605\":\"NOW+90\"}", 3, 262, 90)]
    [InlineData("\"bC2700\":{\"bT2704\":\"NOW+50\"}", 3, 301, 50)]
    [InlineData("\"bC410\":{\"a0\":20,\"a1\":NOW+70}", 3, 411, 70)]
    [InlineData("\"bC3502\":{\"bT3501\":{\"time\":NOW+70,\"itemId\":3500}}", 3, 3500, 70)]
    [InlineData("\"bC3502\":{\"bT3501\":{\"time\":NOW+70,\"itemId\":3512}}", 3, 3500, 0)]
    [InlineData("\"bC3502\":{\"bT3501\":{\"time\":NOW+70,\"itemId\":3512}}", 3, 3511, 70)]
    [InlineData("\"bC3502\":{\"bT3501\":{\"time\":NOW+70,\"itemId\":3500}},\"bC3501\":{\"bT3511\":{\"times\":2}}", 3, 3500, 0)]
    [InlineData("\"bC1200\":{\"bT1201\":NOW+70}", 4, 123, 70)]
    [InlineData("\"bC3400\":{\"bT3401\":NOW+70}", 4, 3402, 70)]
    [InlineData("\"bC3000\":{\"bT3001\":0,\"bT3002\":NOW+60}", 6, 146, 60)]
    [InlineData("\"bC3000\":{\"bT3001\":5,\"bT3002\":NOW+60}", 6, 146, 60)]       // a sieve ran before
    public void ABoostEnds(string bonus, int type, int item, int seconds)
    {
        // Only the NOW+n part is replaced, so quotes around it stay: some rows give the end as
        // text and others as a number, and both must be read.
        Begin(System.Text.RegularExpressions.Regex.Replace(bonus, @"NOW\+(\d+)", match => (Now + int.Parse(match.Groups[1].Value)).ToString()));
        var slot = BuffSlot.Of(type, item)!;
        // Zero seconds means that nothing runs, so the expected end is a plain 0 and not Now. The
        // slot LuckOfCrystals is asked about with 3511, whatever item the row names.
        Assert.Equal(seconds == 0 ? 0 : Now + seconds, Model.getExpireTimeByType(type, slot.Id == BuffSlot.LuckOfCrystals ? 3511 : item));
    }

    /// <summary>Goods and gathering share a sign; it goes with the last of them.</summary>
    [Fact]
    public void TheSignsOfTheOverlayFollowWhatRuns()
    {
        // Three boosts end 20, 40 and 60 seconds from now, but the first two share sign 4, so only
        // two signs are expected.
        Begin($"\"bC3000\":{{\"bT3001\":{Now + 20}}},\"bC1000\":{{\"bT1001\":{Now + 40}}},\"bC2600\":{{\"bT2601\":\"{Now + 60}\"}}");
        Assert.Equal([3, 4], Model.buffIconForMainChrome.Order());
        // Jumps to a second and updates once, without the seconds in between.
        void At(long second)
        {
            GameMain.unixtime = Now + second;
            Model.update();
        }
        // The boost that ended at 20 leaves its sign to the one that runs until 40, so nothing
        // changes and isUpdateBuff stays false. At 41 sign 4 goes and the flag is raised.
        At(21);
        Assert.Equal((2, false), (Model.buffIconForMainChrome.Count, Model.isUpdateBuff));
        At(41);
        Assert.Equal((3, true), (Assert.Single(Model.buffIconForMainChrome), Model.isUpdateBuff));
        // The boost is prolonged in the seed first, because updateBuff is given no time. Calling
        // it twice must not add sign 4 twice.
        Seed.At("bonus", "bC1000", "bT1001")!.Value = Now + 100;
        Model.updateBuff(4, 102);
        Model.updateBuff(4, 102);
        Assert.Equal([3, 4], Model.buffIconForMainChrome);
        At(200);
        Assert.Empty(Model.buffIconForMainChrome);
    }

    /// <summary>Peace is told of only when no protection of beginners stands before it.</summary>
    [Theory]
    [InlineData(500, true, false)]
    [InlineData(-500, false, true)]
    public void WhatRunsStandsFirst(int protection, bool isProtected, bool hasPeace)
    {
        Begin($"\"bC1300\":{{\"bT1301\":{Now + 40}}}");
        Seed["player"]!["beginnerProtectionExpireUnixTime"] = new(Now + protection);
        // Begin has already filled the model from a seed without protection, so it is reset again
        // after the change.
        Model.resetBuffAndAlert();
        var rows = Model.getArrayForScrollList().ConvertAll(row => (_Global.INT32(row["type"]), _Global.INT32(row["itemId"])));
        Assert.Equal((isProtected ? 1 : 0, isProtected, hasPeace), (rows.IndexOf((4, 131)), rows.Contains((0, -1)), rows.Contains((1, 901))));
    }

    /// <summary>Ratios and plain amounts are summed apart; what has ended, or is about something else, counts for nothing.</summary>
    [Fact]
    public void BoostsOfOneKindAddUp()
    {
        // Buffs 1 and 2 are ratios (20 and 30), buff 3 is a plain amount, buff 4 has another
        // subtarget and buff 5 has none.
        Load<GDS_Buff, DataTable.Buff>("ID=1 SCENE=1 TARGET=3 SUB_TARGET=1_0 VALUE=20 VALUE_TYPE=1 SCOPE=1",
            "ID=2 SCENE=1 TARGET=3 SUB_TARGET=UnitType_0 VALUE=30 VALUE_TYPE=1 SCOPE=2",
            "ID=3 SCENE=1 TARGET=3 SUB_TARGET=1_0 VALUE=100 VALUE_TYPE=2 SCOPE=1",
            "ID=4 SCENE=1 TARGET=3 SUB_TARGET=1_5 VALUE=70 VALUE_TYPE=1 SCOPE=1", "ID=5 SCENE=1 TARGET=3 VALUE=70 VALUE_TYPE=1 SCOPE=1");
        Grow(
            $$"""{"buff":[{"id":1,"eta":{{Now + 50}},"src":2},{"id":2,"eta":{{Now + 40}},"src":"AllianceSkill"},{"id":3,"eta":{{Now + 90}},"src":2},{"id":4,"eta":0,"src":2},{"id":5,"eta":0,"src":2},{"id":1,"eta":{{Now}},"src":2},{"id":9,"eta":0,"src":2},{"id":1,"eta":0,"src":"x"}]}""");
        var player = GameMain.PlayerBuffs;
        player.InitHomeBuffs(Seed);
        var (home, all) = (player.HomeRunningBuffs, new BuffSubtarget(BuffSubtargetType.UnitType, 0));
        // Six of the eight entries are kept. 20 and 30 make 0.5, the plain 100 stands apart, and
        // the end is the earliest of 50, 40 and 90 seconds.
        Assert.Equal((6, new BuffValue(0.5f, 100, Now + 40)), (home.Count, home.GetRunningBuffsValueBy(BuffScene.Home, BuffTarget.Attack, all)));
        Assert.Equal(new(0.3f, 0, Now + 40), home.GetRunningBuffsValueBy(BuffScene.Home, BuffTarget.Attack, all, BuffSource.AllianceSkill));
        Assert.Equal(new(0.3f, 0, Now + 40), home.GetRunningBuffsValueBy(BuffScene.Home, BuffTarget.Attack, all, BuffScope.Alliance));
        Assert.Equal(default, home.GetRunningBuffsValueBy(BuffScene.Home, BuffTarget.Attack, null));
        player.AddTimeToRunningBuff(2, BuffSource.AllianceSkill, 60);
        player.AddTimeToRunningBuff(2, BuffSource.Item, 60);
        // Time is added per source: the alliance's buff goes from 40 to 100 seconds, while the
        // same buff from an item was not running and so starts at Now.
        Assert.Equal((Now + 100, Now + 60), (home.GetRunningBuffEndTimeBy(2, BuffSource.AllianceSkill), home.GetRunningBuffEndTimeBy(2, BuffSource.Item)));
        player.InitHomeBuffs([]);
        Assert.Equal(0, home.Count);
    }
}
