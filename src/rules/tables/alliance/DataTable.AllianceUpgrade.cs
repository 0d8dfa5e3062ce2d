namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class AllianceUpgrade : DataRow<AllianceUpgrade>
    {
        public int Level;                     // alliance level; key
        public int Stone_limit;               // most alliance points a player may earn at this alliance level by donating stone
        public int Wood_limit;                // the same for wood
        public int Ore_limit;                 // the same for ore
        public int Food_limit;                // the same for food
        public int Gold_limit;                // the same for gold
        public int CAP;                       // the alliance's cumulative points at which it reaches its next level
        public string Inventory_limit = "";   // limits of shop goods: "item_count" joined by ":"
    }
}
