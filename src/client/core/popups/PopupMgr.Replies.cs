namespace Highmarch.Client;

// The marks of the replies.
public sealed partial class PopupMgr
{
    private const string POINT_BANUSER = "banned", POINT_MESSAGE = "broadcast", POINT_UPGRADE_VERSION = "version", POINT_UPGRADE_URL = "url", POINT_UPGRADE_FLAG = "upgrade_flag";

    private bool asksForMessage;

    /// <summary>Looks for the marks; true when one took over and the caller of the request gets no answer.</summary>
    public bool checkPointOfSeed(string url, HashObject reply)
    {
        if (curWindowInfor is { priority: PRIORITY_1 } || m_bMaintanceFlag) m_bCanOpen = false;
        if (reply[POINT_BANUSER] is { } banned) return TakeOver(new() { { "type", BAN_USER }, { "endtime", _Global.GetString(banned) } });
        if (reply[MAINTENCE] is { } maintenance)
        {
            m_bMaintanceFlag = true;
            if (reply["worldid"] is { } worlds) MaintenanceChat.getInstance().setWorldId((int)Number(worlds["a0"]));
            return TakeOver(new() { { "type", MAINTENCE }, { "endtime", _Global.GetString(maintenance) } });
        }
        switch (Number(reply[POINT_UPGRADE_FLAG]))
        {
            case UPDATE_STATE_FORCE: return TakeOver(Update(HARD_UPDATE, reply));
            case UPDATE_STATE_MAY when !hasShowNormalUpdateMenu:
                if (url.EndsWith("getServerTime.php", StringComparison.Ordinal)) return false;
                hasShowNormalUpdateMenu = true;
                popupStack.Enqueue(parseDataFromServer(Update(NORMAL_UPDATE, reply))!);
                break;
        }
        if (Number(reply[POINT_MESSAGE]) is not 0 and var message && message != localMessageID) getMessage();
        return false;
    }

    private static HashObject Update(string type, HashObject reply) =>
        new() { { "type", type }, { "version", _Global.GetString(reply[POINT_UPGRADE_VERSION]) }, { "url", _Global.GetString(reply[POINT_UPGRADE_URL]) } };

    /// <summary>Takes the place of all that is shown or waits.</summary>
    private bool TakeOver(HashObject node)
    {
        popupStack.Clear();
        forceCloseCurWindow();
        openNow(parseDataFromServer(node)!);
        return true;
    }

    /// <summary>Null for a kind that this version does not know. What locks the game does so only when it tells a way out: an end, or a page.</summary>
    public PopupInfor? parseDataFromServer(HashObject data)
    {
        var type = _Global.GetString(data["type"]);
        PopupInfor? infor = type switch
        {
            BAN_USER or MAINTENCE => new() { type = type, priority = PRIORITY_1, endTime = Number(data["endtime"]) },
            HARD_UPDATE or NORMAL_UPDATE => new()
            {
                type = type, priority = type == HARD_UPDATE ? PRIORITY_1 : PRIORITY_2, URL = _Global.GetString(data["url"]), version = _Global.GetString(data["version"]),
            },
            MESSAGE => new() { type = type, priority = PRIORITY_2, id = (int)Number(data["messageId"]), message = _Global.GetString(data["message"]) },
            _ => null,
        };
        infor?.locks = type switch
        {
            BAN_USER => infor.endTime > Now,
            HARD_UPDATE => Uri.TryCreate(infor.URL, UriKind.Absolute, out var page) && page.Scheme is "http" or "https",
            _ => false,
        };
        if (infor is { locks: true }) isLockScreen = true;
        return infor;
    }

    /// <summary>The very first answer may tell of a ban, and no time.</summary>
    private static long Now => GameMain.unixtime == 0 ? DateTimeOffset.UtcNow.ToUnixTimeSeconds() : GameMain.unixtime;

    /// <summary>A mark that makes no sense must not cost the reply that bears it: it reads as 0.</summary>
    private static long Number(object? mark) => _Global.DOULBE64(mark) is > -1e12 and < 1e12 and var number ? (long)number : 0;

    /// <summary>Fetches the news that a reply has announced; many replies in a row announce the same.</summary>
    public void getMessage()
    {
        if (asksForMessage) return;
        asksForMessage = true;
        VeskNet.reqPopupMessage(null!, reply =>
        {
            asksForMessage = false;
            var id = _Global.INT32(reply["messageId"]);
            if (reply.At("message", _Global.GetString(id)) is not { } message) return;
            localMessageID = id;
            saveMesId(id);
            if (parseDataFromServer(message) is { } infor) popupStack.Enqueue(infor);
        }, _ => asksForMessage = false);
    }
}
