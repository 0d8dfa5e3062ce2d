/*
 * Follows the player's quests from the judging of goals through the claim to the paid reward. The
 * constructor loads the quest list and the seed, then calls initQuestData, which judges the
 * quests, and createDisplayInfor, which picks the recommended one and fills the groups. Tests
 * change the seed, the list or the server's answer and look at the number of finished quests, the
 * requests and the seed. Model and seed are shared by all of this, so a changed display order or
 * quest list needs initQuestData again.
 */
using System.Globalization;

namespace Highmarch.Client.Tests;

/// <summary>The player's open quests, their groups and their rewards.</summary>
public sealed class QuestsTests : NetTest
{
    private static HashObject seed => GameMain.Instance.getSeed();
    private static Quests Model => Quests.Instance;

    public QuestsTests()
    {
        // Quest 1000 wants 20 of unit 2, and 1001 wants 30 but opens only after 1000. Quests 1003
        // and 999020 are missing from the display order below and play no part until a test lists
        // them.
        const string data = """
            {"itemlist":{"i1":{}},"recommendquestlist":["1002"],"questlist":{
              "q1000":{"objective":[3,2,20],"reward":[[5,0,800],[[2,30]],[[4201,2],[9,0]],[10,7,0]],"prerequisite":""},
              "q1001":{"objective":[3,2,30],"reward":[],"prerequisite":"1000"},
              "q1002":{"objective":[1,0,9],"reward":[],"prerequisite":""},
              "q1003":{"objective":[7,0,2],"reward":[],"prerequisite":""},
              "q999020":{"objective":[999,0,1],"reward":[],"prerequisite":""},
              "q11004":{"objective":[999,0,4],"reward":[[],[],[],[0,0,4]]}}}
            """;
        Datas.Instance.setData(null, DESHelper.DESEnCode_AES("{\"ok\":true,\"version\":\"2\",\"data\":" + data + "}"), true, false);
        // Only city 8 has the 20 units, while city 0 has none, so 1000 is done away from the city
        // that gets the reward. 5555 is in the display order but not in the quest list, and must
        // be passed over.
        seed.Table = JSONParse.ParseStatic("""
            {"cities":[[0,"Home",1,1,1,0,1],[8,"Port",1,1,1,0,2]],"player":{"gems":5,"title":6,"might":100},"items":{},"xp":{"lvl":1},
            "buildings":{"city0":{"pos0":["0","1","0","9001"]}},"units":{"city0":{"unt2":0},"city8":{"unt2":20}},"quests":{"q7":1},
            "resources":{"city0":{"rec2":[0,360000000,0,0]}},"citystats":{"city0":{"gold":[0,0],"pop":[50,50,100,10]}},
            "questdisplayorder":[1002,11004,5555,1000,1001],"questrecommendationorder":[1001,1000],"serverSetting":{"recommendQuestMaxLevel":200}}
            """)!.Table;
        TestStage.GiveSeed();
        Model.initQuestData();
        Model.createDisplayInfor();
    }

    /// <summary>
    /// The ids in the order of the groups, without the recommended quest.
    /// </summary>
    private static string Groups => string.Join(' ', Model.nonRecommandQuests.Values.SelectMany(group => group).Select(quest => quest.questId));
    private static long Number(params string[] path) => _Global.INT64(seed.At(path));

    [Fact]
    public void AQuestDoneInAnotherCityIsClaimedThereAndPaidHere()
    {
        // The level gift 11004 is in the display order too, but does not appear in the groups.
        Assert.Equal((1, 1000, true, 8, "1002"), (Model.GetQuestComp(), Model.recommandQuest!.questId, Model.recommandQuest.isFinish, Model.recommandQuest.cityId, Groups));
        var heard = 0;
        Model.getReward(1000, true, _ => heard++);
        Settle();
        // cid is the city where the goal is met and rcid the one that is paid.
        Assert.Equal(("cid=8 rcid=0 qid=1000 chrome=1", 1), (Server.Own("quest.php"), heard));
        // The reward is added to what was there: gems 5 + 10, might 100 + 7, units 0 + 30. Item 9
        // is listed with a count of 0 and stays at 0, and the title does not move.
        Assert.Equal("5 800 30 2 0 15 107 6", string.Join(' ', new[]
        {
            Resource.Instance.getCountForType(0, 0), Resource.Instance.getCountForType(2, 0), Number("units", "city0", "unt2"), Number("items", "i4201"), Number("items", "i9"),
            Number("player", "gems"), Number("player", "might"), Number("player", "title"),
        }.Select(number => number.ToString(CultureInfo.InvariantCulture))));
        // The claim is noted beside the older q7 and does not replace it.
        Assert.Equal(("1", "1"), (_Global.GetString(seed.At("quests", "q7")), _Global.GetString(seed.At("quests", "q1000"))));
        Assert.Equal(1000, Model.recommandQuest!.questId);         // whoever tells of the reward still finds it
        // Only now does the next quest move up. It is finished at once, since the reward brought
        // city 0 exactly the 30 units that 1001 wants.
        Model.createDisplayInfor();
        Assert.Equal((1001, true, 1), (Model.recommandQuest.questId, Model.recommandQuest.isFinish, Model.GetQuestComp()));
    }

