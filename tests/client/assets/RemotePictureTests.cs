/*
 * Runs the download of pictures and its file cache against a small local server whose answers the
 * tests can cut short or refuse. Offer puts a file on the server, Tell notes what a texture's
 * listener hears, and WaitFor steps the stage until the awaited thing has happened. The cache
 * tests open one manager after another on the same folder, as successive starts of the game would,
 * and read from server.Asked what was really requested. One further test drives StreamCache from
 * many threads.
 */
using System.Runtime.CompilerServices;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Pictures from the web, and the cache that keeps them.</summary>
public sealed class RemotePictureTests : IDisposable
{
    private readonly FileServer server = new();
    private readonly HttpWeb web = new();
    private readonly TestStage test;
    private readonly List<string> told = [];
    private readonly List<RemoteFileMgr> caches = [];

    public RemotePictureTests() => test = new(web);

    private string Folder => Path.Combine(test.Files.Cache, "AsyncTexture");

    private string Offer(string name, byte[] file)
    {
        server.Files["/" + name] = file;
        return $"{server.Address}/{name}";
    }

    /// <summary>
    /// Notes success, the last part of the address and the width. The texture must not be null even
    /// after a failure; a width of 1 then shows that it is still the empty one.
    /// </summary>
    private void Tell(bool isOK, string key, ITexture? texture) => told.Add($"{isOK} {key.Split('/')[^1]} {texture!.Size.X}");

    /// <summary>
    /// Steps the stage while waiting, because sleeping alone would hold up whatever is done frame
    /// by frame. It gives up after 20 seconds and then lists what was told so far.
    /// </summary>
    private void WaitFor(Func<bool> done)
    {
        var until = DateTime.UtcNow.AddSeconds(20);
        while (!done() && DateTime.UtcNow < until)
        {
            test.Stage.Step(0.02f);
            Thread.Sleep(2);
        }
        Assert.True(done(), string.Join(", ", told));
    }

    /// <summary>
    /// The second request gets the same texture and is answered before any step, hence the width 1
    /// in the first note. The download then fills that same object to 64, and the server was asked
    /// just once.
    /// </summary>
    [Fact]
    public void APictureFillsTheTextureThatWasGivenAtOnce()
    {
        var address = Offer("flag.png", TextureMgrTests.Png(64, 32));
        var first = TextureMgr.Instance.LoadTexture(address, Tell)!;
        Assert.Equal(1, first.Size.X);
        Assert.Same(first, TextureMgr.Instance.LoadTexture(address, Tell));     // hears at once
        WaitFor(() => told.Count == 2);
        Assert.Equal(["True flag.png 1", "True flag.png 64"], told);
        Assert.Equal((64, 1), (first.Image(1).Width, server.Asked.Count));
    }

    [Fact]
    public void WhatIsNoPictureLeavesTheTextureEmpty()
    {
        var none = TextureMgr.Instance.LoadTexture(Offer("text.png", "no picture"u8.ToArray()), Tell);
        WaitFor(() => told.Count == 1);
        // The first 60 bytes hold the PNG's header with its size but not the whole picture, and
        // still the texture must stay 1 wide.
        var half = TextureMgr.Instance.LoadTexture(Offer("half.png", TextureMgrTests.Png(300, 300)[..60]), Tell)!;
        WaitFor(() => told.Count == 2);
        // No wait follows these four, so they must be refused within the call itself.
        foreach (var elsewhere in (string[])["file:///etc/passwd", "C:\\secret.png", "ftp://example.org/a.png", "a:b"]) TextureMgr.Instance.LoadTexture(elsewhere, Tell);
        Assert.Equal(["False text.png 1", "False half.png 1", "False passwd 1", "False C:\\secret.png 1", "False a.png 1", "False a:b 1"], told);
        Assert.Equal((1f, 2), (half.Size.X, server.Asked.Count));
        GC.KeepAlive(none);     // nobody hears of a texture that nobody holds
    }

