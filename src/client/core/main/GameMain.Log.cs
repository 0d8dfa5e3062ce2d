using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// Failures that reach the log are told to the server.
public sealed partial class GameMain
{
    private const string LostDisplay =
        "eglMakeCurrent(s_EGLDisplay, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT): EGL_BAD_DISPLAY: An EGLDisplay argument does not name a valid EGL display connection.";

    private Action<LogLine>? logListener;

    private void ListenToLog()
    {
        StopListeningToLog();
        var stage = Stage.Current;
        // Any thread writes; requests are sent from the stage's own. What a report itself writes is no failure.
        logListener = line =>
        {
            if (line.Kind is LogKind.Error or LogKind.Assert or LogKind.Exception or LogKind.Fatal && stage.Has<NetState>() is not { Reporting: true })
                stage.Post(() => HandleLog(line.Text, line.Stack, line.Kind));
        };
        stage.Services.Log.Written += logListener;
    }

    private void StopListeningToLog()
    {
        if (logListener != null) Stage.Current.Services.Log.Written -= logListener;
        logListener = null;
    }

    /// <summary>Reports a line of the log. Only what the game can't do without ends the run with a dialog; any other fault costs what it names.</summary>
    public static void HandleLog(string logString, string stackTrace, LogKind type)
    {
        var lostDisplay = logString == LostDisplay;
        if (!lostDisplay && logString.Contains("[EGL]", StringComparison.Ordinal)) return;
        var (tag, fatal) = type switch
        {
            LogKind.Fatal => ("CLIENT_EXCEPTION", true),
            LogKind.Exception => ("CLIENT_EXCEPTION", false),
            LogKind.Assert => ("CLIENT_ASSERT", true),
            LogKind.Error => ("CLIENT_ERROR", false),
            _ => ("", false),
        };
        if (tag == "") return;
        if (type is LogKind.Exception or LogKind.Fatal && logString.StartsWith("IOException", StringComparison.Ordinal)) stackTrace += NativeCaller.GetAllOpenFile();
        VeskNet.reportErrorToServer(tag, null, null, string.Format(CultureInfo.InvariantCulture, LogFormatToSend, logString, stackTrace), fatal);
    }

    /// <summary>What earlier runs could not tell, because they knew no server yet.</summary>
    private static void reportSavedErrorToServer()
    {
        if (Datas.Instance.getErrorLog() is { Length: > 0 } saved) VeskNet.reportErrorToServer(VeskNet.SavedErrorLog, null, null, saved, false);
    }
}
