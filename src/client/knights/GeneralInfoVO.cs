namespace Highmarch.Client;

/// <summary>A knight as lists show him: one of the current city, or one whom somebody else has filled in.</summary>
public sealed class GeneralInfoVO : BaseVO
{
    public int knightId, knightFbuid, knightLordUserid;
    public string knightName = "";
    /// <summary>Experience counts from the beginning of the level.</summary>
    public int knightLevel, experience, loyalty;
    public string loyaltyTimestamp = "";
    public int knightEnergy, knightMaxEnergy;
    public long energyReplenishmentTickerUT, salaryTickerUT;
    public string loginYMD = "", updateYMD = "";
    public int knightStatus, cityId;
    public string pic_square = "";
    public int promotionTier, legendKnightType;
    /// <summary>Lists mark who is chosen.</summary>
    public bool selected;
    public int cityOrder;
    /// <summary>Whether the knight serves only in the alliance war.</summary>
    public bool bAvaOnly;
    public bool isOtherKnight;
    /// <summary>What his gear adds to each kind of troops, filled in for somebody else's knight.</summary>
    public Dictionary<int, GearTroopItemData> gearTroopItemDatas = [];

    public bool isStar => Knight.IsStarLevel(knightLevel);
    public string starLevel => Knight.GetShowerLevel(knightLevel);

    public override void mergeDataFrom(object? src)
    {
        base.mergeDataFrom(src);
        (knightId, knightFbuid, knightLordUserid, cityId) = (getInt("knightId"), getInt("knightFbuid"), getInt("knightLordUserid"), getInt("cityId"));
        (loyalty, knightEnergy, knightMaxEnergy, knightStatus) = (getInt("loyalty"), getInt("knightEnergy"), getInt("knightMaxEnergy"), getInt("knightStatus"));
        (energyReplenishmentTickerUT, salaryTickerUT) = (getLong("energyReplenishmentTickerUT"), getLong("salaryTickerUT"));
        (promotionTier, legendKnightType) = (getInt("promotionTier"), getInt("legendKnightType"));
        (knightName, loyaltyTimestamp, pic_square) = (Text("knightName"), Text("loyaltyTimestamp"), Text("pic_square"));
        (loginYMD, updateYMD) = (Text("loginYMD"), Text("updateYMD"));
        calcExp();

        string Text(string key) => getString(key) ?? "";
    }

    /// <summary>Level and the experience within it, of a knight of the current city; others have none.</summary>
    private void calcExp() => (experience, knightLevel) = General.Instance.calcExpLvl(_Global.GetString(knightId)) is [var within, var level, ..] ? (within, level) : default;
}
