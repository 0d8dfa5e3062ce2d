using System.Collections.Concurrent;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Sounds and music made by code: the last source of sounds, after downloads and files. Any thread may ask.</summary>
public sealed class PlayedSounds
{
    const int Rate = 44100;

    readonly ConcurrentDictionary<string, Lazy<Clip>> effects = new(StringComparer.Ordinal);
    Clip? music;

    public static IEnumerable<string> Names => Effects.All.Keys.Concat(EffectsOfStories.All.Keys).Concat(Songs.All.Keys);

    /// <summary>The sound of that name, or none. Music takes a good part of a second the first time: ask aside.</summary>
    public Clip? Find(string name)
    {
        if (Effects.All.TryGetValue(name, out var effect) || EffectsOfStories.All.TryGetValue(name, out effect)) return effects.GetOrAdd(name, n => new(() => Make(n, effect))).Value;
        // Only the last music is kept: each has some ten megabytes.
        if (music is { } last && last.Name == name) return last;
        return Songs.All.TryGetValue(name, out var song) ? music = song.Play(name) : null;
    }

    static Clip Make(string name, Effects.Effect effect)
    {
        var tape = new Tape(effect.Seconds, Rate);
        effect.Play(new(tape, new(Rate, name.Length * 7 + name[^1]), new(name.Length + name[0])));
        if (effect.Room > 0) tape.Room(effect.Room, 0.9f);
        var samples = tape.Finish(effect.Loud);
        // What still rings at the end is let go gently.
        int fade = Math.Min(samples.Length, Rate / 8 * 2);
        for (int i = 0; i < fade; i++) samples[^(i + 1)] *= i / (float)fade;
        return new(name, samples, Rate, 2);
    }
}
