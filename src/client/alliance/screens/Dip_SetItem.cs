/*
 * Shows one alliance from a search, with a box to tick it. The tick is kept in the DipAllianceVO,
 * not in the row, so it outlasts the row's reuse for another alliance.
 */
namespace Highmarch.Client;

/// <summary>An alliance that was found by its name.</summary>
public sealed class Dip_SetItem : ListItem
{
    public ToggleButton check_box = null!;
    public Label l_bg = null!, l_owner = null!, l_name = null!, l_top = null!, l_might = null!;

    private DipAllianceVO? davo;

    public override void Init()
    {
        base.Init();
        l_bg.setBackground("between line_list_small", TextureType.DECORATION);
        l_name.mystyle.RichText = l_owner.mystyle.RichText = false;
    }

    public override void SetRowData(object? data)
    {
        davo = data as DipAllianceVO;
        // With data of another type davo is null, and DrawItem draws nothing.
        if (davo == null) return;
        (l_owner.txt, l_name.txt, l_top.txt, l_might.txt) = (Dip_ViewItem.OwnerOf(davo), davo.name ?? "", _Global.GetString(davo.ranking), _Global.NumFormat(davo.might));
    }

    public override void DrawItem()
    {
        if (davo == null) return;
        // The tick is copied to the box before drawing and read back after it, so a click made
        // while drawing reaches the data.
        check_box.SetSelected(davo.selected);
        check_box.Draw();
        davo.selected = check_box.selected;
        l_bg.Draw();
        l_owner.Draw();
        l_name.Draw();
        l_top.Draw();
        l_might.Draw();
    }
}
