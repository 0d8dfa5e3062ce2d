namespace Highmarch.Rules;

public partial class DataTable
{
    public sealed class RecallQuest : DataRow<RecallQuest>
    {
        public int QUEST_ID;         // quest id; key
        public int TYPE;             // 1: a quest of the event's quest list; any other value: a milestone of the event
        public int VALUE;
        public int EFFECT_ID;        // the id under which a quest of type 1 is shown
        public string IMAGE = "";    // name of the quest's icon picture
        public string KEY = "";      // text with progress {0} and goal {1}
        public string REWARD = "";   // "item_count" joined by ";"
    }
}
