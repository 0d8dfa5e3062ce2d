/*
 * Checks how a queue manager takes jobs, ends them by GameMain.unixtime and tells its hooks. The
 * nested Manager writes down what the hooks hear and sets the limit of the queues it creates; Add
 * and Left work on its queue 7. Time stands still until a test moves it, and Second moves it by
 * one and then updates the manager. Jobs are also tried alone, without a queue.
 */
namespace Highmarch.Client.Tests;

/// <summary>Jobs that end by the server's clock.</summary>
public sealed class QueueTests : IDisposable
{
    private const long Now = 1000;

    private readonly TestStage stage = new();
    private readonly Manager manager = new();

    public QueueTests() => GameMain.unixtime = Now;

    public void Dispose() => stage.Dispose();

    private sealed class Manager : BaseQueueMgr
    {
        public string Heard = "";
        public Action<QueueItem>? WhenDue;
        public int Most = -1;

        public override void queueItemAdded(QueueItem qItem, int qId) => Heard += $"+{qItem.id}";

        public override void queueItemRemoved(QueueItem qItem, int qId)
        {
            Heard += $"-{qItem.id}";
            WhenDue?.Invoke(qItem);
        }

        public override BaseQueue creatQueueClass(int qId) => new() { max_num = Most };
    }

    private bool Add(int id, long end) => manager.add2Queue(new() { id = id, startTime = Now - 10, endTime = end }, 7);

    private string Left => string.Join(' ', manager.getAndCreatQueue(7).GetData().Select(job => job.id));

    private void Second()
    {
        GameMain.unixtime++;
        manager.updateQueue();
    }

    [Fact]
    public void JobsLeaveInTheSecondInWhichTheyEnd()
    {
        // The tuple is evaluated from left to right, so the jobs are added in the order of their
        // ids. Job 4 ends at Now and is already due: Add returns false, and only the removal hook
        // hears of it.
        Assert.Equal((true, true, true, false), (Add(1, Now + 1), Add(2, Now + 2), Add(3, Now + 1), Add(4, Now)));
        Assert.Equal("+1+2+3-4", manager.Heard);
        Second();
        Assert.Equal(("+1+2+3-4-1-3", "2"), (manager.Heard, Left));
        Second();
        Assert.Equal("", Left);
    }

    /// <summary>
    /// Only a positive limit counts: with 1 the second job is turned away, while 0 and -1 let both
    /// in and the queue never reads as full.
    /// </summary>
    [Theory]
    [InlineData(1, "1")]
    [InlineData(0, "1 2")]
    [InlineData(-1, "1 2")]
    public void AFullQueueTakesNothing(int most, string left)
    {
        manager.Most = most;
        Add(1, Now + 9);
        Add(2, Now + 9);
        Assert.Equal((left, most == 1), (Left, manager.isQueueFull(7)));
    }

    [Fact]
    public void AHookMayChangeTheQueue()
    {
        foreach (var id in (int[])[1, 2, 3]) Add(id, Now + id);
        var queue = manager.getQueue(7)!;
        manager.WhenDue = job =>
        {
            // The ended job still holds index 0 while its hook runs, so index 1 is job 2, and 3
            // and 4 remain. The test on the id keeps later removals from repeating this.
            if (job.id == 1) queue.cancelItem(queue.getItemAt(1)!);
            if (job.id == 1) Add(4, Now + 50);
        };
        Second();
        Assert.Equal("3 4", Left);
    }

    [Fact]
    public void HelpIsAskedForOnceAMinute()
    {
        var job = new QueueItem { endTime = Now + 600, help_max = 2 };
        Assert.True(job.canUseHelp());
        job.helpSended();
        job.helpNeedCheck = false;
        // Exactly 60 seconds after the request is still too early; the 61st allows another and
        // raises helpNeedCheck again.
        GameMain.unixtime = Now + 60;
        job.calcRemainingTime();
        Assert.False(job.canUseHelp());
        GameMain.unixtime = Now + 61;
        job.calcRemainingTime();
        Assert.Equal((true, true), (job.canUseHelp(), job.helpNeedCheck));
        job.help_cur = 2;
        Assert.False(job.canUseHelp());
    }

    [Fact]
    public void AJobMovesAsAWhole()
    {
        var job = new QueueItem { startTime = Now, endTime = Now + 600 };
        // The end moves from Now + 600 to Now + 100, and the start moves back by the same 500
        // seconds, so the whole length stays 600.
        job.speed2EndTime(Now + 100);
        job.calcRemainingTime();
        Assert.Equal((Now - 500, 600, 100, false), (job.startTime, job.needed, job.timeRemaining, job.willBeRemoveFromBar));
    }

    [Fact]
    public void ThoseThatEndSoonerComeFirst()
    {
        foreach (var (id, end) in new[] { (1, 30), (2, 10), (3, 20) }) Add(id, Now + end);
        manager.getQueue(7)!.Sort((a, b) => a.endTime > b.endTime);
        Assert.Equal("2 3 1", Left);
    }
}
