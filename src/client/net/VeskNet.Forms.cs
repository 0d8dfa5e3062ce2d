using System.Net;
using System.Text;

namespace Highmarch.Client;

// What every form carries, how it is signed, and how it is wrapped for its way.
public static partial class VeskNet
{
    public static string getMD5Hash(string text) => _Global.GetMD5Hash(text);

    /// <summary>Whether a form is signed and wrapped at all.</summary>
    public static bool needEncrypt(string url) => !isItemEndInArray(url, Endpoints.Unsigned);

    /// <summary>Whether form and reply are enciphered.</summary>
    public static bool NeedDecryption(string url) => !isItemEndInArray(url, Endpoints.Plain);

    public static bool isItemEndInArray(string item, IEnumerable<string> list) => list.Any(end => item.EndsWith(end, StringComparison.Ordinal));

    /// <summary>What stands in the text between the parameter's name and the next separator.</summary>
    public static string getStringParam(string? errorMsg, string paramName, string Dim)
    {
        var at = errorMsg?.IndexOf(paramName, StringComparison.Ordinal) ?? -1;
        if (at < 0) return "";
        at += paramName.Length;
        var end = errorMsg!.IndexOf(Dim, at, StringComparison.Ordinal);
        return end < 0 ? errorMsg[at..] : errorMsg[at..end];
    }

    /// <summary>Adds the fields that every request has, each time with new numbers; then signs and wraps the form, if that is asked.</summary>
    public static Form conPostData(Form? form, bool encrypt = true, bool needEncrypt = false)
    {
        form ??= [];
        form.SetCommon(CommonFields());
        return encrypt ? encryptForm(form, needEncrypt) : form;
    }

    /// <summary>Signs the form with one more field, and packs it into a form of two: the data, enciphered or not, and the version.</summary>
    public static Form encryptForm(Form form, bool needEncrypt)
    {
        form.Sign("gameKey", Signature(form.Body));
        var data = Convert.ToBase64String(Encoding.UTF8.GetBytes(form.Body));
        return new() { { "data", needEncrypt ? DESHelper.DESEnCode_AES(data) : data }, { "vcs", BuildSetting.ClientVersion } };
    }

    /// <summary>A posted form once more, with a new number and signature. Null when it can't be read: its fields must not travel in clear.</summary>
    public static Form? retryForm(bool encrypted, Form form)
    {
        if (!encrypted) return form.Copy();
        try
        {
            var body = Encoding.UTF8.GetString(Convert.FromBase64String(DESHelper.DESDeCode_AES(form["data"], "")));
            if (body == "") throw new FormatException("The form holds no fields.");
            var again = new Form();
            foreach (var item in body.Split('&', StringSplitOptions.RemoveEmptyEntries))
            {
                var equals = item.IndexOf('=', StringComparison.Ordinal);
                var (name, value) = equals < 0 ? (item, "") : (item[..equals], WebUtility.UrlDecode(item[(equals + 1)..]));
                if (name != "gameKey") again.Add(name, name == "gameNumber" ? Text(State.gameNumber++) : value);
            }
            return encryptForm(again, true);
        }
        catch (FormatException e)
        {
            _GlobalLog.LogWarning(e.ToString());
            return null;
        }
    }

    private static IEnumerable<KeyValuePair<string, string>> CommonFields()
    {
        var player = Datas.Instance;
        if (player.getTavikId() is > 0 and var account)
        {
            yield return new("tavik_id", Text(account));
            yield return new("access_token", player.getAccessToken());
        }
        yield return new("naid", player.getNaid());
        yield return new("gcuid", player.GetGameCenterPlayerId_Binded());
        yield return new("gcunick", player.GetGameCenterAlias_Binded());
        yield return new("mobileid", mobileId ?? "");
        yield return new("platformid", Text(platformId));
        yield return new("become_user_id", player.GetBecomeUserId());
        yield return new("become_password", player.GetBecomeUserPassword());
        yield return new("debug", Text(BuildSetting.DebugMode));
        yield return new("gver", BuildSetting.ClientVersion);
        yield return new("gameSlot", Text(State.slotId++));
        yield return new("theme", Text(player.getGameTheme()));
        yield return new("newlang", player.getGameLanguageAb());
        yield return new("ta_device_id", player.GetTADeviceId());
        yield return new("gameNumber", Text(State.gameNumber++));
    }

    /// <summary>Covers all fields, whatever their order and the case of their letters. Only A to Z are folded, as the body is escaped.</summary>
    internal static string Signature(string body)
    {
        var items = body.ToLowerInvariant().Replace("%3a", ":", StringComparison.Ordinal).Split('&');
        var names = Array.ConvertAll(items, item => item.Split('=', 2)[0]);
        // Stable, because two names may differ in the case of their letters only.
        var sorted = Enumerable.Range(0, items.Length).OrderBy(i => names[i], FieldOrder.Instance).Select(i => WebUtility.UrlDecode(items[i]));
        return getMD5Hash(string.Join('&', sorted) + State.constMdValue);
    }

    /// <summary>Signs come before digits and digits before letters, as the server sorts.</summary>
    private sealed class FieldOrder : IComparer<string>
    {
        public static readonly FieldOrder Instance = new();

        public int Compare(string? x, string? y)
        {
            var same = x.AsSpan().CommonPrefixLength(y);
            if (same == x!.Length || same == y!.Length) return x.Length - y!.Length;
            return Rank(x[same]) - Rank(y[same]);
        }

        private static int Rank(char letter) => letter + (char.IsAsciiLetter(letter) ? 512 : char.IsAsciiDigit(letter) ? 256 : 0);
    }
}
