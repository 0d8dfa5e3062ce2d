using SDL;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>Plays through SDL. A machine without a sound device stays silent, and its sounds still end in time.</summary>
public sealed unsafe class SdlSound : ISound, IDisposable
{
    const int Most = 32;

    readonly List<SdlVoice> voices = [];
    readonly ILog log;
    SDL_AudioDeviceID device;       // none: nobody hears anything

    public SdlSound(ILog log)
    {
        this.log = log;
        Begin();
        TellWhetherSilent();
    }

    public bool IsHeard => device != 0;

    // Apart from the video part, whose start a missing sound library must not spoil.
    void Begin()
    {
        SDL_SetHint(SDL_HINT_AUDIO_DEVICE_APP_ICON_NAME, "applications-games"u8);     // mixers know only the desktop's own icons
        // Without a sound card ALSA writes ten lines to the terminal.
        if (OperatingSystem.IsLinux() && !HasCard()) SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio"u8);
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
    }

    void TellWhetherSilent()
    {
        if (!IsHeard) log.Write(LogKind.Line, $"No sound: {SDL_GetError()}");
    }

    /// <summary>
    /// Looks for a device once more when there was none, or when its server has ended: the system tells nobody that another has begun.
    /// What sounds then ends, as nobody has heard it, and the music goes on with the next piece.
    /// </summary>
    public void LookAgain()
    {
        var heard = IsHeard;
        if (heard && HasDevice()) return;
        End();
        SDL_ResetHint(SDL_HINT_AUDIO_DRIVER);
        Begin();
        if (heard) TellWhetherSilent();
    }

    static bool HasDevice()
    {
        var count = 0;
        SDL_free(SDL_GetAudioPlaybackDevices(&count));
        return count > 0;
    }

    static bool HasCard() => Directory.Exists("/dev/snd") && Directory.EnumerateFiles("/dev/snd", "pcm*p").Any();

    public Voice Play(Clip clip, float volume, bool loop = false)
    {
        if (!IsHeard || clip.Seconds <= 0) return new SilentVoice(clip, volume, loop, () => IsHeard);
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

    public void Dispose() => End();

    void End()
    {
        foreach (var voice in voices) voice.Stop();
        voices.Clear();
        if (device != 0) SDL_CloseAudioDevice(device);
        device = 0;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }
}
