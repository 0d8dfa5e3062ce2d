using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Hears what the player does at the platform's bar, and tells the chat that opened it last.</summary>
public sealed class AndroidKeyboard
{
    /// <summary>The bar tells numbers; the chats know these words. The second is a key of the keyboard that nobody needs.</summary>
    private static readonly string[] events = ["", "send", "", "backpress", "send", "plusclicked", "position", "show", "hide", "resume"];

    public static AndroidKeyboard Instance => Stage.Current.One<AndroidKeyboard>();

    public AndroidChat? mListener { get; set; }

    /// <summary>A number, ":", and what belongs to it. Anything else is dropped.</summary>
    public void javaCallBack(string text)
    {
        var colon = text.IndexOf(':');
        if (colon < 0
            || !int.TryParse(text.AsSpan(0, colon), NumberStyles.None, CultureInfo.InvariantCulture, out var id)
            || events.ElementAtOrDefault(id) is not { Length: > 0 } what)
            return;
        _GlobalLog.Log("The chat bar tells: " + what);
        mListener?.handleAndroid(what, text[(colon + 1)..]);
    }
}
