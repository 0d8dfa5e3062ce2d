namespace Highmarch.Client;

// Settings, offers, notices, skins, and files that have grown old.
public sealed partial class UpdateSeed
{
    private const int NoOffer = 8;

    public void update_serverSetting(HashObject node)
    {
        if (node["gameCenterBindOpen"] is { } open)
        {
            var settings = seed.Make("serverSetting");
            if (settings["gameCenterBindOpen"] is not { } known || _Global.INT32(known) != _Global.INT32(open))
            {
                settings["gameCenterBindOpen"] = open;
                Notify(Constant.Notice.SERVER_SETTING_CHANGED);
            }
            settings["gearMaxLevel"] = node["gearMaxLevel"];   // no longer told: there is no limit any more
        }
        GameMain.UpdateGearMaxLevel(seed);
        GearSysController.UpdateFromSettingSeed(node);
        Quests.Instance.UpdateMainRecommendLevel(seed);
        BuildingDecMgr.getInstance().checkForGearSys();
        BuildingDecMgr.getInstance().checkForHospitalHaveWounded();
    }

    /// <summary>Offers live with their manager, not in the state.</summary>
    public void updateOfferParams()
    {
        var offers = PaymentOfferManager.Instance;
        offers.UpdateDataWithHashObject(seed["activity"]);
        seed.Remove("activity");
        if (offers.IsHaveOffer()) return;
        Payment.Instance.setCurNoticeType(NoOffer);
        if (MenuMgr.Instance?.mainChrom is { } overlay) overlay.topOfferType = NoOffer;
    }

    /// <summary>Servers tell these two, but nothing follows from them.</summary>
    public void update_help_construct(HashObject node) { }
    public void update_help_research(HashObject node) { }

    /// <summary>Fetches texts and data when the server has newer ones.</summary>
    public void checkDataUpgrade(HashObject reply) => GameMain.Instance.checkUpdateSeed(reply);

    public void update_chatNotice(HashObject? node) => seed["chatSales"] = node;

    public void update_salesNotice(HashObject? node)
    {
        seed["chatSalesChrome"] = node;
        saleNotices.Instance.InitsaleNotices();
        MenuMgr.Instance?.mainChrom?.updateSalesIcon();
    }

    public void update_marchSkin(HashObject node) => MarchSkinDataManager.Instance.RefreshPlayerMarchSkinData(node);
}
