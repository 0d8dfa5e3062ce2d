using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Smoke, sparks and lights of a building: always, and while work goes on inside.</summary>
public sealed class BuildingLife : Component
{
    private SceneObject? work;

    /// <summary>Gives a building's picture the life of its kind, where that has any.</summary>
    internal static void Give(SceneObject picture, int buildingTypeId)
    {
        if (_Global.IsLowEndProduct() || TextureMgr.Instance.LoadPrefab("building/life/" + buildingTypeId) is not { } life) return;
        var made = life.Copy(picture);
        picture.Add<BuildingLife>().work = made.Child("work");
    }

    protected override bool OnMessage(string message, object? value)
    {
        if (message != "SetState" || work is not { Alive: true }) return false;
        work.Active = value is "Open";
        return true;
    }
}
