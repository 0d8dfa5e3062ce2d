/*
 * Shows a reward of the chosen place as a picture with a count. The row keeps its reward, so that
 * a press can look up the name when it is needed.
 */
namespace Highmarch.Client;

/// <summary>What a place of the season's map gives. Pressed, it tells its name.</summary>
public sealed class PassMissionMapRewardItem : ListItem
{
    public Label itemCount = null!;
    public ItemPic itemPic = null!;
    public Button btn = null!;

    private SeasonPassMapReward? reward;

    public override void Init()
    {
        base.Init();
        itemPic.Init();
        btn.OnClick = () => { if (reward != null) MenuMgr.Instance.PushTips(Datas.getArString("itemName.i" + _Global.GetString(reward.ItemId)), btn.rect); };
    }

    public override void SetRowData(object? data)
    {
        reward = data as SeasonPassMapReward;
        // Without a reward the press does nothing, since the field is null by now.
        if (reward == null) return;
        itemPic.SetId(reward.ItemId);
        // A single item shows no count; it starts with two.
        itemCount.txt = reward.ItemCount > 1 ? _Global.Times(reward.ItemCount) : "";
        itemCount.SetVisible(reward.ItemCount > 1);
    }

    public override void DrawItem()
    {
        itemPic.Draw();
        itemCount.Draw();
        btn.Draw();
    }
}
