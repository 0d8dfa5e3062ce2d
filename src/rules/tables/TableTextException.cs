namespace Highmarch.Rules;

/// <summary>A line of a table text that cannot be read. Lines count from 1; 0 while the line is not known yet.</summary>
public sealed class TableTextException(int line, string problem, Exception? inner = null)
    : FormatException(line > 0 ? $"line {line}: {problem}" : problem, inner)
{
    public int Line { get; } = line;
    public string Problem { get; } = problem;
}
