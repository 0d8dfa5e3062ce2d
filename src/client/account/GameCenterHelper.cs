namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The platform's game service.</summary>
public static class GameCenterHelper
{
    public static void Authenticate() { }
    public static void SyncGameCenterAchievement() { }
    public static void SyncGameCenterLeaderBoard() { }
    public static void SetEnable(bool on) { }
    public static void ReportAchievementProgress(string achievementId, double percent) { }
}
