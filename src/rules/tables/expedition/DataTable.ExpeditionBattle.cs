namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class ExpeditionBattle : DataRow<ExpeditionBattle>
    {
        public int ID;                        // battle id
        public int MAP;                       // map of the battle
        public int REWARD_COIN;
        public string DROP_BUFF = "";         // buffs that may drop
        public string SENDTROOP_LIMIT = "";   // limits on the troops sent
        public string UNIT = "";              // enemy units
    }
}
