using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// How he gets there.
internal sealed partial class Wanderer
{
    public const int FirstField = 100;

    /// <summary>A menu, over whatever is open, once it stands still.</summary>
    public void Open(string menu, object? with = null)
    {
        story.Add("open " + menu);
        MenuMgr.Instance.PushMenu(menu, with);
        Rest();
        CloseNews(menu);
    }

    /// <summary>A page of his own things, with one of them on top.</summary>
    public void OpenBag(int page, int item)
    {
        Open("InventoryMenu", new BagPage(1, Item: item));
        (MenuMgr.Instance.getMenu("InventoryMenu") as InventoryMenu)?.SetMyItemPageTab(page);
        Rest();
    }

    /// <summary>The screen of the first building of that kind, in this city or else in another; false without one.</summary>
    public bool OpenBuilding(int type)
    {
        if (!Has(CityId) && Cities.FirstOrDefault(Has) is > 0 and var city) GoTo(city);
        if (City.Buildings.Select(building => building.Value).FirstOrDefault(building => building.Int("a0") == type) is not { } found) return false;
        OpenSlot(type, found.Int("a2"));
        return true;

        bool Has(int city) => new City(Ruler, city).Buildings.Any(building => building.Value.Int("a0") == type);
    }

    public void OpenSlot(int type, int slot)
    {
        if (MenuMgr.Instance.IsFadingIn) Rest();        // what comes then is read first: no building opens meanwhile
        Building.Instance.openStandardBuilding(type, slot);
        Rest();
    }

    /// <summary>The scene: city, fields or map, with no screen over it.</summary>
    public void Go(int scene)
    {
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        story.Add("scene " + scene.ToString(CultureInfo.InvariantCulture));
        GameMain.Instance.loadLevel(scene);
        if (GameMain.Instance.getScenceLevel() != scene)
        {
            Comes(() => GameMain.Instance.getScenceLevel() == scene, 15);
            EvenTheClock();
        }
        Rest();
    }

    /// <summary>What a tap on a slot of the city opens, or from 100 on of the fields: a building's screen, or what can be built there.</summary>
    public void TapSlot(int slot)
    {
        GoHome();
        if (slot >= FirstField) Go(GameMain.FIELD_SCENCE_LEVEL);
        story.Add("tap slot " + slot.ToString(CultureInfo.InvariantCulture));
        GameMain.Instance.onHitSlot(slot);
        Rest();
    }

    public void GoTo(int city)
    {
        story.Add("city " + city.ToString(CultureInfo.InvariantCulture));
        MenuMgr.Instance.SwitchMenu("MainChrom", null);         // where the cities are chosen
        GameMain.Instance.changeCity(city);
        Comes(() => CityId == city, 15);
        Rest();
    }

    /// <summary>He can play: the client isn't about to begin.</summary>
    private bool HasBegun => game.Stage.Has<GameMain>() is { IsPushMainchrome: true, IsComeFromLoading: false };

    /// <summary>After a screen has begun the game anew: until he can play again, wherever that is.</summary>
    public void UntilBegun()
    {
        Wait(0.1);
        game.Until("the overlay", () => HasBegun);
        Silence();          // he may be in another world
        EvenTheClock();
        Rest();
        Dismiss();          // a start tells what has happened, and it is no answer to an order
    }

    /// <summary>He starts the client himself, for what no news tell of. No new day has begun it anew: what goes wrong from then on is told.</summary>
    public void StartAnew()
    {
        GameMain.Instance.restartGame();
        UntilBegun();
        run = game.Stage.Has<GameMain>();
    }

    /// <summary>His things are being packed for another world: he comes back when that is done.</summary>
    public void Arrive()
    {
        realm.Clock.Pass(Math.Max(0, Ruler.Seed.Long(Moves.Status, "migrateTime") - Now) + 1);
        StartAnew();
    }

    /// <summary>Closes all screens, and goes to the city.</summary>
    public void GoHome()
    {
        if (IsAt("MigrateDialog") || Moves.IsPacking(Ruler)) Arrive();       // a question may lie over it
        if (!HasBegun) UntilBegun();
        Dismiss();
        MenuMgr.Instance.SwitchMenu("MainChrom", null);
        if (GameMain.Instance.getScenceLevel() != GameMain.CITY_SCENCE_LEVEL) Go(GameMain.CITY_SCENCE_LEVEL);
        Rest();
        CloseNews("MainChrom");
    }
}
