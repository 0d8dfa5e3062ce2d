/*
 * Drives the speed-up screen through the real menu manager, with a pointer that clicks on drawn
 * texts and a server that records each request. The constructor builds the menus, sets the clock
 * to 1,000,000 and opens the main page; Open then lays the speed-up screen over it for one job.
 * Frames lets animations and answers run, while the tests move GameMain.unixtime themselves, so
 * the time a job has left changes only where a test says so. Results are read from three places:
 * the texts drawn, the requests in Server, and the name of the menu on top.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Jobs made shorter on the screen for it.</summary>
public sealed class SpeedUpMenuTests : NetTest
{
    private readonly Pointer player;

    public SpeedUpMenuTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        GameMain.unixtime = 1_000_000;
        player = new(Stage, 0.02f);
        // Shown and the search for buttons read Drawn, so recording has to be on before the first
        // frame that a test looks at.
        Stage.Gui!.Recording = true;
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        SampleCity.Settle();
    }

    private static string Top => MenuMgr.Instance.GetCurMenuName();
    private string[] Shown => [.. Stage.Gui!.Drawn.Select(it => it.Text).Where(text => text.Length > 0)];

    private void Frames(int count = 60)
    {
        for (; count > 0; count--) player.Frame();
    }

    /// <summary>
    /// Sixty frames of 0.02 seconds give the zoom 1.2 seconds to end before anything is clicked. A
    /// null job is allowed, and the screen then has to close by itself.
    /// </summary>
    private void Open(QueueItem? job)
    {
        MenuMgr.Instance.PushMenu("SpeedUpMenu", job, "trans_zoomComp");
        Frames();
    }

    [Fact]
    public void AnItemShortensTheWorkAndTheBarRunsOn()
    {
        var job = SampleCity.Work(2, 5, 5, 4);
        Open(job);
        player.ClickOn("Use");                                      // the last one shown: a minute
        Frames(120);
        Assert.Equal("cid=0 iid=1 bid=9003", Server.Own("speedupConstruction.php"));
        // The job had 5,000 seconds left and the item takes 60 of them, so the end moves from
        // 1,005,000 to 1,004,940. The 4,940 seconds that remain are the 1h22m20s expected below.
        Assert.Equal((1_004_940, 11), (job.endTime, MyItems.Instance.countForItem(1)));
        Assert.Contains("Owned: 11", Shown);
        Assert.Contains("1h22m20s", Shown);
    }

    /// <summary>Each click on a button that is open uses one; until the next one counts, the button is grey.</summary>
    [Fact]
    public void AClickCountsOrTheButtonIsGrey()
    {
        Open(SampleCity.Work(2, 5, 5, 4));
        var counted = 0;
        for (var i = 0; i < 10; i++)
        {
            // The state is read before the click, because the click itself may turn the button
            // grey. The last "Use" is taken since that is the one ClickOn hits.
            var button = Stage.Gui!.Drawn.Where(it => it.Text == "Use").Select(it => it.Widget).OfType<Button>().Last();
            if (!button.disabled) counted++;
            player.ClickOn("Use");
            Frames(12);
        }
        // Ten clicks are made. At least two must count, which shows that the button opens again,
        // and at most nine, which shows that some click met it grey. The next line then ties each
        // counted click to one request.
        Assert.InRange(counted, 2, 9);
        Assert.Equal(counted, Server.Asked.Count(request => request.Endpoint == "speedupConstruction.php"));
    }

    [Fact]
    public void AnItemThatIsNotThereIsBoughtAndUsed()
    {
        var job = SampleCity.Work(2, 5, 5, 4);
        Open(job);
        player.ClickOn("Buy and use");                              // the golden one, at 80 gems: that is asked about
        Frames();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "buyItemBatch.php");
        player.ClickOn("Spend");
        Frames(120);
        Assert.Equal(("iid=5 buyitemamount=1", "cid=0 iid=5 bid=9003"), (Server.Own("buyItemBatch.php"), Server.Own("speedupConstruction.php")));
        // The 80 gems are gone, and the count is 0 because the item bought is used at once and
        // never stays in the bag.
        Assert.Equal((2400, 0), (Payment.Instance.DisplayGems, MyItems.Instance.countForItem(5)));
    }

    [Fact]
    public void ManyGemsForAStudyAreAskedAbout()
    {
        Research.Instance.instantResearch(5, 1, null, 300);
        Frames();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "research.php");
        player.ClickOn("Spend");
        Frames();
        // Only the start is compared, so "gems=3" matches the 300 without checking its last two
        // digits.
        Assert.StartsWith("cid=0 lv=1 tid=5 gems=3", Server.Own("research.php"));
    }

    /// <summary>On a day on which it costs less it is not asked about.</summary>
    [Fact]
    public void TheCutPriceIsWhatIsAskedAbout()
    {
        // The clock stands at 1,000,000, inside the offer from 100 to 2,000,000, so the item costs
        // 40 and not 80. Questions begin at 50 gems, so this purchase goes through without one.
        Server.Answer = endpoint => endpoint == "showShop.php"
            ? """{"ok":true,"data":{"shopOrder":[{"itemId":5,"origPrice":80}],"featureInfo":{"i5":{"price":40,"startTime":100,"endTime":2000000}}}}"""
            : """{"ok":true}""";
        Shop.Instance.updateShop = true;
        Open(SampleCity.Work(2, 5, 5, 4));
        player.ClickOn("Buy and use");
        Frames();
        Assert.Equal("iid=5 buyitemamount=1", Server.Own("buyItemBatch.php"));
    }

    /// <summary>He thinks about it until after midnight.</summary>
    [Fact]
    public void NobodyPaysMoreThanHeWasAsked()
    {
        // The offer of 60 ends at 1,000,100, which is 100 seconds after the page opens.
        Server.Answer = endpoint => endpoint == "showShop.php"
            ? """{"ok":true,"data":{"shopOrder":[{"itemId":5,"origPrice":80}],"featureInfo":{"i5":{"price":60,"startTime":100,"endTime":1000100}}}}"""
            : """{"ok":true}""";
        Shop.Instance.updateShop = true;
        Open(SampleCity.Work(2, 5, 5, 4));
        player.ClickOn("Buy and use");
        Frames();
        Assert.Contains(Shown, text => text.Contains("60", StringComparison.Ordinal));
        // Now it is 1,000,200 and the offer is over. Agreeing to 60 must not buy at 80: the first
        // "Spend" only leads to a new question with the new price, and the second one buys.
        GameMain.unixtime += 200;
        player.ClickOn("Spend");
        Frames();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "buyItemBatch.php");
        Assert.Contains(Shown, text => text.Contains("80 gems", StringComparison.Ordinal));
        Frames();
        player.ClickOn("Spend");
        Frames();
        Assert.Equal("iid=5 buyitemamount=1", Server.Own("buyItemBatch.php"));
    }

    [Fact]
    public void GemsEndTheWorkAndTheScreenGoes()
    {
        Open(SampleCity.Work(2, 5, 5, 4));
        player.ClickOn("25 to finish now");
        Frames(200);
        Assert.Equal("cid=0 act=1 gems=25 ilist=2,2,3 directBuyflag=0 dollar=", Server.Own("speedupUseGems.php"));
        // The job has left the queue and the main page is on top again, without a click to close
        // the screen.
        Assert.Equal((null, "MainChrom"), (BuildingQueueMgr.instance.first(0), Top));
    }

    /// <summary>A hero's rest has no clock of its own that runs while the page is open.</summary>
    [Fact]
    public void GemsPayTheTimeThatIsLeft()
    {
        Open(new MarchVO { classType = QueueType.MarchQueue, startTime = 999_000, endTime = 1_010_000, timeRemaining = 10_000 });
        // Of the 10,000 seconds 1,000 are left now, while timeRemaining was set once, to 10,000.
        // The price must come from the end time and the clock, or the player would pay for ten
        // times what he saves.
        GameMain.unixtime += 9_000;
        Frames(3);
        player.ClickOn(Shown.Single(text => text.EndsWith("finish now", StringComparison.Ordinal)));
        Frames();
        // The spaces on both sides keep a longer number with the same digits from matching.
        Assert.Contains($" gems={SpeedUp.Instance.getTotalGemCost(1000)} ", Server.Own("speedupUseGems.php"));
    }

    /// <summary>Impatient players click on until the screen has gone.</summary>
    [Fact]
    public void GemsAreSpentOnceHoweverOftenThePlayerClicks()
    {
        Open(SampleCity.Work(2, 5, 5, 4));
        // The button is held and clicked directly, not through the pointer, so the clicks still
        // reach it while the screen closes and after that.
        var button = ((SpeedUpMenu)MenuMgr.Instance.getMenu("SpeedUpMenu")!).instantFinishBtn;
        for (var i = 0; i < 200; i++)
        {
            button.Click();
            Frames(1);
        }
        Assert.Single(Server.Asked, request => request.Endpoint == "speedupUseGems.php");
        Assert.Equal("MainChrom", Top);
    }

    /// <summary>News tell that they gather now, for hours.</summary>
    [Fact]
    public void GatherersWhoHaveArrivedCloseTheScreen()
    {
        // The march arrives in 100 seconds. Later its status changes and its end moves to 12,000
        // seconds ahead, so the screen can't close because time ran out; it has to notice the new
        // status.
        var march = new MarchVO { marchType = Constant.MarchType.COLLECT, marchStatus = Constant.MarchStatus.OUTBOUND, startTime = 999_000, endTime = 1_000_100 };
        march.calcRemainingTime();
        Open(march);
        Assert.Equal("SpeedUpMenu", Top);
        (march.marchStatus, march.endTime) = (Constant.MarchStatus.DEFENDING, 1_012_000);
        Frames();
        Assert.Equal("MainChrom", Top);
    }

    [Fact]
    public void AJobThatHasEndedClosesTheScreen()
    {
        Open(null);
        Frames();
        Assert.Equal("MainChrom", Top);
        var job = SampleCity.Work(2, 5, 5, 4, 3);
        Open(job);
        player.ClickOn("Use");
        Frames();
        Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "speedupConstruction.php");      // it would come too late
        // The job had three seconds left, so four more put its end in the past.
        GameMain.unixtime += 4;
        Frames();
        Assert.Equal("MainChrom", Top);
    }

    [Fact]
    public void ThePriceFollowsMinutesLater()
    {
        // With 1,000 seconds left, one minute less (940) keeps the price, and ten more minutes
        // (340 left) change it.
        Open(SampleCity.Work(2, 5, 5, 4, 1000));
        var price = Shown.Single(text => text.EndsWith("finish now", StringComparison.Ordinal));
        GameMain.unixtime += 60;
        Frames(3);
        Assert.Contains(price, Shown);
        GameMain.unixtime += 600;
        Frames(3);
        Assert.DoesNotContain(price, Shown);
    }

    // March type, world boss: the items that are offered, and whether gems end it.
    [Theory]
    [InlineData(0, 0, "Tiny Hourglass", true)]
    [InlineData(10, 0, "Tiny Hourglass", true)]
    [InlineData(20, 0, "Sickle", false)]
    [InlineData(21, 0, "Spurs", false)]
    [InlineData(5, 7, "Spurs", false)]
    public void MarchesHaveItemsOfTheirOwn(int type, int boss, string item, bool gems)
    {
        Open(new MarchVO { classType = QueueType.MarchQueue, marchType = type, worldBossId = boss, startTime = 999_000, endTime = 1_000_900, timeRemaining = 900 });
        Assert.Contains(item, Shown);
        Assert.Equal(gems, Shown.Any(text => text.EndsWith("finish now", StringComparison.Ordinal)));
    }

    /// <summary>Only who agrees changes whether to be asked.</summary>
    [Theory]
    [InlineData(49, false, true, false)]
    [InlineData(50, false, false, false)]
    [InlineData(50, true, true, true)]
    public void ManyGemsAreAskedAbout(int price, bool agrees, bool spent, bool silentFromNowOn)
    {
        var done = false;
        GemSpending.Confirm(price, () => done = true);
        Frames();
        // Below 50 the action runs at once and there is no dialog to fetch.
        if (price >= 50)
        {
            var dialog = (SpeedUpDialog)MenuMgr.Instance.getMenu("SpeedUpDialog")!;
            // The box is ticked whether he agrees or closes. Closing must drop the tick along with
            // the purchase, so the third row alone ends with the hint switched off for good.
            dialog.toggle_button.selected = true;
            (agrees ? dialog.btnConfirm : dialog.btnClose!).Click();
            Frames();
        }
        Assert.Equal((spent, silentFromNowOn), (done, SpeedUp.GetSpeedUpIsOpenHint()));
    }
}
