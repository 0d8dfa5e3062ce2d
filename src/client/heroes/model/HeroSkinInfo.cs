namespace Highmarch.Client;

/// <summary>A look that a hero can have. Look 0 is his own, without a row in the table and without a skill.</summary>
public sealed class HeroSkinInfo(int skinId, bool isUnlock, long playerHeroId, DataTable.HeroSkin? heroSkin, HeroSkinSkill? heroSkinSkill)
{
    private bool isUnlock = isUnlock;

    public int SkinId { get; set; } = skinId;
    public long PlayerHeroId { get; set; } = playerHeroId;
    public DataTable.HeroSkin? HeroSkin { get; set; } = heroSkin;
    public HeroSkinSkill? HeroSkinSkill { get; set; } = heroSkinSkill;

    /// <summary>The player has it.</summary>
    public bool IsUnlock
    {
        get => isUnlock;
        set
        {
            isUnlock = value;
            HeroSkinSkill?.IsHave = value;
        }
    }
}
