namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class KnightBasic : DataRow<KnightBasic>
    {
        public int ID;                       // knight kind id (the key)
        public string ICON = "";             // icon name
        public string NAME = "";             // name (a string-table key)
        public int TYPE;                     // knight type
        public string PROMOTIONTIER = "";    // promotion tier level bounds, integers separated by "*"
        public string REQUIREMENTS = "";     // promotion requirements: entries separated by "*", one per tier bound in the text order of PROMOTIONTIER; each entry is an item id and a count joined by "_"
        public string EXPERIENCECOEF = "";   // experience coefficients, integers separated by "*"
        public string ATTACKCOEF = "";       // attack coefficients, decimal numbers separated by "*"
        public string LIFECOEF = "";         // life coefficients, decimal numbers separated by "*"
        public string EQUIPELEVATE = "";
        public string EQUIPCOEF = "";
    }
}
