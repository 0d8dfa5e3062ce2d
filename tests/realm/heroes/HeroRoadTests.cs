/*
 * Runs a client and a realm in one process and compares what HeroManager and the realm's Heroes
 * know. A step is mostly a request through the manager, a wait until the client shows its result,
 * and then BothAgree. What is changed on the realm directly reaches the client only with a restart
 * or a new list. The last tests open the cave and the flame's mountain, and check which menu and
 * scene remain when loading fails, is late, or is crossed by a sign-in or a restart.
 */
using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>A client's heroes live, grow and explore on a realm; after each step both sides tell the same of them.</summary>
public sealed class HeroRoadTests
{
    /// <summary>
    /// The city and the hero's type share a number by chance: Home goes where a city is asked for,
    /// Edda where a type is.
    /// </summary>
    private const int Home = 101, Edda = 101, Wildflowers = 31000;

    private static HeroManager Mine => HeroManager.Instance;

    /// <summary>All that both know of each hero.</summary>
    private static string[] Told(IEnumerable<(long Id, HeroStatus Status, int Level, int Renown, int Next, HeroStrength Strength, int Might, string Skills)> heroes) =>
        [.. heroes.OrderBy(hero => hero.Id).Select(hero => hero.ToString())];

    /// <summary>
    /// Starts from the realm's heroes and looks each up in the client by id. One that the client
    /// lacks throws; one that only the client has goes unnoticed. Skills are not sorted, so both
    /// sides must also list them in the same order.
    /// </summary>
    private static void BothAgree(TestRealm realm)
    {
        var theirs = Heroes
            .All(realm.Realm.Tables, realm.Player)
            .Select(hero => (hero.Id, hero.Status(realm.Realm.Now), hero.Level, hero.Renown, hero.NextRenown, hero.Strength, hero.Might,
            string.Join(' ', hero.Skills.Concat(hero.Fates).Select(skill => $"{skill.Id}:{skill.Level}:{skill.IsActive}")))).ToList();
        var mine = theirs
            .Select(hero => Mine.GetHeroInfo(hero.Id)!)
            .Select(hero => (hero.Id, hero.Status, hero.Level, hero.CurTotalRenown, hero.NextTotalRenown, hero.Strength, hero.Might,
            string.Join(' ', hero.Skill.Concat(hero.Fate).Select(skill => $"{skill.Type}:{skill.Level}:{skill.Actived}"))));
        Assert.Equal(Told(theirs), Told(mine));
    }

    /// <summary>
    /// Asks for the list and waits. Needed after each start of the game, before Mine can be asked
    /// for a hero.
    /// </summary>
    private static void UntilHeroes(RunningGame game)
    {
        HeroManager.Instance.Check(true);
        game.Until("the heroes", () => Mine.Ready);
    }

    [Fact]
    public void AYoungRulerGetsHisFirstHeroes()
    {
        using var realm = new TestRealm();
        using var game = new RunningGame(realm);
        game.UntilCity();
        Assert.False(Mine.Check(true));                                                     // his house is still to be built
        // These 400 points lead to level 3, at which the house opens. The client knows of it only
        // after the restart.
        realm.Player.GiveExperience(50 * (2 + 6));
        Assert.Equal(3, realm.Player.Level());
        game.Restart();
        UntilHeroes(game);
        BothAgree(realm);
        var (edda, friend) = (Mine.GetHeroInfoByType(Edda)!, Mine.GetHeroInfoByType(103)!);
        Assert.Equal((HeroStatus.Unassigned, HeroStatus.Unlocked), (edda.Status, friend.Status));
        // At this level one room is free and the other two are locked.
        Assert.Equal([HeroSlotStatus.Unassigned, HeroSlotStatus.Locked, HeroSlotStatus.Locked], Mine.GetHeroSlotList(0)!.Select(slot => slot.Status));

        Mine.RequestAssign(edda.Id, Home, 0);
        game.Until("Edda's new home", () => edda.Status == HeroStatus.Assigned);
        // Taken after Edda moved in and before her gifts, so the rise checked below comes from her
        // levels alone.
        var food = Resource.Instance.getFinalResourceProductivity(Home, 1);
        Mine.RequestBoost(edda.Id, Wildflowers, 7);
        game.Until("seven bunches of flowers", () => edda.Level == 5);
        BothAgree(realm);
        Assert.True(Mine.GetHeroSkillAffectedRatio(0, HeroSkillAffectedProperty.Food) > 0);
        // Both sides work out the bonus for themselves, so they are compared to five decimals and
        // not exactly.
        Assert.Equal(Mine.GetHeroSkillAffectedRatio(0, HeroSkillAffectedProperty.Food),
            Heroes.Ratio(realm.Realm.Tables, new(realm.Player, Home), HeroSkillAffectedProperty.Food), 5);
        Assert.True(Resource.Instance.getFinalResourceProductivity(Home, 1) > food);

        // Ten bunches of 50 are the 500 renown that win this friend. With Edda's seven, 17 are
        // used, and three are left on both sides.
        Mine.RequestBoost(friend.Id, Wildflowers, 10);
        game.Until("a friend", () => friend.Status == HeroStatus.Unassigned);
        Assert.Equal((3L, realm.Player.Items(Wildflowers)), (MyItems.Instance.countForItem(Wildflowers), 3L));
        game.Restart();
        UntilHeroes(game);
        BothAgree(realm);
        // After a restart the client knows only what the realm tells, so this shows that her room
        // was kept.
        Assert.Equal(Edda, Mine.GetHeroSlotList(0)![0].AssignedHero!.Type);
        Assert.Equal(HeroStatus.Unlocked, Mine.GetHeroInfoByType(105)!.Status);               // the next one waits
        Assert.Empty(game.Faults);
    }

