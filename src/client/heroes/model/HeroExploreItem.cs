namespace Highmarch.Client;

/// <summary>Something that can be found on an exploration.</summary>
public sealed class HeroExploreItem(int index)
{
    /// <summary>The find's place in the list, counted from 0.</summary>
    public int Index => index;
    public int Type { get; set; }
    public int Count { get; set; }
    /// <summary>Whether the player has found it yet.</summary>
    public bool Opened { get; set; }

    public string Name => Datas.getArString("itemName.i" + Text(Type));
    public string Description => Datas.getArString("itemDesc.i" + Text(Type));
}
