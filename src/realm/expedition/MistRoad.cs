/*
 * Plays out the road of an expedition point by point, on the tree mist.Now. Choose sets the point,
 * and its kind decides what follows: a fight needs March and then Arrive, a chest Reward, a
 * station the recovery call. Each of these calls mist.Pass when it succeeds, and Choose takes no
 * other point while one is set. After a won fight, Reward is called for the passed point to take
 * one of the finds offered there. Finds are drawn from mist.Luck and the point, so a chest can be
 * worked out anew in each call.
 */
using static Highmarch.Realm.ExpeditionRealm;

namespace Highmarch.Realm;

/// <summary>What happens at the points of the road.</summary>
internal static class MistRoad
{
    /// <summary>An army with so many times the guards' might wins without a blow.</summary>
    private const int Overwhelming = 20;
    /// <summary>
    /// Choices is the most finds offered at once, and TopTier caps the tier that Draw looks for.
    /// </summary>
    private const int Choices = 3, TopTier = 3, HoardMarks = 1;
    /// <summary>What a question mark may turn out to be.</summary>
    private static readonly MistExpeditionKind[] Surprises = [
        MistExpeditionKind.Fight, MistExpeditionKind.Merchant,
        MistExpeditionKind.Station, MistExpeditionKind.Chest,
        MistExpeditionKind.Chest];

    public static void Open(Endpoints at)
    {
        at.Add("receiveReward.php", call => Done(() => Reward(Of(call), call.Form.Int("pointId"), call.Form.Int("rewardId", 0))));
        at.Add("getExpeditionChest.php", call => Reply(Tree.Of(("data", Expedition.Texts(InChest(Of(call), call.Form.Int("lid")))))));
        at.Add("recoveryTroops.php", call => Done(() =>
        {
            var mist = Of(call);
            var point = mist.At(call.Form.Int("pointId"), MistExpeditionKind.Station);
            mist.Recover();
            mist.Pass(point);
        }));
        at.Add("expeditonImproveBuff.php", call => Reply(Tree.Of(("data", Improve(Of(call), call.Form.Int("bbid"), call.Form.List("tbid", 20))))));
    }

    public static void Choose(Expedition mist, int point)
    {
        if (mist.Leader == 0) throw new Refusal(Refusal.NotNow, "Nobody leads this expedition.");
        if (point != 0 && point == mist.Point) return;                    // the answer got lost
        var (from, passed) = mist.Here;
        // Refused while another point is still set, on another map, where nothing waits, or where
        // no way leads from the last slot.
        if (mist.Point != 0 || MistSlot.MapOf(point) != mist.Map || mist.KindOf(point) == MistExpeditionKind.None
            || !MistRules.Reachable(from, passed, MistSlot.Of(point)))
            throw new Refusal(Refusal.NotNow, "No way leads there.");
        mist.Now.Set(point, "point");
        // The outcome is stored under the point, so the question mark keeps what it has become.
        // Chest fills two of the five entries in Surprises, and a hard fight or a boss can't come
        // up.
        if (mist.KindOf(point) == MistExpeditionKind.Random)
            mist.Now.Set((int)Surprises[Chance.Below(Surprises.Length, mist.Luck, point)], "turned", Text(point));
    }

    /// <summary>Sends troops into the fight of the chosen point. It is fought when they arrive, by the same troops and finds.</summary>
    /// <returns>The number of the march.</returns>
    public static int March(Expedition mist, Form order)
    {
        var (point, kind) = (order.Int("lid"), mist.KindOf(mist.Point));
        // A repeated order for the same point gets the number of the march under way; its troops
        // are not looked at, and no second fight starts.
        if (mist.Now["fight"] is { } fight && fight.Int("point") == point) return fight.Int("id");
        // The kind was read for mist.Point, not for the point in the order, so the two must be
        // equal before it means anything.
        if (point == 0 || point != mist.Point || !MistRules.IsBattle((int)kind))
            throw new Refusal(Refusal.NotNow, "Nobody waits there for a fight.");
        if (order.Int("hid") != mist.Leader) throw new Refusal(Refusal.BadRequest, "Somebody else leads this expedition.");
        var units = order.Tally("units", GDS_Troop.MAX_UNIT);
        if (units.Count == 0 || units.Any(kind => mist.Now.Long("troops", Text(kind.Id)) < kind.Count))
            throw new Refusal(Refusal.NotNow, "There are not so many troops.");
        if (units.Sum(kind => kind.Count) > MistRules.TroopLimit(mist.Finds, mist.Tables.Get<GDS_ExpeditionBattle>(), mist.Tables.Get<GDS_ExpeditionBuff>()))
            throw new Refusal(Refusal.NotNow, "So many troops find no room.");
        var id = (int)mist.Now.Add(1, "fights");
        // Only notes who marches. The troops stay in the count under troops until Arrive takes off
        // the fallen.
        mist.Now["fight"] = Tree.Of(("id", id), ("point", point), ("troops", Tree.Of([.. units.Select(kind => (Text(kind.Id), (object?)kind.Count))])));
        return id;
    }

