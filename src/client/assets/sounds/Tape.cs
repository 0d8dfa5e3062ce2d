using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Stereo sound under construction. What runs over its end is lost.</summary>
internal sealed class Tape(float seconds, int rate) : IDisposable
{
    readonly Samples<float> ones = new((int)(seconds * rate)), others = new((int)(seconds * rate));

    public int Length { get; } = (int)(seconds * rate);

    /// <summary>Lays a sound onto the tape; side runs from -1 (left) to 1 (right).</summary>
    public void Add(float at, ReadOnlySpan<float> sound, float gain = 1, float side = 0)
    {
        int start = (int)(at * rate), length = Math.Min(sound.Length, Length - start);
        if (length <= 0) return;
        Span<float> ones = this.ones.All.Slice(start, length), others = this.others.All.Slice(start, length);
        float left = gain * MathF.Sqrt((1 - side) / 2) * 1.414f, right = gain * MathF.Sqrt((1 + side) / 2) * 1.414f;
        for (int i = 0; i < length; i++)
        {
            ones[i] += sound[i] * left;
            others[i] += sound[i] * right;
        }
    }

    /// <summary>Lets the first samples sound in a room, which still rings from what it heard before.</summary>
    public void PlayIn(Room room, int length) => room.Fill(ones.All[..length], others.All[..length]);

    /// <summary>How far the first samples swing.</summary>
    public float Peak(int length)
    {
        float most = 1e-6f;
        foreach (float one in ones.All[..length]) most = MathF.Max(most, MathF.Abs(one));
        foreach (float other in others.All[..length]) most = MathF.Max(most, MathF.Abs(other));
        return most;
    }

    /// <summary>Writes down as much of the beginning as there is place for, both channels in turn.</summary>
    public void Write(float gain, Span<short> samples)
    {
        Span<float> ones = this.ones.All, others = this.others.All;
        for (int i = 0; i < samples.Length / 2; i++)
        {
            samples[i * 2] = Clip.Sample(ones[i] * gain);
            samples[i * 2 + 1] = Clip.Sample(others[i] * gain);
        }
    }

    /// <summary>Cuts off the beginning; as much silence follows at the end.</summary>
    public void Cut(int length)
    {
        foreach (var side in (ReadOnlySpan<Samples<float>>)[ones, others])
        {
            side.All[length..].CopyTo(side.All);
            side.All[^length..].Clear();
        }
    }

    public void Dispose()
    {
        ones.Dispose();
        others.Dispose();
    }
}
