namespace Highmarch.Client;

// Which pages the forge has for the current piece, and which of them are open.
public sealed partial class ArmMenu
{
    public const string gm_GachaString = "Common.EquipmentReset", gm_Enhancement = "Geartips.title";

    private const int Swallow = 0, Strengthen = 1, Mount = 2, Gacha = 3;
    private static readonly string[] names = ["Common.EquipmentEnhanceTab", "Common.EquipmentLvUpTab", "Common.EquipmentInfoTab", gm_GachaString, gm_Enhancement];

    /// <summary>The pages of the tabs, in their order.</summary>
    private readonly List<int> listed = [];
    private bool disableGacha;

    public GearArmLevelUpgrade swallow = null!;
    public StrengthenTab strengthen = null!;
    public GearSkillEnhancement stones = null!;
    public GearGacha gacha = null!;
    public GearArmUpgradeStarMenu stars = null!;

    /// <summary>All pages of the forge, each at the index of its constant.</summary>
    private TabContentUIObject?[] Pages => [swallow, strengthen, stones, gacha, stars];

    public static string GetNameByMapppingIndex(int index) => index >= 0 && index < names.Length ? Datas.getArString(names[index]) : "";

    /// <summary>The tab that has this name in the player's language; -1 for any other name.</summary>
    public static int GetItemMappingIndexByName(string name) => Array.FindIndex(names, key => Datas.getArString(key) == name);

    /// <summary>Runs one of the two. Stars, and what is no page, are always open.</summary>
    public static bool CheckIsUnlocked(string name, Action? yes, Action<SystemCfgCondition[]>? no) => CheckIsUnlocked(GetItemMappingIndexByName(name), yes, no);

    private static bool CheckIsUnlocked(int page, Action? yes, Action<SystemCfgCondition[]>? no) => page switch
    {
        Swallow => GearSysController.CheckIsSwallowUnlocked(yes, no),
        Strengthen => GearSysController.CheckIsStrengthenUnlocked(yes, no),
        Mount => GearSysController.CheckIsMountUnlocked(yes, no),
        Gacha => GearSysController.CheckIsGachaUnlocked(yes, no),
        _ => true,
    };

    private bool IsListed(int page) => page < tabControl.Items.Length && tabControl.Items[page] != null && page switch
    {
        Swallow => GearSysController.IsOpenSwallow(),
        Strengthen => GearSysController.IsOpenStrengthen(),
        Mount => GearSysController.IsOpenMount(),
        Gacha => GearSysController.IsOpenGacha() && !disableGacha,
        _ => GearData.Instance.CurrentArm is { } arm && GameMain.GdsManager.GetGds<GDS_GearAdvance>()?.GetItemById(arm.GDSID, 1) != null,
    };

    /// <summary>Pages stand behind those tabs that the player has.</summary>
    public bool IsOpen(int page, int chosenTab) => listed.ElementAtOrDefault(chosenTab) == page && listed.Count > 0 && CheckIsUnlocked(page, null, null);

    private void ListTabs()
    {
        listed.Clear();
        listed.AddRange(Enumerable.Range(0, names.Length).Where(IsListed));
        tabControl.ToolBarNames = [.. listed.Select(GetNameByMapppingIndex)];
        if (listed.Count > 0) return;
        lockedPrompt.txt = Datas.getArString("Forge.Nothing");
    }

    /// <summary>In place of a page that is not open yet, tells what opens it.</summary>
    private void OnMenuTabChangedBySwitch(int position)
    {
        GestureManager.Instance.ForgetClick();          // with the next one a piece would be fed
        foreach (var page in tabControl.Items) page?.SetVisible(false);
        tabControl.MappingIndex = -1;
        lockedPrompt.SetVisible(true);
        if (position >= listed.Count || !CheckIsUnlocked(listed[position], null, TellLocked)) return;
        lockedPrompt.SetVisible(false);
        BuildingDecMgr.getInstance().deleteDecoWithType(position + 1);
        tabControl.MappingIndex = listed[position];
    }

    private void TellLocked(SystemCfgCondition[] conditions) => lockedPrompt.txt = SystemCfgCondition.Describe("Gear.BlacksmithUnlockDesc", conditions);
}
