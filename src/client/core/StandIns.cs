/*
 * Gives GameMain methods with empty bodies or fixed answers, and a few that read their answer from
 * the player's seed. PopupMgr reports no lock, no maintenance and no message in a reply, so
 * callers go on as usual. SoundMgr plays nothing itself but notes each requested effect in a list.
 * PopupMgr is reached through the stage, SoundMgr through KeptObject.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class GameMain
{
    public string GetPvpLevelRestrict() => "11111";
    /// <summary>
    /// The answer is null, so callers must check before they use the popup.
    /// </summary>
    public TileInfoPopUp? GetTileInfoPopup() => null;
    public TileInfoPopUp? GetTileInfoPopup2() => null;
    public void hideTileInfoPopup() { }
    public void hideTileInfoPopup2() { }
    public void OpenHero() { }
    /// <summary>
    /// Any number but 0 under serverMerge, isOpened counts as open.
    /// </summary>
    public bool IsServerMergeOpened() => _Global.INT32(seed.At("serverMerge", "isOpened")) != 0;
    public static int GetOpenpassMissionItemId() => Instance.seed["SEASON_PASS_ITEM"] is { } item ? _Global.INT32(item) : 4600;

    private void ListenToLog() { }
    private void StopListeningToLog() { }
    private void reportSavedErrorToServer() { }
    private void OnDownloadCheckFailure(object? sender, GameEventArgs e) { }
    private void OnDownloadFailure(object? sender, GameEventArgs e) { }
    private void TakeServerMerge(HashObject? merge) { }
    private void HideLoadingAnimations() { }
    private void RefreshMonthlyCard() { }
    private void UpdateShouldShowChartboostInterstitial(HashObject seed) { }
    private void GetRater(HashObject? rater) { }
    /// <summary>
    /// Nothing is computed here: the value is the text that the seed holds under this key.
    /// </summary>
    private string GetMapMD5() => _Global.GetString(seed["baseTileInfoMd5"]);
    private int isForceServerMerge() => 0;
    private bool IsOpenNewRecallEvent() => false;
    private void sendRemotePushToken() { }
    private void sendPushBI(string? info) { }
    private void OpenShareMenu() { }
    private void sendPushSettings() { }
    private void getMarchesInfo() { }
    private void OpenDailyLoginRewardMenuIfNeeded() { }
    private void OpenBuyPeacePopMenuIfNeeded() { }
    private void OpenServerMergeWelComeMenu() { }
    private void OfferAccount(int position) { }
    private void priv_openGamble() { }
    /// <summary>
    /// False tells the caller that no offer was shown.
    /// </summary>
    private bool CheckAndShowPaymentOffer() => false;
    private bool needPopupTavikId() => false;
    private void GameCenterAuthor() { }
    private void CheckAndOpenRaterAlert(bool open, string place) { }
    private void GetRoziriIntroEmail() { }

    public sealed class ThinkingAnalyticsManager_DynamicPlayerLevelProp;
}

/// <summary>The messages of the server that nobody may miss: bans, maintenance, updates.</summary>
public sealed class PopupMgr
{
    public static PopupMgr Instance => Stage.Current.One<PopupMgr>();

    /// <summary>Nothing is sent any more.</summary>
    public bool isLockScreen => false;
    /// <summary>
    /// Callers that wait on this flag are not held back.
    /// </summary>
    public bool getMaintanceFlag() => false;
    public void update() { }

    /// <summary>Looks for such messages in a reply; true when one took over.</summary>
    public bool checkPointOfSeed(string url, HashObject reply) => false;
    public void clearCurPopInfor() { }
}

/// <summary>Music and effects. Requests run on it, for it outlives the scenes.</summary>
public sealed class SoundMgr : Component
{
    public static SoundMgr Instance => KeptObject.Of<SoundMgr>();

    /// <summary>What was asked for.</summary>
    internal List<string> Played { get; } = [];

    /// <summary>
    /// Type and name are joined without a separator, type first: "a" and "b" in the order of the
    /// parameters give "ba". Repeated requests are each kept, in the order of the calls.
    /// </summary>
    public void PlayEffect(string fileName, string audioType) => Played.Add(audioType + fileName);

    public void setAssetBundleManager(AssetBundleManager_Deprecate? bundles) { }
    public void PlaySplashMusic() { }
    public void PlayMusic(string fileName, bool loop, string audioType) { }
    /// <summary>
    /// True whatever was asked of PlayMusic, so a caller that starts music only in silence starts
    /// none.
    /// </summary>
    public bool IsMusicPlaying() => true;
}
