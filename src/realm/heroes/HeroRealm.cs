namespace Highmarch.Realm;

/// <summary>
/// The hero houses: who has which heroes, and where they live. A client that is refused here forgets all its heroes and asks anew, so
/// only what an honest one can't ask is refused.
/// </summary>
internal sealed class HeroRealm : IArea
{
    private const int Wildflowers = Constant.ItemId.Wildflowers, FirstGift = 20;

    public void Open(Endpoints at)
    {
        at.AddSeed((_, seed) =>
        {
            foreach (var feature in (string[])["heroOpened", "heroElevateOpened", "heroSkillLVUpOpened"]) seed.Set(1, feature);
        });
        at.AddEnd(Ending.City, (turn, city, _) =>
        {
            foreach (var hero in Heroes.In(turn.Realm.Tables, turn.Player(city / 100)!, city).ToList()) hero.Move(0, 0);
        });
        at.AddSignUp((call, reply) =>       // whose march ended with its city in an older realm
        {
            var player = call.Turn.Player(reply.Int("tvuid"))!;
            foreach (var hero in Heroes.All(call.Realm.Tables, player).Where(hero => hero.March != 0 && Outgoing.Of(player, (int)hero.March) == null))
                hero.March = 0;
        });
        at.AddStart("heroes' flowers", (_, player) => player.GiveItem(Wildflowers, FirstGift));
        at.AddStart("grown heroes", Grow, demo: true);
        at.AddMessage<PBMsgReqHeroHouseList, PBMsgHeroHouseList>("heroHouseList.php", (call, _) => List(call));
        at.AddMessage<PBMsgReqAssignHero, PBMsgAssignHero>("assignHero.php", Assign);
        at.AddMessage<PBMsgReqUnassignHero, PBMsgUnassignHero>("unassignHero.php", Unassign);
        at.Add("speedupSleepingHero.php", call =>
        {
            // Its client takes the hourglass for used when this is granted.
            var hero = Sleeper(call) ?? throw new Refusal(Constant.ErrorCode.HeroIsAwake, "He is awake.");
            hero.SleepLess(Hourglass.Use(call.Player, call.Form.Int("iid")));
            return null;
        });
        at.AddGemFinish(JobKinds.PLAYER_ACTION_HERO, call => Sleeper(call)?.SleepLeft(call.Now), call => Sleeper(call)?.Sleep(call.Now, 0));
    }

    /// <summary>In grown cities somebody stands before each thing that a hero can do next.</summary>
    private static void Grow(Turn turn, Player player)
    {
        var tables = turn.Realm.Tables;
        foreach (var (type, elevate, level) in ((int, int, int)[])[(101, 0, 20), (105, 1, 24), (201, 1, 31), (301, 3, 80)])
        {
            if (Heroes.Knows(player, type)) continue;
            var hero = Heroes.Add(tables, player, type);
            hero.Elevate = elevate;
            hero.Grow(hero.RenownOf(level - 1));
        }
        foreach (var (item, count) in ((int, int)[])
        [
            (31001, 30), (31003, 10), (34001, 5), (34012, 1), (6021, 200), (6022, 40), (6031, 60),
            (6032, 60), (6033, 60), (6041, 40), (970, 10), (20502, 1), (20522, 1)
        ])
            player.GiveItem(item, count);
    }

    public static DataTable.HeroCommon Common(Tables tables) => tables.Get<GDS_HeroCommon>().GetItemById(1)!;

    /// <summary>The hero whom the request names, who is the player's own.</summary>
    public static Hero Named(Call call, long id) =>
        Heroes.Find(call.Realm.Tables, call.Player, id) ?? throw new Refusal(Refusal.Gone, $"There is no hero {id}.");

    /// <summary>The sleeping hero whom the request names; null when he has woken meanwhile.</summary>
    private static Hero? Sleeper(Call call) => Named(call, call.Form.Long("mid")) is var hero && hero.SleepLeft(call.Now) > 0 ? hero : null;

