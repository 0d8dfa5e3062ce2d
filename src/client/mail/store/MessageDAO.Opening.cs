using Highmarch.Engine;
using Microsoft.Data.Sqlite;

namespace Highmarch.Client;

// How the file is made, brought up to date, opened, and what happens when it is damaged.
public partial class MessageDAO
{
    private const string CleanSetting = "gm_isNeedCleanDBFile";

    private bool m_isNeedSendReport = true;

    private static ISettings Settings => Stage.Current.Services.Settings;

    /// <summary>Makes the file, or upgrades it. A damaged one is set aside and a new one begun; one that can't be had just now is tried again later.</summary>
    public void InitDb()
    {
        if (!State.isReady) return;
        (databasePath, statistics) = ("", null);
        State.gm_isNeedCleanDBFile = Settings.Get(CleanSetting, 0) != 0;
        priv_checkCleanDBFile();
        var path = PathNow;
        if (File.Exists(path))
        {
            if (Begin(path, UpgradeDatabase)) databasePath = path;
            if (File.Exists(path)) return;
        }
        if (!Begin(path, CreateTables)) return;
        databasePath = path;
        Settings.Set("sqlVersion", _Global.sqlVersion);
    }

    /// <summary>False when the player is not known yet, or the file can't be opened.</summary>
    public bool OpenDB()
    {
        if (!State.isReady) return false;
        if (databasePath != PathNow || !File.Exists(databasePath)) InitDb();
        return databasePath != "" && Open(databasePath);
    }

    public void CloseDB() => db.CloseDB();

    /// <summary>The store waits until the player is known again; its file is kept under another name.</summary>
    public void DestroyDB()
    {
        State.isReady = false;
        SetAside(PathNow);
    }

    /// <summary>Sets the databases of all players aside. Their private conversations lie in the same folders and stay; folders without any file go.</summary>
    public static void SetAllAside()
    {
        var data = SerializationUtils.getInstance.GetDocumentsPath();
        if (!Directory.Exists(data)) return;
        foreach (var player in Directory.GetDirectories(data, "user_*"))
        {
            foreach (var world in Directory.GetDirectories(player))
            {
                SetAside(Path.Combine(world, databaseName));
                DeleteEmpty(world);
            }
            DeleteEmpty(player);
        }

        static void DeleteEmpty(string folder)
        {
            if (!Directory.EnumerateFileSystemEntries(folder).Any()) Directory.Delete(folder);
        }
    }

    private bool Begin(string path, Action<SqliteTransaction> statements) => Open(path) && Work(statements, false);

    private bool Open(string path)
    {
        try
        {
            if (!SafeFile.Exists(path)) SafeFile.Write(path, "");       // a new database begins as a file that only the user may read
            db.OpenDB(path);
            return true;
        }
        catch (Exception e)
        {
            priv_setFlag(e);
            priv_checkCleanDBFile();
            return false;
        }
    }

    /// <summary>All writing: one transaction on the open file, which is closed then. A failure undoes it all.</summary>
    private bool Work(Action<SqliteTransaction> statements, bool counts = true, bool isFileKept = false)
    {
        unclaimed = null;
        try
        {
            using var transaction = db.getDbCon().BeginTransaction();
            statements(transaction);
            transaction.Commit();
            if (counts) InitMessageStatistics(true);
            return true;
        }
        catch (Exception e)
        {
            if (!isFileKept) priv_setFlag(e);
            return false;
        }
        finally
        {
            CloseDB();
            priv_checkCleanDBFile();
        }
    }

    private void Write(Action<SqliteTransaction> statements)
    {
        if (OpenDB()) Work(statements);
    }

    /// <summary>All reading: opens the file and closes it. "None" is the answer when that fails.</summary>
    private T Read<T>(T none, Func<T> read, bool isFileKept = false)
    {
        if (!OpenDB()) return none;
        try
        {
            return read();
        }
        catch (Exception e)
        {
            if (!isFileKept) priv_setFlag(e);
            return none;
        }
        finally
        {
            CloseDB();
            priv_checkCleanDBFile();
        }
    }

    /// <summary>Busy, locked, read-only, a failing or full disk, a file that can't be opened: the file itself is sound, and the next attempt may do.</summary>
    private static bool IsPassing(Exception e) => e is SqliteException { SqliteErrorCode: 5 or 6 or 8 or 10 or 13 or 14 } or IOException or UnauthorizedAccessException;

    /// <summary>After any other failure the file is set aside when it is closed, or at the next start. The first failure is told to the server.</summary>
    private void priv_setFlag(Exception e)
    {
        if (!IsPassing(e))
        {
            State.gm_isNeedCleanDBFile = true;
            Settings.Set(CleanSetting, 1);
        }
        if (!m_isNeedSendReport) return;
        m_isNeedSendReport = false;
        VeskNet.reportErrorToServer("", null, "MessageDAO", $"{e.Message}\n{e.StackTrace}", false);
    }

    /// <summary>Begins with an empty file when the old one is to go; the next downloads fill it again.</summary>
    private void priv_checkCleanDBFile()
    {
        if (!State.gm_isNeedCleanDBFile) return;
        CloseDB();
        try
        {
            SetAside(PathNow);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            _GlobalLog.LogWarning("The damaged mail store can't be set aside: " + e.Message);       // the flag stays for the next attempt
            return;
        }
        (databasePath, statistics, unclaimed) = ("", null, null);
        State.gm_isNeedCleanDBFile = false;
        Settings.Delete(CleanSetting);
    }

    /// <summary>A journal that stayed behind would be played back into the next file.</summary>
    private static void SetAside(string path)
    {
        SafeFile.SetAside(path);
        SafeFile.SetAside(path + "-journal");
    }
}
