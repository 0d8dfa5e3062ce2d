/*
 * Handles building and cancelling wall defences through DrillRealm, with a queue of its own.
 * Fortify starts an order with Begin and answers from the place it gets, while Plan supplies the
 * checks and the building time that are particular to walls.
 */
namespace Highmarch.Realm;

/// <summary>The defences of the walls.</summary>
internal sealed class WallRealm() : DrillRealm("fortify_queue", "f", "fid")
{
    public override void Open(Endpoints at)
    {
        at.Add("fortify.php", Fortify);
        at.Add("cancelFortifications.php", call => Cancel(call, "frtid"));
        OpenJobs(at, "speedupFortifying.php", JobKinds.PLAYER_ACTION_FORTIFY);
    }

    private HashObject Fortify(Call call)
    {
        var place = Begin(call, call.Player.City(call.Form));
        return Tree.Of(
            ("initTS", place.Long("ticker")), ("timeNeeded", place.Int("needed")), ("ticksNeeded", place.Int("needed")), ("status", 1), ("canCancel", 1),
            ("fortifyId", place.Int("id")));
    }

    protected override int Plan(Call call, City city, int type, long count)
    {
        var (troops, seed) = (call.Realm.Tables.Get<GDS_Troop>(), city.Player.Seed);
        if (!TroopRules.IsDefence(type)) throw new Refusal(Refusal.BadRequest, "Walls hold defences only.");
        // A count equal to the room still passes; one more is refused. The kind is checked first,
        // so room is only reckoned for defences.
        if (count > TroopRules.RoomFor(call.Realm.Tables.Get<GDS_Building>(), troops, seed, city.Id, type, call.Now, everySlot: true))
            throw new Refusal(Refusal.NotNow, "There is no room for so many on the walls.");
        return TroopRules.DefenceTime(troops, seed, city.Id, type, count);
    }
}
