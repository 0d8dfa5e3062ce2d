namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroLevel : DataRow<HeroLevel>
    {
        public int HERO_ID;        // hero id divided by 100 (integer division); first key part
        public int RENOWN_LEVEL;   // hero level; second key part
        public int RENOWN;         // renown total of the level (a hero stands at the first level whose RENOWN reaches its renown)
        public int LIFE;           // life at the level
        public int ATTACK;         // attack at the level
        public int TROOP_NUM;      // troop count at the level
    }
}
