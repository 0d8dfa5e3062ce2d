/*
 * Shows one kind of troops as a list row: SetRowData turns a BossTroopInfo into a name and a
 * formatted amount, and Draw paints them above a dividing line.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How many of a kind of troops stand with a boss.</summary>
public sealed class BossTroopItem : ListItem
{
    public Label? amount, line;

    public override void Init()
    {
        base.Init();
        // Matches only a line that exists and has no picture yet, so one set beforehand is kept.
        if (line is { mystyle.Normal.Background: null }) line.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        // Other data, null included, leaves the former texts standing.
        if (data is not BossTroopInfo troop) return;
        title?.txt = Datas.getArString("unitName.u" + Text(troop.troopID));
        amount?.txt = _Global.NumFormat(troop.troopAmount);
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        title?.Draw();
        amount?.Draw();
        line?.Draw();
        gui.EndGroup();
    }
}
