namespace Highmarch.Rules;

/// <summary>The kinds of knights. The lists of a missing kind are empty.</summary>
public sealed class GDS_KnightBasic : GDS_Table<DataTable.KnightBasic>
{
    public string GetKnightIcon(string kid) => GetItemById(kid)?.ICON ?? "";

    /// <summary>The levels that bound the promotion tiers, lowest first.</summary>
    public List<int> GetKnightPromotionTierLvel(string kid)
    {
        var tiers = List(GetItemById(kid)?.PROMOTIONTIER, _Global.INT32);
        tiers.Sort();
        return tiers;
    }

    /// <summary>The tier of a level from 0; -1 up to the first bound and beyond the last.</summary>
    public int GetKnightLevelTangeIndexInTiers(string kid, int level) =>
        GetKnightPromotionTierLvel(kid).FindIndex(bound => bound >= level) is var next and > 0 ? next - 1 : -1;

    public List<int> GetKnightExperenceCoefList(string kid) => List(GetItemById(kid)?.EXPERIENCECOEF, _Global.INT32);

    public List<float> GetKnightAttackCoefList(string kid) => List(GetItemById(kid)?.ATTACKCOEF, _Global.FLOAT);

    public List<float> GetKnightLifeCoefList(string kid) => List(GetItemById(kid)?.LIFECOEF, _Global.FLOAT);

    public string GetKnightIcon(int kid) => GetKnightIcon(Text(kid));
    public List<int> GetKnightPromotionTierLvel(int kid) => GetKnightPromotionTierLvel(Text(kid));
    public int GetKnightLevelTangeIndexInTiers(int kid, int level) => GetKnightLevelTangeIndexInTiers(Text(kid), level);
    public List<int> GetKnightExperenceCoefList(int kid) => GetKnightExperenceCoefList(Text(kid));
    public List<float> GetKnightAttackCoefList(int kid) => GetKnightAttackCoefList(Text(kid));
    public List<float> GetKnightLifeCoefList(int kid) => GetKnightLifeCoefList(Text(kid));

    static List<T> List<T>(string? cell, Func<object?, T> read) => string.IsNullOrEmpty(cell) ? [] : [.. cell.Split('*').Select(read)];
}
