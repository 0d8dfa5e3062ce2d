/*
 * Wraps one public field or property, so that callers get and set both alike through reflection.
 * Each constructor fills either source or property, and what follows asks source first and falls
 * back on property.
 */
using System.Reflection;

namespace Highmarch.Engine;

/// <summary>A public field or property of a class that files and copies know by name.</summary>
public sealed class Member
{
    readonly FieldInfo? source;
    readonly PropertyInfo? property;

    internal Member(FieldInfo field) => (source, Name, Type) = (field, field.Name, field.FieldType);
    internal Member(PropertyInfo property) => (this.property, Name, Type) = (property, property.Name, property.PropertyType);

    public string Name { get; }
    public Type Type { get; }
    public Type Owner => source?.DeclaringType ?? property!.DeclaringType!;

    public bool CanRead => source != null || property!.GetMethod is { IsPublic: true };
    /// <summary>
    /// A readonly field cannot be written. A property with a public init accessor can, for
    /// reflection shows it as a setter.
    /// </summary>
    public bool CanWrite => source is { IsInitOnly: false } || property?.SetMethod is { IsPublic: true };

    public object? Get(object of) => source != null ? source.GetValue(of) : property!.GetValue(of);

    public void Set(object of, object? value)
    {
        if (source != null) source.SetValue(of, value);
        else property!.SetValue(of, value);
    }

    public override string ToString() => $"{Owner.Name}.{Name}";
}
