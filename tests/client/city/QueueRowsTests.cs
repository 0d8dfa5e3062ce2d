/*
 * Checks the overlay's job lists by the rows they show and the height they take. The tests settle
 * a sample city, push the overlay and step the stage by hand, because rows and heights follow only
 * as frames pass. Rows folds the visible rows of the building list into one string, and
 * GameMain.unixtime is moved on to end a job.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The overlay's lists of running jobs.</summary>
public sealed class QueueRowsTests : MenuTest
{
    private MainChrom Overlay => MenuMgr.Instance.mainChrom!;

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
        Overlay.AddBuildProgress(SampleCity.Work(2, 5, 5, 4, 100));
        Frames(3);
        Assert.Equal("Cottage (Lv.5) 1m40s", Rows);
        Assert.Equal(57, Overlay.buidingList!.rect.Height);
        // The job was given 100 seconds, told as 1m40s, so 101 more puts the clock just past its
        // end.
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
        Overlay.ClickTrainQueue();
        Overlay.ClickMarchQueue();                        // too soon: nothing happens
        Frames(60);
        Assert.Same(Overlay.trainList, Overlay.myCurProgressList);
        Assert.False(Overlay.trainList!.IsHide());
        // A second click on the open tab folds it up; the 60 frames before it (1.2 seconds) let
        // the opening finish.
        Overlay.ClickTrainQueue();
        Frames(30);
        Assert.True(Overlay.trainList.IsHide());
        Assert.Equal(0, Overlay.trainList.rect.Height);
    }

    private void Frames(int count)
    {
        for (var i = 0; i < count; i++) Stage.Step(0.02f);
    }
}
