/*
 * Plays the hospital from its buttons to the request and back to the wounded, the queue and the
 * stores. OpenHospital settles a seed and opens the menu, Choose opens one of its pop-ups and sets
 * a count, and the tests press the button that orders. The faked server answers hospitalCure.php
 * with a queue number, an end and a cost in wood, which the client then has to book. Left, Queue
 * and Wood read the state afterwards. HealQueue and Resource are single instances shared with the
 * screens, so tests change them directly to let time pass or stores shrink.
 */
namespace Highmarch.Client.Tests;

/// <summary>Wounded are healed and sent away as the player does it.</summary>
public sealed class HospitalScreensTests : PlayedScreensTest
{
    private const string Wounded = """{"hospital_data": {"c0": {"unit4": 40, "unit1": 100} } }""";

    private static HealQueue Queue => HealQueue.Instance;
    /// <summary>
    /// Those who wait for healing in city 0, as "troop:count". Whoever is being healed is no longer
    /// among them: 15 of 40 in healing leave 4:25.
    /// </summary>
    private static string Left => string.Join(' ', HospitalMenu.GetWoundedInHospital(0).Select(one => $"{one.troopId}:{one.troopCount}"));
    private static long Wood => Resource.Instance.getCountForType(2, 0);

    /// <summary>All that is healed here takes as long as the server says.</summary>
    public HospitalScreensTests() => Server.Answer = endpoint => endpoint != "hospitalCure.php" ? """{"ok":true}"""
        : $$"""{"ok":true,"queueId":"{{7 + Queue.Queue.Count}}","startTime":{{GameMain.unixtime}},"endTime":{{GameMain.unixtime + 600}},"costRs2":30}""";

    private void OpenHospital(string changes = Wounded)
    {
        HospitalStates.Settle(changes);
        Queue.updateQueue();
        // Has to be set before the menu opens, as it says on which page it starts.
        HospitalMenu.gm_startPageIndex = 1;
        Open("HospitalMenu", Building.Instance.buildingInfo(6, Constant.Building.HOSPITAL));
    }

    /// <summary>
    /// The button's text opens the pop-up, which is then the top menu; the other kinds are set to
    /// 0.
    /// </summary>
    private void Choose(string button, int troop, int count)
    {
        Press(Text(button));
        ((ChooseTroopsMenu)MenuMgr.Instance.getMenu(Top)!).Choose(row => row.troopId == troop ? count : 0);
        Frames(2);
    }

    /// <summary>From the troops of a battle that the player's city fought, and not from those of others.</summary>
    [Theory]
    [InlineData(0, 10, true)]
    [InlineData(0, 0, false)]
    [InlineData(11272101, 10, false)]
    public void AReportLeadsToTheWounded(int city, int wounded, bool leads)
    {
        HospitalStates.Settle(Wounded);
        Open("SubEmailDetail", new DetailObj.Report(
            JSONParse.ParseStatic($$"""{"fght": {"s1": {"u4": {"a0": 50, "a1": 30, "a2": 20, "a3": {{wounded}} } }, "s0": {} } }""")!,
            JSONParse.ParseStatic($$"""{"marchtype": 4, "atkCityId": {{city}}, "atknm": "Rowan"}""")));
        Assert.Equal(leads, Shown.Contains(Text("Hospital.Healbutton")));
        if (!leads) return;
        Press(Text("Hospital.Healbutton"));
        Assert.Equal("HospitalHealPopMenu", Top);
    }

    /// <summary>A battle ends while he chooses.</summary>
    [Theory]
    [InlineData("Hospital.Healbutton")]
    [InlineData("Hospital.Dismiss_Button")]
    public void WhoIsWoundedMeanwhileCanBeChosen(string button)
    {
        OpenHospital();
        Choose(button, 4, 15);
        // The seed is changed behind the pop-up's back, without a notification. It has to find the
        // new numbers by itself as time goes on, keep the 15 already chosen, and put troop 3
        // between 1 and 4.
        var wounded = GameMain.Instance.getSeed().At("hospital_data", "c0")!;
        wounded["unit4"] = new(60);
        wounded["unit3"] = new(7);
        GameMain.unixtime++;
        Frames(3);
        var rows = ((ChooseTroopsMenu)MenuMgr.Instance.getMenu(Top)!).Rows.ToArray();
        Assert.Equal("1:0/100 3:0/7 4:15/60", string.Join(' ', rows.Select(row => $"{row.troopId}:{row.selectCount}/{row.troopCount}")));
    }

