/*
 * Uses up items that act on a city or its ruler: troops, feasts, songs, peace, experience and a
 * move to another place. Each handler checks the item and the state of the city before it spends
 * anything, so a refusal comes before the cost. Move is the longest path: it picks a target,
 * clears what hangs on the old place, and settles the city anew. Fading stars also have a
 * countdown, kept under "fades" with the player; Move starts it, FadesIn reads it, and Fade ends
 * it.
 */
using System.Globalization;

namespace Highmarch.Realm;

/// <summary>Items for a city and its people: volunteers, feasts, peace, and another place on the land.</summary>
internal sealed class CityItemRealm : IArea
{
    private const int Week = 7 * Day, Near = 20;
    /// <summary>The kind of troops that the item brings: cottagers with pitchforks.</summary>
    private const int Volunteer = 1;

    /// <summary>Hours of peace, in the order of the doves.</summary>
    private static readonly int[] HoursOfPeace = [12, 24, 72, 168];

    /// <summary>
    /// Besides the requests, this puts running countdowns into the seed, but only those above 0,
    /// and hooks in Fade and the end of songs and feasts.
    /// </summary>
    public void Open(Endpoints at)
    {
        at.Add("volunteee.php", Enlist);
        at.Add("fertilizePeople.php", Feast);
        at.Add("hypnotize.php", Sing);
        at.Add("doveOut.php", KeepPeace);
        at.Add("useSRMap.php", ReadMap);
        at.Add("relocate.php", Move);
        at.AddSeed((call, seed) =>
        {
            var left = FadesIn(call.Player, call.Now);
            if (left > 0) seed.Set(left, "itemscountdowntime", "i915");
            foreach (var id in call.Player.Cities)
                foreach (var (place, end) in new[] { ("a4", Cheer.SongEnd(new(call.Player, id))), ("a5", Cheer.FeastEnd(new(call.Player, id))) })
                    if (end > 0) seed.Set(end, "citystats", "city" + Text(id), "pop", place);
        });
        at.AddFlow(Fade);
        // The ruler's id is the city's id divided by CitiesOfARuler, without the rest.
        at.AddEnd(Ending.City, (turn, city, _) => Cheer.Leave(turn.Player(city / Outgoing.CitiesOfARuler)!, city));
    }

    /// <summary>
    /// Looks up what an item is worth and refuses one that is not in the table. Callers ask before
    /// they spend, so a wrong id costs nothing.
    /// </summary>
    private static int Worth(IReadOnlyDictionary<int, int> kinds, int item) =>
        kinds.TryGetValue(item, out var worth) ? worth : throw new Refusal(Refusal.BadRequest, $"Item {item} is not used so.");

    private static HashObject? Enlist(Call call)
    {
        var (city, item) = (call.Player.City(call.Form), call.Form.Int("iid"));
        var count = Worth(ItemWorth.Volunteers, item);
        call.Player.SpendItem(item);
        new Army(call.Realm.Tables, city).Add(Volunteer, count);
        return null;
    }

    private static HashObject? Feast(Call call)
    {
        var (city, item) = (call.Player.City(call.Form), call.Form.Int("itemid"));
        var share = Worth(ItemWorth.Feasts, item);
        var (people, room) = (city.Stats.Long("pop", "a0"), city.Stats.Long("pop", "a1"));
        if (people >= room) throw new Refusal(Constant.ErrorCode.CityIsFull, "There is no room for more people.");
        call.Player.SpendItem(item);
        // The share is one of the room, not of the people there, and the result stops at the room:
        // 950 people with room for 1000 and a share of 10 would make 1050, and become 1000.
        city.Stats.Set(Math.Min(room, people + room * share / 100), "pop", "a0");
        Cheer.Dine(city, call.Now);
        return null;
    }

    private static HashObject? Sing(Call call)
    {
        var city = call.Player.City(call.Form);
        // Refused only if both hold: the value is at 100 and no song is running.
        if (city.Stats.Long("pop", "a2") >= 100 && Cheer.SongEnd(city) <= call.Now) throw new Refusal(Constant.ErrorCode.PeopleAreHappy, "They are as happy as can be.");
        call.Player.SpendItem(Constant.ItemId.BardsSong);
        city.Stats.Set(100, "pop", "a2");
        Cheer.Sing(city, call.Now);
        return null;
    }

    private static HashObject KeepPeace(Call call)
    {
        var item = call.Form.Int("iid");
        // The dove's index also picks its hours, so Doves and HoursOfPeace must keep the same
        // order and length.
        if (Array.IndexOf(Constant.ItemId.Doves, item) is not (>= 0 and var dove)) throw new Refusal(Refusal.BadRequest, $"Item {item} brings no peace.");
        BoostRealm.Check(call, item);
        call.Player.SpendItem(item);
        // Peace that still lasts is lengthened, not replaced: with 5 hours left, a dove of 24
        // hours ends it 29 hours from now. If it is over, counting starts now.
        var end = Math.Max(call.Now, call.Player.Seed.Long("player", "truceExpireUnixTime")) + HoursOfPeace[dove] * Hour;
        call.Player.Seed.Set(end, "player", "truceExpireUnixTime");
        call.Turn.Map.Changed(call.Player.Id);
        return Tree.Of(("truceExpireUnixTime", end));
    }

    private static HashObject? ReadMap(Call call)
    {
        var item = call.Form.Int("itemId");
        var experience = Worth(ItemWorth.Maps, item);
        call.Player.SpendItem(item);
        call.Player.GiveExperience(experience);
        return null;
    }

