using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A day and its gift. Pressed, it gives the gift, or tells of it.</summary>
public sealed class NewRecallEventDailyLoginMenuItem : ListItem
{
    public Button itemBtn = null!;
    public FlashLabel itemFlashLabel = null!;
    public ItemPic itemPic = null!;
    public Label day = null!, claim = null!;
    public SimpleLabel tick = null!;
    /// <summary>The pictures of a gift that is not earned, of one that can be claimed, and of a claimed one.</summary>
    public ITexture[] itemTextures = [];

    private NewRecallEventDailyLoginModel? login;
    private NewRecallEventDailyLoginRewardsModel? loginModel;

    public override void Init()
    {
        base.Init();
        itemPic.Init();
        itemBtn.Init();
        itemBtn.OnClick = OnChestBtnEvent;
        claim.txt = Datas.getArString("PassMission.Claim");
        NewRecallEventPage.Glow(itemFlashLabel);
    }

    public override void SetRowData(object? data)
    {
        if (data is not (NewRecallEventDailyLoginModel of, NewRecallEventDailyLoginRewardsModel shown)) return;
        (login, loginModel) = (of, shown);
        day.txt = Datas.getArStringWithParams("RecallEvent.Day", shown.index + 1);
        title!.txt = Datas.getArString("itemName.i" + _Global.GetString(shown.reward.ItemId));
        description!.txt = _Global.Times(shown.reward.ItemCount);
        itemPic.SetId(shown.reward.ItemId);
        UpdateStatusChestImage();
    }

    private void OnChestBtnEvent()
    {
        if (login == null || loginModel == null) return;
        switch (loginModel.status)
        {
            case NewRecallEventMenu.StatusType.NONACTIVATED: NewRecallEventPage.Describe(loginModel.reward.ItemId, itemPic.rect); break;
            case NewRecallEventMenu.StatusType.UNCLAIMED when login.loginNum > loginModel.index:
                NewRecallEventManager.GetInstance().GetThisNewRecallEventDailyLoginRewards(
                    loginModel.index, login.loginNum, login.userEventId, OpenNewRecallEventDailyLoginChestRewardsMenu);
                break;
        }
    }

    private void OpenNewRecallEventDailyLoginChestRewardsMenu()
    {
        UpdateStatusChestImage();
        MenuMgr.Instance.PushMenu("NewRecallEventChestRewardsMenu", new NewRecallEventChestRewards(rect, [loginModel!.reward]), "trans_immediate");
    }

    private void UpdateStatusChestImage()
    {
        if (loginModel is not { status: var status }) return;
        if ((int)status < itemTextures.Length) itemBtn.mystyle.Normal.Background = itemBtn.mystyle.Active.Background = itemTextures[(int)status];
        itemFlashLabel.SetVisible(status == NewRecallEventMenu.StatusType.UNCLAIMED);
        tick.SetVisible(status == NewRecallEventMenu.StatusType.ALREADYRECEIVER);
        claim.SetVisible(status == NewRecallEventMenu.StatusType.UNCLAIMED);
    }

    public override void Update()
    {
        if (itemFlashLabel.isVisible()) itemFlashLabel.Update();
    }

    public override void DrawItem()
    {
        itemFlashLabel.Draw();
        itemBtn.Draw();
        day.Draw();
        itemPic.Draw();
        title!.Draw();
        description!.Draw();
        tick.Draw();
        claim.Draw();
    }
}