    /// <summary>Troops, coins and road change only now: a result that got lost would hide the victory otherwise.</summary>
    public static HashObject Arrive(Expedition mist, int march)
    {
        if (mist.Now["fight"] is not { } fight || fight.Int("id") != march) throw new Refusal(Refusal.NotNow, "No such march is under way.");
        var (point, kind, tables) = (mist.Point, mist.KindOf(mist.Point), mist.Tables);
        var row = tables.Get<GDS_ExpeditionBattle>().GetItemById(MistRules.BattleRow((int)kind, MistSlot.Of(point).Floor))
            ?? throw new Refusal(Refusal.NotNow, "Nobody waits there for a fight.");
        var (troops, finds) = (tables.Get<GDS_Troop>(), mist.Finds);
        var city = new City(mist.Player, mist.Player.Cities.First());
        var army = new Party(mist.Player.Id, city.Id, city.Entry.Int("a2"), city.Entry.Int("a3"),
            fight.Children("troops").ToDictionary(each => Cells.Int(each.Key), each => each.Value.Long()), 0, []);
        var guards = MistFight.Guards(row);
        // Once this is gone, the same march can't arrive twice and bring its coins again.
        mist.Now.Remove("fight");

        // Guards with a might of 500 run from an army of 10000. Guards without troops have a might
        // of 0, so any army wins directly.
        var isDirect = Might(army) >= Overwhelming * Might(guards);
        var battle = isDirect ? null : MistFight.Fight(troops, army, MistRules.Boosts(finds, tables.Get<GDS_ExpeditionBuff>()), guards);
        var won = battle?.Won ?? true;
        // Adds a negative number: of 100 who fought and 70 who survived, -30 is booked. A direct
        // victory has no battle and so costs nobody.
        foreach (var (each, fate) in battle?.Attackers[0].Troops ?? new Dictionary<int, Fate>())
            mist.Now.Add(fate.Survived - fate.Fought, "troops", Text(each));
        var coins = won ? row.REWARD_COIN : 0;
        mist.Now.Add(coins, "earned");
        if (battle != null) Report(mist, battle, coins, point, (int)kind, finds);
        else Deeds.Done(mist.Turn, mist.Player, Deed.Victory);      // they run away, and nobody reports it
        // After a defeat the point stays set and the fight is gone, so March can be ordered again
        // with the troops that are left.
        if (won)
        {
            // A boss offers no finds, as the hoard takes their place. Hoard comes after Pass and
            // reads the count of bosses as Pass leaves it.
            mist.Pass(point, kind == MistExpeditionKind.Boss ? [] : Draw(mist, point, kind == MistExpeditionKind.HardFight ? 1 : 0));
            if (kind == MistExpeditionKind.Boss) mist.Now["hoard"] = Hoard(mist, row);
        }
        return Tree.Of(
            ("win", won ? 1 : 0), ("direct_victory", isDirect),
            ("Coin", Tree.Of(("getCoin", coins), ("residueCoin", mist.CoinsLeft), ("consumeCoin", mist.Now.Long("spent")))));

        long Might(Party party) => party.Troops.Sum(each => each.Value * troops.GetTroopMight("u", each.Key));
    }

    private static void Report(Expedition mist, Battle battle, int coins, int point, int kind, Dictionary<int, int> finds) =>
        Reports.Fought(
            mist.Turn, Constant.MarchType.MistExpedition, new(0, 0, 0, 1, 0, 0, 0), battle, new(new long[8], new Dictionary<int, long>()),
            more: Tree.Of(("boxContent", Tree.Of(
                ("getCoin", coins), ("mapFloor", MistSlot.Of(point).Floor), ("mapType", kind), ("leaderId", mist.Leader),
                ("currentBuffs", Tree.Of([.. finds.Select(find => (Text(find.Key), (object?)find.Value))])),
                ("UnitDirectDeathTroop", Tree.Of(("s1", Fallen(battle.Attackers)), ("s0", new HashObject())))))));

    /// <summary>
    /// Each kind of troops may occur only once on the side, or ToDictionary throws. MistFight.Fight
    /// keeps to this by joining each side into one Fighter.
    /// </summary>
    private static HashObject Fallen(IEnumerable<Fighter> side) =>
        ReportForm.Counts("u", side.SelectMany(fighter => fighter.Troops).ToDictionary(kind => kind.Key, kind => kind.Value.Fought - kind.Value.Survived));

    private static HashObject Hoard(Expedition mist, DataTable.ExpeditionBattle row)
    {
        var hoard = Tree.Of((Text(MistRules.Mark), HoardMarks), (Text(MistRules.Feather), 1), ("5", 2));
        // Adds to what is there: a boss item that is already in the hoard gets two more instead of
        // replacing the count.
        foreach (var item in MistRules.BossItems(row.DROP_BUFF, mist.Bosses)) hoard.Add(2, Text(item));
        return hoard;
    }

