/*
 * Tests the city page and the city selector as parts made on their own, without the menus around
 * them. Open prepares the state, makes the part and initialises it; the test then fills it, clicks
 * or buys, and lets Settle bring the server's answers. Afterwards the requests, the city queue and
 * the page itself must agree. The selector works by drawing, so its tests send it repaint passes.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The page of a city: its name is changed, its deed bought; and the choice among the player's cities.</summary>
public sealed class CityPageTests : NetTest
{
    public CityPageTests()
    {
        MenuMgr.Instance.InitMainMenu();
        MenuMgr.Instance.InitInGameMenu();
        new SceneObject("Errors").Add<ErrorsInFront>();
        // With this hint set, no question about gems comes between a click and its request.
        SpeedUp.SetSpeedUpIsOpenHint(true);
        Stage.Gui!.Recording = true;
    }

    /// <summary>
    /// Keeps the order of the requests, so a purchase sent after the renaming would show. Other
    /// endpoints are left out.
    /// </summary>
    private string Bought => string.Join(' ', Server.Asked.Select(request => request.Endpoint).Where(endpoint => endpoint is "buyItemBatch.php" or "changeCityName.php"));

    /// <summary>
    /// The cities and their requirements are brought up to date before the part is made, since the
    /// tests take their rows from CityQueue.
    /// </summary>
    private T Open<T>(string part, string changes) where T : UIObject
    {
        MyCitiesController.Init(SampleCity.Settle(changes));
        CityQueue.instance.CheckNewCtiyRequirement();
        var it = Stage.Objects.Make("parts/" + part)!.Get<T>()!;
        it.Init();
        return it;
    }

    /// <summary>
    /// With no charter in stock one is bought first; with one in stock only the renaming is asked.
    /// A name that is too short raises an error, while the unchanged name merely shows a notice.
    /// </summary>
    [Theory]
    [InlineData("Ox", 0, "", "Highmarch", true)]                                        // no gems are spent on a name that can't be
    [InlineData("Highmarch", 0, "", "Highmarch", false)]
    [InlineData("Highmarch", 1, "", "Highmarch", false)]
    [InlineData("Oxford", 0, "buyItemBatch.php changeCityName.php", "Oxford", false)]
    [InlineData("Oxford", 1, "changeCityName.php", "Oxford", false)]
    [InlineData("Ox", 1, "", "Highmarch", true)]
    public void ACityIsRenamed(string name, int items, string asked, string called, bool refused)
    {
        var page = Open<CityItem>("CityPage", $$"""{"items":{"i923":{{items}}} }""");
        page.SetRowData(CityQueue.instance.Cities[0]);
        page.txtField.txt = name;
        page.btnBuy.Click();
        Settle();
        Assert.Equal((asked, called, refused), (Bought, CityQueue.instance.Cities[0].cityName, ErrorMgr.Instance.IsShow()));
        // Without a request the stock stays as it was. Otherwise it ends at 0 both ways: 0 + 1 - 1
        // or 1 - 1.
        Assert.Equal(asked == "" ? items : 0, MyItems.Instance.countForItem(923));
        Assert.Equal(name == "Highmarch", Stage.Gui!.Drawn.Any(it => it.Text == Datas.getArString("RenameCity.SameName")));
    }

    /// <summary>It had been bought for a name that was no longer there.</summary>
    [Fact]
    public void TheNameForWhichTheCharterWasBoughtHolds()
    {
        var page = Open<CityItem>("CityPage", """{"items":{"i923":0} }""");
        page.SetRowData(CityQueue.instance.Cities[0]);
        page.txtField.txt = "Oxford";
        page.btnBuy.Click();
        // The row is set again while the purchase is still under way. The renaming must use the
        // name from the moment of the click, not what the field holds when the answer comes.
        page.SetRowData(CityQueue.instance.Cities[0]);
        Settle();
        Assert.Equal("Oxford", CityQueue.instance.Cities[0].cityName);
    }

    [Fact]
    public void ABoughtDeedMeetsItsRequirement()
    {
        // The plain is held and the city is released, so the deed alone is missing.
        var page = Open<CityItem>("CityPage", """{"wilderness":{"city0":{"t7":{"tileId":7,"tileType":50}}},"cityReleaseTime":{"city2":-1}}""");
        var city = CityQueue.instance.Cities[1];
        page.SetRowData(city);
        Assert.Equal((true, "0", true), (page.btnCity.disabled, page.reqItem.owned.txt, page.reqItem.btnSelect!.visible));
        page.reqItem.BuyCityItem();
        Settle();
        // The same city is set once more so that the page shows the new stock.
        page.SetRowData(city);
        Assert.Equal((false, "1", false), (page.btnCity.disabled, page.reqItem.owned.txt, page.reqItem.btnSelect!.visible));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void OneCityIsChosenAtATime(bool comesAnew)
    {
        var selector = Open<CitySelector>("CitySelector", """{"cities":[[0,"Home",1,2,1,0,1],[7,"Port",3,4,1,0,2]]}""");
        selector.SetData();
        Draw();
        Assert.Equal(0, selector.SelectedCity()!.Id);
        if (comesAnew) MyCitiesController.Init(GameMain.Instance.getSeed());       // the whole state, while the page is open
        // Choosing the second button must also release the first, which the next drawing brings
        // about.
        selector.city1.rb.selected = true;
        Draw();
        Assert.Equal((7, 7, false), (selector.SelectedCity()!.Id, AllianceRequestPopup.curCityIdForRequest, selector.city0.Selected));

        void Draw() => Stage.Gui!.Pass(new(GuiEventKind.Repaint, default), selector.Draw);
    }
}
