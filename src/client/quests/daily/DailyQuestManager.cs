using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The tasks of the day. The server chooses them; the client counts what the player does, so that his progress shows at once.
/// </summary>
public sealed class DailyQuestManager
{
    /// <summary>Seconds within which the server's answer and what ends here can tell of the same deed.</summary>
    private const double Crossing = 5;

    private readonly List<DailyQuestDataAbstract> quests = [];
    private double asked = double.NegativeInfinity;

    public static DailyQuestManager Instance => Stage.Current.One<DailyQuestManager>();

    public static void MakeInstance() => _ = Instance;
    public static void ClearInstance() => Stage.Current.Set<DailyQuestManager>(null);

    public List<DailyQuestDataAbstract> Quests => [.. quests];

    /// <summary>The tasks whose reward was not claimed; those that are done come first.</summary>
    public List<DailyQuestDataAbstract> UnclaimedQuests => [.. quests.Where(quest => quest.CanClaim), .. quests.Where(quest => !quest.RewardClaimed && !quest.HasCompleted)];

    /// <summary>The first of these; null when all is claimed.</summary>
    public DailyQuestDataAbstract? FirstUnclaimed => quests.Find(quest => quest.CanClaim) ?? quests.Find(quest => !quest.RewardClaimed);

    public bool CanClaimAny
    {
        get
        {
            foreach (var quest in quests)
                if (quest.CanClaim) return true;
            return false;
        }
    }

    public void InitDataWithHashObject(HashObject? ho)
    {
        quests.Clear();
        foreach (var entry in Elements(ho)) Add(entry);
    }

    /// <summary>Something was done. Nothing counts while the tutorial leads the player.</summary>
    public void CheckQuestProgress(DailyQuestType type, object? progressData)
    {
        if (FTEMgr.isFTERuning()) return;
        foreach (var quest in quests)
            if (quest.Type == type && !quest.RewardClaimed) quest.CheckProgress(progressData);
        if (Stage.Current.Clock.Now - asked < Crossing) ReqUpdateData();        // the server may have counted it already
    }

    /// <summary>Asks how far the player is. A new day brings new tasks with the answer.</summary>
    public void ReqUpdateData()
    {
        asked = Stage.Current.Clock.Now;
        VeskNet.reqUpdateDailyQuests(Update);
    }

    /// <summary>Something was done that only the server can count whole: it is asked, where such a task is open.</summary>
    public void Ask(params DailyQuestType[] types)
    {
        if (quests.Exists(quest => types.Contains(quest.Type) && !quest.RewardClaimed && !quest.HasCompleted)) ReqUpdateData();
    }

    private void Update(HashObject reply)
    {
        if (reply["dailyQuests"] is not { } told) return;
        foreach (var quest in quests)
        {
            if (quest.RewardClaimed) continue;
            if (told.Select(entry => entry.Value).FirstOrDefault(entry => _Global.INT32(entry["id"]) == quest.Id) is { } entry)
                quest.UpdateDoneCount(_Global.INT32(entry["doneCnt"]));
            else quest.RewardClaimed = true;
        }
        foreach (var (_, entry) in told)
            if (entry.Contains("type") && Find(_Global.INT32(entry["id"])) == null) Add(entry);
        MenuMgr.Instance?.sendNotification(Constant.Notice.DailyQuestDataUpdated, null);
    }

    public void ReqClaimQuestReward(int questId, Action<HashObject, DailyQuestDataAbstract?>? okFunc) => VeskNet.reqClaimDailyQuest(questId, reply =>
    {
        var quest = Find(questId);
        if (quest != null) Take(quest);
        okFunc?.Invoke(reply, quest);
        MenuMgr.Instance?.sendNotification(Constant.Notice.DailyQuestRewardClaimed, questId);
    });

    private DailyQuestDataAbstract? Find(int id) => quests.Find(quest => quest.Id == id);

    private static void Take(DailyQuestDataAbstract quest)
    {
        quest.RewardClaimed = true;
        var text = new StringBuilder(Datas.getArString("QuestsModal.ClaimReward")).Append('\n');
        for (var i = 0; i < quest.Rewards.Count; i++)
        {
            var (item, count) = quest.Rewards[i];
            text.Append(Datas.getArString("itemName.i" + _Global.GetString(item))).Append(": ").Append(_Global.GetString(count)).Append("  ");
            if (i > 0 && i % 2 == 0) text.Append('\n');
            MyItems.Instance.AddItemWithCheckDropGear(item, count);
        }
        MenuMgr.Instance?.PushDailyQuestRewardMessage(text.ToString(), quest);
    }

    /// <summary>Reads a task of the server's. One of an unknown type is left out, and costs no other one.</summary>
    private void Add(HashObject entry)
    {
        if (Create(_Global.INT32(entry["type"])) is not { } quest)
        {
            _GlobalLog.LogWarning("Illegal quest type " + _Global.GetString(entry["type"]));
            return;
        }
        (quest.Id, quest.DescKey) = (_Global.INT32(entry["id"]), _Global.GetString(entry["descKey"]));
        (quest.DoneCount, quest.RequestedCount) = (_Global.INT32(entry["doneCnt"]), _Global.INT32(entry["reqCnt"]));
        quest.ParseParams(entry["params"]);
        quest.DescParams = [.. Elements(entry["descParams"]).Select(param => _Global.GetString(param))];
        quest.Rewards = [.. Elements(entry["rewards"]).Select(reward => new DailyQuestDataAbstract.Reward(_Global.INT32(reward["id"]), _Global.INT32(reward["qty"])))];
        quests.Add(quest);
    }

    private static DailyQuestDataAbstract? Create(int type) => (DailyQuestType)type switch
    {
        DailyQuestType.Building => new DailyQuestDataBuilding(),
        DailyQuestType.Training => new DailyQuestDataTraining(),
        DailyQuestType.Exploration => new DailyQuestDataExploration(),
        DailyQuestType.Pve => new DailyQuestDataPve(),
        DailyQuestType.WorldBoss => new DailyQuestDataWorldBoss(),
        DailyQuestType.Gamble => new DailyQuestDataGamble(),
        DailyQuestType.Healing => new DailyQuestDataHealing(),
        DailyQuestType.ResetGear => new DailyQuestDataResetGear(),
        DailyQuestType.UseGearTierItem => new DailyQuestDataUseGearTierItem(),
        DailyQuestType.FightPict => new DailyQuestDataFightPict(),
        DailyQuestType.FightPlayer => new DailyQuestDataFightPlayer(),
        DailyQuestType.AllianceMarchHelp => new DailyQuestDataAllianceMarchHelp(),
        DailyQuestType.ForgeGear => new DailyQuestDataForgeGear(),
        _ => null,
    };

    internal static IEnumerable<HashObject> Elements(HashObject? list)
    {
        for (var i = 0; list?[JSONParse.ElementName(i)] is { } element; i++) yield return element;
    }
}
