using System.Globalization;

namespace Highmarch.Client;

/// <summary>An item for an ally's march. Without one there is no button.</summary>
public sealed class SpeedUpItem4MarchHelp : ListItem
{
    public Label? l_Line, cntLabel, sale, itemIcon;

    private Offer? contentData;

    /// <summary>A row, and who hears whether the help was taken.</summary>
    public sealed record Offer(int ItemId, Action<HashObject>? CanGiveHelp, Action<HashObject>? CannotGiveHelp);

    public override void Init()
    {
        base.Init();
        itemIcon?.useTile = true;
        btnSelect?.OnClickWithParam = handleClick;
        btnSelect?.txt = Datas.getArString("Common.Use_button");
        l_Line?.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        if (data is not Offer offer) return;
        contentData = offer;
        var (key, count) = ("i" + offer.ItemId.ToString(CultureInfo.InvariantCulture), MyItems.Instance.countForItem(offer.ItemId));
        btnSelect?.SetVisible(count != 0);
        cntLabel?.txt = Datas.getArString("Common.Own") + ": " + count.ToString(CultureInfo.InvariantCulture);
        itemIcon?.tile = TextureMgr.Instance.ElseIconSpt.GetTile(key);
        title?.SetFont(FontSize.Font_20, FontType.TREBUC);
        title?.txt = Datas.getArString("itemName." + key);
        description?.txt = Datas.getArString("itemDesc." + key);
    }

    protected override object?[] Now => [contentData is { } offer ? MyItems.Instance.countForItem(offer.ItemId) : 0L];

    public override void UpdateData() => SetRowData(contentData);

    public override void DrawItem()
    {
        itemIcon?.Draw();
        cntLabel?.Draw();
        l_Line?.Draw();
        sale?.Draw();
    }

    private void handleClick(object? param)
    {
        if (contentData is { } offer) TournamentManager.getInstance().requestAllianceHelpItemUsing(offer.ItemId, offer.CanGiveHelp, offer.CannotGiveHelp);
    }
}
