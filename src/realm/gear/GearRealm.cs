/*
 * Shows a ruler his knights' gear, lets him dress knights, lock pieces and add remarks, and hands
 * out the first pieces. A worn piece has status 1 and names its knight, while knights are listed
 * by city in the player's seed; Find links the two by searching the cities. Save checks the whole
 * outfit before it moves a piece, and AtHome refuses changes to a knight who is away. When a city
 * ends, or at sign-up when a knight can't be found, TakeOff frees the pieces concerned.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The gear of a ruler's knights: which pieces there are, who wears them, what they are called.</summary>
internal sealed class GearRealm : IArea
{
    private const int Slots = 6, Better = 2;

    /// <summary>What the client reads of gear: when the forge asks first, and what choosing skills anew costs.</summary>
    private const string State = """
        {"gear": {"useItemRate": 1, "useToolsRate": 1, "gearUnlockLevelAlter": 2, "skillRareSumAlter": 12},
         "gearSkillResetCount": {"maxcount": 30, "freecount": 3, "playercount": 0, "lockcount": "2|4|8"}}
        """;

    public void Open(Endpoints at)
    {
        // The forge reads these values back from the seed: the rates in Strengthen, the counts and
        // lock prices in DrawSkills. A change here therefore alters rules as well as what the
        // client shows.
        at.AddState((_, seed) => seed.Complete(JSONParse.ParseStatic(State)!));
        at.AddSeed((_, seed) => seed.Set(1, "serverSetting", "gearMainControl"));
        at.AddStart("recruitsGear", (turn, player) =>
        {
            if (turn.Realm.Tables.Get<GDS_Gear>().GetItemById(Kind(1, 1)) == null) return;      // a world without gear
            var store = GearStore.Of(turn, player);
            for (var category = 1; category <= Slots; category++) store.Give(Kind(category, 1));
            // A second piece of the first category, besides the one from the loop.
            store.Give(Kind(1, 1), Better);
        });
        at.AddStart("gearOfAllSets", Arm, demo: true);
        at.AddEnd(Ending.City, (turn, city, _) =>
        {
            // A city's number holds its ruler in front of the last two digits: city 1203 belongs
            // to player 12.
            var player = turn.Player(city / 100)!;
            GearStore.Of(turn, player).TakeOff(knight => Find(player, knight).City == city);
        });
        at.AddSignUp((call, reply) =>       // who left with a city in an older realm
        {
            var player = call.Turn.Player(reply.Int("tvuid"))!;
            // Find gives no knight for an id that none of the player's cities lists, and such a
            // wearer loses his gear.
            GearStore.Of(call.Turn, player).TakeOff(knight => Find(player, knight).Knight == null);
        });
        at.Add("knightGears.php", call =>
        {
            var store = GearStore.Of(call.Turn, call.Player);
            return Tree.Of(("gearList", store.List), ("capacity", store.Room));
        });
        at.Add("knightGearSave.php", Save);
        at.Add("getKnightDes.php", Wearer);
        at.Add("knightGearLock.php", call =>
        {
            // Any value but 1 unlocks. Feed refuses pieces whose "il" isn't 0.
            GearStore.Of(call.Turn, call.Player).Need(call.Form.Int("uniqId")).Set(call.Form.Int("lock") == 1 ? 1 : 0, "il");
            return null;
        });
        at.Add("changeGearRemark.php", call =>
        {
            var piece = GearStore.Of(call.Turn, call.Player).Need(call.Form.Int("gearId"));
            piece.Set(call.Form.Text("remark", 0, Limits.LongestName), "remark");
            return Tree.Of(("newRemark", piece.Text("remark")));
        });
    }

    /// <summary>
    /// Builds the id of a kind: category 3 of set 2 is 3000002. Champion counts in the same way, so
    /// both must change together.
    /// </summary>
    private static int Kind(int category, int set) => category * 1_000_000 + set;

    /// <summary>Tells all that a knight wears. A piece of another knight leaves him; what nobody wears lies in the store.</summary>
    private static HashObject? Save(Call call)
    {
        var (store, table) = (GearStore.Of(call.Turn, call.Player), call.Realm.Tables.Get<GDS_Gear>());
        var knight = AtHome(call.Player, call.Form.Int("knight"));
        var wanted = new List<HashObject>();
        for (var category = 1; category <= Slots; category++)
        {
            // The fields p1 to p6 stand for the categories. One that is missing or 0 leaves that
            // place bare, so a request without them undresses the knight.
            var id = call.Form.Int("p" + Text(category), 0);
            if (id == 0) continue;
            var piece = store.Need(id);
            if (piece.Int("t") != category) throw new Refusal(Refusal.BadRequest, $"Piece {id} doesn't belong there.");
            if (Level(table.GetReq(piece.Int("gid"))) > knight.Int("knightLevel"))
                throw new Refusal(Refusal.NotNow, "The knight can't wear this yet.");
            // Taking a piece from another knight changes him too, so he must be at home as well.
            if (piece.Int("status") == 1 && piece.Int("knight") != knight.Int("knightId")) AtHome(call.Player, piece.Int("knight"));
            wanted.Add(piece);
        }
        // Old pieces are stored before the wanted ones are put on; the other way round, a piece
        // that he keeps would be taken off again. ToList fixes the selection before Store changes
        // the pieces that it is made from.
        foreach (var piece in store.WornBy(knight.Int("knightId")).ToList()) GearStore.Store(piece);
        foreach (var piece in wanted) GearStore.Wear(piece, knight.Int("knightId"));
        return null;
    }

    /// <summary>The requirement of a kind begins with 1_ and the knight's level.</summary>
    private static int Level(string requirement) =>
        requirement.Split('*')[0] is ['1', '_', .. var level] && int.TryParse(level, CultureInfo.InvariantCulture, out var number) ? number : 0;

    /// <summary>
    /// Gives the knight, or refuses when he is gone, locked or not idle. Mount uses it too, before
    /// it changes stones in a worn piece.
    /// </summary>
    internal static HashObject AtHome(Player player, int id)
    {
        var knight = Find(player, id).Knight ?? throw new Refusal(Refusal.Gone, $"There is no knight {id}.");
        if (knight.Int("knightLocked") == 1 || knight.Int("knightStatus") != Constant.GeneralStatus.IDLE)
            throw new Refusal(Refusal.NotNow, "The knight is away.");
        return knight;
    }

    /// <summary>
    /// Gives the first match together with its city, or null and city 0 when no city lists the
    /// knight.
    /// </summary>
    private static (HashObject? Knight, int City) Find(Player player, int id)
    {
        foreach (var city in player.Cities)
            if (player.Seed.At("knights", "city" + Text(city), "knt" + Text(id)) is { } knight) return (knight, city);
        return default;
    }

    /// <summary>Tells who wears the piece that the request names. A city of order 0 stands for nobody.</summary>
    private static HashObject Wearer(Call call)
    {
        // In this request "gid" is the id of a single piece, whereas in a piece's own record it is
        // the kind.
        var piece = GearStore.Of(call.Turn, call.Player).Need(call.Form.Int("gid"));
        var (knight, city) = piece.Int("status") == 1 ? Find(call.Player, piece.Int("knight")) : default;
        return Tree.Of(("des", Tree.Of(("knightName", knight?.Text("knightName") ?? ""), ("cityType", city == 0 ? 0 : call.Player.City(city).Order))));
    }

    /// <summary>Pieces of all sets; the first two knights, who are taught in the same hour, wear some.</summary>
    private static void Arm(Turn turn, Player player)
    {
        var (store, table) = (GearStore.Of(turn, player), turn.Realm.Tables.Get<GDS_Gear>());
        var knights = player.Seed.Children("knights", "city" + Text(player.Cities.First())).Select(knight => knight.Value).Take(2).ToList();
        // Begins at set 2, as recruitsGear hands out set 1, and ends at the first set that has no
        // piece of category 1.
        for (var set = 2; table.GetItemById(Kind(1, set)) != null; set++)
            for (var category = 1; category <= Slots; category++)
            {
                // The second argument runs from 1 to 5: set 2 with category 3 gives 1, set 2 with
                // category 4 gives 2.
                var piece = store.Give(Kind(category, set), 1 + (set + category) % 5);
                var star = Math.Min(set / 2, table.GetSlotCount(piece.Int("gid"), piece.Int("tier")));
                piece.Set(star, "ls");
                // Experience is set to the threshold of the stars, so that Feed goes on from a
                // matching state.
                piece.Set(table.GetExperence(piece.Int("gid"), star), "ce");
                piece.Set(set * 3, "cl");
                piece.Set(category % 3, "star");
                // Comes after the other fields, so that the store reckons with their final values.
                store.Reckon(piece);
                // Set 4 goes to the first knight and set 5 to the second, if there are that many;
                // other sets stay in the store.
                if (set - 4 is >= 0 and var at && at < knights.Count) GearStore.Wear(piece, knights[at].Int("knightId"));
            }
    }
}
