namespace Highmarch.Client;

// What the player does on the tournament's tiles.
public sealed partial class TournamentManager
{
    private Action<int, long, long>? m_tileStatusListener;
    private Action<HashObject>? m_canGiveHelp, m_cannotGiveHelp;
    private int m_lastUsedMarchHelpItemID = -1, m_allianceHelpCityID, m_allianceHelpMarchID, m_allianceHelpEnd;
    /// <summary>Whether the last answer was about the march whose page is open, if there is one.</summary>
    private bool isOfMarchInFront = true;

    /// <summary>When the march arrives that an item was used on last.</summary>
    public int theNewEndTime { get; private set; }
    /// <summary>Since when the tile is held that was looked at last: its bonus grows from then on.</summary>
    public long TileOccupiedTime { get; private set; }

    /// <summary>Sets the march that the next item makes faster.</summary>
    /// <param name="end">When it arrives, as the player is told.</param>
    public void setAllianceHelpCityMarch(int cityId, int marchId, long end = 0) => (m_allianceHelpCityID, m_allianceHelpMarchID, m_allianceHelpEnd) = (cityId, marchId, (int)end);

    public void requestAllianceHelpItemUsing(int itemID, Action<HashObject>? canGiveHelp, Action<HashObject>? cannotGiveHelp)
    {
        var march = (m_allianceHelpCityID, m_allianceHelpMarchID);
        Note();
        Ask(new() { cmd = 2, subcmd = 10, itemId = itemID, toCityId = m_allianceHelpCityID, toMarchId = m_allianceHelpMarchID, endTime = m_allianceHelpEnd },
            data => Hear(() => onNotifyServerOK_AllianceHelpDone(data)), errors => Hear(() => onAllianceMarchHelpError(errors)));

        void Note() => (m_lastUsedMarchHelpItemID, m_canGiveHelp, m_cannotGiveHelp) = (itemID, canGiveHelp, cannotGiveHelp);

        void Hear(Action answer)
        {
            Note();
            isOfMarchInFront = march == (m_allianceHelpCityID, m_allianceHelpMarchID);
            answer();
        }
    }

    public void requestTournamentBonusAcquirementForAlliance() => Ask(WithAlliance(new() { cmd = 2, subcmd = 8 }), onNotifyServerOK_TournamentBonusAcquireForAlliance);
    public void requestTournamentBonusAcquirementForPlayer() => Ask(WithAlliance(new() { cmd = 2, subcmd = 11 }), onNotifyServerOK_TournamentBonusAcquireForPlayer);

    /// <summary>Which troops could come back.</summary>
    public void requestTroopRestoreCheck() => Ask(new() { cmd = 2, subcmd = 5 }, onNotifyServerOK_TroopRestoreCheck);
    public void requestTroopRestoreAcquirement() => Ask(new() { cmd = 2, subcmd = 9 }, onNotifyServerOK_TroopRestoreAcquire, quiet: true);
    public void requestTileShare(int tileID)
    {
        var listener = m_tileStatusListener;
        Ask(new() { cmd = 3, subcmd = 1, tileId = { tileID } }, data =>
        {
            if (m_tileStatusListener == listener) onNotifyServerOK_TileShareResult(data);
            else if (data == null) Done();      // by now another tile is looked at
        });
    }

    public void requestTileGiveUp(int tileID)
    {
        var listener = m_tileStatusListener;
        Ask(new() { cmd = 2, subcmd = 2, tileId = { tileID } }, data =>
        {
            if (m_tileStatusListener == listener)
            {
                onNotifyServerOK_TileGiveUpResult(data);
                return;
            }
            Done();
            GameMain.Instance.repaintWorldMap();
        });
    }

    /// <summary>The callback hears whether the tile is shared, the might on it and what is left of that.</summary>
    public void requestTileBonus(int tileType, int col, int row, Action<int, long, long>? callback)
    {
        convertToKeyTile2x2(tileType, ref col, ref row);
        m_tileStatusListener = callback;
        Ask(new() { cmd = 2, subcmd = 7, xcoord = col, ycoord = row }, data =>
        {
            if (m_tileStatusListener == callback) onNotifyServerOK_TileBonusResult(data);
        }, quiet: true);
    }

