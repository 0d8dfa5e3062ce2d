/*
 * Fills components and plain objects from XML elements, with the later step overriding the
 * earlier: the used file, the style, the attributes, the child elements. Members drives this and
 * calls itself for the used file. Attributes go to Set; child elements go through Inner to
 * Element, which changes the value that is there or makes a new one and comes back to Members for
 * its contents. A failure is mostly noted as a fault and the reading goes on, so one pass can find
 * many.
 */
using System.Collections;
using System.Xml.Linq;

namespace Highmarch.Engine;

internal sealed partial class ObjectReader
{
    /// <summary>Fills an object from an element: first from the file that it starts from, then from what stands here.</summary>
    void Members(XElement e, object it, SceneObject home)
    {
        if (Used(e) is { } below)
        {
            // The name stays on the stack while the used root is read, for Used looks there to
            // find a file that leads back to itself. Each push needs its pop, or a later use of
            // the same file would count as a circle.
            open.Push(e.Attribute("use")!.Value);
            Members(below, it, home);
            open.Pop();
        }
        // A style comes first, for what stands beside it overrides it; its own parts change it before it is put on.
        if (e.Attributes().Any(a => a.Name.LocalName is "style" || a.Name.LocalName.StartsWith("style.", StringComparison.Ordinal))) Wear(it, e.Attribute("style")?.Value, e);
        foreach (var attribute in e.Attributes())
        {
            var name = attribute.Name.LocalName;
            if (name is "use" or "style" || name.StartsWith("style.", StringComparison.Ordinal)) continue;
            // A type equal to the object's own class name only tells the class; any other text
            // goes on to Set as the value of a member. A name is set only where the class has a
            // string member for it, since Element also takes it as the name of a scene object.
            if (name == "type" && attribute.Value == it.GetType().Name || name == "name" && MemberTable.Of(it.GetType()).Find(name)?.Type != typeof(string)) continue;
            Set(it, name, attribute.Value, e);
        }
        foreach (var child in e.Elements()) Inner(child, it, home);
    }

    /// <summary>Gives a widget its style. Without a named one, what stands in the element makes a style.</summary>
    void Wear(object it, string? names, XElement e)
    {
        // Without names this is a fresh style and not null, so the branch below runs only when
        // names were given.
        var style = names == null ? new() : files.Style(names, this);
        if (style == null)
        {
            var missing = names!.Split(' ').First(n => !files.StyleNames.Contains(n));
            Fault(e, $"there is no style \"{missing}\".{NearNames.Hint(missing, files.StyleNames)}");
            return;
        }
        // The prefix has six letters: "style.textColor" sets "textColor" on the style. This must
        // come before the style is handed over, so that the widget gets it finished.
        foreach (var part in e.Attributes())
            if (part.Name.LocalName.StartsWith("style.", StringComparison.Ordinal)) Set(style, part.Name.LocalName[6..], part.Value, e);
        if (it is IStyled styled) styled.Wear(style);
        else if (MemberTable.Of(it.GetType()).Find("style") is { } member && member.Type == typeof(GuiStyle)) member.Set(it, style);
        else Fault(e, $"{it.GetType().Name} takes no style.");
    }

    /// <summary>An element inside a component: its member of that name, or another component or object with it.</summary>
    void Inner(XElement e, object it, SceneObject home)
    {
        var name = e.Name.LocalName;
        var table = MemberTable.Of(it.GetType());
        // A member that can be read but not set counts only while it holds something, which can
        // then be changed in its place. Otherwise the name is tried as an object or a component.
        if (table.Find(name) is { } member && (member.CanWrite || member.CanRead && member.Get(it) != null))
        {
            var there = member.CanRead ? member.Get(it) : null;
            // Compared by reference: an instance of a class that was changed in its place comes
            // back as itself and is not set again. That lets a member without a setter be filled.
            if (Element(e, member.Type, there, member.Name, home, $"{member}") is { } value && value != there) Give(member, it, value, e);
        }
        else if (name == "object") Child(e, home);
        else if (files.Classes.Find(name) is { } type && typeof(Component).IsAssignableFrom(type)) Part(e, home);
        else Fault(e, $"{it.GetType().Name} has no \"{name}\".{NearNames.Hint(name, table.Settable)}");
    }

