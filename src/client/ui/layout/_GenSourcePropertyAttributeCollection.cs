/*
 * Binds texts to layout values: Regist queues a type's marked static methods as hooks, and
 * FillSrcProperty offers them each text before it sets the text itself.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Highmarch.Client;

/// <summary>Gives texts to named values. Marked operations may bind a text their own way, to another value, say.</summary>
public static class _GenSourcePropertyAttributeCollection
{
    private delegate bool Hook(_ModifyPropertyBase property, ModifyPropertysContains? container, string? text);

    private static readonly ConcurrentQueue<Hook> gm_genMethods = new();

    public static void FillSrcProperty(_ModifyPropertyBase property, ModifyPropertysContains? container, string? text)
    {
        // Hooks run in queue order; the first to return true ends the search, so later ones never
        // see the text.
        foreach (var hook in gm_genMethods)
            if (hook(property, container, text)) return;
        property.SetValue(text);
    }

    internal static void Regist(Type type)
    {
        // CreateDelegate throws when a marked method does not fit Hook's signature.
        foreach (var operation in type.GetMethods(BindingFlags.Public | BindingFlags.Static))
            if (operation.IsDefined(typeof(GenSourcePropertyAttribute))) gm_genMethods.Enqueue(operation.CreateDelegate<Hook>());
    }
}
