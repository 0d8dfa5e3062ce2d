/*
 * Checks where the game's data come from: a file stored for the world, the built-in "Data/d", or
 * an answer of the server. Datas.Instance is shared, so the constructor first puts the built-in
 * text into the stage's files, then sets the world and calls init(). Accept() plays the server's
 * part, loadDataFromLocal() a new start of the game. The rule behind the tests is that damaged or
 * incomplete data never replace good ones.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public sealed class DataFileTests : IDisposable
{
    private const string BuiltIn = """{"ok":true,"version":1,"data":{"itemlist":{"i1":{}},"imageResourceData":{"i1":["x","sword"]}}}""";
    private readonly TestStage stage = new();

    public DataFileTests()
    {
        stage.Files["Data/d"] = BuiltIn;
        Datas.Instance.setWorldid(12);
        Datas.Instance.init();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// No file, one cut off in the middle and an empty one all lead to version 1. The cut one names
    /// version 9, which must not be believed.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("{\"ok\":true,\"version\":9,")]
    [InlineData("")]
    public void WithoutAWholeFileTheBuiltInDataCount(string? stored)
    {
        var path = Datas.Instance.getFullDataFilePath();
        if (stored != null) SafeFile.Write(path, stored);
        Datas.Instance.loadDataFromLocal();
        Assert.Equal(("1", "sword", "icon_default", true),
            (Datas.Instance.getDataVersion(), Datas.Instance.getImageName(1), Datas.Instance.getImageName(2), Flags.Instance.GM_DATA_LOADED));
        // A file that could not be read is removed, so the next start does not stumble over it.
        Assert.False(File.Exists(path));
    }

    [Fact]
    public void TheProgramBringsItsItems()
    {
        // On this second stage the test puts no "Data/d" of its own, so the data that come with
        // the program are read.
        using var shipped = new TestStage();
        Datas.Instance.loadDataFromLocal();
        Assert.NotNull(Datas.Instance.itemlist()?["i1"]);
    }

    [Fact]
    public void DataWithoutItemsDoNotCountAsLoaded()
    {
        stage.Files["Data/d"] = """{"version":1,"data":{}}""";
        Datas.Instance.loadDataFromLocal();
        // The file is sound JSON with a version, but without an item list the flag stays off.
        Assert.False(Flags.Instance.GM_DATA_LOADED);
    }

    [Fact]
    public void DataFromTheServerAreStoredForTheirWorld()
    {
        Assert.NotNull(Accept("""{"ok":true,"version":"5","restartGame":0,"data":{"itemlist":{"i1":1},"unusableItems":[[1,5],[8,9]]}}""", reload: true));
        Assert.False(Flags.Instance.NeedRestartForData);
        // Ranges include their upper end: 9 belongs to [8,9].
        Assert.True(Datas.Instance.GetUnusableItemRanges().Contains(9));
        Datas.Instance.setKeepbook_DATAVERSION();
        Assert.Equal("5", Datas.Instance.getKeepbook_DATAVERSION());
        Datas.Instance.loadDataFromLocal();
        Assert.Equal("5", Datas.Instance.getDataVersion());
        File.Delete(Datas.Instance.getFullDataFilePath());
        // The version that is kept counts only together with its file. Once that is deleted, the
        // built-in 1 is reported again.
        Assert.Equal("1", Datas.Instance.getKeepbook_DATAVERSION());
    }

    [Fact]
    public void DataThatCouldNotBeStoredAreFetchedAgain()
    {
        Accept("""{"ok":true,"version":"5","data":{"itemlist":{}}}""", reload: false);
        Datas.Instance.setKeepbook_DATAVERSION();
        // A directory of this name keeps the new file from being written. Version 6 is used for
        // now, but 5 stays the one that is kept, so a later start asks for the data again.
        Directory.CreateDirectory(Datas.Instance.getFullDataFilePath() + ".new");   // in the way of the next file
        Accept("""{"ok":true,"version":"6","data":{"itemlist":{}}}""", reload: false);
        Datas.Instance.setKeepbook_DATAVERSION();
        Assert.Equal(("6", "5"), (Datas.Instance.getDataVersion(), Datas.Instance.getKeepbook_DATAVERSION()));
    }

    /// <summary>
    /// A version is remembered from an answer that is ok even if it brings no data. A refusal, a
    /// missing version or broken JSON leaves it at 1, and the loaded items stay in all four cases.
    /// </summary>
    [Theory]
    [InlineData("""{"ok":true,"version":"5"}""", "5")]
    [InlineData("""{"ok":false,"version":"5","data":{}}""", "1")]
    [InlineData("""{"ok":true,"data":{}}""", "1")]
    [InlineData("""{"ok":tr""", "1")]
    public void AnAnswerWithoutDataChangesNothingButTheLastVersion(string answer, string lastVersion)
    {
        Datas.Instance.loadDataFromLocal();
        Assert.Null(Accept(answer, reload: false));
        Assert.Equal((lastVersion, "1"), (Datas.Instance.getLastLoadDataVersion(), Datas.Instance.getDataVersion()));
        Assert.NotNull(Datas.Instance.itemlist());
    }

    [Fact]
    public void AReloadMayAskForARestart()
    {
        Accept("""{"ok":true,"version":"5","restartGame":1,"data":{}}""", reload: true);
        Assert.True(Flags.Instance.NeedRestartForData && Flags.Instance.GetRestartGameFlag());
    }

    [Fact]
    public void DottedPaths()
    {
        var tree = JSONParse.ParseStatic("""{"a":{"b":{"c":"3"}}}""");
        // A path that ends early, at its last step or before, gives 0 instead of throwing.
        Assert.Equal((3, 0, 0), (Datas.getIntValue(tree, "a.b.c"), Datas.getIntValue(tree, "a.b.d"), Datas.getIntValue(tree, "a.x.c")));
        // An empty step between two dots matches nothing.
        Assert.Null(Datas.getValue(tree, "a..b"));
    }

    /// <summary>
    /// Enciphers the answer first, because setData() is given text as it comes from the server. The
    /// result is null if the answer was not taken over.
    /// </summary>
    private static HashObject? Accept(string answer, bool reload) => Datas.Instance.setData(null, DESHelper.DESEnCode_AES(answer), true, reload);
}
