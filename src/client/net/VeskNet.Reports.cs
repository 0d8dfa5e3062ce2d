namespace Highmarch.Client;

// What the server is told of the client's failures and of its use.
public static partial class VeskNet
{
    /// <summary>Marks a report that was kept from an earlier run.</summary>
    public const string SavedErrorLog = "CLIENT_SAVED_ERROR_LOG";

    private const int LongestMessage = 16 << 10;       // more than a whole kept log

    // A guest is whoever knows the machine's ids, and a message's header holds all of these together.
    private static readonly string[] secrets =
    [
        "access_token", "become_password", "password", "account", "email", "token", "mobileid", "ta_device_id", "veskDevId", "testData", "header",
    ];

    /// <summary>Tells the server of a failure. An exception also ends in the dialog that restarts the game, and silences all that comes after it.</summary>
    public static void reportErrorToServer(string orgUrl, Form? orgForm, string? errorCode, string? errorMsg, bool isException)
    {
        if (errorMsg != null) errorMsg = JSONParseError.Cut(errorMsg);
        if (errorMsg?.Length > LongestMessage) errorMsg = errorMsg[..LongestMessage];       // it may quote a whole reply
        if (isException) LogFailure($"orgUrl:{orgUrl}\nerrorCode:{errorCode}\nerrorMsg:{errorMsg}");
        else if (!State.reportNormalErrorToServer) return;

        if (State.exceptionOccurred || errorMsg == null || orgUrl.EndsWith("clientErrLogs.php", StringComparison.Ordinal)) return;
        if (FTEMgr.Instance is { isFinished: false } && orgUrl.EndsWith("updateSeed.php", StringComparison.Ordinal)) return;
        if (orgUrl.EndsWith("getGameTip.php", StringComparison.Ordinal)) State.exceptionOccurred = false;
        else if (!errorMsg.Contains("Stale touch detected!", StringComparison.Ordinal)) State.exceptionOccurred = isException;

        if (string.IsNullOrEmpty(errorCode)) errorCode = "UNKONWN";
        if (State.baseUrl == "") Datas.Instance.saveErrorLog($"errorCode:{errorCode} Msg:{errorMsg}");
        else SendReport(orgUrl, orgForm == null ? null : WithoutSecrets(orgForm), errorCode, errorMsg);
        if (State.exceptionOccurred) reloadDlg(orgUrl);
    }

    private static void SendReport(string url, string? formText, string code, string message)
    {
        var report = new Form();
        if (url != "") report.Add("url", url);
        if (formText != null) report.Add("form_param", formText);
        report.Add("error_code", code);
        report.Add("error_info", message);
        shortRequest("clientErrLogs.php", report, _ => Datas.Instance.delErroLog(), error =>
            Datas.Instance.saveErrorLog($"Report error to clientErrLogs.php error! msg:{error[0]} errorCode:{error[1]}\n" +
                (url == SavedErrorLog ? "" : $"last URL:{url}\nerrorCode:{code}\nformString:{formText}\nerrorMsg:{message}")));
    }

    private static void LogFailure(string text)
    {
        State.Reporting = true;
        try
        {
            _GlobalLog.LogError(text);
        }
        finally
        {
            State.Reporting = false;
        }
    }

    private static string WithoutSecrets(Form form)
    {
        var shown = new Form();
        foreach (var (name, value) in form) shown.Add(name, Array.IndexOf(secrets, name) < 0 ? value : "");
        return shown.Body;
    }
}
