using Highmarch.Engine;

namespace Highmarch.Client;

internal enum Lead { Flute, Lute, Horn, Bell }

/// <summary>
/// A tune with its chords, one word a bar and one note "d5:1.5" (name, octave, beats; - rests). It is played twice,
/// the second time by another lead and an accompaniment that moves more, and then begins again without a seam.
/// PERF: it is played bar by bar while it is heard: as a whole it would take ten megabytes, and thirty to make.
/// </summary>
internal sealed record Song(string Chords, string Tune, float Tempo, int Beats = 4)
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

    const int Rate = 24000;
    const int Ringing = 4;      // in bars: how long the room rings
    const int Longest = 2;      // in bars: no note ends later after the beginning of its own

    float Beat => 60 / Tempo;
    int Bar => (int)(Beat * Beats * Rate);
    int Bars => Chords.Count(c => c == ' ') + 1;

    public float Seconds => Bars * 2 * Bar / (float)Rate;

    /// <summary>The song as it sounds from the second time on, in stereo. Takes a moment: it is played once, to find out how loud it is.</summary>
    public Clip Record(string name)
    {
        // By all bars: a single stroke that is louder than others must not make the whole song quiet. Twice as loud has place.
        float gain = 0.4f / Play().Average(tape => tape.Peak(Bar));
        return new(name, [], Rate, 2) { Seconds = Seconds, Parts = Written(gain) };
    }

    IEnumerable<ReadOnlyMemory<short>> Written(float gain)
    {
        var samples = new short[Bar * 2];
        foreach (var tape in Play())
        {
            tape.Write(gain, samples);
            yield return samples;
        }
    }

    /// <summary>Each time the tape begins with the next bar.</summary>
    IEnumerable<Tape> Play()
    {
        var chords = Chords.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var notes = Notes(Tune).ToArray();
        var play = new Instruments(Rate);
        var room = new Room(Room, 2.2f, Rate);
        using var tape = new Tape(Longest * Beats * Beat, Rate);
        // The last bars ring on into the first.
        for (int i = -Ringing; i < Bars * 2; i++)
        {
            int bar = (i + Bars * 2) % (Bars * 2);
            Play(tape, play, bar, Chord(chords[bar % Bars]), notes, bar >= Bars);
            tape.PlayIn(room, Bar);
            if (i >= 0) yield return tape;
            tape.Cut(Bar);
        }
    }

    void Play(Tape tape, Instruments play, int bar, int[] chord, (int Note, float Beats)[] notes, bool again)
    {
        // A bar has the same chances each time: else the end would not fit the beginning.
        play.Begin(bar);
        var dice = new Dice(bar + 1);
        Below(tape, play, dice, chord, again);
        float at = -(bar % Bars) * Beats;
        foreach (var (note, beats) in notes)
        {
            if (note > 0 && at > -0.01f && at < Beats - 0.01f)
                Voice(tape, play, again ? Second : First, note + Up, MathF.Max(0, at) * Beat + dice.Between(0, 0.012f), beats * Beat);
            at += beats;
        }
    }

    static void Voice(Tape tape, Instruments play, Lead lead, int note, float at, float seconds)
    {
        float hz = Gestures.Hz(note);
        switch (lead)
        {
            case Lead.Flute: tape.Add(at, play.Flute(hz, seconds * 0.93f), 0.27f, 0.15f); break;
            case Lead.Horn: tape.Add(at, play.Horn(hz, seconds * 0.9f), 0.24f, -0.1f); break;
            case Lead.Bell: tape.Add(at, play.Bell(hz, 2), 0.2f, 0.2f); break;
            default: tape.Add(at, play.String(hz, MathF.Max(1, seconds * 1.6f), 0.62f), 0.62f, 0.12f); break;
        }
    }

    void Below(Tape tape, Instruments play, Dice dice, int[] chord, bool moves)
    {
        float beat = Beat;
        if (Drone > 0)
            foreach (var (note, side) in ((int, float)[])[(chord[0] - 12, -0.5f), (chord[2] - 12, 0.5f), (chord[0], 0)])
                tape.Add(0, play.Bowed(Gestures.Hz(note), Beats * beat), Drone, side);
        // The harp climbs and comes back: root, fifth, octave, tenth.
        ReadOnlySpan<int> way = [chord[0] - 12, chord[2] - 12, chord[0], chord[1], chord[2], chord[1], chord[0], chord[2] - 12];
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
