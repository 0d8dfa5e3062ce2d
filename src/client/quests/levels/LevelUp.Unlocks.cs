/*
 * Works out what a level brings, for the player to be told once its reward is claimed. Tell
 * refills two lists for one level: rewards from the quest that BuildLevels finds for it, unlocks
 * from the fixed table and from features whose level the server may move. GetUnlockItems and
 * GetRewards return the result of the latest Tell, so it has to run before they are read.
 * InitUnlockHelps needs the seed, which init stores first.
 */
namespace Highmarch.Client;

// What a level brings: things worth having from now on, and gifts.
public sealed partial class LevelUp
{
    /// <summary>Something that is new with a level. The type tells the family of its picture.</summary>
    public sealed record UnlockItem(string name, string description, string texturePath, string type);

    /// <summary>Something that the level gives; without an id it is a resource.</summary>
    public sealed record Reward(string name, string texturePath, int quant, string type, int id);

    /// <summary>
    /// A feature outside the fixed table. Its level can be changed because updateHelpLevel may move
    /// it after the start.
    /// </summary>
    private sealed class UnlockHelp(string name, int level)
    {
        public readonly string name = name;
        public int unlockLevel = level;
    }

    private const string Survey = "surveyhelp";
    /// <summary>
    /// The survey level is used only when the seed names none. Goods is an upper bound: resources
    /// with ids below 5 are listed as rewards.
    /// </summary>
    private const int UsualSurveyLevel = 15, Goods = 5;

    /// <summary>By level: buildings (b), troops (t) and defences (f).</summary>
    private static readonly Dictionary<int, string[]> unlock = new()
    {
        [2] = ["t6", "t5", "b13"],
        [3] = ["b8", "b7", "b15", "b12"],
        [4] = ["t9", "t8", "b16", "b19", "b9", "b14"],
        [5] = ["t7", "b17", "b18"],
        [6] = ["t11", "f52"],
        [7] = ["f53", "f54", "b20"],
        [8] = ["t2", "f55"],
        [12] = ["t13"],
        [16] = ["t10"],
        [20] = ["t12"],
    };

    private readonly List<UnlockHelp> unlockhelpList = [];
    /// <summary>
    /// Both lists describe a single level and are cleared on each refill.
    /// </summary>
    private readonly List<UnlockItem> unlockArray = [];
    private readonly List<Reward> rewardArray = [];

    /// <summary>
    /// Callers get a copy, so an array they hold stays as it was when Tell refills the list.
    /// </summary>
    public UnlockItem[] GetUnlockItems() => [.. unlockArray];
    public Reward[] GetRewards() => [.. rewardArray];
    /// <summary>The chests that levels give.</summary>
    public static bool IsChest(int item) => item is > 30000 and <= 30100;
    /// <summary>
    /// Asks only the fixed table, not the features in unlockhelpList. Level 9 has no entry there
    /// and gives false.
    /// </summary>
    public bool canUnlockAt(int level) => unlock.ContainsKey(level);

    /// <summary>The server may open a feature with another level.</summary>
    public void updateHelpLevel(string helpname, int newLevel)
    {
        // An unknown name changes nothing. Lists that are already filled keep their content until
        // the next Tell.
        foreach (var help in unlockhelpList)
            if (help.name == helpname) help.unlockLevel = newLevel;
    }

    private void InitUnlockHelps()
    {
        // Without this a second init would list the survey twice. It also drops a level set
        // through updateHelpLevel.
        unlockhelpList.Clear();
        unlockhelpList.Add(new(Survey, seed["openSurvePlayerLevel"] is { } level ? _Global.INT32(level) : UsualSurveyLevel));
    }

    /// <summary>From now on the lists tell what this level brings.</summary>
    internal void Tell(int level)
    {
        FillRewards(level);
        FillUnlocks(level);
    }

    private void FillUnlocks(int level)
    {
        unlockArray.Clear();
        foreach (var help in unlockhelpList)
            if (help.unlockLevel == level)
                unlockArray.Add(new(Datas.getArString("Common.SurveyBtn"), Datas.getArString("MessagesModal.SurveyingUnlocked"), "icon_Shovel", TextureType.ICON_ELSE));
        // The first letter is the kind and the rest the id: "b13" becomes 'b' and "13". A level
        // without an entry yields an empty array and adds nothing.
        foreach (var code in unlock.GetValueOrDefault(level, [])) unlockArray.Add(Unlocked(code[0], code[1..]));
    }

    /// <summary>
    /// Defences have no case of their own: "f52" falls to the last arm, as would any letter but b
    /// and t. They share the "ui_" pictures with troops.
    /// </summary>
    private static UnlockItem Unlocked(char kind, string id) => kind switch
    {
        'b' => new(Datas.getArString("buildingName.b" + id), Datas.getArString("buildingDescShort.b" + id), "bi_" + id, TextureType.ICON_BUILDING),
        't' => new(Datas.getArString("unitName.u" + id), Datas.getArString("unitDesc.u" + id), "ui_" + id, TextureType.ICON_UNIT),
        _ => new(Datas.getArString("fortName.f" + id), Datas.getArString("fortDesc.f" + id), "ui_" + id, TextureType.ICON_UNIT),
    };

    private void FillRewards(int level)
    {
        // Must come before the early return, or a level without a quest would show the rewards of
        // the level told before it.
        rewardArray.Clear();
        if (!BuildLevels().TryGetValue(level, out var quest)) return;
        // What matches no branch is left out silently, such as a resource with id 5. Resources and
        // gems are stored with id 0, which marks them as no item.
        foreach (var (type, id, count) in QuestRules.Rewards(Datas.Instance.questlist()?[QuestRules.Key(quest)]))
            if (type == "resource" && id < Goods)
                rewardArray.Add(new(Datas.getArString("ResourceName.a" + _Global.GetString(id)), "icon_rec" + _Global.GetString(id), count, TextureType.ICON_ELSE, 0));
            else if (type == "item") rewardArray.Add(Item(id, count));
            else if (type == "special" && id == QuestRules.Gems) rewardArray.Add(new(Datas.getArString("Common.gold"), "resource_icon_gems", count, TextureType.ICON, 0));
    }

    private static Reward Item(int id, int count)
    {
        // Names and pictures of chests come from here, which is why check waits a while for these
        // lists to load before it claims.
        var chests = MystryChest.Instance;
        // Item 30000 still counts as a plain item; 30001 to 30100 are chests.
        return IsChest(id)
            ? new(Datas.GetFormattedString("Common.LevelChestName", chests.GetLevelOfChest(id)), chests.GetLevelChestImage(id), count, TextureType.ICON_ITEM, id)
            : new(Datas.getArString("itemName.i" + _Global.GetString(id)), "i" + _Global.GetString(id), count, TextureType.ICON_ITEM, id);
    }
}
