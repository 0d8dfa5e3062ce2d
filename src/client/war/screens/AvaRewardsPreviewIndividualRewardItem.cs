namespace Highmarch.Client;

/// <summary>A reward among several: its picture, its name, and how many of it.</summary>
public class AvaRewardsPreviewIndividualRewardItem : UIObject
{
    public Label lbIcon = null!, lbTitle = null!, lbCount = null!;

    /// <summary>Takes an item and its count, "4701:2".</summary>
    public override void SetUIData(object? data)
    {
        var parts = _Global.GetString(data).Split(':');
        var item = _Global.INT32(parts[0]);
        (lbIcon.useTile, lbIcon.tile) = (true, TextureMgr.Instance.LoadTileOfItem(item));
        lbTitle.txt = Datas.getArString("itemName.i" + _Global.ToString(item));
        lbCount.txt = _Global.Times(_Global.INT64(parts.ElementAtOrDefault(1)));
    }

    public override void Draw()
    {
        if (!visible) return;
        Engine.Gui.Current.BeginGroup(rect);
        DrawParts();
        Engine.Gui.Current.EndGroup();
    }

    protected virtual void DrawParts()
    {
        lbIcon.Draw();
        lbTitle.Draw();
        lbCount.Draw();
    }
}
