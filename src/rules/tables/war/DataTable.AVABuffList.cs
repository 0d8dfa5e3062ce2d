namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class AVABuffList : DataRow<AVABuffList>
    {
        public int ID;                   // bonus id; key
        public string ICON = "";         // name of the icon shown with the bonus
        public int TARGET;               // a BuffTarget, as in Buff
        public string SUB_TARGET = "";   // a BuffSubtargetType and an id joined by "_", as in Buff
    }
}
