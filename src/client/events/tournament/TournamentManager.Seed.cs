using System.Text;

namespace Highmarch.Client;

// What the server has left for the player while he was away: how his battles ended, and the end of the tournament.
public sealed partial class TournamentManager
{
    /// <summary>What a message tells. Of those that nothing opens for, only the toast speaks.</summary>
    public const int WORLDMAP_WIN_BOSS = 1, WORLDMAP_LOST_BOSS = 2, WORLDMAP_WIN_PLAYER = 3,
        WORLDMAP_LOSE_TILE_CONTENTION = 4, WORLDMAP_MARCH = 5, WORLDMAP_TILES_OCCUPIED_OVERFLOW = 6,
        WORLDMAP_REINFORCE_LOST = 7, WORLDMAP_LOST_MY_TILE = 8;
    private const int ShortestMessage = 11, UntilNextAttempt = 60;

    private readonly HashSet<string> handled = [];
    /// <summary>When each is acknowledged next: never again, unless that got lost.</summary>
    private readonly Dictionary<string, long> acknowledged = [];
    /// <summary>The tournament whose end was told last.</summary>
    private long m_completeDialogFinished = -1;

    /// <summary>Whether the player holds as many of its tiles as a ruler can, or will when his armies have won elsewhere.</summary>
    public static bool HoldsEnough(int x, int y) =>
        _Global.INT32(Node?["tiles"]) + March.Instance.Count(march => march is { marchType: Constant.MarchType.ATTACK, marchStatus: Constant.MarchStatus.OUTBOUND }
            && TileTypes.IsTournament(march.toTileType) && (march.toXCoord, march.toYCoord) != (x, y)) >= TournamentRules.MostTiles;

    /// <summary>Each battle is told and acknowledged once, also one that cannot be read.</summary>
    public void analyzeSeed()
    {
        if (Node is not { } told || told["actId"] is not { } node) return;
        var tournament = _Global.INT64(node);
        if (_Global.INT64(told["pop"]) == 0 && tournament != 0 && _Global.INT64(told["finished"]) != 0)
        {
            if (tournament != m_completeDialogFinished) MenuMgr.Instance?.PushMenu("TournamentCompleteMenu", null, "trans_zoomComp");
            m_completeDialogFinished = tournament;
            Acknowledge(_Global.GetString(tournament), new() { cmd = 2, subcmd = 4 }, onNotifyServerOK_TournamentResult);
        }
        foreach (var message in _Global.GetObjectValues(told["msg"]).Select(text => _Global.GetString(text)))
        {
            if (handled.Add(message)) Show(message.Split('_'));
            Acknowledge(message, new() { cmd = 2, subcmd = 6, msg = message }, onNotifyServerOK_TileBattleResult);
        }
    }

    /// <summary>Nobody waits for this. One that was lost is sent again a minute later.</summary>
    private void Acknowledge(string what, PBMsgReqWorldMap request, GpbOk ok)
    {
        if (acknowledged.GetValueOrDefault(what) > GameMain.unixtime) return;
        acknowledged[what] = long.MaxValue;
        Ask(request, ok, told =>
        {
            if (told is [_, VeskNet.NET_ERROR, ..]) acknowledged[what] = GameMain.unixtime + UntilNextAttempt;
        }, quiet: true);
    }

    /// <summary>The server knows now that it was told; there is nothing to read.</summary>
    public void onNotifyServerOK_TileBattleResult(byte[]? rawData) { }
    public void onNotifyServerOK_TournamentResult(byte[]? rawData) => ActivitySituationChanged = true;

    private static void Show(string[] message)
    {
        if (message.Length < ShortestMessage || !int.TryParse(message[2], out var type)) return;
        if (type is WORLDMAP_WIN_BOSS or WORLDMAP_WIN_PLAYER or WORLDMAP_TILES_OCCUPIED_OVERFLOW)
            MenuMgr.Instance?.PushMenu("TournamentBonusMenu", Bonus(message, type != WORLDMAP_TILES_OCCUPIED_OVERFLOW), "trans_zoomComp");
        else if (type == WORLDMAP_LOST_MY_TILE)
            MenuMgr.Instance?.PushMenu("TournamentLostTileMenu", $"({message[4]},{message[5]})_{Name(message[6])}_{message[3]}", "trans_zoomComp");
        MenuMgr.Instance?.PushMessage(Datas.getArString("PVP.Report_Toaster"));
    }

    /// <summary>What the tile brings when it is held to the end, where it lies and what it is; then the things that were won.</summary>
    private static string Bonus(string[] message, bool won)
    {
        int Number(int i) => int.TryParse(message[i], out var number) ? number : 0;

        var tile = GameMain.GdsManager.GetGds<GDS_WorldMap>()?.GetItemById(Number(8), Number(9));
        var (points, seconds) = tile == null ? (0, 0) : (Last(tile.SCORE), Last(tile.TIME_COST));
        var things = message.Length % 2 == 1 && message.Length >= 13 ? message[11..] : [];
        return string.Join('_',
            [Text(points), getTimeFormat2Digits(seconds), message[4], message[5], getTileName(Number(7), Number(1), "", Number(8)), message[8], won ? "1" : "0", .. things]);
    }

    private static int Last(string list) => Cells.Int(list.AsSpan(list.LastIndexOf('_') + 1));

    private static string Name(string base64)
    {
        var bytes = new byte[base64.Length];
        return Convert.TryFromBase64String(base64, bytes, out var length) ? Encoding.UTF8.GetString(bytes, 0, length) : "";
    }
}
