/*
 * Checks how tiles are kept in blocks of 5 by 5, how blocks and rulers age and leave, and how
 * MapView fetches what is lacking. Most tests fill the shared cache by updateBlock and then read
 * single tiles or blocks. The fetching tests set the server's answer first, call getMoreSlots and
 * let Settle finish the request before they look at what was sent and stored. Time is the game's
 * own clock, GameMain.unixtime, or a stamp on the block, so nothing has to wait.
 */
namespace Highmarch.Client.Tests;

/// <summary>What the client remembers of the maps' tiles, and what it asks for.</summary>
public sealed class MapCacheTests : NetTest
{
    /// <summary>
    /// MapView fills this same instance, so blocks put in here count as known when getMoreSlots
    /// decides what to ask for.
    /// </summary>
    private static MapMemCache Cache => MapMemCache.instance;

    private static HashObject Tiles(params (int X, int Y, string Field, string Value)[] fields)
    {
        // Builds the shape in which the server tells tiles: the tile's name, below it the fields.
        // Several entries for one place end up in one record.
        var data = new HashObject();
        foreach (var (x, y, field, value) in fields) data.Make(MapMemCache.TileName(x, y), field).Value = value;
        return data;
    }

    /// <summary>
    /// A block is named after the multiple of 5 below its first tile: x from 1 to 5 gives 0, 6
    /// gives 5, and 800 gives 795. The part after bl is x, the part after bt is y.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "bl_0_bt_0")]
    [InlineData(5, 5, "bl_0_bt_0")]
    [InlineData(6, 1, "bl_5_bt_0")]
    [InlineData(800, 800, "bl_795_bt_795")]
    public void ATileLiesInItsBlock(int x, int y, string block)
    {
        Cache.updateBlock(block, Tiles((x, y, "tileType", "20")));
        Assert.Equal(block, Cache.getTileInfoSting(x, y));
        Assert.Equal("20", _Global.GetString(Cache.getTileInfoData(x, y)?["tileType"]));
    }

    [Fact]
    public void OutsideOfTheMapNothingIsKnown()
    {
        // The block has tiles near the edge, so null comes from the coordinate 0 and not from an
        // empty cache.
        Cache.updateBlock("bl_0_bt_0", Tiles((3, 1, "tileType", "20"), (1, 3, "tileType", "20")));
        Assert.Null(Cache.getTileInfoData(0, 3));
        Assert.Null(Cache.getTileInfoData(3, 0));
    }

    [Fact]
    public void AFieldThatIsNotToldKeepsItsValueButAPushReplacesTheRecord()
    {
        Cache.updateBlock("bl_0_bt_0", Tiles((2, 2, "protectTime", "77"), (2, 2, "tileLevel", "3")));
        // The second update tells only the level. protectTime must outlast it, whereas
        // setTileInfoData below puts a whole new record in place of the old.
        Cache.updateBlock("bl_0_bt_0", Tiles((2, 2, "tileLevel", "4")));
        Assert.Equal(("77", "4"), (_Global.GetString(Cache.getTileInfoData(2, 2)?["protectTime"]), _Global.GetString(Cache.getTileInfoData(2, 2)?["tileLevel"])));
        Cache.setTileInfoData(2, 2, new() { { "tileLevel", "5" } });
        Assert.Null(Cache.getTileInfoData(2, 2)!["protectTime"]);
    }

    [Fact]
    public void ABlockIsOldAfterMinutesAndWhenTheClockWasSetBack()
    {
        var now = GameMain.unixtime;
        Cache.updateBlock("bl_0_bt_0", new());
        var fresh = new List<bool>();
        // A block still counts at an age of 179 seconds and not at 181. A clock that is 5 seconds
        // behind the block's stamp is tolerated; one that is five hours behind makes the block
        // old, or it would stay fresh until the clock caught up.
        foreach (var passed in (int[])[0, 179, 181, -5, -18_000])
        {
            GameMain.unixtime = now + passed;
            fresh.Add(MapMemCache.valideBlock(Cache.findBlock("bl_0_bt_0")!));
        }
        Assert.Equal([true, true, false, true, false], fresh);
    }

