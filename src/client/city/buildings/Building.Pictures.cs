using Highmarch.Engine;

namespace Highmarch.Client;

// Names of pictures. They take the order of the city, which colours its castle, not the city's id.
public sealed partial class Building
{
    public string getPrefixOfBuildingImgName(int curCityId, int buildingTypeId) => buildingTypeId switch
    {
        >= 1 and <= 4 => "f1_",
        0 => "c" + Text(curCityId) + "_",
        _ => "c1_",
    };

    public string getBuildingImgName(int curCityId, int buildingTypeId, int buildingLevel) =>
        getPrefixOfBuildingImgName(curCityId, buildingTypeId) + Table.getBuildingImgName(buildingTypeId, buildingLevel);

    /// <summary>Fails for a level without a picture.</summary>
    public string getBuildingImgNameWithThrow(int curCityId, int buildingTypeId, int buildingLevel) =>
        getPrefixOfBuildingImgName(curCityId, buildingTypeId) + Table.getBuildingImgNameWithThrow(buildingTypeId, buildingLevel);

    public ITexture? getBuildingImgTexture(int curCityId, int buildingTypeId, int buildingLevel) =>
        TextureMgr.Instance.LoadTexture(getBuildingImgName(curCityId, buildingTypeId, buildingLevel), TextureType.BUILDING);

    /// <summary>The castle as it is seen from the fields.</summary>
    public string getCastleImgNameForField(int curCityId, int buildingLevel) =>
        "f" + Text(curCityId) + "_" + Table.getBuildingImgName(Constant.Building.PALACE, buildingLevel);
}
