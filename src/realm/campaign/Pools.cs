namespace Highmarch.Realm;

/// <summary>The strength that marches of the campaign take. Two pools fill by the clock, and at once for an item or gems.</summary>
internal sealed class Pools(Tables tables, Player player, long now)
{
    private const int Usual = 60, Period = 120, Price = 60, TimesADay = 5;
    private static readonly int[] Potions = [Constant.ItemId.RoadDraught, Constant.ItemId.HighlandDraught];

    private readonly HashObject record = player.Own.Make(Progress.Kept, "pools");

    private int Most => Usual + Bonuses.Of(tables, player, now).CampaignStrength;

    /// <summary>What a pool holds, and when its present period began; 0 for one that is full.</summary>
    private (int Have, long Since) this[bool second]
    {
        get
        {
            var pool = record[Name(second)];
            if (pool == null) return (Most, 0);
            var (have, since) = (pool.Int("have"), pool.Long("since"));
            if (have >= Most) return (have, 0);
            var grown = (now - since) / Period;
            return have + grown >= Most ? (Most, 0) : ((int)(have + grown), since + grown * Period);
        }
        set
        {
            record.Set(value.Have, Name(second), "have");
            record.Set(value.Since, Name(second), "since");
        }
    }

    public void Spend(bool second, int cost)
    {
        var (have, since) = this[second];
        if (have < cost) throw new Refusal(Refusal.NotNow, "The troops have no strength left for this.");
        this[second] = (have - cost, since > 0 ? since : have - cost < Most ? now : 0);
    }

    /// <summary>Gives to the first one, also beyond its room.</summary>
    public void Give(int strength)
    {
        var (have, since) = this[false];
        this[false] = (have + strength, have + strength < Most ? since : 0);
    }

    /// <summary>An item, or else gems, but these only so often a day.</summary>
    public void Fill(bool second)
    {
        if (this[second].Have >= Most) throw new Refusal(Constant.ErrorCode.StrengthIsFull, "They have all their strength.");
        var potion = Potions[second ? 1 : 0];
        if (player.Items(potion) > 0) player.SpendItem(potion);
        else
        {
            if (Left(second) < 1) throw new Refusal(Refusal.NotNow, "There is no more of it today.");
            player.SpendGems(Price);
            record.Set(TimesADay - Left(second) + 1, Name(second), "bought");
            record.Set(now / Day, Name(second), "day");
        }
        this[second] = (Most, 0);
    }

    public PBMsgPveStaminaInfo Tell()
    {
        var (first, second) = (this[false], this[true]);
        return new()
        {
            energy = first.Have, time = first.Since, advancedEnergy = second.Have, advancedTime = (int)second.Since, recoverTime = Period, maxEnergy = Most,
            itemID = Potions[0], gem = Price, leftBuyNum = Left(false), advancedItemPrice = Price, advancedItemLeftBuyNum = Left(true),
        };
    }

    private int Left(bool second) => record.Int(Name(second), "day") == now / Day ? TimesADay - record.Int(Name(second), "bought") : TimesADay;

    private static string Name(bool second) => second ? "second" : "first";
}
