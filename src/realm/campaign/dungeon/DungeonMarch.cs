/*
 * Takes a ruler's army to the boss before whom his alliance stands, and settles the fight there.
 * Send checks the round, the level and the layer and leaves the rest of the departure to
 * Campaign.Leave. Arrive looks the dungeon up anew, since the alliance, the round or the boss may
 * have changed on the way. It then either turns the army round with its costs given back, or
 * fights, strikes the shared dungeon and sends the survivors home.
 */
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Realm;

/// <summary>A player's march into the dungeon. It fights whoever stands there when it comes, and everybody who looks is told.</summary>
internal static class DungeonMarch
{
    public static PBMsgPveMarchInfo Send(Call call, PBMsgReqPve asked)
    {
        var dungeon = Dungeon.Of(call.Turn, Membership.Of(call).Band);
        CheckOpen(call.Turn, dungeon);
        // The client counts layers from 1 and the dungeon from 0, so layerId 2 fits Layer 1.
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
            // The energy is that of the level the march was sent to, read from its own record,
            // because the dungeon may stand elsewhere by now or the ruler may have no alliance any
            // more.
            new Pools(tables, player, turn.Now).Give(tables.Get<GDS_PveLevel>().GetItemById(march.Record.Int(Campaign.Target))?.ENERGY ?? 0);
            Luck.GiveBack(march);
            Revivals.GiveBack(turn, march);
            InVain.Tell(turn, march, InVain.Closed);
            return;
        }
        // The army meets the boss of this moment, even when the one it was sent against has fallen
        // meanwhile.
        var (level, factor) = (tables.Get<GDS_PveLevel>().GetItemById(dungeon.Level)!, DungeonPlan.Factor(dungeon.Layer));
        var strong = MarchParty.Strong(turn, march, boss: true);
        var battle = BattleRules.Fight(tables.Get<GDS_Troop>(), [strong with { Attack = strong.Attack + dungeon.Boost / 1000.0 }], [new(dungeon.Monster.Army(turn.Now))]);
        // A victory takes all that is left. A lost battle counts at least 1 and leaves at least 1
        // where it can: with 500 left it counts from 1 to 499. The inner Math.Max keeps the upper
        // bound from falling below the lower one, on which Math.Clamp would throw.
        var harm = battle.Won ? dungeon.Left : Math.Clamp(MarchParty.Felled(tables, battle.Defenders[0]), 1, Math.Max(1, dungeon.Left - 1));
        int[] finds = battle.Won ? [.. Campaign.Finds(turn, player, level)] : [];
        var loot = Campaign.Bring(turn, march.City, level, battle.Won ? factor : 0, finds);
        player.GiveItems(loot.Items);
        dungeon.Strike(player.Id, harm, finds);
        DungeonPrizes.Expect(turn, player.Id, dungeon.Round);
        battle = Revivals.Heal(march, battle);
        Reports.Fought(turn, march.Type, new Spot(-1, -1, 0, 0, 0, 0, 0), battle, loot,
            more: Tree.Of(("side0LevelName", tables.Get<GDS_PveBoss>().GetItemById(level.BOSS_ID)?.NAME ?? level.NAME), ("boxContent", Tree.Of(("reportUnixTime", turn.Now)))));
        Fallen.OfDungeon.Note(player, battle.Attackers[0], dungeon.Round.End);
        Marches.Home(turn, march.Id, battle.Attackers[0]);
    }

    /// <summary>Whether half of those who fell here find the way out: the dungeon has closed.</summary>
    public static bool Returns(Player player, long now) => Fallen.OfDungeon.HomeOf(player) <= now;
}
