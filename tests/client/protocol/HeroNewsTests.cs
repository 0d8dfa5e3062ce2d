/*
 * Feeds server replies to HeroManager and checks the heroes, places, items and dialogs that
 * result. The constructor fills the data tables and item counts and puts hero 9 into the second
 * place of the first city; the tests start from there. Some hand a reply straight to the manager,
 * others send a request through the test server and call Settle before they look. Reading Told
 * also empties it, so a check covers what was told since the last read, and a bare read throws
 * earlier names away.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the server tells of heroes, and the player's heroes afterwards.</summary>
public sealed class HeroNewsTests : NewsTest
{
    /// <summary>
    /// Read anew at each use: after an error the heroes known before may be gone from it.
    /// </summary>
    private static HeroManager Heroes => HeroManager.Instance;

    public HeroNewsTests()
    {
        Load<GDS_HeroSkin, DataTable.HeroSkin>("SKIN_ID=501 HERO_ID=101 SKILL_EFFECT=20001 SKILL_VALUE=5_1_0_0_0", "SKIN_ID=502 HERO_ID=101 SKILL_EFFECT=10002");
        Load<GDS_HeroSkillFate, DataTable.HeroSkillFate>("ID=10101 EFFECT=10002", "ID=10102 EFFECT=20001 SKILL_RENOWN=5", "ID=10151 EFFECT=10003 FATE_HERO_IDS=102");
        // PARAMS holds factors, not results: 10_2 gives a hero of level 4 the value 10 + 2 × 4 =
        // 18, the same as the effect that Hero sends. Changing a row shifts numbers expected
        // further down.
        Load<GDS_HeroSkillLevel, DataTable.HeroSkillLevel>("SKILLID=10101 SKILLLV=1 PARAMS=10_2_0_0_0", "SKILLID=10101 SKILLLV=2 PARAMS=16_2_0_0_0 REQUIREMENTS=61_4:62_1",
            "SKILLID=10102 SKILLLV=1 PARAMS=5_0_1_0_0", "SKILLID=10151 SKILLLV=1 PARAMS=7_0_0_0_0");
        Load<GDS_HeroBasic, DataTable.HeroBasic>("ID=101 ELEVATELEVEL=20*40 REQUIREMENTS=61_5*62_9 NEWSKILLIDS=10102*");
        // Level n ends at n × 100 renown, so 350 of 400 fits level 4.
        Load<GDS_HeroLevel, DataTable.HeroLevel>([.. Enumerable.Range(1, 45).Select(level => $"HERO_ID=1 RENOWN_LEVEL={level} RENOWN={level * 100}")]);
        Grow("""{"items":{"i61":10,"i62":3,"i7":2}}""");
        Heroes.OnHeroHouseListOK(In(House(Hero(9, city: 1, slot: 2))));
        Settle();
        _ = Told;
    }

    /// <summary>
    /// Four places, two of them open; unlockSlotDesc gives a level for each of the other two.
    /// </summary>
    private static PBMsgHeroHouseList House(params PBMsgHeroHouseList.PBMsgHero[] heroes)
    {
        var list = new PBMsgHeroHouseList { heroHouseSlots = 4, opennedSlot = 2, unlockSlotDesc = { 10, 15 } };
        list.hero.AddRange(heroes);
        return list;
    }

    /// <summary>
    /// City and slot count from 1 in the message, while the manager's lookups count from 0.
    /// </summary>
    private static PBMsgHeroHouseList.PBMsgHero Hero(long id, int city = 0, int slot = 0) => new()
    {
        userHeroId = id, status = PBMsgHeroHouseList.PBMsgHeroStatus.IN_CITY_DO_NOTHING, heroId = 101, level = 4, renown = 350, nextRenown = 400, attack = 50, hp = 40, load = 30,
        gear1 = 3, gear4 = 6, skins = """{"0":"502"}""", isawake = 2, cityIndex = city, slot = slot,
        skill = { new() { id = 10101, lv = 1, actived = true, effectId = 10002, effect = { "18" } } }, fate = { new() { id = 10151, lv = 1, effectId = 10003 } },
    };

    /// <summary>
    /// The one number serves as city and slot: 1 is the first place of the first city.
    /// </summary>
    private static PBMsgSyncPVEHero.PBMsgHero Won(long id, int place = 0) =>
        new() { userHeroId = id, status = PBMsgSyncPVEHero.PBMsgHeroStatus.IN_NO_CITY, heroId = 101, cityIndex = place, slot = place };

    [Fact]
    public void TheListGivesEachCityItsPlacesAndEachHeroHisOwn()
    {
        Heroes.OnHeroHouseListOK(In(House(Hero(9, city: 1, slot: 2), Hero(10, city: 9, slot: 1), Hero(11))));     // again, and more
        Assert.Equal("hero_info_list_updated", Told);
        Assert.Equal("Unassigned0 Assigned0 Locked10 Locked15", string.Join(' ', Heroes.GetHeroSlotList(0)!.Select(slot => $"{slot.Status}{slot.ActiveLevel}")));
        Assert.Equal((9L, 0, -1), (Heroes.GetHeroSlot(0, 1)!.AssignedHero!.Id, Heroes.GetHeroCityIndex(9), Heroes.GetHeroCityIndex(10)));
        var hero = Heroes.GetHeroInfo(9)!;
        Assert.Equal([3, 0, 0, 6], hero.Relic);
        // Dress 0 is listed though the table has no row for it; of the table's two, skins unlocks
        // 502.
        Assert.Equal([(0, true), (501, false), (502, true)], hero.SkinInfo.Select(skin => (skin.SkinId, skin.IsUnlock)));
        // 5 + 1 × level 4 = 9, divided by 100 for this effect.
        Assert.Equal(0.09f, hero.GetHeroSkinInfo(501)!.HeroSkinSkill!.SkinEffectParam[0], 5);
        Assert.Equal((1, 1, false, HeroSkillConditionType.Hero), (hero.Skill.Count, hero.Fate.Count, hero.isAwake, hero.Fate[0].ConditionType));
    }

    /// <summary>The heroes' list may be there before the table of dresses.</summary>
    [Fact]
    public void DressesAreListedWhenTheirTableIsRead()
    {
        // Clearing the table puts the heroes' list ahead of it. The hero object already in hand
        // must then show the dresses without a second list.
        GameMain.GdsManager.GetGds<GDS_HeroSkin>()!.heroSkin_Diction.Clear();
        Heroes.OnHeroHouseListOK(In(House(Hero(9))));
        var hero = Heroes.GetHeroInfo(9)!;
        Assert.Empty(hero.SkinInfo);
        Load<GDS_HeroSkin, DataTable.HeroSkin>("SKIN_ID=501 HERO_ID=101", "SKIN_ID=502 HERO_ID=101");
        Assert.Equal([(0, true), (501, false), (502, true)], hero.SkinInfo.Select(skin => (skin.SkinId, skin.IsUnlock)));
    }

    [Fact]
    public void WhoHasMovedIsFoundInHisNewCity()
    {
        Heroes.OnHeroHouseListOK(In(House(Hero(9, city: 2, slot: 1), Hero(10, city: 1, slot: 1))));
        Assert.Equal((1, 0), (Heroes.GetHeroCityIndex(9), Heroes.GetHeroCityIndex(10)));
        // The first place still belongs to 10 from the previous list, so filling it with 9 must
        // not make 10 vanish from his new one.
        Heroes.OnHeroHouseListOK(In(House(Hero(9, city: 1, slot: 1), Hero(10, city: 1, slot: 2))));     // one takes the other's place
        Assert.Equal((9L, 10L), (Heroes.GetHeroSlot(0, 0)!.AssignedHero!.Id, Heroes.GetHeroSlot(0, 1)!.AssignedHero!.Id));
    }

    /// <summary>
    /// Three places with two open leave one locked, for which no level was sent. ThrowsAny also
    /// accepts classes derived from ArgumentException.
    /// </summary>
    [Fact]
    public void AListWithoutLevelsForItsLockedPlacesIsNone() =>
        Assert.ThrowsAny<ArgumentException>(() => Heroes.OnHeroHouseListOK(In(new PBMsgHeroHouseList { heroHouseSlots = 3, opennedSlot = 2 })));

    [Fact]
    public void HeroesMoveInAndOut()
    {
        Heroes.RequestAssign(9, 345, 0);
        Settle();
        Assert.Equal((345, 9, 1), Server.Message<PBMsgReqAssignHero>("assignHero.php") is var asked ? (asked.cid, asked.hid, asked.sid) : default);
        _ = Told;

        // What the record leaves out, such as hp, keeps its old value. The fate is taken over, but
        // the skill's effect of 1 is not: 18 stays.
        Heroes.OnAssignHeroOK(In(new PBMsgAssignHero
        {
            cityIndex = 2, sid = 1, hid = 9,
            hero = { new() {
                userHeroId = 9, attack = 77, sleepTime = 600,
                skill = { new() { id = 10101, effect = { "1" } } },
                fate = { new() { id = 10151, actived = true, effectId = 5 } } } },
        }));
        var hero = Heroes.GetHeroInfo(9)!;
        Assert.Equal("hero_assigned", Told);
        Assert.Same(hero, Heroes.GetHeroSlot(1, 0)!.AssignedHero);
        // On assignment sleepTime fills both SleepTotal and SleepTime; on leaving, further down,
        // it changes SleepTime and the total stays at 600.
        Assert.Equal((77, 40, HeroStatus.Assigned, 600, 600), (hero.Attack, hero.Health, hero.Status, hero.SleepTotal, hero.SleepTime));
        Assert.Equal((18f, true, 5L, 0), (hero.Skill[0].EffectParam[0], hero.Fate[0].Actived, hero.Fate[0].EffectId, hero.Fate[0].EffectParam.Count));

        // The hid is 8, yet the hero in the first place of city 2 leaves, so hid doesn't decide
        // who goes. A fate that he lacks does no harm.
        var leave = In(new PBMsgUnassignHero { cityIndex = 2, sid = 1, hid = 8, hero = { new() { userHeroId = 9, sleepTime = 30, fate = { new() { id = 1 } } } } });
        Heroes.OnUnassignHeroOK(leave);
        Assert.Equal("hero_unassigned hero_status_updated", Told);
        Assert.Equal((null, 600, 30), (Heroes.GetHeroSlot(1, 0)!.AssignedHero, hero.SleepTotal, hero.SleepTime));
        Heroes.OnUnassignHeroOK(leave);     // nobody is there
        Assert.Equal("hero_error_message", Told);
        Assert.Null(Heroes.GetHeroInfo(9));     // the heroes are fetched anew
    }

    [Fact]
    public void AnAssignmentOfAStrangerChangesNothing()
    {
        // The id is looked up before the place is filled, so an unknown one leaves the place
        // empty.
        Assert.Throws<KeyNotFoundException>(() => Heroes.OnAssignHeroOK(In(new PBMsgAssignHero { cityIndex = 1, sid = 1, hid = 99 })));
        Assert.Null(Heroes.GetHeroSlot(0, 0)!.AssignedHero);
    }

    [Fact]
    public void HeroesOfTheCampaignAreCountedUntilOneIsKnownAlready()
    {
        // Kept in hand because an error can leave Heroes without its heroes, and hero 20 is looked
        // for afterwards.
        var before = Heroes;
        before.AddPVEHero(In(new PBMsgSyncPVEHero { hero = { Won(20, 1), Won(9), Won(21) } }));
        Assert.Equal("hero_error_message", Told);
        Assert.Equal("OnSyncPVEHeroOK: Duplicate hero by id '9'.", Dialog);
        // Hero 20, ahead of the duplicate, stays and is counted; 21, behind it, is not reached.
        Assert.Equal((20L, null, 1), (before.GetHeroSlot(0, 0)!.AssignedHero!.Id, before.GetHeroInfo(21), Settings.Get("HERO_COLLECT_COUNT", 0)));
        // No bytes at all are a message without heroes, and the notice is still sent.
        Heroes.AddPVEHero([]);
        Assert.Equal("hero_info_list_updated", Told);
    }

    /// <summary>The line was slow, and the result was asked for twice.</summary>
    [Fact]
    public void AHeroWhomTwoResultsTellOfJoinsOnce()
    {
        var result = In(new PBMsgPveResultInfo { levelID = 1, isFirstWin = true, heroInfo = In(new PBMsgSyncPVEHero { hero = { Won(20, 1) } }) });
        PveController.Instance.OkMsgPveResultInfo(result);
        PveController.Instance.OkMsgPveResultInfo(result);
        // Unlike a duplicate within AddPVEHero, the repeated result opens no dialog, and the count
        // stays at 1.
        Assert.Equal(("", 20L, 1), (Dialog, Heroes.GetHeroSlot(0, 0)!.AssignedHero!.Id, Settings.Get("HERO_COLLECT_COUNT", 0)));
    }

    [Fact]
    public void ANewHeroCostsTheItemThatWonHim()
    {
        Server.Messages["addHero.php"] = new PBMsgAddHero {
            userHeroId = 12, status = PBMsgAddHero.PBMsgHeroStatus.UNLOCKED, heroId = 101, isawake = 1,
            skill = { new() { id = 10102, effectId = 20001, effect = { "0.5", "-3" } } } };
        Heroes.RequestAddHero(7);
        Settle();
        var hero = Heroes.GetHeroInfo(12)!;
        Assert.Equal((true, 3, HeroStatus.Unlocked, 1), (hero.isAwake, hero.SkinInfo.Count, hero.Status, Has(7)));
        Assert.Equal([0.5f, -3f], hero.Skill[0].EffectParam);
        // The same reply names hero 12 again, so it fails as a duplicate and costs no second item.
        Heroes.RequestAddHero(7);
        Settle();
        Assert.Equal(("OnAddHeroOK: Duplicate hero by id '12'.", 1), (Dialog, Has(7)));
    }

    [Theory]
    [InlineData("4019", true)]
    [InlineData("4021", true)]
    [InlineData("7", false)]
    [InlineData(null, false)]
    public void SomeRefusalsAreNoFault(string? code, bool heroesStay)
    {
        // The code is the second element, and null stands for a reply that has none.
        Heroes.OnAddHeroError(code == null ? ["no"] : ["no", code]);
        Assert.Equal(heroesStay, Heroes.GetHeroInfo(9) != null);
        Assert.Equal(heroesStay, Dialog == "");
    }

    [Fact]
    public void RenownIsPaidWithAsManyItemsAsWereAskedFor()
    {
        var hero = Heroes.GetHeroInfo(9)!;
        // Tells the two boosts apart: it stays 2 while the level is kept and falls to 0 when the
        // level rises.
        hero.Explored = 2;
        Server.Messages["boostHero.php"] = new PBMsgBoostHero { userHeroId = 9, itemId = 61, renown = 380 };
        Heroes.RequestBoost(9, 61, 3);
        Settle();
        Assert.Equal(3, Server.Message<PBMsgReqBoostHero>("boostHero.php").utimes);
        Assert.Equal((380, 4, 2, HeroStatus.Assigned, 7), (hero.CurTotalRenown, hero.Level, hero.Explored, hero.Status, Has(61)));
        _ = Told;
        // This reply follows no request, so no items are taken: 10 − 3 = 7 still holds.
        Heroes.OnBoostHeroOK(In(new PBMsgBoostHero { userHeroId = 9, itemId = 61, renown = 400, level = 5, nextLevelRenown = 500, maxExploreTime = 6, popGetHero = true }));
        Assert.Equal("hero_boosted hero_unlock", Told);
        Assert.Equal((5, 500, 0, 6, 7), (hero.Level, hero.NextTotalRenown, hero.Explored, hero.MaxExplore, Has(61)));
    }

    [Fact]
    public void ABetterSkillCostsItemsAndMakesTheHeroStronger()
    {
        // The request names a skill alone; the client finds the hero who has it.
        Heroes.RequestHeroSkillLevelUp(10101);
        Settle();
        Assert.Equal(9, Server.Message<PBMsgReqHeroSkillLevelUp>("heroSkillLevelUp.php").hid);
        _ = Told;
        Heroes.OnHeroSkillLevelUpOk(In(new PBMsgHeroSkillLevelUpResult { heroId = 9, skillId = 10101, skillLevel = 2 }));
        var hero = Heroes.GetHeroInfo(9)!;
        Assert.Equal("Hero_SkillLevelUp_OK", Told);
        // Level 2 has 16_2, so 16 + 2 × 4 = 24. That is 6 more than 18, which lifts attack from 50
        // to 56. The 126 is 56 + 40 + 30: attack, health and load.
        Assert.Equal((2, 24f, 56, 126 * 20 + 600), (hero.Skill[0].Level, hero.Skill[0].EffectParam[0], hero.Attack, hero.Might));
        // The row of level 2 asks for 61_4:62_1, hence 10 − 4 and 3 − 1.
        Assert.Equal((6, 2), (Has(61), Has(62)));
        Assert.Throws<KeyNotFoundException>(() => Heroes.OnHeroSkillLevelUpOk(In(new PBMsgHeroSkillLevelUpResult { heroId = 9, skillId = 1 })));
    }

    [Fact]
    public void AnElevatedHeroLearnsAndRisesFurther()
    {
        // He stands at 20, the first entry of ELEVATELEVEL, with more renown than that level
        // holds.
        var hero = Heroes.GetHeroInfo(9)!;
        (hero.Level, hero.CurTotalRenown) = (20, 2450);
        Server.Messages["heroElevate.php"] = new PBMsgHeroElevateResult { heroId = 9, heroElevate = 1 };
        Heroes.RequestHeroElevate(9, "elevated");
        Settle();
        Assert.Equal("elevated", Told);
        // Renown already earned now counts: 2450 lies below 2500, where level 25 ends. The price
        // is the first entry of REQUIREMENTS, 61_5.
        Assert.Equal((1, 25, 2500, 5), (hero.Elevate, hero.Level, hero.NextTotalRenown, Has(61)));
        // At level 25 the first skill gives 10 + 2 × 25 = 60, and the new one (5 + 0 × 25 + 1 ×
        // 60) / 100 = 0.65.
        Assert.Equal((2, true, 0.65f), (hero.Skill.Count, hero.Skill[1].Actived, hero.Skill[1].EffectParam[0]));      // what his first skill adds grows with his level
    }
}
