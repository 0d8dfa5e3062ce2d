namespace Highmarch.Rules;

// How much marches carry.
public static partial class MarchRules
{
    public static long Load(IEnumerable<(int Kind, long Count)> troops, MarchBonus bonus, GDS_Troop table) =>
        troops.Sum(troop => troop.Count <= 0 ? 0 : (long)LoadOf(troop.Kind, troop.Count, bonus, table));

    /// <summary>
    /// How many of each kind to send for what lies at the target: as many as carry it away, and one unit more, taken in the
    /// order given, as far as there are any and the march has room.
    /// </summary>
    public static long[] Carriers(IReadOnlyList<(int Kind, long Owned)> troops, long amount, long room, MarchBonus bonus, GDS_Troop table)
    {
        var chosen = new long[troops.Count];
        var left = amount + 1;
        for (var i = 0; i < chosen.Length && left > 0 && room > 0; i++)
        {
            var (kind, owned) = troops[i];
            if (table.GetAttributeFromAttrType("u", kind, Constant.TroopAttrType.LOAD) < 1) continue;
            var each = LoadOf(kind, 1, bonus, table);
            var need = Math.Min(Math.Max(1, (long)Math.Ceiling(left / (double)each)), room);
            chosen[i] = Math.Clamp(owned, 0, need);
            room -= chosen[i];
            left = owned < need ? left + 1 - (long)(each * chosen[i]) : 0;
        }
        return chosen;
    }

    private static float LoadOf(int kind, long count, MarchBonus bonus, GDS_Troop table)
    {
        var plain = count * table.GetAttributeFromAttrType("u", kind, Constant.TroopAttrType.LOAD);
        return ((1 + bonus.Load) * plain + bonus.LoadNumber) / (bonus.Weight <= 0 ? 1 : bonus.Weight);
    }
}
