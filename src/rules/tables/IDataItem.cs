namespace Highmarch.Rules;

/// <summary>A row of a game-data table. Every row type can be made without arguments and is filled once.</summary>
public interface IDataItem
{
    /// <summary>Fills the row from the column texts of its line, column 0 first.</summary>
    void LoadFromText(string[] columns);
}
