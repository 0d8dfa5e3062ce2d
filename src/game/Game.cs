/*
 * Wires window, sound, stage and loop together and takes the program from its opening picture to
 * play. The constructor starts two tasks beside the main thread: Prepare for the realm, and the
 * client's reading ahead. Run gives control to the loop, which calls Frame to draw and AfterFrame
 * once a frame is shown. Frame lets the opening stand until both tasks have ended, then Begin
 * replaces it with a draft, a screen or the game. AfterFrame stops runs that are limited to a
 * picture or a number of frames.
 */
using System.Diagnostics;
using Highmarch.Client;
using Highmarch.Engine;
using SkiaSharp;

namespace Highmarch.Play;

/// <summary>The running program: window, realm and client together.</summary>
internal sealed class Game : IDisposable
{
    const string Title = "Highmarch", Place = "window";

    readonly Options options;
    readonly ContentFiles files;
    readonly FileLog log;
    readonly Host host;
    readonly FileSettings settings;
    readonly HttpWeb web = new();
    readonly SdlSound sound;
    readonly Stage stage;
    readonly Loop loop;
    readonly SkiaPainter painter = new();
    readonly SceneObject opening;
    readonly ShownTexts? shown;
    readonly Stillness? opened;           // a screen's picture waits until it has opened
    readonly Task ahead;                  // what the client reads before its first frame
    readonly Task<Realm.Realm?>? realm;   // on another server it only looks whether the files are whole
    bool loaded;                          // the client's first scene

    public Game(Options options, ContentFiles files, FileLog log)
    {
        (this.options, this.files, this.log) = (options, files, log);
        // Prepare reads options, files and log on another thread, so they are assigned before
        // this. When it is not started, realm stays null, which Frame takes as ready and
        // CloseRealm as nothing to close.
        if (!options.Alone) realm = Task.Run(Prepare);
        settings = new(Path.Combine(files.Data, "settings.txt"), log, Datas.WhoPlays);
        // A size from the options wins over the place remembered in the settings.
        host = options.Size is var (width, height) ? new(Title, width, height) : new(Title, settings.Get(Place, ""));
        if (options.IsPlayed) host.Placed += place => settings.Set(Place, place);
        sound = new(log);
        var desktop = new Desktop(host);
        desktop.Paused += sound.Pause;
        desktop.Focused += on => { if (on) sound.LookAgain(); };
        Stage.Current = stage = new()
        {
            Services = new() { Settings = settings, Web = web, Sound = sound, Log = log, Files = files, Desktop = desktop },
        };
        ahead = Task.Run(() => Launch.ReadAhead(stage, !options.Alone));
        if (options.Shot == null) painter.Wait.Most = stage.PictureWait.Most = PictureWait.Short;      // a picture to keep shows everything
        else if (options.Screen != null) opened = new(stage.Draw);
        stage.Gui = new(painter);
        if (options.Drawn != null) shown = new(options.Drawn, stage.Gui);
        opening = new("Opening");
        opening.Add<Opening>();
        loop = new(host, desktop, stage.Input, Frame) { Restless = options.Shot != null || options.Frames > 0 };
        loop.Shown += AfterFrame;
        loop.Calmed += SpareMemory.GiveBack;
    }

    /// <summary>
    /// Runs as a task: what it throws is held there until Begin asks for the result. Null means
    /// that no realm of our own was started.
    /// </summary>
    Realm.Realm? Prepare()
    {
        if (options.Server == null) return OwnRealm.Start(options, files, log);
        if (options.HasWay) Console.WriteLine("--tutorial does nothing beside --server: the other realm says how it leads new rulers.");
        WholeContent.Check(files.Root);
        return null;
    }

    public void Run()
    {
        // What is not saved yet is saved before the process ends.
        using var signals = new EndSignals(loop.Stop);
        LostScreen.Told = SaveAtOnce;
        using var slow = options.SlowFrames ? new FrameLog((frame, steps) => log.Write(LogKind.Line, frame, steps)) : null;
        using var spare = SpareMemory.CollectOften();
        loop.Run();
        LostScreen.Told = null;
    }

