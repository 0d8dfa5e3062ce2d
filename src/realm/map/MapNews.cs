using Highmarch.Engine;

namespace Highmarch.Realm;

/// <summary>What clients that look at the map are told by themselves: armies on the roads, tiles that change hands, goods that are gathered.</summary>
internal sealed class MapNews : IArea
{
    private const string Share = "the news of the map";
    private const int Around = MapRealm.Seen, Told = Around + 3, MostMarches = 60;

    /// <summary>The second up to which those who watch the map have been told, and who was under protection then.</summary>
    private sealed class Clock
    {
        public long Last;
        public readonly Dictionary<int, bool> Protected = [];
    }

    public void Open(Endpoints at)
    {
        at.AddMarches(Near);
        at.AddBeat(Beat);
    }

    /// <summary>Ends a turn: all who look at the map are told what has changed there, as it stands now.</summary>
    public static void Tell(Turn turn)
    {
        if (turn.LeftOut.Contains((Share, 0))) return;
        try
        {
            var armies = Roads.Changes(turn);
            if (Watchers(turn).Any()) Tell(turn, armies);
        }
        catch (Exception failure) when (!SafeFile.IsFull(failure)) { throw new ShareFault(Share, failure); }
    }

    private static void Tell(Turn turn, List<(PBMsgMarchInfo? Before, PBMsgMarchInfo? Now)> armies)
    {
        foreach (var ruler in turn.Map.Rulers) NoteLand(turn, ruler);
        var tiles = new HashSet<(int X, int Y)>();
        while (turn.Map.Tiles.Except(tiles).ToList() is { Count: > 0 } more)        // whoever looks at the land may find that an event's tile has moved
            foreach (var (x, y) in more)
            {
                tiles.Add((x, y));
                TellTile(turn, x, y);
            }
        if (tiles.Count > 0)
            foreach (var march in Roads.Between(turn, tiles)) Passes(turn, march);
        foreach (var (before, now) in armies)
        {
            if (before?.endTimeStamp > turn.Realm.Now && (before.marchStatus, before.startTimeStamp) != (now?.marchStatus, now?.startTimeStamp))
                Passes(turn, Ended(turn, before));
            if (now != null) Passes(turn, Roads.Fill(turn, now));
            foreach (var march in new[] { before, now })
                if (march is { IsGathering: true, marchStatus: Constant.MarchStatus.DEFENDING }) tiles.Add((march.toX, march.toY));
        }
        foreach (var (x, y) in tiles) TellGoods(turn, x, y);
    }

    /// <summary>All that the ruler holds, and where he gathers; players and others alike.</summary>
    private static void NoteLand(Turn turn, int id)
    {
        foreach (var city in Rulers.Find(turn, id)?.Places ?? []) turn.Map.Changed(city.X, city.Y);
        foreach (var hold in Tournament.Of(turn).Of(id)) TournamentFights.Changed(turn, hold.Arena);
        if (turn.Realm.Players.Find(id) is { } player)
        {
            foreach (var army in Outgoing.All(player).Where(Gathering.IsOn)) turn.Map.Changed(army.To.X, army.To.Y);
            foreach (var tile in player.Seed.Children("wilderness").SelectMany(city => city.Value.Children())) turn.Map.Changed(tile.Value.Int("xCoord"), tile.Value.Int("yCoord"));
            return;
        }
        var block = Block.Of(id - Rulers.FirstOther);
        if (Travellers.Of(block.Id, turn.Now) is { IsGathering: true } journey) turn.Map.Changed(journey.To.X, journey.To.Y);
        for (var tile = 0; tile < Block.Tiles; tile++)
            if ((block.Fields >> tile & 1) != 0 && block.Place(tile) is var (x, y)) turn.Map.Changed(x, y);
    }

    /// <summary>Who holds the tile now; and those who only seem to march from there, or to it, have other friends.</summary>
    private static void TellTile(Turn turn, int x, int y)
    {
        if (!Watchers(turn).Any(line => IsNear(line, x, y))) return;
        Tell(turn, x, y, PushStream.Map, Message(turn, x, y).ToBytes());
        foreach (var journey in Travellers.Near(x, y, 0, turn.Now).Select(journey => Routed.Of(turn, journey)))
            if ((journey.To == (x, y) || journey.From == (x, y)) && Travellers.Message(turn, journey, turn.Now) is var march)
                Passes(turn, IsEmptyThreat(turn, journey) ? Ended(turn, march) : march);
    }

    /// <summary>Tells the news to all who look at that tile.</summary>
    public static void Tell(Turn turn, int x, int y, PushStream stream, byte[] news)
    {
        foreach (var player in Who(turn, line => IsNear(line, x, y))) turn.TellOpenly(player, stream, news);
    }

    /// <summary>What can be gathered there, and by whom it is. When it is used up, there may be more beside it.</summary>
    private static void TellGoods(Turn turn, int x, int y)
    {
        if (Block.At(x, y) is var block && Block.TileOf(x, y) is var tile && tile != block.Deposits.First && tile != block.Deposits.Second) return;
        var goods = Deposits.Of(turn, block);
        if (goods is not { } here || (here.X, here.Y) != (x, y)) Tell(turn, x, y, PushStream.ResourceTile, Message(new(x, y, 0, 0, 0)).ToBytes());
        if (goods is { } there) Tell(turn, there.X, there.Y, PushStream.ResourceTile, Message(there).ToBytes());
    }

    /// <summary>Tells all others who look at its way what an army does now.</summary>
    public static void Passes(Turn turn, PBMsgMarchInfo march)
    {
        var news = march.ToBytes();
        foreach (var player in Who(turn, line => line.PlayerId != march.fromPlayerId
            && Travellers.Crosses((march.fromX, march.fromY), (march.toX, march.toY), line.Watches.X, line.Watches.Y, Told)))
            turn.Tell(push => push.TellMarch(player, news));
    }

    /// <summary>The army does that no more, earlier than the map expects: that way of it ends now.</summary>
    private static PBMsgMarchInfo Ended(Turn turn, PBMsgMarchInfo march)
    {
        var ended = PBMessage.FromBytes<PBMsgMarchInfo>(march.ToBytes());
        ended.endTimeStamp = (int)turn.Realm.Now;       // not an event's second: clients pass over what is past
        return ended;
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
        var blocks = Watchers(turn).SelectMany(line => Travellers.Blocks(line.Watches.X, line.Watches.Y, Told + Travellers.Farthest)).ToHashSet();
        foreach (var block in blocks)
        {
            if (Travellers.Of(block, turn.Now) is not { } planned || Routed.Of(turn, planned) is var journey && journey.StatusAt(last) == journey.StatusAt(turn.Now)) continue;
            if (IsEmptyThreat(turn, journey)) continue;
            Passes(turn, Travellers.Message(turn, journey, turn.Now));
            if (journey.IsGathering && journey.StatusAt(turn.Now) != Constant.MarchStatus.OUTBOUND) TellGoods(turn, journey.To.X, journey.To.Y);
        }
        foreach (var ruler in turn.Realm.Players.All.Select(player => player.Id).Concat(blocks.Select(block => Rulers.FirstOther + block)))
        {
            var isProtected = Rulers.IsProtected(turn, ruler);
            if (clock.Protected.GetValueOrDefault(ruler, isProtected) != isProtected) turn.Map.Changed(ruler);
            clock.Protected[ruler] = isProtected;
        }
    }

    /// <summary>The players who look at the map from such a place, each once.</summary>
    private static List<int> Who(Turn turn, Func<PushLine, bool> sees) => [.. Watchers(turn).Where(sees).Select(line => line.PlayerId).Distinct()];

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
