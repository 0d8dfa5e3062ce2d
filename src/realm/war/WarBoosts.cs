using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

/// <summary>What makes a side stronger on the field: skills of the alliance, things that its rulers have used, tiles that it holds.</summary>
internal sealed class WarBoosts : IArea
{
    private const string Kept = "warBoosts";
    private const int ByAlliance = 1, ByThings = 2, ByTiles = 3;

    /// <summary>The kinds of tiles that make a side stronger. Each is the number of its boost, too.</summary>
    private static readonly int[] tiles = [TILE_TYPE_AVA_ATTACK, TILE_TYPE_AVA_LIFE, TILE_TYPE_AVA_SPEED, TILE_TYPE_AVA_ATTACK_REDUCE, TILE_TYPE_AVA_LIFE_REDUCE];

    public void Open(Endpoints at) => at.AddMessage<PBMsgReqAVAItemUse, PBMsgAvaBuffList>("avaBuffList.php", (call, _) =>
    {
        var (side, list) = (War.BandOf(call.Turn, call.Player), new PBMsgAvaBuffList());
        if (Field.Of(call.Turn, side) is not { } field || field.SideOf(call.Player.Id) != side) return null;
        list.myBuffList.AddRange(Of(call.Turn, field, side, call.Player));
        list.enemyBuffList.AddRange(Of(call.Turn, field, field.Enemy(side), null));
        return list;
    });

    private static IEnumerable<PBMsgAvaBuffList.BuffItem> Of(Turn turn, Field field, int side, Player? player)
    {
        foreach (var skill in Skills(turn, side)) yield return new() { buffId = skill.ID, from = ByAlliance };
        foreach (var (_, used) in player?.Own.Children(Kept) ?? [])
            if (used.Long("end") > turn.Now) yield return new() { buffId = used.Int("id"), from = ByThings, endTime = used.Long("end") };
        foreach (var tile in tiles)
            for (var i = field.Count(side, tile); i > 0; i--) yield return new() { buffId = tile, from = ByTiles };
    }

    private static IEnumerable<DataTable.Buff> Skills(Turn turn, int band)
    {
        var (skills, boosts) = (turn.Realm.Tables.Get<GDS_AllianceSkill>(), turn.Realm.Tables.Get<GDS_Buff>());
        foreach (var (skill, level) in Charters.Ledger(turn, band).Children(BandSkills.Kept))
            if (skills.GetItemById(skill, Text(level.Int())) is { } row && boosts.GetItemById(row.BUFF_ID) is { SCENE: (int)BuffScene.Ava } boost) yield return boost;
    }

    /// <summary>
    /// All that his client is told of, put together: ratios by what they are about and by class of troops; class 0 stands for all. A skill
    /// of the alliance makes each tile worth more.
    /// </summary>
    public static ILookup<(BuffTarget Target, int TroopClass), double> Sums(Field field, int side, Player player)
    {
        var boosts = field.Turn.Realm.Tables.Get<GDS_Buff>();
        var running = Of(field.Turn, field, side, player)
            .Select(told => (Row: boosts.GetItemById(told.buffId) ?? new(), IsTile: told.from == ByTiles))
            .ToList();
        var raise = running.Where(boost => boost.Row.VALUE_TYPE == (int)BuffValueType.Thethousand).Sum(boost => boost.Row.VALUE / 10000.0);
        return running
            .Where(boost => boost.Row.VALUE_TYPE == (int)BuffValueType.Percent)
            .ToLookup(boost => ((BuffTarget)boost.Row.TARGET, BuffSubtarget.Parse(boost.Row.SUB_TARGET)?.Id ?? 0), boost => boost.Row.VALUE / 100.0 + (boost.IsTile ? raise : 0));
    }

    /// <summary>The player has used a thing: its boost lasts so many seconds longer.</summary>
    public static void Prolong(Turn turn, Player player, int boost, int seconds)
    {
        var key = Text(boost);
        player.Own.Set(Tree.Of(("id", boost), ("end", Math.Max(turn.Now, player.Own.Long(Kept, key, "end")) + seconds)), Kept, key);
    }

    public static long End(Player player, int boost) => player.Own.Long(Kept, Text(boost), "end");
}
