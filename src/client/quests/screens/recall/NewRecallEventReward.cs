/*
 * Fills a list row from a SeasonPassMapReward with the item's picture, its translated name and its
 * count, and draws them over the light.
 */
namespace Highmarch.Client;

/// <summary>An item that came out of a chest.</summary>
public sealed class NewRecallEventReward : ListItem
{
    public ItemPic itemPic = null!;
    public Label light = null!;

    public override void Init()
    {
        base.Init();
        itemPic.Init();
    }

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the row as it was, with the former item still in it.
        if (data is not SeasonPassMapReward reward) return;
        itemPic.SetId(reward.ItemId);
        title!.txt = Datas.getArString("itemName.i" + _Global.GetString(reward.ItemId));
        description!.txt = "X" + _Global.GetString(reward.ItemCount);
    }

    public override void DrawItem()
    {
        light.Draw();
        itemPic.Draw();
        title!.Draw();
        description!.Draw();
    }
}
