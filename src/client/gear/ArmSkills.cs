/*
 * Builds the skills that a kind of gear starts with by splitting the skill column of its table row
 * at "*", each without a stone.
 */
namespace Highmarch.Client;

public static class ArmSkills
{
    /// <summary>The built-in skills of a piece by their places, from 0.</summary>
    public static Dictionary<int, ArmSkill> GetArmSkill(this GDS_Gear table, Arm arm)
    {
        var skills = new Dictionary<int, ArmSkill>();
        foreach (var id in Cells.Entries(table.GetItemById(arm.GDSID)?.skill, '*'))
        {
            // Skipped before a key is taken, so "5**7" fills keys 0 and 1.
            if (id.IsEmpty) continue;
            var skill = new ArmSkill { TheArm = arm };
            skill.SetData(Cells.Int(id), skills.Count, 0);
            skills.Add(skills.Count, skill);
        }
        return skills;
    }
}
