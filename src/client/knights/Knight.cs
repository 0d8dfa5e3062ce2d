/*
 * Copies a knight's record into typed fields, and writes them back under the same keys when told
 * to. Parse reads the record in mSeed; Told pairs each field with its key, and both SynSeed and
 * IsChanged go through that list. A new value therefore needs a field, a read in Parse and a row
 * in Told. Parse leaves the worn pieces alone, so a Knight that Knights.Parse reads again keeps
 * his gear.
 */
namespace Highmarch.Client;

/// <summary>A knight as his record told when it was last read, and what he wears.</summary>
public sealed partial class Knight : IParser
{
    /// <summary>
    /// The record spells the last part of knightLordUserId differently: its key is
    /// "knightLordUserid", in Parse as in Told.
    /// </summary>
    public int cityId, experience, knightEnergy, knightFbuid, knightId, knightLevel, knightLordUserId, knightMaxEnergy, knightStatus;
    public int knightLocked, loyalty, playerLevel, salaryTickerUT, legendKnightType;
    /// <summary>The level at which he was promoted last, 0 for never.</summary>
    public int promotionTier;
    public long energyReplenishmentTickerUT;
    /// <summary>The number that stands for his name.</summary>
    public string knightName = "";
    public string loginYMD = "", updateYMD = "", pic_square = "";
    public DateTime loyaltyTimestamp;
    /// <summary>Whether he is the player's; false for one of whom a report tells.</summary>
    public bool isMyKnight = true;

    public int KnightID { get => knightId; set => knightId = value; }
    public string Name { get => knightName; set => knightName = value; }
    public int CityID { get => cityId; set => cityId = value; }
    /// <summary>
    /// The raw level, by which stars and promotions are reckoned. If stars start at 51, level 53
    /// reads as 3 in ShowerLevel, unless Datas has its own text for it.
    /// </summary>
    public int Level { get => knightLevel; set => knightLevel = value; }
    /// <summary>
    /// Only 1 counts as locked. Setting it changes the field alone; General's lists read the
    /// record, so they see it after SynLocked or SynSeed.
    /// </summary>
    public bool Locked { get => knightLocked == 1; set => knightLocked = value ? 1 : 0; }
    public string AvatarImage => pic_square;

    public bool IsIDValid() => knightId > 0;

    public override bool Parse()
    {
        // Without a record the fields keep what they held before.
        if (mSeed == null) return false;
        (cityId, experience, knightEnergy, knightFbuid) = (Int("cityId"), Int("experience"), Int("knightEnergy"), Int("knightFbuid"));
        (knightId, knightLevel, knightLordUserId, knightMaxEnergy) = (Int("knightId"), Int("knightLevel"), Int("knightLordUserid"), Int("knightMaxEnergy"));
        (knightStatus, knightLocked, loyalty, playerLevel) = (Int("knightStatus"), Int("knightLocked"), Int("loyalty"), Int("playerLevel"));
        (salaryTickerUT, promotionTier, legendKnightType) = (Int("salaryTickerUT"), Int("promotionTier"), Int("legendKnightType"));
        energyReplenishmentTickerUT = _Global.INT64(mSeed["energyReplenishmentTickerUT"]);
        (knightName, loginYMD, updateYMD, pic_square) = (Text("knightName"), Text("loginYMD"), Text("updateYMD"), Text("pic_square"));
        return true;

        int Int(string key) => _Global.INT32(mSeed[key]);
        string Text(string key) => _Global.GetString(mSeed[key]);
    }

    public override bool SynSeed()
    {
        if (!mIsParseValid) return false;
        // Writes every row of Told, changed or not, so a stale field would overwrite a newer value
        // in the record.
        foreach (var (key, value) in Told()) SetSeedValue(key, value);
        return true;
    }

    public override bool IsChanged() => mIsParseValid && Told().Any(entry => IsChanged(entry.Key, entry.Value));

    /// <summary>Writes back whether he is free.</summary>
    public void SynLocked()
    {
        // Touches this one key; other changed fields stay unwritten until SynSeed.
        if (mIsParseValid) SetSeedValue("knightLocked", knightLocked);
    }

    /// <summary>All values that the record reads, under their keys.</summary>
    private (string Key, object Value)[] Told() =>
    [
        ("cityId", cityId), ("energyReplenishmentTickerUT", energyReplenishmentTickerUT), ("experience", experience), ("knightEnergy", knightEnergy),
        ("knightFbuid", knightFbuid), ("knightId", knightId), ("knightLevel", knightLevel), ("knightLordUserid", knightLordUserId),
        ("knightMaxEnergy", knightMaxEnergy), ("knightName", knightName), ("knightStatus", knightStatus), ("loginYMD", loginYMD),
        ("knightLocked", knightLocked), ("loyalty", loyalty), ("pic_square", pic_square), ("playerLevel", playerLevel),
        ("salaryTickerUT", salaryTickerUT), ("updateYMD", updateYMD), ("promotionTier", promotionTier), ("legendKnightType", legendKnightType),
    ];
}
