namespace Highmarch.Client;

/// <summary>The chest that a new ruler opens in the tutorial: the device tells what was in it, and the server gives it.</summary>
public static class FirstChest
{
    public const int Item = 10020;

    public static readonly (int Item, int Count)[] Gifts = [(1, 2), (2, 1), (111, 1), (121, 1), (131, 1), (141, 1), (922, 1), (923, 1)];

    /// <summary>"i1" and its count, as replies name items.</summary>
    public static HashObject Content()
    {
        var items = new HashObject();
        foreach (var (item, count) in Gifts) items.Add("i" + _Global.GetString(item), count);
        return items;
    }
}
