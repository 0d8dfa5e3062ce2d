/*
 * Tests the hero manager against a fake server: when it fetches the list, how it counts down
 * sleep, and which heroes it offers for marches, gifts and bonuses. The constructor loads small
 * tables and prepares a list of three heroes, but nothing is fetched until Begin calls Check and
 * lets the answer arrive. Time is GameMain.unixtime, which tests move by hand; Update acts on it
 * only when it has changed. Told gives the messages since it was last read, so tests read it once
 * to empty it.
 */
namespace Highmarch.Client.Tests;

/// <summary>When heroes are to be had, how time passes for them, and who is found where.</summary>
public sealed class HeroManagerTests : NewsTest
{
    /// <summary>
    /// Title 12 lies above the level 5 that opens the house and below the 15 that opens the third
    /// place, and both limits are tested by changing it.
    /// </summary>
    private const string Open = """{"heroOpened":1,"player":{"title":12}}""";

    private static HeroManager Heroes => HeroManager.Instance;

    public HeroManagerTests()
    {
        Load<GDS_HeroCommon, DataTable.HeroCommon>("ID=1 PLAYER_LEVEL=5");
        // The rows are out of order on purpose of the sorting test below, and the 0 and -1 among
        // skills and fates must not become entries.
        Load<GDS_HeroBasic, DataTable.HeroBasic>("ID=401 SKILL=40101_0", "ID=102", "ID=101 SKILL=10101 FATE=10151_10152_-1", "ID=201", "ID=305");
        Load<GDS_HeroSkillFate, DataTable.HeroSkillFate>("ID=10101 EFFECT=20001 SKILL_RENOWN=5", "ID=10151 FATE_HERO_IDS=102", "ID=10152 FATE_EQUIP_IDS=7");
        Grow(Open);
        // Heroes 9 and 10 stand in places 1 and 2 of the first city and 11 stands in none. 10 and
        // 11 are of the same type, which the collection must show only once.
        Server.Messages["heroHouseList.php"] = List(Hero(9, 305, 1, 1), Hero(10, 102, 1, 2), Hero(11, 102));
    }

    private static PBMsgHeroHouseList List(params PBMsgHeroHouseList.PBMsgHero[] heroes)
    {
        var list = new PBMsgHeroHouseList { heroHouseSlots = 3, opennedSlot = 2, unlockSlotDesc = { 15 } };
        list.hero.AddRange(heroes);
        return list;
    }

    /// <summary>
    /// City 0 means no city, and the status follows from it so that the two agree. City and slot
    /// count from one here, while the manager's lists count from zero.
    /// </summary>
    private static PBMsgHeroHouseList.PBMsgHero Hero(long id, int type, int city = 0, int slot = 0) => new()
    {
        userHeroId = id, heroId = type, cityIndex = city, slot = slot,
        status = city > 0 ? PBMsgHeroHouseList.PBMsgHeroStatus.IN_CITY_DO_NOTHING : PBMsgHeroHouseList.PBMsgHeroStatus.IN_NO_CITY,
    };

    /// <summary>
    /// Counts over the whole test, so expected numbers include the request made by Begin.
    /// </summary>
    private int Asked => Server.Asked.Count(request => request.Endpoint == "heroHouseList.php");

    /// <summary>
    /// Check only starts the request and answers whether heroes are open; the list is there after
    /// Settle. The last line drops the messages of loading so that tests see only their own.
    /// </summary>
    private void Begin()
    {
        Assert.True(Heroes.Check(false));
        Settle();
        Assert.True(Heroes.Ready);
        _ = Told;
    }

