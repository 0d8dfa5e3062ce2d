namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class PveChapter : DataRow<PveChapter>
    {
        public int ID;                  // chapter id (the key)
        public int TYPE;                // chapter type, compared with the campaign's current type
        public string NAME = "";        // name key
        public string ICON = "";
        public int SLOT_ID;             // slot of the chapter on the campaign map
        public int PARENT_CHAPTER_ID;   // chapter that must be done first
        public int ENABLED;             // the chapter is used only when this is 1
        public int UNLOCK_STAR;         // stars needed to unlock
        public int UNLOCK_MAP_ID;
        public DateTime EXPIRE_TIME;
        public int ACTIVE_DURATION;     // how long the chapter's boss stays active after it begins, in seconds
        public int PROBABILITY;
    }
}
