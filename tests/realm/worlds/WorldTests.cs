/*
 * Tests the worlds of one realm through the requests that a client sends, and looks into the
 * realm's own state where a reply does not tell enough. Enter signs a client in and keeps the
 * world it is given, to which its later requests then go. The tests of the move begin with Going,
 * which makes a ruler fit to leave and orders the move; they then pass the clock beyond the time
 * it returns and enter again to see where he is. Worlds.At(2) reaches the other world, while
 * test.Player is the ruler in the first.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>One realm, several worlds: each person has a ruler in each, and is known in all of them.</summary>
public sealed class WorldTests
{
    private static string Where(HashObject reply) => _Global.GetString(reply.At("worldid", "a0"));

    /// <summary>
    /// Forgets the client's world first, so that only the arguments ask for one; without them the
    /// realm chooses. The answer may be another world than the one asked for, so tests compare the
    /// result.
    /// </summary>
    private static async Task<string> Enter(TestClient client, params (string, object)[] world)
    {
        client.World = "";
        await client.Ask("getServerTime.php");
        return client.World = Where(await client.Ask("signup.php", world));
    }

    /// <summary>
    /// Reads the world out of the ruler's own seed, which shows that later requests reach the same
    /// world that the sign-in named.
    /// </summary>
    private static async Task<string> Name(TestClient client) => _Global.GetString((await client.Ask("getSeed.php")).At("seed", "player", "worldId"));

    /// <summary>
    /// The worlds where he has a ruler, in the order of the reply, as in "1 2"; a reply without the
    /// list gives an empty text.
    /// </summary>
    private static async Task<string> Own(TestClient client) =>
        string.Join(' ', ((await client.Ask("myServers.php"))["myworlds"] ?? []).Select(world => _Global.GetString(world.Value["worldId"])));

    [Fact]
    public async Task ARulerFindsHisWayBackToTheWorldWhereHePlayedLast()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        Assert.Equal("1", await Own(ruler));
        Assert.Equal(("2", "2"), (await Enter(ruler, ("worldid", 2)), await Name(ruler)));
        Assert.Equal("1 2", await Own(ruler));
        test.Restart();
        // The same person with a new connection: after a restart the realm is reached at another
        // SubDomain, and the client remembers no world for it.
        ruler = new(ruler, test.Realm.SubDomain);
        Assert.Equal("2", await Enter(ruler));
        Assert.Equal("1", await Enter(ruler, ("worldid", 1)));
        // This list offers only worlds where he has no ruler yet: of three, 1 and 2 are his, so 3
        // is left.
        Assert.Equal("3", string.Join(' ', (await ruler.Ask("worlds.php"))["worlds"]!.Select(world => _Global.GetString(world.Value["worldId"]))));
        Assert.Equal(Refusal.Unknown, (await ruler.Ask("signup.php", ("worldid", 7))).Int("error_code"));
    }

    /// <summary>No tutorial gives it to him there.</summary>
    [Fact]
    public async Task WhoSettlesElsewhereHasTheChestOfWhichAQuestTells()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        await Enter(ruler, ("worldid", 2));
        // The quest is refused until the chest has been opened, and opening it succeeds only if he
        // was given one on settling.
        Assert.NotEqual(0, await Claim());
        Assert.Equal(0, (await ruler.Ask("itemChest.php", ("iid", Constant.ItemId.PackedChest))).Int("error_code"));
        Assert.Equal(0, await Claim());

        async Task<int> Claim() => (await ruler.Ask("quest.php", ("cid", 101), ("rcid", 101), ("qid", 999020))).Int("error_code");
    }

    /// <summary>What one spends in a world, he has in the others; and nobody gets in through a side door.</summary>
    [Fact]
    public async Task WorldsAreApartAndTheirRulersAreSafe()
    {
        using var test = new TestRealm();
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        await Enter(one, ("worldid", 2));
        // An amount given in world 2 alone has to make the two purses differ.
        test.Realm.Worlds.At(2).Do(turn => turn.Player(1)!.GiveGems(7));
        Assert.NotEqual(test.Player.Gems(), test.Realm.Worlds.At(2).Players.Find(1)!.Gems());
        // Sets the world by hand, without the sign-in that would have made him a ruler there.
        two.World = "2";
        Assert.NotEqual(0, (await two.Ask("getSeed.php")).Int("error_code"));        // he never was there
        var stranger = test.Client("device-three");
        stranger.World = "2";
        Assert.NotEqual(0, (await stranger.Ask("getSeed.php")).Int("error_code"));
    }

    [Fact]
    public async Task AnAccountOpensAllWorldsOnAnyMachine()
    {
        using var test = new TestRealm();
        var home = await test.Ruler();
        await Enter(home, ("worldid", 2));
        // One person has the same number, 1, in both worlds, but a separate Player in each.
        var (here, there) = (test.Realm.Worlds.At(2).Players.Find(1)!, test.Player);
        var gems = (here.Gems(), there.Gems());
        await home.Ask("tavikId.php", ("act", "signup"), ("email", "ada@example.org"), ("password", "a long word"));
        Assert.Equal((gems.Item1 + 100, gems.Item2), (here.Gems(), there.Gems()));        // the gift is his who plays
        // Kept from before the login on the second device, to be tried again after it.
        var lines = (here.PushToken, there.PushToken);
        var abroad = test.Client("device-two");
        await abroad.Ask("getServerTime.php");
        var account = await abroad.Ask("tavikId.php", ("act", "login"), ("email", "ada@example.org"), ("password", "a long word"));
        (abroad.AccountId, abroad.AccessToken) = (_Global.GetString(account["tavik_id"]), _Global.GetString(account["access_token"]));
        Assert.Equal(("2", "2"), (await Enter(abroad), await Name(abroad)));
        Assert.Equal("1 2", await Own(abroad));
        Assert.Equal((false, false), (here.HasPushToken(lines.Item1), there.HasPushToken(lines.Item2)));        // the first machine hears his private news no more
    }

    /// <summary>
    /// Makes a ruler who meets each condition of a move, orders it for the given world and returns
    /// his client with the time at which the move falls due. The client carries the account from
    /// here on. Of his 6 passports the order takes 5, so 1 is left while he waits.
    /// </summary>
    private static async Task<(TestClient Client, long Due)> Going(TestRealm test, int world)
    {
        var ruler = await test.Ruler();
        var account = await ruler.Ask("tavikId.php", ("act", "signup"), ("email", "ada@example.org"), ("password", "a long word"));
        (ruler.AccountId, ruler.AccessToken) = (_Global.GetString(account["tavik_id"]), _Global.GetString(account["access_token"]));
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            player.GiveItem(Moves.Passport, 6);
            player.Seed.Set(5, "player", "title");
            player.Seed.Set(5, "buildings", "city101", "pos0", "a1");
            // 500 more than the 9,000 of a kind that may go along, so that a test can see what is
            // left behind.
            new Army(turn.Realm.Tables, player.City(101)).Add(4, 9_500);
            // An attack on its way to his city, which must not follow him.
            player.Seed.Set(101, "queue_atkinc", "m11256001", "toCityId");
        });
        var order = new (string, object)[] { ("selectServerId", world), ("itemCount", 5), ("migrateTime", 0), ("account", "ada@example.org"), ("password", "a long word") };
        // Asks with the very order that is sent next, so an unmet condition shows up here and not
        // as a missing time below.
        Assert.All((await ruler.Ask("migrateConditions.php", order))["conditions"]!, condition => Assert.Equal(1, condition.Value.Int("state")));
        return (ruler, (await ruler.Ask("migrateExcute.php", order)).Long("migrateFinishTime"));
    }

    /// <summary>Who is ready only when he leaves would stay behind, too, and nobody would have told him.</summary>
    [Fact]
    public async Task TheLimitOfTheOtherWorldCountsThoseWhoAreTrainedAndHealed()
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        test.Change(player =>
        {
            new Army(test.Realm.Tables, player.City(101)).Add(5, 8_000);
            var end = test.Realm.Now + Hour;
            // A techNumRadio of 1000 adds a tenth to the 900 in training: 990 will come out.
            player.Seed.Set(Tree.Of(("id", 1), ("status", 1), ("type", 5), ("quant", 900), ("ticker", test.Realm.Now), ("eta", end), ("techNumRadio", 1000)), "training_queue", "c101", "t1");
            player.Seed.Set(Tree.Of(("status", 1), ("startTime", test.Realm.Now), ("endTime", end), ("unit5", 20)), "hospital_queue", "c101", "q1");
        });
        var told = (await ruler.Ask("migrateAercenaryLimit.php")).At("data", "u5")!;
        // 8,000 at home, 990 in training and 20 in the hospital make 9,010, just over the limit of
        // 9,000; without the training or the healing he would seem to be under it.
        Assert.Equal((8_000 + 990 + 20, 9_000), (told.Int("total"), told.Int("limit")));
    }

    [Fact]
    public async Task AHouseholdMovesWithAllThatItMayTake()
    {
        using var test = new TestRealm();
        var (ruler, due) = await Going(test, 2);
        // Noted after the order and before the move, so that the differences below come from the
        // move alone.
        var (might, fed) = (test.Player.Seed.Long("player", "might"), test.Player.Seed.Long("resources", "city101", "rec1", "a3"));
        Assert.Equal("1", await Enter(ruler));
        async Task<int> Marked() => (await ruler.Ask("tileBookmark.php", ("requestType", "GET_BOOKMARK_INFO"))).Children("bookmarkInfo").Count;
        await ruler.Ask("tileBookmark.php", ("requestType", "BOOKMARK_LOCATION"), ("tileId", 5), ("bookmarkName", "The old mill"), ("type", "1,0,0"));
        Assert.Equal(1, await Marked());
        Assert.Equal(Moves.Waiting, (await ruler.Ask("getSeed.php")).Int("seed", Moves.Status, "status"));
        // Pass takes a span, not a moment: this ends one second after the move is due.
        test.Clock.Pass(due - test.Realm.Now + 1);
        Assert.Equal("2", await Enter(ruler));
        var seed = (await ruler.Ask("getSeed.php"))["seed"]!;
        var left = test.Realm.Tables.Get<GDS_Troop>().GetItemById(4)!;
        // Of 9,500 only 9,000 went along, so the upkeep of 500 is gone from what his army eats;
        // his might falls by the same 500 below.
        Assert.Equal(fed - 500 * left.UPKEEP, seed.Long("resources", "city101", "rec1", "a3"));
        Assert.Equal((Moves.Done, might - 500 * left.MIGHT, 9000, 1),
            (seed.Int(Moves.Status, "status"), seed.Long("player", "might"), seed.Int("units", "city101", "unt4"), seed.Int("items", "i" + Moves.Passport)));
        Assert.False(seed["queue_atkinc"]!.HasChildren);        // who was on his way finds nobody
        Assert.True(test.Realm.Worlds.At(2).Do(turn => turn.IsPlanned("raid", 1)));
        // The land of the new world holds his one city and no second entry for it.
        Assert.Equal(["101"], test.Realm.Worlds.At(2).Do(turn => turn.File("land").Children("cities").Select(city => $"{city.Value.Int()}")));
        Assert.Equal(0, await Marked());                        // other land lies there
        Assert.Equal("2", await Own(ruler));
        // The finished move stays in the seed until this request clears it, so its status had to
        // be checked before.
        await ruler.Ask("updateSeed.php");
        Assert.Null((await ruler.Ask("getSeed.php")).At("seed", Moves.Status));
        test.Restart();
        ruler = new(ruler, test.Realm.SubDomain);
        // The order counts: without a world he comes to the one he played last, and only then does
        // he ask for the first, where he begins anew.
        Assert.Equal(("2", "1"), (await Enter(ruler), await Enter(ruler, ("worldid", 1))));        // a young city stands there now
        Assert.Equal("1 2", await Own(ruler));
        // The bookmark belongs to the land of the first world and is there again when he is.
        Assert.Equal(1, await Marked());
        Assert.Equal(1, test.Player.Level());
    }

    /// <summary>He orders the move and goes on holiday: the gifts of letters that have grown too old meanwhile reach him in the other world.</summary>
    [Fact]
    public async Task GiftsThatGrewTooOldBeforeTheMoveAreHis()
    {
        using var test = new TestRealm();
        var (ruler, _) = await Going(test, 2);
        test.Realm.Do(turn => Mail.Send(turn, 0, 1, "A prize", "Well fought!", new Dictionary<int, long> { [Constant.ItemId.CaptainsTrunk] = 3 }));
        await ruler.Ask("updateSeed.php");
        // Long enough for both the move to fall due and the letter to grow too old before he comes
        // back.
        test.Clock.Pass(12 * Day);
        Assert.Equal("2", await Enter(ruler));
        await ruler.Ask("updateSeed.php");
        // Summed over the whole inbox: less than 3 would be a lost gift, more a gift that came
        // twice.
        Assert.Equal(3, test.Realm.Worlds.At(2).Do(turn => Mail.Box(turn, 1, Mail.Inbox).Children()
            .Sum(letter => letter.Value.Long("itemRewards", $"{Constant.ItemId.CaptainsTrunk}"))));
    }

    /// <summary>The realm was stopped after he had arrived, and before he had left: what he has done there since is his.</summary>
    [Fact]
    public async Task WhoHasArrivedIsNotMovedAgain()
    {
        using var test = new TestRealm();
        var (ruler, due) = await Going(test, 2);
        var (old, file) = (test.PlayerFile(1), "");
        test.Clock.Pass(due - test.Realm.Now + 1);
        // Reads the old world's file between stop and start, while he still stands in it.
        test.Restart(() => file = File.ReadAllText(old));
        ruler = new(ruler, test.Realm.SubDomain);
        Assert.Equal("2", await Enter(ruler));
        // Putting the copy back makes him a ruler in both worlds at once, as if the stop had come
        // halfway through the move.
        test.Restart(() => File.WriteAllText(old, file));
        ruler = new(ruler, test.Realm.SubDomain);
        Assert.Equal("2", await Enter(ruler, ("worldid", 2)));
        test.Realm.Worlds.At(2).Do(turn => turn.Player(1)!.GiveItem(3, 77));
        // Asking for the old world finishes the broken move and answers with the new one; only the
        // next request for it, below, founds a city there.
        Assert.Equal("2", await Enter(ruler, ("worldid", 1)));
        // The whole division drops what he may have of this item from elsewhere: 80 / 77 * 77 is
        // 77, while a second move that lost the gift would leave 0.
        Assert.Equal(77, test.Realm.Worlds.At(2).Players.Find(1)!.Items(3) / 77 * 77);
        Assert.Equal(("1", 1), (await Enter(ruler, ("worldid", 1)), test.Player.Level()));      // a young city stands there now
    }

    /// <summary>Between his order and the move he can still march and join.</summary>
    [Fact]
    public async Task AnArmyThatLeftAfterTheOrderComesAlong()
    {
        using var test = new TestRealm();
        var (ruler, due) = await Going(test, 2);
        test.Realm.Do(turn =>
        {
            turn.Player(1)!.Seed.Set(100, "units", "city101", "unt2");
            new Construction(turn.Realm, turn.Player(1)!.City(101)).Finish(3, Constant.Building.RALLY_SPOT, 1, "7");
            Marches.Leave(turn, Constant.MarchType.PVE, new(1, 101, 0, 0, new Dictionary<int, long> { [2] = 60 }, 0, [], 0), turn.Now + 86400);
            Bands.Join(turn, 1, 7);
            turn.Player(1)!.Own.Set(101, "request", "city");        // he waits for an answer
            // Planned for 100 seconds after the move, so it can only be carried out where he has
            // gone.
            turn.Plan("request", 1, due + 100);
        });
        test.Clock.Pass(due - test.Realm.Now + 1);
        Assert.Equal("2", await Enter(ruler));
        // The 60 on the march are counted with the 40 who stayed at home.
        Assert.Equal(100, test.Realm.Worlds.At(2).Players.Find(1)!.Seed.Int("units", "city101", "unt2"));
        Assert.Equal(0, test.Realm.Do(turn => Bands.Of(turn, 1).Band));
        // The clock stood at due + 1 and now stands at due + 101, past the plan at due + 100: it
        // came along and ended the request in the new world.
        test.Clock.Pass(100);
        Assert.Null(test.Realm.Worlds.At(2).Do(turn => turn.Player(1)!.Own["request"]));
    }

    /// <summary>
    /// Both begin with 1 passport left after the order. A move that fails returns all 5, which
    /// makes 6; one that he cancels returns 4, which makes 5, and leaves no status behind.
    /// </summary>
    [Theory]
    [InlineData(3, false, 6, Moves.Failed)]     // that world has filled meanwhile
    [InlineData(2, true, 5, 0)]                 // he thought better of it
    public async Task WhoDoesNotMoveHasHisPassports(int world, bool regrets, int passports, int status)
    {
        using var test = new TestRealm();
        var (ruler, due) = await Going(test, 2);
        // Turns the destination of the order already given, since an order for the full world 3
        // would not pass the conditions in Going.
        test.Change(player => player.Own.Set(world, "moves"));
        if (regrets) await ruler.Ask("migrateCancel.php", ("type", "CancelMigrate"));
        test.Clock.Pass(due - test.Realm.Now + 1);
        Assert.Equal("1", await Enter(ruler));
        Assert.Equal((passports, status), ((int)test.Player.Items(Moves.Passport), test.Player.Seed.Int(Moves.Status, "status")));
    }

    /// <summary>He reads it before he leaves his alliance for it.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public async Task AFullWorldIsToldAsOneOfTheConditions(int world, bool isFull)
    {
        using var test = new TestRealm();
        var conditions = (await (await test.Ruler()).Ask("migrateConditions.php", ("selectServerId", world))).Children("conditions");
        // Type 11 is the room in the other world, and state 0 means unmet. He has prepared
        // nothing, so other conditions may be unmet as well and are not looked at.
        Assert.Equal(isFull, conditions.Any(condition => condition.Value.Int("type") == 11 && condition.Value.Int("state") == 0));
    }

    /// <summary>
    /// A wrong word for his own address and the right word for another person's account get the
    /// same refusal.
    /// </summary>
    [Theory]
    [InlineData("ada@example.org", "another word")]
    [InlineData("bea@example.org", "a long word")]     // hers, not his
    public async Task OnlyHisOwnPasswordMovesARuler(string address, string password)
    {
        using var test = new TestRealm();
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        await one.Ask("tavikId.php", ("act", "signup"), ("email", "ada@example.org"), ("password", "a long word"));
        await two.Ask("tavikId.php", ("act", "signup"), ("email", "bea@example.org"), ("password", "a long word"));
        Assert.Equal(1603, (await one.Ask("migrateConfirm.php", ("account", address), ("password", password))).Int("error_code"));
    }

    /// <summary>Letters and whispers go by the name.</summary>
    [Theory]
    [InlineData("alder", "")]
    [InlineData("Birch", "alder")]         // answers to his old letters are for him
    public async Task WhoMovesTakesNobodysNameAway(string name, string former)
    {
        using var test = new TestRealm();
        var (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        // Makes the second person a ruler of world 2, so that Player(2) is found there below.
        await Enter(two, ("worldid", 2));
        test.Realm.Do(turn => turn.Player(1)!.Seed.Set("Alder", "player", "name"));
        var there = test.Realm.Worlds.At(2);
        there.Do(turn =>
        {
            turn.Player(2)!.Seed.Set(name, "player", "name");
            turn.Player(2)!.Own.Set(former, Rulers.Former);
        });
        // Packs and settles without an order or a clock, each in a turn of the world concerned, so
        // that only the names matter.
        var household = test.Realm.Do(turn => Household.Pack(turn, turn.Player(1)!));
        there.Do(turn =>
        {
            household.Settle(turn, 1);
            // Names are compared without regard to case, and a former name counts too: "Alder"
            // still leads to the second ruler, and the newcomer is called "Ruler" instead.
            Assert.Equal((2, "Ruler"), (Rulers.Named(turn, "Alder")!.Id, turn.Player(1)!.Name));
        });
        test.Player.GiveItem(Constant.ItemId.RulerName, 1);
        // Even with the item that pays for a new name, he cannot take one in the style of those
        // that the realm gives out.
        Assert.Equal(Refusal.NameTaken, (await one.Ask("changename.php", ("iid", Constant.ItemId.RulerName), ("displayname", "Ruler3"))).Int("error_code"));
    }
}
