/*
 * Lets a class be created, and its members read and written by name, through reflection. Both
 * handle getters go through Access, which caches what Find builds from the member table or,
 * failing that, from a ModifyPropertysContains container. A member that cannot be found, or not
 * used in the wanted direction, throws when the handle is asked for, before any object is touched.
 */
using System.Collections.Concurrent;
using System.Reflection;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A class as layout files see it: how it is made, and its members by name.</summary>
public sealed class FrameLayoutInfo
{
    public delegate object? HandleGetValue(object of);
    public delegate void HandleSetValue(object of, object? value);

    private readonly ConcurrentDictionary<string, AccessMethod> m_handleAccessMethod = new();
    private readonly ConstructorInvoker? defConstruct;
    private readonly Lazy<AddItemOperation[]> addItems;

    internal FrameLayoutInfo(string name, Type type)
    {
        (Name, ObjType) = (name, type);
        // An abstract class, or one without a public parameterless constructor, is accepted here
        // and fails only in Create.
        if (!type.IsAbstract && type.GetConstructor([]) is { } constructor) defConstruct = ConstructorInvoker.Create(constructor);
        // The methods are searched on the first read of AddItems; each public overload becomes an
        // operation of its own.
        addItems = new(() => [.. type.GetMethods().Where(m => m.Name == "AddItem").Select(m => new AddItemOperation(m))]);
    }

    public string Name { get; }
    public Type ObjType { get; }

    /// <summary>The ways in which the class takes children.</summary>
    internal IReadOnlyList<AddItemOperation> AddItems => addItems.Value;

    public object Create() => (defConstruct ?? throw new InvalidOperationException("Type Must have public defConstruct: " + Name)).Invoke();

    /// <summary>Writes a member; texts and other values are converted to its type.</summary>
    public HandleSetValue AccessSetValueHandle(string member) => Access(member)?.SetValue ?? throw new InvalidOperationException($"Cann't Write Value: {Name}.{member}");

    public HandleGetValue AccessGetValueHandle(string member) => Access(member)?.GetValue ?? throw new InvalidOperationException($"Cann't Read Value: {Name}.{member}");

    private AccessMethod? Access(string member)
    {
        if (m_handleAccessMethod.TryGetValue(member, out var known)) return known;
        var found = Find(member);
        // A miss is not stored, so an unknown name is searched for again each time.
        return found == null ? null : m_handleAccessMethod[member] = found;
    }

    private AccessMethod? Find(string name)
    {
        // Only an exactly equal name counts. A member that can be read but not written still takes
        // text if it holds a _ModifyPropertyBase: that object is filled in place, and a value that
        // is no string reaches it as null.
        if (MemberTable.Of(ObjType).Find(name) is { } member && member.Name == name)
            return new(member.CanRead ? member.Get : null, member.CanWrite ? (of, value) => member.Set(of, ObjectFactory.CastObject(member.Type, value, of))
                : member.CanRead && typeof(_ModifyPropertyBase).IsAssignableFrom(member.Type)
                    ? (of, value) => _GenSourcePropertyAttributeCollection.FillSrcProperty((_ModifyPropertyBase)member.Get(of)!, null, value as string) : null);
        if (!typeof(ModifyPropertysContains).IsAssignableFrom(ObjType)) return null;
        // The name is not checked here: every name gets both handles, and the container resolves
        // it at each call.
        return new(of => ((ModifyPropertysContains)of).GetValue(name), (of, value) =>
        {
            var container = (ModifyPropertysContains)of;
            _GenSourcePropertyAttributeCollection.FillSrcProperty(container.GetProperty(name), container, value as string);
        });
    }

    private sealed record AccessMethod(HandleGetValue? GetValue, HandleSetValue? SetValue);
}