    /// <summary>
    /// Both the server's word and level 5 are needed, and level 5 itself is enough. A missing
    /// heroOpened counts as closed.
    /// </summary>
    [Theory]
    [InlineData("""{"heroOpened":1,"player":{"title":4}}""", false)]
    [InlineData("""{"heroOpened":0,"player":{"title":9}}""", false)]
    [InlineData("""{"player":{"title":9}}""", false)]
    [InlineData("""{"heroOpened":1,"player":{"title":5}}""", true)]
    public void ServerAndLevelOpenTheHouse(string state, bool open)
    {
        Grow(state);
        // Check must stand first in the pair, as it is what sends the request that the second
        // value reports.
        Assert.Equal((open, open), (Heroes.Check(false), Heroes.IsListOnItsWay));
        // Enabling by hand replaces the server's word but not the level, so only the case with
        // level 4 stays without a request. Where a list is already on its way, no second one is
        // asked for.
        Heroes.SetHeroEnable(true);
        Assert.Equal(state.Contains(":4") ? 0 : 1, Asked);
    }

    [Fact]
    public void TheListIsAskedForUntilItComes()
    {
        Server.Answer = _ => FakeServer.Fails;
        Heroes.Check(false);
        Settle();
        // The failed request is silent and no longer counts as under way, so the next Check can
        // try again.
        Assert.Equal((1, "", false), (Asked, Dialog, Heroes.IsListOnItsWay));
        Server.Answer = _ => """{"ok":true}""";
        Begin();
        // A list that has come is not asked for again, so the count stays at one failure and one
        // success.
        Heroes.Check(true);
        Settle();
        Assert.Equal(2, Asked);
        GameMain.unixtime += 24 * 60 * 60;      // a new day, and new explorations
        // The three calls on the new day lead to two requests, from 2 to 4, so not each call sends
        // one.
        Heroes.RefreshExplorations();
        Heroes.RefreshExplorations();
        Settle();
        Heroes.RefreshExplorations();
        Assert.Equal(4, Asked);
    }

    /// <summary>It brought more explorations, and a second one of the same rank brings them again.</summary>
    [Fact]
    public void ASeatOfRankThatEndsOrBeginsChangesTheList()
    {
        Begin();
        // The rank begins, has ended a second ago, then begins anew; each change costs one
        // request. Opening twice shows that the second look, with nothing changed, costs none.
        foreach (var (ends, asked) in ((int, int)[])[(60, 2), (-1, 3), (90, 4)])
        {
            Seed.Make("vip", "vipBuff").Value = 5;
            Seed.Make("vip", "vipBuffExpireTime").Value = GameMain.unixtime + ends;
            for (var opened = 0; opened < 2; opened++)
            {
                Heroes.RefreshExplorations();
                Settle();
            }
            Assert.Equal(asked, Asked);
        }
    }

    [Fact]
    public void AfterAFaultTheNextWhoAsksForHeroesFetchesThem()
    {
        Begin();
        // A fault empties the manager but fetches nothing by itself, not even at the next Update;
        // only the Check in Begin asks again.
        Heroes.OnError(["no", "7"]);
        Heroes.Update();
        Assert.Equal((null, false, 1), (Heroes.GetHeroInfo(9), Heroes.Ready, Asked));
        Begin();
        Assert.NotNull(Heroes.GetHeroInfo(9));
    }

    [Fact]
    public void ALostConnectionKeepsTheHeroesAndAsksWhatHasBecomeOfThem()
    {
        Begin();
        // Only the assignment fails, so the list that is asked for afterwards can still arrive.
        // Unlike a fault, this keeps the heroes while the second list is fetched.
        Server.Answer = endpoint => endpoint == "assignHero.php" ? FakeServer.Fails : """{"ok":true}""";
        Heroes.RequestAssign(11, 1, 0);
        Settle();
        Assert.Equal(Datas.getArString("Error.Network_error"), Dialog);
        Assert.Equal((true, 2), (Heroes.GetHeroInfo(9) != null, Asked));
    }

