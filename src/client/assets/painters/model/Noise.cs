/*
 * Gives each whole grid point a fixed pseudo-random value by hashing, blends those values into
 * smooth hills, and sums layers of hills. Nothing is stored, so equal input gives equal output in
 * any order of calls.
 */
using System.Runtime.CompilerServices;

namespace Highmarch.Client;

/// <summary>Repeatable noise between 0 and 1.</summary>
internal static class Noise
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Cell(int x, int y, int seed = 0)
    {
        uint h = (uint)x * 374761393u + (uint)y * 668265263u + (uint)seed * 2246822519u;
        h = (h ^ (h >> 13)) * 1274126177u;
        h ^= h >> 16;
        // The low 16 bits over 65536 give 0 up to, but never quite, 1.
        return (h & 0xffff) / 65536f;
    }

    /// <summary>Smooth noise with one hill a unit.</summary>
    public static float Smooth(float x, float y, int seed = 0)
    {
        int i = Floor(x), j = Floor(y);
        float u = x - i, v = y - j;
        // Flattens the blend at both ends (0.25 becomes 0.156), so cells join without a crease.
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        float a = Cell(i, j, seed), b = Cell(i + 1, j, seed), c = Cell(i, j + 1, seed), d = Cell(i + 1, j + 1, seed);
        return a + (b - a) * u + (c - a) * v + (a - b - c + d) * u * v;
    }

    /// <summary>Smooth noise with finer and finer hills laid over it.</summary>
    public static float Cloud(float x, float y, int octaves = 4, int seed = 0)
    {
        float sum = 0, weight = 0.5f, all = 0;
        for (int k = 0; k < octaves; k++)
        {
            sum += Smooth(x, y, seed + k) * weight;
            all += weight;
            weight /= 2;
            (x, y) = (x * 2.03f + 11.3f, y * 2.03f + 5.7f);
        }
        // Dividing by the summed weights, 0.9375 for 4 octaves, keeps the range; octaves must be
        // at least 1.
        return sum / all;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static int Floor(float v)
    {
        // The cast cuts towards zero, so -0.5 gives 0 and needs one less.
        int i = (int)v;
        return v < i ? i - 1 : i;
    }
}
