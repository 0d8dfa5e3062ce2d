using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;
using Microsoft.CodeAnalysis.Text;

namespace Highmarch.Tables;

/// <summary>A line is read at one glance. Long texts stay whole, where breaking them would change them or help nobody.</summary>
public static class LongLines
{
    const int Most = 180, MostBesideTexts = 100;

    /// <summary>The numbers of lines that are too long, from 1.</summary>
    public static IEnumerable<int> In(SyntaxNode root) =>
        from line in root.GetText().Lines
        where line.Span.Length > Most && line.Span.Length - Texts(root, line.Span) > MostBesideTexts
        select line.LineNumber + 1;

    static int Texts(SyntaxNode root, TextSpan line) => root.DescendantNodes(line, static node => node is not InterpolatedStringExpressionSyntax)
        .Where(static node => node is InterpolatedStringExpressionSyntax || node.IsKind(SyntaxKind.StringLiteralExpression))
        .Sum(text => text.Span.Intersection(line)?.Length ?? 0);
}
