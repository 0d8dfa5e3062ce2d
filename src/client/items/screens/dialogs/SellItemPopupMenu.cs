/*
 * Lets the player pick a number by slider or text field, shows the gold for it and sends the sale
 * after a question. CountField joins the two inputs and reports changes to priv_useNumberChanged.
 * ShowOwned refreshes everything that hangs on the owned number, both on opening and when that
 * number changes. A subclass can show something else for the chosen number.
 */
namespace Highmarch.Client;

/// <summary>The player chooses how many of an item he sells for gold.</summary>
public class SellItemPopupMenu : PopMenu
{
    public Label line = null!, itemIcon = null!, owned = null!, goldWillGet = null!, goldIcon = null!, itemName = null!, itemDesc = null!, min = null!, all = null!;
    public InputText input = null!;
    public Slider slider = null!;
    public Button btnSell = null!;

    protected int itemId, ownItemCount;
    protected CountField count = null!;

    /// <summary>How many can be chosen: no more than there are.</summary>
    protected int Most => Math.Min(ownItemCount, Limits.MostAtOnce);

    public override void Init()
    {
        base.Init();
        title?.txt = btnSell.txt = Datas.getArString("Common.Sell");
        min.txt = "1";
        line.setBackground("between line", TextureType.DECORATION);
        itemIcon.useTile = true;
        btnSell.OnClick = OnSell;
        count = new(slider, input) { Min = 1, Changed = priv_useNumberChanged };
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        itemId = _Global.INT32(param);
        // Needs itemId, which is set just before; a newly opened menu starts with 1.
        ShowOwned(1);
        itemIcon.tile = TextureMgr.Instance.LoadTileOfItem(itemId);
        itemName.txt = MyItems.GetRowName(itemId);
        itemDesc.txt = MyItems.Instance.generateItemDesc(itemId);
    }

    protected override object?[] Now => [MyItems.Instance.GetItemCount(itemId)];

    /// <summary>
    /// Keeps the player's choice and passes it through the new upper limit.
    /// </summary>
    protected override void ShowNow() => ShowOwned(count.Value);

    private void ShowOwned(long chosen)
    {
        ownItemCount = MyItems.Instance.GetItemCount(itemId);
        // The limit comes from ownItemCount, so that has to be read first. Owning 7 gives the
        // smaller of 7 and MostAtOnce.
        count.Show(Most, chosen);
        // Called directly because the gold also depends on the item: the number may still be 1
        // while itemId is another.
        priv_useNumberChanged(count.Value);
        all.txt = _Global.NumFormat(Most);
        owned.txt = _Global.Owned(ownItemCount);
    }

    /// <summary>Called when another number stands in the field: shows what so many bring.</summary>
    protected virtual void priv_useNumberChanged(long number) => goldWillGet.txt = _Global.NumFormat(SellItemMgr.instance.GetSellItemPrice(itemId) * number);

    private void OnSell()
    {
        // Ends the typing before the question is put, as SellItem reads the number only after the
        // player agrees.
        count.EndWriting();
        MenuMgr.Instance.Ask(new(Datas.getArString("Sellitem.SellitemNotice"), SellItem) { Shape = QuestionShape.Middle });
    }

    private void SellItem()
    {
        // Most is an int, so a number within it survives the cast.
        SellItemMgr.instance.RequestSell(itemId, (int)count.Value);
        MenuMgr.Instance.PopMenu(nameof(SellItemPopupMenu));
    }

    public override void DrawItem()
    {
        line.Draw();
        itemIcon.Draw();
        owned.Draw();
        input.Draw();
        goldIcon.Draw();
        goldWillGet.Draw();
        itemName.Draw();
        itemDesc.Draw();
        slider.Draw();
        min.Draw();
        all.Draw();
        btnSell.Draw();
    }
}
