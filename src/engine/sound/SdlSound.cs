using SDL;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>Plays through SDL. A machine without a sound device stays silent, and its sounds still end in time.</summary>
public sealed unsafe class SdlSound : ISound, IDisposable
{
    const int Most = 32;

    readonly List<SdlVoice> voices = [];
    readonly SDL_AudioDeviceID device;

    public SdlSound(ILog log)
    {
        // Without a sound card ALSA writes ten lines to the terminal.
        if (OperatingSystem.IsLinux() && !HasCard()) SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio"u8);
        if (Open(out device)) return;
        log.Write(LogKind.Line, $"No sound: {SDL_GetError()}");
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "dummy"u8);
        Open(out device);
    }

    static bool HasCard() => Directory.Exists("/dev/snd") && Directory.EnumerateFiles("/dev/snd", "pcm*p").Any();

    // Apart from the video part, whose start a missing sound library must not spoil.
    static bool Open(out SDL_AudioDeviceID device)
    {
        device = SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO) ? SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null) : 0;
        return device != 0;
    }

    public Voice Play(Clip clip, float volume, bool loop = false)
    {
        if (device == 0 || clip.Seconds <= 0) return new SilentVoice(clip, volume, loop);
        if (voices.Count == Most) (voices.Find(v => !v.Loops) ?? voices[0]).Stop();
        var voice = new SdlVoice(device, clip, volume, loop);
        voices.RemoveAll(v => v.Stopped);
        voices.Add(voice);
        return voice;
    }

    /// <summary>Hands on the next samples; once a frame.</summary>
    public void Update()
    {
        for (var i = voices.Count - 1; i >= 0; i--)
            if (!voices[i].Feed()) voices.RemoveAt(i);
    }

    /// <summary>Everything waits, as long as the window is minimised.</summary>
    public void Pause(bool on)
    {
        if (device == 0) return;
        if (on) SDL_PauseAudioDevice(device);
        else SDL_ResumeAudioDevice(device);
    }

    public void Dispose()
    {
        foreach (var voice in voices) voice.Stop();
        if (device != 0) SDL_CloseAudioDevice(device);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
