/*
 * One row of the gift list, showing an item, how many the player owns and a button to use it. The
 * row keeps no link to the HeroGift menu but looks it up when needed, to learn whether an
 * animation plays and to pass on the request. Gifts go through a dialog for choosing a number,
 * lessons are used one at a time.
 */
namespace Highmarch.Client;

/// <summary>A thing that pleases the hero, and how many of it the player has.</summary>
public sealed class HeroGiftItem : ListItem
{
    public Label owned = null!, line = null!;

    private InventoryInfo? heroItem;

    private long Count => heroItem == null ? 0 : MyItems.Instance.countForItem(heroItem.id);
    private static HeroGift? Gifts => MenuMgr.Instance.getMenu<HeroGift>();
    /// <summary>
    /// Told by the id alone; call it only when heroItem is set.
    /// </summary>
    private bool IsLesson => heroItem!.id >= Constant.Hero.HeroLevelUpItemFrom;

    public override void Init()
    {
        base.Init();
        btnSelect?.OnClick = OnSelectClick;
    }

    public override void SetRowData(object? data)
    {
        heroItem = data as InventoryInfo;
        if (heroItem == null) return;
        (icon!.useTile, icon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(heroItem.id));
        (title!.txt, description!.txt) = (Datas.getArString("itemName.i" + _Global.GetString(heroItem.id)), heroItem.description);
        UpdateData();
    }

    protected override object?[] Now => [Count];

    public override void UpdateData()
    {
        if (heroItem == null) return;
        btnSelect!.txt = Datas.getArString(IsLesson ? "Common.Use_button" : "BatchPurchase.Usebutton");
        // If the gift menu is not found, the comparison with true fails and only the count
        // decides.
        if (Count < 1 || Gifts?.isPlayingAnimation == true) btnSelect.changeToGreyNew();
        else btnSelect.changeToBlueNew();
        owned.txt = _Global.Owned(Count);
    }

    private void OnSelectClick()
    {
        if (heroItem == null || Gifts is not { } gifts) return;
        // Copied so that the dialog's callback keeps this item even if the row is given another
        // one meanwhile. The callback also looks the menu up again and does nothing if it is gone.
        var id = heroItem.id;
        if (!IsLesson)
            MenuMgr.Instance.PushMenu("BatchUseAndBuyDialog", new BatchUseAndBuyDialog.BatchBuyAndUseParam
            {
                itemId = id, useDelegateOnUse = true, upperBoundsNumber = gifts.GetMaxAvailableNumber(id), myDelegateOnUse = (count, _) => Gifts?.RequestBoost(id, count),
            }, "trans_zoomComp");
        else if (gifts.HeroCanUseLevelUpItem(heroItem)) gifts.RequestBoost(id);
        else ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_26"));
    }

    public override void DrawItem()
    {
        owned.Draw();
        line.Draw();
    }
}
