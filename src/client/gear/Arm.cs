namespace Highmarch.Client;

/// <summary>A gear piece of the player's. Its node keeps what the server has confirmed last.</summary>
public sealed partial class Arm : IParser
{
    /// <summary>What screens mark on a piece.</summary>
    public sealed class ArmTag
    {
        /// <summary>The piece asks for a higher level than the chosen knight has.</summary>
        public bool isRed;
    }

    private const int Worn = 1, Nobody = -1;

    private int locked, status;
    private string? setid;

    /// <summary>The piece's own id among all of the player's; the next number is its kind.</summary>
    public int PlayerID { get; set; }
    public int GDSID { get; set; }
    public string? Picture { get; set; }
    public int Rare { get; set; }
    /// <summary>Where a knight wears it, 1 to 6: weapon, trousers, helmet, shield, armour, ring.</summary>
    public int Category { get; set; }
    /// <summary>Attack, life and room for troops as the server reckons them.</summary>
    public int Attack { get; set; }
    public int HP { get; set; }
    public int TroopLimit { get; set; }
    /// <summary>Feeding raises it; it opens the places of skills.</summary>
    public int StarLevel { get; set; }
    /// <summary>The level that hammers raise; the piece's skills grow with it.</summary>
    public int SkillLevel { get; set; }
    public int TierLevel { get; set; } = 1;
    /// <summary>The piece's stars; the player feeds it pieces of the same kind to raise them.</summary>
    public int Star { get; set; }
    public int Experence { get; set; }
    public int ToExperence { get; set; }

    public int KnightID { get; set; }
    public string? KnightName { get; set; }
    public string? KnightRemark { get; set; }
    /// <summary>The order of the wearer's city, 0 when it is not known.</summary>
    public int CityId { get; set; }
    public int Status { set => status = value; }
    public bool IsArmed => status == Worn;

    public bool Locked { get => locked > 0; set => locked = value ? 1 : 0; }
    /// <summary>The set to which the piece belongs; "0" for none.</summary>
    public string Setid { get => string.IsNullOrEmpty(setid) ? setid = "0" : setid; set => setid = value; }
    public string? Threesetattribute { get; set; }
    public string? Fivesetattribute { get; set; }
    /// <summary>The name that the player gave it.</summary>
    public string? RemarkName { get; set; }

    /// <summary>The piece's skills by their places, which count from 0.</summary>
    public Dictionary<int, ArmSkill> Skills { get; set; } = [];
    public Dictionary<int, ArmSkill> ArmSkills => Skills;
    public int SkillsRare { get; private set; }
    /// <summary>The knight's level from which he can wear it.</summary>
    public int ReqLevel { get; set; }

    public bool IsShowBase { get; set; }
    public bool IsSelected { get; set; }
    public ArmTag Tag { get; } = new();
    /// <summary>The lesson of the forge that the piece was lent for; -1 for a piece of the player's own.</summary>
    public int belongFteId = -1;

    public bool ArmIsParseValid { get => mIsParseValid; set => mIsParseValid = value; }

    public static bool IsValidCategory(int category) => category is >= 1 and <= 6;

    /// <summary>Whether the piece has the highest level to which hammers can raise it.</summary>
    public bool IsMaxLevel =>
        SkillLevel == Math.Min(GameMain.Instance.GetGearMaxLevelFromServer(), GameMain.GdsManager.GetGds<GDS_GearLevelUp>()?.GetArmMaxLevel(GDSID) ?? 0);

    /// <summary>The text of a kind begins with 1_ and the level.</summary>
    public static int GetArmReqLevel(int gdsid) => LevelIn(GameMain.GdsManager.GetGds<GDS_Gear>()?.GetReq(gdsid)) ?? 0;

    /// <summary>The knight's level that a requirement asks for; null when it asks for something else.</summary>
    internal static int? LevelIn(string? requirement) =>
        Cells.Entry(requirement, '*', 0) is ['1', _, .. var level] && int.TryParse(level, System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : null;

    /// <summary>The player has fed or hammered it, or given it stars or a tier with which none is found: it is asked about before another piece takes it.</summary>
    public bool IsRaised => StarLevel > 0 && StarLevel >= GearManager.Instance.LevelTip || SkillLevel > 1 || Star > 0 || TierLevel > GearRules.BestFound;

    public void PutArm(int knightID)
    {
        if (knightID != KnightID) (KnightID, status) = (knightID, Worn);
    }

    /// <summary>Takes the piece off that knight. Nothing happens when another knight wears it.</summary>
    public void RemoveArm(int knightID)
    {
        if (knightID == KnightID) (status, KnightID, CityId, KnightName) = (0, Nobody, 0, "");
    }
}
