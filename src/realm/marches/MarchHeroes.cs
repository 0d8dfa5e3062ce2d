namespace Highmarch.Realm;

/// <summary>Heroes who go with an army: those who live in its city, are awake and lead no other.</summary>
internal static class MarchHeroes
{
    private const string Kept = "heroes", Leads = "march";
    /// <summary>The part of the news that names who is at home and awake.</summary>
    public const string Idle = "updateIdealHero";
    private const int Most = 20;
    /// <summary>How much strength of a hero's makes his army twice as strong.</summary>
    private const double Doubles = 2000;
    /// <summary>No army makes its enemies weaker than this share.</summary>
    private const double MostOnFoes = 0.5;

    public static List<long> Take(Call call, City city, int march) => Take(call.Now, city, march, call.Form.List("userHeroIds", Most + 1).Select(id => (long)id));

    public static List<long> Take(long now, City city, int march, IEnumerable<long> chosen)
    {
        var heroes = new List<long>();
        foreach (var id in chosen.Distinct())
        {
            if (city.Player.Own.At(Kept, id.ToString(System.Globalization.CultureInfo.InvariantCulture)) is not { } hero
                || hero.Int("city") != city.Id
                || hero.Int("stranger") == 1
                || hero.Long(Leads) != 0
                || hero.Long("wakes") > now)
                throw new Refusal(Refusal.NotNow, "This hero can't go.");
            hero.Set(march, Leads);
            heroes.Add(id);
        }
        News.Forget(city.Player, Idle);     // he may be home and awake again before the client asks for news
        return heroes;
    }

    /// <summary>For how many more troops the flames of all heroes in the city make room: who rests counts, and whoever stays.</summary>
    public static long Room(Tables tables, City city, long now) => FlameHelp.Of(tables, city.Player,
        Heroes.In(tables, city.Player, city.Id).Where(hero => hero.Status(now) is HeroStatus.Assigned or HeroStatus.Sleeping).Select(hero => hero.Id)).Room;

    /// <summary>Who lives in the city, is there, and doesn't rest.</summary>
    public static IEnumerable<Hero> AtHome(Tables tables, City city, long now) =>
        Heroes.In(tables, city.Player, city.Id).Where(hero => hero.Status(now) == HeroStatus.Assigned);

    /// <summary>Brings a march's heroes home, where they rest.</summary>
    public static void Return(Turn turn, Player player, int march)
    {
        foreach (var hero in Heroes.All(turn.Realm.Tables, player).Where(hero => hero.March == march))
        {
            hero.March = 0;
            hero.Sleep(turn.Now, Bonuses.Of(turn.Realm.Tables, player, turn.Now).Sleep(hero.Row.MARCH_SLEEP_TIME));
        }
    }

    /// <summary>The heroes who rest in the city, with the seconds that are left: clients learn from it who has come home.</summary>
    public static HashObject? Resting(Turn turn, City city)
    {
        var sleepers = Heroes.In(turn.Realm.Tables, city.Player, city.Id).Where(hero => hero.Status(turn.Now) == HeroStatus.Sleeping).ToList();
        return sleepers.Count == 0
            ? null
            : Tree.List(sleepers.Select(hero => Tree.Of(("userHeroId", hero.Id), ("sleepExpireTime", hero.SleepLeft(turn.Now)), ("totalSleepTime", hero.SleepTotal))));
    }

    /// <summary>Who can leave at once. A client that heard nothing while a hero came home and rested learns it from here.</summary>
    public static HashObject Awake(Call call) =>
        Tree.List(Heroes.All(call.Realm.Tables, call.Player).Where(hero => hero.Status(call.Now) == HeroStatus.Assigned).Select(hero => hero.Id));

    /// <summary>What each of these heroes can do to bring fallen troops home.</summary>
    public static IReadOnlyList<Rescuer> Rescuers(Tables tables, Player player, IReadOnlyList<long> heroes) =>
    [
        .. from hero in heroes.Select(id => Heroes.Find(tables, player, id)).OfType<Hero>()
           from skill in hero.Skills
           where skill.IsActive && skill.Row.EFFECT == HeroRescue.Effect
           let saved = Enumerable.Range(1, HeroRescue.Tiers).Select(tier => HeroRescue.Saved(skill.Id, skill.Level, hero.Row.TROOP_TYPE, hero.Strength, tier))
           select new Rescuer(hero.Id, skill.Id, [.. saved]),
    ];

    /// <summary>By how many per cent so much attack or health of heroes makes their army stronger.</summary>
    public static long Percent(long strength) => (long)(100 * strength / Doubles);

    /// <summary>An army with all that its heroes do for it: by their strength, their relics and their flames, and by whom they bring home.</summary>
    public static Contender Lead(Tables tables, Player player, Contender army)
    {
        var heroes = army.Party.Heroes;
        var (help, led) = (Help(tables, player, heroes), FlameHelp.Of(tables, player, heroes).Strengthen(army));
        led = led with
        {
            Attack = led.Attack + help.Attack, Life = led.Life + help.Life, FoesAttack = led.FoesAttack + help.FoesAttack, FoesLife = led.FoesLife + help.FoesLife,
            Rescuers = Rescuers(tables, player, heroes),
        };
        return led with { ByHeroes = (led.Attack - army.Attack, led.Life - army.Life, led.FoesAttack - army.FoesAttack, led.FoesLife - army.FoesLife) };
    }

    /// <summary>What they add, as ratios; the last two make enemies weaker.</summary>
    private static (double Attack, double Life, double FoesAttack, double FoesLife) Help(Tables tables, Player player, IReadOnlyList<long> heroes)
    {
        var (attack, life, foesAttack, foesLife) = (0.0, 0.0, 0.0, 0.0);
        foreach (var hero in heroes.Select(id => Heroes.Find(tables, player, id)).OfType<Hero>())
        {
            var (strength, foes) = (hero.Strength, hero.RelicGains.OnFoes);
            (attack, life) = (attack + strength.Attack / Doubles, life + strength.Health / Doubles);
            (foesAttack, foesLife) = (foesAttack + foes.Attack, foesLife + foes.Life);
        }
        return (attack, life, Math.Min(MostOnFoes, foesAttack), Math.Min(MostOnFoes, foesLife));
    }
}
