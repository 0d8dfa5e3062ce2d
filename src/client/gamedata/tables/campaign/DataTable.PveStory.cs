namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class PveStory : DataRow<PveStory>
    {
        public int ID;                // story id (the key)
        public string ICON = "";      // speaker picture
        public string NAME = "";      // speaker name (a string-table key)
        public int POSITION;          // 0: the line is shown in the other speaker's dialog box; any other value: in the player character's box
        public string CONTENT = "";   // text (a string-table key)
    }
}
