using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The knights in office.</summary>
public sealed partial class General
{
    public string getKnightShowName(string name, int cityOrder) => name;
    public static General Instance => Stage.Current.One<General>();

    public void init(HashObject seed) { }
    /// <summary>The current city's knights.</summary>
    public HashObject[] getGenerals() => [];
    public long getLeadersalarySum(int cityId) => 0;
    /// <summary>By how much the politician shortens building, as a ratio.</summary>
    public float politicsBonus() => BuildRules.Politics(GameMain.Instance.getSeed(), "city" + GameMain.Instance.getCurCityId());
    /// <summary>By how much the one in charge of fights shortens training, as a ratio.</summary>
    public float combatBonus() => BuildRules.Combat(GameMain.Instance.getSeed(), "city" + GameMain.Instance.getCurCityId());
    /// <summary>By how much the one in charge of intelligence shortens studies, as a ratio.</summary>
    public float intelligenceBonus() => BuildRules.Intelligence(GameMain.Instance.getSeed(), "city" + GameMain.Instance.getCurCityId());
}
