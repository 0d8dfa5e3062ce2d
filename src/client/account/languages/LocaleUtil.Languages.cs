namespace Highmarch.Client;

// The languages of the game.
public sealed partial class LocaleUtil
{
    private const int English = 10;

    /// <summary>The names of the languages, in the order of the numbers that platforms give them.</summary>
    private static readonly string[] systemLanguages =
    [
        "Afrikaans", "Arabic", "Basque", "Belarusian", "Bulgarian", "Catalan", "Chinese", "Czech", "Danish", "Dutch", "English", "Estonian", "Faroese", "Finnish", "French",
        "German", "Greek", "Hebrew", "Hungarian", "Icelandic", "Indonesian", "Italian", "Japanese",
        "Korean", "Latvian", "Lithuanian", "Norwegian", "Polish", "Portuguese", "Romanian",
        "Russian", "SerboCroatian", "Slovak", "Slovenian", "Spanish", "Swedish", "Thai", "Turkish", "Ukrainian", "Vietnamese", "ChineseSimplified", "ChineseTraditional", "Unknown",
    ];

    private static readonly string[] translated = ["en", "fr", "de", "it", "es", "tr", "sv", "nl", "da", "ru", "pl", "pt", "ja", "ko", "zh-CN", "zh-TW"];

    /// <summary>The languages that the player can choose. Until the configuration has been read there is only the one in which the game was written.</summary>
    private List<SysLang> list = [new() { id = English, fileName = "en", langKey = "English", strKey = "English", enable = true }];

    public static int defaultID => getInstance().defaultLang.id;
    private SysLang defaultLang => list[0];

    public sealed class SysLang
    {
        public int id;
        public string fileName = "", langKey = "", strKey = "";
        /// <summary>The names by which devices know the language.</summary>
        public List<string> devlans = [];
        public bool enable;

        public void initWithHashObject(HashObject node)
        {
            (fileName, langKey) = (node["fileName"]?.Value as string ?? "", node["langKey"]?.Value as string ?? "");
            enable = _Global.INT32(node["disable"]) != 1;
            devlans = [.. (node["devlans"] ?? []).Select(code => _Global.GetString(code.Value))];
            strKey = node["strKey"] is { } name ? _Global.GetString(name) : langKey;
            id = node["langId"] is { } told ? _Global.INT32(told) : Array.FindIndex(systemLanguages, name => name.Equals(langKey, StringComparison.OrdinalIgnoreCase));
            if (id >= 0) return;
            _GlobalLog.Log($"langKey : {langKey} error!");
            enable = false;
        }

        public bool containDevLan(string lan) => devlans.Contains(lan) || fileName == lan;

        public override string ToString() => strKey;
    }

    private static List<SysLang> Languages(HashObject told)
    {
        var languages = new List<SysLang>();
        for (var n = 0; told[_Global.ap + _Global.GetString(n)] is { } node; n++)
        {
            var language = new SysLang();
            language.initWithHashObject(node);
            if (language.enable) languages.Add(language);
        }
        return languages;
    }

    public SysLang[] getLangList() => [.. list];
    public SysLang getLang(int id) => list.Find(language => language.id == id) ?? defaultLang;
    public string getFileName(int id) => getLang(id).fileName;
    public string getLangKey(int id) => getLang(id).langKey;
    public int getLangId(string fileName) => list.Find(language => language.fileName == fileName)?.id ?? 0;

    /// <summary>The language that a device calls by that name; the usual one where none is.</summary>
    public int getLangIdByFN(string fn) => (list.Find(language => language.containDevLan(fn)) ?? defaultLang).id;
    public int getLangIdByFN(string fn, string countryCode) => getLangIdByFN(fn != "zh" ? fn : countryCode == "CN" ? "zs" : "zt");

    public string GetInTransList(string fileName) => translated.Contains(fileName) ? fileName : "defult";
    /// <summary>How a translated line names the language from which it comes.</summary>
    public string getLangIdString(string fileName) => Datas.getArString("error.trans_" + GetInTransList(fileName));
}
