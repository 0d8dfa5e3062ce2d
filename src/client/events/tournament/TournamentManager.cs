using Highmarch.Engine;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>The tournament on the world map: alliances fight for its tiles.</summary>
public sealed partial class TournamentManager
{
    private const string Endpoint = "worldmap.php";

    public static TournamentManager getInstance() => Stage.Current.One<TournamentManager>();

    /// <summary>The map has to look anew at its tiles; it clears this.</summary>
    public bool ActivitySituationChanged { get; set; }

    private static HashObject? Node => GameMain.Instance.getSeed()["worldmap"];

    private enum State { Unknown, Started, Stopped }
    private State m_lastState;
    private bool m_firstLoadInfo;
    private long askNextAt;

    /// <summary>Once a second, as soon as the city's overlay stands.</summary>
    public void Update()
    {
        if (!GameMain.Instance.IsPushMainchrome) return;
        if (!m_firstLoadInfo)
        {
            m_firstLoadInfo = true;
            PvPToumamentInfoData.Instance.RequestToumamentInfo(false, false);
            NewSocketNet.Instance.RegisterNetworkSignUpFunc(onPostSignUpHandler);
        }
        FollowRounds();
        analyzeSeed();
        getTournamentTimeNotice();
        if (isTournamentStarted()) CheckTiles();
    }

    /// <summary>When one tournament's prizes are over the next one is announced.</summary>
    internal void FollowRounds()
    {
        if (PvPToumamentInfoData.Instance.actionEndTime == 0 || isTournamentTurnedOn() || GameMain.unixtime < askNextAt) return;
        askNextAt = GameMain.unixtime + UntilNextAttempt;
        PvPToumamentInfoData.Instance.LookForTheNext();
    }

    /// <summary>How long until it begins or ends. When it has just done so, the map looks anew at its tiles.</summary>
    public string getTournamentTimeNotice()
    {
        var (now, info) = (GameMain.unixtime, PvPToumamentInfoData.Instance);
        var (state, text) = now < info.actionStartTime ? (State.Stopped, Datas.GetFormattedString("Board.PVP_Countdown1", _Global.timeFormatStr(info.actionStartTime - now)))
            : now < info.actionEndTime ? (State.Started, Datas.GetFormattedString("Board.PVP_Countdown2", _Global.timeFormatStr(info.actionEndTime - now)))
            : (State.Stopped, Datas.getArString("Board.PVP_Countdown3"));
        if (state != m_lastState && m_lastState != State.Unknown) ActivitySituationChanged = true;
        m_lastState = state;
        return text;
    }

    /// <summary>Whether a tournament is to come, runs, or is over so short a time that rewards are still given.</summary>
    public bool isTournamentTurnedOn() => GameMain.unixtime - PvPToumamentInfoData.Instance.actionEndTime <= _Global.INT64(Node?["rewardInterval"]);

    public bool isTournamentStarted()
    {
        var (now, info) = (GameMain.unixtime, PvPToumamentInfoData.Instance);
        return isTournamentTurnedOn() && info.actionStartTime <= now && now < info.actionEndTime;
    }

    /// <summary>From a part of a large tile to the one that stands for it. False, and nothing changed, for other tiles.</summary>
    public static bool convertToKeyTile2x2(int tileType, ref int col, ref int row)
    {
        var (left, up) = tileType switch
        {
            TileType.WORLDMAP_2X2_RT_DUMMY or TileType.WORLDMAP_2X2_RT_ACT => (1, 0),
            TileType.WORLDMAP_2X2_LB_DUMMY or TileType.WORLDMAP_2X2_LB_ACT => (0, 1),
            TileType.WORLDMAP_2X2_RB_DUMMY or TileType.WORLDMAP_2X2_RB_ACT => (1, 1),
            _ => (0, 0),
        };
        (col, row) = (col - left, row - up);
        return left + up > 0;
    }

    /// <summary>The name of a tile, from its record on the map.</summary>
    public static string getTileName(HashObject slotInfo) =>
        getTileName(_Global.INT32(slotInfo["tileType"]), _Global.INT32(slotInfo["tileUserId"]),
            _Global.GetString(slotInfo["cityName"]), slotInfo["tileKind"] is { } kind ? _Global.INT32(kind) : 1);

    /// <summary>The name of a tile; "" for land that has none.</summary>
    public static string getTileName(int tileType, int tileUserId, string cityName, int tileKind)
    {
        var key = tileType switch
        {
            TileType.BOG or TileType.WORLDMAP_1X1_DUMMY or TileType.WORLDMAP_2X2_LT_DUMMY or TileType.WORLDMAP_2X2_RT_DUMMY
                or TileType.WORLDMAP_2X2_LB_DUMMY or TileType.WORLDMAP_2X2_RB_DUMMY => "Common.Bog",
            TileType.GRASSLAND => "Common.Grassland",
            TileType.LAKE => "Common.Lake",
            TileType.WOODS => "Common.Woods",
            TileType.HILLS => "Common.Hills",
            TileType.MOUNTAIN => "Common.Mountain",
            TileType.PLAIN => "Common.Plain",
            TileType.CITY => tileUserId == 0 ? "Common.BarbarianCamp" : null,
            TileType.WORLDMAP_1X1_ACT or TileType.WORLDMAP_2X2_LT_ACT or TileType.WORLDMAP_2X2_RT_ACT or TileType.WORLDMAP_2X2_LB_ACT
                or TileType.WORLDMAP_2X2_RB_ACT => tileKind == 1 ? "PVP.TileType_Boss" : "PVP.TileType_Resource",
            _ => null,
        };
        return key != null ? Datas.getArString(key) : tileType == TileType.CITY ? cityName : "";
    }

    public static string getTimeFormat2Digits(long seconds) => getTimeFormat2Digits(seconds / Day, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);

    /// <summary>The two greatest units, such as "1d3h".</summary>
    public static string getTimeFormat2Digits(long days, long hours, long minutes, long seconds)
    {
        (string Unit, long Count)[] parts = [("d", days), ("h", hours), ("m", minutes)];
        var shown = parts.Where(part => part.Count != 0).Take(2).Select(part => Text(part.Count) + part.Unit).ToList();
        return string.Concat(shown) + (shown.Count > 1 ? "" : Text(seconds) + "s");
    }

    private static void Tell(string news, object? about = null) => MenuMgr.Instance?.SendNotification(news, about);
}
