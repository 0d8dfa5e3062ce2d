/*
 * Holds texts that are sent or listened for as notices against the string constants of
 * Constant.Notice, and reports a missing one together with the hint from NearNames.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>Each notice that menus send one another is among the constants: then sender and listener mean the same.</summary>
public sealed class Notices : ICodeRule
{
    static readonly HashSet<string> Calls = ["sendNotification", "SendNotification", "Notify"];

    /// <summary>
    /// Each constant there must be a string, or the cast throws.
    /// </summary>
    readonly HashSet<string> known = [.. typeof(Constant.Notice).GetFields().Where(static field => field.IsLiteral).Select(static field => (string)field.GetRawConstantValue()!)];

    public string? Problem(WrittenText text) => !text.IsWhole || !IsNotice(text) || known.Contains(text.Value) ? null
        : $"there is no notice \"{text.Value}\" in Constant.Notice.{NearNames.Hint(text.Value, known)}";

    /// <summary>
    /// Without such a call, a text counts only inside a handler and only where it is compared with
    /// the first parameter, whatever that is called.
    /// </summary>
    static bool IsNotice(WrittenText text) => text.Call is { } call && Calls.Contains(call)
        || text.Method is { } method && string.Equals(method.Identifier.ValueText, "handleNotification", StringComparison.OrdinalIgnoreCase)
            && method.ParameterList.Parameters is [var type, ..] && text.ComparedWith == type.Identifier.ValueText;
}
