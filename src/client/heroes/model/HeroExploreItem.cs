namespace Highmarch.Client;

/// <summary>Something that can be found on an exploration.</summary>
public sealed class HeroExploreItem(int index)
{
    /// <summary>Its place in the list, from 0.</summary>
    public int Index => index;
    /// <summary>The id of the item.</summary>
    public int Type { get; set; }
    public int Count { get; set; }
    /// <summary>The player has found it.</summary>
    public bool Opened { get; set; }

    public string Name => Datas.getArString("itemName.i" + Text(Type));
    public string Description => Datas.getArString("itemDesc.i" + Text(Type));
}
