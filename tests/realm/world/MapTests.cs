/*
 * Asks the realm about its map as a client does, by requests and over the push socket, and holds
 * the answers against each other and against the realm's own land. Every test has a new realm, in
 * which the first ruler's city lies at 400, 400. Tests of marches first work out a journey that is
 * still to come, then pass the clock to its start, arrival and return and look at each point.
 * PushClient carries the socket's side: Connect signs in and takes the first reply, after which
 * Send and Next exchange single packets in order.
 */
using System.Net.Sockets;
using System.Text;
using Highmarch.Client;

namespace Highmarch.Realm.Tests;

/// <summary>What a client sees on the map, asks there and is told.</summary>
public sealed class MapTests : IDisposable
{
    /// <summary>
    /// Nine blocks of five by five tiles, named by the corner before their first tile: bl_395 holds
    /// x from 396 to 400. The city at 400, 400 is thus the last tile of the middle block.
    /// </summary>
    private const string Around = "bl_390_bt_390,bl_395_bt_390,bl_400_bt_390,bl_390_bt_395,bl_395_bt_395,bl_400_bt_395,bl_390_bt_400,bl_395_bt_400,bl_400_bt_400";
    /// <summary>
    /// The exact set of fields that a tile carries. Both sides are sorted before they are compared,
    /// so their order here is free.
    /// </summary>
    private static readonly string[] Fields =
    [
        "tileId", "xCoord", "yCoord", "tileType", "tileLevel", "orgTileLevel", "tileLv", "tileUserId",
        "tileCityId", "tileAllianceId", "tileProvinceId", "tileBlockId", "tileImgName",
        "cityName", "cityType", "skinRes", "gateStatus", "tileKind", "misted", "freezeEndTime", "roziri", "res_roziri",
    ];

    private readonly TestRealm test = new();

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task NeighboursAreTheSameAfterARestart()
    {
        var client = await test.Ruler();
        var before = await client.Ask("fetchMapTiles.php", ("blocks", Around), ("changed", "bl_795_bt_795"));
        var tiles = before.Children("data");
        // Nine blocks from the one list and one from "changed", with 25 tiles each.
        Assert.Equal(10 * 25, tiles.Count);
        Assert.All(tiles, tile => Assert.Equal(Fields.Order(), tile.Value.Keys.Order()));
        var holders = tiles.Select(tile => tile.Value).Where(tile => tile.Text("tileUserId") != "0").ToList();
        // The checks on holders below would pass on an empty list, so there must be enough of
        // them.
        Assert.True(holders.Count > 10);
        Assert.All(holders, tile => Assert.Equal(tile.Text("tileAllianceId"), before.Text("userInfo", "u" + tile.Text("tileUserId"), "a")));
        Assert.All(holders.Where(tile => tile.Text("tileAllianceId") != "0"), tile =>
            Assert.All(["allianceNames", "allianceMights", "allianceLeagues"], node => Assert.NotEqual("", before.Text(node, "a" + tile.Text("tileAllianceId")))));
        Assert.Equal(("Home", "101", "2"), (before.Text("data", "l_400_t_400", "cityName"), before.Text("data", "l_400_t_400", "tileCityId"), before.Text("userInfo", "u1", "w")));

        test.Restart();
        client = await test.Ruler();
        var after = await client.Ask("fetchMapTiles.php", ("blocks", Around), ("changed", "bl_795_bt_795"));
        // These two nodes are taken out of both replies. All that remains has to be the same text
        // before and after the restart.
        foreach (var told in (string[])["owned", "updateSeed"])
            foreach (var reply in (HashObject[])[before, after]) reply.Remove(told);
        Assert.Equal(ReplyText.Of(before), ReplyText.Of(after));
    }

