using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// Who gets a reply.
public static partial class VeskNet
{
    private const string LoginMenu = "LoginMenu";

    /// <summary>Gives a good reply to the ok callback, a refusal to the error callback or, without one, to the player.</summary>
    public static void okFuncWrapper(string url, Form? form, HashObject? result, OkFunc okFunc, ErrorFunc? errorFunc)
    {
        if (result?["ok"] is not { } ok) throw new FormatException("The reply does not tell whether the request went well.");
        if (_Global.GetBoolean(ok))
        {
            var owned = result["owned"];
            result.Remove("owned");
            HandOver(url, result["updateSeed"], () => okFunc(result));
            Owned.Instance.Take(owned);
            return;
        }
        if (url.EndsWith("payments.php", StringComparison.Ordinal)) netBlock = false;
        var code = result["error_code"] is { } told ? _Global.GetString(told) : "UNKNOWN";
        Refuse(url, form, result["msg"]?.Value as string ?? "", code, _Global.GetString(result["feedback"]), errorFunc, Endpoints.Accounts);
    }

    /// <summary>
    /// While the player plays, a caller that fails over his answer costs only what he did with it: the state is fetched anew. During the start there is no
    /// game without it, and chats hear of it themselves.
    /// </summary>
    /// <param name="figures">What it tells of the player's cities. News and the whole state are taken by themselves, in their order.</param>
    private static void HandOver(string url, HashObject? figures, Action take)
    {
        try
        {
            Owned.Instance.HandOver(isItemEndInArray(url, Endpoints.State) ? null : figures, take);
        }
        catch (Exception e) when (GameMain.IsPlaying && !isItemEndInArray(url, Endpoints.Forgiving))
        {
            GameMain.isUpdateSeed = true;
            Stage.Current.Report(e);
        }
    }

    /// <summary>Why a request was refused, as <see cref="Constant.ErrorCode"/> names it. 0 where no server has refused it.</summary>
    public static int RefusalOf(string? code) => int.TryParse(code, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>What both roads do with a refusal. The endpoints that may hear of a lost account are told.</summary>
    private static void Refuse(string url, Form? form, string message, string code, string feedback, ErrorFunc? errorFunc, string[] accounts)
    {
        var number = RefusalOf(code);
        if (Constant.ErrorCode.AsksWhoPlays(number) && Datas.Instance.getTavikId() > 0 && !isItemEndInArray(url, accounts))
        {
            AskWhoPlays(code, message);
            reportErrorToServer(url, form, code, message, false);
            return;
        }
        if (number == Constant.ErrorCode.PasswordChanged && Datas.Instance.getTavikId() > 0)
        {
            if (!MenuMgr.Instance.hasMenuByName("PasswordChange")) GameMain.Instance.AccountUpdate("");
            InvokeErrorFunc(errorFunc, message, code, feedback);
            reportErrorToServer(url, form, code, message, false);
            return;
        }
        if (number is Constant.ErrorCode.Over or Constant.ErrorCode.MarchIsSooner) GameMain.isUpdateSeed = true;
        if (errorFunc != null) InvokeErrorFunc(errorFunc, message, code, feedback);
        else if (number == Constant.ErrorCode.Reload) reloadDlg(url);
        else if (number != Constant.ErrorCode.WantsPuzzle) normalErrorDlg(url, code, message, feedback);
        reportErrorToServer(url, form, code, message, false);
        if (number == Constant.ErrorCode.WantsPuzzle && !PveController.Instance.isVerifing) PveController.Instance.ReqVerify(1, 0);
    }

    /// <summary>The account is lost. While nobody plays yet there must be a way on without it.</summary>
    private static void AskWhoPlays(string code, string message)
    {
        GameMain.Instance.TurnBackFromCampaign();       // its picture would hide the form
        if (!GameMain.Instance.IsComeFromLoading) LogIn();
        else ErrorMgr.Instance.PushChoice(Datas.IsExistString("Error.err_" + code) ? localError(code, message, null)! : Told("Error.err_1600", "Please log in again."),
            Told("Login.Another", "Begin another ruler"), PlayAsGuest,
            Told("Settings.Login", "Log in"), LogIn);
    }

    public static void LogIn() => MenuMgr.Instance?.PushMenu(LoginMenu, null, "trans_zoomComp");

    /// <summary>Leaves the account: whom this machine alone knows is played, or a new ruler begins.</summary>
    public static void PlayAsGuest()
    {
        Datas.Instance.BackToGuest();
        RestartGame();
    }

    /// <summary>A form to sign in stands on the screen: nothing may cover what is typed there.</summary>
    internal static bool AsksWhoPlays => MenuMgr.Instance.hasMenuByName(LoginMenu) || MenuMgr.Instance.hasMenuByName("PasswordChange");

    public static void InvokeErrorFunc(ErrorFunc? errorFunc, string? errorMsg, string errorCode, string feedback = "")
    {
        Owned.Instance.HandOver(null, () => errorFunc?.Invoke([errorMsg!, errorCode, feedback]));
        Owned.Instance.Settle();
    }

    /// <summary>Shows a good reply to all hooks. One that fails is logged: it must not cost the caller his reply.</summary>
    public static void HookResult(string url, HashObject? result)
    {
        if (State.onHookResult is not { } hooks || result == null || !_Global.GetBoolean(result["ok"])) return;
        foreach (var hook in Delegate.EnumerateInvocationList(hooks))
            try
            {
                hook(url, result);
            }
            catch (Exception e)
            {
                _GlobalLog.LogWarning(e.ToString());
            }
    }

    /// <summary>Whether the first tutorial answers the request itself.</summary>
    public static bool checkUsedFTE(string url, Form? form) =>
        FTEMgr.Instance is { isFinished: false } && !isItemEndInArray(url, Endpoints.noFTELocalServerPHP);

    public static void fte_realRequest(string url, Form? form, OkFunc? okFunc, ErrorFunc? errorFunc)
    {
        if (FTELocalServer.Instance.doRequest(url, form) is HashObject result && okFunc != null) okFuncWrapper(url, form, result, okFunc, errorFunc);
    }
}
