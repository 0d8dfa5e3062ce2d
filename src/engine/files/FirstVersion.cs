using System.Xml.Linq;

namespace Highmarch.Engine;

/// <summary>Writes the first version of a screen's file from its class: every widget it has, laid out in rows. It opens at once; then make it beautiful.</summary>
public static class FirstVersion
{
    const float Wide = 640, High = 960, Gap = 20;

    public static string Of(Type screen, ObjectFiles files)
    {
        var root = new XElement(screen.Name);
        if (HasRect(screen)) root.SetAttributeValue("rect", new RectF(0, 0, Wide, High).ToString());
        var place = new RectF(Gap, Gap, 0, 0);
        foreach (var member in MemberTable.Of(screen).All)
        {
            var type = ValueReader.ElementOf(member.Type) ?? member.Type;
            if (!member.CanWrite || !typeof(Component).IsAssignableFrom(type)) continue;
            var element = new XElement(member.Name);
            root.Add(element);
            var row = type == member.Type ? element : new XElement("item");
            if (row != element) element.Add(row);
            if (type.IsAbstract)
            {
                type = files.Classes.Components.Select(files.Classes.Find).FirstOrDefault(type.IsAssignableFrom) ?? type;
                row.SetAttributeValue("type", type.Name);
            }
            if (HasRect(type)) row.SetAttributeValue("rect", Next(ref place, SizeFor(type)).ToString());
            if (StyleFor(type, files) is { } style) row.SetAttributeValue("style", style);
        }
        return root.ToString().Replace(" />", "/>") + "\n";
    }

    static bool HasRect(Type type) => MemberTable.Of(type).Find("rect")?.Type == typeof(RectF);

    /// <summary>Side by side while there is room, then in the next row; at the bottom it begins again at the top.</summary>
    static RectF Next(ref RectF last, (float Width, float Height) size)
    {
        float x = last.Right + (last.Width > 0 ? Gap : 0), y = last.Y, row = last.Height;
        if (x + size.Width > Wide - Gap) (x, y, row) = (Gap, last.Bottom + Gap, 0);
        if (y + size.Height > High) y = Gap;
        last = new(x, y, size.Width, Math.Max(row, size.Height));
        return new(x, y, size.Width, size.Height);
    }

    static (float, float) SizeFor(Type type) =>
        Is(type, "List") || Is(type, "View") ? (600, 300) : Is(type, "Button") ? (190, 70) : Is(type, "Label") ? (290, 40) : (190, 60);

    static bool Is(Type? type, string name) => type != null && (type.Name.Contains(name, StringComparison.Ordinal) || Is(type.BaseType, name));

    /// <summary>The style named like the class or the nearest class below it.</summary>
    static string? StyleFor(Type type, ObjectFiles files)
    {
        if (!typeof(IStyled).IsAssignableFrom(type) && MemberTable.Of(type).Find("style")?.Type != typeof(GuiStyle)) return null;
        for (var at = type; at != null && at != typeof(Component); at = at.BaseType)
            if (files.HasStyle(at.Name.ToLowerInvariant())) return at.Name.ToLowerInvariant();
        return null;
    }
}
