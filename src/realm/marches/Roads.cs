using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm;

/// <summary>The players' armies that are out, and those on their way to players, as the map was told of them last.</summary>
internal sealed class Roads
{
    /// <summary>Under this number stand the armies of all who don't play.</summary>
    private const int Others = 0;
    /// <summary>Where a rally has set out: in the record of each army that went with it.</summary>
    public const string StartX = "rallyX", StartY = "rallyY";

    /// <summary>By ruler, so that the map need not ask every player for his; null until somebody looks at it.</summary>
    private Dictionary<int, List<PBMsgMarchInfo>>? told;

    /// <summary>All whose way leads through the square that reaches so far around the place.</summary>
    public static List<PBMsgMarchInfo> Near(Turn turn, int x, int y, int reach)
    {
        var told = turn.Realm.Of<Roads>().told ??=
            turn.Realm.Players.All.Select(player => (player.Id, Armies: Of(player))).Where(ruler => ruler.Armies.Count > 0).ToDictionary(ruler => ruler.Id, ruler => ruler.Armies);
        var rulers = told.Keys.Union(turn.Met.Select(player => player.Id)).Select(turn.Realm.Players.Find).OfType<Player>();
        return
        [
            .. rulers.SelectMany(Of).Concat(Visitors(turn))
                .Where(march => Travellers.Crosses((march.fromX, march.fromY), (march.toX, march.toY), x, y, reach))
                .Select(march => Fill(turn, march)),
        ];
    }

    /// <summary>The armies that come from one of these tiles, or go there, as they were before this turn; but whose friends they are is told as it is now.</summary>
    public static List<PBMsgMarchInfo> Between(Turn turn, IReadOnlySet<(int X, int Y)> tiles) =>
    [
        .. (turn.Realm.Of<Roads>().told ?? []).Values.SelectMany(armies => armies)
            .Where(march => tiles.Contains((march.fromX, march.fromY)) || tiles.Contains((march.toX, march.toY)))
            .Select(march => Fill(turn, march)),
    ];

    /// <summary>What has become of armies in this turn: how each was told of before, and how it is now. Null for one that is not out.</summary>
    public static List<(PBMsgMarchInfo? Before, PBMsgMarchInfo? Now)> Changes(Turn turn)
    {
        var changes = new List<(PBMsgMarchInfo? Before, PBMsgMarchInfo? Now)>();
        if (turn.Realm.Of<Roads>().told is not { } told) return changes;
        foreach (var player in turn.Met) Compare(player.Id, Of(player));
        if (turn.HasRead(Marches.File)) Compare(Others, [.. Visitors(turn)]);
        return changes;

        void Compare(int ruler, List<PBMsgMarchInfo> now)
        {
            var before = told.GetValueOrDefault(ruler) ?? [];
            if (before.Select(Leg).SequenceEqual(now.Select(Leg))) return;
            foreach (var id in before.Concat(now).Select(march => march.marchId).Distinct())
            {
                var (old, other) = (before.Find(march => march.marchId == id), now.Find(march => march.marchId == id));
                if (old == null || other == null || Leg(old) != Leg(other)) changes.Add((old, other));
            }
            turn.Tell(_ =>       // not before it is kept
            {
                if (now.Count > 0) told[ruler] = now;
                else told.Remove(ruler);
            });
        }
    }

    private static (int, int, int, int, int, int, int) Leg(PBMsgMarchInfo march) =>
        (march.marchId, march.marchType, march.marchStatus, march.startTimeStamp, march.endTimeStamp, march.toX, march.toY);

    private static List<PBMsgMarchInfo> Of(Player player) => [.. Outgoing.All(player).Where(march => march.To.X > 0).Select(march => Seen(Plain(march)))];

    private static IEnumerable<PBMsgMarchInfo> Visitors(Turn turn) => Visitor.All(turn).Select(army => Seen(Plain(army)));

    /// <summary>How others see it: who waits with a rally stands still.</summary>
    private static PBMsgMarchInfo Seen(PBMsgMarchInfo march)
    {
        if (march.marchStatus == MarchStatus.RALLYING) march.marchStatus = MarchStatus.RALLY_WAITING;
        return march;
    }

    public static PBMsgMarchInfo Message(Turn turn, Outgoing march) => Fill(turn, Plain(march));

    public static PBMsgMarchInfo Message(Turn turn, Visitor army) => Fill(turn, Plain(army));

    private static PBMsgMarchInfo Plain(Outgoing march)
    {
        var (home, record) = (march.GoesHome, march.Record);
        var (start, end) = home ? (march.Arrival, march.Home) : (record.Long("marchUnixTime"), march.Arrival);
        return Plain(march.Party, march.To, record, new()
        {
            marchType = march.Type, marchStatus = home ? MarchStatus.RETURNING : march.Status, startTimeStamp = (int)start, endTimeStamp = (int)end,
            oneWayTime = (int)(march.Home - march.Arrival),
            isWin = !record.Contains("winner") ? 3 : record.Int("winner") == 1 ? 1 : 2,
            rallyId = record.Int("rallyId"), worldBossId = record.Int("worldBossId"),
            fromPlayerSkinId = Skins.OfMarches(march.City.Player),
        });
    }

    private static PBMsgMarchInfo Plain(Visitor army) => Plain(army.Party, army.To, army.Record, new()
    {
        marchType = army.Type, marchStatus = army.Status, startTimeStamp = army.Record.Int("start"), endTimeStamp = army.Record.Int("end"),
        oneWayTime = army.Record.Int("end") - army.Record.Int("start"), isWin = 3, rallyId = army.Record.Int("rally"),
    });

    private static PBMsgMarchInfo Plain(Party army, (int X, int Y) to, HashObject record, PBMsgMarchInfo message)
    {
        (message.marchId, message.fromPlayerId) = (army.March, army.Ruler);
        var (from, goal) = ((army.X, army.Y), to);
        if (message.IsRally)
        {
            // No map turns a rally round: each leg is told with its own start, goal and time.
            if (message.marchStatus == MarchStatus.RETURNING) (from, goal) = (to, from);
            else if (message.marchStatus == MarchStatus.OUTBOUND && record.Contains(StartX)) from = (record.Int(StartX), record.Int(StartY));
            message.oneWayTime = message.endTimeStamp - message.startTimeStamp;
        }
        ((message.fromX, message.fromY), (message.toX, message.toY)) = (from, goal);
        return message;
    }

    /// <summary>Adds whose friends they are.</summary>
    public static PBMsgMarchInfo Fill(Turn turn, PBMsgMarchInfo march)
    {
        march.fromAllianceId = Bands.Of(turn, march.fromPlayerId).Band;
        var (x, y) = march is { IsRally: true, marchStatus: MarchStatus.RETURNING } ? (march.fromX, march.fromY) : (march.toX, march.toY);     // the enemy's
        march.toAllianceId = Land.At(turn, x, y) is { Ruler: > 0 } target ? Bands.Of(turn, target.Ruler).Band : 0;
        return march;
    }
}
