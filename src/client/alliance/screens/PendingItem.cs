/*
 * Shows one applicant with a check box. A button as large as the row flips the box, and the box's
 * callback writes the tick into the AllianceMemberVO and reports it to the handler as "PENDING".
 */
namespace Highmarch.Client;

/// <summary>Somebody who wants to join; a tap anywhere ticks him.</summary>
public sealed class PendingItem : ListItem
{
    public Label line_bg = null!, l_name = null!, l_cn = null!, l_might = null!;
    public ToggleButton checkBox = null!;
    public Button area_Btn = null!;

    private AllianceMemberVO? amvo;

    public override void Init()
    {
        base.Init();
        line_bg.setBackground("between line_list_small", TextureType.DECORATION);
        l_name.mystyle.RichText = false;
        area_Btn.rect = new(0, 0, rect.Width, rect.Height);
        area_Btn.OnClick = () => checkBox.selected = !checkBox.selected;
        checkBox.valueChangedFunc = on =>
        {
            // Written before the handler is called, so the handler finds the new state in the
            // member.
            amvo?.selected = on;
            handlerDelegate?.handleItemAction("PENDING", amvo);
        };
    }

    public override void SetRowData(object? data)
    {
        amvo = data as AllianceMemberVO;
        if (amvo == null) return;
        (l_name.txt, l_cn.txt, l_might.txt) = (amvo.name ?? "", _Global.GetString(amvo.cities), _Global.NumFormat(amvo.might));
        // The tick is read from the member, so a row that is given another one shows that member's
        // own state.
        checkBox.SetSelected(amvo.selected);
    }

    public override void DrawItem()
    {
        checkBox.Draw();
        area_Btn.Draw();
        line_bg.Draw();
        l_name.Draw();
        l_cn.Draw();
        l_might.Draw();
    }
}
