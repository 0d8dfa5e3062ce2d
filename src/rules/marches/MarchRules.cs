namespace Highmarch.Rules;

/// <summary>How fast marches are, and how long they take.</summary>
public static partial class MarchRules
{
    /// <summary>The fewest seconds that any march takes.</summary>
    public const int Shortest = 30;
    /// <summary>How fast nobody is.</summary>
    public const int Fastest = 65535;

    private const int Pace = 6000, ScoutSpeed = 2000;

    /// <summary>The slowest of the troops set the pace. Kinds that the table doesn't know slow nobody.</summary>
    public static double Speed(IEnumerable<(int Kind, long Count)> troops, MarchBonus bonus, GDS_Troop table)
    {
        float slowest = Fastest, last = 0;
        foreach (var (kind, count) in troops)
        {
            if (count <= 0 || table.GetItemById(kind) is not { } row) continue;
            last = bonus.AtWar ? row.AVA_SPEED : row.SPEED;
            var more = bonus.ByClass.GetValueOrDefault(row.Type);
            var speed = (1 + (more?.Ratio ?? 0)) * last + (more?.Number ?? 0);
            if (bonus.Gear.TryGetValue(kind, out var gear)) speed += (float)(gear * last);
            slowest = Math.Min(slowest, speed);
        }
        slowest *= bonus.Speed;
        return last <= 0 || bonus.BossPower is 0 or 1 ? slowest : last * MathF.Pow(slowest / last, bonus.BossPower);
    }

    /// <summary>Seconds from tile to tile, as the crow flies: the map has edges.</summary>
    public static long Time(int fromX, int fromY, int toX, int toY, double speed) =>
        speed <= 0 ? long.MaxValue / Pace : Math.Max(Shortest, (long)MathF.Ceiling((float)((double)Distance(fromX, fromY, toX, toY) * Pace / speed)));

    /// <summary>By how much relief stations help a march: those who fight or gather get nothing of them.</summary>
    public static float Relief(int marchType, int level) =>
        marchType is Constant.MarchType.ATTACK or Constant.MarchType.COLLECT or Constant.MarchType.COLLECT_RESOURCE ? 0 : 0.5f * level;

    /// <summary>How long scouts take: they are all equally fast.</summary>
    public static long ScoutTime(int fromX, int fromY, int toX, int toY) => Time(fromX, fromY, toX, toY, ScoutSpeed);

    /// <summary>The way to a boss or a place of the campaign takes its own time, whatever the distance.</summary>
    public static long LevelTime(long seconds, float faster) => (long)(seconds / (1 + faster));

    private static float Distance(int fromX, int fromY, int toX, int toY)
    {
        var (x, y) = (fromX - toX, fromY - toY);
        return MathF.Sqrt(x * x + y * y);
    }
}
