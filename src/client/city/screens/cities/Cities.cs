/*
 * Runs the popup with the list of cities and, under it, a scroll view of figures that the server
 * supplies. Init asks for those figures, and okFunction parses the reply into showSkill, which is
 * null until then. OnPush fills the list from CityQueue, and the "newcity_requirement"
 * notification, sent after a deed is bought, fills it again. Update moves the list, its rows, the
 * blink clock and the scroll view on, and OnPopOver empties both views.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's cities, and below them all that makes the current one strong.</summary>
public sealed partial class Cities : PopMenu, ICityListMenu
{
    public ScrollList cityList = null!;
    public NewcityItem cityItem = null!;
    public Label small_bg = null!, small_title = null!, titleLine = null!;
    public SimpleLabel m_cityDescription = null!;
    public ShowSkillGroupItem showItem = null!;
    public ScrollView showScrollView = null!;

    /// <summary>The clock by which rows blink.</summary>
    [Live] public double flashtimeBase { get; private set; }

    /// <summary>
    /// No city while it is -1. OnPush sets it, and CheckAndSetUnhideAnimationFlag looks for the row
    /// that matches.
    /// </summary>
    private int cityIdToUnhideTroops = -1;
    private AllShowSkillData? showSkill;

    public override void Init()
    {
        base.Init();
        cityItem.Init();
        cityList.Init(cityItem);
        showItem.Init();
        showScrollView.Init();
        small_title.txt = Datas.getArString("ShowSkill.Title_Text9");
        titleLine.setBackground("between line", TextureType.DECORATION);
        title?.txt = Datas.getArString("AdditionalCity.AddCityPopupTitle");
        m_cityDescription.txt = Datas.getArString("MyCityPanel.NewCityDesc");
        btnClose?.OnClick = () => MenuMgr.Instance.PopMenu("");
        cityIdToUnhideTroops = -1;
        showSkill = null;
        VeskNet.GetShowSkills(okFunction, null);
    }

    /// <param name="param">The city whose gate has just been opened, or nothing.</param>
    public override void OnPush(object? param)
    {
        // With any parameter other than an int the -1 from Init stays, and no row is flagged.
        if (param is int city) cityIdToUnhideTroops = city;
        flashtimeBase = GameMain.unixtime;
        // Comes before the rows are set, so that they are filled after the check. BuyCityItem
        // keeps the same order before it sends its notification.
        CityQueue.instance.CheckNewCtiyRequirement();
        ShowCities(CityQueue.instance.Cities);
        foreach (var place in CityQueue.instance.Cities)
            if (place.state == CityState.Founded) GameMain.Instance.IsPainted(place.cityId);        // he may go there next
        // The flag sits on the row items and not on the city data, so this has to follow
        // ShowCities.
        cityList.ForEachItem(CheckAndSetUnhideAnimationFlag);
    }

    /// <summary>The player has just led this city's troops out of hiding.</summary>
    public bool CheckAndSetUnhideAnimationFlag(ListItem row)
    {
        if (row is NewcityItem { cityInfo: { } city } item && city.cityId == cityIdToUnhideTroops) item.UnhideAnimationFlag = true;
        return true;
    }

    public override void OnPushOver()
    {
        base.OnPushOver();
        cityList.ForEachItem(ItemPushOver);
    }

    public bool ItemPushOver(ListItem row)
    {
        (row as NewcityItem)?.OnPushOver();
        return true;
    }

    /// <summary>
    /// OnPush starts the clock at unixtime, and from there it grows by frame time alone. It gives
    /// rows a common rhythm; countdowns use unixtime itself.
    /// </summary>
    public void updateTimeBase() => flashtimeBase += Stage.Current.Clock.Delta;

    /// <summary>
    /// The array is a snapshot: a city that joins or leaves the queue later appears in the list
    /// only after another call.
    /// </summary>
    public void ShowCities(IReadOnlyList<City> cities) => cityList.SetData(cities.ToArray());

    internal void Show(HashObject reply) => okFunction(reply);

    private void okFunction(HashObject reply)
    {
        // The reply can come after the popup has closed, hence the test of Alive. A reply that is
        // not ok leaves the earlier figures standing.
        if (!Alive || !_Global.GetBoolean(reply["ok"])) return;
        // A new object for each reply, so that no value from the last one remains where this one
        // has none.
        showSkill = new();
        JasonConvertHelper.ParseToObjectOnce(showSkill, reply["showSkill"]);
        SetShowData();
    }

    /// <summary>Works and boosts end while he reads: the server tells then what they have changed.</summary>
    protected override object?[] Now => [buildingName(), alchemyReceachName(), techTreeReceachName(), getMaxMarchCount(), GetGoldBonus()];

    /// <summary>
    /// Sends the same request as Init; a good reply replaces showSkill as a whole.
    /// </summary>
    protected override void ShowNow() => VeskNet.GetShowSkills(okFunction, errorFunction);

    /// <summary>
    /// When a refresh fails, the figures received last stay on the page.
    /// </summary>
    private static void errorFunction(string[] error) { }

    public override void Update()
    {
        base.Update();
        cityList.Update();
        // Rows are refreshed on each update of the popup, so a changed state shows without a
        // notification.
        cityList.ForEachItem(row =>
        {
            row.UpdateData();
            return true;
        });
        updateTimeBase();
        showScrollView.Update();
    }

    public override void DrawItem()
    {
        titleLine.Draw();
        cityList.Draw();
        small_title.Draw();
        small_bg.Draw();
        m_cityDescription.Draw();
        showScrollView.Draw();
    }

    public override void handleNotification(string? type, object? body)
    {
        if (type == "newcity_requirement") ShowCities(CityQueue.instance.Cities);
    }

    public override void OnPopOver()
    {
        cityList.Clear();
        showScrollView.clearUIObject(true, true);
        base.OnPopOver();
    }
}
