/*
 * Asks the building model and BuildRules for answers without opening a screen. The constructor
 * loads the texts, reads a small table of building levels and fills the seed with two cities, one
 * running job and a few stocks; the tests compare against these numbers. Some of them change the
 * seed further before they ask. As xUnit makes a new instance for every case, such changes are
 * made on a seed that was filled afresh.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the model tells of buildings: what may stand where, what a level takes and how long.</summary>
public sealed class BuildingTests : IDisposable
{
    /// <summary>
    /// Fields are initialised from top to bottom, so the stage stands before the seed is fetched
    /// from GameMain.
    /// </summary>
    private readonly TestStage stage = new();
    private readonly HashObject seed = GameMain.Instance.getSeed();

    public BuildingTests()
    {
        Datas.Instance.init();
        Datas.Instance.loadStringsFromLocal();
        // The rows are written with commas and turned into tabs before they are read, so no value
        // in them may hold a comma.
        GameMain.GdsManager.GetGds<GDS_Building>()!.Read("""
            ID


            1,1,,11000,0,0,0,0,0,0,100,1,1_1_1,bi_1,0,13_10*9_1000*14_10000,0
            1,2,,11111,5,1500,0,0,0,20,100,1,1_1_1,bi_1,11_5*1_0_3*2_1_2*8_9_1,13_30*9_2500*14_20000,4
            12,1,,11111,0,0,0,0,0,0,100,1,12_1_1,bi_12,0,8_1000*15_02,0

            """.Replace(',', '\t'));
        // The building on slot 5 has level 0 and is still at work. The job raises slot 100 to
        // level 2, from second 100, where the clock is set, to 900.
        seed.Table = JSONParse.ParseStatic("""
            {"player":{"title":4},"cities":[[0,"Home",1,1,1,0,1],[8,"Port",2,2,1,0,2]],"items":{"i9":3},
            "buildings":{"city0":{"pos0":["0","2","0","1"],"pos1":["19","1","1","2"],"pos5":["11","0","5","3"],"pos100":["1","1","100","4"],"pos101":["1","3","101","5"]},
              "city8":{"pos100":["1","7","100","6"]}},
            "queue_con":{"city0":[["1","2","4",100,900,0,0,0,0,"100","1"]]},
            "resources":{"city0":{"rec1":[3600000,0,0,0],"rec7":[0,0,0,0]}},"citystats":{"city0":{"gold":[5,0],"pop":[50,50,100,40]}}}
            """)!.Table;
        GameMain.unixtime = 100;
        TestStage.GiveSeed();
    }

    public void Dispose() => stage.Dispose();

    private static Building Model => Building.Instance;

    [Theory]
    [InlineData(1, "Room for defences: 660.")]
    [InlineData(4, "Room for defences: 1,500.")]
    public void EachLevelOfTheWallTellsItsRoom(int level, string told) => Assert.Equal(told, Model.getNextLevelDescription(19, level));

    [Fact]
    public void ABuildingAtWorkIsThereButDoesNotCount()
    {
        Assert.Equal((true, 0, 0, -1, true),
            (Model.hasBuildingbyType(0, 11), Model.getCountForType(11, 0), Model.getMaxLevelForType(11, 0), Model.getPositionForType(11), Model.validBuilding(11)));
        // City 0 has type 1 at levels 1 and 3, which makes two, a highest of 3 and a sum of 4.
        // Without a city the search also covers city 8 and finds 7.
        Assert.Equal((2, 3, 7, 4, 100),
            (Model.getCountForType(1, 0), Model.getMaxLevelForType(1, 0), Model.getMaxLevelForType(1), Model.getLevelsSumForType(1, 0), Model.getPositionForType(1)));
        Assert.Equal((false, 0), (Model.hasBuildingbyType(3, 1), Model.getAll(3).Count));
    }

    /// <summary>
    /// Slot 100 is taken in this seed and still lists its four kinds, so an answer here doesn't
    /// prove that the place is free.
    /// </summary>
    [Theory]
    [InlineData(0, "")]
    [InlineData(1, "")]                                  // the wall stands
    [InlineData(2, "5 13 11 7 9 12 8 6 15 16 14 17 20 18 10 22")]
    [InlineData(100, "1 2 3 4")]
    public void SlotsHaveTheirKinds(int slot, string kinds) => Assert.Equal(kinds, string.Join(' ', Model.emptySlotInfo(slot).Select(info => info.buildingTypeId)));

    /// <summary>
    /// The order counts from 1, so order 2 reads the second digit. Orders outside the digits, 0
    /// included, and empty digits mean no.
    /// </summary>
    [Theory]
    [InlineData("11000", 1, true)]
    [InlineData("11000", 2, true)]
    [InlineData("11000", 3, false)]
    [InlineData("11000", 6, false)]
    [InlineData("11000", 0, false)]
    [InlineData("", 1, false)]
    public void CitiesHavePermissions(string digits, int order, bool allowed) => Assert.Equal(allowed, BuildRules.AllowsCity(digits, order));

    /// <summary>
    /// Research divides and the boost is taken off in seconds. Halves go to the even number: 5 / 2
    /// gives 2, but 7 / 2 gives 4.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 0)]
    [InlineData(100, 0, 0, 100)]
    [InlineData(5, 1, 0, 2)]                             // 2.5
    [InlineData(7, 1, 0, 4)]                             // 3.5
    [InlineData(100, 0, 30, 70)]
    [InlineData(100, 0, 500, 0)]                         // never less than no time
    public void BonusesShortenATime(int seconds, float research, int boost, int left) =>
        Assert.Equal(left, BuildRules.Time(seconds, new(0, 0, research, 0, 0, 0, boost)));

    [Fact]
    public void KnightsAndStudiesHelpTheBuilders()
    {
        // Level 9 has no row in the table, and its time is 0, not an error.
        Assert.Equal((100, 0), (Model.getBuildTimeForLevel(1, 2), Model.getBuildTimeForLevel(1, 9)));
        seed["knights"] = JSONParse.ParseStatic("""{"city0":{"knt3":{"knightLevel":30}}}""");
        seed["leaders"] = JSONParse.ParseStatic("""{"city0":{"politicsKnightId":3}}""");
        seed["tech"] = JSONParse.ParseStatic("""{"tch16":1}""");
        Assert.Equal(80, Model.getBuildTimeForLevel(1, 2));          // 100 / 1.25
    }

    [Fact]
    public void ALevelTellsWhatItTakes()
    {
        // An exclamation mark stands for a need that isn't met. Food is held as 3600000 and told
        // as 1,000, so it is divided by 3600; of 50 people 40 are at work, which leaves 10.
        var rows = Model.getBuildReqs(1, 2).Select(row => $"{row.type}:{row.required.Trim()}/{row.own.Trim()}{(row.ok ? "" : "!")}");
        var level = Datas.getArString("Common.Lv");
        Assert.Equal(
            "Your level:5/4! | Castle:3/2! | Irrigation:2/0! | Gold:5/5 | Food:1,500/1,000! | Carmot:4/0! | Population:20/10! | " + Datas.getArString("itemName.i9") + ":1/3",
            string.Join(" | ", rows).Replace(level, ""));
        Assert.Empty(Model.getBuildReqs(1, 9));
    }

    [Fact]
    public void ASlotIsDescribed()
    {
        // Slot 100 has the job itself, 101 only sees that another building is being raised, and -1
        // describes a building not yet begun, with the time of level 1.
        var (here, other, none) = (Model.buildingInfo(100, 1), Model.buildingInfo(101, 1), Model.buildingInfo(-1, 1));
        Assert.Equal((1, 1, true, false, false), (here.typeId, here.curLevel, here.queueStatus != null, here.isOtherUpgrade, here.isDestorying));
        Assert.Equal((3, true, true), (other.curLevel, other.isOtherUpgrade, other.otherQueueStatus != null));
        Assert.Equal((0, "bi_1", 100, true, true), (none.curLevel, none.buildingTexturePath, none.buildtime, none.canbeDestoryed, none.req_ok));
        Assert.False(Model.buildingInfo(0, 0).canbeDestoryed);
    }

    /// <summary>
    /// The city's order shows in the castle's name only. The others end in the picture named by the
    /// table, such as 12_1_1.
    /// </summary>
    [Theory]
    [InlineData(1, 2, 3, "f1_1_1_1")]
    [InlineData(12, 1, 3, "c1_12_1_1")]
    [InlineData(0, 1, 3, "c3_")]
    public void PicturesAreNamedAfterCityAndKind(int type, int level, int order, string name) => Assert.Equal(name, Model.getBuildingImgName(order, type, level));
}
