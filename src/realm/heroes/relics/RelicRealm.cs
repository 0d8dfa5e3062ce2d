/*
 * Answers the requests that list, make, wear, lock and feed relics, and hands out those that
 * players start with. Handlers open the caller's RelicStore and make their checks before they
 * spend or move anything. A relic lies either in the store or with a hero: Dress moves it between
 * the two, while Feed takes food from the store alone. Both answer with the hero's new values
 * through Told.
 */
namespace Highmarch.Realm;

/// <summary>Relics are made of things from the bag, worn by heroes, and fed to each other.</summary>
internal sealed class RelicRealm : IArea
{
    /// <summary>
    /// Wear and TakeOff are the values of act in a request; LastWorn is the highest TYPE of relic
    /// that a hero can wear.
    /// </summary>
    private const int FirstItem = Constant.ItemId.FirstRelic, Shard = Constant.ItemId.RelicShard, Sets = 6, FirstShards = 12, Wear = 1, TakeOff = 2, LastWorn = 1;

    public void Open(Endpoints at)
    {
        at.AddStart("relics", (_, player) =>
        {
            for (var place = 0; place < Hero.RelicPlaces; place++) player.GiveItem(FirstItem + place, 1);
            player.GiveItem(Shard, FirstShards);
        });
        at.AddStart("relicsOfAllSets", Collect, demo: true);
        at.Add("heroRelics.php", call => Tree.Of(("relicList", Tree.List(RelicStore.Of(call.Turn, call.Player).All))));
        at.Add("addRelic.php", Make);
        at.Add("heroRelicUpdate.php", Dress);
        at.Add("relicUpgrade.php", Feed);
        at.Add("changeRelicStatus.php", call =>
        {
            var status = call.Form.Int("status");
            if (status is not (RelicStore.Free or RelicStore.Locked)) throw new Refusal(Refusal.BadRequest, "A relic is free or locked.");
            // Need also finds relics that heroes wear, so these can be locked too. The lock counts
            // in Feed, which eats only free ones.
            RelicStore.Of(call.Turn, call.Player).Need(call.Form.Int("rid")).Set(status, "status");
            return null;
        });
    }

    /// <summary>A relic of each item.</summary>
    private static HashObject? Make(Call call)
    {
        var (store, item, count) = (RelicStore.Of(call.Turn, call.Player), call.Form.Int("iid"), (int)call.Form.Count("count", Limits.MostRelicsAtOnce));
        if (!call.Realm.Tables.Get<GDS_Relic>().relic_Diction.TryGetValue(item, out var kind))
            throw new Refusal(Refusal.BadRequest, $"Item {item} is no relic.");
        // All counts worn relics as well. Give knows no limit, so the check must stand here, and
        // before the items are spent: with room for 3, a count of 4 is refused whole.
        if (store.All.Count + count > RelicStore.Most) throw new Refusal(Constant.ErrorCode.NoRoomForRelics, "There is no room for more relics.");
        call.Player.SpendItem(item, count);
        // The sequence is lazy: each reading of it gives new relics, so it may be read only once.
        return Tree.Of(("relics", Tree.List(Enumerable.Range(0, count).Select(_ => store.Give(kind)))));
    }

