using System.Collections.Concurrent;
using Highmarch.Engine;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Highmarch.Tables;

/// <summary>Names that the compiler doesn't see: each one that stands in the code is held against the files that define it.</summary>
public static class CodeCheck
{
    /// <summary>Everything that is wrong below a checkout's src folder, each as "file:line: what".</summary>
    public static List<string> Problems(string checkout)
    {
        var notBuilt = new NotBuilt(Path.Combine(checkout, NotBuilt.File));
        ICodeRule[] rules = [new MenuNames(Path.Combine(checkout, "content"), notBuilt), new TextKeys(Path.Combine(checkout, "content"), notBuilt), new Notices()];
        var found = new ConcurrentBag<(string Path, int Line, string What)>();
        Parallel.ForEach(Sources(Path.Combine(checkout, "src")), path =>
        {
            var tree = CSharpSyntaxTree.ParseText(File.ReadAllText(path), new(LanguageVersion.Latest, DocumentationMode.None));
            foreach (var text in WrittenText.In(tree.GetRoot()))
                foreach (var rule in rules)
                    if (rule.Problem(text) is { } problem) found.Add((path, text.At.GetLocation().GetLineSpan().StartLinePosition.Line + 1, problem));
        });
        return [.. found.Order().Select(problem => $"{problem.Path}:{problem.Line}: {problem.What}"), .. notBuilt.Problems()];
    }

    static IEnumerable<string> Sources(string folder) => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
        .Where(path => !Path.GetRelativePath(folder, path).Split(Path.DirectorySeparatorChar).Any(static part => part is "obj" or "bin"));
}

/// <summary>Knows what the texts of one kind may be. Files are read side by side, so a rule keeps nothing of what it has seen.</summary>
public interface ICodeRule
{
    string? Problem(WrittenText text);
}
