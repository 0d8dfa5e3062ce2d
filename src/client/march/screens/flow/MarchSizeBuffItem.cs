/*
 * Offers one choice among the items that add room to a march. A row holds no choice of its own:
 * switching it on passes its record to AddMarchSizeData and then tells the screen, and each draw
 * sets the toggle from the record again.
 */
namespace Highmarch.Client;

/// <summary>An item that lets more troops join a march; the first row stands for using none.</summary>
public sealed class MarchSizeBuffItem : ListItem
{
    public Label lbFrame = null!, lbIcon = null!, lbDesc = null!, lbOwned = null!;
    public ToggleButton toggle = null!;

    private AddMarchSizeData.MarchBuffItemData m_data = new();

    public override void Init()
    {
        base.Init();
        lbFrame.setBackground("ui_hero_frame", TextureType.DECORATION);
        lbIcon.useTile = true;
        toggle.valueChangedFunc = on =>
        {
            // Switching off is ignored, so a choice ends only when another row, perhaps the one
            // for none, is switched on.
            if (!on) return;
            AddMarchSizeData.getInstance().OnToggleBuffItem(m_data);
            handlerDelegate?.handleItemAction(Constant.Action.SELECTMARCHSIZEBUFF, m_data);
        };
    }

    public override void SetRowData(object? data)
    {
        m_data = data as AddMarchSizeData.MarchBuffItemData ?? m_data;
        var none = m_data.itemId == 0;
        lbFrame.SetVisible(!none);
        lbDesc.rect.Y = none ? 45 : 24;       // nothing lies below it
        lbIcon.tile = MarchBuffItem.GetBuffTileByItemId(m_data.itemId);
        lbDesc.txt = none ? Datas.getArString("MachSizePopup.Text") : Datas.getArString("itemDesc.i" + m_data.itemId);
        lbOwned.txt = none ? "" : _Global.Owned(m_data.itemCount);
        // The row for none can always be chosen, an item only while at least one is owned.
        toggle.SetDisabled(!none && m_data.itemCount < 1);
    }

    public override void DrawItem()
    {
        // Read at each draw, because a choice made in another row changes this one without a call
        // to it.
        toggle.SetSelected(m_data.selected);
        lbFrame.Draw();
        lbIcon.Draw();
        lbDesc.Draw();
        lbOwned.Draw();
        toggle.Draw();
    }
}
