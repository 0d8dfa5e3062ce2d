namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class Relic : DataRow<Relic>
    {
        public int RELIC_ID;                     // relic id; the key
        public string PICTURE = "";              // picture (icon) name
        public int RARE;                         // rarity
        public int TYPE;                         // relic type
        public string MAIN_TYPE = "";
        public int SET_ID;                       // relic set (a GDS_RelicSet key)
        public string INT_SKILL = "";
        public string SKILL = "";
        public string SKILL_LEVVEL_UP_PR = "";
        public int LIMIT;                        // limit of the relic
        public int ITEMID;                       // item id that stands for the relic
    }
}