    [Fact]
    public void APictureLeavesTheMemoryWithTheLastWhoShowsIt()
    {
        var picture = Shown(Offer("flag.png", TextureMgrTests.Png(64, 32)));
        WaitFor(() =>
        {
            GC.Collect();
            return !picture.IsAlive;
        });

        // Kept out of line so that no local variable of the test still holds the texture when the
        // collector runs; otherwise the picture might never be let go.
        [MethodImpl(MethodImplOptions.NoInlining)]
        WeakReference Shown(string address)
        {
            var texture = (RemoteTexture)TextureMgr.Instance.LoadTexture(address, Tell)!;
            WaitFor(() => told.Count == 1);
            return new(texture.Picture!);
        }
    }

    /// <summary>
    /// Opens a further manager on the same folder. Tests dispose the one before first, and Dispose
    /// goes through the whole list again, so a manager must bear being disposed twice.
    /// </summary>
    private RemoteFileMgr Cache()
    {
        var cache = new RemoteFileMgr(Folder, web);
        caches.Add(cache);
        cache.Start();
        return cache;
    }

    /// <summary>Waits for files and gives their bytes.</summary>
    private byte[][] Fetch(RemoteFileMgr cache, params string[] addresses)
    {
        var files = addresses.Select(address => cache.DownloadFile(address, address)).ToArray();
        // Counts the files still awaited. The callbacks may come from other threads, so it is
        // lowered and read atomically.
        var left = files.Length;
        foreach (var file in files) file.OnDownloadFinish(DateTime.MaxValue, null, (_, _, _) => Interlocked.Decrement(ref left));
        WaitFor(() => Volatile.Read(ref left) == 0);
        var read = new byte[files.Length][];
        // The index i goes along as the caller's own token and comes back as at, which puts each
        // file's bytes in its place whatever order the reads end in.
        for (var i = 0; i < files.Length; i++) Assert.True(files[i].AsyncRead(i, 0, (int)files[i].fileTotalSize, (at, _, _, bytes) => Volatile.Write(ref read[(int)at!], bytes!)));
        WaitFor(() => read.All(bytes => bytes != null));
        return read;
    }

    [Fact]
    public void FilesStayForLaterStartsAlsoWhenTheIndexIsDamaged()
    {
        // Each file has its own length, and its bytes follow n * i, so contents put under the
        // wrong address would be noticed.
        var files = Enumerable.Range(0, 8).Select(i => Enumerable.Range(0, 100_000 + i).Select(n => (byte)(n * i)).ToArray()).ToArray();
        var addresses = files.Select((file, i) => Offer("file" + i, file)).ToArray();
        server.Feel("cut 70000", "cut 5000", "ok");     // it goes on where it ended
        Assert.Equal(files, Fetch(Cache(), addresses));
        // Eight files and two broken answers that are each asked for again make ten requests.
        Assert.Equal(10, server.Asked.Count);
        caches[0].Dispose();
        server.Asked.Clear();
        string index = Path.Combine(Folder, ".fdb"), backup = Path.Combine(Folder, "bak.fdb");
        Assert.Equal(files, Fetch(Cache(), addresses));
        Assert.Empty(server.Asked);
        caches[1].Dispose();
        File.Copy(index, backup, true);
        // With only 300 bytes of the index left, the entry must come from the backup, and the
        // server is not asked.
        File.WriteAllBytes(index, File.ReadAllBytes(index)[..300]);
        Assert.Equal(files[..1], Fetch(Cache(), addresses[0]));
        Assert.Empty(server.Asked);
        caches[2].Dispose();
        Assert.Equal(File.ReadAllBytes(backup), File.ReadAllBytes(index));
        // With both copies unreadable, nothing is known of the files any more: the file is fetched
        // anew and both damaged copies are set aside under new names.
        foreach (var path in (string[])[index, backup]) File.WriteAllText(path, "damaged");
        Assert.Equal(files[..1], Fetch(Cache(), addresses[0]));
        Assert.Equal(["/file0"], server.Asked);
        Assert.Equal(2, Directory.GetFiles(Folder, "*.damaged").Length);
    }

