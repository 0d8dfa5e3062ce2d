/*
 * Shows one row of a reward list in one of two layouts. SetRowData reads a Hashtable and stores
 * its "type", and Draw later picks the layout from that stored value. A head row takes its five
 * amounts from the level selected in PveController, through RefreshData, which can be called again
 * with another factor. The other layout shows a single item, from a table such as Row builds.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a battle may bring: a row with all goods, or one for each thing.</summary>
public sealed class BossRewardItem : ListItem
{
    public const int TYPE_HEAD = 0, TYPE_CHANCE_TO_FIND_ITEM = 1;
    private static readonly string[] pictures = ["resource_Gold_icon", "resource_Food_icon", "resource_Wood_icon", "resource_Stone_icon", "resource_Ore_icon"];

    public Label? caption, caption2, badge;
    public Label? money, food, wood, stone, ore, moneyTxt, foodTxt, woodTxt, stoneTxt, oreTxt;

    /// <summary>
    /// Starts as an item row, so RefreshData does nothing until a head row has been set.
    /// </summary>
    private int type = TYPE_CHANCE_TO_FIND_ITEM;

    /// <summary>
    /// Same order as Amounts, pictures and the goods in RefreshData, since the loops pair them by
    /// index.
    /// </summary>
    private Label?[] Icons => [money, food, wood, stone, ore];
    private Label?[] Amounts => [moneyTxt, foodTxt, woodTxt, stoneTxt, oreTxt];

    public static Hashtable Row(int item, int count) => new() { ["type"] = TYPE_CHANCE_TO_FIND_ITEM, ["itemID"] = item, ["itemNum"] = count };

    public override void Init()
    {
        base.Init();
        icon?.useTile = true;
        badge?.useTile = true;
    }

    public override void SetRowData(object? data)
    {
        if (data is not Hashtable row) return;
        type = _Global.INT32(row["type"]);
        if (type != TYPE_HEAD)
        {
            ShowItem(_Global.INT32(row["itemID"]), _Global.INT32(row["itemNum"]));
            return;
        }
        caption?.txt = Datas.getArString("Campaign.LevelSubTitle1");
        caption2?.txt = Datas.getArString("Campaign.LevelSubTitle2");
        for (var i = 0; i < pictures.Length; i++) Icons[i]?.setBackground(pictures[i], TextureType.ICON);
        // Only a boxed float is taken as the factor; an int, a double or a missing entry counts as
        // 1.
        RefreshData(row["factor"] is float factor ? factor : 1);
    }

    /// <summary>Shows the goods anew, which grow with the layer of the dungeon.</summary>
    public void RefreshData(float factor)
    {
        if (type != TYPE_HEAD || PveController.Instance.GetPveLevelInfo(PveController.Instance.curSelecteLevelID) is not { } level) return;
        var goods = (int[])[level.gold, level.food, level.wood, level.stone, level.ore];
        // The fraction is cut off, not rounded: 333 goods at factor 1.5 and CampaignGoods 1 give
        // 499.5, shown from 499.
        for (var i = 0; i < goods.Length; i++) Amounts[i]?.txt = _Global.NumSimlify((long)(goods[i] * (double)factor * OwnSources.Here.CampaignGoods));
    }

    private void ShowItem(int item, int count)
    {
        icon?.tile = TextureMgr.Instance.ItemSpt.GetTile(TextureMgr.Instance.LoadTileNameOfItem(item));
        title?.txt = Datas.getArString("itemName.i" + Text(item)) + (count > 1 ? " X" + Text(count) : "");
        description?.txt = Datas.getArString("itemDesc.i" + Text(item));
        // The last digit picks the picture: item 20 gives gearstone_1, item 23 gives gearstone_4.
        // Null takes away the badge that a reused row had before.
        badge?.tile = GearRules.IsStone(item) ? TextureMgr.Instance.ElseIconSpt.GetTile("gearstone_" + Text(item % 10 + 1)) : null;
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        if (type == TYPE_HEAD)
        {
            caption?.Draw();
            foreach (var part in Icons) part?.Draw();
            foreach (var part in Amounts) part?.Draw();
            caption2?.Draw();
        }
        else
        {
            icon?.Draw();
            title?.Draw();
            description?.Draw();
            if (badge?.tile != null) badge.Draw();
        }
        gui.EndGroup();
    }
}
