/*
 * Lists the skills that a piece may get from its tier, in a popup. Show works out the ids with
 * Skills and pushes the popup with them as its parameter. Init sets the headings and prepares the
 * list, then OnPush fills it, and SkillInformationItem draws each id as a row.
 */
namespace Highmarch.Client;

/// <summary>The skills that a tier can bring.</summary>
public sealed class GearTierSkillPopup : PopMenu
{
    public Label description = null!, attribute = null!, benifit = null!, type = null!;
    public SimpleLabel headBack = null!, listBack = null!;
    public ScrollList view = null!;
    public SkillInformationItem item = null!;

    public static void Show(Arm? arm)
    {
        // Nothing opens without a piece, or when its tier brings no skills, so callers need not
        // check first.
        if (arm != null && Skills(arm) is { Count: > 0 } skills) MenuMgr.Instance.PushMenu(nameof(GearTierSkillPopup), skills, KnightViews.Zoom);
    }

    /// <summary>What the piece's tier can bring, in no lower grade than the piece's own.</summary>
    internal static List<int> Skills(Arm arm)
    {
        var grades = GameMain.GdsManager.GetGds<GDS_GearSkill>();
        // A skill keeps its own id when the table is missing or has no match for the grade.
        // Distinct comes after the change of grade, because two ids may turn into the same one.
        return [.. GearManager.Instance.GetShowSkill(arm.Category, arm.TierLevel).Select(skill => grades?.OfGrade(skill, arm.Rare) ?? skill).Distinct()];
    }

    public override void Init()
    {
        base.Init();
        description.txt = Datas.getArString("GearReset.PreviewSkillTips");
        attribute.txt = Datas.getArString("Gear.AttributeIcon");
        benifit.txt = Datas.getArString("Gear.BenefitTroops");
        type.txt = Datas.getArString("Gear.AttributeType");
        btnClose?.OnClick = close;
        view.Init(item);
    }

    /// <summary>Takes the list of the skills' ids.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // A parameter of another type gives an empty list, not an error.
        view.SetData(param as List<int> ?? []);
        view.MoveToTop();
    }

    public override void Update()
    {
        base.Update();
        view.Update();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        description.Draw();
        listBack.Draw();
        headBack.Draw();
        foreach (var head in (ReadOnlySpan<Label>)[attribute, benifit, type]) head.Draw();
        view.Draw();
    }

    public override void OnPopOver()
    {
        view.Clear();
        base.OnPopOver();
    }
}
