namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The alliance's screen.</summary>
public sealed class AllianceMenu : WYXMenu
{
    public AllianceReportTab? tab_report;
}
