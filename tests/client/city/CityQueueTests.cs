/*
 * Tests how CityQueue derives the state of cities 2 to 5 from level, release time, order and
 * dependency, and what each still needs. The constructor loads the requirements from a small data
 * file and sets the clock to 1000. Check writes a whole state into the shared seed, initialises
 * the queue and returns the next city to be founded. Later steps change the seed in place and ask
 * the queue again, as news from the server would.
 */
namespace Highmarch.Client.Tests;

/// <summary>Which further cities a ruler may found, and when.</summary>
public sealed class CityQueueTests : IDisposable
{
    /// <summary>
    /// A city's row begins with id, name and the two coordinates and ends with its order; a tile of
    /// type 50 is a plain.
    /// </summary>
    private const string Main = "[101,\"Home\",400,410,1,0,1]", Second = "[102,\"Port\",5,6,2,0,2]", Plain = "{\"city101\":{\"t7\":{\"tileType\":\"50\"}}}";

    private readonly TestStage stage = new();
    private readonly HashObject seed = GameMain.Instance.getSeed();

    public CityQueueTests()
    {
        // The file must be in place before loadDataFromLocal reads it. Each city has two levels:
        // unLockLevel, from which it shows as unlocked, and the higher buildLevel, from which it
        // may be founded.
        stage.Files["Data/d"] = """
            {"ok":true,"version":1,"data":{"buildCityReqs":{"c2":{"needItem":1202,"buildLevel":10,"unLockLevel":5},"c3":{"needItem":1203,"buildLevel":20,"unLockLevel":15},
            "c4":{"needItem":1204,"buildLevel":30,"unLockLevel":25},"c5":{"needItem":1205,"buildLevel":40,"unLockLevel":35}}}}
            """;
        Datas.Instance.init();
        Datas.Instance.loadDataFromLocal();
        GameMain.unixtime = 1000;
    }

    public void Dispose() => stage.Dispose();

    private static CityQueue Queue => CityQueue.instance;

    /// <summary>
    /// What a test does not name is empty, so nothing is held, owned or dependent. The result is
    /// null when no city is next.
    /// </summary>
    private City? Check(int level, string release, string cities = Main, string dependency = "{}", string wilderness = "{}", string items = "{}")
    {
        seed.Table = JSONParse.ParseStatic($$"""
            {"player":{"title":{{level}}},"cities":[{{cities}}],"cityReleaseTime":{{release}},"cityDependency":{{dependency}},"wilderness":{{wilderness}},"items":{{items}}}
            """)!.Table;
        Queue.init(seed);
        return Queue.CheckNewCtiyRequirement();
    }

    /// <summary>
    /// A release time of 1000 is reached and 1001 is not; 0 or no entry leaves the city closed. The
    /// level must exceed unLockLevel: 5 is locked, 6 unlocked. In the last row dependencies replace
    /// the usual order: 0 asks for no city, 1 for the first, which stands, and 6 for one that does
    /// not. Keys that name no city of the queue do no harm.
    /// </summary>
    [Theory]
    [InlineData(5, """{"city2":1}""", Main, "{}", "Locked Unreleased Unreleased Unreleased")]           // one level more is needed
    [InlineData(6, """{"city2":1}""", Main, "{}", "Unlocked Unreleased Unreleased Unreleased")]
    [InlineData(60, """{"city2":1000,"city3":1001}""", Main, "{}", "Unlocked Unreleased Unreleased Unreleased")]
    [InlineData(60, """{"city2":0}""", Main, "{}", "Unreleased Unreleased Unreleased Unreleased")]
    [InlineData(60, "{}", Main, "{}", "Unreleased Unreleased Unreleased Unreleased")]
    [InlineData(60, """{"city2":1,"city3":1,"city4":1}""", Main, "{}", "Unlocked Locked Locked Unreleased")]   // each waits for the one before
    [InlineData(60, """{"city3":1,"city4":1}""", Main + "," + Second, "{}", "Founded Unlocked Locked Unreleased")]
    [InlineData(60, """{"city3":1,"city4":1,"city5":1}""", Main, """{"city3":0,"city4":1,"city5":6,"cityX":3,"city":4,"city9":1}""", "Unreleased Unlocked Unlocked Locked")]
    public void CitiesOpenByTimeLevelAndOrder(int level, string release, string cities, string dependency, string states)
    {
        var next = Check(level, release, cities, dependency);
        Assert.Equal("Founded " + states, string.Join(' ', Queue.Cities.Select(city => city.state)));
        // If every further city is unreleased, Find gives null and Check must do the same.
        Assert.Same(Queue.Cities.Find(city => city.state is CityState.Locked or CityState.Unlocked), next);
    }

