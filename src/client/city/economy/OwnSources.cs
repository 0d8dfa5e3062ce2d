using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What strengthens the current city, as the client's managers know it.</summary>
// PERF: fields and clocks ask each second and while screens draw, so one object serves them all, and nothing is allocated.
public sealed class OwnSources : ICitySources
{
    private readonly int city;

    public OwnSources() { }
    private OwnSources(int city) => this.city = city;

    public static OwnSources Here => Stage.Current.One<OwnSources>();

    /// <summary>What strengthens that city: its own buildings and knights. Heroes and looks stay those of the current one.</summary>
    public static OwnSources Of(int city) => city == Here.CityId ? Here : new(city);

    public HashObject Seed => GameMain.Instance.getSeed();
    public int CityId => city == 0 ? GameMain.Instance.getCurCityId() : city;
    public long Now => GameMain.unixtime;
    public bool HasRanks => GameMain.Instance.IsVipOpened();

    public T? Table<T>() where T : NewGDS, new() => GameMain.GdsManager.GetGds<T>();

    public int TechnologyValue(in TechnologyEffect effect) => Technology.Instance.Value(effect);

    public float Residents(HeroSkillAffectedProperty property, bool inFirstCity) =>
        HeroManager.Instance.GetHeroSkillAffectedRatio(inFirstCity ? 0 : GameMain.Instance.getCurCityOrder() - 1, property);

    public float Leaders(IReadOnlyCollection<long> heroes, HeroSkillAffectedProperty property) => HeroManager.Instance.GetHeroSkillAffectedRatioLong([.. heroes], property);

    public (float Speed, float Load) Flames(IReadOnlyCollection<long> heroes)
    {
        var awake = heroes.Select(HeroManager.Instance.GetHeroInfo).Where(hero => hero is { isAwake: true }).ToList();
        return (awake.Sum(hero => hero!.FlameSpeed), awake.Sum(hero => hero!.FlameLoad));
    }

    public BuffValue Boost(BuffTarget target, BuffSubtarget what) => GameMain.PlayerBuffs.HomeRunningBuffs.GetRunningBuffsValueBy(BuffScene.Home, target, what);

    public int Look(SkinTarget target) => SkinBoosts.Percent(target);
}
