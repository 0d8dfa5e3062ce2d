/*
 * Keeps the season's tasks as the server last told them and sends the player's claims and
 * exchanges. A task lies in a dictionary by its id and, according to its type, in one of two
 * lists; Add and Replace keep these together. InitPassMissionQuests rebuilds all three, while
 * claims and exchanges change them in the callback of the reply. Open screens learn of changes
 * through the notices that Tell sends, so the data has to be changed before Tell is called.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The season's tasks: milestones, and others by chance, which are replaced when they are claimed or exchanged.</summary>
public sealed class PassMissionQuestManager
{
    private const int Free = 1, ForItem = 2;

    private readonly List<PassMissionQuestDataAbstract> fixedQuests = [], randomQuests = [];
    private readonly Dictionary<int, PassMissionQuestDataAbstract> quests = [];
    private long seasonRefreshTime;

    public static PassMissionQuestManager Instance => Stage.Current.One<PassMissionQuestManager>();

    /// <summary>
    /// The list is a copy, so a caller can walk it while tasks are replaced; the tasks in it are
    /// the same objects.
    /// </summary>
    public List<PassMissionQuestDataAbstract> GetFixedQuests() => [.. fixedQuests];
    public List<PassMissionQuestDataAbstract> GetRandomQuests() => [.. randomQuests];
    public int GetFixedQuestsCount() => fixedQuests.Count;
    /// <summary>Milestones that are reached, claimed or not.</summary>
    public int GetCompletedQuestsCount() => fixedQuests.Count(quest => quest.HasCompleted);

    public bool HaveCanCaimed()
    {
        foreach (var (_, quest) in quests)
            if (quest.CanClaim) return true;
        return false;
    }

    public void InitPassMissionQuests(HashObject? seed)
    {
        // Has to be taken before the lists are emptied, to compare old and new below.
        var before = Shown();
        fixedQuests.Clear();
        randomQuests.Clear();
        quests.Clear();
        foreach (var told in DailyQuestManager.Elements(seed)) Add(PassMissionQuestDataAbstract.Of(told));
        // An open page would offer what is gone, and not what is done.
        if (!before.SetEquals(Shown())) Tell(Constant.Notice.PassMissionReqQuestsData, null);
    }

    /// <summary>
    /// Tuples compare by value, so a count going from 2 to 3 makes the sets differ, while a mere
    /// change of order does not.
    /// </summary>
    private HashSet<(int, int, bool)> Shown() => [.. quests.Values.Select(quest => (quest.Id, quest.DoneCount, quest.RewardClaimed))];

    public void ReqQuestsData() => VeskNet.getSeasonDetail(reply =>
    {
        seasonRefreshTime = _Global.INT64(reply["seasonRefreshTime"]);
        InitPassMissionQuests(reply["tasks"]);
        // Sent after each reply, even when the tasks are the same, because the refresh time may
        // have moved.
        Tell(Constant.Notice.PassMissionReqQuestsData, null);
    }, null);

    public void ClaimQuestReward(int questId)
    {
        if (!IsThere(questId)) return;
        VeskNet.claimPassPoint(questId, reply =>
        {
            // News may have come meanwhile, with new lists.
            if (reply["newTask"] is { } next)
            {
                Replace(questId, next);
                Tell(Constant.Notice.PassMissionClaimRandomQuestReward, null);
            }
            else if (quests.GetValueOrDefault(questId) is { } quest)
            {
                // Without a newTask the task stays in its place and is marked, so CanClaim turns
                // false.
                quest.RewardClaimed = true;
                Tell(Constant.Notice.PassMissionClaimFixedQuestReward, questId);
            }
            // The points are added on either path, also when the task has left the dictionary
            // while the request was under way.
            MyItems.Instance.AddItem(Constant.PassMission.ApItemId, _Global.INT64(reply["point"]));
        }, null);
    }

    /// <summary>A question about a task may stand when its season ends: the player is told so.</summary>
    private bool IsThere(int questId)
    {
        if (quests.ContainsKey(questId)) return true;
        ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_" + Text(Constant.ErrorCode.Over)));
        return false;
    }

    /// <summary>Puts another task in this one's place, for nothing after a while, or for an item.</summary>
    public void RefreshRandomQuest(int questId)
    {
        if (!IsThere(questId)) return;
        // Decided once and kept for the callback, so that the player pays by what was asked for,
        // however long the reply takes. Refreshed at 1000 with a wait of 600, the exchange still
        // costs an item at 1600 (0 left) and is free from 1601 (-1).
        var isFree = GetFreeRefreshTime() < 0;
        if (!isFree && GetRefreshItemCount() < 1)
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("PassMission.RefreshFail"));
            return;
        }
        VeskNet.refreshSeasonTask(questId, isFree ? Free : ForItem, Constant.PassMission.RefreshRandomQuestItemId, reply =>
        {
            if (reply["newTask"] is { } next) Replace(questId, next);
            seasonRefreshTime = _Global.INT64(reply["seasonRefreshTime"]);
            if (!isFree) MyItems.Instance.subtractItem(Constant.PassMission.RefreshRandomQuestItemId);
            Tell(Constant.Notice.PassMissionRefreshRandomQuest, null);
        }, null);
    }

    /// <summary>The seconds until a task can be exchanged for nothing; negative when it can be now.</summary>
    public long GetFreeRefreshTime() => seasonRefreshTime + _Global.INT64(GameMain.Instance.getSeed()["seasonColdTime"]) - GameMain.unixtime;

    public int GetRefreshItemCount() => MyItems.Instance.GetItemCount(Constant.PassMission.RefreshRandomQuestItemId);

    public string FormatTimeTipText()
    {
        // Read once, so that the choice of the text and the time shown in it agree.
        var left = GetFreeRefreshTime();
        return left < 0 ? Datas.getArStringWithParams("PassMission.FreeRefreshNow", GetRefreshItemCount())
            : Datas.getArStringWithParams("PassMission.FreeRefresh", 0, _Global.timeFormatStr(left), GetRefreshItemCount());
    }

    /// <summary>
    /// Takes the task out of the list alone; Replace removes it from the dictionary itself.
    /// </summary>
    public void RemoveRandomQuest(int questId) => randomQuests.RemoveAll(quest => quest.Id == questId);

    private void Replace(int questId, HashObject next)
    {
        RemoveRandomQuest(questId);
        quests.Remove(questId);
        // The new task may already be here if the lists were rebuilt before this reply came;
        // adding it again would show it twice. The old id is removed first, so a new task with the
        // same id is still added.
        if (!quests.ContainsKey(_Global.INT32(next["id"]))) Add(PassMissionQuestDataAbstract.Of(next));
    }

    private void Add(PassMissionQuestDataAbstract quest)
    {
        // A task of another type is kept here but in neither list, so HaveCanCaimed still counts
        // it.
        quests[quest.Id] = quest;
        if (quest.questType == PassMissionQuestType.FixedQuestType) fixedQuests.Add(quest);
        else if (quest.questType == PassMissionQuestType.RandomQuestType) randomQuests.Add(quest);
    }

    private static void Tell(string notice, object? body) => MenuMgr.Instance?.sendNotification(notice, body);
}
