using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Highmarch.Engine.Tests;

public sealed class SoundTests : IDisposable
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
        var file = Path.Combine(folder, "mix");
        SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "disk"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, file);
        var clip = new Clip("long", [.. Enumerable.Repeat(Clip.Sample(0.8f), 20000)], 8000);   // 2.5 s: more than is handed on at once
        using (var sound = new SdlSound(log))
        {
            var voice = sound.Play(clip, 0.5f);
            var time = Stopwatch.StartNew();
            for (; voice.Playing && time.Elapsed.TotalSeconds < 10; Thread.Sleep(10)) sound.Update();
            Assert.InRange(time.Elapsed.TotalSeconds, 2, 9);     // a busy machine takes its time
        }
        var samples = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(file)).ToArray();   // stereo, 44100 a second
        int first = Array.FindIndex(samples, s => s > 10_000), last = Array.FindLastIndex(samples, s => s > 10_000);
        Assert.InRange((last - first) / 2 / 44100.0, 2.4, 2.6);
        Assert.Equal(0, samples[(first + 100)..(last - 100)].Count(s => Math.Abs(s / 32768f - 0.4f) > 0.02f));
    }

    [Fact]
    public void WithoutADeviceSoundsAreSilentButTakeTheirTime()
    {
        var sound = new SilentSound();
        var clip = new Clip("short", new short[800], 8000);
        var (once, again, held) = (sound.Play(clip, 1), sound.Play(clip, 1, true), sound.Play(clip, 1));
        Assert.True(once.Playing && again.Playing);
        held.Pause(true);
        Thread.Sleep(150);
        Assert.Equal((false, true, false), (once.Playing, again.Playing, held.Playing));
        held.Pause(false);
        Assert.True(held.Playing);
        again.Stop();
        Assert.False(again.Playing);
    }

    [Fact]
    public void WaveFilesAreReadAndDamagedOnesRefused()
    {
        var path = Path.Combine(folder, "a.wav");
        byte[] header = [.. "RIFF\0\0\0\0WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 2, 0, 0x40, 0x1F, 0, 0, 0, 0, 0, 0, 4, 0, 16, 0, .. "data"u8];
        File.WriteAllBytes(path, [.. header, 8, 0, 0, 0, 0, 0x40, 0, 0xC0, 0, 0, 0, 0x80]);
        var clip = SoundFile.Read(path);
        Assert.Equal(("a", 8000, 2), (clip.Name, clip.Rate, clip.Channels));
        Assert.Equal([0x4000, -0x4000, 0, short.MinValue], clip.Samples);
        foreach (byte[] bad in new byte[][] { [.. "OggS and nothing more"u8], [.. header[..30]], [.. "MP3"u8] })
        {
            File.WriteAllBytes(path, bad);
            Assert.Throws<InvalidDataException>(() => SoundFile.Read(path));
        }
    }
}
