using System.Runtime.CompilerServices;

namespace Highmarch.Client;

/// <summary>What the rules tell of bad data goes where the client's own lines go.</summary>
internal static class RuleLogging
{
#pragma warning disable CA2255 // the rules can't know the client, and no code of the client runs before this
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Listen()
    {
        (RuleLog.Line, RuleLog.Warning, RuleLog.Error) = (_GlobalLog.Log, _GlobalLog.LogWarning, _GlobalLog.LogError);
        RuleLog.BadCell = (place, cell) => VeskNet.reportErrorToServer(place, null, null, cell, false);
    }
}
