/*
 * Gives the rest of the client the world map's commands and questions on top of GestureController.
 * The commands have empty bodies and the questions return fixed answers, so no call declared here
 * changes state or depends on an earlier one.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The world map.</summary>
public sealed class MapController : GestureController
{
    /// <summary>
    /// Null on each read, so callers need a null check before they ask the pop-up anything.
    /// </summary>
    public TileInfoPopUp? tileInfoPopUp => null;
    public void HiteCityDirectionRoot() { }
    public void onGotoMistExpedition() { }
    public void onGotoCampaign() { }
    public void onGotoAVA() { }
    public void moveCityTo(int x, int y) { }
    public void setSearchedTileToHighlight(int x, int y) { }
    public void reqWorldMapOk() { }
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
    /// Replaces the base's handling without calling it, so a hit ends here with no effect.
    /// </summary>
    public override void hit(Vector2 point) { }
    public void repaint(bool force) { }
    public void ReplacePlayerCitySkin() { }
    public void ReplacePlayerCitySkinImmediately(bool isDefault, string skinId) { }
    /// <summary>
    /// False for any place, so work that a caller does only for tiles in view is left out.
    /// </summary>
    public bool IsInView(int x, int y) => false;
    public void setTexturePublic(int infoX, int infoY) { }
    public void SetAllRallyBossMarchUnActive() { }
    public void SetWorldMapShowWord(string word) { }
    /// <summary>That march fights at the tile.</summary>
    public bool IsFire(int x, int y, int marchId, int fromPlayerSkinId) => false;
    public void AddRallyAndBossMarchsInfo(PBMsgMarchInfo march) { }
    public void GetOneResourceTileInfo(PBMsgResourceTileInfo message) { }
}
