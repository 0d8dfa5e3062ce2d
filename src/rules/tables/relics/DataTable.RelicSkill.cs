namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class RelicSkill : DataRow<RelicSkill>
    {
        public int SKILL_ID;              // relic skill id; the key
        public int TYPE;                  // what it raises: a RelicSkillKind
        public string SUBTYPE = "";       // skill subtype
        public int RARE;                  // rarity
        public string DESC = "";          // text with the value {0}
        public string LEVEL_VALUE = "";   // value per skill level: ";"-separated entries level_value, the value in hundredths
    }
}
