using System.Xml;
using System.Xml.Linq;

namespace Highmarch.Client;

/// <summary>
/// Builds the objects that a layout file names. An element is an object, its attributes are members, its children are added
/// to it; "Grid.Col" on a child tells the grid's AddItem an argument, and an element with a dot leads to a member's own members.
/// </summary>
public static class XAMLResReader
{
    private static readonly XmlReaderSettings Plain = new() { IgnoreWhitespace = true, DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null };
    private static readonly Dictionary<string, object> NoProperties = [];

    /// <summary>The root object; none of an empty file. What is wrong is thrown, with the line in <see cref="LineOf"/>.</summary>
    /// <param name="initProperty">Named values that the root gets first: "@ThisMenu" is the screen that owns the layout.</param>
    public static object? ReadFile(Stream stream, IReadOnlyDictionary<string, object>? initProperty = null)
    {
        using var text = new StreamReader(stream);
        if (text.Peek() < 0) return null;
        using var reader = XmlReader.Create(text, Plain);
        var document = XDocument.Load(reader, LoadOptions.SetLineInfo);
        if (document.Declaration != null) throw Unknown("xml");
        return document.FirstNode is not { } first ? null : Read(first, null, null, initProperty);
    }

    /// <summary>The line of a file at which reading it failed; 0 when that is not known.</summary>
    public static int LineOf(Exception e) => e is XmlException xml ? xml.LineNumber : e.Data[nameof(LineOf)] as int? ?? 0;

    private static object Read(XNode node, object? parent, string? parentName, IReadOnlyDictionary<string, object>? initProperty)
    {
        if (node is not XElement element) throw Unknown(NameOf(node));
        try
        {
            var name = element.Name.NamespaceName + NameOf(element);
            var info = ObjectFactory.FindFrameLayoutInfo(name);
            var made = info.Create();
            if (made is ModifyPropertysContains container)
                foreach (var (key, value) in initProperty ?? NoProperties) container.SetValue(key, value);
            var (members, arguments) = Attributes(element, info, parentName);
            // First into the tree: converters and named values look upwards through it.
            if (parent != null) Attach(parent, made, arguments);
            foreach (var (set, text) in members) set(made, text);
            ReadChildren(element, made);
            return made;
        }
        catch (Exception e) when (Mark(e, element))
        {
            throw;
        }
    }

    private static void ReadChildren(XElement element, object made)
    {
        foreach (var child in element.Nodes())
            if (child is XElement member && NameOf(member).Contains('.')) ReadMember(made, NameOf(element), member);
            else if (child is not XComment) Read(child, made, NameOf(element), null);
    }

    private static (List<(FrameLayoutInfo.HandleSetValue Set, string Text)> Members, Dictionary<string, string> Arguments) Attributes(
        XElement element, FrameLayoutInfo info, string? parentName)
    {
        List<(FrameLayoutInfo.HandleSetValue, string)> members = [];
        Dictionary<string, string> arguments = [];
        foreach (var attribute in element.Attributes())
        {
            var name = NameOf(element, attribute.Name);
            if (!name.Contains('.')) members.Add((info.AccessSetValueHandle(name), attribute.Value));
            else if (name.Split('.') is [var owner, var argument] && owner == parentName) arguments.Add(argument, attribute.Value);
            else throw new ArgumentException("Invalid Argument format:" + name);
        }
        return (members, arguments);
    }

    private static void Attach(object parent, object child, Dictionary<string, string> named)
    {
        foreach (var operation in ObjectFactory.FindInfoFromType(parent.GetType()).AddItems)
        {
            if (operation.Bind(child, named) is not { } arguments) continue;
            operation.Invoke(parent, arguments);
            return;
        }
        throw new MissingMethodException("Search Method: AddItem Lost");
    }

    private static void ReadMember(object owner, string ownerName, XElement element)
    {
        try
        {
            var path = NameOf(element).Split('.');
            if (path[0] != ownerName) throw new InvalidDataException("Invalid Type:" + ownerName);
            var at = owner;
            foreach (var part in path.Skip(1))
                if (Engine.MemberTable.Of(at.GetType()).Find(part) is { CanRead: true } member && member.Name == part)
                    at = member.Get(at) ?? throw new InvalidDataException($"{NameOf(element)} holds nothing.");
            var info = ObjectFactory.FindInfoFromType(at.GetType());
            foreach (var attribute in element.Attributes()) info.AccessSetValueHandle(NameOf(element, attribute.Name))(at, attribute.Value);
            foreach (var child in element.Nodes())
                if (child is not XComment) Read(child, at, NameOf(element), null);
        }
        catch (Exception e) when (Mark(e, element))
        {
            throw;
        }
    }

    /// <summary>Notes the innermost line; it catches nothing.</summary>
    private static bool Mark(Exception e, XElement element)
    {
        if (!e.Data.Contains(nameof(LineOf))) e.Data[nameof(LineOf)] = ((IXmlLineInfo)element).LineNumber;
        return false;
    }

    private static NotImplementedException Unknown(string name) => new("Not found data type: " + name);

    private static string NameOf(XNode node) => node switch
    {
        XElement element => NameOf(element, element.Name),
        XCData => "#cdata-section",
        XText => "#text",
        XComment => "#comment",
        _ => node.NodeType.ToString(),
    };

    /// <summary>A name as it is written in the file, with its prefix.</summary>
    private static string NameOf(XElement scope, XName name) =>
        scope.GetPrefixOfNamespace(name.Namespace) is { Length: > 0 } prefix ? prefix + ":" + name.LocalName : name.LocalName;
}
