/*
 * Checks the Technology singleton without any screen, against small tables and a state written
 * here. The constructor sets the clock, the server's answer and the rows of the two tables; each
 * test then calls Begin, which replaces the whole state and hands it to the game's objects.
 * Seconds moves the clock and the research queue together, because a job ends in updateQueue and
 * not by the clock alone. Orders go to the fake server, and Settle must run before their effect
 * can be read.
 */
using Row = Highmarch.Rules.DataTable.Technology;

namespace Highmarch.Client.Tests;

/// <summary>The technologies: what they give, what they take, how one is raised, and how their building appears.</summary>
public sealed class TechnologyTests : NetTest
{
    private const long Now = 100_000;

    private static HashObject seed => GameMain.Instance.getSeed();
    private static Technology Lab => Technology.Instance;

    public TechnologyTests()
    {
        GameMain.unixtime = Now;
        MenuMgr.Instance.InitMainMenu();
        Server.Answer = _ => """{"ok":true,"timeNeeded":60,"help_cur":1,"help_max":5}""";
        // Gives each technology in Getters a first level with 500 at its own place in the effects.
        // 1036 is left out here because it gets its own row below, and Distinct folds the two
        // equal lines of 1030, which has two getters.
        var rows = Getters.Select(getter => $"id={getter.Skill} LEVEL=1 sort=1 EFFECT={Effects(getter.Position, 500)} TIME=100 UNLOCKREQTECH=0")
            .Where(row => !row.StartsWith("id=1036", StringComparison.Ordinal)).Distinct();
        // Technology 7 has levels 1 and 3 but no 2, and so ends at level 1. Technology 8 needs 7
        // and 99, and 99 has no row at all.
        TableText.Load<GDS_Technology, Row>(GameMain.GdsManager.GetGds<GDS_Technology>()!, [.. rows,
            $"id=1036 LEVEL=1 sort=1 EFFECT={Effects(21, 2000)} TIME=50", "id=7 LEVEL=1 sort=2 EFFECT=0*0 TIME=9", "id=7 LEVEL=3 TIME=9",
            "id=8 LEVEL=1 sort=2 GOLD=5 FOOD=1000 TIME=100 ITEM=31_2 UNLOCKREQTECH=14_7_1;14_99_1", "id=8 LEVEL=2 FOOD=2000 TIME=100 UPGRATEREQ=1_23_2"]);
        // NUM1 to NUM5 are the columns of a tree's row. ID 4 is left out on purpose, so 1020
        // stands behind a gap.
        TableText.Load<GDS_TechnologyShow, DataTable.TechnologyShow>(GameMain.GdsManager.GetGds<GDS_TechnologyShow>()!,
            "ID=1 SORT=2 NUM3=7", "ID=2 SORT=1 NUM1=1019", "ID=3 SORT=2 NUM2=8 NUM4=55", "ID=5 SORT=2 NUM5=1020");
    }

    /// <summary>Each bonus with its technology and its place in the list of effects.</summary>
    private static readonly (int Skill, int Position, Func<float> Value, float Expected)[] Getters =
    [
        (1032, 17, () => Lab.getGoldProductionIncrease(), 0.05f), (1031, 16, () => Lab.getFoodProductionIncrease(), 0.05f),
        (1028, 13, () => Lab.getWoodProductionIncrease(), 0.05f), (1029, 14, () => Lab.getStoneProductionIncrease(), 0.05f),
        (1030, 15, () => Lab.getOreProductionIncrease(), 0.05f), (1030, 15, () => Lab.BonusForType(4), 0.05f),
        (1019, 5, () => Lab.getAddMarchCount(), 500), (1020, 6, () => Lab.getCutDownTrainTroopTime(), 0.05f),
        (1021, 7, () => Lab.getReduceTrainTroopResConsume(), 0.05f), (1022, 8, () => Lab.getTroopsMarchSpeed() - 1, 1.05f - 1),
        (1023, 9, () => Lab.getIncreaseNumOfBarracks(), 500), (1026, 12, () => Lab.getIncreaseMarchNum(), 500), (1027, 12, () => Lab.getIncreaseMarchNum(), 500),
        (1041, 26, () => Lab.getIncreaseWoundedSoldiersNum(), 0.05f), (1033, 18, () => Lab.getIncreaseStorehouseProtection(), 0.05f),
        (1034, 19, () => Lab.getReducedTimeToBuild(), 0.05f), (1035, 20, () => Lab.getCutDownResearchAlchemyTime(), 0.05f),
        (1036, 21, () => Lab.getDivinationLabShortensResearchTime(), 0.2f), (1037, 22, () => Lab.getIncreaseNumOfResInCampaign(), 0.05f),
        (1039, 24, () => Lab.getReducedHospitalRes(), 0.05f), (1040, 25, () => Lab.getIncreasesHospitalWoundedSoldiersSpeed(), 0.05f),
        (1048, 31, () => Lab.getIncreasesOnceTreatmentUpperLimit() - 1, 1.05f - 1), (1046, 32, () => Lab.getTroopLoad(), 0.05f),
    ];

