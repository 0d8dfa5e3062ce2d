/*
 * Lets the player type a new name and pay for it with an item. InitNaming sets up the field and
 * its hint once. UpdateNaming then chooses between using an owned item and buying one, and must
 * run again whenever the count may have changed; ShowNow and the ChangeName notice do that.
 */
using System.Globalization;

namespace Highmarch.Client;

// The player takes another name with an item, which can be bought at once.
public sealed partial class PlayerInfo
{
    public Label changeName = null!, cLimit = null!, owned = null!;
    public InputText txtField = null!;
    public SaleComponent money_priceObj = null!;
    public Button btnBuy = null!;

    private void InitNaming()
    {
        changeName.txt = Datas.getArString("questObjectives.q999021");
        cLimit.txt = $"{Datas.getArString("Common.CharacterLimit")}: {GameMain.Instance.MaxPlayerNameCharactor}";
        money_priceObj.Init();
        FormFields.Init(null, txtField);
        txtField.maxChar = FoundingRule.LongestName;
        // The hint gives way while the player types and comes back only if he leaves the field
        // empty.
        txtField.startInput = () => cLimit.SetVisible(false);
        txtField.endInput = text => cLimit.SetVisible(text == "");
        cLimit.SetVisible(true);
    }

    private void UpdateNaming()
    {
        var count = MyItems.Instance.countForItem(Constant.ItemId.RulerName);
        var has = count > 0;
        owned.txt = Datas.getArString("Common.Owned") + ": " + count.ToString(CultureInfo.InvariantCulture);
        owned.SetVisible(has);
        money_priceObj.SetVisible(!has);
        // The price is looked up only when no item is owned; the shop needs the item's category,
        // which is listed under "i" and the item's id.
        if (!has)
            money_priceObj.ShowPrice(Shop.Instance.getItem(_Global.INT32(Datas.Instance.itemlist()?.At("i" + Constant.ItemId.RulerName, "category")), Constant.ItemId.RulerName));
        btnBuy.txt = Datas.getArString(has ? "Common.Use_button" : "Common.BuyAndUse_button");
        if (has) btnBuy.changeToBlueNew();
        else btnBuy.changeToGreenNew();
        // The name is read at the click, not when the action is set.
        btnBuy.OnClick = has ? () => MyItems.Instance.changeNameDo(txtField.txt) : () => MyItems.Instance.changeNameBuyAndDo(txtField.txt);
    }
}
