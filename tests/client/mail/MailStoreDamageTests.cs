/*
 * Harms, locks or ages the database file and checks what the DAO does when it next meets it. The
 * constructor stores reports 1 to 50, so a count of 50 later means the old file survived and a
 * lower one that the store began anew. Most tests change the file directly or through Run, then
 * call Restart so that a new DAO opens it.
 */
using Microsoft.Data.Sqlite;

namespace Highmarch.Client.Tests;

/// <summary>Files that are damaged, foreign, old or in use: the game goes on, and nothing is thrown away.</summary>
public sealed class MailStoreDamageTests : IDisposable
{
    private readonly MailStore store = new();

    public MailStoreDamageTests() => store.Dao.InsertReportMessage(MailStore.Reports(1, 50));

    public void Dispose() => store.Dispose();

    private bool IsSetAside => File.Exists(store.File + ".damaged");

    /// <summary>
    /// Works through a connection of its own and closes it, so the change is in the file before the
    /// DAO is asked again.
    /// </summary>
    private void Run(string text)
    {
        var db = new DBAccess();
        db.OpenDB(store.File);
        db.ExecuteNonQuery(null, text);
        db.CloseDB();
    }

    /// <summary>
    /// The torn file keeps its first 100 bytes, the length of an SQLite header, and continues with
    /// zeros. It can still pass for a database when opened, and the damage shows only once pages
    /// are read.
    /// </summary>
    public static TheoryData<string, Action<string>> Damages => new()
    {
        { "text", path => File.WriteAllText(path, new string('x', 5000)) },
        { "empty", path => File.WriteAllText(path, "") },
        { "cut short", path => File.WriteAllBytes(path, File.ReadAllBytes(path)[..9000]) },
        { "torn", path => File.WriteAllBytes(path, [.. File.ReadAllBytes(path)[..100], .. new byte[20000]]) },
    };

    [Theory]
    [MemberData(nameof(Damages))]
    public void ADamagedFileIsSetAsideAndTheGameStarts(string kind, Action<string> damage)
    {
        damage(store.File);
        store.Restart();
        store.Dao.InsertReportMessage(MailStore.Reports(51, 2));        // finds what opening has not found
        // Repeats the same ids, so the outcome is the same whether the first insert was stored or
        // was spent on finding the damage.
        store.Dao.InsertReportMessage(MailStore.Reports(51, 2));
        Assert.True(IsSetAside, kind);
        Assert.Equal("52 51", MailStore.Keys(store.Dao.SelectReports(1, 10)).Replace("52 51 52 51", "52 51"));
    }

    [Fact]
    public void AForeignDatabaseIsSetAside()
    {
        File.Delete(store.File);
        // This is a sound SQLite file, only without the store's tables; being readable is not
        // enough to be accepted.
        Run("CREATE TABLE recipes (name text)");
        store.Restart();
        Assert.True(IsSetAside);
        Assert.Equal(0, store.Counts.ReportMaxId);
    }

    [Fact]
    public void AnUnreadableRecordCostsItself()
    {
        Run("UPDATE report SET message = x'00ff' WHERE messageid = 49; UPDATE report SET message = NULL WHERE messageid = 48");
        // Four records are asked for and two come back: the unreadable 49 and 48 still use up
        // their places on the page, so 46 and 45 do not move up.
        Assert.Equal("50 47", MailStore.Keys(store.Dao.SelectReports(1, 4)));
        Assert.False(IsSetAside);
    }

    [Fact]
    public void ALockedFileIsKeptAndTriedAgain()
    {
        using (var other = new SqliteConnection($"Data Source={store.File};Pooling=False"))
        {
            other.Open();
            // The open transaction holds the write lock. The insert, the restart and the deletion
            // below must each get through it without throwing.
            using var held = other.BeginTransaction();
            store.Dao.InsertReportMessage(MailStore.Reports(51, 1));
            store.Restart();
            store.Dao.DeleteAllReports();
        }
        // Count and highest id are both 50, so neither report 51 nor the deletion took hold while
        // the lock was there. The same insert then succeeds without another Restart.
        Assert.Equal((50, 50), (store.Counts.AllReportCount, store.Counts.ReportMaxId));
        store.Dao.InsertReportMessage(MailStore.Reports(51, 1));
        Assert.Equal(51, store.Counts.AllReportCount);
        Assert.False(IsSetAside);
    }

    [Fact]
    public void AnOlderFileIsBroughtUpToDate()
    {
        // Imitates an older layout by dropping two tables and four header columns. The reports
        // stay, so their count must still be 50 after the upgrade.
        Run("DROP TABLE prize; DROP TABLE ava_report;" + string.Concat(((string[])["ava_reportmaxid", "ava_reportminid", "ava_unreadReportCount", "ava_allReportCount"])
            .Select(column => $"ALTER TABLE header DROP COLUMN {column};")));
        store.Restart();
        Assert.Equal((50, 0), (store.Counts.AllReportCount, store.Counts.AvaReportMaxId));
        store.Dao.InsertAvaReportMessage(MailStore.Reports(1, 3));
        store.Dao.InsertInboxMessage([MailStore.Mail(1, more: ""","itemRewards":{"1":5}""")], false);
        Assert.Equal((3, 3, 1), (store.Counts.AllAvaReportCount, store.Counts.AvaReportMaxId, store.Dao.CountEmailsHavingPrize()));
        // Comparing the bytes proves that opening a file which is already up to date writes
        // nothing to it.
        var file = File.ReadAllBytes(store.File);
        store.Restart();
        Assert.Equal(file, File.ReadAllBytes(store.File));
        Assert.False(IsSetAside);
    }

    [Fact]
    public void AStoreThatMustBeginAnewLeavesConversationsAlone()
    {
        var chat = Path.Combine(store.Folder, "chatMsgs.cpb");
        File.WriteAllText(chat, "words");
        var empty = Directory.CreateDirectory(Path.Combine(store.Test.Files.Data, "user_8", "world_1"));
        // The call is static and goes beyond the current player: the folder of user_8, which holds
        // only an empty world, disappears too, while the chat file beside the database stays.
        MessageDAO.SetAllAside();
        Assert.True(File.Exists(chat) && IsSetAside && !File.Exists(store.File));
        Assert.False(Directory.Exists(empty.Parent!.FullName));
        store.Dao.ResetMessageStatistics();
        Assert.Equal(0, store.Counts.AllReportCount);
    }

    [Fact]
    public void EachPlayerHasHisOwnStore()
    {
        // The DAO is not restarted here. It has to follow the player id in Datas from one call to
        // the next, and find the 50 reports again when the id returns to 7.
        Datas.Instance.setTvuid(8);
        Assert.Equal("", MailStore.Keys(store.Dao.SelectReports(1, 10)));
        Datas.Instance.setTvuid(7);
        Assert.Equal(50, store.Dao.SelectReports(1, 100)!.Keys.Count());
    }

    [Fact]
    public void NothingIsStoredBeforeThePlayerIsKnown()
    {
        // After Free the new DAO gets no InitDb. The insert is dropped quietly, and the reads
        // answer with empty statistics, -1, null and an empty list instead of throwing.
        MessageDAO.Free();
        var dao = new MessageDAO();
        dao.InsertReportMessage(MailStore.Reports(60, 1));
        Assert.Equal((new MessageStatistics(), -1, null), (dao.MessageStatistics, dao.CountEmailsHavingPrize(), dao.SelectReports(1, 10)));
        Assert.Empty(dao.GetAllUnClaimedPrizeInMails());
    }
}
