namespace Highmarch.Client;

// The platform's game service: whoever is signed in there can be bound to the player's account.
public sealed partial class GameMain
{
    private const int MostNotices = 3;

    private bool GameServiceIsOpen => _Global.INT32(seed.At("serverSetting", "gameCenterBindOpen")) == 1;

    public void GameCenterAuthor()
    {
        if (GameServiceIsOpen) GameCenterHelper.Authenticate();
    }

    public void GameCenter_AuthERROR(string error)
    {
        GameCenterHelper.SetEnable(false);
        _GlobalLog.Log("GameCenter_AuthERROR");
        KeepGamePlayer("", "");
    }

    /// <summary>Somebody signed in: his id and name, on a line each.</summary>
    public void GameCenter_AuthSuccess(string success)
    {
        if (NewFteMgr.Instance.IsForbidMenuEvent || !bCanGCAuth || !GameServiceIsOpen) return;
        _GlobalLog.Log("GameCenter_AuthSuccess");
        if (success.Split('\n', 2) is not [var id, var alias]) return;
        var before = Datas.Instance.GetGameCenterPlayerId();
        KeepGamePlayer(id, alias);
        if (id == Datas.Instance.GetGameCenterPlayerId_Binded())
        {
            if (alias != Datas.Instance.GetGameCenterAlias_Binded()) Datas.Instance.SetGameCenterAlias_Binded(alias);
            GameCenterHelper.SyncGameCenterAchievement();
            return;
        }
        GameCenterHelper.SetEnable(false);
        if (MayAskToBind(id != before)) CheckGameCenterIdForBind(null, id, alias);
    }

    private static void KeepGamePlayer(string id, string alias)
    {
        Datas.Instance.SetGameCenterPlayerId(id);
        Datas.Instance.SetGameCenterAlias(alias);
        MenuMgr.Instance.sendNotification("gamecenter_id_changed", null);
    }

    /// <summary>Whether the player is asked today to bind his account: at most once a day, and three times for each that signs in.</summary>
    private static bool MayAskToBind(bool isNew)
    {
        const string Count = "gamecenter_bind_notice_count";
        if (isNew)
        {
            Store.Set(Count, 0);
            Store.Set(Today, 0);
        }
        var asked = Store.Get(Count, 0);
        if (asked >= MostNotices || Store.Get(Today, 0) == 1) return false;
        Store.Set(Today, 1);
        Store.Set(Count, asked + 1);
        return true;
    }

    /// <summary>Binding is offered on the account's own page; here nothing is asked.</summary>
    public void CheckGameCenterIdForBind(Action? callback, string playerIdAuth, string aliasAuth) { }
}
