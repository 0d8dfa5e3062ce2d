using System.Globalization;
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A scene with slots that can be tapped. Its building objects bear the numbers of their slots.</summary>
public abstract class SlotBuildController : GestureController
{
    private const int EmptyGround = 999;
    private const double Patience = 10;

    private readonly Dictionary<int, SceneObject> buildingObjs = [];

    /// <summary>Where the slots lie on the ground.</summary>
    protected virtual IReadOnlyDictionary<int, Vector2> Places => new Dictionary<int, Vector2>();

    /// <summary>The picture of a building; null where it has none.</summary>
    protected virtual ITexture? Picture(int slotId, int type, int level) => null;

    /// <summary>Comes to the front as soon as its pictures are painted: until then the loading screen, or the scene before, goes on undisturbed.</summary>
    protected void Arrive(int level, float scale)
    {
        curScaleFactor = scale;
        actScale();
        curCamera?.Object.Active = false;
        Run(Appear(level));
    }

    private IEnumerator<Wait?> Appear(int level)
    {
        var stage = Stage.Current;
        var wanted = stage.Screen.Y / (2 * curScaleFactor) / PictureRenderer.PictureUnits * stage.Density;
        var pictures = Object.All<Sprite>().Select(sprite => sprite.Shown).OfType<ITexture>().Distinct().ToList();
        for (var end = stage.Clock.Now + Patience; stage.Clock.Now < end && pictures.Count(picture => !picture.Ask(SceneCanvas.Detail(wanted, stage.Density))) > 0;) yield return null;
        yield return Wait.For(GameMain.Instance.onLevelLoaded(level, this));
    }

    public SceneObject? addBuilding(int slotId, int buildingTypeId, int buildingLevel) => Replace(slotId, Picture(slotId, buildingTypeId, buildingLevel));

    private SceneObject? Replace(int slotId, ITexture? picture)
    {
        if (buildingObjs.Remove(slotId, out var old)) old.Destroy();
        return picture != null && Places.ContainsKey(slotId) ? Place(slotId, picture) : null;
    }

    public virtual void removeBuilding(int slotId) => addBuilding(slotId, EmptyGround, 0);

    /// <summary>Shows the builders at work on a slot.</summary>
    public void addBuildingAnimation(int slotId, int buildingTypeId) =>
        Replace(slotId, TextureMgr.Instance.loadBuildingTextureFromSprite(buildingTypeId == 0 ? "b_ani2_bg" : "b_ani1_bg"));

    public void addPrestigeAniWithBuilding(int slotId, int buildingTypeId, int buildingLevel) => addBuilding(slotId, buildingTypeId, buildingLevel);

    public void hitSlot(Hit hit)
    {
        if (int.TryParse(hit.Object.Name, CultureInfo.InvariantCulture, out var slot)) GameMain.Instance.onHitSlot(slot);
    }

    public Vector2 getBuildingPos(int slotId) => getSlotScreenPos(slotId);

    public Vector2 getSlotScreenPos(int slotId) => curCamera != null && Places.TryGetValue(slotId, out var at) && curCamera.ToScreen(new(at.X, 0, at.Y)) is var point
        ? new(point.X, point.Y) : default;

    public void SetCityCameraPos(Vector2 pos)
    {
        curScaleFactor = 14;
        curCamera?.Object.LocalPosition = curCamera.Object.LocalPosition with { X = pos.X, Z = pos.Y };
        actScale();
    }

    /// <summary>What lies lower on the screen covers what lies behind it.</summary>
    private SceneObject Place(int slotId, ITexture picture)
    {
        var at = Places[slotId];
        var made = Add(slotId.ToString(CultureInfo.InvariantCulture), picture, new(at.X, slotId == 1 ? 1 : 4 - at.Y / 10, at.Y));
        made.Add<Collider>().Size = new(3.4f, 3.4f);
        return buildingObjs[slotId] = made;
    }

    protected SceneObject Add(string name, ITexture picture, Vector3 at)
    {
        var made = new SceneObject(name);
        made.Attach(Object, Keep.Local);
        made.LocalPosition = at;
        var sprite = made.Add<Sprite>();
        (sprite.Picture, sprite.Size) = (picture, picture.Size / PictureRenderer.PictureUnits);
        return made;
    }
}
