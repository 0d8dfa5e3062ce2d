namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroSkillFate : DataRow<HeroSkillFate>
    {
        public int ID;                    // skill or fate id; the key
        public int SKILL_TYPE;
        public string ICON = "";
        public string NAME = "";          // string key of the name
        public string DESCRIPTION = "";   // string key of the description
        public int EFFECT;                // effect id
        public int SKILL_RENOWN;          // hero level at which the skill opens
        public int FATE_HERO_IDS;         // for a fate: the hero it needs; 0 or less means the fate needs gear instead
        public int FATE_EQUIP_IDS;        // for a fate: the gear it needs
        public int TIPS;                  // 1 shows a tip
    }
}
