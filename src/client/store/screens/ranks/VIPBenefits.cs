namespace Highmarch.Client;

/// <summary>What a rank gives, in the order in which it is told.</summary>
internal static class VIPBenefits
{
    private static readonly (Func<DataTable.Vip, int> Value, string Text, string Icon)[] all =
    [
        (rank => rank.HERO_RENOWN, "VIP.Text_GiftUp", ""), (rank => rank.HERO_SLEEP, "VIP.Text_ExploreSleep", ""), (rank => rank.HERO_EXPLORE_TIMES, "VIP.Text_ExploreStamina", ""),
        (rank => rank.HERO_EXPLORE_DAY, "VIP.Text_ExploreTime", ""), (rank => rank.PVE_TROOP_RETURN, "VIP.Text_PVERevive", ""), (rank => rank.PVE_MARCH_SPEEDUP, "VIP.Text_PVENoMarch", ""),
        (rank => rank.PVE_LOGIN_ENERGY, "VIP.Text_LoginStamina", ""), (rank => rank.PVE_ENERGY, "VIP.Text_MaxStamina", ""), (rank => rank.WIZARDS_CHANCE, "VIP.Text_WizardToken", ""),
        (rank => rank.TECH, "VIP.Text_ResearchSpeed", ""), (rank => rank.CONSTRUCT, "VIP.Text_BuildSpeed", ""), (rank => rank.MARCH_PRESET, "VIP.Privilege_MarchPreset", ""),
        (rank => rank.MAP_SEARCH_TIMES, "VIP.Privilege_SearchTimes", ""), (rank => rank.STORE_HOUSE_CAP, "VIP.Privilege_ProtectLimit", ""),
        (rank => rank.HOSPITAL_CAP, "VIP.Privilege_HospitalCapacity", ""), (rank => rank.TRAIN_SPEED, "VIP.Privilege_TrainSpeed", ""),
        (rank => rank.GOLD, "VIP.Text_Gold", "resource_Gold_icon"), (rank => rank.ORE, "VIP.Text_Ore", "resource_Ore_icon"), (rank => rank.STONE, "VIP.Text_Stone", "resource_Stone_icon"),
        (rank => rank.WOOD, "VIP.Text_Wood", "resource_Wood_icon"), (rank => rank.FOOD, "VIP.Text_Food", "resource_Food_icon"),
    ];

    public static DataTable.Vip? Rank(int level) => GameMain.GdsManager.GetGds<GDS_Vip>()?.GetItemById(level);
    public static int Highest => GameMain.GdsManager.GetGds<GDS_Vip>()?.GetVipMaxLevel() ?? 0;

    /// <summary>Fills the list anew; a rank that no table knows leaves it empty.</summary>
    public static void Show(ScrollView list, VIPItem template, int level)
    {
        list.clearUIObject();
        if (Rank(level) is { } rank)
            foreach (var (value, text, icon) in all)
            {
                if (value(rank) is var amount && amount == 0) continue;
                var row = Copies.Of(template);
                row.Init();
                row.SetRowData(new VIPItemData(icon, Datas.getArString(text).Replace("{0}", _Global.GetString(amount), StringComparison.Ordinal)));
                list.addUIObject(row);
            }
        list.AutoLayout();
        list.MoveToTop();
    }
}
