/*
 * Shows one member's name and might with a button to assign him. SetRowData keeps the member's
 * data, and the button hands that data, not the row, to the list's delegate, which does the actual
 * work.
 */
namespace Highmarch.Client;

/// <summary>A member who could lead.</summary>
public sealed class AllianceLeaveItem : ListItem
{
    public Label l_name = null!, l_might = null!, line = null!;

    private HashObject? mdata;

    public override void Init()
    {
        base.Init();
        l_name.mystyle.RichText = false;
        line.setBackground("between line_list_small", TextureType.DECORATION);
        btnSelect?.txt = Datas.getArString("Common.Assign");
        btnSelect?.OnClick = () => handlerDelegate?.handleItemAction("", mdata);
    }

    public override void SetRowData(object? data)
    {
        // The click handler set in Init reads this field when pressed, so a row filled anew
        // reports its present member.
        mdata = data as HashObject;
        (l_name.txt, l_might.txt) = (_Global.GetString(mdata?["displayName"]), _Global.NumFormat(_Global.INT64(mdata?["might"])));
    }

    public override void DrawItem()
    {
        line.Draw();
        l_name.Draw();
        l_might.Draw();
    }
}
