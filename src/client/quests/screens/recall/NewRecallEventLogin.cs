namespace Highmarch.Client;

/// <summary>How often the returned ruler has come since, and the gifts for it.</summary>
public sealed record NewRecallEventDailyLoginModel(int recallEventId, int userEventId, int loginNum,
    long startTime, long endTime, List<NewRecallEventDailyLoginRewardsModel> rewardsList);

/// <summary>The gift for one of these days.</summary>
public sealed class NewRecallEventDailyLoginRewardsModel
{
    /// <summary>The day's place in the list, counted from 0.</summary>
    public int index;
    public SeasonPassMapReward reward = new(0, 0);
    public NewRecallEventMenu.StatusType status;
}
