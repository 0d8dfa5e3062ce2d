/*
 * Shows a member's profile in a pop-up, with his cities, last visit and the buttons for officers.
 * Init blanks the page; OnPush takes an AllianceMemberVO, hides the buttons and asks for the
 * details. info_loaded keeps the answer in gvo, fills the page and ends by letting setButtonStatus
 * bring back the buttons that apply. Update then counts down a running impeachment from gvo.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A member, and what an officer may do about him.</summary>
public sealed partial class AllianceUserProfile : PopMenu
{
    /// <summary>
    /// A frame of this name counts as none, just like a null or empty one.
    /// </summary>
    private const string NoFrame = "img0";

    public Label l_frame = null!, l_sLine1 = null!, l_avatar = null!, l_avatarFrame = null!, l_name = null!,
        l_city = null!, l_might = null!, l_alliance = null!, l_apos = null!, l_adip = null!, l_time = null!;
    public Label lb_mvp = null!, l_impeachNotice = null!, l_badge = null!, l_badgeDesc = null!;
    public AllianceEmblem allianceEmblem = new();
    /// <summary>
    /// The same index in lb_cityName and lb_cityPos means the same city.
    /// </summary>
    public Label[] lb_cityName = [];
    public Button[] lb_cityPos = [];
    public Button btn_send = null!, btn_position = null!, btn_makeMVP = null!, btn_remove = null!, btn_info = null!;

    /// <summary>
    /// Null from Init until an answer has come, so whatever acts on the member checks it first.
    /// </summary>
    private GeneralUserInfoVO? gvo;
    /// <summary>
    /// The user id of the latest request; answers about somebody else are dropped by comparing with
    /// it.
    /// </summary>
    private int asked;
    /// <summary>
    /// Set by OnPush and cleared when the countdown ends, so the end is handled once for each
    /// opening.
    /// </summary>
    private bool isImpeachTime;
    /// <summary>
    /// The end time that was already announced. Neither Init nor OnPush resets it, so opening the
    /// profile again doesn't announce the same end twice.
    /// </summary>
    private long toldEnd;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Common.PlayerProfile_Tilte");
        foreach (var (button, key) in ((Button, string)[])[
            (btn_send, "Common.SendMessage"), (btn_position, "Alliance.PositionLabel"),
            (btn_makeMVP, "Alliance.MakeMvpBtn"), (btn_remove, "Common.Remove")])
            button.txt = Datas.getArString(key);
        for (var i = 0; i < lb_cityName.Length; i++) lb_cityName[i].txt = $"{Datas.getArString("Common.City")} {_Global.GetString(i + 1)}";
        l_frame.setBackground("Quest_kuang", TextureType.DECORATION);
        l_sLine1.setBackground("between line_list_small", TextureType.DECORATION);
        lb_mvp.setBackground("mvp", TextureType.ICON);
        // Players choose these names, so they are shown without reading markup in them.
        l_name.mystyle.RichText = l_alliance.mystyle.RichText = false;
        btn_send.OnClick = SendMail;
        btn_position.OnClick = priv_setAllianceRights;
        btn_makeMVP.OnClick = priv_setMVP;
        btn_info.OnClick = static () => MenuMgr.Instance.PushMenu("RoziriHelpMenu", "Impeach", "trans_zoomComp");
        (l_avatar.useTile, l_avatarFrame.useTile) = (true, true);
        l_avatar.tile = TextureMgr.Instance.IconSpt.GetTile("player_avatar_default");
        l_avatarFrame.SetVisible(false);
        allianceEmblem.visible = false;
        foreach (var label in (Label[])[l_name, l_city, l_might, l_alliance, l_apos, l_adip, l_time]) label.txt = "";
        PlayerProfile.ShowBadge(null, l_badge, l_badgeDesc);
        ShowPlaces([]);
        gvo = null;
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Which buttons apply is known only from the answer, so they stay hidden until
        // setButtonStatus runs.
        foreach (var part in (UIObject[])[btn_send, btn_position, btn_makeMVP, btn_remove, lb_mvp, l_impeachNotice, btn_info]) part.SetVisible(false);
        if (param is not AllianceMemberVO member) return;
        isImpeachTime = true;
        // The time as the member list gave it; info_loaded replaces it if it can work out how long
        // ago that was.
        l_time.txt = Datas.getArString("MembersInfo.LastOnline") + ": " + member.lastLogin;
        // Without an alliance the comparison gives false, and the places stay hidden.
        var seesPlaces = Alliance.Instance.myAlliance?.HaveRights(AllianceRights.RightsType.ViewCoordinates) == true;
        foreach (var part in (UIObject[])[.. lb_cityName, .. lb_cityPos]) part.SetVisible(seesPlaces);
        asked = member.userId;
        Alliance.Instance.reqGetUserGeneralInfo(asked, info =>
        {
            if (info.userId == asked) info_loaded(info);        // another profile may have been opened since
        });
    }

    /// <summary>
    /// Runs for the server's answer, and again from Change with the same object after a new office,
    /// so each part must be set both ways, shown as well as hidden.
    /// </summary>
    internal void info_loaded(GeneralUserInfoVO info)
    {
        gvo = info;
        l_name.txt = info.name ?? "";
        l_avatar.tile = TextureMgr.Instance.IconSpt.GetTile(AvatarMgr.Instance.GetAvatarTextureName(info.avatar));
        l_avatarFrame.SetVisible(info.avatarFrame is { Length: > 0 } and not NoFrame);
        // The frame is visible only if its name is neither null nor empty, which is what makes the
        // access here valid.
        if (l_avatarFrame.visible) l_avatarFrame.tile = TextureMgr.Instance.IconSpt.GetTile(info.avatarFrame!);
        l_city.txt = $"{Datas.getArString("Common.Cities")}: {_Global.GetString(info.cities)}";
        l_might.txt = $"{Datas.getArString("Common.Might")}: {_Global.NumFormat(info.might)}";
        l_alliance.txt = $"{Datas.getArString("Common.Alliance")}: {info.allianceName}";
        l_apos.txt = Datas.getArString("Profile.AlliancePosition") + (info.officerType != 0 ? " " + info.positionStr : "");
        l_adip.txt = $"{Datas.getArString("Profile.AllianceDiplomacy")} {Datas.getArString("Alliance.relationFriendly")}";
        allianceEmblem.Data = info.allianceEmblem;
        allianceEmblem.visible = info.allianceEmblem != null;
        // The three lines move right to 150 to make room for the emblem, and back to 70 without
        // one.
        foreach (var label in (Label[])[l_alliance, l_apos, l_adip]) label.rect.X = allianceEmblem.visible ? 150 : 70;
        PlayerProfile.ShowBadge(info.badge, l_badge, l_badgeDesc);
        ShowPlaces(info.coords);
        setButtonStatus(info.userId == Datas.Instance.tvuid());
        // Only a number of at least 1 that lies before the present is used; otherwise the text
        // from OnPush stays. With 1000 now and 400 seen, LastSeen gets 600.
        if (_Global.INT64(info.lastLogin) is >= 1 and var seen && GameMain.unixtime > seen)
            l_time.txt = $"{Datas.getArString("MembersInfo.LastOnline")}: {LastSeen.Text(GameMain.unixtime - seen)}";
    }

    /// <summary>
    /// Places may be fewer than buttons, and a negative coordinate counts as unknown. With three
    /// buttons and the places (12,34) and (-1,-1), the first reads (12,34), while the other two
    /// turn grey and lose their click.
    /// </summary>
    private void ShowPlaces(System.Numerics.Vector2[] places)
    {
        for (var i = 0; i < lb_cityPos.Length; i++)
        {
            var known = i < places.Length && places[i] is { X: >= 0, Y: >= 0 };
            // These locals belong to one pass of the loop, so each handler keeps its own place; a
            // lambda that captured i would see its final value.
            var (x, y) = known ? ((int)places[i].X, (int)places[i].Y) : (0, 0);
            lb_cityPos[i].txt = known ? $"({_Global.GetString(x)},{_Global.GetString(y)})" : $"({Datas.getArString("Alliance.CoordNotAppliable")})";
            if (known) lb_cityPos[i].changeToBlueNew(); else lb_cityPos[i].changeToGreyNew();
            lb_cityPos[i].OnClick = known ? () => Go(x, y) : null;
        }
    }

    private static void Go(int x, int y)
    {
        GameMain.Instance.gotoMap(x, y);
        MenuMgr.Instance.SwitchMenu("MainChrom", null, "trans_pop");
    }

    private void SendMail() => AllianceMail.Write("Alliance.MessageCouncil", gvo?.userId ?? 0, gvo?.name);

    public override void Update()
    {
        base.Update();
        if (gvo is not { impeachTime: not 0 } || !isImpeachTime) return;
        // With an end of 1000, the time 940 leaves 60. At 1000 the notice still stands with 0, and
        // at 1001 the countdown is over.
        var left = gvo.impeachTime - GameMain.unixtime;
        if (left >= 0)
        {
            l_impeachNotice.txt = Datas.getArString("Alliance.ImpeachDeadlineTime") + " " + _Global.timeTotalFormatStr(left, false);
            return;
        }
        isImpeachTime = false;
        l_impeachNotice.SetVisible(false);
        if (toldEnd == gvo.impeachTime) return;         // the members, asked for anew, open this profile again
        // Noted before the notification, because its listeners may lead to this profile being
        // opened again.
        toldEnd = gvo.impeachTime;
        sendNotification(Constant.Notice.ALLIANCE_MEMBER_PROMOTE, null);
    }

    public override void DrawItem()
    {
        l_frame.Draw();
        l_sLine1.Draw();
        l_avatar.Draw();
        l_avatarFrame.Draw();
        allianceEmblem.Draw();
        foreach (var part in (ReadOnlySpan<UIObject>)[
            l_name, l_city, l_might, l_alliance, l_apos, l_adip, l_time, l_badge, l_badgeDesc,
            lb_mvp, l_impeachNotice, btn_send, btn_position, btn_makeMVP, btn_remove])
            part.Draw();
        foreach (var name in lb_cityName) name.Draw();
        foreach (var place in lb_cityPos) place.Draw();
        btn_info.Draw();
    }

    /// <summary>
    /// Closing sends the same notification as the end of an impeachment, whether or not anything
    /// was changed here.
    /// </summary>
    public override void OnPop()
    {
        base.OnPop();
        Alliance.Instance.clickMemberName = null;
        sendNotification(Constant.Notice.ALLIANCE_MEMBER_PROMOTE, null);
    }
}
