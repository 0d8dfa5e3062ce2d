namespace Highmarch.Rules;

/// <summary>The technologies that stand side by side in a row of the research screen.</summary>
public sealed class OneRowSkill
{
    public List<int> rowSkill = [];
}
