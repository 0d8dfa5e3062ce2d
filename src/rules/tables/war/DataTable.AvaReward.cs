namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class AvaReward : DataRow<AvaReward>
    {
        public string SCORE = "";    // battle-score range: the lowest and the highest score joined by "*"; key
        public int EAP;              // expendable points that the reward gives
        public string REWARD = "";   // "item:count" joined by "|"
    }
}
