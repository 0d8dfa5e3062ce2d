namespace Highmarch.Rules;

public partial class DataTable
{
    /// <summary>What can be found on explorations. The server draws it; no table of the client has such rows.</summary>
    public sealed class HeroExploreDrop : DataRow<HeroExploreDrop>
    {
        public int ID;
        public int MIN_SPEED;
        public int MAX_SPEED;
        public int MIN_HEROLEVEL;
        public int MAX_HEROLEVEL;
        public string LAYOUT_ = "";
        public string WEIGHT_ = "";
    }
}
