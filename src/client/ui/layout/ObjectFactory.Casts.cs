/*
 * Converts values to a wanted type through static methods marked with ValueCast. RegistCasts,
 * which Add calls for a class marked HaveValueCast, wraps each such method in a CastFunc and files
 * it under the type it makes, so a class must be added before its converters can be found. TryCast
 * tries that type's converters by rising order, and CastObject turns its failure into an
 * exception.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Highmarch.Client;

public static partial class ObjectFactory
{
    /// <summary>Turns a value into another type; false when it has no counterpart there.</summary>
    internal delegate bool CastFunc(object value, object? owner, out object? result);

    private sealed record CastMethodInfo(Type Src, int Order, CastFunc Cast);

    // By the type that they make.
    private static readonly ConcurrentDictionary<Type, CastMethodInfo[]> m_dicCastObject = new();

    /// <summary>The value as another type, by the first converter that can.</summary>
    /// <param name="owner">The object that is being set up.</param>
    public static object? CastObject(Type type, object? value, object? owner) => TryCast(type, value, owner, out var result, out var why) ? result
        : throw new InvalidCastException($"cann't cast :{value}\ttype:{value?.GetType().Name}\ttarget type:{type.Name}", why);

    internal static bool TryCast(Type type, object? value, object? owner, out object? result, out Exception? why)
    {
        (result, why) = (value, null);
        // Null fits reference types only; int? is a value type as well, so null is refused for it.
        if (value == null) return !type.IsValueType;
        foreach (var (from, _, cast) in m_dicCastObject.GetValueOrDefault(type, []))
            try
            {
                // The types must be equal: a converter from a base class or an interface is passed
                // over for a derived value.
                if (from == value.GetType() && cast(value, owner, out result)) return true;
            }
            catch (Exception e)
            {
                why = e;   // the next one may do better
            }
        // A converter that failed may have overwritten the result, so the value itself is put back
        // before its own type is tested.
        result = value;
        return type.IsInstanceOfType(value);
    }

    private static void RegistCasts(Type type)
    {
        foreach (var operation in type.GetMethods(BindingFlags.Public | BindingFlags.Static | BindingFlags.DeclaredOnly))
            foreach (var mark in operation.GetCustomAttributes<ValueCastAttribute>())
            {
                var arguments = operation.GetParameters();
                // An out parameter's type is a reference to the made type, which GetElementType
                // strips.
                var made = mark.DstType ?? (arguments.Length == 3 ? arguments[2].ParameterType.GetElementType()! : operation.ReturnType);
                made = Nullable.GetUnderlyingType(made) ?? made;
                var cast = new CastMethodInfo(mark.SrcType ?? arguments[0].ParameterType, mark.Order, Wrap(operation, arguments.Length));
                // A new array replaces the old one, so a running TryCast keeps the one it began
                // with. The sort is stable: equal orders stay as registered.
                m_dicCastObject[made] = [.. m_dicCastObject.GetValueOrDefault(made, []).Append(cast).OrderBy(c => c.Order)];
            }
    }

    private static CastFunc Wrap(MethodInfo operation, int arguments)
    {
        var call = MethodInvoker.Create(operation);
        return arguments switch
        {
            1 => (object value, object? owner, out object? result) => (result = call.Invoke(null, value)) != null,
            2 => (object value, object? owner, out object? result) => (result = call.Invoke(null, value, owner)) != null,
            3 => (object value, object? owner, out object? result) =>
            {
                // The invoker writes the out argument back into this array, so it is read only
                // after the call.
                object?[] all = [value, owner, null];
                var can = (bool)call.Invoke(null, all.AsSpan())!;
                result = all[2];
                return can;
            },
            _ => throw new InvalidOperationException($"{operation.DeclaringType!.Name}.{operation.Name} has too many arguments for a converter."),
        };
    }
}
