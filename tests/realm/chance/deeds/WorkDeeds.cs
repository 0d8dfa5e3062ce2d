using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Works that are under way are hurried, paid for, and called off.</summary>
internal static class WorkDeeds
{
    private const int SecondsToPress = 5;

    [Deed]
    private static bool HurryAWork(Wanderer game) => ChooseAWork(game) && Hurry(game);

    [Deed]
    private static bool PayForTheEndOfAWork(Wanderer game) => ChooseAWork(game) && Pay(game);

    /// <summary>The page writes a new price when more than a minute has passed, and takes that of the second: it may have fallen by then, and never rises.</summary>
    internal static bool Pay(Wanderer game)
    {
        if (game.Part<SpeedUpMenu>() is not { instantFinishBtn.visible: true } page) return false;       // no gems end a rally, or what troops gather
        var (shown, least) = (Wanderer.Amount(page.instantFinishBtn.txt.Split(' ')[0]), page.PriceFor(page.getTimeLeft() - SecondsToPress));
        if (!game.Order(page.instantFinishBtn, ("Common.Gems", -shown))) return false;
        game.MayCostLess(shown - least);
        return true;
    }

    /// <summary>One of those that are listed over the city.</summary>
    private static bool ChooseAWork(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        BeginSomething(game);
        return OpenAWork(game);
    }

    /// <summary>The overlay lists the works of that kind when its button is pressed.</summary>
    internal static bool OpenAWork(Wanderer game)
    {
        game.GoHome();
        if (!game.Buttons("Common.Speedup").Any()) game.Press("Common.Building");
        return game.Press(game.One(game.Buttons("Common.Speedup")));
    }

    private static void BeginSomething(Wanderer game)
    {
        if (!game.City.Jobs.HasChildren) GrowthDeeds.Grow(game);
    }

    /// <summary>With one of the items that are offered for it.</summary>
    internal static bool Hurry(Wanderer game) => game.Pick<SpeedUpItem>(row => row.btnSelect?.txt == Datas.getArString("Common.Use_button") ? row.btnSelect : null) is { } item
        && game.Order(item.btnSelect, (item.title!.txt, -1));

    [Deed]
    private static bool CallABuildingOff(Wanderer game)
    {
        BeginSomething(game);
        if (game.City.Jobs["a0"] is not { } job) return false;
        var slot = job.AsConstruction.Slot;
        game.OpenSlot(game.City.Building(slot).Int("a0"), slot);
        return game.Press("Common.Cancel") && game.Order("Common.Confirm");
    }

    [Deed]
    private static bool CallATrainingOff(Wanderer game)
    {
        if (game.Number(2) == 0) CityDeeds.Train(game);
        if (!game.OpenBuilding(Constant.Building.BARRACKS) || !game.Tap("OpenBarracks.InTraining")) return false;
        return game.Order(game.OneOf<TrainItem>(row => row.btnCancel));
    }

    [Deed]
    private static bool SendTroopsHome(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        if (!game.OpenBuilding(Constant.Building.BARRACKS) || !game.Tap("OpenBarracks.TrainTroops") || !game.Press(game.One(game.Rows())) || !game.Tap("Common.Dismiss")) return false;
        if (game.Part<TrainTroop>() is not { } troop) return false;
        game.Write(troop.trainCnt, "10");
        return troop.trainCnt.txt != "" && Wanderer.Amount(troop.trainCnt.txt) is > 0 and var count && game.Press(troop.btnTrain) && game.Order("Common.Dismiss", (troop.troopName.txt, -count));
    }
}
