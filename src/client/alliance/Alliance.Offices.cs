namespace Highmarch.Client;

// Who holds which office, as far as it is loaded.
public sealed partial class Alliance
{
    private const int ViceChancellors = 2;

    public int FindMemberCountByOfficer(int officer) => officer switch
    {
        Constant.Alliance.Chancellor => 1,
        Constant.Alliance.ViceChancellor => Count(_officers, officer),
        _ => Count(_memberList, officer),
    };

    public bool isAvailablePosForViceChancellor() => Count(_officers, Constant.Alliance.ViceChancellor) < ViceChancellors;

    public void removeLeaderById(int id) => RemoveFirst(_officers, member => member.userId == id);

    public void removeLeaderByType(int type) => RemoveFirst(_officers, member => member.positionType == type);

    /// <summary>Gives a member an office. Each stands among the officers once, and who had to make room for him not at all.</summary>
    public void addLeaderbyId(int uid, int newType)
    {
        if (_officers == null) return;
        var member = _memberList?.Find(it => it.userId == uid) ?? _officers.Find(it => it.userId == uid);
        _officers.RemoveAll(it => it.userId == uid || it.positionType == Constant.Alliance.Member);
        if (member == null)
        {
            reqAllianceInfo();      // his page is not loaded
            return;
        }
        _officers.Add(member);
        member.changePositionType(newType);
    }

    private static int Count(List<AllianceMemberVO>? list, int officer) => list?.Count(member => member.positionType == officer) ?? 0;

    private static void RemoveFirst(List<AllianceMemberVO>? list, Predicate<AllianceMemberVO> which)
    {
        if (list?.FindIndex(which) is >= 0 and var index) list.RemoveAt(index);
    }
}
