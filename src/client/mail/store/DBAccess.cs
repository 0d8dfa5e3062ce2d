using System.Data;
using Microsoft.Data.Sqlite;

namespace Highmarch.Client;

/// <summary>Holds the connection to one database file and runs statements on it. Whoever begins a transaction on it also ends it.</summary>
public sealed class DBAccess
{
    private const int LongestWait = 1;      // seconds for another program's lock: the game stands still meanwhile

    private static readonly SqliteParameter[] gm_emptySqliteParameter = [];

    private SqliteConnection? _dbcon;

    /// <summary>Makes the file when there is none. When that fails, the connection held before stays.</summary>
    public void OpenDB(string path)
    {
        // Pooled connections would keep the file open after CloseDB.
        var text = new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = LongestWait }.ToString();
        var opened = new SqliteConnection(text);
        try
        {
            opened.Open();
        }
        catch
        {
            opened.Dispose();
            throw;
        }
        CloseDB();
        _dbcon = opened;
    }

    public SqliteConnection getDbCon() => _dbcon ?? throw new InvalidOperationException("No database is open.");

    public void CloseDB()
    {
        _dbcon?.Dispose();
        _dbcon = null;
    }

    public void PrepareCommand(SqliteTransaction? transaction, SqliteCommand command, string text, SqliteParameter[]? parameters = null)
    {
        var connection = getDbCon();
        if (connection.State != ConnectionState.Open) connection.Open();
        Set(command, connection, transaction, text);
        command.Parameters.AddRange(parameters ?? gm_emptySqliteParameter);
    }

    /// <summary>The number of rows that were changed.</summary>
    public int ExecuteNonQuery(SqliteTransaction? transaction, string text, params SqliteParameter[]? parameters)
    {
        using var command = new SqliteCommand();
        PrepareCommand(transaction, command, text, parameters);
        return command.ExecuteNonQuery();
    }

    public DBReader ExcuteReader(SqliteTransaction? transaction, string text, params SqliteParameter[]? parameters)
    {
        var command = new SqliteCommand();
        try
        {
            PrepareCommand(transaction, command, text, parameters);
            return new(command);
        }
        catch
        {
            command.Dispose();
            throw;
        }
    }

    /// <summary>The first column of the first row.</summary>
    public int ExecuteScalar(SqliteTransaction? transaction, string text, params SqliteParameter[]? parameters)
    {
        using var command = new SqliteCommand();
        PrepareCommand(transaction, command, text, parameters);
        return _Global.INT32(command.ExecuteScalar());
    }

    /// <summary>
    /// Runs a statement once for each item; the callback tells each parameter's value from the item, the parameter's place and its name.
    /// An error ends the list and is reported, not raised: what ran before stays in the transaction. It is returned, null when all went well.
    /// </summary>
    public Exception? ExecuteNonQueryV<T>(SqliteTransaction? transaction, string text, IEnumerable<T> items, string[]? names, Func<T, int, string, object?> value)
    {
        using var command = new SqliteCommand();
        Set(command, getDbCon(), transaction, text);
        try
        {
            var parameters = __initParamNameArray(command, names);
            foreach (var item in items)
            {
                for (var i = 0; i < parameters.Length; i++) parameters[i].Value = value(item, i, parameters[i].ParameterName) ?? DBNull.Value;
                command.ExecuteNonQuery();
            }
            return null;
        }
        catch (Exception e)
        {
            VeskNet.reportErrorToServer("ExecuteNonQueryV.Exception", null, null, e.Message, false);
            return e;
        }
    }

    /// <summary>Columns and types go together by place; only the first can be the primary key.</summary>
    public void CreateTable(SqliteTransaction? transaction, string name, string[] columns, string[] types, bool isPrimary)
    {
        var told = columns.Zip(types, (column, type) => $"{column} {type}").ToArray();
        if (isPrimary) told[0] += " PRIMARY KEY";
        ExecuteNonQuery(transaction, $"CREATE TABLE {name}({string.Join(", ", told)})");
    }

    private static void Set(SqliteCommand command, SqliteConnection connection, SqliteTransaction? transaction, string text) =>
        (command.Connection, command.CommandType, command.Transaction, command.CommandText) = (connection, CommandType.Text, transaction, text);

    private static SqliteParameter[] __initParamNameArray(SqliteCommand command, string[]? names)
    {
        if (names == null) return gm_emptySqliteParameter;
        var parameters = Array.ConvertAll(names, name => new SqliteParameter(name, DBNull.Value));
        command.Parameters.AddRange(parameters);
        return parameters;
    }
}