    /// <summary>
    /// Moves a city by one of the stars. The order matters: all refusals come first, then the star
    /// is spent, then the old place is cleared while the entry still holds its coordinates (a2,
    /// a3), and only then are the new ones written.
    /// </summary>
    private static HashObject Move(Call call)
    {
        var (player, city, item) = (call.Player, call.Player.City(call.Form), call.Form.Int("iid"));
        if (Outgoing.All(city).Any()) throw new Refusal(Constant.ErrorCode.ArmiesAreOut, "Your armies would not find home.");
        var (x, y) = item switch
        {
            Constant.ItemId.WanderingStar => Somewhere(call, call.Form.Int("pid")),
            _ when Constant.ItemId.Stars.Contains(item) => (call.Form.Int("xcoord"), call.Form.Int("ycoord")),
            _ => throw new Refusal(Refusal.BadRequest, $"Item {item} moves no city."),
        };
        // Also holds for the drawn place, but is needed above all for coordinates that come
        // straight from the request.
        if (x is < 1 or > Constant.Map.WIDTH || y is < 1 or > Constant.Map.WIDTH || !Land.IsOpen(call.Turn, x, y))
            throw new Refusal(Constant.ErrorCode.NoRoomForCity, "There is no room for a city.");
        if (item == Constant.ItemId.AlliedStar) CheckAllied(call, city, x, y);
        player.SpendItem(item);
        var entry = city.Entry;
        Partings.Clear(call.Turn, player, entry.Int("a2"), entry.Int("a3"));
        Incoming.ForgetCity(player, city.Id);
        // City 0 empties the old place; the next call puts the city on the new one.
        Land.Settle(call.Turn, entry.Int("a2"), entry.Int("a3"), 0);
        Land.Settle(call.Turn, x, y, city.Id);
        (entry["a2"], entry["a3"], entry["a4"]) = (new(x), new(y), new(Terrain.Province(x, y)));
        // Comes after the entry is rewritten, so that it sees the city at its new place.
        BandRequests.Follow(call.Turn, city);
        var reply = Tree.Of(("x", x), ("y", y), ("province", entry.Int("a4")));
        if (item != Constant.ItemId.FadingStar) return reply;
        // The first use begins its time; what is left then fades one by one.
        var left = FadesIn(player, call.Now);
        // Starts a week only if none is running and stars are left after this use. With 3 stars,
        // the first use leaves 2 and sets the end to now plus a week; a second use within that
        // week leaves the end as it is.
        if (left == 0 && player.Items(Constant.ItemId.FadingStar) > 0) player.Own.Set(call.Now + (left = Week), "fades");
        reply["itemNum"] = new(player.Items(Constant.ItemId.FadingStar));
        if (left > 0) (reply["countdownTime"], reply["totaltime"]) = (new(left), new(Week));
        return reply;
    }

    /// <summary>
    /// Gives 0 without a star, even if an end is still noted, and never less than 0 once the end
    /// has passed.
    /// </summary>
    private static long FadesIn(Player player, long now) => player.Items(Constant.ItemId.FadingStar) > 0 ? Math.Max(0, player.Own.Long("fades") - now) : 0;

    /// <summary>At the same second as the client, which takes it by itself.</summary>
    private static void Fade(Realm realm, Player player, long from, long until)
    {
        // Waits until the end lies within the time that has been reckoned. Then one star goes, if
        // there is one, and the note with it; the others stay until the next use in Move begins
        // another week.
        if (player.Own.Long("fades") is not (> 0 and var end) || end > until) return;
        if (player.Items(Constant.ItemId.FadingStar) > 0) player.GiveItem(Constant.ItemId.FadingStar, -1);
        player.Own.Remove("fades");
    }

    /// <summary>
    /// Draws up to 200 places on the whole map and takes the first free one in the province. A
    /// refusal means that the draws failed, not that the province is full.
    /// </summary>
    private static (int X, int Y) Somewhere(Call call, int province)
    {
        for (var draw = 0; draw < 200; draw++)
        {
            // The draw's number is part of the seed, so each try has another one; the long factor
            // keeps the product from overflowing an int.
            var seed = call.Player.Id * 1_000_000L + call.Now + draw;
            var (x, y) = (1 + Chance.Below(Constant.Map.WIDTH, seed, 91), 1 + Chance.Below(Constant.Map.WIDTH, seed, 92));
            if (Terrain.Province(x, y) == province && Land.IsFree(call.Turn, x, y)) return (x, y);
        }
        throw new Refusal(Constant.ErrorCode.NoRoomInProvince, "There is no room in this province.");
    }

    private static void CheckAllied(Call call, City city, int x, int y)
    {
        if (city.CastleLevel > BagRealm.AlliedTeleportLevel)
            throw new Refusal(Constant.ErrorCode.CastleTooHigh, string.Create(CultureInfo.InvariantCulture, $"Only castles up to level {BagRealm.AlliedTeleportLevel} move so."));
        // Band 0 means none and must be refused first, or two rulers without a band would pass as
        // allies. The player's own cities nearby don't count.
        var band = Bands.Of(call.Turn, call.Player.Id).Band;
        if (band == 0 || !Land
            .Around(x, y, Near)
            .Any(place => Land.At(call.Turn, place.X, place.Y) is { Kind: Constant.TileType.CITY, Ruler: > 0 } spot
                && spot.Ruler != call.Player.Id
                && Bands.Of(call.Turn, spot.Ruler).Band == band))
            throw new Refusal(Constant.ErrorCode.NoAlliesThere, "None of your allies lives near there.");
    }
}
