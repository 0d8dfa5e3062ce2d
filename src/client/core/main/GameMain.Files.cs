using Highmarch.Engine;

namespace Highmarch.Client;

// Asking the server for texts, data file and tables: at the start, and while the game runs.
public sealed partial class GameMain
{
    private const double ReloadPatience = 30;

    /// <summary>The data file was asked for and did not come.</summary>
    private bool dataFailed;

    /// <summary>Asks for the texts. The start waits for the answer, whatever it is.</summary>
    private void checkString()
    {
        Flags.Instance.GM_STR_LOADED = false;
        var player = Datas.Instance;
        VeskNet.checkString(["string", player.getGameLanguageAb(), player.getStringVersion()], (bytes, text) =>
        {
            _GlobalLog.Log("str check OK");
            Finish(() => Datas.Instance.setStrings(bytes, text, true, false), "ok");
        }, errors => Finish(() => _GlobalLog.Log("str check Error:" + errors.ElementAtOrDefault(0)), "error"));

        static void Finish(Action step, string how)
        {
            Guarded(step);
            Flags.Instance.GM_STR_LOADED = true;
            _GlobalLog.Log($"str {how} get Flags.GM_STR_LOADED:{Flags.Instance.GM_STR_LOADED}");
        }
    }

    private void checkGDSVersion() => GdsManagerHelper.CheckGdsVersion(GdsManager, _ =>
    {
        checkGDS();
        GdsManagerHelper.LoadGdsesOfCategory(GdsManager, GdsCategory.Default);
    }, errors => retryDlg(errors, checkGDSVersion));

    /// <summary>The start can't go on without its tables, nor can the way to the campaign: one question for all that were lost, when no more are on their way.</summary>
    private void AskForLostTables(GdsCategory category)
    {
        var tables = GdsManager.GetGdsesOfCategory(category) ?? [];
        if (Array.Exists(tables, table => table.Load.IsDownloading)) return;
        var lost = Array.FindAll(tables, table => table.Load.Failure != null);
        if (lost.Length == 0) return;
        retryDlg(lost[0].Load.Failure!, () => Array.ForEach(lost, table => table.Load.DownloadFromServer()));
        foreach (var table in lost) table.Load.Failure = null;
    }

    private void checkGDS()
    {
        if (m_bNeedCheckData) checkData();
        else Datas.Instance.loadDataFromLocal();
    }

    /// <summary>Asks for the data file. The start waits for the answer; without one the game goes on with the data of this machine.</summary>
    public void checkData()
    {
        if (dataFailed)
        {
            Flags.Instance.GM_DATA_LOADED = true;
            return;
        }
        Flags.Instance.GM_DATA_LOADED = false;
        VeskNet.checkData(["data", Datas.Instance.getKeepbook_DATAVERSION()], (bytes, text) =>
        {
            Guarded(() => Datas.Instance.setData(bytes, text, true, false));
            DataChecked();
        }, _ => DataChecked());
    }

    private void DataChecked()
    {
        if (Datas.Instance.getGameData() == null)
        {
            dataFailed = true;
            Guarded(Datas.Instance.loadDataFromLocal);
        }
        Flags.Instance.GM_DATA_LOADED = true;
    }

    private void reloadData() => VeskNet.checkData(["data", Datas.Instance.getLastLoadDataVersion()], (bytes, text) =>
    {
        Guarded(() => Datas.Instance.setData(bytes, text, false, true));
        loadedCheck("data");
    }, _ => loadedCheck("data"));

    private void reloadStrings() =>
        VeskNet.checkString(["string", Datas.Instance.getGameLanguageAb(), Datas.Instance.getLastLoadStrVersion()], (bytes, text) =>
        {
            Guarded(() => Datas.Instance.setStrings(bytes, text, false, true));
            loadedCheck("string");
        }, _ => loadedCheck("string"));

    /// <summary>A part of the live reload is done: "data" or "string".</summary>
    internal static void loadedCheck(string? kind)
    {
        if (kind == "data") Flags.Instance.D_DATA_LOADED = true;
        else if (kind == "string") Flags.Instance.D_STR_LOADED = true;
    }

    /// <summary>Fetches the tables whose versions differ from those that the server now tells.</summary>
    public void checkGDSReload(HashObject? gdsVer)
    {
        if (m_bNeedCheckGDSVersion) Run(priv_chkGDSReload(gdsVer));
    }

    private IEnumerator<Wait?> priv_chkGDSReload(HashObject? gdsVer)
    {
        if (gdsVer == null) yield break;
        GdsManagerHelper.CheckGdsReloadFromServer(GdsManager, gdsVer);
        if (!GdsManagerHelper.GdsesAreAllReloaded(GdsManager)) yield return Wait.Seconds(0.5f);
        // Only a table that has arrived can tell that it needs a restart.
        for (var end = Stage.Current.Clock.Now + ReloadPatience; GdsManagerHelper.DownloadsAreRunning(GdsManager) && Stage.Current.Clock.Now < end;) yield return null;
        HeroManager.Instance.Check(true);
        OfferRestart();
    }

    /// <summary>What was fetched while the game runs may need a new start.</summary>
    private void OfferRestart()
    {
        if (Flags.Instance.GetRestartGameFlag())
            ErrorMgr.Instance.PushError("", Datas.getArString("PopUpInfor.InGame_Restart_Content"), false, Datas.getArString("FTE.Restart"), restartGame);
    }

    /// <summary>A refresh tells newer texts or data: fetches them, unless that is going on.</summary>
    public void checkUpdateSeed(HashObject reply)
    {
        if (Alive && !Flags.Instance.D_ALL_RELOAD) Run(startReload(reply));
    }

    private IEnumerator<Wait?> startReload(HashObject reply)
    {
        var (player, flags) = (Datas.Instance, Flags.Instance);
        var newStrings = _Global.INT64(reply["strVersion"]) > _Global.INT64(player.getLastLoadStrVersion());
        var newData = _Global.INT64(reply["dataVersion"]) > _Global.INT64(player.getLastLoadDataVersion());
        if (!newStrings && !newData || flags.D_ALL_RELOAD) yield break;
        flags.D_ALL_RELOAD = true;
        flags.NeedRestartForData = flags.NeedRestartForStrings = false;
        if (newData) reloadData();
        else loadedCheck("data");
        if (newStrings) reloadStrings();
        else loadedCheck("string");
        while (!flags.D_DATA_LOADED || !flags.D_STR_LOADED) yield return null;
        player.PermanentCacheFile(player.getFullStrFilePath());
        player.PermanentCacheFile(player.getFullDataFilePath());
        flags.D_DATA_LOADED = flags.D_STR_LOADED = flags.D_ALL_RELOAD = false;
        OfferRestart();
    }
}
