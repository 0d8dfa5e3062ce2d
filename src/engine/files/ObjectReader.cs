using System.Xml;
using System.Xml.Linq;

namespace Highmarch.Engine;

/// <summary>Builds the objects of one file, and notes all that is wrong on the way.</summary>
internal sealed partial class ObjectReader(ObjectFiles files, List<FileFault> faults)
{
    readonly Stack<string> open = new();   // files that stand on each other
    /// <summary>PERF: screens use the same rows and buttons again and again.</summary>
    readonly Dictionary<string, XElement?> used = [];
    SceneObject top = null!;

    public void Fault(FileFault fault)
    {
        if (!faults.Contains(fault)) faults.Add(fault);   // a base style is read for each that stands on it
    }

    public void Fault(XElement at, string text) =>
        Fault(new(at.Document?.Annotation<string>() ?? "", ((IXmlLineInfo)at).LineNumber, text));

    /// <summary>Fills an object that lies outside of the tree.</summary>
    public void ReadFile(string name, SceneObject into)
    {
        top = into;
        open.Push(name);
        if (files.Parse(name, this) is { } root)
        {
            Root(root, top);
            Link();
        }
        open.Pop();
    }

    /// <summary>A file holds an object, or one component on an object of its name.</summary>
    void Root(XElement root, SceneObject it)
    {
        if (root.Name.LocalName == "object") Object(root, it);
        else Part(root, it);
    }

    /// <summary>The root element of the file that an element starts from; null without one.</summary>
    XElement? Used(XElement e)
    {
        if (e.Attribute("use")?.Value is not { } name) return null;
        if (!files.Has(name)) Fault(e, $"there is no file \"{name}\" to use.{NearNames.Hint(name, files.Names)}");
        else if (open.Contains(name)) Fault(e, $"the file \"{name}\" uses itself.");
        else return used.TryGetValue(name, out var known) ? known : used[name] = files.Parse(name, this);
        return null;
    }

    void Object(XElement e, SceneObject it)
    {
        if (Used(e) is { } below)
        {
            open.Push(e.Attribute("use")!.Value);
            Root(below, it);
            open.Pop();
        }
        foreach (var attribute in e.Attributes()) ObjectValue(it, attribute, e);
        foreach (var child in e.Elements())
            if (child.Name.LocalName == "object") Child(child, it);
            else Part(child, it);
    }

    /// <summary>Whether the element changes what is there already: it stands, at any depth, in one that starts from another file.</summary>
    static bool Overrides(XElement e) => e.Ancestors().Any(above => above.Attribute("use") != null);

    void Child(XElement e, SceneObject parent)
    {
        var name = e.Attribute("name")?.Value ?? e.Attribute("use")?.Value.Split('/')[^1] ?? "";
        var there = !Overrides(e) ? null : parent.Children.FirstOrDefault(c => c.Name == name);
        if (there == null)
        {
            there = new(files.Stage, name);
            there.Join(parent);
        }
        Object(e, there);
    }

    void ObjectValue(SceneObject it, XAttribute attribute, XElement e)
    {
        var (name, text) = (attribute.Name.LocalName, attribute.Value);
        try
        {
            switch (name)
            {
                case "name": it.Name = text; break;
                case "use": break;
                case "at": it.LocalPosition = Value<System.Numerics.Vector3>(text); break;
                case "turn": it.LocalAngles = Value<System.Numerics.Vector3>(text); break;
                case "scale": it.LocalScale = Value<System.Numerics.Vector3>(text); break;
                case "active": it.Active = Value<bool>(text); break;
                case "alpha": it.Alpha = Value<float>(text); break;
                case "layer": it.Layers = 1u << Math.Clamp(Value<int>(text), 0, 31); break;
                default:
                    Fault(e, $"an object has no \"{name}\".{NearNames.Hint(name, ["name", "use", "at", "turn", "scale", "active", "alpha", "layer"])}");
                    break;
            }
        }
        catch (FormatException why)
        {
            Fault(e, $"{name}: {why.Message}");
        }
    }

    T Value<T>(string text) => (T)files.Values.Read(text, typeof(T))!;

    /// <summary>A component on an object, named by its class.</summary>
    void Part(XElement e, SceneObject it)
    {
        var type = files.Classes.Find(e.Name.LocalName);
        if (type == null || !typeof(Component).IsAssignableFrom(type))
            Fault(e, $"there is no component \"{e.Name.LocalName}\".{NearNames.Hint(e.Name.LocalName, files.Classes.Components)}");
        else if (Overrides(e) && it.Components.FirstOrDefault(c => c.GetType() == type) is { } there) Members(e, there, it);
        else if (Make(type, e) is Component made)
        {
            it.Put(made);
            Members(e, made, it);
        }
    }

    object? Make(Type type, XElement e)
    {
        try
        {
            return Activator.CreateInstance(type);
        }
        catch (Exception why)
        {
            Fault(e, $"{type.Name} cannot be made: {(why.InnerException ?? why).Message}");
            return null;
        }
    }
}
