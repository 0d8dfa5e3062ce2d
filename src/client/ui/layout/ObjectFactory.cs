using System.Collections.Concurrent;
using System.Reflection;

namespace Highmarch.Client;

/// <summary>What layout files may name, and what turns their texts into values.</summary>
public static partial class ObjectFactory
{
    private static readonly ConcurrentDictionary<string, FrameLayoutInfo> m_frameLayouts = new();
    private static readonly ConcurrentDictionary<Type, FrameLayoutInfo> m_dicTypeFrameLayouts = new();

    // Named here, for a search would load every class of the client.
    static ObjectFactory() => Add(typeof(UIMenu), typeof(Panel), typeof(Grid), typeof(Grid_ColumnDefinition), typeof(Grid_RowDefinition),
        typeof(UIObjContainForLayout), typeof(AgentElement), typeof(SimpleLabelImple), typeof(SimpleButtonImple),
        typeof(DefConver), typeof(UISize), typeof(CastStringToTexture), typeof(FontCastHelp));

    /// <summary>A new object of the class that files call so.</summary>
    public static object CreateObject(string name) => FindFrameLayoutInfo(name).Create();

    public static FrameLayoutInfo FindFrameLayoutInfo(string name) => m_frameLayouts.GetValueOrDefault(name) ?? throw new NotImplementedException("Not found data type: " + name);

    /// <summary>The members of any class, marked or not.</summary>
    public static FrameLayoutInfo FindInfoFromType(Type type) => m_dicTypeFrameLayouts.GetOrAdd(type, static t => new("@" + t.Name, t));

    /// <summary>Registers marked classes, each once.</summary>
    public static void Add(params ReadOnlySpan<Type> types)
    {
        foreach (var type in types)
        {
            if (type.GetCustomAttribute<UIFrameLayoutAttribute>(false) is { } mark) Regist(type, mark.TypeName);
            if (type.IsDefined(typeof(HaveValueCastAttribute), false)) RegistCasts(type);
            if (type.IsDefined(typeof(GenSourcePropertyAttribute), false)) _GenSourcePropertyAttributeCollection.Regist(type);
        }
    }

    internal static void Regist(Type type, string? typeName)
    {
        var name = typeName ?? "@" + type.Name;
        if (type.GetConstructor([]) == null) throw new InvalidOperationException("Type Must have public defConstruct: " + name);
        var info = new FrameLayoutInfo(name, type);
        if (!m_frameLayouts.TryAdd(name, info)) throw new InvalidOperationException("Same TypeName: " + name);
        m_dicTypeFrameLayouts[type] = info;
    }
}
