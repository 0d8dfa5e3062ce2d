/*
 * Sends the board's requests to the server and stores what comes back. The public methods fill a
 * PBMsgReqWorldMap, whose cmd and subcmd select the answer, and pass it through Ask together with
 * a handler. The handlers decode the bytes, replace the stored answer, and then open the board if
 * wanted and notify the menus. The shared flag isPopMenu carries the wish to open the board from
 * request to answer, and PopUp clears it once used. Tournament info may take two requests, the
 * second for the last tournament.
 */
using System.Collections;

namespace Highmarch.Client;

// What the board asks for. Failures only show in the log: it keeps what it has.
public sealed partial class PvPToumamentInfoData
{
    /// <summary>Whether it is known that there is no tournament.</summary>
    private bool IsNone => m_tournamentInfo is { actId: 0 };

    public void RequestToumamentInfo() => RequestToumamentInfo(false, true);

    public void RequestToumamentInfo(bool isPopMenu, bool showIndicator)
    {
        // Stored before the request goes out, because PopUp reads it when the answer arrives. A
        // later request overwrites it even if the earlier one is still open.
        this.isPopMenu = isPopMenu;
        Ask(new() { cmd = 1, subcmd = 1 }, OnToumamentInfoOK, !showIndicator);
    }

    /// <summary>Looks whether the next one is announced, while the player does something else: nothing covers his page.</summary>
    public void LookForTheNext() => Ask(new() { cmd = 1, subcmd = 1 }, data => TakeInfo(data, showIndicator: false), quiet: true);

    /// <summary>Asks for the results of the last tournament, if there was any.</summary>
    public void RequestToumamentFinishInfo(bool showIndicator)
    {
        // Without an actId in the seed nothing is asked, and no handler runs.
        if (GameMain.Instance.getSeed().At("worldmap", "actId") is not { } last) return;
        var request = new PBMsgReqWorldMap { cmd = 1, subcmd = 2 };
        // An id of 0 is left out, so the request then goes without an actId.
        if (_Global.INT32(last) is not 0 and var id) request.actId = id;
        Ask(request, OnFinishedToumamentInfoOK, !showIndicator);
    }

    public void RequestSharedInfo(int subcmd, int page, int pageSize) => RequestSharedInfo(subcmd, page, pageSize, false);

    /// <summary>2 the player's own tiles, 3 all of the alliance.</summary>
    public void RequestSharedInfo(int subcmd, int page, int pageSize, bool isPopMenu)
    {
        // Stops when the answer said there is no tournament. While m_tournamentInfo is still null,
        // IsNone is false and the request goes out.
        if (IsNone) return;
        this.isPopMenu = isPopMenu;
        if (subcmd is 2 or 3) Ask(new() { cmd = 3, subcmd = subcmd, page = page, pageSize = pageSize }, subcmd == 2 ? OnSharedInfoMyLotOK : OnSharedInfoAllOK);
    }

    /// <summary>Asks for the same page again while the player reads it; he has asked for nothing.</summary>
    public void FollowSharedInfo(int subcmd, int page, Action<PBMsgWorldMapShare> done) => Ask(new() { cmd = 3, subcmd = subcmd, page = page, pageSize = sharePageSize }, data =>
    {
        // The decoded page goes straight to the caller; shareData, the flag and the menus stay
        // untouched.
        if (data != null) done(_Global.DeserializePBMsgFromBytes<PBMsgWorldMapShare>(data));
    }, quiet: true);

    public void RequestRankInfo(int subcmd, int page, int pageSize) => RequestRankInfo(subcmd, page, pageSize, false);

    /// <summary>Asks for a page of a ranking: <paramref name="subcmd"/> 1 is that of alliances, 2 that of players.</summary>
    public void RequestRankInfo(int subcmd, int page, int pageSize, bool isPopMenu)
    {
        this.isPopMenu = isPopMenu;
        // Other values of subcmd send nothing. Unlike shared tiles, ranks are asked for even when
        // there is no tournament.
        if (subcmd is 1 or 2) Ask(new() { cmd = 4, subcmd = subcmd, page = page, pageSize = pageSize }, subcmd == 1 ? OnRankInfoAllianOK : OnRankInfoIndivOK);
    }

    /// <summary>The city's marches that others could help.</summary>
    public void RequestWorldMapMarch(int currentcityid) => Ask(new() { cmd = 2, subcmd = 1, toCityId = currentcityid }, OnWorldMapMarchOK);

