using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The game's configuration and languages.</summary>
public sealed class LocaleUtil
{
    public HashObject? UservoiceHash => null;
    private static readonly SysLang English = new();

    public static int defaultID => English.id;
    public static LocaleUtil getInstance() => Stage.Current.One<LocaleUtil>();

    public SysLang[] getLangList() => [English];
    public SysLang getLang(int id) => English;
    public int getLangIdByFN(string fn) => defaultID;

    public sealed class SysLang
    {
        public int id = 10;
        public string fileName = "en", strKey = "English";
    }

    public string ConfigFileVersion => "";
    /// <summary>The one server is that of the connection file.</summary>
    public void Init() => VeskNet.initByServerSetting(Connection.Instance.SubDomain, Connection.Instance.MainDomain);
    public void UpdateConfigFileFromURL(string? address, string? version) { }
    public string LoadingInfo(string key) => "";
}
