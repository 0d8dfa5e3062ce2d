/*
 * Sample states for the screens in which members of an alliance deal with each other, each a
 * method marked with the names of its screen and state. They go through AllianceStates.Open, which
 * sets up the sample city and alliance and pushes the screen. Some then look up the menu that is
 * now open and hand it made-up data, and the profiles of known members share a helper that
 * completes their JSON first.
 */
using static Highmarch.Client.AllianceStates;

namespace Highmarch.Client;

/// <summary>What members of an alliance see of each other: offices, heirs, letters and profiles.</summary>
internal static class AllianceMemberStates
{
    [ScreenState("AllianceMemberRightsMenu", "full")]
    private static void Offices()
    {
        Open("AllianceMemberRightsMenu", null, Own);
        MenuScreens.Menus.getMenuAndCall("AllianceMemberRightsMenu", menu => (menu as AllianceMemberRightsMenu)?.SetData(4711, Constant.Alliance.Officer, false, null));
    }

    [ScreenState("AssignLeaderMenu", "empty")]
    private static void Heirs() => Open("AssignLeaderMenu", null, Own);

    [ScreenState("AssignLeaderMenu", "full")]
    private static void ManyHeirs()
    {
        Open("AssignLeaderMenu", null, Own);
        // The heirs can be set only after Open, since the menu has to be pushed before it can be
        // looked up.
        MenuScreens.Menus.getMenuAndCall("AssignLeaderMenu", menu => (menu as AssignLeaderMenu)?.scroll_list.SetData(
            JSONParse.ParseStatic("""[{"userId": 2, "displayName": "Tharian", "might": 67000}, {"userId": 3, "displayName": "Elena", "might": 31000}]""")!
                .Select(entry => entry.Value)
                .ToList()));
    }

    [ScreenState("AllianceMail", "full")]
    private static void ToAll() => Open("AllianceMail", new AllianceMail.Argument(
        Datas.getArString("MembersInfo.MsgEveryone"), 12, "Crimson Shields", AllianceMail.Everyone, "Tonight", "We meet at the ford."), Own);

    [ScreenState("AllianceMail", "empty")]
    private static void ToOne() =>
        Open("AllianceMail", new AllianceMail.Argument(Datas.getArString("Alliance.MessageLeader"), 2, "Tharian", AllianceMail.User), Own);

    [ScreenState("AllianceUserProfile", "full")]
    private static void Profile() =>
        Profile(
            """{"userId": 2, "name": "Tharian", "portraitname": "2_3_7", "avatarFrameImg": "img0", "badge": "", "cities": 3, "might": 67000, "officerType": 2, "positionType": 2, "mvp": true}""");

    /// <summary>
    /// The time is counted from the moment of opening, so impeachTime is 540 seconds, or nine
    /// minutes, ahead whenever the state is shown.
    /// </summary>
    [ScreenState("AllianceUserProfile", "leader")]
    private static void LostLeader() =>
        Profile(
            """{"userId": 1, "name": "Rowan", "portraitname": "1_2_3", "avatarFrameImg": "img0", "badge": "", "cities": 2, "might": 84000, "officerType": 1, "positionType": 1, "mvp": false, "canBeImpeached": true}""",
            GameMain.unixtime + 540);

    /// <summary>
    /// Adds what the profile says about the alliance to the member's own JSON, pushes the screen,
    /// and then passes the merged result to info_loaded by hand. Without fallsAt, impeachTime is 0.
    /// </summary>
    private static void Profile(string member, long fallsAt = 0)
    {
        var info = JSONParse.ParseStatic(member)!;
        foreach (var (name, value) in ((string, object)[])[("allianceId", 12), ("allianceName", "Crimson Shields"), ("impeachTime", fallsAt)]) info[name] = new(value);
        // The emblem comes out of Own, so its path there, allianceInfo and then emblem, must stay
        // as it is.
        info["allianceEmblem"] = JSONParse.ParseStatic(Own)!.At("allianceInfo", "emblem");
        info["coords"] = JSONParse.ParseStatic("""[{"x": 412, "y": 398}, {"x": 420, "y": 377}]""");
        Open("AllianceUserProfile", new AllianceMemberVO { userId = _Global.INT32(info["userId"]), lastLogin = "Dec 3, 14:20" }, Own);
        var known = new GeneralUserInfoVO();
        known.mergeDataFrom(info);
        MenuScreens.Menus.getMenu<AllianceUserProfile>()!.info_loaded(known);
    }

    [ScreenState("AllianceMemberRightsMenu", "empty")]
    private static void NobodysOffice() => Open("AllianceMemberRightsMenu", null, None);

    [ScreenState("AllianceUserProfile", "empty")]
    private static void NobodysProfile() => Open("AllianceUserProfile", null, None);
}
