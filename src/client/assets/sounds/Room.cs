namespace Highmarch.Client;

/// <summary>
/// A room around a sound: eight crossed delays that lose their treble, and go on ringing from one part of the sound to the next.
/// With fewer or shorter ones some notes ring louder than they were played, and others not at all.
/// </summary>
internal sealed class Room
{
    const int Lines = 8;

    readonly float wet;
    readonly float[][] lines = new float[Lines][];
    readonly int[] at = new int[Lines];
    readonly float[] dull = new float[Lines], back = new float[Lines];

    /// <summary>After so many seconds hardly anything is left of a sound.</summary>
    public Room(float wet, float seconds, int rate)
    {
        this.wet = wet;
        ReadOnlySpan<float> times = [0.0311f, 0.0397f, 0.0473f, 0.0541f, 0.0631f, 0.0709f, 0.0823f, 0.0937f];
        for (int k = 0; k < Lines; k++)
        {
            lines[k] = new float[(int)(times[k] * rate)];
            back[k] = MathF.Pow(0.001f, times[k] / seconds);
        }
    }

    /// <summary>Adds to both sides what comes back from the walls.</summary>
    public void Fill(Span<float> ones, Span<float> others)
    {
        Span<float> y = stackalloc float[Lines];
        for (int i = 0; i < ones.Length; i++)
        {
            float l = ones[i], r = others[i], left = 0, right = 0;
            for (int k = 0; k < Lines; k += 2)
            {
                left += y[k] = lines[k][at[k]];
                right += y[k + 1] = lines[k + 1][at[k + 1]];
            }
            float shared = (left + right) / (Lines / 2);
            for (int k = 0; k < Lines; k++)
            {
                float next = (k % 2 == 0 ? l : r) * 0.5f + (y[k] - shared) * back[k];
                dull[k] += (next - dull[k]) * 0.55f;
                lines[k][at[k]] = dull[k];
                if (++at[k] == lines[k].Length) at[k] = 0;
            }
            ones[i] = l + left * wet * 0.7f;
            others[i] = r + right * wet * 0.7f;
        }
    }
}
