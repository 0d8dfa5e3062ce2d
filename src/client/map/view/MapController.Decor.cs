using Highmarch.Engine;

namespace Highmarch.Client;

// Signs over the map: monsters, skins, the way home.
public sealed partial class MapController
{
    public void HiteCityDirectionRoot() { }
    public void showTournamentInfo() { }
    public void ReplacePlayerCitySkin() => tileMgr?.ForgetAll();
    public void ReplacePlayerCitySkinImmediately(bool isDefault, string skinId) => tileMgr?.ForgetAll();
    /// <summary>Somebody else is on his way there to gather.</summary>
    public bool IsHaveOtherMarches(int x, int y) => false;
    public void SetAllRallyBossMarchUnActive() { }
    public void SetWorldMapShowWord(string word) { }
    public bool IsFire(int x, int y, int marchId, int fromPlayerSkinId) => false;
    public void AddRallyAndBossMarchsInfo(PBMsgMarchInfo march) { }
    public void setCanShowWorldBossWord() { }
    private void MoveCityAni(int x, int y) { }
}
