namespace Highmarch.Realm;

/// <summary>What a turn has changed on the map. It is only noted while things happen; at the end <see cref="MapNews"/> tells what stands there then.</summary>
/// <remarks>Armies need no notes: how each stands at the end is compared with what was told of it (<see cref="Roads"/>).</remarks>
internal sealed class MapNotes
{
    public HashSet<(int X, int Y)> Tiles { get; } = [];
    public HashSet<int> Rulers { get; } = [];

    /// <summary>The tile has another holder, or something else stands there.</summary>
    public void Changed(int x, int y) => Tiles.Add((x, y));

    /// <summary>The ruler belongs to another alliance, or has another peace: so it is on all that he holds.</summary>
    public void Changed(int ruler) => Rulers.Add(ruler);
}
