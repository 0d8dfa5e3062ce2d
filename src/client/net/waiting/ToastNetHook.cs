/*
 * Shows a message when a network reply carries a "toast" entry. The constructor registers
 * OnNetResult with VeskNet, and MakeInstance keeps the one instance on the current Stage. A second
 * MakeInstance throws until ClearInstance has unregistered the hook and emptied the slot. For each
 * result OnNetResult bounds text, height and time, then hands them to MenuMgr.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows the message that the server may add to any good reply, without the caller knowing of it.</summary>
public sealed class ToastNetHook
{
    private const int Basic = 0, Tile = 1;
    private const float Below = 960, UsualTime = 2, LongestTime = 10, Highest = 320;
    private const int MostLetters = 300;

    private ToastNetHook() => VeskNet.RegisterResultHook(OnNetResult);

    public static ToastNetHook? Instance => Stage.Current.Has<ToastNetHook>();

    public static void MakeInstance()
    {
        _GlobalLog.Log("[ToasterNetHook MakeInstance]");
        if (Instance != null) throw new InvalidOperationException("An instance of ToastNetHook already exists.");
        Stage.Current.Set(new ToastNetHook());
    }

    public static void ClearInstance()
    {
        if (Instance is { } old) VeskNet.UnregisterResultHook(old.OnNetResult);
        Stage.Current.Set<ToastNetHook>(null);
        _GlobalLog.Log("[ToasterNetHook ClearInstance]");
    }

    public static string GetToastMsg(HashObject toast)
    {
        var parameters = _Global.GetObjectValues(toast["msgParams"]);
        return Datas.GetFormattedString(_Global.GetString(toast["msgKey"]), [.. parameters.Select(_Global.GetString)]);
    }

    public static RectF GetRectFromHashObject(HashObject rect) =>
        new(_Global.FLOAT(rect["x"]), _Global.FLOAT(rect["y"]), _Global.FLOAT(rect["w"]), _Global.FLOAT(rect["h"]));

    public void OnNetResult(string url, HashObject reply)
    {
        // Without a menu manager the message is dropped, not kept for later.
        if (reply["toast"] is not { } toast || MenuMgr.Instance is not { } menus) return;
        // Whatever the server tells: a word in passing neither covers the window nor stays.
        var text = RichText.Cut(GetToastMsg(toast), MostLetters);
        var end = toast["endPos"] is { } told ? GetRectFromHashObject(told) : new(0, 800, 640, 160);
        end.Height = MathF.Min(end.Height, Highest);
        // Taken after the height is capped, so a default start has the same size as the end. With
        // both positions untold, the message moves from Y 960 to 800, its own height of 160.
        var start = toast["startPos"] is { } from ? GetRectFromHashObject(from) : end with { Y = Below };
        // Negative numbers and NaN fail the test and give 2; 0 stays 0, and 25 becomes 10.
        var time = toast["showTime"] is { } seconds && _Global.FLOAT(seconds) is >= 0 and var wish ? MathF.Min(wish, LongestTime) : UsualTime;
        var sound = toast["withSound"] is not { } loud || _Global.GetBoolean(loud);
        // Any other type shows nothing.
        switch (_Global.INT32(toast["type"]))
        {
            case Basic: menus.PushMessage(text, toast["withImage"] is not { } image || _Global.GetBoolean(image), sound, start, end, time); break;
            case Tile: menus.PushMessageWithImage(text, TextureMgr.Instance.IconSpt.GetTile(_Global.GetString(toast["tileName"])), sound, start, end, time); break;
        }
    }
}
