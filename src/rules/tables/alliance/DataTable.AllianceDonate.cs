namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class AllianceDonate : DataRow<AllianceDonate>
    {
        public string Resource = "";   // Gold, Food, Wood, Stone, Ore, or the id of an item
        public int Donation;           // the amount that one donation gives (resource amount or item count)
        public int AP;                 // the alliance points that one donation earns
        public int Count_limit;        // how many donations of this kind are allowed
    }
}
