using Highmarch.Engine;

namespace Highmarch.Client;

// Server time and sign-up. Whatever fails here can only be tried again; who is refused as a newcomer may have an account.
public sealed partial class GameMain
{
    private const int NoWorld = -1;

    private string? raterUrl;

    /// <summary>The server's date at the last answer that told it.</summary>
    public DateTime currentGameDate { get; private set; }

    /// <summary>The map's replies bear the session's own cipher.</summary>
    public bool encrypt;

    private void firstGetServerTimeOk(HashObject reply)
    {
        if (reply["subDomain"] is { } subDomain && reply["mainDomain"] is { } mainDomain)
            VeskNet.initByServerSetting(_Global.GetString(subDomain), _Global.GetString(mainDomain));
        if (Datas.Instance.getMobileLoadBI() <= 10001000)
        {
            VeskNet.SendPreLoadBI(100, 0, 100, 10001001);
            Datas.Instance.setMobileLoadBI(10001001);
        }
        raterUrl = reply["irateurl"] is { } url ? _Global.GetString(url) : null;
        ParticalEffectMgr.getInstance().setFireworkStartTime(_Global.INT64(reply["fireworkTime"]));
        if (_Global.INT32(reply["gameConfigStatus"]) != 0)
            LocaleUtil.getInstance().UpdateConfigFileFromURL(reply["gameConfigDownloadUrl"]?.Value as string, reply["gameConfigVersion"]?.Value as string);

        var analytics = AnalyticsManager.Instance;
        analytics.CalibrateTime((long)(_Global.parseTime(reply["restime"]) * 1000));
        analytics.ClearAccountID();
        analytics.ClearSuperProperties();
        analytics.SetDistinctID(Datas.Instance.GetTADeviceId());
        currentGameDate = Date(reply["gameNumber"]);
        analytics.TrackFirstEvent("device_activate", Datas.Instance.GetTADeviceId(), new() { ["device_activate_time"] = currentGameDate });
        Run(OrRetry(serverTimeOk(reply), AskServerTime));
    }

    private void firstGetServerTimeError(string[] errors) => retryDlg(errors, AskServerTime);

    private IEnumerator<Wait?> serverTimeOk(HashObject reply)
    {
        if (reply["gameNumber"] is { } told) currentGameDate = Date(told);
        AnalyticsManager.Instance.TrackFirstEvent("device_activate", new() { ["device_activate_time"] = currentGameDate });
        loading?.setLoadPercent(70);
        yield return null;

        TakeTime(reply);
        GameRun.Current.timeKind = _Global.GetString(reply["timekind"]);
        VeskNet.initGameNumber(_Global.INT64(reply["gameNumber"]));
        if (Datas.Instance.getMobileLoadBI() <= 10001001)
        {
            VeskNet.SendBI(100, 100, 10001002);
            Datas.Instance.setMobileLoadBI(10001002);
        }
        if (reply["pKey"] is { } key)
        {
            var digits = VeskNet.getMD5Hash(_Global.GetString(key)).ToCharArray();
            Array.Reverse(digits);
            Datas.Instance.SetDecodeKey(new(digits));
            encrypt = _Global.GetBoolean(reply["encrypt"]);
        }
        if (Datas.MayBeKnownAs != "") AskForAccount();
        else Signup();
    }

    /// <summary>Else whoever has an account on this realm, and comes to it by another address, would begin anew.</summary>
    private void AskForAccount() => ErrorMgr.Instance.PushChoice(Known("Login.HasAccount") ?? "Do you have an account on this realm?",
        Known("Settings.ContinueAsGuest") ?? "Play as a guest", Signup, Known("Settings.Login") ?? "Log in", VeskNet.LogIn);

    /// <summary>Signs this device up, or in again.</summary>
    public void Signup() => VeskNet.signup(NoWorld, signupOk, signupError);

    private void signupOk(HashObject reply)
    {
        NativeCaller.ZornLogin(_Global.GetString(reply["tvuid"]), "");
        Run(OrRetry(afterSignup(reply), Signup));
    }

    /// <summary>Whoever has an account needs no place among the newcomers, also while none are let in.</summary>
    private void signupError(string[] errors)
    {
        var (message, code, feedback) = (errors.ElementAtOrDefault(0), errors.ElementAtOrDefault(1), errors.ElementAtOrDefault(2));
        var refusal = VeskNet.RefusalOf(code);
        if (refusal == 0 || Datas.Instance.getTavikId() > 0)
        {
            retryDlg(errors, Signup);
            return;
        }
        const int restOfMinute = 59;
        var why = refusal == Constant.ErrorCode.NotBefore && _Global.INT64(feedback) is > 0 and var from && Known("Login.NoNewcomers") != null
            ? Datas.GetFormattedString("Login.NoNewcomers", _Global.HourTime24WithoutSecond(from + restOfMinute)) : VeskNet.localError(code, message, feedback);
        ErrorMgr.Instance.PushChoice(why ?? "The realm takes no new rulers now.", Known("FTE.Retry") ?? "Retry", Signup, Known("Settings.Login") ?? "Log in", VeskNet.LogIn);
    }

    private void retryDlg(string[] errors, Action retry) => retryDlg(errors.ElementAtOrDefault(0) ?? "", errors.ElementAtOrDefault(1) ?? "", retry);

    /// <summary>The start can't go on without the answer: the only button asks for it again.</summary>
    private static void retryDlg(string message, string code, Action retry)
    {
        // A first start may have no texts yet, but a way on it must have.
        var text = code == VeskNet.NET_ERROR ? Known("Error.Network_error") : VeskNet.localError(code, message, null);
        ErrorMgr.Instance.PushError("", string.IsNullOrEmpty(text) ? "The realm does not answer." : text, false, Known("FTE.Retry") ?? "Retry", retry);
    }

    private static string? Known(string key) => Datas.IsExistString(key) ? Datas.getArString(key) : null;

    /// <summary>Runs steps of the start. When one fails on what the server told, the player can ask the server again.</summary>
    private static IEnumerator<Wait?> OrRetry(IEnumerator<Wait?> steps, Action retry)
    {
        using (steps)
            while (true)
            {
                try
                {
                    if (!steps.MoveNext()) yield break;
                }
                catch (Exception e)
                {
                    Stage.Current.Report(e);
                    retryDlg(e.Message, VeskNet.NET_ERROR, retry);
                    yield break;
                }
                yield return steps.Current;
            }
    }

    /// <summary>A moment that the server tells in milliseconds since 1970; this device's own where it tells none.</summary>
    private static DateTime Date(HashObject? milliseconds) =>
        _Global.INT64(milliseconds) is not 0 and var told ? DateTime.UnixEpoch.AddMilliseconds(told) : DateTime.UtcNow;
}