    void Give(Member member, object it, object? value, XElement e)
    {
        // The refusal is thrown inside the try so that it ends as a fault like any other.
        // Reflection wraps what a property's setter throws, so the inner exception has the message
        // that helps.
        try
        {
            if (!member.CanWrite) throw new InvalidOperationException("it cannot be set");
            member.Set(it, value);
        }
        catch (Exception why)
        {
            Fault(e, $"{member} took no value: {(why.InnerException ?? why).Message}");
        }
    }

    /// <summary>The value that an element stands for; what is there already, from a used file, is changed in its place.</summary>
    object? Element(XElement e, Type declared, object? there, string name, SceneObject home, string what)
    {
        name = e.Attribute("name")?.Value ?? name;
        if (declared == typeof(SceneObject))
        {
            // Only a new object joins home, and it does so before its contents are read. One that
            // is there already keeps its place and is changed.
            var child = there as SceneObject ?? new(files.Stage, name);
            if (there == null) child.Join(home);
            Object(e, child);
            return child;
        }
        if (ValueReader.ElementOf(declared) is { } element) return Items(e, declared, element, name, home, what);
        // Bare text such as <width>12</width> is read as one value; an attribute or a child
        // element makes it something to be filled member by member.
        if (!e.HasElements && !e.HasAttributes && files.Values.Knows(declared)) return Read(e.Value.Trim(), declared, e, what);
        if (TypeOf(e, declared, what) is not { } type) return null;
        if (typeof(Component).IsAssignableFrom(type))
        {
            // The old component is changed only if its class is exactly the wanted one; a derived
            // class does not count. Otherwise a new component is made on a new object below home.
            if (there is Component { Hangs: true } old && old.GetType() == type)
            {
                Members(e, old, old.Object);
                return old;
            }
            if (Make(type, e) is not Component made) return null;
            var child = new SceneObject(files.Stage, name);
            child.Join(home);
            child.Put(made);
            // The child is now the home, so objects and components that stand deeper in the
            // element land on it and not on the outer object.
            Members(e, made, child);
            return made;
        }
        var value = there != null && there.GetType() == type ? there : Make(type, e);
        if (value != null) Members(e, value, home);
        return value;
    }

    /// <summary>The class to make: told by "type", by the used file, or as declared.</summary>
    Type? TypeOf(XElement e, Type declared, string what)
    {
        var named = e.Attribute("type")?.Value;
        var found = named == null ? null : files.Classes.Find(named);
        if (named != null && found == null && MemberTable.Of(declared).Find("type") != null) named = null;   // a member of that name
        // Without a type of its own, the element takes the class from the root of the used file: a
        // root <Button> makes a Button even where the member is declared as Component. A root
        // "object" names no class, so the declared one stays.
        if (named == null && e.Attribute("use") != null && Used(e) is { } below && below.Name.LocalName != "object")
            found = files.Classes.Find(named = below.Name.LocalName);
        if (named == null)
        {
            if (!declared.IsAbstract && !declared.IsInterface) return declared;
            Fault(e, $"{what} is a {declared.Name}: tell its class with type=\"…\".");
        }
        else if (found == null) Fault(e, $"there is no class \"{named}\".{NearNames.Hint(named, files.Classes.Names)}");
        else if (!declared.IsAssignableFrom(found)) Fault(e, $"{what} holds a {declared.Name}, and \"{named}\" is none.");
        else return found;
        return null;
    }

    object? Items(XElement e, Type declared, Type element, string name, SceneObject home, string what)
    {
        // The list is built anew and does not take over items from a used file. Names count the
        // values made so far: in "Rows" the items are called Rows0, Rows1, and one that fails
        // leaves its number to the next.
        var values = new ArrayList();
        foreach (var item in e.Elements())
        {
            if (item.Name.LocalName != "item")
            {
                Fault(item, $"{what} is a list: it holds <item/> elements, not \"{item.Name.LocalName}\".");
                continue;
            }
            var value = Element(item, element, null, name + values.Count, home, what);
            if (value != null) values.Add(value);
        }
        if (!e.HasElements && e.Value.Trim().Length > 0) return Read(e.Value.Trim(), declared, e, what);
        return ValueReader.Collect(values, declared, element);
    }
}