    [Fact]
    public void SleepersWakeWhenTheirTimeHasCome()
    {
        Begin();
        // The arguments are the seconds left and the whole length: hero 9 has 3 of 60 left, hero
        // 10 has 30.
        Heroes.SetHeroSleepStatus(9, 3, 60);
        Heroes.SetHeroSleepStatus(10, 30, 60);
        _ = Told;
        Heroes.Update();        // no second has passed
        Assert.Equal(3, Heroes.GetHeroInfo(9)!.SleepTime);
        // Five seconds pass: 3 - 5 stops at 0 and wakes hero 9, while hero 10 goes to 25.
        GameMain.unixtime += 5;
        Heroes.Update();
        Assert.Equal("hero_status_updated", Told);
        Assert.Equal((HeroStatus.Assigned, 0, HeroStatus.Sleeping, 25),
            (Heroes.GetHeroInfo(9)!.Status, Heroes.GetHeroInfo(9)!.SleepTime, Heroes.GetHeroInfo(10)!.Status, Heroes.GetHeroInfo(10)!.SleepTime));
        // Hero 9 is awake already, so this must change nothing and raise no dialog. Hero 10 loses
        // more than his 25 seconds and wakes at the next Update.
        Heroes.SubtractHeroSleepTime(9, 60);        // the hourglass came too late
        Heroes.SubtractHeroSleepTime(10, 60);
        // Without a new second Update would do nothing, as the first call above shows.
        GameMain.unixtime++;
        Heroes.Update();
        Assert.Equal(("hero_status_updated", "", HeroStatus.Assigned), (Told, Dialog, Heroes.GetHeroInfo(10)!.Status));
    }

    /// <summary>The machine slept: the same news set the clock and tell of a sleep.</summary>
    [Fact]
    public void ASleepIsTrueFromTheNewsOn()
    {
        Begin();
        // The 1000 seconds passed before the sleep was told. If Update took them off the new 600,
        // the hero would wake at once.
        GameMain.unixtime += 1000;
        Heroes.SetHeroSleepStatus(9, 600, 1600);
        Heroes.Update();
        Assert.Equal((HeroStatus.Sleeping, 600), (Heroes.GetHeroInfo(9)!.Status, Heroes.GetHeroInfo(9)!.SleepTime));
    }

    [Fact]
    public void TheTimeBeforeTheListWakesNobody()
    {
        // Makes the manager exist before the clock moves, so that it has an old time from which it
        // could wrongly count.
        _ = Heroes;
        GameMain.unixtime += 1000;
        var sleeper = Hero(9, 305, 1, 1);
        (sleeper.status, sleeper.sleepTime) = (PBMsgHeroHouseList.PBMsgHeroStatus.IN_CITY_SLEEP, 600);
        Server.Messages["heroHouseList.php"] = List(sleeper);
        Begin();
        Heroes.Update();
        Assert.Equal(600, Heroes.GetHeroInfo(9)!.SleepTime);
    }

    [Fact]
    public void NewsOfStrangersAreAFaultOnlyAfterTheList()
    {
        // Before the list has come no hero can be known, so news about one is dropped without a
        // word.
        Heroes.SetHeroAvaDeployableStatus(77);
        Heroes.SetHeroMarchStatus(77);
        Heroes.SubtractHeroSleepTime(77, 1);
        Assert.Equal("", Dialog);
        Begin();
        // Even after the list a sleep of an unknown hero is passed over, while the deployable
        // status below reports him.
        Heroes.SetHeroSleepStatus(77, 1, 1);
        Assert.Equal("", Dialog);
        Heroes.SetHeroAvaDeployableStatus(77);
        Assert.Equal("SetHeroAvaDeployableStatus: Can not found hero by id '77'.", Dialog);
    }

    [Fact]
    public void PlacesOpenWithThePlayersLevel()
    {
        Begin();
        // Index 2 is the third place, which the list opens at level 15.
        Assert.Equal(HeroSlotStatus.Locked, Heroes.GetHeroSlot(0, 2)!.Status);
        Grow(Open.Replace("12", "15"));
        // The new level alone isn't noticed; Update looks at the places once the clock has moved.
        GameMain.unixtime++;
        Heroes.Update();
        Assert.Equal((HeroSlotStatus.Unassigned, "hero_status_updated"), (Heroes.GetHeroSlot(0, 2)!.Status, Told));
    }

