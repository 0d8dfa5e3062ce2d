/*
 * Plays a first attack through the client's own screens and managers against a demo realm, and
 * checks what client and realm then say of the same march. Each test starts with a running game
 * that has come as far as the city. MarchDataManager holds the chosen troops, SendMarch or the
 * March button sends them, and the marches are read back through March.Instance. Client and realm
 * need time to answer each other, so results are awaited with game.Until and not read right after
 * an order.
 */
using Highmarch.Client;
using Highmarch.Tests;

namespace Highmarch.Realm.Tests;

/// <summary>The road of a first attack, from the tile to the troops' return, with a mouse.</summary>
public sealed class FirstMarchTests : IDisposable
{
    private readonly TestRealm realm = new(options => options with { Demo = true });
    private readonly RunningGame game;

    public FirstMarchTests()
    {
        game = new(realm);
        game.UntilCity();
    }

    public void Dispose()
    {
        // The game goes first, because it was built on the realm and still talks to it until it is
        // disposed.
        game.Dispose();
        realm.Dispose();
    }

    private static MenuMgr Menus => MenuMgr.Instance;

    private void Press(string text)
    {
        new Pointer(game.Stage, 1 / 30f).ClickOn(text);
        game.Play(1);
    }

    /// <summary>
    /// First throws when no free camp below level 4 lies in reach, so a test never goes on without
    /// a target.
    /// </summary>
    private Spot Camp() =>
        realm.Realm.Do(turn => Land.Around(400, 400, 40).Select(place => Land.At(turn, place.X, place.Y)).First(spot => spot is { Kind: 51, Ruler: 0, Level: < 4 }));

    /// <summary>Or it would seem to fight before it is there, as soon as news have set the clock.</summary>
    [Fact]
    public void AnArmyArrivesWhenItDoesThoughTheClockLagged()
    {
        var (target, march) = (Camp(), MarchDataManager.Instance);
        GameMain.Instance.SetMarchData(new((target.X, target.Y), Constant.MarchType.ATTACK) { CampLevel = target.Level });
        game.Play(1);
        march.troopList.First(troop => troop.typeId == 5).selectNum = 2000;
        march.SetTroopData(march.troopList);
        // The client's clock is set 20 seconds back after the choice and before the sending. An
        // arrival reckoned from it would miss the realm's by as much.
        GameMain.adjustUnixtime(GameMain.unixtime - 20);
        march.SendMarch();
        MarchVO? sent = null;
        game.Until("the march", () => (sent = March.Instance.getMarchListByFilter(march => march.marchStatus == Constant.MarchStatus.OUTBOUND).FirstOrDefault()) != null);
        Assert.Equal(realm.Realm.Do(turn => Outgoing.Of(turn.Player(1)!, sent!.marchId)!.Arrival), sent!.endTime);
    }

    [Fact]
    public void AnArmyIsChosenSentAndComesHome()
    {
        var target = Camp();
        var city = GameMain.Instance.getCurCityId();
        var before = Barracks.Instance.getUnitCountForType(5, city);
        GameMain.Instance.SetMarchData(new((target.X, target.Y), 4) { CampLevel = target.Level });
        game.Play(1);
        // A click counts only when the realm has answered what the screen asked.
        game.Until("the choice of troops", () =>
        {
            Press("Edit");
            return Menus.getMenu("ChooseTroops") != null;
        });
        var menu = (ChooseTroops)Menus.getMenu("ChooseTroops")!;
        MarchDataManager.Instance.troopList.First(troop => troop.typeId == 5).selectNum = 2000;
        menu.handleItemAction(Constant.Action.MARCH_TROOP_SELECT, null);
        Press(MarchDataManager.Instance.GetNextBtnTxt());
        Assert.Null(Menus.getMenu("ChooseTroops"));
        Press("March");
        game.Until("the march on its way", () => March.Instance.getMarchListByFilter(march => march.marchStatus == Constant.MarchStatus.OUTBOUND).Length == 1);
        Assert.Equal(before - 2000, Barracks.Instance.getUnitCountForType(5, city));
        game.Until("the way home", () => March.Instance.getMarchListByFilter(march => march.marchStatus == Constant.MarchStatus.RETURNING).Length == 1, 600);
        game.Until("home again",
            () => March.Instance.getMarchListByFilter(march => march.marchStatus != Constant.MarchStatus.INACTIVE
                && march.marchType != Constant.MarchType.AVA_SENDTROOP).Length == 0,
            600);
        game.Play(40);
        // The realm's stored count is the measure here; the client must have come to the same
        // number.
        Assert.Equal(new City(realm.Player, city).Player.Seed.Long("units", $"city{city}", "unt5"), Barracks.Instance.getUnitCountForType(5, city));
        // At most 100 of the 2000 may have fallen against a camp this weak.
        Assert.InRange(Barracks.Instance.getUnitCountForType(5, city), before - 100, before);
        Assert.Empty(game.Faults);
    }
}
