using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What passes between two worlds is in one of them at a time, whatever is asked meanwhile.</summary>
public sealed class BetweenWorldsTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private async Task<string> Enter(TestClient client, int world)
    {
        client.World = "";
        await client.Ask("getServerTime.php");
        return client.World = _Global.GetString((await client.Ask("signup.php", ("worldid", world))).At("worldid", "a0"));
    }

    /// <summary>He would send his gold to a friend, and have it in the new world as well.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(Merges.New)]
    public async Task WhoHasPackedSpendsNothingInTheOldWorld(int target)
    {
        var ruler = await test.Ruler();
        if (target == 2) test.Change(player => player.Own.Set(target, "moves"));
        else
        {
            await Enter(ruler, 2);
            await Enter(ruler, 1);
            test.Change(player => Merges.Choose(player.Own[Merges.Plan]!, 1, test.Realm.Now));
            test.Clock.Pass(Hour + 31);
        }
        int? refused = null;
        test.Realm.Worlds.At(target).Endpoints.AddState((_, _) => refused ??= Task.Run(() => ruler.Ask("buyItemBatch.php", ("iid", 2), ("buyitemamount", 1))).Result.Int("error_code"));
        Assert.Equal(target, test.Realm.Worlds.Lead(1, 1));
        Assert.Equal(Refusal.Reload, refused);
    }

    [Fact]
    public async Task TheGiftForAnAccountIsGivenOnce()
    {
        var ruler = await test.Ruler();
        await Enter(ruler, 2);
        var there = test.Realm.Worlds.At(2);
        var gems = there.Players.Find(1)!.Gems();
        Task[] asked = [];
        there.Do(_ =>
        {
            asked = [.. Enumerable.Range(0, 3).Select(_ => Task.Run(() => ruler.Ask("tavikId.php", ("act", "signup"), ("email", "ada@example.org"), ("password", "a long word"))))];
            Assert.False(Task.WaitAll(asked, TimeSpan.FromSeconds(1)));     // all wait for this world
        });
        await Task.WhenAll(asked);
        Assert.Equal(gems + 100, there.Players.Find(1)!.Gems());
    }

    /// <summary>The disk was full, for instance.</summary>
    [Fact]
    public async Task AWorldThatCouldNotOpenOpensLater()
    {
        var ruler = await test.Ruler();
        var inTheWay = Path.Combine(Directory.CreateDirectory(Path.Combine(test.Folder, "worlds", "2")).FullName, "turns");
        File.WriteAllText(inTheWay, "");
        Assert.Equal("", await Enter(ruler, 2));
        File.Delete(inTheWay);
        Assert.Equal("2", await Enter(ruler, 2));
    }
}
