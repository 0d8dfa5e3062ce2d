namespace Highmarch.Realm;

/// <summary>Treasure chests, which surveys find: each holds one kind of thing, and keys find more of better ones.</summary>
internal sealed class TreasureRealm : IArea
{
    private const int Chests = 11, MostKeys = 99, ByHand = 0;

    /// <summary>What a chest holds, from what lies on top down to what only the best key finds. The keys are worth what they cost.</summary>
    internal static readonly (int Item, int Count)[][] Contents =
    [
        [(2, 2), (3, 3), (4, 4), (5, 3)],           // hourglasses
        [(111, 1), (103, 6), (111, 3), (102, 1)],   // help for the fields and the treasury
        [(361, 1), (148, 1), (261, 2), (262, 1)],   // for armies and those who lead them
    ];

    private static readonly int[] Keys = [ByHand, 3001, 3002, 3003];

    public void Open(Endpoints at)
    {
        at.Add("treasureCrest.php", call =>
        {
            var chest = call.Form.Int("chestId");
            Check(call, chest);
            var asked = call.Form.List("itemId", MostKeys);
            return Tree.Of(("crestMap", Tree.Of([.. Keys
                .Where(key => key != ByHand && asked.Contains(key))
                .Append(ByHand)
                .Select(key => (Text(key), (object?)Describe(Find(chest, key), "num")))])));
        });
        at.Add("treasureChest.php", Open);
    }

    /// <summary>The client itself counts what it has opened, used and found.</summary>
    private static HashObject Open(Call call)
    {
        var (chest, key, march) = (call.Form.Int("chestId"), call.Form.Int("itemId"), call.Form.Int("marchId"));
        Check(call, chest);
        if (!Keys.Contains(key)) throw new Refusal(Refusal.BadRequest, $"Item {key} opens no chest.");
        if (key != ByHand) call.Player.SpendItem(key);
        call.Player.SpendItem(chest);
        if (march > 0) Surveys.Opened(call.Player, march);
        var find = Find(chest, key);
        call.Player.GiveItem(find.Item, find.Count);
        return Tree.Of(("items", Tree.List(new[] { Describe(find, "count") })));
    }

    private static void Check(Call call, int chest)
    {
        if (call.Realm.Tables.Data.Int("itemlist", "i" + Text(chest), "category") != Chests || call.Player.Items(chest) < 1)
            throw new Refusal(Refusal.NotNow, "There is no such chest.");
    }

    private static (int Item, int Count) Find(int chest, int key) => Contents[chest % Contents.Length][Array.IndexOf(Keys, key)];

    private static HashObject Describe((int Item, int Count) find, string count) => Tree.Of(("itemId", find.Item), (count, find.Count));
}
