namespace Highmarch.Rules;

/// <summary>The rewards of the alliance war's ordinary mode.</summary>
public sealed class GDS_AvaReward : GDS_Template<DataTable.AvaReward, GDS_AvaReward>
{
    /// <summary>The rewards, lowest score first.</summary>
    public new List<AvaReward> GetItems()
    {
        var rewards = Rows.Select(row => new AvaReward(row)).ToList();
        rewards.Sort();
        return rewards;
    }

    public sealed class AvaReward(DataTable.AvaReward row) : ScoreReward(row.SCORE, row.EAP, row.REWARD);
}