    [Fact]
    public void WhoHasLeftAllCitiesHelpsNone()
    {
        Begin();
        // Hero 9 now has no city and 10 has moved to the first place, so the second is vacant and
        // joins as an empty text. Hero 11 is missing from this list and yet remains among the
        // unassigned.
        Heroes.OnHeroHouseListOK(In(List(Hero(9, 305), Hero(10, 102, 1, 1))));
        Assert.Equal("10 ", string.Join(' ', Heroes.GetHeroSlotList(0)!.Take(2).Select(slot => slot.AssignedHero?.Id)));
        Assert.Equal([9L, 11L], Heroes.GetUnassignedHeroList().Select(hero => hero.Id));
    }

    [Fact]
    public void OnlyAfterALostAnswerTheListTellsWhatAHeroHasLearned()
    {
        Begin();
        var grown = Hero(12, 101);
        grown.skill.Add(new() { id = 10101, lv = 1 });
        Heroes.OnHeroHouseListOK(In(List(grown)));
        // Holds on to the skill object, to see that a later list changes it in place.
        var skill = Heroes.GetHeroInfo(12)!.Skill.Single();
        (grown.elevate, grown.skill[0].lv) = (2, 3);
        // A plain list doesn't overwrite growth: elevation stays 0 and the skill level 1, whatever
        // it says.
        Heroes.OnHeroHouseListOK(In(List(grown)));
        Assert.Equal((0, 1), (Heroes.GetHeroInfo(12)!.Elevate, skill.Level));
        Server.Messages["heroHouseList.php"] = List(grown);
        // After Renew the same figures are accepted, because then the list is the authority on
        // what was missed.
        Heroes.Renew();
        Settle();
        Assert.Equal((2, 3), (Heroes.GetHeroInfo(12)!.Elevate, skill.Level));
    }

    [Fact]
    public void TheCollectionBeginsWithThePlayersHeroes()
    {
        Begin();
        var all = Heroes.GetCollectedHeroList();
        // The types the player owns come first, 102 and 305, then the others; both groups ascend.
        Assert.Equal([102, 305, 101, 201, 401], all.Select(hero => hero.Type));
        // Type 101 isn't owned, so its skills and fates come from the tables: the skill opens at
        // level 5, one fate needs hero 102 and the other gear 7.
        Assert.Equal("Level5 20001 / Hero102 0 Gear7 0", string.Join(' ', all[2].Skill.Select(Text)) + " / " + string.Join(' ', all[2].Fate.Select(Text)));
        Assert.Single(all[4].Skill);

        static string Text(HeroSkill skill) => $"{skill.ConditionType}{skill.ConditionParam} {skill.EffectId}";
    }

    /// <summary>The first city has two heroes: one can lead by a skill, the other by a fate.</summary>
    [Theory]
    [InlineData(HeroStatus.Assigned, true, "9 10")]
    [InlineData(HeroStatus.Sleeping, true, "9 10")]
    [InlineData(HeroStatus.Marching, true, "10")]
    [InlineData(HeroStatus.Assigned, false, "10")]
    public void SomeCanLeadAMarch(HeroStatus status, bool active, string ids)
    {
        // Effect 10004 is what allows a hero to lead, whether a skill or a fate brings it, but
        // only while it is active. Sleeping doesn't prevent it; marching does.
        Begin();
        Heroes.GetHeroInfo(9)!.Status = status;
        Give(9, 10004, 1, active);
        Heroes.GetHeroInfo(10)!.Fate.Add(new(1, 1) { Actived = true, EffectId = 10004 });
        Assert.Equal(ids, string.Join(' ', Heroes.GetMarchHeroList(0).Select(hero => hero.Id)));
        // The second city has no heroes, and an index outside the range gives an empty list, not
        // an exception.
        Assert.Empty(Heroes.GetMarchHeroList(1));
        Assert.Empty(Heroes.GetMarchHeroList(-1));
    }

