using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place that walkers come by.</summary>
public sealed class CharacterKeyPoint : Component
{
    /// <summary>Where one can go from here; the ways lead back as well.</summary>
    public CharacterKeyPoint?[] to = [];

    internal List<CharacterKeyPoint> Froms { get; } = [];

    /// <summary>Where the walker goes next: one of the neighbours, or this point itself, where he rests then.</summary>
    public CharacterKeyPoint RandomNext()
    {
        CharacterKeyPoint[] all = [.. to.Concat(Froms).OfType<CharacterKeyPoint>().Where(point => point.Alive && point != this).Distinct(), this];
        return all[Random.Shared.Next(all.Length)];
    }
}
