namespace Highmarch.Client;

/// <summary>One resource of one city, as the last refresh left it.</summary>
public sealed class ResourceInfo
{
    public int ID;
    public long count;
    /// <summary>Each hour, before bonuses; of gold the taxes.</summary>
    public long baseProduct;
    public long upkeep;
    /// <summary>When the bought boost ends.</summary>
    public long boostTime;
    public long cap;
}
