namespace Highmarch.Rules;

/// <summary>What lists and tables tell of items, where their ids alone don't.</summary>
public interface IItemKinds
{
    bool IsMystryChest(int id);
    bool IsLevelChest(int id);
    bool IsShadowGem(int id);
    bool IsRelic(int id);
    /// <summary>Whether the item is a knight who can be hired.</summary>
    bool IsKnight(int id);
}
