/*
 * Builds sample states of the skills on the outpost's detail page. Show begins the war, loads the
 * skills, pushes the menu and then runs the action it was given on the open menu.
 */
namespace Highmarch.Client;

/// <summary>What can be learned for the war.</summary>
internal static class SkillStates
{
    [ScreenState("OutpostMenu", "skills")]
    private static void Skills() => Show(menu => Page(menu).scrollView.MoveToBottom());

    [ScreenState("OutpostMenu", "skill")]
    private static void Skill() => Show(menu => Page(menu).detailInfo.OnPushSkillInfo!(GameMain.Ava.PlayerSkill.GetPlayerSkill(2)!));

    [ScreenState("OutpostMenu", "mastered skill")]
    private static void Mastered() => Show(menu =>
    {
        var skill = GameMain.Ava.PlayerSkill.GetPlayerSkill(1)!;
        while (!skill.IsMaxLevel) skill.Level++;
        Page(menu).detailInfo.OnPushSkillInfo!(skill);
    });

    /// <summary>
    /// Single throws unless the menu holds exactly one detail page.
    /// </summary>
    private static OutpostTabDetail Page(OutpostMenu menu) => menu.tabControl.Items.OfType<OutpostTabDetail>().Single();

    private static void Show(Action<OutpostMenu> then)
    {
        // The battle is 4600 seconds away and preparation starts 4000 before it, so even that is
        // still 600 seconds ahead.
        SampleWar.Begin(-4600);
        SampleCity.Read<GDS_AvaSkill>();
        GameMain.Ava.PlayerSkill.Init();
        GameMain.Ava.Player.ExpendablePoint = 240;
        MenuScreens.Menus.PushMenu("OutpostMenu", null, "trans_immediate");
        MenuMgr.Instance.getMenuAndCall("OutpostMenu", menu => then((OutpostMenu)menu!));
    }
}
