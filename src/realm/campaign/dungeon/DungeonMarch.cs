using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>A player's march into the dungeon. It fights whoever stands there when it comes, and everybody who looks is told.</summary>
internal static class DungeonMarch
{
    private const string Lost = "dungeonLost", Round = "round";

    public static PBMsgPveMarchInfo Send(Call call, PBMsgReqPve asked)
    {
        var dungeon = Dungeon.Of(call.Turn, Membership.Of(call).Band);
        CheckOpen(call.Turn, dungeon);
        if (asked.levelId != dungeon.Level || asked.layerId != dungeon.Layer + 1 || dungeon.IsCleared)
            throw new Refusal(Constant.ErrorCode.OtherHead, "Your alliance fights somewhere else by now.");
        if (dungeon.HasFailed) throw new Refusal(Constant.ErrorCode.HeadHasWithdrawn, "This boss has withdrawn.");
        dungeon.Visit(call.Player.Id);
        return Campaign.Leave(call, asked, MarchType.ALLIANCEBOSS, call.Realm.Tables.Get<GDS_PveLevel>().GetItemById(asked.levelId)!);
    }

    public static void CheckOpen(Turn turn, Dungeon dungeon)
    {
        if (!dungeon.Round.IsOpen(turn.Now)) throw new Refusal(Constant.ErrorCode.DungeonIsClosed, "The dungeon is closed.");
    }

    public static void Arrive(Turn turn, Outgoing march)
    {
        var (player, tables) = (march.City.Player, turn.Realm.Tables);
        var dungeon = Bands.Of(turn, player.Id).Band is > 0 and var band ? Dungeon.Of(turn, band) : null;
        if (dungeon == null || !dungeon.Round.IsOpen(turn.Now) || dungeon.IsCleared || dungeon.HasFailed)
        {
            Marches.Home(turn, march.Id);
            return;
        }
        var (level, factor) = (tables.Get<GDS_PveLevel>().GetItemById(dungeon.Level)!, DungeonPlan.Factor(dungeon.Layer));
        var strong = MarchParty.Strong(turn, march, boss: true);
        var battle = BattleRules.Fight(tables.Get<GDS_Troop>(), [strong with { Attack = strong.Attack + dungeon.Boost / 1000.0 }], [new(dungeon.Monster.Army(turn.Now))]);
        var harm = battle.Won ? dungeon.Left : Math.Clamp(MarchParty.Felled(tables, battle.Defenders[0]), 1, Math.Max(1, dungeon.Left - 1));
        int[] finds = battle.Won ? [.. Campaign.Finds(turn, player, level)] : [];
        var loot = Campaign.Bring(turn, march.City, level, battle.Won ? factor : 0, finds);
        player.GiveItems(loot.Items);
        dungeon.Strike(player.Id, harm, finds);
        DungeonPrizes.Expect(turn, player.Id, dungeon.Round);
        if (battle.Won) Deeds.Done(turn, player, Deed.Victory);
        Reports.Fought(turn, march.Type, new Spot(-1, -1, 0, 0, 0, 0, 0), battle, loot,
            more: Tree.Of(("side0LevelName", tables.Get<GDS_PveBoss>().GetItemById(level.BOSS_ID)?.NAME ?? level.NAME), ("boxContent", Tree.Of(("reportUnixTime", turn.Now)))));
        var helps = Revivals.Helps(march);
        if (!helps) Mourn(player, march.City.Id, dungeon.Round, battle.Attackers[0]);
        Marches.Home(turn, march.Id, helps ? null : battle.Attackers[0]);
    }

    /// <summary>Notes the troops that were lost in the dungeon and don't lie wounded at home. When it closes, half of them find the way out.</summary>
    private static void Mourn(Player player, int city, DungeonRound round, Fighter army)
    {
        foreach (var (kind, fate) in army.Troops)
            if (fate.Fought - fate.Survived - fate.Wounded is > 0 and var lost) player.Own.Add(lost, Lost, Text(city), Text(kind));
        player.Own.Set(round.End, Lost, Round);
    }

    /// <summary>The city is gone, and so are its troops who would have come back.</summary>
    public static void Forget(Player player, int city) => player.Own[Lost]?.Remove(Text(city));

    public static bool Returns(Player player, long now) => Missing(player).Any() && player.Own.Long(Lost, Round) <= now;

    public static PBMsgWorldMapReturnTroop? TellLost(Player player) => Tell(Missing(player), 1);

    /// <summary>Half of the lost are in the ranks again; the client counts them at this answer.</summary>
    public static PBMsgWorldMapReturnTroop? Return(Call call)
    {
        if (!Returns(call.Player, call.Now)) return null;
        var (lost, told) = (Missing(call.Player).ToList(), Tell(Missing(call.Player), 2));
        foreach (var (city, kind, count) in lost)
            if (call.Player.Cities.Contains(city)) new Army(call.Realm.Tables, call.Player.City(city)).Add(kind, count / 2);
        call.Player.Own.Remove(Lost);
        return told;
    }

    private static IEnumerable<(int City, int Kind, long Count)> Missing(Player player) =>
        from city in player.Own.Children(Lost).Where(city => city.Key != Round)
        from troop in city.Value.Children()
        select (Progress.Number(city.Key), Progress.Number(troop.Key), troop.Value.Long());

    private static PBMsgWorldMapReturnTroop? Tell(IEnumerable<(int City, int Kind, long Count)> lost, int share)
    {
        var told = new PBMsgWorldMapReturnTroop();
        foreach (var city in lost.Where(troop => troop.Count / share > 0).GroupBy(troop => troop.City))
        {
            told.cityInfo.Add(new() { cityId = city.Key });
            told.cityInfo[^1].troop.AddRange(city.Select(troop => new PBMsgWorldMapReturnTroop.unit { unitId = troop.Kind, num = (int)(troop.Count / share) }));
        }
        return told.cityInfo.Count > 0 ? told : null;
    }
}
