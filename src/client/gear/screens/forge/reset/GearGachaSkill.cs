/*
 * Shows one skill place twice: as it is now, and as it will be after a draw, which is the same
 * skill when locked and a button for the unknown when not. The lock itself is kept in
 * GearGachaResetLockDataCache by piece and skill id; Locked is the row's copy, which ShowLock sets
 * along with the pictures. A tap on the lock only calls LockToggleDelegate, and whoever handles it
 * calls SetLock.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A skill of the piece, and what becomes of it: it stays when it is locked, otherwise nobody knows.</summary>
public sealed class GearGachaSkill : UIObject
{
    public Button btnLock = null!, btnUnknown = null!;
    public ArmSkillLabel lblCurSkill = null!, lblNextSkill = null!;
    public Label lblCurSkillRate = null!, lblNextSkillRate = null!, lblArrow = null!;
    public GearGachaSkillButton btnCurSkill = null!;

    /// <summary>Locks the row or frees it, if that can be.</summary>
    public Action<GearGachaSkill>? LockToggleDelegate;

    private Arm? arm;

    public int CurrentSkillId { get; private set; }
    public bool Locked { get; private set; }
    /// <summary>
    /// An empty place is told by 0 as well as by ArmSkill.None.
    /// </summary>
    public bool HasCurrentSkill => CurrentSkillId is not (0 or ArmSkill.None);

    public override void Init()
    {
        base.Init();
        lblArrow.setBackground("Pointing_arrow", TextureType.DECORATION);
        btnCurSkill.Init();
        foreach (var label in (ArmSkillLabel[])[lblCurSkill, lblNextSkill]) label.Init();
        // The delegate is looked up at the tap, so it may be set after Init, as the panel does.
        btnLock.OnClick = () => LockToggleDelegate?.Invoke(this);
        (arm, CurrentSkillId, Locked) = (null, 0, false);
    }

    /// <summary>A skill that was locked on this piece is so again, unless the page was opened anew.</summary>
    public void Show(Arm arm, int place)
    {
        GearGachaResetLockDataCache.SetLock(arm, CurrentSkillId, false);
        Renew(arm, place);
    }

    public void Renew(Arm arm, int place)
    {
        this.arm = arm;
        CurrentSkillId = arm.Skills.GetValueOrDefault(place)?.ID ?? 0;
        // Leaves the labels and Locked as they were. Draw skips such a row, and callers have to
        // test HasCurrentSkill before they trust Locked.
        if (!HasCurrentSkill) return;
        Put(lblCurSkill, lblCurSkillRate);
        // Filled with the same skill even when unlocked; ShowLock decides whether it is seen.
        Put(lblNextSkill, lblNextSkillRate);
        ShowLock(GearGachaResetLockDataCache.IsLocked(arm, CurrentSkillId));
    }

    private void Put(ArmSkillLabel label, Label rate)
    {
        // Renew has set the piece by now, so arm can't be null here.
        var (gear, value) = (GearManager.Instance, GearManager.Instance.GetSkillPercentage(CurrentSkillId, arm!.SkillLevel));
        (label.SkillID, label.Active) = (CurrentSkillId, true);
        rate.txt = gear.IsPercent(CurrentSkillId) ? gear.ToPercentString(value) : _Global.GetString(value);
    }

    public void SetLock(bool locked)
    {
        // Written to the cache so that a later Renew finds the lock again.
        GearGachaResetLockDataCache.SetLock(arm, CurrentSkillId, locked);
        ShowLock(locked);
    }

    private void ShowLock(bool locked)
    {
        Locked = locked;
        var picture = locked ? "Equipment_lock" : "Equipment_unlocked";
        btnLock.setNorAndActBG(picture, picture);
        lblNextSkill.SetVisible(locked);
        lblNextSkillRate.SetVisible(locked);
        btnUnknown.SetVisible(!locked);
    }

    public override void Draw()
    {
        if (!visible || !HasCurrentSkill) return;
        Gui.Current.BeginGroup(rect);
        // The button over the current skill comes last, above the labels it covers.
        foreach (var part in (ReadOnlySpan<UIObject>)[btnLock, lblArrow, btnUnknown, lblCurSkill, lblCurSkillRate, lblNextSkill, lblNextSkillRate, btnCurSkill]) part.Draw();
        Gui.Current.EndGroup();
    }
}
