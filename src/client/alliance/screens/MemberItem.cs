/*
 * Fills one row of a member list from an AllianceMemberVO and draws it. Init wires the name
 * button, while SetRowData swaps the member behind it, so a tap reports whichever member the row
 * holds at that moment. The handler gets Name as the action and the member as its parameter.
 */
namespace Highmarch.Client;

/// <summary>A member, with the light of those who are here now.</summary>
public sealed class MemberItem : ListItem
{
    public const string Name = "alliance_memb_name";
    internal const int NameWidth = 180;

    public Label l_line = null!, l_pos = null!, l_time = null!, l_lastLogin = null!, l_onlineStateIcon = null!, l_mvp = null!;
    public Button btn_name = null!;

    private AllianceMemberVO? amvo;

    public override void Init()
    {
        base.Init();
        l_line.setBackground("between line_list_small", TextureType.DECORATION);
        l_mvp.setBackground("mvp", TextureType.ICON);
        // With rich text off, tags typed into a player's name show as plain characters.
        btn_name.mystyle.RichText = false;
        btn_name.OnClick = () =>
        {
            // Stored before the handler runs, so the handler can already read it.
            Alliance.Instance.clickMemberName = amvo?.name;
            handlerDelegate?.handleItemAction(Name, amvo);
        };
    }

    public override void SetRowData(object? data)
    {
        amvo = data as AllianceMemberVO;
        if (amvo == null) return;
        btn_name.SetFont();
        // The cut is for display; clickMemberName still gets the full name.
        btn_name.txt = _Global.GUIClipToWidth(btn_name.mystyle, amvo.name ?? "", NameWidth, "...", null);
        l_pos.maxChar = 20;
        (l_pos.txt, l_time.txt, l_lastLogin.txt) = (amvo.positionStr ?? "", _Global.NumSimlify(amvo.might, 3, false), LastSeen.Text(amvo.lastLoginTS));
        l_mvp.SetVisible(amvo.isMVP);
        l_onlineStateIcon.setBackground(LastSeen.IsOnline(amvo.lastLoginTS) ? "Online_icon" : "Offline_icon", TextureType.ICON);
    }

    public override void DrawItem()
    {
        l_line.Draw();
        btn_name.Draw();
        l_pos.Draw();
        l_mvp.Draw();
        l_lastLogin.Draw();
        l_time.Draw();
        l_onlineStateIcon.Draw();
    }
}
