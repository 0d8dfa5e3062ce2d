using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The season: until when it lasts, whether the player has its pass, and the map on which he opens places for points.</summary>
public sealed class PassMissionMapManager
{
    private const int Claimed = 2, Ready = 1, NotYet = 0;

    public int NUMBER_OF_ROWS = 11;
    /// <summary>The places of the season's map, in the order of the table.</summary>
    public OrderedDictionary<int, PassMissionMapData> maps { get; } = [];

    private bool unlockPass;
    private int unlockedCount, allMapCount, boxRewardId, boxRewardClaimState;
    private long endTime;

    public static PassMissionMapManager Instance => Stage.Current.One<PassMissionMapManager>();

    public void InitPassMissionMap(HashObject getSeed)
    {
        if (getSeed["seasonPassEvent"] is not { } season) return;
        var hadPass = unlockPass;
        (unlockPass, endTime) = (_Global.GetBoolean(season["unlockPass"]), _Global.INT64(season["endTime"]));
        (boxRewardId, boxRewardClaimState) = (_Global.INT32(season["rewards"]), _Global.INT32(season["claimFinalReward"]));
        // Another season has begun, whose pass he hasn't yet: what he looks at is over.
        if (!hadPass || unlockPass || MenuMgr.Instance?.hasMenuByName("PassMissionMenu") != true) return;
        MenuMgr.Instance.PopMenu("PassMissionMenu");
        MenuMgr.Instance.PushMessage(Datas.getArString("PassMission.Over"));
    }

    public void InitMapData(HashObject getSeed)
    {
        maps.Clear();
        var rows = GameMain.GdsManager.GetGds<GDS_SeasonPassMap>()?.GetSeasonMaps() ?? [];
        allMapCount = rows.Count;
        foreach (var row in rows)
        {
            var place = new PassMissionMapData { mapId = row.LOCATION_ID, costAp = row.COST, rewards = SeasonPassMapReward.Read(row.REWARD) };
            maps.TryAdd(place.mapId, place);
        }
        TakeStates(getSeed["seasonMap"]);
    }

    /// <summary>The whole state has come again. Screens keep the places that they show.</summary>
    public void Renew(HashObject seed)
    {
        InitPassMissionMap(seed);
        TakeStates(seed["seasonMap"]);
    }

    private void TakeStates(HashObject? places)
    {
        foreach (var place in DailyQuestManager.Elements(places))
            if (maps.TryGetValue(_Global.INT32(place["locationId"]), out var known)) known.unlockedState = (UnlockedState)_Global.INT32(place["status"]);
    }

    public bool GetUnlockPass() => unlockPass;
    /// <summary>Whether a season runs.</summary>
    public bool CanSeeOpenBtn() => endTime != 0 && GameMain.unixtime < endTime;
    public string SeasonPassTimer() => _Global.timeFormatStr(Math.Max(0, endTime - GameMain.unixtime));
    public string FormatTimeTipText() => Datas.getArStringWithParams("PassMission.EndTime", SeasonPassTimer());

    public int GetAllMapCount() => allMapCount;
    public int GetBoxRewardId() => boxRewardId;
    public int GetBoxRewardClaimState() => boxRewardClaimState;
    public long GetPassMissionEntTime() => endTime;
    public int GetMyApCount() => MyItems.Instance.GetItemCount(Constant.PassMission.ApItemId);
    public int GetUnlockPassItemCount() => MyItems.Instance.GetItemCount(Constant.PassMission.OpenPassMissionItemId);

    public int GetUnlockedCount()
    {
        unlockedCount = 0;
        foreach (var (_, place) in maps)
            if (place.unlockedState == UnlockedState.Unlocked) unlockedCount++;
        return unlockedCount;
    }

    /// <summary>All places are open. Before the map is known nobody has finished it.</summary>
    public bool CanClaimBigBox() => maps.Count > 0 && GetUnlockedCount() == maps.Count;

    /// <summary>Of the chest at the end: 0 not yet, 1 it can be taken, 2 it was taken.</summary>
    public int GetBoxRewardState() => boxRewardClaimState switch { 1 => Claimed, 0 => CanClaimBigBox() ? Ready : NotYet, _ => NotYet };

    public void claimBoxReward() => VeskNet.getSeasonFinalReward(reply =>
    {
        boxRewardClaimState = 1;
        MyItems.Instance.AddItem(_Global.INT32(reply["rewards"]));
        Tell(Constant.Notice.PassMissionMapBoxReward, null);
    }, null);

    public void unlockMapReward(PassMissionMapData mapData) => VeskNet.unlockMapReward(mapData.mapId, reply =>
    {
        mapData.unlockedState = UnlockedState.Unlocked;
        foreach (var reward in mapData.rewards) MyItems.Instance.AddItem(reward.ItemId, reward.ItemCount);
        foreach (var opened in DailyQuestManager.Elements(reply["locationIds"]))
            if (maps.TryGetValue(_Global.INT32(opened), out var place)) place.unlockedState = UnlockedState.Unlockable;
        MyItems.Instance.subtractItem(Constant.PassMission.ApItemId, mapData.costAp);
        Tell(Constant.Notice.PassMissionMapReward, mapData.mapId);
    }, null);

    public void unlockPassSeassion()
    {
        var item = Constant.PassMission.OpenPassMissionItemId;
        VeskNet.unlockPass(item, reply =>
        {
            TakeStates(reply["seasonMap"]);
            unlockPass = true;
            GameMain.Instance.getSeed().Make("seasonPassEvent", "unlockPass").Value = true;        // whoever asks whether an item is of use reads it there
            MyItems.Instance.subtractItem(item);
            MenuMgr.Instance.PopMenu("PassMissionUnlock");
            MenuMgr.Instance.PushMenu("PassMissionMenu", null, "trans_zoomComp");
        }, null);
    }

    private static void Tell(string notice, object? body) => MenuMgr.Instance?.sendNotification(notice, body);
}
