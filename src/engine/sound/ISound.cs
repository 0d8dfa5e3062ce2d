namespace Highmarch.Engine;

/// <summary>A sound, channels interleaved. Short ones have all their samples in memory; music has none, and is made while it plays.</summary>
public sealed record Clip(string Name, short[] Samples, int Rate = 44100, int Channels = 1)
{
    /// <summary>Turns a value between -1 and 1 into a sample.</summary>
    public static short Sample(float value) => (short)Math.Clamp(MathF.Round(value * 32768), short.MinValue, short.MaxValue);

    public float Seconds { get; init; } = Samples.Length / (float)(Rate * Channels);
    /// <summary>The last seconds, in which it only dies away: whatever comes next may begin.</summary>
    public float Rings { get; init; }

    /// <summary>
    /// The whole sound from its beginning, in pieces. Each is valid until the next is asked for. Where there are no <see cref="Samples"/>,
    /// making one takes time: never ask on the main thread.
    /// </summary>
    public IEnumerable<ReadOnlyMemory<short>> Parts { get; init; } = Cut(Samples, Rate * Channels);

    static IEnumerable<ReadOnlyMemory<short>> Cut(short[] samples, int length)
    {
        for (var at = 0; at < samples.Length; at += length) yield return samples.AsMemory(at, Math.Min(length, samples.Length - at));
    }
}

/// <summary>A playing sound.</summary>
public abstract class Voice
{
    public abstract float Volume { get; set; }
    /// <summary>Whether the clip still plays; false from its end on, over which it may ring.</summary>
    public abstract bool Playing { get; }
    public abstract void Pause(bool on);
    /// <summary>At once. What is heard for longer gives way with <see cref="Leave"/>.</summary>
    public abstract void Stop();
    /// <summary>Gives way to another: dies away within so many seconds. What only rings any more is left to ring.</summary>
    public abstract void Leave(float seconds);
}

public interface ISound
{
    /// <summary>False where nobody can hear it: then sounds need not be played in.</summary>
    bool IsHeard => true;

    Voice Play(Clip clip, float volume, bool loop = false);
}
