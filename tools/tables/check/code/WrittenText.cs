using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Highmarch.Tables;

/// <summary>A text in the code, and what is done with it.</summary>
/// <param name="IsWhole">False for the beginning of a text that is put together while the game runs.</param>
public sealed record WrittenText(ExpressionSyntax At, string Value, bool IsWhole)
{
    public static IEnumerable<WrittenText> In(SyntaxNode root)
    {
        foreach (var node in root.DescendantNodes())
            if (node is LiteralExpressionSyntax literal && literal.IsKind(SyntaxKind.StringLiteralExpression))
            {
                var choice = Chosen(literal);
                var sum = choice.Parent as BinaryExpressionSyntax;
                if (sum?.IsKind(SyntaxKind.AddExpression) != true) yield return new(literal, literal.Token.ValueText, true);
                else if (sum.Left == choice) yield return new(literal, literal.Token.ValueText, false);
            }
            else if (node is InterpolatedStringExpressionSyntax { Contents: [InterpolatedStringTextSyntax first, ..] } built)
                yield return new(built, first.TextToken.ValueText, built.Contents.Count == 1);
    }

    /// <summary>The call whose first argument this text is, or may be where a choice stands there.</summary>
    public string? Call =>
        Beginning(At).Parent is ArgumentSyntax { Parent: ArgumentListSyntax { Parent: InvocationExpressionSyntax call } list } argument && list.Arguments[0] == argument
        ? NameOf(call.Expression) : null;

    /// <summary>What the text is compared with, by "==", "is" or a case.</summary>
    public string? ComparedWith
    {
        get
        {
            var at = At.Parent;
            if (at is BinaryExpressionSyntax equals && (equals.IsKind(SyntaxKind.EqualsExpression) || equals.IsKind(SyntaxKind.NotEqualsExpression)))
                return NameOf(equals.Left == At ? equals.Right : equals.Left);
            if (at is CaseSwitchLabelSyntax) return NameOf(((SwitchStatementSyntax)at.Parent!.Parent!).Expression);
            if (at is not ConstantPatternSyntax) return null;
            while (at is PatternSyntax) at = at.Parent;
            return at switch
            {
                IsPatternExpressionSyntax test => NameOf(test.Expression),
                SwitchExpressionArmSyntax { Parent: SwitchExpressionSyntax choice } => NameOf(choice.GoverningExpression),
                CasePatternSwitchLabelSyntax { Parent.Parent: SwitchStatementSyntax choice } => NameOf(choice.Expression),
                _ => null,
            };
        }
    }

    /// <summary>The method that the text stands in.</summary>
    public MethodDeclarationSyntax? Method => At.FirstAncestorOrSelf<MethodDeclarationSyntax>();

    /// <summary>The whole choice of which this is one.</summary>
    static SyntaxNode Chosen(SyntaxNode at)
    {
        while (at.Parent is ConditionalExpressionSyntax choice && choice.Condition != at || at.Parent is ParenthesizedExpressionSyntax) at = at.Parent;
        return at;
    }

    /// <summary>The whole text that this begins, or may begin.</summary>
    static SyntaxNode Beginning(SyntaxNode at)
    {
        for (at = Chosen(at); at.Parent is BinaryExpressionSyntax sum && sum.IsKind(SyntaxKind.AddExpression) && sum.Left == at;) at = Chosen(sum);
        return at;
    }

    /// <summary>The last name: "menus.Top()?.menuName" is "menuName".</summary>
    static string? NameOf(ExpressionSyntax expression) => expression switch
    {
        IdentifierNameSyntax name => name.Identifier.ValueText,
        GenericNameSyntax name => name.Identifier.ValueText,
        MemberAccessExpressionSyntax member => member.Name.Identifier.ValueText,
        MemberBindingExpressionSyntax member => member.Name.Identifier.ValueText,
        ConditionalAccessExpressionSyntax chain => NameOf(chain.WhenNotNull),
        InvocationExpressionSyntax call => NameOf(call.Expression),
        _ => null,
    };
}