    [Fact]
    public void OldBlocksLeaveButNeverThoseThatAreSeenOrAskedFor()
    {
        Cache.updateBlock("bl_0_bt_0", new());
        Cache.updateBlock("bl_5_bt_0", new());
        // Two different reasons to stay: this block has a request under way, and the one at (0, 0)
        // lies in the range that is seen.
        Cache.findBlock("bl_5_bt_0")!.visitCnt = 1;
        Cache.World.Seen = (1, 1, 5, 5);
        // Adds 99 blocks to the two above, 101 in all. The first to go is bl_10, the oldest that
        // nothing protects, and the cache ends at its greatest size.
        for (var i = 2; i <= 100; i++) Cache.updateBlock(MapMemCache.BlockName(i * 5, 0), new());
        Assert.NotNull(Cache.findBlock("bl_0_bt_0"));
        Assert.NotNull(Cache.findBlock("bl_5_bt_0"));
        Assert.Null(Cache.findBlock("bl_10_bt_0"));
        Assert.Equal(MapMemCache.CACHE_BLOCK_MAX_SIZE, Cache.World.cacheBlocks.Count());
    }

    [Fact]
    public void RulersOlderThanEveryBlockAreForgotten()
    {
        Cache.updateAdditionInfo(null, null, null, new() { { "u1", new HashObject() } }, null, null);
        // The ruler's stamp of 5 lies before the only block's 9, so no known block can still need
        // him. He leaves when the next rulers are told, which is why u2 is added afterwards.
        Cache.World.cacheUserInfos[0].lastUpdateTime = 5;
        Cache.updateBlock("bl_0_bt_0", new());
        Cache.findBlock("bl_0_bt_0")!.lastUpdateTime = 9;
        var more = new HashObject();
        more.Make("u2", "n").Value = "Ada";
        Cache.updateAdditionInfo(null, null, null, more, null, null);
        Assert.Equal("u2", Assert.Single(Cache.World.cacheUserInfos).name);
        // The number 2 leads to the record u2, whose field n holds the name.
        Cache.onUserNameChanged(2, "Bea");
        Assert.Equal("Bea", _Global.GetString(Cache.getUserInfoData("u2")?["n"]));
    }

    /// <summary>Known blocks are fresh or old; what is sent, and what is known afterwards.</summary>
    [Theory]
    [InlineData("", "", false, null)]                                                              // nothing is wanted
    [InlineData("bl_0_bt_0", "", false, "blocks=bl_0_bt_0 changed=")]
    [InlineData("bl_0_bt_0", "fresh", false, null)]
    [InlineData("bl_0_bt_0", "old", false, "blocks= changed=bl_0_bt_0")]
    [InlineData("bl_0_bt_0", "fresh", true, "blocks=bl_0_bt_0 changed=")]                          // by force
    [InlineData("bl_0_bt_0 bl_5_bt_0", "", false, "blocks=bl_5_bt_0,bl_0_bt_0 changed=")]           // the last one first
    public void OnlyWhatLacksIsFetched(string wanted, string known, bool force, string? sent)
    {
        var names = wanted.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        if (known != "")
        {
            Cache.updateBlock(names[0], new());
            // Moves the stamp back by the whole time a block may last, so it is known but due for
            // a new fetch. Such blocks travel under changed, unknown ones under blocks.
            if (known == "old") Cache.findBlock(names[0])!.lastUpdateTime -= MapMemCache.UPDATE_DUARATION;
        }
        MapView.instance.AllForceUpdateOnlyNextTime = force;
        Server.Answer = _ => """{"ok":true,"data":{"l_1_t_1":{"tileType":"10","tileLevel":"2"}}}""";
        var done = 0;
        // A failure sets -9, so the 1 expected below means that success was told once and failure
        // was not told after it.
        MapView.instance.getMoreSlots(names, () => done++, _ => done = -9);
        Settle();
        Assert.Equal(1, done);
        // The caller is told of success even when there was nothing to ask.
        if (sent == null) Assert.DoesNotContain(Server.Asked, request => request.Endpoint == "fetchMapTiles.php");
        else
        {
            Assert.Equal(sent, Server.Own("fetchMapTiles.php"));
            Assert.Equal("10", _Global.GetString(Cache.getTileInfoData(1, 1)?["tileType"]));
        }
        // Whether or not a request went out, no block may stay marked as asked for, since a marked
        // block can't leave the cache. The force holds for one call and must be gone too.
        Assert.All(Cache.World.cacheBlocks, block => Assert.Equal(0, block.visitCnt));
        Assert.False(MapView.instance.AllForceUpdateOnlyNextTime);
    }

