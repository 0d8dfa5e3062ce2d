using System.Collections;

namespace Highmarch.Client;

// Inviting others, and answering who invites.
public sealed partial class Alliance
{
    /// <summary>The kind of letter that is an invitation.</summary>
    private const int InviteMail = 1;

    public bool CanInviteUser(int UserId, int UserAllianceId) =>
        IsHaveRights(AllianceRights.RightsType.InvitingMember) && UserAllianceId != MyAllianceId() && (UserAllianceId == 0 || IsPoachInviteEnable());

    /// <summary>Opens a letter to him, once the alliance's name is known.</summary>
    public void DoInviteUser(string name, int UserId)
    {
        if (MyAllianceDataDirty()) reqAllianceInfo(() => RealInviteUser(name, UserId));
        else RealInviteUser(name, UserId);
    }

    private void RealInviteUser(string name, int UserId)
    {
        if (!IsHaveRights(AllianceRights.RightsType.InvitingMember))
        {
            ErrorMgr.Instance.PushError("", Datas.getArString("Alliance.InvitePermissions"));
            return;
        }
        Message.Write(new(name, $"{Datas.getArString("Alliance.InviteSubject")} {MyAllianceName()}", $"{Datas.getArString("Alliance.InviteBody")} {MyAllianceName()}")
        {
            Title = Datas.getArString("Alliance.InviteTitle"), IsFixed = true, Type = InviteMail,
            Param = new() { ["userName"] = name, ["userId"] = UserId, ["allianceVO"] = _alliance, ["type"] = GetInviteEmailType() },
        });
    }

    public static int GetInviteEmailType() => InviteMail;

    /// <summary>Sends the letter, headed by what the alliance is.</summary>
    public void SendInvite(string to, string subject, string message, Action<HashObject>? resultFunc, Hashtable param)
    {
        if (param["allianceVO"] is not AllianceVO alliance) return;
        string[] lines =
        [
            Datas.getArString("Alliance.InviteReceived") + alliance.name,
            Datas.getArString("Alliance.InviteRegent") + alliance.leaderName,
            Datas.getArString("Alliance.InviteRank") + _Global.GetString(alliance.ranking),
            Datas.getArString("Alliance.InviteMight") + _Global.NumFormat(alliance.might),
            message,
        ];
        VeskNet.AllianceSendInvite(_Global.GetString(param["userId"]), to, subject, string.Join("\r\n", lines), alliance.allianceId, reply => resultFunc?.Invoke(reply));
    }

    /// <summary>Joins who invites. What he says to his alliance from now on is heard by the new one, so his screens must know it.</summary>
    public void DoAccept(int UserId, int AllianceId, Action<HashObject>? OnOk) => VeskNet.AllianceAnswerInvite("accept", UserId, AllianceId, reply =>
    {
        OnOk?.Invoke(reply);
        UpdateSeed.Instance.update_seed_ajax_Force();
    });

    public void DoRefuse(int UserId, int AllianceId) => VeskNet.AllianceAnswerInvite("refuse", UserId, AllianceId, null);
}
