/*
 * Runs the client's bundle downloads against a small web server inside the test, over real HTTP
 * and into a real folder. Most tests go through Offer, which puts a bundle on the server and
 * returns its line of the list, then Start, which plays the start of a game with that list, and
 * Wait, which steps the stage until nothing is outstanding. What counts then is what the server
 * was asked for, in server.Asked, and what lies in Folder. The later tests use the older path
 * instead, where AssetBundleManager_Deprecate and AssetBundleOTADownloader fetch single bundles on
 * request. Stage time is stepped by hand, while the loops give up after twenty seconds of real
 * time.
 */
using System.IO.Compression;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Bundles from the server's list to the pictures in them.</summary>
public sealed class BundleTests : IDisposable
{
    private readonly FileServer server = new();
    private readonly HttpWeb web = new();
    private readonly TestStage test;

    public BundleTests()
    {
        test = new(web);
        Game.Download.TimeOut = 1e6f;       // a busy machine is no fault
        // Both kinds of failure, a download that broke off and one whose check failed, lead back
        // to RetryDownload with the path, the address and the backup address that the event
        // carries.
        Game.Event.RegisterHandler((int)EventId.DownloadFailure,
            (_, e) => Again(((DownloadFailureEventArgs)e).DownloadPath, ((DownloadFailureEventArgs)e).DownloadUri, ((DownloadFailureEventArgs)e).UserData as string));
        Game.Event.RegisterHandler((int)EventId.DownloadCheckFailure,
            (_, e) => Again(((DownloadCheckFailureEventArgs)e).DownloadPath, ((DownloadCheckFailureEventArgs)e).DownloadUri, ((DownloadCheckFailureEventArgs)e).UserData));
    }

    private static AssetBundleManager Bundles => AssetBundleManager.Instance;
    private string Folder => Path.Combine(test.Files.Data, "ota", "1");

    private static void Again(string path, string uri, string? backup) => Bundles.RetryDownload(path, uri, backup);

    private static byte[] Bundle(params (string Name, byte[] Bytes)[] assets)
    {
        var file = new MemoryStream();
        // The archive writes its directory when it is disposed, so this block has to end before
        // the bytes are taken; the last argument keeps the stream open. Without assets the result
        // is a valid empty archive.
        using (var archive = new ZipArchive(file, ZipArchiveMode.Create, true))
            foreach (var (name, bytes) in assets)
            {
                // Closed at the end of each turn, because an archive that is being created allows
                // one open entry at a time.
                using var entry = archive.CreateEntry(name).Open();
                entry.Write(bytes);
            }
        return file.ToArray();
    }

    /// <summary>
    /// A silent mono sound with 8000 samples a second and 16 bits each, so 100 samples are 200
    /// bytes of data.
    /// </summary>
    private static byte[] Wave(int samples) =>
        [
            .. "RIFF\0\0\0\0WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0, 0x40, 0x1F, 0, 0, 0, 0, 0, 0, 2, 0, 16, 0,
            .. "data"u8, .. BitConverter.GetBytes(samples * 2), .. new byte[samples * 2]];

    /// <summary>Offers a bundle and returns its line of the list.</summary>
    private string Offer(string name, byte[] bundle, string assets)
    {
        // The MD5 is part of the file's name, so changed contents get a new address, and an
        // earlier offer of the same bundle stays on the server beside it.
        var md5 = _Global.GetMD5Hash(bundle);
        foreach (var place in (string[])["main", "backup"]) server.Files[$"/{place}/{name}__MD5__{md5}.assetbundle.android"] = bundle;
        return $"{assets}:{name}__MD5__{md5}\r\n";
    }

    /// <summary>
    /// The stored list is loaded before the server's answer, so with null, an answer without a
    /// list, the stored one remains. The addresses come last: main first, and backup for what fails
    /// there.
    /// </summary>
    private void Start(string? list)
    {
        Bundles.Init(Folder);
        Bundles.LoadResourceListFromLocal();
        Bundles.OnGetResourceListOK(new HashObject { ["data"] = list == null ? null : new(list) });
        Bundles.OnGetOTAURLOK(new HashObject { ["data"] = new() { ["url"] = new(server.Address + "/main/"), ["ourl"] = new(server.Address + "/backup/") } });
    }