    /// <summary>
    /// Corners are multiples of five from 0 to 795: the first key lies off that grid, the second
    /// beyond the edge, the third lacks a coordinate and the last is no block at all.
    /// </summary>
    [Theory]
    [InlineData("bl_1_bt_5")]
    [InlineData("bl_800_bt_0")]
    [InlineData("bl_5")]
    [InlineData("../x")]
    public async Task BlocksThatDoNotExistAreRefused(string key) =>
        Assert.Equal(Refusal.BadRequest, (await (await test.Ruler()).Ask("fetchMapTiles.php", ("blocks", key), ("changed", ""))).Int("error_code"));

    [Fact]
    public async Task TheBareLandIsTheOneThatTheTilesShow()
    {
        var client = await test.Ruler();
        var digest = (await client.Ask("getSeed.php")).Text("seed", "baseTileInfoMd5");
        var land = await client.Ask("getBaseMapInfo.php");
        Assert.Equal(digest, land.Text("md5"));
        var bytes = Convert.FromBase64String(land.Text("data"));
        // One byte for each tile of 800 by 800.
        Assert.Equal(640_000, bytes.Length);
        foreach (var (_, tile) in (await client.Ask("fetchMapTiles.php", ("blocks", "bl_100_bt_200,bl_300_bt_5,bl_795_bt_795"), ("changed", ""))).Children("data"))
        {
            // Column by column, counted from 1: the tile 101, 201 is byte 100 * 800 + 200 = 80200.
            // The lower four bits lead to the type in typeMap, the upper four are the level, so 53
            // means type "a5" at level 3.
            var known = bytes[(tile.Int("xCoord") - 1) * 800 + tile.Int("yCoord") - 1];
            // A tile of type 51 that somebody holds is 50 in the bare land, and its level is not
            // compared.
            if (tile.Int("tileType") == 51 && tile.Int("tileUserId") > 0) Assert.Equal(50, land.Int("typeMap", "a" + (known & 15)));
            else Assert.Equal((tile.Int("tileType"), tile.Int("tileLevel")), (land.Int("typeMap", "a" + (known & 15)), known >> 4));
        }
    }

    /// <summary>Camps, wild land and goods: what is found is there, and nothing of the kind is nearer.</summary>
    [Fact]
    public async Task ASearchFindsWhatItIsAskedFor()
    {
        var client = await test.Ruler();
        // The ten searches that are counted down below are those of a ruler of VIP level 1, so the
        // level is set first.
        test.Player.Seed.Set(1, "vip", "vipLevel");
        var left = 10;
        foreach (var (type, level) in new[] { (51, 3), (51, 12), (20, 4), (50, 1), (301, 2), (310, 3), (300, 5), (300, 1) })
        {
            var reply = await client.Ask("getTargetTile.php", ("type", type), ("level", level), ("xCoord", 400), ("yCoord", 400));
            var (x, y) = (reply.Int("targetTile", "x"), reply.Int("targetTile", "y"));
            Assert.True(x > 0, $"{type} of level {level}: {ReplyText.Of(reply)}");
            Assert.Equal(--left, reply.Int("mapSearchTimes"));
            if (type < 300)
            {
                // The block is found by rounding down: x = 403 gives 402 / 5 * 5 = 400, but x =
                // 400 still belongs to 395.
                var tile = (await client.Ask("fetchMapTiles.php", ("blocks", $"bl_{(x - 1) / 5 * 5}_bt_{(y - 1) / 5 * 5}"), ("changed", ""))).At("data", $"l_{x}_t_{y}");
                Assert.Equal((type, level, 0), (tile.Int("tileType"), tile.Int("tileLevel"), tile.Int("tileUserId")));
            }
            else
            {
                var goods = (await client.Ask("getResourceInfo.php", ("tileList", $"{x}_{y}"), ("type", 1))).At("data", $"{x}_{y}");
                // Goods are asked for as 300 plus their type, so 301 is type 1 and 310 is type 10.
                // Only 300 itself stands for type 7.
                Assert.Equal(type == 300 ? 7 : type - 300, goods.Int("type"));
                Assert.InRange(goods.Int("level"), level, type == 300 && level == 1 ? 4 : level);       // no carmot of level 1 lies anywhere: the lowest will do
                Assert.True(goods.Long("amount") > 0);
            }
        }
        // A search that finds nothing costs nothing: after eight that succeeded, two are still
        // left in the seed.
        Assert.Equal(Refusal.NothingNear, (await client.Ask("getTargetTile.php", ("type", 20), ("level", 11), ("xCoord", 400), ("yCoord", 400))).Int("error_code"));
        Assert.Equal(left, (await client.Ask("getSeed.php")).Int("seed", "mapSearchTimes"));
        test.Clock.Pass(86400);
        Assert.Equal(10, (await client.Ask("updateSeed.php")).Int("mapSearchTimes"));
    }

