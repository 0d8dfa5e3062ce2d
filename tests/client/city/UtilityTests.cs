/*
 * Checks the sums behind requirements: what a level of a study costs, how many gems replace
 * missing resources, and whether a recipe can be made. The constructor puts a tiny set of game
 * data and a seed in place, and the tests call Utility against them. The last test goes through
 * the dialog instead and agrees to a price just before and just at the end of a job.
 */
namespace Highmarch.Client.Tests;

/// <summary>What studies, levels and recipes take, and the gems that stand for it.</summary>
public sealed class UtilityTests : NetTest
{
    private static HashObject seed => GameMain.Instance.getSeed();

    public UtilityTests()
    {
        Files["Data/d"] = """
            {"ok":true,"version":1,"data":{
            "researchData":{"t1":{"r":{"r11":{"p2":{"a0":1,"a1":4}},"r1":{"b11":{"a0":1,"a1":0},"b5":{"a0":0,"a1":2},"b6":{"a0":1,"a1":0}},"r2":{"t2":{"a0":0,"a1":-1}}},
              "c":{"a0":0,"a1":1000,"a4":3,"a5":1,"a7":2,"a11":5}}},
            "recipeData":{"x":{"recipeId":"8","cost":{"a1":0,"a2":500,"a3":7},"costItem":[{"id":31,"num":2}],
              "studyReq":{"r11":{"p2":3},"r1":{"b16":2},"r2":{"t2":0}},"studyCostItem":[{"id":32,"num":1}]}}}}
            """;
        // The data is read from the entry set in Files above, so that has to be there first.
        Datas.Instance.loadDataFromLocal();
        GameMain.GdsManager.GetGds<GDS_Building>()!.Load.LoadFromLocal();
        // Stores are kept at 3,600 times the amount that counts: rec2 is 500 wood, rec3 is 1,000
        // ore and rec1 is 1,000,000 food.
        seed.Table = JSONParse.ParseStatic("""
            {"player":{"title":5,"gems":100},"r7togem":2.5,"items":{"i31":2,"i4123":4},"tech":{"tch2":3},
            "buildings":{"city0":{"pos2":["11","5","2","1"],"pos3":["5","7","3","2"]}},"resources":{"city0":{"rec1":[3600000000,0,0,0],"rec2":[1800000,0,0,0],"rec3":[3600000,0,0,0]}},
            "citystats":{"city0":{"gold":[0,0],"pop":[50,50,100,10]}}}
            """)!.Table;
        TestStage.GiveSeed();
    }

    /// <summary>
    /// Costs double with each level: 1,000 food becomes 16,000 at level 5. At level 11 food and ore
    /// are also taken fifty times (1,024,000 becomes 51.2m), but population is not (1.02k).
    /// Academy, Cottage and Logging ask for the level itself, two more and one less.
    /// </summary>
    [Theory]
    [InlineData(5, "Your level 4 ok | Academy 5 ok | Cottage 7 ok | Logging 4 | Food 16.0k ok | Ore 48 | Population 16 ok")]
    [InlineData(6, "Your level 4 ok | Academy 6 | Cottage 8 | Logging 5 | Food 32.0k ok | Ore 96 | Population 32 ok")]
    [InlineData(11, "Your level 4 ok | Academy 11 | Cottage 13 | Logging 10 | Food 51.2m | Ore 153k | Carmot 4.00k | Population 1.02k | Scholar's Ink 5")]
    public void AStudyTakesMoreEachLevel(int level, string rows)
    {
        var told = Utility.Instance.checkreq("t", 1, level).Select(row => $"{row.type} {row.required.Replace(Datas.getArString("Common.Lv"), "")}{(row.ok ? " ok" : "")}");
        Assert.Equal(rows, string.Join(" | ", told));
    }

    [Fact]
    public void GemsStandForResourcesOnly()
    {
        static Requirement Row(int resource, bool ok) => new() { type = RequirementRows.ResourceName(resource), ok = ok };
        var (utility, level) = (Utility.Instance, new Requirement { type = "Your level" });
        // Gems can help in the third case alone, where a resource is missing and nothing else is.
        // Null, an empty list, a list with nothing missing and an unmet level all give false.
        Assert.Equal("False False True False False",
            string.Join(' ', new[] { null, [Row(1, true)], [Row(1, false), Row(7, true)], [Row(1, false), level], new Requirement[0] }.Select(utility.checkInstantRequire)));
        // 51,200,000 food and 4,000 carmot at 2.5 each
        Assert.Equal(51_210_000 * 55f / 250_000, utility.calResouceToGems("t", [Row(1, true), Row(7, false), level], 10, 1));
        // 250,000 weighted resources cost 55 gems, and fractions are dropped: 4,545 come to 0.9999
        // and so to nothing.
        Assert.Equal((0, 55, 0.9999f), (utility.CalcTotalResourceToGemsWithCost(4545), utility.CalcTotalResourceToGemsWithCost64(250_000), GemRules.Price(4545)));
        // An unknown study and a negative amount cost 0, not less.
        Assert.Equal((0, 0), (utility.calResouceToGems("u", [Row(1, true)], 1, 1), utility.CalcTotalResourceToGemsWithCost(-9999)));
    }

    [Fact]
    public void ARecipeTakesResourcesAndItems()
    {
        var utility = Utility.Instance;
        // The city has just the 500 wood and the two items the recipe takes, so an exact match
        // must be enough.
        Assert.Equal((true, true, "500 Wood"), (utility.isCraftCostItemsEnough("8"), utility.isCraftCostResEnough("8"), utility.getCraftCostRes("8")));
        Assert.Equal("Your level:True Workshop:False", string.Join(' ', utility.checkRecipeStudyReq("8")!.Take(2).Select(row => $"{row.type}:{row.ok}")));
        Assert.Equal(3, utility.checkRecipeStudyReq("8")!.Length);
        utility.SubResAndItemAfterCraftSuccess("8", 0);
        Assert.Equal((0, 993, 0), (Resource.Instance.getCountForType(2, 0), Resource.Instance.getCountForType(3, 0), MyItems.Instance.GetItemCount(31)));
        Assert.Equal((false, null), (utility.isCraftCostResEnough("8"), utility.checkRecipeStudyReq("9")));
        // An unknown recipe must pass without an exception.
        utility.SubResAndItemAfterCraftSuccess("9", 0);
    }

    [Fact]
    public void AJobThatHasEndedMeanwhileIsNotPaidFor()
    {
        MenuMgr.Instance.InitMainMenu();
        GameMain.unixtime = 1000;
        var job = new QueueItem { id = 7, startTime = 900, endTime = 1050, timeRemaining = 50 };
        Assert.Equal("1", Agree(job, 1049).ToString());
        // The count covers the whole test, so 1 again means that agreeing at 1,050, the very
        // second the job ends, sent nothing new.
        Assert.Equal("1", Agree(job, 1050).ToString());

        int Agree(QueueItem element, long at)
        {
            Utility.Instance.instantFinishPreQueue(element, 1, SpeedUp.PLAYER_ACTION_CONSTRUCT);
            for (var i = 0; i < 30; i++) Settle();
            // The clock moves between question and answer, so the end has to be checked again when
            // he agrees.
            GameMain.unixtime = at;
            MenuMgr.Instance.getEventDoneDialog()!.btnConfirm!.OnClick!();
            for (var i = 0; i < 30; i++) Settle();
            return Server.Asked.Count(request => request.Endpoint == "speedupUseGems.php");
        }
    }
}