    private void Wait()
    {
        // The sleep gives the network's threads time between steps. When the time is up the loop
        // simply ends, and the assertion after it reports the failure.
        var until = DateTime.UtcNow.AddSeconds(20);
        while (!Bundles.CheckAllAssetBundlesDownloadSuccess() && DateTime.UtcNow < until)
        {
            test.Stage.Step(0.05f);
            Thread.Sleep(1);
        }
        Assert.True(Bundles.CheckAllAssetBundlesDownloadSuccess());
    }

    [Fact]
    public void OnlyWhatIsMissingOrHasChangedIsFetched()
    {
        var old = Offer("old", Bundle(("a.txt", [1])), "a");
        var list = old + Offer("kept", Bundle(("b.txt", [2])), "b");
        Start(list);
        Wait();
        Assert.Equal((2, 2), (Bundles.DownloadCompleteCount, Bundles.DownloadTotalCount));
        server.Asked.Clear();
        // Nothing has changed, so the start must be complete at once, without a single step of the
        // stage.
        Start(list);
        Assert.True(Bundles.CheckAllAssetBundlesDownloadSuccess());
        // "old" comes with other bytes, and so another MD5, and "new" is added, while "kept" stays
        // as it is. Two requests are expected.
        Start(list.Replace(old, Offer("old", Bundle(("a.txt", [9])), "a,c") + Offer("new", Bundle(), "d")));
        Wait();
        Assert.Equal([9], TextureMgr.Instance.LoadText("a", "")!.bytes);
        File.Delete(Path.Combine(Folder, "kept.assetbundle"));
        // The first list again: "old" has its former MD5 and differs from the stored file, and
        // "kept" was deleted, so these two are fetched.
        Start(list);
        Wait();
        // An address such as /main/old__MD5__… is cut at the slashes and then at the underscores,
        // which leaves "old".
        Assert.Equal("old new old kept", string.Join(' ', server.Asked.Select(name => name.Split('/')[2].Split("__")[0])));
        // What the server has taken back goes with the next start: the stored list still had it.
        var taken = Path.Combine(Folder, "new.assetbundle");
        Assert.True(File.Exists(taken));
        Start(list);
        Assert.False(File.Exists(taken));
    }

    [Fact]
    public void AServerThatFailsIsLeftMoreAndMoreTime()
    {
        var list = Offer("one", Bundle(), "a");
        // The server takes one of these for each request, in this order.
        server.Feel("404", "404", "404", "ok");
        Start(list);
        Wait();
        Assert.Equal(4, server.Asked.Count);
        // The waits before the second, third and fourth try double from 1 to 2 to 4 seconds. They
        // run on the stage's clock, so the test does not take seven real seconds.
        Assert.True(test.Stage.Clock.Now >= 1 + 2 + 4);
    }

    /// <summary>The player is asked once for all that do not come.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhatNeverComesIsWaitedForOnlyIfThePlayerWants(bool waits)
    {
        test.Stage.Gui = new(new RecordingPainter());
        ContentObjects.Prepare(test.Stage, name => new NamedPicture(name, 10, 10));
        // A single word holds for the requests that follow, until Feel is called again.
        server.Feel("404");
        Start(Offer("one", Bundle(("a.txt", [1])), "a") + Offer("two", Bundle(), "b"));
        // Two bundles with four tries each make eight requests.
        for (var until = DateTime.UtcNow.AddSeconds(20); server.Asked.Count < 8 && DateTime.UtcNow < until; Thread.Sleep(1)) test.Stage.Step(0.05f);
        // Two more seconds of stage time let the last failures arrive and the dialog appear, while
        // no ninth request may follow.
        for (var i = 0; i < 40; i++, Thread.Sleep(1)) test.Stage.Step(0.05f);
        Assert.Equal((8, true, false), (server.Asked.Count, ErrorMgr.Instance.IsShow(), Bundles.CheckAllAssetBundlesDownloadSuccess()));
        server.Feel("ok");
        var dialog = ErrorMgr.Instance.m_errorDialog;
        (waits ? dialog.btnConfirm! : dialog.btnOther!).OnClick!();
        Wait();
        // Wait succeeds either way: after the confirming button the bundle has come, after the
        // other one the client goes on without it.
        Assert.Equal(waits, Bundles.GetAssetBundle("a") != null);
        if (waits) return;
        // Without a new list the stored one counts, and it still names the bundles that were given
        // up.
        Start(null);
        Assert.False(Bundles.CheckAllAssetBundlesDownloadSuccess());        // the next start asks again
    }

