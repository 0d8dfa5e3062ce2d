namespace Highmarch.Client;

/// <summary>What the map of the war asks of the server, and how its answers become tiles. The overlay tells that it waits.</summary>
public sealed class MapControllerAVAImp(MapController? map = null)
{
    private const int BlocksAcross = Constant.Map.AVA_MINIMAP_WIDTH / Constant.Map.BLOCK_TILE_CNT;

    private readonly MapController? m_mapCtrl = map;

    public void toFront()
    {
        NewSocketNet.Instance.OnNewNetworkNodeSignUp -= OnNetworkSignup;
        NewSocketNet.Instance.OnNewNetworkNodeSignUp += OnNetworkSignup;
    }

    public void toBack() => Free();
    public void Free() => NewSocketNet.Instance.OnNewNetworkNodeSignUp -= OnNetworkSignup;

    /// <summary>News may have been lost while the line was dead.</summary>
    private static void OnNetworkSignup()
    {
        GameMain.Ava.March.RequestMarchList();
        GameMain.Ava.March.RequestIncommingAttackList();
    }

    /// <summary>A block by its name, "bl_5_bt_10": they are counted along the rows from 1.</summary>
    public static int BlockId(string name) =>
        MapMemCache.Parse(name, out var x, out var y) ? x / Constant.Map.BLOCK_TILE_CNT + y / Constant.Map.BLOCK_TILE_CNT * BlocksAcross + 1 : 0;

    public void reqMapData(List<string> names, Action done, ErrorFunc failed)
    {
        Wait(true);
        AskForBlocks(names, () =>
        {
            Wait(false);
            done();
        }, errors =>
        {
            Wait(false);
            failed(errors);
        });
    }

    /// <summary>Asks for blocks of the map without a word to the player.</summary>
    public static void Refresh(List<string> names, Action done) => AskForBlocks(names, done, WarRequests.Quiet);

    private static void AskForBlocks(List<string> names, Action done, ErrorFunc failed) => WarRequests.Ask<PBMsgAVAMap, Dictionary<string, HashObject>>(2, 1, request =>
    {
        request.map = new();
        request.map.blocks.AddRange(names.Select(BlockId));
    }, Blocks, blocks =>
    {
        Take(blocks);
        done();
    }, failed);

    /// <summary>Blocks of which nothing is told stay as they were.</summary>
    public static void Take(PBMsgAVAMap reply) => Take(Blocks(reply));

    private static void Take(Dictionary<string, HashObject>? blocks)
    {
        // The player may be on the world map again by now.
        foreach (var (name, block) in blocks ?? []) MapMemCache.instance.War.updateBlock(name, block);
    }

    /// <summary>The tiles as the map keeps them, by their blocks.</summary>
    private static Dictionary<string, HashObject> Blocks(PBMsgAVAMap reply)
    {
        var blocks = new Dictionary<string, HashObject>();
        foreach (var tile in reply.tile)
        {
            var (x, y) = MapMemCache.BlockOf(tile.xcoord, tile.ycoord);
            var name = MapMemCache.BlockName(x, y);
            if (!blocks.TryGetValue(name, out var block)) blocks[name] = block = new();
            block[MapMemCache.TileName(tile.xcoord, tile.ycoord)] = Record(tile);
        }
        return blocks;
    }

    private static HashObject Record(PBMsgAVAMap.Tile tile)
    {
        var record = new HashObject();
        foreach (var (name, value) in new[]
        {
            ("tileType", tile.tileType), ("xCoord", tile.xcoord), ("yCoord", tile.ycoord), ("tileLevel", 1),
            ("tileUserId", tile.userId), ("tileCityId", 0), ("tileAllianceId", tile.allianceId),
            ("tileKind", 1), ("tileId", tile.tileId), ("tileProvinceId", tile.provinceId), ("protectTime", tile.protectTime), ("serverId", tile.serverId),
        }) record.Add(name, _Global.GetString(value));
        return record;
    }

