namespace Highmarch.Rules;

/// <summary>The skins of the heroes.</summary>
public sealed class GDS_HeroSkin : GDS_Table<DataTable.HeroSkin>
{
    /// <summary>The skins of each hero in table order; only to be read.</summary>
    public Dictionary<int, List<DataTable.HeroSkin>> heroSkin_Diction { get; private set; } = [];

    /// <summary>The hero's skins, null when there are none.</summary>
    public List<DataTable.HeroSkin>? GetHeroSKinLst(int heroId) => heroSkin_Diction.GetValueOrDefault(heroId);

    protected override void AfterLoad() =>
        heroSkin_Diction = Rows.GroupBy(row => row.HERO_ID).ToDictionary(skins => skins.Key, skins => skins.ToList());
}
