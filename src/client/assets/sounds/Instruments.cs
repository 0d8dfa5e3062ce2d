namespace Highmarch.Client;

/// <summary>Each gives the samples of one note or one stroke, until the next is played. Frequencies in hertz, times in seconds.</summary>
internal sealed class Instruments(int rate, int seed = 0) : IDisposable
{
    /// <summary>PERF: one for all notes. A song has a thousand, and as arrays of their own each was a large object that left a hole in the heap.</summary>
    Samples<float> note = new(0);
    uint noise = Noise(seed);

    static uint Noise(int seed) => (uint)seed * 747796405u + 2891336453u;

    public void Dispose() => note.Dispose();

    float Noise()
    {
        noise ^= noise << 13;
        noise ^= noise >> 17;
        noise ^= noise << 5;
        return (noise & 0xffffff) / 8388608f - 1;
    }

    ReadOnlySpan<float> Make(float seconds, Func<float, float> at)
    {
        int length = Math.Max(1, (int)(seconds * rate));
        if (note.Length < length)
        {
            note.Dispose();
            note = new(length);
        }
        var s = note.All[..length];
        for (int i = 0; i < s.Length; i++) s[i] = at(i / (float)rate);
        // The last milliseconds fade, so that nothing ends with a click.
        int fade = Math.Min(s.Length, rate / 200);
        for (int i = 0; i < fade; i++) s[^(i + 1)] *= i / (float)fade;
        return s;
    }

    /// <summary>A plucked string: the shape into which the finger drew it runs round a loop as long as the wave and grows duller. Bright from 0 to 1.</summary>
    public ReadOnlySpan<float> String(float hz, float seconds, float bright = 0.5f)
    {
        const float finger = 0.22f, strength = 0.36f;
        // High strings would be mute too soon if they lost as much treble each time round.
        float less = Math.Clamp(140 / hz, 0.12f, 0.5f), period = rate / hz - less;
        int whole = (int)(period - 0.3f);
        // What is left of the period passes a filter that takes nothing away: else some notes die much sooner than others.
        float part = period - whole, pass = (1 - part) / (1 + part), last = 0, soft = 0, into = 0, outOf = 0;
        var loop = new float[whole];
        for (int i = 0; i < loop.Length; i++)
        {
            float u = i / (float)loop.Length;
            soft += (Noise() - soft) * (0.15f + 0.8f * bright);
            loop[i] = (u < finger ? u / finger : (1 - u) / (1 - finger)) + soft * bright * 0.6f;
        }
        // Off its middle it would push the loudspeaker for as long as it sounds.
        float middle = loop.Average();
        float power = MathF.Sqrt(loop.Average(value => (value - middle) * (value - middle)));
        for (int i = 0; i < loop.Length; i++) loop[i] = (loop[i] - middle) * strength / power;
        float keep = MathF.Pow(0.001f, 1 / (hz * seconds * 1.3f));
        // From anywhere: two strings on the same note, which swing together, would be twice as loud.
        int at = (int)((Noise() + 1) / 2 * whole);
        return Make(seconds, t =>
        {
            float now = loop[at], dull = (now + (last - now) * less) * keep;
            outOf = pass * (dull - outOf) + into;
            (loop[at], into, last) = (outOf, dull, now);
            if (++at == loop.Length) at = 0;
            return now * MathF.Min(1, t * 900);
        });
    }

    /// <summary>A wooden flute with breath and a vibrato that comes late.</summary>
    public ReadOnlySpan<float> Flute(float hz, float seconds)
    {
        float phase = 0, air = 0;
        return Make(seconds + 0.09f, t =>
        {
            float loud = MathF.Min(1, t / 0.07f) * (t > seconds ? MathF.Max(0, 1 - (t - seconds) / 0.09f) : 1) * (1 - 0.25f * MathF.Min(1, t / MathF.Max(seconds, 0.1f)));
            float trill = MathF.Sin(t * 31) * 0.0045f * Math.Clamp((t - 0.3f) * 3, 0, 1);
            phase += MathF.Tau * hz * (1 + trill + (t < 0.04f ? -0.012f * (1 - t / 0.04f) : 0)) / rate;
            air += (Noise() - air) * 0.22f;
            return (MathF.Sin(phase) + 0.24f * MathF.Sin(phase * 2) + 0.1f * MathF.Sin(phase * 3 + 0.4f) + 0.03f * MathF.Sin(phase * 5) + air * 0.09f) * loud * 0.6f;
        });
    }

