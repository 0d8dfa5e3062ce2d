namespace Highmarch.Realm;

/// <summary>An army for a place that is not on the land, as its ruler has put it together in a message.</summary>
internal static class MarchParty
{
    private const int MostHeroes = 20, Kinds = 100;

    /// <summary>Sends an army out. If anything that it takes is missing, the request is refused and nothing is taken.</summary>
    public static Outgoing Leave(Call call, PBMsgReqPve asked, int type, DataTable.PveLevel level)
    {
        var (turn, player, tables) = (call.Turn, call.Player, call.Realm.Tables);
        var city = player.City(asked.cityId);
        if (Outgoing.All(player).Any(march => Campaign.Is(march.Type))) throw new Refusal(Refusal.NotNow, "The last army is not back yet.");
        if (asked.units.Count > Kinds || asked.heroId.Count > MostHeroes || asked.buffItemId.Count > MarchItems.Count)
            throw new Refusal(Refusal.BadRequest, "That is too much for one army.");
        if (asked.units.Exists(count => count < 0)) throw new Refusal(Refusal.BadRequest, "A count is never negative.");
        var troops = asked.units
            .Select((count, i) => (Kind: i + 1, Count: (long)count))
            .Where(troop => troop.Count > 0 && !TroopRules.IsDefence(troop.Kind))
            .ToDictionary(troop => troop.Kind, troop => troop.Count);
        if (troops.Count == 0) throw new Refusal(Refusal.BadRequest, "No troops are chosen.");
        if (player.Seed.At("knights", city.Key, "knt" + Text(asked.knightId)) is not { } leader)
            throw new Refusal(Refusal.BadRequest, "A knight leads each army.");

        var items = MarchOrder.TakeItems(player, [.. asked.buffItemId.Where(item => item > 0)]);
        var place = asked.marchId > 0 ? asked.marchId : Departure.FreePlace(city);      // heroes are bound to it
        var flames = MarchHeroes.Room(tables, city, call.Now);
        var heroes = MarchHeroes.Take(call.Now, city, place, asked.heroId);
        var bonuses = new Bonuses(tables, city, call.Now);
        var (size, own) = (troops.Values.Sum(), bonuses.MarchRoom + GearStore.Of(turn, player).Followers(leader) + flames);
        var room = own + items.Sum(item => (long)item.Room);
        if (size > room) throw new Refusal(Constant.ErrorCode.TooManyTroops, $"{room} can march together.");
        MarchOrder.LeaveSpareRoom(player, size - own, items);

        var party = new Party(player.Id, city.Id, city.Entry.Int("a2"), city.Entry.Int("a3"), troops, asked.knightId, heroes, place);
        var id = Marches.Leave(turn, type, party, call.Now + bonuses.CampaignWay(level.MARCH_TIME));
        var march = Outgoing.Of(player, id)!;
        march.Record.Set(type == Constant.MarchType.ALLIANCEBOSS ? level.ID : -1, "toTileId");
        march.Record.Set(level.ID, Campaign.Target);
        if (items.Count > 0) march.Record.Set(string.Join(',', items.Select(item => item.Id)), "buffItems");
        turn.Plan(Marches.Event, id, march.Arrival);
        News.Forget(player, "city_unit_count");         // the client takes them away by itself, and must hear when they are back
        return march;
    }

    /// <summary>An army with all that helps it; against bosses some things help that do not help elsewhere.</summary>
    public static Contender Strong(Turn turn, Outgoing march, bool boss)
    {
        var strong = Luck.Strengthen(turn, march, Garrison.Strong(turn, march));
        return boss ? strong with { Attack = strong.Attack + march.Items.Where(item => item.Bosses).Sum(item => item.Attack) } : strong;
    }

    /// <summary>The might of all troops of that army which fell.</summary>
    public static long Felled(Tables tables, Fighter fighter) =>
        fighter.Troops.Sum(troop => (troop.Value.Fought - troop.Value.Survived) * (tables.Get<GDS_Troop>().GetItemById(troop.Key)?.MIGHT ?? 0));
}
