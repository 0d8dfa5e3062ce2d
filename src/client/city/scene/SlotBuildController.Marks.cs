/*
 * Hangs level marks and signs on buildings as child pictures. ShowLevel turns a table row into
 * digits and stars for showLevelObj, and SetLevelObjsVisible only switches the finished marks on
 * and off. For signs, Bearers chooses the objects, and each one carries its sign below its child
 * "decration".
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Levels over buildings, shown while the player drags the scene, and signs that something waits there.
public abstract partial class SlotBuildController
{
    private const float Apart = 0.11f, Lowered = -0.12f;

    protected static readonly string[] WallMarks = ["levelPos1", "levelPos2", "levelPos3"];

    /// <summary>A shield with the level, and the stars of prestige above.</summary>
    public static void showLevelObj(SceneObject levelObj, int iLevel_H, int iLevel_L, int prestige)
    {
        Mark("Shield", "Shield", default);
        var z = prestige > 0 ? Lowered : 0;
        // A single digit sits in the middle: 7 gives lv7 at x 0, while 12 gives lv1 at -0.11 and
        // lv2 at 0.11. With prestige the digits move down to z -0.12 and leave the centre to the
        // stars.
        Mark("lv" + Text(iLevel_L), "level_l", new(iLevel_H >= 1 ? Apart : 0, 1, z));
        if (iLevel_H >= 1) Mark("lv" + Text(iLevel_H), "level_h", new(-Apart, 1, z));
        if (prestige > 0) Mark("Star" + Text(prestige), "prestigeLv", new(0, 1, 0));
        Colour(levelObj, "CityBuilding");

        void Mark(string picture, string name, Vector3 at) => SceneSprites.Make(picture, "Decoration", levelObj, name, at);
    }

    /// <summary>The marks of a level as the building table counts it.</summary>
    protected static void ShowLevel(SceneObject? levelObj, int type, int level)
    {
        // Without a table row for this type and level, levelObj stays untouched.
        if (levelObj == null || GameMain.GdsManager.GetGds<GDS_Building>()?.getPrestigeDataFromRealLv(type, level) is not { } shown) return;
        levelObj.LocalPosition = levelObj.LocalPosition with { Y = 1 };
        var count = _Global.INT32(shown["level"]);
        showLevelObj(levelObj, count / 10, count % 10, _Global.INT32(shown["prestige"]));
    }

    public void SetLevelObjsVisible(bool bVisible)
    {
        foreach (var building in buildingObjs.Values)
        {
            // An entry in buildingObjs can outlast its object, so dead ones are passed over.
            if (!building.Alive) continue;
            building.Child("level")?.Active = bVisible;
            foreach (var place in WallMarks) building.Child(place)?.Active = bVisible;
        }
    }

    /// <summary>Puts a sign on one object, or else on the sign's slot or on all buildings of its kind.</summary>
    public void showDecration(BuildingDecMgr.DecrationInfor decInfor, SceneObject? obj)
    {
        foreach (var one in Bearers(decInfor, obj)) priv_showDecrationWithObj(decInfor, one);
    }

    public void hideDecration(BuildingDecMgr.DecrationInfor? decInfor, SceneObject? obj)
    {
        foreach (var one in Bearers(decInfor, obj)) priv_hideDecrationWithObj(one);
    }

    /// <summary>
    /// A given object wins over the sign, which may then be null. Otherwise a slot number from 0 up
    /// names one building, and a negative one means all of the sign's type in the current city;
    /// slots where nothing stands drop out.
    /// </summary>
    private IEnumerable<SceneObject> Bearers(BuildingDecMgr.DecrationInfor? sign, SceneObject? obj)
    {
        if (obj != null) return [obj];
        if (sign == null) return [];
        if (sign.slotId >= 0) return Standing(sign.slotId) is { } one ? [one] : [];
        return Building.Instance.getAllOfType(sign.buildingType, GameMain.Instance.getCurCityId()).Select(record => Standing(record.AsSlot.Slot)).OfType<SceneObject>();
    }

    private static void priv_showDecrationWithObj(BuildingDecMgr.DecrationInfor sign, SceneObject obj)
    {
        if (obj.Child("decration") is not { } anchor) return;
        priv_hideDecrationWithObj(obj);                                   // one sign is enough
        SceneSprites.Make(sign.textureName, "Decoration", anchor, sign.textureName, new(0, 1, 1));
    }

    private static void priv_hideDecrationWithObj(SceneObject obj)
    {
        foreach (var sign in obj.Child("decration")?.Children ?? []) sign.Destroy();
    }

    private void Decorate(SceneObject made, int buildingTypeId)
    {
        // The object itself is handed over because Settle calls this before the building enters
        // buildingObjs.
        if (BuildingDecMgr.getInstance().needDecration(buildingTypeId) is { } sign) showDecration(sign, made);
        else hideDecration(null, made);
    }
}