    /// <summary>Nothing of a great gift is lost at a hero's limit: the rest lets him rise as soon as he goes beyond it.</summary>
    [Fact]
    public void WhatIsTooMuchCountsAfterTheElevation()
    {
        const int CrownJewel = 31005;
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        // Puts her back to the start, so that the jewel alone brings her to the limit.
        realm.Change(player =>
        {
            var hero = Heroes.Find(realm.Realm.Tables, player, 1000 + Edda)!;
            (hero.Level, hero.Renown) = (1, 0);
            player.GiveItem(CrownJewel, 1);
            foreach (var rank in (string[])["vipLevel", "vipBuff"]) player.Seed.Set(0, "vip", rank);      // it would add to the gift
        });
        game.Restart();
        UntilHeroes(game);
        var edda = Mine.GetHeroInfoByType(Edda)!;
        Mine.RequestBoost(edda.Id, CrownJewel, 1);
        game.Until("her limit", () => edda.Level == 20);
        BothAgree(realm);
        Mine.RequestHeroElevate(edda.Id, "elevated");
        game.Until("the elevation", () => edda.Elevate == 1);
        // No second gift is made: the 20,000 were counted in full at level 20, and the higher
        // limit lets the rest of them count up to level 23.
        Assert.Equal((23, 20_000), (edda.Level, edda.CurTotalRenown));
        BothAgree(realm);
    }

    [Fact]
    public void GrownHeroesRiseLearnAndExplore()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        realm.Change(player =>
        {
            foreach (var rank in (string[])["vipLevel", "vipBuff"]) player.Seed.Set(0, "vip", rank);      // it would let her search for longer
        });
        UntilHeroes(game);
        BothAgree(realm);
        var edda = Mine.GetHeroInfoByType(Edda)!;
        // At level 20 she is at her limit: she can be elevated, but gifts can't raise her before
        // that.
        Assert.Equal((20, true, false), (edda.Level, edda.CanElevate, edda.CanLevelup));
        Mine.RequestHeroElevate(edda.Id, "elevated");
        game.Until("the elevation", () => edda.Elevate == 1);
        Assert.Contains(edda.Relic, relic => relic != 0);
        BothAgree(realm);                                                                   // before the list is fetched anew
        Mine.RequestHeroSkillLevelUp(edda.Skill[0].Type);
        game.Until("the lesson", () => edda.Skill[0].Level == 2);
        // Found by its effect and not by its place in the list. Carrying more is checked on its
        // own, as the comparison after it covers strength and might.
        var load = edda.Skill.Find(skill => skill.EffectId == HeroRules.LoadUp)!;
        Mine.RequestHeroSkillLevelUp(load.Type);
        game.Until("how to carry more", () => load.Level == 2);
        BothAgree(realm);
        Mine.RequestAssign(edda.Id, Home, 1);
        game.Until("her home", () => edda.Status == HeroStatus.Assigned);
        BothAgree(realm);

        Mine.RequestInitHeroExplore(edda.Id, Home, 4);
        game.Until("the way out", () => Mine.GetCurrentExploreId() > 0);
        // Six things lie hidden and she has strength for three looks. While she is out, her status
        // is Sleeping.
        Assert.Equal((6, 3, HeroStatus.Sleeping), (Mine.GetHeroExploreItemList().Count, Mine.GetCurrentExploreStrength(), edda.Status));
        // Counted before the first look, to show that one torch is used for four finds.
        var torches = realm.Player.Items(970);
        for (var found = 1; found <= 4; found++)
        {
            // Strength before the four looks is 3, 2, 1 and 0. Only the last finds none left and
            // has to be paid with an item.
            Assert.Equal(found == 4, Mine.GetCurrentExploreStrength() == 0);
            Mine.RequestProcessHeroExplore(edda.Id, Mine.GetCurrentExploreId(), Mine.GetCurrentCostItemId(), 0);
            game.Until("a find", () => Mine.GetHeroExploreItemList().Count(item => item.Opened) == found);
        }
        Assert.Equal((torches - 1, torches - 1), (realm.Player.Items(970), MyItems.Instance.countForItem(970)));

