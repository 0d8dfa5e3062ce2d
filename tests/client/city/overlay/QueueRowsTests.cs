/*
 * Checks the overlay's lists of running jobs: which rows they hold, how high they are, and when a
 * row's button takes a click. Tests settle the sample city, push "MainChrom", add jobs through the
 * overlay, and let time pass with Frames(), whose steps are 0.02 seconds. Two clocks are at work:
 * frames move animations and the lists' updates, while the jobs' remaining time follows
 * GameMain.unixtime, which a test moves by hand before calling calcRemainingTime(). March(),
 * Watch() and Press() build an army, rest the pointer on a row's button and click it.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The overlay's lists of running jobs.</summary>
public sealed class QueueRowsTests : MenuTest
{
    private MainChrom Overlay => MenuMgr.Instance.mainChrom!;

    /// <summary>
    /// Reads the visible rows from top to bottom. A ProgressSlot is a job and gives its title;
    /// another kind of ListItem is a proposal to start one and reads "offer".
    /// </summary>
    private string Rows => string.Join("; ", Overlay.buidingList!.items!.OfType<ListItem>().Where(row => row.visible).Select(row => row switch
    {
        ProgressSlot job => job.title!.txt,
        _ => "offer",
    }));

    [Fact]
    public void AJobHasItsRowUntilItEnds()
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(3);
        Assert.Equal("offer", Rows);                      // an academy stands, and nothing is studied
        // The last argument is the time left: 100 seconds, shown as 1m40s. The job takes the place
        // of the offer.
        Overlay.AddBuildProgress(SampleCity.Work(2, 5, 5, 4, 100));
        Frames(3);
        Assert.Equal("Cottage (Lv.5) 1m40s", Rows);
        // One row is 57 high, so the height also proves that no second row is there.
        Assert.Equal(57, Overlay.buidingList!.rect.Height);
        // One second past the end. Moving the clock is not enough: the job works out its remaining
        // time in the next line, and the list drops its row in the frames after that.
        GameMain.unixtime += 101;
        BuildingQueueMgr.instance.first(0)!.calcRemainingTime();
        Frames(3);
        Assert.Equal("offer", Rows);
    }

    [Fact]
    public void AnotherTabClosesOneListAndOpensTheOther()
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(3);
        // The first click opens the list, and a click on another tab while it is opening is
        // ignored. After 60 frames, or 1.2 seconds, a second click on the same tab closes it, down
        // to a height of 0.
        Overlay.ClickTrainQueue();
        Overlay.ClickMarchQueue();                        // too soon: nothing happens
        Frames(60);
        Assert.Same(Overlay.trainList, Overlay.myCurProgressList);
        Assert.False(Overlay.trainList!.IsHide());
        Overlay.ClickTrainQueue();
        Frames(30);
        Assert.True(Overlay.trainList.IsHide());
        Assert.Equal(0, Overlay.trainList.rect.Height);
    }

    /// <summary>Each change of the queues makes the list anew.</summary>
    [Fact]
    public void TheOfferToTrainStandsStill()
    {
        SampleCity.Settle("""{"buildings": {"city0": {"pos9": ["13", "3", "9", "9009"]}}}""");
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(3);
        // Makes the list anew while nothing is being trained. After a single frame the offer has
        // to be there once, neither doubled nor gone.
        Overlay.AddTrainProgress();
        Frames(1);
        Assert.Equal(1, Overlay.trainList!.GetItemsCnt());
    }

    /// <summary>Eleven tiles have eleven rows: none is taken from another.</summary>
    [Fact]
    public void EachJobHasARowOfItsOwnAndRowsServeAgain()
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(3);
        var tiles = Enumerable.Range(1, 11).Select(id => new WildernessVO { id = id, itemName = "Lake", classType = QueueType.WildernessQueue, timeRemaining = 100 }).ToList();
        foreach (var tile in tiles) Overlay.AddConqueredWild(tile);
        Frames(40);
        Assert.Equal((Overlay.exploreList, "11"), (Overlay.myCurProgressList, Overlay.exploreNote!.txt));
        var first = Overlay.exploreList!.getItem(0);
        // Distinct() compares the row objects, so a row handed out for two tiles would lower the
        // count below 11.
        Assert.Equal(11, Overlay.exploreList.items!.Distinct().Count());
        // A tile that is ready loses its row. Ten rows of 57 remain, which makes 570.
        tiles[0].tileStatus = WildernessVO.Ready;
        Frames(2);
        Assert.Equal((10, 570f), (Overlay.exploreList.GetItemsCnt(), Overlay.exploreList.rect.Height));
        Overlay.AddConqueredWild(new WildernessVO { id = 12, itemName = "Hill", classType = QueueType.WildernessQueue, timeRemaining = 100 });
        // The row that was given up first is used again for the new tile and now stands last, at
        // index 10, instead of at index 0.
        Assert.Same(first, Overlay.exploreList.getItem(10));
    }

    /// <summary>Only searching parties and rallies have a button in front of their row.</summary>
    [Theory]
    [InlineData(Constant.MarchType.ATTACK, false)]
    [InlineData(Constant.MarchType.SURVEY, true)]
    public void WhereARowShowsNothingTheCityIsClicked(int type, bool hasButton)
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(3);
        March(type, Constant.MarchStatus.OUTBOUND);
        var rows = Overlay.marchList!.rect;
        // 20 from the left is in front of the row, where a button may stand; 80 is on the row
        // itself. Where Covers() is false, the click goes through to the city.
        Assert.Equal((hasButton, true), (Overlay.marchList.Covers(new(rows.X + 20, rows.Y + 20)), Overlay.marchList.Covers(new(rows.X + 80, rows.Y + 20))));
    }

    /// <summary>The way there may have taken a second only, and the way back may lie before them.</summary>
    [Fact]
    public void WhoeverCampsHasAFullBar()
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(3);
        // The way lasts from -1 to 0, a single second, and the return time is still 300 seconds
        // ahead. The bar must read 1 of 1 whatever these times would give.
        March(Constant.MarchType.ATTACK, Constant.MarchStatus.DEFENDING, begun: -1, arrives: 0);
        var row = (ProgressSlot)Overlay.marchList!.getItem(0)!;
        // The bar gets its values while the row is drawn, so a repaint has to come before they are
        // read.
        Stage.Gui!.Pass(new(GuiEventKind.Repaint), row.Draw);
        Assert.Equal((1f, 1f), (row.progressBar.maxValue, row.progressBar.curValue));
    }

    /// <summary>A click that was meant to speed an army up, and came when it had just arrived, would send it home again.</summary>
    [Fact]
    public void WhatARowsButtonDoesNewTakesNoClickAtOnce()
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(3);
        var march = March(Constant.MarchType.REINFORCE, Constant.MarchStatus.OUTBOUND);
        var row = (ProgressSlot)Overlay.marchList!.getItem(0)!;
        var (button, clicks) = (row.btnSelect!, 0);
        // Replaces what the button would do by a counter, so that a click that gets through is
        // seen and sends nothing.
        button.OnClickWithParam = _ => clicks++;
        // The row has to be drawn once with its earlier action under the pointer, or there would
        // be no change of meaning to notice.
        Watch(row, 1);
        march.marchStatus = Constant.MarchStatus.DEFENDING;
        march.calcRemainingTime();
        // Two frames, 0.04 seconds, are enough for the new text but not for the button to take a
        // click again. After the 60 frames further down it does.
        Watch(row, 2);
        Assert.Equal(Datas.getArString("Common.Recall"), button.txt);
        Press(row);
        Assert.Equal(0, clicks);
        Watch(row, 60);
        Press(row);
        Assert.Equal(1, clicks);
    }

    /// <summary>The next row comes to the place of an army that is home, with "Recall" where "Speed up" was.</summary>
    [Fact]
    public void AClickOnARowThatHasJustGoneCallsNobodyElseHome()
    {
        SampleCity.Settle();
        MenuMgr.Instance.PushMenu("MainChrom", null, "trans_immediate");
        Frames(3);
        var comesHome = March(Constant.MarchType.ATTACK, Constant.MarchStatus.RETURNING, id: 1);
        March(Constant.MarchType.REINFORCE, Constant.MarchStatus.DEFENDING, id: 2);
        // The row is taken while it is still second, so that the test can follow the same object
        // when it moves up to index 0.
        var (stays, clicks) = ((ProgressSlot)Overlay.marchList!.getItem(1)!, 0);
        stays.btnSelect!.OnClickWithParam = _ => clicks++;
        comesHome.marchStatus = Constant.MarchStatus.INACTIVE;
        // After 5 frames the row has moved up and its click is dropped. With the frame in Press()
        // and 25 more, 0.62 seconds have passed and the click counts.
        Frames(5);
        Assert.Same(stays, Overlay.marchList.getItem(0));
        Press(stays);
        Assert.Equal(0, clicks);
        Frames(25);
        Press(stays);
        Assert.Equal(1, clicks);
    }

    /// <summary>
    /// The times begun and arrives are seconds from now, so by default an army is halfway. The
    /// doubled dollar sign lets single braces stand for JSON. The remaining time is worked out
    /// before the row is made, and 60 frames let the list finish opening. The same object is
    /// returned, so that a test can change its status later.
    /// </summary>
    private MarchVO March(int type, int status, int id = 1, int begun = -100, int arrives = 100)
    {
        var march = new MarchVO();
        march.mergeDataFrom(JSONParse.ParseStatic($$"""
            {"marchId":{{id}},"marchType":{{type}},"marchStatus":{{status}},"fromCityId":0,"toXCoord":4,"toYCoord":4,
            "marchUnixTime":{{GameMain.unixtime + begun}},"destinationUnixTime":{{GameMain.unixtime + arrives}},"returnUnixTime":{{GameMain.unixtime + 300}}}
            """)!);
        march.calcRemainingTime();
        Overlay.addMarchProgress(march);
        Frames(60);
        return march;
    }

    /// <summary>
    /// Draws the row and runs a frame after the press, so that a click that is accepted has been
    /// counted when this returns.
    /// </summary>
    private void Press(ProgressSlot row)
    {
        row.btnSelect!.Press();
        Stage.Gui!.Pass(new(GuiEventKind.Repaint), row.Draw);
        Frames(1);
    }

    /// <summary>Frames in which the pointer rests on the row's button.</summary>
    private void Watch(ProgressSlot row, int frames)
    {
        for (; frames > 0; frames--)
        {
            Frames(1);
            // The button's rect is relative to its row, so the row's position is added to get the
            // pointer's place.
            Stage.Gui!.Pass(new(GuiEventKind.Repaint, row.rect.Position + row.btnSelect!.rect.Center), row.Draw);
        }
    }

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++) Stage.Step(0.02f);
    }
}
