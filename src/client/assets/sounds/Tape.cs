using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Stereo sound under construction. What runs over the end of a loop goes on at its beginning.</summary>
internal sealed class Tape(float seconds, int rate, bool loop = false) : IDisposable
{
    readonly Samples<float> ones = new((int)(seconds * rate)), others = new((int)(seconds * rate));

    public int Rate { get; } = rate;
    public int Length { get; } = (int)(seconds * rate);

    /// <summary>Lays a sound onto the tape; side runs from -1 (left) to 1 (right).</summary>
    public void Add(float at, ReadOnlySpan<float> sound, float gain = 1, float side = 0)
    {
        Span<float> ones = this.ones.All, others = this.others.All;
        int start = (int)(at * Rate);
        float left = gain * MathF.Sqrt((1 - side) / 2) * 1.414f, right = gain * MathF.Sqrt((1 + side) / 2) * 1.414f;
        for (int i = 0; i < sound.Length; i++)
        {
            int to = start + i;
            if (to >= Length)
            {
                if (!loop) return;
                to %= Length;
            }
            ones[to] += sound[i] * left;
            others[to] += sound[i] * right;
        }
    }

    /// <summary>A room around the sound: four crossed delays that lose their treble. A loop is filled twice, so that its end rings on into its beginning.</summary>
    public void Room(float wet, float seconds = 1.6f)
    {
        Span<float> ones = this.ones.All, others = this.others.All;
        ReadOnlySpan<float> times = [0.0297f, 0.0371f, 0.0411f, 0.0437f];
        var lines = new float[4][];
        var at = new int[4];
        var dull = new float[4];
        var back = new float[4];
        for (int k = 0; k < 4; k++)
        {
            lines[k] = new float[(int)(times[k] * Rate)];
            back[k] = MathF.Pow(0.001f, times[k] / seconds);
        }
        for (int round = loop ? 0 : 1; round < 2; round++)
            for (int i = 0; i < Length; i++)
            {
                float l = ones[i], r = others[i];
                var y = new Vector4(lines[0][at[0]], lines[1][at[1]], lines[2][at[2]], lines[3][at[3]]);
                float half = (y.X + y.Y + y.Z + y.W) / 2;
                for (int k = 0; k < 4; k++)
                {
                    float next = (k % 2 == 0 ? l : r) * 0.5f + (y[k] - half) * back[k];
                    dull[k] += (next - dull[k]) * 0.55f;
                    lines[k][at[k]] = dull[k];
                    if (++at[k] == lines[k].Length) at[k] = 0;
                }
                if (round == 0) continue;
                ones[i] = l + (y.X + y.Z) * wet;
                others[i] = r + (y.Y + y.W) * wet;
            }
    }

    /// <summary>Writes down the finished sound with this peak, both channels in turn.</summary>
    public void Finish(float peak, Span<short> samples)
    {
        Span<float> ones = this.ones.All, others = this.others.All;
        float most = 1e-6f;
        for (int i = 0; i < Length; i++) most = MathF.Max(most, MathF.Max(MathF.Abs(ones[i]), MathF.Abs(others[i])));
        for (int i = 0; i < Length; i++)
        {
            samples[i * 2] = Clip.Sample(ones[i] / most * peak);
            samples[i * 2 + 1] = Clip.Sample(others[i] / most * peak);
        }
    }

    public void Dispose()
    {
        ones.Dispose();
        others.Dispose();
    }
}
