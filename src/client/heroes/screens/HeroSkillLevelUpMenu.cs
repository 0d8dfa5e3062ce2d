/*
 * Shows what the next level of a skill brings and what it takes, and asks HeroManager for it when
 * the player confirms. OnPush keeps the skill for Go, which closes the menu before it sends the
 * request.
 */
namespace Highmarch.Client;

/// <summary>A hero learns more of what he can do.</summary>
public sealed class HeroSkillLevelUpMenu : HeroStepMenu
{
    private HeroSkill? skill;

    public override void Init()
    {
        base.Init();
        (title!.txt, description.txt, go.txt, warning.txt) =
            (T("HeroSkill.LevelUp_Title"), T("HeroSkill.LevelUp_Desc"), T("HeroSkill.LevelUp"), T("HeroSkill.LevelUp_Fail_Notice"));
        requirements.txt = T("Hero.Upgrade_Requirement_Title");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        skill = param as HeroSkill;
        if (skill == null) return;
        heroName.txt = _Global.WithLevel(skill.Name, skill.Level);
        ShowGains(("icon_heroskill", $"{T("HeroSkill.LevelUp_Detail")}{_Global.GetString(skill.NextLevel)}  {skill.GetNextLevelDescription()}"));
        // The list is passed as a method, not as a result, so ShowNeeds itself decides when to
        // call it.
        ShowNeeds(skill.GetlevelUpReqList);
    }

    protected override void Go()
    {
        MenuMgr.Instance.PopMenu("");
        if (skill != null) HeroManager.Instance.RequestHeroSkillLevelUp(skill.Type);
    }
}
