namespace Highmarch.Client;

/// <summary>How far the player has come in the campaign, and the strength that he has left for it: there are two pools.</summary>
public sealed class PveTotalData
{
    public int totalScore, totalStar;
    /// <summary>Strength in the first pool, and since when it refills; 0 for not at all.</summary>
    public int samina;
    public long saminaTime;
    /// <summary>Up to there both pools refill, a point after each so many seconds.</summary>
    public int maxEnergy = 10, recoverTime = 120;
    /// <summary>The item that fills the first pool, what that costs in gems, and how often it can still be bought.</summary>
    public int itemID, gem, leftBuyNum;
    /// <summary>How the refill that is asked for is paid: 2 item, 3 gems; 8 and 9 for the second pool. 0 for none.</summary>
    public int reqSaminaType;
    /// <summary>A timed refill may be asked for.</summary>
    public bool needRequest;
    public int advancedEnergy, advancedItemPrice, advancedItemId = Constant.ItemId.HighlandDraught, advancedItemLeftBuyNum;
    public long advancedTime;
    /// <summary>The second pool is the one in use.</summary>
    public bool isNew;

    /// <summary>The strength of the pool in use.</summary>
    public int Strength => StrengthOf(isNew);

    internal int StrengthOf(bool second) => second ? advancedEnergy : samina;

    /// <summary>Takes what a march costs; a pool that was full begins to refill.</summary>
    internal void Pay(bool second, int cost, long now)
    {
        var begins = StrengthOf(second) >= maxEnergy && StrengthOf(second) - cost < maxEnergy;
        if (second)
        {
            advancedEnergy -= cost;
            if (begins) advancedTime = now;
        }
        else
        {
            samina -= cost;
            if (begins) saminaTime = now;
        }
    }
}
