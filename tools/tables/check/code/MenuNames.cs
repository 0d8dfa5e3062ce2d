using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>Each menu that the code names has a class and its file.</summary>
public sealed partial class MenuNames : ICodeRule
{
    static readonly HashSet<string> Calls =
        ["PushMenu", "SwitchMenu", "PopMenu", "pop2Menu", "getMenu", "getMenuAndCall", "GetMenuToCallFunc", "hasMenuByName", "CheckMainChromeInMenuStack"];

    /// <summary>A notice, a field of the guides and a dialog's place in the queue: they only end like menus.</summary>
    static readonly HashSet<string> Others = ["CloseMarchRoziriBuffMenu", "UpdateMenu", "SharePopup"];

    readonly HashSet<string> known;

    public MenuNames(string content)
    {
        var files = Directory.EnumerateFiles(Path.Combine(content, "objects", "menu"), "*.xml", SearchOption.AllDirectories).Select(path => Path.GetFileNameWithoutExtension(path));
        var classes = new[] { typeof(WYXMenu).Assembly, System.Reflection.Assembly.Load("Highmarch.Screens") }.SelectMany(static all => all.GetTypes());
        known = [.. files, .. classes.Where(static type => type.IsAssignableTo(typeof(WYXMenu))).Select(static type => type.Name)];
    }

    public bool Knows(string name) => known.Contains(name);

    public string? Problem(WrittenText text)
    {
        var name = text.Value;
        if (!text.IsWhole || name == "" || !IsMenu(text, name) || known.Contains(name) || Others.Contains(name)) return null;
        return $"there is no menu \"{name}\".{NearNames.Hint(name, known)}";
    }

    static bool IsMenu(WrittenText text, string name) =>
        text.Call is { } call && Calls.Contains(call) || text.ComparedWith is "GetCurMenuName" or "menuName" || Shape().IsMatch(name);

    /// <summary>Many names travel through other hands before they are opened. A notice may end so too.</summary>
    [GeneratedRegex("^(?!Show)[A-Z][A-Za-z0-9]*(Menu|PopUp|Popup)$")]
    private static partial Regex Shape();
}
