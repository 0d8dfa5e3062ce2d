using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Brings a newer configuration from the web and merges it into the one that is there. It is gone when that is done.</summary>
public sealed class CheckForDownloadTxtFile : Component
{
    private const float Patience = 90, LastMoment = 10;
    private const int Largest = 4 << 20;

    private readonly CancellationTokenSource giveUp = new();
    private Func<bool, HashObject?>? m_pfnLoadConfigFile;
    private Action<HashObject>? m_pfnSaveConfigFile;
    private string m_configVersion = "";

    /// <summary>Why nothing was saved.</summary>
    public string ErrorMsg { get; private set; } = "";

    /// <summary>Fetches the changes of a configuration. Does nothing while another download of this kind is on its way.</summary>
    /// <param name="configVersion">The number that the new configuration gets.</param>
    /// <param name="pfnLoadConfigFile">Gives the configuration to be changed; asked with false when it failed with true.</param>
    public static void DownloadCfgFile(string configLogURL, string configVersion, Func<bool, HashObject?>? pfnLoadConfigFile, Action<HashObject> pfnSaveConfigFile)
    {
        var stage = Stage.Current;
        if (stage.Has<CheckForDownloadTxtFile>() != null) return;
        var place = new SceneObject("check_download_cfg_file");
        place.Attach(stage.Kept, Keep.Local);
        var made = place.Add<CheckForDownloadTxtFile>();
        (made.m_configVersion, made.m_pfnLoadConfigFile, made.m_pfnSaveConfigFile) = (configVersion, pfnLoadConfigFile, pfnSaveConfigFile);
        stage.Set(made);
        made.Run(made.Wait(configLogURL));
    }

    private IEnumerator<Wait?> Wait(string url)
    {
        var (web, clock, stage) = (Stage.Current.Services.Web, Stage.Current.Clock, Stage.Current);
        var text = Task.Run(() => Fetch(web, url));
        var until = clock.Now + Patience;
        while (!text.IsCompleted && clock.Now < until) yield return null;
        stage.Set<CheckForDownloadTxtFile>(null);       // from now on another one may begin
        while (!text.IsCompleted && clock.Now < until + LastMoment) yield return null;
        if (text.IsCompletedSuccessfully) Take(text.Result);
        else ErrorMsg = text.Exception?.GetBaseException().Message ?? "Timeout";
        Object.Destroy();
    }

    protected override void OnDestroy() => giveUp.Cancel();

    private async Task<string> Fetch(IWeb web, string url)
    {
        using var loader = await AsyncWebHttpFileLoader.BeginRead(web, url, 0, -1, giveUp.Token);
        var body = new MemoryStream();
        var part = new byte[65536];
        for (int count; (count = await loader.Read(part, giveUp.Token)) > 0; body.Write(part, 0, count))
            if (body.Length > Largest) throw new InvalidDataException("The configuration is too long.");
        return Encoding.UTF8.GetString(body.GetBuffer(), 0, (int)body.Length);
    }

    private void Take(string text)
    {
        try
        {
            if (JSONParse.ParseStatic(text) is not { } newer || !int.TryParse(m_configVersion, out var version) || _Global.MergeHashObject(Old(), newer) is not { } merged) return;
            merged["version"] = new(version);
            m_pfnSaveConfigFile?.Invoke(merged);
        }
        catch (Exception e)
        {
            ErrorMsg = e.Message;
        }
    }

    private HashObject? Old()
    {
        try
        {
            return m_pfnLoadConfigFile?.Invoke(true);
        }
        catch (Exception)
        {
            return m_pfnLoadConfigFile!(false);
        }
    }
}
