/*
 * Provokes failures from outside, such as bad options, a taken port, damaged content or a folder
 * that takes no files, and checks the words the player gets. Most tests start the real program
 * through Told(), which also demands exit code 2 and a single line of error output. Others call
 * the content or start-up code directly and turn its exception into a line with Failure.Plain, and
 * two run the play script. Each test has a temporary data folder of its own.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Highmarch.Engine;

namespace Highmarch.Play.Tests;

/// <summary>What goes wrong outside the program is told in one line that says what to do.</summary>
public sealed class PlainErrorTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("highmarch").FullName;

    public void Dispose() => Directory.Delete(data, true);

    /// <summary>
    /// Runs the program to its end and returns its only line of error output. ReadToEnd comes back
    /// once the error stream is closed, so the wait after it covers just the exit; a second line or
    /// another exit code than 2 fails the calling test.
    /// </summary>
    static string Told(params string[] options)
    {
        using var game = WindowGame.Program(null, options);
        var told = game.StandardError.ReadToEnd();
        Assert.True(game.WaitForExit(TimeSpan.FromSeconds(30)));
        Assert.Equal(2, game.ExitCode);
        return Assert.Single(told.TrimEnd().Split('\n'));
    }

    /// <summary>
    /// The options are split at spaces, so no value here may contain one. Only the start of the
    /// line is compared, and the message may go on after it.
    /// </summary>
    [Theory]
    [InlineData("--framse 3", "There is no option --framse (did you mean --frames?). --help tells all options.")]
    [InlineData("--frames", "--frames needs a value: --frames NUMBER.")]
    [InlineData("--size 640", "'640' does not fit --size WxH")]
    [InlineData("--server localhost", "'localhost' does not fit --server ADDRESS")]
    [InlineData("--data /proc/none", "The folder /proc/none cannot be made")]
    public void BadOptions(string options, string line) => Assert.StartsWith("highmarch: " + line, Told(options.Split(' ')));

    /// <summary>The script reads the options out of the source: nobody waits for a build to learn them.</summary>
    [Fact]
    public void TheScriptTellsTheProgramsOptions()
    {
        // The script stands beside the content folder, hence the parent of Folders.Content.
        var script = Path.Combine(Path.GetDirectoryName(Folders.Content)!, "play");
        using var play = Process.Start(new ProcessStartInfo(script, "--demo --help") { RedirectStandardOutput = true })!;
        Assert.Equal(Options.HelpText, play.StandardOutput.ReadToEnd());
    }

    /// <summary>A server has nothing of what a window needs, and often nobody who may install it.</summary>
    [Fact]
    public void TheScriptInstallsNothingForARealmAlone()
    {
        // Builds a tiny installation in the data folder, where $0 is the real one, handed over as
        // the argument after the script. The false dotnet prints 10.0.100 and then its arguments;
        // the false dpkg-query and apt-get only fail. They come first in PATH, so the expected
        // single line shows that dotnet was started with the realm's options, and 2>&1 lets any
        // complaint spoil the comparison.
        const string machine = """
            mkdir -p tools src/game/bin/Ahead
            cp "$0/play" .; cp "$0/tools/setup.sh" tools; touch Directory.Build.props src/game/bin/Ahead/highmarch.dll
            printf '#!/bin/sh\necho 10.0.100 $*' > dotnet; printf '#!/bin/sh\nexit 1' | tee dpkg-query > apt-get
            chmod +x dotnet dpkg-query apt-get
            PATH=$PWD:$PATH ./play --realm-only 2>&1
            """;
        var how = new ProcessStartInfo("bash", ["-c", machine, Path.GetDirectoryName(Folders.Content)!]) { RedirectStandardOutput = true, WorkingDirectory = data };
        how.Environment["LC_ALL"] = "C";      // of a language that isn't installed the shell would complain
        using var play = Process.Start(how)!;
        Assert.Equal("10.0.100 src/game/bin/Ahead/highmarch.dll --realm-only\n", play.StandardOutput.ReadToEnd());
    }

    [Fact]
    public void ATakenPort()
    {
        // Port 0 lets the system choose a free one; the listener holds it until the test ends, so
        // the program must find it taken.
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        var port = ((IPEndPoint)other.LocalEndpoint).Port;
        Assert.Contains($"port {port}", Told("--data", data, "--realm-only", "--port", $"{port}"));
    }

    [Fact]
    public void AMissingTable()
    {
        // The schema names a table building, but no building.tsv is written beside it.
        SafeFile.Write(Path.Combine(data, "tables", "schema.txt"), "# all tables\n1 building[0,1+]: ID LEVEL\n");
        var files = new ContentFiles(data, data, data);
        var line = Failure.Plain(Assert.Throws<FileNotFoundException>(() => OwnRealm.Start(Options.Read([]), files, null!)));
        Assert.Contains("building.tsv", line);
        Assert.Contains("install it again", line);
    }

    /// <summary>A file that is cut off is named with its line, before anybody plays.</summary>
    [Theory]
    [InlineData("tables/building.tsv")]
    [InlineData("objects/scenes/City.xml")]
    [InlineData("objects/menu/MainChrome.xml")]
    [InlineData("layouts/MainChrome1.low.xml")]
    [InlineData("data/game/itemlist.json")]
    public void ADamagedFile(string name)
    {
        // Works on a copy of the whole content, so that the damage never reaches the real files.
        foreach (var file in Directory.EnumerateFiles(Folders.Content, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(data, Path.GetRelativePath(Folders.Content, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        // The unharmed copy has to pass first; otherwise the exception below could have another
        // cause than the cut.
        WholeContent.Check(data);
        var damaged = Path.Combine(data, name);
        // Keeps the first 500 characters, so each file named above must have at least that many.
        File.WriteAllText(damaged, File.ReadAllText(damaged)[..500]);
        var line = Failure.Plain(Assert.Throws<InvalidDataException>(() => WholeContent.Check(data)));
        Assert.StartsWith($"{damaged} is damaged in line ", line);
        Assert.Contains("install it again", line);
    }

    [Fact]
    public void NoScreen() => Assert.Contains("./play", Told("--data", data));

    /// <summary>./play brings a virtual one only where none is named.</summary>
    [Fact]
    public void AScreenThatDoesNotAnswer()
    {
        // Started directly, since Told() names no screen. The number is high so that hardly any
        // machine has a screen there.
        using var game = WindowGame.Program(":987", "--data", data);
        Assert.StartsWith("highmarch: The screen :987 does not answer", game.StandardError.ReadToEnd());
        Assert.True(game.WaitForExit(TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void AFolderInUse()
    {
        // Opened without sharing and held until the test ends, as a running game would hold it.
        using var held = new FileStream(Path.Combine(data, "lock"), FileMode.Create, FileAccess.Write, FileShare.None);
        Assert.StartsWith($"highmarch: Highmarch runs already with the folder {data}:", Told("--data", data));
    }

    /// <summary>Whoever runs the tests may write everywhere, so a folder stands where the file should.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("realm")]
    [InlineData("realm/mail", true)]
    [InlineData("realm/worlds/2/players")]      // closed to the user, it shows him no files either
    public void AFolderThatTakesNoFiles(string below, bool hasLetters = false)
    {
        // An empty name leaves the data folder itself. The folder called lock then takes the place
        // where a file of that name would go.
        var folder = Path.Combine(data, below);
        Directory.CreateDirectory(Path.Combine(folder, "lock"));
        if (hasLetters) File.WriteAllText(Path.Combine(folder, "1.json"), "{}");
        // The program is given the data folder in every case, yet the message must name the folder
        // below it that refuses.
        Assert.StartsWith($"highmarch: The folder {folder} cannot be written (", Told("--data", folder.Length > data.Length ? data : folder, "--realm-only"));
    }

    /// <summary>
    /// Needs no such disk: the exception is made by hand, with 30 as its HResult, and given
    /// straight to Failure.Plain.
    /// </summary>
    [Fact]
    public void ADiskThatTakesNoChanges() => Assert.StartsWith("Read-only file system : '/x/y': allow ", Failure.Plain(new IOException("Read-only file system : '/x/y'", 30)));
}
