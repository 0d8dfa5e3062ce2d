namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The player's state in the war.</summary>
public sealed class AvaSeed
{
    /// <summary>Enters the war's map.</summary>
    public void RequestAvaSeed() { }
    /// <summary>The player's outpost on the war's map.</summary>
    public int MyOutPostTileX => 0;
    public int MyOutPostTileY => 0;
    public int MyOutPostTileId => 0;
    /// <summary>Who defends the outpost.</summary>
    public int AssignKnightId => 0;
}
