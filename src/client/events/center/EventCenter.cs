using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The timed events that the server offers: their list, the one that is looked at with a page of its ranking, and what a claim brought.
/// Answers stay trees; screens are handed the same nodes.
/// </summary>
public sealed partial class EventCenter
{
    private readonly List<HashObject> eventList = [], seasonEventList = [];

    public static EventCenter Instance => Stage.Current.One<EventCenter>();
    public static EventCenter getInstance() => Instance;

    /// <summary>What the last claim brought.</summary>
    public EventCenterAwardInfo? awardInfo { get; private set; }
    /// <summary>The classes of the season that was asked for last.</summary>
    public Classification? classification { get; private set; }

    public static bool HaveEvent() => GameMain.Instance.getSeed().Contains("geEvent");

    public HashObject[] getEventListData() => [.. eventList];
    public HashObject[] getSeasonEventListData() => [.. seasonEventList];

    /// <summary>The rows of the list: seasons whose results are still shown, then all other events.</summary>
    public HashObject[] getAllEventListData() => [.. seasonEventList.Where(season => GameMain.unixtime < _Global.INT64(season["rewardEndTime"])), .. eventList];

    /// <summary>The list was fetched before anybody knew who has won, or before an event made room for the next one. What the great hunt has brought comes by letter.</summary>
    public bool AwaitsResults => eventList.Exists(static entry => EventPhase.Of(entry, GameMain.unixtime) is var phase
        && (phase.At == EventPhase.Step.Over || phase.IsReckoned && !EventCenterUtils.IsWorldBoss(entry)));

    public HashObject? getOneEventData(string Id) => eventList.Find(entry => _Global.GetString(entry["eventId"]) == Id);
    public HashObject? getOneSeaonEventData(string Id) => seasonEventList.Find(entry => _Global.GetString(entry["seasonId"]) == Id);

    /// <summary>An event that is no longer listed has nothing to mark. The city's button, which lights up for prizes, reads the player's state.</summary>
    public void setEventItemPrizeInfo(string eventId, string prizeStatus)
    {
        foreach (var entry in eventList.Concat((GameMain.Instance.getSeed().At("geEvent", "events") ?? []).Select(told => told.Value)))
            if (_Global.GetString(entry["eventId"]) == eventId) entry["prize"] = new(prizeStatus);
    }

    public void setEventListData(HashObject data)
    {
        eventList.Clear();
        seasonEventList.Clear();
        eventList.AddRange(_Global.GetObjectValues(data["events"]));
        foreach (var season in _Global.GetObjectValues(data["seasons"]))
        {
            season["image"] = new("EventSeasons");
            seasonEventList.Add(season);
        }
    }

    /// <summary>Prizes first, then what runs, what is to come, and the rest. Each group that comes to the front is turned over.</summary>
    public void SortEventList()
    {
        var now = GameMain.unixtime;
        var ordered = eventList.OrderBy(entry => _Global.INT32(entry["priority"])).ToList();
        ToFront(entry => now < _Global.INT64(entry["startTime"]));
        ToFront(entry => _Global.INT64(entry["startTime"]) < now && _Global.INT64(entry["endTime"]) >= now);
        ToFront(entry => _Global.GetString(entry["prize"]) == Constant.EventCenter.PrizeStatus.PRIZE);
        eventList.Clear();
        eventList.AddRange(ordered);

        void ToFront(Predicate<HashObject> which) => ordered = [.. ordered.Where(entry => which(entry)).Reverse(), .. ordered.Where(entry => !which(entry))];
    }

    /// <summary>Keeps what was won, and puts it into the bag.</summary>
    public void setPrizeListData(HashObject data)
    {
        awardInfo = new();
        var reward = data["reward"];
        Take(reward?["rankReward"], awardInfo.rankRewardList);
        Take(reward?["scoreReward"], awardInfo.scoreRewardList);
        if (reward?["rankReward"] == null && reward?["scoreReward"] == null) Take(reward, awardInfo.scoreRewardList);

        static void Take(HashObject? prizes, List<EventCenterGroupRewardItem> into)
        {
            foreach (var prize in _Global.GetObjectValues(prizes))
            {
                var item = new EventCenterGroupRewardItem(_Global.INT32(prize["itemId"]), _Global.INT32(prize["quantity"]));
                into.Add(item);
                MyItems.Instance.AddItem(item.Id, item.Qty);
            }
        }
    }

    public void setClassification(HashObject data) => classification = data["classification"] is { } classes ? new(classes) : null;
}
