using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// What stands on the slots: it is replaced whenever it changes.
public abstract partial class SlotBuildController
{
    private const string Slot = "PosSlot";
    private const float Lowest = 2, Step = 0.1f;

    /// <summary>Sets a marker for each slot. Who stands nearer to the viewer, lower on the screen, lies higher and covers those behind; the wall lies below all.</summary>
    protected void SetMarkers(IReadOnlyDictionary<int, Vector2> places)
    {
        foreach (var (slot, at) in places) SceneSprites.New(Slot + Text(slot), Object).LocalPosition = new(at.X, 0, at.Y);
        sortSlot();
    }

    protected void sortSlot()
    {
        var markers = Object.Children.Where(child => child.Name.Contains(Slot, StringComparison.Ordinal)).OrderByDescending(marker => marker.LocalPosition.Z).ToList();
        for (var i = 0; i < markers.Count; i++)
            markers[i].LocalPosition = markers[i].LocalPosition with { Y = markers[i].Name == "PosSlot1" ? 1 : Lowest + Step * i };
        foreach (var point in Object.All<CharacterKeyPoint>(true))       // people walk between the houses
            point.Object.LocalPosition = point.Object.LocalPosition with {
                Y = Lowest + Step * (markers.Count(marker => marker.LocalPosition.Z >= point.Object.LocalPosition.Z) - 0.5f) };
    }

    /// <summary>Puts a building on a slot, in place of what stood there. None where the slot or its building has no place in this scene.</summary>
    public virtual SceneObject? addBuilding(int slotId, int buildingTypeId, int buildingLevel)
    {
        destroyOldBuilding(slotId);
        if (Marker(slotId) is not { } marker || Make(slotId, marker, buildingTypeId, buildingLevel) is not { } made) return null;
        Settle(made, slotId, marker, buildingTypeId);
        return made;
    }

    /// <summary>The last steps for whatever has been made for a slot.</summary>
    protected void Settle(SceneObject made, int slotId, SceneObject marker, int buildingTypeId)
    {
        Surroundings.Season(made);
        addChildObjWithBuilding(made, slotId, marker.LocalPosition);
        setAnimation(buildingTypeId, made, slotId);
        Decorate(made, buildingTypeId);
        AddBuildingObj(slotId, made);
        made.Child("level")?.Active = false;
        foreach (var place in WallMarks) made.Child(place)?.Active = false;
    }

    private SceneObject? Make(int slotId, SceneObject marker, int type, int level) => slotId switch
    {
        Constant.Building.NOTICEPAD => instantiateNoticePad(marker),
        Constant.Building.AVAOUTPOST => instantiateAvaOutPost(),
        Constant.Building.MONSTER when GameMain.Instance.isMainCity() => instantiateMonter(marker),
        TechnologySlot => instantiateTechnologyTree(marker, type, level),
        Constant.Building.MONTHLYCARD when GameMain.Instance.isMainCity() => instantiateMonthlyCard(marker),
        Constant.Building.HERO => instantiateHeroHouse(),
        _ => instantiateBuilding(type, level),
    };

    public virtual void removeBuilding(int slotId) => addBuilding(slotId, EmptyGround, 0);

    /// <summary>Shows the builders at work on a slot.</summary>
    public virtual void addBuildingAnimation(int slotId, int buildingTypeId)
    {
        destroyOldBuilding(slotId);
        if (Marker(slotId) is not { } marker || instantiateBuildingAnimation(buildingTypeId) is not { } made) return;
        addChildObjWithBuilding(made, slotId, marker.LocalPosition);
        Decorate(made, buildingTypeId);
    }

    public void destroyOldBuilding(int slotId)
    {
        Standing(slotId)?.Destroy();
        buildingObjs.Remove(slotId);
    }

    /// <summary>Brings it to its slot's place and gives it the slot's name.</summary>
    public void addChildObjWithBuilding(SceneObject child, int slotId, Vector3 position)
    {
        child.Attach(buildsParent ?? Object, Keep.Local);
        (child.LocalPosition, child.LocalScale) = (position, Vector3.One);
        child.Attach(Object, Keep.World);
        var name = Text(slotId);
        child.Child("building")?.Name = name;
        child.Name = name;
    }

    public void AddBuildingObj(int slotId, SceneObject obj) => buildingObjs[slotId] = obj;

    protected virtual SceneObject? instantiateBuilding(int buildingTypeId, int level) => null;
    protected virtual SceneObject? instantiateHeroHouse() => null;
    protected virtual SceneObject? instantiateNoticePad(SceneObject posSlot) => null;
    protected virtual SceneObject? instantiateAvaOutPost() => null;

    protected virtual SceneObject? instantiateBuildingAnimation(int buildingTypeId)
    {
        var site = Instance(normalBuildingAni);
        if (site != null && buildingTypeId != WallType) SceneSprites.Make("b_ani1_bg", "BuildingAnimation", site, "building");
        return site;
    }

    private SceneObject instantiateMonter(SceneObject posSlot) => OnMarker(posSlot, "Monster", new(0, 0, 2.5f));
    private SceneObject instantiateMonthlyCard(SceneObject posSlot) => OnMarker(posSlot, "MonthCard", new(0, 0, 3));

    private SceneObject? instantiateTechnologyTree(SceneObject posSlot, int type, int level) =>
        Technology.Instance.isHaveTechBuildingData() ? instantiateBuilding(type, level) : null;

    /// <summary>A thing that stands beside the marker of its slot.</summary>
    protected SceneObject OnMarker(SceneObject posSlot, string name, Vector3 at)
    {
        var holder = posSlot.Copy(Object);
        if (SceneSprites.Make(name, "Building", holder, "building", at) is { } shown) Colour(shown, "CityBuilding");
        TextureMgr.Instance.unloadUnusedAssets();
        return holder;
    }

    /// <summary>Some buildings show whether work goes on in them.</summary>
    public void setAnimation(int buildingTypeId, SceneObject obj, int slotId)
    {
        bool? open = buildingTypeId switch
        {
            Constant.Building.ACADEMY => Research.Instance.getItemAtQueue(0, GameMain.Instance.getCurCityId()) != null,
            Constant.Building.BARRACKS => Barracks.Instance.Queue.GetTraiQueue().Length > 0,
            Constant.Building.HOSPITAL => HealQueue.Instance.NeedShowAnimation,
            Constant.Building.TECHNOLOGY_TREE => Technology.Instance.getFirstQueue() != null,
            _ => null,
        };
        if (open != null) obj.Child(Text(slotId))?.Send("SetState", open == true ? "Open" : "Close");
    }
}
