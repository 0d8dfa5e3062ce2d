namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class SeasonPassMap : DataRow<SeasonPassMap>
    {
        public int LOCATION_ID;      // location id, counted from 1; key
        public int COST;             // what opening the location costs, in the season pass's points
        public string REWARD = "";   // what the location gives: entries joined by ";", each an item id and a count joined by "_"
    }
}
