using System.Globalization;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Finds menus and their members by name, for guides that point at them; and a few small services.</summary>
public static class UtilityTools
{
    private const BindingFlags Any = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static | BindingFlags.DeclaredOnly;

    /// <summary>The node reached by the texts of the steps, null when one is missing.</summary>
    public static HashObject? Find(HashObject? hash, params object[]? ps) => ps == null ? null : hash?.At(Array.ConvertAll(ps, _Global.GetString));

    public static Assembly GetVeskScriptAssembly() => typeof(UtilityTools).Assembly;

    public static MenuMgr? GetMenuMgrObject() => MenuMgr.Instance;

    /// <summary>The open menu of that class.</summary>
    public static object? GetMenuObject(string menuClassName) => Menus.getMenu(menuClassName);

    /// <summary>Goes from a menu along its members: "BuildingMenu.tab.button". A part that names no member is passed over.</summary>
    public static object? GetMenuMemberObject(string hierarchyMemberName) => GetMenuMemberObject(hierarchyMemberName.Split('.'));

    public static object? GetMenuMemberObject(string[] hierarchyNames)
    {
        object? current = Menus.getMenu(hierarchyNames[0]);
        foreach (var name in hierarchyNames.Skip(1))
            if (current != null && Member(current, name) is var (found, value) && found) current = value;
        return current;
    }

    /// <summary>The value of a field or, when there is none, of a property, public or not.</summary>
    public static object? GetClassMemberObject(object parent, string name) => Member(parent, name).Value;

    /// <summary>The number that the text's digits make; -1 when there is none, when it has a point, and when it is too large.</summary>
    public static int GetNumberInt(string? str) =>
        int.TryParse(string.Concat((str ?? "").Where(letter => char.IsAsciiDigit(letter) || letter == '.')), NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : -1;

#pragma warning disable CA5350 // stores expect this digest
    /// <summary>40 lower-case hexadecimal digits; UTF-8 unless another encoding is given.</summary>
    public static string ComputeSHA1HexStringFromString(string src, Encoding? encoding) => Convert.ToHexStringLower(SHA1.HashData((encoding ?? Encoding.UTF8).GetBytes(src)));
#pragma warning restore CA5350

    /// <summary>Grows a rectangle about its centre.</summary>
    public static RectF AmplifyRectByRatio(RectF rect, float ratio) =>
        new(rect.X - rect.Width * (ratio - 1) / 2, rect.Y - rect.Height * (ratio - 1) / 2, rect.Width * ratio, rect.Height * ratio);

    private static MenuMgr Menus => MenuMgr.Instance ?? throw new NullReferenceException("Not a appropriate call time at UtilityTools.GetMenuMgrObject()");

    private static (bool Found, object? Value) Member(object parent, string name)
    {
        for (var type = parent.GetType(); type != null; type = type.BaseType)
            if (type.GetField(name, Any) is { } field) return (true, field.GetValue(parent));
        for (var type = parent.GetType(); type != null; type = type.BaseType)
            if (type.GetProperty(name, Any) is { } property) return (true, property.GetValue(parent));
        return (false, null);
    }
}
