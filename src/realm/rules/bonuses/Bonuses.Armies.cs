namespace Highmarch.Realm;

/// <summary>How much more a city's armies have than the tables say, in percent.</summary>
internal readonly record struct ArmyPercents(int Attack, int Life, int Speed, int Load);

internal sealed partial class Bonuses
{
    private static readonly BuffSubtarget allTroops = new(BuffSubtargetType.UnitType, 0);

    /// <summary>What is told of the city's armies.</summary>
    public ArmyPercents OfArmies
    {
        get
        {
            return new(
                Whole(this.Attack),
                Whole(this.Life),
                Look(SkinTarget.MarchSpeed)
                    + Whole(this.Technology(TechnologyEffect.MarchSpeed) + this.Study(Constant.Research.ROADS) + Boost(BuffTarget.UnitSpeed, allTroops).Percentage),
                Look(SkinTarget.Load)
                    + Whole(this.Carried));

            static int Whole(double ratio) => (int)Math.Round(100 * ratio);
        }
    }
}
