/*
 * Ties a label and a toggle to one city. The choice lives in CityInfo.Selected, which Draw copies
 * to the toggle, so CitySelector can unmark the other rows by clearing their data.
 */
namespace Highmarch.Client;

/// <summary>A city that can be chosen.</summary>
public sealed class CitySelectorItem : UIObject
{
    public Label lblCityName = null!;
    public ToggleButton rb = null!;
    public ComposedUIObj com = null!;
    /// <summary>Told before the city is marked.</summary>
    public Action<ToggleButton, bool>? On_SelectedIndexChanged;

    private CityInfo? cityInfo;

    public bool Selected => rb.selected;
    public CityInfo? City => cityInfo;

    public override void Init()
    {
        base.Init();
        com.rect = rect;
        com.component = [lblCityName, rb];
        com.Init();
        rb.valueChangedFunc2 = selectedIndexChanged;
    }

    public void SetData(CityInfo city)
    {
        cityInfo = city;
        lblCityName.txt = $"{Datas.getArString("Common.City")} {GameMain.Instance.getCityOrderWithCityId(city.Id)} ({city.X},{city.Y})";
    }

    public void selectedIndexChanged(ToggleButton toggle, bool on)
    {
        if (!on) return;
        // CitySelector clears the mark of all its cities in this call, so this city must be marked
        // afterwards; the other way round none would stay chosen.
        On_SelectedIndexChanged?.Invoke(toggle, true);
        if (cityInfo == null) return;
        cityInfo.Selected = true;
        AllianceRequestPopup.curCityIdForRequest = cityInfo.Id;
        MenuMgr.Instance.SendNotification("MarchListCityChange", null);
    }

    public override void Draw()
    {
        // An item to which no city has been given draws nothing.
        if (cityInfo == null) return;
        rb.selected = cityInfo.Selected;
        com.Draw();
    }
}
