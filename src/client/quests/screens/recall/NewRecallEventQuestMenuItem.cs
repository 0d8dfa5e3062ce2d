namespace Highmarch.Client;

/// <summary>A task: how far it is, what it brings, and the button that brings it.</summary>
public sealed class NewRecallEventQuestMenuItem : ListItem
{
    public SimpleLabel itemBgImage = null!;
    public Label itemIconImage = null!, itemNameLabel = null!;
    public Button itemRewardsClaimBtn = null!;
    /// <summary>Places for what it brings.</summary>
    public PassMissionMapRewardItem[] rewards = [];

    private NewRecallEventQuestDataModel? newRecallEventQuestDataModel;

    public override void Init()
    {
        base.Init();
        itemRewardsClaimBtn.Init();
        itemRewardsClaimBtn.OnClick = OnRewardBtnEvent;
        foreach (var reward in rewards) reward.Init();
    }

    public override void SetRowData(object? data)
    {
        if (data is not NewRecallEventQuestDataModel task) return;
        newRecallEventQuestDataModel = task;
        itemIconImage.setBackground(task.icon, TextureType.PASSMISSIONN);
        itemNameLabel.txt = Datas.getArStringWithParams(task.desc, _Global.NumFormat(task.currentProgress), _Global.NumFormat(task.maxProgress));
        foreach (var (i, reward) in rewards.Index())
        {
            reward.SetVisible(i < task.rewards.Count);
            if (i < task.rewards.Count) reward.SetRowData(task.rewards[i]);
        }
        UpdateStatusRewardImage(task);
    }

    private void UpdateStatusRewardImage(NewRecallEventQuestDataModel task)
    {
        itemRewardsClaimBtn.txt = Datas.getArString(task.statusType == NewRecallEventMenu.StatusType.ALREADYRECEIVER ? "PassMission.Claimed" : "PassMission.Claim");
        itemRewardsClaimBtn.EnableBlueButton(task.statusType == NewRecallEventMenu.StatusType.UNCLAIMED);
    }

    private void OnRewardBtnEvent()
    {
        if (newRecallEventQuestDataModel is not { statusType: NewRecallEventMenu.StatusType.UNCLAIMED } task) return;
        NewRecallEventManager.GetInstance().GetThisNewRecallEventQuestRewards(task.questLogId, () => GetThisQuestRewards(task), NewRecallEventManager.Quest, 0);
    }

    /// <summary>The row may show another task by now.</summary>
    private void GetThisQuestRewards(NewRecallEventQuestDataModel task)
    {
        task.statusType = NewRecallEventMenu.StatusType.ALREADYRECEIVER;
        foreach (var reward in task.rewards) MyItems.Instance.AddItem(reward.ItemId, reward.ItemCount);
        if (newRecallEventQuestDataModel is { } shown) UpdateStatusRewardImage(shown);
        MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.BuySuccess"));
    }

    public override void DrawItem()
    {
        itemBgImage.Draw();
        itemIconImage.Draw();
        itemNameLabel.Draw();
        foreach (var reward in rewards) reward.Draw();
        itemRewardsClaimBtn.Draw();
    }
}
