using System.Diagnostics;

namespace Highmarch.Engine;

/// <summary>Plays nothing, but its sounds take as long as real ones: for tests and pictures.</summary>
public sealed class SilentSound : ISound
{
    public bool IsHeard => false;
    public Voice Play(Clip clip, float volume, bool loop = false) => new SilentVoice(clip, volume, loop);
}

internal sealed class SilentVoice(Clip clip, float volume, bool loop) : Voice
{
    readonly Stopwatch played = Stopwatch.StartNew();
    bool stopped;

    public override float Volume { get; set; } = volume;
    public override bool Playing => !stopped && played.IsRunning && clip.Seconds > 0 && (loop || played.Elapsed.TotalSeconds < clip.Seconds - clip.Rings);

    public override void Pause(bool on)
    {
        if (on) played.Stop();
        else played.Start();
    }

    public override void Stop() => stopped = true;
    public override void Leave(float seconds) => Stop();
}