        // Takes away the remaining torches on the realm, so that the next look can't be paid with
        // one.
        realm.Change(player => player.GiveItem(970, -player.Items(970)));
        Mine.RequestProcessHeroExplore(edda.Id, Mine.GetCurrentExploreId(), 971, 0);        // a rope, for two looks
        game.Until("a find", () => Mine.GetHeroExploreItemList().Count(item => item.Opened) == 5);
        // The rope brought two looks, and one of them was used at once.
        Assert.Equal(1, Mine.GetCurrentExploreStrength());

        const int feastDress = 3011;
        var queen = Mine.GetHeroInfoByType(301)!;
        Mine.RequestAssign(queen.Id, Home, 0);
        game.Until("the queen's home", () => queen.Status == HeroStatus.Assigned);
        // Measured with the queen already in her room, so that only the dress can raise it.
        var food = Mine.GetHeroSkillAffectedRatio(0, HeroSkillAffectedProperty.Food);
        // The answer to the unlocking makes the client fetch the house again. Without the new list
        // it would not show the dress as hers.
        VeskNet.reqHeroSkinUnLock(feastDress, _Global.GetString(queen.Id), queen.GetHeroSkin(feastDress)!.ITEM, _ => Mine.RequestHeroHouseList(Home), null);
        game.Until("her dress", () => queen.GetHeroSkinInfo(feastDress)!.IsUnlock);
        Assert.True(Mine.GetHeroSkillAffectedRatio(0, HeroSkillAffectedProperty.Food) > food);
        Assert.Equal(Mine.GetHeroSkillAffectedRatio(0, HeroSkillAffectedProperty.Food),
            Heroes.Ratio(realm.Realm.Tables, new(realm.Player, Home), HeroSkillAffectedProperty.Food), 5);

