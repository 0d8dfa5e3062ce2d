/*
 * Loads the objects and layouts of a content folder with the engine's own readers and lists what
 * is wrong in them. Problems starts a thread for Read, which sets up a stage on a NoMachine, has
 * the object files checked and passes each layout file to Layout. Layout reads it against the
 * overlay it belongs to, and Has looks up the members that it names.
 */
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Tables;

/// <summary>Screens, parts, scenes, styles and layouts, read as the game reads them.</summary>
public static class ObjectCheck
{
    public static List<string> Problems(string content)
    {
        List<string> found = [];
        // On a thread of its own: the caller may have a stage.
        var worker = new Thread(() => found = Read(content));
        worker.Start();
        // The worker sets found, so it may be read only after the join. An exception that leaves
        // Read does not arrive here: unhandled on a thread, it ends the process.
        worker.Join();
        return found;
    }

    static List<string> Read(string content)
    {
        var scratch = Directory.CreateTempSubdirectory("highmarch").FullName;
        try
        {
            using var machine = new NoMachine();
            using var painted = new PaintedPictures();
            var stage = Stage.Current = new() { Services = machine.Lend(new ContentFiles(content, scratch, scratch)) };
            ContentObjects.Prepare(stage, painted.Find);
            var objects = stage.Objects;
            var faults = objects
                .CheckStyles()
                .Concat(objects.Names.SelectMany(objects.Check))
                .Distinct()
                .Select(fault => $"{Path.Combine(content, fault.File)}:{fault.Line}: {fault.Text}");
            // The list is filled here, while machine, pictures and scratch folder still exist; a
            // lazy query would run after they are gone.
            return [.. faults, .. Directory.EnumerateFiles(Path.Combine(content, "layouts"), "*.xml").Order(StringComparer.Ordinal).SelectMany(path => Layout(path, objects))];
        }
        finally
        {
            Directory.Delete(scratch, true);
        }
    }

    /// <summary>A layout names parts and operations of the overlay with its name, or of the main one.</summary>
    static IEnumerable<string> Layout(string path, ObjectFiles objects)
    {
        var main = objects.Template("menu/MainChrome")?.Get<MainChrom>();
        // The strip over the map has a layout of its own.
        var name = Path.GetFileName(path).Split('.')[0];
        // "Bag.wide.xml" gives the name Bag: it takes the menu of the object menu/Bag, or the main
        // overlay if there is no such object. If the object is there but yields no menu, the
        // result is null and main is not tried.
        object? overlay = name switch
        {
            "CoordinateBar" => main?.coordinateBar,
            "BuffIcon" => main?.buffObj,
            _ => objects.Names.Contains("menu/" + name) ? objects.Template("menu/" + name)?.Get<WYXMenu>() : main
        };
        if (overlay == null) return [$"{path}:1: there is no overlay that it could lay out"];
        try
        {
            using var file = File.OpenRead(path);
            if (XAMLResReader.ReadFile(file, new Dictionary<string, object> { [UIMenu.ThisMenu] = overlay }) is not UIFrame root) return [$"{path}:1: it holds no frame"];
            var lines = File.ReadAllLines(path);
            // Filled within the try, so that exceptions on the way are caught below. The line
            // reported is the first that holds the quoted name, even if several agents share it.
            return [.. UIElementMgr.GetElements(root).OfType<AgentElement>().Where(agent => agent.RefName is { } part and not "null" && !Has(overlay.GetType(), part))
                .Select(agent =>
                    $"{path}:{Array.FindIndex(lines, line => line.Contains($"\"{agent.RefName}\"", StringComparison.Ordinal)) + 1}: the overlay has no {agent.RefName}")];
        }
        catch (Exception e)
        {
            return [$"{path}:{XAMLResReader.LineOf(e)}: {e.Message.ReplaceLineEndings(" ")}"];
        }
    }

    /// <summary>
    /// Only the piece before the first dot is checked: "bar.icon" needs a member bar. Comparing the
    /// name again rules out a looser match by Find.
    /// </summary>
    static bool Has(Type of, string name)
    {
        var first = name.Split('.')[0];
        return MemberTable.Of(of).Find(first)?.Name == first;
    }
}
