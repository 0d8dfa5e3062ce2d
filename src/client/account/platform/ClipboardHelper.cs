/*
 * Copies a text to the clipboard through the platform, and does nothing where there is no current
 * activity.
 */
namespace Highmarch.Client;

public static class ClipboardHelper
{
    public static void Copy(string text)
    {
        var platform = NativeCaller.Platform;
        if (platform.Call(AndroidNativeCaller.Player, "currentActivity") is { } activity) platform.Call(nameof(ClipboardHelper), "copyTextToClipboard", activity, text);
    }
}