    /// <summary>The next nearest each time. Once all have been shown they are shown again, and no search is spent.</summary>
    [Theory]
    [InlineData(51, 3, 400, 4)]
    [InlineData(20, 4, 400, 4)]
    [InlineData(301, 2, 400, 4)]
    [InlineData(51, 10, 800, 2)]
    [InlineData(300, 3, 740, 1)]        // and to none of a higher level
    public async Task ASearchOfTheSameKindLeadsToAnotherTile(int type, int level, int from, int different)
    {
        var client = await test.Ruler();
        var left = (await client.Ask("getSeed.php")).Int("seed", "mapSearchTimes");
        var found = new List<(int X, int Y)>();
        for (var at = 0; at < 4; at++)
        {
            var reply = await client.Ask("getTargetTile.php", ("type", type), ("level", level), ("xCoord", from), ("yCoord", from));
            found.Add((reply.Int("targetTile", "x"), reply.Int("targetTile", "y")));
            // Only a new tile costs a search. With two different ones the four replies show left -
            // 1, left - 2, left - 2 and left - 2.
            Assert.Equal(left - Math.Min(at + 1, different), reply.Int("mapSearchTimes"));
        }
        var (shown, again) = (found[..different], found[different..]);
        // The tiles shown first have to be without repeats and sorted by distance; squares of the
        // distance give the same order.
        Assert.Equal(shown, shown.Distinct().OrderBy(tile => Math.Pow(tile.X - from, 2) + Math.Pow(tile.Y - from, 2)));
        // Once none is left, every further search leads back to the nearest tile and does not go
        // through the list again.
        Assert.All(again, tile => Assert.Equal(found[0], tile));
    }

    [Fact]
    public async Task PlacesAreMarkedRenamedAndForgotten()
    {
        var client = await test.Ruler();
        Task<HashObject> Ask(string type, params (string, object)[] fields) => client.Ask("tileBookmark.php", [("requestType", type), .. fields]);
        // Here a tile's number counts row by row: 318003 is (398 - 1) * 800 + 403, so x is 403 and
        // y is 398. The bytes of the bare land run the other way.
        var first = (await Ask("BOOKMARK_LOCATION", ("tileId", 318003), ("bookmarkName", "Eastwatch"), ("type", "1,0,0"))).Int("bid");
        var second = (await Ask("BOOKMARK_LOCATION", ("tileId", 5), ("bookmarkName", ""), ("type", "0,0,1"))).Int("bid");
        // Several marks in one request: numbers and names are split at commas, and each mark takes
        // three flags. Both tiles are marked already, so they are renamed and keep their ids.
        await Ask("BOOKMARK_LOCATION", ("tileId", "318003,5"), ("bookmarkName", "Friend,Foe"), ("type", "0,1,0,0,0,1"));
        // Refused are two tiles with one name, a name with a quotation mark, one that is too long,
        // a tile beyond 800 * 800 and flags that are one short.
        foreach (var (id, name, flags) in new[] {
            ("5,6", "one", "1,0,0"), ("5", "it's", "1,0,0"),
            ("5", "a name of 21 letters..", "1,0,0"), ("640001", "far", "1,0,0"),
            ("5", "x", "1,0") })
            Assert.Equal(Refusal.BadRequest, (await Ask("BOOKMARK_LOCATION", ("tileId", id), ("bookmarkName", name), ("type", flags))).Int("error_code"));
        // The marks have to come back from what the realm has saved. None of the refused requests
        // may have left a trace in them.
        test.Restart();
        client = await test.Ruler();
        var marks = (await Ask("GET_BOOKMARK_INFO")).Children("bookmarkInfo").Select(mark => mark.Value).ToList();
        // The flags 0,1,0 make the first one friendly, while 0,0,1 leaves the second at "0".
        Assert.Equal([(first, "Friend", "403", "398", "1"), (second, "Foe", "5", "1", "0")],
            marks.Select(mark => (mark.Int("bookmarkId"), mark.Text("name"), mark.Text("xCoord"), mark.Text("yCoord"), mark.Text("isFriendly"))));
        await Ask("REMOVE_BOOKMARK", ("bookmarkId", $"{first},{second}"));
        Assert.Empty((await Ask("GET_BOOKMARK_INFO")).Children("bookmarkInfo"));

        // A hundred marks at once: 99 commas part a hundred empty names, and 300 zeros are three
        // flags for each. The next mark is one too many.
        await Ask("BOOKMARK_LOCATION", ("tileId", string.Join(',', Enumerable.Range(1, 100))), ("bookmarkName", new string(',', 99)), ("type", string.Join(',', new int[300])));
        Assert.Equal(Constant.ErrorCode.MarkedEnough, (await Ask("BOOKMARK_LOCATION", ("tileId", 101), ("bookmarkName", ""), ("type", "0,0,0"))).Int("error_code"));
    }

