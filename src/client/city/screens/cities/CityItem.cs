/*
 * Shows one city as a page that depends on its state. SetRowData takes the city, clears what the
 * former one left and calls ShowFounded or ShowWaiting; UpdateItem then sets the button, the
 * naming form and the title, and runs again with each UpdateData. OnSecond renews the resource
 * figures of a founded city. Update keeps the price, the deed's row and the countdown going; the
 * countdown is held in m_updateOpenTime, which is null when none is due.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A city of the player on a page of its own: how it fares and what it is called, or what founding it takes.</summary>
public sealed partial class CityItem : ListItem
{
    public Label population = null!, food = null!, happy = null!, populationContent = null!, foodContent = null!, happyContent = null!;
    public ITexture? normalBlueBtn, downBlueBtn, normalGreenBtn, downGreenBtn;
    public SimpleLabel? frame;
    /// <summary>The captions and their values.</summary>
    public ComposedUIObj componentObj = null!;
    public Label? line, line2, line3, line4;
    public Button btnCity = null!;
    public CityRequirement reqItem = null!, reqLevel = null!, reqPlain = null!;
    public Label m_noticeOpenTime = null!, cityLocked = null!;

    /// <summary>
    /// An empty city to begin with, so that the state can be read before SetRowData has run.
    /// </summary>
    private City cityInfo = new();
    private Action? m_updateOpenTime;

    private bool IsFounded => cityInfo.state == CityState.Founded;
    private bool IsCurrent => IsFounded && cityInfo.cityId == GameMain.Instance.getCurCityId();

    public override void Init()
    {
        base.Init();
        componentObj.component = [population, food, happy, populationContent, foodContent, happyContent];
        componentObj.Init();
        cityLocked.Init();
        foreach (var row in (CityRequirement[])[reqItem, reqLevel, reqPlain]) row.Init();
        title?.mystyle.RichText = false;   // players name their cities
        InitNaming();
    }

    public override void SetRowData(object? data)
    {
        // The item may have shown another city before. Unless its countdown is dropped here,
        // Update would go on writing the notice over the new page.
        m_noticeOpenTime.txt = "";
        m_updateOpenTime = null;
        cityInfo = (City)data!;
        (population.txt, food.txt, happy.txt) = (Caption("Common.Population"), Caption("ShowCityToolTip.FoodSupply"), Caption("Common.Happiness"));
        // The title as a waiting city has it. ShowFounded then adds the flag and moves the title
        // up to 7, so these lines must come before it.
        title?.SetFont(FontSize.Font_20, FontType.TREBUC);
        title?.image = null;
        title?.rect.Y = 18;
        icon?.SetVisible(true);
        icon?.Background = CityPicture.Of(cityInfo);
        if (IsFounded) ShowFounded();
        else ShowWaiting();
        // Follows the two methods above because it has the last word on the button of an unlocked
        // city.
        UpdateItem();
        // A name typed for the former city must not pass to this one. UpdateItem leaves the field
        // alone, so typing survives a refresh.
        txtField.txt = "";

        static string Caption(string key) => Datas.getArString(key) + ":";
    }

    private void ShowFounded()
    {
        // The texture name ends in the city's order: the second city loads
        // "icon_map_view_flag_yellow_2".
        title?.image = TextureMgr.Instance.LoadTexture("icon_map_view_flag_yellow_" + GameMain.Instance.getCityOrderWithCityId(cityInfo.cityId), TextureType.DECORATION);
        title?.rect.Y = 7;
        btnCity.SetVisible(!IsCurrent);
        // The current city has no button to enter it, so its figures stand 30 lower.
        componentObj.rect.Y = IsCurrent ? 20 : -10;
        btnCity.OnClick = EnterCity;
        if (IsCurrent) return;
        btnCity.txt = Datas.getArString("Common.View");
        btnCity.rect.Y = 165;
        Face(btnCity, normalBlueBtn, downBlueBtn);
    }

    protected override void OnSecond()
    {
        if (!IsFounded) return;
        var (city, resource) = (cityInfo.cityId, Resource.Instance);
        populationContent.txt = _Global.NumFormat(resource.populationCount(city));
        foodContent.txt = _Global.NumSimlify(resource.getCountForType(1, city), 3, true);
        happyContent.txt = resource.populationHappiness(city).ToString(CultureInfo.InvariantCulture);
    }

    protected override object?[] Now => [MyItems.Instance.countForItem(Constant.ItemId.CityCharter)];

    private void ShowWaiting()
    {
        var unlocked = cityInfo.state == CityState.Unlocked;
        // For a locked city the rows are only hidden and keep their old content; they are filled
        // once the city is unlocked.
        foreach (var (row, need) in ((CityRequirement, City.BuildRequirement)[])[(reqItem, cityInfo.reqItem), (reqLevel, cityInfo.reqLevel), (reqPlain, cityInfo.reqPlain)])
        {
            row.SetVisible(unlocked);
            if (unlocked) row.SetRowData(need);
        }
        btnCity.SetVisible(unlocked);
        icon?.SetVisible(unlocked);
        cityLocked.txt = Datas.GetFormattedString("PlayerInfo.CityLocked", FoundingRule.Of(Datas.Instance.buildCityReqs(), cityInfo.citySequence)?.BuildLevel);
        // dependencyCityId counts from 1 and the index from 0, so 3 asks for index 2. When that
        // city is there, nothing has to be waited for, and the notice stays empty.
        if (CityQueue.instance.GetCreatedCityByIdx(cityInfo.dependencyCityId - 1) != null) return;
        m_noticeOpenTime.SetNormalTxtColor(FontColor.Milk_White);
        // An unlocked city counts down to closeDependTimeEnd, a locked one to
        // closeDependTimeStart. The text first appears with the next Update.
        m_updateOpenTime = unlocked ? priv_updateStartDependTime : priv_updateStopDependTime;
    }

    public override void UpdateData() => UpdateItem();

    public void UpdateItem()
    {
        // Enabled first, so that a button greyed for one city does not stay so when the state
        // changes or another city takes the page.
        btnCity.SetDisabled(false);
        if (cityInfo.state == CityState.Unlocked)
        {
            btnCity.SetVisible(true);
            btnCity.SetDisabled(!cityInfo.bCreat);
            // When the city can be founded, grey stays null and both faces fall back to blue;
            // otherwise grey serves for both.
            var grey = cityInfo.bCreat ? null : TextureMgr.Instance.LoadTexture("button_60_grey_normalnew", TextureType.BUTTON);
            Face(btnCity, grey ?? normalBlueBtn, grey ?? downBlueBtn);
            btnCity.OnClick = CreatCity;
            btnCity.txt = Datas.getArString("PlayerInfo.AddCityButton");
            btnCity.rect.Y = 105;
        }
        UpdateNaming();
        title?.txt = IsFounded ? $" {cityInfo.cityName} ({cityInfo.x},{cityInfo.y})" : priv_setDefaultCityName();
    }

    private static void Face(Button button, ITexture? normal, ITexture? down) =>
        (button.mystyle.Normal.Background, button.mystyle.Active.Background) = (normal, down);

    private string priv_setDefaultCityName()
    {
        // Sequence 3 looks for "CityName.3thCity". Without such a text the title is the word for
        // city with 3 right behind it.
        var (number, key) = (_Global.GetString(cityInfo.citySequence), $"CityName.{cityInfo.citySequence}thCity");
        return Datas.IsExistString(key) ? Datas.getArString(key) : Datas.getArString("Common.City") + number;
    }

    /// <summary>Until it may wait for another city no longer, and until that begins.</summary>
    private void priv_updateStartDependTime() => CountDown(cityInfo.closeDependTimeEnd, "City.Dependencytip_2");
    private void priv_updateStopDependTime() => CountDown(cityInfo.closeDependTimeStart, "City.Dependencytip_1");

    private void CountDown(long until, string key)
    {
        var left = until - GameMain.unixtime;
        // A negative moment means no notice. At unixtime 1000, 1090 leaves 90 seconds to format,
        // while 990 leaves -10 and shows "0".
        m_noticeOpenTime.txt = until < 0 ? "" : Datas.GetFormattedString(key, left < 1 ? "0" : _Global.timeFormatStr(left));
    }

    public override void Update()
    {
        if (IsFounded) UpdatePrice();
        else if (cityInfo.state == CityState.Unlocked) reqItem.Update();
        m_updateOpenTime?.Invoke();
    }

    private void EnterCity() => GameMain.Instance.EnterCity(cityInfo.cityId);

    private void CreatCity() => CreatNewCity.Open(cityInfo);
}
