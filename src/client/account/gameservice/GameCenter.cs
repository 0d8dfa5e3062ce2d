/*
 * Passes achievements, scores and the service's own screens to the store the game runs on. Each
 * method picks the way by Store: Apple's service is mostly asked by method name through Ask,
 * Google Play through methods of NativeCaller. A report on Apple first needs the list of known
 * achievements, which is loaded once and kept on the stage. When a store has taken an achievement,
 * the game server is told as well.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The game service itself: each phone's store has its own, and is asked in its own way. A desktop has none.</summary>
public static class GameCenter
{
    /// <summary>
    /// The state sent to the game server, as the text "1".
    /// </summary>
    private const int Told = 1;

    public sealed record Achievement(string Id, bool IsCompleted);

    /// <summary>
    /// Null means that the service has not answered yet. An empty list is an answer, and is not
    /// loaded again.
    /// </summary>
    private sealed class Cache : IKept { public IReadOnlyList<Achievement>? List; }

    /// <summary>What the player has reached, once the service has told it.</summary>
    public static IReadOnlyList<Achievement>? archievements { get => Stage.Current.One<Cache>().List; private set => Stage.Current.One<Cache>().List = value; }

    internal static Datas.AppStore Store => (Datas.AppStore)Datas.GetPlatform();
    private static bool IsApple => Store == Datas.AppStore.ITunes;

    /// <summary>
    /// The method goes by its name as text, so the compiler does not notice when a name or the
    /// order of arguments no longer fits the platform's side.
    /// </summary>
    private static void Ask(string method, params object?[] arguments) => NativeCaller.Platform.Call(nameof(GameCenter), method, arguments);

    public static void Authenticate()
    {
        if (IsApple) NativeCaller.AuthehticatLocalUser();
    }

    public static void ReportAchievementProgress(string id, double progress)
    {
        if (archievements != null) reportAchievementProgressToGameCenter(id, progress);
        else reportAchievementAfterGetAchievements(id, progress);
    }

    /// <summary>
    /// Google Play needs no list and reports at once. Apple reports only in the callback, after the
    /// list has come. With any other store nothing happens.
    /// </summary>
    public static void reportAchievementAfterGetAchievements(string id, double progress)
    {
        if (Store == Datas.AppStore.GooglePlay) reportAchievementProgressToGameCenter(id, progress);
        if (IsApple)
            Ask("LoadAchievements", (Action<IReadOnlyList<Achievement>>)(loaded =>
            {
                // The list must be in place before the report, which looks there for achievements
                // that are already completed.
                archievements = loaded;
                reportAchievementProgressToGameCenter(id, progress);
            }));
    }

    public static void reportAchievementProgressToGameCenter(string id, double progress)
    {
        // What the list shows as completed is sent neither to the store nor to the server again.
        if (achievementCompleted(id)) return;
        // The server hears of it only if Apple's service has taken the report, so a refused one
        // can be sent again later.
        if (IsApple) Ask("ReportProgress", id, progress, (Action<bool>)(taken => { if (taken) reportAchievementStateToGameServer(id, Told); }));
        if (Store != Datas.AppStore.GooglePlay) return;
        NativeCaller.UnlockAchievement(id);
        reportAchievementStateToGameServer(id, Told);
    }

    /// <summary>
    /// False also when there is no list yet or the id is not in it, so in doubt the achievement is
    /// reported.
    /// </summary>
    public static bool achievementCompleted(string id) => archievements?.FirstOrDefault(known => known.Id == id) is { IsCompleted: true };

    /// <summary>Tells the server that an achievement was reported, so that it does not ask for it again.</summary>
    public static void reportAchievementStateToGameServer(string id, int success) => VeskNet.SyncAchievmentStatus(id, _Global.GetString(success));

    public static void ShowAchievementsUI()
    {
        if (IsApple) Ask("ShowAchievements");
        if (Store == Datas.AppStore.GooglePlay) NativeCaller.ShowAchievements();
    }

    public static void ShowLeaderboardUI(Datas.DeviceInfo? deviceInfo)
    {
        // Without device information Apple's leaderboard is not shown, as it decides which of the
        // two screens to open.
        if (IsApple && deviceInfo != null)
        {
            if (deviceInfo.IsSupportGameCenterV6()) NativeCaller.ShowGameCenterLeaderboards();
            else Ask("ShowLeaderboards");
        }
        if (Store == Datas.AppStore.GooglePlay) NativeCaller.ShowLeaderboard();
    }

    public static void ReportScore(long score, string boardId, Action<bool>? callback)
    {
        if (IsApple)
        {
            _GlobalLog.Log($"ReportScore {boardId}: {score}");
            // The score comes first here and the board second; SubmitScore below takes them the
            // other way round.
            Ask("ReportScore", score, boardId);
        }
        else NativeCaller.SubmitScore(boardId, score);
    }

    public static void ShowGameCenterChallengesUI(Datas.DeviceInfo? deviceInfo)
    {
        if (IsApple) NativeCaller.ShowGameCenterChallenges();
    }
}
