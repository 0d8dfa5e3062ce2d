namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class TechnologyShow : DataRow<TechnologyShow>
    {
        public int ID;     // row number of the layout, from 1 without gaps
        public int SORT;   // the technology sort (tab) that the row belongs to
        public int NUM1;   // the technology ids shown in this row, left to right
        public int NUM2;
        public int NUM3;
        public int NUM4;
        public int NUM5;
    }
}
