using System.Diagnostics;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

// The data file: what the server keeps outside of its tables, one file for each world.
public sealed partial class Datas
{
    private HashObject? gameData;
    private string dataVersion = "1", lastLoadDataVersion = "1";
    private bool dataAreStored = true;

    public HashObject? getGameData() => gameData;
    public HashObject? itemlist() => gameData?["itemlist"];
    public HashObject? itemOrders() => gameData?["itemOrder"];
    public HashObject? chestlist() => gameData?["chestlist"];
    public HashObject? surveyTileType() => gameData?["canSurveyTileType"];
    public HashObject? researchData() => gameData?["researchData"];
    public HashObject? recipeData() => gameData?["recipeData"];
    public HashObject? questlist() => gameData?["questlist"];
    public HashObject? imageResourceData() => gameData?["imageResourceData"];
    public HashObject? artifactData() => gameData?["artifactData"];
    public HashObject? provinceNames() => gameData?["provincenames"];
    public HashObject? buildCityReqs() => gameData?["buildCityReqs"];
    public HashObject? sharePopSetting() => gameData?["share"];
    public HashObject? gearLevelUpTools() => gameData?["gearlevelupitemlist"];
    public HashObject? colorLabeledQuestList() => gameData?["recommendquestlist"];
    public HashObject? allianceEmblemConfig() => gameData?["allianceEmblemsConfig"];

    /// <summary>The version of the data in use.</summary>
    public string? getDataVersion() => dataVersion;
    /// <summary>The version that was loaded or received last.</summary>
    public string getLastLoadDataVersion() => lastLoadDataVersion;
    public string getFullDataFilePath() => $"{applicationTxtDir}/{DataFile}.txt";

    /// <summary>The version that this machine holds; "1" when its file is gone or damaged, so that the server sends it again.</summary>
    public string getKeepbook_DATAVERSION() => SealedFile.Read(getFullDataFilePath()) != null ? Store.Get(DataVersionKey, "1") : "1";

    /// <summary>Remembers the version in use, unless the disk still holds an older one: the server must send that again.</summary>
    public void setKeepbook_DATAVERSION()
    {
        if (dataAreStored) Store.Set(DataVersionKey, dataVersion);
    }

    public void SycDataVersionFromKeepbook() => dataVersion = Store.Get(DataVersionKey, "1");

    private string DataFile => "d_" + worldid();
    private string DataVersionKey => "DATAVERSION" + worldid();

    private void ForgetDataVersion()
    {
        Store.Set(DataVersionKey, "1");
        SycDataVersionFromKeepbook();
    }

    /// <summary>Loads the world's stored data, or the built-in data when there is none or it is damaged. Asks the server for what is still missing.</summary>
    public void loadDataFromLocal()
    {
        var tree = StoredData() ?? BuiltInData();
        gameData = tree?["data"];
        if (tree?["version"] is { } version) dataVersion = lastLoadDataVersion = _Global.GetString(version);
        if (itemlist() != null)
        {
            Flags.Instance.GM_DATA_LOADED = true;
            return;
        }
        GameMain.Instance.checkData();
        VeskNet.reportErrorToServer("Data  loadDataFromLocal : ", null, null,
            $"UserId : {tvuid()} CurMenu : {MenuMgr.Instance?.GetCurMenuName()}" + (gameData == null ? " gameData == NULL " : $" itemlist() == NULL {gameData}"), false);
    }

    /// <summary>Takes over data from the server and stores them. Gives the whole reply, or null when it tells no data.</summary>
    public HashObject? setData(byte[]? bytes, string? text, bool keepInMemory, bool reload)
    {
        var plain = DESHelper.DESDeCode_AES(text, "upgrade.php");
        if (Parse(plain) is not { } reply || !_Global.GetBoolean(reply["ok"]) || reply["version"] is not { } version) return null;
        lastLoadDataVersion = _Global.GetString(version);
        if (reply["data"] is not { } data) return null;
        if (keepInMemory)
        {
            gameData = data;
            dataVersion = lastLoadDataVersion;
        }
        dataAreStored = writeToFile(Encoding.ASCII.GetBytes(plain), DataFile, applicationTxtDir);
        if (dataAreStored) Flags.Instance.SetValue("d", true);
        if (reload && _Global.INT32(reply["restartGame"]) != 0) Flags.Instance.NeedRestartForData = true;
        return reply;
    }

    /// <summary>
    /// Data without items are thrown away, and the game begins anew with others. When these have none either, it goes on without.
    /// Data that are still to come may have them.
    /// </summary>
    public void DoWithoutItems()
    {
        if (!Flags.Instance.GM_DATA_LOADED) return;
        VeskNet.reportErrorToServer("MyItems  priv_initItemList_LoadItems : ", null, null,
            $"UserId : {tvuid()} CurMenu : {MenuMgr.Instance?.GetCurMenuName()} itemlist == NULL  Flags.GM_DATA_LOADED:{Flags.Instance.GM_DATA_LOADED}", false);
        if (GameRun.Current.hasDroppedData)
        {
            ErrorMgr.Instance.PushError("", getArString("Bag.NoItems"));
            return;
        }
        GameRun.Current.hasDroppedData = true;
        SealedFile.Delete(getFullDataFilePath());
        ForgetDataVersion();
        Stage.Current.Post(GameMain.Instance.restartGame);
    }

    private HashObject? StoredData()
    {
        var path = getFullDataFilePath();
        if (!File.Exists(path)) return null;
        try
        {
            if (SealedFile.Read(path) is { } whole && Parse(Encoding.UTF8.GetString(whole)) is { } tree) return tree;
            SealedFile.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The stored data can't be read: " + e.Message);
        }
        return null;
    }

    private static HashObject? BuiltInData()
    {
        var start = Stopwatch.GetTimestamp();
        var text = BuiltIn.Data();
        _GlobalLog.Log($"$$$$$ Data readfile : {(long)Stopwatch.GetElapsedTime(start).TotalMilliseconds}");
        start = Stopwatch.GetTimestamp();
        var tree = JSONParse.ParseStatic(text);
        _GlobalLog.Log($"$$$$$ Data JSONParse : {(long)Stopwatch.GetElapsedTime(start).TotalMilliseconds}");
        return tree;
    }

    private static HashObject? Parse(string text)
    {
        try
        {
            return JSONParse.defaultInst().Parse(text);
        }
        catch (JSONParseError e)
        {
            _GlobalLog.LogWarning(e.Short);
            return null;
        }
    }
}
