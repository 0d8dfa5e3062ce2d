/*
 * Fills the map's popup for a tile of the war field in two steps. handle takes place, type and
 * protection from the map's record and empties m_info; setup then puts the server's answer there
 * and writes texts, sharing, score and buttons from it. The score methods read m_info alone, while
 * the buttons also depend on m_tileType, which setup leaves as handle set it, so handle has to run
 * first for each tile.
 */
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Client;

/// <summary>A tile of the war's field in the map's popup: who holds it, what it earns, and what the player can do there.</summary>
public sealed partial class TileInfoPopUpAVAImp(TileInfoPopUp popup)
{
    /// <summary>
    /// Seconds that must be exceeded between two forced repaints. After one at 100, a call at 109
    /// still returns and a call at 110 repaints.
    /// </summary>
    private const long Repaint = 9;

    private int m_destCoordX, m_destCoordY, m_tileType, m_tileId;
    private long m_protectTime, m_lastForceRepaintTime;
    /// <summary>
    /// Starts as an empty message instead of null, so the score methods can read it before any
    /// answer has come.
    /// </summary>
    private PBMsgAVATileInfo m_info = new();

    /// <summary>The map's own record, until the server has told more.</summary>
    public void handle(HashObject tile)
    {
        (m_destCoordX, m_destCoordY, m_tileType) = (_Global.INT32(tile["xCoord"]), _Global.INT32(tile["yCoord"]), _Global.INT32(tile["tileType"]));
        (m_protectTime, m_tileId, m_info) = (_Global.INT64(tile["protectTime"]), _Global.INT32(tile["tileId"]), new());
        // Withdraws the offer made for the tile before, until setup knows whether this one is
        // free.
        popup.OfferMove(null);
    }

    /// <summary>
    /// m_info is set first because canShowScoreProgressBar and ShowScore read the field, not the
    /// parameter. A bog leaves after the sharing buttons: it gets no texts, score, deeds or
    /// repaint.
    /// </summary>
    public void setup(PBMsgAVATileInfo info)
    {
        (m_info, m_tileId) = (info, info.tileId);
        popup.OfferSharing(info.shared != 0, onShareBtnClick, onShareBtnClick2);
        if (TileTypes.IsWarBog(info.tileType)) return;
        popup.TellWar(Datas.getArString(AvaUtility.GetTileNameKey(info.tileType)), Datas.getArString(AvaUtility.GetTileDescKey(info.tileType)),
            info.userId != 0 ? info.userName : Datas.getArString("Common.Unoccupied"), Line("Common.Might", _Global.NumFormat(info.might)),
            Line("Common.Alliance", info.allianceId != 0 ? info.allianceName : Datas.getArString("Common.None")),
            info.allianceId != 0 ? "" : Line("AllianceInfo.AllianceDiplomacy", Datas.getArString("Alliance.relationNeutral")));
        if (canShowScoreProgressBar()) ShowScore();
        handleButtons(info.allianceId, info.userId, info.serverId);
        if (info.userId != 0) Cover(info);
    }

    private static string Line(string key, string value) => $"{Datas.getArString(key)}: {value}";

    /// <summary>The map may show an older state than this tile's answer.</summary>
    private void Cover(PBMsgAVATileInfo info)
    {
        var now = GameMain.unixtime;
        if (now < info.protectTime && GameMain.Instance.getMapController2() is { } map)
        {
            // The cover follows the server's protection time while that still lies ahead and a map
            // controller exists.
            map.updateTileProtectionCover(info.tileId, info.tileType, info.userId, info.protectTime);
            // With the last repaint set to 0 the check below lets this call through, so a changed
            // cover shows without waiting out the interval.
            m_lastForceRepaintTime = 0;
        }
        if (now - m_lastForceRepaintTime <= Repaint) return;
        m_lastForceRepaintTime = now;
        GameMain.Instance.forceRepaintWorldMap2();
    }

    private static HashObject? Player => GameMain.Instance.getSeed()["player"];

    /// <summary>
    /// A serverId of 0 counts as the player's own world. The test for userId 0 keeps a tile without
    /// a holder from being taken for his.
    /// </summary>
    private static bool IsMine(PBMsgAVATileInfo info) =>
        info.userId != 0 && info.userId == _Global.INT32(Player?["userId"]) && (info.serverId == 0 || info.serverId == _Global.INT32(Player?["worldId"]));

    public bool canShowScoreProgressBar() => IsMine(m_info) && m_info.occupationTime != 0;
    /// <summary>
    /// Without an occupation this would be the whole unix time, so the callers test occupationTime
    /// for 0 first.
    /// </summary>
    public long getOccupationTime() => GameMain.unixtime - m_info.occupationTime;
    public float getScore() => m_info.occupationTime == 0 ? 0 : WarRules.Score(m_info, getOccupationTime());
    /// <summary>
    /// The score if the holder keeps the tile until the match ends: held since 2000 with an end at
    /// 5000, it counts 3000 seconds. It is at least 1, so getScoreProgress can divide by it.
    /// </summary>
    public float getTotalScore() => m_info.occupationTime == 0 ? 1 : Math.Max(1, WarRules.Score(m_info, m_info.matchEndTime - m_info.occupationTime));
    public float getScoreProgress() => getScore() / getTotalScore();

    /// <summary>Shows the tile's score. Called each second while the popup is open.</summary>
    public void ShowScore() => popup.ShowScore(getScore(), getTotalScore(), getOccupationTime());

    /// <summary>
    /// The order of the cases matters: mercenaries are settled before the alliance is compared, and
    /// the player's own outpost before his other tiles.
    /// </summary>
    private void handleButtons(int allianceID, int userID, int serverID)
    {
        popup.OfferMove(m_tileType == TILE_TYPE_AVA_PLAIN && userID == 0 ? onMoveCityBtnClick : null);
        // Another alliance is foreign, and so is the same alliance id on another server; serverID
        // 0 skips the second test. A tile without an alliance has id 0, so a member of alliance 7
        // is offered the attack there.
        var foreign = allianceID != _Global.INT32(Player?["allianceId"]) || serverID != 0 && serverID != _Global.INT32(Player?["worldId"]);
        if (m_tileType == TILE_TYPE_AVA_MERCENERY) popup.OfferWarDeeds(("Common.Attack", onAttack), ("Common.Scout", onScout));
        else if (foreign) popup.OfferWarDeeds(("Common.Attack", onAttack), ("Common.Scout", onScout), ("AVA.chrome_rallyattackbtn", onRallyAttack));
        else if (userID == _Global.INT32(Player?["userId"]) && m_tileType == TILE_TYPE_AVA_PLAYER)
            popup.OfferWarDeeds(("AVA.battle_outpostbtn", onViewOutpost), ("Common.ViewTroops", onViewTroop));
        else if (userID == _Global.INT32(Player?["userId"])) popup.OfferWarDeeds(("Common.Reinforce", onReinforce), ("Common.ViewTroops", onViewTroop));
        else popup.OfferWarDeeds(("Common.Reinforce", onReinforce), ("Common.ViewReinforcements", onViewTroop));
    }
}