    /// <summary>
    /// Builds the 32 numbers of an effect list, zero but for one place, so a getter that reads the
    /// wrong place gives 0. A bonus is in ten-thousandths, 500 being 0.05, while the getters of
    /// counts return the 500 itself.
    /// </summary>
    private static string Effects(int position, int value) => string.Join('*', Enumerable.Range(1, 32).Select(place => place == position ? value : 0));

    /// <summary>
    /// The given levels are the JSON object of the technologies, and the rest is pasted in before
    /// the last brace, so it must start with a comma. Stores are held times 3600: 36000000 is 10000
    /// food.
    /// </summary>
    private static void Begin(string levels, string more = "")
    {
        seed.Table = JSONParse.ParseStatic("""
            {"player":{"gems":500},"gemCostMsgNum":500,"items":{"i31":5},"technology":LEVELS,"cities":[[0,"Home",0,0,0,0,1]],
            "resources":{"city0":{"rec1":[36000000,360000000,0,0],"rec2":[0,0,0,0],"rec3":[0,0,0,0],"rec4":[0,0,0,0]}},"citystats":{"city0":{"gold":[10,0],"pop":[50,50,100,10]}}MORE}
            """.Replace("LEVELS", levels).Replace("MORE", more))!.Table;
        TestStage.GiveSeed();
    }

    /// <summary>
    /// The queue is looked at in each second, as in play, and not once after a jump.
    /// </summary>
    private static void Seconds(int count)
    {
        for (; count > 0; count--)
        {
            GameMain.unixtime++;
            Lab.updateQueue();
        }
    }

    /// <summary>A counter that grows without them jumps at the next news.</summary>
    [Fact]
    public void CountersGrowWithWhatTechnologiesGive()
    {
        // Wood has its 5% from the start, while stone gets it from a job that ends at Now + 98. A
        // rate of 36000 an hour is 10 a second, so 100 seconds bring 1050 wood and 1000 stone, and
        // the next 100 bring 1050 stone, 2050 in all. One unit either way is allowed for rounding
        // and for the second in which the job ends.
        Begin("""{"tech1028":1}""");
        foreach (var resource in (string[])["rec2", "rec3"]) seed.Make("resources", "city0", resource, "a2").Value = 36_000;
        seed["queue_technology"] = JSONParse.ParseStatic($$"""{"city0":[[1029,1,{{Now}},{{Now + 98}}]]}""");
        TestStage.GiveSeed();
        Seconds(100);
        Resource.Instance.Update();
        Assert.InRange(Resource.Instance.getCountForType(2, 0), 1049, 1051);
        Assert.InRange(Resource.Instance.getCountForType(3, 0), 999, 1001);
        Seconds(100);
        Resource.Instance.Update();
        Assert.InRange(Resource.Instance.getCountForType(3, 0), 2049, 2051);
    }

    [Fact]
    public void EachBonusComesFromOneTechnology()
    {
        foreach (var getter in Getters)
        {
            // Three states for each getter: technology absent, level 0, and level 1 written as a
            // string, which must be read like a number.
            Begin("{}");
            Assert.Equal(0, getter.Value());
            Begin($$"""{"tech{{getter.Skill}}":0}""");
            Assert.Equal(0, getter.Value());
            Begin($$"""{"tech{{getter.Skill}}":"1"}""");
            Assert.Equal(getter.Expected, getter.Value());
        }
        // The state is still that of the last getter, with tech1046 at level 1 and nothing else.
        Assert.Equal((0, 2), (Lab.BonusForType(7), Lab.getTechAddMaxMarchCount()));
    }

