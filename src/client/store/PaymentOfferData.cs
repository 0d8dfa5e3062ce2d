namespace Highmarch.Client;

/// <summary>An offer of the store: goods that come with a purchase of gems.</summary>
public sealed class PaymentOfferData
{
    public const int BeginnerOfferId = -1, FreePricePoint = -1;
    /// <summary>The name of the page for rulers who return.</summary>
    public const string Recall = "Recall";

    public int Id, Type, GroupId;
    public string Name = "", Desc = "", BannerDesc = "";
    public long StartTime, EndTime;
    public bool IsOnce, IsVip, IsPopUp, IsBuyDirect;
    /// <summary>The chest that the offer gives; 0 when it gives its <see cref="subItems"/>.</summary>
    public int RewardChestId;
    public string RewardChestName = "", RewardChestDesc = "";
    public int RewardChestValue, RewardChestValuePercentage;
    /// <summary>How many gems the product gives that buys the offer.</summary>
    public int PricePoint;
    public int PricePointType;
    public string PricePointDesc = "";
    /// <summary>How many times its price the offer is worth.</summary>
    public float WorthBonus;
    public string OfferPictureName = "", OfferImageName = "";
    public int PurchaseTimes, HasBought;
    /// <summary>How often it can still be bought.</summary>
    public int SurplusTimes;
    public int offerType;
    public HashObject? subItems;
    public string offerPriorityName = "";
    /// <summary>The page on which the offer stands.</summary>
    public int offerPriority;
    /// <summary>Of a monthly card: so many days are left; 0 it can be bought, below 0 not now.</summary>
    public int day;
    public int offerLabel, offerWorth;

    public bool IsBeginnerOffer => Id == BeginnerOfferId;
    public bool IsMonthlyCard => offerType == 1;
    public bool IsRecall => offerPriorityName == Recall;
    /// <summary>Whether the offer costs nothing: a ruler who has returned takes it.</summary>
    public bool IsFree => IsRecall && PricePoint == FreePricePoint;
    public bool IsOver => EndTime - GameMain.unixtime < 1 || SurplusTimes < 1;

    public bool CheckPurchaseAmount(int amount) => PricePointType == Constant.PaymentOffer.PricePointType.Equal ? amount == PricePoint : amount >= PricePoint;

    public static PaymentOfferData CreateFromHashObject(HashObject node)
    {
        int Whole(string key) => _Global.INT32(node[key]);
        string Text(string key) => _Global.GetString(node[key]);

        return new()
        {
            Id = Whole("offerId"), Name = Text("offerName"), Desc = Text("offerDesc"), Type = Whole("type"), GroupId = Whole("groupId"),
            StartTime = _Global.INT64(node["startTime"]), EndTime = _Global.INT64(node["endTime"]), IsOnce = Whole("isOnce") == 1,
            RewardChestId = Whole("rewardChestID"), RewardChestName = Text("chestName"), RewardChestDesc = Text("chestDesc"),
            RewardChestValue = Whole("chestWorth"), RewardChestValuePercentage = Whole("worthPercentage"),
            PricePoint = Whole("pricePoint"), PricePointType = Whole("pricePointType"), PricePointDesc = Text("pricePointDesc"),
            IsVip = Whole("isVIP") != 0, IsPopUp = Whole("isPopUp") != 0, IsBuyDirect = Whole("buyDirect") != 0,
            BannerDesc = Text("bannerDesc"), WorthBonus = _Global.FLOAT(node["worthBonus"]),
            OfferPictureName = Text("offerPictureName"), OfferImageName = Text("offerImageName"),
            PurchaseTimes = Whole("purchaseTimes"), HasBought = Whole("hasBought"), SurplusTimes = Whole("purchaseTimes") - Whole("hasBought"),
            offerType = Whole("offerType"), subItems = node["subItems"], offerPriorityName = Text("offerCategory"), offerPriority = Whole("priority"),
            day = Whole("day"), offerLabel = Whole("offerLabel"), offerWorth = Whole("offerWorth"),
        };
    }
}

/// <summary>A page of offers.</summary>
public sealed class OfferCategoryData
{
    /// <summary>The page's place among all pages, and its key.</summary>
    public int priority;
    public string categoryName = "";

    public static OfferCategoryData CreateFromHashObject(HashObject node) =>
        new() { priority = _Global.INT32(node["priority"]), categoryName = _Global.GetString(node["categoryName"]) };
}
