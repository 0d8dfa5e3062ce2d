using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How a city of the player looks from far: its castle as it stands there, in the city's colour, and a meadow where none is founded.</summary>
internal static class CityPicture
{
    public static ITexture? Of(City city)
    {
        if (city.state != CityState.Founded) return TextureMgr.Instance.FindPicture("city_meadow");
        var level = GameMain.Instance.getSeed().At("buildings", "city" + city.cityId, "pos0")?.AsSlot.Level ?? 1;
        return TextureMgr.Instance.loadBuildingTextureFromSprite(Building.Instance.getCastleImgNameForField(city.citySequence, Math.Max(1, level)));
    }
}
