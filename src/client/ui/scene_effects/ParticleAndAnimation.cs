using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Plays the particles and clips of an effect together: once when it starts, or on and on.</summary>
public sealed class ParticleAndAnimation : Component
{
    protected override void OnStart() => PlayOnce();

    public void PlayOnce() => Play(false);
    public void PlayLoop() => Play(true);

    private void Play(bool loop)
    {
        foreach (var particles in Object.All<Particles>(true))
        {
            particles.Loop = loop;
            particles.Play(false);
        }
        foreach (var player in Object.All<ClipPlayer>())
            if ((player.Start.Length > 0 ? player.Start : player.Clips.FirstOrDefault()?.Name) is { } clip) player.Play(clip, loops: loop);
    }
}
