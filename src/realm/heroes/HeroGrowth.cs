/*
 * Answers the requests by which heroes are won, raised and dressed, and guards items that call a
 * hero or unlock a dress. Open ties each request to its method, which refuses by throwing a
 * Refusal. Boost takes gifts itself and hands lessons and books to Lift; both ways end in the same
 * test whether a stranger is won, and a win lets Befriend bring the next one. Summon, Elevate,
 * Teach and Awaken check first, then spend the items, then change the hero. HeroTold shapes most
 * of the replies.
 */
namespace Highmarch.Realm;

/// <summary>Heroes are won, get gifts, learn, rise beyond their limits, and change their dress.</summary>
internal sealed class HeroGrowth : IArea
{
    /// <summary>
    /// How many types Befriend tries, two apart: with 3 they are first, first + 2 and first + 4.
    /// </summary>
    private const int NextFriends = 3;
    /// <summary>
    /// CalledBy leaves out FirstSummons itself, so summons run from 20501 to 20599. WholeBook is
    /// compared with a lesson's itemType, Unlock and Wear with the type that the client sends to
    /// Dress.
    /// </summary>
    private const int FirstSummons = 20500, LastSummons = 20599, SummonsOfRank = 20, WholeBook = 1, Unlock = 3, Wear = 2;

    public void Open(Endpoints at)
    {
        at.AddMessage<PBMsgReqBoostHero, PBMsgBoostHero>("boostHero.php", Boost);
        at.AddMessage<PBMsgReqAddHero, PBMsgAddHero>("addHero.php", Summon);
        at.AddMessage<PBMsgReqElevateHero, PBMsgHeroElevateResult>("heroElevate.php", Elevate);
        at.AddMessage<PBMsgReqHeroSkillLevelUp, PBMsgHeroSkillLevelUpResult>("heroSkillLevelUp.php", Teach);
        at.Add("heroAwake.php", Awaken);
        at.Add("heroSkin.php", Dress);
    }

    /// <summary>
    /// The item's number decides the way: from HeroLevelUpItemFrom on it is a lesson or book for
    /// Lift, below that a gift. An awakened hero is refused before either.
    /// </summary>
    private static PBMsgBoostHero Boost(Call call, PBMsgReqBoostHero request)
    {
        var (hero, item) = (HeroRealm.Named(call, request.hid), request.iid);
        var times = (int)Given.Count(request.utimesSpecified ? request.utimes : 1, Limits.MostAtOnce, "The number of gifts");
        if (hero.IsAwake) throw new Refusal(Refusal.NotNow, "He wants other gifts now.");
        if (item >= Constant.Hero.HeroLevelUpItemFrom) Lift(call, hero, item, times);
        else
        {
            if (item < Constant.Hero.HeroGiftItemFrom || HeroRules.GiftFor(item) is var whom && whom != hero.Type && whom != HeroRules.ForEverybody)
                throw new Refusal(Refusal.BadRequest, "This is no gift for him.");
            var worth = HeroRules.GiftWorth(HeroRealm.Common(call.Realm.Tables), item, Bonuses.Of(call.Realm.Tables, call.Player, call.Now).Vip);
            if (worth < 1) throw new Refusal(Refusal.BadRequest, "This is no gift.");
            call.Player.SpendItem(item, times);
            // All gifts but the last are given first, so that the next check can tell whether the
            // last is still needed: of 5 gifts, 4 count here. For a single gift this gives 0 and
            // the hero is judged as he stands. The product is a long, and its bound keeps the cast
            // to int from wrapping.
            Give(hero, (int)Math.Min(worth * (times - 1L), int.MaxValue / 2));
            if (hero.HasEnough) throw new Refusal(Refusal.NotNow, "So many gifts are of no use to him.");
            Give(hero, worth);
        }
        var isWon = hero.IsStranger && hero.HasEnough;
        if (isWon)
        {
            // This must come before Grow, for he counts as a friend from here on. Grow(0) adds
            // nothing, but brings his level up to the renown that he gathered as a stranger.
            hero.IsStranger = false;
            hero.Grow(0);
            Befriend(call);
        }
        return HeroTold.Grown(hero, call.Now, item, isWon);
    }

    /// <summary>
    /// A stranger only gathers renown and his level stays; a friend's level grows with it through
    /// Grow.
    /// </summary>
    private static void Give(Hero hero, int renown)
    {
        if (hero.IsStranger) hero.Renown += renown;
        else hero.Grow(renown);
    }

