using Highmarch.Engine;
using static Highmarch.Client.NewFteConstants;

namespace Highmarch.Client;

/// <summary>Answers to requests that a file keeps for whole guides. What a single step answers stands in the step itself.</summary>
public sealed class NewFteLocalServer
{
    private const string FileName = "FteLocalServer";

    /// <summary>What guides answer to requests, in the order of the guides.</summary>
    private NewFtePhpResult[] ftePhpResultList = [];

    public NewFteLocalServer() => LoadFromJson(GuideFiles.Read(FileName));

    public static NewFteLocalServer Instance => Stage.Current.One<NewFteLocalServer>();

    public void LoadFromJson(IEnumerable<HashObject> nodes) => ftePhpResultList = [.. nodes.Select(node => new NewFtePhpResult(node)).OrderBy(result => result.fteId)];

    /// <summary>The guide's answer for an endpoint, the first where there are several.</summary>
    public HashObject? GetLocalPhpResult(int fteId, string phpName) => Array.Find(ftePhpResultList, result => result.fteId == fteId && result.phpName == phpName)?.resultObj;
}

/// <summary>What a guide answers to one endpoint.</summary>
public sealed class NewFtePhpResult(HashObject node)
{
    public int fteId { get; } = _Global.INT32(node[FteServerNodeKey.Id]);
    public string phpName { get; } = _Global.GetString(node[FteServerNodeKey.PhpName]);
    public HashObject? resultObj { get; } = node[FteServerNodeKey.Results];
}