    [Theory]
    [InlineData(HeroSkillAffectedProperty.Food, 20001)]
    [InlineData(HeroSkillAffectedProperty.Wood, 20002)]
    [InlineData(HeroSkillAffectedProperty.Stone, 20003)]
    [InlineData(HeroSkillAffectedProperty.Ore, 20004)]
    [InlineData(HeroSkillAffectedProperty.Protection, 20005)]
    [InlineData(HeroSkillAffectedProperty.Build, 20006)]
    [InlineData(HeroSkillAffectedProperty.Supply, 20007)]
    [InlineData(HeroSkillAffectedProperty.Horse, 20008)]
    [InlineData(HeroSkillAffectedProperty.Ground, 20009)]
    [InlineData(HeroSkillAffectedProperty.Artillery, 20010)]
    [InlineData(HeroSkillAffectedProperty.Load, 20013)]
    [InlineData(HeroSkillAffectedProperty.GroundSpeed, 20014)]
    [InlineData(HeroSkillAffectedProperty.HorseSpeed, 20015)]
    [InlineData(HeroSkillAffectedProperty.Fast, 30001)]
    public void HeroesHelpTheirCity(HeroSkillAffectedProperty property, long effect)
    {
        Begin();
        // The sum for the city is 0.25 + 0.5. The inactive skill, the foreign effect 20021 and the
        // fate without a value add nothing, and hero 10 still counts while he marches.
        Give(9, effect, 0.25f);
        Give(9, effect, 8, active: false);
        Give(9, 20021, 8);
        Give(10, effect, 0.5f);
        Heroes.GetHeroInfo(9)!.Fate.Add(new(1, 1) { Actived = true, EffectId = effect });      // nobody has told its value
        Heroes.SetHeroMarchStatus(10);
        Assert.Equal((0.75f, 0, 0), (Heroes.GetHeroSkillAffectedRatio(0, property), Heroes.GetHeroSkillAffectedRatio(1, property), Heroes.GetHeroSkillAffectedRatio(99, property)));
        // Given ids are counted as often as they appear: 9 twice makes 0.5 and 10 twice makes 1.
        // Unknown ids add nothing.
        Assert.Equal((0.5f, 1), (Heroes.GetHeroSkillAffectedRatio([9, 9, 77], property), Heroes.GetHeroSkillAffectedRatioLong([10, 10, long.MaxValue], property)));
        // Disabling heroes silences the sum for a city but not the one for heroes named by id.
        Heroes.SetHeroEnable(false);
        Assert.Equal((0, 0.25f), (Heroes.GetHeroSkillAffectedRatio(0, property), Heroes.GetHeroSkillAffectedRatio([9], property)));
    }

    /// <summary>
    /// Adds a skill with a single value straight to a loaded hero, so Begin must have run.
    /// </summary>
    private static void Give(long hero, long effect, float value, bool active = true)
    {
        var skill = new HeroSkill(1, 1) { Actived = active, EffectId = effect };
        skill.EffectParam.Add(value);
        Heroes.GetHeroInfo(hero)!.Skill.Add(skill);
    }

