using System.Globalization;
using Highmarch.Engine;
using Chests = Highmarch.Rules.PBData.PBMsgResMystryChest;

namespace Highmarch.Client;

// The start waits for the list, or it comes while the player is already in the game. It is fetched again when the prices have changed.
public sealed partial class MystryChest
{
    public enum EnumLoadType { AsyncLoad, SyncLoad }

    private const string MystryChestVersion = "MystryChestVersion";
    private const string TreeEndpoint = "getMysteryChestList.php";
    private const int AsTree = 1;
    /// <summary>Seconds that a worker may take while there is an older list.</summary>
    private const int mg_MaxWaitedSeconds = 90;

    private readonly List<Action> m_funcLoadOK = [];
    private (ChestLoad Load, Task<Chests> Work, double Since)? worker;
    private (ChestTree Tree, Task<Chests?> Work)? reader;

    private static ISettings Store => Stage.Current.Services.Settings;
    private static string CacheFile => Path.Combine(GameMain.GetApplicationDataSavePath(), "pbuff", "mystrychest.pb");

    /// <summary>An <see cref="EnumLoadType"/>; with any other number nothing is loaded.</summary>
    public int LoadType { get; set; }
    /// <summary>1: the list comes as a tree, and only then there are chests whose contents the player chooses.</summary>
    public int DataType { get; set; }
    public bool IsLoadFinish { get; private set; }

    /// <summary>Runs when they are known: at once when they are.</summary>
    public void AddLoadMystryChestCallback(Action loaded)
    {
        if (IsLoadFinish) loaded();
        else m_funcLoadOK.Add(loaded);
    }

    public void InitWithSync() => Fetch(EnumLoadType.SyncLoad);
    public void InitWithAsync() => Fetch(EnumLoadType.AsyncLoad);

    /// <summary>Asks for the list again; the older one counts until the new one is there.</summary>
    public void Renew(Action loaded)
    {
        m_funcLoadOK.Add(loaded);
        if (IsLoadFinish) Ask((EnumLoadType)LoadType, isStart: false);
    }

    private void Fetch(EnumLoadType type)
    {
        if (LoadType != (int)type) return;
        IsLoadFinish = Flags.Instance.MYSTRY_CHEST_CONFIG = false;
        Ask(type, isStart: type == EnumLoadType.SyncLoad);
    }

    private void Ask(EnumLoadType type, bool isStart)
    {
        // The start waits for this answer, so its loss must leave a way on.
        ErrorFunc? lost = isStart ? _ => GameMain.Instance.RetryDownloadAssetBundle(InitWithSync) : null;
        if (DataType == AsTree)
        {
            LocalCacheDataManager.Prepare();
            if (type == EnumLoadType.SyncLoad) VeskNet.ReqMystryChestConfig(Keep, lost);
            else VeskNet.DoRequestRaw(TreeEndpoint, new() { { "lang", Datas.Instance.getGameLanguageAb() } }, ReadApart, null);
            return;
        }
        var own = ReadCache();
        // The server tells only what has changed: without the older list everything has.
        var version = own == null ? 0 : long.TryParse(Store.Get(MystryChestVersion, "0"), CultureInfo.InvariantCulture, out var known) ? known : 0;
        VeskNet.RequestForGPB("getMysteryChestList_proto.php", new PBData.PBMsgReqMystryChest { version = version }, answer =>
        {
            if (answer == null) return;
            var load = new ChestLoad(answer, own, CacheFile);
            if (type == EnumLoadType.AsyncLoad) worker = (load, Task.Run(load.Run), Stage.Current.Clock.Real);
            else Finish(load.Run(), load);
        }, lost, true);
    }

    private void Keep(HashObject reply)
    {
        var tree = new ChestTree();
        var list = tree.Read(reply);
        tree.Keep();
        Finish(list);
    }

    // PERF: a thousand chests are more than a frame can read.
    private HashObject? ReadApart(string text)
    {
        var tree = new ChestTree();
        reader = (tree, Task.Run(() =>
            JSONParse.ParseStatic(DESHelper.DESDeCode_AES(text, TreeEndpoint)) is { } reply && _Global.GetBoolean(reply["ok"]) ? tree.Read(reply) : null));
        return null;
    }

    private void TakeOver()
    {
        if (reader is { Work.IsCompleted: true } read)
        {
            reader = null;
            if (read.Work.IsCompletedSuccessfully && read.Work.Result is { } list)
            {
                read.Tree.Keep();
                Finish(list);
            }
            else _GlobalLog.LogWarning("The list of chests has not come: " + read.Work.Exception?.InnerException?.Message);
        }
        if (worker is not { } it) return;
        if (it.Work.IsCompleted)
        {
            worker = null;
            Finish(it.Work.IsCompletedSuccessfully ? it.Work.Result : ReadCache() ?? new(), it.Load);
        }
        else if (Stage.Current.Clock.Real - it.Since > mg_MaxWaitedSeconds && ReadCache() is { } older && it.Load.GiveUp())
        {
            worker = null;
            Finish(older);
        }
    }

    /// <summary>The list as a tree.</summary>
    public void Take(HashObject reply) => Finish(Chests.Of(reply));

    private void Finish(Chests list, ChestLoad? load = null)
    {
        if (load?.SavedVersion > 0) Store.Set(MystryChestVersion, Text(load.SavedVersion));
        Apply(list);
        IsLoadFinish = Flags.Instance.MYSTRY_CHEST_CONFIG = true;
        var waiting = m_funcLoadOK.ToArray();
        m_funcLoadOK.Clear();
        foreach (var loaded in waiting) loaded();
    }

    private static Chests? ReadCache() => SealedFile.Read(CacheFile) is { } whole ? ChestLoad.Read(whole) : null;
}
