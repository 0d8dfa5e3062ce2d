namespace Highmarch.Rules;

public enum RelicSetType
{
    None,
    /// <summary>Two relics of a set.</summary>
    One_Two_Effect,
    /// <summary>Two relics of one set and two of another.</summary>
    Two_Two_Effect,
    /// <summary>Four of a set, which give its bonus for two as well.</summary>
    One_Foue_Effect,
}

/// <summary>The bonuses for relics of the same set that a hero bears.</summary>
public sealed class HeroRelicSet
{
    /// <summary>The lowest tier whose relics count for a set.</summary>
    public const int LowestTier = 4;

    public RelicSetType setType;
    public int OneSetId, TwoSetId;
    public float OneSetValue, TwoSetValue;

    /// <summary>Finds the sets that relics form. Only relics of the higher tiers count; the set that comes first stands first.</summary>
    public static HeroRelicSet Of(IEnumerable<(int Set, int Tier)> relics, GDS_RelicSet? sets, HeroStrength hero)
    {
        var all = new HeroRelicSet();
        foreach (var set in relics.Where(relic => relic.Tier >= LowestTier).GroupBy(relic => relic.Set))
        {
            var pair = sets?.GetTwoSetValue(set.Key) ?? 0;
            switch (set.Count())
            {
                case 4:
                    (all.setType, all.OneSetId, all.TwoSetId, all.OneSetValue) = (RelicSetType.One_Foue_Effect, set.Key, set.Key, pair);
                    all.TwoSetValue = sets?.GetFourSetValue(set.Key, hero.Level, hero.Attack, hero.Health, hero.Load) ?? 0;
                    break;
                case 3 or 2 when all.OneSetId == 0:
                    (all.setType, all.OneSetId, all.OneSetValue) = (RelicSetType.One_Two_Effect, set.Key, pair);
                    break;
                case 2:
                    (all.setType, all.TwoSetId, all.TwoSetValue) = (RelicSetType.Two_Two_Effect, set.Key, pair);
                    break;
            }
        }
        return all;
    }
}