    /// <summary>
    /// Here the level itself suffices: 10 meets a buildLevel of 10. At 9 the city is already
    /// unlocked but cannot be founded. Deed 1203 belongs to city 3 and does not help city 2.
    /// </summary>
    [Theory]
    [InlineData(10, Plain, """{"i1202":1}""", "True True True", true)]
    [InlineData(9, Plain, """{"i1202":1}""", "False True True", false)]
    [InlineData(10, """{"city101":{"t7":{"tileType":"40"}}}""", """{"i1202":1}""", "True True False", false)]
    [InlineData(10, Plain, """{"i1203":1}""", "True False True", false)]
    public void ACityNeedsLevelDeedAndPlain(int level, string wilderness, string items, string met, bool can)
    {
        var next = Check(level, """{"city2":1}""", wilderness: wilderness, items: items)!;
        Assert.Equal((met, can, 1202), ($"{next.reqLevel.isMet} {next.reqItem.isMet} {next.reqPlain.isMet}", next.bCreat, next.reqItem.need));
    }

    [Fact]
    public void AReachedLevelIsToldOnce()
    {
        Check(9, """{"city2":1}""");
        Assert.False(Queue.ReachNewCityLevel());
        // Only the level changes, and the queue is not initialised again, so it can notice the
        // step from 9 to 10.
        seed.Make("player", "title").Value = 10;
        Queue.CheckNewCtiyRequirement();
        Assert.Equal((true, true), (Queue.ReachNewCityLevel(), Queue.Cities[1].flash));
        Queue.StopNote();
        // The level is still reached, but the note was stopped and must not come back.
        Queue.CheckNewCtiyRequirement();
        Assert.Equal((false, false), (Queue.ReachNewCityLevel(), Queue.Cities[1].flash));
    }

    [Fact]
    public void NewsOpenAndCloseCities()
    {
        Check(60, """{"city2":1,"city3":5000}""", dependency: """{"city3":1,"dependency3":{"start":20,"end":30}}""");
        Assert.Equal((20L, 30L), (Queue.Cities[2].closeDependTimeStart, Queue.Cities[2].closeDependTimeEnd));
        // The new times replace the old ones entirely. City 2 is no longer named and closes, while
        // city 3 opens because 900 has passed. With its dependency gone, the closing time returns
        // to -1.
        seed["cityReleaseTime"] = JSONParse.ParseStatic("""{"city3":900}""");
        seed.Remove("cityDependency");
        Queue.UpdateCityDependency(seed);
        Queue.updateQueue();
        Assert.Equal((CityState.Unreleased, CityState.Unlocked, -1L), (Queue.Cities[1].state, Queue.Cities[2].state, Queue.Cities[2].closeDependTimeEnd));
    }

    [Fact]
    public void CitiesAreKnownByTheirNumbers()
    {
        // The rows come out of order on purpose. Odd has order 6, beyond the five cities of the
        // queue, so the queue does not know it, though MyCitiesController lists it last.
        Check(1, "{}", "[205,\"Odd\",1,1,1,0,6]," + Second + "," + Main);
        Assert.Equal((101, 102, 0), (Queue.GetCityIdByCityOrder(1), Queue.GetCityIdByCityOrder(2), Queue.GetCityIdByCityOrder(3)));
        Assert.Equal(("Port", 5, 6), (Queue.GetCity(102)!.cityName, Queue.GetCity(102)!.x, Queue.GetCity(102)!.y));
        // Indices count from 0. Index 2 is a city not yet founded and 5 lies past the end; both
        // give null.
        Assert.Equal((null, null, null, "Home"), (Queue.GetCity(205), Queue.GetCreatedCityByIdx(2), Queue.GetCreatedCityByIdx(5), Queue.GetCreatedCityByIdx(0)?.cityName));
        MyCitiesController.Init(seed);
        Assert.Equal("Home Port Odd", string.Join(' ', MyCitiesController.MyCities().Select(city => city.Name)));
    }
}
