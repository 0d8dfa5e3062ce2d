/*
 * Runs the game's downloads against a local FileServer and checks the events raised, the requests
 * that reach the server and what is left on disk. The constructor publishes 700000 bytes as
 * "/file" and turns download events into short texts in told. Tests choose the server's answers
 * with Feel, add a download and let WaitFor step the stage until told or the server shows the end.
 * Target + ".download" holds the bytes fetched so far, and tests write it beforehand to play an
 * earlier attempt. Game is static, so Dispose shuts it down after each test.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Files that are cut, resumed, redirected, answered without parts or damaged: the right file, or a clear failure.</summary>
public sealed class DownloadTests : IDisposable
{
    private readonly FileServer server = new();
    private readonly HttpWeb web = new();
    private readonly TestStage test;
    private readonly byte[] file = new byte[700_000];
    /// <summary>
    /// Filled by the event handlers in order of arrival, as "from N", then "ready N" or "failed:
    /// why". WaitFor also prints it when a wait runs out.
    /// </summary>
    private readonly List<string> told = [];

    public DownloadTests()
    {
        test = new(web);
        // The fixed seed gives the same bytes in each run, and random bytes make a part written at
        // the wrong place show up in the comparison.
        new Random(1).NextBytes(file);
        server.Files["/file"] = file;
        Game.Download.TimeOut = 1e6f;       // a busy machine is no fault
        foreach (var id in (EventId[])[EventId.DownloadStart, EventId.DownloadSuccess, EventId.DownloadFailure])
            Game.Event.RegisterHandler((int)id, (_, e) => told.Add(e switch
            {
                DownloadFailureEventArgs failure => "failed: " + failure.ErrorMessage,
                DownloadSuccessEventArgs success => $"ready {success.CurrentLength}",
                DownloadStartEventArgs start => $"from {start.CurrentLength}",
                _ => "",
            }));
    }

    /// <summary>
    /// The folder "new" is part of the path so that the download has to create it, unless a test
    /// has written there first.
    /// </summary>
    private string Target => Path.Combine(test.Files.Data, "new", "file.bin");

    /// <summary>
    /// Returns once the newest event is something other than a start, so it ends on success and on
    /// failure alike. A test that calls it twice has to clear told in between, or the old end would
    /// satisfy the wait at once.
    /// </summary>
    private void Download()
    {
        Game.Download.AddDownload(Target, server.Address + "/file");
        WaitFor(() => told.Count > 0 && !told[^1].StartsWith("from", StringComparison.Ordinal));
    }

    /// <summary>
    /// Nothing moves unless the stage is stepped, so the wait drives the frames itself. The frame
    /// is game time, while the limit of 20 seconds is real time. The condition is asked once more
    /// at the end, which turns a wait that ran out into a failed test.
    /// </summary>
    private void WaitFor(Func<bool> done, float frame = 0.01f)
    {
        var until = DateTime.UtcNow.AddSeconds(20);
        while (!done() && DateTime.UtcNow < until)
        {
            test.Stage.Step(frame);
            Thread.Sleep(1);
        }
        Assert.True(done(), string.Join(", ", told));
    }

    /// <summary>All bytes at once, written at the end.</summary>
    [Theory]
    [InlineData("ok", 0, "700000")]
    [InlineData("ok", 300_001, "700000")]
    [InlineData("whole", 300_001, "700000")]
    [InlineData("ok", 700_000, "700000")]
    [InlineData("404", 0, "The server answers with the status 404.")]
    [InlineData("cut 5000", 0, "The response ended prematurely")]
    public void AnotherHelperCollectsTheFileFirst(string mood, int there, string end)
    {
        // A framework of its own, apart from Game: the handlers of the constructor don't hear it,
        // so told gets a single entry. It has to be updated by hand, which the condition given to
        // WaitFor does.
        var framework = new Framework();
        var template = new SceneObject("helper").Add<WWWDownloadAgentHelper>().Object;
        var downloads = new SceneObject("downloads").Add<DownloadComponent>();
        (downloads.m_DownloadAgentHelperTemplate, downloads.m_TimeOut) = (template, 1e6f);
        downloads.Init(framework.Download);
        framework.Download.DownloadSuccess += (_, e) => told.Add($"{e.CurrentLength}");
        framework.Download.DownloadFailure += (_, e) => told.Add(e.ErrorMessage);
        // Plays an earlier attempt that got the first bytes; with 0 the part file exists but is
        // empty.
        SafeFile.Write(Target + ".download", file.AsSpan(0, there));
        server.Feel(mood);
        downloads.AddDownload(Target, server.Address + "/file");
        WaitFor(() =>
        {
            framework.Update(0.01f, 0.01f);
            return told.Count > 0;
        });
        // Compares the beginning only, because the text for a cut answer comes from the HTTP
        // library and goes on after these words.
        Assert.StartsWith(end, Assert.Single(told), StringComparison.Ordinal);
        if (end == "700000") Assert.Equal(file, File.ReadAllBytes(Target));
        else Assert.False(File.Exists(Target));
        framework.Shutdown();
    }

    /// <summary>What is there already: nothing, the first bytes, all of them, more than all.</summary>
    [Theory]
    [InlineData("ok", 0, "from 0, ready 700000", "/file")]
    [InlineData("unsized", 0, "from 0, ready 700000", "/file")]
    [InlineData("ok", 300_001, "from 300001, ready 700000", "/file from 300001")]
    [InlineData("whole", 300_001, "from 300001, ready 700000", "/file from 300001")]
    [InlineData("ok", 700_000, "from 700000, ready 700000", "/file from 700000")]
    [InlineData("ok", 700_005, "from 700005, ready 700000", "/file from 700005, /file")]
    [InlineData("to /file", 300_001, "from 300001, ready 700000", "/file from 300001, /file from 300001")]
    [InlineData("404", 300_001, "from 300001, failed: The server answers with the status 404.", "/file from 300001")]
    public void AFileIsCompletedFromWhatIsThere(string mood, int there, string events, string requests)
    {
        // A span can't reach past the file, so 700005 is built as the whole file and five bytes
        // too many. The server answers 416 to both 700000 and 700005, but names 700000 as the
        // size: the first is complete with one request, the second is fetched again from the
        // start.
        SafeFile.Write(Target + ".download", there > file.Length ? [.. file, 1, 2, 3, 4, 5] : file.AsSpan(0, there));
        SafeFile.Write(Target, "an older file");
        // The last mood stays, so a redirect alone would be repeated for the request that follows
        // it. The "ok" behind it lets the second request end.
        server.Feel(mood == "to /file" ? [mood, "ok"] : [mood]);
        Download();
        Assert.Equal((events, requests), (string.Join(", ", told), string.Join(", ", server.Asked)));
        // After a 404 the older file is untouched and the part file remains for a later attempt.
        // After a success the new file has replaced the older one and the part file is gone.
        Assert.Equal(mood == "404" ? "an older file"u8.ToArray() : file, File.ReadAllBytes(Target));
        Assert.Equal(mood == "404", File.Exists(Target + ".download"));
    }

    [Fact]
    public void WhatWasCutOffGoesOnWhereItEnded()
    {
        // A cut counts the bytes of that answer, not of the file: the second one starts at 200000
        // and breaks off after 150000, so the third has to start at 350000.
        server.Feel("cut 200000", "cut 150000", "ok");
        for (var times = 1; times <= 3; times++)
        {
            told.Clear();
            Download();
            // told[0] is the start and told[1] the end of this attempt; the first two fail and the
            // third succeeds.
            Assert.Equal(times < 3, told[1].StartsWith("failed", StringComparison.Ordinal));
        }
        Assert.Equal(["/file", "/file from 200000", "/file from 350000"], server.Asked);
        Assert.Equal(file, File.ReadAllBytes(Target));
    }

    [Fact]
    public void ASilentServerFailsAfterTheTimeAndTheNextFileIsFetched()
    {
        server.Feel("silent", "ok");
        // The limit is changed between the two calls: the first download is added under 30 and the
        // second under 1e6, so that just the first one runs out of time.
        Game.Download.TimeOut = 30;
        Game.Download.AddDownload(Target, server.Address + "/file");
        Game.Download.TimeOut = 1e6f;
        Game.Download.AddDownload(Target + "2", server.Address + "/file");
        // Frames of 0 let no game time pass until the request has arrived. After that, steps of
        // 0.5 reach the limit of 30 in about 60 frames instead of half a minute.
        WaitFor(() => server.Asked.Count == 1, 0);
        WaitFor(() => told.Count == 4, 0.5f);
        Assert.Equal(["from 0", "failed: Timeout", "from 0", "ready 700000"], told);
    }

    [Fact]
    public void AnEndlessFileIsGivenUpAndTakesNoRoom()
    {
        var helper = new ToldHelper();
        var ends = new List<string>();
        var agent = new DownloadAgent(helper) { DownloadAgentFailure = (_, why) => ends.Add(why) };
        agent.Start(new(1, Target, "any", 1, 1, null));
        // These two bytes end exactly at Largest, which is still allowed. The single byte told
        // next starts there and ends one past it, which is the failure.
        helper.Tell(DownloadAgent.Largest - 2, 2);      // far behind the beginning, which takes no room on the disk
        Assert.Empty(ends);
        helper.Tell(DownloadAgent.Largest, 1);
        Assert.Equal("The file is too large.", Assert.Single(ends));
        Assert.Equal(0, new FileInfo(Target + ".download").Length);
    }

    /// <summary>
    /// Stands in for the network: the test hands bytes to the agent through Tell, at positions no
    /// real answer could reach quickly.
    /// </summary>
    private sealed class ToldHelper : IDownloadAgentHelper
    {
        public event Action<DownloadAgentHelperUpdateEventArgs>? DownloadAgentHelperUpdate;
        /// <summary>
        /// The interface demands these two events, but this helper never raises them, so the empty
        /// accessors drop whoever subscribes.
        /// </summary>
        public event Action? DownloadAgentHelperComplete { add { } remove { } }
        public event Action<string>? DownloadAgentHelperError { add { } remove { } }
        public void Download(string downloadUri, long fromPosition = 0, long toPosition = -1) { }
        public void Reset() { }
        public void Tell(long position, int count) => DownloadAgentHelperUpdate?.Invoke(new(position, new byte[count]));
    }

    [Fact]
    public void WhatTheDiskRefusesIsAFailure()
    {
        // With a file in the folder's place the folder can't be created. The failure comes before
        // any start event, hence the single entry in told.
        SafeFile.Write(Path.GetDirectoryName(Target)!, "a file where the folder should be");
        Download();
        Assert.StartsWith("failed", Assert.Single(told));
        Assert.Equal("Download uri is invalid.", Assert.Throws<FrameworkException>(() => Game.Download.AddDownload(Target, "")).Message);
    }

    /// <summary>Only a sound answer is merged into what is there.</summary>
    [Theory]
    [InlineData("ok", """{"version":3,"list":{"b":5}}""", "7", 7, 1, 5)]
    [InlineData("404", """{"version":3}""", "7", 0, 0, 0)]
    [InlineData("ok", "<html>", "7", 0, 0, 0)]
    [InlineData("ok", """{"version":3}""", "seven", 0, 0, 0)]
    public void AConfigurationIsMergedIntoTheOldOne(string mood, string answer, string version, int saved, int a, int b)
    {
        server.Files["/cfg"] = System.Text.Encoding.UTF8.GetBytes(answer);
        server.Feel(mood);
        HashObject? config = null;
        // Asks twice in a row, while the server may be asked just once. The old configuration has
        // to come from the call with false, since the one with true throws.
        for (var twice = 0; twice < 2; twice++)
            CheckForDownloadTxtFile.DownloadCfgFile(server.Address + "/cfg", version,
                cached => cached ? throw new IOException() : JSONParse.ParseStatic("""{"version":1,"list":{"a":1,"b":2}}"""), merged => config = merged);
        // The object's disappearance marks the end. Waiting for config would not do, because a
        // refused answer never sets it.
        WaitFor(() => test.Stage.Kept.Child("check_download_cfg_file") == null);
        Assert.Single(server.Asked);
        // In the good case the version is the 7 that was passed, not the 3 of the answer; a stays
        // 1 from the old list and b becomes 5 from the answer. A refused answer leaves config
        // null, which reads as three zeros.
        Assert.Equal((saved, a, b), (_Global.INT32(config?["version"]), _Global.INT32(config?.At("list", "a")), _Global.INT32(config?.At("list", "b"))));
    }

    public void Dispose()
    {
        // The game goes first, while the stage, the web and the server it uses still exist.
        Game.Shutdown();
        test.Dispose();
        web.Dispose();
        server.Dispose();
    }
}
