/*
 * Feeds AllianceBossController with the state of the dungeon and with news of it, and checks where
 * the player then stands and which signals go out. The constructor prepares a seed and sends a
 * first state, so a test begins in layer 1 at level B. News goes through BattleInfoHandler by way
 * of Push, as bytes inside a battleInfo. Place puts the dungeon's state into one line, and Told
 * gives the signals since it was last read.
 */
using System.Collections;

namespace Highmarch.Client.Tests;

/// <summary>The alliance's dungeon: two layers of two levels.</summary>
public sealed class AllianceBossNewsTests : NewsTest
{
    /// <summary>
    /// A and B are the levels of layer 1, C and D those of layer 2, as Info lists them.
    /// </summary>
    private const int A = 401_100_001, B = 401_100_002, C = 402_100_001, D = 402_100_002;

    private static AllianceBossController Dungeon => AllianceBossController.Instance;
    /// <summary>
    /// Layer and level are positions counted from 0, while messages count layers from 1: layer 1
    /// with level B reads "0:1". The end is shown relative to Now.
    /// </summary>
    private static string Place =>
        $"{Dungeon.curLayer}:{Dungeon.curLevelIndex} {Dungeon.curBossHp}/{Dungeon.totalBossHp} buff {Dungeon.buff} left {Dungeon.leftAttackNum} until {Dungeon.disappearTime - Now}";

    public AllianceBossNewsTests()
    {
        // The player is u345 with the name "Me", so news with that attackerName counts as his own.
        Datas.Instance.setTvuid(345);
        Grow("""{"items":{"i999":1},"players":{"u345":{"n":"Me"}},"units":{"city1":{"unt3":1}},"pveAllianceBoss":{"troopReturn":1,"startTime":1,"eventEndTime":2000000000}}""");
        Dungeon.OkMsgAllianceBossInfo(In(Info(1, B)));
        // Reading empties the list, so that signals from this preparation don't show up in a test.
        _ = Told;
    }

    private static PBMsgAllianceBossInfo Info(int layer, int level) => new()
    {
        layerList = { new() { layer = 1, levelList = { A, B }, leaveMsg = { "hi" } }, new() { layer = 2, levelList = { C, D }, factor = 150 } },
        curLayer = layer, curLevelId = level, disappearTime = Now + 100, leftAttackNum = 5, buff = 10, totalBossHp = 90, curBossHp = 80, hasReward = 1,
    };

    private static void Push(PBMsgAllianceBossSocket? news) =>
        new BattleInfoHandler().Handle(In(new battleInfo { type = BattleInfoHandler.BATTLE_TYPE_PVE, msg = news?.ToBytes() }));

    private static PBMsgAllianceBossSocket Attack(int layer, int level, string by = "Bo", int dies = 0, long health = 70) => new()
    {
        type = 2, layer = layer, levelId = level, damage = 10, attackerName = by, totalbuff = 12, increbuff = 2, isBossDie = dies, curtotalBossHp = 90, curBossHp = health,
        curRank = 1, leftAttackNum = 4, item = """{"31":2}""",
    };

    [Fact]
    public void TheStateNamesAPlace()
    {
        Assert.Equal("0:1 80/90 buff 10 left 5 until 100", Place);
        // Layer 9 is not in the list, so the player stays where he was.
        Dungeon.OkMsgAllianceBossInfo(In(Info(9, C)));      // there is no such layer
        Assert.Equal("0:1 80/90 buff 10 left 5 until 100", Place);
        var short_ = Info(2, 7);
        short_.layerList.Clear();       // the old ones stay; the level is none of theirs
        Dungeon.OkMsgAllianceBossInfo(In(short_));
        // Layer 2 becomes position 1, and the unknown level 7 falls back to position 0. The factor
        // of 150 shows that the earlier layers were kept when the message brought none.
        Assert.Equal((1, 0, 150), (Dungeon.curLayer, Dungeon.curLevelIndex, Dungeon.GetLayerData(1)!.factor));
    }

    /// <summary>The game asks then whether a reward waits: whoever is about to press something elsewhere must not lose his click.</summary>
    [Fact]
    public void TheEndOfTheEventCoversNoScreen()
    {
        Dungeon.Update();
        // The clock jumps past the end between two calls of Update, so the second one notices that
        // the event is over and asks for the leaderboard.
        GameMain.unixtime = Dungeon.eventEndTime + 1;
        Dungeon.Update();
        Assert.False(MenuMgr.Instance.netBlock);
        Settle();
        Assert.NotEqual("", Server.Own("pveLeaderboard.php"));
    }

    /// <summary>
    /// A row holds a name, the news, the place afterwards and the signals expected. News of a level
    /// already passed is ignored, but a new chance (type 3) leads back to level A; it carries no
    /// end, so disappearTime becomes 0 and shows as minus Now.
    /// </summary>
    public static TheoryData<string, PBMsgAllianceBossSocket?, string, string> News
    {
        get
        {
            var torn = Attack(1, B);
            // One field is taken out again, which makes the message incomplete: all of it must be
            // dropped, health and buff included.
            torn.ResetcurRank();
            // The item text can't be parsed, yet the attack itself must still count, with its new
            // end 7 seconds from now.
            var untilThen = Attack(2, C);
            (untilThen.disappearTime, untilThen.item) = ((int)Now + 7, "[no tree");
            const string before = "0:1 80/90 buff 10 left 5 until 100";
            return new()
            {
                { "an attack", Attack(1, B), "0:1 70/90 buff 12 left 4 until 100", "allinace_boss_other_attack" },
                { "of the next layer", untilThen, "1:0 70/90 buff 12 left 4 until 7", "allinace_boss_other_attack" },
                { "of a level that is done", Attack(1, A), before, "" },
                { "of a layer that is none", Attack(7, A), before, "" },
                { "that is not whole", torn, before, "" },
                { "a new chance", new() {
                    type = 3, layer = 1, levelId = A, curBossHp = 90, curtotalBossHp = 90, leftAttackNum = 9,
                    attackerName = "Bo" }, $"0:0 90/90 buff 0 left 9 until {-Now}", "allinace_boss_reset" },
                { "a chance at no layer", new() { type = 3 }, before, "" },
                { "a new member", new() { type = 4, joinPlayerNum = 3 }, before, "allinace_boss_join_player allinace_boss_msg" },
                { "something else", new() { type = 5 }, before, "" },
                { "nothing", null, before, "" },
            };
        }
    }

