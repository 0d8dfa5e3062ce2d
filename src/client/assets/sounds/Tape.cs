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

    /// <summary>Lets somebody hear the first samples.</summary>
    public void Tell(Loudness heard, int length) => heard.Hear(ones.All[..length], others.All[..length]);

    /// <summary>Dies away between two samples.</summary>
    public void Fade(int from, int to)
    {
        for (int i = from; i < to; i++)
        {
            float left = (to - i) / (float)(to - from);
            ones[i] *= left * left;
            others[i] *= left * left;
        }
    }

    /// <summary>How far the first samples swing.</summary>
    public float Peak(int length)
    {
        float most = 1e-6f;
        foreach (float one in ones.All[..length]) most = MathF.Max(most, MathF.Abs(one));
        foreach (float other in others.All[..length]) most = MathF.Max(most, MathF.Abs(other));
        return most;
    }

    /// <summary>Writes down as much as there is place for, both channels in turn. What swings too far is bent, not cut.</summary>
    public void Write(float gain, Span<short> samples, int from = 0)
    {
        Span<float> ones = this.ones.All[from..], others = this.others.All[from..];
        for (int i = 0; i < samples.Length / 2; i++)
        {
            samples[i * 2] = Clip.Sample(Bent(ones[i] * gain));
            samples[i * 2 + 1] = Clip.Sample(Bent(others[i] * gain));
        }
    }

    static float Bent(float value)
    {
        const float straight = 0.6f, room = 0.28f;
        float over = MathF.Abs(value) - straight;
        return over <= 0 ? value : MathF.CopySign(straight + room * MathF.Tanh(over / room), value);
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
