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
        var members = MemberTable.Of(type).All.Where(m => m.CanRead && m.CanWrite && !typeof(Delegate).IsAssignableFrom(m.Type)).ToArray();
        plain = [.. members.Where(m => IsPlain(m.Type))];
        others = [.. members.Where(m => !IsPlain(m.Type))];
    }

    public static CopyPlan Of(Type type) => Known.GetOrAdd(type, static t => new(t));

    public void Run(object from, object to, Copier copier)
    {
        foreach (var member in plain) Take(member, from, to, null);
        foreach (var member in others) Take(member, from, to, copier);
    }

    /// <summary>Copies one member. If that fails, it is left out, and the log tells.</summary>
    static void Take(Member member, object from, object to, Copier? copier)
    {
        try
        {
            var value = member.Get(from);
            member.Set(to, copier == null ? value : copier.Value(value));
        }
        catch (Exception e)
        {
            Stage.Current.Report(new InvalidOperationException($"{member} cannot be copied: {(e.InnerException ?? e).Message}", e));
        }
    }

    /// <summary>Values of this type hold no reference that could lead into the copied tree.</summary>
    public static bool IsPlain(Type type) => PlainTypes.GetOrAdd(type, static type =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal)
        || type.IsValueType && type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic).All(f => IsPlain(f.FieldType)));
}
