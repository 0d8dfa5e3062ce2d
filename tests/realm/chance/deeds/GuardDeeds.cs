/*
 * Tends the wounded in the hospital and the chosen defenders in the palace, through the client's
 * own pages. Each deed first goes where troops are, then opens the building and its tab, with
 * steps joined so that the first failure ends it with false. Only healing has to work out its
 * expected changes from the page.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>Who lies in the hospital, and who stands on the walls.</summary>
internal static class GuardDeeds
{
    /// <summary>The goods in the order in which the hospital shows them.</summary>
    private static readonly int[] bill = [City.Food, City.Ore, City.Stone, City.Carmot, City.Wood, City.Gold];

    [Deed]
    private static bool Heal(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        if (!game.OpenBuilding(Constant.Building.HOSPITAL) || !game.Tap("Hospital.BuildingTabname") || !game.Press("Hospital.Healbutton") || !game.Choose()) return false;
        if (Wanderer.At<HospitalHealPopMenu>() is not { } page) return false;
        // One time in three he heals at once. With a cost of 500 and 200 in store, that takes 200
        // and the gems shown, while the slow way takes the full 500.
        var isAtOnce = game.Number(3) == 0;
        // At once gems stand for what is missing.
        var costs = bill.Select((good, place) => (Good: good, Cost: page.m_resourceCost[place].txt, There: page.m_resourceOwner[place].txt)).Where(row => row.Cost != "")
            .Select(row => ("ResourceName.a" + row.Good.ToString(System.Globalization.CultureInfo.InvariantCulture), -Math.Min(Wanderer.Amount(row.Cost), isAtOnce ? Wanderer.Amount(row.There) : long.MaxValue))).ToList();
        // The costs were read while the page was open, and goods with an empty cost are left out
        // of them.
        return isAtOnce ? game.Order(page.m_btnInstantHeal, [.. costs, ("Common.Gems", -Wanderer.Amount(page.m_healGems.txt))]) : game.Order("Hospital.Healbutton", costs);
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
        // What Choose picked is itself the change that Order expects.
        return game.Order("Common.Done", game.Chosen);
    }

    [Deed]
    private static bool LeaveTheWalls(Wanderer game)
    {
        MarchDeeds.GoWhereTroopsAre(game);
        return game.OpenBuilding(Constant.Building.PALACE) && game.Tap("SelectiveDefense.DefenseTab") && game.Order("Common.Recall");
    }
}
