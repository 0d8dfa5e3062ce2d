using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>All that is known of the player's alliance. Screens ask here and keep no copies.</summary>
public sealed partial class Alliance : AllianceBase
{
    /// <summary>Pages on which only members can do something.</summary>
    private static readonly string[] MembersPages = ["AvaShopMenu", "AllianceRequestPopup", "AllianceSkillMenu", "MyAPMenu", "ItemDonateMenu", "DonateResMenu"];

    private HashObject? seed;
    private AllianceVO? _alliance;
    private List<AllianceMemberVO>? _pendingApprovals, _officers, _memberList;
    private List<DipAllianceVO>? _dipList;
    private int language;

    public static Alliance Instance => Stage.Current.One<Alliance>();

    /// <summary>The language that the page for a new alliance has chosen; 0 for none.</summary>
    public static int languageSet { get => Instance.language; set => Instance.language = value; }

    /// <summary>Null when the player is in none; empty before the first answer.</summary>
    public AllianceVO? myAlliance => _alliance;
    public AllianceMemberVO[]? pendingApprovals => _pendingApprovals?.ToArray();
    public AllianceMemberVO[]? allianceOfficers => _officers?.ToArray();
    public DipAllianceVO[]? dipAllianceList => _dipList?.ToArray();
    /// <summary>The page of members that was loaded last.</summary>
    public AllianceMemberVO[]? Members => _memberList?.ToArray();
    /// <summary>Whether the server has told of the alliance since the start.</summary>
    public bool hasGetAllianceInfo { get; private set; }
    private long toldOn;

    private static long Today => GameMain.unixtime / Day;
    /// <summary>The order of the lists of alliances, one of <see cref="Constant.AllianceRankType"/>.</summary>
    public string? RankType { get; set; }
    /// <summary>The member who was tapped last.</summary>
    public string? clickMemberName { get; set; }

    public void init(HashObject seed)
    {
        this.seed = seed;
        _alliance ??= new();
        DipAllianceVO.SInit();
        updateSeed(seed);
    }

    /// <summary>Takes over what an update of the player's state tells of his alliance.</summary>
    public void updateSeed(HashObject seed)
    {
        TakeMembership(seed);
        if (hasGetAllianceInfo && toldOn != Today) reqAllianceInfo(null, quiet: true);      // what he has given is counted by the day
        if (seed["serverSetting"] is { } setting) UpdateServerSetting(setting);
    }

    /// <summary>The whole state comes anew, for an answer was lost: it may have told what he has given, or earned with it.</summary>
    public void Renew()
    {
        if (hasGetAllianceInfo) reqAllianceInfo(null, quiet: true);
    }

    public void UpdateServerSetting(HashObject Setting)
    {
        if (Setting["allowJumpAllianceFromInvitation"] is { } allowed) _PoachInviteEnable = _Global.GetBoolean(allowed);
    }

    private void TakeMembership(HashObject seed)
    {
        if (seed.At("players", "u" + _Global.GetString(Datas.Instance.tvuid())) is { } me)
        {
            Belong(_Global.INT32(me["a"]), _Global.INT32(me["officerType"]));
            if (me["mvp"] is { } mvp) MyIsMVP = _Global.INT32(mvp) != 0;
        }
        else
        {
            if (seed["player"] is not { } player) return;
            if (player["mvp"] is { } mvp) MyIsMVP = _Global.INT32(mvp) != 0;
            if (player["officerType"] == null) return;
            Belong(_Global.INT32(player["allianceId"]), _Global.INT32(player["officerType"]));
        }
        Tell(Constant.Notice.ALLIANCE_INFO_LOADED);
        // A player who was taken in, put out or raised meanwhile has an old record; so has an officer whom somebody has asked, or whose alliance has another friend or foe.
        var isOld = (MyAllianceId(), MyOfficerType()) != (_alliance?.allianceId ?? 0, _alliance?.userOfficerType ?? 0);
        if (hasGetAllianceInfo && (isOld || HasNewApplicants(seed) || HasNewRelations(seed)))
            reqAllianceInfo(() => Tell(Constant.Notice.ALLIANCE_MEMBER_PROMOTE), quiet: true);
    }

    private void Belong(int id, int office)
    {
        if (LeaveBehind(id)) GameMain.Ava.Alliance.Init();      // the same news have told the new one's level
        SetMyAlliance(id, null, office);
    }

    /// <summary>Lets go of what the player had with another alliance than that one, whoever has ended it. False when there was none.</summary>
    private bool LeaveBehind(int next)
    {
        if (MyAllianceId() == 0 || MyAllianceId() == next) return false;
        var player = GameMain.Instance.getSeed();
        if (_Global.INT32(player.At("allianceDiplomacies", "allianceId")) != next) player.Remove("allianceDiplomacies");
        PartFromFriends();
        if (next == 0)
            foreach (var page in MembersPages)
                if (MenuMgr.Instance?.hasMenuByName(page) == true) MenuMgr.Instance.PopMenu(page);
        return true;
    }

    /// <summary>Chat, war and rallies of the alliance are none of his any more.</summary>
    private static void PartFromFriends()
    {
        MenuMgr.Instance?.ClearAllianceChatInfo();
        GameMain.Ava.OnLeaveAlliance();
        RallyController.instance.OnLeaveAlliance();
    }

    private bool HasNewApplicants(HashObject seed) =>
        seed.At("players", "u" + _Global.GetString(Datas.Instance.tvuid()), "applicants") is { } told
        && _Global.GetString(told) != string.Join(',', (_pendingApprovals ?? []).Select(applicant => applicant.userId));

    private bool HasNewRelations(HashObject seed) => seed["allianceDiplomacies"] is { } told
        && !RelationsOf(told).Select(it => (_Global.INT32(it.Other["allianceId"]), it.Status)).SequenceEqual((_dipList ?? []).Select(other => (other.allianceId, other.status)));

    /// <summary>Brings id, name and office in line with the record.</summary>
    public void UpdateMyAllianceDataFromVO()
    {
        if (!hasGetAllianceInfo) return;
        if (_alliance == null) SetMyAlliance(0, null, 0);
        else SetMyAlliance(_alliance.allianceId, _alliance.name, _alliance.userOfficerType);
    }

    public void SetMyAllianceLanguage(int languageId)
    {
        if (_alliance == null) return;
        _alliance.languageId = languageId;
        Tell(Constant.Notice.ALLIANCE_INFO_LOADED);
    }

    public bool hasAllianceInSeed() => _Global.INT32(GameMain.Instance.getSeed().At("allianceDiplomacies", "allianceId")) > 0;

    /// <summary>The name of an office.</summary>
    public static string getPositionStr(int index) => Datas.getArString("allianceTitle.title" + _Global.GetString(index));

    private static void Tell(string notice) => MenuMgr.Instance?.SendNotification(notice, null);
}
