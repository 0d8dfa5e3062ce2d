/*
 * Answers the requests that show, light, refresh and lock flames, and the one that spends gifts on
 * an awakened hero's renown. Open ties each request to its handler. A handler that changes
 * something finds its hero through Awakened, checks the place or item, spends what it costs, and
 * only then changes him; the reply is reckoned from the changed record. The checks must stay here,
 * since Flame itself refuses nothing.
 */
namespace Highmarch.Realm;

/// <summary>The flames of awakened heroes: places are lit and drawn anew with items, and let their heroes rise.</summary>
internal sealed class FlameRealm : IArea
{
    private const int MostBuffs = 20, FirstGift = 6;

    public void Open(Endpoints at)
    {
        at.AddStart("grown flame", Grow, demo: true);
        at.Add("getHeroDestinyFlame.php", call => Tree.Of(("heroDestinyFlameDetail", Awakened(call, "userHeroId").Flame.Told(call.Now))));
        // Heroes who are not awakened are left out of the answer, not refused. The troop limit
        // goes out as a whole number, its fraction cut off, while speed and load go out as text.
        at.Add("heroDestinyFlameEffect.php", call => Tree.Of(("destinyEffect", Tree.Of([.. Heroes.All(call.Realm.Tables, call.Player)
            .Where(hero => hero.IsAwake)
            .Select(hero => (_Global.GetString(hero.Id), (object?)Tree.Of(
                ("limit", Tree.Of(("v", (long)hero.Flame.Total(FlameBuff.TroopLimit)))),
                ("speed", Share(hero, FlameBuff.Speed)), ("load", Share(hero, FlameBuff.Load)))))]))));
        at.Add("heroDestinyFlame.php", call => call.Form.Word("action") switch
        {
            "unlockPos" => Light(call),
            "refreshBuff" => Refresh(call),
            "lockBuff" => Lock(call, "lockBuffIds", true),
            "unlockBuff" => Lock(call, "unlockBuffIds", false),
            var action => throw new Refusal(Refusal.BadRequest, $"No flame can do \"{action}\"."),
        });
        at.Add("boostHeroAwake.php", Boost);
    }

    /// <summary>
    /// The invariant culture keeps a point in the fraction, whatever the server's own culture is.
    /// </summary>
    private static HashObject Share(Hero hero, FlameBuff kind) =>
        Tree.Of(("v", hero.Flame.Total(kind).ToString(System.Globalization.CultureInfo.InvariantCulture)));

    /// <summary>Gives a grown ruler a hero whose flame burns already, and all that it takes to light the rest.</summary>
    private static void Grow(Turn turn, Player player)
    {
        var tables = turn.Realm.Tables;
        var hero = Heroes.Knows(player, 304) ? Heroes.All(tables, player).First(hero => hero.Type == 304) : Heroes.Add(tables, player, 304);
        (hero.Elevate, hero.IsAwake) = (3, true);
        // Grow caps the level by Elevate, so the elevation is set before this. The renown that
        // ends the level below AWAKELV is what carries him up to AWAKELV.
        hero.Grow(hero.RenownOf(hero.Row.AWAKELV - 1));
        // Each call lights the place after the last one lit, so a hero without a flame ends with
        // places 1 and 2.
        for (var place = 0; place < 2; place++) hero.Flame.Light();
        foreach (var (item, count) in ((int, int)[])[(6042, 400), (6043, 80), (31006, 40), (31007, 20), (31008, 10)]) player.GiveItem(item, count);
    }

    private static Hero Awakened(Call call, string field) =>
        HeroRealm.Named(call, call.Form.Long(field)) is { IsAwake: true } hero ? hero : throw new Refusal(Refusal.NotNow, "No flame burns in him.");

    private static HashObject Light(Call call)
    {
        var (hero, place) = (Awakened(call, "userHeroId"), call.Form.Int("position"));
        // With two places lit only 3 is accepted, so a request sent twice is refused the second
        // time, before anything is spent.
        if (place != hero.Flame.Lit + 1 || place > FlameRules.Places) throw new Refusal(Refusal.NotNow, "Another place comes next.");
        Take(call, hero.Flame.Row(place).unlockRequireItemDic);
        hero.Flame.Light();
        return Changed(call, hero);
    }

