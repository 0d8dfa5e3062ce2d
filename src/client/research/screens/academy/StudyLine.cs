namespace Highmarch.Client;

/// <summary>What list and page of the academy know alike of a line.</summary>
internal static class StudyLine
{
    private const int AcademyForStealth = 11;

    public static bool IsAtTop(TechVO row) => row.level >= ResearchRules.Top(row.tid);

    public static string Title(TechVO row) => _Global.WithLevel(row.name, row.level);

    /// <summary>Something else than resources is missing. The last level of stealth waits for its academy.</summary>
    public static bool IsLocked(TechVO row) => row is { tid: Constant.Research.STEALTH, level: AcademyForStealth - 1 }
        ? Building.Instance.getMaxLevelForType(Constant.Building.ACADEMY, GameMain.Instance.getCurCityId()) < AcademyForStealth
        : !IsAtTop(row) && !row.req_ok && !Utility.Instance.checkInstantRequire(row.requirements);
}
