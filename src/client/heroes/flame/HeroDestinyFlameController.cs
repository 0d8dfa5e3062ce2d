/*
 * Runs the scene of the flame: it finds the places once, paints them from the state that
 * HeroDestinyFlameManager holds, and opens a menu for the place touched. The manager must know the
 * hero before the scene is painted, and it forgets him when the scene goes to the back. Painting
 * also sets isLighted on the places, which later decides the menu.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The mountain where the flame of the chosen hero burns: six places, each with a fire that waits to be lit.</summary>
public sealed class HeroDestinyFlameController : SlotBuildController
{
    private const float Again = 0.1f;

    public Camera? sceneCamera;

    /// <summary>The scene from which the player came.</summary>
    public int lastSceneLevel { get; private set; }
    /// <summary>
    /// In order of place, so index 0 is place 1 as long as none is missing; InitFlamesState relies
    /// on that.
    /// </summary>
    public List<HeroDestinyFlamePosition> flamePositionLst { get; } = [];

    /// <summary>
    /// The same places by the name of their scene object, such as "pos3", which is how a touch is
    /// matched to its place.
    /// </summary>
    private readonly Dictionary<string, HeroDestinyFlamePosition> flamePositionDic = [];
    private SceneObject? fires;

    private static HeroDestinyFlameManager Flame => HeroDestinyFlameManager.GetInstance();

    public void SetLastSceneLevel(int level) => lastSceneLevel = level;

    protected override void OnCreate()
    {
        curCamera = sceneCamera;
        fires = Object.Child("LightAudioEffect");
        InitFlamePos();
        After(Again, InitFlamesState);
        Arrive(GameMain.HERO_DESTINY_FLAME, 0);
    }

    public override void toFront()
    {
        base.toFront();
        InitFlamePos();
        InitFlamesState();
    }

    public override void toBack()
    {
        base.toBack();
        // From here on hitSlot ignores touches until a hero is chosen again.
        Flame.ClearCurrentHeroCacheData();
    }

    /// <summary>The mountain stands still.</summary>
    protected override void move(System.Numerics.Vector3 way) { }
    protected override void onMoveEnd(Touch touch) { }

    public void InitFlamePos()
    {
        // Both OnCreate and toFront call this; once any place is found, later calls change
        // nothing.
        if (flamePositionLst.Count > 0) return;
        for (var place = 1; place <= FlameRules.Places; place++)
        {
            // A place without its object or component is skipped, which leaves the list shorter
            // than FlameRules.Places.
            if (Object.Child("Positions/pos" + place.ToString(CultureInfo.InvariantCulture))?.Get<HeroDestinyFlamePosition>() is not { } position) continue;
            position.positionIndex = place;
            if (flamePositionDic.TryAdd(position.Object.Name, position)) flamePositionLst.Add(position);
        }
    }

    /// <summary>Shows what burns in the hero, and which place comes next.</summary>
    public void InitFlamesState()
    {
        var flame = Flame.GetCurrentHeroDestinyFlameStateData();
        if (flamePositionLst.Count == 0) return;
        // Zip would silently stop at the shorter list, so a mismatch leaves the places as they
        // were.
        if (flamePositionLst.Count != flame.flamePositionStateDataLst.Count)
        {
            _GlobalLog.LogWarning($"The scene has {flamePositionLst.Count} places for flames, the hero {flame.flamePositionStateDataLst.Count}.");
            return;
        }
        foreach (var (position, told) in flamePositionLst.Zip(flame.flamePositionStateDataLst))
        {
            position.InitFlameState();
            position.FlameLighted(told.isLighted);
            position.LightTips(false);
        }
        fires?.Active = flamePositionLst.Exists(position => position.isLighted);
        // The count of lit places serves as the index of the next: with 2 lit, index 2 is place 3.
        // With all lit, none beckons.
        if (flame.lightedCount >= 0 && flame.lightedCount < flamePositionLst.Count) flamePositionLst[flame.lightedCount].LightTips(true);
    }

    public void UpdateFlamePosisionStateData()
    {
        foreach (var told in Flame.GetCurrentHeroFlameStateDataLst())
            if (flamePositionDic.TryGetValue("pos" + told.positionIndex.ToString(CultureInfo.InvariantCulture), out var position)) position.isLighted = told.isLighted;
    }

    /// <summary>A place has just been lit: its fire leaps up, and the next one begins to beckon.</summary>
    public void LightDestinyFlamePosition(int positionIndex)
    {
        if (flamePositionLst.Find(position => position.positionIndex == positionIndex) is not { } lit) return;
        lit.LightFlame();
        SoundMgr.Instance.PlayEffect("wyx_hero_orbfire", TextureType.AUDIO_HERO);
        fires?.Active = true;
        // After the last place, no position has the next number, so nothing beckons.
        flamePositionLst.Find(position => position.positionIndex == positionIndex + 1)?.LightTips(true);
    }

    public override void hitSlot(Hit hit)
    {
        if (Flame.currentSelectedHeroInfo == null || !flamePositionDic.TryGetValue(hit.Object.Name, out var position)) return;
        position.ShowClickEffect();
        // The choice rests on the flag of the scene's place, not on the manager, so that flag must
        // be kept up to date.
        MenuMgr.Instance.PushMenu(position.isLighted ? "HeroDestinyFlameLightPopMenu" : "HeroDestinyFlamePositionPopMenu",
            new FlamePlace(position.positionIndex, FlameRules.SkillOfPlace(position.positionIndex), position.GetUIRect()), "trans_zoomComp");
    }
}
