using System.Collections.Concurrent;
using System.Text.RegularExpressions;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

public class PlayedSoundsTests
{
    [Fact]
    public void EverySoundCanBeHeardAndNoneHurts()
    {
        var wrong = new ConcurrentBag<string>();
        Threads.OnAllCores(PlayedSounds.Names, name =>
        {
            var clip = Heard(name);
            var samples = Array.ConvertAll(clip.Samples, s => s / 32768f);
            float peak = samples.Max(MathF.Abs), middle = MathF.Abs(samples.Average());
            double power = Math.Sqrt(samples.Average(s => (double)s * s));
            if (peak is < 0.1f or > 0.9f) wrong.Add($"{name}: peak {peak}");
            if (power < 0.005) wrong.Add($"{name}: all but silent, {power}");
            if (middle > 0.02f) wrong.Add($"{name}: off its middle by {middle}");
        });
        Assert.True(wrong.IsEmpty, string.Join("\n", wrong.Order()));
    }

    /// <summary>A missing one would be a silence that nobody notices while he builds.</summary>
    [Fact]
    public void WhateverTheClientPlaysIsThere()
    {
        var folder = Path.Combine(Path.GetDirectoryName(Folders.Content)!, "src", "client");
        var played = Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => Regex.Matches(File.ReadAllText(file), """(?:PlayEffect|PlayMusic|PlayBG|[^.\w]Play)\("([\w ]+)["] ?[,)]""").Select(match => match.Groups[1].Value))
            .ToHashSet();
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
        Assert.Null(sounds.Prepare("HeroHouse"));
        Assert.Same(sounds.Find("HeroHouse"), sounds.Find("HeroHouse"));
    }

    /// <summary>A loop must not click where it begins again: the step there is no larger than others in it.</summary>
    [Theory]
    [InlineData("ZqtM_Field_Loop")]
    [InlineData("HeroHouse")]
    [InlineData("PVE Boss Level")]
    public void MusicBeginsAgainWithoutASeam(string name)
    {
        var clip = Heard(name);
        Assert.InRange(clip.Seconds, 30, 180);
        float most = 0;
        for (int i = 2; i < clip.Samples.Length; i++) most = MathF.Max(most, Math.Abs(clip.Samples[i] - clip.Samples[i - 2]));
        Assert.True(Math.Abs(clip.Samples[0] - clip.Samples[^2]) <= most);
    }

    [Fact]
    public void EveryBarOfASongIsFull()
    {
        foreach (var (name, song) in Songs.All)
        {
            float at = 0;
            int bar = 0;
            foreach (var (_, beats) in Song.Notes(song.Tune))
            {
                at += beats;
                Assert.True(at <= song.Beats + 0.001f, $"{name}: bar {bar + 1} has {at} beats");
                if (at > song.Beats - 0.001f) (at, bar) = (0, bar + 1);
            }
            Assert.Equal(song.Chords.Split(' ').Length, bar);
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
