namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroSkin : DataRow<HeroSkin>
    {
        public int SKIN_ID;                          // skin id; the key
        public int HERO_ID;                          // hero id the skin belongs to
        public string SKIN_STRING = "";              // string key of the skin name
        public string SKIN_IMG = "";                 // skin picture
        public string SKIN_SKILL_STRING = "";        // string key of the skin skill name
        public string SKIN_SKILL_DESC_STRING = "";   // string key of the skin skill description
        public string SKILL_EFFECT = "";             // effect id of the skin skill (an integer text)
        public string SKILL_VALUE = "";              // five "_"-separated numbers, the same form as PARAMS
        public int ITEM;                             // item id of the skin
        public int SKIN_IMG_NUM;                     // number of skin pictures (more than 1 means several)
        public int TIPS;                             // 1 shows a tip
        public string SKIN_HEAD_IMG = "";            // skin head picture
    }
}
