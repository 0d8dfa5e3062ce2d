/*
 * Plans a raid on ruler 1 straight into the realm's schedule, lets the test clock run past it and
 * counts what has come of it. Each test first moves ten days on and sets the end of beginner
 * protection to 0, then arranges troops, walls or marches inside a turn. Moving the clock alone
 * isn't relied on: Beat follows before anything is read. One test counts finished reports, the
 * others the entries under "coming" five minutes later.
 */
namespace Highmarch.Realm.Tests;

/// <summary>Neighbours come to plunder, day after day.</summary>
public sealed class RaidTests
{
    private const int Tower = 53, Militia = 5, Castle = 15;

    /// <summary>His army is far mightier than his walls, but doesn't defend them. After two days without him they leave his city alone.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 2)]
    [InlineData(false, 40)]
    public async Task WhoHidesHisArmyIsSafeBehindFullWallsOnly(bool full, int days)
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        test.Clock.Pass(10 * Day);
        await ruler.Ask("updateSeed.php");
        test.Realm.Do(turn =>
        {
            var (tables, city) = (turn.Realm.Tables, turn.Player(1)!.City(101));
            // Both buildings are finished before the towers are counted below, because RoomFor
            // reckons from the city's Seed as it stands at that moment.
            foreach (var (slot, type) in new[] { (0, Construction.Castle), (1, Construction.Wall) }) new Construction(turn.Realm, city).Finish(slot, type, Castle, "x");
            var army = new Army(tables, city);
            army.Add(Militia, 90_000);
            if (full) army.Add(Tower, TroopRules.RoomFor(tables.Get<GDS_Building>(), tables.Get<GDS_Troop>(), city.Player.Seed, city.Id, Tower, turn.Now));
            // Without goods in store the loot would be zero in the open city too, and the last
            // check couldn't tell the two cases apart.
            foreach (var good in new[] { City.Food, City.Wood, City.Stone, City.Ore }) city.Give(good, 1_000_000);
            city.Player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
            turn.Plan("raid", 1, turn.Now + 1);
        });
        // The realm beats once an hour, 48 times for two days and 960 times for forty.
        for (var hour = 0; hour < 24 * days; hour++)
        {
            test.Clock.Pass(Hour);
            test.Realm.Beat();
        }
        var raids = test.Realm.Do(turn => ReportShelf.Newest(turn, turn.Player(1)!, ReportShelf.Kept).Where(report => report.Int("side0PlayerId") == 1).ToList());
        // The same range holds for 2 and for 40 days, so the raids must have stopped early rather
        // than gone on daily.
        Assert.InRange(raids.Count, 3, 6);
        // With full walls every raid must come away with nothing; otherwise each one must have
        // taken at least one good.
        Assert.All(raids, raid => Assert.Equal(full, raid.Children("boxContent", "loot").All(good => good.Value.Long() == 0)));
    }

    /// <summary>Neighbours take the measure of his whole army, wherever it stands.</summary>
    [Theory]
    [InlineData("units", "city101", "unt5")]
    [InlineData("selective_defense", "c101", "u5")]
    public async Task WhoLeadsHisArmyOutIsVisitedAsMuch(params string[] place)
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        test.Clock.Pass(10 * Day);
        await ruler.Ask("updateSeed.php");
        test.Realm.Do(turn =>
        {
            var player = turn.Player(1)!;
            player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
            // The city's units are emptied first, so the 15,000 set next are the whole army,
            // whether at home or under "selective_defense".
            player.Seed.Set(new HashObject(), "units", "city101");
            player.Seed.Set(15_000, place);
            turn.Plan("raid", 1, turn.Now + 1);
        });
        test.Clock.Pass(5 * Minute);
        test.Realm.Beat();
        Assert.Single(test.Realm.Do(turn => turn.Player(1)!.Own.Children("coming").ToList()));
    }

    /// <summary>From the outpost of a war nobody comes home to defend his city; all others he could have kept there.</summary>
    [Theory]
    [InlineData(Deployed.Type, 0)]
    [InlineData(Constant.MarchType.ALLIANCEBOSS, 1)]
    public async Task NobodyCountsOnAnArmyThatIsAtWar(int march, int raids)
    {
        using var test = new TestRealm();
        var ruler = await test.Ruler();
        test.Clock.Pass(10 * Day);
        await ruler.Ask("updateSeed.php");
        test.Realm.Do(turn =>
        {
            var city = turn.Player(1)!.City(101);
            city.Player.Seed.Set(0, "player", "beginnerProtectionExpireUnixTime");
            city.Player.Seed.Set(new HashObject(), "units", "city101");
            new Construction(turn.Realm, city).Finish(9, 12, 9, "x");
            // Added before Leave, which sends the same 15,000 away, so nobody is meant to remain
            // in the city.
            new Army(turn.Realm.Tables, city).Add(Militia, 15_000);
            var away = Marches.Leave(turn, march, new(1, 101, 0, 0, new Dictionary<int, long> { [Militia] = 15_000 }, 0, []), turn.Now + Hour);
            Marches.Stay(Outgoing.Find(turn, away)!, null);
            turn.Plan("raid", 1, turn.Now + 1);
        });
        test.Clock.Pass(5 * Minute);
        test.Realm.Beat();
        // The two cases differ in the type of march alone: the same absent army draws no raid in
        // one and exactly one in the other.
        Assert.Equal(raids, test.Realm.Do(turn => turn.Player(1)!.Own.Children("coming").Count()));
    }
}
