using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Gifts for those who come each day: the month's calendar, how many days the player has come, and what he has claimed.</summary>
public sealed class DailyLoginRewardMgr
{
    private readonly HashSet<int> claimedDays = [];
    private bool featureSwitch;

    public static DailyLoginRewardMgr Instance => Stage.Current.One<DailyLoginRewardMgr>();

    public static void MakeInstance() => _ = Instance;
    public static void ClearInstance() => Stage.Current.Set<DailyLoginRewardMgr>(null);

    public DailyLoginRewardData? Data { get; private set; }
    /// <summary>The version that the server has now.</summary>
    public long NewDataTimeStamp { get; private set; }
    /// <summary>The days up to this one can be claimed.</summary>
    public int LoginDayCnt { get; private set; }
    public bool FirstLoginToday { get; private set; }
    /// <summary>Whether the calendar opens by itself.</summary>
    public bool AutoPopup { get; private set; }
    public bool HasNotOpenedUI { get; set; } = true;

    public bool FeatureSwitch
    {
        get => featureSwitch;
        private set
        {
            if (featureSwitch == value) return;
            featureSwitch = value;
            Tell(Constant.Notice.DailyLoginRewardFeatureOnOrOff, value);
        }
    }

    public bool HasMystryChest => Data?.HasMystryChest == true;
    public bool AllClaimed => Data != null && claimedDays.Count >= Data.RewardCount;
    public bool CanClaimAny => Data is { } data && Enumerable.Range(1, Math.Clamp(LoginDayCnt, 0, data.Length)).Any(day => !HasClaimedOnDay(day) && data[day - 1].ItemId > 0);
    public bool HasClaimedOnDay(int day) => claimedDays.Contains(day);
    public bool HasClaimedToday() => HasClaimedOnDay(LoginDayCnt);

    public void UpdateLogin(int dayCnt, bool firstLoginToday, bool autoPopup) => (LoginDayCnt, FirstLoginToday, AutoPopup) = (dayCnt, firstLoginToday, autoPopup);

    /// <summary>Takes over news of the calendar. News without its node close it.</summary>
    public void UpdateBySeed(HashObject seed)
    {
        if (seed["dailyLoginReward"] is not { } node)
        {
            FeatureSwitch = false;
            return;
        }
        FeatureSwitch = _Global.INT32(node["featureSwitch"]) != 0;
        NewDataTimeStamp = _Global.INT64(node["configTimeStamp"]);
    }

    public void InitDataFromGetSeed(HashObject seed)
    {
        if (seed["dailyLoginRewardDetail"] is { } calendar) PopulateData(calendar);
    }

    /// <summary>The whole state has come again. A month that has ended meanwhile is not offered any longer.</summary>
    public void Renew(HashObject seed)
    {
        if (seed["dailyLoginRewardDetail"] is { } calendar) Renewed(calendar);
    }

    private void Renewed(HashObject calendar)
    {
        if (TakeMonth(calendar)) MenuMgr.Instance?.PopMenu("DailyLoginRewardMenu");
    }

    /// <summary>Takes the calendar, and tells whether another month has begun. The days of a month that has ended meanwhile open nothing in the next one.</summary>
    private bool TakeMonth(HashObject calendar)
    {
        var before = Data?.CurrentMonth;
        PopulateData(calendar);
        if (before == null || before == Data?.CurrentMonth) return false;
        if (calendar.At("playerinfo", "days") == null) LoginDayCnt = 0;
        return true;
    }

    private void PopulateData(HashObject calendar)
    {
        if (calendar.At("playerinfo", "claimflag") is { } claimed)
        {
            claimedDays.Clear();
            foreach (var (_, day) in claimed) claimedDays.Add(_Global.INT32(day));
        }
        if (calendar.At("playerinfo", "days") is { } days) LoginDayCnt = _Global.INT32(days);
        Data = DailyLoginRewardData.CreateWithHashObject(calendar) ?? Data;
    }

    /// <summary>Fetches the calendar when there is a newer one. The main overlay opens its screen when it hears that all is known.</summary>
    public void UpdateDataAndOpenMenu()
    {
        if (Data != null && NewDataTimeStamp > 0 && NewDataTimeStamp == Data.TimeStamp)
        {
            Tell(Constant.Notice.DailyLoginRewardUpdateDataSuccess, null);
            return;
        }
        VeskNet.reqDailyLoginRewards(reply =>
        {
            TakeMonth(reply);
            Tell(Constant.Notice.DailyLoginRewardUpdateDataSuccess, null);
        }, error => Tell(Constant.Notice.DailyLoginRewardUpdateDataFailure, Failure(error)));
    }

    public void ClaimReward(int dayCnt)
    {
        if (Data is not { } data) return;
        VeskNet.reqClaimDailyLoginReward(dayCnt, data[dayCnt - 1].ItemId, data[dayCnt - 1].ItemCnt, reply =>
        {
            var (day, item, count) = (_Global.INT32(reply["dayCnt"]), _Global.INT32(reply["itemId"]), _Global.INT32(reply["itemCnt"]));
            claimedDays.Add(day);
            MyItems.Instance.AddItemWithCheckDropGear(item, count);
            Tell(Constant.Notice.DailyLoginRewardClaimSuccess, new Hashtable { ["dayCnt"] = day, ["itemId"] = item, ["itemCnt"] = count });
        }, error =>
        {
            Tell(Constant.Notice.DailyLoginRewardClaimFailure, Failure(error));
            // An answer that was lost may have brought the gift, or the month has ended: the calendar knows.
            VeskNet.reqDailyLoginRewards(Renewed, _ => { });
        });
    }

    private static Hashtable Failure(string[] error) => new() { ["errMsg"] = VeskNet.Why(error), ["errCode"] = error.ElementAtOrDefault(1) ?? "" };

    private static void Tell(string notice, object? body) => MenuMgr.Instance?.sendNotification(notice, body);
}
