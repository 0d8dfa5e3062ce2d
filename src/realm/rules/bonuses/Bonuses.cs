namespace Highmarch.Realm;

/// <summary>What a ruler's studies, people and things do for a city now. The rules that client and realm share put it together; here stand the realm's answers to them.</summary>
/// <remarks>The files beside this one tell what only the realm asks for.</remarks>
internal sealed partial class Bonuses(Tables tables, City city, long now) : ICitySources
{
    /// <summary>The bonuses of the player's first city, for what is the same in all of them.</summary>
    public static Bonuses Of(Tables tables, Player player, long now) => new(tables, new City(player, player.Cities.First()), now);

    public HashObject Seed { get; } = city.Player.Seed;
    public int CityId => city.Id;
    public long Now => now;
    public bool HasRanks => SharedSeed.VipOpened != 0;

    public T Table<T>() where T : NewGDS, new() => tables.Get<T>();

    public int TechnologyValue(in TechnologyEffect effect) => TechnologyRules.Value(tables.Get<GDS_Technology>(), Seed, effect);

    public float Residents(HeroSkillAffectedProperty property, bool inFirstCity) =>
        Heroes.Ratio(tables, inFirstCity ? new City(city.Player, city.Player.Cities.First()) : city, property);

    public float Leaders(IReadOnlyCollection<long> heroes, HeroSkillAffectedProperty property) =>
        Heroes.Ratio(tables, city.Player, heroes, property);

    public (float Speed, float Load) Flames(IReadOnlyCollection<long> heroes)
    {
        var help = FlameHelp.Of(tables, city.Player, heroes);
        return ((float)help.Speed, (float)help.Load);
    }

    public BuffValue Boost(BuffTarget target, BuffSubtarget what) => BandBoosts.Sum(tables, city.Player, now, target, what);

    public int Look(SkinTarget target) => Skins.Percent(tables, city, target);
}
