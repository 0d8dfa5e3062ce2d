namespace Highmarch.Client;

/// <summary>What the looks that are worn bring to the current city and its marches: the server reckons with the same.</summary>
public static class SkinBoosts
{
    public static int Percent(SkinTarget target) =>
        Percent(CitySkinDataManager.Instance.GetCurrentUseCitySkinData(), target) + Percent(MarchSkinDataManager.Instance.GetCurrentUseMarchSkinData(), target);

    private static int Percent(SkinData worn, SkinTarget target)
    {
        var sum = 0;
        foreach (var buff in worn.buffLst)
            if (buff.isPercent && CitySkinDataManager.Instance.GetCitySkinBuffGDSDataByID(buff.id)?.TARGET == (int)target) sum += buff.val;
        return sum;
    }
}
