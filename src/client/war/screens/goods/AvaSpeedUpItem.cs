/*
 * Shows one item for speeding up, its count and a button. The click uses nothing here: it passes
 * Use and the item's id to handlerDelegate, which has to send the request. UpdateData writes the
 * count, while the button is tested at each update, because a request can begin or end without new
 * row data.
 */
namespace Highmarch.Client;

/// <summary>A horn, and how many the player has.</summary>
public sealed class AvaSpeedUpItem : ListItem
{
    /// <summary>What the row tells its list, with the item's id.</summary>
    public const string Use = "use_speedup_item";

    public Label cntLabel = null!, l_Line = null!;

    private InventoryInfo? data;
    /// <summary>
    /// The button's last state, null at first, so that the first ShowButton sets it in any case.
    /// </summary>
    private bool? ready;

    public override void Init()
    {
        base.Init();
        icon?.useTile = true;
        l_Line.setBackground("between line_list_small", TextureType.DECORATION);
        btnSelect?.txt = Datas.getArString("Common.Use_button");
        btnSelect?.OnClick = () => handlerDelegate?.handleItemAction(Use, data?.id);
    }

    public override void SetRowData(object? row)
    {
        // Data of another type, null included, leaves the row as it was.
        if (row is not InventoryInfo item) return;
        (data, ID) = (item, item.id);
        icon?.tile = TextureMgr.Instance.LoadTileOfItem(item.id);
        title?.txt = Datas.getArString("itemName.i" + _Global.GetString(item.id));
        description?.txt = Datas.getArString("itemDesc.i" + _Global.GetString(item.id));
        UpdateData();
    }

    /// <summary>
    /// Asked of MyItems each time and not taken from the row's data, so it follows the stock after
    /// an item is used.
    /// </summary>
    private long Count => data == null ? 0 : MyItems.Instance.countForItem(data.id);

    protected override object?[] Now => [Count];

    public override void UpdateData()
    {
        cntLabel.txt = $"{Datas.getArString("Common.Own")}: {_Global.GetString(Count)}";
        ShowButton();
    }

    /// <summary>Switches the button off while a horn is blown: a second click would cost another.</summary>
    private void ShowButton()
    {
        var can = Count > 0 && !WarRequests.IsUnderWay(AvaSpeedUp.Busy);
        if (can == ready) return;
        ready = can;
        btnSelect?.EnableBlueButton(can);
    }

    public override void Update()
    {
        base.Update();
        ShowButton();
    }

    public override void DrawItem()
    {
        cntLabel.Draw();
        l_Line.Draw();
    }
}
