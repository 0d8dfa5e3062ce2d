using SDL;
using static SDL.SDL3;

namespace Highmarch.Engine;

/// <summary>One clip on its way to the device, two seconds ahead: a slow frame makes no gap. What must be made first is made on another thread.</summary>
internal sealed unsafe class SdlVoice : Voice
{
    readonly Clip clip;
    SDL_AudioStream* stream;
    float volume;
    readonly SDL_AudioDeviceID device;
    IEnumerator<ReadOnlyMemory<short>> parts;
    Task<bool>? coming;
    bool over, paused;
    long handed;                        // samples of each channel
    double leaves, gone;                // since when it gives way, and when nothing is left

    public SdlVoice(SDL_AudioDeviceID device, Clip clip, float volume, bool loop)
    {
        (this.device, this.clip, parts, Loops) = (device, clip, clip.Parts.GetEnumerator(), loop);
        SDL_AudioSpec spec = new() { format = SDL_AUDIO_S16, channels = clip.Channels, freq = clip.Rate };
        stream = SDL_CreateAudioStream(&spec, null);
        Volume = volume;
        // Bound first: a stream takes no samples before it knows the device's format.
        if (stream != null) SDL_BindAudioStream(device, stream);
        Feed();
    }

    public bool Loops { get; }
    /// <summary>For good; one that pauses may go on.</summary>
    public bool Stopped => stream == null;

    public override float Volume
    {
        get => volume;
        set
        {
            volume = Math.Clamp(value, 0, 1);
            if (stream != null) SDL_SetAudioStreamGain(stream, volume);
        }
    }

    public override bool Playing => Sounds && !paused && gone == 0 && (Loops || clip.Rings == 0 || Heard < clip.Seconds - clip.Rings);

    bool Sounds => stream != null && (!over || SDL_GetAudioStreamAvailable(stream) > 0);
    double Heard => (handed - SDL_GetAudioStreamQueued(stream) / (clip.Channels * sizeof(short))) / (double)clip.Rate;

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
        if (gone > 0)
        {
            var left = (float)((gone - Loop.Now()) / (gone - leaves));
            if (left <= 0) Stop();
            else SDL_SetAudioStreamGain(stream, volume * left * left);
            if (left <= 0) return false;
        }
        var ahead = 2 * clip.Rate * clip.Channels * sizeof(short);
        while (!over && SDL_GetAudioStreamQueued(stream) < ahead)
        {
            coming ??= clip.Samples.Length > 0 ? Task.FromResult(Next()) : Task.Run(Next);
            if (!coming.IsCompleted) return true;
            // A part that cannot be made, or that the device refuses, ends the clip: the game goes on without it.
            if (!coming.IsCompletedSuccessfully || !coming.Result || !Put(parts.Current.Span))
            {
                over = true;
                SDL_FlushAudioStream(stream);
            }
            coming = null;
        }
        if (Sounds) return true;
        Stop();
        return false;
    }

    bool Next()
    {
        if (parts.MoveNext()) return true;
        if (!Loops) return false;
        parts.Dispose();
        parts = clip.Parts.GetEnumerator();
        return parts.MoveNext();
    }

    bool Put(ReadOnlySpan<short> samples)
    {
        handed += samples.Length / clip.Channels;
        fixed (short* from = samples) return SDL_PutAudioStreamData(stream, (nint)from, samples.Length * sizeof(short));
    }

    public override void Leave(float seconds)
    {
        if (paused) Stop();
        else if (Playing) (leaves, gone) = (Loop.Now(), Loop.Now() + seconds);
    }

    public override void Stop()
    {
        if (stream == null) return;
        SDL_DestroyAudioStream(stream);
        stream = null;
        // The part that is being made comes to its end first.
        (coming ?? Task.CompletedTask).ContinueWith(_ => parts.Dispose(), TaskScheduler.Default);
    }
}
