/*
 * Adds endpoints, beats and queues of its own to a realm and checks that a turn is kept whole or
 * not at all. A turn may fail through its handler or because the disk is full when it is written;
 * in both cases players, files and planned events must stand as before. The last test checks the
 * order in which due jobs of several queues are worked off.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Endpoints of the tests' own, which go wrong in the middle of their work.</summary>
public sealed class TurnTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Theory]
    [InlineData("refuses", Refusal.NotNow)]
    [InlineData("fails", Refusal.Failure)]
    public async Task WhatAHandlerChangedBeforeItGaveUpIsTakenBack(string how, int code)
    {
        // The handler changes four places before it throws: the caller, a file, the plan of events
        // and another player. Each is checked below.
        test.Realm.Endpoints.Add("half.php", call =>
        {
            call.Player.GiveGems(1000);
            call.Turn.File("touched").Set(1, "touched");
            call.Turn.Plan("never", 1, call.Now + 60);
            call.Turn.Player(2)!.GiveGems(1000);
            // A Refusal keeps its own code, while another exception reaches the client as Failure.
            throw how == "fails" ? new InvalidOperationException("on purpose") : new Refusal(Refusal.NotNow, "No.");
        });
        var ruler = await test.Ruler();
        await test.Ruler("device-two");
        Assert.Equal(code, (await ruler.Ask("half.php")).Int("error_code"));
        Assert.Equal((500, 500), (test.Player.Gems(), test.Realm.Players.Find(2)!.Gems()));
        Assert.False(test.Realm.Do(turn => turn.File("touched").HasChildren));
        Assert.Null(test.Realm.Events.File.Tree["never"]);
    }

    /// <summary>The player is told why, the old file stands, and the same order works when there is room again.</summary>
    [Fact]
    public async Task AnOrderThatFindsTheDiskFullChangesNothing()
    {
        test.Realm.Endpoints.Add("gift.php", call =>
        {
            call.Player.GiveGems(1000);
            return new HashObject();
        });
        var ruler = await test.Ruler();
        var before = File.ReadAllText(test.PlayerFile(1));
        // On Linux each write to /dev/full fails for lack of space, so the turn breaks off at its
        // first write.
        File.CreateSymbolicLink(test.Realm.Files.NextTurn + ".new", "/dev/full");     // where the turn is written first
        Assert.Equal(Refusal.NoSpace, (await ruler.Ask("gift.php")).Int("error_code"));
        Assert.Equal((500, before), (test.Player.Gems(), File.ReadAllText(test.PlayerFile(1))));
        // The test does not remove the link. The order can only work now if the realm has got rid
        // of it after the failure.
        await ruler.Ask("gift.php");
        Assert.Equal(1500, test.Player.Gems());
    }

    [Fact]
    public void BeatsThatFindTheDiskFullAreOnePlainLineInTheLog()
    {
        var beats = 0;
        test.Realm.Endpoints.AddBeat(turn => turn.File("touched").Set(++beats, "touched"));
        for (var i = 0; i < 3; i++)
        {
            // The link is laid again for each beat, since a failed one does not leave it behind.
            File.CreateSymbolicLink(test.Realm.Files.NextTurn + ".new", "/dev/full");
            test.Realm.Beat();
        }
        Assert.DoesNotContain('\n', Assert.Single(test.Log, line => line.Contains("disk")));
        test.Realm.Beat();
        // The counter lives in the test and is not taken back: three failed beats and one good one
        // make 4.
        Assert.Equal(4, test.Realm.Do(turn => turn.File("touched").Int("touched")));
    }

    [Fact]
    public async Task JobsOfAllQueuesEndInTheOrderOfTheirTimes()
    {
        var ended = new List<string>();
        // Queue b is added before a, and each list below is out of order too for a, so only
        // sorting by time gives the expected result.
        foreach (var queue in new[] { "b", "a" })
            test.Realm.Endpoints.AddQueue(
                player => player.Own.Children("jobs", queue), job => job.Value.Long(),
                (turn, player, job) =>
                {
                    // Now is the job's own time here and not the time of the request, hence "a1"
                    // and "b2".
                    ended.Add(queue + turn.Now);
                    player.Own.At("jobs", queue)!.RemoveElement(other => other == job.Value);
                });
        var ruler = await test.Ruler();
        test.Player.Own.Set(Tree.Of(("a", new[] { 3, 1 }), ("b", new[] { 2, 4 })), "jobs");
        await ruler.Ask("updateSeed.php");
        Assert.Equal(["a1", "b2", "a3", "b4"], ended);
    }
}
