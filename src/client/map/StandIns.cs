/*
 * Declares the types through which the client talks to the world map: the controller, its tile
 * caches, bookmarks, clouds, view and effects. Commands do nothing and questions return fixed
 * answers, so data that is handed in can't be read back. What does hold state is AllForceUpdate
 * and the two public fields of CoordinateBar. The managers are reached through the current stage,
 * not constructed by their callers.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The coordinates over the map.</summary>
public sealed class CoordinateBar : UIObject
{
    /// <summary>
    /// Nothing in this class assigns the button or the label, so code that uses them must allow for
    /// null.
    /// </summary>
    public Button? showMarchLineBtn;
    public Label? bgLabel;
    /// <summary>Its own layout.</summary>
    public UIFrame? UIFrame => null;

    public void setXFieldContent(string x) { }
    public void setYFieldContent(string y) { }
}

/// <summary>What is told of a tile of the map.</summary>
public sealed class TileInfoPopUp
{
    public void dismiss() { }
    public bool IsDisplaying => false;
    /// <summary>
    /// Null whatever the pop-up does, in step with IsDisplaying, which is false.
    /// </summary>
    public NavigatorController? getmyNacigator() => null;
}

/// <summary>The world map.</summary>
public sealed class MapController : GestureController
{
    /// <summary>
    /// Callers must allow for null here, for instance with ?. before dismiss.
    /// </summary>
    public TileInfoPopUp? tileInfoPopUp => null;
    public void HiteCityDirectionRoot() { }
    public void onGotoMistExpedition() { }
    public void onGotoCampaign() { }
    public void onGotoAVA() { }
    public void moveCityTo(int x, int y) { }
    public void setSearchedTileToHighlight(int x, int y) { }
    public void reqWorldMapOk() { }
    /// <summary>
    /// False each time, so a caller that branches on it takes the path without automatic updates.
    /// </summary>
    public bool isAutoupdate() => false;
    public bool IsCityTile(int x, int y) => false;
    public void toggleShowTileLevel() { }
    public void showTournamentInfo() { }
    public void showAVAMarchLineInfo() { }
    public void setCloudMaskEnabled(bool on) { }
    public void onAbandonTileOK(int tileId) { }
    public void onCityMoved(int oldX, int oldY, int newX, int newY) { }
    public void getTilesResourceStatesInfoDic(bool all) { }
    public void search(int x, int y) { }
    public void setTipBar(SceneObject? bar, int seconds) { }
    /// <summary>
    /// The base's hit isn't called, so whatever it does for a gesture doesn't happen for the map.
    /// </summary>
    public override void hit(Vector2 point) { }
    public void repaint(bool force) { }
    public void ReplacePlayerCitySkin() { }
    public void ReplacePlayerCitySkinImmediately(bool isDefault, string skinId) { }
    public bool IsInView(int x, int y) => false;
    public void setTexturePublic(int infoX, int infoY) { }
    public void SetAllRallyBossMarchUnActive() { }
    public void SetWorldMapShowWord(string word) { }
    /// <summary>That march fights at the tile.</summary>
    public bool IsFire(int x, int y, int marchId, int fromPlayerSkinId) => false;
    public void AddRallyAndBossMarchsInfo(PBMsgMarchInfo march) { }
    public void GetOneResourceTileInfo(PBMsgResourceTileInfo message) { }
}

/// <summary>The tiles that the map has seen.</summary>
public sealed class MapMemCache
{
    /// <summary>
    /// The result must be checked before land is used: false means that no tile was found, and land
    /// is 0 only because an out parameter has to be assigned before the return.
    /// </summary>
    public bool GetBaseTile(int x, int y, out byte land)
    {
        land = 0;
        return false;
    }

    /// <summary>
    /// One tuple assignment fills both out parameters. The land byte isn't looked at: 0 and 200
    /// both give level 0 and type 0.
    /// </summary>
    public void ByteToValue(byte land, out int level, out int type) => (level, type) = (0, 0);
    public void SetBaseTileDatas(HashObject reply) { }
    /// <summary>
    /// The object belongs to the current stage, so fetch it here each time; a reference kept in a
    /// static field could outlive that stage.
    /// </summary>
    public static MapMemCache instance => Stage.Current.One<MapMemCache>();

    /// <summary>
    /// Null means that nothing is known of the tile. setTileInfoData stores nothing, so a tile that
    /// was just set reads as null too.
    /// </summary>
    public HashObject? getTileInfoData(int x, int y) => null;
    public void setTileInfoData(int x, int y, HashObject info) { }
    public void updateAdditionInfo(HashObject? allianceNames, HashObject? allianceMights, HashObject? allianceLeagues, HashObject? userInfo, HashObject? activityTiles, HashObject? marchInfo) { }
}

/// <summary>Marked tiles.</summary>
public sealed class Bookmark
{
    public static Bookmark Instance => Stage.Current.One<Bookmark>();

    public void init(HashObject seed) { }
    public void moveCityTo(int x, int y) { }
}

/// <summary>What the map remembers of its tiles from run to run.</summary>
public sealed class GhostMap
{
    public static GhostMap getInstance() => Stage.Current.One<GhostMap>();

    public void switchDataSet(bool worldMap) { }
    /// <summary>
    /// Returns true without reading, so callers go on as after a successful load and must not take
    /// it as proof that there is data.
    /// </summary>
    public bool ReadFromFile() => true;
    public void ClearData() { }
    public void WriteToFile() { }
}

/// <summary>Clouds over the scenes.</summary>
public sealed class CloudMgr : Component
{
    /// <summary>
    /// Has can give null where One, used by the other managers, is declared to give an object;
    /// callers need a null check.
    /// </summary>
    public static CloudMgr? Instance => Stage.Current.Has<CloudMgr>();
    public bool isEnabled() => false;
    public void setRange(RectF area) { }
    public void init() { }
    public void UpdateAni() { }
    public void reset() { }
    public void setEnable(bool on) { }
}

/// <summary>The part of the world map that is seen.</summary>
public sealed class MapView
{
    public static MapView instance => Stage.Current.One<MapView>();

    /// <summary>The next repaint draws every tile anew.</summary>
    public bool AllForceUpdate { get; set; }
    /// <summary>
    /// Neither callback is invoked, so nothing that must happen may depend on okFunc or errorFunc
    /// being run by this call.
    /// </summary>
    public void getMoreSlots(List<string> blockNames, Action? okFunc, ErrorFunc? errorFunc) { }
}

/// <summary>The map's slide to another place.</summary>
public static class MapMoveAnim
{
    public static void avoidForceUpdateWorldMapWithinSecond(float seconds) { }
}

/// <summary>A boost that shows on the world map.</summary>
public sealed class WorldMapBuff : SimpleUIElement;

/// <summary>Fights on the map.</summary>
public sealed class MarchEffectManager
{
    /// <summary>
    /// Numbering starts at 4, so the two tile kinds are 5 and 6. A member put between them would
    /// shift the values that follow.
    /// </summary>
    public enum Type { FIGHTING_CITY_1x1_STAGES = 4, FIGHTING_TILE_1x1_STAGES, FIGHTING_TILE_2x2_STAGES }

    public static MarchEffectManager getInstance() => Stage.Current.One<MarchEffectManager>();

    public void activateEffectOnDiffStages(Type type, SceneObject? parent, Vector3 localPos, int initialStage, int tileID) { }
}

/// <summary>The health of tiles that are under attack.</summary>
public sealed class TileStateUnderAttackManager
{
    public static TileStateUnderAttackManager getInstance() => Stage.Current.One<TileStateUnderAttackManager>();

    public void activateTileStateHUD(string key, Vector3 position, long curHP, long maxHP, bool is2x2) { }
}
