using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The strength for battles, in two pools. The server fills them; the client asks in time, or pays.
public sealed partial class PveController
{
    private const int ByItem = 2, ByGems = 3, AdvancedByItem = 8, AdvancedByGems = 9;

    private long askedAt;

    public int GetSimina() => total.Strength;
    public long GetRefreshTime() => total.isNew ? total.advancedTime : total.saminaTime;
    public int GetMaxStamina() => total.maxEnergy;
    public int GetRecoverStaminaTime() => total.recoverTime;
    public bool GetPveTotalIsNew() => total.isNew;
    public void SetPveTotalIsNew(bool isNew) => total.isNew = isNew;

    /// <summary>There is enough for the level; false for one that no table knows.</summary>
    public bool CheckStamina(int levelID) => Levels?.GetItemById(levelID) is { } level && total.StrengthOf(IsSecondPool(levelID)) >= level.ENERGY;

    /// <summary>Whether an army can leave for the level. When its strength is spent, potions are offered for the pool that pays there.</summary>
    public bool HasStrength(int levelID)
    {
        if (CheckStamina(levelID)) return true;
        total.isNew = IsSecondPool(levelID);
        CampaignSigns.OpenPotions();
        return false;
    }

    /// <summary>Which pool pays for a level.</summary>
    internal static bool IsSecondPool(int levelID) => Chapters is { } chapters && CampaignRules.SecondPool(levelID, chapters);

    /// <summary>Writes what an attack on a level costs, beside the bottle of its pool.</summary>
    internal static void ShowCost(Label? cost, int levelID)
    {
        cost?.setBackground(IsSecondPool(levelID) ? "newStamina" : "stamina", TextureType.ICON);
        cost?.txt = "-" + Text(Levels?.GetItemById(levelID)?.ENERGY ?? 0);
    }

    public void ReqRefillStamina(int type) => Ask((PVE_REQ_Type)type, OkMsgPveStaminaInfoOnTimer, true);

    /// <summary>A refill that is paid for: 2 or 8 with an item, 3 or 9 with gems.</summary>
    public void ReqRecoverStamina(int kind)
    {
        total.reqSaminaType = kind;
        Ask(total.isNew ? PVE_REQ_Type.REQ_Type_RECOVER_ADVANCED : PVE_REQ_Type.REQ_Type_RECOVER_ENERGY, OkMsgPveStaminaInfo);
    }

    public void OkMsgPveStaminaInfoOnTimer(byte[]? data)
    {
        if (data != null) SetPveStamina(_Global.DeserializePBMsgFromBytes<PBMsgPveStaminaInfo>(data));
    }

    public void OkMsgPveStaminaInfo(byte[]? data)
    {
        if (data == null) return;
        var news = _Global.DeserializePBMsgFromBytes<PBMsgPveStaminaInfo>(data);
        var (item, price) = total.isNew ? (total.advancedItemId, total.advancedItemPrice) : (total.itemID, total.gem);
        GameMain.Instance.CreateEnergyRecoverAnimation();
        if (total.reqSaminaType is ByItem or AdvancedByItem) MyItems.Instance.subtractItem(item);
        else if (total.reqSaminaType is ByGems or AdvancedByGems) Payment.Instance.SubtractGems(price, true);
        total.reqSaminaType = 0;
        SetPveStamina(news);
    }

    public void SetPveStamina(PBMsgPveStaminaInfo news)
    {
        (total.samina, total.saminaTime, total.maxEnergy, total.recoverTime) = (news.energy, news.time, news.maxEnergy, news.recoverTime);
        (total.itemID, total.gem, total.leftBuyNum) = (news.itemID, news.gem, news.leftBuyNum);
        (total.advancedEnergy, total.advancedTime) = (news.advancedEnergy, news.advancedTime);
        (total.advancedItemPrice, total.advancedItemLeftBuyNum) = (news.advancedItemPrice, news.advancedItemLeftBuyNum);
        total.needRequest = true;
        Tell(Constant.Notice.UPDATE_PVE_STAMINA);
    }

    /// <summary>Asks for strength that has come back with time. One request at a time; one that was lost is asked again after a period.</summary>
    private void RefillByTime()
    {
        if (!total.needRequest && askedAt > 0 && GameMain.unixtime - askedAt >= Math.Max(total.recoverTime, 1)) total.needRequest = true;
        Refill(total.saminaTime, total.samina, PVE_REQ_Type.REQ_Type_REFILL_ENERGY);
        Refill(total.advancedTime, total.advancedEnergy, PVE_REQ_Type.REQ_Type_RECOVER_NEW_ADVANCED);
    }

    private void Refill(long since, int strength, PVE_REQ_Type request)
    {
        if (!total.needRequest || since <= 0 || strength >= total.maxEnergy || GameMain.unixtime - since < total.recoverTime) return;
        total.needRequest = false;
        askedAt = GameMain.unixtime;
        ReqRefillStamina((int)request);
    }
}
