/*
 * Shows one kind of troops with picture, name and number, filled by SetRowData and drawn inside
 * its own group.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A kind of troops who are together somewhere, and how many they are.</summary>
public sealed class RallyTroopItem : ListItem
{
    public Label l_img = null!, l_content = null!, l_title = null!, l_bg = null!;

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        l_bg.Draw();
        l_title.Draw();
        l_img.Draw();
        l_content.Draw();
        Gui.Current.EndGroup();
    }

    public override void SetRowData(object? data)
    {
        // Any other record, or null, leaves the row as it was.
        if (data is not BarracksBase.TroopInfo troop) return;
        (l_img.useTile, l_img.tile) = (true, TextureMgr.Instance.UnitSpt?.GetTile(troop.troopTexturePath));
        l_title.SetFont(FontSize.Font_20, FontType.TREBUC);
        l_title.txt = troop.troopName;
        // The number comes from owned alone. MarchDefaultMenu therefore passes copies whose owned
        // is the number chosen for the march.
        l_content.txt = _Global.NumFormat(troop.owned);
    }
}
