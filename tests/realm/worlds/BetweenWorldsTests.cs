using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What passes between two worlds is in one of them at a time, whatever is asked meanwhile.</summary>
public sealed class BetweenWorldsTests : IDisposable
{
    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    private static async Task<string> Enter(TestClient client, int world = 0)
    {
        client.World = "";
        await client.Ask("getServerTime.php");
        return client.World = _Global.GetString((await client.Ask("signup.php", world > 0 ? [("worldid", world)] : [])).At("worldid", "a0"));
    }

    /// <summary>Somebody who will find himself in that world at his next sign-up.</summary>
    private async Task<TestClient> Going(int target)
    {
        var ruler = await test.Ruler();
        if (target == Merges.New)
        {
            await Enter(ruler, 2);
            await Enter(ruler, 1);
            test.Change(player => Merges.Choose(player.Own[Merges.Plan]!, 1, test.Realm.Now));
            test.Clock.Pass(Hour + 31);
        }
        else test.Change(player => player.Own.Set(target, "moves"));
        return ruler;
    }

    /// <summary>He would send his gold to a friend, and have it in the new world as well.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(Merges.New)]
    public async Task WhoHasPackedSpendsNothingInTheOldWorld(int target)
    {
        var ruler = await Going(target);
        int? refused = null;
        test.Realm.Worlds.At(target).Endpoints.AddState((_, _) => refused ??= Task.Run(() => Buy(ruler)).Result);
        Assert.Equal(target, test.Realm.Worlds.Lead(1, 1));
        Assert.Equal(Refusal.Reload, refused);
    }

    /// <summary>A friend would carry away gold that he has in the new world as well, and what he wins in that moment would be gone.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(Merges.New)]
    public async Task NobodyFindsInTheOldWorldWhoHasPacked(int target)
    {
        await Going(target);
        test.Change(player => player.City(101).Give(City.Gold, 1_000_000));
        long? found = null;
        test.Realm.Worlds.At(target).Endpoints.AddState((_, _) => found ??= Task.Run(() => Merges.Old.Where(old => old < target).Sum(old => test.Realm.Worlds.At(old).Do(turn =>
        {
            Ledger.Send(turn, 1, $"A prize of {old}", "Well fought!", [(3, 2)]);
            return turn.Player(1)!.City(101).Stock(City.Gold);
        }))).Result);
        Assert.Equal(target, test.Realm.Worlds.Lead(1, 1));
        Assert.InRange(found!.Value, 0, 100_000);
        Assert.Equal(target == Merges.New ? 2 : 1, test.Realm.Worlds.At(target).Do(turn =>
        {
            Ledger.Deliver(turn, turn.Player(1)!);
            return Mail.Box(turn, 1, Mail.Inbox).Children().Count(letter => letter.Value.Text("subject").StartsWith("A prize of ", StringComparison.Ordinal));
        }));
    }

    /// <summary>He would write there to rulers who can't answer him, and win prizes that come to him where he lives. Who signs up there again may play.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(Merges.New)]
    public async Task WhoHasLeftGivesNoOrdersInTheOldWorld(int target)
    {
        var ruler = await Going(target);
        Assert.Equal(Text(target), await Enter(ruler));
        ruler.World = "1";
        Assert.Equal(Refusal.Reload, await Buy(ruler));
        if (target == Merges.New) return;
        Assert.Equal("1", await Enter(ruler, 1));
        Assert.Equal(0, await Buy(ruler));
    }

