namespace Highmarch.Client;

/// <summary>What orders of troops and of wall defences cost a city at once. Sales and technologies count with the server's numbers, which follow.</summary>
internal static class TrainOrders
{
    /// <summary>Takes from the city what so many of a kind cost, people too.</summary>
    public static void Pay(GDS_Troop? table, int id, int count, int city) =>
        Studies.Take(city, Costs(table, id, count, Constant.ResourceType.POPULATION));

    /// <summary>Gives the city half of what so many of a kind cost, but no people.</summary>
    public static void Refund(GDS_Troop? table, int id, int count, int city) =>
        Studies.Take(city, Costs(table, id, count, Constant.ResourceType.IRON).Select(cost => (cost.Resource, -TroopRules.Refund(cost.Amount))));

    private static IEnumerable<(int Resource, long Amount)> Costs(GDS_Troop? table, int id, int count, int last) =>
        Enumerable.Range(0, last + 1).Select(resource => (resource, (long)TroopRules.PlainCost(table, id, resource) * count));
}
