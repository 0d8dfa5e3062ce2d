/*
 * Turns taps into menu pages or reward claims. A tap on the balloon follows whichever button
 * shows; claims go to the daily quest manager or to Quests by category, and the success callbacks
 * celebrate and refresh what is shown. Nothing reacts while buttonForbiden is set.
 */
namespace Highmarch.Client;

// What taps do.
public sealed partial class MissionBalloon
{
    private static void Open(string page) => MenuMgr.Instance.PushMenu(Missions, page);

    private void OnHeadClick()
    {
        if (!buttonForbiden) Open("");
    }

    private void OnBalloonClick()
    {
        if (buttonClaim is { visible: true }) OnButtonClaimClick();
        else OnButtonDetailClick();
    }

    private void OnButtonDetailClick()
    {
        if (!buttonForbiden && lastQuest.questId != -1) Open(lastQuest.category == QuestCategory.Daily ? "daily" : "recommand");
    }

    private void OnButtonClaimClick()
    {
        // lastQuest may be out of date: getReward checks again and, if the goal is no longer met,
        // returns false without calling back.
        if (buttonForbiden || lastQuest is not { questId: not -1, isFinish: true }) return;
        // The balloon may tell another quest when the answer comes.
        var claimed = lastQuest.questId;
        if (lastQuest.category == QuestCategory.Daily) DailyQuestManager.Instance.ReqClaimQuestReward(claimed, (_, _) => OnClaimDailyQuestSuccess());
        else Quests.Instance.getReward(claimed, true, _ => OnClaimSuccess(claimed));
    }

    private void OnClaimDailyQuestSuccess()
    {
        Celebrate();
        RefreshCurrentMission();
    }

    private void OnClaimSuccess(int claimed)
    {
        MenuMgr.Instance.PushQuestRewardMessage(Quests.Instance.Told(claimed), claimed);
        // Rebuilding first lets Celebrate judge by the quest that follows the claimed one.
        Quests.Instance.createDisplayInfor();
        Celebrate();
    }

    private void Celebrate()
    {
        SoundMgr.Instance.PlayEffect("quest_complete", TextureType.AUDIO);
        if (GetCurrentQuestFacade() != null) Explode();
    }
}
