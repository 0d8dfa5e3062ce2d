namespace Highmarch.Rules;

/// <summary>A cell that holds something else than its column wants.</summary>
internal sealed class BadCellException(int column, string wanted) : FormatException($"column {column + 1} holds not {wanted}")
{
    public int Column { get; } = column;
    public string Wanted { get; } = wanted;
}