    /// <summary>Different finds, finer ones further up; the same for the same point.</summary>
    private static int[] Draw(Expedition mist, int point, int finer)
    {
        var table = mist.Tables.Get<GDS_ExpeditionBuff>().GetItems()
            .Cast<DataTable.ExpeditionBuff>()
            .Where(find => MistRules.IsFind(find.ID))
            .ToList();
        var high = MistSlot.Of(point).Floor;
        // Finds whose ID differs only in the last digit are one kind, as 121 and 122 are both kind
        // 12. One is taken from each kind, so no two offers are alike in kind; with fewer than
        // three kinds there are fewer offers.
        return [.. table.GroupBy(find => find.ID / 10).OrderBy(kind => Chance.Of(mist.Luck + point, kind.Key)).Take(Choices).Select((kind, i) =>
        {
            // On floor 5 a draw of 0 to 4 out of 20 adds one tier. In a chest, where finer is 1, a
            // draw of 3 there gives 1 + 1 + 1 = 3; from floor 20 on the extra tier is certain.
            var tier = Math.Min(TopTier, 1 + finer + (Chance.Below(20, mist.Luck + point, i) < high ? 1 : 0));
            // Takes the nearest tier if the wanted one is missing. When two are equally near, the
            // one that comes first in the table wins.
            return kind.OrderBy(find => Math.Abs(find.TIER - tier)).First().ID;
        })];
    }

    /// <summary>
    /// Not stored: the list shown to the player and the one Reward checks are the same because the
    /// draw depends on luck, point and table alone.
    /// </summary>
    internal static int[] InChest(Expedition mist, int point) => Draw(mist, mist.At(point, MistExpeditionKind.Chest), 1);

    private static void Reward(Expedition mist, int point, int find)
    {
        // The point he stands on can only be a chest here, and taking the find passes it. Any
        // other number is looked up among the points already passed.
        if (point != 0 && point == mist.Point)
        {
            if (!InChest(mist, point).Contains(find)) throw new Refusal(Refusal.BadRequest, "That does not lie in the chest.");
            mist.Pass(point);
            mist.Take(find);
            return;
        }
        if (mist.Now.At("road", Text(point)) is not { } passed || passed.Int("reward") == 1)
            throw new Refusal(Refusal.NotNow, "No reward waits there.");
        var offered = passed.Children("finds").Select(offer => offer.Value.Int()).ToList();
        // Checked before anything is marked, so a wrong pick leaves the reward open. With nothing
        // offered, the reward is only marked as taken and no find is given.
        if (offered.Count > 0 && !offered.Contains(find)) throw new Refusal(Refusal.BadRequest, "That was not found there.");
        passed.Set(1, "reward");
        passed.Set(find, "taken");
        if (offered.Count > 0) mist.Take(find);
    }

    public static void Revive(Expedition mist)
    {
        if (mist.HasTroops) throw new Refusal(Refusal.NotNow, "Somebody is still on his feet.");
        // The count includes this use, so revival number Revivals still goes through and the next
        // is refused.
        if (mist.Now.Add(1, "revived") > MistRules.Revivals) throw new Refusal(Refusal.NotNow, "No feather helps a third time.");
        mist.Player.SpendItem(MistRules.Feather);
        mist.Recover();
    }

    private static HashObject Improve(Expedition mist, int with, IReadOnlyList<int> which)
    {
        var table = mist.Tables.Get<GDS_ExpeditionBuff>();
        // Arrive fights with the finds held at that time, so they must not change after March has
        // checked the troop limit against them.
        if (mist.Now["fight"] != null) throw new Refusal(Refusal.NotNow, "A fight is under way.");
        if (table.GetItemById(with) is not { } tool || which.Count == 0) throw new Refusal(Refusal.BadRequest, "Nothing is improved by that.");
        // Two tools with a value of 3 allow 6 uses in all. With 4 used, asking for 3 more makes 7
        // and is refused; a tool he does not hold allows none.
        var uses = mist.Finds.GetValueOrDefault(with) * (int)MistRules.Value(tool);
        if (mist.Now.Add(which.Count, "used", Text(with)) > uses) throw new Refusal(Refusal.NotNow, "It can't be used so often.");
        // Finds are looked up anew for each entry, so naming the same one twice needs two of it,
        // and a find just gained can be improved further in the same call.
        foreach (var id in which)
        {
            if (mist.Finds.GetValueOrDefault(id) < 1 || table.GetItemById(id) is not { } find || !MistRules.CanImprove(tool, find) || find.UPGRADE_TARGET == 0)
                throw new Refusal(Refusal.BadRequest, "That can't be improved.");
            mist.Take(id, -1);
            mist.Take(find.UPGRADE_TARGET);
        }
        return mist.Told();
    }
}
