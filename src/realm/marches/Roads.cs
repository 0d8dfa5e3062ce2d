using MarchStatus = Highmarch.Rules.Constant.MarchStatus;

namespace Highmarch.Realm;

/// <summary>The players' armies that are out, so that the map need not ask every player for his.</summary>
internal sealed class Roads
{
    private HashSet<int>? known;

    /// <summary>Lets those who look at the map see this march from now on.</summary>
    public static void Add(Turn turn, int march) => turn.Realm.Of<Roads>().known?.Add(march);

    /// <summary>All whose way leads through the square that reaches so far around the place.</summary>
    public static IEnumerable<PBMsgMarchInfo> Near(Turn turn, int x, int y, int reach)
    {
        var roads = turn.Realm.Of<Roads>();
        roads.known ??= [.. turn.Realm.Players.All.SelectMany(Outgoing.All).Select(march => march.Id)];
        foreach (var id in roads.known.ToList())
        {
            var player = turn.Realm.Players.Find(id / Outgoing.SlotsOfACity / Outgoing.CitiesOfARuler);
            if (player == null || Outgoing.Of(player, id) is not { } march) roads.known.Remove(id);
            else if (march.To.X > 0 && Message(turn, march) is var told && Passes(told, x, y, reach)) yield return told;
        }
        foreach (var visitor in Visitor.All(turn))
            if (Message(turn, visitor) is var told && Passes(told, x, y, reach)) yield return told;
    }

    public static PBMsgMarchInfo Message(Turn turn, Outgoing march)
    {
        var (home, record) = (march.GoesHome, march.Record);
        var (start, end) = home ? (march.Arrival, march.Home) : (record.Long("marchUnixTime"), march.Arrival);
        return Fill(turn, march.Party, march.To, new()
        {
            marchType = march.Type, marchStatus = home ? MarchStatus.RETURNING : march.Status, startTimeStamp = (int)start, endTimeStamp = (int)end,
            oneWayTime = (int)(march.Home - march.Arrival),
            isWin = !record.Contains("winner") ? 3 : record.Int("winner") == 1 ? 1 : 2,
            rallyId = record.Int("rallyId"), worldBossId = record.Int("worldBossId"),
            fromPlayerSkinId = turn.Player(march.Party.Ruler) is { } owner ? Skins.OfMarches(owner) : 0,
        });
    }

    public static PBMsgMarchInfo Message(Turn turn, Visitor army) => Fill(turn, army.Party, army.To, new()
    {
        marchType = army.Type, marchStatus = army.Status, startTimeStamp = army.Record.Int("start"), endTimeStamp = army.Record.Int("end"),
        oneWayTime = army.Record.Int("end") - army.Record.Int("start"), isWin = 3, rallyId = army.Record.Int("rally"),
    });

    private static PBMsgMarchInfo Fill(Turn turn, Party army, (int X, int Y) to, PBMsgMarchInfo message)
    {
        (message.marchId, message.fromPlayerId, message.fromAllianceId) = (army.March, army.Ruler, Bands.Of(turn, army.Ruler).Band);
        (message.fromX, message.fromY, message.toX, message.toY) = (army.X, army.Y, to.X, to.Y);
        message.toAllianceId = Land.At(turn, to.X, to.Y) is { Ruler: > 0 } target ? Bands.Of(turn, target.Ruler).Band : 0;
        return message;
    }

    private static bool Passes(PBMsgMarchInfo march, int x, int y, int reach) =>
        Travellers.Crosses((march.fromX, march.fromY), (march.toX, march.toY), x, y, reach);
}
