namespace Highmarch.Client;

/// <summary>What each office of an alliance may do. The server tells the table; until then the two at the top may do nearly all.</summary>
public static class AllianceRights
{
    public const int RightsTypeCnt = 18;

    public enum RightsType
    {
        TickingMember, ChangePosition, ChangeDescription, ChangeJoinCondition, AcceptJoin, InvitingMember, SetDiplomacy, SetNoticeBoard, ModerateWall,
        ViewCoordinates, SendOfficialMessage, MakeMVP, OfficerChat, AllianceBossMsg, EditAllianceEmblem, UpgradeAllianceSkill, ImpeachChancellor, AllianceDeployment,
    }

    /// <summary>What each office may do, in the order of the offices.</summary>
    public static AllianceRight[] Rights => gm_allianceRightsData.AllianceRightList;

    private static AllianceRightsData gm_allianceRightsData => Engine.Stage.Current.One<AllianceRightsData>();

    /// <summary>Takes over the server's table: the rights of each office, counted from 1. An office that it leaves out has none.</summary>
    public static bool UpdateBySeed(HashObject ho)
    {
        var told = ho.Select(entry => (Office: _Global.INT32(entry.Key), Numbers: entry.Value)).Where(row => row.Office >= 0).ToList();
        var rows = Rows(told.Count == 0 ? 1 : told.Max(row => row.Office) + 1);
        foreach (var (office, numbers) in told)
            foreach (var (_, number) in numbers)
                if (_Global.INT32(number) is >= 1 and <= RightsTypeCnt and var right) rows[office].haveRights[right - 1] = true;
        gm_allianceRightsData.AllianceRightList = rows;
        return true;
    }

    public static bool IsHaveRights(int officer, RightsType rights) =>
        (uint)officer < (uint)Rights.Length && (uint)rights < RightsTypeCnt && Rights[officer].haveRights[(int)rights];

    private static AllianceRight[] Rows(int count) => [.. Enumerable.Range(0, count).Select(_ => new AllianceRight())];

    /// <summary>What one office may do, by <see cref="RightsType"/>.</summary>
    public sealed class AllianceRight
    {
        public bool[] haveRights = new bool[RightsTypeCnt];
    }

    public sealed class AllianceRightsData
    {
        public AllianceRightsData()
        {
            AllianceRightList = Rows(Constant.Alliance.Member + 1);
            AllianceRightList[Constant.Alliance.Chancellor].haveRights.AsSpan().Fill(true);
            var second = AllianceRightList[Constant.Alliance.ViceChancellor].haveRights;
            second.AsSpan().Fill(true);
            second[(int)RightsType.ChangeJoinCondition] = second[(int)RightsType.ViewCoordinates] = false;
        }

        public AllianceRight[] AllianceRightList { get; set; }
    }
}
