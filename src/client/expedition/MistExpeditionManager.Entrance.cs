namespace Highmarch.Client;

// The way in: tickets, horns, rounds.
public sealed partial class MistExpeditionManager
{
    private const string Made = "FrequencyCount", Bosses = "rewardCount";
    private const int UsualHornPrice = 30;
    /// <summary>How many minutes after midnight each Monday the rounds change.</summary>
    private const int ChangeMinutes = 15;

    /// <summary>The notice of the change has been shown in this expedition.</summary>
    private int updateTimeCount;

    private int Entrance(string key) => _Global.INT32(expeditionEntranceData?[key]);

    public bool GetExpeditionFreeTicket() => Entrance("isFree") == 1;
    public bool IsMistExpeditionContinue() => Entrance("isContinue") == 1;
    public long GetExpeditionRefreshTime() => _Global.INT64(expeditionEntranceData?["nextRefreshTime"]);
    public int GetExpeditionHornHaveCount() => Entrance("ticketCount");
    /// <summary>How many expeditions are allowed; -1 for no limit.</summary>
    public int GetExpeditionLimitCount() => Entrance("limitCount");
    public int GetExpeditionEntranceCoinCount() => Entrance("totalCoin");
    public int GetExpeditionCount() => Entrance(Made);
    /// <summary>Dragons beaten: the more, the better their hoards.</summary>
    public int GetExpeditionRewardCount() => Entrance(Bosses);

    public int GetExpeditionHornHavePrice()
    {
        if (expeditionEntranceData?["ticketCost"] is { } price) return _Global.INT32(price);
        _GlobalLog.Log("The server has not told what a horn costs.");
        return UsualHornPrice;
    }

    /// <summary>A bought horn counts at once, and its use takes it: nobody buys a second one by mistake.</summary>
    public void AddHorns(int count)
    {
        MyItems.Instance.AddItem(MistRules.Horn, count);
        expeditionEntranceData?["ticketCount"] = new(Math.Max(0, GetExpeditionHornHaveCount() + count));
    }

    /// <summary>The expedition tells these counts, too. The last answer holds: an old expedition's must not outlive its round.</summary>
    private void TakeCounts()
    {
        foreach (var key in (string[])[Made, Bosses])
            if (expeditionEntranceData?.Contains(key) == true && expeditionData?[key] is { } newer) expeditionEntranceData[key] = new(newer.Value);
    }

    /// <summary>The first quarter of an hour of a Monday, when the weeks' accounts are made up.</summary>
    public bool GetMistExpeditionMenuUpdateTime()
    {
        var now = DateTimeOffset.FromUnixTimeSeconds(GameMain.unixtime);
        return now is { DayOfWeek: DayOfWeek.Monday, Hour: 0, Minute: <= ChangeMinutes };
    }

    /// <summary>Seconds until that quarter is over.</summary>
    public static long RestLeft => (ChangeMinutes + 1) * Duration.Minute - GameMain.unixtime % Duration.Day;

    public static DateTime StampTODateTime(string timeStamp) => DateTime.UnixEpoch.AddSeconds(_Global.INT64(timeStamp));

    public bool IsMistExpeditionSceneMenuUpdateTime() => updateTimeCount == 0;
    public void SetMistExpeditionSceneMenuUpdateTime(int count) => updateTimeCount = count;
}
