namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroDestinyFlame : DataRow<HeroDestinyFlame>
    {
        public int POSITION;              // flame position 1 to 6; the key
        public string REQUIREMENT = "";   // items that light the position: itemId_count, counts 64-bit
        public int AWAKELEVEL;            // awake level the position needs
        public string BUFF = "";          // buffs of the position: buffId_value, values decimal numbers
        public string BUFFNUMBER = "";    // buff counts: key_value, values decimal numbers
        public string REFRESH = "";       // items a buff refresh costs: itemId_count, counts 64-bit
        public string EXREFRESH = "";     // items an extra refresh costs: itemId_count, counts 64-bit
        public int MIGHT;                 // might the position gives
        public string KEY = "";           // string key of the description
    }
}
