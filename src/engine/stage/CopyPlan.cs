using System.Collections.Concurrent;
using System.Reflection;

namespace Highmarch.Engine;

/// <summary>What a copy takes over from objects of one class: all that a file could hold, no callbacks and no running state.</summary>
internal sealed class CopyPlan
{
    static readonly ConcurrentDictionary<Type, CopyPlan> Known = new();
    static readonly ConcurrentDictionary<Type, bool> PlainTypes = new();

    readonly Member[] plain, others;

    CopyPlan(Type type)
    {
        var members = MemberTable.Of(type).All.Where(m => !typeof(Delegate).IsAssignableFrom(m.Type)).ToArray();
        plain = [.. members.Where(m => IsPlain(m.Type))];
        others = [.. members.Where(m => !IsPlain(m.Type))];
    }

    public static CopyPlan Of(Type type) => Known.GetOrAdd(type, static t => new(t));

    public void Run(object from, object to, Copier copier)
    {
        foreach (var member in plain) member.Set(to, member.Get(from));
        foreach (var member in others) member.Set(to, copier.Value(member.Get(from)));
    }

    /// <summary>Values of this type hold no reference that could lead into the copied tree.</summary>
    public static bool IsPlain(Type type) => PlainTypes.GetOrAdd(type, static type =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal)
        || type.IsValueType && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(f => IsPlain(f.FieldType)));
}