    /// <summary>The screen is gone, and the process ends with it.</summary>
    void SaveAtOnce()
    {
        // Only the settings and the realm are closed here, not the sound, web, window or painter.
        log.Write(LogKind.Line, "The end: the screen is gone.");
        loop.Leave();
        settings.Dispose();
        CloseRealm();
    }

    void Frame(float seconds, SKCanvas canvas)
    {
        // A null realm passes this test, and so does a failed one, whose exception Begin then
        // throws.
        if (opening.Alive && ahead.IsCompleted && realm is not { IsCompleted: false }) Begin();
        sound.Update();
        (stage.Density, stage.Window) = (host.Fit.Scale, host.Fit.Window);
        stage.Step(seconds, canvas);
    }

    /// <summary>The realm is open, or none of our own is needed.</summary>
    void Begin()
    {
        // Comes first, because Frame calls Begin for as long as the opening is alive.
        opening.Destroy();
        // The task has ended, so this does not block; it throws the task's own exception, not one
        // wrapped in an AggregateException.
        ahead.GetAwaiter().GetResult();
        if (options.Draft != null)
        {
            Console.WriteLine($"Written: {Launch.Draft(options.Draft, files.Root)}");
            loop.Stop();
            return;
        }
        if (options.Screen != null)
        {
            PrivacyPolicyMenu.GoOnUnasked();
            Launch.Screen(options.Screen, options.State);
            return;
        }
        var server = realm?.GetAwaiter().GetResult()?.Address;
        // The server option is either a file, which is read into a connection and leaves server
        // null, or an address. Without the option both branches are passed over and the address of
        // our own realm stands.
        if (File.Exists(options.Server)) stage.Set(Told(options.Server));
        else if (options.Server != null) server = new(options.Server);
        if (server == null && Connection.Instance.SubDomain == "") throw new PlainError($"{options.Server} tells no address: fill in its subDomain.");
        if (options.Shot != null || options.Frames > 0) PrivacyPolicyMenu.GoOnUnasked();
        Launch.Game(server, isOwn: options.Server == null);
        if (stage.Pictures("game_icon") is { } icon) host.Wear(icon);
        log.Write(LogKind.Line, $"Playing on {Connection.Instance.SubDomain}");
    }

    /// <summary>
    /// Wraps reading failures in a PlainError, whose message Failure passes on to the player
    /// unchanged.
    /// </summary>
    static Connection Told(string file)
    {
        try
        {
            return new(File.ReadAllText(file));
        }
        catch (Exception e) when (e is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            throw new PlainError($"{file} is no connection file ({e.Message.TrimEnd('.')}): give --server an address, http://host:port, or another file.", e);
        }
    }

    void AfterFrame()
    {
        shown?.Write(stage.Clock.Real);
        // Follows IsLoaded in both directions, but the assignment yields true only on the change
        // to loaded, so memory is not given back on the way out.
        if (loaded != GameMain.IsLoaded && (loaded = !loaded)) SpareMemory.GiveBack();
        if (loop.Frames == 1) log.Write(LogKind.Line, $"First frame after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s");
        // All limits must be met: with Frames 10 and After 2, the tenth frame does not end the run
        // while the clock reads 0.2. Without a screen to wait for, opened is null and holds
        // nothing up.
        if (loop.Frames < options.Frames || stage.Clock.Real < options.After || opened?.Reached(stage.Clock.Real) == false) return;
        if (options.Shot != null) Picture.Save(options.Shot, host.PixelWidth, host.PixelHeight, stage.Draw);
        if (options.Shot != null || options.Frames > 0) loop.Stop();
    }

    public void Dispose()
    {
        settings.Dispose();
        web.Dispose();
        sound.Dispose();
        host.Dispose();
        painter.Dispose();
        CloseRealm();
    }

    void CloseRealm()
    {
        if (realm == null) return;
        // A realm still starting must be waited for, or nobody would dispose it. WaitAny does not
        // throw when the task has failed, as Wait would.
        Task.WaitAny(realm);
        if (realm.IsCompletedSuccessfully) realm.Result?.Dispose();   // else its failure was told
    }
}
