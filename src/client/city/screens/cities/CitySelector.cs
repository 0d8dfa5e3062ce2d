namespace Highmarch.Client;

/// <summary>Chooses one of the player's cities.</summary>
public sealed class CitySelector : UIObject
{
    public CitySelectorItem city0 = null!, city1 = null!, city2 = null!, city3 = null!, city4 = null!;

    private CitySelectorItem[] citiesUI = [];

    /// <summary>Those that are shown: the whole state may come anew meanwhile, and others with it.</summary>
    private List<CityInfo> cities = [];

    private IEnumerable<CitySelectorItem> Bound => citiesUI.Take(cities.Count);

    public override void Init()
    {
        base.Init();
        citiesUI = [city0, city1, city2, city3, city4];
        foreach (var item in citiesUI)
        {
            item.On_SelectedIndexChanged = selectedIndexChanged;
            item.Init();
        }
    }

    public void SetData()
    {
        cities = MyCitiesController.MyCities();
        foreach (var (place, city) in cities.Index()) city.Selected = place == 0;
        foreach (var (item, city) in citiesUI.Zip(cities)) item.SetData(city);
    }

    /// <summary>A city is being chosen: it marks itself afterwards, and the others follow when they are drawn.</summary>
    public void selectedIndexChanged(ToggleButton toggle, bool on) => cities.ForEach(city => city.Selected = false);

    public CityInfo? SelectedCity() => Bound.FirstOrDefault(item => item.Selected)?.City;

    public override void Draw()
    {
        foreach (var item in Bound) item.Draw();
    }
}
