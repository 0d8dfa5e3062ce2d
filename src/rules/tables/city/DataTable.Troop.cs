namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class Troop : DataRow<Troop>
    {
        public int ID;                    // unit id
        public int Type;                  // 1 supply, 2 on horse, 3 on foot, 4 archers and engines
        public int TIER;                  // the unit's tier
        public int TRAINABLE;             // 1 when the unit can be trained
        public string CITY = "";          // a digit for each city of a ruler: 1 where the troop can be trained
        public int TAP;                   // the list of the barracks that shows it: 1 lower tiers, 2 upper tiers
        public int Gold;                  // training cost in gold
        public int Food;                  // training cost in food
        public int Wood;                  // training cost in wood
        public int Stone;                 // training cost in stone
        public int Iron;                  // training cost in ore
        public int Population;            // population cost
        public int Time;                  // base training time
        public int LIFE;                  // health
        public int ATTACK;
        public int SPEED;                 // march speed
        public int LOAD;                  // carrying load
        public int UPKEEP;
        public int SPACE;
        public int MIGHT;                 // might per unit
        public int LIFE_RATE;             // stars shown for health, 0 for none
        public int ATTACK_RATE;           // stars shown for attack
        public string REQUIREMENT = "";   // "kind_id_count" joined by "*": kind 1 a building, 2 a study, 8 an item, 20 troops
        public string EFFECT = "";        // "effect_amount" joined by "*"
        public int CURE_GOLD;             // healing cost in gold
        public int CURE_FOOD;             // healing cost in food
        public int CURE_WOOD;             // healing cost in wood
        public int CURE_STONE;            // healing cost in stone
        public int CURE_IRON;             // healing cost in ore
        public int CURE_POPULATION;       // healing cost in population
        public int CURE_TIME;             // healing time
        public int PVE_ATTACK;            // attack in the campaign
        public int PVE_LIFE;              // health in the campaign
        public int AVA_LIFE;              // health in the alliance war
        public int AVA_ATTACK;            // attack in the alliance war
        public int AVA_SPEED;             // speed in the alliance war
        public int Roziri;                // training cost in Roziri
        public int CURE_ROZIRI;           // healing cost in Roziri
    }
}
