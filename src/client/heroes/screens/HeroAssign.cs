/*
 * Lists the heroes whom HeroManager counts as unassigned, so that one of them can be sent to the
 * place the menu was opened for. The buttons of the rows call back into this menu, which opens the
 * details or passes the wish to HeroManager. The menu stays open after a request: a later
 * notification closes it, on success with a message, on an error without one. Other notifications
 * about heroes refresh the rows.
 */
namespace Highmarch.Client;

/// <summary>Who can move into a free place, and who is still to be won with gifts.</summary>
public sealed class HeroAssign : ComposedMenu
{
    public ComposedUIObj menuHeroAssign = null!;
    public Label description = null!, nodata = null!;
    public ScrollList heroAssignList = null!;
    public HeroAssignItem heroAssignTemplate = null!;

    private HeroSlot? heroSlot;

    public override void Init()
    {
        base.Init();
        menuHeroAssign.component = [description, nodata, heroAssignList];
        menuHeroAssign.Init();
        tabArray = [menuHeroAssign];
        menuHead?.setTitle(Datas.getArString("HeroHouse.Assign_Title"));
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        (description.txt, nodata.txt) = (Datas.getArString("HeroHouse.AssignDesc"), Datas.getArString("HeroHouse.Assign_NoHero"));
        heroAssignList.Init(heroAssignTemplate);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Anything but a HeroSlot leaves null here: the heroes are still listed, but RequestAssign
        // then does nothing.
        heroSlot = param as HeroSlot;
        RefreshHeroAssignList();
    }

    public void RefreshHeroAssignList()
    {
        // False sorts before true, so awakened heroes come first; the sort is stable and keeps the
        // manager's order within both groups.
        var heroes = HeroManager.Instance.GetUnassignedHeroList().OrderBy(hero => !hero.isAwake).ToList();
        nodata.SetVisible(heroes.Count == 0);
        heroAssignList.SetData(heroes);
        heroAssignList.ResetPos();
    }

    public void OpenHeroDetail(HeroInfo hero) => HeroDetail.Open(hero, HeroDetail.From.Assign);

    public void RequestAssign(HeroInfo hero)
    {
        if (heroSlot != null) HeroManager.Instance.RequestAssign(hero.Id, GameMain.Instance.getCurCityId(), heroSlot.Index);
    }

    public override void Update()
    {
        base.Update();
        heroAssignList.Update();
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            // The rows are refreshed without asking for the heroes again, so a hero who has just
            // awakened keeps his position until RefreshHeroAssignList runs.
            case Constant.Hero.HeroElevateOKFromAssignAndDetail or Constant.Hero.HeroBoosted or Constant.Hero.HeroAWakeOK or Constant.Hero.HeroDestinyFlameLightOK
                or Constant.Hero.HeroDestinyFlameBuffRefreshOK or Constant.Hero.HeroSkinRefreshOK:
                heroAssignList.UpdateData();
                break;
            case Constant.Hero.HeroUnlock:
                HeroUnlock.Announce(body);
                break;
            case Constant.Hero.HeroAssigned:
                MenuMgr.Instance.PopMenu("HeroAssign");
                MenuMgr.Instance.PushMessage(Datas.GetFormattedString("Common.HeroSummonedDesc", (body as HeroInfo)?.Name));
                break;
            case Constant.Hero.HeroErrorMessage:
                MenuMgr.Instance.PopMenu("HeroAssign");
                break;
        }
    }

    public override void OnPopOver()
    {
        heroAssignList.Clear();
        base.OnPopOver();
    }
}
