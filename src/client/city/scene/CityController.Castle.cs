using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// The castle in the dress that its ruler has chosen.
public sealed partial class CityController
{
    /// <summary>The dress in use, unless it is the plain one.</summary>
    private static CitySkinData? OtherSkin() =>
        CitySkinDataManager.Instance.GetCurrentUseCitySkinData() is { isdefault: false } skin ? skin : null;

    public void ReplacePlayerCitySkin()
    {
        if (CitySkinDataManager.Instance.GetCurrentUseCitySkinData() is { } skin) ReplacePlayerCitySkin(skin.isdefault, skin.skinid);
    }

    public void ReplacePlayerCitySkin(bool isDefaultSkin, string citySkinId)
    {
        if (!isDefaultSkin && Dress(citySkinId, CastleLevel) != null) return;
        if (BuildingQueueMgr.instance.first(GameMain.Instance.getCurCityId())?.slotId == Castle) base.addBuildingAnimation(Castle, 0);      // each refresh asks: builders stay
        else base.addBuilding(Castle, 0, CastleLevel);
    }

    private static int CastleLevel => Building.Instance.buildingInfo(Castle, 0).curLevel;

    /// <summary>Puts the castle there in this dress; none where it can't be shown.</summary>
    private SceneObject? Dress(string skin, int level)
    {
        if (Marker(Castle) is not { } marker || Dressed(skin, level) is not { } dressed) return null;
        destroyOldBuilding(Castle);
        Settle(dressed, Castle, marker, 0);
        return dressed;
    }

    private SceneObject? Dressed(string skin, int level)
    {
        if (Instance(palace) is not { } holder) return null;
        if (SceneSprites.Make($"skinres_{skin}_c", "Building", holder, "building") is not { } shown)
        {
            holder.Destroy();
            return null;
        }
        ShowLevel(holder.Child("level"), 0, level);
        SkinEffect(shown, $"skinres_{skin}_c_fx");
        Colour(holder, "CityBuilding");
        return holder;
    }

    /// <summary>What moves around a dressed castle.</summary>
    internal static void SkinEffect(SceneObject castle, string name)
    {
        if (TextureMgr.Instance.LoadPrefab(name) is { } effect) InstantiatePrefab(effect, "CitySkinFX", castle, default, Vector3.One);
    }
}
