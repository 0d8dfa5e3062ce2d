namespace Highmarch.Client;

// The tasks of the event and its chests.
public sealed partial class NewRecallEventManager
{
    /// <summary>The server finds them by the player's return, which the gifts' answer tells.</summary>
    public void RequestNewRecallEventQuestInfo(Action okFunc)
    {
        if (quests != null)
        {
            okFunc();
            return;
        }
        RequestNewRecallEventDailyLoginInfo(() => VeskNet.reqNewRecallEventQuestDataInfo(RecallEventId, reply =>
        {
            GetNewRecallEventQuestInfo(reply);
            okFunc();
        }, null));
    }

    internal void GetNewRecallEventQuestInfo(HashObject reply)
    {
        var (tasks, milestones) = (new List<NewRecallEventQuestDataModel>(), new List<NewRecallEventMilestone>());
        foreach (var told in DailyQuestManager.Elements(reply["result"]))
        {
            var (log, value, target) = (_Global.INT64(told["id"]), _Global.INT32(told["value"]), _Global.INT32(told["targetValue"]));
            var status = _Global.INT32(told["questStatus"]) != Done ? NewRecallEventMenu.StatusType.NONACTIVATED
                : _Global.INT32(told["questReward"]) == Paid ? NewRecallEventMenu.StatusType.ALREADYRECEIVER : NewRecallEventMenu.StatusType.UNCLAIMED;
            if (GameMain.GdsManager.GetGds<GDS_RecallQuest>()?.GetItemById(_Global.INT32(told["questId"])) is not { } row)
            {
                _GlobalLog.LogWarning($"[NewRecallEvent] The table has no task {_Global.GetString(told["questId"])}.");
                continue;
            }
            var rewards = SeasonPassMapReward.Read(row.REWARD);
            if (row.TYPE == Quest)
                tasks.Add(new() {
                    questLogId = log, id = row.EFFECT_ID, currentProgress = value, maxProgress = target,
                    icon = row.IMAGE, desc = row.KEY, rewards = rewards, statusType = status });
            else if (rewards is [var reward, ..])
                milestones.Add(new() { questLogId = log, value = value, targetValue = target, type = row.TYPE, chestReward = reward, status = status });
        }
        quests = new([.. tasks.OrderBy(task => Order(task.statusType))], milestones);
    }

    /// <summary>What can be claimed stands on top, what was claimed below.</summary>
    private static int Order(NewRecallEventMenu.StatusType status) =>
        status switch { NewRecallEventMenu.StatusType.UNCLAIMED => 0, NewRecallEventMenu.StatusType.NONACTIVATED => 1, _ => 2 };

    /// <param name="type">1 for a task, else the chest at the place <paramref name="index"/>.</param>
    public void GetThisNewRecallEventQuestRewards(long questLogId, Action? okFunc, int type, int index)
    {
        if (!IsEventEndTime())
        {
            GetConfirmDialog("RecallEvent.CountdownError");
            return;
        }
        VeskNet.reqReceiveNewRecallQuestEventRewards(RecallEventId, questLogId, reply =>
        {
            if (IsRefused(reply)) return;
            Took(1);
            if (type != Quest) quests?.milestones[index].status = NewRecallEventMenu.StatusType.ALREADYRECEIVER;
            else foreach (var chest in quests?.milestones ?? []) Fill(chest);
            okFunc?.Invoke();
            MilestoneFunc?.Invoke();
        }, null);
    }

    /// <summary>Chests count the claimed tasks.</summary>
    private void Fill(NewRecallEventMilestone chest)
    {
        if (chest.value >= chest.targetValue || ++chest.value < chest.targetValue) return;
        chest.status = NewRecallEventMenu.StatusType.UNCLAIMED;
        Took(-1);
    }
}
