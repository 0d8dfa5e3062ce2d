namespace Highmarch.Client;

// Menus and tabs that come and go: they open guides, and switch those that run on and off.
public sealed partial class NewFteMgr
{
    private WYXMenu? top;

    private void RegisterMenuEvents()
    {
        var menus = MenuMgr.Instance;
        menus.RegisterMenuOnPushPrev(OnMenuOnPushPrev);
        menus.RegisterMenuOnPushOver(_ => Start(notCompleted.Find(data => data.IsReachConditions<NewFteConditionMenu>())));
        menus.RegisterMenuOnPopOver(OnMenuOnPopOver);
    }

    /// <summary>Dialogs come and go without a word to listeners, so this looks in each frame.</summary>
    private void FollowTop()
    {
        if (MenuMgr.Instance.Top() is var now && now == top) return;
        top = now;
        Switch<NewFteConditionMenu>();
    }

    /// <summary>What a guide lends must be there before its menu looks.</summary>
    private void OnMenuOnPushPrev(WYXMenu? menu)
    {
        foreach (var data in Of(menu))
            if (data.fakeItems is { } things && data.IsCanOpened) NewFteFakeDatasMgr.Instance.Lend(data.id, things);
    }

    private void OnMenuOnPopOver(WYXMenu? menu)
    {
        foreach (var data in Of(menu)) NewFteFakeDatasMgr.Instance.TrimFteFakeDatas(data.id);
    }

    private List<NewFteData> Of(WYXMenu? menu) => menu == null ? [] : notCompleted.FindAll(data => data.IsEqualCondition(menu.menuName));

    /// <summary>To be called when the player has turned to another tab.</summary>
    public void OnTabChangedIndex(ToolBar toolbar, int index)
    {
        if (IsAllFteCompleted) return;
        Switch<NewFteConditionTabIndex>();
        Start(notCompleted.Find(data => data.IsReachConditions<NewFteConditionTabIndex>()));
    }

    /// <summary>The guide that waits for a building of just that level, when all else holds.</summary>
    public NewFteData? CheckNewFteByBuilding(int buildingId, int buildingLevel) => notCompleted.Find(data => data.IsReachConditions(buildingId, buildingLevel));

    /// <summary>Guides that do not wait for this kind of event rest, too. First all that must rest: they share the mask.</summary>
    private void Switch<T>() where T : NewFteCondition
    {
        var on = doingFteList.ConvertAll(guide => (Guide: guide, Active: guide.FteData.IsReachConditions<T>() && CanTeach(guide)));
        foreach (var (guide, active) in on)
            if (!active) guide.ForceActive(false);
        foreach (var (guide, active) in on)
            if (active) guide.ForceActive(true);
    }
}
