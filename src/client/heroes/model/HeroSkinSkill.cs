namespace Highmarch.Client;

/// <summary>What a hero can do in one of his skins. Its type is the effect itself.</summary>
public sealed class HeroSkinSkill : HeroSkill
{
    public HeroSkinSkill(int type, int level, DataTable.HeroSkin heroSkin, bool isHave, long playerHeroId) : base(type, level)
    {
        (HeroSkin, IsHave, PlayerHeroId) = (heroSkin, isHave, playerHeroId);
        SkinRefreshEffectParam();
    }

    public DataTable.HeroSkin HeroSkin { get; set; }
    /// <summary>The player has the skin: then its skill is in force.</summary>
    public bool IsHave { get => Actived; set => Actived = value; }
    public long PlayerHeroId { get; set; }
    /// <summary>Empty while the hero is not the player's.</summary>
    public List<float> SkinEffectParam { get; } = [];

    public void SkinRefreshEffectParam()
    {
        if (HeroManager.Instance.GetHeroInfo(PlayerHeroId) is not { } hero) return;
        SkinEffectParam.Clear();
        SkinEffectParam.Add(HeroRules.Value(HeroSkin.SKILL_VALUE, Type, hero.Strength));
    }
}