    /// <summary>The hero is of type 101 and level 4. Item 34001 lifts his kind up to level 20, 34002 everybody to 60, 34003 another kind.</summary>
    [Theory]
    [InlineData(31012, true, true, false)]
    [InlineData(31002, false, true, false)]     // pleases everybody
    [InlineData(31022, false, false, false)]    // pleases another
    [InlineData(31007, false, false, true)]     // pleases the awakened
    [InlineData(34001, false, false, false)]
    [InlineData(30001, false, false, false)]
    [InlineData(29999, false, false, false)]
    [InlineData(40000, false, false, false)]
    public void GiftsAreForSome(int item, bool alone, bool withEverybodys, bool awake)
    {
        // The last argument decides whether gifts that please everybody count as well; it makes
        // the difference only for 31002.
        var (hero, gift) = (new HeroInfo(9, 0) { Type = 101, Level = 4 }, new InventoryInfo { id = item });
        Assert.Equal((alone, withEverybodys), (HeroManager.IsFor(hero, gift, false), HeroManager.IsFor(hero, gift, true)));
        // Awakening replaces his taste: 31012 no longer fits him and 31007 now does.
        hero.isAwake = true;
        Assert.Equal(awake, HeroManager.IsFor(hero, gift, true));
    }

    /// <summary>His stage ends at level 20.</summary>
    [Theory]
    [InlineData(34101, 4, false, true, true)]
    [InlineData(34101, 20, false, false, false)]
    [InlineData(34102, 4, false, true, false)]      // lifts above his stage
    [InlineData(34102, 4, true, true, true)]
    [InlineData(34103, 4, false, false, false)]     // for another kind
    [InlineData(34104, 4, false, false, false)]     // no such item
    public void SomeItemsLiftLevels(int item, int level, bool awake, bool seen, bool usable)
    {
        Load<GDS_HeroBasic, DataTable.HeroBasic>("ID=101 ELEVATELEVEL=20*40");
        // The hero of type 101 matches heroType 1 and not 2, while 34102 names no kind and fits
        // him too.
        Load<GDS_HeroLevelUpItems, DataTable.HeroLevelUpItems>("itemId=34101 itemType=1 heroType=1 levelLimit=20",
            "itemId=34102 itemType=2 levelLimit=60", "itemId=34103 itemType=1 heroType=2 levelLimit=60");
        var (hero, lift) = (new HeroInfo(9, 0) { Type = 101, Level = level, isAwake = awake }, new InventoryInfo { id = item });
        // Seen asks for the right kind and a limit above his level, so at level 20 item 34101
        // vanishes. Usable also asks that the limit of 60 not exceed his stage of 20, which no
        // longer matters once he is awake.
        Assert.Equal((seen, usable), (HeroManager.HeroCanSeeLevelUpItem(hero, lift), HeroManager.HeroCanUseLevelUpItem(hero, lift)));
        int[] items = [34101, 31012, 34102, 34103];
        // Items that lift no level come first, then the one for everybody, then those for one
        // kind, with 34101 before 34103.
        Array.Sort(items, HeroManager.Compare);
        Assert.Equal([31012, 34102, 34101, 34103], items);
    }

