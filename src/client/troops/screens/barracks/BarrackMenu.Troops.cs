/*
 * Sorts the trainable troops of the current city into a low and a high list and decides which of
 * them can be seen. CheckKinds does the whole round: it reads the kinds, checks their
 * requirements, fills both lists and lets SetTroopSubTab choose. That choice is kept in troopList,
 * the only one of the two that is updated and placed in troopTab.
 */
using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Client;

// The troops that the city can train, in two lists: those of low tiers and those of high ones.
public sealed partial class BarrackMenu
{
    /// <summary>
    /// The place of the high tiers in troopSubTab.toolbarStrings; the order of the texts there must
    /// match.
    /// </summary>
    private const int High = 1;

    public ScrollList troopList_L = null!, troopList_H = null!;
    public ToolBar troopSubTab = null!;
    public TroopItem troopItem = null!;

    private readonly List<BarracksBase.TroopInfo> troopData_L = [], troopData_H = [];

    /// <summary>The list that is shown.</summary>
    private ScrollList troopList = null!;

    private void InitTroops()
    {
        troopItem.Init();
        troopList_L.Init(troopItem);
        troopList_H.Init(troopItem);
        troopList_L.rect = troopList_H.rect = new(15, _Global.IsLargeResolution() ? 215 : 192, 640, 780);
        troopSubTab.Init();
        troopSubTab.toolbarStrings = [Datas.getArString("OpenBarracks.LowTier"), Datas.getArString("OpenBarracks.HighTier")];
        troopSubTab.indexChangedFunc = _ => SetTroopSubTab();
        // Gives UpdateKinds a list to work on before the first choice is made.
        troopList = troopList_L;
    }

    /// <summary>Takes over the list of kinds as the model has them now.</summary>
    private void getTrainableTrooplist()
    {
        // Tab 1 goes to the low list and tab 2 to the high one. Kinds with another appearTab, or
        // not trainable, are left out.
        troopData_L.Clear();
        troopData_H.Clear();
        foreach (var troop in Barracks.Instance.GetTroopListInCurCity())
            if (troop.trainable) (troop.appearTab switch { 1 => troopData_L, 2 => troopData_H, _ => null })?.Add(troop);
        troopData_L.Sort(BarracksBase.TroopInfo.CompareByLevelAndType);
        troopData_H.Sort(BarracksBase.TroopInfo.CompareByLevelAndType);
    }

    protected override void CheckKinds()
    {
        getTrainableTrooplist();
        foreach (var troop in troopData_L.Concat(troopData_H))
        {
            troop.requirements = Utility.Instance.checkreq(Constant.TroopType.UNITS, troop.typeId, 1);
            troop.bLocked = !Utility.Instance.areRequimentsAllOk(troop.requirements);
        }
        troopList_L.SetData(troopData_L);
        troopList_H.SetData(troopData_H);
        // Comes last, because the choice depends on how many kinds each list holds.
        SetTroopSubTab();
    }

    private void ShowTroops()
    {
        CheckKinds();
        troopList_L.ResetPos();
        troopList_H.ResetPos();
    }

    /// <summary>The barracks' level tells which lists there are.</summary>
    private void SetTroopSubTab()
    {
        var level = Building.Instance.getMaxLevelForType(Constant.Building.BARRACKS, GameMain.Instance.getCurCityId());
        var tiers = GameMain.GdsManager.GetGds<GDS_Building>()!.getBuildingEffect(Constant.Building.BARRACKS, level, EFFECT_TYPE_UNLOCK_UNIT_TYPE);
        // Values 0, 1 and 2 never show the sub-tabs: 0 hides the list, 1 shows the low one, 2 the
        // high one. With 3 and kinds in both lists the player chooses; with 3 and no high kinds
        // the low list shows, whatever sub-tab is selected.
        var both = tiers is not (0 or 1 or 2) && troopData_L.Count > 0 && troopData_H.Count > 0;
        troopSubTab.SetVisible(both);
        troopList = tiers == 2 || both && troopSubTab.selectedIndex == High ? troopList_H : troopList_L;
        troopList.SetVisible(tiers != 0);
        // The component array holds the list itself, so it is built anew whenever the choice may
        // have changed.
        troopTab.component = [troopList, troopSubTab];
    }

    protected override void UpdateKinds() => troopList.Update();
}
