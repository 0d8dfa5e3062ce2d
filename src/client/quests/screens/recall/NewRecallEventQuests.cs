namespace Highmarch.Client;

/// <summary>What a returned ruler is asked to do, and the chests that fill with each task he is paid for.</summary>
public sealed record NewRecallEventQuestModel(List<NewRecallEventQuestDataModel> questDataModelList, List<NewRecallEventMilestone> milestones);

/// <summary>A task of the event.</summary>
public sealed class NewRecallEventQuestDataModel
{
    public long questLogId;
    public int id, currentProgress, maxProgress;
    public string icon = "", desc = "";
    public List<SeasonPassMapReward> rewards = [];
    public NewRecallEventMenu.StatusType statusType;
}

/// <summary>A chest of the event: so many claimed tasks fill it.</summary>
public sealed class NewRecallEventMilestone
{
    public long questLogId;
    public int value, targetValue, type;
    public SeasonPassMapReward chestReward = new(0, 0);
    public NewRecallEventMenu.StatusType status;
}
