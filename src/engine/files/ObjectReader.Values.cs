/*
 * Turns attribute texts into member values and joins references between objects. Set finds the
 * member and either reads its value at once or, for scene objects and components, notes it in
 * links. Link must run after the whole tree is built, as ReadFile does, because Target searches
 * that tree. Files that refer to each other can thus find the objects already made.
 */
using System.Collections;
using System.Xml.Linq;

namespace Highmarch.Engine;

internal sealed partial class ObjectReader
{
    readonly List<(Member Member, object Of, string Text, XElement At)> links = [];   // to objects that may come later in the file

    /// <summary>Sets a member from its text. "a.b" sets member b of what a holds.</summary>
    public void Set(object it, string name, string text, XElement e)
    {
        var dot = name.IndexOf('.');
        var table = MemberTable.Of(it.GetType());
        if (dot > 0)
        {
            if (table.Find(name[..dot]) is not { CanRead: true } outer) Unknown(it, name[..dot], table, e);
            else if (outer.Get(it) is not { } held) Fault(e, $"{outer} holds nothing that \"{name}\" could change.");
            else
            {
                // Each call takes off one step: "a.b.c" sets "b.c" on what a holds, which then
                // sets c on what b holds.
                Set(held, name[(dot + 1)..], text, e);
                // Reflection hands out a struct as a boxed copy, so the changed copy must be put
                // back or the change is lost.
                if (outer.Type.IsValueType) Give(outer, it, held, e);
            }
            return;
        }
        // A short way to write "normal.textColor". Object, table and name must change together,
        // for the lines below use all three.
        if (it is GuiStyle style && name == "textColor") (it, table, name) = (style.Normal, MemberTable.Of(typeof(StyleState)), "TextColor");
        if (table.Find(name) is not { CanWrite: true } member) Unknown(it, name, table, e);
        else if (member.Type == typeof(StyleState)) Set(member.Get(it)!, "Background", text, e);
        else if (IsObject(ValueReader.ElementOf(member.Type) ?? member.Type)) links.Add((member, it, text, e));
        else if (text.Length == 0 && !member.Type.IsValueType && member.Type != typeof(string)) Give(member, it, null, e);
        else if (Read(text, member.Type, e, member.ToString()) is { } value) Give(member, it, value, e);
    }

    void Unknown(object it, string name, MemberTable table, XElement e) =>
        Fault(e, $"{it.GetType().Name} has no \"{name}\".{NearNames.Hint(name, table.Settable)}");

    static bool IsObject(Type type) => type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type);

    /// <summary>The value of a text; null, with a fault, where it makes none.</summary>
    object? Read(string text, Type type, XElement e, string what)
    {
        try
        {
            if (type == typeof(ITexture)) return Picture(text);
            if (type == typeof(Material)) return new Material { Picture = Picture(text) };
            if (type == typeof(GuiStyle))
                return files.Style(text, this) ?? throw new FormatException($"there is no style \"{text}\".{NearNames.Hint(text, files.StyleNames)}");
            // Pictures come from the stage, so the list is put together here. One missing picture
            // throws, and the whole list becomes a fault.
            if (ValueReader.ElementOf(type) is { } element && element == typeof(ITexture))
                return ValueReader.Collect(ValueReader.Split(text, element).Select(Picture).ToList(), type, element);
            return files.Values.Read(text, type);
        }
        catch (FormatException why)
        {
            Fault(e, $"{what}: {why.Message}");
            return null;
        }
    }

    /// <summary>
    /// Throws instead of noting a fault, because Read catches it and adds the member's name.
    /// </summary>
    ITexture Picture(string name) => files.Stage.Pictures(name) ?? throw new FormatException($"there is no picture \"{name}\".");

    /// <summary>Joins references with what their paths lead to: an object of this file, else another file's object as a template.</summary>
    void Link()
    {
        foreach (var (member, of, text, at) in links)
        {
            if (ValueReader.ElementOf(member.Type) is not { } element)
            {
                // Empty text or a target that is not found leaves a single reference as it was. A
                // list is set in any case, without the paths that failed.
                if (text.Length > 0 && Target(text, member.Type, member, at) is { } one) Give(member, of, one, at);
                continue;
            }
            var all = new ArrayList();
            foreach (var path in ValueReader.Split(text, element))
                if (Target(path, element, member, at) is { } one) all.Add(one);
            Give(member, of, ValueReader.Collect(all, member.Type, element), at);
        }
        links.Clear();
    }

    object? Target(string path, Type type, Member member, XElement at)
    {
        // An object in this file wins over another file of the same name. The other file's object
        // is the kept template itself, not a copy.
        var found = path == "." ? top : top.Child(path) ?? files.Template(path);
        if (found == null)
        {
            Fault(at, $"{member}: there is neither an object \"{path}\" in this file nor such a file.{NearNames.Hint(path, Names(top).Concat(files.Names))}");
            return null;
        }
        if (type == typeof(SceneObject)) return found;
        // The first component that fits is taken, and a derived class fits too.
        foreach (var component in found.Components)
            if (type.IsInstanceOfType(component)) return component;
        Fault(at, $"{member}: the object \"{path}\" has no {type.Name}.");
        return null;
    }

    /// <summary>
    /// A name stands before those below it, and Hint keeps the first of equally near names, so the
    /// outer object is suggested.
    /// </summary>
    static IEnumerable<string> Names(SceneObject below) => below.Walk().SelectMany(c => Names(c).Prepend(c.Name));
}
