/*
 * Shows the blacksmith's gear, one kind at a time, with a count of the storage used.
 * BlackSmithMenu calls OnMenuTabChanged when the tab is chosen or the forge closes; it checks the
 * unlock conditions and shows either the list or the reason for the lock. Choosing a kind goes
 * through OnEquipKindsTabChanged, which fills the single list again. The rows report back to
 * handleItemAction, and what isn't handled there goes on to the shared pieceTip.
 */
namespace Highmarch.Client;

/// <summary>The gear that the blacksmith keeps, by kinds; worn pieces too.</summary>
public sealed class BlackSmithEquipTab : UIObject, IEventHandler
{
    /// <summary>
    /// The position here is the toolbar's index, and it differs from the category: index 1 is
    /// category 4, index 3 is category 5. Names and categories stay in step because both are read
    /// from this table.
    /// </summary>
    private static readonly (string Name, int Category)[] kinds =
    [
        ("Gear.BlacksmithWeaponTab", 1), ("Gear.BlacksmithShieldTab", 4), ("Gear.BlacksmithHelmetTab", 3),
        ("Gear.BlacksmithArmorTab", 5), ("Gear.BlacksmithPantsTab", 2), ("Gear.BlacksmithRingTab", 6),
    ];

    public KnightInfoEquipItem equipItem = null!;
    public Label lockedPrompt = null!, nothing = null!;
    public Button storageCnt = null!, storageCntAddBtn = null!;
    public ToolBar equipKindsToolbar = null!;
    /// <summary>One list shows the chosen kind.</summary>
    public ScrollList equipScrollList = null!;
    public GearInformationTip tip = null!;

    private PieceTip pieceTip = null!;

    public override void Init()
    {
        base.Init();
        equipKindsToolbar.Init();
        equipKindsToolbar.ToSubTabTexture();
        equipKindsToolbar.indexChangedFunc = OnEquipKindsTabChanged;
        equipKindsToolbar.toolbarStrings = Array.ConvertAll(kinds, kind => Datas.getArString(kind.Name));
        equipScrollList.Init(equipItem);
        equipScrollList.itemDelegate = this;
        pieceTip = new(tip);
        nothing.txt = Datas.getArString("Gear.NoneOfKind");
        lockedPrompt.setBackground("square_black", TextureType.DECORATION);
        storageCnt.OnClick = storageCntAddBtn.OnClick = TellHowToGrow;
        storageCntAddBtn.setNorAndActBG("add_Golden", "add_blue");
    }

    private static void TellHowToGrow() => GearSysHelpUtils.PopupDefaultDialog("", Datas.getArString("Gear.IncreaseStorageLimitDesc"), false);

    /// <summary>The page is shown, or the forge has changed something.</summary>
    public void OnMenuTabChanged() => GearSysController.CheckIsGearSysUnlocked(() =>
    {
        // Comes before the list is filled, because Show hides the "nothing" label that
        // OnEquipKindsTabChanged may bring back.
        Show(true);
        // Lent pieces are left out of the count, just as they are left out of the list.
        var own = GearManager.Instance.GearWeaponry.GetArms().Count(IsOwn);
        storageCnt.txt = $"{Datas.getArString("Gear.StorageLimit")}: {_Global.GetString(own)}/{_Global.GetString(GearManager.Instance.GetStorageCount())}";
        // Called directly with the current index, since the pieces may have changed while the
        // chosen kind has not.
        OnEquipKindsTabChanged(equipKindsToolbar.selectedIndex);
    }, conditions =>
    {
        Show(false);
        lockedPrompt.txt = SystemCfgCondition.Describe("Gear.BlacksmithUnlockDesc", conditions);
    });

    /// <summary>What a lesson has lent goes only when the forge has slid out.</summary>
    private static bool IsOwn(Arm arm) => arm.belongFteId <= 0;

    private void Show(bool isOpen)
    {
        lockedPrompt.SetVisible(!isOpen);
        nothing.SetVisible(false);
        foreach (var part in (UIObject[])[equipKindsToolbar, equipScrollList, storageCnt, storageCntAddBtn]) part.SetVisible(isOpen);
    }

    public void OnEquipKindsTabChanged(int index)
    {
        // The tip may belong to a piece that is not in the new list.
        pieceTip.Close();
        // The index must lie within the table, from 0 to 5.
        var pieces = GearManager.Instance.GearWeaponry.GetSortArmsByType(kinds[index].Category).FindAll(IsOwn);
        nothing.SetVisible(pieces.Count == 0);
        equipScrollList.SetData(pieces);
        equipScrollList.ResetPos();
    }

    public void handleItemAction(string action, object? param)
    {
        switch (action)
        {
            // A row sets itself to GeneralHouse in SetRowData and then sends this action; the
            // source is changed here so that the lock button and the worn mark appear. A row
            // without a piece falls to the default case.
            case KnightInfoEquipItem.OnInitAction when param is KnightInfoEquipItem { Data: not null } row: row.VisitSource = KnightInfoEquipItem.VisitSourceType.BlackSmith; break;
            // The parameter is the new lock state as a bool, not the row as in the other actions.
            case KnightInfoEquipItem.OnReqLockAction: MenuMgr.Instance.PushMessage(Datas.getArString(param is true ? "Gear.GearLockedDesc" : "Gear.GearUnlockDesc")); break;
            default: pieceTip.HandleItemAction(action, param); break;
        }
    }

    public bool TakesBackKey() => pieceTip.TakesBackKey();

    public override void Update()
    {
        equipScrollList.Update();
        pieceTip.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        equipKindsToolbar.Draw();
        equipScrollList.Draw();
        lockedPrompt.Draw();
        nothing.Draw();
        storageCnt.Draw();
        storageCntAddBtn.Draw();
        // Drawn last, so that the tip lies over the list.
        pieceTip.Draw();
    }

    public override void OnClear()
    {
        pieceTip.OnPopOver();
        equipScrollList.Clear();
    }
}
