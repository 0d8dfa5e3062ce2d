/*
 * Keeps the clients' picture of the beast up to date. Its state changes by the clock as well as by
 * players' blows, so Tell runs on each beat and also after an army's battle, and sends only when
 * the message differs from the last one told. TellRaids does the same for the neighbours' marches.
 * What was told last is held in the realm's one WorldBossNews object, which the static methods
 * fetch from the realm. List answers a client that asks for everything at once.
 */
namespace Highmarch.Realm;

/// <summary>Tells all who play how the great beast fares, whenever that has changed.</summary>
internal sealed class WorldBossNews : IArea
{
    private const int Near = 12;

    /// <summary>
    /// Null while no beast was on the map at the last telling.
    /// </summary>
    private PBMsgWorldBossSocket? told;
    /// <summary>The neighbours' armies that were told of, and what they did then.</summary>
    private readonly Dictionary<int, int> raids = [];

    public void Open(Endpoints at)
    {
        at.AddHost(new WorldBossHost());
        at.AddMessage("getWorldBossList.php", call => List(call.Turn));
        // Raids are shown to those who look at most 12 tiles from the beast on both axes, however
        // far off the army itself still is.
        at.AddMarches((turn, _, x, y) =>
            WorldBoss.Now(turn) is { } boss && Math.Abs(boss.Place.X - x) <= Near && Math.Abs(boss.Place.Y - y) <= Near ? Raids(turn, boss) : []);
        at.AddBeat(Tell);
        at.AddBeat(TellRaids);
    }

    /// <summary>Whoever looks at the beast sees who sets out against it, and who turns home.</summary>
    private static void TellRaids(Turn turn)
    {
        var raids = turn.Realm.Of<WorldBossNews>().raids;
        // Last, not Now: a fallen beast leaves the map after a while, but armies that struck it
        // may still be on their way home.
        var now = WorldBoss.Last(turn) is { } boss ? Raiders.Marches(turn, boss).ToList() : [];
        foreach (var march in now)
            if (raids.GetValueOrDefault(march.marchId) != march.marchStatus) MapNews.Passes(turn, march);
        // Filled anew each time, so armies that are home drop out. Their ids return with later
        // blows of the same ruler and must then count as news.
        raids.Clear();
        foreach (var march in now) raids[march.marchId] = march.marchStatus;
    }

    public static void Tell(Turn turn)
    {
        var (news, now) = (turn.Realm.Of<WorldBossNews>(), WorldBoss.Now(turn)?.Message());
        var last = news.told;
        // Two nulls are the same as well, so past this line at least one of the two messages
        // exists.
        if (Same(last, now)) return;
        news.told = now;
        // The old beast has left or another has taken its place: clients hear that it is gone
        // before they hear of a new one.
        if (last != null && last.bossId != now?.bossId) Send(turn, Left(last));
        if (now != null) Send(turn, now);
        var (x, y) = ((now ?? last)!.xCoord, (now ?? last)!.yCoord);
        // The tile changes only when a beast comes or goes. Wounds, moods and turns are told by
        // the message alone.
        if (last?.bossId != now?.bossId) turn.Map.Changed(x, y);
    }

    private static void Send(Turn turn, PBMsgWorldBossSocket boss)
    {
        var message = boss.ToBytes();
        // A player can have several lines open, but is told once.
        foreach (var player in turn.Realm.Push.Lines.Select(line => line.PlayerId).Distinct())
            turn.TellOpenly(player, PushStream.WorldBoss, message);
    }

    /// <summary>
    /// Compares what can change for one beast, and its number. The event's id is left out because
    /// Message gives it the same value as the beast's.
    /// </summary>
    private static bool Same(PBMsgWorldBossSocket? one, PBMsgWorldBossSocket? other) =>
        (one?.bossId, one?.blood, one?.status, one?.direction, one?.xCoord) == (other?.bossId, other?.blood, other?.status, other?.direction, other?.xCoord);

    private static PBMsgWorldBossSocket Left(PBMsgWorldBossSocket boss) => new()
    {
        bossId = boss.bossId, eventId = boss.eventId, bossTypeId = boss.bossTypeId,
        xCoord = boss.xCoord, yCoord = boss.yCoord, direction = boss.direction, status = WorldBoss.Gone,
    };

    private static PBMsgWorldBossInfo? List(Turn turn)
    {
        if (WorldBoss.Now(turn) is not { } boss) return null;
        var list = new PBMsgWorldBossInfo();
        var told = boss.Message();
        list.bossList.Add(new()
        {
            bossId = told.bossId, eventId = told.eventId, bossTypeId = told.bossTypeId, xCoord = told.xCoord,
            yCoord = told.yCoord, blood = told.blood, direction = told.direction, status = told.status,
        });
        // The neighbours' raids exist only as reckoned by Raiders, so they are joined here with
        // the marches near the beast that bear a beast's number.
        list.marchList.AddRange(Raids(turn, boss)
            .Concat(Marches.Near(turn, told.xCoord, told.yCoord, 0).Where(march => march.worldBossId > 0))
            .Select(march => new PBMsgWorldBossInfo.PBMsgMarch
            {
                marchId = march.marchId, fromPlayerId = march.fromPlayerId,
                fromX = march.fromX, fromY = march.fromY, toX = march.toX, toY = march.toY,
                marchType = march.marchType, marchStatus = march.marchStatus,
                startTimeStamp = march.startTimeStamp, endTimeStamp = march.endTimeStamp, oneWayTime = march.oneWayTime,
                worldBossId = march.worldBossId, isWin = march.isWin, rallyId = march.rallyId,
                fromAllianceId = march.fromAllianceId, toAllianceId = march.toAllianceId,
            }));
        return list;
    }

    private static IEnumerable<PBMsgMarchInfo> Raids(Turn turn, WorldBoss boss) => Raiders.Marches(turn, boss);
}
