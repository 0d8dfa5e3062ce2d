using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The knights in office.</summary>
public sealed class General
{
    public static General Instance => Stage.Current.One<General>();

    public void init(HashObject seed) { }
    public long getLeadersalarySum(int cityId) => 0;
    /// <summary>By how much the politician shortens building, as a ratio.</summary>
    public float politicsBonus()
    {
        var (seed, city) = (GameMain.Instance.getSeed(), "city" + GameMain.Instance.getCurCityId());
        return 0.005f * _Global.INT32(seed.At("knights", city, "knt" + _Global.GetString(seed.At("leaders", city, "politicsKnightId")), "knightLevel"));
    }
}
