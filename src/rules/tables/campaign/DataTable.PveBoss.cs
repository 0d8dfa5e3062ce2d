namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class PveBoss : DataRow<PveBoss>
    {
        public int ID;                         // boss id (the key)
        public string NAME = "";               // name key
        public string LEVEL_BOSS_ICON = "";    // icon on the level
        public string HIDDEN_BOSS_ICON = "";
        public string BOSS_BG = "";            // background picture
        public int LEVEL;                      // boss level
        public int RECOVER_TIME;               // seconds from no health to full health
        public string UINT = "";               // the boss's troops, a list text read by the campaign
        public int CAN_VIEW_EQUIP;
        public string EQUIP = "";
        public int DISPPEAR_TIME;              // time until the boss disappears, shown as a duration
        public int ATTACK_NUM;                 // attacks allowed; attacking is offered only when it is above 0
    }
}
