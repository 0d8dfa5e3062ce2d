using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>Heroes who go with an army: those who live in its city, are awake and lead no other.</summary>
internal static class MarchHeroes
{
    private const string Kept = "heroes", Leads = "march";
    private const int Most = 20;
    /// <summary>So much of a hero's strength makes his army twice as strong.</summary>
    private const double Doubles = 2000;

    public static List<long> Take(Call call, City city, int march)
    {
        var heroes = new List<long>();
        foreach (var id in call.Form.List("userHeroIds", Most + 1).Distinct())
        {
            if (city.Player.Own.At(Kept, Marches.Text(id)) is not { } hero || hero.Int("city") != city.Id || hero.Int("stranger") == 1 || hero.Long(Leads) != 0 || hero.Long("wakes") > call.Now)
                throw new Refusal(Refusal.NotNow, "This hero can't go.");
            hero.Set(march, Leads);
            heroes.Add(id);
        }
        return heroes;
    }

    /// <summary>They are at home again.</summary>
    public static void Return(Player player, int march)
    {
        foreach (var (_, hero) in player.Own.Children(Kept))
            if (hero.Long(Leads) == march) hero.Set(0, Leads);
    }

    /// <summary>What they add, as ratios.</summary>
    public static (double Attack, double Life) Help(Tables tables, Player player, IReadOnlyList<long> heroes)
    {
        var (attack, life) = (0.0, 0.0);
        foreach (var id in heroes)
            if (tables.Get<GDS_HeroLevel>().GetItemById(ReportLeaders.TypeOf(id), Math.Max(1, player.Own.Int(Kept, ReportForm.Text(id), "level"))) is { } strength)
                (attack, life) = (attack + strength.ATTACK / Doubles, life + strength.LIFE / Doubles);
        return (attack, life);
    }
}
