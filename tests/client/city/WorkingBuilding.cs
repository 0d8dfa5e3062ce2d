using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>A building in the city's scene. It hears whether it looks busy.</summary>
public sealed class WorkingBuilding : Component
{
    /// <summary>"Open" or "Close", as last told.</summary>
    public object? State { get; private set; }

    public static WorkingBuilding At(int position)
    {
        var city = new SceneObject("City").Add<CityController>();
        GameMain.Instance.AddMapCtrToDic(GameMain.CITY_SCENCE_LEVEL, city);
        var (place, inside) = (new SceneObject($"{position}"), new SceneObject($"{position}"));
        place.Attach(city.Object, Keep.Local);
        inside.Attach(place, Keep.Local);
        return inside.Add<WorkingBuilding>();
    }

    protected override bool OnMessage(string message, object? value)
    {
        State = value;
        return true;
    }
}
