/*
 * Answers questions about server settings by reading the seed at each call, so new values hold as
 * soon as TakeSeed has replaced its table. Whole, Long and Text do the conversion for most of the
 * getters, and some getters supply a fallback for a missing entry. The few setters change only the
 * seed in memory, and the next whole state replaces what they wrote.
 */
namespace Highmarch.Client;

// Limits, rates and addresses that the server sets.
public sealed partial class GameMain
{
    private const int NoPveStep = -1;

    /// <summary>
    /// The fallback serves only for a missing key. If maxNameLength is absent the result is 15, but
    /// if the server sends 0 it is 0.
    /// </summary>
    private int Whole(string key, int none = 0) => seed[key] is { } value ? _Global.INT32(value) : none;
    /// <summary>
    /// Walks down the seed one name at a time, so nested settings are given as several names.
    /// </summary>
    private long Long(params ReadOnlySpan<string> path) => _Global.INT64(seed.At(path));
    private string Text(string key) => _Global.GetString(seed[key]);

    /// <summary>
    /// The queue is withheld, even when the seed has one, unless IsHideTroopLimitServer agrees.
    /// </summary>
    public HashObject? GetHideTroopData() => IsHideTroopLimitServer() ? seed["hideTroopQueue"] : null;
    /// <summary>Names the state of the map's tiles that nobody owns.</summary>
    public string GetMapMD5() => Text("baseTileInfoMd5");
    public int MaxPlayerNameCharactor => Whole("maxNameLength", 15);
    public int GetGearMaxLevelFromServer() => _Global.INT32(seed.At("serverSetting", "gearMaxLevel"));

    public long AvaGetUserPower() => Long("userAvAPower");
    public long AvaGetAlliancePower() => Long("allianceAvAPower");
    /// <summary>
    /// A missing entry gives 1, which leaves a number divided by it unchanged.
    /// </summary>
    public int AvaGetMaxDeploymentCountDivisor() => seed.At("serverSetting_ava", "deployMarchCount") is { } count ? _Global.INT32(count) : 1;
    public long AvaGetMinDeploymentAllianceMight() => Long("serverSetting_ava", "minAllianceMight");
    public long AvaGetMinDeploymentIndividualMight() => Long("serverSetting_ava", "minIndividualMight");
    public long AvaGetMinProtectPower() => Long("serverSetting_ava", "minProtectPower");
    public HashObject? GetAvaWeeklyCycle() => seed["avaWeeklyCycle"];
    public HashObject? GetGWWonderWeeklyCycle() => seed["modeAva"];

    public int GetAllianceLeague() => Whole("leagueLevel");
    public int GetAllianceRankInLeague() => Whole("leagueRank");
    public long SelfSeasonRewardBar() => Long("selfSeasonRewardBar");
    public long AllianceSeasonRewardBar() => Long("allianceSeasonRewardBar");
    public long GetCombatStats() => Long("combatswitch");

    /// <summary>What costs so many gems, or more, is asked for once more.</summary>
    public int gemsMaxCost() => Whole("gemCostMsgNum");
    public int getMapSearchTimes() => Whole("mapSearchTimes");
    public string getChancellorInactiveTime() => Text("chancellorInactiveTime");
    public string getDeadLine() => Text("deadLine");
    public string getJoinTimes() => Text("joinTime");
    public int getPrestigeOnOff() => Whole("prestige");
    public string GetThirdPartyPaymentURL() => Text("XSOLLA_PAYMENT_URL");
    public string GetDeleteAccountURL() => Text("CANCEL_ACCOUNT_URL");
    public static int GetOpenpassMissionItemId() => Instance.Whole("SEASON_PASS_ITEM", 4600);

    /// <summary>One digit for each of a ruler's cities: 1 where fights with players are refused.</summary>
    public string GetPvpLevelRestrict() => seed["PVP_ADMIT_LEVEL"] is not { } told ? "11111" : _Global.GetString(told) is { Length: > 0 } text ? text : "00000";

    /// <summary>
    /// The fallback of -1 keeps a missing step apart from step 0.
    /// </summary>
    public int GetPveFteStep() => Whole("pveFte", NoPveStep);
    /// <summary>
    /// Changes an existing entry only. When the seed has no pveFte nothing is added, and
    /// GetPveFteStep goes on giving -1.
    /// </summary>
    public void SetPveFteStep(int step) => seed["pveFte"]?.Value = step;

    // Of the troops whose training is called off, so many come back.
    public int getTrainRefundTroopRate_Numerator() => TroopRules.RefundRate(seed).Some;
    /// <summary>
    /// Belongs with the numerator: both come from the same RefundRate and mean something only as a
    /// pair.
    /// </summary>
    public int getTrainRefundTroopRate_Denominator() => TroopRules.RefundRate(seed).All;

    public HashObject? GetVipData() => seed["vip"];

    /// <summary>The ruler's rank. A boost of it counts while it lasts.</summary>
    public int GetVipOrBuffLevel() => RankRules.Level(seed, unixtime);

    public int GetVipReturnTroopLeftTime() => _Global.INT32(seed.At("vip", "returnTroopLeft"));
    /// <summary>
    /// Takes one off and stops at 0: 5 becomes 4, and 0 stays 0. Without the entry nothing is
    /// written.
    /// </summary>
    public void SubVipReturnTroopLeftTime() => seed.At("vip", "returnTroopLeft")?.Value = Math.Max(0, GetVipReturnTroopLeftTime() - 1);

    /// <summary>A sale of troops ("u") or defences ("f").</summary>
    public HashObject? getTroopSaleDataFromSeed(string troopType, int troopId) =>
        seed.At("gdsAdjustment", "troop", troopType switch { "u" => "unit", "f" => "fort", _ => "" }, troopType + _Global.GetString(troopId));

    /// <summary>
    /// The "u" here is a key inside the sale's record, not the troop type, so it is read for
    /// defences as well.
    /// </summary>
    public HashObject? getTroopSaleForTrainTroop(string troopType, int troopId) => Percent(getTroopSaleDataFromSeed(troopType, troopId)?["u"]);

    /// <summary>
    /// The resource's key is its id behind the prefix that city records use too, so resource 3 is
    /// looked up as a3 under c.
    /// </summary>
    public HashObject? getResSaleForTrainTroop(string troopType, int troopId, int resourceId) =>
        Percent(getTroopSaleDataFromSeed(troopType, troopId)?.At("c", _Global.ap + _Global.GetString(resourceId)));

    /// <summary>
    /// A share of 80 becomes 80 over 100. Null stays null, so a caller can tell that there is no
    /// sale from a share of 0.
    /// </summary>
    private static HashObject? Percent(HashObject? share) => share == null ? null : new() { { "Numerator", _Global.INT32(share) }, { "Denominator", 100 } };
}
