namespace Highmarch.Engine;

/// <summary>A decoded sound, channels interleaved. PERF: samples of 16 bits, for music lasts minutes and stays in memory.</summary>
public sealed record Clip(string Name, short[] Samples, int Rate = 44100, int Channels = 1)
{
    /// <summary>Turns a value between -1 and 1 into a sample.</summary>
    public static short Sample(float value) => (short)Math.Clamp(MathF.Round(value * 32768), short.MinValue, short.MaxValue);

    public float Seconds => Samples.Length / (float)(Rate * Channels);
}

/// <summary>A playing sound.</summary>
public abstract class Voice
{
    public abstract float Volume { get; set; }
    /// <summary>Whether the clip still plays; false from its end on.</summary>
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
