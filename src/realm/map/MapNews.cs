namespace Highmarch.Realm;

/// <summary>What clients that look at the map are told by themselves: armies on the roads, tiles that change hands, goods that are gathered.</summary>
internal sealed class MapNews : IArea
{
    private const int Around = 12, Told = 15, MostMarches = 60;

    /// <summary>The second up to which those who watch the map have been told.</summary>
    private sealed class Clock
    {
        public long Last;
    }

    public void Open(Endpoints at)
    {
        at.AddMarches(Near);
        at.AddBeat(Beat);
    }

    /// <summary>Tells all who look at the tile who holds it now.</summary>
    public static void Changed(Turn turn, int x, int y)
    {
        if (Watchers(turn).Any(line => IsNear(line, x, y))) Tell(turn, x, y, PushStream.Map, Message(turn, x, y).ToBytes());
    }

    /// <summary>Tells the news to all who look at that tile.</summary>
    public static void Tell(Turn turn, int x, int y, PushStream stream, byte[] news)
    {
        foreach (var player in Watchers(turn).Where(line => IsNear(line, x, y)).Select(line => line.PlayerId).Distinct().ToList())
            turn.TellOpenly(player, stream, news);
    }

    /// <summary>Tells all who look at the goods there that somebody gathers them, or does so faster.</summary>
    public static void Gathered(Turn turn, int x, int y)
    {
        if (Deposits.At(turn, x, y) is not { } goods) return;
        foreach (var player in Watchers(turn).Where(line => IsNear(line, x, y)).Select(line => line.PlayerId).Distinct().ToList())
            turn.TellOpenly(player, PushStream.ResourceTile, Message(goods).ToBytes());
    }

    /// <summary>Tells all others who look at its way that an army has set out there.</summary>
    public static void Passes(Turn turn, PBMsgMarchInfo march)
    {
        foreach (var player in Watchers(turn).Where(line => line.PlayerId != march.fromPlayerId && (IsNear(line, march.fromX, march.fromY) || IsNear(line, march.toX, march.toY)))
            .Select(line => line.PlayerId).Distinct().ToList()) turn.TellOpenly(player, PushStream.March, march.ToBytes());
    }

    /// <summary>The marches that pass there, without the asker's own.</summary>
    internal static IEnumerable<PBMsgMarchInfo> Near(Turn turn, int player, int x, int y) =>
        Marches.Near(turn, x, y, Around).Where(march => march.fromPlayerId != player)
            .Concat(Travellers.Near(x, y, Around, turn.Now).Where(journey => !IsEmptyThreat(turn, journey))
                .Select(journey => Travellers.Message(turn, Routed.Of(turn, journey), turn.Now))
                .Where(march => march.marchStatus > 0))
            .OrderBy(march => Distance(march, x, y, turn.Now)).Take(MostMarches);

    /// <summary>Who doesn't play only seems to march, and nothing comes of it: nobody may see that lead to a player's land or city.</summary>
    private static bool IsEmptyThreat(Turn turn, Journey journey) =>
        !journey.IsGathering && Rulers.IsPlayer(Land.At(turn, journey.To.X, journey.To.Y).Ruler);

    private static double Distance(PBMsgMarchInfo march, int x, int y, long now)
    {
        var way = march.marchStatus == Constant.MarchStatus.DEFENDING ? 1 : march.Progress(now);
        if (march.RunsBackwards(false)) way = 1 - way;
        var (column, row) = (march.fromX + way * (march.toX - march.fromX) - x, march.fromY + way * (march.toY - march.fromY) - y);
        return column * column + row * row;
    }

    private static void Beat(Turn turn)
    {
        var clock = turn.Realm.Of<Clock>();
        var last = Math.Max(clock.Last, turn.Now - 60);
        clock.Last = turn.Now;
        foreach (var line in Watchers(turn))
            foreach (var block in Travellers.Blocks(line.Watches.X, line.Watches.Y, Told + Travellers.Farthest))
            {
                if (Travellers.Of(block, turn.Now) is not { } planned || Routed.Of(turn, planned) is var journey && journey.StatusAt(last) == journey.StatusAt(turn.Now))
                    continue;
                if (!IsNear(line, journey.From.X, journey.From.Y) && !IsNear(line, journey.To.X, journey.To.Y) || IsEmptyThreat(turn, journey)) continue;
                turn.TellOpenly(line.PlayerId, PushStream.March, Travellers.Message(turn, journey, turn.Now).ToBytes());
                if (journey.IsGathering && Deposits.At(turn, journey.To.X, journey.To.Y) is { } goods && journey.StatusAt(turn.Now) != Constant.MarchStatus.OUTBOUND)
                    turn.TellOpenly(line.PlayerId, PushStream.ResourceTile, Message(goods).ToBytes());
            }
    }

    private static IEnumerable<PushLine> Watchers(Turn turn) => turn.Realm.Push.Lines.Where(line => line.Watches.X > 0);

    private static bool IsNear(PushLine line, int x, int y) => Math.Abs(line.Watches.X - x) <= Told && Math.Abs(line.Watches.Y - y) <= Told;

    /// <summary>The client asks for the goods around when it hears this.</summary>
    private static PBMsgResourceTileInfo Message(Deposit goods) => new()
    {
        xCoord = goods.X, yCoord = goods.Y, resourceType = goods.Type, amount = (int)goods.Left, tileLv = goods.Level, occupant = "",
    };

    private static PBMsgMapChange Message(Turn turn, int x, int y)
    {
        var tiles = new MapTiles(turn);
        var tile = tiles.Add(x, y);
        var change = new PBMsgMapChange
        {
            tileId = tile.Int("tileId"), xCoord = x, yCoord = y, status = 1,
            tileData = new()
            {
                tileId = tile.Int("tileId"), xCoord = x, yCoord = y, tileType = tile.Int("tileType"),
                orgTileLevel = tile.Int("orgTileLevel"), tileLevel = tile.Int("tileLevel"),
                tileCityId = tile.Int("tileCityId"), tileUserId = tile.Int("tileUserId"), tileAllianceId = tile.Int("tileAllianceId"),
                tileProvinceId = tile.Int("tileProvinceId"), tileBlockId = tile.Int("tileBlockId"),
                tileImgName = "", freezeEndTime = "0", roziri = 0, tileLv = tile.Int("tileLv"),
                cityType = 0, cityName = tile.Text("cityName"), misted = false, res_roziri = 0,
            },
        };
        if (Rulers.Find(turn, tile.Int("tileUserId")) is not { } ruler) return change;
        change.userInfo = new()
        {
            userId = ruler.Id, name = ruler.Name, title = ruler.Level, might = Text(ruler.Might), sex = "1",
            warStatus = Rulers.IsProtected(turn, ruler.Id) ? 2 : 1,
            allianceId = ruler.Band, avatarId = 0, portraitName = ruler.Portrait, badge = "",
        };
        if (Bands.Find(turn, ruler.Band) is not { } band) return change;
        var emblem = Bands.Emblem(turn, band.Id);
        change.allianceInfo = new()
        {
            name = band.Name, might = Text(band.Might), leagues = band.League, curBanner = emblem.Text("curBanner"), curStyle = emblem.Int("curStyle"),
            curStyleColor = emblem.Text("curStyleColor"), curSymbol = emblem.Int("curSymbol"), curSymbolColor = emblem.Text("curSymbolColor"),
        };
        return change;
    }
}
