/*
 * Translates chat texts through a web service and remembers the results for as long as the
 * component lives. Trans answers a known text at once and otherwise starts Ask, which runs over
 * several frames while Fetch works in the background. The first Ask also loads the service's page
 * to find the key from which TransToken makes a token for each text; later ones reuse that key.
 * Read turns the reply into language and translation, and the caller's Answer is called at the
 * end. Destroying the component cancels its open fetches.
 */
using System.Text;
using System.Text.RegularExpressions;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What a text means in the player's language, and in which one it was written.</summary>
public sealed record GoogleTranInfo(string la, string transInfo);

/// <summary>
/// Has the texts of other players translated by a service on the web. The connection file tells its address, the player's state whether it is
/// on. Each request that has begun ends in one answer.
/// </summary>
public sealed partial class GoogleTrans : Component
{
    /// <summary>
    /// Seconds for one fetch. A first translation makes two, so it can take up to 40.
    /// </summary>
    private const float Patience = 20;
    private const string Agent =
        "Mozilla/5.0 (Linux; U; Android 2.2.1; zh-cn; HTC_Wildfire_A3333 Build/FRG83D) AppleWebKit/533.1 (KHTML, like Gecko) Version/4.0 Mobile Safari/533.1";
    /// <summary>
    /// Filled by Ask: {0} is "en", {1} the target language, {2} the escaped text and {3} the token
    /// made for that text.
    /// </summary>
    private const string Query = "client=t&sl=auto&tl={1}&hl={0}&dt=bd&dt=ex&dt=ld&dt=md&dt=qca&dt=rw&dt=rm&dt=ss&dt=t&dt=at&ie=UTF-8&oe=UTF-8&ssel=6&tsel=3&kc=0&tk={3}&q={2}";

    /// <summary>Gets success, the name of the language, and the translation.</summary>
    public delegate void Answer(bool success, string language, string translation);

    /// <summary>
    /// Keyed by the text as it was written. Only successful translations get in, so a failed one is
    /// asked for again.
    /// </summary>
    private readonly Dictionary<string, GoogleTranInfo> saveGoogleTransInfos = [];
    private readonly CancellationTokenSource giveUp = new();
    /// <summary>
    /// Empty until a key has proved usable; from then on the page is not loaded again.
    /// </summary>
    private string tkk = "";

    /// <summary>
    /// Keeps one component per stage: it returns the registered one, or makes and registers a new
    /// one.
    /// </summary>
    public static GoogleTrans instance()
    {
        if (Stage.Current.Has<GoogleTrans>() is { } there) return there;
        var made = new SceneObject("GoogleTrans").Add<GoogleTrans>();
        Stage.Current.Set(made);
        return made;
    }

    protected override void OnDestroy()
    {
        giveUp.Cancel();
        Stage.Current.Set<GoogleTrans>(null);
    }

    public void Trans(string transBase, Answer callback)
    {
        // With translation off, the player sees an error, no request begins and the callback is
        // not called.
        if (!GameMain.Instance.IsTrans()) ShowFailure();
        else if (saveGoogleTransInfos.TryGetValue(transBase, out var known)) callback(true, known.la, known.transInfo);
        else Run(Ask(transBase, callback));
    }

    private IEnumerator<Wait?> Ask(string text, Answer callback)
    {
        var address = Connection.Instance.Translator;
        if (tkk == "")
        {
            var page = Fetch(address, null);
            yield return Wait.Until(() => page.IsCompleted);
            // A failed fetch and a page without the key both end as an empty string, so one test
            // below covers both.
            var token = page.IsCompletedSuccessfully ? Seed().Match(page.Result).Groups["key"].Value : "";
            // Null means that no token can be made with this key. The key is then not kept, and
            // the next call loads the page afresh.
            if (TransToken.GetTK(text, token) == null)
            {
                callback(false, Datas.getArString("Chat.Translate_Text1"), "");
                if (page.IsCompletedSuccessfully) ShowFailure();
                yield break;
            }
            tkk = token;
        }
        var query = string.Format(System.Globalization.CultureInfo.InvariantCulture, Query, "en", Target, Uri.EscapeDataString(text), TransToken.GetTK(text, tkk));
        // Trimming lets the address end with or without a slash and still gives a single one
        // before the path.
        var reply = Fetch(address.TrimEnd('/') + "/translate_a/single", Encoding.UTF8.GetBytes(query));
        yield return Wait.Until(() => reply.IsCompleted);
        var (success, language, translation) = reply.IsCompletedSuccessfully ? Read(reply.Result) : (false, "", "");
        if (!reply.IsCompletedSuccessfully) ShowFailure();
        // If no translation came, the caller gets the original text back instead of an empty line.
        var told = new GoogleTranInfo(LocaleUtil.getInstance().getLangIdString(language), translation == "" ? text : translation);
        // Two requests for the same text can be under way at once; Add would throw for the second,
        // TryAdd keeps the first.
        if (success) saveGoogleTransInfos.TryAdd(text, told);
        callback(success, told.la, told.transInfo);
    }

    /// <summary>A list: pieces of the translation come first, the language of the text third.</summary>
    private static (bool Success, string Language, string Translation) Read(string reply)
    {
        try
        {
            using var told = System.Text.Json.JsonDocument.Parse(reply);
            // Select does its work only when Concat reads it, which must happen inside the try and
            // before the document is disposed. From [[["Good "],["day"]],null,"de"] come the
            // translation "Good day" and the language "de".
            var pieces = told.RootElement[0].EnumerateArray().Select(piece => piece[0].GetString());
            return (true, told.RootElement[2].GetString() ?? "", string.Concat(pieces));
        }
        catch (Exception e) when (e is System.Text.Json.JsonException or InvalidOperationException or IndexOutOfRangeException)
        {
            _GlobalLog.LogWarning("Trans_Error:" + e.Message);
            ErrorMgr.Instance.PushError("", "Trans_Error:" + e.Message);
            return (false, "", "");
        }
    }

    /// <summary>The service writes Chinese in its own way.</summary>
    private static string Target => LocaleUtil.getInstance().getLang(Datas.Instance.getGameLanguage()).fileName switch { "zs" => "zh-CN", "zt" => "zh-TW", var code => code };

    private Task<string> Fetch(string url, byte[]? body)
    {
        // Both are read before the background work begins, so that work does not touch the stage.
        var (web, cancel) = (Stage.Current.Services.Web, giveUp.Token);
        return Task.Run(async () =>
        {
            // Stops at whichever comes first, the end of the component or the time limit. Reading
            // the body counts towards the same limit.
            using var late = CancellationTokenSource.CreateLinkedTokenSource(cancel);
            late.CancelAfter(TimeSpan.FromSeconds(Patience));
            using var reply = await web.Send(new(url) { Bytes = body, ContentType = "application/x-www-form-urlencoded", Agent = Agent }, late.Token);
            // Throwing makes the task fail, which Ask notices through IsCompletedSuccessfully.
            if (reply.Status is < 200 or > 299) throw new HttpRequestException($"The translator answers with the status {reply.Status}.");
            using var text = new StreamReader(reply.Body, Encoding.UTF8);
            return await text.ReadToEndAsync(late.Token);
        }, cancel);
    }

    private static void ShowFailure() => ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_1205"));

    /// <summary>
    /// The lazy match stops at the first quote followed by a comma: tkk:'12.34', gives 12.34.
    /// </summary>
    [GeneratedRegex("tkk:'(?<key>.*?)',")]
    private static partial Regex Seed();
}
