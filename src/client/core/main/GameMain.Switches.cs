/*
 * Answers from the seed, the server's tree of values, whether a feature is on, so callers need not
 * know its keys. Most answers are read afresh at each call and follow the seed as it changes. A
 * few setters write into the local seed, to keep it right after the player claims something. The
 * march line setting is the exception that lives in the device's settings.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// Features that the server switches on and off.
public sealed partial class GameMain
{
    /// <summary>The seed's child of that name, null when there is none.</summary>
    public HashObject? IsHaveSeedParam(string key) => seed[key];

    /// <summary>
    /// Any value but 0 counts as on, negative ones too, while IsOne accepts 1 alone: a value of 2
    /// is on here and off there.
    /// </summary>
    private bool On(string key) => _Global.INT32(seed[key]) != 0;
    private bool IsOne(string key) => _Global.INT32(seed[key]) == 1;

    /// <summary>
    /// Compared as text, so only exactly "1" counts.
    /// </summary>
    public bool IsTrans() => _Global.GetString(seed["isTrans"]) == "1";
    public bool IsHideTroopLimitServer() => _Global.INT32(seed.At("hideTroopQueue", "isHideTroopLimitServer")) == 1;
    public bool IsHeroElevateOpened() => On("heroElevateOpened");
    public bool IsHeroSkillLevelUpOpened() => On("heroSkillLVUpOpened");
    public bool IsWorldMapActivityOpened() => _Global.INT32(seed.At("worldmap", "available")) != 0;
    public bool AvaGlobalChatEnabled() => IsOne("avaChatSwitch");
    public bool isShowRoziri() => IsOne("mapSearchRoziri");
    public bool isShowMapSearchResource() => IsOne("mapSearchResource");
    public bool IsPveOpened() => On("pveOpened");
    public bool IsVipOpened() => On("vipOpened");
    public bool IsPveBossOpened() => On("pveBossOpened");
    public bool IsMistExpeditionOpened() => On("EXPEDITION_SWITCH");
    public bool IsOpenThirdPartyPayment() => On("XSOLLA_PAYMENT");
    /// <summary>
    /// Both must be on: the switch for the event and the flag beside it.
    /// </summary>
    public bool IsOpenNewRecallEvent() => On("NEW_RECALL_EVENT_SWITCH") && On("RECALL_FLAG");
    /// <summary>
    /// A missing child is told apart from 0: the answer is true only if the seed has the entry and
    /// it is 0. SetNewRecallZeroElementEvent turns it to 1.
    /// </summary>
    public bool IsNewRecallZeroElementEvent() => seed["recall_offer_claimed"] is { } claimed && _Global.INT32(claimed) == 0;
    public bool IsOpenNewRecallEventRed() => On("recall_unclaimed");
    public bool IsOpenDeleteAccount() => On("CANCEL_ACCOUNT_URL_SWITCH");
    public bool IsOpenGiftCodeMenu() => On("GIFT_CODE_SWITCH");
    public bool IsReskinPayment() => _Global.GetBoolean(seed.At("reskin", "payments"));

    /// <summary>
    /// Throws while the seed is empty, rather than letting an early caller take "not loaded" for
    /// "no".
    /// </summary>
    public bool IsPvpServer => seed.HasChildren
        ? _Global.GetBoolean(seed.At("serverSetting", "isPvpServer"))
        : throw new InvalidOperationException("Seed hasn't been initilized yet.");

    public bool HasAvAReward { get => _Global.GetBoolean(seed["hasAvAReward"]); set => seed.Add("hasAvAReward", value); }
    public bool HasSeasonLeagueReward { get => _Global.GetBoolean(seed["hasLeagueSeasonReward"]); set => seed.Add("hasLeagueSeasonReward", value); }

    /// <summary>Whether this player wants to see the march lines of the alliance war.</summary>
    public bool GetIsShowAVAMarch() => Stage.Current.Services.Settings.Get(getUserId() + "_IsShowAVAMarch", 1) == 1;
    /// <summary>
    /// Stored per user id, so two accounts on one device keep their own choice. Only 1 shows the
    /// lines, which is also the default.
    /// </summary>
    public void SetIsShowAVAMarch(int on) => Stage.Current.Services.Settings.Set(getUserId() + "_IsShowAVAMarch", on);

    public bool ShouldShowChartboostInterstitial { get; private set; }
    /// <summary>
    /// The parameter hides the field of the same name; the result is kept until the next call.
    /// </summary>
    public void UpdateShouldShowChartboostInterstitial(HashObject seed) => ShouldShowChartboostInterstitial = _Global.INT32(seed["shouldShowChartboostInterstitial"]) != 0;

    /// <summary>Steps of the returning player's event: the free offer is taken; some gifts are.</summary>
    public void SetNewRecallZeroElementEvent() => seed["recall_offer_claimed"]?.Value = 1;
    /// <summary>
    /// With 3 unclaimed, claiming 2 leaves 1 and the mark stays; claiming 1 more gives 0 and it
    /// goes. Don't pass more than is left, as a negative rest still counts as on.
    /// </summary>
    public void SetNewRecallEvnetRed(int claimed) => seed["recall_unclaimed"]?.Value = _Global.INT32(seed["recall_unclaimed"]) - claimed;
}
