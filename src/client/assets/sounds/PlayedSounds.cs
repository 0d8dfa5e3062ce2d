using System.Collections.Concurrent;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Sounds and music made by code: the last source of sounds, after downloads and files. Any thread may ask.</summary>
public sealed class PlayedSounds
{
    const int Rate = 44100;
    const float Usual = -18, Highest = 0.8f;     // decibels of the loudest moment; how far a short sound may swing

    readonly ConcurrentDictionary<string, Lazy<Clip>> played = new(StringComparer.Ordinal);

    public static IEnumerable<string> Names => Effects.All.Keys.Concat(EffectsOfStories.All.Keys).Concat(Songs.All.Keys);

    /// <summary>The sound of that name, or none. The first time it must be played in: a short one for some frames, music for half a second.</summary>
    public Clip? Find(string name) => Names.Contains(name) ? played.GetOrAdd(name, n => new(() => Make(n))).Value : null;

    /// <summary>Ends as soon as <see cref="Find"/> gives the sound at once; none when it does so already.</summary>
    public Task? Prepare(string name) =>
        played.TryGetValue(name, out var known) && known.IsValueCreated || !Names.Contains(name) ? null : Task.Run(() => Find(name));

    /// <summary>An empty clip that lasts as long as the sound of that name.</summary>
    public static Clip? Silent(string name) =>
        Effect(name) is { } effect ? new(name, []) { Seconds = effect.Seconds }
        : Songs.All.TryGetValue(name, out var song) ? new(name, []) { Seconds = song.Seconds }
        : null;

    static Effects.Effect? Effect(string name) => Effects.All.GetValueOrDefault(name) ?? EffectsOfStories.All.GetValueOrDefault(name);

    static Clip Make(string name) => Effect(name) is { } effect ? Make(name, effect) : Songs.All[name].Record(name);

    static Clip Make(string name, Effects.Effect effect)
    {
        using var tape = new Tape(effect.Seconds, Rate);
        using var play = new Instruments(Rate, name.Length * 7 + name[^1]);
        effect.Play(new(tape, play, new(name.Length + name[0])));
        if (effect.Room > 0) tape.PlayIn(new(effect.Room, 0.9f, Rate), tape.Length);
        var heard = new Loudness(Rate);
        tape.Tell(heard, tape.Length);
        var samples = new short[tape.Length * 2];
        tape.Write(MathF.Min(MathF.Pow(10, (Usual - effect.Softer - heard.Most()) / 20), Highest / tape.Peak(tape.Length)), samples);
        // What still rings at the end is let go gently.
        int fade = Math.Min(samples.Length, Rate / 8 * 2);
        for (int i = 0; i < fade; i++) samples[^(i + 1)] = (short)(samples[^(i + 1)] * i / fade);
        return new(name, samples, Rate, 2);
    }
}