    [Fact]
    public void WhatIsNoLongerDoneIsNotClaimed()
    {
        // The model still counts the quest as done from its last look. getReward judges again
        // before it asks the server, finds 3 of 20, and corrects the count.
        seed.Make("units", "city8", "unt2").Value = 3;             // they marched away
        Model.getReward(1000, null);
        Settle();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "quest.php");
        Assert.Equal(0, Model.GetQuestComp());
    }

    [Fact]
    public void AQuestForLandIsOpenAgainWhenThatIsGivenUp()
    {
        // With this goal and a tile of the same kind and level, quest 1002 is done beside 1000,
        // which makes two. Giving the tile up must lower the count without another initQuestData.
        Datas.Instance.questlist()!["q1002"] = JSONParse.ParseStatic("""{"objective":[7,10,4],"reward":[],"prerequisite":""}""")!;
        seed["wilderness"] = JSONParse.ParseStatic("""{"city0":{"t9":{"tileId":9,"tileType":10,"tileLevel":4}}}""");
        Model.initQuestData();
        Assert.Equal(2, Model.GetQuestComp());
        Attack.Instance.wildernessAbandon(9, 3, 4, null);
        Settle();
        Assert.Equal(1, Model.GetQuestComp());
    }

    [Fact]
    public void WhatWasClaimedIsNotClaimedAgain()
    {
        Model.getReward(1000, null);
        Settle();
        // The second call is turned down at once by its return value, although createDisplayInfor
        // has not run since the first.
        Assert.False(Model.getReward(1000, null));
        Settle();
        Assert.Single(Server.Asked, request => request.Endpoint == "quest.php");
    }

    [Fact]
    public void ARefusedClaimChangesNothing()
    {
        // Only the claim is refused. Nothing may be paid or noted beforehand, or it would remain
        // after the refusal.
        Server.Answer = endpoint => endpoint == "quest.php" ? """{"ok":false,"error_code":"401","msg":"no"}""" : """{"ok":true}""";
        Model.getReward(1000, null);
        Settle();
        Assert.Equal((1, 5), (Model.GetQuestComp(), Number("player", "gems")));
        Assert.Null(seed.At("quests", "q1000"));
    }

    [Fact]
    public void ALateGiftTakesNoLevelAwayAndLeavesTheListAlone()
    {
        Model.giveRewards(11004);
        Assert.Equal(6, Number("player", "title"));
        // The gift is for level 4: it lifts a title of 3 to 4, but left the 6 above as it was.
        seed.Make("player", "title").Value = 3;
        Model.giveRewards(11004);
        Assert.Equal(4, Number("player", "title"));
        seed.Make("player", "title").Value = 9;
        // The player's 9 must not find its way into the reward read from the quest list, which
        // still says 4.
        Assert.Equal(4, Model.rewards(11004).Single().count);
    }

    [Fact]
    public void AStartForgetsWhatWasClaimedMeanwhile()
    {
        // The claim is written straight into the seed, past the model. A new start must read it
        // there, drop 1000 and let 1001 take its place.
        seed.Make("quests", "q1000").Value = "1";
        Model.initQuestData();
        Model.createDisplayInfor();
        Assert.Equal((1001, "1002"), (Model.recommandQuest!.questId, Groups));
    }

    [Fact]
    public void TroopsWhoComeHomeAreCountedAtOnce()
    {
        // The updater must be given the seed before it can write answers into it. The first answer
        // leaves city 8 with 19, one short of the goal; the second gives city 0 25, so the quest
        // is done there instead.
        UpdateSeed.Instance.init(seed);
        UpdateSeed.Instance.autoUpdateResult(JSONParse.ParseStatic("""{"ok":true,"city_unit_count":{"c8":{"u2":19}}}""")!);
        Assert.Equal(0, Model.GetQuestComp());
        UpdateSeed.Instance.autoUpdateResult(JSONParse.ParseStatic("""{"ok":true,"city_unit_count":{"c0":{"u2":25}}}""")!);
        Assert.Equal(1, Model.GetQuestComp());
    }

    [Fact]
    public void WhoOpensTheLastChestHasDoneThat()
    {
        seed["questdisplayorder"] = JSONParse.ParseStatic("[999020]");
        // With a single chest left the quest is still open. Using it empties the stock, and the
        // count follows without another initQuestData.
        seed.Make("items", "i10020").Value = 1;
        Model.initQuestData();
        Assert.Equal(0, Model.GetQuestComp());
        MyItems.Instance.Use(Constant.ItemId.PackedChest);
        Settle();
        Assert.Equal(1, Model.GetQuestComp());
    }

    [Fact]
    public void LandIsCountedAsSoonAsItIsWonOrLost()
    {
        seed["questdisplayorder"] = JSONParse.ParseStatic("[1003]");
        Model.initQuestData();
        UpdateSeed.Instance.init(seed);
        // Quest 1003 takes land of any kind from level 2 on, so this tile just suffices.
        Land("{\"t3\":{\"tileId\":3,\"tileType\":50,\"tileLevel\":2}}");
        Assert.Equal(1, Model.GetQuestComp());
        Land("{}");
        Assert.Equal(0, Model.GetQuestComp());

        // An answer holds all the land of the city, so an empty one means that the tile is lost.
        static void Land(string tiles) => UpdateSeed.Instance.autoUpdateResult(JSONParse.ParseStatic($"{{\"ok\":true,\"cityWilderness\":{{\"city0\":{tiles}}}}}")!);
    }
}
