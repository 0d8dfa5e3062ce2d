using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// The way of a form and of its reply.
public static partial class VeskNet
{
    private const string Unreadable = "The answer can't be read.";

    private static bool netBlock { set { if (MenuMgr.Instance is { } menus) menus.netBlock = value; } }

    /// <summary>Whether the screen is covered while the request waits.</summary>
    public static bool needConnectMenu(string url) => url.EndsWith("fte.php", StringComparison.Ordinal)
        ? FTEMgr.Instance is not { isFinished: false }
        : !isItemEndInArray(url, Endpoints.noConnectMenuPHP);

    /// <summary>Orders that have been sent so far. What was asked for before the last of them may not know of it.</summary>
    public static int Orders => State.Orders;

    internal static void CountOrder(string url)
    {
        if (!isItemEndInArray(url, Endpoints.Reading)) State.Orders++;
    }

    private static IEnumerator<Wait?> realRequest(Request request, bool retry)
    {
        var (url, form, _, okFunc, errorFunc, _) = request;
        if (PopupMgr.Instance.isLockScreen) yield break;
        if (checkUsedFTE(url, form))
        {
            fte_realRequest(url, form, okFunc, errorFunc);
            yield break;
        }
        var pushConnectMenu = needConnectMenu(url) && !request.NoConnectMenu;
        if (pushConnectMenu && !retry) form.Order = form.Body;
        var order = new Awaited(url, form.Order, okFunc, errorFunc);
        if (pushConnectMenu && IsUnderWay(url, order)) yield break;
        netBlock = pushConnectMenu;
        if (pushConnectMenu) CountOrder(url);
        if (NewFteMgr.IsEnterGame && !NewFteMgr.Instance.IsAllFteCompleted && NewFteMgr.Instance.CheckNeedFteLocalServer(url, form, okFunc, errorFunc))
        {
            if (pushConnectMenu) netBlock = false;
            yield break;
        }
        var finalForm = retry ? form : conPostData(form, needEncrypt(url), NeedDecryption(url));
        finalForm.Order = form.Order;
        using var post = new WebPost(Transferred(url), finalForm, ReadsAside(request) ? TreeReader(url) : null);
        if (pushConnectMenu) State.Awaited.Add(order);
        yield return Wait.For(post.Wait());
        State.Awaited.Remove(order);

        // Without its main object the game is ending; only the tips of the loading screen come before there is one.
        if (Stage.Current.Has<GameMain>() == null && !url.EndsWith("getGameTip.php", StringComparison.Ordinal)) yield break;
        if (pushConnectMenu) netBlock = false;
        request = request with { Ok = (OkFunc?)order.Ok, Error = order.Error };
        HashObject? result = null;
        try
        {
            if (post.Received) TakeReply(request, post, finalForm, ref result);
            else TakeFailure(request, post.Error, post.Failure, finalForm);
        }
        catch (Exception e)
        {
            TakeException(request, e, result);
        }
    }

    private static string Transferred(string url)
    {
        foreach (var (from, to) in Endpoints.UrlTransfers)
            if (url.EndsWith(from, StringComparison.Ordinal)) return url[..^from.Length] + to;
        return url;
    }

    private static void TakeReply(Request request, WebPost post, Form finalForm, ref HashObject? result)
    {
        var url = request.Url;
        using var step = FrameLog.Begin("the answer of", url);
        result = ReadsAside(request) ? (HashObject?)post.Content : Read(request, post);
        if (result != null && PopupMgr.Instance.checkPointOfSeed(url, result)) return;
        if (url.EndsWith("signup.php", StringComparison.Ordinal) && IsMerging(result)) return;
        if (request.Ok != null && !SaysYesOrNo(result))
        {
            // As good as lost: the server knows what it did, and tells it again when it is asked again.
            TakeFailure(request, Unreadable, Unreadable, finalForm);
            return;
        }
        if (url.EndsWith("payments.php", StringComparison.Ordinal)) NativeCaller.SetProductPackages(result?.ToString() ?? "{}");
        if (result != null) HookResult(url, result);
        if (request.Ok != null) okFuncWrapper(url, request.Form, result, request.Ok, request.Error);
        else if (_Global.GetBoolean(result?["ok"])) okFuncWrapper(url, request.Form, result, static _ => { }, null);
    }

    private static bool SaysYesOrNo(HashObject? reply) =>
        reply?["ok"] is { } ok && _Global.GetString(ok) is var told && (told == "" || bool.TryParse(told, out _) || int.TryParse(told, CultureInfo.InvariantCulture, out _));

