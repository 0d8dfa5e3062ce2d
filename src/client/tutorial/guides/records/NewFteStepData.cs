using static Highmarch.Client.NewFteConstants;

namespace Highmarch.Client;

/// <summary>A step of a guide, as its file tells it.</summary>
public sealed class NewFteStepData
{
    private readonly Dictionary<string, HashObject> replies = [];

    public NewFteStepData(HashObject node)
    {
        OrgData = node;
        id = _Global.INT32(node[StepNodeKey.Id]);
        guideAction = _Global.GetString(node[StepNodeKey.GuideAction]);
        needSkipPhps = [.. _Global.GetObjectValues(node[StepNodeKey.SkipPhpNames]).Select(name => _Global.GetString(name)).Where(name => name != "")];
        foreach (var (endpoint, reply) in node[StepNodeKey.NetServerReturn] ?? []) replies[endpoint] = reply;
        displayData = new(node);
    }

    /// <summary>All that the file tells, for steps with words of their own.</summary>
    public HashObject OrgData { get; }
    public int id { get; }
    public string guideAction { get; }
    /// <summary>Requests that never leave while this step is on.</summary>
    public string[] needSkipPhps { get; }
    public NewFteDisplayData displayData { get; }

    /// <summary>The answer that the step has for a request. It is given once.</summary>
    public HashObject? TakeServerMsgReplay(string endpoint) => replies.Remove(endpoint, out var reply) ? reply : null;
}
