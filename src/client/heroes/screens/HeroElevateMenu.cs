/*
 * Shows what a hero gains by his next elevation and what it costs, and asks for it when the player
 * agrees. Open carries the hero and the name of a notice; OnPush fills the gains and needs from
 * them, and Go closes the menu and passes both on with the request.
 */
namespace Highmarch.Client;

/// <summary>A hero goes beyond the limit of his level.</summary>
public sealed class HeroElevateMenu : HeroStepMenu
{
    private HeroInfo? hero;
    /// <summary>
    /// Holds the name of a notice, not of a menu; the caller picks it to suit the screen it opens
    /// from.
    /// </summary>
    private string m_FromMenu = "";

    public override void Init()
    {
        base.Init();
        (title!.txt, description.txt, go.txt, warning.txt) = (T("Hero.Elevate_Title"), T("Hero.Elevate_Desc"), T("Hero.Elevate"), T("Hero.Elevate_Fail_Notice"));
    }

    /// <param name="From">The notice that tells the screen it was opened from.</param>
    public sealed record Argument(HeroInfo? Hero, string From);

    public static void Open(HeroInfo? hero, string from) =>
        MenuMgr.Instance.PushMenu(nameof(HeroElevateMenu), new Argument(hero, from), "trans_zoomComp");

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        (hero, m_FromMenu) = param as Argument ?? new(null, "");
        // Without a hero nothing is filled in, and Go will send no request.
        if (hero == null) return;
        heroName.txt = hero.Name;
        // A new skill is named before a new fate; if he gains neither, a general text stands in.
        // The limits below are those of the next step: at Elevate 2 they are looked up for 3.
        var learned = (hero.ElevateNewSkill() ?? hero.ElevateNewFate())?.Name ?? T("Hero.Elevate_Detail_FullSkill");
        ShowGains(
            ("icon_herolevel",
                $"{Datas.GetFormattedString("Hero.Elevate_Detail_MaxLv", hero.MaxLevelOfElevate(hero.Elevate + 1))}\n{Datas.GetFormattedString("Hero.Elevate_Detail_MaxSkillLv", hero.MaxSkillLevelOfElevate(hero.Elevate + 1))}"),
            ("icon_heroskill", $"{T("Hero.Elevate_Detail_Skill")}: {learned}"));
        // Passed as a function, so each call reads the requirements from the hero again.
        ShowNeeds(() => hero.GetElevateReqList().ConvertAll(need => Item(need.ID, need.ReqNum)));
    }

    protected override void Go()
    {
        MenuMgr.Instance.PopMenu("");
        if (hero != null) HeroManager.Instance.RequestHeroElevate(hero.Id, m_FromMenu);
    }
}
