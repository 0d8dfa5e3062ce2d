namespace Highmarch.Client;

/// <summary>A skill of a hero: what it does now, what makes it stronger, and the way to its next level.</summary>
public partial class HeroSkillItem : ListItem
{
    /// <summary>What the owner hears when somebody is to learn who is away.</summary>
    public const string Marching = "Hero_Marching";

    public Label panelBackground = null!, captionBackground = null!, caption = null!, comment = null!, content = null!, affect = null!;
    /// <summary>The gains in level, attack, health and load.</summary>
    public Label[] feeds = [];
    public Button btnLevelUp = null!, btnTips = null!;
    public float feedPitch = 34;
    /// <summary>Seconds of each part of the flash that tells of a new level.</summary>
    public float ANIMATION_DURATION = 0.25f;

    private HeroSkill? heroSkill;
    private HeroInfo? heroInfo;
    private int m_OldLevel;
    private double? m_flash;

    public HeroSkillItem() => useGroupDraw = false;

    /// <summary>The row tells levels and leads to the next one.</summary>
    protected virtual bool Teaches => true;

    public override void Init()
    {
        base.Init();
        btnLevelUp.OnClick = OnLevelUp;
        btnTips.OnClick = OnCLickTips;
        btnTips.NeedScreenRect = true;
    }

    public override void SetRowData(object? data)
    {
        heroSkill = data as HeroSkill;
        m_flash = null;
        if (heroSkill == null) return;
        heroInfo = HeroManager.Instance.GetHeroInfoByType(heroSkill.Type / 100);
        m_OldLevel = heroSkill.Level;
        UpdateData();
    }

    public override void UpdateData()
    {
        if (heroSkill is not { } skill) return;
        if (skill is HeroSkinSkill dress)
        {
            FillDress(dress);
            return;
        }
        if (Teaches && skill.Level != m_OldLevel) (m_OldLevel, m_flash) = (skill.Level, 0);
        btnLevelUp.SetVisible(Teaches && CanLearn(skill) && GameMain.Instance.IsHeroSkillLevelUpOpened());
        content.txt = skill.Description;
        btnTips.SetVisible(Teaches && skill.ShowTips);
        var isSilent = skill is { Actived: true, ConditionType: not (HeroSkillConditionType.Hero or HeroSkillConditionType.Gear) };
        comment.txt = isSilent ? "" : skill.ActiveMessage;
        comment.SetNormalTxtColor(skill.Actived ? FontColor.Milk_White : FontColor.Light_Yellow);
        ShowFeeds(skill.Actived, skill.AffectByLevel, skill.AffectByAttack, skill.AffectByHealth, skill.AffectByLoad);
        if (m_flash == null) UpdateLevel();
    }

    private bool CanLearn(HeroSkill skill) => !skill.IsMaxLevel
        && heroInfo is { Status: not (HeroStatus.Locked or HeroStatus.Unlocked) } hero
        && skill.Level < hero.ElevateMaxSkillLevel(hero.Elevate);

    private void FillDress(HeroSkinSkill dress)
    {
        btnLevelUp.SetVisible(false);
        btnTips.SetVisible(false);
        (caption.txt, content.txt, comment.txt) = (dress.SkinName, dress.SkinDescription, "");
        caption.SetNormalTxtColor(dress.IsHave ? FontColor._Green2_ : FontColor.New_KnightName_Blue);
        ShowFeeds(dress.Actived, dress.SkinAffectByLevel, dress.SkinAffectByAttack, dress.SkinAffectByHealth, dress.SkinAffectByLoad);
    }

    /// <summary>The pictures of what makes it stronger, side by side; grey while it is not in force.</summary>
    private void ShowFeeds(bool isActive, params ReadOnlySpan<bool> feeding)
    {
        string[] names = ["level", "attack", "health", "load"];
        var shown = 0;
        for (var i = 0; i < feeds.Length; i++)
        {
            feeds[i].SetVisible(feeding[i]);
            if (!feeding[i]) continue;
            (feeds[i].useTile, feeds[i].tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile($"ui_hero_{names[i]}{(isActive ? "" : "_grey")}"));
            feeds[i].rect.X = affect.rect.Right + 6 + shown++ * feedPitch;
        }
        affect.txt = T(shown > 0 ? "HeroHouse.Detail_SkillAffect" : "HeroHouse.Detail_SkillAffectNone");
    }

    private void UpdateLevel()
    {
        if (heroSkill is not { } skill || skill is HeroSkinSkill) return;
        var isTop = skill.IsMaxLevel || heroInfo is { } hero && skill.Level >= hero.ElevateMaxSkillLevel(hero.Elevate) || !GameMain.Instance.IsHeroSkillLevelUpOpened();
        caption.txt = !Teaches || isTop && !skill.Actived ? skill.Name : $"{skill.Name} {(isTop ? T("HeroSkill.LevelUp_MaxLv") : Datas.GetFormattedString("HeroSkill.Level", skill.Level))}";
        caption.SetNormalTxtColor(skill.Actived ? FontColor.Light_Yellow : FontColor.Title);
    }

    /// <summary>The caption flashes, and then tells the new level.</summary>
    public override void Update()
    {
        if (m_flash is not { } time) return;
        m_flash = time += Engine.Stage.Current.Clock.Delta;
        caption.SetNormalTxtColor((int)(time / ANIMATION_DURATION) == 1 ? FontColor.Light_Yellow : FontColor.Button_White);
        if (time < 3 * ANIMATION_DURATION) return;
        m_flash = null;
        UpdateLevel();
    }

    private void OnLevelUp()
    {
        if (heroInfo == null) return;
        if (heroInfo.Status == HeroStatus.Marching) handlerDelegate?.handleItemAction(Marching, null);
        else MenuMgr.Instance.PushMenu("HeroSkillLevelUpMenu", heroSkill, "trans_zoomComp");
    }

    public override void DrawItem()
    {
        if (heroSkill == null) return;
        foreach (var part in parts ??= [panelBackground, captionBackground, caption, comment, content, affect, btnLevelUp, .. feeds, btnTips]) part.Draw();
    }

    private UIObject[]? parts;
}

/// <summary>A skill that is only read: there is no button to learn more of it.</summary>
public sealed class HeroSkillViewItem : HeroSkillItem
{
    protected override bool Teaches => false;
}