    /// <summary>Null when the reply can't be deciphered or holds no tree.</summary>
    private static HashObject? Read(Request request, WebPost post)
    {
        var text = post.Text;
        if (BuildSetting.InternalVersion != 0 && text.LastIndexOf("~*~", StringComparison.Ordinal) is >= 0 and var mark) text = text[(mark + 3)..];
        if (SessionKey(request.Url) is { } key) text = rc4Code(key, post.Raw);
        return request.Decoder != null ? request.Decoder(text) : Tree(request.Url, text, JSONParse.defaultInst());
    }

    /// <summary>The session's own key, if answers from there bear its cipher.</summary>
    private static string? SessionKey(string url) => needRc4(url) && !State.isInLoadingScene && GameMain.Instance.encrypt ? Datas.Instance.GetDecodeKey() : null;

    /// <summary>Most answers need nothing of the game to be read, and are read before they are handed over.</summary>
    private static bool ReadsAside(Request request) => request.Decoder == null && BuildSetting.InternalVersion == 0;

    private static Func<WebPost, object?> TreeReader(string url)
    {
        var parser = State.Reader;      // one answer is read at a time
        var key = SessionKey(url);      // it stays the same until the game begins anew
        return answer => Tree(url, key == null ? answer.Text : rc4Code(key, answer.Raw), parser);
    }

    private static HashObject? Tree(string url, string text, JSONParse parser)
    {
        try
        {
            return parser.Parse(NeedDecryption(url) ? DESHelper.DESDeCode_AES(text, url) : text);
        }
        catch (JSONParseError e)
        {
            _GlobalLog.LogError($"DES ent resllt Error!!! url: {url} {e.Short}");
            return null;
        }
    }

    /// <summary>A player whose server is just being merged waits outside.</summary>
    private static bool IsMerging(HashObject? reply)
    {
        if (reply?["serverMergeMsg"] is not { } merge || _Global.INT32(merge["serverMergeStep"]) != 0) return false;
        ErrorMgr.Instance.PushError("", Datas.getArString("MergeServer.Confirm_Wait"), false, Datas.getArString("FTE.Restart"), RestartGame);
        return true;
    }

    /// <summary>It may have been obeyed, and only its answer was lost: the whole state tells.</summary>
    private static void NoteLostOrder(string url)
    {
        if (isItemEndInArray(url, Endpoints.Silent) || needConnectMenu(url) && !isItemEndInArray(url, Endpoints.Reading)) GameMain.isUpdateSeed = true;
    }

    private static void TakeFailure(Request request, string? error, string failure, Form finalForm)
    {
        var (url, form, _, okFunc, errorFunc, noConnectMenu) = request;
        if (url.EndsWith("payments.php", StringComparison.Ordinal)) netBlock = false;
        if (State.isInLoadingScene && url.EndsWith("getGameTip.php", StringComparison.Ordinal)) return;
        if (FTEMgr.isFTERuning())
        {
            if (FTEMgr.Instance is { isFinished: true } && url.EndsWith("fte.php", StringComparison.Ordinal)) errorFunc?.Invoke([error!]);
            return;
        }
        if (!noConnectMenu) NoteLostOrder(url);
        if (errorFunc != null) InvokeErrorFunc(errorFunc, error, NET_ERROR);
        else retryDlg(url, finalForm, okFunc, null, noConnectMenu);
        reportErrorToServer(url, form, NET_ERROR, failure, false);
    }

    /// <summary>Something failed over the reply, mostly in the caller's own code.</summary>
    private static void TakeException(Request request, Exception e, HashObject? result)
    {
        var text = JSONParseError.Cut(e.ToString());
        _GlobalLog.LogWarning(text);
        var code = result?["error_code"] is { } told ? _Global.GetString(told) : CLIENT_EXCEPTION;
        var forgiven = isItemEndInArray(request.Url, Endpoints.Forgiving);
        reportErrorToServer(request.Url, request.Form, code, text, !forgiven);
        if (forgiven) InvokeErrorFunc(request.Error, text, code);
    }

    /// <summary>Fetches a file. Its bytes come as they are: the caller deciphers them.</summary>
    private static IEnumerator<Wait?> download(string url, Form form, DownloadOk? okFunc, ErrorFunc? errorFunc)
    {
        if (PopupMgr.Instance.isLockScreen) yield break;
        using var post = new WebPost(url, conPostData(form, needEncrypt(url), true));
        yield return Wait.For(post.WaitForProgress());
        if (Stage.Current.Has<GameMain>() == null) yield break;
        try
        {
            if (post.Answered) okFunc?.Invoke(post.Bytes, post.Text);
            else
            {
                InvokeErrorFunc(errorFunc, post.Failure, "0");
                reportErrorToServer(url, form, null, post.Failure, false);
            }
        }
        catch (Exception e)
        {
            var text = JSONParseError.Cut(e.ToString());
            _GlobalLog.LogWarning(text);
            reportErrorToServer(url, form, CLIENT_EXCEPTION, text, true);
        }
    }
}
