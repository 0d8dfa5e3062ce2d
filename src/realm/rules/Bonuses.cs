using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>What the ruler's studies, technologies, knights and rank do for a city now, in the terms of the rules that client and realm share.</summary>
/// <remarks>Heroes, and the rank of the ruler's alliance in its league, are not reckoned here yet.</remarks>
internal readonly struct Bonuses(Tables tables, City city, long now)
{
    private readonly HashObject seed = city.Player.Seed;

    public ProductionBonus OfProduction(int resource)
    {
        var vip = Opened ? Vip : null;
        var percent = resource switch { City.Gold => vip?.GOLD, City.Food => vip?.FOOD, City.Wood => vip?.WOOD, City.Stone => vip?.STONE, City.Ore => vip?.ORE, _ => 0 };
        return new(0, percent ?? 0, Study(resource), TechnologyEffect.Production(resource) is { } effect ? Technology(effect) : 0);
    }

    public BuildBonus OfBuilding => new(
        Percent(Opened ? Vip?.CONSTRUCT : 0), BuildRules.Politics(seed, city.Key), Study(Constant.Research.CRANES), 0, Percent(Skin(SkinTarget.BuildSpeed)), Technology(TechnologyEffect.BuildingTime), 0);

    public ResearchBonus OfStudies => new(BuildRules.Intelligence(seed, city.Key), Percent(Opened ? Vip?.TECH : 0), Technology(TechnologyEffect.ResearchTime));

    /// <summary>Ranks help here also while they are closed.</summary>
    public TrainBonus OfTraining => new(
        BuildRules.Combat(seed, city.Key), Study(Constant.Research.TACTICS), Technology(TechnologyEffect.TrainingTime), 0, 0, Vip?.TRAIN_SPEED ?? 0);

    /// <summary>Percent that the looks of castle and marches bring.</summary>
    public int Skin(SkinTarget target) => Skins.Percent(tables, city, target);

    /// <summary>A technology's effect as a ratio.</summary>
    public float Technology(in TechnologyEffect effect) => TechnologyRules.Bonus(tables.Get<GDS_Technology>(), seed, effect);

    /// <summary>The same as the table writes it.</summary>
    public int TechnologyValue(in TechnologyEffect effect) => TechnologyRules.Value(tables.Get<GDS_Technology>(), seed, effect);

    /// <summary>What a study adds, as a ratio.</summary>
    public float Study(int line) => ResearchRules.Bonus(line, ResearchRules.Level(seed, line));

    /// <summary>The benefits of the ruler's rank, or of a higher one that he has for a time.</summary>
    public DataTable.Vip? Vip => tables.Get<GDS_Vip>()
        .GetItemById(Math.Max(seed.Int("vip", "vipLevel"), now < seed.Long("vip", "vipBuffExpireTime") ? seed.Int("vip", "vipBuff") : 0));

    /// <summary>While ranks are closed, most of their benefits rest.</summary>
    private static bool Opened => SharedSeed.VipOpened != 0;

    private static float Percent(int? percent) => 0.01f * (percent ?? 0);
}
