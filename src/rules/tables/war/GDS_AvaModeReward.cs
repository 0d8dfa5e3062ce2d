namespace Highmarch.Rules;

/// <summary>The rewards of the alliance war's second mode.</summary>
public sealed class GDS_AvaModeReward : GDS_Template<DataTable.AvaModeReward, GDS_AvaModeReward>
{
    /// <summary>The rewards, lowest score first.</summary>
    public new List<AvaModeReward> GetItems()
    {
        var rewards = Rows.Select(row => new AvaModeReward(row)).ToList();
        rewards.Sort();
        return rewards;
    }

    public sealed class AvaModeReward(DataTable.AvaModeReward row) : ScoreReward(row.SCORE, row.EAP, row.REWARD);
}
