namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class AvaSkill : DataRow<AvaSkill>
    {
        public int TYPE;                 // war skill type; first key part
        public int LEVEL;                // skill level; second key part
        public int GOLD;                 // gold that reaching this level costs
        public int FOOD;                 // food that it costs
        public int WOOD;                 // wood that it costs
        public int STONE;                // stone that it costs
        public int IRON;                 // ore that it costs
        public string REQ_ITEM = "";     // items that reaching this level consumes: entries joined by ":", each an item id and a count joined by "_"; empty entries and entries that are a single 0 are skipped
        public int REQ_EAP;              // expendable points that reaching this level requires
        public int REQ_ALLIANCE_LEVEL;   // alliance level that reaching this level requires
        public string EFFECT = "";       // effects of this level: entries joined by ":", each an effect id and a value joined by "_"; empty entries and single 0 entries are skipped
    }
}
