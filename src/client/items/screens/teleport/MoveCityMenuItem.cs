/*
 * Shows one owned star and lets the player use it to move the city. SetRowData stores the item id,
 * on which the countdown in Update and the button both rely. Use asks first, and only the answer's
 * callback calls MyItems with the star and the map place.
 */
namespace Highmarch.Client;

/// <summary>A star that moves the city.</summary>
public sealed class MoveCityMenuItem : ListItem
{
    public Label label_Incon = null!, label_Name = null!, label_Owned = null!, label_Describe = null!, label_Bg = null!, label_countDown = null!;
    public Button button_Use = null!;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        label_Incon.useTile = true;
        button_Use.txt = Datas.getArString("Common.Use_button");
        button_Use.OnClick = Use;
    }

    /// <summary>
    /// Data of another type leaves the row as it was, with its former id and texts.
    /// </summary>
    public override void SetRowData(object? data)
    {
        if (data is not InventoryInfo row) return;
        ID = row.id;
        label_Incon.tile = TextureMgr.Instance.LoadTileOfItem(ID);
        label_Name.txt = Datas.getArString("itemName.i" + Text(ID));
        label_Owned.txt = _Global.Owned(row.quant);
        label_Describe.txt = row.description;
    }

    /// <summary>
    /// Asked anew at each update, so that the time left runs down without new row data.
    /// </summary>
    public override void Update() => label_countDown.txt = MyItems.Instance.TimeLeftText(ID);

    /// <summary>
    /// The id is copied into a local before the question opens, so the answer still concerns the
    /// star that was pressed even if the row is given other data meanwhile. The first two values of
    /// the place serve both for the text, such as (120,45), and for the move.
    /// </summary>
    private void Use()
    {
        var (item, place) = (ID, TileInfoPopUp.GetDetailInfo());
        MenuMgr.Instance.Ask(new($"{Datas.getArString("Teleport.TeleportConfirm_Text2")}\n({place[0]},{place[1]})",
            () => MyItems.Instance.useTeleportDo(item, _Global.INT32(place[0]), _Global.INT32(place[1]))) { Shape = QuestionShape.Middle });
    }

    public override void DrawItem()
    {
        label_Bg.Draw();
        label_Incon.Draw();
        label_Name.Draw();
        label_Owned.Draw();
        label_Describe.Draw();
        label_countDown.Draw();
        button_Use.Draw();
    }
}
