using System.Text;

namespace Highmarch.Client;

// Claims, and what they bring.
public sealed partial class Quests
{
    /// <summary>A line of what a quest gives; the type is "resource", "unit", "item" or "special".</summary>
    public sealed record DataReward(string name, int count, string type, int id);

    private static readonly string[] Specials = ["Common.gold", "Common.Glory", "Common.Level"];

    public DataReward[] rewards(int questId) =>
        [.. QuestRules.Rewards(Find(questId)).Select(reward => new DataReward(Name(reward.Type, reward.Id), reward.Count, reward.Type, reward.Id))];

    /// <summary>What a claim has brought, as a message.</summary>
    public string Told(int questId)
    {
        var text = new StringBuilder(Datas.getArString("QuestsModal.ClaimReward")).Append('\n');
        foreach (var (i, reward) in rewards(questId).Index())
            text.Append(reward.name).Append(": ").Append(_Global.GetString(reward.count)).Append(i % 2 == 1 ? "  \n" : "  ");
        return text.ToString();
    }

    private static string Name(string type, int id) => type switch
    {
        "resource" => Datas.getArString("ResourceName.a" + _Global.GetString(id)),
        "unit" => Datas.getArString("unitName.u" + _Global.GetString(id)),
        "item" => Datas.getArString("itemName.i" + _Global.GetString(id)),
        _ => Datas.getArString(Specials[Math.Min(id, Specials.Length - 1)]),
    };

    public bool getReward(int questId, OkFunc? successFunc) => getReward(questId, false, successFunc);

    /// <summary>Claims a quest's reward for the city that is shown. False when it is no longer done, or was claimed, and nobody was asked.</summary>
    public bool getReward(int questId, bool fromMainChrome, OkFunc? successFunc)
    {
        var current = City;
        if (unlockedQuests.TryGetValue(questId, out var quest))
        {
            // Troops may have marched away since the last look, and then the server would refuse.
            Check(quest);
            if (!quest.isFinish)
            {
                calCompleteNum();
                createDisplayInfor();
                return false;
            }
        }
        else if (QuestRules.IsClaimed(Seed, questId)) return false;
        VeskNet.reqQuestRewards([quest?.cityId ?? current, current, questId, fromMainChrome ? 1 : 0], reply =>
        {
            Take(questId);
            Mark(questId);
            if (unlockedQuests.Remove(questId)) isUpdateDisplayInfor = true;
            updateQuestData();
            if (Datas.Instance.GetArchiveMentId(questId) is { Length: > 0 } achievement) GameCenterHelper.ReportAchievementProgress(achievement, 100);
            successFunc?.Invoke(reply);
        }, null);
        return true;
    }

    /// <summary>Gives the player a quest's reward.</summary>
    internal void Take(int questId)
    {
        giveRewards(questId);
        foreach (var item in QuestRules.Taken(questId)) MyItems.Instance.subtractItem(item);
    }

    private static void Mark(int questId)
    {
        var (seed, key) = (Seed, QuestRules.Key(questId));
        if (seed.At("quests", key) != null) return;
        var claimed = new HashObject();
        foreach (var (earlier, _) in seed["quests"] ?? []) claimed.Add(earlier, "1");
        claimed.Add(key, "1");
        seed["quests"] = claimed;
    }

    /// <summary>Adds what the quest gives to what the player has, in the city that is shown.</summary>
    public void giveRewards(int questId)
    {
        var city = City;
        foreach (var (type, id, count) in QuestRules.Rewards(Find(questId)))
            switch (type)
            {
                case "resource": Resource.Instance.addToSeed(id, count, city); break;
                case "unit": Barracks.Instance.addUnitsToSeed(id, count, city); break;
                case "item": MyItems.Instance.AddItem(id, count); break;
                default: GiveSpecial(id, count); break;
            }
        Resource.Instance.UpdateRecInfo();
    }

    private static void GiveSpecial(int id, int count)
    {
        switch (id)
        {
            case QuestRules.Gems: Payment.Instance.AddGems(count); break;
            case QuestRules.Might:
                var might = Seed.Make("player", "might");
                might.Value = _Global.INT64(might) + count;
                LevelUp.Instance.check();
                break;
            case QuestRules.Title: Raise(count); break;
        }
    }

    /// <summary>A gift for an older level, claimed late, takes no level away.</summary>
    private static void Raise(int level)
    {
        var title = Seed.Make("player", "title");
        if (_Global.INT32(title) >= level) return;
        title.Value = level;
        NativeCaller.SetRoleLevel(level, _Global.GetString(Datas.Instance.tvuid()));
        Datas.Instance.SetPlayerCurrentLevel(level);
    }
}
