using System.Collections;

namespace Highmarch.Client;

// How menus hear of what happens elsewhere.
public sealed partial class MenuMgr
{
    internal static Hashtable Note(string type, object? body) => new() { ["type"] = type, ["body"] = body };

    public void sendNotification(string type, object? body) => sendNotification(Note(type, body));
    public void SendNotification(string type, object? body) => sendNotification(type, body);

    /// <summary>Tells all open menus, the bottom one first; those that it opens are told too.</summary>
    public void sendNotification(object note)
    {
        for (var i = 0; i < menuStack.Count; i++) Tell(menuStack[i], m => m.handleNotification(note));
    }
}
