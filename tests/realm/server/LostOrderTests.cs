/*
 * Plays orders whose answers are cut short, and checks that the game catches up with the realm
 * once the error message is closed. A test brings the game to the city with Enter, gives the
 * player on the realm's side what the order costs, and hands Lose the order with two readings of
 * the same value, one from the game and one from the realm. Game and realm live as long as one
 * test and share its state, so the orders within a test build on each other.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>The realm has obeyed, and only its answer was lost. Who reads the message away soon has all as the realm has it, without a new start.</summary>
public sealed class LostOrderTests : IDisposable
{
    /// <summary>
    /// The limit given to Until for the game to catch up. It is short, so that a slow recovery
    /// fails, too.
    /// </summary>
    private const int Soon = 10;

    private readonly TestRealm test = new(options => options with { Demo = true });
    private readonly RunningGame game;

    /// <summary>
    /// The realm is made by its field initializer, which runs before this body, so the game finds
    /// it ready.
    /// </summary>
    public LostOrderTests() => game = new(test);

    public void Dispose()
    {
        // The game goes first, because it still talks to the realm.
        game.Dispose();
        test.Dispose();
    }

    [Fact]
    public void SkillsAreLearned()
    {
        Enter();
        // The time until the war closes, and 30 seconds more: if it closes in 500 seconds, both
        // clocks go on by 530. Game and realm have separate clocks and must be moved by the same
        // amount.
        var seconds = test.Realm.Do(turn => War.Times(turn, 1).Closes) - test.Realm.Now + 30;
        game.Stage.Clock.Real += seconds;
        test.Clock.Pass(seconds);
        test.Realm.Beat();
        game.Play(5);
        // The game is started anew after the leap in time, so that it reads the realm's state
        // again. Enter then has to clear the way to the city once more.
        game.Restart();
        Enter();
        // The skill must be open to the alliance's level and not yet complete, or the order could
        // not change anything and Lose would fail.
        var skill = GameMain.Ava.PlayerSkill.GetPlayerSkills().First(skill => !skill.IsMaxLevel && skill.LevelUpRequireAllianceLevel <= GameMain.Ava.Alliance.Level);
        test.Realm.Do(turn =>
        {
            // Points and items are given on the realm's side, so that the price is no reason to
            // refuse.
            Gifts.Earn(turn.Player(1)!, 1_000_000);
            foreach (var (item, count) in skill.GetLevelUpRequireItems()) turn.Player(1)!.GiveItem(item, count);
        });
        Lose("avaSkillUpgrade.php", () => GameMain.Ava.PlayerSkill.SkillLevelUp(skill.Type, skill.NextLevel),
            () => skill.Level, turn => WarSkills.Level(turn.Player(1)!, skill.Type));
        // The points spent must have come back to the game as well, not just the new level.
        Assert.Equal(test.Realm.Do(turn => Gifts.Points(turn.Player(1)!)), GameMain.Ava.Player.ExpendablePoint);

        var band = Alliance.Instance.MyAllianceId();
        MenuMgr.Instance.PushMenu("AllianceSkillMenu", null, "trans_immediate");
        game.Play(3);
        var shared = GameMain.Ava.Alliance.Skills.First(skill => GameMain.Ava.Alliance.SkillToNextLevelRequirementSatisfied(skill) && skill.Level < skill.MaxLevel);
        var menu = MenuMgr.Instance.getMenu<AllianceSkillMenu>()!;
        menu.Open(shared);
        game.Play(2);
        Lose("allianceSkillUpgrade.php", () => menu.skillSubMenu.upgradeBtn.Click(), () => shared.Level, turn => BandSkills.Level(turn, band, shared.Id));
    }

    [Fact]
    public void AHeroHasHisDress()
    {
        Enter();
        // Takes a hero in a status other than Locked and Unlocked who still lacks a skin with
        // table data, for the item to give is read from that data.
        var hero = HeroManager.Instance.GetCollectedHeroList()
            .First(hero => hero.Status is not HeroStatus.Locked and not HeroStatus.Unlocked && hero.SkinInfo.Exists(skin => skin is { IsUnlock: false, HeroSkin: not null }));
        var skin = hero.SkinInfo.First(skin => skin is { IsUnlock: false, HeroSkin: not null });
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(skin.HeroSkin!.ITEM, 1));
        MenuMgr.Instance.PushMenu("HeroSkinMenu", new HeroSkinMenu.Argument(hero, skin.SkinId), "trans_zoomComp");
        // The unlock menu lies over the hero's skin page. The wait at the end looks at the page
        // beneath, which must show the new state without being opened again.
        MenuMgr.Instance.PushMenu("HeroSkinUnlockMenu", skin, "trans_zoomComp");
        game.Play(1);
        Lose("heroSkin.php", () => MenuMgr.Instance.getMenu<HeroSkinUnlockMenu>()!.go.Click(),
            () => hero.GetHeroSkinInfo(skin.SkinId)!.IsUnlock,
            turn => Heroes.Find(turn.Realm.Tables, turn.Player(1)!, hero.Id)!.Skins.Any(own => own.Key == _Global.GetString(skin.SkinId)));
        game.Until("the page", () => !MenuMgr.Instance.getMenu<HeroSkinMenu>()!.heroLock.visible, Soon);
    }

    [Fact]
    public void ACityIsHiddenAndHasItsName()
    {
        Enter();
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(Constant.ItemId.CityCharter, 1));
        var home = test.Player.Seed.At("cities", "a0")!.AsCity;
        // The game counts the time left and the realm keeps the end, so both are reduced to
        // whether the city is hidden now.
        Lose("antiscouting.php", Watchtower.Instance.useHide,
            () => Watchtower.Instance.remainingAntiScoutingTime() > 0, turn => turn.Player(1)!.Seed.Long("antiscouting", "city" + home.Id) > turn.Now);
        Lose("changeCityName.php", () => VeskNet.RnameCity(Constant.ItemId.CityCharter, home.Id, "Otherwhere", _ => { }),
            () => MyCitiesController.MyCities()[0].Name, turn => turn.Player(1)!.Seed.At("cities", "a0")!.AsCity.Name);
    }

    [Fact]
    public void OnTheFieldTheOutpostHasMovedAndTheTroopsShowThemselves()
    {
        Enter();
        GameMain.Ava.Seed.RequestAvaSeed();
        game.Until("the field", () => MenuMgr.Instance.GetCurMenuName() == "AvaMainChrome" && GameMain.Ava.Event.CurStatus == AvaEvent.AvaStatus.Combat, 120);
        // The list is copied first, since recalling may change it while it is walked.
        foreach (var march in GameMain.Ava.March.GetMyMarchList().ToList()) march.RequestRecallMarch();
        game.Until("all at home", () => !test.Realm.Do(turn => Field(turn).MarchesOf(1).Any()), 300);
        test.Realm.Do(turn => turn.Player(1)!.GiveItem(WarItems.Path, 1));
        // The item was given behind the game's back. The order goes through the game's own
        // inventory, so the game must have heard of it first.
        game.Until("the path", () => MyItems.Instance.countForItem(WarItems.Path) > 0);
        Lose("avaRelocate.php", () => GameMain.Ava.Inventory.UseItem(WarItems.Path), () => GameMain.Ava.Seed.MyOutPostTileId, turn => Field(turn).OutpostOf(1));
        game.Play(5);       // news of the field are asked for at the same address
        Lose("ava.php", GameMain.Ava.Units.RequestUnhideTroops, () => GameMain.Ava.Units.IsTroopsHidden, turn => Hiding.Rate(Field(turn), turn.Player(1)!, turn.Now) > 0);

        // The class needs its full name here, because the plain name means this local function
        // inside the method.
        static Field Field(Turn turn) => Highmarch.Realm.Field.Of(turn, War.BandOf(turn, turn.Player(1)!))!;
    }

    /// <summary>
    /// Takes menus off one by one, with a step of play after each, until the city's menu is on top
    /// or none is left.
    /// </summary>
    private void Enter()
    {
        game.UntilCity();
        game.Play(3);
        for (; MenuMgr.Instance.Top() is { menuName: not "MainChrom" } top; game.Play(1)) MenuMgr.Instance.PopMenu(top.menuName);
    }

    /// <summary>
    /// The two readings must be equal before the order, differ when the message appears, and be
    /// equal again soon after it is closed. With a skill at level 3, the realm must stand at 4
    /// while the message is up, and the game must then come from 3 to 4. An order that leaves the
    /// value as it was fails the test.
    /// </summary>
    private void Lose<T>(string endpoint, Action order, Func<T> known, Func<Turn, T> held) where T : IEquatable<T>
    {
        var before = known();
        Assert.Equal(test.Realm.Do(held), before);
        // The trouble is tied to the address, not to the order, so another request to the same
        // endpoint could meet it first.
        test.Realm.Troubles.Make(endpoint, Trouble.CutShort);
        order();
        game.Until("the message", ErrorMgr.Instance.IsShowError);
        // If the realm did not obey, the text of the dialog is shown as the reason.
        Assert.True(!before.Equals(test.Realm.Do(held)), ErrorMgr.Instance.m_errorDialog.errorMsg!.txt);
        ErrorMgr.Instance.m_errorDialog.OnCloseClick();
        // The realm is read anew at each try, so the game is measured against its present state.
        game.Until("what came of it", () => known().Equals(test.Realm.Do(held)), Soon);
    }
}
