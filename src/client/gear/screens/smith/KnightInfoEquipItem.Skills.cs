/*
 * Fills the skill slots of a gear row and turns their pages. Page 0 holds the piece's own skills,
 * set by SetSkillData; OnArrowClick moves subtab on through pages of star bonuses and back to 0.
 */
namespace Highmarch.Client;

// The skills of the piece, and on further pages what its advance star adds.
public sealed partial class KnightInfoEquipItem
{
    private const int PerPage = 4, Speed = 20560005, FirstCritical = 20860005;

    private int subtab;

    public static List<ArmSkill> SetStarSkill(Arm arm) => GearInformationTip.SetStarSkill(arm);
    public static int GetStrSkillType(int id) => GearInformationTip.GetStrSkillType(id);

    public void ShowSkillsData(bool show)
    {
        foreach (var skill in skillProps) skill.SetVisible(show);
        skillBGLabel?.SetVisible(show);
    }

    /// <summary>Places that no star has opened yet stay dark.</summary>
    public void SetSkillData(Arm arm)
    {
        // Emptied first, because a row is used for one piece after another and the next may have
        // fewer skills.
        foreach (var slot in skillProps) (slot.ArmData, slot.Data) = (null, null);
        foreach (var (skill, at) in arm.ArmSkills.Values.Take(skillProps.Length).Select((skill, at) => (skill, at)))
        {
            (skillProps[at].ArmData, skillProps[at].Data) = (arm, skill);
            // With a star level of 2 the first two skills are lit and the others dark.
            skillProps[at].SetPropLabelLight(at < arm.StarLevel);
            skillProps[at].SetVisible(true);
        }
        arrow_Button?.SetVisible(SetStarSkill(arm).Count > 0);
    }

    private void OnArrowClick()
    {
        if (data is not { } arm) return;
        var bonuses = SetStarSkill(arm);
        subtab++;
        foreach (var slot in skillProps) slot.SetVisible(false);
        // Rounds up to whole pages. Four skills and five bonuses give (9 + 3) / 4 = 3 pages, so
        // the third click returns to page 0.
        if (subtab >= (arm.ArmSkills.Count + bonuses.Count + PerPage - 1) / PerPage) subtab = 0;
        if (subtab == 0)
        {
            SetSkillData(arm);
            return;
        }
        // Page 0 is taken by the skills, so page 1 starts at the first bonus and page 2 at the
        // fifth.
        foreach (var (bonus, at) in bonuses.Skip(PerPage * (subtab - 1)).Take(skillProps.Length).Select((bonus, at) => (bonus, at)))
        {
            skillProps[at].SetVisible(true);
            skillProps[at].ArmData = arm;
            // Ids from FirstCritical upwards are shown under the Speed id, but the type still
            // comes from the bonus's real id.
            skillProps[at].SetItemStarAddPropData(bonus.ID >= FirstCritical ? Speed : bonus.ID, true, GetStrSkillType(bonus.ID), arm.Star);
        }
    }
}
