namespace Highmarch.Client;

/// <summary>A knight as the march screens show him.</summary>
public sealed class GeneralInfoVO
{
    public int knightId, cityOrder, knightLevel, legendKnightType;
    public string knightName = "";
    public bool bAvaOnly, selected;
}
