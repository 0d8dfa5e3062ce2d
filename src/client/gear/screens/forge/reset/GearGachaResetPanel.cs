/*
 * Shows one piece with its picture, name, values and skill rows, and wires up its buttons. Init
 * has to run first, as it gives the rows their delegates; SetUIData then keeps the piece in
 * curGear and fills the labels and rows. The cost, the request and the skill popup all read
 * curGear, so they follow the piece shown last.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A piece with its skills, and what it costs to draw them anew.</summary>
public sealed partial class GearGachaResetPanel : UIObject
{
    public Label lblGearBg = null!, lblTableBg = null!, lblTableHeadBg = null!;
    public KnightItemIcon gearIcon = null!;
    public Label lblGearName = null!, lblGearAttack = null!, lblGearHP = null!, lblGearTroopLimit = null!;
    public Label lblResetItemIcon = null!, lblResetItem = null!, lblLockItemIcon = null!, lblLockItem = null!, lblTableHeadCur = null!, lblTableHeadNext = null!;
    public Button btnReset = null!;
    public GearGachaSkill[] curSkills = [];

    /// <summary>
    /// Null until the first piece arrives; until then there is no cost and Reset does nothing.
    /// </summary>
    private Arm? curGear;

    public override void Init()
    {
        base.Init();
        gearIcon.Init();
        gearIcon.SetOnClickDelegate(ShowSkills);
        lblTableHeadCur.txt = Datas.getArString("GearReset.CurrentSkill");
        lblTableHeadNext.txt = Datas.getArString("GearReset.NewSkill");
        btnReset.txt = Datas.getArString("GearReset.Reset");
        btnReset.OnClick = Reset;
        foreach (var row in curSkills)
        {
            row.Init();
            // A row can't decide this alone, since the limit and the price depend on how many
            // other rows are locked.
            row.LockToggleDelegate = AskToLock;
            row.btnUnknown.OnClick = ShowSkills;
        }
    }

    public override void SetUIData(object? data)
    {
        // Anything but a piece leaves the former one on show.
        if (data is not Arm arm) return;
        curGear = arm;
        var gear = GearManager.Instance;
        gearIcon.Data = arm;
        lblGearName.ShowName($"{gear.GetArmName(arm)} ({Datas.getArString("Common.Tier")} {_Global.GetString(arm.TierLevel)})");
        Show(lblGearAttack, ItemPropertyKind.Attack, GearManager.Plain(gear.GetShowData(gear.GetArmAttack(arm.GDSID, arm.StarLevel, arm.TierLevel))));
        Show(lblGearHP, ItemPropertyKind.Life, GearManager.Plain(gear.GetShowData(gear.GetArmLife(arm.GDSID, arm.StarLevel, arm.TierLevel))));
        // Attack and life depend on the tier too, troops only on the star level.
        Show(lblGearTroopLimit, ItemPropertyKind.TroopsLimit, _Global.NumFormat(gear.GetArmTroop(arm.GDSID, arm.StarLevel)));
        // The row's index is the key into the piece's skills: row 0 shows place 0.
        for (var at = 0; at < curSkills.Length; at++) curSkills[at].Show(arm, at);
        // Comes after the rows are filled, because it counts their skills and locks.
        CountItems();

        static void Show(Label label, int kind, string value) => (label.txt, label.Background) = (value, ItemPropertyKind.GetTextureByKind(kind));
    }

    /// <summary>The skills that this tier can bring.</summary>
    private void ShowSkills() => GearTierSkillPopup.Show(curGear);

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in (ReadOnlySpan<UIObject>)[
            lblGearBg, gearIcon, lblGearName, lblGearAttack, lblGearHP, lblGearTroopLimit,
            lblResetItemIcon, lblResetItem, lblLockItemIcon, lblLockItem, btnReset,
            lblTableBg, lblTableHeadBg, lblTableHeadCur, lblTableHeadNext]) part.Draw();
        // Drawn after the table's backgrounds so that the rows lie on top of them.
        foreach (var row in curSkills) row.Draw();
        Gui.Current.EndGroup();
    }
}
