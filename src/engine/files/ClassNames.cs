using System.Reflection;

namespace Highmarch.Engine;

/// <summary>The classes that files may name: those of the engine and of each registered assembly, the last one first.</summary>
public sealed class ClassNames
{
    readonly Dictionary<string, Type> byName = [];
    readonly List<Assembly> known = [typeof(ClassNames).Assembly];
    int read;

    public IEnumerable<string> Names => Read().Keys;

    /// <summary>The names of those classes that are components.</summary>
    public IEnumerable<string> Components => Read().Where(c => typeof(Component).IsAssignableFrom(c.Value)).Select(c => c.Key);

    public void Add(Assembly assembly)
    {
        if (!known.Contains(assembly)) known.Add(assembly);
    }

    public Type? Find(string name) => Read().GetValueOrDefault(name);

    /// <summary>PERF: the client has thousands of classes; they are read when the first file asks, not at the start.</summary>
    Dictionary<string, Type> Read()
    {
        for (; read < known.Count; read++)
            foreach (var type in known[read].GetTypes())
                if (type is { IsClass: true, IsAbstract: false, IsGenericType: false } && type.Name[0] != '<' && !IsHidden(type)) byName[type.Name] = type;
        return byName;
    }

    /// <summary>A class inside another one gives way to one that stands free.</summary>
    bool IsHidden(Type type) => type.IsNested && byName.TryGetValue(type.Name, out var free) && !free.IsNested;
}
