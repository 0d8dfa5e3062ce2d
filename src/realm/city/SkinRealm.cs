/*
 * Keeps the looks a ruler owns for cities and marches, each with an end time, and the one in use.
 * Each city has a state of its own under citySkins, while all marches share marchSkins; both have
 * the same form, so Answer, Wear, Use and Lose serve either. Answer carries out the order and
 * replies with the whole state. The queue set up in Open removes looks whose time is over.
 * Whenever a look is chosen or lost, Reckon works out the cities' economy anew.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>The looks of castles and marches: owning them for a time, and choosing one.</summary>
internal sealed class SkinRealm : IArea
{
    /// <summary>
    /// Default stands for no special look and needs no owning. TimeForm both writes and reads the
    /// times, so a change to it would make stored end times unreadable, and End would give 0 for
    /// them.
    /// </summary>
    private const string Default = "0", TimeForm = "yyyy-MM-dd HH:mm:ss";

    public void Open(Endpoints at)
    {
        at.Add("cityReplaceSkin.php", call =>
        {
            // A march's items are refreshed over the same road, without a city.
            if (!call.Form.Has("cityId")) return null;
            var city = call.Player.City(call.Form, "cityId").Id.ToString(CultureInfo.InvariantCulture);
            return Answer(call, call.Player.Seed.Make("citySkins", city), CityItems(call.Realm));
        });
        at.Add("marchSkin.php", call => Answer(call, call.Player.Seed.Make("marchSkins"), MarchItems(call.Realm)));
        at.AddNews("citySkins", call => call.Player.Seed["citySkins"]);
        at.AddNews("marchSkin", call => call.Player.Seed["marchSkins"]);
        // The queue gets three things: every look owned in any state, the second at which it ends,
        // and what to do then.
        at.AddQueue(
            player => States(player).SelectMany(state => state.Children("skins").Select(skin => (State: state, Name: skin.Key, Skin: skin.Value))),
            worn => End(worn.Skin),
            (turn, player, worn) =>
            {
                Lose(worn.State, worn.Name, worn.Skin);
                Reckon(turn.Realm, player);
            });
    }

    /// <summary>
    /// The march state is left out as long as the ruler has none.
    /// </summary>
    private static IEnumerable<HashObject> States(Player player) =>
        player.Seed.Children("citySkins").Select(city => city.Value).Concat(player.Seed["marchSkins"] is { } march ? [march] : []);

    /// <summary>What cities yield depends on their looks.</summary>
    private static void Reckon(Realm realm, Player player)
    {
        foreach (var city in player.Cities) Economy.Reckon(realm, new(player, city));
    }

    /// <summary>
    /// One form for the rows of two tables: city rows hold numbers for the id and the days where
    /// march rows hold texts, and the look's id is the reverse.
    /// </summary>
    private sealed record Item(int Id, string Skin, int Days);

    private static List<Item> CityItems(Realm realm) =>
        [.. realm.Tables.Get<GDS_SkinItem>().GetItems().Select(row => new Item(row.ITEMID, row.SKINID.ToString(CultureInfo.InvariantCulture), row.VALIDITYTERM))];

    private static List<Item> MarchItems(Realm realm) =>
        [.. realm.Tables.Get<GDS_MarchSkinItem>().GetItems().Select(row => new Item(Number(row.ITEMID), row.SKINID, Number(row.VALIDITYTERM)))];

    /// <summary>
    /// Type 2 puts a look on, type 3 uses an item, and any other type changes no look and just
    /// reads the state.
    /// </summary>
    private static HashObject Answer(Call call, HashObject state, List<Item> items)
    {
        state.Make("skins");
        if (state.Text("inuse").Length == 0) state.Set(Default, "inuse");
        switch (call.Form.Int("type"))
        {
            case 2:
                Wear(state, call.Form.Word("skinId"));
                Reckon(call.Realm, call.Player);
                break;
            case 3: Use(call, state, items); break;
        }
        var counts = new HashObject();
        foreach (var item in items) counts[item.Id.ToString(CultureInfo.InvariantCulture)] = Tree.Of(("count", call.Player.Items(item.Id)));
        return Tree.Of(("result", Tree.Of(("skins", state["skins"]), ("inuse", state.Text("inuse")), ("items", counts))));
    }

    /// <summary>
    /// The look is matched by its skinid, not by the key it is stored under, which has an "s"
    /// before it.
    /// </summary>
    private static void Wear(HashObject state, string skin)
    {
        if (skin != Default && !state.Children("skins").Any(own => own.Value.Text("skinid") == skin))
            throw new Refusal(Refusal.Over, "This look is not yours.");
        state.Set(skin, "inuse");
    }

    /// <summary>An item gives its look for some days, or adds them to those that are left.</summary>
    private static void Use(Call call, HashObject state, List<Item> items)
    {
        var item = items.Find(item => item.Id == call.Form.Int("iid")) ?? throw new Refusal(Refusal.BadRequest, "This item gives no look.");
        call.Player.SpendItem(item.Id, 1);
        // The key comes from the look, so a second item for the same look finds the same entry and
        // lengthens it. Using an item doesn't put the look on; that takes an order of type 2.
        var skin = state.Make("skins", "s" + item.Skin);
        // Time left is kept: with 3 days to go, a 7-day item ends in 10 days. For a new look End
        // gives 0, so the days count from now.
        var from = Math.Max(call.Now, End(skin));
        if (skin.Text("begintime").Length == 0) skin.Set(Time(call.Now), "begintime");
        skin.Set(item.Skin, "skinid");
        // The L keeps the product in 64 bits; as an int it would overflow from 24856 days on.
        skin.Set(Time(from + item.Days * 86400L), "endtime");
    }

    /// <summary>In the place of the look that was worn comes the one that lasts longest, if there is another: its bonus is paid for.</summary>
    private static void Lose(HashObject state, string name, HashObject skin)
    {
        // The lost look must go first, or MaxBy could choose it again. With no look left MaxBy
        // gives null, and Default is worn.
        state["skins"]!.Remove(name);
        if (state.Text("inuse") == skin.Text("skinid"))
            state.Set(state.Children("skins").Select(own => own.Value).MaxBy(End)?.Text("skinid") ?? Default, "inuse");
    }

    /// <summary>
    /// Stored times name no zone and are read as UTC, as Time writes them. A missing or unreadable
    /// time gives 0, which is earlier than any present time.
    /// </summary>
    private static long End(HashObject skin) =>
        DateTimeOffset.TryParseExact(skin.Text("endtime"), TimeForm, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var end)
            ? end.ToUnixTimeSeconds()
            : 0;

    private static string Time(long second) => DateTimeOffset.FromUnixTimeSeconds(second).ToString(TimeForm, CultureInfo.InvariantCulture);

    /// <summary>
    /// Takes digits only: a sign, a space or an empty text gives 0.
    /// </summary>
    private static int Number(string text) => int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
