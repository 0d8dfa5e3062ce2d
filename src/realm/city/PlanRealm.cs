/*
 * Raises standing buildings by one level at once in return for an item: a plan raises one
 * building, a contract several. Both ways run alike: Slots lists the buildings that fit, lowest
 * level first, CheckPeople refuses fields the city can't staff, the item is spent, and Raise
 * finishes each building. The checks must come before the spending, or a refused order would cost
 * the item. Item orders without a "task" go on to BoostRealm.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Plans and contracts raise buildings at once.</summary>
internal sealed class PlanRealm : IArea
{
    public void Open(Endpoints at)
    {
        at.Add("upgradeBuilding.php", RaiseOne);
        // One endpoint serves several kinds of items.
        at.Add("useItem.php", call => call.Form.Has("task") ? RaiseMany(call) : BoostRealm.Use(call));
    }

    private static HashObject RaiseOne(Call call)
    {
        var (city, item) = (call.Player.City(call.Form, "cityId"), call.Form.Int("itemId"));
        // The item is judged inside the filter, once for each building that stands. In a city
        // where nothing stands, an unknown item therefore ends in the refusal that nothing is left
        // to raise.
        var slots = Slots(call.Realm, city, slot => item switch
        {
            PlanItems.OfCity => IsInCity(slot),
            PlanItems.OfFields => IsField(slot),
            PlanItems.OfWall => slot == 1,
            PlanItems.OfCastle => slot == 0,
            _ => throw new Refusal(Refusal.BadRequest, $"Item {item} is no plan."),
        });
        // Null when no job runs under a0. Null equals no slot number, so the choice below then
        // falls to the first of the list.
        var running = city.Jobs["a0"]?.AsConstruction.Slot;
        // A building already under construction goes first, even if others are lower: with levels
        // 3 and 5 and work on the second, the 5 becomes 6; without work, the 3 becomes 4.
        var chosen = slots.FirstOrDefault(slot => slot.Int("a2") == running)
            ?? slots.FirstOrDefault() ?? throw new Refusal(Constant.ErrorCode.NothingToRaise, "There is nothing left to raise.");
        CheckPeople(call, city, [chosen]);
        call.Player.SpendItem(item);
        return Tree.Of(("info", Raise(call, city, chosen)));
    }

    private static HashObject RaiseMany(Call call)
    {
        var (city, item) = (call.Player.City(call.Form, "cityId"), call.Form.Int("itemId"));
        if (!PlanItems.Contracts.TryGetValue(item, out var contract)) throw new Refusal(Refusal.BadRequest, $"Item {item} is no contract.");
        // Slot 0 counts only if the contract includes the castle, since && binds before ||. Each
        // building rises once: a count of 3 turns levels 1, 1, 4 and 6 into 2, 2, 5 and 6. If
        // fewer fit, those few are raised for the same item.
        var slots = Slots(call.Realm, city, slot => contract.Fields ? IsField(slot) : IsInCity(slot) || slot == 1 || contract.Castle && slot == 0)
            .Take(contract.Count)
            .ToList();
        if (slots.Count == 0) throw new Refusal(Constant.ErrorCode.NothingToRaise, "There is nothing left to raise.");
        CheckPeople(call, city, slots);
        call.Player.SpendItem(item);
        // ToList makes the raising happen here; a bare Select would wait until somebody reads the
        // reply.
        return Tree.Of(("info", slots.Select(slot => Raise(call, city, slot)).ToList()));
    }

    /// <summary>Refuses fields for which there are too few people: nothing would grow any more in the whole city.</summary>
    private static void CheckPeople(Call call, City city, List<HashObject> slots) => Needs.CheckPeople(city, slots.Where(slot => IsField(slot.Int("a2")))
        .Sum(slot => (long)new Construction(call.Realm, city).Row(slot.Int("a0"), slot.Int("a1") + 1).Population));

    /// <summary>
    /// Slot numbers tell the place: 0 is the castle, 1 the wall, 2 to 99 the rest of the city, 100
    /// and above the fields.
    /// </summary>
    private static bool IsField(int slot) => slot >= 100;
    private static bool IsInCity(int slot) => slot is > 1 and < 100;

    /// <summary>What stands there, is not being pulled down and has a higher level, the lowest first.</summary>
    private static List<HashObject> Slots(Realm realm, City city, Func<int, bool> fits) =>
    [
        .. city.Buildings.Children().Select(slot => slot.Value)
            .Where(slot => slot.Int("a1") > 0 && fits(slot.Int("a2")))
            .Where(slot => !city.Jobs.Children().Any(job => job.Value.AsConstruction is { Level: 0 } work && work.Slot == slot.Int("a2")))
            .Where(slot => realm.Tables.Get<GDS_Building>().GetItemById(slot.Int("a0"), slot.Int("a1") + 1) != null)
            .OrderBy(slot => slot.Int("a1")).ThenBy(slot => slot.Int("a2")),
    ];

    /// <summary>A construction that is under way there has nothing left to do, and gives back what it took.</summary>
    private static HashObject Raise(Call call, City city, HashObject there)
    {
        // The new level is worked out before anything changes, and both the finishing and the
        // reply use it.
        var (type, level, slot, id) = (there.Int("a0"), there.Int("a1") + 1, there.Int("a2"), there.Text("a3"));
        var construction = new Construction(call.Realm, city);
        if (city.Jobs.Children().Select(job => job.Value).FirstOrDefault(job => job.AsConstruction.Slot == slot) is { } job)
        {
            // The job goes before the building is finished, so it can't end a second time later. A
            // job of level 0 is a pulling down, for which nothing is given back.
            city.Jobs.RemoveElement(other => other == job);
            if (job.AsConstruction.Level > 0) construction.GiveBack(type, job.AsConstruction.Level);
        }
        construction.Finish(slot, type, level, id);
        Deeds.Done(call.Turn, call.Player, Deed.Build, type, level);
        return Tree.Of(
            ("buildingId", long.Parse(id, CultureInfo.InvariantCulture)), ("buildingPosition", slot),
            ("buildingType", type), ("buildingLevel", level), ("buildingStatus", 0), ("cityId", city.Id));
    }
}
