using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Finds what an open screen holds by a text: "Mission.missionItemObj.btnGetReward". A part is a member, public or not, a call with
/// plain arguments ("getItem(0)"), or a number into what was reached: "arrayItem2" is the third element of an array, row of a list or
/// child of a view. A toolbar answers it with itself: the number names its tab.
/// </summary>
public static class ScreenPath
{
    private const string Indexed = "arrayItem";

    private static readonly ConcurrentDictionary<string, Part[]> Parsed = new();

    /// <summary>What a path of names leads to; null when the screen isn't open, or when a part leads nowhere.</summary>
    public static object? Find(string path) => Walk(path).Found;

    /// <summary>
    /// Where the widget, or the toolbar's tab, lay when the canvas was last painted. None where nothing is drawn, and none when nobody
    /// has asked for it before: who follows a widget asks in each frame.
    /// </summary>
    public static RectF? Place(string path) => Walk(path) switch
    {
        (ToolBar bar, var tab and >= 0) => bar.SeenAt() is { } all ? bar.PlaceOfTab(tab, all) : null,
        (Button button, _) => button.SeenAt() is { } area ? Dressed(area, button.mystyle.Overflow) : null,
        (UIObject widget, _) => widget.SeenAt(),
        (UIElement element, _) => element.SeenAt(),
        _ => null,
    };

    /// <summary>What a button's picture fills of its area.</summary>
    private static RectF Dressed(RectF area, RectOffset overflow) =>
        new RectOffset(Math.Min(0, overflow.Left), Math.Min(0, overflow.Right), Math.Min(0, overflow.Top), Math.Min(0, overflow.Bottom)).Add(area);

    private static (object? Found, int Tab) Walk(string path)
    {
        var parts = Parsed.GetOrAdd(path, static path => [.. path.Split('.').Select(Part.Read)]);
        object? current = MenuMgr.Instance?.getMenu(parts[0].Name);
        foreach (var part in parts.AsSpan(1)) current = current == null ? null : part.Of(current);
        return (current, parts[^1].Index);
    }

    private sealed class Part(string name, int index = -1, string[]? words = null)
    {
        /// <summary>Of each class, the method that the call means, with its arguments.</summary>
        private readonly ConcurrentDictionary<Type, (MethodInfo Method, object?[] Arguments)?> calls = new();

        public string Name => name;
        public int Index => index;

        public static Part Read(string text)
        {
            if (text.Contains(Indexed, StringComparison.Ordinal)) return new(text, UtilityTools.GetNumberInt(text));
            var open = text.IndexOf('(', StringComparison.Ordinal);
            return open < 0 ? new(text) : new(text[..open], -1, text[(open + 1)..].TrimEnd(')').Split(','));
        }

        public object? Of(object from) => index >= 0 ? Element(from) : words != null ? Call(from) : UtilityTools.GetClassMemberObject(from, name);

        private object? Element(object from) => from switch
        {
            System.Collections.IList all => index < all.Count ? all[index] : null,
            ScrollList list => list.GetItem(index),
            ComposedUIObj view => view.getUIObjectAt(index),
            ToolBar bar => bar,
            _ => null,
        };

        private object? Call(object from)
        {
            if (calls.GetOrAdd(from.GetType(), Meant) is not var (method, arguments)) return null;
            try
            {
                return method.Invoke(from, arguments);
            }
            catch (TargetInvocationException)
            {
                return null;   // a row that isn't there yet
            }
        }

        private (MethodInfo, object?[])? Meant(Type type)
        {
            foreach (var method in type.GetMethods())
                if (method.Name == name && Arguments(method.GetParameters()) is { } arguments) return (method, arguments);
            return null;
        }

        /// <summary>The words as a method takes them; none when it can't.</summary>
        private object?[]? Arguments(ParameterInfo[] wanted)
        {
            if (wanted.Length != words!.Length) return null;
            try
            {
                return [.. wanted.Select((it, i) => Convert.ChangeType(words[i], it.ParameterType, CultureInfo.InvariantCulture))];
            }
            catch (Exception e) when (e is FormatException or InvalidCastException or OverflowException)
            {
                return null;
            }
        }
    }
}
