using System.Globalization;

namespace Highmarch.Client;

// What the player is told of a failure that its caller does not handle.
public static partial class VeskNet
{
    private const int LevelTooLow = 1933;
    /// <summary>Refusals whose whole text is what the server tells.</summary>
    private const int PlainWhy = 103, PlainWhyToo = 223;

    /// <summary>False for requests in the background, whose failures nobody needs to hear of.</summary>
    public static bool needShowNetErrorDlg(string url) => !isItemEndInArray(url, Endpoints.noNetErrorMenuPHP);

    public static void normalErrorDlg(string url, string code, string msg, string feedback)
    {
        if (!needShowNetErrorDlg(url) || localError(code, msg, feedback) is not { } text) return;
        if (Constant.ErrorCode.AsksForNews(RefusalOf(code))) ErrorMgr.Instance.PushError("", text, true, "", SeeWhatCame, SeeWhatCame);
        else ErrorMgr.Instance.PushError("", text);

        static void SeeWhatCame() => GameMain.Instance.invokeUpdateSeedInTime(1);
    }

    /// <summary>The only way on from here is a restart of the game.</summary>
    public static void reloadDlg(string url)
    {
        if (url.EndsWith("clientErrLogs.php", StringComparison.Ordinal)) return;
        _GlobalLog.Log("$$$$ VeskNet.reloadDlg error url : " + url);
        ErrorMgr.Instance.PushError("", Told("Error.Fatal_Error", "The game has to start again."), false, "", RestartGame);
    }

    /// <summary>Offers to send the form again, signed anew.</summary>
    public static void retryDlg(string url, Form form, OkFunc? okFunc, ErrorFunc? errorFunc, bool forceNoConnectMenu)
    {
        OfferRetry(url, () =>
        {
            if (retryForm(NeedDecryption(url), form) is { } again)
            {
                again.Order = form.Order;
                baseRequest(url, again, okFunc, errorFunc, true, forceNoConnectMenu);
            }
            else InvokeErrorFunc(errorFunc, null, NET_ERROR);
        });
    }

    /// <summary>Offers to send the message again.</summary>
    public static void retryDlgForGPB(string url, PBMessage? packet, GpbOk? okFunc, ErrorFunc? errorFunc, bool forceNoConnectMenu) =>
        OfferRetry(url, () => BaseRequestForGPB(url, packet, okFunc, errorFunc, true, forceNoConnectMenu));

    /// <summary>Who lets it be has the state as it is by then.</summary>
    private static void OfferRetry(string url, Action retry)
    {
        GameMain.isUpdateSeed = true;
        if (needShowNetErrorDlg(url))
            ErrorMgr.Instance.PushRetry(Told("Error.Network_error", "The realm does not answer."), Told("FTE.Retry", "Retry"), retry);
    }

    /// <summary>Before any texts are loaded these few must speak all the same: there is no way on without them.</summary>
    private static string Told(string key, string english) => Datas.IsExistString(key) ? Datas.getArString(key) : english;

    /// <summary>What the player reads of an error code. Null while no texts are loaded.</summary>
    public static string? localError(string? errorCode, string? msg, string? feedback)
    {
        if (!Datas.IsStringReady()) return null;
        var text = ErrorText(errorCode, msg, feedback);
        return BuildSetting.DebugMode != 0 ? $"(Code: {errorCode}) {text}" : text;
    }

    /// <summary>What the player reads of what an error callback is told.</summary>
    public static string Why(string[]? told) =>
        ErrorText(told?.ElementAtOrDefault(1), told?.ElementAtOrDefault(0), told?.ElementAtOrDefault(2));

    private static string ErrorText(string? code, string? msg, string? feedback)
    {
        if (code == NET_ERROR) return Datas.getArString("Error.Network_error");
        var key = "Error.err_" + code;
        if (string.IsNullOrEmpty(code) || !Datas.IsExistString(key))
            return BuildSetting.DebugMode != 0 && !string.IsNullOrWhiteSpace(msg) ? "Add new string to arstrings: " + msg : Datas.getArString("Error.err_default");
        var refusal = RefusalOf(code);
        if (refusal == Constant.ErrorCode.Missing) MyItems.Instance.M_bNeedUpdate = true;
        var text = Datas.getArString(key);
        if (string.IsNullOrWhiteSpace(feedback))
            return refusal == LevelTooLow ? Datas.GetFormattedString(key, GameMain.Instance.GetPvpLevelRestrict())
                // Nobody tells what to fill in.
                : text.Contains("%1$s", StringComparison.Ordinal) ? Datas.getArString(refusal == Constant.ErrorCode.Missing ? "Error.err_4z" : "Error.err_default") : text;
        return refusal switch
        {
            Constant.ErrorCode.Missing => Missing(feedback),
            Constant.ErrorCode.NotBefore => Fill(text, _Global.DateTime((long)_Global.parseTime(feedback))),
            PlainWhy or PlainWhyToo => Fill(text, feedback),
            _ => text,
        };
    }

    /// <summary>What there is too little of: its kind, its number and how many are needed.</summary>
    private static string Missing(string feedback) => Shortage.Read(feedback) switch
    {
        (Shortage.Resource, var id, var amount) => Fill(Datas.getArString("Error.err_4"), "resources", Text(amount), Datas.getArString("ResourceName.a" + Text(id))),
        (Shortage.Troops, var id, var amount) =>
            Fill(Datas.getArString("Error.err_4"), "troops", Text(amount), Datas.getArString((TroopRules.IsDefence(id) ? "fortName.f" : "unitName.u") + Text(id))),
        (Shortage.Building, var id, var amount) => Fill(Datas.getArString("Error.err_4b"), Datas.getArString("buildingName.b" + Text(id)), Text(amount)),
        (Shortage.Item, var id, var amount) => Fill(Datas.getArString("Error.err_4c"), Datas.getArString("itemName.i" + Text(id)), Text(amount)),
        _ => Datas.getArString("Error.err_4z"),
    };

    private static string Fill(string text, params ReadOnlySpan<string> values)
    {
        for (var i = 0; i < values.Length; i++)
            text = text.Replace(string.Create(CultureInfo.InvariantCulture, $"%{i + 1}$s"), values[i], StringComparison.Ordinal);
        return text;
    }
}
