namespace Highmarch.Client;

/// <summary>The platform's game service, where the player has signed in to one: his achievements, and the scores that the server tells. A desktop has none.</summary>
public static class GameCenterHelper
{
    private const int Done = 100, Told = 1;

    private static bool isEnabled() => NativeCaller.IsSignInGameServices();

    /// <summary>Only one platform waits for this; the other one tells by itself whether somebody is signed in.</summary>
    public static void SetEnable(bool on) { }

    public static void Authenticate() => NativeCaller.AuthehticatLocalUser();

    /// <summary>The server hears of it, too, and does not ask for it again.</summary>
    public static void ReportAchievementProgress(string achievementId, double percent)
    {
        if (!isEnabled()) return;
        NativeCaller.UnlockAchievement(achievementId);
        VeskNet.SyncAchievmentStatus(achievementId, _Global.GetString(Told));
    }

    public static void ShowAchievementsUI()
    {
        if (isEnabled()) NativeCaller.ShowAchievements();
    }

    public static void ShowLeaderboardUI()
    {
        if (isEnabled()) NativeCaller.ShowLeaderboard();
    }

    public static void SyncGameCenterAchievement()
    {
        foreach (var (_, achievement) in GameMain.Instance.getSeed().At("gameCenter", "unfinishedAchievements") ?? []) ReportAchievementProgress(_Global.GetString(achievement), Done);
    }

    public static void SyncGameCenterLeaderBoard()
    {
        if (!isEnabled()) return;
        VeskNet.reqGameCenterLeaderBoardData(reply =>
        {
            if (!_Global.GetBoolean(reply["ok"])) return;
            foreach (var (board, score) in reply["gc_leaderboard"] ?? []) NativeCaller.SubmitScore(board, _Global.INT64(score));
        }, null);
    }
}
