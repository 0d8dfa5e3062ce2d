namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class ExpeditionLeader : DataRow<ExpeditionLeader>
    {
        public int ID;                            // leader id
        public int MODE;
        public int UNLOCKITEM;                    // item that unlocks the leader
        public string ICON = "";                  // icon name
        public string HEAD_ICON = "";             // head picture
        public string HEADBACKGROUND_ICON = "";   // head background picture
        public string NAME = "";                  // name (text key)
        public string DESCRIPTION = "";           // description (text key)
        public string BUFFS = "";                 // the leader's buffs
    }
}