    [Fact]
    public void AWideWindowAsksForNoMoreThanTheServerTells()
    {
        var names = Enumerable.Range(0, 50).Select(i => MapMemCache.BlockName(i * 5, 0)).ToList();
        // The first 40 are made old and the last 10 stay unknown, so both lists of the request
        // have candidates.
        foreach (var name in names.Take(40)) Cache.updateBlock(name, new());
        foreach (var block in Cache.World.cacheBlocks) block.lastUpdateTime -= MapMemCache.UPDATE_DUARATION;
        Server.Answer = _ => """{"ok":true,"data":{}}""";
        MapView.instance.getMoreSlots(names, null, null);
        Settle();
        // Splitting at the two field names and the commas leaves only the block names. The limit
        // of 30 holds for both lists together.
        Assert.Equal(30, Server.Own("fetchMapTiles.php").Split(["blocks=", " changed=", ","], StringSplitOptions.RemoveEmptyEntries).Length);
    }

    /// <summary>Or half a block would count as whole for minutes, whatever the player does.</summary>
    [Fact]
    public void ABlockWithATileThatCanNotBeReadIsAskedForAgain()
    {
        GameMain.unixtime = 1_000_000;
        var failed = 0;
        foreach (var ruler in new[] { "x", "7" })
        {
            // The ruler x can't be read as a number and fails the first answer; 7 passes in the
            // second. The spaces between the last braces keep them from being taken for the end of
            // an inserted value.
            Server.Answer = _ => $$$"""{"ok":true,"data":{"l_1_t_1":{"tileUserId":"{{{ruler}}}","tileType":"51","tileLevel":"2"},"l_5_t_5":{"tileType":"10","tileLevel":"3"} } }""";
            MapView.instance.getMoreSlots(["bl_0_bt_0"], null, _ => failed++);
            Settle();
        }
        // One failure in two rounds, and the tiles of the second are there: had the first left its
        // block as fresh, the second call would have sent nothing.
        Assert.Equal((1, "7", "3"), (failed, _Global.GetString(Cache.getTileInfoData(1, 1)?["tileUserId"]), _Global.GetString(Cache.getTileInfoData(5, 5)?["tileLevel"])));
        Assert.Equal(["bl_0_bt_0"], Cache.World.cacheBlocks.Select(block => block.name));
    }

    [Fact]
    public void AnAnswerThatComesWhileAnotherMapIsInFrontBelongsToItsOwn()
    {
        Server.Answer = _ => """{"ok":true,"data":{"l_1_t_1":{"tileType":"10","tileLevel":"2"}}}""";
        MapView.instance.getMoreSlots(["bl_0_bt_0"], null, null);
        // The other map comes to the front between the question and its answer. The answer must
        // still go to World and to the ghost map of the world, and leave the other ghost map
        // untouched.
        Cache.switchDataSet(false);
        Settle();
        Assert.Null(Cache.getTileInfoData(1, 1));
        Assert.NotNull(Cache.World.getTileInfoData(1, 1));
        Assert.Equal((10, 2, 0),
            (GhostMap.getInstance().Set(true).GetTileMotif(1, 1), GhostMap.getInstance().Set(true).GetTileLevel(1, 1), GhostMap.getInstance().Set(true).GetTileUserID(1, 1)));
        Assert.Equal(0, GhostMap.getInstance().Set(false).GetTileMotif(1, 1));
    }

    [Theory]
    [InlineData("""{"ok":true}""")]          // an answer without tiles
    [InlineData("""{"ok":false,"error_code":"7","msg":"no"}""")]
    public void AFailureLeavesNothingBehind(string answer)
    {
        Server.Answer = _ => answer;
        string[]? errors = null;
        // The two ways out differ in length: success leaves one word, a failure two, and null
        // would mean that neither was called.
        MapView.instance.getMoreSlots(["bl_0_bt_0"], () => errors = ["ok"], told => errors = told);
        Settle();
        Assert.Equal(2, errors?.Length);
        Assert.False(Cache.hasData());
    }
}
