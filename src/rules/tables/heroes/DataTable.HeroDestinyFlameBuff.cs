namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class HeroDestinyFlameBuff : DataRow<HeroDestinyFlameBuff>
    {
        public int BUFFID;                // buff id; the key
        public int BUFFTYPE;              // buff type
        public int BUFFVAL;               // buff value, in units of 1/10000
        public string BUFFVALTYPE = "";   // kind of the value
        public string KEY = "";           // string key of the description
    }
}
