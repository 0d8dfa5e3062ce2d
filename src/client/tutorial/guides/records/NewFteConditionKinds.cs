namespace Highmarch.Client;

/// <summary>Holds when another guide was finished.</summary>
public sealed class NewFteConditionPrevFteId(int prevFteId) : NewFteCondition
{
    public override bool IsMeetCondition() => NewFteMgr.Instance.IsFteCompleted(prevFteId);
}

/// <summary>Holds when one of the player's cities has that building, high enough.</summary>
public sealed class NewFteConditionBuilding(int buildingId, int buildingLevel) : NewFteCondition
{
    public bool IsOf(int building, int level) => (building, level) == (buildingId, buildingLevel);

    public override bool IsMeetCondition() =>
        CityQueue.instance.Cities.Exists(city => city.cityId > 0 && Building.Instance.getMaxLevelForType(buildingId, city.cityId) >= buildingLevel);
}

/// <summary>Holds while the menu of this name lies on top.</summary>
public sealed class NewFteConditionMenu(string menuName) : NewFteCondition
{
    public string menuName { get; } = menuName;

    public override bool IsMeetCondition() => MenuMgr.Instance?.Top()?.menuName == menuName;
}

/// <summary>The tab that a path names is chosen, and its menu lies on top.</summary>
public sealed class NewFteConditionTabIndex(string jsonValue) : NewFteCondition
{
    private readonly string menuName = jsonValue.Split('.')[0];
    private readonly int tabIndex = UtilityTools.GetNumberInt(jsonValue[(jsonValue.LastIndexOf('.') + 1)..]);

    public override bool IsMeetCondition()
    {
        if (tabIndex < 0 || MenuMgr.Instance?.Top()?.menuName != menuName || NewFteMgr.GetMenuMemberObject(jsonValue) is not ToolBar toolbar) return false;
        // A bar with a single tab is hidden; its page is there all the same.
        if (toolbar.toolbarStrings.Length == 0 || toolbar.toolbarStrings.Length > 1 && !toolbar.isVisible()) return false;
        return MenuMgr.Instance.getMenu(menuName) is ITabsToUnlock tabs ? tabs.IsOpen(tabIndex, toolbar.selectedIndex) : toolbar.selectedIndex == tabIndex;
    }
}

/// <summary>A menu whose pages open one after the other, and may stand behind other tabs.</summary>
public interface ITabsToUnlock
{
    /// <summary>Whether that page is open to the player, and stands behind the chosen tab.</summary>
    bool IsOpen(int page, int chosenTab);
}
