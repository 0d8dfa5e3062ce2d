using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The way to the game service for all others: nothing happens until the player has signed in there.</summary>
public static class GameCenterHelper
{
    private const double Done = 100;

    private sealed class Switch : IKept { public bool On; }

    /// <summary>Apple's service counts from the moment its player is known to be the ruler's.</summary>
    private static bool gameCenterEnable { get => Stage.Current.One<Switch>().On; set => Stage.Current.One<Switch>().On = value; }

    public static void SetEnable(bool value) => gameCenterEnable = value;

    public static bool isEnabled() => GameCenter.Store switch
    {
        Datas.AppStore.GooglePlay => NativeCaller.IsSignInGameServices(),
        Datas.AppStore.ITunes => gameCenterEnable,
        _ => false,
    };

    public static void Authenticate() => GameCenter.Authenticate();

    public static void ReportAchievementProgress(string id, double progress)
    {
        if (isEnabled()) GameCenter.ReportAchievementProgress(id, progress);
    }

    public static void ShowAchievementsUI()
    {
        if (isEnabled()) GameCenter.ShowAchievementsUI();
    }

    public static void ShowLeaderboardUI()
    {
        if (isEnabled()) GameCenter.ShowLeaderboardUI(Datas.Instance.getDeviceInfo());
    }

    public static void ReportScore(long score, string boardId, Action<bool>? callback)
    {
        if (isEnabled()) GameCenter.ReportScore(score, boardId, callback);
    }

    public static void showChallengeUI()
    {
        if (isEnabled()) GameCenter.ShowGameCenterChallengesUI(Datas.Instance.getDeviceInfo());
    }

    /// <summary>What was reached before the player signed in.</summary>
    public static void SyncGameCenterAchievement()
    {
        SetEnable(true);
        var open = GameMain.Instance.getSeed().At("gameCenter", "unfinishedAchievements");
        for (var i = 0; i < (open?.Table.Count ?? 0); i++) ReportAchievementProgress(_Global.GetString(open![_Global.ap + _Global.GetString(i)]), Done);
    }

    /// <summary>Asks the server, which reckons the scores, and passes them on.</summary>
    public static void SyncGameCenterLeaderBoard()
    {
        if (isEnabled()) VeskNet.reqGameCenterLeaderBoardData(TakeScores, null);
    }

    private static void TakeScores(HashObject reply)
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        foreach (var (board, score) in reply["gc_leaderboard"] ?? []) ReportScore(_Global.INT64(score), board, null);
    }

    /// <summary>Ties the service's player to the ruler. He may belong to another one: then the game begins anew, as that one.</summary>
    /// <param name="callback">Hears whether the game begins anew.</param>
    public static void bindGameCenterId(string playerId, string alias, Action<bool>? callback) => VeskNet.signup(Datas.Instance.worldid(), reply =>
    {
        var player = Datas.Instance;
        var ruler = _Global.INT32(reply["tvuid"]);
        if (ruler != player.tvuid())
        {
            Bind(playerId, alias);
            callback?.Invoke(true);
            GameMain.Instance.restartGame();
            return;
        }
        player.SaveServerDataForClient(reply);
        Bind(playerId, alias);
        player.setTvuid(ruler);
        player.setWorldid(_Global.INT32(reply.At("worldid", "a0")));
        SyncGameCenterAchievement();
        callback?.Invoke(false);
    }, null, playerId, alias);

    private static void Bind(string playerId, string alias)
    {
        Datas.Instance.SetGameCenterPlayerId_Binded(playerId);
        Datas.Instance.SetGameCenterAlias_Binded(alias);
    }

    public static void switchGuestAccount(Action<bool>? callback)
    {
        Datas.Instance.clearClientUserData();
        callback?.Invoke(true);
        GameMain.Instance.restartGame();
    }

    public static void switchGameCenterAccount(string playerId, string alias, Action<bool>? callback)
    {
        Datas.Instance.clearClientUserData();
        Datas.Instance.SetGameCenterPlayerId(playerId);
        Datas.Instance.SetGameCenterAlias(alias);
        Bind(playerId, alias);
        callback?.Invoke(true);
        GameMain.Instance.restartGame();
    }
}
