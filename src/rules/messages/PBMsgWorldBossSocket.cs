using System.Globalization;

namespace Highmarch.Rules;

// Bosses come one by one and in the list of all. Both become this record.
public sealed partial class PBMsgWorldBossSocket
{
    /// <summary>Names the boss: two records of one tile are the same.</summary>
    public string TileKey => $"{xCoord}_{yCoord}";

    /// <summary>Whether the beast is neither dead nor gone.</summary>
    public bool IsAlive => status is not (0 or 4);

    /// <summary>The health that is left, such as "99.5%".</summary>
    public string HealthText => (Math.Max(blood, 0) / 100m).ToString("0.##", CultureInfo.InvariantCulture) + "%";

    /// <summary>Whether a march from that tile meets the side that the boss faces.</summary>
    public bool IsHitInFront(int marchX, int marchY)
    {
        var (x, y) = direction switch { 2 => (-1, 0), 4 => (0, -1), 6 => (1, 0), _ => (0, 1) };
        return x * (xCoord - marchX) + y * (yCoord - marchY) < 0;
    }

    /// <summary>Makes the message of one boss out of the list of all.</summary>
    public static PBMsgWorldBossSocket Of(PBMsgWorldBossInfo.PBMsgWorldBoss boss) => new()
    {
        bossId = boss.bossId,
        eventId = boss.eventId,
        bossTypeId = boss.bossTypeId,
        xCoord = boss.xCoord,
        yCoord = boss.yCoord,
        blood = boss.blood,
        direction = boss.direction,
        status = boss.status,
    };
}
