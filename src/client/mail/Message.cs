using Highmarch.Engine;
using Microsoft.Data.Sqlite;

namespace Highmarch.Client;

/// <summary>The player's mails and reports: what the server has is followed by downloads, and kept in a store on this machine.</summary>
public sealed partial class Message
{
    private readonly Dictionary<ReportViewingType, ReportViewingStrategy_Base> reportViewingStrategies = new()
    {
        [ReportViewingType.Default] = new ReportViewingStrategy_Default(),
        [ReportViewingType.Ava] = new ReportViewingStrategy_Ava(),
    };

    private readonly MessageDAO dao = new();
    private ReportViewingType reportViewingType;

    public static Message Instance => Stage.Current.One<Message>();

    public ReportViewingType ReportViewingType
    {
        get => reportViewingType;
        set => reportViewingType = reportViewingStrategies.ContainsKey(value) ? value
            : throw new ArgumentOutOfRangeException(nameof(value), "Undefined reportViewingStrategies key: " + value);
    }

    /// <summary>Zeros before the player is known, null when the store can't be read. Each change makes new ones.</summary>
    public MessageStatistics? MessageStatistics => dao.MessageStatistics;

    private ReportViewingStrategy_Base currentReportViewingStrategy => reportViewingStrategies[reportViewingType];

    /// <summary>Whether the store on this machine is of this version.</summary>
    public bool CheckSqlVersion() => Stage.Current.Services.Settings.Get("sqlVersion", "") == _Global.sqlVersion;

    /// <summary>The player is known: his store is opened, or made.</summary>
    public void SetMessageReady()
    {
        MessageDAO.SetMessageReady();
        dao.InitDb();
    }

    /// <summary>Begins with empty lists, after the files with the mails were taken away.</summary>
    public void ResetMessage()
    {
        SetMessageReady();
        dao.ResetMessageStatistics();
    }

    /// <summary>Runs a change of the store. When its file turns out to be damaged, the player is asked to start anew, and the answer is false.</summary>
    private bool Guarded(Action change)
    {
        try
        {
            change();
            return true;
        }
        catch (Exception e) when (OnDBSqliteException(e))
        {
            return false;
        }
    }

    private bool OnDBSqliteException(Exception exception)
    {
        if (exception is not SqliteException { SqliteErrorCode: 11 or 26 }) return false;
        dao.DestroyDB();
        ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_1"), true, "", () => GameMain.Instance.restartGame());
        return true;
    }
}
