using System.Numerics;

namespace Highmarch.Client;

/// <summary>A room around a sound: four crossed delays that lose their treble. It goes on ringing from one part of the sound to the next.</summary>
internal sealed class Room
{
    readonly float wet;
    readonly float[][] lines = new float[4][];
    readonly int[] at = new int[4];
    readonly float[] dull = new float[4], back = new float[4];

    /// <summary>After so many seconds hardly anything is left of a sound.</summary>
    public Room(float wet, float seconds, int rate)
    {
        this.wet = wet;
        ReadOnlySpan<float> times = [0.0297f, 0.0371f, 0.0411f, 0.0437f];
        for (int k = 0; k < 4; k++)
        {
            lines[k] = new float[(int)(times[k] * rate)];
            back[k] = MathF.Pow(0.001f, times[k] / seconds);
        }
    }

    /// <summary>Adds to both sides what comes back from the walls.</summary>
    public void Fill(Span<float> ones, Span<float> others)
    {
        for (int i = 0; i < ones.Length; i++)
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
            ones[i] = l + (y.X + y.Z) * wet;
            others[i] = r + (y.Y + y.W) * wet;
        }
    }
}
