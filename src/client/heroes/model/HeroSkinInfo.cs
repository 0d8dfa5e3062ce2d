namespace Highmarch.Client;

/// <summary>A look that a hero can have. Look 0 is his own, without a row in the table and without a skill.</summary>
public sealed class HeroSkinInfo(int skinId, bool isUnlock, long playerHeroId, DataTable.HeroSkin? heroSkin, HeroSkinSkill? heroSkinSkill)
{
    private bool isUnlock = isUnlock;

    public int SkinId { get; set; } = skinId;
    public long PlayerHeroId { get; set; } = playerHeroId;
    public DataTable.HeroSkin? HeroSkin { get; set; } = heroSkin;
    public HeroSkinSkill? HeroSkinSkill { get; set; } = heroSkinSkill;

    public string Name => Datas.getArString(HeroSkin?.SKIN_STRING);
    public string HeadSmall => HeroSkin?.SKIN_HEAD_IMG ?? "";
    /// <summary>Name and text of its skill; nothing for his own look.</summary>
    public string SkillNameDesc => HeroSkinSkill is { } skill ? $"<size=25>{skill.SkinName}</size> : {skill.SkinDescription}" : "";

    /// <summary>The player owns this look.</summary>
    public bool IsUnlock
    {
        get => isUnlock;
        set
        {
            isUnlock = value;
            HeroSkinSkill?.IsHave = value;
        }
    }

    /// <summary>Whether the dress's portrait moves.</summary>
    public bool IsDynamicStateSkin() => HeroSkin?.SKIN_IMG_NUM > 1;
    public int GetSkinIconCount() => HeroSkin?.SKIN_IMG_NUM ?? 1;
}