    /// <summary>Somebody sets out, gathers and goes home; the goods on his tile grow less by what he carries.</summary>
    [Fact]
    public async Task AGathererIsFollowedFromHomeAndBack()
    {
        var client = await test.Ruler();
        // The first who sets out for goods within the next hours.
        var journey = Enumerable.Range(0, 600).Select(minute => test.Realm.Now + 60 * minute)
            .SelectMany(now => Travellers.Near(400, 400, 10, now)).First(march => march.IsGathering && march.Leave > march.Arrival && march.Start > test.Realm.Now);
        var (x, y) = journey.To;
        // One second after the start. As every later step is a full stretch of the journey, the
        // clock stays one second past each turning point.
        test.Clock.Pass(journey.Start + 1 - test.Realm.Now);
        Assert.Equal(1, await Status());
        // While he is on his way nobody occupies the goods yet.
        Assert.Equal("", (await Goods()).Text("occupant", "marchId"));
        test.Clock.Pass(journey.Travel);
        Assert.Equal(2, await Status());
        var before = await Goods();
        // Such travellers have no player of their own; their number is 100,000 plus that of their
        // block.
        Assert.Equal(100_000 + journey.Block, before.Int("occupant", "fromPlayerId"));
        test.Clock.Pass(journey.Leave - journey.Arrival);
        Assert.Equal(8, await Status());
        var after = await Goods();
        // What he carries is taken off the pile when he leaves.
        Assert.Equal(before.Long("amount") - before.Long("occupant", "marchLoad"), after.Long("amount"));
        test.Clock.Pass(journey.Travel);
        Assert.Equal(0, await Status());

        async Task<HashObject> Goods() => (await client.Ask("getResourceInfo.php", ("tileList", $"{x}_{y}"), ("type", 1))).At("data", $"{x}_{y}")!;
        // Found by owner and goal, since others may be marching near. No such march gives 0, which
        // is how the test sees that he is home.
        async Task<int> Status() =>
            (await MarchesAround(x, y)).FirstOrDefault(march => march.fromPlayerId == 100_000 + journey.Block && march.toX == x && march.toY == y)?.marchStatus ?? 0;
    }

