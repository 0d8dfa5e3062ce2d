/*
 * Develops the knights and heroes of the home city with the items that the ruler holds. Teach is
 * the way in: it fills the posts, gives lessons to the best knight without one, dresses him, works
 * on his gear, and then turns to the heroes. Champion ties the knights' part together, since
 * lessons, gear and anvil all serve the knight it returns. Knights, Champion and Worn are read
 * anew at each use, so they follow what earlier requests have changed. Most loops end when the
 * items run out or a request is refused.
 */
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// Knights and heroes: they learn, rise, and wear what he finds.
internal sealed partial class LongLife
{
    /// <summary>
    /// As many knights as this are kept free of posts before any post but that of Construction is
    /// filled.
    /// </summary>
    private const int Room = 3;

    /// <summary>
    /// Knights of the home city who are not locked, the highest level first. Champion takes the
    /// first and Appoint the last, so both depend on this order.
    /// </summary>
    private List<HashObject> Knights => [.. Ruler.Seed.Children("knights", Home.Key).Select(knight => knight.Value).Where(knight => knight.Int("knightLocked") != 1).OrderByDescending(knight => knight.Int("knightLevel"))];

    private void Teach()
    {
        // Posts go first, because a knight with a post can't be the Champion: lessons given before
        // might go to one who then takes a post.
        Appoint();
        // The first one leads all marches that matter.
        foreach (var (lesson, _) in ItemWorth.Lessons.OrderByDescending(lesson => lesson.Value))
            while (Ruler.Items(lesson) > 0 && Champion is { } pupil && game.Send("experienceKnight.php", ("iid", lesson), ("cid", Home.Id), ("kid", pupil.Int("knightId")), ("g", 0))) { }
        // Dressing comes before the anvil, since Forge works on the pieces that he wears at that
        // moment.
        Dress();
        Forge();
        if (Ruler.Level() >= 3) TeachHeroes();
    }

    /// <summary>
    /// Null when there is no knight, or when each has a post; callers then do nothing for knights.
    /// </summary>
    private HashObject? Champion => Knights.FirstOrDefault(knight => KnightPosts.Of(Ruler.Seed, Home.Key, knight.Int("knightId")) == 0);

    /// <summary>Those who don't lead take the posts.</summary>
    private void Appoint()
    {
        // The free knight of the lowest level takes the post, which spares the Champion. With five
        // free knights Construction and Academic are filled, and the other two posts stay empty,
        // as three are left. Construction is content with fewer, but needs a second knight in the
        // city, so that a single one can still march.
        foreach (var post in (int[])[KnightPosts.Construction, KnightPosts.Academic, KnightPosts.Praetorian, KnightPosts.Urban])
            if (KnightPosts.Holder(Ruler.Seed, Home.Key, post) == 0 && Knights.Where(knight => KnightPosts.IsFree(Ruler.Seed, Home.Key, knight)).ToList() is { } free && (free.Count > Room || free.Count > 0 && post == KnightPosts.Construction && Knights.Count > 1))
                game.Send("assignknight.php", ("cid", Home.Id), ("kid", free[^1].Int("knightId")), ("pos", post));
    }

    /// <summary>
    /// Tells whether count more pieces fit in, but may also act: if they don't, it uses up spare
    /// ones to make room. It returns false even then, so a chest of gear waits for a later call.
    /// </summary>
    private bool HasRoomForGear(int count)
    {
        if (Home.Level(Constant.Building.BLACKSMITH) == 0) return false;
        var (room, spare) = game.Ask(turn =>
        {
            var store = GearStore.Of(turn, turn.Player(Ruler.Id)!);
            var all = store.List.Children().Select(entry => entry.Value).ToList();
            // Pieces with status 0 are the spare ones, sorted with the lowest r and then the
            // lowest te first, so that the least is lost.
            return (store.Room - all.Count, all.Where(piece => piece.Int("status") == 0).OrderBy(piece => piece.Int("r")).ThenBy(piece => piece.Int("te")).Select(piece => piece.Int("uid")).ToList());
        });
        // From here on there is too little room. Up to ten spare pieces are offered to each worn
        // one in turn, until one request is accepted.
        if (room >= count) return true;
        // The worst pieces teach the best one.
        if (Worn is { Count: > 0 } worn) foreach (var piece in worn) if (game.Send("knightGearUnlockSkill.php", ("uniqId", piece), ("uniqIdList", string.Join(',', spare.Take(10))))) return false;
        return false;
    }

    private List<int> Worn => Champion is { } knight ? game.Ask(turn => GearStore.Of(turn, turn.Player(Ruler.Id)!).WornBy(knight.Int("knightId")).Select(piece => piece.Int("uid")).ToList()) : [];

