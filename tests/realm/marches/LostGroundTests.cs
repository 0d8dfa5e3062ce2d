/*
 * Checks what becomes of armies when the ground under them, or ahead of them, changes hands: land
 * is taken or given up, cities are moved, founded or abandoned, friendships and tournaments end.
 * InitializeAsync signs two rulers in before each test and arms their cities 101 and 201; Arm does
 * the same for cities that are founded later. Send returns when its army has arrived. Tests that
 * need an army on the road ask march.php themselves, change the land, and then move test.Clock and
 * call Beat. March reads the army's state from the stored seed, test.Letters what its ruler was
 * told.
 */
using Highmarch.Client;
using MarchStatus = Highmarch.Rules.Constant.MarchStatus;
using MarchType = Highmarch.Rules.Constant.MarchType;
using TileType = Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm.Tests;

/// <summary>Nobody stays on ground that is his, or his friends', no more.</summary>
public sealed class LostGroundTests : IAsyncLifetime
{
    /// <summary>
    /// Friends and Foes are the numbers of two alliances; some tests settle a friendship between
    /// them.
    /// </summary>
    private const int Militia = 5, Friends = 191, Foes = 190;

    private readonly TestRealm test = new();
    private TestClient one = null!, two = null!;

    public async Task InitializeAsync()
    {
        (one, two) = (await test.Ruler(), await test.Ruler("device-two"));
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 })
            {
                Arm(turn, ruler * 100 + 1);
                // New rulers are protected at first. With the end of it set to 0, the two can
                // attack each other from the start.
                turn.Player(ruler)!.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
            }
        });
        await one.Ask("getSeed.php");
        await two.Ask("getSeed.php");
    }

    public Task DisposeAsync()
    {
        test.Dispose();
        return Task.CompletedTask;
    }

    private static void Arm(Turn turn, int id)
    {
        // The ruler follows from the city, 102 / 100 being 1, so the city must have been founded
        // before. Its knight gets the number of its first march, 10201 for city 102, which Send
        // passes as both mid and kid.
        var city = new City(turn.Player(id / 100)!, id);
        new Army(turn.Realm.Tables, city).Add(Militia, 5000);
        foreach (var (slot, type) in new[] { (9, 12), (10, 22) }) new Construction(turn.Realm, city).Finish(slot, type, 9, "x");
        city.Player.Seed.Set(Tree.Of(("knightId", id * 100 + 1), ("knightName", "3"), ("knightStatus", 1)), "knights", city.Key, $"knt{id}01");
    }

    /// <summary>
    /// The number alone leads to the march: 10201 belongs to ruler 1 and city 102, and lies at
    /// c102, m10201.
    /// </summary>
    private HashObject March(int id) => test.Realm.Players.Find(id / 10000)!.Seed.At("outgoing_marches", $"c{id / 100}", $"m{id}")!;

    private async Task Send(TestClient client, int type, int city, int x, int y, int count)
    {
        var sent = await client.Ask("march.php", ("type", type), ("xcoord", x), ("ycoord", y), ("cid", city), ("mid", city * 100 + 1), ("kid", city * 100 + 1), ("u5", count));
        Assert.True(sent.Int("error_code") == 0, ReplyText.Of(sent));
        // Moves the clock by the length of the way and lets the realm do what is due, so that the
        // army is there when this returns. Other armies on the road move on by the same time.
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        test.Realm.Beat();
    }

    private Spot Wild() => test.Realm.Do(turn =>
    {
        // Takes a plain tile of level 1 that nobody rules and gives it to ruler 1 and his city 101
        // without a fight.
        var land = Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Ruler: 0, Left: 0, Mark: 0, Level: 1, Kind: 10 or 20 or 30 });
        Land.Take(turn, land, 1, 101);
        return land;
    });

    [Fact]
    public async Task WhoSearchesLandFightsForItAndGoesHomeWhenItIsGivenUp()
    {
        var land = Wild();
        await Send(one, MarchType.REINFORCE, 101, land.X, land.Y, 300);
        var begun = await one.Ask("survey.php", ("xcoord", land.X), ("ycoord", land.Y), ("tileid", Terrain.Number(land.X, land.Y)), ("kid", 10101), ("cid", 101), ("mid", 10101));
        Assert.Equal(MarchType.SURVEY, begun.Int("marchType"));
        // Ten attackers meet the 300 who are searching. They win nothing: the land stays with
        // ruler 1, and his army goes on with its search instead of being sent home.
        await Send(two, MarchType.ATTACK, 201, land.X, land.Y, 10);
        Assert.Equal(1, test.Realm.Do(turn => Land.At(turn, land.X, land.Y).Ruler));
        Assert.Equal(MarchStatus.OUTBOUND, March(10101).Int("marchStatus"));
        var left = await one.Ask("abandonWilderness.php", ("tid", Terrain.Number(land.X, land.Y)), ("cid", 101), ("x", land.X), ("y", land.Y));
        Assert.True(left.Int("error_code") == 0, ReplyText.Of(left));
        Assert.Equal(MarchStatus.RETURNING, March(10101).Int("marchStatus"));
    }

    /// <summary>A dove keeps his land as it keeps his cities, also from who was on his way already.</summary>
    [Fact]
    public async Task NobodyTakesTheLandOfWhoIsUnderATruce()
    {
        var land = Wild();
        Task<HashObject> Attack() => two.Ask("march.php", ("type", MarchType.ATTACK), ("xcoord", land.X), ("ycoord", land.Y), ("cid", 201), ("mid", 20101), ("kid", 20101), ("u5", 300));
        // The army leaves before the dove is used, so the truce has to be looked at on arrival as
        // well as on departure. It comes back whole, 300 of 300.
        var sent = await Attack();
        test.Change(player => player.GiveItem(Constant.ItemId.Doves[0], 1));
        Assert.Equal(0, (await one.Ask("doveOut.php", ("iid", Constant.ItemId.Doves[0]))).Int("error_code"));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        test.Realm.Beat();
        Assert.Equal((1, MarchStatus.RETURNING, 300), (test.Realm.Do(turn => Land.At(turn, land.X, land.Y).Ruler), March(20101).Int("marchStatus"), March(20101).Int("unit5Return")));
        // Twice the way is enough to see the army home, so march 20101 can be ordered again. This
        // time the order itself is refused.
        test.Clock.Pass(2 * (sent.Long("eta") - sent.Long("initTS")));
        Assert.Equal(Constant.ErrorCode.Protected, (await Attack()).Int("error_code"));
    }

    /// <summary>His army was put together for another ruler, not for what lives in the wild.</summary>
    [Fact]
    public async Task WhoWantsToAttackARulerDoesNotAttackWhatHeHasLeft()
    {
        var land = Wild();
        Task<HashObject> Attack() => two.Ask("march.php",
            ("type", MarchType.ATTACK), ("xcoord", land.X), ("ycoord", land.Y), ("cid", 201), ("mid", 20101), ("kid", 20101), ("u5", 300), ("owner", 1));
        // The order's owner is the ruler whom the sender believes to hold the land, and it is
        // compared with the present holder. 1 against 0 is refused, 1 against 1 is accepted. A
        // refused order sends nobody, so the same march number serves twice.
        test.Realm.Do(turn => Land.Take(turn, land, 0, 0));
        Assert.Equal(Constant.ErrorCode.WrongTarget, (await Attack()).Int("error_code"));
        test.Realm.Do(turn => Land.Take(turn, land, 1, 101));
        Assert.Equal(0, (await Attack()).Int("error_code"));
    }

    /// <summary>Both set out for it while it was nobody's: the second would fall upon those who have just won, though he lives under a truce.</summary>
    [Fact]
    public async Task WhoComesSecondForFreeLandFightsNobody()
    {
        var land = Wild();
        test.Realm.Do(turn =>
        {
            Land.Take(turn, land, 0, 0);
            // His truce does not keep him from setting out for nobody's land. A fight on arrival
            // would let him attack ruler 1 from under it, so he has to turn back, with a letter
            // that says why.
            turn.Player(2)!.Seed.Set(turn.Now + Day, "player", "truceExpireUnixTime");
        });
        var sent = await two.Ask("march.php", ("type", MarchType.ATTACK), ("xcoord", land.X), ("ycoord", land.Y), ("cid", 201), ("mid", 20101), ("kid", 20101), ("u5", 3000));
        test.Realm.Do(turn => Land.Take(turn, land, 1, 101));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        test.Realm.Beat();
        Assert.Equal((1, MarchStatus.RETURNING), (test.Realm.Do(turn => Land.At(turn, land.X, land.Y).Ruler), March(20101).Int("marchStatus")));
        Assert.Contains(InVain.Settled, Assert.Single(test.Letters("Your troops turn back", 2)).Text("boxContent", "messageBody"));
    }

    /// <summary>He set out against another one, and nobody has warned who won it meanwhile. Where its lord has just left its own guards are back, who may be many more.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0)]
    public async Task WhoComesForLandThatHasAnotherLordByNowFightsNobody(int lord)
    {
        // Land of a ruler who doesn't play, whose numbers begin at Rulers.FirstOther. He must not
        // be in the alliance of ruler 2, or the order would go against a friend.
        var land = test.Realm.Do(turn => Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y))
            .First(spot => spot is { Ruler: >= Rulers.FirstOther, Left: 0, Mark: 0, Kind: 10 or 20 or 30 } && Bands.Of(turn, spot.Ruler).Band != Bands.Of(turn, 2).Band));
        var sent = await two.Ask("march.php", ("type", MarchType.ATTACK), ("xcoord", land.X), ("ycoord", land.Y), ("cid", 201), ("mid", 20101), ("kid", 20101), ("u5", 3000));
        Assert.True(sent.Int("error_code") == 0, ReplyText.Of(sent));
        // lord * 101 is the city that gets the land: 1 gives 101, and 0 gives 0, which leaves it
        // to nobody.
        test.Realm.Do(turn => Land.Take(turn, land, lord, lord * 101));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        test.Realm.Beat();
        // All 3000 come back, so there was no fight in either case.
        Assert.Equal((lord, MarchStatus.RETURNING, 3000), (test.Realm.Do(turn => Land.At(turn, land.X, land.Y).Ruler), March(20101).Int("marchStatus"), March(20101).Int("unit5Return")));
        Assert.Contains(lord > 0 ? InVain.Settled : InVain.Gone, Assert.Single(test.Letters("Your troops turn back", 2)).Text("boxContent", "messageBody"));
    }

    /// <summary>Its holder gives it up in the last second, alone or before a rally: its guards are back, and may be many more than he had.</summary>
    [Theory]
    [InlineData(MarchType.ATTACK)]
    [InlineData(MarchType.RALLY_ATTACK)]
    public async Task WhoComesForATileOfTheTournamentFightsNoGuardsThatAreBack(int type)
    {
        var arena = test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Friends);
            Bands.Join(turn, 2, Foes);
            var tile = turn.Realm.Of<Arenas>().Near(400, 400, 20).First(arena => Land.At(turn, arena.X, arena.Y) is { Ruler: 0 } spot && TournamentHost.IsKey(spot));
            Tournament.Of(turn).Take(tile, 1, 101);
            return tile;
        });
        var sent = await two.Ask("march.php", ("type", type), ("xcoord", arena.X), ("ycoord", arena.Y), ("cid", 201), ("mid", 20101), ("kid", 20101), ("u5", 3000), ("rallyTime", 1));
        Assert.True(sent.Int("error_code") == 0, ReplyText.Of(sent));
        // The rallyTime counts in minutes, so the rally has left its city after 61 seconds. A
        // plain attack is on its way from the beginning. Both must be under way before the tile is
        // given up.
        if (type == MarchType.RALLY_ATTACK)
        {
            test.Clock.Pass(61);
            test.Realm.Beat();
        }
        Assert.Equal(MarchStatus.OUTBOUND, March(20101).Int("marchStatus"));
        test.Realm.Do(turn => Tournament.Of(turn).Take(arena, 0, 0));
        // The arrival is read from the march and not from the first reply, since a rally sets out
        // later than it was ordered.
        test.Clock.Pass(March(20101).Long("destinationUnixTime") - test.Realm.Now);
        test.Realm.Beat();
        Assert.Equal((MarchStatus.RETURNING, 3000), (March(20101).Int("marchStatus"), March(20101).Int("unit5Return")));
        Assert.Contains(InVain.Gone, Assert.Single(test.Letters("Your troops turn back", 2)).Text("boxContent", "messageBody"));
    }

    /// <summary>They turn back when their land is taken, and only then is it reckoned who has fallen for it.</summary>
    [Fact]
    public async Task OfBeatenSearchersThoseAreToldWhoLive()
    {
        var land = Wild();
        await Send(one, MarchType.REINFORCE, 101, land.X, land.Y, 300);
        await one.Ask("survey.php", ("xcoord", land.X), ("ycoord", land.Y), ("tileid", Terrain.Number(land.X, land.Y)), ("kid", 10101), ("cid", 101), ("mid", 10101));
        var told = test.Realm.Do(turn =>
        {
            // The order of these steps matters. The party is kept from before the loss, Land.Take
            // turns the searchers back, and Marches.Bury then reckons who has fallen. The news is
            // read last, so it must tell of the 40 who live and not of the 300 who were sent.
            var army = Outgoing.Find(turn, 10101)!.Party;
            Land.Take(turn, Land.At(turn, land.X, land.Y), 2, 201);
            Marches.Bury(turn, new Battle([], [new(army, new Dictionary<int, Fate> { [Militia] = new(300, 40, 0) }, [])], true, []));
            return Outgoing.NewsOf(turn.Player(1)!)!.At("c101", "m10101")!;
        });
        Assert.Equal((MarchStatus.RETURNING, 40), (told.Int("marchStatus"), told.Int("unit5Return")));
    }

    /// <summary>
    /// Ruler 1 guards his city 101 with troops from his second city, 102. When 101 is moved away,
    /// the guards are left on ground without a city, so they have to go home to 102 instead of
    /// moving along.
    /// </summary>
    [Fact]
    public async Task AMovedCityTakesNobodysGuardsAlong()
    {
        var (home, to) = test.Realm.Do(turn =>
        {
            var city = turn.Player(1)!.City(101).Entry;
            // Two free places are needed. The second is looked for after the city has been founded
            // on the first, or both searches could find the same tile.
            var (x, y) = Land.Free(turn, city.Int("a2"), city.Int("a3"), 60)!.Value;
            NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", x, y);
            Arm(turn, 102);
            turn.Player(1)!.GiveItem(Constant.ItemId.Stars[0], 1);
            return ((X: city.Int("a2"), Y: city.Int("a3")), Land.Free(turn, x, y, 60)!.Value);
        });
        await Send(one, MarchType.REINFORCE, 102, home.X, home.Y, 300);
        Assert.Equal(MarchStatus.DEFENDING, March(10201).Int("marchStatus"));
        var moved = await one.Ask("relocate.php", ("cid", 101), ("iid", Constant.ItemId.Stars[0]), ("xcoord", to.X), ("ycoord", to.Y));
        Assert.True(moved.Int("error_code") == 0, ReplyText.Of(moved));
        Assert.Equal(MarchStatus.RETURNING, March(10201).Int("marchStatus"));
    }

    /// <summary>The searchers came from another city than the one to which the land belongs.</summary>
    [Fact]
    public async Task LandIsFreeToBeSearchedWhenTheSearchersAreLostWithTheirCity()
    {
        var land = Wild();
        test.Realm.Do(turn =>
        {
            var (x, y) = Land.Free(turn, land.X, land.Y, 60)!.Value;
            NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", x, y);
            Arm(turn, 102);
        });
        await Send(one, MarchType.REINFORCE, 102, land.X, land.Y, 300);
        var tile = Terrain.Number(land.X, land.Y);
        await one.Ask("survey.php", ("xcoord", land.X), ("ycoord", land.Y), ("tileid", tile), ("kid", 10201), ("cid", 102), ("mid", 10201));
        // The mark lies with city 101, which owns the land, although the searchers are from 102.
        // Their army is lost when 102 is abandoned, and the mark has to be cleared as well, or the
        // land would count as being searched for ever.
        Assert.Equal(1, test.Player.Seed.Int("wilderness", "city101", $"t{tile}", "inSurvey"));
        Assert.Equal(0, (await one.Ask("abandonCity.php", ("cid", 102))).Int("error_code"));
        Assert.Equal(0, test.Player.Seed.Int("wilderness", "city101", $"t{tile}", "inSurvey"));
    }

    /// <summary>
    /// Finds a tile of the tournament that a member of the given alliance holds. It reads
    /// memberships as they are now, so the alliances have to be joined and settled before it is
    /// called.
    /// </summary>
    private Spot Held(int by) => test.Realm.Do(turn => Land.Around(400, 400, 100).Select(place => Land.At(turn, place.X, place.Y))
        .First(spot => TournamentHost.IsKey(spot) && spot.Ruler > 0 && Bands.Of(turn, spot.Ruler).Band == by));

    /// <summary>On wild land of an ally, and on a tile of the tournament that a friendly alliance holds. He stays while others come and go, until the land is given up.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task FriendsGuardEachOthersLand(bool isTournament)
    {
        var land = isTournament ? default : Wild();
        test.Realm.Do(turn =>
        {
            // On wild land both are in one alliance. In the tournament they are in two that are
            // friendly, so that the guard's right to stay rests on the pact and not on a common
            // membership.
            Bands.Join(turn, 1, Friends);
            Bands.Join(turn, 2, isTournament ? Foes : Friends);
            if (isTournament) Bands.Settle(turn, Friends, Foes, Bands.Friendly);
        });
        if (isTournament) land = Held(Friends);
        await Send(two, MarchType.REINFORCE, 201, land.X, land.Y, 10);
        HashObject Guard() => test.Realm.Players.Find(2)!.Seed.At("outgoing_marches", "c201", "m20101")!;
        Assert.Equal(MarchStatus.DEFENDING, Guard().Int("marchStatus"));
        Assert.Contains(test.Realm.Do(turn => Garrison.Of(turn, Land.At(turn, land.X, land.Y)).ToList()), army => army.Party.Ruler == 2);
        // Tells of an ended membership for 99, who is neither the holder nor the guard here. Such
        // news about the alliance must not send the guests of its other members home.
        test.Realm.Do(turn => Endings.Tell(turn, Ending.Membership, 99, Friends));
        Assert.Equal(MarchStatus.DEFENDING, Guard().Int("marchStatus"));
        // The tile of the tournament is held by a ruler who doesn't play, so ruler 1 cannot give
        // it up and this case ends here.
        if (isTournament) return;
        await one.Ask("abandonWilderness.php", ("tid", Terrain.Number(land.X, land.Y)), ("cid", 101));
        Assert.Equal(MarchStatus.RETURNING, Guard().Int("marchStatus"));
        AssertBothRead();
    }

    /// <summary>The second ruler's troops guarded a place of the first one.</summary>
    private void AssertBothRead()
    {
        // Each side reads the other's name: the guard learns whose place it was, the host who has
        // left it. Assert.Single also fails if either gets the letter twice.
        Assert.Contains(test.Player.Name, Assert.Single(test.Letters("Your troops come home", 2)).Text("boxContent", "messageBody"), StringComparison.Ordinal);
        Assert.Contains(test.Realm.Players.Find(2)!.Name, Assert.Single(test.Letters("Guests have left you")).Text("boxContent", "messageBody"), StringComparison.Ordinal);
    }

    /// <summary>
    /// A third ruler takes part, so that the city has guests of two rulers when it is moved. Each
    /// guest reads a letter of his own, while the host gets a single one that names both.
    /// </summary>
    [Fact]
    public async Task FriendsReadThatTheCityWhichTheyGuardedIsGone()
    {
        var three = await test.Ruler("device-three");
        var (home, to) = test.Realm.Do(turn =>
        {
            Arm(turn, 301);
            new Construction(turn.Realm, turn.Player(1)!.City(101)).Finish(11, Constant.Building.EMBASSY, 2, "x");
            foreach (var ruler in new[] { 1, 2, 3 }) Bands.Join(turn, ruler, Friends);
            turn.Player(1)!.GiveItem(Constant.ItemId.Stars[0], 1);
            var city = turn.Player(1)!.City(101).Entry;
            return ((X: city.Int("a2"), Y: city.Int("a3")), Land.Free(turn, 400, 400, 60)!.Value);
        });
        await Send(two, MarchType.REINFORCE, 201, home.X, home.Y, 300);
        await Send(three, MarchType.REINFORCE, 301, home.X, home.Y, 300);
        Assert.Equal(MarchStatus.DEFENDING, March(20101).Int("marchStatus"));
        Assert.Equal(0, (await one.Ask("relocate.php", ("cid", 101), ("iid", Constant.ItemId.Stars[0]), ("xcoord", to.X), ("ycoord", to.Y))).Int("error_code"));
        Assert.Equal(MarchStatus.RETURNING, March(20101).Int("marchStatus"));
        AssertBothRead();
        Assert.Single(test.Letters("Your troops come home", 3));
        Assert.Contains(test.Realm.Players.Find(3)!.Name, test.Letters("Guests have left you").Single().Text("boxContent", "messageBody"), StringComparison.Ordinal);
    }

    /// <summary>His alliance and the holder's were friends.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoGuardsATileOfTheTournamentLeavesItWhenTheFriendshipEnds(bool holderLeaves)
    {
        var tile = test.Realm.Do(turn =>
        {
            // The tile is given to ruler 1, so that the test can end the friendship from either
            // side: the holder leaves his alliance, or the two alliances become neutral.
            Bands.Join(turn, 1, Friends);
            Bands.Join(turn, 2, Foes);
            Bands.Settle(turn, Friends, Foes, Bands.Friendly);
            var spot = Land.Around(400, 400, 100).Select(place => Land.At(turn, place.X, place.Y)).First(spot => TournamentHost.IsKey(spot) && spot.Ruler == 0);
            Tournament.Of(turn).Take(turn.Realm.Of<Arenas>().At(spot.X, spot.Y)!.Value, 1, 101);
            return spot;
        });
        await Send(two, MarchType.REINFORCE, 201, tile.X, tile.Y, 10);
        Assert.Equal(MarchStatus.DEFENDING, March(20101).Int("marchStatus"));
        test.Realm.Do(turn =>
        {
            // The pact is ended with Foes named first, though it was settled with Friends first.
            // The guards have to leave whichever of the two ends it.
            if (holderLeaves) Bands.Join(turn, 1, 0);
            else Bands.Settle(turn, Foes, Friends, Bands.Neutral);
        });
        Assert.Equal(MarchStatus.RETURNING, March(20101).Int("marchStatus"));
        Assert.Single(test.Letters("Your troops come home", 2));
    }

    /// <summary>Another one set out for it while it was nobody's, and will fight whoever holds it if he isn't stronger.</summary>
    [Fact]
    public async Task WhoTakesATileOfTheTournamentIsWarnedOfThoseWhoAreOnTheirWay()
    {
        var tile = test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Friends);
            Bands.Join(turn, 2, Foes);
            new Construction(turn.Realm, turn.Player(1)!.City(101)).Finish(11, Constant.Building.WATCH_TOWER, 1, "x");
            // Ruler 1 sends 12,000 below, more than the 5000 that Arm has given him.
            new Army(turn.Realm.Tables, turn.Player(1)!.City(101)).Add(Militia, 500_000);
            return Land.Around(400, 400, 100).Select(place => Land.At(turn, place.X, place.Y)).First(spot => TournamentHost.IsKey(spot) && spot.Ruler == 0);
        });
        foreach (var (client, ruler, troops) in new[] { (two, 2, 10), (one, 1, 12000) })
        {
            var sent = await client.Ask("march.php", ("type", MarchType.ATTACK), ("xcoord", tile.X), ("ycoord", tile.Y), ("cid", $"{ruler}01"), ("mid", $"{ruler}0101"), ("kid", $"{ruler}0101"), ("u5", troops));
            Assert.True(sent.Int("error_code") == 0, ReplyText.Of(sent));
        }
        // Brings army 10101 in without moving the clock, so that the ten of ruler 2 are still on
        // the road when the tile changes hands. The new holder's warning then has to carry the
        // time of their arrival.
        test.Realm.Do(turn => Marches.Arrive(turn, 10101));
        Assert.Equal((1, March(20101).Long("destinationUnixTime")),
            (test.Realm.Do(turn => Land.At(turn, tile.X, tile.Y).Ruler), test.Player.Seed.Children("queue_atkinc").Single().Value.Long("arrivalTime")));
    }

    /// <summary>They guarded his plain, and a city of his stands there now.</summary>
    [Fact]
    public async Task GuardsOfAPlainReadWhyTheyGoHomeWhenACityIsFoundedThere()
    {
        var land = Wild();
        test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 }) Bands.Join(turn, ruler, Friends);
        });
        await Send(two, MarchType.REINFORCE, 201, land.X, land.Y, 300);
        Assert.Equal(MarchStatus.DEFENDING, March(20101).Int("marchStatus"));
        // The new city is put right on the guarded tile. Its ruler is the same before and after,
        // so a check that asked just who rules there would miss the change and leave the guards
        // standing.
        test.Realm.Do(turn => NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", land.X, land.Y));
        Assert.Equal(MarchStatus.RETURNING, March(20101).Int("marchStatus"));
        Assert.Contains("founded a city", Assert.Single(test.Letters("Your troops come home", 2)).Text("boxContent", "messageBody"));
    }

    /// <summary>What they took along was for a friend whom they never reached.</summary>
    [Fact]
    public async Task GuardsWhoseFriendLeavesTheAllianceBringTheirItemsHome()
    {
        var home = test.Realm.Do(turn =>
        {
            foreach (var ruler in new[] { 1, 2 }) Bands.Join(turn, ruler, Friends);
            turn.Player(2)!.GiveItem(MarchItems.MarchingSong, 1);
            return turn.Player(1)!.City(101).Entry;
        });
        // The song is spent when the army sets out, so the count falls from 1 to 0. The clock does
        // not move before ruler 1 leaves the alliance: the army turns back on the road, and the
        // item is given back at that moment, not when the troops are home.
        var sent = await two.Ask("march.php", ("type", MarchType.REINFORCE), ("xcoord", home.Int("a2")), ("ycoord", home.Int("a3")), ("cid", 201), ("mid", 20101), ("kid", 20101), ("u5", 10),
            ("buffItems", $"{MarchItems.MarchingSong}"));
        Assert.Equal((0, 0), (sent.Int("error_code"), Songs()));
        test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        Assert.Equal((MarchStatus.RETURNING, 1), (March(20101).Int("marchStatus"), Songs()));

        long Songs() => test.Realm.Players.Find(2)!.Items(MarchItems.MarchingSong);
    }

    /// <summary>He came to help a friend who doesn't play.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoGuardsATileOfTheTournamentLeavesItWithItsHolder(bool isTaken)
    {
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Friends);
            Bands.Join(turn, 2, Foes);
        });
        var tile = Held(Friends);
        await Send(one, MarchType.REINFORCE, 101, tile.X, tile.Y, 10);
        Assert.Equal(MarchStatus.DEFENDING, March(10101).Int("marchStatus"));
        if (isTaken)
        {
            // Arm has given 5000, and 12,000 are sent to win the tile from its holder and the
            // guest.
            test.Realm.Do(turn => new Army(turn.Realm.Tables, turn.Player(2)!.City(201)).Add(Militia, 500_000));
            await Send(two, MarchType.ATTACK, 201, tile.X, tile.Y, 12000);
            Assert.Equal(2, test.Realm.Do(turn => Land.At(turn, tile.X, tile.Y).Ruler));
            Assert.DoesNotContain(test.Realm.Do(turn => Garrison.Of(turn, Land.At(turn, tile.X, tile.Y)).ToList()), army => army.Party.Ruler == 1);
        }
        else
        {
            // The holder loses the tile with the end of the round. The clock goes ten seconds past
            // it, so that the beat finds the round over.
            test.Clock.Pass(test.Realm.Do(turn => Tournament.Of(turn).Round.End) - test.Realm.Now + 10);
            test.Realm.Beat();
        }
        // The ten may have fallen in the fight or be on their way home, depending on the case, so
        // the check asks just that they defend the tile no more.
        Assert.NotEqual(MarchStatus.DEFENDING, March(10101).Int("marchStatus"));
    }

    /// <summary>
    /// The points of Friends are noted when their member has held the tile for 3600 seconds. He
    /// then changes sides, at once or after 600 seconds without an alliance. When he joins Foes the
    /// old sum must be unchanged, and Foes must not get a share of what was earned before.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(600)]       // what he wins for nobody meanwhile is nobody's
    public void PointsStayWithTheAllianceForWhichATileWasHeld(int secondsAlone)
    {
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Friends);
            var tile = Land.Around(400, 400, 100).Select(place => Land.At(turn, place.X, place.Y)).First(spot => TournamentHost.IsKey(spot) && spot.Ruler == 0);
            Tournament.Of(turn).Take(turn.Realm.Of<Arenas>().At(tile.X, tile.Y)!.Value, 1, 101);
        });
        test.Clock.Pass(3600);
        var earned = test.Realm.Do(turn => Tournament.Of(turn).PointsOfAlliances[Friends]);
        Assert.True(earned > 0);
        if (secondsAlone > 0) test.Realm.Do(turn => Bands.Join(turn, 1, 0));
        test.Clock.Pass(secondsAlone);
        test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Foes);
            var points = Tournament.Of(turn).PointsOfAlliances;
            Assert.Equal((earned, 0), (points.GetValueOrDefault(Friends), points.GetValueOrDefault(Foes)));
        });
    }

    /// <summary>
    /// The tile is held in the name of city 102 and not of the ruler's first city. Abandoning 102
    /// has to set it free, although its ruler keeps 101 and plays on.
    /// </summary>
    [Fact]
    public async Task ACityThatIsLeftHoldsNoTileOfTheTournament()
    {
        var tile = test.Realm.Do(turn =>
        {
            Bands.Join(turn, 1, Friends);
            var (x, y) = Land.Free(turn, 400, 400, 60)!.Value;
            NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", x, y);
            var spot = Land.Around(400, 400, 100).Select(place => Land.At(turn, place.X, place.Y)).First(spot => TournamentHost.IsKey(spot) && spot.Ruler == 0);
            Tournament.Of(turn).Take(turn.Realm.Of<Arenas>().At(spot.X, spot.Y)!.Value, 1, 102);
            return spot;
        });
        Assert.Equal(0, (await one.Ask("abandonCity.php", ("cid", 102))).Int("error_code"));
        Assert.Equal(0, test.Realm.Do(turn => Land.At(turn, tile.X, tile.Y).Ruler));
    }

    /// <summary>
    /// Might is read before the second city exists and again when it is gone. In between come its
    /// founding, the buildings and the 5000 militia of Arm, and 300 of these are away when the city
    /// is left. Whatever all of this has added must be gone, too.
    /// </summary>
    [Fact]
    public async Task NobodyIsMightierForACityThatHeHasLeft()
    {
        var might = test.Player.Seed.Long("player", "might");
        test.Realm.Do(turn =>
        {
            var (x, y) = Land.Free(turn, 400, 400, 60)!.Value;
            NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", x, y);
            Arm(turn, 102);
        });
        var tile = Wild();
        await Send(one, MarchType.REINFORCE, 102, tile.X, tile.Y, 300);
        Assert.Equal(0, (await one.Ask("abandonCity.php", ("cid", 102))).Int("error_code"));
        Assert.Equal(might, test.Player.Seed.Long("player", "might"));
    }

    /// <summary>They would have come out eight hours later.</summary>
    [Fact]
    public async Task WhoHidesInACityThatIsLeftIsLostWithIt()
    {
        test.Realm.Do(turn =>
        {
            var (x, y) = Land.Free(turn, 400, 400, 60)!.Value;
            var player = turn.Player(1)!;
            NewPlayer.Found(turn, player, 2, "Away", x, y);
            Arm(turn, 102);
            // Lets city 102 hide up to 50 troops and sets eight hours for hideTime 1, so that the
            // order below is accepted in full.
            player.Seed.Set(Tree.Of(("isHideTroopLimitServer", 1), ("limit", Tree.Of(("102", 50))), ("hideTroopLimitTime", Tree.Of(("1", 8)))), "hideTroopQueue");
        });
        Assert.Equal(0, (await one.Ask("deployCityHideTroop.php", ("cid", 102), ("u5", 50), ("hideTime", 1))).Int("error_code"));
        Assert.Equal(0, (await one.Ask("abandonCity.php", ("cid", 102))).Int("error_code"));
        // Nine hours are past the end of the hiding. Troops that came out now would write units
        // for city102 again, though there is no such city.
        test.Clock.Pass(9 * Hour);
        Assert.Equal(0, (await one.Ask("updateSeed.php")).Int("error_code"));
        Assert.False(test.Player.Seed["units"]!.Contains("city102"));
    }

    /// <summary>
    /// The attack has to leave first: while it is on its way against another ruler, the dove is
    /// refused, though the item is there.
    /// </summary>
    [Fact]
    public async Task NobodyAttacksUnderPeace()
    {
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(Constant.ItemId.Doves[0], 1));
        var city = test.Realm.Players.Find(2)!.City(201).Entry;
        Assert.Equal(0, (await one.Ask("march.php", ("type", 4), ("xcoord", city.Int("a2")), ("ycoord", city.Int("a3")), ("cid", 101), ("mid", 10101), ("kid", 10101), ("u5", 100))).Int("error_code"));
        Assert.NotEqual(0, (await one.Ask("doveOut.php", ("iid", Constant.ItemId.Doves[0]))).Int("error_code"));
    }

    /// <summary>He has won his land from another ruler, and only searches it now.</summary>
    [Fact]
    public async Task WhoSearchesWhatHeHasWonCanHavePeace()
    {
        var land = Wild();
        await Send(two, MarchType.ATTACK, 201, land.X, land.Y, 900);
        // Land that was just won rests for four hours before it can be searched. The search turns
        // the army's march from an attack into a SURVEY, which must not bar the dove.
        test.Clock.Pass(4 * Hour);
        var begun = await two.Ask("survey.php", ("xcoord", land.X), ("ycoord", land.Y), ("tileid", Terrain.Number(land.X, land.Y)), ("kid", 20101), ("cid", 201), ("mid", 20101));
        Assert.Equal(MarchType.SURVEY, begun.Int("marchType"));
        test.Realm.Do(turn => turn.Player(2)!.GiveItem(Constant.ItemId.Doves[0], 1));
        Assert.Equal(0, (await two.Ask("doveOut.php", ("iid", Constant.ItemId.Doves[0]))).Int("error_code"));
    }

    /// <summary>Older realms have left armies on tiles of tournaments that were over.</summary>
    [Fact]
    public async Task WhoWasForgottenOnNobodysLandComesHome()
    {
        test.Realm.Do(turn =>
        {
            var (x, y) = Land.Around(400, 400, 100).First(place => turn.Realm.Of<Arenas>().At(place.X, place.Y) != null && Land.At(turn, place.X, place.Y).Ruler == 0);
            // Sets the state up by hand: Leave makes the march, then its record gets a destination
            // on a tile without a holder and the status of a guard. 10101 is passed along so that
            // March can find the army afterwards.
            var id = Marches.Leave(turn, MarchType.REINFORCE, new(1, 101, 0, 0, new Dictionary<int, long> { [Militia] = 100 }, 0, [], 10101), turn.Now + 60);
            var army = Outgoing.Find(turn, id)!;
            (army.Record["toXCoord"], army.Record["toYCoord"]) = (new(x), new(y));
            army.Record.Set(MarchStatus.DEFENDING, "marchStatus");
        });
        // Signing in has to be enough to send the army home; the clock is not moved and no beat is
        // called.
        await test.Ruler();
        Assert.NotEqual(MarchStatus.DEFENDING, March(10101).Int("marchStatus"));
    }

    /// <summary>All others go on without the army; a rally that has not left yet ends with the one who called it. His allies read so at once.</summary>
    [Theory]
    [InlineData(false, false, Rally.Waiting, MarchStatus.RALLY_WAITING)]
    [InlineData(false, true, Rally.Marching, MarchStatus.OUTBOUND)]
    [InlineData(true, false, Rally.CalledOff, MarchStatus.RETURNING)]
    [InlineData(true, true, Rally.Marching, MarchStatus.OUTBOUND)]
    public async Task AlliesHearThatARallyHasLostAnArmyWithItsCity(bool hasCalled, bool isOnTheWay, int rallyIs, int theOtherIs)
    {
        var camp = test.Realm.Do(turn =>
        {
            var (x, y) = Land.Free(turn, 400, 400, 60)!.Value;
            NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", x, y);
            Arm(turn, 102);
            foreach (var ruler in new[] { 1, 2 }) Bands.Join(turn, ruler, Friends);
            return Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Kind: TileType.CITY, Ruler: 0, Level: 1 });
        });
        Task<HashObject> Order(TestClient client, int type, int city, int x, int y, params (string, object)[] more) => client.Ask("march.php",
            [("type", type), ("xcoord", x), ("ycoord", y), ("cid", city), ("mid", city * 100 + 1), ("kid", city * 100 + 1), .. more]);
        // City 102 brings 300 and city 201 brings 700 in each case; what changes is who calls the
        // rally and who joins it. That is why one army of 700 is left at the end of all four.
        var (caller, guest, from) = hasCalled ? (one, two, 102) : (two, one, 201);
        var rally = (await Order(caller, MarchType.RALLY_ATTACK, from, camp.X, camp.Y, ("rallyTime", 20), ("u5", hasCalled ? 300 : 700))).Int("rallyId");
        var home = test.Realm.Players.Find(from / 100)!.City(from).Entry;
        var joined = await Order(guest, MarchType.JION_RALLY_ATTACK, hasCalled ? 201 : 102, home.Int("a2"), home.Int("a3"), ("rallyId", rally), ("u5", hasCalled ? 700 : 300));
        Assert.True(joined.Int("error_code") == 0, ReplyText.Of(joined));
        // A rallyTime of 20 is 1200 seconds, so after 1201 the rally is on its way. Otherwise the
        // clock stops a second after the guest has arrived, while the rally still waits.
        test.Clock.Pass(isOnTheWay ? 1201 : joined.Long("eta") - joined.Long("initTS") + 1);
        test.Realm.Beat();

        // The ear is opened when the rally stands and before the city is left, so that the message
        // it hears is the one which the loss has caused.
        using var ear = await PushEar.Of(test, 2, PushStream.Rally, Friends);
        Assert.Equal(0, (await one.Ask("abandonCity.php", ("cid", 102))).Int("error_code"));
        var news = await ear.Hear<PBMsgRallySocket>();
        Assert.Equal((rally, rallyIs, 1, 700), (news.rallyId, news.rallyStatus, news.curSize, news.curCount));
        Assert.Equal(theOtherIs, March(20101).Int("marchStatus"));
        if (!isOnTheWay) return;
        // What is left of the rally still does its work: the 700 arrive alone and win the camp of
        // level 1.
        test.Clock.Pass(March(20101).Long("destinationUnixTime") - test.Realm.Now + 1);
        test.Realm.Beat();
        Assert.Equal((MarchStatus.RETURNING, 1), (March(20101).Int("marchStatus"), March(20101).Int("winner")));
    }

    /// <summary>
    /// Puts 100 militia of ruler 1 on a tile as gatherers, without a client or a journey. The
    /// record gets its destination and status by hand and its pace from GatherPace. Guests.Enter
    /// then lists the army at the place, where Guests.On finds it.
    /// </summary>
    private static Outgoing Gather(Turn turn, int x, int y)
    {
        var id = Marches.Leave(turn, MarchType.COLLECT_RESOURCE, new(1, 101, 0, 0, new Dictionary<int, long> { [Militia] = 100 }, 0, []), turn.Now + 60);
        var army = Outgoing.Find(turn, id)!;
        (army.Record["toXCoord"], army.Record["toYCoord"]) = (new(x), new(y));
        army.Record.Set(MarchStatus.DEFENDING, "marchStatus");
        new GatherPace(army.Record).Begin(1);
        Guests.Enter(turn, id, x, y);
        return army;
    }

    /// <summary>Heroes brought some of the fallen home.</summary>
    [Fact]
    public void WhoIsBeatenAndLivesLeavesThePlace() => test.Realm.Do(turn =>
    {
        var land = Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Ruler: 0, Left: > 0 });
        var army = Gather(turn, land.X, land.Y);
        // Thirty of the hundred live, so the army cannot just vanish with its dead. It has to set
        // out for home, and its entry among the guests of the place has to go as well.
        Marches.Bury(turn, new Battle([], [new(army.Party, new Dictionary<int, Fate> { [Militia] = new(100, 30, 0) }, [])], true, []));
        Assert.Equal(MarchStatus.RETURNING, army.Status);
        Assert.Empty(Guests.On(turn, land.X, land.Y));
    });

    /// <summary>Goods lie elsewhere after some hours, but who came for them still gathers: a city that moves there finds no guards in them.</summary>
    [Fact]
    public void GatherersLeaveThePlaceOfANewCity() => test.Realm.Do(turn =>
    {
        var (x, y) = Land.Free(turn, 420, 420, 60)!.Value;
        var army = Gather(turn, x, y);
        NewPlayer.Found(turn, turn.Player(2)!, 2, "Away", x, y);
        Assert.Equal(MarchStatus.RETURNING, army.Status);
        // Just the new city's own ruler is left in its garrison. If the gatherers had stayed,
        // troops of ruler 1 would count among the guards of a city that belongs to ruler 2.
        Assert.Equal([2], Garrison.Of(turn, Land.At(turn, x, y)).Select(guard => guard.Party.Ruler));
    });

    /// <summary>Nobody has seen them coming, and their ruler has attacked nobody.</summary>
    [Fact]
    public async Task WhoFindsACityWhereLandLayTurnsBack()
    {
        var land = test.Realm.Do(turn => Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y))
            .First(spot => spot is { Level: 1, Kind: 10 or 20 or 30 } && Land.IsOpen(turn, spot.X, spot.Y)));
        var sent = await one.Ask("march.php", ("type", 4), ("xcoord", land.X), ("ycoord", land.Y), ("cid", 101), ("mid", 10101), ("kid", 10101), ("u5", 300));
        test.Realm.Do(turn =>
        {
            turn.Player(2)!.GiveItem(Constant.ItemId.Stars[0], 1);
            turn.Player(2)!.City(201).Stats.Set("1", "gate");
        });
        // City 201 moves onto the very tile for which the army is on its way. The order was for
        // wild land, so on arrival the army must not fight the city: all 300 turn back.
        Assert.Equal(0, (await two.Ask("relocate.php", ("cid", 201), ("iid", Constant.ItemId.Stars[0]), ("xcoord", land.X), ("ycoord", land.Y))).Int("error_code"));
        test.Clock.Pass(sent.Long("eta") - sent.Long("initTS"));
        test.Realm.Beat();
        Assert.Equal((MarchStatus.RETURNING, 300), (March(10101).Int("marchStatus"), March(10101).Int("unit5Return")));
    }

    /// <summary>
    /// The founder is the one member who joins, so the alliance ends when he leaves. The check
    /// reads the first page of ten places, so it tells something as long as a million points are
    /// enough to stand among them.
    /// </summary>
    [Fact]
    public async Task AnAllianceThatEndedHasNoPlaceInTheTournament()
    {
        var band = test.Realm.Do(turn =>
        {
            var band = Charters.Found(turn, "Short Lived", "", 1);
            Bands.Join(turn, 1, band, Bands.Leader);
            Tournament.Of(turn).Give(1, 1_000_000);
            return band;
        });
        Assert.Equal(0, (await one.Ask("allianceLeave.php")).Int("error_code"));
        var board = await two.Send("worldmap.php", new PBMsgReqWorldMap { cmd = 4, subcmd = 1, page = 1, pageSize = 10 }.ToBytes());
        Assert.DoesNotContain(PBMessage.FromBytes<PBMsgLeaderboard>(board.Bytes(4)).data, place => place.allianceId == band);
    }

    /// <summary>A neighbour was on his way to plunder him when he joined that one's alliance.</summary>
    [Fact]
    public void NobodyPlundersHisNewFriends()
    {
        // The newest report is noted before the raid. If it is still the newest afterwards, no
        // battle has been reported to ruler 1.
        var report = ReportShelf.NewestOf(test.Player);
        var arrival = test.Realm.Do(turn =>
        {
            var city = turn.Player(1)!.City(101).Entry;
            // Looks through the blocks around the city for a ruler who doesn't play. OfType drops
            // the blocks for which Find gives nobody; who is left must have a place of his own and
            // an alliance that ruler 1 can join.
            var raider = Travellers.Blocks(city.Int("a2"), city.Int("a3"), 20).Select(block => Rulers.Find(turn, Rulers.FirstOther + block))
                .OfType<Ruler>().First(ruler => ruler is { Places.Count: > 0, Band: > 0 });
            var army = Visitor.Send(turn, raider, MarchType.ATTACK, city.Int("a2"), city.Int("a3"), new Dictionary<int, long> { [Militia] = 500 })!;
            Bands.Join(turn, 1, raider.Band);
            return army.Record.Long("end");
        });
        // The two are in one alliance before the raid arrives, so the beat at its arrival has to
        // turn it back.
        test.Clock.Pass(arrival - test.Realm.Now);
        test.Realm.Beat();
        Assert.Equal(report, ReportShelf.NewestOf(test.Player));
        Assert.All(test.Realm.Do(turn => Visitor.All(turn).Where(army => army.Type == MarchType.ATTACK).ToList()), army => Assert.Equal(MarchStatus.RETURNING, army.Status));
    }

    /// <summary>They would have come back to another city that is founded in its place.</summary>
    [Fact]
    public async Task WhoFellInTheDungeonIsLostWithHisCity()
    {
        test.Realm.Do(turn =>
        {
            var (x, y) = Land.Free(turn, 400, 400, 60)!.Value;
            NewPlayer.Found(turn, turn.Player(1)!, 2, "Away", x, y);
            // Notes 100 militia of city 102 as lost in the dungeon in a round of this moment, for
            // which Returns answers that somebody is still to come back. Abandoning the city has
            // to remove the note along with it.
            turn.Player(1)!.Own.Set(100, "dungeonLost", "102", $"{Militia}");
            turn.Player(1)!.Own.Set(turn.Now, "dungeonLost", "round");
        });
        Assert.True(DungeonMarch.Returns(test.Player, test.Realm.Now));
        Assert.Equal(0, (await one.Ask("abandonCity.php", ("cid", 102))).Int("error_code"));
        Assert.False(DungeonMarch.Returns(test.Player, test.Realm.Now));
    }
}
