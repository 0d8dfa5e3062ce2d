using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A scene with slots that can be tapped. What stands on slot 7 is the child "7" of the scene, and its picture hangs below "7/7".
/// </summary>
public abstract partial class SlotBuildController : GestureController, FadeInAndOutDelegate
{
    public const string PRESTIGE_EFFECT_TAG = "prestige";
    protected const int EmptyGround = Constant.Building.GROUND, WallType = Constant.Building.WALL, TechnologySlot = TechnologyRules.Slot;

    /// <summary>Templates of what stands on the slots.</summary>
    public SceneObject? groundSlot, normalBuilding, normalBuildingPrestigeTransAni, normalBuildingAni, finishedAni;
    /// <summary>The corners of the ground.</summary>
    public SceneObject? leftTop, rightBottom;
    /// <summary>The object in whose space the places of the markers count.</summary>
    public SceneObject? buildsParent;

    /// <summary>What stands on the slots; builders at work are no entry.</summary>
    protected Dictionary<int, SceneObject> buildingObjs { get; } = [];

    /// <summary>The part of the screen's height that the overlay's bars leave to the scene. It decides about
    /// the size in which pictures are needed, before there is an overlay.</summary>
    protected const float BetweenBars = 0.83f;

    /// <summary>Not as they show for a moment, nearer than the zoom may rest: that would be a whole city of double size.</summary>
    protected override bool Painted(IReadOnlyCollection<Needed> pictures) =>
        Painted(pictures.Concat(Surroundings.Seen(Object).Select(picture => new Needed(picture))),
            (HasOwnZoom ? curScaleFactor : Math.Max(curScaleFactor, MIN_SCALE_FACTOR)) / BetweenBars);

    protected bool ArePainted(IEnumerable<ITexture> pictures) => Painted([.. pictures.Select(picture => new Needed(picture))]);

    /// <summary>Whether the pictures are there that the scene shows when it becomes another city; otherwise they are asked for.</summary>
    internal virtual bool IsPaintedFor(int cityId) => true;

    public override void toFront()
    {
        ResetState();
        moveSpeed = default;
        base.toFront();
        updateCloudRange();
        updateBirdRange(curScaleFactor);
        SetLevelObjsVisible(false);
        After(2, MapController.PaintAhead);         // they may have made room since the map was there
    }

    /// <summary>A tap's highlight that still runs would hold up the taps of all scenes.</summary>
    public override void toBack()
    {
        if (hitEffect is { } tap && effectList.Remove(tap))
        {
            tap.Break();
            GameMain.Instance.TouchForbidden = false;
        }
        base.toBack();
    }

    protected override void OnFrame()
    {
        if (curCamera is not { Object.Visible: true }) return;          // still being painted, behind another scene
        base.OnFrame();
        GameMain.Instance.updateAni();
        AdvanceEffects();
        Glide();
    }

    /// <summary>What stands on a slot. Deeper objects may bear numbers too.</summary>
    protected SceneObject? Standing(int slotId)
    {
        var name = Text(slotId);
        foreach (var child in Object.Children)
            if (child.Name == name) return child;
        return null;
    }

    protected SceneObject? Marker(int slotId) => Object.Child("PosSlot" + Text(slotId));

    /// <summary>A named copy of a template at a place below its parent.</summary>
    public static SceneObject? InstantiatePrefab(SceneObject? template, string name, SceneObject parent, Vector3 at, Vector3 scale)
    {
        if (template?.Copy(parent) is not { } made) return null;
        made.Name = name;
        (made.LocalPosition, made.LocalRotation, made.LocalScale) = (at, Quaternion.Identity, scale);
        made.Active = true;
        return made;
    }

    protected SceneObject? Instance(SceneObject? template) => template == null ? null : InstantiatePrefab(template, template.Name, Object, default, Vector3.One);

    /// <summary>Gives an object the day's colour by its tag, even if it is hidden, or made while another scene is in front.</summary>
    protected static void Colour(SceneObject it, string tag)
    {
        if (MaterialColorScheme.instance is not { useScheme: true } colours) return;
        foreach (var renderer in it.All<Renderer>(true)) colours.ApplyColorScheme(renderer, tag);
    }
}
