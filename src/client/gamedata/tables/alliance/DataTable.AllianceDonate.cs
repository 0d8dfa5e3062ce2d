namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class AllianceDonate : DataRow<AllianceDonate>
    {
        public string Resource = "";   // key: the resource name "Gold", "Food", "Wood", "Stone" or "Ore", or the decimal id of a donatable item
        public int Donation;           // the amount that one donation gives (resource amount or item count)
        public int AP;                 // the alliance points that one donation earns
        public int Count_limit;        // how many donations of this kind are allowed
    }
}
