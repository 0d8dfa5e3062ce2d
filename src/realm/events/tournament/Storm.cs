namespace Highmarch.Realm;

/// <summary>
/// How a fight for a tile is seen from afar: the losses are told in a few steps, so that the fire there grows. Clients show with each step
/// how things stood at the one before; so the last comes twice.
/// </summary>
internal sealed class Storm
{
    private const int Steps = 4, Pause = 4;

    private readonly Dictionary<int, (PBMsgWorldMapSocket News, long From, int Step, long Due)> fires = [];

    /// <summary>All who look at the tile see from now on how it loses its defenders. A second fight there takes the first one's place.</summary>
    /// <param name="from">What stood there before the fight. The news tell what stands there now.</param>
    public static void Begin(Turn turn, PBMsgWorldMapSocket news, long from)
    {
        turn.Realm.Of<Storm>().fires[news.tileId] = (news, from, 1, turn.Now + Pause);
        Tell(turn, news, from, 1);
    }

    /// <summary>Tells the next step of each fight that is due. Nothing of this is kept: it only looks well.</summary>
    public static void Beat(Turn turn)
    {
        var fires = turn.Realm.Of<Storm>().fires;
        foreach (var (tile, (news, from, step, due)) in fires.ToList())
        {
            if (due > turn.Now) continue;
            if (step < Steps) fires[tile] = (news, from, step + 1, turn.Now + Pause);
            else fires.Remove(tile);
            Tell(turn, news, from, Math.Min(step + 1, Steps));
        }
    }

    private static void Tell(Turn turn, PBMsgWorldMapSocket news, long from, int step)
    {
        var left = from - (from - news.curHP) * step / Steps;
        MapNews.Tell(turn, news.xcoord, news.ycoord, PushStream.Tournament, new PBMsgWorldMapSocket
        {
            tileId = news.tileId, xcoord = news.xcoord, ycoord = news.ycoord, maxHP = news.maxHP, curHP = left, might = left,
            attackerName = news.attackerName, isBoss = news.isBoss, tileType = news.tileType,
        }.ToBytes());
    }
}
