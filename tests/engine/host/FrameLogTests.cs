/*
 * Checks that a FrameLog reports a frame over its limit once, with the slow steps inside it, and
 * keeps quiet about quick frames.
 */
namespace Highmarch.Engine.Tests;

public sealed class FrameLogTests
{
    [Fact]
    public void ASlowFrameTellsItsSlowStepsAndAQuickOneNothing()
    {
        var told = new List<string>();
        using (new FrameLog((frame, steps) => told.Add(steps), late: 800))        // far above what a busy machine makes of a quick one
        {
            using (FrameLog.Begin("a frame"))
            using (FrameLog.Begin("quick"))
            using (FrameLog.Begin("quicker")) { }
            Assert.Empty(told);
            // The outermost step is the frame itself; those begun inside it are its steps,
            // indented by their depth.
            using (FrameLog.Begin("a frame"))
            {
                using (FrameLog.Begin("quick")) { }
                using (FrameLog.Begin("the answer of", "news"))
                using (FrameLog.Begin("waits")) Thread.Sleep(810);
                // Runs while the slow frame is open, yet its step must not turn up among that
                // frame's steps.
                var other = new Thread(() =>
                {
                    using (FrameLog.Begin("on another thread")) Thread.Sleep(5);
                });
                other.Start();
                other.Join();
            }
        }
        // Just as slow, but the log is disposed, so told must still hold one entry.
        using (FrameLog.Begin("after its end")) Thread.Sleep(810);
        var lines = Assert.Single(told).Split('\n', StringSplitOptions.RemoveEmptyEntries);
        // Lines with "quick" are left out of the comparison, so the test does not settle whether
        // they are listed.
        Assert.Equal(["  the answer of news", "    waits"], lines.Where(line => !line.Contains("quick")).Select(line => line.Split(':')[0]));
    }
}