    [Fact]
    public void ADamagedOrCutFileComesAgainFromTheBackup()
    {
        var bundle = Bundle(("a.txt", [.. new byte[5000]]));
        var list = Offer("one", bundle, "a");
        var name = server.Files.Keys.First(file => file.StartsWith("/main", StringComparison.Ordinal));
        // The first 50 bytes are right and the rest is not, so the download itself succeeds and
        // the MD5 check has to find the damage.
        server.Files[name] = [.. bundle[..50], .. "damaged"u8];
        // In order: the damaged file arrives whole, the backup breaks off after 60 bytes, then
        // refuses, then delivers.
        server.Feel("ok", "cut 60", "404", "ok");
        Start(list);
        Wait();
        var backup = name.Replace("main", "backup");
        // The backup is first asked from the beginning, since nothing of the damaged file may be
        // used. After the break it goes on from byte 60, and the 404 must not cost the 60 bytes
        // already there.
        Assert.Equal([name, backup, $"{backup} from 60", $"{backup} from 60"], server.Asked);
        Assert.Equal(bundle, File.ReadAllBytes(Path.Combine(Folder, "one.assetbundle")));
        Assert.Equal($"one:{_Global.GetMD5Hash(bundle)}\n", File.ReadAllText(Path.Combine(Folder, "BundleMd5List.txt")));
    }

    /// <summary>It still opens, so nobody else would notice.</summary>
    [Fact]
    public void AFileThatHasChangedSinceItCameIsFetchedByTheNextStart()
    {
        var bundle = Bundle(("a.txt", [.. new byte[500]]));
        var list = Offer("one", bundle, "a");
        Start(list);
        Wait();
        var file = Path.Combine(Folder, "one.assetbundle");
        var changed = File.ReadAllBytes(file);
        // Byte 12 belongs to the date in the first entry's header. The contents and their checksum
        // stay right, and only the MD5 of the whole file gives the change away.
        changed[12] ^= 1;
        File.WriteAllBytes(file, changed);
        Start(list);
        // The second start finds the change while the stage runs and deletes the file; the third
        // start then sees it missing. If it is never deleted, the comparison at the end fails.
        for (var until = DateTime.UtcNow.AddSeconds(20); File.Exists(file) && DateTime.UtcNow < until; Thread.Sleep(1)) test.Stage.Step(1);
        Start(list);
        Wait();
        Assert.Equal(bundle, File.ReadAllBytes(file));
    }

    [Fact]
    public void WithoutAnAnswerTheListOfTheLastStartCounts()
    {
        Start(Offer("one", Bundle(("a.txt", [1])), "a"));
        Wait();
        Start(null);
        Assert.True(Bundles.BundleListReady && Bundles.IsResExist("a"));
        // Even before any answer, Init and the stored list are enough to know what exists.
        Bundles.Init(Folder);
        Bundles.LoadResourceListFromLocal();
        Assert.True(Bundles.IsResExist("a"));
        // An empty list is an answer, unlike null, and replaces the stored one.
        Start("");
        Assert.Equal("", File.ReadAllText(Path.Combine(Folder, "ResourceList.txt")));
    }

