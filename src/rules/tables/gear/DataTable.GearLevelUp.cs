namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class GearLevelUp : DataRow<GearLevelUp>
    {
        public int gearid;             // gear id; first key part
        public int level;              // the level that the attempt reaches
        public int mightSucc;          // might gained when the attempt succeeds
        public int mightFail;          // might gained when the attempt fails
        public int BaseItem;           // item id that every attempt consumes
        public int BaseItemCount;      // how many of BaseItem an attempt consumes
        public string item = "";       // hammer item ids, "*"-separated
        public string num = "";        // "*"-separated list parallel to item
        public string rate = "";       // "*"-separated list parallel to item
        public string showRate = "";   // shown success rate per hammer item, "*"-separated, parallel to item, in units of 1/10000
    }
}
