using System.Text.RegularExpressions;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A desktop has a clipboard, an id of the installation and the test store. There is no game service, no social network and no short message.</summary>
public sealed partial class DesktopPlatform : IPlatform
{
    public object? Call(string owner, string method, params object?[] arguments) => (owner, method) switch
    {
        (AndroidNativeCaller.Billing, _) => TestStore.Instance.Call(method, arguments),
        (AndroidNativeCaller.Player, _) => this,
        (nameof(ClipboardHelper), "copyTextToClipboard") => Copy(arguments[^1] as string ?? ""),
        (AndroidNativeCaller.Plugin, "PushNotification") => Remind(arguments[0] as string ?? ""),
        (AndroidNativeCaller.Plugin, "GetUDID") => Datas.InstallId,
        (AndroidNativeCaller.Plugin, "GetCurrencySign") => arguments[0],
        // Who waits for these must hear that nothing comes.
        (AndroidNativeCaller.Plugin, "SharePhoto") => Tell(() => GameMain.Instance.ShareSendFBPostFailed("")),
        (AndroidNativeCaller.Plugin, "LoginGameServices") => Tell(() => GameMain.Instance.GameCenter_AuthERROR("")),
        _ => null,
    };

    /// <summary>"3600|Your castle is built.|1001", joined by "@". Names in the texts may hold both signs.</summary>
    [GeneratedRegex(@"(?<=^|@)(-?\d+)\|(.*?)\|\d{4}(?=$|@-?\d+\|)", RegexOptions.Singleline)]
    private static partial Regex Notices();

    private static object? Remind(string notices)
    {
        Stage.Current.Services.Desktop.Remind(Notices().Matches(notices).Select(notice => new Reminder(_Global.INT64(notice.Groups[1].Value), notice.Groups[2].Value)));
        return null;
    }

    private static object? Copy(string text)
    {
        Stage.Current.Services.Desktop.Clipboard = text;
        return null;
    }

    private static object? Tell(Action answer)
    {
        answer();
        return null;
    }
}
