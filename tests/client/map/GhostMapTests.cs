/*
 * Checks two stores of the map's land: GhostMap, which writes seen tiles to disk and reads them in
 * again, and MapMemCache, which unpacks the bare land from one Base64 block of bytes. The disk
 * tests use a second GhostMap, or the same one after its file was changed, to show what a later
 * run would find.
 */
namespace Highmarch.Client.Tests;

/// <summary>The land as it was seen last, and the bare land, over restarts.</summary>
public sealed class GhostMapTests : IDisposable
{
    private readonly TestStage test = new();

    public void Dispose() => test.Dispose();

    /// <summary>
    /// The folder may not exist before the first write, which counts as no files.
    /// </summary>
    private string[] Kept => Directory.Exists(Path.Combine(test.Files.Data, "txt")) ? [.. Directory.EnumerateFiles(Path.Combine(test.Files.Data, "txt")).Order()] : [];

    [Fact]
    public void SeenTilesAreThereInTheNextRun()
    {
        var map = new GhostMap();
        map.ClearData();
        map.WriteToFile();
        Assert.Empty(Kept);                                    // nothing was seen
        // The arguments are x, y, kind, level and ruler. Level 37 comes back as 5, so not each
        // level survives the file unchanged.
        map.SetData(2, 1, 51, 37, 1);
        map.SetData(3, 1, 12, 4, 0);
        map.WriteToFile();
        var next = new GhostMap();
        Assert.True(next.ReadFromFile());
        Assert.Equal((51, 5, 1), (next.GetTileMotif(2, 1), next.GetTileLevel(2, 1), next.GetTileUserID(2, 1)));
        Assert.Equal((-1, 4), (next.GetTileMotif(3, 1), next.GetTileLevel(3, 1)));          // rivers can't be kept
        Assert.Equal(-1, next.GetTileMotif(1, 2));
        Assert.Equal(-1, next.GetTileMotif(0, 801));
    }

    [Fact]
    public void ADamagedFileTellsNothing()
    {
        var map = new GhostMap();
        map.SetData(2, 1, 51, 7, 1);
        map.WriteToFile();
        var bytes = File.ReadAllBytes(Kept[0]);
        bytes[1] = 40;                                         // no kind has that number
        File.WriteAllBytes(Kept[0], bytes);
        // One bad kind costs only its tile and the read still succeeds, while a file cut to 100
        // bytes fails as a whole.
        Assert.True(map.ReadFromFile());
        Assert.Equal(-1, map.GetTileMotif(2, 1));
        File.WriteAllBytes(Kept[0], bytes[..100]);
        Assert.False(map.ReadFromFile());
        Assert.Single(Kept);
    }

    [Theory]
    [InlineData(1, 1, 0x35, 3, 50)]
    [InlineData(1, 2, 0x10, 1, 0)]
    [InlineData(2, 1, 0x2F, 2, 0)]       // beyond the kinds that the server told
    [InlineData(9, 9, 0, 0, 0)]
    public void TheBareLandIsKeptColumnAfterColumn(int x, int y, byte land, int level, int type)
    {
        var bytes = new byte[640_000];
        // 800 columns of 800 bytes, with places counted from 1: (1, 2) is byte 1 and (2, 1) is
        // byte 800.
        bytes[(x - 1) * 800 + y - 1] = land;
        var reply = new HashObject { { "ok", true }, { "data", Convert.ToBase64String(bytes) }, { "md5", "abc" } };
        // The low half of a land byte picks the entry a0 to a5, the high half is the level: 0x35
        // is level 3 and a5, which is 50. 0x2F asks for a15, which is not there, so its type is 0.
        foreach (var (code, i) in ((int[])[0, 10, 11, 20, 30, 50]).Select((code, i) => (code, i))) reply.Make("typeMap", "a" + i).Value = code;
        var cache = new MapMemCache();
        Assert.False(cache.IsLoad);
        cache.SetBaseTileDatas(reply);
        Assert.True(cache.GetBaseTile(x, y, out var found));
        Assert.Equal(land, found);
        cache.ByteToValue(found, out var foundLevel, out var foundType);
        Assert.Equal((level, type), (foundLevel, foundType));
        Assert.False(cache.GetBaseTile(801, 1, out _));
    }
}