    [Fact]
    public void LinesThatLeadElsewhereOrAreCutOffArePassedOver()
    {
        const string md5 = "__MD5__0123456789abcdef0123456789abcdef";
        // The line for a and b is taken although text follows the MD5. Passed over are a path that
        // leads upwards, one with a drive, one from the root, an MD5 that is too short and a line
        // without a colon. The line for g looks whole but has no line end, so it counts as cut
        // off.
        Bundles.ParseResourceList($"a,b:good{md5}more:x\n\n:../evil{md5}\nc:C:\\evil{md5}\nd:/evil{md5}\ne:short__MD5__12\nf\nb:better{md5}\ng:last{md5}");
        Assert.Equal("a b", string.Join(' ', new[] { "a", "b", "c", "d", "e", "f", "g" }.Where(Bundles.IsResExist)));
    }

    [Fact]
    public void ThingsComeFromTheirBundleUnlessItHasNoneOfTheirKind()
    {
        // The widths tell where a picture came from: 1 and 2 are built in, 7 is from the bundle.
        // The bundle knows "shield" only as a text, so the picture of that name must still be the
        // built-in one.
        test.Files.Put("Textures/UI/icon/sword.png", TextureMgrTests.Png(1));
        test.Files.Put("Textures/UI/icon/shield.png", TextureMgrTests.Png(2));
        test.Files.Put("Prefabs/part/flag.xml", "<object name='flag'/>"u8.ToArray());
        ContentObjects.Prepare(test.Stage, _ => null);
        Start(Offer("all",
            Bundle(("sword.png", TextureMgrTests.Png(7)), ("shield.txt", [3]), ("part/flag.xml", "<object name='flag'><object name='pole'/></object>"u8.ToArray())),
            "sword,shield,part/flag"));
        Wait();
        TextureMgr.Instance.ReInitSpt();
        Assert.Equal((7, 2), (Width("sword"), Width("shield")));
        Assert.Equal([3], TextureMgr.Instance.LoadText("shield", TextureType.ICON)!.bytes);
        Assert.NotNull(TextureMgr.Instance.LoadPrefab("part/flag")!.Child("pole"));
        test.Stage.Step(0.02f);
        Assert.False(Bundles.CheckAllAssetBundlesReady());

        static float Width(string name) => TextureMgr.Instance.LoadTexture(name, TextureType.ICON)!.Size.X;
    }

    /// <summary>The loading screen has played the built-in sound before the bundle came.</summary>
    [Fact]
    public void ASoundThatWasPlayedIsReplacedByItsBundle()
    {
        test.Files.Put("Audio/tap.wav", Wave(100));
        // This first call loads the built-in sound, which would go on being used if ReInitSpt did
        // not drop it once the bundle is there.
        Assert.Equal(100, Samples());
        Start(Offer("audio", Bundle(("tap.wav", Wave(300))), "tap"));
        Wait();
        TextureMgr.Instance.ReInitSpt();
        Assert.Equal(300, Samples());

        static int Samples() => TextureMgr.Instance.LoadAudio("tap", TextureType.AUDIO)!.Samples.Length;
    }

    /// <summary>A damaged file goes with the list, so that the next start fetches all; one that only this client cannot read stays.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ABundleThatDoesNotOpen(bool damaged)
    {
        // The MD5 fits these bytes, so the download counts as complete and the trouble begins only
        // when the bundle is opened.
        Start(Offer("one", "no archive"u8.ToArray(), "a"));
        Wait();
        var file = Path.Combine(Folder, "one.assetbundle");
        // Now the file no longer fits its MD5, which tells damage on the disk from a bundle that
        // came this way.
        if (damaged) File.WriteAllText(file, "something else");
        Bundles.LoadAssetBundle("one");
        Assert.Null(Bundles.GetAssetBundle("a"));
        Assert.Equal((!damaged, !damaged), (File.Exists(file), File.Exists(Path.Combine(Folder, "BundleMd5List.txt"))));
    }

