/*
 * Fills one row of a boost list and starts the boost from its button. SetRowData sorts the row
 * into one of three states: a look, which has no button and only a time; an item to use; or an
 * item to buy and use at once, with its price. Update then drives the countdown of a look, or the
 * sale component of any other row. A click goes by the item's type and owned count, buys first
 * where needed, and ends in useItem. BuffMenu is looked up by name whenever the row needs it
 * closed or its looks renewed.
 */
namespace Highmarch.Client;

/// <summary>An item that starts a boost: used, or bought and used. Looks only show how long they last.</summary>
public sealed class BuffSubMenuItem : ListItem
{
    public Label back = null!, sub_icon = null!, sub_name = null!, sub_des = null!, sub_own = null!, sub_saleIcon = null!, leftTime = null!;
    public Button sub_btn = null!;
    public SaleComponent saleComponent = null!;

    /// <summary>
    /// Null until the first SetRowData, so the handlers test it before they act.
    /// </summary>
    private BuffItem? data;
    /// <summary>The row shows a look whose time runs.</summary>
    private bool runs;

    private bool IsSkin => data?.type is Constant.BuffType.BUFF_TYPE_CITYSKIN or Constant.BuffType.BUFF_TYPE_MARCHSKIN;
    /// <summary>The shop does not sell luck.</summary>
    private static bool IsNeverSold(int id) => id == BuffSlot.Luck || BoostItems.IsGrimoire(id) || BoostItems.IsCrystal(id);

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        sub_icon.useTile = true;
        saleComponent.Init();
        (sub_saleIcon.useTile, sub_saleIcon.tile) = (true, TextureMgr.Instance.IconSpt.GetTile("sale_king"));
        sub_btn.OnClick = handleClick;
    }

    public override void SetRowData(object? data)
    {
        // Anything but a BuffItem is ignored, and the row keeps what it showed.
        if (data is not BuffItem item) return;
        (this.data, ID) = (item, item.id);
        sub_icon.tile = TextureMgr.Instance.IconSpt.GetTile(item.sub_icon);
        sub_name.txt = item.sub_name;
        sub_des.txt = item.sub_des;
        // Must come before isShowSale is read below, which decides on the sale icon.
        saleComponent.setData(item.sub_price, item.sub_salePrice, item.startTime, item.endTime, item.isShow);
        var isNeverSold = item.type == Constant.BuffType.BUFF_TYPE_COMBAT && IsNeverSold(item.id);
        // With none owned, an item on sale gets a green button that buys and uses. One that is
        // never sold keeps the plain use button, greyed out, beside its owned count of 0.
        var isBought = !IsSkin && item.sub_owned < 1 && !isNeverSold;
        sub_btn.SetVisible(!IsSkin);
        sub_own.SetVisible(!IsSkin && !isBought);
        sub_own.txt = _Global.Owned(item.sub_owned);
        saleComponent.SetVisible(isBought);
        sub_saleIcon.SetVisible(isBought && saleComponent.isShowSale);
        sub_btn.txt = Datas.getArString(isBought ? "Common.BuyAndUse_button" : "Common.Use_button");
        if (isBought) sub_btn.changeToGreenNew();
        else sub_btn.EnableBlueButton(item.sub_owned > 0);
        // A permanent look has the end time -1, which lies before any present time. So runs stays
        // false, and ShowTime leaves the permanent text alone.
        runs = IsSkin && GameMain.unixtime <= item.endTime;
        leftTime.txt = IsSkin && item.endTime == -1 ? Datas.getArString("CastleSkin.Permanent") : "";
        ShowTime();
    }

    protected override object?[] Now => [data?.sub_owned];

    public override void UpdateData() => SetRowData(data);

    private void ShowTime()
    {
        if (!runs || data is not { } look) return;
        var left = look.endTime - GameMain.unixtime;
        // At the very second of the end, left is 0 and the time still shows; from -1 on the text
        // is empty.
        leftTime.txt = left < 0 ? "" : _Global.timeFormatStr(left);
        if (left >= 0) return;
        // Cleared before the menu is asked, so that the next Update does not ask again.
        runs = false;
        Menu?.RenewSkins(look.type);
    }

    public override void Update()
    {
        if (IsSkin) ShowTime();
        else saleComponent.Update();
    }

    private static BuffMenu? Menu => MenuMgr.Instance.getMenu(nameof(BuffMenu)) as BuffMenu;

    private void handleClick()
    {
        if (data is not { } item) return;
        // Tested before the owned count: this type is neither used up nor bought here, but goes to
        // the Watchtower after the menu is closed.
        if (item.type == Constant.BuffType.BUFF_TYPE_ANTI_SCOUT)
        {
            if (!Payment.IsMeant) return;
            Menu?.popSubMenu(false);
            Watchtower.Instance.useHide();
        }
        else if (item.sub_owned > 0) useItem(item);
        else if (!sub_btn.Uses) Shop.Instance.swiftBuy(item.id, () =>
        {
            // The row may be gone when the purchase is done. Then only its redrawing is skipped;
            // the captured item is used all the same.
            if (Alive) UpdateData();        // it is owned now, even if it can't be used
            useItem(item);
        });
    }

    /// <summary>Uses the item, unless a boost of the other kind for gathering carmot runs: only one of them does at a time.</summary>
    private static void useItem(BuffItem item)
    {
        // The result 1 bars furnaces and 2 bars sieves. Other types get 0, which bars nothing.
        var carmot = item.type == Constant.BuffType.BUFF_TYPE_ROZIRICOLLECT ? BuffAndAlert.Instance.getRoziriCollectBuffType() : 0;
        if (carmot == 1 && BoostItems.IsFurnace(item.id) || carmot == 2 && BoostItems.IsSieve(item.id)) ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_261"));
        else MyItems.Instance.Use(item.id);
        if (item.type == Constant.BuffType.BUFF_TYPE_PEASE) Menu?.popSubMenu(false);
    }

    public override void DrawItem()
    {
        back.Draw();
        sub_icon.Draw();
        sub_name.Draw();
        sub_des.Draw();
        sub_own.Draw();
        saleComponent.Draw();
        sub_saleIcon.Draw();
        leftTime.Draw();
        sub_btn.Draw();
    }
}
