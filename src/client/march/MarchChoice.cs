namespace Highmarch.Client;

/// <summary>What an army may do at its target, or for how many minutes a rally waits. The player takes one.</summary>
public sealed class MarchChoice
{
    public int type, rallyTime;
    public string content = "";
    public bool selected, line;
}
