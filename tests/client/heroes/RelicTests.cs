/*
 * Tests the rules of relics against small tables that the constructor loads, so that the expected
 * numbers can be worked out from the rows there. Some tests ask freshly built relics directly;
 * others put them into the shared manager with Keep and read its lists back as strings of ids.
 * Where a request goes out, Settle must run it through before a test looks at what was sent and at
 * what the manager then holds.
 */
namespace Highmarch.Client.Tests;

/// <summary>How relics grow, which ones are offered, and what answers change. Kind 7 takes 100, 200 and 300 for its levels; each relic of it feeds 100.</summary>
public sealed class RelicTests : NewsTest
{
    private static HeroRelicManager Relics => HeroRelicManager.Instance;

    public RelicTests()
    {
        Load<GDS_Relic, DataTable.Relic>("RELIC_ID=7 TYPE=1 LIMIT=2 ITEMID=45001 PICTURE=lamp", "RELIC_ID=1 TYPE=2 ITEMID=45100");
        // The steps add up: level 2 takes 100 in all, level 3 takes 300 and level 4 takes 600.
        // Only level 3 carries ADD_SKILL_PR.
        Load<GDS_RelicUpgrade, DataTable.RelicUpgrade>("RELIC_ID=7 LEVEL=1 PROVIDE_EXP=100",
            "RELIC_ID=7 LEVEL=2 EXP=100 PROVIDE_EXP=150", "RELIC_ID=7 LEVEL=3 EXP=200 ADD_SKILL_PR=1",
            "RELIC_ID=7 LEVEL=4 EXP=300", "RELIC_ID=1 LEVEL=1 PROVIDE_EXP=99");
        Load<GDS_RelicSkill, DataTable.RelicSkill>();
        Load<GDS_RelicSet, DataTable.RelicSet>();
    }

    private static HeroRelicInfo Relic(int id, int level = 1, int exp = 0, int kind = 7, int tier = 1, int status = 1, int hero = 0) => new(JSONParse.ParseStatic(
        $$"""{"relicId":{{id}},"relicTypeId":{{kind}},"level":{{level}},"exp":{{exp}},"tier":{{tier}},"status":{{status}},"userHeroId":{{hero}}}""")!);

    private static string Ids(IEnumerable<HeroRelicInfo> relics) => string.Join(' ', relics.Select(relic => relic.RelicId));

    /// <summary>A relic of level and experience eats so many others; shards feed 99.</summary>
    [Theory]
    [InlineData(1, 0, 0, 0, 1, false, false)]
    [InlineData(1, 0, 0, 1, 1, false, false)]
    [InlineData(1, 0, 1, 0, 2, true, false)]
    [InlineData(1, 0, 2, 0, 2, true, false)]
    [InlineData(1, 0, 2, 2, 3, true, true)]
    [InlineData(1, 0, 9, 0, 4, true, true)]
    [InlineData(2, 250, 0, 1, 3, true, true)]
    [InlineData(4, 600, 3, 0, 4, false, false)]
    public void FoodMakesLevels(int level, int exp, int relics, int shards, int reached, bool rises, bool learns)
    {
        var relic = Relic(1, level, exp);
        // Two relics and two shards give 200 + 198 = 398, which is past 300 and short of 600:
        // level 3. What was eaten before counts too, so 250 and one shard make 349.
        HeroRelicInfo[] food = [.. Enumerable.Range(2, relics).Select(id => Relic(id)), .. Enumerable.Range(50, shards).Select(id => Relic(id, kind: 1))];
        // The skill grows when a level above the old one, up to the one reached, adds to it: 1 to
        // 4 passes level 3, while 4 to 4 passes nothing.
        Assert.Equal((reached, rises, learns), (relic.GetCanUpgradedLevel(food), relic.IsCanUpgrade(food), relic.IsCanUpgradeSkill(reached)));
    }

    [Fact]
    public void NoMoreFoodIsTakenThanNeeded()
    {
        HeroRelicInfo[] food = [Relic(1), Relic(2), Relic(3), Relic(4)];
        // Two would give 200, still short of 250, so a third is taken and the fourth stays.
        Assert.Equal("1 2 3", Ids(HeroRelicInfo.GetCurLevelGoToTargetLevelTotalExp(250, food)));
        Assert.Empty(HeroRelicInfo.GetCurLevelGoToTargetLevelTotalExp(0, food));
    }

