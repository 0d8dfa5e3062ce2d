namespace Highmarch.Client;

/// <summary>Layout files may name the class, by this name or else by "@" and its own.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class UIFrameLayoutAttribute(string? typeName = null) : Attribute
{
    public string? TypeName { get; } = typeName;
}

/// <summary>The class has operations that turn values of one type into another; each is marked too.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class HaveValueCastAttribute : Attribute;

/// <summary>
/// A static operation that turns a value into another type. Its arguments are the value and, if it wants it, the object that
/// is being set up; it returns none where it cannot. With a third argument, "out", it answers yes or no.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class ValueCastAttribute : Attribute
{
    /// <summary>The type that is made; null stands for the one that the operation returns.</summary>
    public Type? DstType { get; set; }
    /// <summary>The type that can be turned; null stands for that of the first argument.</summary>
    public Type? SrcType { get; set; }
    /// <summary>Which operation is tried first, when several fit: the lowest.</summary>
    public int Order { get; set; }
}

/// <summary>The class, and in it the operations (value, container or none, text) that may bind a text their own way: true when one did.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method, Inherited = false)]
public sealed class GenSourcePropertyAttribute : Attribute;
