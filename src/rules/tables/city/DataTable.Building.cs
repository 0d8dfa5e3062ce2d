namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class Building : DataRow<Building>
    {
        public int ID;                    // building type id
        public int LEVEL;                 // level of this row (levels of a type run 1, 2, 3, … without gaps)
        public string PRESTIGE = "";      // empty on ordinary levels; on a prestige level, the name of that prestige's picture
        public int City;                  // a digit for each city of a ruler: 1 where the level can be built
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
        public string REQUIREMENT = "";   // "kind_id_count" joined by "*": kind 1 a building, 2 a study, 8 an item, 11 the ruler's level
        public string EFFECT = "";        // "effect_amount" joined by "*"
        public string Roziri = "";        // Roziri cost, an integer held as text
    }
}
