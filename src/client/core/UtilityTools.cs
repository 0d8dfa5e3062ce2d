using System.Collections.Concurrent;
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

    private static readonly ConcurrentDictionary<(Type, string), MemberInfo?> Members = new();

    /// <summary>The node reached by the texts of the steps, null when one is missing.</summary>
    public static HashObject? Find(HashObject? hash, params object[]? ps) => ps == null ? null : hash?.At(Array.ConvertAll(ps, _Global.GetString));

    public static Assembly GetVeskScriptAssembly() => typeof(UtilityTools).Assembly;

    public static MenuMgr? GetMenuMgrObject() => MenuMgr.Instance;

    /// <summary>The open menu of that class.</summary>
    public static object? GetMenuObject(string menuClassName) => Menus.getMenu(menuClassName);

    /// <summary>The value of a field or, when there is none, of a property, public or not.</summary>
    public static object? GetClassMemberObject(object parent, string name) =>
        Members.GetOrAdd((parent.GetType(), name), Member) switch
        {
            FieldInfo field => field.GetValue(parent),
            PropertyInfo property => property.GetValue(parent),
            _ => null,
        };

    /// <summary>The number that the text's digits make; -1 when there is none, when it has a point, and when it is too large.</summary>
    public static int GetNumberInt(string? str) =>
        int.TryParse(string.Concat((str ?? "").Where(letter => char.IsAsciiDigit(letter) || letter == '.')), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : -1;

#pragma warning disable CA5350 // stores expect this digest
    /// <summary>40 lower-case hexadecimal digits; UTF-8 unless another encoding is given.</summary>
    public static string ComputeSHA1HexStringFromString(string src, Encoding? encoding) => Convert.ToHexStringLower(SHA1.HashData((encoding ?? Encoding.UTF8).GetBytes(src)));
#pragma warning restore CA5350

    /// <summary>Grows a rectangle about its centre.</summary>
    public static RectF AmplifyRectByRatio(RectF rect, float ratio) =>
        new(rect.X - rect.Width * (ratio - 1) / 2, rect.Y - rect.Height * (ratio - 1) / 2, rect.Width * ratio, rect.Height * ratio);

    private static MenuMgr Menus => MenuMgr.Instance ?? throw new NullReferenceException("Not a appropriate call time at UtilityTools.GetMenuMgrObject()");

    private static MemberInfo? Member((Type Type, string Name) key)
    {
        for (var type = key.Type; type != null; type = type.BaseType)
            if (type.GetField(key.Name, Any) is { } field) return field;
        for (var type = key.Type; type != null; type = type.BaseType)
            if (type.GetProperty(key.Name, Any) is { } property) return property;
        return null;
    }
}
