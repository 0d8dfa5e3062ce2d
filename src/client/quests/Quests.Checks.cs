/*
 * Decides for open quests whether their goals are met and in which city. The public checks pick
 * quests by the kind in their objective's a0, checkAfterValid takes all; both pass each through
 * Check, which updates the QuestItem, and end in calCompleteNum, which counts and tells the
 * overlay.
 */
namespace Highmarch.Client;

// Whether goals are reached.
public sealed partial class Quests
{
    public void checkForTroop() => checkByType(3, 4);
    public void checkForBuilding() => checkByType(1, 5, 6, 9, 15);
    public void checkForMarch() => checkByType(7);
    public void checkForTechnology() => checkByType(2);
    /// <summary>Checks the quests about knights, taxes, names and alliances.</summary>
    public void checkForElse() => checkByType(999, 6);

    private void checkByType(params ReadOnlySpan<int> kinds)
    {
        foreach (var quest in unlockedQuests.Values)
            if (kinds.Contains(_Global.INT32(quest.getQuestObjective()?["a0"]))) Check(quest);
        // Set even when no result has changed, so the next createDisplayInfor rebuilds the lists.
        isUpdateDisplayInfor = true;
        calCompleteNum();
    }

    private void checkAfterValid()
    {
        foreach (var quest in unlockedQuests.Values) Check(quest);
        calCompleteNum();
    }

    /// <summary>The city that is shown counts first, then the others.</summary>
    private void Check(QuestItem quest)
    {
        var (was, current) = (quest.isFinish, City);
        quest.isFinish = checkObjective(quest, current);
        quest.cityId = quest.isFinish ? current : 0;
        // With city 7 shown and the goal met only in 12, isFinish is false and cityId 0 up to
        // here; the loop skips 7 and stores 12, which getReward sends with the claim.
        foreach (var (_, record) in Seed["cities"] ?? [])
        {
            if (quest.isFinish) break;
            var city = record.AsCity.Id;
            if (city == current || !checkObjective(quest, city)) continue;
            (quest.isFinish, quest.cityId) = (true, city);
        }
        quest.isCheck = true;
        if (quest.isFinish != was) isUpdateDisplayInfor = true;
    }

    private static bool checkObjective(QuestItem quest, int cityId) =>
        quest.getQuestData() is { } data && QuestRules.IsMet(Seed, quest.questId, data, cityId, resource => Resource.Instance.getCountForType(resource, cityId));

    private void calCompleteNum()
    {
        numComplete = unlockedQuests.Values.Count(quest => quest.isFinish);
        // The count is stored before this, so GetQuestComp has it without an overlay too.
        if (MenuMgr.Instance?.mainChrom is not { } overlay) return;
        overlay.setQuestTipForMainchrom(numComplete);
        overlay.RefreshCurrentMission();
    }
}
