using System.Collections;
using System.Globalization;
using System.Reflection;

namespace Highmarch.Client;

/// <summary>Fills the public properties and fields of an object with the children of a node that bear their names.</summary>
public sealed class JasonConvertHelper
{
    /// <summary>Makes a member's value of a node. The current value may be filled and returned.</summary>
    public delegate object? Conversion(HashObject node, bool searchAll, JasonDataAttribute? attribute, object? current);

    private static readonly Dictionary<Type, Conversion> Basic = new()
    {
        [typeof(int)] = OrNothing(Convert.ToInt32),
        [typeof(float)] = OrNothing(Convert.ToSingle),
        [typeof(bool)] = OrNothing(Convert.ToBoolean),
        [typeof(long)] = OrNothing(Convert.ToInt64),
        [typeof(uint)] = OrNothing(Convert.ToUInt32),
        [typeof(string)] = (node, _, _, _) => node.Value is { } value ? _Global.GetString(value) : throw new InvalidCastException("A text is missing."),
        [typeof(HashObject)] = (node, _, _, _) => node,
    };

    private readonly Dictionary<Type, Conversion> m_dicTypeToCastType;

    public JasonConvertHelper() => m_dicTypeToCastType = [];

    /// <summary>A helper that shares the conversions of another one.</summary>
    public JasonConvertHelper(JasonConvertHelper other) => m_dicTypeToCastType = other.m_dicTypeToCastType;

    public JasonConvertHelper(Dictionary<Type, Conversion> conversions) => m_dicTypeToCastType = conversions;

    public static bool ParseToObjectOnce(object obj, HashObject? node) => new JasonConvertHelper().ParseToObject(obj, node);

    /// <summary>Fills the object. Children without a member and members without a child are left alone; a number or flag that can't be read is 0 or false.</summary>
    public bool ParseToObject(object obj, HashObject? node)
    {
        if (node != null) priv_parseToObject(obj, node, false);
        return true;
    }

    private void priv_parseToObject(object obj, HashObject node, bool searchAll)
    {
        var type = obj.GetType();
        if (type.GetCustomAttribute<JasonDataAttribute>(false) is { } attribute)
        {
            searchAll = Adjust(searchAll, attribute);
            if (!string.IsNullOrEmpty(attribute.Key))
            {
                var whole = Member.Of(type).FirstOrDefault(member => member.Name == attribute.Key);
                whole?.Set(obj, Of(whole.Type)(node, searchAll, whole.Attribute, null));
                return;
            }
        }
        if (node.Value != null) return;

        var members = Member.Of(type).Where(member => searchAll || member.Attribute != null).ToLookup(member => member.Key);
        foreach (var (key, child) in node)
        {
            if (members[key].FirstOrDefault() is not { } member) continue;
            var current = member.Attribute is { CreateNew: false } ? member.Get(obj) : null;
            member.Set(obj, Of(member.Type)(child, Adjust(searchAll, member.Attribute), member.Attribute, current));
        }
    }

    private static bool Adjust(bool searchAll, JasonDataAttribute? attribute) => attribute?.SearchInfo switch
    {
        JasonDataAttribute.SearchType.All => true,
        JasonDataAttribute.SearchType.Stop => false,
        _ => searchAll,
    };

    private Conversion Of(Type type)
    {
        if (Basic.TryGetValue(type, out var conversion) || m_dicTypeToCastType.TryGetValue(type, out conversion)) return conversion;
        return m_dicTypeToCastType[type] = Build(type);
    }

    private Conversion Build(Type type)
    {
        if (type.IsArray) return (node, all, _, current) => FillArray(node, all, type.GetElementType()!, current as Array);
        if (type == typeof(Hashtable))
            return (node, all, attribute, current) => attribute is { MapKey: { } key, MapValue: { } value }
                ? FillTable(node, all, key, value, current as Hashtable ?? [])
                : throw new InvalidCastException("A hash table needs the types of its keys and values.");
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return (node, all, _, current) => FillTable(node, all, type.GenericTypeArguments[0], type.GenericTypeArguments[1], current as IDictionary ?? (IDictionary)New(type));
        return (node, all, _, current) =>
        {
            var made = current ?? New(type);
            priv_parseToObject(made, node, all);
            return made;
        };
    }

    private Array FillArray(HashObject node, bool searchAll, Type element, Array? array)
    {
        var children = node.Select(entry => (Index: ElementIndex(entry.Key), entry.Value)).ToArray();
        array ??= Array.CreateInstance(element, children.Length == 0 ? 0 : children.Max(child => child.Index) + 1);
        foreach (var (index, child) in children) array.SetValue(Of(element)(child, searchAll, null, array.GetValue(index)), index);
        return array;
    }

    private IDictionary FillTable(HashObject node, bool searchAll, Type keyType, Type valueType, IDictionary table)
    {
        foreach (var (name, child) in node)
        {
            var key = Of(keyType)(new(name), searchAll, null, null)!;
            table[key] = Of(valueType)(child, searchAll, null, table.Contains(key) ? table[key] : null);
        }
        return table;
    }

    private static int ElementIndex(string key) =>
        key.StartsWith(_Global.ap, StringComparison.Ordinal) && int.TryParse(key.AsSpan(1), NumberStyles.None, CultureInfo.InvariantCulture, out var index)
            ? index
            : throw new InvalidCastException("invalid type cast");

    private static object New(Type type) => Activator.CreateInstance(type, true)!;

    /// <summary>One odd value in an answer must not cost all the others.</summary>
    private static Conversion OrNothing<T>(Func<object?, IFormatProvider?, T> read) where T : struct => (node, _, _, _) =>
    {
        try
        {
            return read(node.Value, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException or InvalidCastException)
        {
            return default(T);
        }
    };

    /// <summary>A public property or field; properties come first.</summary>
    private sealed record Member(string Name, Type Type, JasonDataAttribute? Attribute, Func<object, object?> Get, Action<object, object?> Set)
    {
        public string Key => Attribute?.Key ?? Name;

        public static IEnumerable<Member> Of(Type type) =>
            type.GetProperties(BindingFlags.Public | BindingFlags.Instance).Where(it => it.CanRead && it.CanWrite && it.GetIndexParameters().Length == 0)
                .Select(it => new Member(it.Name, it.PropertyType, it.GetCustomAttribute<JasonDataAttribute>(), it.GetValue, it.SetValue))
                .Concat(type.GetFields(BindingFlags.Public | BindingFlags.Instance)
                    .Select(it => new Member(it.Name, it.FieldType, it.GetCustomAttribute<JasonDataAttribute>(), it.GetValue, it.SetValue)));
    }
}
