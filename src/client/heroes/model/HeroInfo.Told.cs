namespace Highmarch.Client;

// His numbers as answers tell them that are trees.
public sealed partial class HeroInfo
{
    /// <summary>Takes "heroBasicInfo", whose keys are numbers.</summary>
    internal void TakeBasics(HashObject told)
    {
        Strength = new(Int("9"), Int("1"), Int("2"), Int("3"));
        (Crit, CritDmg, Might, isAwake, DestinyFlameCount) = (Int("4"), Int("5"), Int("6"), Int("7") == 1, Int("8"));

        int Int(string key) => _Global.INT32(told[key]);
    }
}
