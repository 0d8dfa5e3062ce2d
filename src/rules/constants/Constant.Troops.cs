/*
 * Gathers the fixed ids, table positions and key prefixes that name troops, wall defences and
 * knight states. The groups number their members independently, so a bare number means something
 * only together with its group. As constants, the values are compiled into the code that uses
 * them, and assemblies that use them must be rebuilt after a change.
 */
namespace Highmarch.Rules;

public static partial class Constant
{
    /// <summary>Troop and wall-unit type ids.</summary>
    public static class Unit
    {
        public const int SUPPLY_DONKEY = 1;
        public const int CONSCRIPT = 2;
        public const int LEGIONARY = 4;
        public const int CENTURION = 5;
        public const int SKIRMISHER = 6;
        public const int CALVARY = 7;
        public const int HEAVY_CALVARY = 8;
        public const int SUPPLY_WAGON = 9;
        public const int SCORPIO = 10;
        public const int BATTERING_RAM = 11;
        public const int BALLISTA = 12;
        /// <summary>
        /// Fortifications uses 53, 55 and 60 as well, for other things, so never compare ids across
        /// the two groups.
        /// </summary>
        public const int DEFENSIVE_SCORPIO = 53;
        public const int DEFENSIVE_BALLISTAE = 55;
        public const int TRAPS = 60;
        public const int SLING_BULLETS = 61;
        public const int SPIKED_BARRIERS = 62;
    }

    /// <summary>Wall-defence type ids.</summary>
    public static class Fortifications
    {
        /// <summary>
        /// The ids fill 52 to 60 without a gap. FortificationTypesIDS repeats them as plain numbers
        /// in display order, so a changed id must be changed there too.
        /// </summary>
        public const int ARCHERTOWER = 53;
        public const int CALTROPS = 52;
        public const int LOGS = 54;
        public const int BOILING_OIL = 56;
        public const int SPIKED_BARRIER = 57;
        public const int TREBUCHET = 55;
        public const int GREEK_FIRE = 58;
        public const int PERSIAN_SULFUR = 59;
        public const int HELLFIRE_THROWER = 60;
    }

    /// <summary>Key prefixes of troops ("u") and wall defences ("f") in the seed and the tables.</summary>
    public static class TroopType
    {
        public const string UNITS = "u";
        public const string FORT = "f";
    }

    /// <summary>Indexes of troop attributes in the troop table.</summary>
    public static class TroopAttrType
    {
        /// <summary>
        /// Positions count from 0 to 12 without gaps; a number put in between shifts the meaning of
        /// those after it.
        /// </summary>
        public const int HEALTH = 0;
        public const int ATTACK = 1;
        public const int SPEED = 2;
        public const int LOAD = 3;
        public const int UPKEEP = 4;
        public const int SPACE = 5;
        public const int MIGHT = 6;
        public const int TIER = 7;
        public const int LIFERATE = 8;
        public const int ATTACKRATE = 9;
        public const int TRAINABLE = 10;
        public const int TYPE = 11;
        public const int AVASPEED = 12;
    }

    public static class TroopActType
    {
        public const int Supply = 1;
        public const int Hourse = 2;
        public const int Ground = 3;
        public const int Artillery = 4;
    }

    /// <summary>Which city a troop type is limited to.</summary>
    public static class TroopNeedCityOrder
    {
        public const int NONE = 0;
        public const int CITY1 = 1;
        public const int CITY2 = 2;
        public const int CITY3 = 3;
        public const int CITY4 = 4;
        /// <summary>
        /// Lies outside the city numbers 1 to 4, so a plain comparison with a city's number misses
        /// it.
        /// </summary>
        public const int ALL = 99;
    }

    /// <summary>Knight states.</summary>
    public static class GeneralStatus
    {
        public const int IDLE = 1;
        public const int MARCH = 10;
    }
}
