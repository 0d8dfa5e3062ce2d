/*
 * Tests what the alliance shop shows and sells, depending on membership, the stage of the war and
 * the speed of the clicks. The constructor reads the tables, fills the inventory and makes the
 * player a member of alliance 12 at level 9; the tests change one of these and look at the drawn
 * texts or the requests. War, which the tests of the skill page use too, sets the shared event's
 * schedule relative to the game's clock.
 */
namespace Highmarch.Client.Tests;

/// <summary>The shop in which members spend their points.</summary>
public sealed class AllianceShopTests : PlayedScreensTest
{
    public AllianceShopTests()
    {
        SampleCity.Read<GDS_AllianceShopItem>();
        SampleCity.Read<GDS_AllianceUpgrade>();
        SampleCity.Read<GDS_AllianceSkill>();
        GameMain.Ava.Inventory.Init();
        Alliance.Instance.SetMyAlliance(12, null, 1);
        Server.Messages["allianceSkillInfo.php"] = new PBMsgAllianceSkillInfo();
        GameMain.Ava.Alliance.Level = 9;
    }

    [Fact]
    public void WhoClosesTheShopBeforeTheSkillsAreToldHearsNothingOfThem()
    {
        var line = new TaskCompletionSource();
        // The shop opens and closes while the skills are still on their way, so their answer meets
        // a screen that is gone; it must bring up neither a menu nor a report.
        Server.Line = line.Task;
        Open("AvaShopMenu", null);
        MenuMgr.Instance.PopMenu("AvaShopMenu");
        Frames();
        line.SetResult();
        Frames();
        Assert.Equal(("MainChrom", ""), (Top, Reports));
    }

    /// <summary>While alliances prepare, a badge counts what a member may still buy.</summary>
    [Theory, InlineData(12, true), InlineData(0, false)]
    public void OnlyMembersAreToldHowMuchTheyMayBuy(int alliance, bool told)
    {
        Alliance.Instance.SetMyAlliance(alliance, null, 1);
        // With the end 4500 seconds away, preparation began 400 seconds ago and matching starts in
        // 600, so the alliances are preparing.
        War.Ends(4500);
        Open("AvaShopMenu", null);
        Assert.Equal((told, !told), (Shown.Contains(_Global.GetString(GameMain.Ava.Inventory.CanBuyBasicCount)), Shown.Contains(Text("Allianceshop.nomemberdesc"))));
    }

    [Fact]
    public void WhoIsPutOutSeesNoGoodsAnyMore()
    {
        Open("AvaShopMenu", null);
        Assert.DoesNotContain(Text("Allianceshop.nomemberdesc"), Shown);
        Alliance.Instance.SetMyAlliance(0, null, 0);
        // The shop is open already; one second and two frames must be enough for it to follow.
        GameMain.unixtime++;
        Frames(2);
        Assert.Contains(Text("Allianceshop.nomemberdesc"), Shown);
    }

    /// <summary>Points are earned slowly, and nothing asks before they go.</summary>
    [Fact]
    public void TwoQuickClicksBuyOneThing()
    {
        GameMain.Ava.Player.ExpendablePoint = 5000;
        Server.Messages["allianceShopBuy.php"] = new PBMsgAllianceShopBuy { itemId = 3, itemCount = 1, eap = 4940 };
        Open("AvaShopMenu", null);
        // The spot is kept for all three clicks, as a player's finger would stay there.
        var buy = Stage.Gui!.Drawn.First(it => it.Text == Text("Common.Buy")).Area.Center;
        // The numbers are frames to wait after a click and purchases so far. The second click
        // comes 25 frames after the first and buys nothing; the third comes 40 frames after the
        // second and buys again.
        foreach (var (pause, bought) in ((int, int)[])[(25, 1), (40, 1), (10, 2)])
        {
            Click(buy);
            Frames(pause);
            Assert.Equal(bought, Requests.Count(request => request == "allianceShopBuy.php"));
        }
    }

    [Fact]
    public void WhoStandsInTheShopWhenTheWarEndsCanBuy()
    {
        // The end is 100 seconds away and the frozen time began 3500 seconds ago, so the battle is
        // on. With -1000 it is over, and the rewards come in 4000 seconds.
        War.Ends(100);
        Open("AvaShopMenu", null);
        Assert.Equal((true, false), (Shown.Contains(Text("Allianceshop.basicshop_BuyingPohibitedDuringTheBattle")), Shown.Contains(Text("Common.Buy"))));
        War.Ends(-1000);
        Frames(2);
        Assert.Equal((false, true), (Shown.Contains(Text("Allianceshop.basicshop_BuyingPohibitedDuringTheBattle")), Shown.Contains(Text("Common.Buy"))));
    }
}

/// <summary>The war of the alliances, as far as their own screens heed it.</summary>
internal static class War
{
    /// <summary>The schedule says that the battle ends after so many seconds, or has ended so long ago.</summary>
    public static void Ends(int after)
    {
        var end = GameMain.unixtime + after;
        // The stages are counted back from the end, so one number places the present in any of
        // them.
        GameMain.Ava.Event.OnAvaEventOK(new() {
            actId = 12, prepareTime = end - 4900, matchTime = end - 3900, startTime = end - 3720, frozenTime = end - 3600, endTime = end, rewardTime = end + 5000 });
    }
}
