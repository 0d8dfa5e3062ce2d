/*
 * Runs the player's menu with its three tabs: details, cities and world. Init builds the tabs, and
 * OnPush fills them through ShowAll, at once or after the shop's data has come. From then on
 * handleNotification redraws single parts, Update drives the selected tab, and OnPopOver empties
 * the city and world lists.
 */
namespace Highmarch.Client;

/// <summary>The player's own person, and a page for each of his cities.</summary>
public sealed partial class PlayerInfo : ComposedMenu, ICityPages
{
    /// <summary>
    /// CitiesTab is the place of cityList in tabArray and must change with that order.
    /// </summary>
    private const int CitiesTab = 1, HeadHeight = 150;

    public ComposedUIObj detailTab = null!;
    public ScrollList cityList = null!;
    public CityItem cityTemplate = null!;
    public WorldPage worlds = null!;

    public override void Init()
    {
        base.Init();
        InitDetails();
        cityList.Init(cityTemplate);
        worlds.Init();
        tabArray = [detailTab, cityList, worlds];
        // A menu without a title bar still has its tabs; the titles below must keep the order of
        // tabArray.
        if (titleTab == null) return;
        titleTab.ToMainTabTexture();
        titleTab.toolbarStrings = [Datas.getArString("Common.Details"), Datas.getArString("Common.Cities"), Datas.getArString("Common.World")];
    }

    /// <summary>The shop's prices come first when they are old.</summary>
    /// <param name="param">True when the player wants to choose his portrait.</param>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        menuHead?.rect.Height = HeadHeight;
        menuHead?.btn_getmore?.SetVisible(false);
        menuHead?.l_gem?.SetVisible(false);
        menuHead?.setTitle(Datas.getArString("Common.PlayerInfo_Title"));
        if (Shop.Instance.updateShop) Shop.Instance.getShopData(ShowAll);
        else ShowAll();
        // Does not wait for the shop, so the portrait menu may open before ShowAll has run.
        if (param is true) MenuMgr.Instance.PushMenu("AvatarSelector", null, "trans_zoomComp");
    }

    private void ShowAll()
    {
        // The shop's answer may come after the menu was closed.
        if (!Alive) return;
        ShowDetails();
        CityQueue.instance.CheckNewCtiyRequirement();
        cityList.SetData(CityQueue.instance.Cities.Where(IsListed).ToArray());
        cityList.ResetPos();
        worlds.Refill();
    }

    /// <summary>
    /// Shared by the list and ViewCity, so that page numbers match the cities shown.
    /// </summary>
    private static bool IsListed(City city) => city.state != CityState.Unreleased;

    /// <summary>Turns to the page of that city. A number below the first one leaves the pages where they are.</summary>
    public void ViewCity(int citySequence)
    {
        titleTab?.SelectTab(CitiesTab);
        // Counts the listed cities up to that number: for 3, with the second unreleased, two
        // remain and page index 1 is shown. For 0 or less Take gives nothing, and only the tab
        // changes.
        var pages = CityQueue.instance.Cities.Take(citySequence).Count(IsListed);
        if (pages > 0) cityList.SetToPage(pages - 1);
    }

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            // The name also changes the world page and the number of items left, so all three are
            // redrawn.
            case "ChangeName":
                ShowName();
                worlds.UpdateData();
                UpdateNaming();
                break;
            case "ChangeAvatar" or Constant.Notice.DecorationUpdate: ShowFace(); break;
            case Constant.Notice.ALLIANCE_INFO_LOADED: ShowAlliance(Own?.league ?? 0, Own is { } own ? _Global.GetString(own.rankInLeague) : ""); break;
            case "RenameCity" or "newcity_requirement": cityList.UpdateData(); break;
        }
    }

    public override void Update()
    {
        base.Update();
        // The selected tab rests while a submenu is open, and an index outside the array is passed
        // over; the price and the blinking below go on regardless.
        if (GetTopSubMenu() == null) tabArray?.ElementAtOrDefault(selectedTab)?.Update();
        money_priceObj.Update();
        BlinkRank();
    }

    public override void DrawBackground()
    {
        base.DrawBackground();
        // Drawn with the background, so these two buttons appear whichever tab is selected.
        btnSetting.Draw();
        btnHelp.Draw();
    }

    public override void OnPopOver()
    {
        // The lists are emptied before the base class closes the menu; ShowAll fills them again at
        // the next opening.
        cityList.Clear();
        worlds.Clear();
        base.OnPopOver();
    }
}
