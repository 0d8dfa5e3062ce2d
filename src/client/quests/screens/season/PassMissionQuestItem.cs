/*
 * Shows a random task or a milestone, with buttons to claim its points or exchange it. SetRowData
 * takes the task and fills the row, and ShowState alone sets the claim button and the red point.
 * Both buttons pass the task's id to PassMissionQuestManager; the row itself changes later, when
 * the page handles the manager's notice.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A task of the season: what it asks, the points that it brings, and what can be done with it now.</summary>
public sealed class PassMissionQuestItem : ListItem
{
    public SimpleLabel bg = null!, redPoint = null!;
    public Label questIcon = null!, questDes = null!, rewardIcon = null!, rewardCount = null!;
    public Button refreshBtn = null!, claimBtn = null!;

    private PassMissionQuestDataAbstract? quest;

    /// <summary>
    /// This is 0 while the row has no task.
    /// </summary>
    internal int QuestId => quest?.Id ?? 0;

    public override void Init()
    {
        refreshBtn.Init();
        claimBtn.Init();
        refreshBtn.txt = Datas.getArString("PassMission.Refresh");
        refreshBtn.OnClick = Refresh;
        claimBtn.OnClick = () => PassMissionQuestManager.Instance.ClaimQuestReward(QuestId);
        rewardIcon.useTile = true;
        rewardIcon.tile = TextureMgr.Instance.LoadTileOfItem(Constant.PassMission.ApItemId);
    }

    public override void SetRowData(object? data)
    {
        quest = data as PassMissionQuestDataAbstract;
        if (quest == null) return;
        questDes.txt = Datas.getArStringWithParams(quest.DesKey, _Global.NumFormat(quest.DoneCount), _Global.NumFormat(quest.RequestedCount));
        questIcon.setBackground(quest.IconName, TextureType.PASSMISSIONN);
        rewardCount.txt = "X " + _Global.NumFormat(quest.reward.ItemCount);
        // Only random tasks can be exchanged, and not while their reward is ready to be claimed.
        refreshBtn.SetVisible(quest.questType == PassMissionQuestType.RandomQuestType && !quest.CanClaim);
        ShowState(quest);
    }

    public void ShowClaimed()
    {
        if (quest == null) return;
        // The task is marked before ShowState reads it. The mark is in the data, so it lasts when
        // a row is filled from the same task again.
        quest.RewardClaimed = true;
        ShowState(quest);
    }

    /// <summary>
    /// A claimed task reads "Claimed" and any other "Claim". The button works, and the red point
    /// shows, only while CanClaim is true.
    /// </summary>
    private void ShowState(PassMissionQuestDataAbstract quest)
    {
        claimBtn.txt = Datas.getArString(quest.RewardClaimed ? "PassMission.Claimed" : "PassMission.Claim");
        claimBtn.EnableBlueButton(quest.CanClaim);
        redPoint.SetVisible(quest.CanClaim);
    }

    /// <summary>What was done for the task is lost, so the player is asked.</summary>
    private void Refresh()
    {
        // The id is taken now, because the row may hold another task by the time the player
        // answers.
        var (id, tasks) = (QuestId, PassMissionQuestManager.Instance);
        // The warning speaks of the item only if the free refresh time is 0 or more and at least
        // one item is held. With a time of -1, or with no item, the plain caution shows.
        var takesItem = tasks.GetFreeRefreshTime() >= 0 && tasks.GetRefreshItemCount() > 0;
        MenuMgr.Instance.Ask(new(
            Datas.getArString("PassMission.RefreshCaution") + (takesItem ? " " + Datas.getArString("PassMission.RefreshTakes") : ""), () => tasks.RefreshRandomQuest(id)));
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        bg.Draw();
        questIcon.Draw();
        questDes.Draw();
        rewardIcon.Draw();
        rewardCount.Draw();
        refreshBtn.Draw();
        claimBtn.Draw();
        redPoint.Draw();
        gui.EndGroup();
    }
}
