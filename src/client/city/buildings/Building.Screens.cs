/*
 * Leads from a tapped slot to a screen, and lists what an empty slot offers. openCreatBuilding
 * sorts by slot number: fixed places have their own cases, and other slots open the building menu
 * only while empty. openStandardBuilding picks the screen by type through ScreenOf and gives it
 * what buildingInfo tells of the slot. Neither does anything while a menu is fading in.
 */
namespace Highmarch.Client;

// What a tap on a slot opens.
public sealed partial class Building
{
    public const int WarOutpost = Constant.Building.AVAOUTPOST;
    /// <summary>
    /// WallSlot is a slot of the city's tree; the others use a building type's number as the slot
    /// number of a fixed place.
    /// </summary>
    private const int WallSlot = 1, NoticeBoard = Constant.Building.NOTICEPAD, MonsterGate = Constant.Building.MONSTER,
        MonthlyCard = Constant.Building.MONTHLYCARD, HeroHouse = Constant.Building.HERO;
    private const string PlainScreen = "StandardBuilding";

    /// <summary>Opens what an empty slot, or one of the fixed places of the city, is for.</summary>
    public void openCreatBuilding(int slotId)
    {
        var menus = MenuMgr.Instance;
        if (menus.IsFadingIn) return;
        switch (slotId)
        {
            case WallSlot when !Game.IsOnClick: openStandardBuilding(Constant.Building.WALL, WallSlot); break;
            // The type 0 is never looked at, since openStandardBuilding tests for this slot first.
            case HeroHouse when !Game.IsOnClick: openStandardBuilding(0, HeroHouse); break;
            // Without this case such a tap would reach the default one, which offers a new
            // building if the slot is empty.
            case WallSlot or HeroHouse: break;          // the tap fell through a button
            case NoticeBoard: menus.PushMenu("ActivityEventListMenu", null); break;
            case WarOutpost when GameMain.Ava.Event.LeadsToField: GameMain.Ava.Seed.RequestAvaSeed(); break;
            case WarOutpost: menus.PushMenu("OutpostMenu", new OutpostVisit(BackButton: MenuHead.BACK_BUTTON_MOTIF_HOME), "default_transition"); break;
            case MonsterGate: MonsterController.Instance.AttackMonster(0, 0); break;
            case MonthlyCard: menus.PushMenu("MonthlyCardMenu", null, "trans_zoomComp"); break;
            default:
                // The menu gets a bare slot number here but a NewBuilding from GoTo, so it has to
                // take both.
                if (isEmptySlot(slotId)) menus.PushMenu("CreatBuilding", slotId);
                break;
        }
    }

    public void openStandardBuilding(int type, int slotId) => openStandardBuilding(type, slotId, "default_transition");

    /// <summary>Opens the screen of a building.</summary>
    public void openStandardBuilding(int type, int slotId, string transition)
    {
        if (MenuMgr.Instance.IsFadingIn) return;
        if (slotId == HeroHouse)
        {
            Game.OpenHero();
            return;
        }
        // The screen follows the type given, while buildingInfo prefers the type recorded on the
        // slot, so callers must pass a matching pair. A type without a screen opens nothing.
        if (ScreenOf(type) is { } screen) MenuMgr.Instance.PushMenu(screen, buildingInfo(slotId, type), transition);
    }

    /// <summary>
    /// The range compares numbers: a new type between FARM and COLISEUM gets the plain screen
    /// unless its own arm stands above.
    /// </summary>
    private static string? ScreenOf(int type) => type switch
    {
        Constant.Building.PALACE => "NewCastleMenu",
        >= Constant.Building.FARM and <= Constant.Building.COLISEUM or Constant.Building.MARKET or Constant.Building.STABLE or Constant.Building.RELIEF_STATION => PlainScreen,
        Constant.Building.GENERALS_QUARTERS => "GeneralMenu",
        Constant.Building.EMBASSY => "EmbassyMenu",
        Constant.Building.STOREHOUSE => "StoreHouseMenu",
        Constant.Building.ACADEMY => "AcademyBuilding",
        Constant.Building.RALLY_SPOT => "RallyPointBuilding",
        Constant.Building.BARRACKS => "BarrackMenu",
        Constant.Building.WATCH_TOWER => "WatchTowerMenu",
        Constant.Building.BLACKSMITH => GearSysController.IsOpenGearSys() ? "BlackSmithMenu" : PlainScreen,
        Constant.Building.WORKSHOP => "WorkShopMenu",
        Constant.Building.WALL => "WallMenu",
        Constant.Building.MUSEUM => "MuseumBuilding",
        Constant.Building.HOSPITAL => "HospitalMenu",
        Constant.Building.TECHNOLOGY_TREE => "TechnologyTreeBuilding",
        Constant.Building.WAR_HALL => "WarHallBuilding",
        _ => null,
    };

    /// <summary>What may be built on an empty slot, in the order in which it is offered.</summary>
    public BuildingInfo[] getCreatBuildingList(int cityId, int slotId)
    {
        // The order and the infos come from the current city; cityId serves only to look for
        // buildings that exist already.
        var order = Game.getCurCityOrder();
        // Slots from 100 up are fields, whatever the city's order; below that, an order outside 1
        // to 5 offers nothing.
        var offered = slotId >= FirstFieldSlot ? fieldBuildListOrder : order switch
        {
            1 => cityBuildListOrder1, 2 => cityBuildListOrder2, 3 => cityBuildListOrder3, 4 => cityBuildListOrder4, 5 => cityBuildListOrder5, _ => [],
        };
        // A unique kind drops out as soon as its record exists, even at level 0: type 7 under
        // construction is no longer offered, while type 5 stays. Slot -1 makes buildingInfo
        // describe level 1 of each kind.
        return offered.Where(type => nonUniqueBuildingIds.Contains(type) || !hasBuildingbyType(cityId, type))
            .Where(type => CanBuildInThisCity(type, 1, order))
            .Select(type => buildingInfo(-1, type)).ToArray();
    }
}
