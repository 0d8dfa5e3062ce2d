using Microsoft.Data.Sqlite;

namespace Highmarch.Client;

/// <summary>The rows of a query, one after the other. It owns the query's command, which would end the reading with itself.</summary>
public sealed class DBReader : IDisposable
{
    private readonly SqliteCommand command;
    private readonly SqliteDataReader rows;

    internal DBReader(SqliteCommand command)
    {
        this.command = command;
        rows = command.ExecuteReader();
    }

    /// <summary>A column of the row, whatever the case of its name; null when it holds nothing.</summary>
    public object? this[string column] => rows[column] is var value and not DBNull ? value : null;

    public bool Read() => rows.Read();

    public void Dispose()
    {
        rows.Dispose();
        command.Dispose();
    }
}
