/*
 * Checks the client's sounds: how loud and clean each is, whether every name the client's source
 * plays exists, and whether the songs' bars add up. The measuring test joins a clip's parts
 * through Heard and gathers its complaints in one bag, so a single run reports all bad sounds
 * together. The source test reads the client's code as text, so it needs the source folder beside
 * the content folder. The remaining tests cover loading a sound once, bar lengths, the length of
 * the marching music and unknown names.
 */
using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public class PlayedSoundsTests
{
    [Fact]
    public void EverySoundCanBeHeardAndNoneHurts()
    {
        // Several threads may complain at once, hence a concurrent bag; its order is random, so
        // the message is sorted at the end.
        var wrong = new ConcurrentBag<string>();
        Threads.OnAllCores(PlayedSounds.Names, name =>
        {
            var clip = Heard(name);
            var samples = Array.ConvertAll(clip.Samples, s => s / 32768f);
            // The mean of a wave that swings evenly about zero is near 0; a larger one means the
            // whole wave is shifted.
            float peak = samples.Max(MathF.Abs), middle = MathF.Abs(samples.Average());
            double power = Math.Sqrt(samples.Average(s => (double)s * s));
            if (peak is < 0.1f or > 0.9f) wrong.Add($"{name}: peak {peak}");
            if (power < 0.005) wrong.Add($"{name}: all but silent, {power}");
            if (middle > 0.003f) wrong.Add($"{name}: off its middle by {middle}");
            var (heard, piece) = (new Loudness(clip.Rate), Songs.All.GetValueOrDefault(name));
            // The samples of both channels alternate, so even indexes make one side and odd
            // indexes the other.
            heard.Hear([.. samples.Where((_, i) => i % 2 == 0)], [.. samples.Where((_, i) => i % 2 == 1)]);
            // Songs are judged by their whole length against their own Loud, effects by their
            // loudest stretch. The subtraction binds before ??, so without a piece the result is
            // null and -29 and -17 apply. A piece with Loud -16 may lie from -17.5 to -14.5.
            float loud = piece == null ? heard.Most() : heard.Whole(), from = piece?.Loud - 1.5f ?? -29, to = piece?.Loud + 1.5f ?? -17;
            if (loud < from || loud > to) wrong.Add($"{name}: {loud} dB loud, not {from} to {to}");
            if (samples[^200..].Max(MathF.Abs) > 0.01f || piece != null && MathF.Abs(samples[0]) > 0.05f) wrong.Add($"{name}: begins or ends with a click");
        });
        Assert.True(wrong.IsEmpty, string.Join("\n", wrong.Order()));
    }

    /// <summary>A missing one would be a silence that nobody notices while he builds.</summary>
    [Fact]
    public void WhateverTheClientPlaysIsThere()
    {
        var folder = Path.Combine(Path.GetDirectoryName(Folders.Content)!, "src", "client");
        // Only a name written out in full is found, since a comma or bracket must follow its
        // closing quote. A bare Play counts only if no dot or word character stands before it.
        var played = Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), """(?:PlayEffect|PlayMusic|PlayBG|[^.\w]Play)\("([\w ]+)["] ?[,)]""").Select(match => match.Groups[1].Value))
            .ToHashSet();
        // Without a known name among the matches, a pattern that finds nothing would let the next
        // check pass.
        Assert.Contains("on_tap", played);
        Assert.Empty(played.Except(PlayedSounds.Names));
    }

    /// <summary>The whole sound, put together from its parts.</summary>
    static Clip Heard(string name)
    {
        var clip = new PlayedSounds().Find(name)!;
        var whole = new Clip(name, [.. clip.Parts.SelectMany(part => part.ToArray())], clip.Rate, clip.Channels);
        Assert.Equal(clip.Seconds, whole.Seconds, 0.001f);
        return whole;
    }

    [Fact]
    public async Task ASoundIsPlayedInOnce()
    {
        var sounds = new PlayedSounds();
        await sounds.Prepare("HeroHouse")!;
        // Null means nothing is left to load, whereas the first call gave a task to wait for.
        Assert.Null(sounds.Prepare("HeroHouse"));
        Assert.Same(sounds.Find("HeroHouse"), sounds.Find("HeroHouse"));
    }

    [Fact]
    public void EveryBarOfASongIsFull()
    {
        var songs = Songs.All.Where(piece => piece.Value is Song).Select(piece => (Name: piece.Key, Song: (Song)piece.Value));
        foreach (var (name, song, tune) in songs.SelectMany(piece => piece.Song.Tunes, (piece, tune) => (piece.Name, piece.Song, tune)))
        {
            float at = 0;
            int bar = 0;
            foreach (var (_, beats) in Song.Notes(tune.Notes))
            {
                at += beats;
                // A note may not reach over the end of its bar: with four beats, 3 + 2 fails at 5,
                // while 1.5 + 1.5 + 1 closes the bar. The 0.001 allows for rounding in the float
                // sums.
                Assert.True(at <= song.Beats + 0.001f, $"{name}: bar {bar + 1} has {at} beats");
                if (at > song.Beats - 0.001f) (at, bar) = (0, bar + 1);
            }
            // Comparing with the first tune as well makes all tunes of a song equally long.
            Assert.Equal((tune.Bars, song.Tunes[0].Bars), (bar, bar));
        }
    }

    /// <summary>Where one is missing no other begins, and the field is silent from then on.</summary>
    [Theory]
    [InlineData("AttackSlower v3")]
    [InlineData("ScoutSlower v4")]
    public void AnArmyThatSetsOutHasMusic(string name) => Assert.InRange(new PlayedSounds().Find(name)!.Seconds, 10, 60);

    [Fact]
    public void UnknownSoundsAreNone() => Assert.Null(new PlayedSounds().Find("nobody_plays_this"));
}
