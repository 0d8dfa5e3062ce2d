/*
 * Plays the real hospital screens of a client against a realm in the same process, and compares
 * the two trees of data: Theirs on the realm, Mine in the client. The constructor starts the game
 * and waits for the city; the helpers then open the hospital, choose troops and press buttons by
 * their drawn labels. Same is the common check after a step: it lets news arrive, then compares
 * troops, stores and gems. The client is reached through static instances, so the tests read its
 * present state anew at every use.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>Wounded are healed in the hospital's screens, on a realm: counts, stores, times and gems are the same on both sides.</summary>
public sealed class HealRoadTests : IDisposable
{
    /// <summary>
    /// Home is also written out in the keys "c101" and "city101" below, so the two must change
    /// together.
    /// </summary>
    private const int Home = 101, Riders = 4, Militia = 5, Archers = 6;

    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public HealRoadTests()
    {
        game = new(realm);
        game.UntilCity();
        // Press looks for its button among the recorded drawings, so recording has to be on before
        // the first press.
        game.Stage.Gui!.Recording = true;
    }

    public void Dispose()
    {
        // The game runs on the realm and so has to end before it.
        game.Dispose();
        realm.Dispose();
    }

    private HashObject Theirs => realm.Player.Seed;
    /// <summary>
    /// Read anew on every use, because a tree that was kept would be out of date after
    /// game.Restart.
    /// </summary>
    private static HashObject Mine => GameMain.Instance.getSeed();
    private static HealQueue Healings => HealQueue.Instance;
    private static long Wounded(HashObject tree, int troop) => tree.Long("hospital_data", "c101", "unit" + troop);
    private static long Well(HashObject tree, int troop) => tree.Long("units", "city101", "unt" + troop);

    private void Press(string key)
    {
        // The same label may be drawn more than once, as on a menu and on the one above it; the
        // last drawn is taken. EndsWith also finds labels with something before them, and the
        // click then goes to the whole text. If nothing matches, Last throws and the test ends
        // here.
        new Pointer(game.Stage, 1 / 30f).ClickOn(game.Stage.Gui!.Drawn.Last(it => it.Text.EndsWith(Datas.getArString(key), StringComparison.Ordinal)).Text);
        game.Play(1);
    }

    private void Choose(string button, int troop, int count)
    {
        // The button opens the menu in which troops are chosen, so the current menu may be looked
        // up only after the press. Rows of other troops are set to zero, whatever the menu had
        // proposed.
        Press(button);
        ((ChooseTroopsMenu)MenuMgr.Instance.getMenu(MenuMgr.Instance.GetCurMenuName())!).Choose(row => row.troopId == troop ? count : 0);
        game.Play(0.1);
    }

    private void OpenHospital()
    {
        // The start page is static and has to be set before the menu is pushed.
        HospitalMenu.gm_startPageIndex = 1;
        MenuMgr.Instance.PushMenu("HospitalMenu", Building.Instance.buildingInfo(Building.Instance.getPositionForType(Constant.Building.HOSPITAL), Constant.Building.HOSPITAL));
        game.Play(1);
    }

    private void Same()
    {
        game.Play(3);
        game.Until("both sides to tell the same", () => Array.TrueForAll([Riders, Militia, Archers],        // news that an order has crossed are settled at once
            troop => (Wounded(Theirs, troop), Well(Theirs, troop)) == (Wounded(Mine, troop), Well(Mine, troop))), 10);
        var city = new City(realm.Player, Home);
        // Stores grow with time and the two sides do not count at the same instant, so they may
        // differ by up to 3000; gems do not grow and must be equal.
        foreach (var resource in (int[])[City.Gold, City.Food, City.Wood, City.Stone, City.Ore])
            Assert.InRange(Resource.Instance.getCountForType(resource, Home) - city.Stock(resource), -3000, 3000);
        Assert.Equal(Theirs.Int("player", "gems"), Mine.Int("player", "gems"));
        Assert.Empty(game.Faults);
    }

    /// <summary>Robbers have emptied the stores since, and gems would stand for all that is missing.</summary>
    [Fact]
    public void NobodyPaysMoreThanHeWasShown()
    {
        // Counted beforehand with the wounded included, as every rider is to be well in the end.
        var (well, gems) = (Well(Theirs, Riders) + Wounded(Theirs, Riders), Theirs.Int("player", "gems"));
        OpenHospital();
        Press("Hospital.Healbutton");
        MenuMgr.Instance.getMenu<HospitalHealPopMenu>()!.Choose(row => row.troopCount);
        game.Play(0.1);
        // The price on the screen was reckoned with full stores. Emptying them behind the client's
        // back makes the realm's price higher than the one that is sent.
        realm.Change(player =>
        {
            var city = new City(player, Home);
            foreach (var good in (int[])[City.Gold, City.Food, City.Wood, City.Stone, City.Ore]) city.Spend(good, city.Stock(good));
        });
        Press("Hospital.InstantHealbutton");
        game.Until("a word", () => ErrorMgr.Instance.IsShowError());
        Assert.Equal(Datas.getArString("Error.err_412"), ErrorMgr.Instance.m_errorDialog.errorMsg!.txt);
        game.Play(1);
        Press("Common.OK");
        game.Play(3);
        // The refusal has cost nothing, and a second press offers the new price, which has to be
        // confirmed.
        Assert.Equal(gems, Theirs.Int("player", "gems"));
        Press("Hospital.InstantHealbutton");
        Press("Gear.GearNotUnlockButton");
        game.Until("all, at the new price", () => Well(Mine, Riders) == well);
        Assert.Equal(Theirs.Int("player", "gems"), Mine.Int("player", "gems"));
    }

    /// <summary>They tell how many wounded there were before the order, and come after its answer.</summary>
    [Fact]
    public void OlderNewsBringNoHealedBack()
    {
        // Two signals set the order of events: isWritten says that the news have been made,
        // isHealed lets them travel on to the client.
        using var isHealed = new ManualResetEventSlim();
        using var isWritten = new ManualResetEventSlim();
        OpenHospital();
        // One more wounded archer makes the hospital part of the next news; without a change there
        // they could not bring an old count.
        realm.Change(player => player.Seed.Add(1, "hospital_data", "c101", "unit" + Archers));        // news tell what has changed
        // An update under way must end first, or the hook below might catch that one instead.
        game.Until("quiet", () => !UpdateSeed.Instance.IsAsking);
        game.Line.Change("updateSeed.php", news =>
        {
            isWritten.Set();
            // The news are held back with the old count of riders until the healing is answered.
            // The limit of a minute keeps a failed test from hanging.
            isHealed.Wait(TimeSpan.FromMinutes(1));
            return news;
        });
        GameMain.Instance.seedUpdate(false);
        game.Until("the news to be written", () => isWritten.IsSet);
        Choose("Hospital.Healbutton", Riders, 100);
        Press("Hospital.Healbutton");
        game.Until("the healing", () => Healings.TotalInHealCountInCurrentCity == 100);
        isHealed.Set();
        // The held answer is released on another thread, which needs a moment of real time before
        // the game plays on.
        Thread.Sleep(100);
        game.Play(1);
        game.Until("the truth", () => Wounded(Mine, Riders) == Wounded(Theirs, Riders), 4);
    }

    [Fact]
    public void TheHealersWorkOffTheBeds()
    {
        var (riders, militia, archers) = (Well(Mine, Riders), Well(Mine, Militia), Well(Mine, Archers));
        OpenHospital();
        // The label that opens the choice is also the label that gives the order, so it is pressed
        // twice: once within Choose and once below.
        Choose("Hospital.Healbutton", Riders, 100);
        Press("Hospital.Healbutton");
        game.Until("the healing", () => Healings.TotalInHealCountInCurrentCity == 100);
        Same();

        Choose("Hospital.Healbutton", Militia, 200);        // while the riders lie there
        Press("Hospital.Healbutton");
        // Buying the riders' healing to its end frees the beds, and the 200 militia then become
        // the healing that runs.
        Press("SpeedUp.BuyInstantFinish");
        game.Until("the next healing", () => Healings.TotalInHealCountInCurrentCity == 200);
        game.Until("the riders", () => Well(Mine, Riders) == riders + 100);
        Same();

        Choose("Hospital.Healbutton", Archers, 30);
        Press("Hospital.InstantHealbutton");
        game.Until("the archers", () => Well(Mine, Archers) == archers + 30);
        // These twenty leave the wounded without joining the healthy, which Same checks on both
        // sides.
        Choose("Hospital.Dismiss_Button", Archers, 20);
        Press("Hospital.Dismiss_Button");
        Press("Common.OK_Button");
        Same();

        game.Restart();
        // After the restart the client knows of the healing only through the realm's seed.
        var healing = Healings.First(Home)!;
        Assert.Equal(200, healing.TotalHeal);
        SpeedUp.Instance.apply(SpeedUp.PLAYER_ACTION_HEAL, 1, healing.id, healing, null);
        game.Play(2);
        // The hourglass must move the end to the same second on both sides.
        Assert.Equal(Theirs.Long("hospital_queue", "c101", "q" + healing.id, "endTime"), healing.endTime);
        var left = healing.timeRemaining;
        realm.Clock.Pass(left);
        // The limit leaves room for the whole time that remained, and ten seconds more.
        game.Until("the militia", () => Healings.First(Home) == null && Well(Mine, Militia) == militia + 200, left + 10);
        Same();
    }
}
