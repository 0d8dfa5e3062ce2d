using Highmarch.Client.Models;

namespace Highmarch.Client;

/// <summary>Something that a hero's next step takes: a thing that is counted, or a condition.</summary>
public sealed class HeroNeedRow : ListItem
{
    public Label enough = null!, own = null!, line = null!;

    /// <summary>The row for an item: how many are needed, and how many the bag holds.</summary>
    public static HeroSkillLevelUpReqItem Item(int id, long need)
    {
        var item = _Global.GetString(id);
        return new(Constant.Hero.SkillLevelUp_ReqType_Item, TextureMgr.Instance.LoadTileNameOfItem(id),
            Datas.getArString("itemName.i" + item), Datas.getArString("itemDesc.i" + item), need,
            MyItems.Instance.countForItem(id));
    }

    public override void SetRowData(object? data)
    {
        if (data is not HeroSkillLevelUpReqItem need) return;
        (icon!.useTile, icon.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(need.IconName));
        title!.txt = need.Title;
        description?.txt = need.Desc;
        own.txt = need.Type == Constant.Hero.SkillLevelUp_ReqType_Item
            ? $"{Datas.getArString("Common.Own")}: {_Global.NumFormat(need.CurNum)}/{_Global.NumFormat(need.ReqNum)}"
            : "";
        own.SetNormalTxtColor(need.bEnough ? FontColor.Description_Light : FontColor.Red);
        enough.setBackground(need.bEnough ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.ICON);
    }

    public override void DrawItem()
    {
        enough.Draw();
        own.Draw();
        line.Draw();
    }
}
