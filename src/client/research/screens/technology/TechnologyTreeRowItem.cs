using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A row of a technology tree: up to five technologies, and above them the band that joins them to those that they need.</summary>
public sealed partial class TechnologyTreeRowItem : UIObject
{
    public const int First = 1, Last = 999;

    public List<SkillPanel> skillPanels = [];
    /// <summary>The level pieces of the connections: piece n joins columns n and n + 1.</summary>
    public List<TreeLine> skillUpLine = [];
    /// <summary>The upright pieces of the connections, one for each column.</summary>
    public List<TreeLine> skillUpPoint = [];

    private TechnologyTreeSkillPanel? tree;
    private OneRowSkill data = new();
    private int rowCount;

    private static Technology Lab => Technology.Instance;

    /// <summary>The rows above must stand already: their lines come down to this one.</summary>
    public void Init(OneRowSkill row, int rowCount, TechnologyTreeSkillPanel tree)
    {
        base.Init();
        (data, this.rowCount, this.tree) = (row, rowCount, tree);
        skillUpLine.ForEach(line => line.Hide());
        skillUpPoint.ForEach(point => point.Hide());
        for (var column = 0; column < skillPanels.Count; column++) skillPanels[column].SetData(column < data.rowSkill.Count ? data.rowSkill[column] : 0);
        foreach (var cell in Cells) JoinToNeeded(cell);
        foreach (var cell in Cells) JoinAcross(cell);
    }

    private IEnumerable<SkillPanel> Cells => skillPanels.Where(cell => cell.tech != null);

    /// <summary>Lines from a technology to all that it needs.</summary>
    private void JoinToNeeded(SkillPanel cell)
    {
        var column = Lab.GetIndexOfRow(cell.skillID);
        skillUpPoint[column].Join(cell.isLight);
        foreach (var needed in Lab.GetUnlockSkills(cell.skillID))
        {
            tree?.SetPreposeSkillDownLine(needed, cell.isLight);
            var lit = cell.isLight && Lab.GetTechnologySkillById(needed) is { isLight: true };
            var from = Lab.GetIndexOfRow(needed);
            for (var piece = Math.Min(column, from); piece < Math.Max(column, from); piece++) skillUpLine[piece].Join(lit);
            if (column == from) skillUpPoint[from].Hide();
            else skillUpPoint[from].Join(lit);
        }
    }

    /// <summary>A line that crosses a straight one from above gets a point there.</summary>
    private void JoinAcross(SkillPanel cell)
    {
        var column = Lab.GetIndexOfRow(cell.skillID);
        if (!Lab.GetUnlockSkills(cell.skillID).Any(needed => Lab.GetIndexOfRow(needed) == column)) return;
        foreach (var piece in (int[])[column - 1, column])
            if (piece >= 0 && piece < skillUpLine.Count && skillUpLine[piece] is { visible: true, lit: var lit }) skillUpPoint[column].Join(lit || cell.skillUpLine.lit);
    }

    /// <summary>Draws the connection down from a technology that one of a lower row needs.</summary>
    public void SetPreposeSkillDownLine(int skillId, bool lit)
    {
        foreach (var cell in Cells)
            if (cell.skillID == skillId) cell.skillDownLine.Join(lit && cell.isLight);
    }

    public override void Draw()
    {
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        foreach (var cell in skillPanels) cell.DrawLines(rowCount != First, rowCount != Last);
        if (rowCount != First)
        {
            foreach (var line in skillUpLine) line.Draw();
            foreach (var point in skillUpPoint) point.Draw();
        }
        foreach (var cell in skillPanels) cell.Draw();
        gui.EndGroup();
    }
}
