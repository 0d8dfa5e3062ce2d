using System.Collections;

namespace Highmarch.Client;

/// <summary>What is done with all tables: registration, version check, loading, reload.</summary>
public static class GdsManagerHelper
{
    const string Url2CheckGdsVersion = "gdsVersion.php";

    /// <summary>Makes the tables and registers them in their fixed order.</summary>
    public static void RegisterAll(GdsManager mgr) => mgr.Register(
    [
        new GDS_Building(), new GDS_Troop(), new GDS_Gear(), new GDS_GearSkill(), new GDS_TierSkill(), new GDS_GearLevelUp(),
        new GDS_GearSysUnlock(), new GDS_GearItemChestList(), new GDS_WorldMap(), new GDS_PveStory(), new GDS_PveLevel(), new GDS_PveBoss(),
        new GDS_PveChapter(), new GDS_PveMap(), new GDS_PveDrop(), new GDS_Vip(), new GDS_HeroBasic(), new GDS_HeroCommon(), new GDS_HeroLevel(),
        new GDS_HeroRenownItem(), new GDS_HeroSkillFate(), new GDS_HeroSkillLevel(), new GDS_HeroLevelUpItems(), new GDS_HeroDestinyFlame(),
        new GDS_HeroDestinyFlameBuff(), new GDS_HeroAwakeLevel(), new GDS_AllianceUpgrade(), new GDS_AllianceDonate(), new GDS_AllianceSkill(),
        new GDS_Buff(), new GDS_AllianceShopItem(), new GDS_AvaSkill(), new GDS_AVABuffList(), new GDS_AvaReward(), new GDS_AvaModeReward(),
        new GDS_SellItem(), new GDS_Technology(), new GDS_TechnologyShow(), new GDS_SeasonLeague(), new GDS_Alliancelanguage(), new GDS_WorldBoss(),
        new GDS_SeasonPassMap(), new GDS_Relic(), new GDS_RelicSkill(), new GDS_RelicUpgrade(), new GDS_RelicSet(), new GDS_UnSellItem(),
        new GDS_ExpeditionBattle(), new GDS_ExpeditionMap(), new GDS_ExpeditionRankReward(), new GDS_ExpeditionBuff(), new GDS_ExpeditionLeader(),
        new GDS_ExpeditionMerChant(), new GDS_KnightBasic(), new GDS_KnightLevelUpItems(), new GDS_KnightTraining(), new GDS_CitySkin(),
        new GDS_CitySkinBuff(), new GDS_SkinItem(), new GDS_BuffItem(), new GDS_RecallQuest(), new GDS_GearAdvance(), new GDS_MarchSkin(),
        new GDS_MarchSkinItem(), new GDS_HeroSkin(),
    ]);

    /// <summary>
    /// Asks the server which tables changed. The callback gets the reply once each table knows whether it must be downloaded;
    /// a table that the reply leaves out is downloaded. Without an error callback failures are the request layer's.
    /// </summary>
    public static void CheckGdsVersion(GdsManager mgr, Action<HashObject> callback, ErrorFunc? error = null)
    {
        var form = new Hashtable { ["worldId"] = Datas.Instance.worldid(), ["d"] = Datas.Instance.getKeepbook_DATAVERSION() };
        var cached = TableLoad.Cached();
        foreach (var (_, gds) in mgr) form[gds.KeyForVersionCheck] = gds.Load.InitVersion(cached);
        VeskNet.reqWWW(Url2CheckGdsVersion, form, reply => TakeVersions(mgr, reply, callback), error);
        ReadAhead(mgr.GetGdsesOfCategory(GdsCategory.Default) ?? []);
    }

    /// <summary>PERF: while the server is asked, other threads read the tables that are here; most of them, or all, are the current ones.</summary>
    static void ReadAhead(NewGDS[] tables)
    {
        var files = tables.Select(gds => gds.Load.ReadAhead()).OfType<Action>().ToArray();
        Task.Run(() => Parallel.ForEach(files, new() { MaxDegreeOfParallelism = 4 }, read => read()));
    }

    internal static void TakeVersions(GdsManager mgr, HashObject reply, Action<HashObject> callback)
    {
        // A reply without "data" tells nothing of the tables: they load from their cache files, so that the start goes on.
        if (reply["data"] is not { } data)
        {
            foreach (var (_, gds) in mgr) gds.Load.NeedDownLoad = false;
            callback(reply);
            return;
        }
        if (data["d"] is { } file) GameMain.Instance.NeedDownloadData = _Global.INT32(file["load"]) != 0;
        foreach (var (_, gds) in mgr)
        {
            if (data[gds.KeyForVersionCheck] is not { } answer) continue;
            gds.Load.NeedDownLoad = _Global.INT32(answer["load"]) != 0;
            if (gds.Load.NeedDownLoad)
                _GlobalLog.Log(
                    $"[GdsManagerHelper CheckGdsVersion] need download: FileName={gds.FileName}, CurrentVer={gds.Load.getVersion()}, NewVer={_Global.GetString(answer["version"])}");
        }
        callback(reply);
    }

    /// <summary>Starts the load of each table of the category, from the server or locally, as the version check told.</summary>
    public static void LoadGdsesOfCategory(GdsManager mgr, GdsCategory category)
    {
        foreach (var gds in mgr.GetGdsesOfCategory(category) ?? []) gds.Load.LoadData();
    }

    public static void LoadGdsesOfCategoryFromLocal(GdsManager mgr, GdsCategory category)
    {
        foreach (var gds in mgr.GetGdsesOfCategory(category) ?? [])
        {
            gds.Load.NeedDownLoad = false;
            gds.Load.LoadData();     // one whose file is damaged comes from the server all the same
        }
    }

    /// <summary>Whether all tables of the category are loaded; false for a category without tables.</summary>
    public static bool GdsesOfCategoryAreLoaded(GdsManager mgr, GdsCategory category) => mgr.IsLoaded(category);

    /// <summary>Every table was downloaded in this run.</summary>
    public static bool GdsesAreAllReloaded(GdsManager mgr) => mgr.All(entry => entry.Value.Load.IsReloaded);

    /// <summary>Some download has not arrived yet: whether a restart is needed can be told only afterwards.</summary>
    public static bool DownloadsAreRunning(GdsManager mgr) => mgr.Any(entry => entry.Value.Load.IsDownloading);

    public static bool NeedRestartGame(GdsManager mgr) => mgr.Any(entry => entry.Value.Load.NeedRestartGame);

    /// <summary>Downloads the loaded tables whose version differs from the one that the seed names.</summary>
    public static void CheckGdsReloadFromServer(GdsManager mgr, HashObject ho)
    {
        foreach (var (_, gds) in mgr)
        {
            if (ho[gds.KeyForVersionCheck] is not { } version || !gds.Load.IsLoaded) continue;
            if (_Global.INT32(version) == gds.Load.getVersion() || gds.Load.WasRefused(_Global.INT32(version))) continue;
            gds.Load.IsReloaded = false;
            _GlobalLog.Log("[GdsManagerHelper CheckGdsReloadFromServer] Try to re-download gds: " + gds.FileName);
            gds.Load.DownLoadFromServer(gds.FileName);
        }
    }
}
