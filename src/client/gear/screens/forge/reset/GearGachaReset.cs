/*
 * Runs the forge page that redraws a piece's skills: it hands the piece to the panel, shows how
 * many resets are used up and opens a tip over a tapped skill. The field explained holds the row
 * whose tip is open, or null; Explain sets it, and CloseTip clears it together with the row's
 * highlight. Turning to a piece, a finished draw, a slide, the back button and leaving the page
 * lead through CloseTip, so no tip outlives the skill it tells of. The panel sends the request
 * itself and reports back through OnResetSkills.
 */
namespace Highmarch.Client;

/// <summary>Draws the skills of a piece anew, but for those that the player keeps.</summary>
public sealed class GearGachaReset : ForgeTab
{
    public Label lblDesc = null!, lblLimit = null!;
    public Button btnInfo = null!;
    public GearGachaResetPanel panel = null!;
    public ArmSkillTip skillTip = null!;

    private GearGachaSkill? explained;

    protected override UIObject? Leaf => panel;

    public override void Init()
    {
        base.Init();
        lblDesc.txt = Datas.getArString("GearReset.TierResetTips");
        btnInfo.OnClick = () => MenuMgr.Instance.PushMenu("InGameHelp",
            new InGameHelpSetting { key = "GearReset", name = Datas.getArString("Common.EquipmentReset_Sub2") },
            "trans_horiz");
        panel.Init();
        // A draw can replace the very skill that the tip explains and raises the count of resets,
        // so both are brought up to date.
        panel.OnResetSkills = () =>
        {
            CloseTip();
            ShowLimit();
        };
        // Needed for any draw to start: the panel takes a missing delegate as forbidden.
        panel.IsForbidden = () => IsTurning;
        foreach (var row in panel.curSkills) row.btnCurSkill.OnClick = () => Explain(row);
        skillTip.Init();
        skillTip.OnPressed = CloseTip;
        explained = null;
    }

    /// <summary>What was locked lasts as long as the forge is open.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        GearGachaResetLockDataCache.Clear();
    }

    protected override void Show(Arm arm)
    {
        CloseTip();
        panel.SetUIData(arm);
        ShowLimit();
    }

    private void ShowLimit() =>
        lblLimit.txt =
            $"{Datas.getArString("GearReset.ResetTime")} <color=white>{_Global.GetString(Gear.PlayerGachaResetCount)}/{_Global.GetString(Gear.MaxGachaResetCount)}</color>";

    private void Explain(GearGachaSkill row)
    {
        // Read before CloseTip sets explained to null. A tap while a tip is open thus only closes
        // it, even when the tap is on another row.
        var wasOpen = explained != null;
        CloseTip();
        if (wasOpen || Current is not { } arm || arm.Skills.Values.FirstOrDefault(skill => skill.ID == row.CurrentSkillId) is not { } skill) return;
        explained = row;
        row.btnCurSkill.Highlight = true;
        (skillTip.TheArm, skillTip.Skill) = (arm, skill);
        skillTip.Show();
    }

    public override bool OnBackButton()
    {
        // The first press closes the tip and is used up by it; only with no tip open does the page
        // itself go back.
        if (explained == null) return base.OnBackButton();
        CloseTip();
        return true;
    }

    private void CloseTip()
    {
        // Makes the call harmless when no tip is open, so callers needn't ask first.
        if (explained == null) return;
        explained.btnCurSkill.Highlight = false;
        explained = null;
        skillTip.Hide();
    }

    protected override void OnGesture(GestureEventType type, List<ITouchable> touchables)
    {
        if (type is GestureEventType.SlidePress) CloseTip();
        base.OnGesture(type, touchables);
    }

    public override void OnInActive() => CloseTip();
    public override void OnPop() => CloseTip();

    /// <summary>Counts the items anew when the page is in front again: some may have been bought meanwhile.</summary>
    public override void HandleNotification(string? action, object? data)
    {
        if (action == Constant.Notice.TOP_MENU_CHANGE && visible && IsOnTop) panel.CountItems();
    }

    public override void Update()
    {
        base.Update();
        panel.Update();
        btnInfo.Update();
    }

    protected override void DrawPage()
    {
        lblDesc.Draw();
        btnInfo.Draw();
        lblLimit.Draw();
        panel.Draw();
    }

    protected override void DrawAbove() => skillTip.Draw();

    public override void OnPopOver()
    {
        CloseTip();
        skillTip.OnPopOver();
        base.OnPopOver();
    }
}
