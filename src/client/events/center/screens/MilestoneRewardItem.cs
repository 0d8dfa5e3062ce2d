/*
 * The base of a row that shows a milestone's first reward and lets the player claim it. Init wires
 * the buttons, then Show fills the row. The deriving class supplies the title, the test whether a
 * claim is possible and the request itself; once that succeeds, Take and UpdateClaim are there for
 * it to call.
 */
using Info = Highmarch.Client.GameEventDetailInfoSpendNGet;

namespace Highmarch.Client;

/// <summary>What a milestone brings, and the button that claims it. Who derives from it asks the server.</summary>
public abstract class MilestoneRewardItem : ListItem
{
    public SimpleLabel titleLabel = new(), itemNameLabel = new(), itemDescLabel = new(), quantityLabel = new(), splitLine = new(), back = new();
    public ItemPic itemIcon = null!;
    public SimpleButton itemButton = new();
    public Button claimButton = null!;
    public string claimToasterKey = "SpendCurrency.Claimed";

    protected Info.Milestone milestone = null!;
    protected Info.Reward reward = null!;

    public override void Init()
    {
        itemIcon.Init();
        claimButton.txt = Datas.getArString("EventCenter.ClaimBtn");
        claimButton.OnClick = OnClaimButton;
        // Taken after itemIcon.Init, so the click area covers the icon's rect as it then stands.
        itemButton.rect = itemIcon.rect;
        itemButton.OnClick = OnItemButton;
    }

    protected abstract void OnClaimButton();
    protected abstract string Title { get; }
    protected abstract bool CanClaim { get; }

    /// <summary>
    /// Needs at least one reward, and only the first is shown. The fields are set before anything
    /// else because Title and CanClaim read them.
    /// </summary>
    protected void Show(Info.Milestone milestone)
    {
        (this.milestone, reward) = (milestone, milestone.Rewards[0]);
        titleLabel.txt = Title;
        itemIcon.SetId(reward.ItemId);
        itemNameLabel.txt = MyItems.GetRowName(reward.ItemId);
        itemDescLabel.txt = Datas.getArString("itemDesc.i" + Text(reward.ItemId));
        // Off until the chest data is there; OnMystryChestLoaded switches it on, and only for
        // chests.
        itemButton.SetDisabled(true);
        MystryChest.Instance.AddLoadMystryChestCallback(OnMystryChestLoaded);
        UpdateClaim();
    }

    /// <summary>Lets the player look into a chest, once it is known what it holds.</summary>
    private void OnMystryChestLoaded()
    {
        // The callback may come after the row is gone, hence the look at Alive.
        if (!Alive || MyItems.GetItemCategoryByItemId(reward.ItemId) is not (MyItems.Category.Chest or MyItems.Category.MystryChest or MyItems.Category.LevelChest)) return;
        itemButton.SetDisabled(false);
        itemIcon.SetId(reward.ItemId);
    }

    protected void UpdateClaim()
    {
        claimButton.EnableBlueButton(CanClaim);
        quantityLabel.txt = $"{Datas.getArString("Common.Quantity")}: {reward.ClaimableNum}";
    }

    /// <summary>Puts a reward into the bag, with a word to the player.</summary>
    protected void Take(int item, int count)
    {
        MenuMgr.Instance.PushMessage(Datas.GetFormattedString(claimToasterKey, MyItems.GetRowName(item), count));
        MyItems.Instance.AddItem(item, count);
    }

    private void OnItemButton() => ChestDetail.Show(reward.ItemId, inShop: false);

    public override void DrawItem()
    {
        back.Draw();
        titleLabel.Draw();
        itemIcon.Draw();
        itemButton.Draw();
        itemNameLabel.Draw();
        itemDescLabel.Draw();
        quantityLabel.Draw();
        claimButton.Draw();
        splitLine.Draw();
    }
}
