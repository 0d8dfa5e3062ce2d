namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class PveMap : DataRow<PveMap>
    {
        public int ID;                    // map id (the key)
        public string NAME = "";          // name key
        public string DESCRIPTION = "";   // description key
        public int PARENT_MAP_ID;
        public int UNLOCK_STAR;           // stars needed to unlock
        public int STORY_ID;              // story shown on unlock
    }
}