    /// <summary>The kinds of all tiles, once for each war: the map shows them where it knows no more.</summary>
    public void try2DownloadMapCache()
    {
        var (settings, key) = (Engine.Stage.Current.Services.Settings, $"{_Global.GetString(GameMain.Ava.Event.GetActId())}_{_Global.GetString(Datas.Instance.worldid())}");
        if (settings.Get(key, "0") == "0") reqMapCacheData(() => settings.Set(key, "1"));
    }

    private void reqMapCacheData(Action done)
    {
        Ask<PBMsgAVAMapCache, HashObject>(2, 4, request => request.map = new(), static reply => JSONParse.ParseStatic(reply.tile) ?? new(), kinds =>
        {
            if (kinds == null) return;
            var ghosts = GhostMap.getInstance().Set(originalWorldMap: false);
            foreach (var (id, type) in kinds)
            {
                var (tile, kind) = (_Global.INT32(id) - 1, _Global.INT32(type));
                ghosts.SetData(tile % Constant.Map.AVA_MINIMAP_WIDTH + 1, tile / Constant.Map.AVA_MINIMAP_WIDTH + 1,
                    kind == Constant.TileType.TILE_TYPE_AVA_PLAYER ? Constant.TileType.TILE_TYPE_AVA_PLAIN : kind, 1, 0);
            }
            ghosts.WriteToFile();
            done();
            m_mapCtrl?.Field?.ForgetAll();
        }, "field");
    }

    /// <summary>Asks for a tile. When several are asked for, only the last one is told of.</summary>
    public void reqTileInfo(int tileId, Action<PBMsgAVATileInfo> done) => Ask<PBMsgAVATileInfo>(2, 2, request => request.tileInfo = new() { tileId = tileId }, info =>
    {
        if (info != null) done(info);
    }, "tile");

    public void reqShareTile(int tileId)
    {
        Wait(true);
        WarRequests.Order(7, 1, request => request.share = new() { tileId = tileId }, () =>
        {
            Wait(false);
            MenuMgr.Instance?.PushMessage(Datas.getArString("Common.Done"));
            m_mapCtrl?.hideShareButton();
        }, errors =>
        {
            Wait(false);
            Refused(errors);
        }, once: "share");
    }

    /// <summary>Fetches the marches that others have under way. They come for the whole map, whatever the tile.</summary>
    public void showAVATileMarchLines(int tileID) => requestTileMarchLines();

    public void requestTileMarchLines() => Ask<PBMsgAVAMarchLineList>(3, 7, request => request.marchLine = new(), newListcallback);

    /// <summary>Marches that are not told any more stay until their time is over.</summary>
    public void newListcallback(PBMsgAVAMarchLineList? list)
    {
        foreach (var line in list?.marchLineList ?? []) AvaMarchController.instance.AddMarch(PBMsgMarchInfo.Of(line));
    }

    /// <summary>From a part of the great wonder to its key; false where the place stays.</summary>
    public static bool convertToKeyTile2x2(int tileType, ref int col, ref int row) => TileTypes.ToKeyTile(tileType, ref col, ref row);

    public static bool checkProtected(long protectTime) => GameMain.unixtime < protectTime;

    private static void Ask<T>(int cmd, int subcmd, Action<PBMsgReqAVA> fill, Action<T?> done, string? latest = null) where T : PBMessage, new() =>
        Ask<T, T>(cmd, subcmd, fill, static reply => reply, done, latest);

    private static void Ask<T, TMade>(int cmd, int subcmd, Action<PBMsgReqAVA> fill, Func<T, TMade> read, Action<TMade?> done, string? latest = null)
        where T : PBMessage, new() where TMade : class
    {
        Wait(true);
        WarRequests.Ask(cmd, subcmd, fill, read, reply =>
        {
            Wait(false);
            done(reply);
        }, errors =>
        {
            Wait(false);
            Refused(errors);
        }, latest: latest);
    }

    private static void Refused(string[] errors) => ErrorMgr.Instance.PushError("", VeskNet.Why(errors));

    private static void Wait(bool on) => MenuMgr.Instance?.setAvaWaitingLabelVisiable(on);
}
