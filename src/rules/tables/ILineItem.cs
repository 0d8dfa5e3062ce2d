namespace Highmarch.Rules;

/// <summary>A row that reads its line in place.</summary>
// PERF: it needs no text for each number.
internal interface ILineItem
{
    void Load(TableLine line);
}
