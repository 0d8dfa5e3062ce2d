using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The event for a ruler who was away for long. It lives as long as its screen is open, which so begins with what the server knows.</summary>
public sealed partial class NewRecallEventManager
{
    private const int Look = 0, Claim = 1, Done = 1, Paid = 1;
    /// <summary>Of a row of the table: all others are chests.</summary>
    internal const int Quest = 1;

    private NewRecallEventDailyLoginModel? login;
    private NewRecallEventQuestModel? quests;

    public static NewRecallEventManager GetInstance() => Stage.Current.One<NewRecallEventManager>();
    public static void Free() => Stage.Current.Set<NewRecallEventManager>(null);

    /// <summary>Which return of the player this is.</summary>
    public int RecallEventId { get; private set; }
    public long StartTime { get; private set; }
    public long EndTime { get; private set; }
    /// <summary>Told after each claim on the page of the tasks.</summary>
    public Action? MilestoneFunc { get; set; }

    /// <summary>How many gifts were claimed here, less the chests that became full by that: so many fewer wait now.</summary>
    internal int Claimed { get; private set; }

    private void Took(int gifts)
    {
        Claimed += gifts;
        GameMain.Instance.SetNewRecallEvnetRed(gifts);
    }

    /// <summary>True while there is still time to claim.</summary>
    public bool IsEventEndTime() => GameMain.unixtime < EndTime;

    /// <summary>The gifts of the days; null before the server has told them, or when no event runs.</summary>
    public NewRecallEventDailyLoginModel? GetManageNewRecallEventDailyLoginData() => login;
    public NewRecallEventQuestModel? GetQuestManageNewRecallQuestData() => quests;
    public void ClearQuestManagerNewRecallQuestData() => quests = null;

    public void RequestNewRecallEventDailyLoginInfo(Action okFunc)
    {
        if (login != null)
        {
            okFunc();
            return;
        }
        VeskNet.reqNewRecallEventDailyLoginDataInfo(Look, reply =>
        {
            OkNewRecallEventFunc(reply);
            okFunc();
        }, null);
    }

    internal void OkNewRecallEventFunc(HashObject reply)
    {
        if (reply.At("result", "data") is not { HasChildren: true } data) return;
        (StartTime, EndTime, RecallEventId) = (GetTime(_Global.GetString(data["startTime"])), GetTime(_Global.GetString(data["endTime"])), _Global.INT32(data["userEventId"]));
        login = new(_Global.INT32(data["recallEventId"]), RecallEventId, _Global.INT32(data["loginNum"]), StartTime,
            EndTime, ManageChsetNewRecallEventDailyLoginData(_Global.GetString(data["loginClaim"])));
    }

    /// <param name="told">The text of a list of texts: item, count and state of each day, joined by "_".</param>
    private static List<NewRecallEventDailyLoginRewardsModel> ManageChsetNewRecallEventDailyLoginData(string told)
    {
        var days = new List<NewRecallEventDailyLoginRewardsModel>();
        foreach (var day in DailyQuestManager.Elements(JSONParse.ParseStatic(told)))
        {
            var parts = _Global.GetString(day).Split('_');
            days.Add(new() { index = days.Count, reward = new(Part(0), Part(1)), status = Part(2) switch
            {
                2 => NewRecallEventMenu.StatusType.ALREADYRECEIVER,
                1 => NewRecallEventMenu.StatusType.UNCLAIMED,
                _ => NewRecallEventMenu.StatusType.NONACTIVATED
            } });

            int Part(int place) => place < parts.Length ? _Global.INT32(parts[place]) : 0;
        }
        return days;
    }

    /// <summary>The second of a universal date and time; 0 when it is none.</summary>
    internal static long GetTime(string text) =>
        DateTimeOffset.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var time) ? time.ToUnixTimeSeconds() : 0;

    public void GetThisNewRecallEventDailyLoginRewards(int index, int loginNum, int userEventId, Action okFunc)
    {
        if (!IsEventEndTime() || login == null || index >= login.rewardsList.Count)
        {
            GetConfirmDialog("RecallEvent.CountdownError");
            return;
        }
        var day = login.rewardsList[index];
        VeskNet.reqReceiveNewRecallEventDailyLoginRewards(Claim, loginNum, index, userEventId, reply =>
        {
            if (IsRefused(reply)) return;
            Took(1);
            day.status = NewRecallEventMenu.StatusType.ALREADYRECEIVER;
            okFunc();
        }, null);
    }

    private static bool IsRefused(HashObject reply)
    {
        if (_Global.GetBoolean(reply.At("result", "status"))) return false;
        GetConfirmDialog(_Global.GetString(reply.At("result", "msg")));
        return true;
    }

    /// <param name="key">Of a text, or what the server says.</param>
    public static void GetConfirmDialog(string key) => ErrorMgr.Instance.PushError("", Datas.getArString(key));
}
