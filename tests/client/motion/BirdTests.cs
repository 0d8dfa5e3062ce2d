/*
 * Flies the birds over a small range and checks who is in the air, where, and how often. The
 * constructor makes the manager from its prefab and sets its range before init; after that Fly
 * moves the clock and the manager on together. All finds the birds by name among the top objects
 * of the stage, and Flying keeps those that are active.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class BirdTests : IDisposable
{
    private readonly TestStage at = new();
    private readonly BirdMgr birds;

    public BirdTests()
    {
        ContentObjects.Prepare(at.Stage, name => new NamedPicture(name, 96, 96));
        birds = at.Stage.Objects.Make("BirdMgr")!.Get<BirdMgr>()!;
        birds.setRange(new(-3, -3, 6, 6), 1);
        birds.init();
        // Must not add birds: the first test still counts 8, a flock of 7 and one eagle.
        birds.init();                                              // a second state of the player
    }

    public void Dispose() => at.Dispose();

    /// <summary>
    /// The manager's own name begins with Bird too and has to be left out.
    /// </summary>
    private List<SceneObject> All =>
        at.Stage.Top.Where(it => it.Name is "Eagle" || it.Name.StartsWith("Bird", StringComparison.Ordinal) && it.Name != "BirdMgr(Clone)" && it.Name != "BirdMgr").ToList();
    private List<SceneObject> Flying => All.Where(bird => bird.Active).ToList();

    private void Fly(double seconds, Action? each = null)
    {
        for (var end = at.Stage.Clock.Now + seconds; at.Stage.Clock.Now < end;)
        {
            at.Stage.Step(0.1f);
            // The stage's step is followed by a call of UpdateAni by hand, and each looks only
            // after both.
            birds.UpdateAni();
            each?.Invoke();
        }
    }

    [Fact]
    public void AFlockOrAnEagleCrossesTheLandAgainAndAgain()
    {
        Assert.Equal(8, All.Count);
        Fly(10);
        Assert.Empty(Flying);                                      // switched off
        birds.setEnable(true);
        var parties = new HashSet<int>();
        var crossings = 0;
        var last = 0;
        Fly(3000, () =>
        {
            var now = Flying.Count;
            // Counts a change to a number above 0: from 0 to 7 is one crossing, from 7 back to 0
            // is none.
            if (now != last && now > 0) crossings++;
            if (now > 0) parties.Add(now);
            last = now;
            Assert.All(Flying, bird => Assert.True(MathF.Abs(bird.LocalPosition.X) <= 8 && MathF.Abs(bird.LocalPosition.Z) <= 8));
        });
        Assert.Equal([1, 7], parties.Order());
        Assert.True(crossings > 20, $"{crossings} crossings");
    }

    [Fact]
    public void BirdsThatWereSentAwayComeBackWhereTheyWere()
    {
        birds.setEnable(true);
        while (Flying.Count != 7) Fly(0.1);
        var place = Flying[0].LocalPosition;
        birds.setEnable(false);
        Fly(5);
        Assert.Empty(Flying);
        birds.setEnable(true);
        Fly(0.1);
        Assert.Equal(7, Flying.Count);
        // The birds flew for 0.1 seconds since place was taken; had the 5 seconds away counted,
        // they would be farther off.
        Assert.True(System.Numerics.Vector3.Distance(place, Flying[0].LocalPosition) < 0.2f);
    }
}
