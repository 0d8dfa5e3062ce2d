/*
 * Puts the page of a city and the city selector straight on the stage. Show settles the city,
 * prepares the controllers, makes the sheet and fills both parts. With no menu around them, the
 * sheet itself passes creation, frames and drawing on to the two.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The page of a city, and the choice among the player's cities, without the screens that hold them.</summary>
internal sealed class CitySheet : ComposedUIObj
{
    /// <summary>
    /// Both parts must be set before OnCreate, which uses them without asking for null.
    /// </summary>
    public CityItem page = null!;
    public CitySelector selector = null!;

    [ScreenState("CitySheet", "full")]
    private static void Founded() => Show("""
        {"cities": [[0, "Highmarch", 400, 400, 1, 0, 1], [7, "<b>Port</b>", 412, 391, 1, 0, 2]],
         "citystats": {"city0": {"gold": [25000, 10], "pop": [900, 1000, 100, 300], "gate": "0"}, "city7": {"gold": [0, 0], "pop": [12400, 20000, 80, 300], "gate": "0"}},
         "resources": {"city0": {}, "city7": {"rec1": [5400000, 1800000000, 1000, 0]}}}
        """, 1);

    [ScreenState("CitySheet", "own")]
    private static void Own() => Show("""{"items": {"i923": 2}}""", 0);

    [ScreenState("CitySheet", "new")]
    private static void New() => Show("""{"wilderness": {"city0": {"t7": {"tileId": 7, "tileType": 50}}}, "cityReleaseTime": {"city2": -1}}""", 1);

    [ScreenState("CitySheet", "empty")]
    private static void Locked() => Show("""{"player": {"title": 1}, "cityReleaseTime": {"city2": -1}}""", 1);

    private static void Show(string changes, int city)
    {
        // The controller starts from the settled seed, and the requirements for a new city are
        // checked before the page reads its entry.
        MyCitiesController.Init(SampleCity.Settle(changes));
        CityQueue.instance.CheckNewCtiyRequirement();
        var sheet = Stage.Current.Objects.Make("sheets/Cities")!.Get<CitySheet>()!;
        // The number is an index into Cities, not the id of a city: 1 is the second entry, founded
        // or not.
        sheet.page.SetRowData(CityQueue.instance.Cities[city]);
        sheet.selector.SetData();
    }

    protected override void OnCreate()
    {
        page.Init();
        selector.Init();
    }

    protected override void OnFrame() => page.Update();

    protected override void OnGui()
    {
        // Set before anything is drawn, so that both parts share the same scale.
        _Global.setGUIMatrix();
        Draw();
        page.Draw();
        selector.Draw();
    }

    public override void DrawBackGround()
    {
        if (background != null) Gui.Current.Picture(rect, background);
    }
}
