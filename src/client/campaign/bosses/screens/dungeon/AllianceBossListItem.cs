/*
 * Shows one boss of a layer as a point in a line of points. AllianceBossMenu builds a Hashtable
 * for each boss, and SetRowData picks one of three points from it by comparing the boss's index
 * with that of the fought one. The ring is chosen separately, so it can lie about a point of any
 * kind.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A boss of the layer as a point: beaten, fought, still to come; and a ring about the one that is shown.</summary>
public sealed class AllianceBossListItem : ListItem
{
    public Label? iconSelect, iconUnlock, iconCurrent, iconLock;

    public override void Init()
    {
        base.Init();
        foreach (var (point, picture) in ((Label?, string)[])[
            (iconSelect, "Scroll-point-Select"), (iconUnlock, "Scroll-point-normal"),
            (iconCurrent, "Scroll-point-blue"), (iconLock, "Scroll-point-grey")])
            point?.setBackground(picture, TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        Clear();
        if (data is not Hashtable row) return;
        int index = _Global.INT32(row["index"]), fought = _Global.INT32(row["curAttackLevelIndex"]);
        // With the fought index at 2, bosses 0 and 1 get iconUnlock, boss 2 iconCurrent and boss 3
        // iconLock. Clear has hidden the others before.
        iconSelect?.SetVisible(index == _Global.INT32(row["curSelectLevelIndex"]));
        (index < fought ? iconUnlock : index == fought ? iconCurrent : iconLock)?.SetVisible(true);
    }

    public void Clear()
    {
        foreach (var point in (Label?[])[iconSelect, iconUnlock, iconCurrent, iconLock]) point?.SetVisible(false);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // The ring is drawn first and so lies beneath the point.
        iconSelect?.Draw();
        iconUnlock?.Draw();
        iconCurrent?.Draw();
        iconLock?.Draw();
        Gui.Current.EndGroup();
    }
}
