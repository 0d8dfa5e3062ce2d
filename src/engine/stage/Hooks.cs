using System.Collections.Concurrent;
using System.Reflection;

namespace Highmarch.Engine;

/// <summary>The hooks that run again and again; a component stands only in the lists of those that its class overrides.</summary>
[Flags]
internal enum Hooks { None = 0, Start = 1, FixedStep = 2, Frame = 4, Gui = 8 }

internal static class HookTable
{
    static readonly ConcurrentDictionary<Type, Hooks> Known = new();

    public static Hooks Of(Type type) => Known.GetOrAdd(type, static type =>
        Has(type, "OnStart", Hooks.Start) | Has(type, "OnFixedStep", Hooks.FixedStep) | Has(type, "OnFrame", Hooks.Frame) | Has(type, "OnGui", Hooks.Gui));

    /// <summary>How a log names the hook.</summary>
    public static string Word(Hooks hook) => hook switch
    {
        Hooks.Start => "OnStart of",
        Hooks.FixedStep => "OnFixedStep of",
        Hooks.Frame => "OnFrame of",
        _ => "OnGui of",
    };

    static Hooks Has(Type type, string name, Hooks hook)
    {
        var method = type.GetMethod(name, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public, Type.EmptyTypes);
        return method != null && method.DeclaringType != typeof(Component) ? hook : Hooks.None;
    }
}
