/*
 * Reads the configuration tree at start, checks it and hands it on: languages and texts stay here,
 * the server and payment sections go to VeskNet and Payment. Init takes the stored copy if there
 * is a usable one, else the file built into the game, and Apply puts the tree into use. A download
 * goes the other way: UpdateConfigFileFromURL has SaveConfig write it to the stored copy, and the
 * running game keeps its values until Init runs again. The install report is prepared by Apply and
 * waits for MobileAppTrackerInstallToServer.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The game's configuration: a file that comes with it, and that a server may replace by a newer one for the next start. It names the languages, too.</summary>
public sealed partial class LocaleUtil : IKept
{
    /// <summary>
    /// Serves twice: as the name of the built-in text and as the path of the stored copy under the
    /// save folder.
    /// </summary>
    private const string configPath = "Data/config";

    private Action? m_MobileAppTrackerInstallCallback;

    public static LocaleUtil getInstance() => Stage.Current.One<LocaleUtil>();

    public HashObject? UservoiceHash { get; private set; }
    public HashObject? ApptrackerHash { get; private set; }
    public string ConfigFileVersion { get; private set; } = "";
    private HashObject? m_loadingInfo;

    private static string CacheFile => Path.Combine(GameMain.GetApplicationDataSavePath(), configPath);

    /// <summary>A picture of the loading screen; "" when the file names none.</summary>
    public string LoadingInfo(string key) => m_loadingInfo?[key]?.Value as string ?? (key == "Background" ? "loading_Background" : "");

    /// <summary>Called at each start of the loading scene.</summary>
    public void Init()
    {
        try
        {
            // A stored tree may parse well and still fail the checks in Apply. Then the copy is
            // deleted, so that the next start doesn't stumble over it, and the built-in file is
            // applied. If that one fails too, the exception goes to the caller.
            Apply(LoadConfig(true));
        }
        catch (Exception e)
        {
            _GlobalLog.LogWarning("The stored configuration is of no use: " + e.Message);
            DropCache();
            Apply(LoadConfig(false));
        }
        VeskNet.initByServerSetting(Connection.Instance.SubDomain, Connection.Instance.MainDomain);
    }

    private static HashObject? LoadConfig(bool useCache)
    {
        if (useCache && File.Exists(CacheFile))
        {
            try
            {
                // An empty tree counts as unreadable: control falls through to DropCache and then
                // to the built-in file.
                if (JSONParse.ParseStatic(File.ReadAllText(CacheFile)) is { HasChildren: true } stored) return stored;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or JSONParseError)
            {
                _GlobalLog.LogWarning("The stored configuration can't be read: " + e.Message);
            }
            DropCache();
        }
        return JSONParse.ParseStatic(_Global.BuiltInText(configPath) ?? throw new FileNotFoundException($"The build has no \"{configPath}\"."));
    }

    private static void DropCache()
    {
        try
        {
            File.Delete(CacheFile);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A failed delete is only logged, as the start can go on with the built-in file.
            _GlobalLog.LogWarning(e.Message);
        }
    }

    /// <summary>Throws when something is missing without which the game can't go on; then nothing of the tree is taken over.</summary>
    private void Apply(HashObject? tree)
    {
        if (tree?["version"] is not { } version) throw new FormatException("The configuration has no version.");
        var languages = Languages(tree["lan"] ?? throw new FormatException("The configuration names no languages."));
        if (languages.Count == 0) throw new FormatException("No language is enabled.");
        HashObject? desk = null, tracker = null;
        // The section may be missing, and then both hashes keep their former values. Where it
        // exists, Values demands all the listed keys.
        if (tree["gameconfig"] is { } outside)
        {
            desk = Values(outside[NativeCaller.UserVoice.nodeName], NativeCaller.UserVoice.VECTOR,
                NativeCaller.UserVoice.SECRET, NativeCaller.UserVoice.SITE, NativeCaller.UserVoice.KEY,
                NativeCaller.UserVoice.SSOKEY, NativeCaller.UserVoice.SUBDOMAIN);
            tracker = Values(outside[NativeCaller.AppTracker.nodeName], NativeCaller.AppTracker.ADVERTISERID,
                NativeCaller.AppTracker.APPKEY, NativeCaller.AppTracker.SITEID, NativeCaller.AppTracker.SITEID_ANDROID);
        }
        // The checks of this method lie above this line, because the calls from here on change
        // state, also in other classes, that a later exception would not undo.
        VeskNet.initiateDebugServer(tree["server"]);
        Payment.initPayment(tree["payment"]);
        ConfigFileVersion = _Global.GetString(version);
        if (desk != null) (UservoiceHash, ApptrackerHash) = (desk, tracker);
        TakeInstallReport(tree["MobileAppTracker"]);
        m_loadingInfo = tree["LoadBackground"];
        list = languages;
    }

    /// <summary>
    /// Copies the values of the listed keys into a new node. A null node fails at the first key,
    /// just as a missing key does.
    /// </summary>
    private static HashObject Values(HashObject? node, params string[] keys)
    {
        var values = new HashObject();
        foreach (var key in keys) values.Add(key, (node?[key] ?? throw new FormatException($"The configuration lacks \"{key}\".")).Value);
        return values;
    }

    private void TakeInstallReport(HashObject? node)
    {
        string? Named(string key) => node?[key]?.Value is string { Length: > 0 } text ? text : null;

        // With DebugMode 1 the address is looked up under another key, so the release address
        // isn't used. Without an address a report that is already waiting stays as it is.
        if (Named(BuildSetting.DebugMode == 1 ? "unuse" : "RemoteURL_Release") is not { } address) return;
        m_MobileAppTrackerInstallCallback = () => VeskNet.SendMATInstallNotify(address, Named("Mac0ParamName"), Named("IFAParamName"), Named("OpenUDIDParamName"));
    }

    /// <summary>Tells an outside service of the installation, once, and never before the player has agreed to what is kept of him.</summary>
    public void MobileAppTrackerInstallToServer()
    {
        // Leaves before the report is taken out, so it still waits when this is called again after
        // the player has agreed.
        if (!PrivacyPolicyMenu.IsPrivacyPolicyServiced()) return;
        var report = m_MobileAppTrackerInstallCallback;
        // Cleared before the call, so that a second call finds nothing to send.
        m_MobileAppTrackerInstallCallback = null;
        report?.Invoke();
    }

    /// <summary>Fetches what is new and keeps it for the next start.</summary>
    public void UpdateConfigFileFromURL(string? configLogURL, string? configVersion)
    {
        if (!string.IsNullOrEmpty(configLogURL) && !string.IsNullOrEmpty(configVersion))
            CheckForDownloadTxtFile.DownloadCfgFile(configLogURL, configVersion, LoadConfig, SaveConfig);
    }

    private static void SaveConfig(HashObject tree)
    {
        using var text = new StringWriter();
        tree.FormatToJson(text, _Global.ap);
        // The folder may not exist before the first save.
        Directory.CreateDirectory(Path.GetDirectoryName(CacheFile)!);
        SafeFile.Write(CacheFile, text.ToString());
    }
}
