/*
 * Shows the alliance of one member in a pop-up and lets the player ask to join or write to the
 * leader. OnPush blanks the pop-up and requests the member's data; the reply goes to Show, which
 * fills the labels, compares the player with the demands and decides which buttons appear.
 * HandlerRequestToJoin sends the request and adapts the button to the answer. Both replies come
 * later, so they are compared with currentUserId before they touch what is on screen.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The alliance of another ruler: what it is, what it asks of those who join, and the way in.</summary>
public sealed class AllianceInfoPopup : PopMenu
{
    /// <summary>
    /// Position of the league in values, where counting starts at 0; it must follow the order of
    /// the told array in Show.
    /// </summary>
    private const int League = 2;
    private static readonly Color Missing = new(1, 48 / 255f, 48 / 255f, 1), Met = new(79 / 255f, 69 / 255f, 52 / 255f, 1);

    public AllianceEmblem allianceEmblem = new();
    public Label lbFrame = null!, labelAllianceName = null!, labelLeagueLevelIcon = null!, labelAllianceDesc = null!, labelJoinAllianceNotice = null!;
    /// <summary>Level, leader, league, members, place and might, as captions and values.</summary>
    public Label[] captions = [], values = [];
    public Label labelAllianceRequirementsKey = null!, labelAllianceMightRequired = null!, labelAllianceLevelRequired = null!;
    public Button buttonRequestJoin = null!, buttonMail2Chancellor = null!;

    /// <summary>
    /// The user id also serves as the mark by which late replies are recognised.
    /// </summary>
    private int currentUserId, currentAllianceId;
    private string m_allianceName = "", leader = "";

    private static string T(string key) => Datas.getArString(key);

    public override void Init()
    {
        base.Init();
        string[] keys = [
            T("Alliance.InviteLevel"), T("allianceTitle.title1") + ": ", T("Alliance.InviteLeague"),
            T("Alliance.Members") + ": ", T("Common.Ranking") + ": ", T("Common.Might") + ": "];
        // The keys follow the order of captions, which may hold six labels at most; a seventh
        // would run past the array.
        for (var i = 0; i < captions.Length; i++) captions[i].txt = keys[i];
        foreach (var label in (Label[])[labelAllianceName, labelAllianceDesc, .. values]) label.mystyle.RichText = false;     // others wrote these
        (labelAllianceRequirementsKey.txt, labelJoinAllianceNotice.txt, buttonMail2Chancellor.txt) =
            (T("Alliance.InfoJoinReqs") + ":", T("Alliance.BuildAnEmbassy"), T("Alliance.MessageLeader"));
        buttonRequestJoin.OnClick = HandlerRequestToJoin;
        buttonMail2Chancellor.OnClick = () => EmailMenu.Write(leader);
    }

    /// <param name="param">The member whom the pop-up is about.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        currentUserId = _Global.INT32(param);
        // Everything that depends on the reply is hidden or emptied first, so the alliance shown
        // before does not remain while the request runs or after it has failed.
        foreach (var part in (UIObject[])[labelLeagueLevelIcon, labelJoinAllianceNotice, buttonRequestJoin, buttonMail2Chancellor]) part.SetVisible(false);
        allianceEmblem.visible = false;
        foreach (var label in (Label[])[labelAllianceName, labelAllianceDesc, labelAllianceMightRequired, labelAllianceLevelRequired, .. values]) label.txt = "";
        var asked = currentUserId;
        VeskNet.GetUserInformation(asked, reply =>
        {
            // A reply for a member shown earlier is dropped. One without the expected entry leaves
            // the pop-up blank.
            if (asked == currentUserId && reply.At("userInfo", "a0") is { } info) Show(info);
        }, _ => { }, false);
    }

    internal void Show(HashObject info)
    {
        (currentAllianceId, m_allianceName, leader) = (_Global.INT32(info["allianceId"]), Text("allianceName"), Text("leaderName"));
        labelAllianceName.txt = m_allianceName;
        // Same order and same limit of six as the captions. Might is formatted only if it parses
        // as a number; any other text is shown as it came.
        string[] told = [
            Number("level"), leader, T("LeagueName.League_" + Number("leagueLevel")), Text("number"), Text("ranking"),
            long.TryParse(Text("alliancemight"), out _) ? Number("alliancemight") : Text("alliancemight")];
        for (var i = 0; i < values.Length; i++) values[i].txt = told[i];
        labelAllianceDesc.txt = Text("allianceDescription");
        labelLeagueLevelIcon.SetVisible(info["leagueLevel"] != null);
        // Has to follow the loop above, as the width depends on the league text just set. A value
        // at 200 that is 80 wide puts the icon at 290.
        labelLeagueLevelIcon.rect.X = values[League].rect.X + values[League].GetWidth() + 10;
        labelLeagueLevelIcon.setBackground(SeasonLeagueMgr.Instance.GetLeagueIconName(_Global.INT32(info["leagueLevel"])), TextureType.DECORATION);
        allianceEmblem.Data = AllianceEmblemData.Of(info["allianceEmblem"]);
        allianceEmblem.visible = allianceEmblem.Data != null;

        var isOpen = _Global.INT32(info["recrutingmode"]) != 0;
        // An open alliance ignores the limits in the data and uses might 0 and level 1, which the
        // two demand lines then show.
        var (might, level) = isOpen ? (0, 1) : (_Global.INT64(info["mightLimit"]), _Global.INT32(info["levelLimit"]));
        var (isMighty, isGrown) = (GameMain.Instance.getPlayerMight() >= might, GameMain.Instance.getPlayerLevel() >= level);
        Demand(labelAllianceMightRequired, "Common.Might", _Global.NumFormat(might), isMighty);
        Demand(labelAllianceLevelRequired, "Common.Level", _Global.GetString(level), isGrown);

        // A member sees neither the notice nor the join button. Others see exactly one of them:
        // the button with an embassy, the notice without.
        var (isMember, hasDoor) = (Alliance.Instance.MyAllianceId() > 0, Building.Instance.getMaxLevelForType(Constant.Building.EMBASSY) > 0);
        labelJoinAllianceNotice.SetVisible(!isMember && !hasDoor);
        buttonRequestJoin.SetVisible(!isMember && hasDoor);
        // An earlier request counts only where the alliance is not open; in an open one the button
        // still offers to join.
        var waits = !isOpen && _Global.INT32(info["asked"]) == 1;
        // All three conditions must hold. With a limit of 5000 and a might of 4000 the button is
        // off, and the might line takes the Missing colour.
        buttonRequestJoin.EnableBlueButton(isMighty && isGrown && !waits);
        buttonRequestJoin.txt = T(isOpen ? "AllianceInfo.JoinAlliance" : waits ? "AllianceInfo.HasAsked" : "Alliance.RequestJoin_Button");
        // Reads the visibility set just above, so it must come after it. Members can write too,
        // since the notice is hidden for them.
        buttonMail2Chancellor.SetVisible(!isOpen && !labelJoinAllianceNotice.visible);
        // Works from the visibility of both buttons, so it comes last.
        priv_chgButtonRect();

        string Text(string key) => _Global.GetString(info[key]);
        string Number(string key) => _Global.NumFormat(_Global.INT64(info[key]));
    }

    private static void Demand(Label line, string what, string least, bool isMet)
    {
        line.txt = $"{T(what)} {T("Alliance.InfoRequired")} {least}";
        line.mystyle.Normal.TextColor = isMet ? Met : Missing;
    }

    /// <summary>Two stand side by side, one alone in the middle.</summary>
    private void priv_chgButtonRect()
    {
        // With a width of 600 and buttons of 200, the middle is 200. Two visible buttons move 108
        // to each side, to 92 and 308, which leaves a gap of 16; one alone stays at 200.
        var middle = (rect.Width - buttonRequestJoin.rect.Width) / 2;
        var aside = buttonRequestJoin.visible && buttonMail2Chancellor.visible ? buttonRequestJoin.rect.Width / 2 + 8 : 0;
        (buttonRequestJoin.rect.X, buttonMail2Chancellor.rect.X) = (middle - aside, middle + aside);
    }

    private void HandlerRequestToJoin()
    {
        // Switched off before the request goes out, so a second click cannot send another while
        // the answer is pending.
        buttonRequestJoin.EnableBlueButton(false);
        var (asked, name) = (currentUserId, m_allianceName);        // by the time of the answer another alliance may be shown
        VeskNet.reqJoinAlliance(T("HtmlAllianceRequest.SendRequest"), currentAllianceId, T("HtmlAllianceRequest.InterestInJoining"), isMember =>
        {
            // True means joined at once: the data is fetched again even if the pop-up has moved
            // on, while the button changes only for the same member. Otherwise the text turns to
            // asked and the button stays off.
            if (isMember)
            {
                if (asked == currentUserId) buttonRequestJoin.SetVisible(false);
                UpdateSeed.Instance.update_seed_ajax_Force();
            }
            else if (asked == currentUserId) buttonRequestJoin.txt = T("AllianceInfo.HasAsked");
            priv_chgButtonRect();
            MenuMgr.Instance.PushMessage(isMember ? Datas.getArStringWithParams("AllianceJoin.toaster", _Global.Plain(name)) : T("ToastMsg.Alliance_RequestJoin"));
        });
    }

    public override void DrawItem()
    {
        title?.Draw();
        // The list is built at the first draw and reused, so a label assigned to one of these
        // fields later would not be drawn.
        foreach (var part in parts ??= [
            lbFrame, labelAllianceName, labelLeagueLevelIcon, .. captions, .. values,
            labelAllianceDesc, labelAllianceRequirementsKey, labelAllianceMightRequired,
            labelAllianceLevelRequired, labelJoinAllianceNotice, buttonRequestJoin, buttonMail2Chancellor])
            part.Draw();
        // Drawn last, so that it lies over the frame.
        allianceEmblem.Draw();
    }

    private UIObject[]? parts;
}
