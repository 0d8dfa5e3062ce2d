/*
 * Shows one won item as icon, name and description, which SetRowData looks up by the item's number
 * when it is handed a reward, and which Draw paints later.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A thing that was won in the war.</summary>
public sealed class AvaRewardItem : FullClickItem
{
    public Label rewardIcon = null!, rewardTitle = null!, rewardDesc = null!, Bg = null!;

    public override void Init()
    {
        base.Init();
        Bg.setBackground("ui_chat_white1", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        if (data is not PBMsgAVAResult.Reward reward) return;
        (rewardIcon.useTile, rewardIcon.tile) = (true, TextureMgr.Instance.ItemSpt.GetTile(TextureMgr.Instance.LoadTileNameOfItem(reward.itemId)));
        // The number makes the text key: item 42 reads "itemName.i42" and "itemDesc.i42".
        rewardTitle.txt = Datas.getArString("itemName.i" + _Global.GetString(reward.itemId));
        rewardDesc.txt = Datas.getArString("itemDesc.i" + _Global.GetString(reward.itemId));
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // The background goes first, so the icon and the texts lie over it.
        Bg.Draw();
        rewardIcon.Draw();
        rewardTitle.Draw();
        rewardDesc.Draw();
        Gui.Current.EndGroup();
    }
}
