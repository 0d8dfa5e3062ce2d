using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// What is his stays his while he only looks about.
internal sealed partial class Wanderer
{
    /// <summary>Requests after which nothing may be missing: they ask, or tell the realm of the client itself.</summary>
    private static readonly HashSet<string> asking = [.. Client.Endpoints.Reading.Concat(Client.Endpoints.noConnectMenuPHP)
        .Except(["broadcast.php", "heroSkin.php", "knightGearMount.php", "knightGearSave.php", "ava.php"])];

    /// <summary>Neither gems nor anything in his bag become less since the last look, unless he has ordered something meanwhile.</summary>
    private void CountHisThings()
    {
        var (things, sent) = (new Dictionary<string, long> { ["gems"] = Ruler.Gems() }, game.Prompt!.Orders.Count);
        foreach (var (item, count) in Ruler.Seed.Children("items")) things[item] = count.Long();
        if (seat.Things is var (before, orders, world, attacks) && world == World.Number && sent >= orders && game.Prompt.Orders.Skip(orders).All(asking.Contains))
            foreach (var (what, count) in before)
            {
                var now = things.GetValueOrDefault(what);
                var isStolen = count - now <= Attacked - attacks && IsForTheMuseum(what);
                if (now < count && !isStolen) Find($"{what} became {now} without an order, and there were {count}");
            }
        seat.Things = (things, sent, World.Number, Attacked);
    }

    /// <summary>Each attack on his city may carry off one such piece.</summary>
    private static bool IsForTheMuseum(string thing) => int.TryParse(thing[1..], out var item) && item - Constant.ItemId.ClayTablet is >= 0 and < 12;
}
