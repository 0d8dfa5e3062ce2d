namespace Highmarch.Client;

// What all kinds of tiles use of the popup's frame.
public sealed partial class TileInfoPopUp
{
    public const int TOP_RIGHT_MAIL_BTN = 1, TOP_RIGHT_BUILDCITY_BTN = 2, TOP_RIGHT_MARCHLINE = 3;
    private const float BesideIcon = 132;

    private int topRightBtnType;

    /// <summary>The button in the corner: a letter to the holder, a new city, or the ways of marches.</summary>
    public void setTopRightBtn(int type, bool on)
    {
        Show(on, topRightBtn, l_topRight);
        if (!on || type == topRightBtnType) return;
        topRightBtnType = type;
        var (act, normal, down) = type switch
        {
            TOP_RIGHT_MAIL_BTN => ((Action)onMailBtnClick, "button_mail_small_normal", "button_mail_small_down"),
            TOP_RIGHT_BUILDCITY_BTN => (onBuildCityBtnClick, "button_add_city_normal", "button_add_city_down"),
            _ => (onShowAvaMarchlineInfo, "button_showmarchline_normal2", "button_showmarchline_normal2"),
        };
        topRightBtn.OnClick = act;
        Dress(topRightBtn, normal, down);
    }

    private static void Dress(Button button, string normal, string down)
    {
        button.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(normal, TextureType.BUTTON);
        button.mystyle.Active.Background = TextureMgr.Instance.LoadTexture(down, TextureType.BUTTON);
    }

    /// <summary>The holder's portrait, framed; without one the lines move to the left.</summary>
    public void setLabelIcon(string? avatar, string? frame)
    {
        Show(avatar != null, labelIcon, labelIconFrame);
        setEmblem(detailInfo.allianceEmblem, avatar != null);
        var x = avatar == null ? 0 : BesideIcon;
        foreach (var line in (Highmarch.Client.UIObject[])[label1Btn, label1, label2, label3, label4, label5, bogDescLabel, league]) line.rect.X = x;
        if (avatar == null) return;
        labelIcon.mystyle.Normal.Background = TextureMgr.Instance.FindPicture(AvatarMgr.Instance.GetAvatarTextureName(avatar));
        labelIconFrame.mystyle.Normal.Background = frame is null or "" or "img0" ? null : TextureMgr.Instance.FindPicture(frame);
    }

    /// <summary>The banner of the holder's alliance, over the corner of his portrait.</summary>
    public void setEmblem(AllianceEmblemData? data, bool visible)
    {
        emblem.SetVisible(visible && data is { IsEmpty: false });
        emblem.Data = data;
        emblem.rect = new(labelIcon.rect.Right - 25, labelIcon.rect.Bottom - 39.6f, 36, 45);
        emblem.UpdateRects();
    }

    /// <summary>Away with all that only tiles of the tournament have.</summary>
    private void tournamentStrip()
    {
        hideBonusProgressBar();
        SizeIcon(WholeIcon);
        Show(false, tileFlag, shareBtn, shareBtn2, sharedIcon, actTileIcon, actTileDesc, bossIcon, abandonButton);
    }

    /// <summary>Room for the two buttons of a common attack; nothing asks for it on these maps.</summary>
    public void setRallyAttack()
    {
        (rect.Height, bgLabel.rect.Height, l_bottom_arrow.rect.Y) = (400, 391, 381);
        Offer(bottomBtnInvite, "Common.Invite_button", OnInviteBtn);
        Offer(bottomBtnRallyAttack, "AVA.chrome_rallyattackbtn", onBttomBtnRallyAttackClick);
    }

    public void resetRallyAttack()
    {
        (rect.Height, bgLabel.rect.Height, l_bottom_arrow.rect.Y) = (350, 320, 310);
        Show(false, bottomBtnInvite, bottomBtnRallyAttack);
    }
}
