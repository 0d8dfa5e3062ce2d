namespace Highmarch.Client;

// The looks that he has and could have.
public sealed partial class HeroInfo
{
    private readonly List<HeroSkinInfo> skins = [];
    /// <summary>The looks that he has, until the table is there that tells of them.</summary>
    private int[]? untold;

    /// <summary>The hero's looks, sorted by their ids.</summary>
    public List<HeroSkinInfo> SkinInfo
    {
        get
        {
            if (untold is { } owned && GameMain.GdsManager.GetGds<GDS_HeroSkin>() is { heroSkin_Diction.Count: > 0 })
            {
                untold = null;
                Fill(owned);
            }
            return skins;
        }
    }

    /// <summary>True when the hero has no looks to choose from.</summary>
    public bool IsHeroSkin => SkinInfo.Count == 0;

    public HeroSkinInfo? GetHeroSkinInfo(int heroSkinId) => SkinInfo.Find(skin => skin.SkinId == heroSkinId);
    public DataTable.HeroSkin? GetHeroSkin(int heroSkinId) => GameMain.GdsManager.GetGds<GDS_HeroSkin>()?.GetItemById(heroSkinId);
    public List<DataTable.HeroSkin>? GetHeroSkinLst(int heroId) => GameMain.GdsManager.GetGds<GDS_HeroSkin>()?.GetHeroSKinLst(heroId);

    public List<HeroSkinSkill> GetHeroSkinSkillLst() => [.. SkinInfo.Select(skin => skin.HeroSkinSkill).OfType<HeroSkinSkill>()];

    public void UpdateHeroSkinInfo(int heroSkinId) => GetHeroSkinInfo(heroSkinId)?.IsUnlock = true;

    /// <summary>Begins the list anew: his own look, those that the player has, and the others of his type. Ids that no table knows are left out.</summary>
    internal void ListSkins(IEnumerable<int> owned)
    {
        untold = [.. owned];
        skins.Clear();
    }

    private void Fill(int[] owned)
    {
        var others = GetHeroSkinLst(Type) ?? [];
        if (others.Count > 0) skins.Add(new(0, true, Id, null, null));
        var mine = owned.Distinct().Select(GetHeroSkin).OfType<DataTable.HeroSkin>().ToList();
        foreach (var skin in mine) Add(skin, true);
        foreach (var skin in others.Except(mine)) Add(skin, false);
        skins.Sort((a, b) => a.SkinId.CompareTo(b.SkinId));
    }

    private void Add(DataTable.HeroSkin skin, bool own) =>
        skins.Add(new(skin.SKIN_ID, own, Id, skin, new(Cells.Int(skin.SKILL_EFFECT), 0, skin, own, Id)));
}
