/*
 * Turns the numbers of a rank into rows of icon and text for the rank menus. Of reads the rank
 * from the data table and walks through the list of benefits, and Show makes a row from a template
 * for each result. Nothing is kept between calls.
 */
namespace Highmarch.Client;

/// <summary>What a rank gives, in the order in which it is told.</summary>
internal static class VIPBenefits
{
    /// <summary>
    /// Each entry has the number to read, the key of its text and its icon. Rows appear in this
    /// order, so a new benefit goes in where it should be shown.
    /// </summary>
    private static readonly (Func<DataTable.Vip, int> Value, string Text, string Icon)[] all =
    [
        (rank => rank.HERO_RENOWN, "VIP.Text_GiftUp", "ui_hero_level"),
        (rank => rank.HERO_SLEEP, "VIP.Text_ExploreSleep", "ui_hero_sleep"),
        (rank => rank.HERO_EXPLORE_TIMES, "VIP.Text_ExploreStamina", "ui_hero_ex_item"),
        (rank => rank.HERO_EXPLORE_DAY, "VIP.Text_ExploreTime", "ui_hero_ex_icon"),
        (rank => rank.PVE_TROOP_RETURN, "VIP.Text_PVERevive", "ui_hero_march"),
        (rank => rank.PVE_MARCH_SPEEDUP, "VIP.Text_PVENoMarch", "ava_buff3"),
        (rank => rank.PVE_LOGIN_ENERGY, "VIP.Text_LoginStamina", "quest_login"),
        (rank => rank.PVE_ENERGY, "VIP.Text_MaxStamina", "ui_hero_crit"),
        (rank => rank.WIZARDS_CHANCE, "VIP.Text_WizardToken", "BuyJisong_icon"),
        (rank => rank.TECH, "VIP.Text_ResearchSpeed", "quest_research"),
        (rank => rank.CONSTRUCT, "VIP.Text_BuildSpeed", "quest_build"),
        (rank => rank.MARCH_PRESET, "VIP.Privilege_MarchPreset", "trumpet_new"),
        (rank => rank.MAP_SEARCH_TIMES, "VIP.Privilege_SearchTimes", "relic_search"), (rank => rank.STORE_HOUSE_CAP, "VIP.Privilege_ProtectLimit", "quest_gather"),
        (rank => rank.HOSPITAL_CAP, "VIP.Privilege_HospitalCapacity", "ava_icon_skill3"), (rank => rank.TRAIN_SPEED, "VIP.Privilege_TrainSpeed", "quest_train"),
        (rank => rank.GOLD, "VIP.Text_Gold", "resource_Gold_icon"),
        (rank => rank.ORE, "VIP.Text_Ore", "resource_Ore_icon"),
        (rank => rank.STONE, "VIP.Text_Stone", "resource_Stone_icon"),
        (rank => rank.WOOD, "VIP.Text_Wood", "resource_Wood_icon"), (rank => rank.FOOD, "VIP.Text_Food", "resource_Food_icon"),
    ];

    public static DataTable.Vip? Rank(int level) => GameMain.GdsManager.GetGds<GDS_Vip>()?.GetItemById(level);
    /// <summary>
    /// 0 when the table is missing, so no rank counts as lower than the highest.
    /// </summary>
    public static int Highest => GameMain.GdsManager.GetGds<GDS_Vip>()?.GetVipMaxLevel() ?? 0;

    /// <summary>What a rank gives, in words; nothing for a rank that no table knows.</summary>
    public static IEnumerable<VIPItemData> Of(int level) => Rank(level) is not { } rank ? [] : all
        .Where(benefit => benefit.Value(rank) != 0)
        .Select(benefit => new VIPItemData(benefit.Icon, Datas.getArString(benefit.Text).Replace("{0}", _Global.GetString(benefit.Value(rank)), StringComparison.Ordinal)));

    /// <summary>Fills the list anew.</summary>
    public static void Show(ScrollView list, VIPItem template, int level)
    {
        list.clearUIObject();
        foreach (var benefit in Of(level))
        {
            // Each row is a copy, because the template is used again for the next benefit and the
            // next menu.
            var row = Copies.Of(template);
            row.Init();
            row.SetRowData(benefit);
            list.addUIObject(row);
        }
        // Comes after the rows are filled, since SetRowData sets the height by which they are
        // stacked.
        list.AutoLayout();
        list.MoveToTop();
    }
}
