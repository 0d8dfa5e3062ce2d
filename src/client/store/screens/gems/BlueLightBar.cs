/*
 * Shows the progress to the next free chest as a list row. All texts and the bar are set in Init,
 * so the row shows the figures of that moment, and Update only lets the meter blink.
 */
namespace Highmarch.Client;

/// <summary>The way to the next free chest, as a row of the store.</summary>
public sealed class BlueLightBar : ListItem
{
    public Label l_title = null!, l_percent = null!, l_img = null!;
    public PercentBar p_percent = null!;

    private BlueLightMeter? meter;

    public BlueLightBar() => useGroupDraw = false;

    public override void Init()
    {
        base.Init();
        l_title.txt = Datas.getArString("paymentLabel.blueLightContent");
        // The upper bound of Next is exclusive, so the key ends in 1, 2 or 3, drawn anew at each
        // Init.
        var cheer = Datas.getArString("paymentLabel.gems2go_apd" + _Global.GetString(Random.Shared.Next(1, 4)));
        l_percent.txt = Datas.GetFormattedString("paymentLabel.gems2go", BlueLightMeter.Left) + " - " + cheer;
        l_img.useTile = true;
        l_img.tile = TextureMgr.Instance.IconSpt.GetTile(Constant.DefaultChestTileName);
        meter = new(p_percent);
        meter.Show();
    }

    public override void Update() => meter?.Update();

    public override void DrawItem()
    {
        icon?.Draw();
        l_title.Draw();
        p_percent.Draw();
        l_percent.Draw();
        l_img.Draw();
    }
}
