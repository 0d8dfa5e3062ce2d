/*
 * Shows the gift of the running monthly card and lets the player collect it. Show rebuilds the
 * whole menu from GameMain's card, on push and on each "UpdateMonthlyCard" notice. Lingqu asks the
 * server for the gift, and its reply adds the items to the inventory and hides the button.
 */
namespace Highmarch.Client;

/// <summary>Today's gift of the card that runs.</summary>
public sealed class MonthlyCardMenu : PopMenu
{
    public Label line = null!, monthlyName = null!, day = null!, icon = null!, bg = null!;
    public Button lingquBtn = null!, btnInfo = null!;
    public ScrollList itemList = null!;
    public NewSubItem subItem = null!;

    /// <summary>
    /// True once the gift is taken: Show reads it from "isReceive", and the reply in Lingqu sets
    /// it. It hides the button and keeps Lingqu from asking again.
    /// </summary>
    private bool isLingqu;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Common.MonthlyCard");
        icon.useTile = true;
        itemList.Init(subItem);
        lingquBtn.OnClick = Lingqu;
        btnInfo.OnClick = HelpInfo;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        Show();
    }

    private void Show()
    {
        // Cleared before anything else, because both early returns below leave the list as it is
        // here, which is empty.
        itemList.ClearData2();
        if (GameMain.Instance.GetMonthlyCard() is not { } card)
        {
            // With no card there is nothing to collect, so only the text that the card is over
            // remains to be told.
            lingquBtn.SetVisible(false);
            (monthlyName.txt, day.txt) = (Datas.getArString("MonthlyCard.Over"), Datas.getArString("MonthlyCard.OverDesc"));
            return;
        }
        isLingqu = _Global.GetBoolean(card["isReceive"]);
        lingquBtn.txt = Datas.getArString("Monthlypack.Collect");
        lingquBtn.SetVisible(!isLingqu);
        // A chestName of "Gold" with day 3 gives "Gold(Day3)".
        monthlyName.txt = $"{_Global.GetString(card["chestName"])}(Day{_Global.GetString(card["day"])})";
        day.txt = _Global.GetString(card["chestDesc"]);
        icon.tile = TextureMgr.Instance.LoadTileOfItem(_Global.INT32(card["chestId"]));
        if (ChestDetailDisplayData.GetOfferItems(card["subItems"]) is not { Length: > 0 } gifts) return;
        itemList.SetData(gifts);
        itemList.ResetPos();
    }

    public void HelpInfo() => MenuMgr.Instance.PushMenu("MonthlyCardHelpMenu", null, "trans_zoomComp");

    public void Lingqu()
    {
        if (isLingqu) return;
        VeskNet.getMonthlyCardReward(reply =>
        {
            foreach (var item in ChestDetailDisplayData.GetOfferItems(reply["subItems"])) MyItems.Instance.AddItem(item.id, item.quant);
            UpdateSeed.Instance.update_seed_ajax_Force();
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.BuySuccess"));
            // The reply can come when the menu is no longer alive. The items, the seed and the
            // message don't depend on the menu, so they come before this check; only its own state
            // comes after.
            if (!Alive) return;
            isLingqu = true;
            lingquBtn.SetVisible(false);
        });
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == "UpdateMonthlyCard") Show();
    }

    public override void Update() => itemList.Update();

    public override void OnPopOver()
    {
        base.OnPopOver();
        itemList.Clear();
    }

    public override void DrawItem()
    {
        line.Draw();
        bg.Draw();
        monthlyName.Draw();
        day.Draw();
        icon.Draw();
        lingquBtn.Draw();
        btnInfo.Draw();
        itemList.Draw();
    }
}
