namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class SeasonLeague : DataRow<SeasonLeague>
    {
        public int LEAGUE_LEVEL;                       // league level; key
        public string LEAGUE_NAME = "";
        public int BATTLE_RANK;                        // the last (worst) rank that still belongs to the league
        public int TRAINING_BUFF;                      // troop-training bonus of the league, in percent
        public string LEAGUE_REWARD_BADGE_ITEM = "";   // the league's badge reward: an item id and a count joined by ":"
        public string REWARD_ITEM = "";                // the league's rank rewards: entries joined by "_", each an item id and a count joined by ":"
    }
}
