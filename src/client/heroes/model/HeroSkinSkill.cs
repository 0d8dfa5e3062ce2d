namespace Highmarch.Client;

/// <summary>What a hero can do in one of his skins. Its type is the effect itself.</summary>
public sealed class HeroSkinSkill : HeroSkill
{
    private readonly List<float> values = [];

    public HeroSkinSkill(int type, int level, DataTable.HeroSkin heroSkin, bool isHave, long playerHeroId) : base(type, level) =>
        (HeroSkin, IsHave, PlayerHeroId) = (heroSkin, isHave, playerHeroId);

    public DataTable.HeroSkin HeroSkin { get; set; }
    public long PlayerHeroId { get; set; }

    /// <summary>The player has the skin: then its skill is in force.</summary>
    public bool IsHave { get => Actived; set => Actived = value; }

    /// <summary>What the dress gives to the hero as he is now. Empty while he is not the player's.</summary>
    public List<float> SkinEffectParam
    {
        get
        {
            SkinRefreshEffectParam();
            return values;
        }
    }

    public string SkinName => Datas.getArString(HeroSkin.SKIN_SKILL_STRING);
    public string SkinDescription => Described(HeroSkin.SKIN_SKILL_DESC_STRING, SkinEffectParam);
    public bool SkinShowTips => HeroSkin.TIPS == 1;

    /// <summary>Which of the hero's values make the dress's skill stronger: his level, his attack, his health, his load.</summary>
    public bool SkinAffectByLevel => IsFedBy(HeroSkin.SKILL_VALUE, 1);
    public bool SkinAffectByAttack => IsFedBy(HeroSkin.SKILL_VALUE, 2);
    public bool SkinAffectByHealth => IsFedBy(HeroSkin.SKILL_VALUE, 3);
    public bool SkinAffectByLoad => IsFedBy(HeroSkin.SKILL_VALUE, 4);

    public void SkinRefreshEffectParam()
    {
        if (HeroManager.Instance.GetHeroInfo(PlayerHeroId) is not { } hero) return;
        values.Clear();
        values.Add(HeroRules.Value(HeroSkin.SKILL_VALUE, Type, hero.Strength));
    }
}