    /// <summary>
    /// The single id is wrapped in an array because AskAbout takes a list. In the four methods
    /// below, subcmd 4 and 5 act on the alliance's tiles, 6 and 7 on the player's; 4 and 6 delete,
    /// 5 and 7 set the order.
    /// </summary>
    public void RequestAbandonTileByTileId(int tileId) => AskAbout(2, 2, new[] { tileId }, OnAbandonTileOK);
    public void RequestDeleteAllianceSharedTile(IEnumerable tileIdArray) => AskAbout(3, 4, tileIdArray, OnDeleteSharedOK);
    public void RequestSetAllianceOrderSharedTile(IEnumerable tileIdArray) => AskAbout(3, 5, tileIdArray, OnSetOrderOK);
    public void RequestDeletePlayerSharedTile(IEnumerable tileIdArray) => AskAbout(3, 6, tileIdArray, OnDeleteSharedOK);
    public void RequestSetPlayerOrderSharedTile(IEnumerable tileIdArray) => AskAbout(3, 7, tileIdArray, OnSetOrderOK);

    public void OnToumamentInfoOK(byte[]? data) => TakeInfo(data, showIndicator: true);

    private void TakeInfo(byte[]? data, bool showIndicator)
    {
        // No data keeps the former answer and sends no notification; the other handlers that
        // decode do the same.
        if (data == null) return;
        m_tournamentInfo = _Global.DeserializePBMsgFromBytes<PBMsgWorldMapEvent>(data);
        // With a start at 1000, a clock at 1200 builds the rows at once. At 900, or with actId 0,
        // the last tournament is requested first and its handler builds the rows.
        if (!IsNone && GameMain.unixtime >= m_tournamentInfo.starttime) UpdateActivityInfoData();
        else RequestToumamentFinishInfo(showIndicator);
    }

    public void OnFinishedToumamentInfoOK(byte[]? data)
    {
        if (data == null) return;
        var last = _Global.DeserializePBMsgFromBytes<PBMsgWorldMapEvent>(data);
        // With no current tournament, the last one takes its place on the board. An announced one
        // stays, and the last goes into its own property, from which the ranks take their rewards
        // until the start.
        if (m_tournamentInfo == null || IsNone) m_tournamentInfo = last;
        else m_tournamentFinishInfo = last;
        // Must follow the assignment, as the rows are made from m_tournamentInfo.
        UpdateActivityInfoData();
    }

    public void OnSharedInfoAllOK(byte[]? data) => TakeShared(data, "SharedPageAllOK");
    public void OnSharedInfoMyLotOK(byte[]? data) => TakeShared(data, "SharedPageMyLotOK");
    public void OnRankInfoAllianOK(byte[]? data) => TakeRanks(data, "RankPageAllianOK");
    public void OnRankInfoIndivOK(byte[]? data) => TakeRanks(data, "RankPageIndiOK");

    public void OnWorldMapMarchOK(byte[]? data)
    {
        if (data == null) return;
        marchData = _Global.DeserializePBMsgFromBytes<PBMsgWorldMapMarch>(data);
        Tell("WorldMapMarchOK");
    }

    public void OnWorldMapTroopRestoreDataOK(byte[]? rawData)
    {
        if (rawData == null) return;
        m_troopRestoredList = _Global.DeserializePBMsgFromBytes<PBMsgWorldMapUserStatus>(rawData).data;
        // Sends the list along with the news, so listeners need not read the property.
        Tell("WorldMapTroopRestoreOK", m_troopRestoredList);
    }

    /// <summary>
    /// These three ignore the answer's content, even null, and just announce that it came. The
    /// stored shareData is not changed by them.
    /// </summary>
    public void OnDeleteSharedOK(byte[]? data) => Tell("DeleteSharedOK");
    public void OnSetOrderOK(byte[]? data) => Tell("SetOrderOK");
    public void OnAbandonTileOK(byte[]? data) => Tell("AbandonTileOK");

    /// <summary>
    /// Logs the first error, or an empty text if the list has none.
    /// </summary>
    private static void OnError(string[] errors) => _GlobalLog.LogWarning(errors.FirstOrDefault() ?? "");

    private static void Ask(PBMsgReqWorldMap request, GpbOk ok, bool quiet = false) => VeskNet.RequestForGPB(Endpoint, request, ok, OnError, quiet);

    private void AskAbout(int cmd, int subcmd, IEnumerable tiles, GpbOk done)
    {
        if (IsNone) return;
        var request = new PBMsgReqWorldMap { cmd = cmd, subcmd = subcmd };
        // The sequence is untyped, so each entry is converted by INT32. An empty sequence still
        // sends a request, with no ids added.
        request.tileId.AddRange(tiles.Cast<object?>().Select(tile => _Global.INT32(tile)));
        Ask(request, done);
    }

    private void TakeShared(byte[]? data, string news)
    {
        if (data == null) return;
        // Stored before PopUp and Tell, so that the board and the listeners find the new page.
        // PopUp opens tab 1 if the request wanted it.
        shareData = _Global.DeserializePBMsgFromBytes<PBMsgWorldMapShare>(data);
        PopUp(1);
        Tell(news);
    }

    private void TakeRanks(byte[]? data, string news)
    {
        if (data == null) return;
        rankData = _Global.DeserializePBMsgFromBytes<PBMsgLeaderboard>(data);
        // Tab 2 is the ranks; as with shared tiles, this comes after the data is stored.
        PopUp(2);
        Tell(news);
    }
}
