namespace Highmarch.Client;

/// <summary>A line of the war's figures: what it is about, and how much each side has. Times are told in seconds.</summary>
public sealed record AvaInfoItemData(string name, string yourData, string enemyData, AvaInfoItemData.DataType type = AvaInfoItemData.DataType.PLAIN)
{
    public enum DataType { PLAIN, TIME }
}
