namespace Highmarch.Client;

/// <summary>What orders of troops and of wall defences have in common.</summary>
internal static class TrainOrders
{
    /// <summary>Takes what the table asks, people too. Sales and technologies count with the server's numbers, which follow.</summary>
    public static void Pay(GDS_Troop? table, int id, int count, int city) => Change(table, id, city, Constant.ResourceType.POPULATION, cost => -cost * count);

    /// <summary>Gives half of it back, but no people.</summary>
    public static void Refund(GDS_Troop? table, int id, int count, int city) => Change(table, id, city, Constant.ResourceType.IRON, cost => TroopRules.Refund(cost * count));

    /// <summary>Takes the news that came with a reply.</summary>
    public static void Merge(HashObject reply) => Studies.Merge(reply);

    private static void Change(GDS_Troop? table, int id, int city, int last, Func<long, long> amount)
    {
        for (var resource = 0; resource <= last; resource++)
            if (amount(TroopRules.PlainCost(table, id, resource)) is not 0 and var change) Resource.Instance.addToSeed(resource, change, city);
        Resource.Instance.UpdateRecInfo();
    }
}
