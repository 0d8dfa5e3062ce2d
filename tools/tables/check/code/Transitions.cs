using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>Each transition that the code names exists: a menu with any other slides up.</summary>
public sealed class Transitions : ICodeRule
{
    public string? Problem(WrittenText text) => !text.Value.StartsWith("trans_", StringComparison.Ordinal) || !text.IsWhole || MenuMgr.TransitionNames.Contains(text.Value) ? null
        : $"there is no transition \"{text.Value}\".{NearNames.Hint(text.Value, MenuMgr.TransitionNames)}";
}
