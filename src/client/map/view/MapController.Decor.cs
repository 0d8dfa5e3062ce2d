using Highmarch.Engine;

namespace Highmarch.Client;

// Signs over the map: monsters, skins, the way home.
public sealed partial class MapController
{
    public void HiteCityDirectionRoot() { }
    public void showTournamentInfo() { }
    public void ReplacePlayerCitySkin() => tileMgr?.ForgetAll();
    public void ReplacePlayerCitySkinImmediately(bool isDefault, string skinId) => tileMgr?.ForgetAll();
    public void SetAllRallyBossMarchUnActive() { }
    public void SetWorldMapShowWord(string word) { }
    public bool IsFire(int x, int y, int marchId, int fromPlayerSkinId) => false;
    public void setCanShowWorldBossWord() { }
    private void MoveCityAni(int x, int y) { }
}
