namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class KnightBasic : DataRow<KnightBasic>
    {
        public int ID;                       // knight kind id (the key)
        public string ICON = "";             // icon name
        public string NAME = "";             // name (a string-table key)
        public int TYPE;                     // knight type
        public string PROMOTIONTIER = "";    // promotion tier level bounds, integers separated by "*"
        public string REQUIREMENTS = "";     // what each promotion takes: "item_count" joined by "*"
        public string EXPERIENCECOEF = "";   // experience coefficients, integers separated by "*"
        public string ATTACKCOEF = "";       // attack coefficients, decimal numbers separated by "*"
        public string LIFECOEF = "";         // life coefficients, decimal numbers separated by "*"
        public string EQUIPELEVATE = "";
        public string EQUIPCOEF = "";
    }
}
