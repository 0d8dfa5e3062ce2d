/*
 * Runs DBAccess against a real Sqlite file in the stage's data folder. The constructor opens the
 * file and creates the mails table that all tests write to, and Stored counts its rows over the
 * same connection. Dispose closes the database before the stage goes; one test has closed it by
 * then, so a second CloseDB must do no harm.
 */
using Microsoft.Data.Sqlite;

namespace Highmarch.Client.Tests;

public sealed class DBAccessTests : IDisposable
{
    private readonly TestStage test = new();
    private readonly DBAccess db = new();
    private readonly string path;

    public DBAccessTests()
    {
        // A semicolon separates the entries of a Sqlite connection string, so this name shows that
        // the path gets through whole.
        path = Path.Combine(Directory.CreateDirectory(test.Files.Data).FullName, "a;b.sqdb");
        db.OpenDB(path);
        db.CreateTable(null, "mails", ["id", "text"], ["integer", "text"], true);
    }

    public void Dispose()
    {
        db.CloseDB();
        test.Dispose();
    }

    private int Stored => db.ExecuteScalar(null, "SELECT COUNT(*) FROM mails");

    [Fact]
    public void AnErrorEndsTheListAndKeepsWhatRanBefore()
    {
        using var transaction = db.getDbCon().BeginTransaction();
        const string Insert = "INSERT INTO mails (id, text) VALUES (@id, @text)";
        string[] names = ["@id", "@text", "@unused"];
        Assert.Null(db.ExecuteNonQueryV(transaction, Insert, Array.Empty<int>(), names, (_, _, _) => throw new InvalidOperationException()));
        // Items 1 and 2 store the ids 10 and 5. Item 0 divides by zero, which ends the list before
        // 4 and 5; the exception is returned, not thrown, so the commit still keeps two rows.
        Assert.NotNull(db.ExecuteNonQueryV(transaction, Insert, [1, 2, 0, 4, 5], names, (item, i, _) => i == 0 ? 10 / item : null));
        transaction.Commit();
        Assert.Equal(2, Stored);
    }

    [Fact]
    public void AReaderOutlivesOtherStatementsAndTheFileIsFreeAfterClosing()
    {
        Assert.Equal(1, db.ExecuteNonQuery(null, "INSERT INTO mails (text) VALUES (@text)", new SqliteParameter("@text", "'); DROP TABLE mails; --")));
        using (var rows = db.ExcuteReader(null, "SELECT * FROM mails"))
        {
            Assert.Equal(1, Stored);
            Assert.True(rows.Read());
            Assert.Equal(("'); DROP TABLE mails; --", 1L), (rows["TEXT"], rows["Id"]));
        }
        Assert.ThrowsAny<Exception>(() => db.OpenDB(path + "/none/x"));
        Assert.Equal(1, Stored);            // the connection held before stays
        db.CloseDB();
        using (File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None)) { }
    }

    [Fact]
    public void AFullDiskIsToldAsSuchWhenTheTransactionEnds()
    {
        // Five texts of 9000 characters can't fit into four pages. Sqlite reports a full database
        // with code 13, and without a commit no row stays.
        db.ExecuteNonQuery(null, "PRAGMA max_page_count = 4");
        Exception? failure;
        using (var transaction = db.getDbCon().BeginTransaction())
            failure = db.ExecuteNonQueryV(transaction, "INSERT INTO mails (text) VALUES (@text)", [1, 2, 3, 4, 5], ["@text"], (_, _, _) => new string('a', 9000));
        Assert.Equal(13, Assert.IsType<SqliteException>(failure).SqliteErrorCode);
        Assert.Equal(0, Stored);
    }
}
