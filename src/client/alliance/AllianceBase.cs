namespace Highmarch.Client;

/// <summary>In which alliance the player is, and as what.</summary>
public class AllianceBase
{
    private int _MyAllianceId, _MyOfficerType;
    private string _MyAllianceName = "";
    private bool _MyAllianceDataDirty;
    protected bool _PoachInviteEnable;

    /// <summary>The player's alliance; 0 while he has none.</summary>
    public int MyAllianceId() => _MyAllianceId;

    /// <summary>The name of the player's alliance; "" until it is known.</summary>
    public string MyAllianceName() => _MyAllianceName;

    /// <summary>Whether the alliance is another one, whose name has not come yet.</summary>
    public bool MyAllianceDataDirty() => _MyAllianceDataDirty;

    /// <summary>One of <see cref="Constant.Alliance"/>; 0 without an alliance.</summary>
    public int MyOfficerType() => _MyOfficerType;

    public bool MyIsMVP { get; set; }

    /// <summary>A name is taken over only for the alliance that is known already: a new one is asked for first.</summary>
    public void SetMyAlliance(int Id, string? Name, int OfficerType)
    {
        var other = Id != _MyAllianceId;
        _MyOfficerType = Id == 0 ? 0 : OfficerType;
        if (Id == 0 || other) (_MyAllianceDataDirty, _MyAllianceName) = (Id != 0, "");
        else if (!string.IsNullOrEmpty(Name)) (_MyAllianceDataDirty, _MyAllianceName) = (false, Name);

        var seed = GameMain.Instance.getSeed();
        if (other)
        {
            var player = seed["player"];
            NewSocketNet.Instance.SetSignUpInformation(_Global.INT32(player?["worldId"]), _Global.INT32(player?["userId"]), _Global.GetString(player?["name"]), Id);
            NewSocketNet.Instance.Reconnect();
        }
        _MyAllianceId = Id;
        seed.Make("player", "allianceId").Value = Id;
        // Where and when somebody fights depends on his alliance.
        if (other && GameMain.Ava.Event is { HasSchedule: true } war) war.RequestAvaEvent();
    }

    public void SetMyOfficerType(int OfficerType) => _MyOfficerType = OfficerType;

    public bool IsHaveRights(AllianceRights.RightsType rights) => AllianceRights.IsHaveRights(_MyOfficerType, rights);

    public bool IsChancellor() => _MyOfficerType == Constant.Alliance.Chancellor;

    /// <summary>Whether members of other alliances may be invited.</summary>
    public bool IsPoachInviteEnable() => _PoachInviteEnable;
}
