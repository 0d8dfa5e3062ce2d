using System.Collections;
using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Taps and highlights: what is tapped flares up, then its slot opens. One tap at a time in all scenes.
public abstract partial class SlotBuildController
{
    /// <summary>Plots that the castle covers, in a row.</summary>
    private const float CastleSize = 2.2f;
    private const int TapEffect = 1, PrestigeIn = 40, PrestigeOut = 120;

    /// <summary>The highlights that run in this scene.</summary>
    private readonly List<FadeInAndOut> effectList = [];
    private float beats;

    /// <summary>The tap's highlight, which all scenes share.</summary>
    private static FadeInAndOut? hitEffect { get => Stage.Current.Has<FadeInAndOut>(); set => Stage.Current.Set(value); }

    public override void hitSlot(Hit hit)
    {
        if (hit.Object.Name == "LoadingCampaign") return;
        ParticalEffectMgr.getInstance().playEffect(TapEffect);
        if (hit.Object.Parent is { } holder && int.TryParse(holder.Name, CultureInfo.InvariantCulture, out var slot)) Tap(hit.Object, slot);
    }

    /// <summary>Unless a tap is under way, or the slot's building rises in prestige.</summary>
    protected void Tap(SceneObject shown, int slotId)
    {
        if (hitEffect is { } running && !running.finished()) return;
        foreach (var effect in effectList)
            if (effect.tag == PRESTIGE_EFFECT_TAG && effect.userData?["slotId"] is int busy && busy == slotId) return;
        addHitEffect(shown, slotId);
        if (!GameMain.Instance.CheckCampaignLevel()) SoundMgr.Instance.PlayEffect("on_tap", TextureType.AUDIO);
    }

    public void addHitEffect(SceneObject shown, int slotId)
    {
        var effect = hitEffect ??= new() { userData = [] };
        effect.myDelegate = this;
        if (!effectList.Contains(effect)) effectList.Add(effect);
        effect.userData!.Clear();
        effect.userData["hitSlotId"] = slotId;
        effect.addGameObject(shown, shown);
    }

    public void OnFadeOutStart(FadeInAndOut effect, Hashtable? userData)
    {
        if (effect.tag != PRESTIGE_EFFECT_TAG) GameMain.Instance.TouchForbidden = true;
    }

    public void OnFadeOutFinish(FadeInAndOut effect, Hashtable? userData)
    {
        if (effect.tag == PRESTIGE_EFFECT_TAG) return;
        GameMain.Instance.TouchForbidden = false;
        if (effect == hitEffect && userData?["hitSlotId"] is int slot) GameMain.Instance.onHitSlot(slot);
    }

    /// <summary>Highlights count thirtieths of a second.</summary>
    private void AdvanceEffects()
    {
        if (effectList.Count == 0) return;
        for (beats += Stage.Current.Clock.Beat; beats >= 1; beats--)
            for (var i = effectList.Count - 1; i >= 0; i--)
            {
                if (i >= effectList.Count) continue;                      // what a tap opened brought another scene to the front
                var effect = effectList[i];
                if (!effect.finished()) effect.Update();
                else
                {
                    effectList.RemoveAt(i);
                    if (effect.tag != PRESTIGE_EFFECT_TAG) GameMain.Instance.TouchForbidden = false;
                }
            }
    }

    /// <summary>Puts the building on its slot at its new level, with all that shines when it has gained prestige.</summary>
    public virtual void addPrestigeAniWithBuilding(int slotId, int buildingTypeId, int buildingLevel)
    {
        if ((Standing(slotId) ?? Marker(slotId)) is not { } place) return;
        if (slotId != TechnologySlot && genPrestigeAni(place) == null) return;
        addPrestigeEffect(slotId, buildingTypeId, buildingLevel);
    }

    /// <summary>Puts a building that is ready on its slot: it springs up out of the builders' dust.</summary>
    public void addFinishedBuilding(int slotId, int buildingTypeId, int buildingLevel)
    {
        if (addBuilding(slotId, buildingTypeId, buildingLevel) is not { } made || finishedAni == null) return;
        if (buildingTypeId != WallType) made.Child(Text(slotId))?.Add<GrowIn>();
        IEnumerable<SceneObject?> places = buildingTypeId == WallType ? WallMarks.Select((_, i) => made.Child("effectPos" + Text(i + 1))) : [made];
        foreach (var place in places)
            if (place != null && finishedAni.Copy(Object) is { } dust)
                (dust.Position, dust.LocalScale) = (place.Position, Vector3.One * (buildingTypeId == Constant.Building.PALACE ? CastleSize : 1));
    }

    protected SceneObject? genPrestigeAni(SceneObject at)
    {
        if (normalBuildingPrestigeTransAni?.Copy(Object) is not { } made) return null;
        made.Position = at.Position;
        return made;
    }

    protected void addPrestigeEffect(int slotId, int buildingTypeId, int buildingLevel)
    {
        if (addBuilding(slotId, buildingTypeId, buildingLevel) is not { } made) return;
        var picture = buildingTypeId == WallType ? "wall" : Building.Instance.getBuildingImgName(GameMain.Instance.getCurCityOrder(), buildingTypeId, buildingLevel);
        if (made.Child(Text(slotId))?.Child(picture) is not { } shown)
        {
            _GlobalLog.LogWarning("This prefab missed TKsprite");
            return;
        }
        var effect = new FadeInAndOut {
            tag = PRESTIGE_EFFECT_TAG, fadeInTime = PrestigeIn, fadeOutTime = PrestigeOut,
            myDelegate = this, userData = new() { ["slotId"] = slotId } };
        effect.addGameObject(shown, shown);
        effectList.Add(effect);
        SoundMgr.Instance.PlayEffect("WYX_elevate", TextureType.AUDIO);
    }
}
