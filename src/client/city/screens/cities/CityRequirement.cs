/*
 * Shows one requirement as a row: whether it is met and, if it needs an item, the item with its
 * count, price and buy button. UpdateData derives the content from the stored requirement, then
 * ShowItem and ShowPrice put the item's own texts over some of it. After a purchase BuyCityItem
 * has CityQueue check again, refreshes the row and sends "newcity_requirement", on which Cities
 * fills its list anew.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One of the things that founding a city takes. The deed can be bought here.</summary>
public sealed class CityRequirement : ListItem
{
    private const float Gap = 10;

    public Label satisfied = null!, itemName = null!, owned = null!;
    public Label? saleIcon;
    public SaleComponent? money_priceObj;
    public SimpleLabel lbX = null!;

    private long itemNum;
    private bool isUIVisible = true;
    private City.BuildRequirement requirement = new();

    public override void Init()
    {
        base.Init();
        icon?.useTile = true;
        btnSelect?.txt = Datas.getArString("Common.Buy");
        money_priceObj?.Init();
        itemName.Init();
    }

    /// <summary>
    /// Sets only the flag that Draw reads and does not call the base. A hidden row still takes data
    /// and updates.
    /// </summary>
    public override void SetVisible(bool visible) => isUIVisible = visible;

    public override void SetRowData(object? data)
    {
        requirement = (City.BuildRequirement)data!;
        UpdateData();
    }

    public override void UpdateData()
    {
        title?.SetFont(FontSize.Font_20, FontType.TREBUC);
        title?.txt = requirement.title;
        satisfied.setBackground(requirement.isMet ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.DECORATION);
        description?.txt = Datas.getArString(requirement.isMet ? "PlayerInfo.ReqMet" : "PlayerInfo.ReqNotMet");
        // Comes last, because ShowItem replaces the description set above with that of the item.
        if (requirement.needItem) ShowItem(requirement.need);
    }

    private void ShowItem(int item)
    {
        // One key for tile, name, description and category: item 42 gives "i42".
        var name = "i" + item.ToString(CultureInfo.InvariantCulture);
        icon?.tile = TextureMgr.Instance.ItemSpt.GetTile(name);
        btnSelect?.changeToGreenNew();
        btnSelect?.OnClick = BuyCityItem;
        itemName.txt = Datas.getArString("itemName." + name);
        description?.txt = Datas.getArString("itemDesc." + name);
        lbX.txt = "x";
        // Each label starts where the one before it ends, plus the gap: a name at 100 that is 80
        // wide puts the "x" at 190, and an "x" 8 wide puts the count at 208. The texts must be set
        // before they are measured.
        lbX.rect.X = itemName.rect.X + itemName.GetWidth() + Gap;
        owned.rect.X = lbX.rect.X + _Global.GUICalcWidth(lbX.mystyle, lbX.txt) + Gap;
        itemNum = MyItems.Instance.countForItem(item);
        owned.txt = itemNum.ToString(CultureInfo.InvariantCulture);
        owned.SetNormalTxtColor(itemNum > 0 ? FontColor.Description_Dark : FontColor.Red);
        ShowPrice(item, _Global.INT32(Datas.Instance.itemlist()?.At(name, "category")));
    }

    private void ShowPrice(int item, int category)
    {
        money_priceObj?.ShowPrice(Shop.Instance.getItem(category, item));
        // Offered only while the requirement is unmet and the shop has the item. The price is set
        // in either case and merely hidden.
        var sold = !requirement.isMet && Shop.Instance.itemExistInShop(category, item);
        money_priceObj?.SetVisible(sold);
        btnSelect?.SetVisible(sold);
        saleIcon?.SetVisible(sold && money_priceObj is { isShowSale: true });
        // Replaces the title when the item is needed but cannot be bought here. UpdateData writes
        // the usual title first each time, so this one does not outlast its cause.
        if (!requirement.isMet && !sold) title?.txt = Datas.getArString("PlayerInfo.ObtainDeed");
    }

    public void BuyCityItem() => Shop.Instance.swiftBuy(requirement.need, () =>
    {
        // The check comes first, so that the row and those who hear the notification read the
        // state after it. The notification goes out even when this row is gone, since the list may
        // still be open.
        CityQueue.instance.CheckNewCtiyRequirement();
        if (Alive) UpdateData();
        MenuMgr.Instance.sendNotification("newcity_requirement", null);
    });

    public override void Update() => money_priceObj?.Update();

    public override void Draw()
    {
        if (!isUIVisible) return;
        Gui.Current.BeginGroup(rect);
        title?.Draw();
        if (requirement.needItem) DrawDeed();
        description?.Draw();
        satisfied.Draw();
        Gui.Current.EndGroup();
    }

    private void DrawDeed()
    {
        icon?.Draw();
        itemName.Draw();
        saleIcon?.Draw();
        // The count from the last ShowItem decides: a player who has the item sees neither price
        // nor button, even if the shop sells it.
        if (itemNum == 0)
        {
            money_priceObj?.Draw();
            btnSelect?.Draw();
        }
        owned.Draw();
        lbX.Draw();
    }
}