    /// <summary>The item is used up in any case; when the march arrives is told only sometimes.</summary>
    public void onNotifyServerOK_AllianceHelpDone(byte[]? rawData)
    {
        if (m_lastUsedMarchHelpItemID != -1)
        {
            MyItems.Instance.subtractItem(m_lastUsedMarchHelpItemID);
            m_canGiveHelp?.Invoke([]);
        }
        if (rawData == null) return;
        theNewEndTime = _Global.DeserializePBMsgFromBytes<PBMsgWorldMapSpeedUp>(rawData).etaTimestamp;
        if (isOfMarchInFront) Tell("RefreshTheEndTimeOfMarchLine");
    }

    public void onAllianceMarchHelpError(string[] errors)
    {
        if (isOfMarchInFront) MenuMgr.Instance?.PopMenu("SpeedUpMenu4MarchHelp");
        ErrorMgr.Instance.PushError("", VeskNet.Why(errors));
        if (VeskNet.RefusalOf(errors.ElementAtOrDefault(1)) != Constant.ErrorCode.MarchIsSooner) m_cannotGiveHelp?.Invoke([]);       // he can look again
    }

    public void onNotifyServerOK_TournamentBonusAcquireForAlliance(byte[]? rawData) => TakeBonus(rawData, "ReceiveTournamentBonusForAlliance");
    public void onNotifyServerOK_TournamentBonusAcquireForPlayer(byte[]? rawData) => TakeBonus(rawData, "ReceiveTournamentBonusForPlayer");

    public void onNotifyServerOK_TroopRestoreCheck(byte[]? rawData) =>
        Tell("WorldMapTroopRestoreOK", rawData == null ? null : TroopText.Of(_Global.DeserializePBMsgFromBytes<PBMsgWorldMapUserStatus>(rawData)));

    public void onNotifyServerOK_TroopRestoreAcquire(byte[]? rawData)
    {
        if (rawData == null) return;
        var troops = _Global.DeserializePBMsgFromBytes<PBMsgWorldMapReturnTroop>(rawData);
        troops.ComeHome();
        Tell("WorldMapTroopRestoreOK", TroopText.Of(troops));
    }

    /// <summary>Takes the answer to a shared tile. Only one without data means that the tile is shared.</summary>
    public void onNotifyServerOK_TileShareResult(byte[]? rawData)
    {
        if (rawData != null) return;
        Done();
        m_tileStatusListener?.Invoke(1, -1, 0);
    }

    public void onNotifyServerOK_TileGiveUpResult(byte[]? rawData)
    {
        Done();
        GameMain.Instance.hideTileInfoPopup();
        GameMain.Instance.repaintWorldMap();
    }

    public void onNotifyServerOK_TileBonusResult(byte[]? rawData)
    {
        if (rawData == null) return;
        var tile = _Global.DeserializePBMsgFromBytes<PBMsgWorldMapTileStatus>(rawData);
        TileOccupiedTime = tile.occupiedTime;
        m_tileStatusListener?.Invoke(tile.shared, tile.totalMight, tile.leftMight);
    }

    private static void Ask(PBMsgReqWorldMap request, GpbOk ok, ErrorFunc? error = null, bool quiet = false) =>
        VeskNet.RequestForGPB(Endpoint, request, ok, error ?? (_ => { }), quiet);

    private static PBMsgReqWorldMap WithAlliance(PBMsgReqWorldMap request)
    {
        if (GameMain.Instance.getSeed().At("player", "allianceId") is { } alliance) request.allianceId = _Global.INT32(alliance);
        return request;
    }

    private static void Done() => MenuMgr.Instance?.PushMessage(Datas.getArString("Common.Done"));

    private static void TakeBonus(byte[]? rawData, string news)
    {
        if (rawData == null) return;
        foreach (var item in _Global.DeserializePBMsgFromBytes<PBMsgWorldMapReward>(rawData).itemInfo) MyItems.Instance.AddItem(item.itemId, item.num);
        Done();
        MenuMgr.Instance?.PopMenu("ChestDetail4IndividualProps");
        Tell(news);
    }
}
