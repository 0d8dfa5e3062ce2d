/*
 * Shows the heroes of the current city in a scrolling list, with buttons to the ranking, the help
 * and the collection. Init wires the parts once, and each OnPush fetches the slots from
 * HeroManager and the collection count from the settings. While the menu is open, notifications
 * keep the list current: some only update the rows in place, others fetch the slots anew, and an
 * error closes the menu. OnPopOver empties the list.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The heroes who live in this city, and the places that wait for others.</summary>
public sealed class HeroMenu : ComposedMenu
{
    private const string Help = "building";

    public ComposedUIObj menuHeroMain = null!;
    public Label titleBackground = null!, description = null!;
    public Button rank = null!, collect = null!, help = null!;
    public NotifyBug collectCount = null!;
    public ScrollList heroList = null!;
    public HeroItem heroTemplate = null!;

    private static ISettings Settings => Stage.Current.Services.Settings;

    public override void Init()
    {
        base.Init();
        menuHeroMain.component = [titleBackground, description, rank, collect, collectCount, help, heroList];
        menuHeroMain.Init();
        tabArray = [menuHeroMain];
        menuHead?.setTitle(Datas.getArString("HeroHouse.Name"));
        (description.txt, collect.txt, rank.txt) = (Datas.getArString("HeroHouse.Desc"), Datas.getArString("HeroHouse.Collection_Title"), Datas.getArString("HeroHouse.Rank"));
        heroList.Init(heroTemplate);
        // The text ends 8 units short of the rank button: with the button at 400 and the text at
        // 20 it is 372 wide. Both positions must be set before this runs.
        description.rect.Width = rank.rect.X - description.rect.X - 8;
        rank.OnClick = () => Open("PveLeaderboardMenu", 1);
        help.OnClick = () => Open("InGameHelp", new InGameHelpSetting { name = Datas.getArString("HeroHouse.Name"), type = Help, key = "99" });
        collect.OnClick = () =>
        {
            MenuMgr.Instance.PushMenu("HeroCollect", null);
            // Opening the collection counts as having seen it: the stored count goes to 0, and the
            // badge must be refreshed after that, as it reads the setting.
            Settings.Set(Constant.Hero.HeroCollectCount, 0);
            RefreshCollectCountIcon();
        };
    }

    private static void Open(string menu, object param) => MenuMgr.Instance.PushMenu(menu, param, "trans_zoomComp");

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        RefreshHeroList();
        RefreshCollectCountIcon();
    }

    public void RefreshHeroList()
    {
        // The city order is lowered by one for the lookup, so order 1 asks for index 0. A null
        // answer becomes an empty list.
        heroList.SetData(HeroManager.Instance.GetHeroSlotList(GameMain.Instance.getCurCityOrder() - 1) ?? []);
        heroList.ResetPos();
    }

    public void RefreshCollectCountIcon() => collectCount.SetCnt(Settings.Get(Constant.Hero.HeroCollectCount, 0));

    public void OpenHeroDetail(HeroInfo hero) => HeroDetail.Open(hero, HeroDetail.From.Main);

    public override void Update()
    {
        base.Update();
        heroList.Update();
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Hero.HeroErrorMessage:
                MenuMgr.Instance.PopMenu("HeroMenu");
                break;
            // These change heroes already in the list, so the rows are refilled where they are and
            // the scroll position is not reset.
            case Constant.Hero.HeroInfoListUpdated or Constant.Hero.HeroBoosted
                or Constant.Hero.HeroUnassigned or Constant.Hero.HeroAssigned
                or Constant.Hero.HeroElevateOKFromHeroMenu
                or Constant.Hero.SkillLevelUpOK or Constant.Hero.HeroSkinRefreshOK or Constant.Hero.HeroStatusUpdated:
                heroList.UpdateData();
                break;
            // Here the slots are fetched again and the list returns to its start.
            case Constant.Hero.HeroElevateOKFromDetail or Constant.Hero.HeroElevateOKFromCollectAndDetailMenu
                or Constant.Hero.HeroElevateOKFromAssignAndDetail or Constant.Hero.HeroAWakeOK
                or Constant.Hero.HeroDestinyFlameLightOK or Constant.Hero.HeroDestinyFlameBuffRefreshOK:
                RefreshHeroList();
                break;
        }
    }

    public override void OnPopOver()
    {
        heroList.Clear();
        base.OnPopOver();
    }
}
