namespace Highmarch.Client;

/// <summary>The troop model as others see it that are no part of a city.</summary>
public abstract class BarracksBase
{
    public static BarracksBase baseSingleton => Barracks.Instance;

    /// <summary>A new record of a kind of troops.</summary>
    public abstract TroopInfo GetTroopInfo(int typeId);

    /// <summary>Changes how many of a kind a city has, in the player's tree. A negative amount takes some away.</summary>
    public abstract void addUnitsToSeed(int unitId, long amount, int cityId);

    /// <summary>A kind of troops or wall defences: what it can do, how many there are, and how many of them are chosen.</summary>
    public class TroopInfo
    {
        public int typeId, traintime;
        public string troopName = "", troopTexturePath = "", description = "";
        /// <summary>What training takes; none until a screen asks.</summary>
        public Requirement[]? requirements;
        public long owned;
        public int attack, health, speed, load, upkeep, might;
        /// <summary>Whether something is missing that training takes.</summary>
        public bool bLocked;
        /// <summary>A <see cref="Constant.TroopActType"/>; of a defence the badge.</summary>
        public int actType;
        /// <summary>The tier of the troops.</summary>
        public int level;
        public bool trainable;
        /// <summary>How many stars the troops' health and attack have; 0 for none.</summary>
        public int lifeRate, attackRate;
        public long selectNum;
        /// <summary>The list of the barracks in which it stands: 1 for low tiers, 2 for high ones, others for none.</summary>
        public int appearTab;
        /// <summary>In which cities the kind may be trained: one digit for each city of a ruler, 1 for yes.</summary>
        public string needCityOrder = "";

        public static int CompareByLevelAndType(TroopInfo one, TroopInfo other) => (one.level, one.actType).CompareTo((other.level, other.actType));

        /// <summary>Orders kinds by their ids, the greatest first.</summary>
        public static int CompareById(TroopInfo one, TroopInfo other) => other.typeId.CompareTo(one.typeId);

        /// <summary>Carriers before all others, the highest tier first.</summary>
        public static int CompareBySupplyType(TroopInfo one, TroopInfo other) => (IsCarrier(one), IsCarrier(other)) switch
        {
            (true, true) => other.level.CompareTo(one.level),
            (var first, var second) => second.CompareTo(first),
        };

        private static bool IsCarrier(TroopInfo troop) => troop.actType == Constant.TroopActType.Supply;

        /// <summary>Takes over what the table says of the kind.</summary>
        internal void Read(DataTable.Troop? row)
        {
            if (row == null) return;
            (health, attack, speed, load, upkeep, might) = (row.LIFE, row.ATTACK, row.SPEED, row.LOAD, row.UPKEEP, row.MIGHT);
            (actType, level, lifeRate, attackRate, trainable) = (row.Type, row.TIER, row.LIFE_RATE, row.ATTACK_RATE, row.TRAINABLE != 0);
        }
    }
}
