/*
 * Shows one officer in a list row, with name, position, cities and might. SetRowData fills the row
 * and remembers the officer; a tap on the name or the mail button passes that officer to
 * handlerDelegate under the action Name or Mail.
 */
namespace Highmarch.Client;

/// <summary>An officer, with a way to write to him.</summary>
public sealed class LeadersItem : ListItem
{
    /// <summary>
    /// Action names by which the receiver of handleItemAction tells the two taps apart.
    /// </summary>
    public const string Name = "alliance_lditem_name", Mail = "alliance_lditem_mail";

    public Label l_line = null!, l_cities = null!, l_might = null!, l_pos = null!;
    public Button btn_name = null!, btn_mail = null!;

    private AllianceMemberVO? amvo;

    public override void Init()
    {
        base.Init();
        l_line.setBackground("between line_list_small", TextureType.DECORATION);
        btn_name.mystyle.RichText = false;
        btn_mail.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("button_mail_normal", TextureType.BUTTON);
        btn_mail.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("button_mail_down", TextureType.BUTTON);
        // Reads amvo at the tap and not at Init, so a row that has been given new data reports the
        // officer it shows now. Without a delegate the tap does nothing.
        btn_name.OnClick = () => handlerDelegate?.handleItemAction(Name, amvo);
        btn_mail.OnClick = () => handlerDelegate?.handleItemAction(Mail, amvo);
    }

    public override void SetRowData(object? data)
    {
        amvo = data as AllianceMemberVO;
        // Data that is null or of another type ends here, with amvo null and the labels left as
        // they were.
        if (amvo == null) return;
        btn_name.SetFont();
        // Measured with the button's style, hence SetFont before it. A name wider than
        // MemberItem.NameWidth is cut and ends in three dots; a missing name becomes empty text.
        btn_name.txt = _Global.GUIClipToWidth(btn_name.mystyle, amvo.name ?? "", MemberItem.NameWidth, "...", null);
        (l_might.txt, l_cities.txt, l_pos.txt) = (_Global.NumFormat(amvo.might), _Global.GetString(amvo.cities), Alliance.getPositionStr(amvo.positionType));
    }

    public override void DrawItem()
    {
        l_line.Draw();
        btn_name.Draw();
        l_pos.Draw();
        l_cities.Draw();
        l_might.Draw();
        btn_mail.Draw();
    }
}