    private static IReadOnlyList<int> Openings(Tables tables) =>
        [.. Common(tables).UNLOCK_SLOT_.Split('*').Select(level => _Global.INT32(level))];

    private static PBMsgHeroHouseList List(Call call)
    {
        var (tables, common) = (call.Realm.Tables, Common(call.Realm.Tables));
        if (call.Player.Level() >= common.PLAYER_LEVEL) Welcome(tables, call.Player, common);
        var levels = Openings(tables);
        var reply = new PBMsgHeroHouseList { heroHouseSlots = common.HERO_HOUSE_SLOTS, opennedSlot = levels.Count(level => level <= call.Player.Level()) };
        reply.unlockSlotDesc.AddRange(levels.Skip(reply.opennedSlot));
        reply.hero.AddRange(Heroes.All(tables, call.Player).Select(hero => HeroTold.Whole(hero, call.Now)));
        return reply;
    }

    /// <summary>One hero comes with the house, and one waits to be befriended.</summary>
    private static void Welcome(Tables tables, Player player, DataTable.HeroCommon common)
    {
        if (!Heroes.Knows(player, common.FIRST_HERO_ID)) Heroes.Add(tables, player, common.FIRST_HERO_ID);
        if (!Heroes.Knows(player, common.FIRST_SUMMON_HERO_ID)) Heroes.Add(tables, player, common.FIRST_SUMMON_HERO_ID, isStranger: true);
    }

    private static PBMsgAssignHero Assign(Call call, PBMsgReqAssignHero request)
    {
        var (hero, city) = (Named(call, request.hid), Own(call, request.cid));
        if (request.sid < 1 || request.sid > Openings(call.Realm.Tables).Count(level => level <= call.Player.Level()))
            throw new Refusal(Refusal.NotNow, "This place is not open.");
        if (hero.Status(call.Now) != HeroStatus.Unassigned) throw new Refusal(Refusal.NotNow, "The hero lives elsewhere.");
        if (Heroes.In(call.Realm.Tables, call.Player, city.Id).Any(other => other.Place == request.sid))
            throw new Refusal(Refusal.NotNow, "Somebody lives there.");
        hero.Move(city.Id, request.sid);
        var reply = new PBMsgAssignHero { cityIndex = city.Order, sid = request.sid, hid = hero.Id };
        reply.hero.AddRange(Touched(call, hero, city.Id).Select(one => HeroTold.Moved(one, call.Now)));
        return reply;
    }

    /// <summary>Lets a hero leave his city. The answer tells of him, too, or no list of the client's would have him any more.</summary>
    private static PBMsgUnassignHero Unassign(Call call, PBMsgReqUnassignHero request)
    {
        var hero = Named(call, request.hid);
        if (hero.City == 0 || hero.Status(call.Now) != HeroStatus.Assigned) throw new Refusal(Refusal.NotNow, "The hero has something to do.");
        var (city, reply) = (hero.City, new PBMsgUnassignHero { cityIndex = hero.CityOrder, sid = hero.Place, hid = hero.Id });
        hero.Move(0, 0);
        reply.hero.AddRange(Touched(call, hero, city).Select(one => PBMessage.FromBytes<PBMsgUnassignHero.PBMsgHero>(HeroTold.Moved(one, call.Now).ToBytes())));
        return reply;
    }

    /// <summary>The heroes whom a hero's move touches: he himself and all in the city, for fates bind those who live together.</summary>
    private static IEnumerable<Hero> Touched(Call call, Hero hero, int city) =>
        Heroes.In(call.Realm.Tables, call.Player, city).Where(other => other.Id != hero.Id).Prepend(hero);

    private static City Own(Call call, long id) => id is > 0 and <= int.MaxValue && call.Player.Cities.Contains((int)id)
        ? call.Player.City((int)id) : throw new Refusal(Refusal.Gone, $"There is no city {id}.");
}
