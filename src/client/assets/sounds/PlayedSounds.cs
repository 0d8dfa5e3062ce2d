using System.Collections.Concurrent;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Sounds and music made by code: the last source of sounds, after downloads and files. Any thread may ask.</summary>
public sealed class PlayedSounds
{
    const int Rate = 44100;
    const int KeptSongs = 3;                // each has five to ten megabytes

    readonly ConcurrentDictionary<string, Lazy<Clip>> effects = new(StringComparer.Ordinal);
    readonly List<Clip> songs = [];

    public static IEnumerable<string> Names => Effects.All.Keys.Concat(EffectsOfStories.All.Keys).Concat(Songs.All.Keys);

    /// <summary>
    /// The sound of that name, or none. Music comes at once, but is still being played in for half a second: who knows
    /// early what will be heard asks early.
    /// </summary>
    public Clip? Find(string name)
    {
        if (Effects.All.TryGetValue(name, out var effect) || EffectsOfStories.All.TryGetValue(name, out effect))
            return effects.GetOrAdd(name, n => new(() => Make(n, effect))).Value;
        return Songs.All.TryGetValue(name, out var song) ? Music(name, song) : null;
    }

    /// <summary>Ends as soon as <see cref="Find"/> gives the sound at once; none when it does so already.</summary>
    public Task? Prepare(string name) => IsReady(name) ? null : Task.Run(() => Find(name));

    bool IsReady(string name)
    {
        if (effects.TryGetValue(name, out var effect)) return effect.IsValueCreated;
        lock (songs) return songs.Exists(song => song.Name == name) || !Names.Contains(name);
    }

    /// <summary>An empty clip that lasts as long as the sound of that name.</summary>
    public static Clip? Silent(string name)
    {
        const int rate = 100;
        float? seconds =
            Effects.All.TryGetValue(name, out var effect) || EffectsOfStories.All.TryGetValue(name, out effect) ? effect.Seconds
            : Songs.All.TryGetValue(name, out var song) ? song.Seconds
            : null;
        return seconds is { } length ? new(name, new short[(int)(length * rate)], rate) : null;
    }

    Clip Music(string name, Song song)
    {
        lock (songs)
        {
            if (songs.Find(s => s.Name == name) is { } known) return known;
            var clip = song.Blank(name);
            songs.Add(clip);
            if (songs.Count > KeptSongs) songs.RemoveAt(0);
            Task.Run(() => PlayIn(song, clip));
            return clip;
        }
    }

    /// <summary>A player that began with the blank clip is some seconds into it: there the music rises from silence, this once.</summary>
    static async Task PlayIn(Song song, Clip clip)
    {
        const int risen = 6;
        int second = clip.Rate * clip.Channels, rising = Math.Min(clip.Samples.Length, risen * second);
        var beginning = new short[rising];
        using (var played = new Samples<short>(clip.Samples.Length))
        {
            song.Play(played.All);
            var samples = played.All;
            samples[..rising].CopyTo(beginning);
            samples[rising..].CopyTo(clip.Samples.AsSpan(rising));
        }
        for (int i = second * 2; i < rising; i++) clip.Samples[i] = (short)(beginning[i] * (float)(i - second * 2) / (rising - second * 2));
        beginning.AsSpan(0, second * 2).CopyTo(clip.Samples);
        await Task.Delay(TimeSpan.FromSeconds(risen + 2));
        beginning.CopyTo(clip.Samples, 0);
    }

    static Clip Make(string name, Effects.Effect effect)
    {
        using var tape = new Tape(effect.Seconds, Rate);
        effect.Play(new(tape, new(Rate, name.Length * 7 + name[^1]), new(name.Length + name[0])));
        if (effect.Room > 0) tape.Room(effect.Room, 0.9f);
        var samples = new short[tape.Length * 2];
        tape.Finish(effect.Loud, samples);
        // What still rings at the end is let go gently.
        int fade = Math.Min(samples.Length, Rate / 8 * 2);
        for (int i = 0; i < fade; i++) samples[^(i + 1)] = (short)(samples[^(i + 1)] * i / fade);
        return new(name, samples, Rate, 2);
    }
}
