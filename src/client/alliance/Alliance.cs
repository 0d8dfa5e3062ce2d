using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The player's alliance.</summary>
public sealed class Alliance
{
    public static Alliance Instance => Stage.Current.One<Alliance>();

    public void init(HashObject seed) { }
    /// <summary>0 for none.</summary>
    public int MyAllianceId() => _Global.INT32(GameMain.Instance.getSeed().At("player", "allianceId"));
    public void reqAllianceInfo() { }
    public bool CanInviteUser(int userId, int allianceId) => false;
    public void DoInviteUser(string userName, int userId) { }
    public bool hasAllianceInSeed() => _Global.INT32(GameMain.Instance.getSeed().At("allianceDiplomacies", "allianceId")) > 0;
    public void reqAllianceHelp(QueueItem qitem, OkFunc? okFunc) => okFunc?.Invoke(new());
    public void updateSeed(HashObject reply) { }
}