    [Fact]
    public void ListsKeepAwayWhatIsWornOrLocked()
    {
        foreach (var relic in new[] { Relic(1), Relic(2, 2, 100, tier: 5), Relic(3, status: 2), Relic(4, hero: 9), Relic(5, kind: 1), Relic(6, tier: 3) }) Relics.Keep(relic);
        // The worn 4 and the shard 5 can't be put on. The locked 3 can, and leads; the rest go
        // from tier 5 down.
        Assert.Equal("3 2 6 1", Ids(Relics.GetEquipRelics(2)));
        Assert.Equal("", Ids(Relics.GetEquipRelics(1)));
        // As food the locked 3 and the worn 4 are held back, besides the relic itself. The one
        // click list also leaves out 2, which has a higher level and tier.
        Assert.Equal("5 6 2", Ids(Relics.GetUpgradeRelicsNoSelf(1)));
        Assert.Equal("5 1 6", Ids(Relics.GetOneClickUpgradeRelicsNoSelf(3)));
        Assert.Equal("3|5 4 1", $"{Relics.GetTierSortRelics(3).Count}|{Ids(Relics.GetTierSortRelics(3)[0].Where(relic => !relic.IsLocked))}");
        Assert.Equal(("lamp", "lamp"), (Relics.GetRelicImageName(45001), Relics.GetRelicImageName(7)));
    }

    /// <summary>A worn relic that ate too little for a level is still worn: nobody may offer it as food.</summary>
    [Fact]
    public void WhoIsFedStaysOffTheTable()
    {
        Relics.Keep(Relic(1, hero: 9));
        Relics.Keep(Relic(2, kind: 1));
        Relics.Keep(Relic(3));
        Server.Answer = _ => """{"ok":true,"relic":{"relicId":1,"relicTypeId":7,"level":1,"exp":99,"tier":1,"status":1,"userHeroId":9}}""";
        Relics.UpgradeHeroRelic(1, [Relics.GetHeroRelicInfo(2)!], 1);
        Settle();
        Assert.Equal((Constant.HeroRelic.RelicUpgradeSuccess, "2"), (Told, Server.Asked[^1].Fields["oid"]));
        Assert.Equal(("3", 99), (Ids(Relics.GetOneClickUpgradeRelicsNoSelf(0)), Relics.GetHeroRelicInfo(1)!.TotalExp));
    }

    [Fact]
    public void ThereIsRoomForAThousand()
    {
        for (var id = 1; id <= 995; id++) Relics.Keep(Relic(id));
        Grow("""{"items":{"i45001":20}}""");
        Server.Answer =
            _ =>
                $$"""{"ok":true,"relics":[{{string.Join(',', Enumerable.Range(2000, int.Parse(Server.Asked[^1].Fields["count"])).Select(id => $$"""{"relicId":{{id}},"relicTypeId":7,"level":1,"status":1}"""))}}]}""";
        Relics.addRelic(45001, 10);
        Settle();
        Relics.addRelic(45001, 10);
        Settle();
        // 995 leave room for five, so five of the ten are made and 15 items stay. The second call
        // finds the thousand full and sends nothing.
        Assert.Equal((1, "5", 15L, "1000"),
            (Server.Asked.Count(request => request.Endpoint == "addRelic.php"), Server.Asked[^1].Fields["count"], Has(45001), Relics.GetHeroRelicCount()));
    }

    /// <summary>The shop sells a hundred shards with one click, and the server refuses to make so many relics at once.</summary>
    [Fact]
    public void NoMoreAreMadeAtOnceThanTheServerMakes()
    {
        Grow("""{"items":{"i45001":100}}""");
        Relics.addRelic(45001, 100);
        Settle();
        Assert.Equal(("50", 50L), (Server.Asked[^1].Fields["count"], Has(45001)));
    }

    /// <summary>A float's last digits are noise: 0.2 must not read 0.19999999.</summary>
    [Theory]
    [InlineData("20", "+0.2")]
    [InlineData("70", "+0.7")]
    [InlineData("1250", "+12.5")]
    [InlineData("3333.3333", "+33.33333")]
    public void ValuesReadAsTheyAreMeant(string value, string read)
    {
        // 1_20 is level 1 with 20, read in hundredths as 0.2. 3333.3333 keeps seven digits, about
        // as many as a float holds.
        Load<GDS_RelicSkill, DataTable.RelicSkill>($"SKILL_ID=5 LEVEL_VALUE=1_{value} DESC=+{{0}}");
        Assert.Equal(read, new DeputySkill(5, 1).Desc);
    }
}
