/*
 * Requests about the members of the player's alliance, each sent through VeskNet with the local
 * copies brought in line when the answer comes. The loaded page of members, the officers and the
 * alliance's record are held apart, so a change of office or a departure is written to each of
 * them that holds the person. Changes to the player's own standing go into the record first and
 * reach the base class through UpdateMyAllianceDataFromVO. Where the answer alone does not tell
 * enough, reqAllianceInfo loads the record again.
 */
using System.Globalization;

namespace Highmarch.Client;

// The members, their offices, and who comes and goes.
public sealed partial class Alliance
{
    public void reqAllianceMemberList(int pageNo, Action<int, int, List<AllianceMemberVO>>? resultFunc) => VeskNet.AllianceMembers(pageNo, reply =>
    {
        // The loaded page is replaced, not added to, so _memberList holds one page at a time and a
        // search in it can miss a member.
        var list = _memberList = [.. (reply["memberInfo"] ?? []).Select(entry =>
        {
            var made = new AllianceMemberVO();
            made.mergeDataFrom(entry.Value);
            return made;
        })];
        // The page consists of new objects, so an officer found on it is a second object for the
        // same person, and his office has to be carried over.
        foreach (var officer in _officers ?? [])
            if (list.Find(member => member.userId == officer.userId) is { } member && member.positionType != officer.positionType) officer.changePositionType(member.positionType);

        // After leaving, _alliance is null and there is no record to fill. Otherwise it is filled
        // before the notice goes out, so that listeners read the new values.
        if (_alliance != null)
            (_alliance.allianceId, _alliance.name, _alliance.membersCount, _alliance.userOfficerType) =
                (_Global.INT32(reply["allianceId"]), reply["allianceName"]?.Value as string, _Global.INT32(reply["memberCount"]), _Global.INT32(reply["userOfficerType"]));
        Tell(Constant.Notice.ALLIANCE_INFO_LOADED);
        resultFunc?.Invoke(_Global.INT32(reply["currentPage"]), _Global.INT32(reply["noOfPages"]), list);
    });

    public void reqGetUserGeneralInfo(int uid, Action<GeneralUserInfoVO>? resultFunc) => VeskNet.UserGeneralInfo(uid, reply =>
    {
        var info = new GeneralUserInfoVO();
        info.mergeDataFrom(reply.At("userInfo", "a0"));
        // A reply without userOfficerType leaves the player's office as it was.
        if (reply["userOfficerType"] is { } own && _alliance != null) SetMyOfficerType(_Global.INT32(own));
        resultFunc?.Invoke(info);
    });

    public void reqAllianceMemberNames(Action<HashObject[]>? resultFunc) =>
        VeskNet.AllianceMemberNames(reply => resultFunc?.Invoke([.. (reply["allianceMembers"] ?? []).Select(entry => entry.Value)]));

    public void reqAllianceSetMembersPosition(int mid, int newType, Action<int>? resultFunc) => VeskNet.AlliancePosition(mid, newType, 0, _ =>
    {
        // Some offices have one holder: the old one steps down.
        var shared = newType is Constant.Alliance.ViceChancellor or Constant.Alliance.Officer or Constant.Alliance.Member;
        // Both lists are walked, since one person can be a separate object in each; Distinct
        // spares an object that stands in both. If member 7 becomes Chancellor, whoever held that
        // office becomes Member; if he becomes ViceChancellor, nobody else changes.
        foreach (var member in (_memberList ?? []).Concat(_officers ?? []).Distinct())
        {
            if (member.userId == mid) member.changePositionType(newType);
            else if (!shared && member.positionType == newType) member.changePositionType(Constant.Alliance.Member);
        }
        // A new Chancellor means that the player has given up the lead. The name comes from the
        // loaded page; if he is not on it, the record keeps the leader's name it had.
        if (newType == Constant.Alliance.Chancellor) StepDown(_memberList?.Find(member => member.userId == mid)?.name ?? _alliance?.leaderName);
        resultFunc?.Invoke(newType);
    });

    /// <summary>
    /// Uses the same request as a change of office, but with office 0 and a last argument of 1.
    /// Nothing is changed locally; the callback gets the member's id.
    /// </summary>
    public void reqAllianceSetMVP(int mid, Action<int>? resultFunc) => VeskNet.AlliancePosition(mid, 0, 1, _ => resultFunc?.Invoke(mid));

    public void reqAllianceRemoveMember(int mid, int oldType, int newType, Action? resultFunc) => VeskNet.AllianceRemoveMember(mid, oldType, newType, _ =>
    {
        _memberList?.RemoveAll(member => member.userId == mid);
        _officers?.RemoveAll(member => member.userId == mid);
        resultFunc?.Invoke();
        // The callback has already run, so the caller is answered even when there is no record
        // whose count could be lowered.
        if (_alliance == null) return;
        _alliance.membersCount--;
        Tell(Constant.Notice.ALLIANCE_INFO_LOADED);
    });

    public void reqAllianceNewChancellor(int ncId, string ncName, int rtype, Action? onOk) =>
        VeskNet.AllianceNewChancellor(ncId.ToString(CultureInfo.InvariantCulture), ncName, rtype, _ =>
        {
            if (_alliance != null)
            {
                StepDown(ncName);
                Tell(Constant.Notice.ALLIANCE_INFO_LOADED);
                reqAllianceInfo();      // the officers are others now
            }
            onOk?.Invoke();
        });

    /// <summary>The player has given the lead away.</summary>
    private void StepDown(string? follower)
    {
        // The record must change first, because UpdateMyAllianceDataFromVO copies the office from
        // it into the base class.
        _alliance?.setUserOfficerType(Constant.Alliance.Member);
        _alliance?.leaderName = follower;
        UpdateMyAllianceDataFromVO();
    }

    public void reqPendingAction(int[]? ids, string actionType, Action? resultFunc) => VeskNet.AlliancePendingAction(JoinIntArrayIntoString(ids, ","), actionType, _ =>
    {
        reqAllianceInfo();
        resultFunc?.Invoke();
    });

    /// <param name="allianceId">The one that he was asked about: he may have been sent away since, and belong to another. 0 for whichever it is.</param>
    public void reqLeaveAlliance(Action? resultFunc, int allianceId = 0) => VeskNet.AllianceLeave(allianceId, _ =>
    {
        // Must be null before UpdateMyAllianceDataFromVO, which reads that as having no alliance
        // and sets id and office to 0. With id 0, LeaveBehind finds nothing to end at the next
        // update of the state, so chat, war and rallies are cleared here.
        _alliance = null;
        GameMain.Instance.allianceEmblemMgr.UpdateAllianceEmblem(null, true);
        (_officers, _pendingApprovals, _memberList) = (null, null, null);
        UpdateMyAllianceDataFromVO();
        GameMain.Instance.getSeed().Remove("allianceDiplomacies");
        resultFunc?.Invoke();
        PartFromFriends();
        NewSocketNet.Instance.AllianceChanged(0);
    });

    /// <summary>
    /// The ids 3 and 7 with "," give "3,7"; null and an empty array both give "".
    /// </summary>
    public static string JoinIntArrayIntoString(int[]? intArray, string link) =>
        string.Join(link, (intArray ?? []).Select(number => number.ToString(CultureInfo.InvariantCulture)));
}
