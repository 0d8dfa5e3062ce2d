using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>Each menu that the code names has a class and its file.</summary>
public sealed partial class MenuNames : ICodeRule
{
    static readonly HashSet<string> Calls =
        ["PushMenu", "SwitchMenu", "PopMenu", "pop2Menu", "getMenu", "getMenuAndCall", "GetMenuToCallFunc", "hasMenuByName", "CheckMainChromeInMenuStack"];

    readonly NotBuilt notBuilt;
    readonly HashSet<string> known;

    public MenuNames(string content, NotBuilt notBuilt)
    {
        this.notBuilt = notBuilt;
        HashSet<string> files = [.. Directory.EnumerateFiles(Path.Combine(content, "objects", "menu"), "*.xml", SearchOption.AllDirectories).Select(path => Path.GetFileNameWithoutExtension(path))];
        known = [.. files, .. new[] { typeof(WYXMenu).Assembly, System.Reflection.Assembly.Load("Highmarch.Screens") }.SelectMany(static all => all.GetTypes())
            .Where(static type => type.IsAssignableTo(typeof(WYXMenu))).Select(static type => type.Name)];
        notBuilt.Strike(files);
    }

    public string? Problem(WrittenText text)
    {
        var name = text.Value;
        if (!text.IsWhole || name == "" || !IsMenu(text, name) || known.Contains(name) || notBuilt.Holds(name)) return null;
        return $"there is no menu \"{name}\".{NearNames.Hint(name, known)} If it comes later, write its name into {NotBuilt.File}";
    }

    static bool IsMenu(WrittenText text, string name) =>
        text.Call is { } call && Calls.Contains(call) || text.ComparedWith is "GetCurMenuName" or "menuName" || Shape().IsMatch(name);

    /// <summary>Many names travel through other hands before they are opened. A notice may end so too.</summary>
    [GeneratedRegex("^(?!Show)[A-Z][A-Za-z0-9]*(Menu|PopUp|Popup)$")]
    private static partial Regex Shape();
}