    /// <summary>A horn: dull at first, brighter as it swells.</summary>
    public ReadOnlySpan<float> Horn(float hz, float seconds)
    {
        float phase = 0;
        return Make(seconds + 0.16f, t =>
        {
            float loud = MathF.Min(1, t / 0.09f) * (t > seconds ? MathF.Max(0, 1 - (t - seconds) / 0.16f) : 1), bright = 0.35f + 0.5f * MathF.Min(1, t * 4) * loud;
            phase += MathF.Tau * hz * (1 + 0.002f * MathF.Sin(t * 30)) / rate;
            float sum = 0, strength = 1;
            for (int k = 1; k <= 7; k++, strength *= bright) sum += MathF.Sin(phase * k) * strength;
            return sum * loud * 0.34f;
        });
    }

    /// <summary>Many bowed strings far away: three slightly different pitches, all treble gone.</summary>
    public ReadOnlySpan<float> Bowed(float hz, float seconds)
    {
        float a = 0, b = 0.3f, c = 0.6f, dull = 0, duller = 0, cut = MathF.Min(0.5f, hz * 9 / rate);
        return Make(seconds + 0.5f, t =>
        {
            a = (a + hz / rate) % 1;
            b = (b + hz * 1.0031f / rate) % 1;
            c = (c + hz * 0.9968f / rate) % 1;
            dull += ((a + b + c) / 1.5f - 1 - dull) * cut;
            duller += (dull - duller) * cut;
            return duller * MathF.Min(1, t / 0.45f) * (t > seconds ? MathF.Max(0, 1 - (t - seconds) / 0.5f) : 1) * 0.55f;
        });
    }

    /// <summary>A bell or, with a short time, a chime: partials that don't fit.</summary>
    public ReadOnlySpan<float> Bell(float hz, float seconds) => Make(seconds, t =>
    {
        float sum = 0;
        ReadOnlySpan<float> parts = [1, 2.01f, 2.76f, 4.07f, 5.4f, 8.2f], loud = [1, 0.55f, 0.5f, 0.28f, 0.2f, 0.1f];
        for (int k = 0; k < 6; k++) sum += MathF.Sin(MathF.Tau * hz * parts[k] * t) * loud[k] * MathF.Exp(-t * (2.5f + 3.2f * k) / seconds * 1.6f);
        return sum * 0.42f * MathF.Min(1, t * 1500);
    });

    /// <summary>A drum skin: its pitch falls while it dies away.</summary>
    public ReadOnlySpan<float> Drum(float hz, float seconds)
    {
        float phase = 0, dull = 0;
        return Make(seconds, t =>
        {
            phase += MathF.Tau * hz * (1 + 1.1f * MathF.Exp(-t * 38)) / rate;
            dull += (Noise() - dull) * 0.3f;
            return MathF.Sin(phase) * MathF.Exp(-t * 5.5f / seconds) * 0.9f + dull * MathF.Exp(-t * 75) * 0.7f;
        });
    }

    /// <summary>Noise through a window of pitch that may move; the shape is its loudness over 0 to 1 of the time.</summary>
    public ReadOnlySpan<float> Air(float from, float to, float seconds, Func<float, float> shape, float narrow = 0.7f)
    {
        float low = 0, band = 0;
        return Make(seconds, t =>
        {
            float u = t / seconds, f = 2 * MathF.Sin(MathF.PI * MathF.Min(0.2f, from * MathF.Pow(to / from, u) / rate));
            low += f * band;
            float high = Noise() - low - band * (2 - narrow * 1.8f);
            band += f * high;
            return band * shape(u);
        });
    }

    /// <summary>A bird's tone, which slides to another pitch.</summary>
    public ReadOnlySpan<float> Whistle(float hz, float slide, float seconds)
    {
        float phase = 0;
        return Make(seconds, t =>
        {
            float u = t / seconds;
            phase += MathF.Tau * hz * (1 + (slide - 1) * u) / rate;
            return (MathF.Sin(phase) + 0.12f * MathF.Sin(phase * 2)) * MathF.Sqrt(MathF.Sin(u * MathF.PI));
        });
    }

    /// <summary>A hard thing that is struck: wood, stone or metal, by its partials and how soon they die.</summary>
    public ReadOnlySpan<float> Strike(float hz, float seconds, float metal)
    {
        float dull = 0;
        return Make(seconds, t =>
        {
            dull += (Noise() - dull) * (0.3f + 0.5f * metal);
            float sum = dull * MathF.Exp(-t * 260) * 1.3f;
            ReadOnlySpan<float> parts = [1, 1.58f, 2.24f, 2.92f, 4.15f];
            for (int k = 0; k < 5; k++) sum += MathF.Sin(MathF.Tau * hz * parts[k] * t + k) * MathF.Exp(-t * (5 + 4 * k) / seconds) * (k == 0 ? 0.6f : 0.3f * (0.35f + metal));
            return sum * 0.6f;
        });
    }
}
