namespace Highmarch.Client;

/// <summary>A reward among several: its picture, its name, and how many of it.</summary>
public sealed class AvaRewardsPreviewIndividualRewardItem : UIObject
{
    public Label icon = null!, nameLabel = null!, countLabel = null!;

    /// <summary>Takes an item and its count, "4701:2".</summary>
    public override void SetUIData(object? data)
    {
        var parts = _Global.GetString(data).Split(':');
        var item = _Global.INT32(parts[0]);
        (icon.useTile, icon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(item));
        nameLabel.txt = Datas.getArString("itemName.i" + _Global.ToString(item));
        countLabel.txt = "x" + _Global.GetString(parts.ElementAtOrDefault(1));
    }

    public override void Draw()
    {
        if (!visible) return;
        Engine.Gui.Current.BeginGroup(rect);
        icon.Draw();
        nameLabel.Draw();
        countLabel.Draw();
        Engine.Gui.Current.EndGroup();
    }
}
