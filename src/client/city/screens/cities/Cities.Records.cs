namespace Highmarch.Client;

// What the server reckons of a city's strength. What it leaves out is 0.
public sealed partial class Cities
{
    [JasonData]
    public sealed class AllShowSkillData
    {
        public long stableMight, gearMight, technologyMight, might, totalMight;
        [JasonData("kills")] public long kill;
        public HospitalData hospital = new();
        public EconomyData economy = new();
        public DefenceData defense = new();
        public TrainData train = new();
        public AttackData attack = new();
    }

    [JasonData]
    public sealed class HospitalData
    {
        public long cureSpeed, cureCost, hospitalCap, hospitalCount, hospitalCapFactor;
    }

    [JasonData]
    public sealed class EconomyData
    {
        public long foodProductivity, woodProductivity, stoneProductivity, oreProductivity, campaignResource, pictResource;
        public long technologySpeedup, techSpeedup, constructSpeedup;
    }

    /// <summary>The two in command are told by the numbers of their names.</summary>
    [JasonData]
    public sealed class DefenceData
    {
        public long defenseCapacity, knightName, mashalName, units;
    }

    [JasonData]
    public sealed class TrainData
    {
        public long trainTroopNumber, trainCostDecrease, fortifySpeedUp, troopLoadPercent, troopLoadNumber, troopCostFood, campaignAttack, pictBoost;
        public TrainSpeedUpData trainSpeedUp = new();
    }

    [JasonData]
    public sealed class TrainSpeedUpData
    {
        public long supply, cavalry, infantry, archer;
    }

    [JasonData]
    public sealed class AttackData
    {
        public long marchSpeedup, marchLimit;
        public InfantryData infantry = new();
        public CavalryData cavalry = new();
        public ArcherData archer = new();
    }

    /// <summary>What a city's troops of a kind gain, and what they take from their foes.</summary>
    public abstract class KindData
    {
        public long attack, life, foeEnemyAttack, foeEnemyLife;
    }

    [JasonData] public sealed class InfantryData : KindData;
    [JasonData] public sealed class CavalryData : KindData;
    [JasonData] public sealed class ArcherData : KindData;

    /// <summary>The knight who leads the defence.</summary>
    public sealed class DefenseKnightData
    {
        public long knightId, knightName, kLv, attackFactor, lifeFactor;
    }
}
