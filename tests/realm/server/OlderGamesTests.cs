using System.IO.Compression;
using System.Runtime.CompilerServices;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests;

/// <summary>Games that another version has saved.</summary>
public sealed class OlderGamesTests
{
    /// <summary>Saved before the realm had a clock of its own: by a young and a grown ruler of two worlds, while the clock was three months ahead, and after it was set right.</summary>
    [Theory]
    [InlineData("young")]
    [InlineData("demo")]
    [InlineData("ahead")]
    [InlineData("right")]
    public async Task TheyGoOn(string name)
    {
        using var test = new TestRealm();
        test.Restart(() =>
        {
            Directory.Delete(test.Folder, true);
            ZipFile.ExtractToDirectory(Saved(name), test.Folder);
            test.Clock.Pass(Week + Minute);     // they were saved a minute ago
        });
        foreach (var world in (int[])[2, 1])
        {
            await Underway.Enter(test, world);
            Assert.All(Underway.Left(test.Realm.Worlds.At(world)).Take(2), thing => Assert.InRange(thing.Left, 1, 900));
        }
        test.Clock.Pass(900);
        foreach (var world in (int[])[1, 2])
        {
            await Underway.Enter(test, world);
            Assert.Superset(new HashSet<string> { "army", "study" }, Underway.Over(test.Realm.Worlds.At(world)).ToHashSet());
        }
    }

    /// <summary>Since the clock was set right he has played in the first world only, so the second one still tells of three months that nobody has lived.</summary>
    [Fact]
    public async Task ASecondWorldThatWasAheadLeadsNobodyThere()
    {
        using var test = new TestRealm();
        test.Restart(() =>
        {
            Directory.Delete(test.Folder, true);
            ZipFile.ExtractToDirectory(Saved("right"), test.Folder);
            using var ahead = ZipFile.OpenRead(Saved("ahead"));
            foreach (var file in ahead.Entries.Where(file => file.FullName.StartsWith("worlds/", StringComparison.Ordinal) && file.Name.Length > 0))
                file.ExtractToFile(Path.Combine(test.Folder, file.FullName), true);
            test.Clock.Pass(Week + Minute);
        });
        test.Kill();        // before anybody has played
        await Play();
        test.Kill();
        await Play();
        test.Restart();
        await Play();

        async Task Play()
        {
            foreach (var world in (int[])[2, 1]) await Underway.Enter(test, world);
            Assert.InRange(test.Realm.Now - test.Clock.GetUtcNow().ToUnixTimeSeconds(), 0, 2 * Minute);     // each time that it was killed up to a minute
        }
    }

    private static string Saved(string name, [CallerFilePath] string file = "") => Path.Combine(Path.GetDirectoryName(file)!, "saves", name + ".zip");

    /// <summary>A hero may be of another version's tables, or of edited ones. His ruler plays on without him, and has him again when they know him.</summary>
    [Fact]
    public async Task AHeroWhomTheTablesDontKnowKeepsNobodyOut()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        test.Change(player => player.Own.Set(Tree.Of(("type", 999_999), ("city", 101), ("place", 1)), "heroes", "1999"));
        test.Clock.Pass(1);
        Assert.True((await ruler.Ask("getSeed.php")).Contains("seed"));
        test.Restart();
        Assert.Equal(999_999, test.Player.Own.Int("heroes", "1999", "type"));
    }

    /// <summary>Whoever goes back to an older version would spoil what a later one has kept.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("worlds/2")]
    public void ALaterOneIsLeftAlone(string world)
    {
        var folder = Directory.CreateTempSubdirectory("realm-").FullName;
        Directory.CreateDirectory(Path.Combine(folder, world));
        File.WriteAllText(Path.Combine(folder, world, "world.json"), """{"format":2}""");
        Assert.Contains("a later Highmarch", Assert.Throws<PlainError>(() => Realm.Start(new RealmOptions { Data = folder, Content = TestRealm.Content })).Message);
        Assert.Equal(["lock", "world.json"], Directory.GetFiles(folder, "*", SearchOption.AllDirectories).Select(Path.GetFileName).Order());
        Directory.Delete(folder, true);
    }
}