    /// <summary>Half of all are on the road, at home goes who has come back, and everything that marches do can be seen.</summary>
    [Fact]
    public void TheRoadsAreNeverEmpty()
    {
        // Eight moments, three hours apart, so that the shares do not hold by the luck of a single
        // one.
        foreach (var hour in Enumerable.Range(0, 8))
        {
            var now = test.Realm.Now + 3 * Hour * hour;
            // Only blocks with a home city count. Travellers who are at home are no Journey, so
            // OfType leaves those on the road, and the quotient below is their share.
            var all = Enumerable.Range(1, Block.Count).Where(block => Block.Home(block).City >= 0).Select(block => Travellers.Of(block, now)).ToList();
            var marches = all.OfType<Journey>().ToList();
            Assert.InRange(marches.Count / (double)all.Count, 0.4, 0.6);
            Assert.All(marches, march => Assert.InRange(march.Travel, 3 * 15, 12 * 15));
            // Every kind of march and every status has to occur at each of the eight moments, and
            // no other.
            Assert.Equal([1, 2, 3, 4, 20, 23], marches.Select(march => march.Type).Distinct().Order());
            Assert.Equal([1, 2, 8], marches.Select(march => march.StatusAt(now)).Distinct().Order());
            Assert.InRange(Travellers.Near(400, 400, 12, now).Count(), 3, 60);
        }
    }

    /// <summary>Armies that are only there to be seen frighten nobody: whose land they would reach is told nothing, neither when asking nor by itself.</summary>
    [Fact]
    public async Task NobodySeemsToMarchOnAPlayersLand()
    {
        await test.Ruler();
        var journey = Enumerable.Range(0, 600).Select(minute => test.Realm.Now + 60 * minute).SelectMany(now => Travellers.Near(400, 400, 10, now))
            .First(march => !march.IsGathering && march.Start > test.Realm.Now && test.Realm.Do(turn => Land.At(turn, march.To.X, march.To.Y).Kind < Constant.TileType.CITY));
        // The journey is one that gathers nothing and leads to land below the kind of a city, so
        // that the ruler can take its goal while the army is on the road.
        var (x, y) = journey.To;
        test.Clock.Pass(journey.Start + 1 - test.Realm.Now);
        // It must be seen before the land is taken; otherwise its absence afterwards would prove
        // nothing.
        Assert.True(await IsSeen());
        test.Realm.Do(turn => Land.Take(turn, Land.At(turn, x, y), 1, 101));
        Assert.False(await IsSeen());

        using var line = await PushClient.Connect(test, 1);
        await line.Send(8100, Encoding.ASCII.GetBytes($"{x}_{y}"));
        await line.Next();
        // One beat while the army is on the road and one after it should have arrived, so that
        // anything the realm tells by itself has been sent.
        test.Realm.Beat();
        test.Clock.Pass(journey.Travel);
        test.Realm.Beat();
        // An empty message marks the end of what is to be read. Without it the loop would wait for
        // a packet that never comes, until Next gives up.
        test.Realm.Do(turn => turn.TellOpenly(1, PushStream.Map, []));
        // Reads up to the mark, which is known by its stream in field 2. Lists of marches on the
        // way there are unpacked, and none may lead to his tile.
        while (await line.Next() is var (opcode, data) && (opcode != Opcode.Battle || WireMessage.Read(data).Number(2) != (int)PushStream.Map))
            if (opcode == Opcode.Marches)
                Assert.DoesNotContain((x, y), PBMessage.FromBytes<PBMsgMarchList>(data).marchList.Select(entry => PBMessage.FromBytes<PBMsgMarchInfo>(entry)).Select(march => (march.toX, march.toY)));

        async Task<bool> IsSeen() => (await MarchesAround(x, y)).Exists(march => march.fromPlayerId == 100_000 + journey.Block);
    }

