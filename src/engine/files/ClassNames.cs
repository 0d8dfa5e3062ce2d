using System.Reflection;

namespace Highmarch.Engine;

/// <summary>The classes that files may name: those of the engine and of each registered assembly, the last one first.</summary>
public sealed class ClassNames
{
    readonly Dictionary<string, Type> byName = [];
    readonly HashSet<Assembly> known = [];

    public ClassNames() => Add(typeof(ClassNames).Assembly);

    public IEnumerable<string> Names => byName.Keys;

    public void Add(Assembly assembly)
    {
        if (!known.Add(assembly)) return;
        foreach (var type in assembly.GetTypes())
            if (type is { IsClass: true, IsAbstract: false, IsGenericType: false } && type.GetConstructor(Type.EmptyTypes) != null && !type.Name.StartsWith('<'))
                byName[type.Name] = type;
    }

    public Type? Find(string name) => byName.GetValueOrDefault(name);

    /// <summary>The names of the components among them.</summary>
    public IEnumerable<string> Components => byName.Where(c => typeof(Component).IsAssignableFrom(c.Value)).Select(c => c.Key);
}
