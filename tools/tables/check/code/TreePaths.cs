/*
 * Finds the chains of keys in the code that start at the player's tree, and asks TreeSchema
 * whether their steps exist. The constructor needs the sources of the whole checkout first,
 * because it gathers from them the classes whose Seed already lies some steps deep. Problems then
 * walks one file: Path turns a chain into steps by calling itself on what each link stands on, and
 * the schema judges them. After construction the parts are only read, so CodeCheck can run
 * Problems on many files at once.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Highmarch.Tables;

/// <summary>Paths into the player's tree, which the code calls "seed" on both sides: a wrong one would read as 0 without a word.</summary>
public sealed class TreePaths
{
    /// <summary>
    /// Path treats Steps and Ends alike. A call by any other name breaks the chain, and the links
    /// after it are not held against the schema.
    /// </summary>
    static readonly HashSet<string> Steps = ["At", "Make"],
        Ends = ["Int", "Long", "Text", "Children", "Contains", "Remove", "Set", "Add"],
        Merges = ["Copy", "CopyValue", "CopyChildren", "Store"];

    readonly TreeSchema schema;
    /// <summary>Classes whose own "Seed" is a part of the whole one.</summary>
    readonly Dictionary<string, List<(string Name, bool IsWhole)>> parts = [];

    public TreePaths(TreeSchema schema, IEnumerable<SyntaxNode> sources)
    {
        this.schema = schema;
        // A body such as seed["city"] makes a bare Seed in that class mean the step "city". The
        // entry is kept under the bare class name, so other declarations of a partial class find
        // it too.
        foreach (var own in sources.SelectMany(static source => source.DescendantNodes()).OfType<PropertyDeclarationSyntax>())
            if (own is { Identifier.ValueText: "Seed", ExpressionBody.Expression: ElementAccessExpressionSyntax body, Parent: TypeDeclarationSyntax type }
                && Path(body) is { } path)
                parts[type.Identifier.ValueText] = path;
    }

    public IEnumerable<(SyntaxNode At, string What)> Problems(SyntaxNode root)
    {
        foreach (var node in root.DescendantNodes())
        {
            // These names stand in no chain, so each is asked for as a single step right below the
            // root.
            if (node is InvocationExpressionSyntax call)
                foreach (var part in Merged(call))
                    if (schema.Problem([(part.Token.ValueText, true)]) is { } missing) yield return (part, missing);
            // The schema says nothing when a step before the last is unknown, so each beginning of
            // the path is asked for in turn, the shortest first. In seed["a"]["b"]["c"] with "b"
            // unknown, the whole chain fails at length 2, but 2 steps were known before its last
            // link, so it stays silent; the link ["b"] had 1 before it and tells the problem.
            if (node is ElementAccessExpressionSyntax or ElementBindingExpressionSyntax or InvocationExpressionSyntax && Path((ExpressionSyntax)node) is { Count: > 0 } path)
                for (var length = 1; length <= path.Count; length++)
                    if (schema.Problem(path[..length]) is { } problem)
                    {
                        // An outer step is told by the part of the chain that takes it.
                        if (length > Known((ExpressionSyntax)node)) yield return (node, problem);
                        break;
                    }
        }
    }

    /// <summary>How many steps the chain has taken before this link.</summary>
    int Known(ExpressionSyntax link) => Path(Before(link)!)?.Count ?? 0;

    /// <summary>What a link of a chain stands on.</summary>
    static ExpressionSyntax? Before(ExpressionSyntax link) => link switch
    {
        ElementAccessExpressionSyntax access => access.Expression,
        InvocationExpressionSyntax { Expression: MemberAccessExpressionSyntax member } => member.Expression,
        ElementBindingExpressionSyntax or InvocationExpressionSyntax { Expression: MemberBindingExpressionSyntax } => Chain(link)?.Expression,
        _ => null,
    };

    /// <summary>The "?" that a binding hangs on.</summary>
    static ConditionalAccessExpressionSyntax? Chain(SyntaxNode link)
    {
        // In seed?["a"]?["b"] the link ["a"] is the left side of the inner "?", so the climb
        // passes that one and stops at the outer, which stands on seed. A link's own "?" is the
        // one that has it on the right.
        for (var (at, below) = (link.Parent, link); at != null; (at, below) = (at.Parent, at))
            if (at is ConditionalAccessExpressionSyntax chain && chain.WhenNotNull == below) return chain;
        return null;
    }

    /// <summary>The steps from the tree's root; null where the expression doesn't begin there.</summary>
    List<(string Name, bool IsWhole)>? Path(ExpressionSyntax expression)
    {
        switch (expression)
        {
            // This case must come before the next, which would take Seed for the root. The list
            // handed out is the one kept in parts; With builds a new one from it, and nothing may
            // change it in place.
            case IdentifierNameSyntax { Identifier.ValueText: "Seed" } own when own.FirstAncestorOrSelf<TypeDeclarationSyntax>() is { } type
                && parts.TryGetValue(type.Identifier.ValueText, out var part): return part;
            case IdentifierNameSyntax { Identifier.ValueText: "seed" or "Seed" }:
            case MemberAccessExpressionSyntax { Name.Identifier.ValueText: "Seed" }:
            case InvocationExpressionSyntax { Expression: MemberAccessExpressionSyntax { Name.Identifier.ValueText: "getSeed" }, ArgumentList.Arguments: [] }:
                // An empty path is the root itself, while null means that the expression is not
                // known to lead into the tree.
                return [];
            case PostfixUnaryExpressionSyntax sure: return Path(sure.Operand);
            case ParenthesizedExpressionSyntax inner: return Path(inner.Expression);
            case ElementAccessExpressionSyntax access: return With(access.Expression, access.ArgumentList.Arguments);
            case ElementBindingExpressionSyntax binding: return Chain(binding) is { } chain ? With(chain.Expression, binding.ArgumentList.Arguments) : null;
            // A plain call such as Copy("a") stands on nothing, fails this guard and ends as null.
            case InvocationExpressionSyntax call when Before(call) is { } before:
                var name = call.Expression is MemberAccessExpressionSyntax member
                    ? member.Name.Identifier.ValueText
                    : ((MemberBindingExpressionSyntax)call.Expression).Name.Identifier.ValueText;
                if (!Steps.Contains(name) && !Ends.Contains(name)) return null;
                // The realm's own Set and Add take the value first.
                var arguments = call.ArgumentList.Arguments;
                // Add("gold", 5) gives the step "gold". Add(5, "city", "gold") and Set(5, "city",
                // "gold") both give "city" and then "gold".
                var valueFirst = name == "Set"
                    || name == "Add" && arguments is [{ Expression: not LiteralExpressionSyntax { RawKind: (int)SyntaxKind.StringLiteralExpression } }, ..];
                return With(before, valueFirst ? arguments.Skip(1) : name == "Add" ? arguments.Take(1) : arguments);
            default: return null;
        }
    }

    /// <summary>News are merged part by part, and each part is named.</summary>
    static IEnumerable<LiteralExpressionSyntax> Merged(InvocationExpressionSyntax call) =>
        call.Expression is IdentifierNameSyntax { Identifier.ValueText: var name } && Merges.Contains(name)
        && call.FirstAncestorOrSelf<TypeDeclarationSyntax>()?.Identifier.ValueText == "UpdateSeed"
        ? call.ArgumentList.Arguments.Select(static argument => argument.Expression).OfType<LiteralExpressionSyntax>() : [];

    List<(string, bool)>? With(ExpressionSyntax before, IEnumerable<ArgumentSyntax> keys) =>
        Path(before) is { } path ? [.. path, .. keys.Select(static key => Key(key.Expression))] : null;

    /// <summary>
    /// "b" + id and $"b{id}" both give "b" as a mere beginning. A key of which nothing is written
    /// gives an empty beginning, which fits every child, so it fails only where the nodes reached
    /// so far have no children.
    /// </summary>
    static (string, bool) Key(ExpressionSyntax key) => key switch
    {
        LiteralExpressionSyntax literal => (literal.Token.ValueText, true),
        BinaryExpressionSyntax { RawKind: (int)SyntaxKind.AddExpression } sum => (Key(sum.Left).Item1, false),
        InterpolatedStringExpressionSyntax { Contents: [InterpolatedStringTextSyntax first, ..] } => (first.TextToken.ValueText, false),
        _ => ("", false),
    };
}
