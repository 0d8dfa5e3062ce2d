/*
 * Names the neighbours whose blows WorldBoss replays, and draws their armies on the map. Nothing
 * about a single raid is stored: the round and the blow's number seed the choice, so Of gives the
 * same raider whenever the replay or Marches asks for that blow. Gather lists the raiders around
 * the den, and the list is kept in the realm's one Raiders object until the beast lives elsewhere.
 */
namespace Highmarch.Realm;

/// <summary>The neighbours who go against the beast: from one side for a while, then from another, and some more often than others.</summary>
internal sealed class Raiders
{
    private const int Reach = 40, OfASide = 14, Nearest = 4, SideLasts = 10, FirstSlot = 5, Slots = 4;
    /// <summary>
    /// The same codes that WorldBoss.Facing returns, so a raider's side is also where the beast
    /// turns when he strikes.
    /// </summary>
    private static readonly int[] sides = [2, 4, 6, 8];

    private readonly record struct Raider(int Ruler, int X, int Y);

    private (int X, int Y) place;
    private Raider[][] all = [];

    /// <summary>The neighbour who strikes the blow of that number in the round, and where he lives.</summary>
    public static (int Ruler, int X, int Y) Of(Turn turn, WorldBoss.Den den, int blow)
    {
        var raiders = turn.Realm.Of<Raiders>();
        if (raiders.place != (den.X, den.Y)) raiders.Gather(den);
        var key = den.Round * 1000L + blow;
        // The blow's number is divided by SideLasts, so blows 0 to 9 share one draw and one side,
        // and blows 10 to 19 draw again.
        var side = raiders.all[Chance.Below(raiders.all.Length, den.Round * 1000L + blow / SideLasts, 171)];
        var luck = Chance.Share(key, 172);
        // Squaring favours the front of the list, where the nearest live: with 14 raiders a luck
        // of 0.5 gives 0.25 * 13, so index 3.
        var raider = side[(int)(luck * luck * (side.Length - 1))];
        return (raider.Ruler, raider.X, raider.Y);
    }

    /// <summary>The neighbours' armies on the way to the beast or home. Nobody sets out, or goes on, against a beast that has fallen.</summary>
    public static IEnumerable<PBMsgMarchInfo> Marches(Turn turn, WorldBoss boss)
    {
        var (den, farthest, now, fell) = (boss.Home, 2 * Reach * Travellers.SecondsPerTile, turn.Now, boss.IsAlive ? long.MaxValue : boss.Blows[^1].At);
        for (var blow = 0; blow < WorldBoss.NeighboursBlows && den.TimeOf(blow) <= now + farthest; blow++)
        {
            var there = den.TimeOf(blow);
            if (there < now - farthest || there > fell) continue;
            var (ruler, x, y) = Of(turn, den, blow);
            var way = (int)(Math.Sqrt((den.X - x) * (den.X - x) + (den.Y - y) * (den.Y - y)) * Travellers.SecondsPerTile);
            // An army is on the map from one way before its blow until one way after it.
            if (now < there - way || now >= there + way) continue;
            var home = now >= there;
            yield return new()
            {
                marchId = (ruler * 100 + 1) * 100 + FirstSlot + blow % Slots,
                fromPlayerId = ruler, fromAllianceId = Bands.Of(turn, ruler).Band,
                fromX = x, fromY = y, toX = den.X, toY = den.Y,
                marchType = Constant.MarchType.ATTACK, marchStatus = home ? Constant.MarchStatus.RETURNING : Constant.MarchStatus.OUTBOUND,
                oneWayTime = way, startTimeStamp = (int)(home ? there : there - way), endTimeStamp = (int)(home ? there + way : there),
                worldBossId = den.Round, isWin = home ? 1 : 3,
            };
        }
    }

    private void Gather(WorldBoss.Den den)
    {
        place = (den.X, den.Y);
        var near = Travellers.Blocks(den.X, den.Y, Reach)
            .Select(Block.Home)
            .Where(block => block.City >= 0)
            .Select(block => (block.Id, At: block.Place(block.City)))
            .Select(home => new Raider(Rulers.FirstOther + home.Id, home.At.X, home.At.Y))
            .Where(raider => Far(raider) >= Nearest * Nearest)
            .OrderBy(Far)
            .ToList();
        // The list is sorted by distance before this, so each side keeps its nearest. Empty sides
        // are dropped, as Of takes its raider from whichever side it draws.
        all = [.. sides
            .Select(side => near.Where(raider => WorldBoss.Facing(den.X, den.Y, raider.X, raider.Y) == side).Take(OfASide).ToArray())
            .Where(side => side.Length > 0)];

        // The squared distance, hence the squared limit above: 3 and 2 tiles away give 13 and are
        // too near, 4 and 0 give 16 and count.
        int Far(Raider raider) => (raider.X - den.X) * (raider.X - den.X) + (raider.Y - den.Y) * (raider.Y - den.Y);
    }
}
