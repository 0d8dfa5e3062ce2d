/*
 * Offers the hiding of the city or, while it lasts, shows the time left. Update asks Watchtower
 * for the remaining seconds and switches between the two looks, so nothing here has to be told of
 * a purchase.
 */
namespace Highmarch.Client;

/// <summary>Hides the city from scouts for a day: the offer, or how long it still lasts.</summary>
public sealed class ItemHide : ListItem
{
    private const long Day = 86_400;

    public Label price = null!, leftTime = null!, note = null!;
    public ProgressBar progress = null!;

    /// <summary>
    /// The seconds last shown; -1 makes the first Update set all parts, even with zero left.
    /// </summary>
    private long shown = -1;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("WatchTower.AntiScouting");
        note.txt = Datas.getArString("WatchTower.AntiScoutDesc");
        btnSelect?.txt = Datas.getArString("Common.BuyAndUse_button");
        btnSelect?.OnClick = Watchtower.Instance.useHide;
        price.txt = "5";
        icon?.setBackground("buff_2_icon", TextureType.ICON);
        progress.Init(null, 0, Day);
        shown = -1;
    }

    public override void Update()
    {
        base.Update();
        var left = Watchtower.Instance.remainingAntiScoutingTime();
        if (left == shown) return;
        shown = left;
        // Below one second the button and price show, from one on the time and bar. With 3,600
        // left the bar stands at 3,600 of 86,400, a twenty-fourth.
        btnSelect?.SetVisible(left < 1);
        price.SetVisible(left < 1);
        leftTime.SetVisible(left >= 1);
        progress.SetVisible(left >= 1);
        leftTime.txt = _Global.timeFormatStr(left);
        progress.SetCurValue(left);
    }

    public override void DrawItem()
    {
        note.Draw();
        price.Draw();
        progress.Draw();
        leftTime.Draw();
    }
}
