using System.Collections.Concurrent;
using System.Reflection;

namespace Highmarch.Engine;

/// <summary>The public members of a class by name, for files and copies. One table a class.</summary>
public sealed class MemberTable
{
    static readonly ConcurrentDictionary<Type, MemberTable> Known = new();

    readonly Dictionary<string, Member> byName = [];

    MemberTable(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.DeclaredOnly;
        // The base class first: its members stand first in every table, and what a class declares anew takes the name.
        if (type.BaseType is { } below && below != typeof(object))
            foreach (var member in Of(below).All) byName[member.Name] = member;
        foreach (var field in type.GetFields(own)) byName[field.Name] = new(field);
        foreach (var property in type.GetProperties(own))
            if (property.GetIndexParameters().Length == 0 && !property.PropertyType.IsByRefLike && !property.IsDefined(typeof(LiveAttribute)))
                byName[property.Name] = new(property);
        All = [.. byName.Values];
    }

    public IReadOnlyList<Member> All { get; }

    /// <summary>What a file can set.</summary>
    public IEnumerable<string> Settable => All.Where(m => m.CanWrite).Select(m => m.Name);

    public static MemberTable Of(Type type) => Known.GetOrAdd(type, static t => new(t));

    /// <summary>The member of that name. A small first letter stands for a capital one too.</summary>
    public Member? Find(string name)
    {
        if (byName.TryGetValue(name, out var found)) return found;
        return name.Length > 0 && char.IsLower(name[0]) && byName.TryGetValue(char.ToUpperInvariant(name[0]) + name[1..], out found) ? found : null;
    }
}
