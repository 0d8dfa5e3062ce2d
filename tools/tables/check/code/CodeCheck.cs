using System.Collections.Concurrent;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Highmarch.Tables;

/// <summary>What the compiler doesn't see: each name in a text is held against the files that define it, and no line is too long to be read.</summary>
public static class CodeCheck
{
    /// <summary>Everything that is wrong below a checkout's src folder, each as "file:line: what".</summary>
    public static List<string> Problems(string checkout)
    {
        var menus = new MenuNames(Path.Combine(checkout, "content"));
        var tables = new ScreenTables(menus);
        ICodeRule[] rules = [menus, new TextKeys(Path.Combine(checkout, "content")), new Notices(), new Transitions()];
        var schema = new TreeSchema(checkout);
        var found = new ConcurrentBag<(string Path, int Line, string What)>();
        var sources = Sources(Path.Combine(checkout, "src")).AsParallel()
            .Select(static path => (Path: path, Root: CSharpSyntaxTree.ParseText(File.ReadAllText(path), new(LanguageVersion.Latest, DocumentationMode.None)).GetRoot())).ToList();
        var paths = new TreePaths(schema, sources.Select(static source => source.Root));
        Parallel.ForEach(sources, source =>
        {
            var (path, root) = source;
            foreach (var text in WrittenText.In(root))
                foreach (var rule in rules)
                    if (rule.Problem(text) is { } problem) Tell(text.At, problem);
            foreach (var (at, problem) in paths.Problems(root).Concat(tables.Problems(root))) Tell(at, problem);

            foreach (var line in LongLines.In(root)) found.Add((path, line, "the line is longer than 180 letters: break it where the thought breaks."));

            void Tell(SyntaxNode at, string problem) => found.Add((path, at.GetLocation().GetLineSpan().StartLinePosition.Line + 1, problem));
        });
        return [.. found.Order().Select(problem => $"{problem.Path}:{problem.Line}: {problem.What}"), .. schema.Faults];
    }

    static IEnumerable<string> Sources(string folder) => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
        .Where(path => !Path.GetRelativePath(folder, path).Split(Path.DirectorySeparatorChar).Any(static part => part is "obj" or "bin"));
}

/// <summary>Knows what the texts of one kind may be. Files are read side by side, so a rule keeps nothing of what it has seen.</summary>
public interface ICodeRule
{
    string? Problem(WrittenText text);
}
