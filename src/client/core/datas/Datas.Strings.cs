using System.Globalization;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

// The texts of the game's language.
public sealed partial class Datas
{
    private string strVersion = "1", lastLoadStrVersion = "1";

    /// <summary>The text of a key, the key itself when there is none.</summary>
    public static string getArString(string? key) => arString.LoadStr(key);

    /// <summary>The text with {0}, {1} ... filled in. A text that asks for more than is given is logged and comes back as it is.</summary>
    public static string getArStringWithParams(string? key, params object?[]? args)
    {
        var text = getArString(key);
        if (Fill(text, args) is { } filled) return filled;
        _GlobalLog.LogError($"<color=#ff1111ff>WYX.Datas.getArString is Error!</color>  info:\nkey:{key}\ngetStr:{text}\nargs.Length:{args!.Length}\n");
        return text;
    }

    /// <summary>The text of a key with the values filled in. A text that they don't fit is given as it is, without a line in the log.</summary>
    public static string GetFormattedString(string? key, params object?[]? args) => Fill(getArString(key), args) ?? getArString(key);

    public static bool IsExistString(string? key) => arString.Contains(key);

    /// <summary>Whether any texts have been loaded yet.</summary>
    public static bool IsStringReady() => arString.IsStringReady;

    public string getStringVersion() => strVersion;
    public string getLastLoadStrVersion() => lastLoadStrVersion;
    public string getFullStrFilePath() => $"{StringFolder}/{StringFile}.txt";

    private string StringFolder => $"{applicationTxtDir}/{getGameTheme()}";
    private string StringFile => "s_" + GetLanguageAb();

    private static WYXString arString => Stage.Current.One<StringHolder>().Strings;

    /// <summary>Loads the language's stored texts, or the built-in ones when there are none or they are damaged.</summary>
    public void loadStringsFromLocal()
    {
        if (LoadStrings(getFullStrFilePath())) return;
        arString.Init(BuiltIn.Strings(GetLanguageAb()));
        TakeStringVersion(Config(arString) ?? throw new FormatException("The built-in texts have no valid \"config\" line."));
    }

    /// <summary>Takes over texts from the server and stores them. What can't be read, or isn't "ok", changes nothing.</summary>
    public void setStrings(byte[]? bytes, string? text, bool keepInMemory, bool reload)
    {
        var plain = DESHelper.DESDeCode_AES(text, "upgrade.php");
        var table = new WYXString();
        table.Init(plain);
        if (Config(table) is not { } config || !_Global.GetBoolean(config["ok"])) return;
        TakeStringVersion(config);
        arString.Init(plain);       // over the built-in ones: a realm of an older version lacks some
        if (reload && config["restartGame"]?.Value != null) Flags.Instance.NeedRestartForStrings = true;
        if (writeToFile(Encoding.ASCII.GetBytes(plain), StringFile, StringFolder)) Flags.Instance.SetValue(StringFile, true);
    }

    private bool LoadStrings(string path)
    {
        if (!File.Exists(path)) return false;
        try
        {
            if (SealedFile.Read(path) != null)
            {
                arString.Init(BuiltIn.Strings(GetLanguageAb()));
                arString.Remove("config");
                arString.Init(new FileInfo(path));
                if (Config(arString) is { } config)
                {
                    TakeStringVersion(config);
                    return true;
                }
            }
            SealedFile.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The stored texts can't be read: " + e.Message);
        }
        return false;
    }

    private void TakeStringVersion(HashObject config) => strVersion = lastLoadStrVersion = _Global.GetString(config["version"]);

    private static HashObject? Config(WYXString table)
    {
        try
        {
            return table.Contains("config") ? JSONParse.ParseStatic(table["config"]) : null;
        }
        catch (JSONParseError)
        {
            return null;
        }
    }

    private static string? Fill(string text, object?[]? args)
    {
        if (args == null) return text;
        try
        {
            return string.Format(CultureInfo.InvariantCulture, text, args);
        }
        catch (FormatException)
        {
            return null;
        }
    }

    /// <summary>The texts outlive a restart, so that the loading screen can speak.</summary>
    private sealed class StringHolder : IKept
    {
        public readonly WYXString Strings = new();
    }
}
