using System.Diagnostics;

namespace Highmarch.Engine;

/// <summary>Plays nothing, but its sounds take as long as real ones: for tests and pictures.</summary>
public sealed class SilentSound : ISound
{
    public bool IsHeard => false;
    public Voice Play(Clip clip, float volume, bool loop = false) => new SilentVoice(clip, volume, loop);
}

/// <summary>Ends early when something can be heard after all.</summary>
internal sealed class SilentVoice(Clip clip, float volume, bool loop, Func<bool>? heard = null) : Voice
{
    readonly Stopwatch played = Stopwatch.StartNew();
    bool stopped;

    public override float Volume { get; set; } = volume;
    public override bool Playing => !stopped && heard?.Invoke() != true && played.IsRunning && clip.Seconds > 0 && (loop || !Over);
    bool Over => played.Elapsed.TotalSeconds >= clip.Seconds - clip.Rings;

    public override void Pause(bool on)
    {
        if (on) played.Stop();
        else played.Start();
    }

    public override void Stop() => stopped = true;
    public override void Leave(float seconds) => Stop();
}
