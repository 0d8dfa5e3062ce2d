using ProtoBuf;

namespace Highmarch.Client.Tests;

/// <summary>A table's way from the server into the cache file and back, with texts and files that are not what they should be.</summary>
public sealed class TableCacheTests : IDisposable
{
    const string Header = "a\nb\nc\n";

    readonly TestStage stage = new();
    readonly string folder;

    public TableCacheTests()
    {
        Datas.Instance.setWorldid(12);
        folder = Directory.CreateDirectory(Path.Combine(GameMain.GetApplicationDataSavePath(), "txt")).FullName;
    }

    public void Dispose() => stage.Dispose();

    static byte[] Reply(string data, int version, string type = "gearItemChest", bool restart = false)
    {
        using var bytes = new MemoryStream();
        Serializer.Serialize(bytes, new PBMsgGDS { type = type, version = version, data = data, restart = restart });
        return bytes.ToArray();
    }

    string Files() => string.Join(" ", Directory.GetFiles(folder, "*.txt").Select(Path.GetFileName).Order(StringComparer.Ordinal));

    void File(string name, string text = "") => System.IO.File.WriteAllText(Path.Combine(folder, name), text);

    static string Rows(GDS_GearItemChestList table) => string.Join(" ", table.GetItemDictionary().Values.Cast<DataTable.GearItemChest>().Select(row => row.chestList));

    [Fact]
    public void ADownloadedTableComesFromItsFileAtTheNextStart()
    {
        File("gearItemChest_3_12_n.txt");
        File("gearItemChest_4_12_n.txt");
        File("gearItemChest_3_7_n.txt");
        File("gearItem_3_12_n.txt");
        var table = new GDS_GearItemChestList();
        Assert.False(table.Load.IsLoaded);
        table.Load.OKHandler(Reply(Header + "1\tGrüße ☼\n", 5, restart: true));
        Assert.Equal("gearItemChest_3_7_n.txt gearItemChest_5_12_n.txt gearItem_3_12_n.txt", Files());
        Assert.True(table.Load is { IsLoaded: true, IsReloaded: true, NeedRestartGame: true });
        table.Load.OKHandler(Reply(Header + "1\tGrüße ☼\n", 6));
        Assert.True(table.Load.NeedRestartGame);

        var next = new GDS_GearItemChestList();
        Assert.Equal(6, next.Load.InitVersion());
        next.Load.NeedDownLoad = false;
        next.Load.LoadData();
        Assert.True(next.Load is { IsLoaded: true, IsReloaded: false });
        Assert.Equal("Grüße ☼", Rows(next));
    }

    /// <summary>While the server is asked for the versions.</summary>
    [Fact]
    public void RowsThatWereReadAheadAreTaken()
    {
        new GDS_GearItemChestList().Load.OKHandler(Reply(Header + "1\told\n", 5));
        var table = new GDS_GearItemChestList();
        Assert.Null(table.Load.ReadAhead());
        table.Load.InitVersion();
        table.Load.ReadAhead()!();
        Assert.Equal("", Rows(table));
        foreach (var file in Directory.GetFiles(folder)) System.IO.File.Delete(file);
        table.Load.NeedDownLoad = false;
        table.Load.LoadData();
        Assert.Equal(("old", true), (Rows(table), table.Load.IsLoaded));
    }

    [Fact]
    public void ATextThatCannotBeReadLeavesTheOldFile()
    {
        new GDS_GearItemChestList().Load.OKHandler(Reply(Header + "1\told\n2\told\n", 5));
        var table = new GDS_GearItemChestList();
        table.Load.InitVersion();
        table.Load.OKHandler(Reply(Header + "1\tnew\nbroken\n", 6));
        Assert.Equal("gearItemChest_5_12_n.txt", Files());
        Assert.Equal(5, table.Load.getVersion());
        Assert.True(table.Load.IsLoaded);
        Assert.Equal("old old", Rows(table));
        Assert.Contains(stage.Log.Lines, line => line.Text.Contains("gearItemChest") && line.Text.Contains("line 5"));
    }

    [Theory]
    [InlineData("")]
    [InlineData("no cipher text")]
    [InlineData("AAAAAAAAAAAAAAAAAAAAAA==")]
    [InlineData(Header + "1\told\na row of another game\n", true)]
    public void ADamagedFileIsThrownAwayAndFetchedAgain(string text, bool enciphered = false)
    {
        File("gearItemChest_5_12_n.txt", enciphered ? DESHelper.DESEnCodeBytes_AES(System.Text.Encoding.UTF8.GetBytes(text)) : text);
        var table = new GDS_GearItemChestList();
        Assert.Equal(5, table.Load.InitVersion());
        table.Load.ReadAhead()!();
        table.Load.NeedDownLoad = false;
        table.Load.LoadData();
        Assert.Equal("", Files());
        Assert.Equal(0, table.Load.getVersion());
        Assert.False(table.Load.IsLoaded);
        table.Load.OKHandler(Reply(Header + "1\tnew\n", 5));
        Assert.Equal("new", Rows(table));
        Assert.Equal("gearItemChest_5_12_n.txt", Files());
    }

    /// <summary>Also when what it holds now could be a table.</summary>
    [Fact]
    public void AFileThatIsNotAsItWasWrittenIsFetchedAgain()
    {
        new GDS_GearItemChestList().Load.OKHandler(Reply(Header + "1\told\n", 5));
        File("gearItemChest_5_12_n.txt", DESHelper.DESEnCodeBytes_AES(System.Text.Encoding.UTF8.GetBytes(Header + "1\tfree gems\n")));
        var table = new GDS_GearItemChestList();
        table.Load.NeedDownLoad = false;
        table.Load.LoadData();
        Assert.Equal(("", "", false), (Files(), Rows(table), table.Load.IsLoaded));
    }

    [Theory]
    [InlineData("troop", "troop_9_12_n.txt")]
    [InlineData("../../outside", "")]
    [InlineData("", "")]
    public void AReplyForAnotherNameNeverBecomesAForeignFile(string type, string files)
    {
        var table = new GDS_GearItemChestList();
        table.Load.OKHandler(Reply(Header + "1\tx\n", 9, type));
        Assert.Equal(files, Files());
        Assert.Empty(table.GetItemDictionary());
        Assert.True(table.Load.IsLoaded);
    }

    [Fact]
    public void AnEmptyTextIsKeptAsSuch()
    {
        new GDS_GearItemChestList().Load.OKHandler(Reply("", 5));
        var table = new GDS_GearItemChestList();
        table.Load.NeedDownLoad = false;
        table.Load.LoadData();
        Assert.True(table.Load.IsLoaded);
        Assert.Empty(table.GetItemDictionary());
    }
}
