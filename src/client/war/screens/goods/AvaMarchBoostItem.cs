/*
 * Shows one boost with its stock and either a button or the time that is left. SetRowData binds
 * the row to an item id, UpdateData fetches the stock and the end of the buff, and Show, called at
 * each update, works out the present state. When a buff runs out, the button therefore returns
 * without any event.
 */
namespace Highmarch.Client;

/// <summary>A boost of the battle: how many the player has, or how long the one that he used still lasts.</summary>
public sealed class AvaMarchBoostItem : ListItem
{
    public Label l_img = null!, l_name = null!, l_des = null!, l_num = null!, l_time = null!, l_status = null!, divideLine = null!;
    public Button btn = null!;

    private int itemId;
    private string busyWith = "";
    private AvaItem? avaItem;
    private long expireTime;
    /// <summary>
    /// The state that the widgets show; Show compares with it, so texts are formatted only after a
    /// change.
    /// </summary>
    private (long Left, long Owned, bool Busy) shown;

    public override void Init()
    {
        base.Init();
        l_img.useTile = true;
        l_status.txt = Datas.getArString("Common.InUse");
        divideLine.setBackground("between line_list_small", TextureType.DECORATION);
        (btn.txt, btn.OnClick) = (Datas.getArString("Common.Use_button"), () => GameMain.Ava.Inventory.UseItem(itemId));
    }

    public override void SetRowData(object? data)
    {
        ID = itemId = _Global.INT32(data);
        busyWith = AvaBuffItemRule.BusyWith(itemId);
        l_img.tile = TextureMgr.Instance.LoadTileOfItem(itemId);
        (l_name.txt, l_des.txt) = (Datas.getArString("itemName.i" + _Global.GetString(itemId)), Datas.getArString("itemDesc.i" + _Global.GetString(itemId)));
        UpdateData();
    }

    public override void UpdateData()
    {
        avaItem = GameMain.Ava.Inventory.GetItem(itemId);
        // Without the item the end is 0, so Left is 0 too: the button is visible but disabled, as
        // nothing is owned.
        expireTime = avaItem == null ? 0 : GameMain.PlayerBuffs.AvaSelfRunningBuffs.GetRunningBuffEndTimeBy(avaItem.BuffId, BuffSource.Item);
        // Show never computes a Left below 0, so -1 differs from every real state and forces a
        // repaint.
        shown = (-1, 0, false);
        Show();
    }

    public override void Update()
    {
        base.Update();
        Show();
    }

    private void Show()
    {
        // With an end of 1000 and a time of 940, Left is 60; from 1000 on it stays 0.
        var now = (Left: Math.Max(0, expireTime - GameMain.unixtime), Owned: (long)(avaItem?.Quantity ?? 0), Busy: WarRequests.IsUnderWay(busyWith));
        if (now == shown) return;
        shown = now;
        l_num.txt = $"{Datas.getArString("Common.Own")}: {_Global.GetString(now.Owned)}";
        l_time.txt = $"{Datas.getArString("Common.TimeRemining")} {_Global.timeFormatStr(now.Left)}";
        l_time.SetVisible(now.Left > 0);
        l_status.SetVisible(now.Left > 0);
        btn.SetVisible(now.Left == 0);
        // Off while a request is under way, so that a second click doesn't use another item.
        btn.EnableBlueButton(now.Owned > 0 && !now.Busy);
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[l_img, l_name, l_des, l_num, l_time, l_status, btn, divideLine]) part.Draw();
    }
}
