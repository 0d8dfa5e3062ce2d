using System.Xml;
using System.Xml.Linq;

namespace Highmarch.Engine;

/// <summary>
/// The files below content/objects: screens, list rows, scene objects, whole scenes. What is wrong in one is logged and left
/// out, so that its screen still opens; <see cref="Check"/> tells all of it at once.
/// </summary>
public sealed class ObjectFiles(Stage stage)
{
    const string Folder = "Prefabs/", Styles = "styles";

    readonly Dictionary<string, SceneObject> templates = new(StringComparer.OrdinalIgnoreCase);
    StyleSheet? styles;

    /// <summary>The classes that files can name. The game registers its assemblies here.</summary>
    public ClassNames Classes { get; } = new();
    /// <summary>How texts become values; the game adds its own types.</summary>
    public ValueReader Values { get; } = new();
    /// <summary>Files that take the place of built-in ones, by the same names: the game sets it.</summary>
    public Func<string, Stream?> Newer { get; set; } = static _ => null;
    internal Stage Stage => stage;

    /// <summary>The names of all files, without those of styles.</summary>
    public IEnumerable<string> Names => stage.Services.Files.ContentNames(Folder).Select(n => n[Folder.Length..]).Where(n => !IsStyles(n));

    static bool IsStyles(string name) => name == Styles || name.StartsWith(Styles + "/", StringComparison.Ordinal);

    public bool Has(string name)
    {
        if (stage.Services.Files.Content(Folder + name) != null) return true;
        using var newer = Newer(name);
        return newer != null;
    }

    /// <summary>
    /// The object of a file, read once and kept: copy it. It is in no scene, and its components wait. Null where there is no such file.
    /// </summary>
    public SceneObject? Template(string name)
    {
        if (templates.TryGetValue(name, out var known) && known.Alive) return known;
        if (!Has(name)) return null;
        using var step = FrameLog.Begin("reads the object", name);
        // Kept before it is read: files may refer to each other.
        var made = templates[name] = Empty(name);
        Tell(Read(name, made));
        return made;
    }

    /// <summary>A copy of the file's object below a parent or at the top, with its hooks run; null where there is no such file.</summary>
    public SceneObject? Make(string name, SceneObject? parent = null) => Template(name)?.Copy(parent);

    /// <summary>All that is wrong in a file and in those that it uses.</summary>
    public IReadOnlyList<FileFault> Check(string name)
    {
        if (Has(name)) return Read(name, Empty(name));
        return [new(Shown(name), 0, $"there is no such file.{NearNames.Hint(name, Names)}")];
    }

    /// <summary>All that is wrong in the files of styles.</summary>
    public IReadOnlyList<FileFault> CheckStyles()
    {
        var faults = new List<FileFault>();
        var reader = new ObjectReader(this, faults);
        ReadStyles(reader).Check(reader);
        return faults;
    }

    /// <summary>An object outside of the tree, named like its file.</summary>
    internal SceneObject Empty(string name) => new(stage, name[(name.LastIndexOf('/') + 1)..]);

    internal List<FileFault> Read(string name, SceneObject into)
    {
        var faults = new List<FileFault>();
        new ObjectReader(this, faults).ReadFile(name, into);
        return faults;
    }

    /// <summary>Forgets all that was read: the next use reads the files anew.</summary>
    public void Forget()
    {
        templates.Clear();
        styles = null;
    }

    /// <summary>An own copy of a style; several names with spaces between are put on in order. Null where there is none.</summary>
    public GuiStyle? Style(string names)
    {
        var faults = new List<FileFault>();
        var style = Style(names, new ObjectReader(this, faults));
        Tell(faults);
        return style;
    }

    public bool HasStyle(string name)
    {
        var faults = new List<FileFault>();
        styles ??= ReadStyles(new(this, faults));
        Tell(faults);
        return styles.Names.Contains(name);
    }

    internal GuiStyle? Style(string names, ObjectReader reader) => (styles ??= ReadStyles(reader)).Make(names, reader);

    internal IEnumerable<string> StyleNames => styles?.Names ?? [];

    StyleSheet ReadStyles(ObjectReader reader)
    {
        var sheet = new StyleSheet();
        foreach (var name in stage.Services.Files.ContentNames(Folder + Styles).Select(n => n[Folder.Length..]).Where(IsStyles))
            if (Parse(name, reader) is { } root) sheet.Add(root, reader.Fault);
        return sheet;
    }

    internal void Tell(List<FileFault> faults)
    {
        foreach (var fault in faults) stage.Services.Log.Write(LogKind.Error, fault.ToString());
    }

    internal static string Shown(string name) => $"objects/{name}.xml";

    /// <summary>The root element; null, with a fault, when the file is no XML.</summary>
    internal XElement? Parse(string name, ObjectReader reader)
    {
        using var step = FrameLog.Begin("reads the file", name);
        try
        {
            using var content = Newer(name) ?? File.OpenRead(stage.Services.Files.Content(Folder + name)!);
            var file = XDocument.Load(content, LoadOptions.SetLineInfo);
            file.AddAnnotation(Shown(name));
            return file.Root;
        }
        catch (XmlException e)
        {
            reader.Fault(new(Shown(name), e.LineNumber, e.Message));
        }
        catch (IOException e)
        {
            reader.Fault(new(Shown(name), 0, e.Message));
        }
        return null;
    }
}
