/*
 * Shows one city in the list of cities and keeps the row current. SetRowData stores the City and
 * derives the pictures, the marker and the click action from its state. From then on UpdateData
 * runs the countdown and the blinking, OnSecond refreshes the defence badge, and Draw paints what
 * these have set. The flash flag lives on the City and not in the row, so it holds when the row is
 * filled again; StopBlinking clears it once the player has acted.
 */
using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One of the player's cities, founded or still to come: a click enters it, founds it, or tells what it takes.</summary>
public sealed partial class NewcityItem : ListItem
{
    /// <summary>
    /// Serves both an attacked city and one that cannot be founded yet; the sign drawn on it tells
    /// the two apart.
    /// </summary>
    private const string OpenMarker = "Multi_city_icon";
    /// <summary>
    /// The half second matters: each step moves the fraction of the clock by 0.5, which makes
    /// UpdateData alternate between shown and hidden.
    /// </summary>
    private const double BlinkSeconds = 1.5;
    /// <summary>The flag of the fifth city leaves room for the city.</summary>
    private const float FlagScale = 0.62f;

    public Label number = null!, cityIcon = null!, stateIcon = null!, stateIcon2 = null!, flashIcon = null!, l_coming = null!;
    public SimpleLabel cityDefenseStatusLabel = null!;

    [Live] public City? cityInfo { get; private set; }
    private const float ComingX = 22.5f, CountdownX = 10;

    private double flashTime = 0.5;
    /// <summary>
    /// The seconds last written to l_coming. 0 means no countdown is shown, as CountDown only gets
    /// values from 1 up.
    /// </summary>
    private long shownRest;

    private static Cities? Menu => MenuMgr.Instance.getMenu("Cities") as Cities;

    public override void Init()
    {
        base.Init();
        foreach (var label in new[] { number, stateIcon, icon, flashIcon }) label?.useTile = true;
        flashIcon.tile = Tile("Multi_city_Switch_Background3");
        flashIcon.SetVisible(false);
        ShowComingSoon();
        cityDefenseStatusLabel.tile = Tile("city_troops_unhidden");
        PrepareUnhideAnimation();
    }

    public override void SetRowData(object? data)
    {
        if (data is not City city) return;
        cityInfo = city;
        cityIcon.Background = CityPicture.Of(city);
        var last = city.citySequence == 5;
        number.tile = Tile(last ? "icon_map_view_flag_yellow_5" : city.citySequence.ToString(CultureInfo.InvariantCulture) + "city");
        if (number.tile is { } badge)
        {
            // The size comes from the tile and not from the old rect, so filling the row again
            // does not shrink the flag twice. A tile 100 wide becomes 62 for the fifth city.
            var scale = last ? FlagScale : 1;
            number.rect = new(number.rect.X, last ? 7 : 4, badge.rect.Width * scale, badge.rect.Height * scale);
        }
        // Starts the blink interval now, so the first change comes BlinkSeconds after the row was
        // filled.
        if (Menu is { } menu) flashTime = menu.flashtimeBase;
        var open = city.state != CityState.Unreleased;
        icon?.tile = Tile(!open ? "Multi_city_Switch_Background4" : last ? "Multi_city_Switch_Background_W" : "Multi_city_Switch_Background");
        btnSelect!.SetVisible(open);
        cityIcon.SetVisible(open);
        l_coming.SetVisible(!open);
        if (!open && !city.isOpenedByServer) ShowComingSoon();
        // Only the city the player is in gets the pressed look; null takes it off a row that
        // showed that city before.
        btnSelect.mystyle.Normal.Background = city.state == CityState.Founded && city.cityId == GameMain.Instance.getCurCityId()
            ? TextureMgr.Instance.LoadTexture("Multi_city_Switch_Down", TextureType.BUTTON) : null;
        (Action? click, string? marker, string sign) = city switch
        {
            { state: CityState.Founded } => ((Action?)EnterCity, city.bAttacked ? OpenMarker : null, "Warning"),
            { state: CityState.Unlocked, bCreat: true } => (() => CreatCity(null), "Multi_city_icon_Green", "add"),
            { state: CityState.Unreleased } => (null, null, ""),
            _ => (ViewCityRequirement, OpenMarker, "not-add"),
        };
        // Also set when null, so that a reused row loses the action of its former city.
        btnSelect.OnClick = click;
        stateIcon.SetVisible(marker != null);
        stateIcon2.SetVisible(marker != null);
        if (marker != null)
        {
            // Tile and sign must both be set before the region is worked out, because it is
            // measured from them.
            stateIcon.tile = Tile(marker);
            stateIcon2.setBackground(sign, TextureType.DECORATION);
            UpdateStateIcon2Region();
        }
        flashIcon.SetVisible(false);
        // Sets the defence badge at once instead of leaving the former city's badge until the next
        // second.
        OnSecond();
    }