    [Fact]
    public void ASleepIsShortenedForTheHeroWhoseNumberIsLong()
    {
        // Too long for an int: cut to 32 bits it would become 705032713, and requests would name
        // another hero.
        const long far = 5_000_000_009;
        Server.Messages["heroHouseList.php"] = List(Hero(far, 305, 1, 1));
        Begin();
        var hero = Heroes.GetHeroInfo(far)!;
        // A hero who isn't asleep has nothing to speed up.
        Assert.Null(Heroes.GetNewHeroSpeedUpData(hero));
        // With 900 of 1800 seconds left, the job began 900 seconds ago and ends in 900.
        Heroes.SetHeroSleepStatus(far, 900, 1800);
        var job = Heroes.GetNewHeroSpeedUpData(hero)!;
        Assert.Equal((QueueType.Hero, Now + 900, Now - 900, 900), (job.classType, job.endTime, job.startTime, job.timeRemaining));
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_HERO, 1, job.id, job, null);
        Settle();
        Assert.EndsWith("mid=" + far, Server.Own("speedupSleepingHero.php"));
        // The item takes a minute off, from 900 to 840; the gems below end the sleep altogether.
        Assert.Equal(840, hero.SleepTime);
        SpeedUp.Instance.useInstantSpeedUp(SpeedUp.PLAYER_ACTION_HERO, 0, "", job.id);
        Settle();
        Assert.Contains("mid=" + far, Server.Own("speedupUseGems.php"));
        Assert.Equal(0, hero.SleepTime);
    }

    [Fact]
    public void AHeroAwakensAndRisesFurther()
    {
        Begin();
        var hero = Heroes.GetHeroInfo(9)!;
        Grow("""{"items":{"i31006":5}}""");
        // Two skills share the id 30501 and differ only in effect, so an answer must be matched by
        // both.
        hero.Skill.Add(new(30501, 1) { EffectId = 10002 });
        hero.Skill.Add(new(30501, 1) { EffectId = 10003 });
        var fate = hero.Type * 100 + 51;
        Load<GDS_HeroSkillFate, DataTable.HeroSkillFate>("ID=30501", $"ID={fate} EFFECT=10002");
        Load<GDS_HeroSkillLevel, DataTable.HeroSkillLevel>($"SKILLID={fate} SKILLLV=1 PARAMS=0_0_1");
        hero.Fate.Add(new(fate, 1) { EffectId = 10002 });
        // Awakening tells its numbers by key and the boost tells them by name; the hero's id comes
        // once as a number and once as text. Both forms must be understood.
        Server.Answer = endpoint => endpoint == "heroAwake.php"
            ? """{"ok":true,"data":{"userHeroId":9,"heroBasicInfo":{"1":10,"2":20,"3":30,"4":4,"5":5,"6":6000,"7":1,"8":2,"9":80}}}"""
            : """{"ok":true,"data":{"itemId":31006,"userHeroId":"9","awakeRenown":70,"might":7000,"attack":11,"hp":21,"load":31,"level":81,"skill":{"30501":{"effectId":10002,"effect":["1.5","2"]}}}}""";
        var done = 0;
        Heroes.RequestHeroAwake(9, "Hero_Awake_OK", () => done++);
        Settle();
        Assert.Equal((1, "Hero_Awake_OK"), (done, Told));
        // Keys 1 to 3 and 9 make up the strength, 4 to 6 are crit, crit damage and might, 7 marks
        // him as awake and 8 counts his fires.
        Assert.Equal((new HeroStrength(80, 10, 20, 30), 4, 5, 6000, true, 2), (hero.Strength, hero.Crit, hero.CritDmg, hero.Might, hero.isAwake, hero.DestinyFlameCount));
        hero.DestinyFlameBuffTroopLimitBoostCount = 40;
        Assert.Equal(40, Heroes.GetHeroAwakedDestinyFlameBuffTroopLimitBoost(9));

        Heroes.RequestAwakeBoost(9, 31006, 3);
        Settle();
        // Three of the five items are used, so two remain.
        Assert.Equal(("hid=9 iid=31006 utimes=3", 2), (Server.Own("boostHeroAwake.php"), Has(31006)));
        Assert.EndsWith("hero_boosted", Told);
        Assert.Equal((new HeroStrength(81, 11, 21, 31), 70, 7000), (hero.Strength, hero.CurrentTotalAwakeRenown, hero.Might));
        // The values go to the skill with effect 10002 only; the one with 10003 stays without any.
        Assert.Equal("1.5 2 /", string.Join(' ', hero.Skill[0].EffectParam) + " /" + string.Join(' ', hero.Skill[1].EffectParam));
        Assert.Equal([11], hero.Fate[^1].EffectParam);      // nobody tells what a fate is worth by now

        // A refusal runs no callback, and unlike a fault it leaves the heroes in place.
        Server.Answer = _ => """{"ok":false,"error_code":"4030"}""";
        Heroes.RequestHeroAwake(9, "Hero_Awake_OK", () => done++);
        Settle();
        Assert.Equal((1, true), (done, Heroes.GetHeroInfo(9) != null));
    }
}
