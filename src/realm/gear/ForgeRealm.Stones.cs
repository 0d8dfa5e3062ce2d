/*
 * Sets the stones of a piece to exactly what the request lists, where a slot left out or 0 means
 * empty. Mount checks the whole list before it touches the bag.
 */
namespace Highmarch.Realm;

// Stones sit in skills that are awake. A piece tells all that it holds; what is different goes through the bag.
internal sealed partial class ForgeRealm
{
    private static HashObject? Mount(Call call)
    {
        var (store, player, skills) = (GearStore.Of(call.Turn, call.Player), call.Player, call.Realm.Tables.Get<GDS_GearSkill>());
        var piece = store.Need(call.Form.Int("uniqId"));
        if (piece.Int("status") == 1) GearRealm.AtHome(player, piece.Int("knight"));
        var places = piece.Children("s").Select(entry => entry.Value).ToArray();
        var wanted = Enumerable.Range(0, places.Length).Select(at => call.Form.Int(FormattableString.Invariant($"slot_{at}"), 0)).ToArray();
        // A stone that stays in its place isn't checked again. A new one needs an awake place,
        // below "ls", and a skill that takes it.
        for (var at = 0; at < places.Length; at++)
            if (wanted[at] != 0
                && wanted[at] != places[at].Int("s")
                && (at >= piece.Int("ls") || !GearRules.IsStone(wanted[at]) || skills.GetStoneData(places[at].Int("i"), wanted[at]) <= 0))
                throw new Refusal(Refusal.BadRequest, $"Stone {wanted[at]} does not fit there.");
        // All old stones go back first, so that one can move from slot 0 to slot 1 without a
        // second one in the bag.
        foreach (var place in places)
            if (place.Int("s") is > 0 and var stone) player.GiveItem(stone, 1);
        for (var at = 0; at < places.Length; at++)
        {
            if (wanted[at] != 0) player.SpendItem(wanted[at]);
            places[at].Set(wanted[at], "s");
        }
        return null;
    }
}
