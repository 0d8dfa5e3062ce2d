/*
 * Fills and draws one row for a march on a tile, and reports a tap to the list's delegate.
 * SetRowData keeps the march in a field that the click handlers read when pressed, so a reused row
 * reports the march it shows now.
 */
namespace Highmarch.Client;

/// <summary>A march that stands on a tile: its knight, whose it is, and from where. The player's own open.</summary>
public sealed class TileTroopItem : FullClickItem
{
    public Label generalLabel = null!, allianceLabel = null!, fromLabel = null!;

    private Attack.TileTroopInfo? data;

    public override void Init()
    {
        base.Init();
        btnSelect?.txt = Datas.getArString("Common.Details");
        // The button and the whole row send the same empty action; TileTroopMenu goes by the type
        // of the param alone.
        btnSelect?.OnClick = btnDefault.OnClick = () => handlerDelegate?.handleItemAction("", data);
    }

    public override void SetRowData(object? row)
    {
        if (row is not Attack.TileTroopInfo there) return;
        data = there;
        var (general, order) = (General.Instance, _Global.INT32(there.fromCitySequence));
        // A city number outside 1 to MaxReleasedCityCnt, such as 0, becomes 1 before names and
        // pictures are looked up with it.
        if (order < 1 || order > CityQueue.instance.MaxReleasedCityCnt) order = 1;
        var own = there.fromPlayerId == GameMain.Instance.getUserId();
        generalLabel.txt = Line("Common.General", own ? general.getKnightShowName(there.general, order) : general.getKnightNameByCityOrderAndName(there.general, order));
        allianceLabel.txt = Line("Common.Player", there.alliance);
        fromLabel.txt = Line("Common.From", there.from);
        if (icon != null) (icon.useTile, icon.tile) = (true, TextureMgr.Instance.GeneralSpt.GetTile(general.getGeneralTextureName(there.general, order)));
        // Both ways to open the march go by canRecall, not by own, which only decides how the
        // knight's name is found.
        btnSelect?.SetVisible(there.canRecall);
        btnDefault.visible = there.canRecall;
    }

    private static string Line(string key, string value) => $"{Datas.getArString(key)}: {value}";

    public override void DrawItem()
    {
        base.DrawItem();
        line.Draw();
        generalLabel.Draw();
        allianceLabel.Draw();
        fromLabel.Draw();
    }
}
