/*
 * Turns gestures into samples on a tape: a method asks Instruments for a note or stroke, adds it
 * at a time in seconds and returns the same object, so that calls can be chained. Since times are
 * absolute, the order of calls doesn't decide when things sound. It does decide which random
 * numbers each one draws, from the dice and from the noise of the instruments. Instruments reuses
 * one buffer, so each note goes onto the tape before the next is asked for.
 */
namespace Highmarch.Client;

/// <summary>What short sounds are put together from: knocks, clinks, hooves, whooshes, runs of notes.</summary>
internal sealed class Gestures(Tape tape, Instruments play, Dice dice)
{
    /// <summary>
    /// Twelve half tones double the pitch, counted from 69 at 440 hertz: 57 gives 220, 60 about
    /// 261.6. A 0 is no rest here but some 8 hertz, so callers must leave rests out themselves.
    /// </summary>
    public static float Hz(int note) => 440 * MathF.Pow(2, (note - 69) / 12f);

    /// <summary>
    /// Loudest at once, a quarter at half time, silent at the end.
    /// </summary>
    static float Fall(float u) => (1 - u) * (1 - u);
    static float Swell(float u) => MathF.Sin(u * MathF.PI);

    public Gestures Wood(float at, float hz = 420, float gain = 0.8f) { tape.Add(at, play.Strike(hz, 0.14f, 0), gain, dice.Between(-0.2f, 0.2f)); return this; }
    public Gestures Stone(float at, float hz = 900, float gain = 0.7f) { tape.Add(at, play.Strike(hz, 0.1f, 0.25f), gain, dice.Between(-0.2f, 0.2f)); return this; }
    public Gestures Metal(float at, float hz = 1500, float gain = 0.5f, float ring = 0.5f)
    {
        tape.Add(at, play.Strike(hz, ring, 1), gain, dice.Between(-0.25f, 0.25f));
        return this;
    }
    public Gestures Anvil(float at, float gain = 0.7f) => Metal(at, 1180, gain, 0.8f).Metal(at, 2630, gain * 0.5f, 0.6f).Wood(at, 170, gain * 0.5f);
    public Gestures Drum(float at, float hz = 85, float gain = 0.8f, float seconds = 0.4f) { tape.Add(at, play.Drum(hz, seconds), gain); return this; }
    /// <summary>
    /// Swells from silence and back, so it is loudest at half time: one of 0.3 seconds at 0 peaks
    /// at 0.15.
    /// </summary>
    public Gestures Whoosh(float at, float from = 500, float to = 1800, float seconds = 0.3f, float gain = 0.5f)
    {
        tape.Add(at, play.Air(from, to, seconds, Swell), gain);
        return this;
    }
    /// <summary>
    /// Starts at full loudness while its pitch drops to two fifths, 420 to 168 hertz.
    /// </summary>
    public Gestures Burst(float at, float hz, float seconds, float gain = 0.6f) { tape.Add(at, play.Air(hz, hz * 0.4f, seconds, Fall, 0.2f), gain); return this; }

    /// <summary>Notes one after the other; numbers count half tones, 60 is the middle C.</summary>
    public Gestures Harp(float at, float step, params ReadOnlySpan<int> notes) => Run(at, step, 0.5f, notes, n => play.String(Hz(n), 1.1f, 0.45f));
    public Gestures Chimes(float at, float step, params ReadOnlySpan<int> notes) => Run(at, step, 0.34f, notes, n => play.Bell(Hz(n), 1.1f));
    /// <summary>
    /// The horn adds a tail of 0.16 seconds to its length, so notes overlap: a step of 0.2 sounds
    /// for 0.184 + 0.16.
    /// </summary>
    public Gestures Horns(float at, float step, params ReadOnlySpan<int> notes) => Run(at, step, 0.42f, notes, n => play.Horn(Hz(n), step * 0.92f));
    public Gestures Flutes(float at, float step, params ReadOnlySpan<int> notes) => Run(at, step, 0.4f, notes, n => play.Flute(Hz(n), step * 0.9f));