    private static HashObject Refresh(Call call)
    {
        var (hero, place) = (Awakened(call, "userHeroId"), Burning(call));
        // Both are asked before payment: the refreshes left today, and whether the place can still
        // take something new.
        if (!hero.Flame.CanRefresh(call.Now) || !hero.Flame.HasRoom(place))
            throw new Refusal(Refusal.NotNow, "Nothing more can change there today.");
        // The price depends on how many buffs are locked, so it is counted before the redraw.
        Take(call, FlameRules.RefreshCost(hero.Flame.Row(place), hero.Flame.Buffs(place).Count(buff => buff.isLock)));
        hero.Flame.Refresh(place, call.Now);
        return Changed(call, hero);
    }

    private static HashObject Lock(Call call, string field, bool isLocked)
    {
        var (hero, place, buffs) = (Awakened(call, "userHeroId"), Burning(call), call.Form.List(field, MostBuffs));
        // One id that the place lacks refuses the whole request, before any lock changes.
        // Flame.Lock by itself would pass over such an id.
        if (buffs.Any(id => hero.Flame.Buffs(place).All(buff => buff.buffID != id)))
            throw new Refusal(Refusal.Gone, "The place does not give that.");
        hero.Flame.Lock(place, buffs, isLocked);
        return Tree.Of(("heroDestinyFlameDetail", hero.Flame.Told(call.Now)));
    }

    /// <summary>
    /// Places burn without gaps from 1, so comparing with Lit is enough.
    /// </summary>
    private static int Burning(Call call) => call.Form.Int("position") is var place && place >= 1 && place <= Awakened(call, "userHeroId").Flame.Lit
        ? place : throw new Refusal(Refusal.NotNow, "This place does not burn.");

    /// <summary>Gifts for awakened heroes let them rise, as far as the flame reaches.</summary>
    private static HashObject Boost(Call call)
    {
        var (hero, item, times) = (Awakened(call, "hid"), call.Form.Int("iid"), call.Form.Count("utimes", Limits.MostAtOnce));
        if (item is < Constant.Hero.HeroAwakeLevelUpItemFrom or > Constant.Hero.HeroAwakeLevelUpItemTo)
            throw new Refusal(Refusal.BadRequest, "This is no gift for him.");
        // The last digit of the item chooses the entry: an item ending in 6 asks for entry 0, one
        // ending in 8 for entry 2.
        var (levels, worth) = (call.Realm.Tables.Get<GDS_HeroAwakeLevel>(),
            Cells.Int(Cells.Entry(HeroRealm.Common(call.Realm.Tables).AWAKE_RENOWN_VALUE_, '*', item % 10 - FirstGift)));
        var most = levels.Renown(0, hero.MostRisen);
        // All gifts but the last must leave him below the limit, so none is wholly beyond it. With
        // 900 renown, a limit of 1000 and gifts of 100, one passes, but two give 900 + 100 >= 1000
        // and are refused. A single gift of 300 passes and leaves 1200.
        if (worth < 1 || hero.AwakeRenown + worth * (times - 1) >= most) throw new Refusal(Refusal.NotNow, "His flame lets him rise no further.");
        call.Player.SpendItem(item, times);
        // Multiplied as long and held at int.MaxValue, so that the sum cannot wrap to a negative
        // renown.
        hero.AwakeRenown = (int)Math.Min(hero.AwakeRenown + worth * (long)times, int.MaxValue);     // what is too much counts when more of the flame burns
        // Taken after the renown is written, because strength is reckoned from the level that it
        // gives.
        var strength = hero.Strength;
        return Tree.Of(("data", Tree.Of(
            ("itemId", item), ("userHeroId", hero.Id), ("awakeRenown", hero.AwakeRenown),
            ("might", hero.Might), ("attack", strength.Attack), ("hp", strength.Health),
            ("load", strength.Load),
            ("level", hero.Level),
            ("skill",
                Tree.Of([.. hero.Skills.Select(skill => (_Global.GetString(skill.Id), (object?)Tree.Of(("effectId", skill.Row.EFFECT), ("effect", new[] { skill.Value }))))])))));
    }

    /// <summary>
    /// The hero's basics go along because more burning places change his might and may let his
    /// level rise.
    /// </summary>
    private static HashObject Changed(Call call, Hero hero) =>
        Tree.Of(("heroDestinyFlameDetail", hero.Flame.Told(call.Now)), ("heroBasicInfo", HeroTold.Basics(hero)));

    private static void Take(Call call, IEnumerable<KeyValuePair<int, long>> items)
    {
        foreach (var (item, count) in items) call.Player.SpendItem(item, count);
    }
}
