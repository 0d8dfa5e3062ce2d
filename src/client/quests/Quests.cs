using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The quests that lead through the realm: which are open, which are done and in which city, and which comes first.
/// The data file tells the quests, the player's tree their order and those that were claimed.
/// </summary>
public sealed partial class Quests
{
    /// <summary>An open quest.</summary>
    public sealed class QuestItem(int id)
    {
        public int questId { get; } = id;
        public bool isFinish { get; internal set; }
        public bool isCheck { get; internal set; }
        /// <summary>The city in which the quest was done; 0 while it is not.</summary>
        public int cityId { get; internal set; }

        public HashObject? getQuestData() => Find(questId);
        public HashObject? getQuestObjective() => getQuestData()?["objective"];
    }

    private readonly OrderedDictionary<int, QuestItem> unlockedQuests = [];
    private int unlockedRecommandQuestId, numComplete, mainRecommendLevel;
    private bool isUpdateDisplayInfor = true;
    private QuestItem? recommendedQuest;
    private OrderedDictionary<string, List<QuestItem>> displayQuests = [];

    public static Quests Instance => Stage.Current.One<Quests>();

    private static HashObject Seed => GameMain.Instance.getSeed();
    private static int City => GameMain.Instance.getCurCityId();
    private static HashObject? Find(int id) => Datas.Instance.questlist()?[QuestRules.Key(id)];

    /// <summary>The quest that comes first, as it was when the lists were made: it stays the claimed one until they are made anew.</summary>
    public QuestItem? recommandQuest => recommendedQuest;
    /// <summary>All quests but the recommended one, by the name of their group.</summary>
    public OrderedDictionary<string, List<QuestItem>> nonRecommandQuests => displayQuests;

    /// <summary>The quest, while it is open.</summary>
    internal QuestItem? Open(int id) => unlockedQuests.GetValueOrDefault(id);

    /// <summary>How many quests are done and wait for their reward.</summary>
    public int GetQuestComp() => numComplete;

    /// <summary>The main screen tells the quest that comes first to rulers below this level.</summary>
    public int GetMainRecommendLevel() => mainRecommendLevel;
    public void UpdateMainRecommendLevel(HashObject seed) => mainRecommendLevel = _Global.INT32(seed.At("serverSetting", "recommendQuestMaxLevel"));

    public static bool isColorLabeledQuest(string id) => Datas.Instance.colorLabeledQuestList()?.Any(quest => _Global.GetString(quest.Value) == id) == true;

    /// <summary>Tells what the player has to do for the quest.</summary>
    public static string Objective(int questId) => Text("questObjectives.", questId);
    /// <summary>Tells why the quest is worth doing.</summary>
    public static string Description(int questId) => Text("questDesc.", questId);

    private static string Text(string family, int id) => Datas.getArString(family + QuestRules.Key(id) + (isColorLabeledQuest(_Global.GetString(id)) ? "_1" : ""));

    public void init(HashObject seed) { }

    /// <summary>Reads all quests anew out of the player's tree.</summary>
    public void initQuestData()
    {
        unlockedQuests.Clear();
        isUpdateDisplayInfor = true;
        updateQuestData();
    }

    /// <summary>Adds what has opened since, and looks at all.</summary>
    public void updateQuestData()
    {
        validQuests();
        checkAfterValid();
    }

    private void validQuests()
    {
        var seed = Seed;
        foreach (var (_, number) in seed["questdisplayorder"] ?? [])
        {
            var id = _Global.INT32(number);
            if (QuestRules.IsLevelGift(id) || unlockedQuests.ContainsKey(id) || Find(id) is not { } quest) continue;
            if (QuestRules.IsClaimed(seed, id) || !QuestRules.IsOpen(seed, quest)) continue;
            unlockedQuests.Add(id, new(id));
            isUpdateDisplayInfor = true;
        }
        unlockedRecommandQuestId = (seed["questrecommendationorder"] ?? []).Select(number => _Global.INT32(number.Value)).FirstOrDefault(unlockedQuests.ContainsKey);
    }

    /// <summary>Sorts the open quests into their groups, when something has changed.</summary>
    public void createDisplayInfor()
    {
        if (!isUpdateDisplayInfor) return;
        displayQuests = [];
        recommendedQuest = unlockedQuests.GetValueOrDefault(unlockedRecommandQuestId);
        foreach (var quest in unlockedQuests.Values)
        {
            if (quest == recommendedQuest) continue;
            var group = Datas.getArString("questCategory." + QuestRules.Key(quest.questId));
            if (!displayQuests.TryGetValue(group, out var quests)) displayQuests.Add(group, quests = []);
            quests.Add(quest);
        }
        isUpdateDisplayInfor = false;
        MenuMgr.Instance?.mainChrom?.RefreshCurrentMission();
    }
}
