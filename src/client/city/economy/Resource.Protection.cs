namespace Highmarch.Client;

// What the storehouse keeps from robbers.
public sealed partial class Resource
{
    /// <summary>The amount of each resource that is safe.</summary>
    public long GetProtCnt(int cityId) => OwnSources.Of(cityId).Safe;

    /// <summary>The amount of carmot that is safe; -1 while the city has none.</summary>
    public long GetRoziriProtCnt(int cityId) => GetCastleLevel() < Constant.RoziriLimitLevel ? -1 : OwnSources.Of(cityId).SafeCarmot;
}