    [Fact]
    public void AHealingStartsAndAnotherOneFollowsForGems()
    {
        OpenHospital();
        var wood = Wood;
        Choose("Hospital.Healbutton", 4, 15);
        Press(Text("Hospital.Healbutton"));
        Assert.Equal("cid=0 u4=15", Server.Own("hospitalCure.php"));
        Assert.Equal(("HospitalMenu", "1:100 4:25", 15, 7), (Top, Left, Queue.TotalInHealCountInCurrentCity, Queue.First(0)!.id));
        Assert.True(Wood < wood);
        // The amount shown and the one in the seed must agree, or the next reckoning from the seed
        // would bring the wood back.
        Assert.Equal(Wood, Resource.Instance.getCountForTypeInSeed(2, 0));

        Choose("Hospital.Healbutton", 1, 30);
        Press(Text("Hospital.Healbutton"));
        // While one healing runs, the second order is held back and a dialog offers to finish the
        // first for gems. So there is still one request.
        Assert.Single(Requests, "hospitalCure.php");
        // The button's text holds more than these words, so it is looked up by a part of it and
        // pressed by the whole.
        Press(Stage.Gui!.Drawn.Last(it => it.Text.Contains(Text("SpeedUp.BuyInstantFinish"))).Text);
        Assert.Contains("act=14", Server.Own("speedupUseGems.php"));
        Assert.Equal("cid=0 u1=30", Server.Own("hospitalCure.php"));
        // 30 and not 45: the first healing was finished before the second was booked.
        Assert.Equal(("HospitalMenu", "1:70 4:25", 30), (Top, Left, Queue.TotalInHealCountInCurrentCity));
    }

    /// <summary>When the end is told, the healing still counts.</summary>
    [Fact]
    public void AnEndIsSeen()
    {
        OpenHospital();
        // The label stands before the numbers, hence the comparison with the end of the text.
        string InHealing(int count) => Datas.getArStringWithParams("Hospital.HealingAmount", count, 940);
        Queue.AddQueue(7, 0, GameMain.unixtime, GameMain.unixtime + 1, [new(1, 20)]);
        Frames(3);
        Assert.Contains(Shown, text => text.EndsWith(InHealing(20), StringComparison.Ordinal));
        // The clock reaches the end and updateQueue reports it. A page that took its number just
        // at that report would go on showing 20.
        GameMain.unixtime++;
        Queue.updateQueue();
        Frames(3);
        Assert.Contains(Shown, text => text.EndsWith(InHealing(0), StringComparison.Ordinal));
    }

    /// <summary>
    /// Queue.Queue holds the healings of the current city. After 3 s number 7 is over and 8 still
    /// runs; after 5 s city 0 has none, though 9 goes on in city 5 and must not keep this hospital
    /// open. After 7 s that one has ended too, while the new number 10 has opened the hospital
    /// again.
    /// </summary>
    [Fact]
    public void TheHospitalRestsWhenNobodyIsHealedThereAnyMore()
    {
        HospitalStates.Settle(Wounded);
        var hospital = WorkingBuilding.At(6);
        foreach (var (id, city, seconds) in ((int, int, int)[])[(7, 0, 2), (8, 0, 4), (9, 5, 6)])
            Queue.AddQueue(id, city, GameMain.unixtime, GameMain.unixtime + seconds, [new(1, 20)]);
        // Tuples are evaluated from left to right, so the time has passed before the state is
        // read.
        Assert.Equal((1, "Open"), (LeftAfter(3), hospital.State));
        Assert.Equal((0, "Close"), (LeftAfter(2), hospital.State));
        Queue.AddQueue(10, 0, GameMain.unixtime, GameMain.unixtime + 60, [new(1, 20)]);
        Assert.Equal((1, "Open", 0), (LeftAfter(2), hospital.State, Queue.GetQueueByCityId(5).Count));

        int LeftAfter(int seconds)
        {
            for (; seconds > 0; seconds--)
            {
                GameMain.unixtime++;
                Queue.updateQueue();
            }
            return Queue.Queue.Count;
        }
    }

