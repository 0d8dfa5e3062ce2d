namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The alliance's wall and reports.</summary>
public sealed class AllianceReportTab
{
    public AllianceWallCon? wallCon;
}
