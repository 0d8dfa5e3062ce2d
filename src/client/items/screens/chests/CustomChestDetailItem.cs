/*
 * Shows one reward of a custom chest and passes taps on to the dialog. The row keeps no choice of
 * its own: tick and box are read from the owner, which holds the choice and its limit.
 */
namespace Highmarch.Client;

/// <summary>A reward that can be chosen.</summary>
public sealed class CustomChestDetailItem : ListItem
{
    /// <param name="Count">In one chest.</param>
    /// <param name="Chests">How many are opened together.</param>
    public sealed record Row(CustomChestDetail Owner, int Item, int Count, int Chests);

    public Label back = null!, count = null!, box = null!, tick = null!;

    private Row? row;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        icon?.useTile = true;
        btnSelect?.OnClick = Choose;
    }

    public override void SetRowData(object? data)
    {
        row = data as Row;
        if (row == null) return;
        icon?.tile = TextureMgr.Instance.LoadTileOfItem(row.Item);
        title?.txt = MyItems.GetRowName(row.Item);
        // Widened to long before multiplying, so that a large count times many chests does not
        // overflow.
        count.txt = _Global.ToString((long)row.Count * row.Chests);
        ShowTick();
    }

    private void Choose()
    {
        if (row == null || row.Owner.IsPeekInsideUI()) return;
        row.Owner.AddSelectedDic(Text(row.Item), row.Count);
        // Asks the owner again instead of flipping the tick, because at the limit the choice may
        // have been refused.
        ShowTick();
    }

    private void ShowTick()
    {
        // Needs a row; both callers test for null first.
        tick.SetVisible(row!.Owner.IsSelectedDic(Text(row.Item)));
        // The empty box shows only for a reward that can still be ticked: not when chosen, nor
        // when peeking.
        box.SetVisible(!tick.visible && !row.Owner.IsPeekInsideUI());
    }

    public override void DrawItem()
    {
        btnSelect?.Draw();
        back.Draw();
        icon?.Draw();
        title?.Draw();
        count.Draw();
        box.Draw();
        tick.Draw();
    }
}
