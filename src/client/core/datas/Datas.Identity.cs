namespace Highmarch.Client;

// Who plays: the account, and the values that only this run keeps.
public sealed partial class Datas
{
    /// <summary>The settings by which the server knows the player: without them he begins anew.</summary>
    public static readonly string[] WhoPlays = ["KMAC0", "server_mobileId", GuestId, "tavikid", "access_token", "naid", "gamecenter_playerid_binded", "gamecenter_alias_binded"];

    /// <summary>The device's id from before an account was used on it.</summary>
    private const string GuestId = "guest_mobileId";

    private string become_user_id = "", become_password = "";
    private int picCampRemainTimes, picCampAttackTimes;
    private string tavikGamesLink = "";
    private (string Stored, string Plain) token = ("", "");
    private string CLIENT_PUBLIC_KEY = "null";

    /// <summary>The player's id.</summary>
    public int tvuid() => Store.Get("tvuid", 0);
    public void setTvuid(int id) => Store.Set("tvuid", id);
    public int worldid() => Store.Get("worldid", 0);
    public void setWorldid(int id) => Store.Set("worldid", id);

    /// <summary>The account's id, 0 for a guest.</summary>
    public long getTavikId() => _Global.INT64(Store.Get("tavikid", ""));

    public void setTavikId(long id)
    {
        if (id > 0 && getTavikId() == 0) Store.Set(GuestId, getDeviceInfo().mobileId);
        Store.Set("tavikid", _Global.GetString(id));
        VeskNet.InitKeepbook();
    }

    public string getNaid() => Store.Get("naid", "");
    public void setNaid(string id) => Store.Set("naid", id);
    /// <summary>Lets this client act for the account: never to be logged or reported.</summary>
    public string getAccessToken()
    {
        var stored = Store.Get("access_token", "");
        if (stored == token.Stored) return token.Plain;
        if (stored == "" || TokenSafe.IsSealed(stored)) token = (stored, stored == "" ? "" : TokenSafe.Open(stored));
        else setAccessToken(stored);        // settings of earlier versions hold it in the clear
        return token.Plain;
    }

    public void setAccessToken(string value)
    {
        token = (value == "" ? "" : TokenSafe.Seal(value) ?? "", value);
        Store.Set("access_token", token.Stored);
    }

    public string getEmail() => Store.Get("email", "");
    public void setEmail(string address) => Store.Set("email", address);

    // The game service's player that is signed in on this machine, and the one that belongs to the account.
    public string GetGameCenterPlayerId() => Store.Get("gamecenter_playerid", "");
    public void SetGameCenterPlayerId(string id) => Store.Set("gamecenter_playerid", id);
    public string GetGameCenterAlias() => Store.Get("gamecenter_alias", "");
    public void SetGameCenterAlias(string alias) => Store.Set("gamecenter_alias", alias);
    public string GetGameCenterPlayerId_Binded() => Store.Get("gamecenter_playerid_binded", "");
    public void SetGameCenterPlayerId_Binded(string id) => Store.Set("gamecenter_playerid_binded", id);
    public string GetGameCenterAlias_Binded() => Store.Get("gamecenter_alias_binded", "");
    public void SetGameCenterAlias_Binded(string alias) => Store.Set("gamecenter_alias_binded", alias);

    // Builds for ourselves can play as another player.
    public string GetBecomeUserId() => become_user_id;
    public void SetBecomeUserId(string id) => become_user_id = id;
    public string GetBecomeUserPassword() => become_password;
    public void SetBecomeUserPassword(string password) => become_password = password;
    public bool IsBecomeUser() => become_user_id != "";

    /// <summary>Attacks that are left on high-level camps.</summary>
    public int getPicCampRemainTimes() => picCampRemainTimes;
    public void setPicCampRemainTimes(int times) => picCampRemainTimes = times;
    public void reducePicCampRemainTimes(int times) => picCampRemainTimes -= times;

    /// <summary>Attacks made today, so "reducing" adds to them.</summary>
    public int getPicCampAttackTimes() => picCampAttackTimes;
    public void SetPicCampAttackTimes(int times) => picCampAttackTimes = times;
    public void reducePicCampAttackTimes(int times) => picCampAttackTimes += times;

    public string GetTavikGamesLink() => tavikGamesLink;
    public void SetTavikGamesLink(string link) => tavikGamesLink = link;

    /// <summary>Deciphers this session's map tiles.</summary>
    public string GetDecodeKey() => CLIENT_PUBLIC_KEY;
    public void SetDecodeKey(string key) => CLIENT_PUBLIC_KEY = key;

    /// <summary>Stores the account of a sign-up or log-in reply. Fails without "clientData" and its game-service ids, before anything is stored.</summary>
    public void SaveServerDataForClient(HashObject reply)
    {
        var data = reply["clientData"];
        if (data?["gcuid"] is not { } player || data["gcunick"] is not { } alias) throw new FormatException("The reply tells no account.");
        SetGameCenterPlayerId_Binded(_Global.GetString(player));
        SetGameCenterAlias_Binded(_Global.GetString(alias));
        if (data["naid"] is { } naid) setNaid(_Global.GetString(naid));
        if (data["tavikid"] is { } account) setTavikId(_Global.INT64(account));
        if (data["mobileid"] is { } mobile) SetServerMobileId(_Global.GetString(mobile));
        if (data["email"] is { } email) setEmail(_Global.GetString(email));
    }

    /// <summary>
    /// Whether an answer names the player who asked, or nobody. Only who logs in asks for another identity: what a sign-up tells
    /// unasked would lock the player out of his own city.
    /// </summary>
    internal bool IsMe(HashObject reply)
    {
        return Same("tavikid", getTavikId() is > 0 and var account ? _Global.GetString(account) : "0") && Same("mobileid", getDeviceInfo().mobileId)
            && Same("naid", getNaid()) && Same("gcuid", GetGameCenterPlayerId_Binded());

        bool Same(string name, string mine) => _Global.GetString(reply.At("clientData", name)) is var told && (told == "" || told == mine);
    }

    /// <summary>Forgets the account: the ruler who began on this device plays on.</summary>
    public void BackToGuest()
    {
        var guest = Store.Get(GuestId, "");
        clearClientUserData();
        Store.Set(GuestId, "");
        Store.Set("server_mobileId", guest);        // without one it is made of the installation's id
        deviceInfo = null;
        VeskNet.changeMobileId(getDeviceInfo().mobileId);
    }

    /// <summary>
    /// A friend's realm doesn't know the account that the player has at home, nor the other way round: on each he is asked once, and is whom he chose when he
    /// comes back.
    /// </summary>
    internal static void PlayOn(bool ownRealm)
    {
        var (here, before) = (ownRealm ? "home" : "away", Store.Get("played", "home"));
        if (here == before) return;
        foreach (var key in (string[])["tavikid", "access_token", "naid", "email"])
        {
            Store.Set($"{key}_{before}", Store.Get(key, ""));
            if (Store.Has($"{key}_{here}")) Store.Set(key, Store.Get($"{key}_{here}", ""));
        }
        Store.Set("played", here);
        Store.Flush();
    }

    /// <summary>Forgets the account before another one is used.</summary>
    public void clearClientUserData()
    {
        foreach (var key in (string[])["naid", "tavikid", "email", "gamecenter_playerid", "gamecenter_alias", "gamecenter_playerid_binded", "gamecenter_alias_binded"])
            Store.Set(key, "");
        ForgetDataVersion();
        setTvuid(0);
        SetVipLevelUpFlag1(0);
        SetVipLevelUpFlag2(0);
        ChapterMapController.ClearUnlockMapData();
        init();
    }
}
