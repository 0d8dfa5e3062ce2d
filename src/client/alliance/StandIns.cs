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
