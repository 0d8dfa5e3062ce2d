/*
 * Shows the collected heroes as cards, from which their details can be opened. The list is fetched
 * and sorted at each push; notifications in between refresh the cards from the same HeroInfo
 * objects. A card keeps its hero from SetRowData, derives from his status what it may reveal, and
 * draws its parts itself.
 */
namespace Highmarch.Client;

/// <summary>All heroes of the game: those of the player, friends to be won, and those whom he has not met.</summary>
public sealed class HeroCollect : ComposedMenu
{
    public ComposedUIObj menuHeroCollect = null!;
    public Label description = null!;
    public ScrollList heroCollectList = null!;
    public HeroCollectItem heroCollectTemplate = null!;

    public override void Init()
    {
        base.Init();
        menuHeroCollect.component = [description, heroCollectList];
        menuHeroCollect.Init();
        tabArray = [menuHeroCollect];
        menuHead?.setTitle(Datas.getArString("HeroHouse.Collection_Title"));
        menuHead?.setBackButtonMotif(MenuHead.BACK_BUTTON_MOTIF_ARROW);
        description.txt = Datas.getArString("HeroHouse.Collection_Desc");
        heroCollectList.Init(heroCollectTemplate);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Awakened heroes come first, since false sorts before true; within each group the
        // manager's order stays.
        heroCollectList.SetData(HeroManager.Instance.GetCollectedHeroList().OrderBy(hero => !hero.isAwake).ToList());
        heroCollectList.ResetPos();
    }

    public void OpenHeroDetail(HeroInfo hero) => HeroDetail.Open(hero, HeroDetail.From.Collect);

    public override void Update()
    {
        base.Update();
        heroCollectList.Update();
    }

    public override void handleNotification(string? type, object? body)
    {
        // HeroAssign announces an unlocked hero in its own handler, so this menu does it only
        // while that one is not there; otherwise the player would be told twice.
        if (type is Constant.Hero.HeroBoosted or Constant.Hero.HeroElevateOKFromCollectAndDetailMenu or Constant.Hero.HeroAWakeOK or Constant.Hero.HeroSkinRefreshOK)
            heroCollectList.UpdateData();
        else if (type == Constant.Hero.HeroErrorMessage) MenuMgr.Instance.PopMenu("HeroCollect");
        else if (type == Constant.Hero.HeroUnlock && MenuMgr.Instance.getMenu<HeroAssign>() == null) HeroUnlock.Announce(body);
    }

    public override void OnPopOver()
    {
        // The rows are dropped when the menu goes; OnPush fills the list anew.
        heroCollectList.Clear();
        base.OnPopOver();
    }
}

/// <summary>The card of a hero.</summary>
public sealed class HeroCollectItem : ListItem
{
    public HeroPortrait portrait = null!;
    public Label heroName = null!, level = null!, city = null!, lockLabel = null!, elevate = null!;
    public Button detail = null!;

    private HeroInfo? heroInfo;

    public HeroCollectItem() => useGroupDraw = false;

    public override void Init()
    {
        base.Init();
        (city.useTile, city.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile("ui_hero_city"));
        (lockLabel.useTile, lockLabel.tile) = (true, TextureMgr.Instance.GetHeroSpt.GetTile("ui_hero_collect_lock"));
        // The click looks up the menu and the hero at that moment, so the one handler serves
        // whichever hero the card holds.
        detail.OnClick = () => MenuMgr.Instance.getMenu<HeroCollect>()?.OpenHeroDetail(heroInfo!);
    }

    public override void SetRowData(object? data)
    {
        // Null for data of another type: UpdateData then changes nothing, and DrawItem leaves the
        // card blank.
        heroInfo = data as HeroInfo;
        UpdateData();
    }

    public override void UpdateData()
    {
        if (heroInfo is not { } hero) return;
        // The portrait must get the hero first, because the next line takes the name from it.
        portrait.Show(hero);
        heroName.SetTextClip(portrait.HeroName);
        // Every status but Locked and Unlocked counts as owned. For those two the level reads
        // "???" instead of a number.
        var isOwned = hero.Status is not (HeroStatus.Locked or HeroStatus.Unlocked);
        level.txt = Datas.GetFormattedString("HeroHouse.Collection_Level", isOwned ? _Global.GetString(hero.Level) : "???");
        lockLabel.SetVisible(hero.Status == HeroStatus.Locked);
        // A hero who is owned but Unassigned lives in no city, so he gets no city mark.
        city.SetVisible(isOwned && hero.Status != HeroStatus.Unassigned);
        // Relies on the visibility set just above, so the city is looked up only for a hero who
        // has one. The index is raised by one for the player: index 0 reads "1".
        city.txt = city.visible ? _Global.GetString(HeroManager.Instance.GetHeroCityIndex(hero.Id) + 1) : "";
        // A hero who was never elevated shows no number, rather than a 0.
        elevate.SetVisible(hero.Elevate > 0);
        elevate.txt = _Global.GetString(hero.Elevate);
    }

    public override void Update() => portrait.Update();

    public override void DrawItem()
    {
        if (heroInfo == null) return;
        // The order is the order of drawing: the detail button comes first, so the portrait and
        // the labels lie over it.
        foreach (var part in (ReadOnlySpan<UIObject>)[detail, portrait, lockLabel, city, heroName, level, elevate]) part.Draw();
    }
}