    /// <summary>The sign takes as much of the marker as it does of the marker's picture.</summary>
    public void UpdateStateIcon2Region()
    {
        // Without a measurable marker and a sign the old region stays; the check on Width and
        // Height also keeps the divisions below from dividing by zero.
        if (stateIcon.tile is not { rect: { Width: > 0, Height: > 0 } natural } || stateIcon2.Background?.Size is not { } sign) return;
        var area = stateIcon.rect;
        // A marker picture 50 wide shown at 100 doubles a sign of 20 to 40, which is then centred
        // on the marker.
        var size = new Vector2(sign.X * area.Width / natural.Width, sign.Y * area.Height / natural.Height);
        stateIcon2.rect = new(area.Center.X - size.X / 2, area.Center.Y - size.Y / 2, size.X, size.Y);
    }

    private void ShowComingSoon()
    {
        l_coming.rect.X = ComingX;
        l_coming.txt = Datas.getArString("Common.ComingSoon");
        // Forgets the last countdown value, so that the next CountDown writes its text even for
        // the same number of seconds.
        shownRest = 0;
    }

    private static Tile? Tile(string name) => TextureMgr.Instance.ElseIconSpt?.GetTile(name);

    /// <summary>Counts down to a city that is to be opened, and blinks for one that has just come within reach.</summary>
    public override void UpdateData()
    {
        if (cityInfo is not { } city) return;
        // A countdown needs an opening time, the server's consent and a place within the released
        // number of cities; otherwise the text set before stays.
        if (city is { state: CityState.Unreleased, UnblockedTime: not 0, isOpenedByServer: true } && city.citySequence <= CityQueue.instance.MaxReleasedCityCnt)
        {
            var rest = city.UnblockedTime - GameMain.unixtime;
            if (rest >= 1) CountDown(rest);
            else
            {
                // The time has run out (rest of 0 or less): the requirements are checked first, so
                // that ShowCities fills the rows from the result.
                ShowComingSoon();
                CityQueue.instance.CheckNewCtiyRequirement();
                Menu?.ShowCities(CityQueue.instance.Cities);
            }
        }
        if (!city.flash) flashIcon.SetVisible(false);        // the player has looked at one of his cities
        if (!city.flash || (Menu?.flashtimeBase ?? 0) is var now && now < flashTime + BlinkSeconds) return;
        flashTime = now;
        // True when the fraction is above one half: 10.6 rounds to 11 and shows the light, 12.1
        // rounds to 12 and hides it, 13.6 shows it again.
        flashIcon.SetVisible(Math.Round(now, MidpointRounding.ToEven) > now);
    }

    private void CountDown(long rest)
    {
        // Runs far more often than the seconds change, so the text is built only for a new value.
        if (rest == shownRest) return;
        shownRest = rest;
        l_coming.rect.X = CountdownX;
        l_coming.txt = Datas.getArString("Common.ComingIn") + "\n  " + Rest(rest);
    }

    private static string Rest(long seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        // From three full days on only days are told, rounded up: 259200 seconds give 3, 300000
        // seconds (3.47 days) give 4. Anything shorter goes to the short time format.
        if (time.Days >= 3) return FormattableString.Invariant($"{Math.Ceiling(time.TotalDays)} {Datas.getArString("Common.Days")}");
        return _Global.timeFormatShortStr(seconds, false);
    }

    protected override void OnSecond()
    {
        var gate = cityInfo == null ? null : GameMain.Instance.getSeed().At("citystats", "city" + cityInfo.cityId, "gate");
        // An open gate wins over selective defence; with neither, shown is null and the badge is
        // hidden.
        var shown = _Global.GetString(gate) == "1" ? "city_troops_unhidden"
            : cityInfo != null && Castle.Instance.HasSelectiveDefenseByCityId(cityInfo.cityId) ? "city_under_selective_defense" : null;
        cityDefenseStatusLabel.SetVisible(shown != null);
        if (shown != null) cityDefenseStatusLabel.tile = Tile(shown);
    }

    private void CreatCity(object? _)
    {
        CreatNewCity.Open(cityInfo);
        StopBlinking();
    }

    private void EnterCity() => GameMain.Instance.EnterCity(cityInfo!.cityId);

    private void ViewCityRequirement()
    {
        // Taken before the menu opens, so the callback uses the clicked city even if the row has
        // been given another one by then.
        var order = cityInfo!.citySequence;
        MenuMgr.Instance.PushMenu("PlayerInfo", null);
        MenuMgr.Instance.getMenuAndCall("PlayerInfo", menu => (menu as PlayerInfo)?.ViewCity(order));
        StopBlinking();
    }

    private void StopBlinking()
    {
        cityInfo!.flash = false;
        CityQueue.instance.StopNote();
        flashIcon.SetVisible(false);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        icon?.Draw();
        // Painted between the row's background and its content, so the light never covers the city
        // or its signs.
        flashIcon.Draw();
        btnSelect?.Draw();
        cityIcon.Draw();
        number.Draw();
        stateIcon.Draw();
        stateIcon2.Draw();
        DrawCityDefenseStatusLabel();
        l_coming.Draw();
        Gui.Current.EndGroup();
    }

    public void DrawCityDefenseStatusLabel() => cityDefenseStatusLabel.Draw();
}
