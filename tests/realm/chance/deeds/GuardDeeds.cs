using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Who lies in the hospital, and who stands on the walls.</summary>
internal static class GuardDeeds
{
    /// <summary>The goods in the order in which the hospital shows them, and where the first number stands.</summary>
    private static readonly string[] bill = ["Food", "Ore", "Stone", "Carmot", "Wood", "Gold"];
    private const int First = 131, Width = 76;

    [Deed]
    private static bool Heal(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        if (!game.OpenBuilding(Constant.Building.HOSPITAL) || !game.Tap("Hospital.BuildingTabname") || !game.Press("Hospital.Healbutton") || !game.Choose()) return false;
        var needed = game.Drawn.Last(it => it.Text == "Needed");
        var costs = game.Beside(needed).Where(it => it.Area.X >= First && it.Area.Y == needed.Area.Y && it.Text != "").Select(it => (bill[(int)(it.Area.X - First) / Width], -Wanderer.Amount(it.Text))).ToList();
        if (game.Number(3) > 0) return game.Order("Hospital.Healbutton", costs);
        return game.Order("Hospital.InstantHealbutton", [.. costs, ("Gems", -Wanderer.Amount(game.Drawn.Last(it => it.Area is { X: > 430, Y: > 700, Bottom: < 800 } && it.Text != "").Text))]);
    }

    [Deed]
    private static bool SendWoundedAway(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        return game.OpenBuilding(Constant.Building.HOSPITAL) && game.Tap("Hospital.BuildingTabname") && game.Press("Hospital.Dismiss_Button") && game.Choose() && game.Press("Hospital.Dismiss_Button") && game.Order("Common.OK_Button");
    }

    [Deed]
    private static bool ChooseWhoDefends(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        if (!game.OpenBuilding(Constant.Building.PALACE) || !game.Tap("SelectiveDefense.DefenseTab") || !game.Press("ModalTitle.Choose_Troops") || !game.Choose()) return false;
        return game.Order("Common.Done", game.Chosen);
    }

    [Deed]
    private static bool LeaveTheWalls(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        return game.OpenBuilding(Constant.Building.PALACE) && game.Tap("SelectiveDefense.DefenseTab") && game.Order("Common.Recall");
    }
}
