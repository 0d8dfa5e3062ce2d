namespace Highmarch.Client;

public partial class DataTable
{
    public sealed class RecallQuest : DataRow<RecallQuest>
    {
        public int QUEST_ID;         // quest id; key
        public int TYPE;             // 1: a quest of the event's quest list; any other value: a milestone of the event
        public int VALUE;
        public int EFFECT_ID;        // the id under which a quest of type 1 is shown
        public string IMAGE = "";    // name of the quest's icon picture
        public string KEY = "";      // string-table key of the quest's description, a format whose arguments 0 and 1 are the current progress and the target
        public string REWARD = "";   // for a quest of type 1 its rewards: entries joined by ";", each an item id and a count joined by "_"; for a milestone the text of its chest reward, passed on unchanged
    }
}
