using System.Collections.Concurrent;
using System.Reflection;

namespace Highmarch.Engine;

/// <summary>What files may set on objects of a class, by name. One table a class.</summary>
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
        foreach (var field in type.GetFields(own))
            if (!field.IsInitOnly) byName[field.Name] = new(field);
        foreach (var property in type.GetProperties(own))
            if (property.GetMethod is { IsPublic: true } && property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                byName[property.Name] = new(property);
        All = [.. byName.Values];
    }

    public IReadOnlyList<Member> All { get; }

    public static MemberTable Of(Type type) => Known.GetOrAdd(type, static t => new(t));

    /// <summary>The member of that name. A small first letter stands for a capital one too.</summary>
    public Member? Find(string name)
    {
        if (byName.TryGetValue(name, out var found)) return found;
        return name.Length > 0 && char.IsLower(name[0]) && byName.TryGetValue(char.ToUpperInvariant(name[0]) + name[1..], out found) ? found : null;
    }
}
