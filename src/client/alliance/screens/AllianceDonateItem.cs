/*
 * Shows one item that can be donated and reports a click on its button. SetRowData keeps the item
 * and calls UpdateData, which reads the owned count and the donations already made, and derives
 * from them the texts, the red marks and the state of the button. Now hands the same two counts to
 * the base class.
 */
namespace Highmarch.Client;

/// <summary>An item that can be given, with what the player has of it and how often he may still give today.</summary>
public sealed class AllianceDonateItem : ListItem
{
    public Label itemIcon = null!, statusIcon = null!, itemName = null!, itemDesc = null!, itemNum = null!, leftUseNum = null!, line = null!;
    public Button useBtn = null!;

    private AvaDonateItem? dataItem;
    private Action<AvaDonateItem>? clickFunc;

    public override void Init()
    {
        base.Init();
        statusIcon.setBackground("icon_satisfactory", TextureType.ICON);
        line.setBackground("between line_list_small", TextureType.DECORATION);
        itemIcon.useTile = true;
        useBtn.OnClick = () =>
        {
            // The field is read at the click, so a row that was given another item reports the new
            // one.
            if (dataItem != null) clickFunc?.Invoke(dataItem);
        };
    }

    public void SetClickFunc(Action<AvaDonateItem> clickFunc) => this.clickFunc = clickFunc;

    public override void SetRowData(object? data)
    {
        dataItem = data as AvaDonateItem;
        UpdateData();
    }

    /// <summary>At midnight he may give again.</summary>
    protected override object?[] Now => dataItem is { } item ? [MyItems.Instance.countForItem(item.Id), GameMain.Ava.Player.DonateItemTime(item.Id)] : [];

    public override void UpdateData()
    {
        // A row without an item leaves early and keeps its former texts.
        if (dataItem is not { } item) return;
        var (owned, left, id) = (MyItems.Instance.countForItem(item.Id), item.TimeLimit - GameMain.Ava.Player.DonateItemTime(item.Id), _Global.GetString(item.Id));
        itemIcon.tile = TextureMgr.Instance.ItemSpt.GetTile(TextureMgr.Instance.LoadTileNameOfItem(item.Id));
        (itemName.txt, itemDesc.txt) = (Datas.getArString("itemName.i" + id), Datas.getArString("itemDesc.i" + id));
        itemNum.txt = AllianceGifts.Marked($"{Datas.getArString("GearReset.Owned").TrimEnd()} {_Global.NumSimlify(owned)}", owned < item.CountPerDonate);
        // The difference can fall below zero, so the text shows 0 at least; the mark uses the raw
        // value.
        leftUseNum.txt = AllianceGifts.Marked(Datas.GetFormattedString("Alliance.info_dummy_endowtimeslimittoday", Math.Max(left, 0)), left < 1);
        // Uses the name set above, so it must stay after that assignment.
        useBtn.txt = Datas.GetFormattedString("Alliance.info_dummy_entrust5stonesbtn", item.CountPerDonate, itemName.txt);
        // With 9 owned and 10 needed, the button is off even if tries are left.
        var possible = left >= 1 && owned >= item.CountPerDonate;
        statusIcon.SetVisible(possible);
        useBtn.EnableBlueButton(possible);
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[itemIcon, statusIcon, itemName, itemDesc, itemNum, leftUseNum, line, useBtn]) part.Draw();
    }
}
