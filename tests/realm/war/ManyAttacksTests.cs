/*
 * Plays the same battle twice in new realms, once with the clock moved second by second and once
 * in a single leap, and compares the files that each realm leaves behind. Play pairs alliances as
 * enemies, has Deploy give each ruler his troops, moves the clock into the combat and lets Attack
 * send all marches in one turn. Only the step between two beats differs, so a file that is not the
 * same in both shows an outcome that hangs on when the realm looked.
 */
using System.Diagnostics;
using Highmarch.Realm.Tests.Chance;
using Xunit.Abstractions;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

/// <summary>Many rulers attack at once in the wars of their alliances. With a thousand, and how long they take: ATTACKS=1000 ./test --filter ManyAttacks.</summary>
public sealed class ManyAttacksTests(ITestOutputHelper output)
{
    private const int Militia = 5, Fighters = 50, Way = 12;

    /// <summary>The realm may have looked at each second, or sees all of them at once: that changes no fight, no report and no place in an event.</summary>
    [Fact]
    public void TheyEndAlikeHoweverOftenSomebodyLooks()
    {
        var count = Wish.Of("ATTACKS", 12)[0];
        var (often, once) = (Play(count, 1), Play(count, 4 * Way));
        // Without a report there was no fight, and two runs in which nothing happened would be
        // alike as well.
        Assert.Contains(once, entry => entry.Key.StartsWith("reports/", StringComparison.Ordinal));
        Assert.Equal(often.Keys.Order(), once.Keys.Order());
        Assert.All(once, entry => Assert.Equal(often[entry.Key], entry.Value));
    }

    /// <summary>All that the realm has kept in the end, by file.</summary>
    private Dictionary<string, string> Play(int count, int step)
    {
        using var test = new TestRealm();
        var bands = test.Realm.Do(turn =>
        {
            turn.File(War.File).Set(turn.Now % 10800, "shift");      // a round begins now
            // The number of bands is even, so that each has an enemy, and grows so that none gets
            // more than Fighters rulers: 12 attacks need 2 bands, 1000 need 2 * (1 + 10) = 22 with
            // at most 46 each. Below, i ^ 1 pairs 0 with 1, 2 with 3 and so on.
            var east = Enumerable.Range(1, Bands.Count).Where(band => WarCalendar.Region(turn, band) == WarCalendar.East).Take(2 * (1 + count / Fighters / 2)).ToList();
            for (var i = 0; i < east.Count; i++) turn.File(War.File).Set(east[i ^ 1], "forced", Text(east[i]));
            return east;
        });
        for (var ruler = 1; ruler <= count; ruler++) test.Realm.Do(turn => Deploy(turn, ruler, bands[ruler % bands.Count]));
        test.Clock.Pass(test.Realm.Do(turn => War.Times(turn, 1).Combat) + 5 - test.Realm.Now);
        test.Realm.Do(turn =>
        {
            for (var ruler = 1; ruler <= count; ruler++) Attack(turn, ruler);
        });
        var (time, work) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime);
        for (var passed = 0; passed < 4 * Way; passed += step)
        {
            test.Clock.Pass(step);
            test.Realm.Beat();
        }
        output.WriteLine($"{count} attacks, a look each {step} s: {time.ElapsedMilliseconds} ms, processors {(Environment.CpuUsage.TotalTime - work).TotalMilliseconds:0} ms");
        test.Realm.Do(turn =>
        {
            foreach (var player in test.Realm.Players.All) turn.Player(player.Id);
        });
        // A step that failed in both runs would leave equal files, so only the log can tell of it.
        Assert.DoesNotContain(test.Log, line => line.Contains(" failed", StringComparison.Ordinal));
        var (folder, kept) = (test.Folder, new Dictionary<string, string>());
        test.Restart(() =>
        {
            foreach (var file in Directory.EnumerateFiles(folder, "*.json", SearchOption.AllDirectories)) kept[Path.GetRelativePath(folder, file)] = File.ReadAllText(file);
        });
        kept.Remove("world.json");      // it tells the realm's port
        return kept;
    }

    private static void Deploy(Turn turn, int ruler, int band)
    {
        // The player is expected to get the number ruler, so rulers must be deployed in order from
        // 1 in a new realm.
        var player = turn.Add(new($"device-{ruler}", 0, ""));
        NewPlayer.Make(turn, player);
        var city = new City(player, player.Cities.First());
        Bands.Join(turn, ruler, band);
        var troops = new Dictionary<int, long> { [Militia] = 2000 };
        var home = Land.At(turn, city.Entry.Int("a2"), city.Entry.Int("a3"));
        Departure.Begin(turn, city, Deployed.Type, new(ruler, city.Id, home.X, home.Y, troops, 0, [], city.Id * 100 + 1), home, [], 0).Record.Set(MarchStatus.DEFENDING, "marchStatus");
        WarLife.Begin(turn, band);
        WarLife.Expect(turn, ruler);
    }

    private static void Attack(Turn turn, int ruler)
    {
        var field = Field.Of(turn, Bands.Of(turn, ruler).Band)!;
        var foes = field.Fighters(field.Enemy(field.SideOf(ruler))).ToList();
        // Sizes and ways vary with the ruler, yet some arrive together: among six foes, rulers 2
        // and 8 both pick index 2 and both need 12 + 2 = 14 s.
        field.Send(WarMarch.New(field.FreeNumber(ruler), AvaMarchType.ATTACK, field.OutpostOf(ruler), field.OutpostOf(foes[ruler % foes.Count]),
            new Dictionary<int, long> { [Militia] = 500 + ruler % 300 }, 0, [], turn.Now, Way + ruler % 3));
    }
}
