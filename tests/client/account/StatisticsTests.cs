/*
 * Checks the player counting in AnalyticsManager and the frame log in UIBIMgr. The first test runs
 * the manager with no IAnalyticsClient on the stage, then registers Taker, whose list keeps the
 * calls in order, and compares that list. The second moves the stage's clock and input by hand and
 * counts the records posted to fpsLog.php. Both work on shared Instance objects, so the order of
 * the steps is part of what they check.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What is counted of the player's ways, where somebody takes it.</summary>
public sealed class StatisticsTests : NetTest
{
    private sealed class Taker : IAnalyticsClient
    {
        public readonly List<string> Taken = [];
        public string DeviceId => "d1";
        public string DistinctId => "";
        public IReadOnlyDictionary<string, object>? PresetProperties => null;
        public void Start(AnalyticsManager settings) => Taken.Add("Start");
        /// <summary>
        /// Only the first value is kept beside the operation's name; Trim removes the trailing
        /// space when there is none.
        /// </summary>
        public void Take(string operation, params object?[] values) => Taken.Add($"{operation} {values.ElementAtOrDefault(0)}".Trim());
    }

    [Fact]
    public void WithoutATakerNothingIsCounted()
    {
        var statistics = AnalyticsManager.Instance;
        statistics.Init();
        statistics.TrackEvent("login");
        Assert.Equal((false, ""), (statistics.IsInitOK(), statistics.GetDeviceId()));

        var taker = new Taker();
        Stage.Set<IAnalyticsClient>(taker);
        statistics.Init();
        // A second Init must leave no second "Start" or "EnableAutoTrack 51" in the list.
        statistics.Init();
        statistics.StartTimeTrackEvent("loading");
        statistics.EndTimeTrackEvent("loading");
        statistics.SaveOnly();
        Assert.Equal(["Start", "EnableAutoTrack 51", "StartTimeTrackEvent loading", "TrackEvent loading", "SetTrackStatus 3"], taker.Taken);
        Assert.DoesNotContain(NativeCaller.GetUniqueId(), Datas.Instance.GetTADeviceId(), StringComparison.Ordinal);
    }

    [Fact]
    public void SlowSecondsAreToldInHeapsAndTheRestAtTheNextStart()
    {
        // The records in fpsData end with ';', so Split yields one piece more than there are
        // records, hence the "- 1" below.
        string[] Sent() => [.. Server.Asked.Where(request => request.Endpoint == "fpsLog.php").Select(request => request.Fields["fpsData"])];
        var frames = UIBIMgr.Instance;
        frames.OnMenuPush("HeroMenu");
        // Ten steps of 0.1 make one second; the real clock is moved along with the stage, and a
        // mouse move per step counts as playing.
        void Play(int seconds, bool plays)
        {
            for (var i = 0; i < seconds * 10; i++)
            {
                Stage.Clock.Real += 0.1;
                if (plays) Stage.Input.Events.Add(new(GuiEventKind.Move));
                Stage.Step(0.1f);
                Stage.Input.Next();
            }
        }

        Play(20, plays: false);
        Assert.Empty(Sent());           // nobody plays: the few frames are on purpose
        Play(25, plays: true);
        // Of 25 played seconds 20 went out as one heap; the rest waits.
        Assert.Equal(20, Assert.Single(Sent()).Split(';').Length - 1);
        frames.OnMenuPop("Other");
        // Destroying the object ends this run with about five records unsent; the next Instance
        // sends them, and ReadFile then finds nothing left.
        frames.Object.Destroy();
        Stage.Step(0.1f);
        UIBIMgr.Instance.OnMenuPush("HeroMenu");
        Settle();
        Assert.InRange(Sent()[1].Split(';').Length - 1, 4, 5);
        Assert.Null(UIBIMgr.Instance.ReadFile());
    }
}