    /// <summary>
    /// The first row holds 100 wounded, so 755 is cut to 100 and 75 is taken as it is.
    /// </summary>
    [Theory]
    [InlineData("key Backspace type 3", 3)]
    [InlineData("type 7 type 5", 75)]
    [InlineData("type 7 type 5 type 5", 100)]
    public void ANumberIsWritten(string track, long count)
    {
        OpenHospital();
        Press(Text("Hospital.Healbutton"));
        Write(track);
        Assert.Equal(count, ((ChooseTroopsMenu)MenuMgr.Instance.getMenu(Top)!).Rows[0].selectCount);
    }

    [Fact]
    public void GemsHealAtOnce()
    {
        OpenHospital();
        var (wood, gems) = (Wood, Payment.Instance.Gems);
        Choose("Hospital.Healbutton", 4, 15);
        Press(Text("Hospital.InstantHealbutton"));
        // The wood is read from what Update works out, so it has to run before the comparison.
        Resource.Instance.Update();
        // Gems and items depend on the price, so just their form is checked; the city and the
        // troops have to match exactly.
        Assert.Matches("^isInstance=1 gems=[0-9]+ ilist=[0-9,]+ cid=0 u4=15$", Server.Own("hospitalCure.php"));
        // No queue is left behind, and the wood falls by the 30 that the server names.
        Assert.Equal(("HospitalMenu", "1:100 4:25", 0, wood - 30), (Top, Left, Queue.TotalInHealCountInCurrentCity, Wood));
        Assert.True(Payment.Instance.Gems < gems);
    }

    /// <summary>Stores may shrink while the pop-up is open: the price follows. Once it was agreed to, it stays.</summary>
    [Fact]
    public void ThePriceIsThatOfTheMomentInWhichItWasAccepted()
    {
        OpenHospital("""{"hospital_data": {"c0": {"unit4": 900} } }""");
        Choose("Hospital.Healbutton", 4, 900);
        var popup = (HospitalHealPopMenu)MenuMgr.Instance.getMenu(Top)!;
        var price = Price();
        // With empty stores the gems have to cover the goods as well as the time.
        Have(0);
        Assert.True(Price() > price);

        price = Price();
        // With this set to 1, the press leads to a dialog that asks first, and no request has gone
        // out yet.
        GameMain.Instance.getSeed()["gemCostMsgNum"] = new(1);
        Press(Text("Hospital.InstantHealbutton"));
        Assert.DoesNotContain("hospitalCure.php", Requests);
        // The stores fill while the dialog is open. The pop-up behind it shows a lower price, but
        // the request and the gems taken must keep to the one that the player was asked about.
        Have(1_000_000);
        MenuMgr.Instance.sendNotification("speedup_items_updated", null);
        Assert.True(Price() < price);
        var gems = Payment.Instance.Gems;
        ((SpeedUpDialog)MenuMgr.Instance.getMenu("SpeedUpDialog")!).btnConfirm.Click();
        Frames();
        Assert.StartsWith($"isInstance=1 gems={price} ", Server.Own("hospitalCure.php"), StringComparison.Ordinal);
        Assert.Equal(gems - price, Payment.Instance.Gems);

        int Price() => _Global.INT32(popup.m_healGems.txt.Replace(",", "", StringComparison.Ordinal));

        void Have(long count)
        {
            // Stores are changed by a difference, so the present amount is subtracted to end up at
            // exactly count.
            foreach (var resource in (int[])[0, 1, 2, 3, 4]) Resource.Instance.addToSeed(resource, count - Resource.Instance.getCountForType(resource, 0), 0);
            Resource.Instance.UpdateRecInfo();
            Resource.Instance.Update();
            Frames(3);
        }
    }

