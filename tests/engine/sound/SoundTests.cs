/*
 * Tests sound by what reaches the device: SDL's disk driver writes the mix to a file, and the
 * tests measure the samples in it. WriteToFile has to be called before the SdlSound is made,
 * because the driver is chosen when the device is opened. While something plays, Update must be
 * called again and again, which Wait does until its condition holds. The length of the growing
 * file serves as a clock, and the samples are read once the sound is disposed. The last two tests
 * need no device: they cover SilentSound and the reading of wave files.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Highmarch.Engine.Tests;

public sealed unsafe class SoundTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;
    readonly FileLog log;

    public SoundTests() => log = new(Path.Combine(folder, "log"));

    public void Dispose()
    {
        log.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>What reaches the device is written to a file: a long clip must come whole, at its volume, without a gap.</summary>
    [Fact]
    public void AClipReachesTheDeviceWholeAndEndsInTime()
    {
        var file = WriteToFile();
        var clip = new Clip("long", [.. Enumerable.Repeat(Clip.Sample(0.8f), 20000)], 8000);   // 2.5 s: more than is handed on at once
        using (var sound = new SdlSound(log))
        {
            var voice = sound.Play(clip, 0.5f);
            var time = Stopwatch.StartNew();
            for (; voice.Playing && time.Elapsed.TotalSeconds < 10; Thread.Sleep(10)) sound.Update();
            Assert.InRange(time.Elapsed.TotalSeconds, 2, 9);     // a busy machine takes its time
        }
        var samples = Written(file);
        // 0.8 at volume 0.5 is 0.4 of full scale, about 13,107, so 10,000 parts the clip from
        // silence.
        int first = Array.FindIndex(samples, s => s > 10_000), last = Array.FindLastIndex(samples, s => s > 10_000);
        Assert.InRange((last - first) / 2 / 44100.0, 2.4, 2.6);
        // A hundred samples are spared at either end, where the change of rate may blur the edge.
        // A gap anywhere between would show as samples far from 0.4.
        Assert.Equal(0, samples[(first + 100)..(last - 100)].Count(s => Math.Abs(s / 32768f - 0.4f) > 0.02f));
    }

    /// <summary>Music is made while it plays: each sample must come once and in its turn, over the end of a loop and after a pause too.</summary>
    [Fact]
    public void MusicIsMadeWhilePlayingAndLoopsWithoutAGap()
    {
        // Counted in frames of 4 bytes, two channels of 2 bytes each, to match the length of the
        // file.
        const int length = 32000, frame = 4;
        // madeHere counts parts made on the test's own thread, which must stay 0; open counts
        // generators that have begun and not yet been disposed.
        int main = Environment.CurrentManagedThreadId, madeHere = 0, open = 0;
        var file = WriteToFile();
        using (var sound = new SdlSound(log))
        {
            var first = sound.Play(Steps(1), 1, loop: true);
            Wait(sound, () => new FileInfo(file).Length > 4 * length * frame);
            first.Stop();
            Assert.False(first.Playing);
            // Negative and at half volume, so that its samples can be told from those of the first
            // piece by their sign.
            var second = sound.Play(Steps(-1), 0.5f, loop: true);
            var before = new FileInfo(file).Length;
            Wait(sound, () => new FileInfo(file).Length > before + length * frame);
            second.Pause(true);
            // Something else plays during the pause; it is all zeros, so it leaves no trace among
            // the samples compared.
            sound.Play(new("tap", new short[100]), 1);
            second.Pause(false);
            Wait(sound, () => new FileInfo(file).Length > before + 6 * length * frame);
            Assert.True(second.Playing);
        }
        Assert.Equal(0, madeHere);
        // Generators are closed on other threads, perhaps a little later, so the test waits for
        // them.
        Assert.True(SpinWait.SpinUntil(() => Volatile.Read(ref open) == 0, TimeSpan.FromSeconds(10)));
        // Both channels hold the same, so the left one is enough.
        var heard = Written(file).Where((_, i) => i % 2 == 0).SkipWhile(s => s == 0).ToArray();
        Follows([.. heard.TakeWhile(s => s > 0)], 1, 3 * length);
        // Leaving out the zeros closes the gap of the pause: what follows it must go on at the
        // very step where the pause began.
        Follows([.. heard.Where(s => s < 0)], -0.5f, 4 * length);

        // Runs from 1000 to 11,666, so it fits a short and never touches zero, which is left to
        // mean silence.
        static int Step(int at) => 1000 + at / 3;

        static void Follows(short[] heard, float volume, int least)
        {
            Assert.True(heard.Length > least, $"Only {heard.Length} samples were heard.");
            // Looks for the first sample that is off by more than 1, which rounding allows; -1
            // means none, and any other number tells where it broke. Sample 32,000 must be Step(0)
            // again.
            Assert.Equal(-1, Enumerable.Range(0, heard.Length).FirstOrDefault(i => Math.Abs(heard[i] - volume * Step(i % length)) > 1, -1));
        }

        Clip Steps(int sign) => new("steps", [], 44100, 2) { Seconds = length / 44100f, Parts = Made(sign) };

        IEnumerable<ReadOnlyMemory<short>> Made(int sign)
        {
            // One array serves all parts, so a part must be used up before the next is asked for.
            // A round is three parts of 9000 frames and one of 5000.
            var part = new short[9000 * 2];
            Interlocked.Increment(ref open);
            try
            {
                for (int at = 0; at < length;)
                {
                    if (Environment.CurrentManagedThreadId == main) madeHere++;
                    int count = Math.Min(9000, length - at);
                    for (int i = 0; i < count; i++, at++) part[i * 2] = part[i * 2 + 1] = (short)(sign * Step(at));
                    yield return part.AsMemory(0, count * 2);
                }
            }
            finally
            {
                // Runs at the end and also when the player drops the generator halfway, as Stop
                // does with a loop.
                Interlocked.Decrement(ref open);
            }
        }
    }

    /// <summary>The next piece may begin while this one rings, which is left to it; what gives way before dies away in steps that nobody hears.</summary>
    [Fact]
    public void WhatRingsIsLeftToRingAndWhatGivesWayFades()
    {
        var file = WriteToFile();
        using (var sound = new SdlSound(log))
        {
            var first = sound.Play(Even(1) with { Rings = 0.6f }, 0.5f);
            // Playing turns false when the ringing begins, while the clip is still heard.
            Wait(sound, () => !first.Playing);
            first.Leave(0.01f);
            // Lets the first clip end and some silence follow, so that the two can be told apart
            // in the file.
            Wait(sound, () => Seconds() > 1.5f);
            sound.Play(Even(20), 0.5f).Leave(0.5f);
            Wait(sound, () => Seconds() > 3.5f);
        }
        var heard = Written(file).Where((_, i) => i % 2 == 0).ToArray();
        int begin = Array.FindIndex(heard, s => s > 8000), end = Array.FindIndex(heard, begin, s => s == 0);
        // The whole second is heard, so Leave did not cut what was already ringing.
        Assert.InRange((end - begin) / 44100.0, 0.95, 1.05);
        var fading = heard[Array.FindIndex(heard, end, s => s > 100)..];
        Assert.InRange(Array.FindIndex(fading, s => s == 0) / 44100.0, 0.3, 2);
        // Counts the changes of level between neighbours: a hard cut would have hardly any, a fade
        // has many.
        Assert.True(fading.Zip(fading.Skip(1)).Count(pair => pair.First != pair.Second) > 5);

        float Seconds() => new FileInfo(file).Length / 4 / 44100f;
        static Clip Even(int seconds) => new("even", [.. Enumerable.Repeat(Clip.Sample(0.8f), 44100 * seconds)]);
    }

    /// <summary>What played meanwhile ends, or the music would stay silent until its piece is over.</summary>
    [Fact]
    public void ADeviceThatComesLaterIsFound()
    {
        try
        {
            // No driver has this name, so no device opens, yet the voice counts as playing.
            Driver("none");
            using var sound = new SdlSound(log);
            var unheard = sound.Play(Even(), 1, loop: true);
            sound.LookAgain();
            Assert.Equal((false, true), (sound.IsHeard, unheard.Playing));
            WriteToFile();
            Driver("disk");
            sound.LookAgain();
            Assert.Equal((true, false), (sound.IsHeard, unheard.Playing));
            var heard = sound.Play(Even(), 1);
            // With a device already found, looking again must leave the voices alone.
            sound.LookAgain();
            Assert.True(heard.Playing);
        }
        finally
        {
            // The variable belongs to the whole process and would otherwise reach tests that run
            // later.
            SDL_UnsetEnvironmentVariable(SDL_GetEnvironment(), "SDL_AUDIO_DRIVER");
        }

        static Clip Even() => new("even", new short[44100 * 60]);
        static void Driver(string name)
        {
            SDL_SetEnvironmentVariable(SDL_GetEnvironment(), "SDL_AUDIO_DRIVER", name, true);
            // Drops the hint that WriteToFile has set and lets the variable count again, so Driver
            // must be called after it.
            SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        }
    }

    static void Wait(SdlSound sound, Func<bool> until)
    {
        for (var time = Stopwatch.StartNew(); !until(); Thread.Sleep(10))
        {
            // Ends a wait that would never be over with a failure after 30 seconds.
            Assert.True(time.Elapsed.TotalSeconds < 30);
            sound.Update();
        }
    }

    /// <summary>The file to which the next device writes what it would play.</summary>
    string WriteToFile()
    {
        var file = Path.Combine(folder, "mix");
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        return file;
    }

    /// <summary>Stereo, 44100 a second.</summary>
    static short[] Written(string file) => MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray();

    [Fact]
    public void WithoutADeviceSoundsAreSilentButTakeTheirTime()
    {
        var sound = new SilentSound();
        // 800 samples at 8000 a second last 0.1 s, so the 150 ms below outlast one round.
        var clip = new Clip("short", new short[800], 8000);
        var (once, again, held) = (sound.Play(clip, 1), sound.Play(clip, 1, true), sound.Play(clip, 1));
        Assert.True(once.Playing && again.Playing);
        held.Pause(true);
        Thread.Sleep(150);
        Assert.Equal((false, true, false), (once.Playing, again.Playing, held.Playing));
        held.Pause(false);
        // Time stood still for the paused voice, so it still has its 0.1 s to play.
        Assert.True(held.Playing);
        again.Stop();
        Assert.False(again.Playing);
    }

    [Fact]
    public void WaveFilesAreReadAndDamagedOnesRefused()
    {
        var path = Path.Combine(folder, "a.wav");
        byte[] header = [.. "RIFF\0\0\0\0WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 2, 0, 0x40, 0x1F, 0, 0, 0, 0, 0, 0, 4, 0, 16, 0, .. "data"u8];
        // Samples are 16 bits with the low byte first: 0, 0x40 is 0x4000 and 0, 0x80 is the lowest
        // short.
        File.WriteAllBytes(path, [.. header, 8, 0, 0, 0, 0, 0x40, 0, 0xC0, 0, 0, 0, 0x80]);
        var clip = SoundFile.Read(path);
        Assert.Equal(("a", 8000, 2), (clip.Name, clip.Rate, clip.Channels));
        Assert.Equal([0x4000, -0x4000, 0, short.MinValue], clip.Samples);
        // The second one breaks off inside the format block, so its beginning alone looks right.
        foreach (byte[] bad in new byte[][] { [.. "OggS and nothing more"u8], [.. header[..30]], [.. "MP3"u8] })
        {
            File.WriteAllBytes(path, bad);
            Assert.Throws<InvalidDataException>(() => SoundFile.Read(path));
        }
    }
}