    [Fact]
    public void SingleBundlesComeWhenTheyAreAskedForOneAfterTheOther()
    {
        var place = new SceneObject("GlobalObj");
        var (downloader, queue) = (place.Add<AssetBundleOTADownloader>(), place.Add<AssetBundleManager_Deprecate>());
        var told = new List<string>();
        // Writes down one line for each finished request: the bundle, the result without its
        // prefix of 16 letters, and the assets, with "-" for one that was not found. Progress is
        // left out because the number of such calls depends on timing.
        void Ask(string bundle, bool release, params string[] names) => queue.retrieveAssets(names, bundle, release, (name, _, result, assets, progress) =>
        {
            if (result != RetrieveResult.RETRIEVE_RESULT_DOWNLOAD_IN_PROGRESS)
                told.Add($"{name.Split('.')[0]} {result.ToString()[16..]} {string.Join(',', assets.Select(asset => (asset as TextAsset)?.text ?? asset?.GetType().Name ?? "-"))}");
        });
        // The count is the total told so far, not how many more are awaited.
        void Frames(int count)
        {
            for (var until = DateTime.UtcNow.AddSeconds(20); told.Count < count && DateTime.UtcNow < until; Thread.Sleep(1)) test.Stage.Step(0.02f);
        }
        // No list has been given yet, so the bundle is unknown and the answer comes without a
        // request to the server.
        Ask("audio.assetbundle", false, "a");
        Frames(1);
        server.Files["/chapter"] = Bundle(("a.txt", "A"u8.ToArray()), ("b.png", TextureMgrTests.Png(1)));
        server.Files["/noise"] = [1, 2, 3];
        // The list may name a bundle with or without the ending .android; it is asked for without
        // it in both cases.
        downloader.filterAssetBundleListOnGameStart(
            JSONParse.ParseStatic(
                $$$"""{"chaptermap100.assetbundle.android":{"url":"{{{server.Address}}}/chapter","ver":"2"},"audio.assetbundle":{"url":"{{{server.Address}}}/noise","ver":"1"}}""")!);
        // This request does not release the bundle, so the next one is served without a download.
        // That one does release it, and the last request has to fetch it again, which makes the
        // second /chapter in server.Asked.
        Ask("chaptermap100.assetbundle", false, "a", "c");
        Ask("chaptermap100.assetbundle", true, "b");
        Ask("audio.assetbundle", true, "a");
        Ask("chaptermap100.assetbundle", true, "a");
        Frames(5);
        Assert.Equal(
            ["audio NOT_EXIST_ON_SERVER ", "chaptermap100 SUCCEEDED A,-", "chaptermap100 SUCCEEDED FilePicture", "audio NETWORK_ERROR ", "chaptermap100 SUCCEEDED A"],
            told);
        Assert.Equal(["/chapter", "/noise", "/chapter"], server.Asked);
    }

    [Fact]
    public void AMissingSoundComesFromItsBundleWhereThatIsSwitchedOn()
    {
        var place = new SceneObject("GlobalObj");
        place
            .Add<AssetBundleOTADownloader>()
            .filterAssetBundleListOnGameStart(JSONParse.ParseStatic($$$"""{"audio.assetbundle":{"url":"{{{server.Address}}}/audio","ver":"1"}}""")!);
        server.Files["/audio"] = Bundle(("gong.wav", Wave(50)));
        SoundMgr.Instance.setAssetBundleManager(place.Add<AssetBundleManager_Deprecate>());
        // The switch is still off, so this call finds no sound and is not made up for later: after
        // the second call the sound is played once, not twice.
        SoundMgr.Instance.PlayEffect("gong", TextureType.AUDIO);
        SoundMgr.Instance.USE_OTA_TO_HANDLE_AUDIO = true;
        SoundMgr.Instance.PlayEffect("gong", TextureType.AUDIO);
        Assert.Empty(test.Sound.Played);
        for (var until = DateTime.UtcNow.AddSeconds(20); test.Sound.Played.Count == 0 && DateTime.UtcNow < until; Thread.Sleep(1)) test.Stage.Step(0.02f);
        Assert.Equal("gong", Assert.Single(test.Sound.Played));
    }