    [Fact]
    public void ATechnologyTellsWhatItsNextLevelTakes()
    {
        Begin("""{"tech7":0,"tech8":0,"tech55":"2","tech1036":1}""");
        // Level 1 of 1036 gives 0.2, and times are divided by 1.2 and rounded up: 100 becomes 84
        // and 9 becomes 8. The time before that stays in oldTime. Technology 55 has no rows, so
        // its highest level is 0 even though the state says 2.
        Assert.Equal("7 0/1 open dark 8s | 8 0/2 locked dark 84s | 55 2/0 open lit 0s | 1036 1/1 open lit 0s", string.Join(" | ", new[] { 7, 8, 55, 1036 }.Select(Tell)));
        var second = Lab.GetTechnologySkillById(8)!;
        // Gold needs 5 of 10 and food 1000 of 10000. The item comes third, with 2 of the 5 needed.
        Assert.Equal(("Gold:True Food:True", 100), (string.Join(' ', second.requirements.Take(2).Select(row => $"{row.type}:{row.ok}")), second.oldTime));
        Assert.Equal((31, true), (second.requirements[2].typeId, second.requirements[2].ok));
        // One that nobody knows has level 0.
        Assert.Equal([false, false], second.unlockSkill.Select(row => row.ok));
        // The index is the column counted from 0, so NUM3 gives 2. 1020 stands in NUM5, behind the
        // missing ID, and gives 0 and not 4.
        Assert.Equal((2, 0, 1, 0), (Lab.GetIndexOfRow(7), Lab.GetIndexOfRow(1020), Lab.GetIndexOfRow(8), Lab.GetIndexOfRow(1019)));
        Assert.Equal((true, false, false), (Lab.IsUnlockSkill(7), Lab.IsUnlockSkill(8), Lab.IsUnlockSkill(99)));

        static string Tell(int skill)
        {
            var info = Lab.GetTechnologySkillById(skill)!;
            return $"{skill} {info.curLevel}/{info.maxLevel} {(info.isUnlock ? "open" : "locked")} {(info.isLight ? "lit" : "dark")} {info.time}s";
        }
    }

    [Fact]
    public void ATechnologyIsRaised()
    {
        Begin("""{"tech8":0,"tech7":1}""");
        // The cost leaves when the answer comes: 1000 of the 10000 food and 2 of the 5 items. The
        // end is Now plus the server's 60 seconds, not the 100 of the table.
        Lab.upgradeTechnology(8, 1);
        Settle();
        Assert.Equal("cid=0 lv=1 tid=8", Server.Own("technology.php"));
        Assert.Equal((9000, 3), (Resource.Instance.getCountForType(1, 0), MyItems.Instance.GetItemCount(31)));
        Assert.Equal((8, Now + 60, 60, true), (Lab.getFirstQueue()!.id, Lab.getFirstQueue()!.endTime, Lab.getFirstQueue()!.needed, Lab.GetTechnologySkillById(8)!.isResearch));
        Lab.upgradeTechnology(7, 2);        // one at a time
        Settle();
        Assert.Single(Server.Asked, request => request.Endpoint == "technology.php");
        // At Now + 60 the job is still there, since it ends only when the clock has passed its end
        // time. The level is then written to the state as a string.
        Seconds(60);
        Assert.NotNull(Lab.getFirstQueue());
        Seconds(1);
        Assert.Equal((null, 1, "1"), (Lab.getFirstQueue(), Lab.GetTechnologySkillById(8)!.curLevel, seed.At("technology", "tech8")!.Value));
    }

    [Fact]
    public void AnOrderThatWentOutTwiceCountsOnce()
    {
        Begin("""{"tech8":0}""");
        Lab.upgradeTechnology(8, 1);
        // The second order leaves before the first is answered, so the queue is still empty and
        // cannot stop it. Both are answered, but cost and job must be booked once.
        Lab.upgradeTechnology(8, 1);
        Settle();
        Assert.Equal((2, 9000, 3),
            (Server.Asked.Count(request => request.Endpoint == "technology.php"), Resource.Instance.getCountForType(1, 0), MyItems.Instance.GetItemCount(31)));
        Seconds(61);
        Assert.Null(Lab.getFirstQueue());
    }

