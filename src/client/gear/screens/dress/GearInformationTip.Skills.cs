/*
 * Shows the skills of a piece in rows and turns the pages when the arrow is clicked. Page 0 holds
 * the piece's own skills, and the pages after it hold the bonuses of its advance star, which
 * SetStarSkill works out from a fixed table. ClickButon tests the pointer and calls ShowNextSkill,
 * which hides every row before it fills the new page.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// The skills of a piece, and on further pages what its advance star adds.
public sealed partial class GearInformationTip
{
    private const int PerPage = 4;
    /// <summary>Each bonus of an advance star has the picture of a skill.</summary>
    private static readonly (int Type, int Id)[] starSkills = [(1, 20160005), (2, 20260005), (3, 20360005), (4, 20460005), (5, 20560005), (8, 20860005), (9, 20960005)];
    private const int Speed = 20560005, FirstCritical = 20860005;

    public ItemSkillProperty[] skillProps = [];
    public TargetLabel[] targetLabels = [];

    /// <summary>
    /// The page shown: 0 for the piece's own skills, from 1 up for star bonuses.
    /// </summary>
    private int subtab;

    private void SetSkillData(Arm arm)
    {
        ShowSkills(arm);
        // The arrow is offered only when the star adds something to turn to.
        arrow_Button.SetVisible(SetStarSkill(arm).Count > 0);
    }

    private void ShowSkills(Arm arm)
    {
        // All rows are emptied first, so that a piece with fewer skills doesn't keep rows of the
        // one before. Skills beyond the number of rows are left out.
        foreach (var row in skillProps) (row.ArmData, row.Data) = (null, null);
        foreach (var (skill, at) in arm.ArmSkills.Values.Take(skillProps.Length).Select((skill, at) => (skill, at)))
        {
            SetTargets(skill, at);
            (skillProps[at].ArmData, skillProps[at].Data) = (arm, skill);
            skillProps[at].SetPropLabelLight(true);
            skillProps[at].SetVisible(true);
        }
    }

    /// <summary>Says so when a skill helps all troops.</summary>
    private void SetTargets(ArmSkill skill, int row)
    {
        // There may be fewer labels than rows, so the row is checked first. A skill without a list
        // of targets gets no label either.
        if (row >= targetLabels.Length || GearManager.Instance.GetTargets(skill)?.Contains(GearSums.All) != true) return;
        targetLabels[row].ID = GearSums.All;
        targetLabels[row].backLabel.SetVisible(false);      // a word alone
        targetLabels[row].SetVisible(true);
        created.Add(targetLabels[row]);
    }

    /// <summary>
    /// Keeps the order of the table and takes only bonuses above zero at the present star. The
    /// skills made here carry nothing but an ID.
    /// </summary>
    public static List<ArmSkill> SetStarSkill(Arm arm) =>
        [.. starSkills.Where(skill => GearManager.Instance.GetStarSkillPercentage(arm, arm.Star, skill.Type) > 0).Select(skill => new ArmSkill { ID = skill.Id })];

    /// <summary>
    /// An id that isn't in the table gives 0, the default of the pair; 20860005 gives 8.
    /// </summary>
    public static int GetStrSkillType(int id) => Array.Find(starSkills, skill => skill.Id == id).Type;

    public void ShowSkillsData(bool show)
    {
        foreach (var row in skillProps) row.SetVisible(show);
    }

    public void ShowNextSkill()
    {
        IsPointOnBtn = true;
        if (data == null) return;
        var bonuses = SetStarSkill(data);
        subtab++;
        // Rows and labels are hidden before any page is filled, since filling only shows the ones
        // it needs.
        ShowSkillsData(false);
        foreach (var label in targetLabels) label.SetVisible(false);
        // The division rounds up: 4 skills and 5 bonuses give (9 + 3) / 4 = 3 pages, so after page
        // 2 comes page 0 again.
        if (subtab >= (bonuses.Count + data.ArmSkills.Count + PerPage - 1) / PerPage) subtab = 0;
        if (subtab == 0)
        {
            ShowSkills(data);
            return;
        }
        arrow_Button.SetVisible(bonuses.Count > 0);
        // Page 1 starts with the first bonus and page 2 with the fifth, because page 0 belongs to
        // the skills.
        foreach (var (bonus, at) in bonuses.Skip(PerPage * (subtab - 1)).Take(skillProps.Length).Select((bonus, at) => (bonus, at)))
        {
            SetTargets(bonus, at);
            skillProps[at].SetVisible(true);
            skillProps[at].ArmData = data;
            // Bonuses from FirstCritical up are passed under the id of Speed but keep their own
            // type: 20960005 goes in as 20560005 with type 9.
            skillProps[at].SetItemStarAddPropData(bonus.ID >= FirstCritical ? Speed : bonus.ID, true, GetStrSkillType(bonus.ID), data.Star);
        }
    }

    /// <summary>Whether the pointer is on the arrow; then the page turns.</summary>
    public bool ClickButon()
    {
        var at = _Global.TransCoordFromScrren(Stage.Current.Input.Pointer);
        IsPointOnBtn = arrow_Button.isVisible()
            && new RectF(arrow_Button.rect.X, arrow_Button.rect.Y + rect.Y + OffsetY, arrow_Button.rect.Width, arrow_Button.rect.Height).Contains(at);
        if (IsPointOnBtn) ShowNextSkill();
        return IsPointOnBtn;
    }
}