    [Fact]
    public void AnUnfinishedFileGoesOnWithTheNextStart()
    {
        var file = new byte[200_000];
        new Random(2).NextBytes(file);
        var address = Offer("file", file);
        server.Feel("cut 90000", "404");
        var cache = Cache();
        var known = cache.DownloadFile(address, address);
        var late = 0;
        // Adds 1 if the file is not there and 100 if it is, so late == 1 proves a single call
        // without the file.
        known.OnDownloadFinish(DateTime.Now, null, (_, _, here) => late += here ? 100 : 1);
        WaitFor(() => known.fileState == RemoteFileState.FileLoadLost && late == 1);        // tried twice
        Assert.False(known.AsyncRead(null, 0, 1, (_, _, _, _) => { }));
        cache.Dispose();
        // As if the game had ended between the two tries.
        var index = File.ReadAllBytes(Path.Combine(Folder, ".fdb"));
        // The state of the only entry lies 25 bytes before the end of the index. The test depends
        // on that layout and must change with it.
        index[^25] = (byte)RemoteFileState.FileWaiting;
        File.WriteAllBytes(Path.Combine(Folder, ".fdb"), index);
        server.Feel("ok");
        var next = Cache();
        Thread.Sleep(50);
        Assert.Equal(2, server.Asked.Count);            // the first picture that is asked for must not wait behind it
        next.DownloadFile("first", Offer("first", [1]));
        // Asking for another file sets the waiting one going again: the new one comes first, then
        // the rest of the old one from byte 90000.
        WaitFor(() => server.Asked.Count == 4);
        var local = Path.Combine(Folder, _Global.GetMD5Hash(address));
        WaitFor(() => new FileInfo(local).Length == file.Length);
        Assert.Equal(["/file", "/file from 90000", "/first", "/file from 90000"], server.Asked);
        caches[1].Dispose();
        Assert.Equal(file, File.ReadAllBytes(local));
    }

    [Fact]
    public void AFewFilesAreOpenAtATimeAndAllAreRead()
    {
        var files = Enumerable.Range(0, 40).Select(i => Path.Combine(test.Files.Data, "open" + i)).ToArray();
        var streams = new StreamCache(5);
        int open = 0, most = 0;
        // Each path is in the list twice, so two workers can meet at the same file and must wait
        // for one another.
        Parallel.ForEach(files.Concat(files), new ParallelOptions { MaxDegreeOfParallelism = 12 }, path =>
        {
            FileStream? to;
            while ((to = streams.LockWriteFile(path, true)) == null) Thread.Yield();        // somebody reads it
            RandomAccess.Write(to.SafeFileHandle, "whole"u8, 0);
            // While a file is held for writing, a reader gets null instead of being made to wait.
            Assert.Null(streams.LockReadFile(path, true));
            streams.ReleaseFile(path);
            FileStream? from;
            while ((from = streams.LockReadFile(path, true)) == null) Thread.Yield();
            Interlocked.Increment(ref open);
            most = Math.Max(most, open);
            Assert.Equal(5, RandomAccess.GetLength(from.SafeFileHandle));
            Interlocked.Decrement(ref open);
            streams.ReleaseFile(path);
        });
        Assert.InRange(most, 1, 10);        // each file at most by two
        Assert.Null(streams.LockReadFile(Path.Combine(test.Files.Data, "none"), true));
    }

    public void Dispose()
    {
        caches.ForEach(cache => cache.Dispose());
        // The manager's object goes while the stage still runs, and the step lets the stage deal
        // with that before it is disposed. The server comes last, after everything that might
        // still ask it.
        TextureMgr.Instance.Object.Destroy();
        test.Stage.Step(0);
        test.Dispose();
        web.Dispose();
        server.Dispose();
    }
}
