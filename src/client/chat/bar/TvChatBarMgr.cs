using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A platform's own bar for writing, below the game's picture. A desktop has none: there the chats draw their own.</summary>
public interface IChatBar
{
    void callAction(int action, string[] arguments);
    string getInputText();
}

/// <summary>What the game tells the platform's bar. Without one nothing happens.</summary>
public static class TvChatBarMgr
{
    public const int OPEN_CHATBAR = 1, CLOSE_CHATBAR = 2, SHOW_KEYBOARD = 3, SET_MAXCHAR = 4, SET_TEXT = 5, SET_BTN_TEXT = 6, SET_PLUS_BTN_VISIBILITY = 9, SET_HINT = 10;

    private const int Shown = 0, Gone = 8;

    /// <summary>Holds the platform's bar.</summary>
    private sealed class Place : IKept { public IChatBar? Bar; }

    public static IChatBar? Bar { get => Stage.Current.One<Place>().Bar; set => Stage.Current.One<Place>().Bar = value; }

    public static void showChatBar() => Tell(OPEN_CHATBAR, "False");
    public static void closeChatBar() => Tell(CLOSE_CHATBAR);
    public static void showChatInputKeyBoard(bool show) => Tell(SHOW_KEYBOARD, show ? "True" : "False");
    public static void SetMaxChars(int count) => Tell(SET_MAXCHAR, Text(count));
    public static void SetText(string text) => Tell(SET_TEXT, text);
    public static void setSendButtonText(string text) => Tell(SET_BTN_TEXT, text);
    public static void setPlusButtonVisibility(string tag, bool visible) => Tell(SET_PLUS_BTN_VISIBILITY, tag, Text(visible ? Shown : Gone));
    public static void SetHint(string text) => Tell(SET_HINT, text);
    public static string getInputText() => Bar?.getInputText() ?? "";

    private static void Tell(int action, params string[] arguments) => Bar?.callAction(action, arguments);
}