    /// <summary>Of each kind the piece of the highest set that his knight may wear: the anvil soon makes it better than an old one.</summary>
    private void Dress()
    {
        // His gear is changed only while he is idle.
        if (Champion is not { } knight || knight.Int("knightStatus") != Constant.GeneralStatus.IDLE) return;
        var (best, isNew) = game.Ask(turn =>
        {
            var (store, table) = (GearStore.Of(turn, turn.Player(Ruler.Id)!), turn.Realm.Tables.Get<GDS_Gear>());
            // Spare pieces compete with those that he wears already, but not with another
            // knight's. For each kind t the highest gid % 1_000_000 wins, so 1_000_005 beats
            // 3_000_004; the sum of at, hp and cl decides between equal ones.
            var chosen = store.List.Children().Select(entry => entry.Value).Where(piece => piece.Int("status") == 0 || piece.Int("knight") == knight.Int("knightId"))
                .Where(piece => _Global.INT32(table.GetReq(piece.Int("gid")).Split('*')[0][2..]) <= knight.Int("knightLevel"))
                .GroupBy(piece => piece.Int("t")).Select(kind => kind.MaxBy(piece => (piece.Int("gid") % 1_000_000, piece.Int("at") + piece.Int("hp") + piece.Int("cl")))!).ToList();
            // If no chosen piece is spare, he wears them all already and no request is needed.
            // Otherwise the whole choice is sent, also the pieces that he keeps.
            return (chosen.Select(piece => ("p" + Text(piece.Int("t")), (object)piece.Int("uid"))).ToList(), chosen.Exists(piece => piece.Int("status") == 0));
        });
        if (isNew) game.Send("knightGearSave.php", [("knight", knight.Int("knightId")), .. best]);
    }

    /// <summary>The highest set of which he wears three pieces.</summary>
    private int Set => Champion is not { } knight ? 0 : game.Ask(turn => GearStore.Of(turn, turn.Player(Ruler.Id)!).WornBy(knight.Int("knightId"))
        .GroupBy(piece => piece.Int("gid") % 1_000_000).Where(set => set.Count() >= 3).Select(set => set.Key).DefaultIfEmpty().Max());

    /// <summary>What he has used up at the anvil.</summary>
    private long hammersUsed, charcoalUsed;

    /// <summary>
    /// Needs a blacksmith of level 4, and gives each worn piece at most ten blows a call.
    /// </summary>
    private void Forge()
    {
        if (Home.Level(Constant.Building.BLACKSMITH) < 4) return;
        foreach (var piece in Worn)
            for (var blows = 0; blows < 10; blows++)
            {
                var (hammer, coal) = game.Ask(turn =>
                {
                    var record = GearStore.Of(turn, turn.Player(Ruler.Id)!).Need(piece);
                    // The row of the next level tells what a blow costs. Without such a row, or
                    // with too little of its base item, the default (0, 0) is returned, and hammer
                    // 0 ends the work on this piece.
                    var row = turn.Realm.Tables.Get<GDS_GearLevelUp>().GetArmLevelData(record.Int("gid"), record.Int("cl") + 1);
                    if (row == null || row.BaseItem > 0 && Ruler.Items(row.BaseItem) < row.BaseItemCount) return default;
                    return (row.item.Split('*').Select(item => _Global.INT32(item)).LastOrDefault(item => Ruler.Items(item) > 0), row.BaseItem > 0 ? row.BaseItemCount : 0);
                });
                // The counters below go up after an accepted blow only, so refused ones don't
                // spoil the tally of hammers and charcoal.
                if (hammer == 0 || !game.Send("gearStrengthen.php", ("uniqId", piece), ("hammerItemId", hammer), ("gems", 0))) break;
                (hammersUsed, charcoalUsed) = (hammersUsed + 1, charcoalUsed + coal);
            }
    }

    private void TeachHeroes()
    {
        game.Send("heroHouseList.php", new PBMsgReqHeroHouseList { cid = Home.Id });
        // One summons of each number from 20501 to 20560 is used in a call.
        foreach (var summons in Enumerable.Range(20501, 60).Where(item => Ruler.Items(item) > 0)) game.Send("addHero.php", new PBMsgReqAddHero { iid = summons });
        // Read after the summons, so that heroes who have just come are in the list.
        var heroes = game.Ask(turn => Heroes.All(turn.Realm.Tables, turn.Player(Ruler.Id)!).ToList());
        // Each number in UNLOCK_SLOT_ that is not above his level opens one place: with "1*5*10" a
        // ruler of level 6 has two. An empty place goes to the hero with the highest ID who is won
        // and has no city yet.
        for (var place = 1; place <= game.Tables.Get<GDS_HeroCommon>().GetItemById(1)!.UNLOCK_SLOT_.Split('*').Count(level => _Global.INT32(level) <= Ruler.Level()); place++)
            if (heroes.TrueForAll(hero => hero.Place != place) && heroes.Where(hero => hero is { IsStranger: false, City: 0 }).MaxBy(hero => hero.Row.ID) is { } guest)
                game.Send("assignHero.php", new PBMsgReqAssignHero { cid = Home.Id, hid = guest.Id, sid = place });
        // Strangers are won first; then the best one rises.
        foreach (var hero in heroes.OrderByDescending(hero => hero.IsStranger).ThenByDescending(hero => hero.Level)) Raise(hero);
    }

