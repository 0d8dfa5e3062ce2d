using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What both maps of the campaign have in common: their signs, and what these open.</summary>
internal static class CampaignSigns
{
    public const int RANK_SLOT = 200, PVEBUFF_SLOT = 203, MARCHSPEEDUP_SLOT = 210;
    private const string Folder = "Campaign";

    /// <summary>Makes a sign and puts it on its place of the screen.</summary>
    public static SceneObject? Add(CampaignWidgets widgets, SceneObject scene, Camera camera, string template, int type, int slot)
    {
        if (TextureMgr.Instance.loadAnimationSprite(template, Folder)?.Copy() is not { } made) return null;
        widgets.setWidgetGO(type, made, camera, scene, Text(slot));
        return made;
    }

    /// <summary>Which of the two potions the bottle holds.</summary>
    public static void ShowPool(SceneObject? bottle)
    {
        var second = PveController.Instance.GetPveTotalIsNew();
        bottle?.Child("EnergyBottle")?.Active = !second;
        bottle?.Child("NewEnergyBottle")?.Active = second;
    }

    public static void ShowStrength(CampaignWidgets? widgets, int numberType) =>
        widgets?.setWidgetData(numberType, PveController.Instance.GetSimina(), PveController.Instance.GetPveTotalInfo().maxEnergy);

    /// <summary>Opens what a sign of both campaign maps leads to. False for a sign that each map opens by itself.</summary>
    public static bool Open(int slot)
    {
        switch (slot)
        {
            case RANK_SLOT: MenuMgr.Instance.PushMenu("PveLeaderboardMenu", (int)Constant.PveLeaderboardMenuType.Menu_Type.MENU_TYPE_PVE, "trans_zoomComp"); return true;
            case PVEBUFF_SLOT: LuckBuff.Show(); return true;
            case MARCHSPEEDUP_SLOT: MenuMgr.Instance.PushMenu("SpeedUpMenu", March.Instance.getPveQueItem(), "trans_zoomComp"); return true;
            default: return false;
        }
    }

    public static void OpenReports() => MenuMgr.Instance.PushMenu("EmailMenu", new MailboxVisit(ToReports: true, BackButton: MenuHead.BACK_BUTTON_MOTIF_ARROW));

    public static void OpenPotions() => MenuMgr.Instance.PushMenu("RefillStaminaMenu", null, "trans_zoomComp");
}
