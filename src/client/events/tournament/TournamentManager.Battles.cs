/*
 * Turns battle packets from the server into an effect, a sound and a HUD on the world map.
 * setTileCoordContext has to supply the grid first, and packets are dropped until
 * setAcceptSocketData(true) is called. The last packet of each tile stays in m_incomingData, from
 * which getTileDamageStage answers until cleanupTileContext empties it.
 */
using System.Numerics;
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// Tiles under attack: the server tells how much of them still stands.
public sealed partial class TournamentManager
{
    private static readonly string[] stageSounds = ["wyx tournament 1.1 stage1", "wyx tournament 1.2 stage2", "wyx tournament 1.3 stage3", "wyx tournament 1.4 stage4"];

    private readonly Dictionary<int, PBMsgWorldMapSocket> m_incomingData = [];
    private (float X, float Y, float Width, float Height) tiles;
    private bool m_acceptSocketData;

    /// <summary>Where the first tile lies in the scene, and how large tiles are.</summary>
    public void setTileCoordContext(float xOrg, float yOrg, float tileWorldWidth, float tileWorldHeight) => tiles = (xOrg, yOrg, tileWorldWidth, tileWorldHeight);

    /// <summary>The world map is in front.</summary>
    public void setAcceptSocketData(bool accept) => m_acceptSocketData = accept;

    /// <summary>
    /// Afterwards a tile's next packet counts as its first and sounds again, and
    /// updateActivityTile, which keeps the first record of an id, can take new ones.
    /// </summary>
    public void cleanupTileContext()
    {
        m_incomingData.Clear();
        m_followingMap.Clear();
    }

    public void receiveTournamentSocketPacket(byte[]? result)
    {
        if (result == null || !m_acceptSocketData || !isTournamentStarted()) return;
        var news = _Global.DeserializePBMsgFromBytes<PBMsgWorldMapSocket>(result);
        // This and the stage have to be read before the packet is stored, or they would describe
        // the new packet. An unknown tile gives -1, raised to 0.
        var isFirst = !m_incomingData.ContainsKey(news.tileId);
        var stage = Math.Max(getTileDamageStage(news.tileId), 0);       // the effect goes on from where the tile was
        m_incomingData[news.tileId] = news;
        if (isFirst) playStageSound(stage);
        // Coordinates count from 1 and rows run towards smaller Z: with tiles 10 wide and 5 high,
        // tile (3,2) lies at X + 20 and Y - 5.
        var place = new Vector3(tiles.X + tiles.Width * (news.xcoord - 1), 0, tiles.Y - tiles.Height * (news.ycoord - 1));
        var kind = news.tileType switch
        {
            TileType.WORLDMAP_1X1_DUMMY or TileType.WORLDMAP_1X1_ACT => MarchEffectManager.Type.FIGHTING_TILE_1x1_STAGES,
            TileType.WORLDMAP_2X2_KEY_TILE or >= TileType.WORLDMAP_2X2_LT_DUMMY and <= TileType.WORLDMAP_LAST => MarchEffectManager.Type.FIGHTING_TILE_2x2_STAGES,
            _ => MarchEffectManager.Type.FIGHTING_CITY_1x1_STAGES,
        };
        var isGreat = kind == MarchEffectManager.Type.FIGHTING_TILE_2x2_STAGES;
        // Only the effect moves by half a tile; the HUD gets the unmoved place, with isGreat to
        // tell the size.
        var middle = isGreat ? place + new Vector3(tiles.Width / 2, 0, -tiles.Height / 2) : place;
        MarchEffectManager.instance.activateEffectOnDiffStages(kind, null, middle, stage, news.tileId);
        TileStateUnderAttackManager.getInstance().activateTileStateHUD(Text(news.tileId), place, news.curHP, news.maxHP, isGreat);
    }

    /// <summary>0 whole, up to 3 nearly destroyed; -1 when nothing is known.</summary>
    public int getTileDamageStage(int tileID) => m_incomingData.GetValueOrDefault(tileID)?.DamageStage ?? -1;

    /// <summary>
    /// Stages outside 0 to 3 are silent, so the -1 of an unknown tile may be passed.
    /// </summary>
    public static void playStageSound(int stage)
    {
        if (stage >= 0 && stage < stageSounds.Length) SoundMgr.Instance.PlayEffect(stageSounds[stage], "Audio/Pvp/");
    }
}
