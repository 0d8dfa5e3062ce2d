/*
 * Copies a tree in two passes, so that references may point anywhere in it, even forwards or in
 * circles. Tree first makes every object with bare components and notes each pair in the shared
 * table of copies. Run then lets the CopyPlan of each type fill the waiting pairs, with Value
 * translating what they hold. A Copier serves one Run for a tree: the table is never emptied, and
 * adding the same original again throws.
 */
using System.Collections;
using System.Reflection;

namespace Highmarch.Engine;

/// <summary>Copies one tree of objects: references into the tree lead to the copies, others stay.</summary>
internal sealed class Copier
{
    /// <summary>
    /// Compared by reference, so two equal but separate originals keep separate copies.
    /// </summary>
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    readonly List<(object From, object To)> waiting = [];

    public SceneObject Run(SceneObject from)
    {
        var top = Tree(from);
        // By index, since a foreach would throw once Plan adds to the list. It ends because Value
        // looks in the table first and so plans no object twice.
        for (var i = 0; i < waiting.Count; i++)   // values may bring more
        {
            var (old, made) = waiting[i];
            CopyPlan.Of(old.GetType()).Run(old, made, this);
        }
        return top;
    }

    SceneObject Tree(SceneObject from)
    {
        var made = new SceneObject(from.Stage, from.Name)
        {
            Active = from.Active,
            Layers = from.Layers,
            Alpha = from.Alpha,
            LocalPosition = from.LocalPosition,
            LocalRotation = from.LocalRotation,
            LocalScale = from.LocalScale,
        };
        copies.Add(from, made);
        foreach (var component in from.Components) Plan(component, made.Add(component.GetType()));
        foreach (var child in from.Walk()) Tree(child).Join(made);
        return made;
    }

    object Plan(object from, object made)
    {
        copies.Add(from, made);
        waiting.Add((from, made));
        return made;
    }

    /// <summary>
    /// The table comes first: what two fields share stays shared in the copy. The order of the
    /// cases matters, and the last one shares the rest, such as objects outside the tree or arrays
    /// of several dimensions. Delegates become null.
    /// </summary>
    public object? Value(object? value)
    {
        if (value == null || CopyPlan.IsPlain(value.GetType())) return value;
        if (copies.TryGetValue(value, out var copy)) return copy;
        return value switch
        {
            GuiStyle style => copies[value] = style.Copy(),
            GuiContent content => copies[value] = new GuiContent(content.Text, content.Picture, content.Tip),
            Component { Hangs: false } or ICopied => Plan(value, Activator.CreateInstance(value.GetType())!),
            Array { Rank: 1 } array => Elements(array),
            IEnumerable many when IsCollection(value.GetType()) => Collection(many),
            ValueType => Parts(value),
            Delegate => null,
            _ => value,
        };
    }

    Array Elements(Array from)
    {
        var made = (Array)from.Clone();
        // Noted before its elements are translated, so an array that contains itself finds its
        // copy.
        copies[from] = made;
        if (!CopyPlan.IsPlain(made.GetType().GetElementType()!))
            for (var i = 0; i < made.Length; i++) made.SetValue(Value(made.GetValue(i)), i);
        return made;
    }

    /// <summary>The library's own collections; a class of the game that happens to be one is shared like any other.</summary>
    static bool IsCollection(Type type) => type.IsGenericType && type.Namespace == "System.Collections.Generic";

    object Collection(IEnumerable from)
    {
        var type = from.GetType();
        if (from is IDictionary table)
        {
            var made = (IDictionary)Activator.CreateInstance(type)!;
            copies[from] = made;
            foreach (DictionaryEntry entry in table) made.Add(Value(entry.Key)!, Value(entry.Value));
            return made;
        }
        var elements = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(type.GetGenericArguments()[0]))!;
        // Pushed 1, 2, 3, a stack lists 3, 2, 1; reversed and pushed again, 3 is back on top.
        var stack = type.GetGenericTypeDefinition() == typeof(Stack<>);   // tells its newest first, and is filled oldest first
        foreach (var element in stack ? from.Cast<object?>().Reverse() : from) elements.Add(Value(element));
        // Other collections than lists are built by their constructor that takes a sequence.
        return copies[from] = type == elements.GetType() ? elements : Activator.CreateInstance(type, elements)!;
    }

    object Parts(object value)
    {
        // SetValue writes into the box itself. Without a fresh one, a struct held as an object
        // would change in the original too.
        value = System.Runtime.CompilerServices.RuntimeHelpers.GetObjectValue(value);
        foreach (var field in value.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (!CopyPlan.IsPlain(field.FieldType)) field.SetValue(value, Value(field.GetValue(value)));
        return value;
    }
}
