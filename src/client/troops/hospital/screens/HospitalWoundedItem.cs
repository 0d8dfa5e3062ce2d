/*
 * Shows one kind of wounded troops as a list row: SetRowData fills in picture, name and count, and
 * Draw lays the background beneath them.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A kind of wounded troops and how many there are.</summary>
public sealed class HospitalWoundedItem : ListItem
{
    public Label? m_backGround;

    public override void Init()
    {
        base.Init();
        if (m_backGround == null) return;
        m_backGround.setBackground("square_blackorg", TextureType.DECORATION);
        (m_backGround.rect.Width, m_backGround.rect.Height) = (rect.Width, rect.Height);
    }

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the row as it was.
        if (data is not HospitalMenu.WoundedInfo wounded) return;
        if (icon != null) (icon.useTile, icon.tile) = (true, wounded.TroopIconTile);
        title?.txt = wounded.TroopName;
        description?.txt = _Global.NumFormat(wounded.troopCount);
    }

    public override void Draw()
    {
        if (!visible) return;
        // Inside the group the background's position counts from the row's corner. The group is
        // closed before the base draws the other parts on top.
        Gui.Current.BeginGroup(rect);
        m_backGround?.Draw();
        Gui.Current.EndGroup();
        base.Draw();
    }
}
