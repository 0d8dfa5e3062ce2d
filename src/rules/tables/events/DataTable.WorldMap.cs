namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class WorldMap : DataRow<WorldMap>
    {
        public int TILE_KIND;
        public string TILE_IMAGE = "";     // tile picture
        public int TILE_LEVEL;
        public string TILE_BOSS = "";      // the tile's boss (from its eleventh character on, the name of the boss portrait)
        public int KNIGHT;                 // knight value
        public string RANK_BETWEEN = "";   // rank range
        public int PERCENT;                // percentage
        public int BASE;                   // base value
        public int POINT;                  // points
        public string ITEM = "";           // item rewards
        public string SCORE = "";          // bonus points, one per bonus level, or "0" for none
        public string TIME_COST = "";      // bonus times, one per bonus level, or "0" for none
        public string UNIT = "";           // units on the tile
    }
}
