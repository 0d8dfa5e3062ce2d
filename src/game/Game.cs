using System.Runtime.InteropServices;
using Highmarch.Engine;

namespace Highmarch.Play;

/// <summary>The running program: folders, window, realm and client together.</summary>
internal sealed class Game(Options options)
{
    public void Run()
    {
        var data = options.Data ?? Folders.Data;
        var files = new ContentFiles(Folders.Content, data, options.Data == null ? Folders.Cache : Path.Combine(data, "cache"));
        using var log = new FileLog(Path.Combine(files.Data, "highmarch.log"));
        using var host = new Host("Highmarch", options.Size.Width, options.Size.Height);
        using var settings = new FileSettings(Path.Combine(files.Data, "settings.txt"), log);
        using var web = new HttpWeb();
        using var sound = new SdlSound(log);
        var desktop = new Desktop(host);
        desktop.Paused += sound.Pause;
        var stage = new Stage
        {
            Services = new() { Settings = settings, Web = web, Sound = sound, Log = log, Files = files, Desktop = desktop },
        };
        Stage.Current = stage;
        using var opening = new Opening();
        var loop = new Loop(host, desktop, stage.Input, _ => sound.Update(), opening.Draw) { Restless = options.Shot != null || options.Frames > 0 };
        using var term = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Leave);
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Leave);
        loop.Shown += () =>
        {
            if (loop.Frames == 1) log.Write(LogKind.Line, $"First frame after {(DateTime.Now - System.Diagnostics.Process.GetCurrentProcess().StartTime).TotalSeconds:0.00} s");
            if (options.Shot != null && stage.Clock.Real >= options.After && loop.Frames >= options.Frames)
            {
                Picture.Save(options.Shot, host.Fit.Scale, opening.Draw);
                loop.Stop();
            }
            else if (options.Frames > 0 && loop.Frames >= options.Frames && options.Shot == null) loop.Stop();
        };
        loop.Run();

        // The last words are saved before the process ends.
        void Leave(PosixSignalContext signal)
        {
            signal.Cancel = true;
            loop.Stop();
        }
    }
}
