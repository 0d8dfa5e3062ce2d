/*
 * Checks that what the realm pushes to a client agrees with what it answers when asked. Look
 * connects and takes in the tiles, goods and marches around one place. Differences then reads the
 * waiting pushes through Listen and Hear into that same state, asks for all three anew and
 * compares both sides as text. Tiles from answers and from pushes go through the same formatting,
 * so a string that differs means a fact that differs.
 */
using System.Text;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>A ruler who looks at the map and asks once. From then on he knows only what he is told, as his client reads it.</summary>
internal sealed class MapWatcher : IDisposable
{
    private const int Seen = 12, Marches = Opcode.Marches, Battle = Opcode.Battle, HeartBeat = Opcode.HeartBeat;

    private readonly Realm realm;
    private readonly TestClient client;
    private readonly int ruler, x, y;
    private PushClient line = null!;
    private Dictionary<string, string> land = [], goods = [];
    private Dictionary<int, PBMsgMarchInfo> marches = [];

    private MapWatcher(Realm realm, TestClient client, int ruler, (int X, int Y) at) => (this.realm, this.client, this.ruler, x, y) = (realm, client, ruler, at.X, at.Y);

    public static async Task<MapWatcher> Look(Realm realm, TestClient client, int ruler, (int X, int Y) at)
    {
        var watcher = new MapWatcher(realm, client, ruler, at);
        watcher.line = await PushClient.Connect(realm, ruler);
        (watcher.land, watcher.goods) = (await watcher.AskLand(), await watcher.AskGoods());
        watcher.marches = await watcher.AskMarches(watcher.line);
        return watcher;
    }

    public void Dispose() => line.Dispose();

    /// <summary>What he knows of an army; null for nothing.</summary>
    public PBMsgMarchInfo? March(int id) => marches.GetValueOrDefault(id);

    /// <summary>What he was told and what he would be told if he asked anew: one line for each difference.</summary>
    public async Task<string> Differences()
    {
        realm.Do(_ => { });      // what is due happens before he listens
        await Listen();
        // AskMarches drops whatever else it reads. On a second connection that costs nothing, and
        // news that reach the first line meanwhile wait there for the next Listen.
        using var other = await PushClient.Connect(realm, ruler);
        var anew = (Land: await AskLand(), Goods: await AskGoods(), Marches: await AskMarches(other));
        // Shown filters the marches on both sides at this point, so an army that has arrived but
        // still stands in his dictionary is no difference.
        return string.Join('\n', Compare(land, anew.Land).Concat(Compare(goods, anew.Goods)).Concat(Compare(Shown(marches), Shown(anew.Marches))));
    }

    /// <summary>
    /// Takes the keys of both sides, so an entry that one of them lacks is a difference too, with
    /// "nothing" in the place of its text.
    /// </summary>
    private static IEnumerable<string> Compare(Dictionary<string, string> told, Dictionary<string, string> anew) =>
        told.Keys.Union(anew.Keys).Where(key => told.GetValueOrDefault(key) != anew.GetValueOrDefault(key))
            .Select(key => $"{key}: told {told.GetValueOrDefault(key, "nothing")}, asked {anew.GetValueOrDefault(key, "nothing")}");

    /// <summary>The armies that are out there still; a client lets go by itself of those whose time is over.</summary>
    private Dictionary<string, string> Shown(Dictionary<int, PBMsgMarchInfo> all) => all.Values
        .Where(march => march.marchStatus != Constant.MarchStatus.INACTIVE && march.endTimeStamp > realm.Now
            && Travellers.Crosses((march.fromX, march.fromY), (march.toX, march.toY), x, y, Seen))
        .ToDictionary(march => $"march {march.marchId}", march => $"{march.marchType}/{march.marchStatus} of {march.fromAllianceId} from {march.fromX},{march.fromY} " +
            $"to {march.toX},{march.toY} of {march.toAllianceId}, {march.startTimeStamp}-{march.endTimeStamp}");

    /// <summary>
    /// The heart beat serves as an end mark: whatever comes before its echo is taken as news.
    /// Without it the loop could not tell an idle line from one with news on the way.
    /// </summary>
    private async Task Listen()
    {
        await line.Send(HeartBeat, []);
        while (await line.Next() is var (opcode, data) && opcode != HeartBeat)
            if (opcode == Marches) Hear(marches, data);
            else if (opcode == Battle && WireMessage.Read(data) is var news) await Hear((PushStream)news.Number(2), news.Bytes(8));
    }

