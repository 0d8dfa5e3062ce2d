using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Lets the clips "Take 001" of its object and those below begin anywhere, all at the same time: so copies of it don't move in step.</summary>
public sealed class StartingTimeDistuber : Component
{
    private const string ClipName = "Take 001";

    /// <summary>In the same frame, but after the players below have begun their clips.</summary>
    protected override void OnEnable() => After(0, Disturb);

    private void Disturb()
    {
        float? time = null;
        foreach (var player in Object.All<ClipPlayer>())
            if (player.Find(ClipName) is { } clip) player.Play(ClipName, time ??= Random.Shared.NextSingle() * clip.Seconds);
    }
}
