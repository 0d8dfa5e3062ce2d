using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>Two worlds become one, and one of a person's two rulers lives on there.</summary>
public sealed class MergeTests : IDisposable
{
    private readonly TestRealm test = new();
    private TestClient ruler = null!;

    public void Dispose() => test.Dispose();

    private async Task<HashObject> Enter(int world = 0)
    {
        test.Clock.Pass(1);
        ruler.World = "";
        await ruler.Ask("getServerTime.php");
        var reply = await ruler.Ask("signup.php", world > 0 ? [("worldid", world)] : []);
        ruler.World = _Global.GetString(reply.At("worldid", "a0"));
        return reply;
    }

    private async Task<HashObject> Told() => (await ruler.Ask("getSeed.php")).At("seed", "serverMerge") ?? new();

    private async Task<int> Choose(int world) =>
        PBMessage.FromBytes<PBMsgMergeServerChoice>((await ruler.Send("mergeServerSave.php",
            new PBMsgReqServerMergeChoice { selectedServerId = world, targetServerId = Merges.New }.ToBytes())).Bytes(4)).saveServerId;

    private async Task RuleInBoth()
    {
        ruler = await test.Ruler();
        Assert.Equal(0, (await Told()).Int("isOpened"));
        await Enter(2);
        await Enter();
    }