    private async Task Hear(PushStream stream, byte[] news)
    {
        switch (stream)
        {
            // His own armies are passed over here as in the lists, so both sides of the comparison
            // lack them. An outbound rally is passed over when it comes as single news, while a
            // list does bring it in.
            case PushStream.March when PBMessage.FromBytes<PBMsgMarchInfo>(news) is var march && march.fromPlayerId != ruler
                && !(march.IsRally && march.marchStatus == Constant.MarchStatus.OUTBOUND):
                marches[march.marchId] = march;
                break;
            case PushStream.Map:
                var change = PBMessage.FromBytes<PBMsgMapChange>(news);
                // AskLand has settled which tiles he knows. News of a tile outside those blocks
                // must be ignored, or it would count as told where the new answer has nothing.
                if (land.ContainsKey(Name(change.xCoord, change.yCoord)))
                    Note(land, GameMain.GetTileInfoFromSocket(change)!, GameMain.GetTileUserInfoFromSocket(change), GameMain.GetTileAllianceNamesInfoFromSocket(change));
                break;
            case PushStream.ResourceTile:
                var there = PBMessage.FromBytes<PBMsgResourceTileInfo>(news);
                // The name has to match the key that AskGoods builds. If something is left, the
                // news is no more than a hint: the goods are asked for anew and the whole
                // dictionary is replaced.
                if (there.amount < 1) goods.Remove($"goods {there.xCoord}_{there.yCoord}");
                else goods = await AskGoods();
                break;
        }
    }

    private void Hear(Dictionary<int, PBMsgMarchInfo> known, byte[] list)
    {
        foreach (var entry in PBMessage.FromBytes<PBMsgMarchList>(list).marchList)
            if (PBMessage.FromBytes<PBMsgMarchInfo>(entry) is var march && march.fromPlayerId != ruler) known[march.marchId] = march;
    }

    private async Task<Dictionary<int, PBMsgMarchInfo>> AskMarches(PushClient line)
    {
        var known = new Dictionary<int, PBMsgMarchInfo>();
        await line.Send(Marches, Encoding.ASCII.GetBytes($"{x}_{y}"));
        await line.Send(HeartBeat, []);
        while (await line.Next() is var (opcode, data) && opcode != HeartBeat)
            if (opcode == Marches) Hear(known, data);
        return known;
    }

    private async Task<Dictionary<string, string>> AskLand()
    {
        var known = new Dictionary<string, string>();
        // Names 25 blocks, five by five, round the one that holds the place. Integer division
        // finds that one: for x = 13, (13 - 1) / 5 * 5 is 10, and the columns are 0, 5, 10, 15 and
        // 20.
        var blocks = from column in Enumerable.Range(-2, 5) from row in Enumerable.Range(-2, 5) select $"bl_{(x - 1) / 5 * 5 + 5 * column}_bt_{(y - 1) / 5 * 5 + 5 * row}";
        var reply = await client.Ask("fetchMapTiles.php", ("blocks", string.Join(',', blocks)), ("changed", ""));
        foreach (var (_, tile) in reply.Children("data")) Note(known, tile, reply["userInfo"], reply["allianceNames"]);
        return known;
    }

    private static string Name(int x, int y) => $"tile {x}_{y}";

    /// <summary>What decides how a tile looks, and what its buttons offer.</summary>
    private static void Note(Dictionary<string, string> known, HashObject tile, HashObject? rulers, HashObject? alliances)
    {
        // Answers and news both come through here, so a field that is added to the text must be
        // present in both, or the tile differs after each change.
        var (holder, band) = (rulers?["u" + tile.Text("tileUserId")], tile.Text("tileAllianceId"));
        known[Name(tile.Int("xCoord"), tile.Int("yCoord"))] =
            $"{tile.Text("tileType")}/{tile.Text("tileLevel")} of {tile.Text("tileUserId")} {holder.Text("n")}, peace {holder.Text("w")}, " +
            $"alliance {band} {holder.Text("a")} {alliances.Text("a" + band)}, city {tile.Text("tileCityId")} {tile.Text("cityName")}";
    }

    private async Task<Dictionary<string, string>> AskGoods() =>
        (await client.Ask("getResourceInfo.php", ("tileList", $"{x}_{y}"), ("type", 1))).Children("data").Where(goods => goods.Value.Long("amount") > 0)
            .ToDictionary(goods => "goods " + goods.Key, goods => $"{goods.Value.Text("type")}/{goods.Value.Text("level")}, gathered by " +
                $"{goods.Value.Text("occupant", "marchId")} of {goods.Value.Text("occupant", "fromAllianceId")} until {goods.Value.Text("occupant", "destinationUnixTime")}");
}
