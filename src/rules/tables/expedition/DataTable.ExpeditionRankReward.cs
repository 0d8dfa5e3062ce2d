namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class ExpeditionRankReward : DataRow<ExpeditionRankReward>
    {
        public string SCORE = "";    // score band: the lowest and the highest score joined by "*"
        public string REWARD = "";   // rewards of the band, as the reward screen reads them
    }
}
