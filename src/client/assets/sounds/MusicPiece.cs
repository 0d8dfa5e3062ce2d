using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Music that begins in silence and rings out, a little different each time.
/// PERF: it is played part by part while it is heard: as a whole it would take ten megabytes, and thirty to make.
/// </summary>
internal abstract record MusicPiece
{
    protected const int Rate = 24000;
    const int Known = 24;       // parts by which a piece is judged
    const int Most = 20000;     // samples that are written at once: an array for more is a large object

    /// <summary>How loud the whole is, in decibels as <see cref="Loudness"/> has them.</summary>
    public float Loud { get; init; } = -20;

    public abstract float Seconds { get; }
    /// <summary>The last seconds, over which the next piece may begin.</summary>
    protected abstract float Rings { get; }

    /// <summary>Each time the tape begins with the next part, so many samples long. The first time is 0.</summary>
    protected abstract IEnumerable<(Tape Tape, int Length)> Play(int time);

    /// <summary>Takes a moment: the beginning is played once, to find out how loud it is.</summary>
    public Clip Record(string name)
    {
        var heard = new Loudness(Rate);
        foreach (var (tape, length) in Play(0).Take(Known)) tape.Tell(heard, length);
        float gain = MathF.Pow(10, (Loud - heard.Whole()) / 20);
        return new(name, [], Rate, 2) { Seconds = Seconds, Rings = Rings, Parts = Written(gain, new()) };
    }

    IEnumerable<ReadOnlyMemory<short>> Written(float gain, Times times)
    {
        var samples = new short[Most * 2];
        foreach (var (tape, length) in Play(times.Next()))
            for (int at = 0; at < length; at += Most)
            {
                int count = Math.Min(Most, length - at) * 2;
                tape.Write(gain, samples.AsSpan(0, count), at);
                yield return samples.AsMemory(0, count);
            }
    }

    sealed class Times
    {
        int next = -1;
        public int Next() => Interlocked.Increment(ref next);
    }
}
