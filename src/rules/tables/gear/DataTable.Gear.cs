namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class Gear : DataRow<Gear>
    {
        public int gearid;                      // gear id; the key
        public string pic = "";                 // picture name of the piece (GetArmPic)
        public string smallPic = "";            // small picture name
        public int rare;                        // rarity
        public int type;                        // gear type (the equipment category of the piece)
        public string req = "";                 // "1_level": the knight level that the piece needs
        public string skill = "";               // built-in skill ids, "*"-separated; empty entries are skipped (GetArmSkill)
        public string baseTarget = "";          // base target text (GetTarget)
        public int defaultToExp;                // experience added to every tier's experience (GetToExperence)
        public string lv_attack = "";           // attack per star level: "*"-separated integers, entry 0 for star level 0
        public string lv_hp = "";               // life per star level, same form
        public string lv_limit = "";            // troop value per star level (GetTroop), same form
        public string lv_load = "";             // load per star level, same form
        public string lv_speed = "";            // speed per star level, same form
        public string lv_exp = "";              // experience per star level, same form
        public string lv_might = "";            // might per star level, same form
        public int colorIndex;
        public string tierPic = "";             // picture name per tier: ":"-separated, entry 0 for tier 1
        public string tierSmallPic = "";        // small picture (icon) name per tier, same form
        public string tierSlot = "";            // stone socket count per tier: ":"-separated integers, entry 0 for tier 1
        public string tierExp = "";             // experience per tier, same form
        public string tierMight = "";           // might added at each tier, same form
        public string tierHP = "";              // life added at each tier, same form
        public string tierAttack = "";          // attack added at each tier, same form
        public string tierColor = "";           // frame colour index per tier, same form
        public string setid = "";               // the set, "0" for none
        public string threesetattribute = "";   // three-piece set attribute text (copied onto the piece)
        public string fivesetattribute = "";    // five-piece set attribute text (copied onto the piece)
    }
}
