namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class CitySkinBuff : DataRow<CitySkinBuff>
    {
        public int ID;                   // bonus id; key
        public int TYPE;
        public int SUB_TYPE;
        public string SCENE = "";
        public int TARGET;
        public string SUB_TARGET = "";
        public string VALUE = "";        // the bonus amount, a decimal integer
        public string ISPERCENT = "";    // "1" when VALUE is a percentage; any other value means a plain amount
    }
}
