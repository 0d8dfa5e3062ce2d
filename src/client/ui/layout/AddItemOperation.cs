using System.Reflection;

namespace Highmarch.Client;

/// <summary>One way in which a parent takes a child; a file gives the other arguments by their names.</summary>
internal sealed class AddItemOperation(MethodInfo method)
{
    private readonly MethodInvoker call = MethodInvoker.Create(method);
    private readonly ParameterInfo[] parameters = method.GetParameters();

    public void Invoke(object target, object?[] arguments) => call.Invoke(target, arguments.AsSpan());

    /// <summary>The arguments in order; none when the child or a text does not fit.</summary>
    public object?[]? Bind(object child, IReadOnlyDictionary<string, string> named)
    {
        if (parameters.Length != named.Count && parameters.Length != named.Count + 1) return null;
        var arguments = new object?[parameters.Length];
        var used = false;
        for (var i = 0; i < parameters.Length; i++)
        {
            object value = child;
            if (named.TryGetValue(parameters[i].Name!, out var text)) value = text;
            else if (used || parameters.Length != named.Count + 1) return null;
            else used = true;
            if (!ObjectFactory.TryCast(parameters[i].ParameterType, value, null, out arguments[i], out _)) return null;
        }
        return arguments;
    }
}