    Gestures Run(float at, float step, float gain, ReadOnlySpan<int> notes, Func<int, ReadOnlySpan<float>> note)
    {
        // A note of 0 or less is a rest that still takes its step. The run wanders from -0.25 to
        // 0.25 across the stereo field; a single note stays at 0, as dividing by its zero steps
        // would give NaN.
        for (int i = 0; i < notes.Length; i++)
            if (notes[i] > 0) tape.Add(at + i * step, note(notes[i]), gain, notes.Length > 1 ? 0.5f * i / (notes.Length - 1) - 0.25f : 0);
        return this;
    }

    /// <summary>A chord: all notes sound at once.</summary>
    public Gestures Chord(float at, float seconds, params ReadOnlySpan<int> notes)
    {
        foreach (int n in notes) tape.Add(at, play.Horn(Hz(n), seconds), 0.3f, dice.Between(-0.4f, 0.4f));
        return this;
    }

    public Gestures Coins(float at, int count, float step = 0.05f)
    {
        // The scatter grows with the count: the first coin falls exactly on time, the sixteenth at
        // a step of 0.045 between 0.47 and 0.88.
        for (int i = 0; i < count; i++) Metal(at + i * step * dice.Between(0.7f, 1.3f), dice.Between(2400, 4300), 0.26f, 0.22f);
        return this;
    }

    public Gestures Hooves(float at, int steps, float gain = 0.6f)
    {
        // The whole-number division makes the gallop: strikes at 0, 0.085 and 0.17, then a gap
        // until 0.34. The third of each group is lower.
        for (int i = 0; i < steps; i++)
            Wood(at + i / 3 * 0.34f + i % 3 * 0.085f, i % 3 == 2 ? 300 : 380, gain * dice.Between(0.8f, 1)).Burst(at + i / 3 * 0.34f + i % 3 * 0.085f, 240, 0.06f, gain * 0.5f);
        return this;
    }

    /// <summary>Wood under strain, or a rusty hinge.</summary>
    public Gestures Creak(float at, float seconds, float hz = 150, float gain = 0.5f)
    {
        // Tiny strikes 6 to 30 milliseconds apart; the sine varies the gap but keeps it above
        // zero, so the loop ends.
        for (float t = 0; t < seconds; t += dice.Between(0.012f, 0.02f) * (1 + 0.5f * MathF.Sin(t * 9)))
            tape.Add(at + t, play.Strike(hz * dice.Between(3.6f, 4.6f) * (1 + t), 0.03f, 0.1f), gain * 0.35f * Swell(t / seconds));
        return this;
    }

    public Gestures Saw(float at, float seconds, float gain = 0.5f)
    {
        // Multiplying by seconds turns u back into time, so the strokes keep about 54 a second
        // whatever the length.
        tape.Add(at, play.Air(2100, 2700, seconds, u => Swell(u) * (0.5f + 0.5f * MathF.Sin(u * seconds * 340)), 0.5f), gain);
        return this;
    }

    public Gestures Bubbles(float at, int count)
    {
        for (int i = 0; i < count; i++) tape.Add(at + i * 0.07f * dice.Between(0.6f, 1.4f), play.Drum(dice.Between(320, 760), 0.09f), 0.28f, dice.Between(-0.4f, 0.4f));
        return this;
    }

    public Gestures Crackle(float at, float seconds, int count, float gain = 0.3f)
    {
        for (int i = 0; i < count; i++) Burst(at + seconds * dice.Next(), dice.Between(1500, 5000), 0.02f, gain * dice.Between(0.4f, 1));
        return this;
    }

    /// <summary>A blade drawn over metal.</summary>
    public Gestures Blade(float at, float gain = 0.5f) => Whoosh(at, 2600, 6200, 0.24f, gain * 0.7f).Metal(at + 0.16f, 3150, gain * 0.6f, 0.5f);

    public Gestures Twang(float at, float hz = 150, float gain = 0.7f)
    {
        tape.Add(at, play.String(hz, 0.35f, 0.9f), gain);
        return Whoosh(at + 0.03f, 1200, 2600, 0.2f, gain * 0.45f);
    }
}
