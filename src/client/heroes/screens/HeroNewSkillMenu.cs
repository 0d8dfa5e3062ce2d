/*
 * Pops up after an elevation to present the skill or fate that the hero has just learned. Announce
 * is the way in: it pushes the menu only if there is something to tell, and OnPush then reads the
 * same LastLearned to fill the portrait and the texts.
 */
namespace Highmarch.Client;

/// <summary>An elevation has taught a hero something.</summary>
public sealed class HeroNewSkillMenu : PopMenu
{
    public Label l_NewSkillName = null!, l_Condition = null!, l_Description = null!, l_Kuang = null!, l_Line = null!, heroName = null!;
    public HeroPortrait portrait = null!;
    public Button ok = null!;

    /// <summary>Tells what his last elevation brought, if that was a skill or a fate.</summary>
    public static void Announce(HeroInfo hero)
    {
        if (hero.LastLearned != null) MenuMgr.Instance.PushMenu("HeroNewSkillMenu", hero, "trans_zoomComp");
    }

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Hero.Elevate_Detail_Skill");
        l_Kuang.setBackground("quest_pointkuang", TextureType.DECORATION);
        l_Line.setBackground("between line_list_small", TextureType.DECORATION);
        ok.BeOnlyAnswer();
        ok.OnClick = OnClose;
        btnClose?.OnClick = OnClose;
    }

    private static void OnClose() => MenuMgr.Instance.PopMenu("");

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Without a hero who has learned something the texts are left as they were, and no sound
        // is played.
        if (param is not HeroInfo { LastLearned: { } skill } hero) return;
        portrait.Show(hero);
        heroName.txt = portrait.HeroName;
        (l_NewSkillName.txt, l_Description.txt, l_Condition.txt) = (skill.Name, skill.Description, skill.Actived ? "" : skill.ActiveMessage);
        SoundMgr.Instance.PlayEffect("wyx_hero_heropopup", TextureType.AUDIO_HERO);
    }

    public override void Update()
    {
        base.Update();
        // Moves a dress of several pictures on; without this call it would stay on its first.
        portrait.Update();
    }

    public override void DrawItem()
    {
        // Drawn from back to front, so the frame l_Kuang must come before the skill's name.
        foreach (var part in (ReadOnlySpan<UIObject>)[portrait, heroName, l_Kuang, l_NewSkillName, l_Line, l_Description, l_Condition, ok]) part.Draw();
    }
}
