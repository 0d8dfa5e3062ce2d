/*
 * Tests that SafeFile keeps the old content when a write fails, and that things which are damaged
 * or in the way are moved aside instead of lost. The tests work in a temporary folder that Dispose
 * deletes.
 */
namespace Highmarch.Engine.Tests;

public sealed class SafeFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void AFailedWriteLeavesTheOldFile()
    {
        var path = Path.Combine(folder, "new folder", "it");
        SafeFile.Write(path, "old");
        Directory.CreateDirectory(path + ".new");   // what is written beside the file can't be opened
        Assert.ThrowsAny<Exception>(() => SafeFile.Write(path, "new"));
        Assert.Equal("old", SafeFile.Read(path));
        Directory.Delete(path + ".new");
        SafeFile.Write(path, "new");
        Assert.Equal("new", SafeFile.Read(path));
        // After a write that succeeds, no helper file may stay beside the real one.
        Assert.Single(Directory.GetFiles(Path.GetDirectoryName(path)!));
    }

    [Fact]
    public void AFolderWhereAFileShouldBeIsKeptBesideIt()
    {
        var path = Path.Combine(folder, "it");
        SafeFile.Write(Path.Combine(path, "inside"), "kept");
        // A folder at the path reads as null, just like a missing file.
        Assert.Null(SafeFile.Read(path));
        SafeFile.Write(path, "new");
        Assert.Equal(("new", "kept"), (SafeFile.Read(path), SafeFile.Read(Path.Combine(path + ".damaged", "inside"))));
    }

    [Fact]
    public void DamagedFilesAreKeptBesideEachOther()
    {
        var path = Path.Combine(folder, "it");
        // There is no file yet, and setting it aside must do no harm.
        SafeFile.SetAside(path);
        foreach (var text in new[] { "one", "two" })
        {
            SafeFile.Write(path, text);
            SafeFile.SetAside(path);
        }
        Assert.Null(SafeFile.Read(path));
        // The second file set aside must not replace the first; sorted by name, they stand in the
        // order they were set aside.
        Assert.Equal(["one", "two"], Directory.GetFiles(folder).Order().Select(File.ReadAllText));
    }
}