    /// <summary>Lessons raise by one level each, books to their level at once.</summary>
    private static void Lift(Call call, Hero hero, int item, int times)
    {
        // A lesson's heroType of 0 suits every hero; any other must equal the hundreds of his
        // type, so type 201 needs 2.
        if (call.Realm.Tables.Get<GDS_HeroLevelUpItems>().GetItemById(item) is not { } lesson || lesson.heroType > 0 && lesson.heroType != hero.Type / 100)
            throw new Refusal(Refusal.BadRequest, "He can't learn from this.");
        if (hero.IsStranger) hero.Grow(0);      // to the level at which he would join now
        var to = lesson.itemType == WholeBook ? lesson.levelLimit : hero.Level + times;
        // Refuses more than one book at once, a level above the lesson's limit or his own cap, and
        // a book that would not raise him. A Cap of 0 sets no bound.
        if (lesson.itemType == WholeBook && times > 1 || to > lesson.levelLimit || to <= hero.Level || hero.Cap > 0 && to > hero.Cap)
            throw new Refusal(Refusal.NotNow, "He can't learn more from this.");
        call.Player.SpendItem(item, times);
        // RenownOf(n - 1) is what level n begins with. Two lessons at level 5 lead to 7 and add
        // RenownOf(6) - RenownOf(4), so any surplus above RenownOf(4) is carried along.
        hero.Grow(hero.RenownOf(to - 1) - hero.RenownOf(hero.Level - 1));      // what he has earned on his level stays his
        // A stranger is kept at level 1 while his renown stays raised. If that renown is now
        // enough, Boost wins him and its Grow(0) finds the level again.
        if (hero.IsStranger) hero.Level = 1;
    }

    /// <summary>When a friend is won, the next squire whom the campaign does not give waits: each second one.</summary>
    private static void Befriend(Call call)
    {
        var first = HeroRealm.Common(call.Realm.Tables).FIRST_SUMMON_HERO_ID;
        for (var type = first; type < first + 2 * NextFriends; type += 2)
        {
            // Strangers who still wait have a record too and count as known, so the search goes
            // past them.
            if (Heroes.Knows(call.Player, type)) continue;
            if (call.Realm.Tables.Get<GDS_HeroBasic>().GetItemById(type) != null)
                Heroes.Add(call.Realm.Tables, call.Player, type, isStranger: true);
            // The first unknown type ends the search, whether or not the tables have it: one call
            // adds one stranger at most.
            return;
        }
    }

    /// <summary>Refuses a summons of a hero whom the player knows, and a dress that its hero has: neither serves a second time, and no shop takes them.</summary>
    public static void CheckUse(Call call, int item)
    {
        if (CalledBy(call.Realm.Tables, item) is > 0 and var type && Heroes.Knows(call.Player, type))
            throw new Refusal(Constant.ErrorCode.HeroIsKnown, "This hero is known already.");
        if (Heroes.All(call.Realm.Tables, call.Player).Any(hero => hero.Dresses.Any(dress => dress.ITEM == item)))
            throw new Refusal(Constant.ErrorCode.HasDress, "He has this dress already.");
    }

    /// <summary>Refuses to choose what could never be used: of a summons or a dress one is enough, also when it still lies in the bag.</summary>
    public static void CheckChoice(Call call, int item, long count)
    {
        // What is known or unlocked already is refused whatever the count. The sum below then
        // covers the bag: one held and one chosen make 2, which is too many for a summons or a
        // dress.
        CheckUse(call, item);
        if (call.Player.Items(item) + count > 1
            && (CalledBy(call.Realm.Tables, item) > 0 || call.Realm.Tables.Get<GDS_HeroSkin>().GetItems().Cast<DataTable.HeroSkin>().Any(dress => dress.ITEM == item)))
            throw new Refusal(Constant.ErrorCode.OneIsEnough, $"A second item {item} would be of no use.");
    }

    /// <summary>The kind of hero whom a summons calls, twenty for each rank; 0 for any other item.</summary>
    private static int CalledBy(Tables tables, int item)
    {
        if (item is <= FirstSummons or > LastSummons) return 0;
        var place = item - FirstSummons - 1;
        // Item 20501 has place 0 and calls type 101; 20520 has place 19 and calls 120; 20521 has
        // place 20 and starts the next rank with 201.
        var type = 100 * (place / SummonsOfRank + 1) + place % SummonsOfRank + 1;
        return tables.Get<GDS_HeroBasic>().GetItemById(type) == null ? 0 : type;
    }

    private static PBMsgAddHero Summon(Call call, PBMsgReqAddHero request)
    {
        if (CalledBy(call.Realm.Tables, request.iid) is not (> 0 and var type)) throw new Refusal(Refusal.BadRequest, "This item calls nobody.");
        call.Player.CheckItem(request.iid, 1);
        // Heroes.Add does not look for an older record under the same id, so this check is what
        // keeps a known hero, or a waiting stranger, from being set back to level 1.
        CheckUse(call, request.iid);
        call.Player.SpendItem(request.iid);
        return HeroTold.New(Heroes.Add(call.Realm.Tables, call.Player, type), call.Now);
    }

