using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The alliance's screen.</summary>
public sealed class AllianceMenu : WYXMenu
{
    public AllianceReportTab? tab_report;
}

/// <summary>The alliance's wall and reports.</summary>
public sealed class AllianceReportTab
{
    public AllianceWallCon? wallCon;
}

/// <summary>The alliance's wall.</summary>
public sealed class AllianceWallCon
{
    public void Return() { }
    public void Hide() { }
    public void setMoveSpeed(float keyboardHeight) { }
}

/// <summary>The player's alliance.</summary>
public sealed class Alliance
{
    public static Alliance Instance => Stage.Current.One<Alliance>();

    public void init(HashObject seed) { }
    /// <summary>0 for none.</summary>
    public int MyAllianceId() => _Global.INT32(GameMain.Instance.getSeed().At("player", "allianceId"));
    public void reqAllianceInfo() { }
    public bool hasAllianceInSeed() => _Global.INT32(GameMain.Instance.getSeed().At("allianceDiplomacies", "allianceId")) > 0;
    public void reqAllianceHelp(QueueItem qitem, OkFunc? okFunc) { }
    public void updateSeed(HashObject reply) { }
}

/// <summary>What officers may do.</summary>
public static class AllianceRights
{
    public static void UpdateBySeed(HashObject rights) { }
}

/// <summary>The alliance's emblem.</summary>
public sealed class AllianceEmblemMgr
{
    public void UpdateBySeed(HashObject seed) { }
}

/// <summary>Asks the alliance for help.</summary>
public sealed class AllianceRequestPopup
{
    private int city;

    /// <summary>The city that is to be helped.</summary>
    public static int curCityIdForRequest
    {
        get => Stage.Current.One<AllianceRequestPopup>().city;
        set => Stage.Current.One<AllianceRequestPopup>().city = value;
    }
}
