namespace Highmarch.Client;

internal enum Lead { Flute, Lute, Horn, Bell }

/// <summary>A tune with its chords, one word a bar and one note "d5:1.5" (name, octave, beats; - rests).</summary>
internal sealed record Tune(string Chords, string Notes)
{
    public int Bars => Chords.Count(c => c == ' ') + 1;
}

/// <summary>
/// A bar of the accompaniment, the tune, another one or the same by a second lead, the first again with a voice below, and a last chord.
/// The next time another of the tunes begins, which are all equally long, and later the leads change places.
/// </summary>
internal sealed record Song(float Tempo, int Beats, params Tune[] Tunes) : MusicPiece
{
    public Lead First { get; init; } = Lead.Flute;
    public Lead Second { get; init; } = Lead.Lute;
    public int Up { get; init; }
    /// <summary>0 none, 1 a soft drum on the first beat, 2 a march, 3 war.</summary>
    public int Drums { get; init; }
    /// <summary>The harp below the tune, and the bowed drone: how loud.</summary>
    public float Harp { get; init; } = 0.3f;
    public float Drone { get; init; } = 0.16f;
    public float Room { get; init; } = 0.34f;

    const float Longest = 2.5f;     // in bars: no note ends later after the beginning of its own
    const float End = 7;            // seconds from the last chord to silence

    float Beat => 60 / Tempo;
    int Verse => Tunes[0].Bars;
    int Verses => Tunes.Length > 1 ? 3 : 2;
    int Bars => 1 + Verse * Verses;

    public override float Seconds => Enumerable.Range(0, Bars).Sum(Length) / (float)Rate + End;
    protected override float Rings => 5;

    /// <summary>The last bars take their time.</summary>
    int Length(int bar) => (int)(Beat * Beats * Rate * (Bars - bar) switch { 1 => 1.18f, 2 => 1.06f, _ => 1 });

    protected override IEnumerable<(Tape Tape, int Length)> Play(int time)
    {
        using var play = new Instruments(Rate, time + 1);
        var dice = new Dice(time + 1);
        var room = new Room(Room, 2.2f, Rate);
        using var tape = new Tape(MathF.Max(Longest * Beats * Beat, End), Rate);
        var (one, other) = time / Tunes.Length % 2 == 0 ? (First, Second) : (Second, First);
        for (int i = 0; i < Bars; i++)
        {
            int verse = i == 0 ? 0 : (i - 1) / Verse, bar = i == 0 ? 0 : (i - 1) % Verse, length = Length(i);
            var tune = Tunes[(time + verse % 2) % Tunes.Length];
            var chord = Chord(tune.Chords.Split(' ')[bar]);
            float beat = length / (float)Rate / Beats;
            Below(tape, play, dice, chord, beat, verse > 0);
            if (i > 0) Sing(tape, play, dice, tune, bar, beat, verse % 2 == 0 ? one : other);
            if (verse == 2) Voice(tape, play, other, Under(chord, bar) + Up, 0, Beats * beat, 0.4f, -0.35f);
            tape.PlayIn(room, length);
            yield return (tape, length);
            tape.Cut(length);
        }
        Close(tape, play, Chord(Tunes[(time + (Verses - 1) % 2) % Tunes.Length].Chords.Split(' ')[^1]));
        int rest = (int)(End * Rate);
        tape.PlayIn(room, rest);
        tape.Fade(rest / 2, rest);
        yield return (tape, rest);
    }

    void Sing(Tape tape, Instruments play, Dice dice, Tune tune, int bar, float beat, Lead lead)
    {
        float at = -bar * Beats, breath = 0.86f + 0.14f * MathF.Sin((bar % 4 + 0.5f) / 4 * MathF.PI);
        foreach (var (note, beats) in Notes(tune.Notes))
        {
            if (note > 0 && at > -0.01f && at < Beats - 0.01f)
                Voice(tape, play, lead, note + Up, MathF.Max(0, at) * beat + dice.Between(0, 0.012f), beats * beat, breath, 0.12f);
            at += beats;
        }
    }

    static void Voice(Tape tape, Instruments play, Lead lead, int note, float at, float seconds, float gain, float side)
    {
        float hz = Gestures.Hz(note);
        switch (lead)
        {
            case Lead.Flute: tape.Add(at, play.Flute(hz, seconds * 0.93f), gain * 0.22f, side); break;
            case Lead.Horn: tape.Add(at, play.Horn(hz, seconds * 0.9f), gain * 0.24f, side); break;
            case Lead.Bell: tape.Add(at, play.Bell(hz, 2), gain * 0.2f, side); break;
            default: tape.Add(at, play.String(hz, MathF.Max(1, seconds * 1.6f), 0.62f), gain * 0.7f, side); break;
        }
    }

