namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class Building : DataRow<Building>
    {
        public int ID;                    // building type id
        public int LEVEL;                 // level of this row (levels of a type run 1, 2, 3, … without gaps)
        public string PRESTIGE = "";      // empty on ordinary levels; on a prestige level, the name of that prestige's picture
        public int City;                  // the city order that this level needs
        public int Gold;                  // gold cost
        public int Food;                  // food cost
        public int Wood;                  // wood cost
        public int Stone;                 // stone cost
        public int Iron;                  // ore cost
        public int Population;            // population cost
        public int Time;                  // base build time
        public int Exp;                   // experience
        public string Image = "";         // picture name of the building at this level
        public string Icon = "";          // icon name
        public string REQUIREMENT = "";   // requirement list (below)
        public string EFFECT = "";        // effect list (below)
        public string Roziri = "";        // Roziri cost, an integer held as text
    }
}