    /// <summary>A healing that follows another one at once has a bar and a number of its own.</summary>
    [Fact]
    public void TheBarIsThatOfTheHealingThatRuns()
    {
        OpenHospital();
        var row = ((HospitalMenu)MenuMgr.Instance.getMenu("HospitalMenu")!).trainItem;
        foreach (var (id, seconds, troops) in ((int, int, int)[])[(7, 100, 20), (8, 600, 35)])
        {
            // Empties the queue, and the next healing is added before a frame is drawn. The page
            // thus sees no pause between the two, and has to notice the change from the healing
            // itself.
            HealQueue.Instance.init(GameMain.Instance.getSeed());
            // Started 10 s ago, so the bar stands at 10 of 100 and then at 10 of 600.
            Queue.AddQueue(id, 0, GameMain.unixtime - 10, GameMain.unixtime - 10 + seconds, [new(1, troops)]);
            Frames(3);
            Assert.Equal((seconds, 10, $"{troops}"), (row.progress.maxValue, row.progress.GetCurValue(), row.owned!.txt));
        }
    }

    /// <summary>As from a report of a battle there: its wounded, its hospital, its stores.</summary>
    [Theory]
    [InlineData("Hospital.Healbutton", "cid=5 u4=15", 15)]
    [InlineData("Hospital.InstantHealbutton", "cid=5 u4=15", 0)]
    public void AnotherCityHealsItsOwn(string button, string asked, int healing)
    {
        // The seed counts 3,600 for one unit in store: city 0 has 1,000 wood and city 5 has
        // 10,000. After the order city 0 must still have its 1,000 and its 7 wounded, while city 5
        // has paid at least the 30 that the server names, which leaves 9,970 at most.
        HospitalStates.Settle("""
            {"hospital_data": {"c5": {"unit4": 40}, "c0": {"unit4": 7} }, "buildings": {"city5": {"pos6": ["22", "1", "6", "9007"]} },
             "resources": {"city0": {"rec2": [3600000, 9, 0, 0]}, "city5": {"rec1": [36000000, 9, 0, 0], "rec2": [36000000, 9, 0, 0], "rec4": [36000000, 9, 0, 0]} } }
            """);
        Resource.Instance.UpdateRecInfo();
        Open("HospitalHealPopMenu", 5);
        ((ChooseTroopsMenu)MenuMgr.Instance.getMenu(Top)!).Choose(_ => 15);
        Frames(2);
        Press(Text(button));
        Assert.EndsWith(asked, Server.Own("hospitalCure.php"));
        Resource.Instance.Update();
        Assert.Equal((1000, "4:7", healing, 0), (Wood, Left, Queue.GetTotalInHealCountInCity(5), Queue.TotalInHealCountInCurrentCity));
        Assert.InRange(Resource.Instance.getCountForType(2, 5), 9000, 9970);
    }

    [Fact]
    public void OnlySoManyAreHealedAtOnce()
    {
        OpenHospital("""{"hospital_data": {"c0": {"unit1": 100} }, "buildings": {"city0": {"pos6": ["22", "1", "6", "9007"]} } }""");     // 80 at once
        // One more than fits: the client refuses by itself and sends nothing.
        Choose("Hospital.Healbutton", 1, 81);
        Press(Text("Hospital.Healbutton"));
        Assert.Equal(Text("Error.Overlimit"), Dialog);
        Assert.DoesNotContain("hospitalCure.php", Requests);
    }

    [Fact]
    public void TheDismissedAreAskedAboutFirst()
    {
        OpenHospital();
        Choose("Hospital.Dismiss_Button", 4, 40);
        Press(Text("Hospital.Dismiss_Button"));
        Assert.DoesNotContain("hospitalDismiss.php", Requests);
        Press(Text("Common.OK_Button"));
        Assert.Equal("cid=0 isDismiss=isDismiss u4=40", Server.Own("hospitalDismiss.php"));
        Assert.Equal(("HospitalMenu", "1:100"), (Top, Left));
    }

    [Fact]
    public void ARefusalChangesNothing()
    {
        OpenHospital();
        // Set after the menu is open, so that the refusal meets the order. The pop-up stays with
        // its choice, and neither the wounded nor the queue may change.
        Server.Answer = _ => """{"ok":false,"error_code":"3","msg":"no","feedback":""}""";
        Choose("Hospital.Healbutton", 4, 15);
        Press(Text("Hospital.Healbutton"));
        Assert.Equal(("HospitalHealPopMenu", "1:100 4:40", 0), (Top, Left, Queue.TotalInHealCountInCurrentCity));
    }
}
