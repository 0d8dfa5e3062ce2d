/*
 * Checks that FileSettings brings values back in a later run, and what it does when its files are
 * damaged, lost or cannot be written. Most tests open the settings, dispose them so that they are
 * saved, and open them again on the same path. Warnings reach the tests through the log's Written
 * event, which fills lines.
 */
namespace Highmarch.Engine.Tests;

public sealed class SettingsTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;
    readonly FileLog log;
    readonly List<LogLine> lines = [];

    public SettingsTests()
    {
        log = new(Path.Combine(folder, "log"));
        log.Written += lines.Add;
    }

    /// <summary>
    /// Hides System.IO.File within this class, which is why that one is written out in full below.
    /// </summary>
    string File => Path.Combine(folder, "settings.txt");

    public void Dispose()
    {
        log.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void ValuesOfEachTypeComeBackInTheNextRun()
    {
        using (var settings = new FileSettings(File, log))
        {
            // Tabs part the columns and line ends part the entries, so a key or text that holds
            // either must be escaped to come back whole.
            settings.Set("a\tkey", int.MinValue);
            settings.Set("scale", 0.1f);
            settings.Set("whole", 3f);
            settings.Set("none", float.NaN);
            settings.Set("text", "two\nlines\t\\ and 漢字");
            settings.Set("gone", 1);
            settings.Delete("gone");
        }
        using var again = new FileSettings(File, log);
        Assert.Equal(int.MinValue, again.Get("a\tkey", 0));
        Assert.Equal(0.1f, again.Get("scale", 0f));
        Assert.Equal(3f, again.Get("whole", 0f));
        // The default is an int and the stored value a float, so the default is returned and
        // nothing is converted.
        Assert.Equal(7, again.Get("whole", 7));   // of another type
        Assert.Equal(float.NaN, again.Get("none", 0f));
        Assert.Equal("two\nlines\t\\ and 漢字", again.Get("text", ""));
        Assert.False(again.Has("gone"));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, System.IO.File.GetUnixFileMode(File));
    }

    [Fact]
    public void ADamagedLineCostsOnlyItselfAndIsKept()
    {
        // One good line, one whose value is no int, and one cut off before its first tab.
        System.IO.File.WriteAllText(File, "good\tint\t5\nbad\tint\tfive\nhalf a li");
        using (var settings = new FileSettings(File, log)) Assert.Equal(5, settings.Get("good", 0));
        Assert.Contains("half a li", System.IO.File.ReadAllText(File + ".damaged"));
        using var again = new FileSettings(File, log);
        Assert.Equal(5, again.Get("good", 0));
        // One warning over both runs: the first must leave a clean file behind, or the second
        // would warn again.
        Assert.Single(lines, l => l.Kind == LogKind.Warning);
    }

    /// <summary>Whatever happens to one of the two files, the other one tells who plays, and what he has chosen.</summary>
    [Theory]
    [InlineData("settings.txt", null)]
    [InlineData("settings.txt", "")]
    [InlineData("settings.txt", "id\tte")]
    [InlineData("settings.txt", "id\ttext\tsomebody else\nother\ttext\tsomebody else\n")]
    [InlineData("settings.kept.txt", null)]
    [InlineData("settings.kept.txt", "id\ttext\tsomebody else\n")]
    [InlineData("settings.kept.txt.sha256", "")]
    public void ADoubledValueOutlivesItsFile(string name, string? left)
    {
        // The keys named here are the doubled ones. The kept copy holds volume as well, which
        // comes back from it when settings.txt is missing, empty or cut short.
        using (var settings = new FileSettings(File, log, "id", "other"))
        {
            settings.Set("id", "me");
            settings.Set("volume", 5);
        }
        var path = Path.Combine(folder, name);
        if (left == null) System.IO.File.Delete(path);
        else System.IO.File.WriteAllText(path, left);
        // The first run mends what was damaged; the second shows that the mended files hold too.
        for (var run = 0; run < 2; run++)
        {
            using var again = new FileSettings(File, log, "id", "other");
            // A well-formed settings.txt still gives way to the kept copy for the doubled keys: id
            // stays "me", and other, which the copy lacks, is not taken over. A kept copy that no
            // longer fits its checksum gives way to settings.txt instead.
            Assert.Equal(("me", false), (again.Get("id", ""), again.Has("other")));
            if (left?.Contains("other", StringComparison.Ordinal) != true) Assert.Equal(5, again.Get("volume", 0));       // that one somebody has written by hand
        }
        // Whichever file was hurt, the kept copy must be sealed again by now.
        Assert.True(SealedFile.Read(Path.Combine(folder, "settings.kept.txt")) != null);
    }

    [Fact]
    public void AFailedSaveIsToldOnceAndMadeUpLater()
    {
        using var settings = new FileSettings(File, log);
        Directory.CreateDirectory(File + ".new");   // nothing can be written beside the file
        settings.Set("a", 1);
        settings.Flush();
        settings.Flush();
        Assert.Single(lines, l => l.Kind == LogKind.Warning);
        Directory.Delete(File + ".new");
        // The value was not dropped with the failed saves, so this flush writes it without another
        // Set.
        settings.Flush();
        Assert.Contains("a\tint\t1", System.IO.File.ReadAllText(File));
    }
}
