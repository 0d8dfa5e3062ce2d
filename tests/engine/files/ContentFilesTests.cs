/*
 * Checks which file of a temporary folder a ContentFiles finds for a name the game uses. The test
 * writes empty files, looks names up through a local helper that gives the path relative to the
 * folder, and Dispose deletes the folder afterwards.
 */
namespace Highmarch.Engine.Tests;

public sealed class ContentFilesTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void FilesAreFoundByTheGamesNames()
    {
        foreach (var file in new[] {
            "objects/menu/ErrorDialog.xml", "art/icons/i1.png", "sounds/gear/up.ogg", "data/s_en.txt", "layouts/A.b.xml",
            "texts/en/a.txt", "Reskin/low/art/icons/i1.png", "art/icons/i2.svg", "made/art/icons/i2.png" })
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(folder, file))!);
            File.WriteAllText(Path.Combine(folder, file), "");
        }
        var files = new ContentFiles(folder, Path.Combine(folder, "user"), Path.Combine(folder, "cache"));
        string? Found(string name) => files.Content(name) is { } path ? Path.GetRelativePath(folder, path) : null;
        Assert.Equal("objects/menu/ErrorDialog.xml", Found("Prefabs/menu/ErrorDialog"));
        Assert.Equal("art/icons/i1.png", Found("Textures/icons/i1"));
        Assert.Equal("Reskin/low/art/icons/i1.png", Found("Reskin/low/Textures/icons/i1"));
        // i2 lies there twice, as an svg in art and as a png under made, and the png is the one
        // given.
        Assert.Equal("made/art/icons/i2.png", Found("Textures/icons/i2"));
        Assert.Equal("sounds/gear/up.ogg", Found("Audio/Gear/up"));
        Assert.Equal("data/s_en.txt", Found("Data/s_en"));
        Assert.Equal("layouts/A.b.xml", Found("UI/Layout/A.b"));
        Assert.Null(Found("Data/s_de"));
        // texts/en/a.txt does exist, so null shows that a name can't climb out of its folder with
        // "..".
        Assert.Null(Found("Data/../texts/en/a"));
        // i2 is listed once, though two files carry the name.
        Assert.Equal(["Textures/icons/i1", "Textures/icons/i2"], files.ContentNames("Textures/"));
        Assert.True(Directory.Exists(files.Data) && Directory.Exists(files.Cache));
    }
}
