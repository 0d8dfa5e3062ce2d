using SDL;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>One clip on its way to the device, two seconds ahead: a slow frame makes no gap.</summary>
internal sealed unsafe class SdlVoice : Voice
{
    readonly Clip clip;
    SDL_AudioStream* stream;
    float volume;
    readonly SDL_AudioDeviceID device;
    int next;
    bool paused;

    public SdlVoice(SDL_AudioDeviceID device, Clip clip, float volume, bool loop)
    {
        (this.device, this.clip, Loops) = (device, clip, loop);
        SDL_AudioSpec spec = new() { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.Rate };
        stream = SDL_CreateAudioStream(&spec, null);
        Volume = volume;
        // Bound first: a stream takes no samples before it knows the device's format.
        if (stream != null) SDL_BindAudioStream(device, stream);
        Feed();
    }

    public bool Loops { get; }

    public override float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            if (stream != null) SDL_SetAudioStreamGain(stream, volume);
        }
    }

    public override bool Playing => stream != null && !paused && (Loops || next < clip.Samples.Length || SDL_GetAudioStreamAvailable(stream) > 0);

    public override void Pause(bool on)
    {
        if (stream == null || paused == on) return;
        paused = on;
        if (on) SDL_UnbindAudioStream(stream);
        else SDL_BindAudioStream(device, stream);
    }

    /// <summary>Hands the next part of the clip to the device. False once the clip is over.</summary>
    public bool Feed()
    {
        if (stream == null) return false;
        if (paused) return true;
        var ahead = 2 * clip.Rate * clip.Channels;
        for (var missing = ahead - SDL_GetAudioStreamQueued(stream) / sizeof(short); missing > 0 && next < clip.Samples.Length;)
        {
            var count = Math.Min(missing, clip.Samples.Length - next);
            fixed (short* from = &clip.Samples[next]) SDL_PutAudioStreamData(stream, (nint)from, count * sizeof(short));
            next += count;
            missing -= count;
            if (next < clip.Samples.Length) break;
            if (Loops) next = 0;
            else SDL_FlushAudioStream(stream);
        }
        if (Playing) return true;
        Stop();
        return false;
    }

    public override void Stop()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
    }
}