    private void Raise(Hero hero)
    {
        // A hero who is awake takes just the gifts 31006 to 31008; the steps below are for the
        // others.
        if (hero.IsAwake)
        {
            foreach (var gift in Enumerable.Range(31006, 3).Where(gift => Ruler.Items(gift) > 0))
                game.Send("boostHeroAwake.php", ("hid", hero.Id), ("iid", gift), ("utimes", Math.Min(AtOnce, Ruler.Items(gift))));
            return;
        }
        // Each round gives gifts up to the cap, then tries to awaken him, then to elevate him,
        // which can make room for more gifts. Eight rounds are the limit.
        for (var steps = 0; steps < 8; steps++)
        {
            // A cap of 0 sets no limit here, and a stranger gets gifts until he has enough. Gifts
            // are tried in the order of the list: at level 45 the lessons start with 34003, as 45
            // / 20 = 2 are skipped.
            while (!(hero.Cap > 0 && hero.Level >= hero.Cap) && !(hero.IsStranger && hero.HasEnough)
                && Gifts(hero).FirstOrDefault(gift => Ruler.Items(gift) > 0) is > 0 and var gift && game.Send("boostHero.php", new PBMsgReqBoostHero { hid = hero.Id, iid = gift, utimes = 1 })) { }
            // Once awakened he is done for this call, skills included. If the request is refused,
            // he may still be elevated.
            if (!hero.IsStranger && hero.Level >= hero.Row.AWAKELV && game.Send("heroAwake.php", ("userHeroId", hero.Id))) return;
            // Elevation needs a hero who is won, stands exactly at his cap, and for whose present
            // stage all items are there.
            if (hero.IsStranger || hero.Level != hero.Cap || !HasAll(Cells.Entry(hero.Row.REQUIREMENTS, '*', hero.Elevate).ToString())) break;
            if (!game.Send("heroElevate.php", new PBMsgReqElevateHero { hid = hero.Id })) break;
        }
        if (hero.IsStranger || hero.City == 0) return;
        // The numbers are copied first, since learning changes the skills that they come from.
        // Each skill is raised as far as it goes before the next, so the first ones have first
        // call on the items.
        foreach (var skill in hero.Skills.Concat(hero.Fates).Select(skill => skill.Id).ToList())
            while (CanLearn(hero, skill) && game.Send("heroSkillLevelUp.php", new PBMsgReqHeroSkillLevelUp { hid = hero.Id, sid = skill })) { }
    }

    /// <summary>His keepsakes, a lesson that he can still learn from, and what any hero likes. Nobody takes a lesson who learns as fast from gifts.</summary>
    private static IEnumerable<int> Gifts(Hero hero) =>
        [30000 + hero.Type * 10 + 4, .. hero is { IsStranger: false, Level: >= 10 } ? Enumerable.Range(34001, 4).Skip(hero.Level / 20) : [], 31005, 31004, 31003, 31002, 31001, 31000];

    private bool CanLearn(Hero hero, int skill)
    {
        var level = hero.SkillLevel(skill) + 1;
        // Before the first elevation a skill may reach level 1; after it the entry Elevate - 1
        // sets the limit, so Elevate 2 reads entry 1.
        var most = hero.Elevate == 0 ? 1 : Cells.Int(Cells.Entry(hero.Row.MAXSKILLLEVELS, '*', hero.Elevate - 1));
        return game.Tables.Get<GDS_HeroSkillLevel>().GetItemById(skill, level) is { } step && level <= most && hero.Level >= _Global.INT32(step.REQUIREHEROLV) && hero.March == 0
            && HasAll(step.REQUIREMENTS);
    }

    /// <summary>
    /// Takes pairs of item and number, and fails at the first one of which he has too few. Without
    /// any pair nothing is needed, and the answer is true.
    /// </summary>
    private bool HasAll(string needs)
    {
        foreach (var need in Cells.Pairs(needs, ':'))
            if (Ruler.Items(Cells.Int(need.Key)) < need.Number) return false;
        return true;
    }
}
