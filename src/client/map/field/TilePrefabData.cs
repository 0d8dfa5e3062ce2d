using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What one cell of the field shows. Each drawing sets all of it.</summary>
public sealed class TilePrefabData
{
    public int X, Y;
    public bool Shown;
    /// <summary>Whether the city's gate stands open.</summary>
    public bool Open;
    /// <summary>A shield over the tile, or over the great one of which it is the nearest part.</summary>
    public bool Cover, GreatCover;
    /// <summary>Whether the tile's level is written beside it.</summary>
    public bool Marked;
    /// <summary>Names of pictures; "" shows none.</summary>
    public string Ground = "", Building = "", Flag = "", Skin = "";
    public int Level, Prestige;

    /// <summary>The pictures behind the names, from back to front.</summary>
    internal readonly List<Layer> Layers = [];
    /// <summary>When it was set, by the field's count of changes.</summary>
    internal int Stamp = -1;

    internal void Clear(int x, int y)
    {
        (X, Y, Shown, Open, Cover, GreatCover, Marked) = (x, y, false, false, false, false, false);
        (Ground, Building, Flag, Skin, Level, Prestige) = ("", "", "", "", 0, 0);
    }

    /// <summary>A picture over the tile: its width, and its middle from the tile's middle, y downwards. The tile's diamond is 256 wide.</summary>
    internal readonly record struct Layer(ITexture Picture, float Right, float Down, float Width, bool Mirrored);
}
