namespace Highmarch.Client;

/// <summary>How loud people hear a sound, after ITU-R BS.1770 (EBU R128), in decibels below the loudest that a device can play.</summary>
internal sealed class Loudness(int rate)
{
    const float Nothing = -70;

    readonly Weighted one = new(rate), other = new(rate);
    readonly List<float> tenths = [];
    double power;
    int heard;

    public void Hear(ReadOnlySpan<float> ones, ReadOnlySpan<float> others)
    {
        for (int i = 0; i < ones.Length; i++)
        {
            float l = one.Next(ones[i]), r = other.Next(others[i]);
            power += l * l + r * r;
            if (++heard < rate / 10) continue;
            tenths.Add((float)(power / heard));
            (power, heard) = (0, 0);
        }
    }

    /// <summary>With the one that has only begun.</summary>
    List<float> Heard => heard == 0 ? tenths : [.. tenths, (float)(power / (rate / 10))];

    /// <summary>The loudest time of so many tenths of a second: 4 are a moment, 30 a phrase. A shorter sound has silence behind it.</summary>
    public float Most(int length = 4)
    {
        var tenths = Heard;
        float most = 0;
        for (int end = 1; end <= tenths.Count; end++) most = MathF.Max(most, tenths[Math.Max(0, end - length)..end].Sum() / length);
        return Decibels(most);
    }

    /// <summary>The whole, without its silence and what is far softer than the rest.</summary>
    public float Whole()
    {
        var moments = Enumerable.Range(0, Math.Max(0, tenths.Count - 3)).Select(i => tenths[i..(i + 4)].Average()).Where(p => Decibels(p) > Nothing).ToList();
        if (moments.Count == 0) return Nothing;
        float gate = Decibels(moments.Average()) - 10;
        return Decibels(moments.Where(p => Decibels(p) > gate).Average());
    }

    static float Decibels(float power) => power <= 0 ? Nothing : MathF.Max(Nothing, -0.691f + 10 * MathF.Log10(power));

    /// <summary>The ear: a little more treble, no rumble.</summary>
    sealed class Weighted
    {
        readonly Filter treble, rumble;

        public Weighted(int rate)
        {
            double k = Math.Tan(Math.PI * 1681.974450955533 / rate), q = 0.7071752369554196, high = Math.Pow(10, 3.999843853973347 / 20), band = Math.Pow(high, 0.4996667741545416);
            double all = 1 + k / q + k * k;
            treble = new((high + band * k / q + k * k) / all, 2 * (k * k - high) / all, (high - band * k / q + k * k) / all, 2 * (k * k - 1) / all, (1 - k / q + k * k) / all);
            (k, q) = (Math.Tan(Math.PI * 38.13547087602444 / rate), 0.5003270373238773);
            all = 1 + k / q + k * k;
            rumble = new(1, -2, 1, 2 * (k * k - 1) / all, (1 - k / q + k * k) / all);
        }

        public float Next(float sample) => (float)rumble.Next(treble.Next(sample));
    }

    sealed class Filter(double b0, double b1, double b2, double a1, double a2)
    {
        double first, second;

        public double Next(double x)
        {
            double y = b0 * x + first;
            first = b1 * x - a1 * y + second;
            second = b2 * x - a2 * y;
            return y;
        }
    }
}