    [Fact]
    public void ADevelopmentServerTellsVersions()
    {
        var place = new SceneObject("GlobalObj");
        var asked = place.Add<AssetBundleOTADownloaderImp_Legacy>();
        (asked.USING_INITIAL_ASSET_BUNDLE_LIST, asked.REMOTE_QUERY_SERVER) = (false, server.Address + "/versions");
        var downloader = place.Add<AssetBundleOTADownloader>();
        server.Files["/one"] = Bundle(("a.txt", "A"u8.ToArray()));
        // The key is the whole query as the server sees it, with the versions held by the client
        // as JSON. Line breaks and tabs belong to it, and "0" is sent for a bundle that was never
        // fetched.
        server.Files["/versions?otas={\n\t\"audio.assetbundle\":\"0\"\n}"] = Encoding.UTF8.GetBytes($$"""{"ok":true,"ver":"3","url":"{{server.Address}}/one"}""");
        var told = new List<string>();
        Ask("audio.assetbundle");
        Ask("audio.assetbundle");       // it has no answer of its own: the first one hears that it is on its way
        Wait(2);
        // Asking for the state downloads nothing; the bundle is fetched for this subscription.
        // Steps on the way are not written down, since their number varies.
        downloader.subscribeDownloadProgress("audio.assetbundle",
            (_, state, _) => { if (state != DownloadState.DOWNLOAD_STATE_IN_PROGRESS) told.Add(state.ToString()[15..]); },
            false);
        Wait(3);
        // The server has nothing under this query, which must be told as a network error.
        Ask("none.assetbundle");
        Wait(4);
        Assert.Equal(["QUERY_IN_PROGRESS", "OUT_OF_DATE", "DOWNLOAD_COMPLETE", "NETWORK_ERROR"], told);
        // After the download the version is kept in the settings under the bundle's name.
        Assert.Equal("3", test.Stage.Services.Settings.Get("audio.assetbundle", ""));

        void Ask(string name) => downloader.queryAssetBundleState(name, (_, state) => told.Add(state.ToString()[19..]));
        void Wait(int count)
        {
            for (var until = DateTime.UtcNow.AddSeconds(20); told.Count < count && DateTime.UtcNow < until; Thread.Sleep(1)) test.Stage.Step(0.02f);
        }
    }

    /// <summary>Single bundles come one after the other: one server that accepts and says nothing must not hold them up for ever.</summary>
    [Fact]
    public void ASilentServerIsAFailure()
    {
        var place = new SceneObject("GlobalObj");
        var asked = place.Add<AssetBundleOTADownloaderImp_Legacy>();
        // This is real time, unlike the stage's clock, and is set before the download begins.
        asked.Patience = TimeSpan.FromMilliseconds(300);
        var downloader = place.Add<AssetBundleOTADownloader>();
        downloader.filterAssetBundleListOnGameStart(JSONParse.ParseStatic($$$"""{"audio.assetbundle":{"url":"{{{server.Address}}}/audio","ver":"1"}}""")!);
        server.Feel("silent");
        DownloadState? end = null;
        downloader.subscribeDownloadProgress("audio.assetbundle", (_, state, _) => end = state, false);
        // The pattern binds more tightly than &&, so the loop runs while there is no state or only
        // progress, and in both cases no longer than twenty seconds.
        for (var until = DateTime.UtcNow.AddSeconds(20); end is null or DownloadState.DOWNLOAD_STATE_IN_PROGRESS && DateTime.UtcNow < until; Thread.Sleep(1))
            test.Stage.Step(0.02f);
        Assert.Equal(DownloadState.DOWNLOAD_STATE_NETWORK_ERROR, end);
    }

    public void Dispose()
    {
        // The game is shut down first, so that its downloads end before the client and the server
        // they run on are taken away.
        Game.Shutdown();
        test.Dispose();
        web.Dispose();
        server.Dispose();
    }
}