    [Fact]
    public void OneThatEndedWhileThePlayerWasAwayEndsWithTheFirstSecond()
    {
        // The job ended at 99000, before Now. Loading the state does not raise the level; the
        // first updateQueue does.
        Begin("""{"tech8":0}""", ""","queue_technology":{"city0":[[8,1,90000,99000,0,9000,0,0,0]]}""");
        Assert.Equal(0, Lab.GetTechnologySkillById(8)!.curLevel);
        Seconds(1);
        Assert.Equal((null, 1), (Lab.getFirstQueue(), Lab.GetTechnologySkillById(8)!.curLevel));
    }

    [Fact]
    public void ALevelIsBoughtAtOnce()
    {
        Begin("""{"tech8":0}""");
        var told = 0;
        // Both are asked beforehand, because the order must carry the same gems and items that the
        // price for 100 seconds is made of.
        var (time, items) = (Lab.getInstantTechnologyGems(100), SpeedUp.Instance.getTechSpeedUpItemListString(100));
        Lab.instantTechnology(8, 1, () => told++, null, 12.3f);
        Settle();
        // The 12.3 gems for goods count as 12, so 500 - 12 - time is left. The food stays at
        // 10000, because the gems pay for it.
        Assert.Equal($"cid=0 lv=1 tid=8 gems={time + 12} ilist={items}", Server.Own("technology.php"));
        Assert.Equal((1, 1, 488 - time, null, 10_000),
            (told, Lab.GetTechnologySkillById(8)!.curLevel, GameMain.Instance.getPlayerGems(), Lab.getFirstQueue(), Resource.Instance.getCountForType(1, 0)));
    }

    [Fact]
    public void GemsStandForTheResourcesOfALevel()
    {
        Begin("{}", ""","r7togem":2000""");
        TableText.Load<GDS_Technology, Row>(GameMain.GdsManager.GetGds<GDS_Technology>()!, "id=8 LEVEL=1 GOLD=100000 FOOD=50000 Roziri=100");
        static Requirement Of(int resource) => new() { type = RequirementRows.ResourceName(resource) };
        // Only costs that have a row in the list are counted: gold and food make 33, the row of
        // resource 7 adds 44, and a row that is no resource adds nothing.
        Assert.Equal([33, 77, 0],
            new[] { [Of(0), Of(1)], [Of(0), Of(1), Of(7)], new Requirement[] { new() { type = "Academy" } } }.Select(rows => Lab.techCostResToGems(rows, 1, 8)));
    }

    /// <summary>
    /// The building's number may come as text or as a number. A building for city 5, which the
    /// player does not have, leaves no record.
    /// </summary>
    [Theory]
    [InlineData("""[{"cityId":0,"buildingId":"77"}]""", "23 1 37 77")]
    [InlineData("""[{"cityId":0,"buildingId":78}]""", "23 1 37 78")]
    [InlineData("""[{"cityId":5,"buildingId":"79"}]""", "")]
    public void TheBuildingAppearsWhenItsTaleIsTold(string buildings, string record)
    {
        Begin("{}", ""","buildings":{"city0":{"pos0":["0","23","0","9001"]}}""");
        Server.Answer = _ => $$"""{"ok":true,"buildingIds":{{buildings}}}""";
        Assert.False(Lab.isHaveTechBuildingData());
        Lab.checkTechPopUp();
        Settle();
        Assert.Equal("type=1 cityId=0", Server.Own("checkPopUp.php"));
        // The fields are sorted by key, since a table keeps no order of its own: type 23, level 1,
        // position 37, then the building's number. A missing record gives an empty string.
        Assert.Equal(record,
            string.Join(' ', (seed.At("buildings", "city0", "pos37") ?? []).OrderBy(field => field.Key, StringComparer.Ordinal).Select(field => _Global.GetString(field.Value))));
        Assert.Equal(record != "", Lab.isHaveTechBuildingData());
        // The server is asked whether the tale is still wanted.
        Assert.Contains(Server.Asked, request => request.Endpoint == "updateSeed.php");
    }
}
