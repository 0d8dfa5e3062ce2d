namespace Highmarch.Client;

// One reader and one writer for each setting; all are written at once.
public sealed partial class Datas
{
    internal const float DefaultScale = 14;

    private int? ScenceLevel;

    /// <summary>The scene to start in: 2 city, 3 fields, 4 world map.</summary>
    public int scencelevel() => ScenceLevel ?? Store.Get("scenceLevel", 2);

    public void setScenceLevel(int level)
    {
        Store.Set("scenceLevel", level);
        ScenceLevel = null;
    }

    public void setScenceLevelWithOutSave(int level) => ScenceLevel = level;

    public float getCityScale() => Store.Get("cityScale", DefaultScale);
    public void setCityScale(float scale) => Store.Set("cityScale", scale);
    public float getFieldScale() => Store.Get("fieldScale", DefaultScale);
    public void setFieldScale(float scale) => Store.Set("fieldScale", scale);

    /// <summary>1: the player wants push notifications.</summary>
    public int getPushNotification() => Store.Get("PushNotification", 1);
    public void setPushNotification(int on) => Store.Set("PushNotification", on);

    public int getGameTheme() => Store.Get("GAMETHEME", 1);
    public void setGameTheme(int theme) => Store.Set("GAMETHEME", theme);

    public int getGameLanguage() => Store.Get("language", LocaleUtil.defaultID);
    /// <summary>The texts of the new language are loaded at the next start.</summary>
    public void setGameLanguage(int id) => Store.Set("language", id);
    public string getGameLanguageAb() => LocaleUtil.getInstance().getLang(getGameLanguage()).fileName;
    /// <summary>The file code of the language in which the game started: "en".</summary>
    public string GetLanguageAb() => gameLanguageAb;

    // Times are ticks of the device's clock.
    public long getLoginTime() => _Global.INT64(Store.Get("loginTime", "0"));
    public void setLoginTime(long time) => Store.Set("loginTime", _Global.GetString(time));
    public void setFteEndTime(long time) => Store.Set("fteend_time", _Global.GetString(time));
    public long getLastTavikIdTime() => _Global.INT64(Store.Get("lasttavikid_time", "0"));
    public void setLastTavikIdTime(long time) => Store.Set("lasttavikid_time", _Global.GetString(time));
    public long LastTimeToShowPaymentOffer
    {
        get => _Global.INT64(Store.Get("LastTimeToShowPaymentOffer", "0"));
        set => Store.Set("LastTimeToShowPaymentOffer", _Global.GetString(value));
    }

    /// <summary>Starts since the last completed log-in.</summary>
    public int getLoginCnt() => Store.Get("loginCnt", 0);
    public void setLoginCnt(int count) => Store.Set("loginCnt", count);
    /// <summary>How often the game was started or resumed.</summary>
    public int getSessionCnt() => Store.Get("sessionCnt", 0);
    public void setSessionCnt(int count) => Store.Set("sessionCnt", count);
    public int getShareCnt() => Store.Get("shareCnt", 0);
    public void setShareCnt(int count) => Store.Set("shareCnt", count);
    public int getLastShareSessions() => Store.Get("lastShareInWhichSessions", 0);
    public void setLastShareSessions(int session) => Store.Set("lastShareInWhichSessions", session);
    public int getLast2ShareSessions() => Store.Get("last2ShareInWhichSessions", 0);
    public void setLast2ShareSessions(int session) => Store.Set("last2ShareInWhichSessions", session);
    public int getLast3ShareSessions() => Store.Get("last3ShareInWhichSessions", 0);
    public void setLast3ShareSessions(int session) => Store.Set("last3ShareInWhichSessions", session);
    public int getLastPopupShareSession() => Store.Get("lastPopupShareSession", 0);
    public void setLastPopupShareSession(int session) => Store.Set("lastPopupShareSession", session);
    public int getPopupShareMenuInterval() => Store.Get("popupShareMenuInterval", 0);
    public void setPopupShareMenuInterval(int sessions) => Store.Set("popupShareMenuInterval", sessions);

    /// <summary>JSON text of the troops last chosen for the castle's defence.</summary>
    public string? LastSelectedDefenseTroopsData
    {
        get => Store.Get("LastSelectedDefenseTroops", "{}");
        set => Store.Set("LastSelectedDefenseTroops", string.IsNullOrEmpty(value) ? "{}" : value);
    }

    public int getCityId() => Store.Get("cityid", 0);
    public void saveCityId(int id) => Store.Set("cityid", id);
    /// <summary>The last city of the player's list.</summary>
    public int getHospitalCityId() => Store.Get("Hospitalcityid", 0);
    public void saceHospitalCityId(int id) => Store.Set("Hospitalcityid", id);

    // Set when the VIP level has risen, until the player has looked at it.
    public int GetVipLevelUpFlag1() => Store.Get("VipLevelUpFlag1", 0);
    public void SetVipLevelUpFlag1(int flag) => Store.Set("VipLevelUpFlag1", flag);
    public int GetVipLevelUpFlag2() => Store.Get("VipLevelUpFlag2", 0);
    public void SetVipLevelUpFlag2(int flag) => Store.Set("VipLevelUpFlag2", flag);

    // The last loading step that was reported, for the device and for the player.
    public int getMobileLoadBI() => Store.Get("LOADING_MOBILE_BI", 0);
    public void setMobileLoadBI(int step) => Store.Set("LOADING_MOBILE_BI", step);
    public int getUserLoadBI() => Store.Get($"U_{tvuid()}_W_{worldid()}_BI", 0);
    public void setUserLoadBI(int step) => Store.Set($"U_{tvuid()}_W_{worldid()}_BI", step);

    public int GetPlayerCurrentLevel() => Store.Get("wyx_local_player_current_level_" + worldid(), 1);
    public void SetPlayerCurrentLevel(int level) => Store.Set("wyx_local_player_current_level_" + worldid(), level);
    /// <summary>True until the first purchase.</summary>
    public bool GetPlayerisFirstBuyState() => Store.Get("wyx_local_player_is_first_buy_state", 1) == 1;
    public void SetPlayerFirstBuyState(int state) => Store.Set("wyx_local_player_is_first_buy_state", state);

    /// <summary>Milliseconds since 1970 of the log-in that counts for the returning player's event.</summary>
    public void SetNewLoginTime(long time) => Store.Set("wyx_new_Login_time_" + tvuid(), _Global.GetString(time));

    /// <summary>Whether the date lies on a later day than that log-in, both in UTC.</summary>
    public bool IsOnpenNewReacllEventMenu(DateTime date) =>
        DateTime.UnixEpoch.AddMilliseconds(_Global.INT64(Store.Get("wyx_new_Login_time_" + tvuid(), "0"))).Date < date.Date;
}
