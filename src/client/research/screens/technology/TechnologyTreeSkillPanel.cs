/*
 * Builds a technology tree from copies of one template row and draws them in order. Rows are made
 * from the top down, because a new row reaches back through SetPreposeSkillDownLine to join lines
 * in the rows above it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A whole technology tree, row below row.</summary>
public sealed class TechnologyTreeSkillPanel : ListItem
{
    public TechnologyTreeRowItem rowItem = null!;

    private readonly List<TechnologyTreeRowItem> rows = [];

    /// <summary>The rows from the top.</summary>
    public IReadOnlyList<TechnologyTreeRowItem> regions => rows;

    public void updateData(int sort)
    {
        var skills = Technology.Instance.GetSkillsBySort(sort);
        for (var i = 0; i < skills.Count; i++)
        {
            var row = Copies.Of(rowItem);
            // With four rows the marks are 1, 0, 0 and 999; a single row counts as the first. Init
            // runs before the row is added, so its calls back to this tree reach the rows above
            // and not itself.
            row.Init(skills[i], i == 0 ? TechnologyTreeRowItem.First : i == skills.Count - 1 ? TechnologyTreeRowItem.Last : 0, this);
            AddItem(row);
            rows.Add(row);
        }
    }

    /// <summary>Lets the line below a technology join one that needs it.</summary>
    public void SetPreposeSkillDownLine(int skillId, bool lit) => rows.ForEach(row => row.SetPreposeSkillDownLine(skillId, lit));

    /// <summary>
    /// updateData adds to the rows that are there, so they must be cleared before the same panel is
    /// filled again.
    /// </summary>
    public void Clear()
    {
        rows.ForEach(row => TryDestroy(row));
        rows.Clear();
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        foreach (var row in rows) row.Draw();
        Gui.Current.EndGroup();
    }
}