    [Fact]
    public async Task TheChosenRulerLivesOnWithTheGemsOfTheOther()
    {
        await RuleInBoth();
        var told = await Told();
        Assert.Equal((1, test.Realm.Now + Hour), (told.Int("isOpened"), told.Long("startTime")));
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.GiveExperience(5000);
            Feats.Felled(turn, turn.Player(1)!, true, 4200);
            Bands.Join(turn, 1, 7);
            Gifts.Earn(turn.Player(1)!, 2500);
        });
        test.Realm.Worlds.At(2).Do(turn => turn.Player(1)!.GiveGems(70));
        var (level, gems) = (test.Player.Level(), test.Player.Gems());

        var mine = PBMessage.FromBytes<PBMsgMergeServer>((await ruler.Send("mergeServerList.php", [])).Bytes(4)).myMergeServerDetail!;
        Assert.Equal([(1, level, 500), (2, 1, 570)], mine.fromServerDetailList.Select(role => (role.serverId, role.level, role.returnGems)));
        Assert.Equal(2, await Choose(2));
        Assert.Equal(1, await Choose(1));

        test.Clock.Pass(Hour);
        Assert.Equal(0, (await Enter()).Int("serverMergeMsg", "serverMergeStep"));
        Assert.Equal(1, await Choose(0));       // too late
        test.Restart();
        ruler = new(ruler, test.Realm.SubDomain);
        test.Clock.Pass(31);
        var reply = await Enter();
        Assert.Equal(("4", 1, "Highmarch"), (ruler.World, reply.Int("serverMergeMsg", "serverMergeStep"), reply.Text("serverMergeMsg", "fromServerName")));
        var here = test.Realm.Worlds.At(Merges.New).Players.Find(1)!;
        Assert.Equal((level, gems + 570, 0), (here.Level(), here.Gems(), here.Seed.Int("player", "allianceId")));
        Assert.InRange(Gifts.Points(here), 2500, 2700);     // with those that his friends have left for him
        Assert.Equal((4200, 0), (test.Realm.Worlds.At(Merges.New).Do(turn => Feats.Felled(turn, 1).All), test.Realm.Do(turn => Feats.Felled(turn, 1).All)));
        await ruler.Ask("updateSeed.php");
        Assert.Null((await Enter(1))["serverMergeMsg"]);         // the old world is the new one now
        Assert.Equal("4", ruler.World);
        Assert.Equal(["3", "5"], (await ruler.Ask("worlds.php"))["worlds"]!.Select(world => world.Value.Text("worldId")));
    }

    [Fact]
    public async Task WhoDoesNotChooseIsAskedAgainTheNextDay()
    {
        await RuleInBoth();
        var start = (await Told()).Long("startTime");
        await Enter(1);
        Assert.Equal(start, (await Told()).Long("startTime"));
        Assert.Equal((1, 0), (await Choose(1), await Choose(0)));
        test.Clock.Pass(2 * Hour);
        Assert.Null((await Enter())["serverMergeMsg"]);
        Assert.Equal((0, start + Day), ((await Told()).Int("isOpened"), (await Told()).Long("startTime")));
        Assert.NotEqual(0, (await ruler.Ask("signup.php", ("worldid", Merges.New))).Int("error_code"));
        test.Clock.Pass(Day - (Hour * 3 / 2));
        Assert.Equal(1, (await ruler.Ask("updateSeed.php")).Int("serverMerge", "isOpened"));
    }

    /// <summary>A client that got no answer signs up once more while the realm is still at it. Free gems never become bought ones on the way.</summary>
    [Fact]
    public async Task WhoSignsUpSeveralTimesAtOnceIsCarriedOverOnce()
    {
        await RuleInBoth();
        test.Realm.Do(turn => turn.Player(1)!.GiveExperience(5000));
        test.Realm.Worlds.At(2).Do(turn => turn.Player(1)!.Seed.Set(40, "player", "shadowGems"));
        var level = test.Player.Level();
        await Choose(1);
        test.Clock.Pass(Hour + 31);
        await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Task.Run(() => Assert.Equal(Merges.New, test.Realm.Worlds.Lead(1, 1)))));
        var here = test.Realm.Worlds.At(Merges.New).Players.Find(1)!;
        Assert.Equal((level, 1000, 40), (here.Level(), here.Gems(), here.Seed.Int("player", "shadowGems")));
        Assert.False(test.Realm.Worlds.At(Merges.New).Do(turn => turn.File("aside/1").HasChildren));        // the second time he would push the first aside
    }

    /// <summary>The realm was stopped after he had arrived, and before the old world had written it down: what he has done in the new one since is his.</summary>
    [Fact]
    public async Task WhoHasArrivedIsNotCarriedOverAgain()
    {
        await RuleInBoth();
        await Choose(1);
        test.Clock.Pass(Hour + 31);
        var (old, files) = (new[] { test.PlayerFile(1), Path.Combine(test.Folder, "worlds", "2", "players", "1.json") }, Array.Empty<string>());
        test.Restart(() => files = [.. old.Select(File.ReadAllText)]);
        ruler = new(ruler, test.Realm.SubDomain);
        await Enter();
        Assert.Equal("4", ruler.World);
        test.Realm.Worlds.At(Merges.New).Do(turn => turn.Player(1)!.GiveGems(77));
        var gems = test.Realm.Worlds.At(Merges.New).Players.Find(1)!.Gems();
        test.Restart(() => { foreach (var (file, text) in old.Zip(files)) File.WriteAllText(file, text); });
        ruler = new(ruler, test.Realm.SubDomain);
        await Enter();
        Assert.Equal(("4", gems), (ruler.World, test.Realm.Worlds.At(Merges.New).Players.Find(1)!.Gems()));
        Assert.Equal(1, test.Player.Level());       // a young city stands in the old one
        Assert.True(test.Player.Own.Contains(Household.Left));
    }

    /// <summary>His army comes home with what it carries, and nobody is left behind.</summary>
    [Fact]
    public async Task AnArmyThatIsOutComesAlong()
    {
        await RuleInBoth();
        await Enter(1);
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.Seed.Set(100, "units", "city101", "unt2");
            new Construction(turn.Realm, turn.Player(1)!.City(101)).Finish(3, Constant.Building.RALLY_SPOT, 1, "7");
            Marches.Leave(turn, Constant.MarchType.PVE, new(1, 101, 0, 0, new Dictionary<int, long> { [2] = 60 }, 0, [], 0), turn.Now + Day);
        });
        Assert.Equal(40, test.Player.Seed.Int("units", "city101", "unt2"));
        await Choose(1);
        test.Clock.Pass(Hour + 60);
        await Enter();
        Assert.Equal(100, test.Realm.Worlds.At(Merges.New).Players.Find(1)!.Seed.Int("units", "city101", "unt2"));
    }

    /// <summary>He has chosen, and is in a rally or a war when it begins: that ends first, and nobody keeps him out of it or tells him to start again in vain.</summary>
    [Fact]
    public async Task WhoIsInARallyOrAWarGoesLater()
    {
        await RuleInBoth();
        await Enter(1);
        await Choose(1);
        var march = test.Realm.Do(turn =>
        {
            turn.Player(1)!.Seed.Set(100, "units", "city101", "unt2");
            new Construction(turn.Realm, turn.Player(1)!.City(101)).Finish(3, Constant.Building.RALLY_SPOT, 1, "7");
            return Marches.Leave(turn, Constant.MarchType.RALLY_ATTACK, new(1, 101, 0, 0, new Dictionary<int, long> { [2] = 60 }, 0, [], 0), turn.Now + Day);
        });
        test.Clock.Pass(Hour);
        Assert.Null((await Enter())["serverMergeMsg"]);
        test.Clock.Pass(30);
        await Enter();
        await ruler.Ask("updateSeed.php");
        Assert.Equal(("1", 0), (ruler.World, test.Player.Own.Int("notice")));
        test.Realm.Do(turn => Marches.Home(turn, march));
        await ruler.Ask("updateSeed.php");
        Assert.Equal(Constant.ErrorCode.WorldsAreOne, test.Player.Own.Int("notice"));
        await Enter();
        Assert.Equal("4", ruler.World);
    }

    /// <summary>His letters stay behind, but not the gifts in them; and nobody asks him to move who has arrived.</summary>
    [Fact]
    public async Task GiftsInLettersComeAlongAndOldNoticesDoNot()
    {
        await RuleInBoth();
        await Enter(1);
        test.Realm.Worlds.At(2).Do(turn =>
        {
            Ledger.CallIn(turn, turn.Player(1)!);
            Ledger.Deliver(turn, turn.Player(1)!);
            Mail.ClaimAll(turn, turn.Player(1)!);       // nothing waits for that one, so no letter comes
        });
        test.Realm.Do(turn => Mail.Send(turn, 0, 1, "A prize", "Well fought!", new Dictionary<int, long> { [Constant.ItemId.RulerName] = 7 }));
        await Choose(1);
        test.Clock.Pass(Hour);
        await ruler.Ask("updateSeed.php");
        Assert.Equal(Constant.ErrorCode.WorldsAreOne, test.Player.Own.Int("notice"));
        test.Clock.Pass(31);
        await Enter();
        var here = test.Realm.Worlds.At(Merges.New).Players.Find(1)!;
        Assert.Equal((8, 0), (here.Seed.Int("items", "i" + Constant.ItemId.RulerName), here.Own.Int("notice")));     // one comes with each move
        Assert.False(_Global.GetBoolean((await ruler.Ask("updateSeed.php"))["hasNewReceiveMail"]));      // or he would ask for them for ever
    }

    /// <summary>He had chosen, and was away for two weeks: elsewhere they would come to him once more.</summary>
    [Fact]
    public async Task GiftsThatGrewOldWhileHeWasAwayComeAlong()
    {
        await RuleInBoth();
        await Enter(1);
        await Choose(1);
        await ruler.Ask("updateSeed.php");
        test.Realm.Do(turn => Mail.Send(turn, 0, 1, "A prize", "Well fought!", new Dictionary<int, long> { [Constant.ItemId.CaptainsTrunk] = 7 }));
        test.Clock.Pass(2 * Week);
        await Enter();
        Assert.Equal("4", ruler.World);
        await ruler.Ask("updateSeed.php");
        Assert.Contains(test.Realm.Worlds.At(Merges.New).Do(turn => Mail.Box(turn, 1, Mail.Inbox).Children().ToList()),
            letter => letter.Value.Long("itemRewards", Text(Constant.ItemId.CaptainsTrunk)) == 7);
    }

    /// <summary>He ends, but what he had won and not opened yet doesn't: it lay in his letters, or the heralds still kept it.</summary>
    [Fact]
    public async Task WhatWaitedForTheOtherRulerComesByLetter()
    {
        await RuleInBoth();
        await Enter(1);
        test.Realm.Worlds.At(2).Do(turn =>
        {
            Mail.Send(turn, 0, 1, "A prize", "Well fought!", new Dictionary<int, long> { [Constant.ItemId.CaptainsTrunk] = 7 });
            Ledger.Send(turn, 1, "Another", "Well fought!", [(Constant.ItemId.CaptainsTrunk, 20)]);
            Ledger.Note(turn, 1, "hunt", turn.Now + Day, "A third", "Well fought!", [(Constant.ItemId.CaptainsTrunk, 100)]);
        });
        await Choose(1);
        test.Clock.Pass(Hour + 31);
        for (var starts = 0; starts < 2; starts++)
        {
            await Enter();
            await ruler.Ask("updateSeed.php");
            Assert.Equal(127, test.Realm.Worlds.At(Merges.New).Do(turn => Mail.Box(turn, 1, Mail.Inbox).Children()
                .Sum(letter => letter.Value.Long("itemRewards", Text(Constant.ItemId.CaptainsTrunk)))));
        }
    }

    /// <summary>He would have had an hour more to claim it.</summary>
    [Fact]
    public async Task APrizeThatIsStillToComeGoesWithHim()
    {
        await RuleInBoth();
        await Choose(1);
        test.Clock.Pass(Hour + 31);
        test.Realm.Do(turn => Ledger.Note(turn, 1, "hunt", turn.Now + Hour, "A prize", "Well fought!", [(Constant.ItemId.CaptainsTrunk, 2)]));
        Assert.Equal(Merges.New, test.Realm.Worlds.Lead(1, 2));
        Assert.Equal(2, test.Realm.Worlds.At(Merges.New).Do(turn => Ledger.Claim(turn, turn.Player(1)!, "hunt")).Single().Count);
    }
}
