namespace Highmarch.Rules;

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
        public string REQ_ITEM = "";     // "item_count" joined by ":"
        public int REQ_EAP;              // expendable points that reaching this level requires
        public int REQ_ALLIANCE_LEVEL;   // alliance level that reaching this level requires
        public string EFFECT = "";       // "effect_value" joined by ":"
    }
}
