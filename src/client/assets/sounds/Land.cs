namespace Highmarch.Client;

/// <summary>The rest between two songs: wind that comes and goes, far birds, and now and then a few notes that somebody plays to himself.</summary>
internal sealed record Land(params string[] Phrases) : MusicPiece
{
    const float Gust = 4;           // each rises for so long and falls for as long, while the next one rises
    const int Gusts = 8;

    /// <summary>How high the wind whistles, in hertz.</summary>
    public float Wind { get; init; } = 420;
    public bool Birds { get; init; } = true;
    public Lead Player { get; init; } = Lead.Lute;

    public override float Seconds => (Gusts + 1) * Gust;
    // In which the last gust falls: the next piece of the land begins with one that rises.
    protected override float Rings => Gust;

    protected override IEnumerable<(Tape Tape, int Length)> Play(int time)
    {
        using var play = new Instruments(Rate, time + 1);
        var dice = new Dice(time * 31 + 7);
        var room = new Room(0.5f, 2.8f, Rate);
        using var tape = new Tape(Gust * 3, Rate);
        int length = (int)(Gust * Rate), phrase = time * 2;
        for (int i = 0; i <= Gusts; i++)
        {
            if (i < Gusts)
                foreach (float side in (ReadOnlySpan<float>)[-0.7f, 0.7f])
                {
                    var gust = play.Air(Wind * dice.Between(0.6f, 1.6f), Wind * dice.Between(0.6f, 1.6f), Gust * 2, u => MathF.Sin(u * MathF.PI), 0.45f);
                    tape.Add(0, gust, dice.Between(0.02f, 0.05f), side);
                }
            // The player waits between his phrases, and neither he nor the birds are heard where another piece begins or ends.
            if (i is > 0 and < Gusts - 1)
            {
                if (i % 3 == 1) Phrase(tape, play, dice, Phrases[phrase++ % Phrases.Length]);
                if (Birds && (i % 3 != 1 || dice.Next() < 0.3f)) Bird(tape, play, dice);
            }
            tape.PlayIn(room, length);
            if (i == Gusts) tape.Fade(length * 3 / 4, length);
            yield return (tape, length);
            tape.Cut(length);
        }
    }

    void Phrase(Tape tape, Instruments play, Dice dice, string notes)
    {
        float at = dice.Between(0.2f, 1.2f), side = dice.Between(-0.3f, 0.3f);
        foreach (var (note, beats) in Song.Notes(notes))
        {
            float seconds = beats * 0.62f, hz = Gestures.Hz(note);
            if (note > 0) tape.Add(at, Player == Lead.Flute ? play.Flute(hz, seconds * 0.95f) : play.String(hz, 3, 0.4f), Player == Lead.Flute ? 0.03f : 0.11f, side);
            at += seconds + dice.Between(0, 0.05f);
        }
    }

    static void Bird(Tape tape, Instruments play, Dice dice)
    {
        float at = dice.Between(0, 2), side = dice.Between(-0.9f, 0.9f), far = dice.Between(0.015f, 0.035f);
        switch (dice.Below(4))
        {
            case 0:     // a tit: two tones in turns
                float high = dice.Between(3700, 4300);
                for (int i = 0, calls = 4 + dice.Below(5); i < calls; i++) tape.Add(at + i * 0.17f, play.Whistle(i % 2 == 0 ? high : high * 0.8f, 0.97f, 0.12f), far * 0.8f, side);
                break;
            case 1:     // a cuckoo, far away
                for (int i = 0, calls = 2 + dice.Below(2); i < calls; i++)
                {
                    tape.Add(at + i * 1.1f, play.Whistle(698, 0.98f, 0.2f), far * 1.2f, side);
                    tape.Add(at + i * 1.1f + 0.32f, play.Whistle(554, 0.99f, 0.32f), far * 1.2f, side);
                }
                break;
            default:    // a blackbird: slow whistles, then a twitter
                for (int i = 0, calls = 3 + dice.Below(3); i < calls; i++)
                {
                    float seconds = dice.Between(0.1f, 0.28f);
                    tape.Add(at, play.Whistle(dice.Between(1700, 2700), dice.Between(0.8f, 1.25f), seconds), far, side);
                    at += seconds + dice.Between(0.02f, 0.1f);
                }
                for (int i = 0; i < 4; i++) tape.Add(at + i * 0.06f, play.Whistle(dice.Between(3200, 5200), dice.Between(0.7f, 1.3f), 0.05f), far * 0.5f, side);
                break;
        }
    }
}
