/*
 * Keeps armies put together by a ruler in his own store, by city and then by numbered place, and
 * lists those of one city. Nothing is sent or taken from the city here: a preset is a note of
 * troops, knight, heroes and items.
 */
namespace Highmarch.Realm;

/// <summary>Armies that a ruler has put together once, to send them again: each city keeps some, more with a high rank.</summary>
internal sealed class PresetRealm : IArea
{
    private const string Kept = "presets";
    private const int MostHeroes = 20, MostItems = 10;

    public void Open(Endpoints at)
    {
        at.Add("getDefaultMarches.php", call => Tree.Of(
            ("defaultMarches", Tree.List(call.Player.Own.Children(Kept, Text(call.Player.City(call.Form).Id)).Select(preset => preset.Value)))));
        at.Add("saveDefaultMarch.php", Save);
    }

    private static HashObject? Save(Call call)
    {
        var (city, place, troops) = (call.Player.City(call.Form), call.Form.Int("mNum"), TroopJobs.Chosen(call.Form));
        // Places count from 1: with three presets allowed, 1 to 3 pass and 0 and 4 are refused.
        if (place < 1 || place > Bonuses.Of(call.Realm.Tables, call.Player, call.Now).Presets) throw new Refusal(Refusal.BadRequest, "There is no such place.");
        // Each kind must be in the troop table; whether the city has so many isn't asked.
        if (troops.Exists(troop => call.Realm.Tables.Get<GDS_Troop>().GetItemById(troop.Id) == null)) throw new Refusal(Refusal.BadRequest, "There are no such troops.");
        var preset = Tree.Of(
            ("marchNumber", place), ("knightId", call.Form.Int("kid", 0)),
            ("unit", Tree.Of([.. troops.Select(troop => (Text(troop.Id), (object?)troop.Count))])),
            ("heroList", call.Form.List("userHeroIds", MostHeroes + 1)), ("buffList", call.Form.List("buffItems", MostItems + 1)));
        // The place is part of the key, so saving to the same one again replaces what was there.
        call.Player.Own.Set(preset, Kept, Text(city.Id), Text(place));
        return null;
    }
}
