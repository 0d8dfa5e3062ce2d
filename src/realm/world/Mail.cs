using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>Letters between rulers. From 0 comes what the realm itself writes.</summary>
public static class Mail
{
    /// <param name="more">Further keys: "messageType", "fromAllianceId" and so on.</param>
    public static void Send(Turn turn, int from, int to, string subject, string text, IReadOnlyDictionary<int, long>? items = null, HashObject? more = null) { }
}
