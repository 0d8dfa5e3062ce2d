namespace Highmarch.Rules;

/// <summary>The generic table over a row type, from which the newer tables derive: TSelf is the table's own class.</summary>
public abstract class GDS_Template<TRow, TSelf> : GDS_Table<TRow>
    where TRow : class, IDataItem, new()
    where TSelf : GDS_Template<TRow, TSelf>;
