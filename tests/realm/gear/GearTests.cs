/*
 * Plays a ruler who asks a test realm about his knights' gear, and compares the answers with what
 * the realm itself holds. Most tests call Hall first: it signs the ruler in and fills city 101
 * with knights. Orders then go through Ask, and Pieces with Worn tell who wears what afterwards.
 * Others skip the client: they make pieces with GearStore and compare the strength that Champion
 * works out from them, or work inside a turn of the realm. The test of the pardon uses a demo
 * realm of its own.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A ruler's gear: he begins with a recruit's, and his knights wear it.</summary>
public sealed class GearTests : IDisposable
{
    /// <summary>
    /// Knights of city 101. Hall gives Away the knightStatus 10, and so an order to arm him is
    /// refused with NotNow.
    /// </summary>
    private const int First = 10101, Second = 10102, Away = 10103;

    /// <summary>
    /// xUnit makes a new object for each test case, so no case sees the gear of another, and
    /// Dispose closes the realm after it.
    /// </summary>
    private readonly TestRealm realm = new();
    private TestClient ruler = null!;

    public void Dispose() => realm.Dispose();

    /// <summary>
    /// Has to run before Ask or Pieces, because the ruler is null until then. The city's seed is
    /// changed directly, without any request.
    /// </summary>
    private async Task Hall()
    {
        ruler = await realm.Ruler();
        var seed = realm.Player.Seed;
        seed.Set(new[] { "7", "3", "5", "id5" }, "buildings", "city101", "pos5");
        KnightRealm.Gather(seed, 101);
        seed.Set(10, "knights", "city101", "knt" + Away, "knightStatus");
    }

    /// <summary>
    /// Writes a form as "name=value name=value". A value can hold neither a space nor an equals
    /// sign, a field without one would throw, and numbers travel as text.
    /// </summary>
    private Task<HashObject> Ask(string endpoint, string form = "") =>
        ruler.Ask(endpoint, [.. form.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(field => (field.Split('=')[0], (object)field.Split('=')[1]))]);

    /// <summary>
    /// Fetches the list anew, so it shows what a client is told after the last order. Two pieces
    /// with the same uid would make ToDictionary throw.
    /// </summary>
    private async Task<Dictionary<int, HashObject>> Pieces() =>
        (await Ask("knightGears.php")).Children("gearList").Select(entry => entry.Value).ToDictionary(piece => piece.Int("uid"));

    /// <summary>
    /// Gives "uid:knight" for the pieces with status 1, in the order of the realm's list and not
    /// sorted: expected texts depend on that order.
    /// </summary>
    private static string Worn(Dictionary<int, HashObject> pieces) =>
        string.Join(' ', pieces.Values.Where(piece => piece.Int("status") == 1).Select(piece => $"{piece.Int("uid")}:{piece.Int("knight")}"));

    /// <summary>His arms would be lost for good.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 3133)]
    public async Task AKnightWaitsForHisPardonUntilThereIsRoomForHisArms(int full, int refused)
    {
        using var demo = new TestRealm(options => options with { Demo = true });
        var ruler = await demo.Ruler();
        var knight = demo.Player.Seed.Children("knights", "city101").First(it => it.Value.Int("knightLocked") == 1).Value.Int("knightId");
        // Makes sure of one pardon, item 6053, and in the full case gives pieces until the list
        // has as many as the store has room for. This must come before the request, which is
        // answered by the state it finds.
        demo.Realm.Do(turn =>
        {
            turn.Player(1)!.GiveItem(6053, 1);
            var store = GearStore.Of(turn, turn.Player(1)!);
            while (full == 1 && store.List.Children().Count < store.Room) store.Give(1_000_001);
        });
        var pardons = demo.Player.Items(6053);
        Assert.Equal(refused, (await ruler.Ask("unlockKnights.php", ("knightId", knight))).Int("error_code"));
        // With room, the lock goes to 0 and one pardon is spent. With a full store, the lock stays
        // 1 and the count stays as it was: pardons - 1 + 1.
        Assert.Equal((full, pardons - 1 + full), (demo.Player.Seed.Int("knights", "city101", $"knt{knight}", "knightLocked"), demo.Player.Items(6053)));
    }

    [Fact]
    public async Task PiecesGoFromKnightToKnight()
    {
        await Hall();
        var pieces = await Pieces();
        // Seven pieces of six types: the last, 5007, is a second one of type 1, so two knights can
        // both hold a weapon.
        Assert.Equal("1 2 3 4 5 6 1", string.Join(' ', pieces.Values.Select(piece => piece.Int("t"))));
        var (sword, better, ring) = (5001, 5007, 5006);
        await Ask("knightGearSave.php", $"knight={First} p1={sword} p6={ring}");
        // The ring is asked for a second time while First wears it: it moves to Second, and First
        // keeps his sword.
        await Ask("knightGearSave.php", $"knight={Second} p1={better} p6={ring}");
        Assert.Equal($"{sword}:{First} {ring}:{Second} {better}:{Second}", Worn(await Pieces()));
        Assert.Equal("1 1", (await Ask("getKnightDes.php", $"gid={sword}"))["des"] is { } des ? $"{des.Text("knightName")} {des.Int("cityType")}" : "");
        // A save names the whole outfit. Only p1=0 is sent, yet the ring is off as well at the
        // end, since a place that the form leaves out is emptied.
        await Ask("knightGearSave.php", $"knight={Second} p1=0");
        await Ask("knightGearLock.php", $"uniqId={sword} lock=1");
        Assert.Equal("Bee", (await Ask("changeGearRemark.php", $"gearId={sword} remark=Bee")).Text("newRemark"));
        // Outfit, lock and remark must outlive the realm's restart, and the client is made anew
        // from the old one to ask again.
        realm.Restart();
        ruler = new(ruler, realm.Realm.SubDomain);
        pieces = await Pieces();
        // The ring has no wearer now, so its description gives cityType 0, where the worn sword
        // gave 1 before.
        Assert.Equal(($"{sword}:{First}", 1, "Bee", 0),
            (Worn(pieces), pieces[sword].Int("il"), pieces[sword].Text("remark"), (await Ask("getKnightDes.php", $"gid={ring}")).Int("des", "cityType")));
    }

    [Theory]
    [InlineData($"knight=10101 p1=5002", Refusal.BadRequest)]        // trousers in the hand
    [InlineData($"knight=10101 p1=9999", Refusal.Gone)]
    [InlineData($"knight=10103 p1=5001", Refusal.NotNow)]            // on a march
    [InlineData($"knight=10109 p1=5001", Refusal.Gone)]
    public async Task WhatCanNotBeWornChangesNothing(string order, int refused)
    {
        await Hall();
        // The ring shows whether a refused order did half its work: as a save empties the places
        // it doesn't name, taking the old outfit off before the check would lose it.
        await Ask("knightGearSave.php", $"knight={First} p6=5006");
        Assert.Equal(refused, (await Ask("knightGearSave.php", order)).Int("error_code"));
        Assert.Equal($"5006:{First}", Worn(await Pieces()));
    }

    [Fact]
    public async Task MoreTroopsMarchWithAnArmedKnight()
    {
        await Hall();
        var target = default(Spot);
        realm.Realm.Do(turn =>
        {
            var city = new City(turn.Player(1)!, 101);
            city.Player.Seed.Set(new[] { "12", "5", "9", "x" }, "buildings", "city101", "pos9");
            new Army(realm.Realm.Tables, city).Add(5, 100_000);
            // Looks for the first place of level 1 without ruler or troops around the city. It is
            // set inside the turn and used after it. First throws if there is none.
            target = Land.Around(400, 400, 60).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Ruler: 0, Left: 0, Level: 1, Kind: 10 or 20 or 30 or 50 });
        });
        var room = (await Ask("getTroopLimit.php", "cid=101")).Long("data");        // as the barracks tell
        // One soldier more than the city may send. The same text is sent twice, so only the gear
        // put on in between can turn the refusal into a march.
        var march = $"type=4 xcoord={target.X} ycoord={target.Y} cid=101 mid=10101 kid={First} gold=0 r1=0 alRequestId=0 u5={room + 1}";
        Assert.Equal(Constant.ErrorCode.TooManyTroops, (await Ask("march.php", march)).Int("error_code"));
        await Ask("knightGearSave.php", $"knight={First} p1=5001 p2=5002 p3=5003 p4=5004 p5=5005 p6=5006");
        Assert.True((await Ask("march.php", march)).Long("eta") > 0);
    }

    [Fact]
    public void CriticalBlowsAreWorthTheirAverage()
    {
        var (tables, knight) = (realm.Realm.Tables, Tree.Of(("knightName", "3"), ("knightLevel", 0)));
        // A piece made straight from the tables, of no store. Its skills are replaced below to
        // give known numbers.
        var piece = GearStore.Make(tables, 1, 1000001, 2);
        Assert.Equal(0, GearStore.Critical(tables, knight, [piece]));       // who has neither skill is as strong as ever
        piece.Set(1, "ls");
        piece["s"]!["a0"]!["i"] = new(10900006);
        // One place is open, and its skill adds 0.063 to what a critical blow is worth: 0.1 * (0.5
        // + 0.063) - 0.05 = 0.0063. The 0.05 is what 0.1 * 0.5 gives without any skill, so only
        // the gain counts.
        Assert.Equal(0.1 * 0.063, GearStore.Critical(tables, knight, [piece]), 6);
        piece.Set(2, "ls");
        (piece["s"]!["a0"]!["i"], piece["s"]!["a1"]!["i"], piece["s"]!["a2"]!["i"]) = (new(10800006), new(10900006), new(10800006));      // the third place is closed
        // Two open places: 0.1252 * 0.563 - 0.05 = 0.0204876. If the third place counted too, the
        // chance would be 0.1504 and the result about 0.0347.
        Assert.Equal((0.1 + 0.0252) * (0.5 + 0.063) - 0.05, GearStore.Critical(tables, knight, [piece]), 6);
        // Sum leaves critical blows out and Strengthens adds them, so the difference between the
        // two must be just Critical.
        var (plain, all) = (GearStore.Sum(tables, knight, [piece])[GearBonus.Attack, 5], new Champion(1, knight, [piece]).Strengthens(tables)[GearBonus.Attack, 5]);
        Assert.Equal(GearStore.Critical(tables, knight, [piece]), all - plain, 6);

        piece.Set(2, "star");       // 20,000 as its table tells it, which is 100, and 200 by its skill
        var starred = new Champion(1, knight, [piece]).Strengthens(tables)[GearBonus.Attack, 5];
        // The value of plain was taken before the star was set, so the star's own share, 100 and
        // 200 of 10,000, has to be added as 0.03.
        Assert.Equal(plain + 0.03 + GearStore.Critical(tables, knight, [piece]), starred, 6);
        // The star raises both factors as well, by 0.006 and 0.016: 0.1312 * 0.579 - 0.05 =
        // 0.0259648.
        Assert.Equal((0.1 + 0.0252 + 0.006) * (0.5 + 0.063 + 0.016) - 0.05, GearStore.Critical(tables, knight, [piece]), 6);
    }

    /// <summary>Reports compare the knights of both sides, so that neighbours have some too.</summary>
    [Fact]
    public async Task WhoLeadsAnArmyIsToldWithHisGear()
    {
        await Hall();
        await Ask("knightGearSave.php", $"knight={First} p1=5007 p6=5006");
        realm.Realm.Do(turn =>
        {
            var report = new HashObject();
            // The prefix "s1" goes before the keys that Tell writes, so one report can hold the
            // knights of two sides.
            Champion.Of(turn, Army(1, First))!.Tell(report, "s1");
            Assert.Equal((First, "1", 1, 2), (report.Int("s1Kid"), report.Text("s1kName"), report.Int("s1Order"), report.Children("s1Gear").Count()));
            Assert.Equal((1000001, 2, 1), (report.Int("s1Gear", "g5007", "type"), report.Int("s1Gear", "g5007", "tier"), report.Int("s1Gear", "g5007", "level")));
            Assert.NotEqual(0, report.Int("s1Gear", "g5007", "skill", "sk1"));

            // An army without a knight has no champion, neither the ruler's own nor one that
            // belongs to nobody.
            Assert.Null(Champion.Of(turn, Army(1, 0)));
            Assert.Null(Champion.Of(turn, Army(0, 0)));
            // Neighbours send knight 0 as well, yet get a champion: for rulers above FirstOther
            // one is found without an id.
            var neighbours = Land
                .Around(400, 400, 40)
                .Select(place => Land.At(turn, place.X, place.Y))
                .Where(spot => spot.Ruler > Rulers.FirstOther && spot.Kind == 51)
                .Select(spot => Champion.Of(turn, Army(spot.Ruler, 0))!)
                .ToList();
            Assert.All(neighbours, knight => Assert.NotEqual("", knight.Record.Text("knightName")));
            // Assert.All is content with an empty list. This line also proves that there are
            // neighbours, and that one of them has more than two pieces with a bonus between 0 and
            // 1.
            Assert.Contains(neighbours, knight => knight.Gear.Count > 2 && knight.Strengthens(realm.Realm.Tables)[GearBonus.Attack, 5] is > 0 and < 1);
        });

        static Party Army(int ruler, int knight) => new(ruler, 101, 400, 400, new Dictionary<int, long>(), knight, []);
    }
}
