namespace Highmarch.Client;

/// <summary>What all rows with a hero show: who he is, how strong, what he can do, and how far his next level is.</summary>
public abstract class HeroRow : ListItem
{
    private const int HighestFrame = 8;

    public Label panelBack = null!, heroName = null!, level = null!;
    public HeroPortrait portrait = null!;
    public HeroStats stats = null!;
    public RenownBar renown = null!;
    public Label[] skillName = [];
    public Button detail = null!;

    protected HeroRow() => useGroupDraw = false;

    protected void ShowHero(HeroInfo hero)
    {
        portrait.Show(hero);
        heroName.txt = portrait.HeroName;
        level.txt = _Global.GetString(hero.Level);
        ShowLevelFrame(hero);
        stats.Show(hero);
        renown.Show(hero);
        var skills = hero.Skill.Concat(hero.Fate).ToList();
        for (var i = 0; i < skillName.Length; i++)
        {
            skillName[i].txt = i < skills.Count ? skills[i].Name : "";
            skillName[i].SetNormalTxtColor(i < skills.Count && skills[i].Actived ? FontColor.New_Mail_Content : FontColor.Description_Light);
        }
    }

    protected void ShowLevelFrame(HeroInfo hero) => (level.useTile, level.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile(LevelFrame(hero)));

    /// <summary>The frame around a hero's level: a better one with each elevation.</summary>
    internal static string LevelFrame(HeroInfo hero) => "ui_hero_lvframe" + (hero.Elevate > 0 ? _Global.GetString(Math.Min(hero.Elevate, HighestFrame)) : "");

    /// <summary>Texts and skills, for those who show a hero.</summary>
    protected IEnumerable<UIObject> HeroParts => [detail, portrait, heroName, stats, renown, level, .. skillName];

    public override void Update() => portrait.Update();
}
