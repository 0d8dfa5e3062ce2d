namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroAwakeLevel : DataRow<HeroAwakeLevel>
    {
        public int AWAKERENOWNLEVEL;   // awake level, counted from 1 above the hero's AWAKELV; first key part
        public int ATTACK;             // attack added; second key part
        public int LIFE;               // life added
        public int WISE;               // troop count added
        public int AWAKERENOWN;        // awake renown the level needs
    }
}
