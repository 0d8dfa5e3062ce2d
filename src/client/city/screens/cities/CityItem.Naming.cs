/*
 * Keeps the form in which a founded city gets a new name. UpdateNaming counts the items and gives
 * the one button its caption, colour and handler: RenameCity when an item is there, BuyAndRename
 * when not. Both ways end in Rename, which passes the name to MyItems. Draw reads itemNum to
 * choose between count and price, and UpdatePrice uses isCutSale to notice a change in the sale.
 */
using System.Globalization;

namespace Highmarch.Client;

// A founded city is renamed with an item, which can be bought at once.
public sealed partial class CityItem
{
    private const float PriceX = 280, CutPriceX = 160;

    public Label changeName = null!, cLimit = null!, owned = null!;
    public InputText txtField = null!;
    public SaleComponent money_priceObj = null!;
    public Button btnBuy = null!;

    /// <summary>
    /// Spaces at the ends do not count, so " Rome " is the same name as "Rome" in the tests below.
    /// </summary>
    private string NewName => txtField.txt.Trim();

    private long itemNum;
    private bool isCutSale;

    private void InitNaming()
    {
        money_priceObj.Init();
        cLimit.txt = $"{Datas.getArString("Common.CharacterLimit")}: {GameMain.Instance.MaxPlayerNameCharactor}";
        changeName.txt = Datas.getArString("RenameCity.EnterNameCaption");
        txtField.maxChar = FoundingRule.LongestName;
        FormFields.Init(null, txtField);
    }

    private void UpdateNaming()
    {
        itemNum = MyItems.Instance.countForItem(Constant.ItemId.CityCharter);
        var has = itemNum > 0;
        money_priceObj.SetVisible(!has);
        owned.SetVisible(has);
        if (has) owned.txt = _Global.Owned(itemNum);
        else
        {
            money_priceObj.ShowPrice(Shop.Instance.getItem(
                _Global.INT32(Datas.Instance.itemlist()?.At("i" + Constant.ItemId.CityCharter, "category")), Constant.ItemId.CityCharter));
            PlacePrice();
        }
        btnBuy.txt = Datas.getArString(has ? "Common.Use_button" : "Common.BuyAndUse_button");
        if (has) Face(btnBuy, normalBlueBtn, downBlueBtn);
        else Face(btnBuy, normalGreenBtn, downGreenBtn);
        // Set again on each refresh, because a purchase or a use can take the count across zero,
        // and the handler must change with the caption.
        btnBuy.OnClick = has ? RenameCity : BuyAndRename;
    }

    private void PlacePrice()
    {
        isCutSale = money_priceObj.isShowSale;
        money_priceObj.rect.X = isCutSale ? CutPriceX : PriceX;
    }

    private void UpdatePrice()
    {
        money_priceObj.Update();
        // A sale can begin or end while the page is open. The price moves only on that change,
        // from x 280 to 160 or back.
        if (money_priceObj.isShowSale != isCutSale) PlacePrice();
    }

    /// <summary>Buys the item and renames the city. Nothing is bought for a name that it cannot have. When the item is there, field and page may show something else.</summary>
    private void BuyAndRename()
    {
        var (name, city) = (NewName, cityInfo);
        // A name that fails either test goes to Rename without a purchase. Otherwise Rename waits
        // in the callback and works with the pair taken above, not with the field.
        if (!FoundingRule.IsName(name) || name == city.cityName) RenameCity();
        else Shop.Instance.swiftBuy(Constant.ItemId.CityCharter, () => Rename(city, name));
    }

    private void RenameCity() => Rename(cityInfo, NewName);

    private void Rename(City city, string name)
    {
        if (!Alive) return;
        // Counts the items anew, so that the form shows one that has just been bought.
        UpdateData();
        if (name == city.cityName) MenuMgr.Instance.PushMessage(Datas.getArString("RenameCity.SameName"));
        MyItems.Instance.setNewCityName(name, city.cityId);
    }
}