    private static PBMsgHeroElevateResult Elevate(Call call, PBMsgReqElevateHero request)
    {
        var hero = HeroRealm.Named(call, request.hid);
        // He must stand exactly at his cap, and a RenownOf of 0 for the next level means that
        // there is none to rise to.
        if (hero.IsStranger || hero.Level != hero.Cap || hero.RenownOf(hero.Level + 1) == 0)
            throw new Refusal(Refusal.NotNow, "He has not come to his limit, or can't go beyond it.");
        // The price is the entry for his present Elevate, counted from 0, so it is read before
        // RaiseCap.
        TakeItems(call.Player, Cells.Entry(hero.Row.REQUIREMENTS, '*', hero.Elevate).ToString());
        hero.RaiseCap();
        return new() { heroId = hero.Id, heroElevate = hero.Elevate };
    }

    private static PBMsgHeroSkillLevelUpResult Teach(Call call, PBMsgReqHeroSkillLevelUp request)
    {
        var hero = HeroRealm.Named(call, request.hid);
        if (hero.IsStranger || !hero.Skills.Concat(hero.Fates).Any(skill => skill.Id == request.sid))
            throw new Refusal(Refusal.Gone, "He does not know this.");
        var level = hero.SkillLevel(request.sid) + 1;
        // Without any elevation skills stay at level 1. After that the list is read one place
        // lower: Elevate 2 takes entry 1.
        var most = hero.Elevate == 0 ? 1 : Cells.Int(Cells.Entry(hero.Row.MAXSKILLLEVELS, '*', hero.Elevate - 1));
        // The table must have a row for this skill at the next level; a missing row means that it
        // goes no higher. A hero on a march can't learn.
        if (call.Realm.Tables
            .Get<GDS_HeroSkillLevel>()
            .GetItemById(request.sid, level) is not { } step || level > most || hero.Level < _Global.INT32(step.REQUIREHEROLV) || hero.March != 0)
            throw new Refusal(Refusal.NotNow, "He can't learn this now.");
        TakeItems(call.Player, step.REQUIREMENTS);
        hero.Learn(request.sid, level);
        return new() { heroId = hero.Id, skillId = request.sid, skillLevel = level };
    }

    private static HashObject Awaken(Call call)
    {
        var hero = HeroRealm.Named(call, call.Form.Long("userHeroId"));
        if (hero.IsStranger || hero.IsAwake || hero.Level < hero.Row.AWAKELV) throw new Refusal(Refusal.NotNow, "He can't be awakened yet.");
        // The cell lists needs parted by semicolons, each as item_count: 5_2;6_1 would take two of
        // item 5 and one of item 6.
        foreach (var need in hero.Row.WAWKEITEM.Split(';').Select(need => need.Split('_')))
            call.Player.SpendItem(_Global.INT32(need[0]), _Global.INT64(need[1]));
        hero.IsAwake = true;
        return Tree.Of(("data", Tree.Of(("userHeroId", hero.Id), ("heroBasicInfo", HeroTold.Basics(hero)))));
    }

    private static HashObject? Dress(Call call)
    {
        var (hero, skin, type) = (HeroRealm.Named(call, call.Form.Long("playerHeroId")), call.Form.Int("skinId"), call.Form.Int("type"));
        var key = skin.ToString(System.Globalization.CultureInfo.InvariantCulture);
        if (type == Wear)
        {
            // Skin 0 needs no unlocking; any other must be among his Skins.
            if (skin != 0 && !hero.Skins.Contains(key)) throw new Refusal(Refusal.NotNow, "He has no such dress.");
            hero.Skin = skin;
            return null;
        }
        var row = call.Realm.Tables.Get<GDS_HeroSkin>().GetItemById(skin);
        // The item that the client names must be the one in the dress's own row, and it is the
        // row's item that is spent.
        if (type != Unlock || row == null || row.HERO_ID != hero.Type || row.ITEM != call.Form.Int("iid"))
            throw new Refusal(Refusal.BadRequest, "There is no such dress for him.");
        // Asking again for a dress that he has costs nothing and just puts it on.
        if (!hero.Skins.Contains(key))
        {
            call.Player.SpendItem(row.ITEM);
            hero.Skins[key] = new(skin);
        }
        hero.Skin = skin;
        return Tree.Of(("result", Tree.Of(("skins", Tree.List(hero.Skins.Select(one => Tree.Of(("skinid", one.Value))))))));
    }

    /// <summary>
    /// Pays what a table cell asks, for Elevate and Teach: in each pair the item stands before the
    /// colon and the number after it.
    /// </summary>
    private static void TakeItems(Player player, string needs)
    {
        var all = Cells.Pairs(needs, ':');
        foreach (var need in all) player.SpendItem(Cells.Int(need.Key), need.Number);
    }
}
