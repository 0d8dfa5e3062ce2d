using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>What the page does with the reports of a march type.</summary>
internal sealed record ReportKind(Action<ReportObj> Fill)
{
    public const int WarScout = 16;

    private static readonly ReportKind Battle = new(page => page.InitAttackReportDisplayData()), Scout = new(page => page.InitScoutReportDisplayData());

    private static readonly Dictionary<int, ReportKind> World = new()
    {
        [MarchType.TRANSPORT] = new(page => page.transportReport()), [MarchType.REASSIGN] = new(page => page.reassignReport()), [MarchType.SCOUT] = Scout,
        [MarchType.ATTACK] = Battle, [MarchType.RAID] = new(page => page.InitRaidReportDisplayData()),
        [MarchType.PVE] = Battle, [MarchType.PVP] = Battle, [MarchType.ALLIANCEBOSS] = Battle,
        [MarchType.RALLY_ATTACK] = Battle, [MarchType.JION_RALLY_ATTACK] = Battle, [MarchType.EMAIL_WORLDBOSS] = Battle, [MarchType.MistExpedition] = Battle,
        [MarchType.COLLECT] = new(page => page.roziriReport()), [MarchType.COLLECT_RESOURCE] = new(page => page.roziriReport()),
    };

    private static readonly Dictionary<int, ReportKind> War = new() { [SharedReport.WarAttack] = Battle, [WarScout] = Scout, [SharedReport.WarRally] = Battle };

    /// <summary>How a report is shown; null when the page tells only where and when. Gatherers who had to fight have a report of a battle.</summary>
    public static ReportKind? Of(int marchType, bool isWar, HashObject body) =>
        IsGathering(marchType) && !isWar && body.Contains("winner") ? Battle : (isWar ? War : World).GetValueOrDefault(marchType);

    public static bool IsGathering(int marchType) => marchType is MarchType.COLLECT or MarchType.COLLECT_RESOURCE;
    public static bool IsRally(int marchType) => marchType is MarchType.RALLY_ATTACK or MarchType.JION_RALLY_ATTACK;
}
