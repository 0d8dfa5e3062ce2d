/*
 * Fills one list row from a PropVO and draws one of two sets of parts, depending on whether the
 * player has any. Now names the owned number as the value to watch, and UpdateData fetches the
 * PropVO again by the ID that SetRowData has kept.
 */
namespace Highmarch.Client;

/// <summary>An hourglass: how many the player has, or what one costs. Which job it is for is told by the speed-up screens alone, so its buttons wait.</summary>
public sealed class PropItem : ListItem
{
    public Label l_img = null!, l_title = null!, l_description = null!, st1_l_price = null!, st2_l_num = null!;
    public Button st1_btn_buyuse = null!, st2_btn_use = null!, st2_btn_buy = null!;

    private bool isOwned;

    public override void Init()
    {
        base.Init();
        l_img.useTile = true;
        (st1_btn_buyuse.txt, st2_btn_use.txt, st2_btn_buy.txt) =
            (Datas.getArString("Common.BuyAndUse_button"), Datas.getArString("Common.Use_button"), Datas.getArString("Common.Buy"));
    }

    public override void SetRowData(object? data)
    {
        // Other data, null included, leaves the row as it was; UpdateData relies on this too when
        // no prop is found.
        if (data is not PropVO prop) return;
        ID = prop.id;
        // Chooses the set for DrawItem: with 0 the price and buy-and-use, from 1 on the number,
        // use and buy.
        isOwned = prop.propNum > 0;
        l_img.tile = TextureMgr.Instance.LoadTileOfItem(prop.id);
        (l_title.txt, l_description.txt, st1_l_price.txt, st2_l_num.txt) = (prop.name, prop.description,
            _Global.GetString(prop.price), _Global.Owned(prop.propNum));
    }

    protected override object?[] Now => [Prop.Instance.getPropNum(ID)];

    public override void UpdateData() => SetRowData(Prop.Instance.getPropById(ID));

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[l_img, l_title, l_description]) part.Draw();
        // The cast gives the choice its type, since a bare collection expression has none.
        foreach (var part in isOwned ? (ReadOnlySpan<UIObject>)[st2_l_num, st2_btn_use, st2_btn_buy] : [st1_l_price, st1_btn_buyuse]) part.Draw();
    }
}
