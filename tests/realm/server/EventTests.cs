/*
 * Plans events, moves the test clock past them and checks when their handlers ran and what they
 * saw. Told adds a handler that writes its kind and number into the shared list and then does what
 * the test wants. An ask by any ruler or a Beat lets due events happen. The last test turns to the
 * files, which must agree again after a turn that could be saved only in part.
 */
namespace Highmarch.Realm.Tests;

/// <summary>What happens at its second, whoever asks first.</summary>
public sealed class EventTests : IDisposable
{
    private readonly TestRealm test = new();
    private readonly List<string> told = [];

    public void Dispose() => test.Dispose();

    private void Told(string kind, Action<Turn, long>? more = null) => test.Realm.Endpoints.AddEvent(kind, (turn, id) =>
    {
        told.Add($"{kind} {id}");
        more?.Invoke(turn, id);
    });

    [Fact]
    public async Task EachRulerIsMetAsHeStoodAtThatSecond()
    {
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        var start = test.Realm.Now;
        await one.Ask("construct.php", ("cid", 101), ("pos", 3), ("type", 13), ("lv", 1));
        var end = test.Player.Seed.Long("queue_con", "city101", "a0", "a4");
        var food = new City(test.Player, 101).Stock(City.Food);
        Told("look", (turn, id) =>
        {
            var city = new City(turn.Player(1)!, 101);
            told.Add($"{turn.Now - start} {city.Level(13)} {city.Stock(City.Food) > food}");
            // Event 2 plans event 3 for ten seconds later, and 3 plans nothing, so the chain ends.
            if (id < 3) turn.Plan("look", id + 1, turn.Now + 10);
        });
        test.Realm.Do(turn => turn.Plan("look", 2, end - 5));
        test.Clock.Pass(3600);
        // Both events are long past when ruler two asks, yet each must see its own time: if the
        // building takes 60 seconds, the looks fall at 55 and 65, before and after its end.
        await two.Ask("updateSeed.php");
        Assert.Equal(["look 2", $"{end - 5 - start} 0 True", "look 3", $"{end + 5 - start} 1 True"], told);
    }

    /// <summary>Events of one time are one turn. A bad one loses only what it did itself, and comes back after a minute.</summary>
    [Fact]
    public void ABadEventStopsNeitherTheOthersNorTheRealm()
    {
        test.Realm.Do(turn =>
        {
            turn.Plan("good", 1, turn.Now + 10);
            turn.Plan("bad", 1, turn.Now + 20);
            turn.Plan("good", 2, turn.Now + 30);
            turn.Plan("good", 3, turn.Now + 30);
            // Time 0 takes the planned event back, so only good 1 and good 2 are left to count.
            turn.Plan("good", 3, 0);
        });
        test.Clock.Pass(50);
        test.Restart();
        var heals = false;
        Told("good", (turn, _) => turn.File("land").Add(1, "good"));
        Told("bad", (turn, _) =>
        {
            turn.File("land").Add(1, "bad");
            turn.Plan("good", 9, turn.Now);
            if (!heals) throw new InvalidOperationException("on purpose");
        });
        test.Realm.Beat();
        // The bad event's count and its plan for good 9 are undone with it; otherwise good would
        // be 3.
        Assert.Equal((2, 0), test.Realm.Do(turn => (turn.File("land").Int("good"), turn.File("land").Int("bad"))));
        heals = true;
        test.Clock.Pass(55);
        test.Realm.Beat();
        // 55 seconds after the failure are too few for another try; 65 are enough.
        Assert.Equal(0, test.Realm.Do(turn => turn.File("land").Int("bad")));
        test.Clock.Pass(10);
        test.Realm.Beat();
        Assert.Equal(1, test.Realm.Do(turn => turn.File("land").Int("bad")));
        Assert.Null(test.Realm.Events.Next);
    }

    /// <summary>The realm ends between two files of one turn: a start goes on where it stopped.</summary>
    [Fact]
    public async Task WhatChangesTogetherIsNeverHalfThere()
    {
        await test.Ruler();
        var file = test.PlayerFile(1);
        var before = File.ReadAllText(file);
        Directory.CreateDirectory(file + ".new");       // nothing can be written there now
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.GiveGems(1000);
            turn.File("notes/1").Set("hello", "text");
        });
        // The running realm has the first 500 gems and the new 1000, while the ruler's file is
        // still the old one.
        Assert.Equal((1500, before), (test.Player.Gems(), File.ReadAllText(file)));
        Assert.True(File.Exists(Path.Combine(test.Folder, "notes", "1.json")));        // no other file waits for that one
        test.Realm.Do(turn => turn.Player(1)!.GiveGems(1000));
        test.Restart(() => Directory.Delete(file + ".new"));
        Assert.Equal((2500, "hello"), (test.Player.Gems(), test.Realm.Do(turn => turn.File("notes/1").Text("text"))));
        test.Realm.Do(turn => turn.File("notes/1").Remove("text"));
        // A file that has lost its last value is deleted.
        Assert.False(File.Exists(Path.Combine(test.Folder, "notes", "1.json")));
    }
}
