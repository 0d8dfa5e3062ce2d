namespace Highmarch.Rules;

// How many may go, and who should think twice.
public static partial class MarchRules
{
    /// <summary>Above this level camps are strongholds, whose levels count from 1 again. They can be attacked a few times a day.</summary>
    public const int HighestCamp = 10;
    /// <summary>From this level of the castle on carmot is gathered, and sent from city to city.</summary>
    public const int CastleForCarmot = 22;
    /// <summary>From this level of the castle on armies gather all other goods.</summary>
    public const int CastleForGoods = 10;

    /// <summary>The most troops of one march: the rally spot's room with its boost, and what is added as it stands.</summary>
    public static long TroopLimit(int room, float boost, params ReadOnlySpan<long> more)
    {
        var limit = (long)((1 + boost) * room);
        foreach (var troops in more) limit += troops;
        return limit;
    }

    /// <summary>How many marches the troops need, as far as there are any free.</summary>
    public static int Marches(long troops, long limit, int free) =>
        troops < 1 ? 0 : limit < 1 ? free : (int)Math.Min((troops + limit - 1) / limit, free);

    public static long Might(IEnumerable<(int Kind, long Count)> troops, GDS_Troop table) =>
        troops.Sum(troop => troop.Count * table.GetTroopMight("u", troop.Kind));

    /// <summary>What should have a might of its own to be attacked: a camp or land of that level. 0 when nothing is known of it.</summary>
    public static long MightToAttack(HashObject gameData, int tileType, int level) =>
        _Global.INT64(gameData.At(tileType == Constant.TileType.CITY ? "npcpowerlevels" : "wildpowerlevels", "l" + _Global.GetString(level)));

    /// <summary>Whether troops that camp on a plain bring enough to found a city there.</summary>
    public static bool CanFound(HashObject marches, int x, int y)
    {
        long settlers = 0, gold = 0;
        var goods = new long[4];
        foreach (var (_, city) in marches)
            foreach (var (_, march) in city)
            {
                if (_Global.INT32(march["marchStatus"]) != Constant.MarchStatus.DEFENDING) continue;
                if (_Global.INT32(march["toXCoord"]) != x || _Global.INT32(march["toYCoord"]) != y) continue;
                settlers += _Global.INT64(march["unit1Count"]);
                gold += _Global.INT64(march["gold"]);
                for (var i = 0; i < goods.Length; i++) goods[i] += _Global.INT64(march["resource" + (i + 1)]);
            }
        return settlers >= 250 && gold >= 10_000 && Array.TrueForAll(goods, amount => amount >= 10_000);
    }
}
