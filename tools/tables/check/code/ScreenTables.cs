using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Highmarch.Tables;

/// <summary>What a screen is opened with stands in a record: a key that only two files know would read as nothing without a word.</summary>
public sealed class ScreenTables(MenuNames menus)
{
    static readonly HashSet<string> Tables = ["Hashtable", "HashObject", "Dictionary"], Calls = ["PushMenu", "SwitchMenu"];

    public IEnumerable<(SyntaxNode At, string What)> Problems(SyntaxNode root)
    {
        foreach (var call in root.DescendantNodes().OfType<InvocationExpressionSyntax>())
            if (Opens(call) && call.ArgumentList.Arguments.Any(static argument => IsWritten(argument.Expression)))
                yield return (call, "a screen is opened with a table that is written here: give it a record.");
    }

    /// <summary>Many screens open by another hand that takes their name. A layout's file bears it, too.</summary>
    bool Opens(InvocationExpressionSyntax call) => Calls.Contains(NameOf(call.Expression))
        || NameOf(call.Expression) != "LoadUILayout"
            && call.ArgumentList.Arguments is [{ Expression: LiteralExpressionSyntax { RawKind: (int)SyntaxKind.StringLiteralExpression } first }, ..]
            && menus.Knows(first.Token.ValueText);

    static string NameOf(SyntaxNode? name) => name switch
    {
        MemberAccessExpressionSyntax member => member.Name.Identifier.ValueText,
        MemberBindingExpressionSyntax member => member.Name.Identifier.ValueText,
        QualifiedNameSyntax whole => whole.Right.Identifier.ValueText,
        NullableTypeSyntax maybe => NameOf(maybe.ElementType),
        SimpleNameSyntax simple => simple.Identifier.ValueText,
        _ => "",
    };

    /// <param name="type">As what the value was declared, where it stands in a variable or member.</param>
    static bool IsWritten(ExpressionSyntax? value, TypeSyntax? type = null) => value switch
    {
        // An empty one stands for a server that has told nothing.
        BaseObjectCreationExpressionSyntax made => Tables.Contains(NameOf((made as ObjectCreationExpressionSyntax)?.Type ?? type))
            && (made.Initializer != null || made.ArgumentList?.Arguments.Count > 0),
        ConditionalExpressionSyntax choice => IsWritten(choice.WhenTrue, type) || IsWritten(choice.WhenFalse, type),
        BinaryExpressionSyntax { RawKind: (int)SyntaxKind.CoalesceExpression } choice => IsWritten(choice.Left, type) || IsWritten(choice.Right, type),
        CastExpressionSyntax cast => IsWritten(cast.Expression, type),
        ParenthesizedExpressionSyntax inner => IsWritten(inner.Expression, type),
        IdentifierNameSyntax name when type == null => Declared(name) is var (told, declared) && IsWritten(told, declared),
        InvocationExpressionSyntax { Expression: IdentifierNameSyntax name } when type == null => Declared(name) is var (told, declared) && IsWritten(told, declared),
        _ => false,
    };

    /// <summary>The value of a variable, property or method of the same file; the nearest counts.</summary>
    static (ExpressionSyntax? Value, TypeSyntax? Type) Declared(IdentifierNameSyntax name)
    {
        foreach (var scope in name.Ancestors().OfType<MemberDeclarationSyntax>())
            foreach (var node in scope.DescendantNodes())
                switch (node)
                {
                    case VariableDeclaratorSyntax { Initializer: { } start, Parent: VariableDeclarationSyntax all } made when Is(made.Identifier): return (start.Value, all.Type);
                    case PropertyDeclarationSyntax { ExpressionBody: { } body } made when Is(made.Identifier): return (body.Expression, made.Type);
                    case MethodDeclarationSyntax { ExpressionBody: { } body } made when Is(made.Identifier): return (body.Expression, made.ReturnType);
                }
        return default;

        bool Is(SyntaxToken identifier) => identifier.ValueText == name.Identifier.ValueText;
    }
}
