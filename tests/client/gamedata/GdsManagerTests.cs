namespace Highmarch.Client.Tests;

public sealed class GdsManagerTests : IDisposable
{
    readonly TestStage stage = new();
    readonly GdsManager tables = GameMain.GdsManager;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AllTablesAreRegisteredUnderDifferentNames()
    {
        Assert.Equal(65, tables.Count());
        Assert.Equal(65, tables.Select(entry => entry.Value.FileName).Distinct().Count());
        Assert.Equal("PveStory PveLevel PveBoss PveChapter PveMap PveDrop", string.Join(" ", tables.GetGdsesOfCategory(GdsCategory.Pve)!.Select(gds => gds.FileName)));
        Assert.Equal("sysConfig", tables.GetGds<GDS_GearSysUnlock>()!.KeyForVersionCheck);
        Assert.Same(tables.GetGds<GDS_Vip>(), tables.GetGds<GDS_Vip>());
        Assert.Throws<ArgumentException>(() => tables.Register(new GDS_Vip()));
    }

    [Fact]
    public void TheVersionCheckTellsEachTableWhetherToDownload()
    {
        var told = 0;
        GameMain.Instance.NeedDownloadData = true;
        GdsManagerHelper.TakeVersions(tables,
            JSONParse.ParseStatic("""{"data":{"building":{"load":0,"version":5},"troop":{"load":1,"version":6},"sysConfig":{}}}""")!,
            _ => told++);
        Assert.False(tables.GetGds<GDS_Building>()!.Load.NeedDownLoad);
        Assert.False(tables.GetGds<GDS_GearSysUnlock>()!.Load.NeedDownLoad);
        Assert.Equal(63, tables.Count(entry => entry.Value.Load.NeedDownLoad));   // what the reply leaves out is downloaded
        Assert.True(GameMain.Instance.NeedDownloadData);
        GdsManagerHelper.TakeVersions(tables, JSONParse.ParseStatic("""{"data":{"d":{"load":0}}}""")!, _ => told++);
        Assert.False(GameMain.Instance.NeedDownloadData);
        Assert.Equal(2, told);
    }

    [Fact]
    public void AnAnswerWithoutVersionsLoadsWhatIsThere()
    {
        GdsManagerHelper.TakeVersions(tables, JSONParse.ParseStatic("""{"ok":true}""")!, _ => GdsManagerHelper.LoadGdsesOfCategory(tables, GdsCategory.Default));
        Assert.True(GdsManagerHelper.GdsesOfCategoryAreLoaded(tables, GdsCategory.Default));
        Assert.False(GdsManagerHelper.GdsesOfCategoryAreLoaded(tables, GdsCategory.Pve));
    }

    [Fact]
    public void OnlyLoadedTablesOfAnotherVersionAreFetchedAgain()
    {
        var troops = tables.GetGds<GDS_Troop>()!;
        TableText.Load<GDS_Troop, DataTable.Troop>(troops, "ID=1");
        void Check(string versions) => GdsManagerHelper.CheckGdsReloadFromServer(tables, JSONParse.ParseStatic(versions)!);
        Check("""{"troop":1,"PveMap":4}""");
        Assert.True(troops.Load.IsReloaded);
        Check("""{"troop":2}""");
        Assert.False(troops.Load.IsReloaded);
    }
}