        // Awakens her and lights a fire on the realm alone. The client sees neither until the
        // house list is fetched.
        realm.Change(player =>
        {
            var awake = Heroes.Find(realm.Realm.Tables, player, edda.Id)!;
            awake.IsAwake = true;
            awake.Flame.Light();
        });
        Mine.RequestHeroHouseList(Home);
        game.Until("her flame", () => Mine.GetHeroInfo(edda.Id)!.DestinyFlameCount == 1);
        // Takes the hero from the manager again after the new list, as the one held from before
        // may no longer be the one it updates.
        edda = Mine.GetHeroInfo(edda.Id)!;
        var worn = edda.Relic.FindIndex(relic => relic != 0);
        // Taking a relic off makes the client change her strength by itself, and it must still
        // agree with the realm.
        HeroRelicManager.Instance.RemoveHeroRelic(edda.Relic[worn], edda.Id, worn);
        game.Until("a relic less", () => edda.Relic[worn] == 0);
        BothAgree(realm);                                                                   // awakening and flame go on to count
        Assert.Empty(game.Faults);
    }

    /// <summary>The menu of the cave shows nothing while it waits, and takes all clicks: without the cave it must go.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoWaitsForTheSeersCaveInVainIsBackAmongHisHeroes(bool isLate)
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        ExploreFromHeroMenu(game);
        // The cave doesn't come, in both ways that isLate chooses. The player must then stand in
        // the city with the hero menu on top, not under the waiting one.
        game.WaitInVain(GameMain.HERO_EXPLORE_LEVEL, isLate);
        Assert.Equal((GameMain.CITY_SCENCE_LEVEL, "HeroMenu"), (GameMain.Instance.curSceneLev(), MenuMgr.Instance.GetCurMenuName()));

        // The failed try must leave nothing behind: a second one reaches the cave, and the back
        // key leads home.
        Explore();
        game.Until("the cave", () => GameMain.Instance.curSceneLev() == GameMain.HERO_EXPLORE_LEVEL);
        game.Play(1);
        MenuMgr.Instance.UpdateAndroidBackKey();
        game.Until("the city", () => GameMain.Instance.curSceneLev() == GameMain.CITY_SCENCE_LEVEL);
        Assert.Empty(game.Faults);
    }

    /// <summary>The city has made room for the cave, and is painted anew: until it shows he is still there, and may go on exploring.</summary>
    [Fact]
    public void WhoExploresAgainBeforeHeHasLeftTheCaveIsThereAgain()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        ExploreFromHeroMenu(game);
        game.Until("the cave", () => GameMain.Instance.curSceneLev() == GameMain.HERO_EXPLORE_LEVEL);
        game.Play(1);
        // One sprite of the city gets a picture that comes late. The way back then takes long
        // enough for the player to explore again during it.
        GameMain.Instance.getCityController()!.Object.All<Sprite>(true).First().Picture =
            new SlowPictures(_ => new NamedPicture("late", 100, 100), () => game.Stage.Clock.Now, 4).Find("late");
        MenuMgr.Instance.UpdateAndroidBackKey();
        game.Play(1);
        // Makes sure the city is still on its way; otherwise the next step would test a common
        // second visit.
        Assert.True(GameMain.Instance.IsOnItsWay(GameMain.CITY_SCENCE_LEVEL));
        Explore();
        game.Play(1);
        // The cave is still there, so the menu must not wait for it to load: no such news would
        // come.
        Assert.NotEqual(HeroExploreStatusType.Load, MenuMgr.Instance.getMenu<HeroExplore>()!.Status);
        MenuMgr.Instance.UpdateAndroidBackKey();
        game.Until("the city", () => GameMain.Instance.curSceneLev() == GameMain.CITY_SCENCE_LEVEL);
        Assert.Empty(game.Faults);
    }

    /// <summary>
    /// Common start of the cave tests. The heroes must be known before, as Explore hands Edda's own
    /// record to the menu.
    /// </summary>
    private static void ExploreFromHeroMenu(RunningGame game)
    {
        game.UntilCity();
        UntilHeroes(game);
        MenuMgr.Instance.PushMenu("HeroMenu", null);
        game.Play(2);
        Explore();
    }

    /// <summary>
    /// Opens the cave menu without a transition, whichever menu is on top.
    /// </summary>
    private static void Explore() => MenuMgr.Instance.PushMenu("HeroExplore", Mine.GetHeroInfoByType(Edda), "trans_immediate");

    /// <summary>Somebody has signed in elsewhere while the mountain comes: what is typed into the form must not be covered.</summary>
    [Fact]
    public void TheFlameWaitsUntilNobodyIsAskedWhoPlays()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        UntilHeroes(game);
        var edda = Mine.GetHeroInfoByType(Edda)!;
        realm.Change(player => Heroes.Find(realm.Realm.Tables, player, edda.Id)!.IsAwake = true);
        HeroDestinyFlameManager.Open(edda);
        // Called right after Open, so the login form comes up while the mountain is still loading.
        VeskNet.LogIn();
        game.Until("the mountain", () => GameMain.Instance.curSceneLev() == GameMain.HERO_DESTINY_FLAME);
        game.Play(3);
        // The mountain has been there for a while, and the form is still on top. Only when it is
        // closed may the flame's menu open.
        Assert.Equal("LoginMenu", MenuMgr.Instance.GetCurMenuName());
        MenuMgr.Instance.PopMenu("LoginMenu");
        game.Until("the flame", () => MenuMgr.Instance.GetCurMenuName() == "HeroDestinyFlameMenu");
        Assert.Empty(game.Faults);
    }

    /// <summary>He has signed in while the mountain comes: nothing of it reaches the next run, whichever frame it is.</summary>
    [Fact]
    public void ARestartForgetsTheMountainOnItsWay()
    {
        using var realm = new TestRealm(options => options with { Demo = true });
        using var game = new RunningGame(realm);
        game.UntilCity();
        UntilHeroes(game);
        realm.Change(player => Heroes.Find(realm.Realm.Tables, player, Mine.GetHeroInfoByType(Edda)!.Id)!.IsAwake = true);
        // Restarts at once, one frame and two frames after the mountain is on its way, since
        // loading may be at a different step in each.
        for (var frames = 0; frames < 3; frames++)
        {
            // Edda is looked up in each round, because the restart before it has loaded the heroes
            // anew.
            HeroDestinyFlameManager.Open(Mine.GetHeroInfoByType(Edda)!);
            while (!GameMain.Instance.IsOnItsWay(GameMain.HERO_DESTINY_FLAME)) game.Step();
            for (var frame = 0; frame < frames; frame++) game.Step();
            game.Restart();
            UntilHeroes(game);
            // The new run must be in the city with input free: a netBlock left over from the old
            // one would keep the player from doing anything.
            Assert.Equal((GameMain.CITY_SCENCE_LEVEL, false), (GameMain.Instance.curSceneLev(), MenuMgr.Instance.netBlock));
        }
        Assert.Empty(game.Faults);
    }
}
