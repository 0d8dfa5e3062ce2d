namespace Highmarch.Client;

/// <summary>A line of the academy as its screens show it, for the next level.</summary>
public sealed class TechVO
{
    private Requirement[]? rows = [];

    public int tid, level;
    /// <summary>The city that was shown when the row was made.</summary>
    public int cityId;
    public string name = "", texturePath = "", description = "";
    /// <summary>Seconds to the next level.</summary>
    public long need_time;
    /// <summary>The current city's study of this line, while a screen shows it.</summary>
    public Research.ResearchQueueElement? queueStatus;

    /// <summary>What the next level takes.</summary>
    // PERF: all fifteen lines are refreshed with every job that starts or ends, but only one of them is looked at.
    public Requirement[] requirements
    {
        get => rows ??= Research.Instance.getTechnologyRequirements(this);
        set => rows = value;
    }

    public bool req_ok => Utility.Instance.areRequimentsAllOk(requirements);

    /// <summary>What the next level takes is reckoned anew when it is read.</summary>
    internal void ForgetRequirements() => rows = null;
}
