namespace Highmarch.Engine;

/// <summary>A decoded sound: samples between -1 and 1, channels interleaved.</summary>
public sealed record Clip(string Name, float[] Samples, int Rate = 44100, int Channels = 1)
{
    public float Seconds => Samples.Length / (float)(Rate * Channels);
}

/// <summary>A playing sound.</summary>
public abstract class Voice
{
    public abstract float Volume { get; set; }
    /// <summary>Falls at the end of the clip.</summary>
    public abstract bool Playing { get; }
    public abstract void Pause(bool on);
    public abstract void Stop();
}

public interface ISound
{
    /// <summary>False where nobody can hear it: then sounds need not be played in.</summary>
    bool IsHeard => true;

    Voice Play(Clip clip, float volume, bool loop = false);
}
