/*
 * Answers the requests around a move to another world: the list of targets, a comparison of
 * rulers, the conditions, the password check, the start and the cancelling. Nothing is carried
 * over here: migrateExcute.php only has Moves.Begin note the target and the due time, and
 * Moves.Finish does the rest at a later sign-up. What must be known from other worlds is gathered
 * in a step before the handler, which gets it as its second argument. The pending move lives in
 * the player's own things and in his seed under Moves.Status.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The road to another world: which ones there are, what it takes, what comes along, and the word that binds.</summary>
internal sealed class MoveRealm : IArea
{
    private const int Level = UseRules.LevelForMoves, Castle = 5;
    /// <summary>
    /// The kinds of stock that are told for each city; the number also becomes part of the key.
    /// Gold is not among them, as it goes out under its own key and unscaled.
    /// </summary>
    private static readonly int[] Resources = [1, 2, 3, 4, 7];

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) => seed.Set(1, "migrateSwitch"));
        at.AddRefresh((call, _) =>
        {
            // The client has read it by now.
            if (call.Player.Seed.Int(Moves.Status, "status") is Moves.Done or Moves.Failed) call.Player.Seed.Remove(Moves.Status);
        });
        // Asking for what is owed also ends a pending move: Unused removes the target as it hands
        // back the passports, so a second call finds nothing to return.
        at.AddOwed((_, player) => Moves.Unused(player));
        at.Add("migrateServers.php", Roles.Prepare, Targets);
        // Type 2 compares his rulers in both worlds; any other type tells what the household here
        // owns.
        at.Add("migrateRoleInfo.php", Roles.Prepare, (call, roles) => call.Form.Int("type", 0) == 2 ? Compare(call, roles) : Tree.Of(("migrateResource", Household(call.Player))));
        at.Add("migrateConditions.php", HasAccount, (call, hasAccount) =>
        {
            var target = Target(call);
            return Tree.Of(
                ("conditions", Tree.List(Conditions(call, hasAccount is true, target).Select(condition => Tree.Of(("type", condition.Type), ("state", condition.IsMet ? 1 : 0))))),
                ("needItem", Tree.Of(("itemId", Moves.Passport), ("needCount", Moves.Price))), ("mightRank", 1000), ("allowLevel", Level));
        });
        // The kinds come with a prefix that is cut and replaced: "unt6" goes out as "u6".
        at.Add("migrateAercenaryLimit.php", call => Tree.Of(("data", Tree.Of([.. Moves.AllTroops(call.Player).Select(kind =>
            ("u" + kind.Kind["unt".Length..], (object?)Tree.Of(("total", kind.Total), ("limit", kind.Limit))))]))));
        at.Add("migrateConfirm.php", CheckPassword, (_, _) => null);
        // The account condition is passed as met because the password step has run before. A
        // status left from an earlier move also refuses a new one, until a refresh has cleared it.
        // Begin takes the passports before it writes anything.
        at.Add("migrateExcute.php", CheckPassword, (call, _) =>
        {
            var target = Target(call);
            if (call.Player.Seed.Contains(Moves.Status)) throw new Refusal(Refusal.NotNow, "He is about to move already.");
            if (!Conditions(call, true, target).All(condition => condition.IsMet)) throw new Refusal(Refusal.NotNow, "Not all is ready for the move.");
            return Tree.Of(("migrateFinishTime", Moves.Begin(call, target)));
        });
        // Only the word CancelMigrate cancels. Any other type just gets the terms: of the 5
        // passports paid, 1 is lost and 4 come back.
        at.Add("migrateCancel.php", call =>
        {
            if (call.Form.Word("type") == "CancelMigrate") Moves.Cancel(call.Player);
            return Tree.Of(("migrateCostItemAmt", Moves.Price), ("costItemAmt", Moves.Regret), ("itemId", Moves.Passport));
        });
    }

    private static int Target(Call call) => call.Form.Int("selectServerId") is var number && number != call.Realm.Number && Worlds.Find(number) != null
        ? number : throw new Refusal(Refusal.BadRequest, "Nobody can move there.");

    /// <summary>
    /// The time told is the next full day strictly after now: at 2.5 days it is day 3, and at
    /// exactly 3 it is day 4. Which worlds are listed depends on whether his old ones have merged.
    /// </summary>
    private static HashObject Targets(Call call, object? prepared) => Tree.Of(
        ("coverSwitch", 1), ("migrateTime", (call.Now / Day + 1) * Day),
        ("worlds", Tree.List(Merges.Open(Roles.AreMerged(prepared)).Where(place => place.Number != call.Realm.Number).Select(place =>
        {
            var role = Roles.From(prepared).FirstOrDefault(role => role.Place == place);
            return Tree.Of(
                ("worldId", place.Number), ("worldName", place.Name), ("accountStatus", role == null ? 0 : 1),
                ("Might", role?.Might ?? 0), ("Level", role?.Level ?? 0), ("population", place.Crowd));
        }))));

    /// <summary>
    /// Both sides come from the roles gathered beforehand, so the other world is not entered from
    /// here. A world without a ruler of his gives an empty tree.
    /// </summary>
    private static HashObject Compare(Call call, object? prepared)
    {
        return Tree.Of(("sourcePlayerInfo", Of(call.Realm.Number)), ("targetPlayerInfo", Of(Target(call))));

        HashObject Of(int world) => Roles.From(prepared).FirstOrDefault(role => role.Place.Number == world) is { } role
            ? Tree.Of(("displayName", role.Name), ("title", role.Level), ("might", role.Might), ("shadowGems", role.Gems), ("cityAmount", role.Cities)) : new();
    }

    /// <summary>
    /// Inside this class the plain name Household means this method, not the type that Moves and
    /// Merges use.
    /// </summary>
    private static HashObject Household(Player player) => Tree.Of(
        ("shadowGems", player.Seed.Long("player", "shadowGems")), ("braveHeart", player.Items(Constant.ItemId.BraveHeart)),
        ("resourceInfo", Tree.List(player.Seed.Children("cities").Select(entry =>
        {
            var city = player.City(entry.Value.Int("a0"));
            var told = Tree.Of(
                ("cityId", city.Id), ("cityName", entry.Value.Text("a1")),
                ("houseLv", city.Level(Constant.Building.STOREHOUSE)), ("gold", city.Stock(City.Gold)));
            // Stocks are multiplied by Hour to fit the key: a stock of 50 goes out as 50 * Hour.
            foreach (var kind in Resources) told["resource" + kind.ToString(CultureInfo.InvariantCulture) + "x3600Migrate"] = new(city.Stock(kind) * Hour);
            return told;
        }))));

    /// <summary>What a move asks for, by the numbers of the texts that tell it.</summary>
    private static IEnumerable<(int Type, bool IsMet)> Conditions(Call call, bool hasAccount, int target)
    {
        var player = call.Player;
        // This one is listed only when it fails, while those below are listed met or unmet. The
        // list is made lazily, so the check before a move stops at the first unmet condition.
        if (Moves.IsFull(target)) yield return (11, false);     // he reads it before he gives anything up
        yield return (5, hasAccount);
        // Only the first city's castle counts: level 4 fails, level 5 passes.
        yield return (2, player.City(player.Cities.First()).CastleLevel >= Castle);
        yield return (3, !player.Cities.Any(city => Outgoing.All(player.City(city)).Any()));
        yield return (4, Bands.Of(call.Turn, player.Id).Band == 0);
        yield return (8, player.Level() >= Level);
    }

    /// <summary>Whether the one who asks has an account: only its password sends a household away.</summary>
    private static object HasAccount(Realm realm, Letter letter)
    {
        // The sender is known by his number in this realm; accounts are looked up in the first
        // world by person, so the one is turned into the other first.
        var person = realm.Worlds.PersonOf(realm, letter.Sender);
        return realm.Worlds.At(Worlds.First).Do(turn => People.HasAccount(turn, person));
    }

    /// <summary>Checks the password for the address of the player's own account: before anything is locked, and with the same patience as at the gate.</summary>
    private static object? CheckPassword(Realm realm, Letter letter)
    {
        var (first, person, address) = (realm.Worlds.At(Worlds.First), realm.Worlds.PersonOf(realm, letter.Sender), People.Address(letter.Form, "account"));
        Guesses.Check(first, address, letter.Form.Secret("password"), letter, person);
        return null;
    }
}