    /// <summary>A held tone below the tune: third and fifth of the chord in turns.</summary>
    static int Under(int[] chord, int bar) => chord[bar % 2 + 1] is var note && note > 67 ? note - 12 : note;

    void Below(Tape tape, Instruments play, Dice dice, int[] chord, float beat, bool moves)
    {
        if (Drone > 0)
            foreach (var (note, side) in ((int, float)[])[(chord[0] - 12, -0.5f), (chord[2] - 12, 0.5f), (chord[0], 0)])
                tape.Add(0, play.Bowed(Gestures.Hz(note), Beats * beat), Drone, side);
        // The harp climbs and comes back: root, fifth, octave, tenth. Where beats go by threes it begins anew with each heavy one.
        ReadOnlySpan<int> way = [chord[0] - 12, chord[2] - 12, chord[0], chord[1], chord[2], chord[1], chord[0], chord[2] - 12];
        if (Beats % 3 == 0) way = way[..6];
        float step = moves ? beat / 2 : beat;
        if (Harp > 0)
            for (int i = 0; i * step < Beats * beat - 0.01f; i++)
                tape.Add(i * step + dice.Between(0, 0.01f),
                    play.String(Gestures.Hz(way[i % way.Length]), 1.6f, 0.3f),
                    Harp * (i == 0 ? 1.2f : dice.Between(0.75f, 1)), -0.3f + 0.08f * (i % 5));
        for (int i = 0; Drums > 0 && i < Beats; i++)
        {
            if (i == 0) tape.Add(0, play.Drum(Drums == 3 ? 52 : 68, 0.6f), Drums == 3 ? 0.6f : 0.2f);
            else if (Drums > 1) tape.Add(i * beat, play.Drum(i % 2 == 0 ? 72 : 104, 0.3f), Drums == 3 ? 0.45f : 0.2f, 0.2f);
            if (Drums == 3 && i % 2 == 1) tape.Add((i + 0.5f) * beat, play.Drum(112, 0.2f), 0.3f, -0.3f);
        }
    }

    /// <summary>The last chord, broken upwards and left to ring.</summary>
    void Close(Tape tape, Instruments play, int[] chord)
    {
        ReadOnlySpan<int> notes = [chord[0] - 12, chord[2] - 12, chord[0], chord[1], chord[2], chord[0] + 12];
        for (int i = 0; i < notes.Length; i++) tape.Add(i * 0.11f, play.String(Gestures.Hz(notes[i]), End, 0.35f), MathF.Max(Harp, 0.16f) * 0.8f, i * 0.12f - 0.3f);
        if (Drone > 0)
            foreach (int note in notes[..3]) tape.Add(0, play.Bowed(Gestures.Hz(note), 2.2f), Drone * 0.7f);
        if (Drums > 0) tape.Add(0, play.Drum(Drums == 3 ? 52 : 68, 0.8f), Drums == 3 ? 0.6f : 0.2f);
    }

    /// <summary>Root, third and fifth around the octave below the middle C: "Dm", "Bb", "C".</summary>
    internal static int[] Chord(string name)
    {
        bool minor = name.EndsWith('m');
        int root = 48 + Tone(name[0], name.Length > 1 ? name[1] : ' ');
        if (root > 55) root -= 12;
        return [root + 12, root + (minor ? 15 : 16), root + 19];
    }

    internal static IEnumerable<(int Note, float Beats)> Notes(string tune)
    {
        foreach (var word in tune.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries))
        {
            int colon = word.IndexOf(':');
            float beats = float.Parse(word.AsSpan(colon + 1), System.Globalization.CultureInfo.InvariantCulture);
            yield return (word[0] == '-' ? 0 : 12 * (word[colon - 1] - '0' + 1) + Tone(char.ToUpperInvariant(word[0]), word[1]), beats);
        }
    }

    static int Tone(char letter, char sign) => letter switch
    {
        'C' => 0,
        'D' => 2,
        'E' => 4,
        'F' => 5,
        'G' => 7,
        'A' => 9,
        'B' => 11,
        _ => throw new FormatException($"No note {letter}")
    } + (sign == '#' ? 1 : sign == 'b' ? -1 : 0);
}
