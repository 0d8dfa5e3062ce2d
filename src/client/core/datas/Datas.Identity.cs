namespace Highmarch.Client;

// Who plays: the account, and the values that only this run keeps.
public sealed partial class Datas
{
    /// <summary>The settings by which a realm knows the player, each of them on each realm: without them he begins anew.</summary>
    public static readonly string[] WhoPlays = ["KMAC0", ServerId, GuestId, Account, Token, "naid", "gamecenter_playerid_binded", "gamecenter_alias_binded", Email, OldPlace];

    /// <summary>The device's id from before an account was used on it.</summary>
    private const string GuestId = "guest_mobileId";
    private const string ServerId = "server_mobileId", Account = "tavikid", Token = "access_token", Email = "email";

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
    public long getTavikId() => _Global.INT64(Here(Account));

    public void setTavikId(long id)
    {
        if (id > 0 && getTavikId() == 0) KeepHere(GuestId, getDeviceInfo().mobileId);
        KeepHere(Account, _Global.GetString(id));
        VeskNet.InitKeepbook();
    }

    public string getNaid() => Here("naid");
    public void setNaid(string id) => KeepHere("naid", id);
    /// <summary>Lets this client act for the account: never to be logged or reported.</summary>
    public string getAccessToken()
    {
        var stored = Here(Token);
        if (stored == token.Stored) return token.Plain;
        if (stored == "" || TokenSafe.IsSealed(stored)) token = (stored, stored == "" ? "" : TokenSafe.Open(stored));
        else setAccessToken(stored);        // settings of earlier versions hold it in the clear
        return token.Plain;
    }

    public void setAccessToken(string value)
    {
        token = (value == "" ? "" : TokenSafe.Seal(value) ?? "", value);
        KeepHere(Token, token.Stored);
    }

    public string getEmail() => Here(Email);
    public void setEmail(string address)
    {
        KeepHere(Email, address);
        if (Connection.Instance.Place != "" && address != "") Store.Set(LastAway, address);
    }

    // The game service's player that is signed in on this machine, and the one that belongs to the account.
    public string GetGameCenterPlayerId() => Store.Get("gamecenter_playerid", "");
    public void SetGameCenterPlayerId(string id) => Store.Set("gamecenter_playerid", id);
    public string GetGameCenterAlias() => Store.Get("gamecenter_alias", "");
    public void SetGameCenterAlias(string alias) => Store.Set("gamecenter_alias", alias);
    public string GetGameCenterPlayerId_Binded() => Here("gamecenter_playerid_binded");
    public void SetGameCenterPlayerId_Binded(string id) => KeepHere("gamecenter_playerid_binded", id);
    public string GetGameCenterAlias_Binded() => Here("gamecenter_alias_binded");
    public void SetGameCenterAlias_Binded(string alias) => KeepHere("gamecenter_alias_binded", alias);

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
        if (getTavikId() == 0) return;
        var guest = Here(GuestId);
        clearClientUserData();
        setAccessToken("");
        KeepHere(GuestId, "");
        KeepHere(ServerId, guest);          // without one it is made of the installation's id
        deviceInfo = null;
        VeskNet.changeMobileId(getDeviceInfo().mobileId);
    }

    /// <summary>Forgets the account before another one is used.</summary>
    public void clearClientUserData()
    {
        foreach (var key in (string[])["naid", Account, Email, "gamecenter_playerid_binded", "gamecenter_alias_binded"]) KeepHere(key, "");
        SetGameCenterPlayerId("");
        SetGameCenterAlias("");
        ForgetDataVersion();
        setTvuid(0);
        SetVipLevelUpFlag1(0);
        SetVipLevelUpFlag2(0);
        ChapterMapController.ClearUnlockMapData();
        init();
    }
}
