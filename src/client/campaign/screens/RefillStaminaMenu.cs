/*
 * Lets the player refill stamina with a potion he owns, or buy and use one for gems. UpdateMenu
 * reads the totals from PveController and rewrites the screen; Potion, Price and LeftToBuy pick
 * the ordinary or the advanced pool by totalData.isNew. A click sends a recovery request, and the
 * UPDATE_PVE_STAMINA notification refreshes the screen and closes it once stamina is full.
 * OnSecond writes the wait until the next recovery.
 */
namespace Highmarch.Client;

/// <summary>Strength for the old road, from a potion or for gems: of the pool that the shown half of the map uses.</summary>
public sealed class RefillStaminaMenu : PopMenu
{
    /// <summary>
    /// Codes for ReqRecoverStamina: how the player pays and which pool is filled. The Advanced pair
    /// goes with totalData.isNew.
    /// </summary>
    private const int ByItem = 2, ByGems = 3, AdvancedByItem = 8, AdvancedByGems = 9;

    public Label? line, topDesc, bottomDesc, bottomDescTitle, bottleIcon, bottleNum, sandglass, timeDesc, vipIcon, vipTips, darkBack, staminaNum, gemIcon, itemIcon, noBuyDesc;
    public Button? buyBtn;

    /// <summary>
    /// Starts as an empty record, so that the properties below have something to read before the
    /// first UpdateMenu.
    /// </summary>
    private PveTotalData totalData = new();

    private int Potion => totalData.isNew ? totalData.advancedItemId : totalData.itemID;
    private int Price => totalData.isNew ? totalData.advancedItemPrice : totalData.gem;
    private int LeftToBuy => totalData.isNew ? totalData.advancedItemLeftBuyNum : totalData.leftBuyNum;
    private bool IsFull => PveController.Instance.GetSimina() >= totalData.maxEnergy;

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = handleBack;
        buyBtn?.OnClick = handleBuyAndUse;
        foreach (var (part, picture, kind) in ((Label?, string, string)[])
            [(line, "between line", TextureType.DECORATION), (sandglass, "icon_time", TextureType.ICON),
                (vipIcon, "VIP", TextureType.DECORATION), (darkBack, "square_black2", TextureType.DECORATION),
                (gemIcon, "Diamond", TextureType.DECORATION)])
            part?.setBackground(picture, kind);
        foreach (var (part, key) in ((Label?, string)[])[
            (vipTips, "VIP.Stamina_Tip"), (title, "Campaign.Stamina_Title"),
            (topDesc, "Campaign.Stamina_Text1"), (noBuyDesc, "Campaign.Stamina_NoneLeft")])
            part?.txt = Datas.getArString(key);
        itemIcon?.useTile = true;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        UpdateMenu();
    }

    protected override object?[] Now => [MyItems.Instance.countForItem(Potion), PveController.Instance.GetSimina()];

    protected override void ShowNow() => UpdateMenu();

    public void UpdateMenu()
    {
        // Comes first, because Potion, Price, LeftToBuy and IsFull read totalData.
        totalData = PveController.Instance.GetPveTotalInfo();
        var (owned, id) = (MyItems.Instance.countForItem(Potion), Text(Potion));
        bottleIcon?.setBackground(totalData.isNew ? "newStamina" : "stamina", TextureType.ICON);
        var can = owned >= 1 || LeftToBuy >= 1;
        buyBtn?.txt = Datas.getArString(owned >= 1 ? "Common.Use_button" : "Common.BuyAndUse_button");
        // Grey when there is nothing to use or buy or stamina is full, blue to use a potion at
        // hand, green to buy one: with 0 owned and 2 left to buy it is green.
        if (!can || IsFull) buyBtn?.changeToGreyNew();
        else if (owned >= 1) buyBtn?.changeToBlueNew();
        else buyBtn?.changeToGreenNew();
        // The price shows where a purchase is offered: no potion owned, some left to buy, stamina
        // not full.
        gemIcon?.SetVisible(can && owned < 1 && !IsFull);
        gemIcon?.txt = Text(Price);
        noBuyDesc?.SetVisible(!can);
        bottleNum?.txt = _Global.Owned(owned);
        bottomDescTitle?.txt = Datas.getArString("itemName.i" + id);
        bottomDesc?.txt = Datas.getArString("itemDesc.i" + id);
        staminaNum?.txt = $"{Text(PveController.Instance.GetSimina())}/{Text(totalData.maxEnergy)}";
        itemIcon?.tile = TextureMgr.Instance.ItemSpt.GetTile(TextureMgr.Instance.LoadTileNameOfItem(Potion));
        UpdateVipElement();
    }

    private void UpdateVipElement()
    {
        vipIcon?.SetVisible(GameMain.Instance.IsVipOpened());
        vipTips?.SetVisible(GameMain.Instance.IsVipOpened());
    }

    public void handleBuyAndUse()
    {
        // A potion at hand is used before gems are spent. Otherwise CheckGems must pass and the
        // player must confirm the price before the request goes out.
        if (MyItems.Instance.countForItem(Potion) >= 1) PveController.Instance.ReqRecoverStamina(totalData.isNew ? AdvancedByItem : ByItem);
        else if (buyBtn?.Uses != true && Payment.Instance.CheckGems(Price))
            GemSpending.Confirm(Price, () => PveController.Instance.ReqRecoverStamina(totalData.isNew ? AdvancedByGems : ByGems));
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type != Constant.Notice.UPDATE_PVE_STAMINA) return;
        // Must run before IsFull is asked, so that the maximum comes from the fresh totals.
        UpdateMenu();
        if (IsFull) handleBack();
    }

    public void handleBack() => MenuMgr.Instance.PopMenu("RefillStaminaMenu");

    public override void OnPopOver()
    {
        base.OnPopOver();
        itemIcon?.tile = null;
    }

    /// <summary>
    /// With a refresh time of 1000, a recoverTime of 300 and the clock at 1100 it shows 200
    /// seconds; DrawItem leaves it out when stamina is full.
    /// </summary>
    protected override void OnSecond() =>
        timeDesc?.txt = _Global.timeFormatStrPlus(PveController.Instance.GetRefreshTime() + totalData.recoverTime - GameMain.unixtime);

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject?>)[line, topDesc, bottleIcon]) part?.Draw();
        if (!IsFull)
        {
            sandglass?.Draw();
            timeDesc?.Draw();
        }
        foreach (var part in (ReadOnlySpan<UIObject?>)[vipIcon, vipTips, darkBack, buyBtn, staminaNum, gemIcon, bottomDesc, bottomDescTitle, itemIcon, bottleNum, noBuyDesc])
            part?.Draw();
    }
}
