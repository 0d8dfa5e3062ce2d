using System.Collections.Concurrent;
using System.Reflection;

namespace Highmarch.Client;

/// <summary>What layout files may name: the marked classes of every loaded assembly, found when they are first needed.</summary>
public static partial class ObjectFactory
{
    private static readonly ConcurrentDictionary<string, FrameLayoutInfo> m_frameLayouts = new();
    private static readonly ConcurrentDictionary<Type, FrameLayoutInfo> m_dicTypeFrameLayouts = new();
    private static readonly HashSet<Assembly> m_asmbs = [];
    // Assemblies come on any thread and in the middle of anything, so they wait here until a layout asks.
    private static readonly ConcurrentQueue<Assembly> loaded = new();

    static ObjectFactory()
    {
        AppDomain.CurrentDomain.AssemblyLoad += (_, e) => loaded.Enqueue(e.LoadedAssembly);
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies()) loaded.Enqueue(assembly);
    }

    /// <summary>A new object of the class that files call so.</summary>
    public static object CreateObject(string name) => FindFrameLayoutInfo(name).Create();

    public static FrameLayoutInfo FindFrameLayoutInfo(string name)
    {
        AddLoaded();
        return m_frameLayouts.GetValueOrDefault(name) ?? throw new NotImplementedException("Not found data type: " + name);
    }

    /// <summary>The members of any class, marked or not.</summary>
    public static FrameLayoutInfo FindInfoFromType(Type type)
    {
        AddLoaded();
        return m_dicTypeFrameLayouts.GetOrAdd(type, static t => new("@" + t.Name, t));
    }

    /// <summary>Registers the marked classes; the second time nothing happens.</summary>
    public static void AddAssemble(Assembly assembly)
    {
        lock (m_asmbs)
        {
            if (!m_asmbs.Add(assembly)) return;
            foreach (var type in assembly.GetTypes())
            {
                if (type.GetCustomAttribute<UIFrameLayoutAttribute>(false) is { } mark) Regist(type, mark.TypeName);
                if (type.IsDefined(typeof(HaveValueCastAttribute), false)) RegistCasts(type);
                if (type.IsDefined(typeof(GenSourcePropertyAttribute), false)) _GenSourcePropertyAttributeCollection.Regist(type);
            }
        }
    }

    internal static void Regist(Type type, string? typeName)
    {
        var name = typeName ?? "@" + type.Name;
        if (m_frameLayouts.ContainsKey(name)) throw new InvalidOperationException("Same TypeName: " + name);
        if (type.GetConstructor([]) == null) throw new InvalidOperationException("Type Must have public defConstruct: " + name);
        m_frameLayouts[name] = m_dicTypeFrameLayouts[type] = new(name, type);
    }

    private static void AddLoaded()
    {
        if (loaded.IsEmpty) return;
        lock (m_asmbs)
            while (loaded.TryDequeue(out var assembly))
                if (CanHaveMarks(assembly)) AddAssemble(assembly);
    }

    private static bool CanHaveMarks(Assembly assembly)
    {
        var own = typeof(ObjectFactory).Assembly;
        return assembly == own || !assembly.IsDynamic && assembly.GetReferencedAssemblies().Any(a => a.Name == own.GetName().Name);
    }
}
