/*
 * Keeps the wall in its slot of the city, with or without builders beside it. The level InWork
 * travels from addBuildingAnimation through addBuilding to the sprite name and picks the picture
 * of a wall in work; the builders are then hung on that wall as an object of their own. Both the
 * picture and the builders are remembered in fields, which later calls clear or replace. Other
 * slots go to the base class, except a castle for which Dress finds something to show.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// The wall: it always stands, and while builders are at work it shows both itself and them.
public sealed partial class CityController
{
    /// <summary>
    /// Travels where a level is expected; being negative, it cannot be mistaken for level 0 or a
    /// real one.
    /// </summary>
    private const int InWork = -1;

    private SceneObject? wallDisBuilding, wallBuildingAni;

    public override SceneObject? addBuilding(int slotId, int buildingTypeId, int buildingLevel)
    {
        // Builders are a separate object, so a new wall must clear the old ones first.
        if (slotId == Wall) FreeBuilders();
        if (slotId == Castle && OtherSkin() is { } skin && Dress(skin.skinid, buildingLevel) is { } castle) return castle;
        return base.addBuilding(slotId, buildingTypeId, buildingLevel);
    }

    public override void removeBuilding(int slotId)
    {
        // The wall's slot is never left bare: it goes back to level 0.
        if (slotId == Wall) addBuilding(slotId, WallType, 0);
        else base.removeBuilding(slotId);
    }

    public override void addBuildingAnimation(int slotId, int buildingTypeId)
    {
        if (slotId != Wall)
        {
            // A dressed castle hides its builders.
            if (slotId != Castle || OtherSkin() is not { } skin || Dress(skin.skinid, CastleLevel) == null) base.addBuildingAnimation(slotId, buildingTypeId);
            return;
        }
        // The order matters: addBuilding destroys the old builders before new ones are made, and
        // the wall must stand before its mark can be found. If one of the three is missing, the
        // field stays null.
        if (addBuilding(Wall, WallType, InWork) is not { } wall || wall.Child("aniPos1") is not { } place || instantiateBuildingAnimation(WallType) is not { } builders) return;
        builders.Attach(wall, Keep.Local);
        builders.Position = place.Position;
        builders.Name = Text(Wall);
        wallBuildingAni = builders;
    }

    public override void addPrestigeAniWithBuilding(int slotId, int buildingTypeId, int buildingLevel)
    {
        if (slotId != Wall)
        {
            base.addPrestigeAniWithBuilding(slotId, buildingTypeId, buildingLevel);
            return;
        }
        if (wallBuildingAni is { Alive: true } builders)
        {
            // Without an effect on the builders the method ends here, and addPrestigeEffect is not
            // reached.
            if (genPrestigeAni(builders) == null) return;
            // Marks count from 1: three of them would be effectPos1 to effectPos3.
            for (var i = 1; i <= WallMarks.Length; i++)
                if (Standing(Wall)?.Child("effectPos" + Text(i)) is { } place) genPrestigeAni(place);
        }
        addPrestigeEffect(Wall, buildingTypeId, buildingLevel);
    }

    private void FreeBuilders()
    {
        wallBuildingAni?.Destroy();
        wallBuildingAni = null;
    }

    private SceneObject? instantiateWall(int level)
    {
        if (Instance(walls) is not { } holder) return null;
        InitAnimationSpriteObjectForWall(holder, level);
        if (level != InWork)
            foreach (var place in WallMarks) ShowLevel(holder.Child(place), WallType, level);
        Colour(holder, "CityBuilding");
        return holder;
    }

    /// <summary>Puts the wall's picture into the scene. Without one the wall can still be opened, and the rest of the city stands.</summary>
    private void InitAnimationSpriteObjectForWall(SceneObject holder, int newLevel)
    {
        // Cleared first, so that a failed attempt does not leave the picture of the wall before.
        wallDisBuilding = null;
        var curCityOrder = GameMain.Instance.getCurCityOrder();
        var sprName = "";
        try
        {
            sprName = GetAnimationSpriteNameForWall(newLevel);
            wallDisBuilding = SceneSprites.Make(sprName, "Building", holder, "building");
            if (wallDisBuilding == null) _GlobalLog.LogWarning($"animationSpr is missing for wall: newLevel={newLevel}, curCityOrder={curCityOrder}, sprName=\"{sprName}\"");
        }
        catch (GDS_Building.DebugException e)
        {
            _GlobalLog.LogWarning($"GDS_Building is corrupted somehow: newLevel={newLevel}, curCityOrder={curCityOrder}, extraErrorMsg={e.Message}\"");
        }
        if (wallDisBuilding?.Children is [var shown, ..])
        {
            // hitSlot looks this child up by its name.
            shown.Name = "wall";
            shown.Get<Collider>()?.Enabled = false;                       // the holder has its own, which begin with "collider"
            Surroundings.GoOn(shown, sprName);
        }
    }

    /// <summary>
    /// Level 0 looks the same in every city, while higher levels depend on the city's order. InWork
    /// needs its own arm, or -1 would be looked up as a level.
    /// </summary>
    public static string GetAnimationSpriteNameForWall(int newLevel) => newLevel switch
    {
        0 => "c1_19_0_1",
        InWork => string.Create(CultureInfo.InvariantCulture, $"c1_{WallType}_build"),
        _ => Building.Instance.getBuildingImgNameWithThrow(GameMain.Instance.getCurCityOrder(), WallType, newLevel),
    };
}
