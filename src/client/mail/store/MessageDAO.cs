using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// The player's mails and reports on this machine, one database for each player and world. It is a copy of what the server holds: newer
/// items than the highest stored ids are downloaded, the newest are kept. The file is open only while something is done with it.
/// </summary>
public partial class MessageDAO
{
    private const string databaseName = "msgDB.sqdb";
    private const int RetryAfter = 10;      // seconds: counters are asked for each frame

    private readonly DBAccess db = new();
    private string databasePath = "";       // of the file that was made or upgraded; empty until then
    private MessageStatistics? statistics;
    private long retryAt;

    /// <summary>What all objects share. It ends with the game, so that the next player's store waits for him.</summary>
    private sealed class Shared
    {
        public bool isReady;
        public MessageStatistics? defaultStatistics;
        public bool gm_isNeedCleanDBFile;
    }

    private static Shared State => Stage.Current.One<Shared>();

    private string PathNow => Path.Combine($"{SerializationUtils.getInstance.GetDocumentsPath()}/{getDirPath()}", databaseName);

    public virtual string getDirPath() => $"user_{Datas.Instance.tvuid()}/world_{Datas.Instance.worldid()}/";

    /// <summary>Called when the player is known: from now on his messages can be read.</summary>
    public static void SetMessageReady() => (State.isReady, State.defaultStatistics) = (true, null);

    public static void Free() => (State.isReady, State.defaultStatistics) = (false, null);

    /// <summary>Zeros before the player is known; null when the file can't be read.</summary>
    public MessageStatistics? MessageStatistics
    {
        get
        {
            if (!State.isReady) return State.defaultStatistics;
            if (statistics != null || GameMain.unixtime < retryAt) return statistics;
            InitMessageStatistics(false);
            retryAt = statistics == null ? GameMain.unixtime + RetryAfter : 0;
            return statistics;
        }
    }

    public void InitMessageStatistics(bool dbopen)
    {
        if (dbopen) Load();
        else Read<object?>(null, () =>
        {
            Load();
            return null;
        });

        void Load()
        {
            using var header = db.ExcuteReader(null, "SELECT * FROM [header]");
            while (header.Read()) statistics = Client.MessageStatistics.From(header);
        }
    }

    /// <summary>After the file was taken away: they are read anew, all 0 in a new file.</summary>
    public void ResetMessageStatistics() => statistics = null;
}