    private static HashObject? Dress(Call call)
    {
        var (store, hero) = (RelicStore.Of(call.Turn, call.Player), HeroRealm.Named(call, call.Form.Long("heroId")));
        var (place, id, act) = (call.Form.Int("slot"), call.Form.Int("rid"), call.Form.Int("act"));
        if (place is < 1 or > Hero.RelicPlaces || act is not (Wear or TakeOff)) throw new Refusal(Refusal.BadRequest, "There is no such place.");
        if (hero.Status(call.Now) == HeroStatus.Marching) throw new Refusal(Refusal.NotNow, "The hero is on a march.");
        if (act == TakeOff && hero.RelicAt(place) != id) throw new Refusal(Refusal.NotNow, "This relic does not lie there.");
        // Stored looks only in the store, so a relic that some hero wears is refused here and must
        // be taken off first.
        var relic = act == Wear ? store.Stored(id) : null;
        // The var pattern matches null too, so a relic without a row is refused along with one for
        // another place or with a TYPE above LastWorn.
        if (relic != null && call.Realm.Tables.Get<GDS_Relic>().GetItemById(relic.Int("relicTypeId")) is var kind && (kind == null || kind.LIMIT != place || kind.TYPE > LastWorn))
            throw new Refusal(Refusal.BadRequest, "The relic belongs elsewhere.");
        // Serves both acts: what lies in the place goes back to the store, and for Wear the new
        // relic then leaves the store for the hero. A relic left in both would be listed twice by
        // All.
        if (hero.TakeOff(place) is { } old) store.Put(old);
        if (relic != null)
        {
            store.Remove(relic);
            hero.PutOn(place, relic);
        }
        var told = Told(hero);
        told.Set(hero.Flame.Lit, "destinyFlameCount");
        return Tree.Of(("heroBasic", told));
    }

    /// <summary>Feeds relics to another one. What is eaten is gone.</summary>
    private static HashObject? Feed(Call call)
    {
        var (store, tables, id) = (RelicStore.Of(call.Turn, call.Player), call.Realm.Tables, call.Form.Int("rid"));
        // The relic that grows may be worn, its food may not. Distinct keeps an id that is sent
        // twice from feeding twice.
        var (relic, food) = (store.Need(id), call.Form.List("oid", RelicStore.Most).Distinct().Select(store.Stored).ToList());
        var levels = tables.Get<GDS_RelicUpgrade>();
        if (food.Count == 0 || food.Contains(relic)) throw new Refusal(Refusal.BadRequest, "There is nothing to eat.");
        if (food.Exists(eaten => eaten.Int("status") != RelicStore.Free)) throw new Refusal(Refusal.NotNow, "A relic is locked.");
        if (relic.Int("level") >= levels.getRelicUpgradeMaxLevel(relic.Int("relicTypeId")))
            throw new Refusal(Refusal.NotNow, "The relic is grown.");
        foreach (var eaten in food) store.Remove(eaten);
        // Food counts by its type and level, not by the experience it has gathered, and gives 0
        // without a row. The sum is a long; Grow caps the total at the largest int.
        store.Grow(relic, food.Sum(eaten => (long)(levels.GetItemById(eaten.Int("relicTypeId"), eaten.Int("level"))?.PROVIDE_EXP ?? 0)));
        return Tree.Of(("relic", relic), ("hero", relic.Long("userHeroId") is > 0 and var wearer ? Told(HeroRealm.Named(call, wearer)) : null));
    }

    private static HashObject Told(Hero hero)
    {
        var strength = hero.Strength;
        return Tree.Of(("attack", strength.Attack), ("hp", strength.Health), ("load", strength.Load), ("crit", hero.Crit), ("critDMG", hero.CritDamage));
    }

    /// <summary>Relics of all sets; the first heroes wear some.</summary>
    private static void Collect(Turn turn, Player player)
    {
        var (store, tables) = (RelicStore.Of(turn, player), turn.Realm.Tables);
        // Two heroes at most: set 3 dresses the one at index 0 and set 4 the one at index 1, while
        // set 5 would need an index 2 and stays in the store.
        var heroes = Heroes.All(tables, player).Where(hero => !hero.IsStranger).Take(2).ToList();
        for (var set = 1; set <= Sets; set++)
            for (var copy = 0; copy < 3; copy++)
                for (var place = 1; place <= Hero.RelicPlaces; place++)
                {
                    // The kind is ten times the set plus the place: set 4, place 2 is kind 42.
                    // Give throws if there is no such kind.
                    var relic = store.Give(set * 10 + place);
                    if (copy == 0) store.Grow(relic, 700 * set);
                    if (copy > 0 || set - 3 is not (>= 0 and var at) || at >= heroes.Count) continue;
                    store.Remove(relic);
                    heroes[at].PutOn(place, relic);
                }
        player.GiveItem(Shard, 40);
    }
}
