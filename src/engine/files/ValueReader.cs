/*
 * Turns a text and a wanted type into an object. Read tries in turn the converters filed by type,
 * enums, primitives and decimal, arrays and lists, and last a static Parse found by reflection.
 * Knows asks the same questions without a text, so a kind of type added to one belongs in the
 * other too. For arrays and lists, Split cuts the text, each piece goes back through Read, and
 * Collect builds the result. The converters are the only state, so Add must come before the Read
 * or Knows that needs it.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Highmarch.Engine;

/// <summary>
/// Makes values from the texts of content files. What a text cannot stand for is told by a FormatException that says what
/// was expected.
/// </summary>
public sealed class ValueReader
{
    /// <summary>
    /// The key is the exact type: a converter filed for a base type is not found for a derived one,
    /// and adding a type again replaces the earlier converter.
    /// </summary>
    readonly Dictionary<Type, Func<string, object?>> converters = [];

    public ValueReader()
    {
        Add(text => text);
        Add(Truth);
        Add(text => Parts(text, 2, out var p) ? new Vector2(p[0], p[1]) : throw Bad(text, "two numbers \"x,y\""));
        // A single number fills all three axes, so "2" gives (2, 2, 2); two numbers fit neither
        // form and fail.
        Add(text => Parts(text, 1, out var one) ? new Vector3(one[0]) : Parts(text, 3, out var p) ? new Vector3(p[0], p[1], p[2]) : throw Bad(text, "three numbers \"x,y,z\""));
        Add(text => Parts(text, 4, out var p) ? new RectF(p[0], p[1], p[2], p[3]) : throw Bad(text, "a rectangle \"x,y,width,height\""));
        Add(text => Parts(text, 1, out var one) ? new RectOffset(one[0], one[0], one[0], one[0])
            : Parts(text, 4, out var p) ? new RectOffset(p[0], p[1], p[2], p[3]) : throw Bad(text, "edges \"left,right,top,bottom\""));
        Add(text => Parts(text, 3, out var p) ? Angles.Rotation(new(p[0], p[1], p[2])) : throw Bad(text, "three angles in degrees \"x,y,z\""));
        Add(Colour);
        Add(text => new GuiContent(text));
    }

    /// <summary>Tells how a type is written; the game adds its own.</summary>
    public void Add<T>(Func<string, T> convert) => converters[typeof(T)] = text => convert(text);

    /// <summary>Whether texts can stand for values of a type at all.</summary>
    public bool Knows(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        return converters.ContainsKey(type)
            || type.IsEnum
            || type.IsPrimitive
            || type == typeof(decimal)
            || ParseOf(type) != null
            || ElementOf(type) is { } element && Knows(element);
    }

    /// <summary>
    /// The order matters: converters come before the general rules, so one added for an enum or a
    /// number type overrides them. An empty text means null only for a nullable value type.
    /// </summary>
    public object? Read(string text, Type type)
    {
        if (Nullable.GetUnderlyingType(type) is { } inner) return text.Length == 0 ? null : Read(text, inner);
        if (converters.TryGetValue(type, out var convert)) return convert(text);
        if (type.IsEnum) return Choice(text, type);
        if (type.IsPrimitive || type == typeof(decimal)) return Number(text, type);
        if (ElementOf(type) is { } element) return Many(text, type, element);
        if (ParseOf(type) is { } parse)
            try
            {
                return parse.Invoke(null, [text]);
            }
            catch (TargetInvocationException e) when (e.InnerException is FormatException why)
            {
                // Invoke wraps what Parse throws, so the message is raised anew as the
                // FormatException that this class promises.
                throw new FormatException(why.Message, why);
            }
        throw Bad(text, $"nothing: a {type.Name} cannot be written as a text");
    }

    /// <summary>
    /// Finds only a Parse that the type itself declares and that takes a single string; its return
    /// type is not looked at.
    /// </summary>
    static MethodInfo? ParseOf(Type type) => type.GetMethod("Parse", BindingFlags.Public | BindingFlags.Static, [typeof(string)]);

    static FormatException Bad(string text, string expected) => new($"\"{text}\" was found where it takes {expected}.");

    static object Truth(string text) => text switch
    {
        "true" or "True" or "1" => true,
        "false" or "False" or "0" => false,
        _ => throw Bad(text, "true or false"),
    };

    static object Number(string text, Type type)
    {
        // Hex digits are read as 64 bits and then narrowed with a check: 0x1F gives 31, while
        // 0x1FF for a byte overflows and is told like any other bad number.
        try
        {
            // Whole numbers may be written as 0x1F, and a layer or mask often is.
            if (type != typeof(float) && type != typeof(double) && text.StartsWith("0x", StringComparison.Ordinal))
                return Convert.ChangeType(ulong.Parse(text.AsSpan(2), NumberStyles.HexNumber, CultureInfo.InvariantCulture), type, CultureInfo.InvariantCulture);
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw Bad(text,
                type == typeof(char) ? "one letter"
                : type == typeof(float) || type == typeof(double) || type == typeof(decimal) ? "a number"
                : $"a whole number ({type.Name})");
        }
    }

    /// <summary>
    /// TryParse also takes numbers that no member has. Such a value prints as the number itself, so
    /// "99" without a member 99 is refused, while "2" for a defined member prints as its name and
    /// passes. An empty text fails in TryParse, before text[0] is reached.
    /// </summary>
    static object Choice(string text, Type type) =>
        Enum.TryParse(type, text, true, out var value) && (value.ToString() != text || !char.IsAsciiDigit(text[0]) || Enum.IsDefined(type, value))
        ? value : throw new FormatException($"\"{text}\" is no {type.Name}.{NearNames.Hint(text, Enum.GetNames(type))}");

    static Color Colour(string text)
    {
        // The lengths count the # with 3, 4, 6 or 8 digits. Any other text falls through to the
        // number and name forms.
        if (text.StartsWith('#') && text.Length is 4 or 5 or 7 or 9 && ulong.TryParse(text.AsSpan(1), NumberStyles.HexNumber, CultureInfo.InvariantCulture, out _))
        {
            var wide = text.Length > 5 ? 2 : 1;
            // A missing fourth part counts as 1, so alpha is full. "#F80" has one digit per part:
            // 15/15, 8/15 and 0/15; for alpha the index 4 reaches the text's length.
            float Part(int i) => 1 + i * wide >= text.Length
                ? 1
                : int.Parse(text.AsSpan(1 + i * wide, wide), NumberStyles.HexNumber, CultureInfo.InvariantCulture) / (wide == 2 ? 255f : 15f);
            return new(Part(0), Part(1), Part(2), Part(3));
        }
        if (Parts(text, 3, out var p)) return new(p[0], p[1], p[2]);
        if (Parts(text, 4, out p)) return new(p[0], p[1], p[2], p[3]);
        // Names are the public static fields of Color in any case; a field of another type becomes
        // null and fails like an unknown name.
        var named = typeof(Color).GetField(text, BindingFlags.Public | BindingFlags.Static | BindingFlags.IgnoreCase);
        return named?.GetValue(null) as Color? ?? throw Bad(text, "a colour \"#RRGGBB\", \"#RRGGBBAA\" or \"r,g,b,a\" from 0 to 1");
    }

    /// <summary>Reads exactly so many numbers with commas between.</summary>
    static bool Parts(string text, int count, out float[] parts)
    {
        var texts = text.Split(',');
        parts = new float[count];
        // The count is checked first, which keeps texts[i] in range and lets callers try one form
        // after another. On false the array may be partly filled and must not be used.
        if (texts.Length != count) return false;
        for (var i = 0; i < count; i++)
            if (!float.TryParse(texts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out parts[i])) return false;
        return true;
    }

    /// <summary>What an array or list holds, null for anything else.</summary>
    internal static Type? ElementOf(Type type) => type.IsArray && type.GetArrayRank() == 1 ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    /// <summary>
    /// The values must already fit the element type, since they are stored untyped through IList or
    /// SetValue.
    /// </summary>
    internal static object Collect(IList values, Type type, Type element)
    {
        if (!type.IsArray)
        {
            var list = (IList)Activator.CreateInstance(type)!;
            foreach (var value in values) list.Add(value);
            return list;
        }
        var array = Array.CreateInstance(element, values.Count);
        for (var i = 0; i < values.Count; i++) array.SetValue(values[i], i);
        return array;
    }

    /// <summary>Elements with commas between; with semicolons where they have commas of their own.</summary>
    internal static string[] Split(string text, Type element) => text.Length == 0 ? []
        : text.Split(
            text.Contains(';') || element == typeof(Vector2) || element == typeof(Vector3)
                || element == typeof(RectF) || element == typeof(RectOffset) || element == typeof(Color) ? ';' : ',',
            StringSplitOptions.TrimEntries);

    /// <summary>
    /// Nested lists work through Read: for int[][], "1,2;3" is cut at the semicolon into "1,2" and
    /// "3", then at the comma. One bad element fails the whole list.
    /// </summary>
    object Many(string text, Type type, Type element) => Collect(Split(text, element).Select(t => Read(t, element)).ToList(), type, element);
}
