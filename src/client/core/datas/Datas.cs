using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What the client keeps on this machine: settings, identities, texts, the data file, error reports.</summary>
public sealed partial class Datas
{
    private string gameLanguageAb = "";

    public static Datas Instance => Stage.Current.One<Datas>();

    /// <summary>Forgets the object; the next use makes a new one.</summary>
    public static void free() => Stage.Current.Set<Datas>(null);

    private static ISettings Store => Stage.Current.Services.Settings;

    /// <summary>Where texts and data from the server are stored.</summary>
    public string applicationTxtDir { get; } = GameMain.GetApplicationDataSavePath() + "/txt";

    /// <summary>Reads the settings that later calls rely on. To be called again when the stored identities have changed.</summary>
    public void init()
    {
        _GlobalLog.Log("device " + Ending(InstallId));
        ScenceLevel = null;
        SycDataVersionFromKeepbook();
        if (Store.Has("language")) _GlobalLog.Log("game language:" + getGameLanguage());
        else setGameLanguage(SystemLanguage());
        gameLanguageAb = getGameLanguageAb();
        Directory.CreateDirectory(applicationTxtDir);
        ForgetFilesOfOtherVersion();
    }

    private int SystemLanguage()
    {
        var language = getDeviceInfo().systemLanguage;
        _GlobalLog.Log("system language:" + language);
        return LocaleUtil.getInstance().getLangIdByFN(language);
    }

    /// <summary>Another version of the client may read stored texts and data differently, so it fetches them anew.</summary>
    private void ForgetFilesOfOtherVersion()
    {
        var known = Store.Get("CVER", "");
        if (known == BuildSetting.ClientVersion) return;
        Store.Set("CVER", BuildSetting.ClientVersion);
        if (known == "") return;
        Store.Set("OTA_DONE", 0);
        foreach (var file in Directory.GetFiles(applicationTxtDir, "*.txt")) File.Delete(file);
        setCityScale(DefaultScale);
        setFieldScale(DefaultScale);
        ForgetDataVersion();
    }

    /// <summary>The last letters of an id that must not stand in a log as a whole.</summary>
    internal static string Ending(string id) => id.Length <= 4 ? id : "…" + id[^4..];
}
