/*
 * Searches, empties and passes on the log file that LogTools keeps, in a window that folds to one
 * button. Setting Active also switches the saving of lines in LogTools. OnGui draws the fold
 * button and, when unfolded, the search row and the content. Search fills contentString and
 * scrollHeight together, and DrawContent takes its scroll limits from the latter.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Searches the log file on the screen, in builds for ourselves. Lines are saved while it is shown.</summary>
public sealed class LogWindow : Component
{
    private const int mwidth = 620, mheight = 900, LineHeight = 25, LowestScrollHeight = 1000, ContentWidth = 1400;

    private readonly DebugWindow window = new("log window", new(0, 30, 200, 70));
    private readonly GuiStyle contentStyle = new() { FontSize = 20, WordWrap = true };
    private bool m_Active, isClearOnLoad = true;
    private bool isShink = true;
    private Vector2 scrollPosition;
    private string filterString = "", contentString = "---";
    private int scrollHeight = LowestScrollHeight;

    public static LogWindow Instance => KeptObject.Of<LogWindow>();

    public bool Active { get => m_Active; set => m_Active = LogTools.Instacne.IsSaveLog = value; }

    public void SetlogContent(string text) => contentString = text;

    /// <summary>
    /// The lower bound of 1000 exceeds the view's height of 760, so the scroll range stays
    /// positive, at least 240.
    /// </summary>
    public void SetScrollHeight(int height) => scrollHeight = Math.Max(LowestScrollHeight, height);

    protected override void OnStart()
    {
        LogTools.Instacne.Init();
        // With nothing stored the toggle keeps its initial true, the same default by which
        // LogTools.Init empties the file.
        isClearOnLoad = Stage.Current.Services.Settings.Get("clearLogFlag", isClearOnLoad ? 1 : 0) > 0;
    }

    protected override void OnGui()
    {
        if (!m_Active) return;
        window.Size = isShink ? new(80, 60) : new(mwidth, mheight);
        window.Draw(() =>
        {
            // The list comes before the button that flips isShink, so folding shows from the next
            // call of OnGui on, when the size fits too.
            if (!isShink) DrawList();
            if (window.Button("fold", new(5, 5, 42, 42), isShink ? "+" : "-")) isShink = !isShink;
        });
    }

    private void DrawList()
    {
        window.Label(new(60, 28, 50, 30), "filter");
        filterString = window.TextField("filter", new(110, 28, 100, 30), filterString);
        if (window.Button("search", new(220, 28, 70, 30), "search")) Search();
        if (window.Button("clear", new(300, 28, 60, 30), "clear"))
        {
            contentString = "--";
            LogTools.Instacne.ClearLog();
        }
        if (window.Button("send", new(370, 28, 60, 30), "send")) Stage.Current.Services.Log.Write(LogKind.Warning, "client log-->" + contentString);
        // The toggle returns the wanted state; only a difference is stored, so the settings are
        // not written at each drawing. The file itself is touched by the next LogTools.Init.
        if (window.Toggle("ClearOnLoad", new(440, 28, 150, 30), isClearOnLoad, "ClearOnLoad") != isClearOnLoad)
        {
            isClearOnLoad = !isClearOnLoad;
            Stage.Current.Services.Settings.Set("clearLogFlag", _Global.Bool2INT(isClearOnLoad));
        }
        DrawContent(new(10, 70, mwidth - 20, mheight - 140));
    }

    private void DrawContent(RectF view)
    {
        var gui = Gui.Current;
        if (gui.Event.Kind == GuiEventKind.Wheel && view.Contains(gui.Pointer))
        {
            scrollPosition.Y += gui.Event.Wheel.Y * 3 * LineHeight;
            gui.Event.Use();
        }
        // The furthest offsets: 1400 - 600 = 800 across and, at the lowest scroll height, 1000 -
        // 760 = 240 down.
        var most = new Vector2(ContentWidth - view.Width, scrollHeight - view.Height);
        scrollPosition.X = window.Slider("across", new(10, mheight - 60, mwidth - 20, 20), scrollPosition.X, most.X);
        scrollPosition.Y = window.Slider("down", new(10, mheight - 30, mwidth - 20, 20), scrollPosition.Y, most.Y);
        // Catches a wheel step beyond the ends, and an offset left over from a longer search
        // result.
        scrollPosition = Vector2.Clamp(scrollPosition, Vector2.Zero, most);
        gui.BeginScroll(view, scrollPosition, new(0, 0, ContentWidth, scrollHeight));
        gui.Label(new(0, 0, ContentWidth, scrollHeight), new(contentString), contentStyle);
        gui.EndScroll();
    }

    private void Search()
    {
        contentString = LogTools.Instacne.getLog(filterString, out var count);
        // A hundred hits give 2500; ten give 250, which SetScrollHeight raises to 1000.
        SetScrollHeight(count * LineHeight);
    }
}