    /// <summary>Items that an army took along come home with it. Lines and those who don't play have numbers of their own in each world.</summary>
    [Fact]
    public async Task WhoMovesHasHisItemsHearsWhispersAndIgnoresNoStrangers()
    {
        var (ruler, friend) = (await Going(2), await test.Ruler("device-two"));
        var stranger = Rulers.FirstOther + 1;
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            new Construction(turn.Realm, player.City(101)).Finish(3, Constant.Building.RALLY_SPOT, 1, "7");
            new Army(turn.Realm.Tables, player.City(101)).Add(5, 60);
            var march = Marches.Leave(turn, Constant.MarchType.PVE, new(1, 101, 0, 0, new Dictionary<int, long> { [5] = 60 }, 0, [], 0), turn.Now + Day);
            Outgoing.Find(turn, march)!.Record.Set(Text(MarchItems.MarchingSong), "buffItems");
            player.Own.Set(5001, "heard", "whisper");
            FaceRealm.Name(player, "Aldermoor");
            foreach (var (list, other) in new[] { ("ignored", stranger), ("ignored", 2), ("blocked", stranger) }) player.Own.Set(turn.Now, list, Text(other));
        });
        Assert.Equal(("2", "2"), (await Enter(ruler), await Enter(friend, 2)));
        var moved = test.Realm.Worlds.At(2).Players.Find(1)!;
        Assert.Equal((1, "2", 0), (moved.Items(MarchItems.MarchingSong), string.Join(' ', moved.Own.Children("ignored").Select(other => other.Key)), moved.Own.Children("blocked").Count));
        var other = await test.Ruler("device-three");
        test.Realm.Do(turn => turn.Player(3)!.GiveExperience(5000));
        foreach (var words in new[]
                 {
                     await other.Ask("privatechat.php", ("type", "send"), ("recipient", 1), ("comment", "Are you there?")),
                     await other.Ask("sendChat.php", ("ctype", Talk.Private), ("nm", "Aldermoor"), ("comment", "Are you there?")),
                     await other.Ask("getEmail.php", ("requestType", "COMPOSED_MAIL"), ("emailTo", "Aldermoor"), ("subject", "Hello"), ("message", "Are you there?")),
                 })
            Assert.Equal(Constant.ErrorCode.LivesElsewhere, words.Int("error_code"));
        await ruler.Ask("ignore.php", ("ignoreId", 2), ("set", 0));
        await friend.Ask("privatechat.php", ("type", "send"), ("recipient", 1), ("comment", "Here you are"));
        var news = await ruler.Ask("getChat.php", ("ctype", 1), ("ctypeId", 1), ("curNewest1", 0), ("curNewest2", -1), ("curNewest3", 0), ("curNewest5", -1), ("sid", 1));
        Assert.Equal("Here you are", Assert.Single(news.Children("data", "newChats", "3")).Value.Text("a3"));
    }

    /// <summary>Each world counts its reports by itself, and there he was known by another name.</summary>
    [Fact]
    public async Task WhoComesIsWhoWasThereBefore()
    {
        var ruler = await Going(2);
        await Enter(ruler, 2);
        var there = test.Realm.Worlds.At(2);
        test.Change(player => player.Own.Set(3000, ReportShelf.NewestNumber));
        there.Do(turn =>
        {
            turn.Player(1)!.Own.Set(12, ReportShelf.NewestNumber);
            FaceRealm.Name(turn.Player(1)!, "Bertram");
        });
        test.Change(player => FaceRealm.Name(player, "Aldermoor"));
        test.Change(player => player.Own.Set(2, "moves"));
        Assert.Equal("2", await Enter(ruler, 1));
        Assert.Equal((12, "Aldermoor"), (ReportShelf.NewestOf(there.Players.Find(1)!), there.Players.Find(1)!.Name));
        Assert.Equal(1, there.Do(turn => Rulers.Named(turn, "Bertram"))?.Id);
        Assert.Equal(3000, ReportShelf.NewestOf(test.Player));
    }

    private static async Task<int> Buy(TestClient ruler) => (await ruler.Ask("buyItemBatch.php", ("iid", 2), ("buyitemamount", 1))).Int("error_code");

    /// <summary>The realm died when he had arrived and the old world had not written it down; his game plays on there, and has not signed up again yet.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(Merges.New)]
    public async Task NorDoesHeAfterTheRealmDiedInTheMiddle(int target)
    {
        var ruler = await Going(target);
        var packed = new Dictionary<string, string>();
        test.Realm.Worlds.At(target).Endpoints.AddState((_, _) =>
        {
            if (packed.Count > 0) return;
            foreach (var old in Merges.Old.Where(old => old < target).Select(test.Realm.Worlds.At))
            {
                old.Files.Rest();
                foreach (var file in new[] { "players", "road" }.Select(part => Path.Combine(old.Folder, part, "1.json")).Where(File.Exists)) packed[file] = File.ReadAllText(file);
            }
        });
        Assert.Equal(target, test.Realm.Worlds.Lead(1, 1));
        test.Restart(() =>
        {
            foreach (var (file, text) in packed) File.WriteAllText(Directory.CreateDirectory(Path.GetDirectoryName(file)!) + "/1.json", text);
        });
        ruler = new(ruler, test.Realm.SubDomain);
        Assert.Equal(Refusal.Reload, await Buy(ruler));
        Assert.Equal($"{target}", await Enter(ruler));
        Assert.Equal(0, await Buy(ruler));
        Assert.True(test.Player.Own.Contains(Household.Left));
    }

    /// <summary>The new world could not take him in, and the realm starts anew: he waits between them with all that he has, wherever he signs up next.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(Merges.New)]
    [InlineData(2, 3)]
    [InlineData(Merges.New, 3)]
    public async Task WhoHasNotArrivedIsNotLost(int target, int next = 0)
    {
        var ruler = await Going(target);
        test.Change(player =>
        {
            player.City(101).Give(City.Gold, 1_000_000);
            player.GiveItem(Constant.ItemId.CaptainsTrunk, 7);
        });
        test.Realm.Worlds.At(target).Endpoints.AddState((_, _) => throw new InvalidOperationException("no room"));
        Assert.Throws<InvalidOperationException>(() => test.Realm.Worlds.Lead(1, 1));
        test.Restart();
        test.Clock.Pass(2 * Hour);
        ruler = new(ruler, test.Realm.SubDomain);
        Assert.Equal($"{(next > 0 ? next : target)}", await Enter(ruler, next));
        var player = test.Realm.Worlds.At(target).Players.Find(1)!;
        Assert.InRange(player.City(101).Stock(City.Gold), 1_000_000, 2_000_000);
        Assert.Equal(7, player.Items(Constant.ItemId.CaptainsTrunk));
        Assert.Equal(0, await Buy(ruler));
    }

    /// <summary>The realm died before his game heard of it, or the answer was lost: a young city would stand where he looks for his own.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(Merges.New)]
    public async Task WhoGotNoAnswerFindsHisHouseholdAgain(int target)
    {
        var ruler = await Going(target);
        Assert.Equal(target, test.Realm.Worlds.Lead(1, 1));
        test.Restart();
        ruler = new(ruler, test.Realm.SubDomain);
        Assert.Equal($"{target}", await Enter(ruler));
        if (target == 2) Assert.Equal("1", await Enter(ruler, 1));       // now it is his wish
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
