namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class PveStory : DataRow<PveStory>
    {
        public int ID;                // story id (the key)
        public string ICON = "";      // speaker picture
        public string NAME = "";      // speaker name (a string-table key)
        public int POSITION;          // 0 the other speaker's side, else the ruler's
        public string CONTENT = "";   // text (a string-table key)
    }
}
