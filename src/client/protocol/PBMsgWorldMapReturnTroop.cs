namespace Highmarch.Client;

public sealed partial class PBMsgWorldMapReturnTroop
{
    /// <summary>Each kind joins the troops of its city.</summary>
    public void ComeHome()
    {
        foreach (var city in cityInfo)
            foreach (var unit in city.troop) Barracks.Instance.addUnitsToSeed(unit.unitId, unit.num, city.cityId);
    }
}
