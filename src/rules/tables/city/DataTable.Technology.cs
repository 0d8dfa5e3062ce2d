namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class Technology : DataRow<Technology>
    {
        public int id;                       // technology id
        public int LEVEL;                    // level of this row (levels run 1, 2, 3, … without gaps)
        public int EXP;                      // experience
        public int sort;                     // the technology's sort (research tab), read from level 1
        public int MAXLEVEL;
        public string UNLOCKREQBUILD = "";   // building conditions that unlock the technology; entries separated by ":"
        public string UNLOCKREQTECH = "";    // technology conditions that unlock it; entries separated by ";"
        public int GOLD;                     // gold cost
        public int FOOD;                     // food cost
        public int WOOD;                     // wood cost
        public int STONE;                    // stone cost
        public int ORE;                      // ore cost
        public int Roziri;                   // Roziri cost
        public string ITEM = "";             // item costs: entries separated by ":", each an item id and a count joined by "_"
        public int TIME;                     // base research time
        public string UPGRATEREQ = "";       // conditions of this level; entries separated by ":"
        public string EFFECT = "";           // effect values separated by "*"
        public int MIGHT;                    // might that the level gives
        public string ICON = "";             // icon name
    }
}