    [Fact]
    public async Task WhoLooksAtTheMapIsToldWhatChangesThere()
    {
        await test.Ruler();
        using var line = await PushClient.Connect(test, 1);
        await line.Send(8100, "400_400"u8.ToArray());
        // The first answer is what lies there already; it has to be taken off the line before news
        // can be told from it.
        await line.Next();
        // Four tiles east and two along the other axis from the place looked at, which is still
        // within the view.
        test.Realm.Do(turn => Land.Take(turn, Land.At(turn, 404, 402), 1, 101));
        var (opcode, data) = await line.Next();
        var news = WireMessage.Read(data);
        Assert.Equal((8008, (int)PushStream.Map), (opcode, (int)news.Number(2)));
        // The change itself is a message of its own, packed into field 8 of the news.
        var change = PBMessage.FromBytes<PBMsgMapChange>(news.Bytes(8));
        Assert.Equal((404, 402, 1, "Ruler"), (change.xCoord, change.yCoord, change.tileData!.tileUserId, change.userInfo!.name));

        test.Realm.Beat();
        var kinds = new HashSet<int>();
        // 200 beats, 20 seconds apart, are 4,000 seconds of marches. What they send waits in the
        // socket until the loop below reads it.
        for (var i = 0; i < 200; i++)
        {
            test.Clock.Pass(20);
            test.Realm.Beat();
        }
        // Forty packets have to come: if there were fewer, Next would run out of time and the test
        // would fail there.
        for (var i = 0; i < 40; i++) kinds.Add((await line.Next()).Opcode);
        Assert.Contains(Opcode.Marches, kinds);
    }

    private async Task<List<PBMsgMarchInfo>> MarchesAround(int x, int y)
    {
        // A new line for every question, so that the first packet after 8100 is the answer and no
        // older news stands before it.
        using var line = await PushClient.Connect(test, 1);
        await line.Send(8100, Encoding.ASCII.GetBytes($"{x}_{y}"));
        return [.. PBMessage.FromBytes<PBMsgMarchList>((await line.Next()).Data).marchList!.Select(march => PBMessage.FromBytes<PBMsgMarchInfo>(march))];
    }
}

/// <summary>A client's line to the push socket, in a few lines.</summary>
public sealed class PushClient(NetworkStream stream) : IDisposable
{
    public static Task<PushClient> Connect(TestRealm test, int player) => Connect(test.Realm, player);

    public static async Task<PushClient> Connect(Realm realm, int player)
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp);
        await socket.ConnectAsync("127.0.0.1", realm.SocketPort);
        // The stream owns the socket, so disposing of the client closes both.
        var line = new PushClient(new NetworkStream(socket, ownsSocket: true));
        // Signs in with the player's number and his push token. A number that nobody has sends an
        // empty token.
        await line.Send(8001, new WireMessage().Add(1, player).Add(20, realm.Players.Find(player)?.PushToken ?? "").ToArray());
        // The reply to the sign-in is taken here, so that the caller's first Next belongs to his
        // own request.
        await line.Next();
        return line;
    }

    public async Task Send(int opcode, byte[] data)
    {
        var packet = new WireMessage().Add(1, opcode).Add(2, data).ToArray();
        // Four bytes of length come first, the highest leading: 300 bytes give 0, 0, 1, 44. The
        // upper two are fixed at 0, so this holds for packets of up to 65,535 bytes.
        await stream.WriteAsync((byte[])[0, 0, (byte)(packet.Length >> 8), (byte)packet.Length, .. packet]);
    }

    public async Task<(int Opcode, byte[] Data)> Next()
    {
        // Ten seconds for head and body together; after that the read is cancelled with an
        // exception, so a missing packet fails the test and does not hang it.
        using var patience = new CancellationTokenSource(10_000);
        var head = new byte[4];
        // TCP may deliver a packet in pieces, so exactly four bytes are awaited, and then exactly
        // as many as they announce.
        await stream.ReadExactlyAsync(head, patience.Token);
        // Packets from the realm may be longer than those sent here, so three bytes of the length
        // count: 0, 1, 0, 2 means 65,538.
        var body = new byte[(head[1] << 16) + (head[2] << 8) + head[3]];
        await stream.ReadExactlyAsync(body, patience.Token);
        var packet = WireMessage.Read(body);
        return ((int)packet.Number(1), packet.Bytes(2));
    }

    public void Dispose() => stream.Dispose();
}
