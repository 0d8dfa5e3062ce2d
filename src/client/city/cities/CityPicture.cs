using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>How a city of the player looks from far: its castle as it stands there, in the city's colour, and a meadow where none is founded.</summary>
internal static class CityPicture
{
    public static ITexture? Meadow => TextureMgr.Instance.FindPicture("city_meadow");

    /// <summary>A tile of wild land in a list. On the map a plain is hardly more than bare ground.</summary>
    public static ITexture? OfWild(int type, string picture) =>
        type == Constant.TileType.PLAIN ? Meadow : TextureMgr.Instance.LoadTexture(picture, TextureType.MAP17D3A_TILE);

    public static ITexture? Of(City city)
    {
        if (city.state != CityState.Founded) return Meadow;
        var level = GameMain.Instance.getSeed().At("buildings", "city" + city.cityId, "pos0")?.AsSlot.Level ?? 1;
        return TextureMgr.Instance.loadBuildingTextureFromSprite(Building.Instance.getCastleImgNameForField(city.citySequence, Math.Max(1, level)));
    }
}