    [Theory, MemberData(nameof(News))]
    public void NewsOfTheDungeon(string what, PBMsgAllianceBossSocket? news, string place, string told)
    {
        Push(news);
        // The name of the row stands on both sides so that a failure tells which row it was.
        Assert.Equal((what, place, told), (what, Place, Told));
    }

    [Fact]
    public void WordsAreLeftAtLevels()
    {
        Push(new() { type = 1, layer = 2, levelId = D, leaveMsg = "Beware", avatar = "a7" });
        // D is the second level of layer 2, so its words go to position 1 of both lists there;
        // level B of layer 1 has none and gives an empty text.
        Assert.Equal(("Beware", "a7", "hi", ""),
            (Dungeon.layerList[1].leaveMsg[1], Dungeon.layerList[1].avatar[1], Dungeon.layerList[0].leaveMsg[0], Dungeon.layerList[0].leaveMsg[1]));
        Assert.Equal(1, About<Hashtable>("allinace_boss_msg")!["levelIndex"]);
        _ = Told;
        // A does not belong to layer 2, and layer 9 does not exist: both messages are dropped
        // without a signal.
        Push(new() { type = 1, layer = 2, levelId = A, leaveMsg = "lost" });
        Push(new() { type = 1, layer = 9, levelId = A, leaveMsg = "lost" });
        Assert.Equal("", Told);
        // 61 characters go in and 60 are sent; the rest is cut off.
        Dungeon.ReqAllianceBossMsg(new string('x', 61), D, 2);
        Settle();
        Assert.Equal(60, Server.Message<PBMsgReqPve>("pveAllianceBoss.php").allianceBossMsg.Length);
    }

    [Fact]
    public void ThePlayersOwnAttackEndsHisMarch()
    {
        // Makes it look as if march 3 were under way, so that its end can be seen: marchID goes to
        // -1 and the fight counts as over.
        var march = PveController.Instance.GetPveMarchInfo();
        (march.marchID, PveController.Instance.IsTheFightOver) = (3, false);
        Push(Attack(1, A, "Me"));       // late, yet it was his
        // Level A lies behind the player, so the health stays at 80 instead of the 70 in the news,
        // but his march ends all the same.
        Assert.Equal((-1, 80L, true), (march.marchID, Dungeon.curBossHp, PveController.Instance.IsTheFightOver));
        Push(Attack(2, C, "Me", 1));
        // The killing blow brings the reward: two of item 31, both in rewardItem and among the
        // player's items.
        Assert.Equal((true, "2"), (Dungeon.isAllianceBossDie, _Global.GetString(Dungeon.rewardItem["31"])));
        Assert.Equal(2, Has(31));
        Assert.DoesNotContain("other_attack", Told);
        Push(new() { type = 3, layer = 1, levelId = A, attackerName = "Me" });
        // His own new chance uses up the one item 999 from the constructor.
        Assert.Equal(0, Has(999));
    }

    [Fact]
    public void WhoDoesNotLookHearsNothing()
    {
        Dungeon.SendSocketUnRegister();
        Push(Attack(1, B));
        Assert.Equal((80L, ""), (Dungeon.curBossHp, Told));
    }

    /// <summary>
    /// The monster has won when it has health left and either no attacks remain or the time has
    /// passed. An until of 0 means no end is set: health 5 with one attack left is then still open,
    /// while -1 puts the end a second ago and loses.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, false)]
    [InlineData(5, 0, 1, false)]
    [InlineData(5, 0, 0, true)]
    [InlineData(5, -1, 1, true)]
    [InlineData(5, 1, 1, false)]
    public void AMonsterThatLivesAndCannotBeAttackedHasWon(long health, int until, int attacks, bool won)
    {
        (Dungeon.curBossHp, Dungeon.disappearTime, Dungeon.leftAttackNum) = (health, until == 0 ? 0 : Now + until, attacks);
        Assert.Equal(won, Dungeon.IsFail());
    }

    [Fact]
    public void TroopsComeHomeToTheirCities()
    {
        Server.Messages["pveAllianceBoss.php"] = new PBMsgWorldMapReturnTroop
        {
            cityInfo = { new() { cityId = 1, troop = { new() { unitId = 3, num = 10 } } }, new() { cityId = 2, troop = { new() { unitId = 3, num = 10 } } } },
        };
        Dungeon.UpdateSeed(Seed["pveAllianceBoss"]);
        Settle();
        // The second call must not ask again; the troops would be added twice, making 21 and 20.
        Dungeon.UpdateSeed(Seed["pveAllianceBoss"]);        // they are home
        Settle();
        // City 1 had one and gets ten, which makes 11; city 2 had no entry, so one has to be
        // created for its ten.
        Assert.Equal((11, 10, 1),
            (_Global.INT32(Seed.At("units", "city1", "unt3")),
                _Global.INT32(Seed.At("units", "city2", "unt3")),
                Server.Asked.Count(request => request.Endpoint == "pveAllianceBoss.php")));
    }
}
