using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// All that the war asks of the server. Nothing covers the screen meanwhile, so a request that must not be under way twice bears a name.
/// </summary>
public static class WarRequests
{
    private const string Url = "ava.php";

    /// <summary>For what the player did not ask for: he need not hear that it failed.</summary>
    public static readonly ErrorFunc Quiet = _ => { };

    /// <summary>By name: how often it was asked, and what is still under way.</summary>
    private sealed class Named
    {
        public Dictionary<string, int> Asked { get; } = [];
        public HashSet<string> UnderWay { get; } = [];
    }

    /// <summary>Asks for a command of the war. The reply is null when the server answers without a message.</summary>
    /// <param name="fill">Sets the one part of the request that the command needs.</param>
    /// <param name="failed">Without it the player is told.</param>
    /// <param name="once">While one of that name is under way, another is not sent.</param>
    /// <param name="latest">Only the last one of that name is answered: what was asked before is of no use any more.</param>
    public static void Ask<T>(int cmd, int subcmd, Action<PBMsgReqAVA>? fill, Action<T?> done, ErrorFunc? failed = null, string? once = null, string? latest = null)
        where T : PBMessage, new() => Ask<T, T>(cmd, subcmd, fill, static reply => reply, done, failed, once, latest);

    /// <param name="read">Makes of the reply what is wanted, on another thread.</param>
    public static void Ask<T, TMade>(int cmd, int subcmd, Action<PBMsgReqAVA>? fill, Func<T, TMade> read, Action<TMade?> done,
        ErrorFunc? failed = null, string? once = null, string? latest = null)
        where T : PBMessage, new() where TMade : class
    {
        var request = new PBMsgReqAVA { cmd = cmd, subcmd = subcmd };
        fill?.Invoke(request);
        Send(Url, request, data => read(_Global.DeserializePBMsgFromBytes<T>(data)), done, failed, once, latest);
    }

    /// <summary>Posts a request to one of the endpoints that have messages of their own.</summary>
    public static void Post<T>(string url, PBMessage? request, Action<T?> done, ErrorFunc? failed = null, string? once = null, string? latest = null) where T : PBMessage, new() =>
        Send(url, request, _Global.DeserializePBMsgFromBytes<T>, done, failed, once, latest);

    /// <summary>An order whose answer tells nothing but that it was obeyed.</summary>
    public static void Order(int cmd, int subcmd, Action<PBMsgReqAVA>? fill, Action? done = null, ErrorFunc? failed = null, string? once = null)
    {
        var request = new PBMsgReqAVA { cmd = cmd, subcmd = subcmd };
        fill?.Invoke(request);
        Send(Url, request, static data => data, _ => done?.Invoke(), failed, once, null);
    }

    /// <summary>Whether one of that name is under way: its button rests.</summary>
    public static bool IsUnderWay(string name) => Stage.Current.One<Named>().UnderWay.Contains(name);

    private static void Send<T>(string url, PBMessage? request, Func<byte[], T> read, Action<T?> done, ErrorFunc? failed, string? once, string? latest) where T : class
    {
        var named = Stage.Current.One<Named>();
        if (once != null && !named.UnderWay.Add(once)) return;
        var isOrder = once != null && failed != Quiet;
        if (isOrder) VeskNet.CountOrder(url);
        var number = latest == null ? 0 : named.Asked[latest] = named.Asked.GetValueOrDefault(latest) + 1;
        // A failure that nobody takes here is left to the request layer: it offers to send the same order again.
        VeskNet.RequestRead(url, request, read, made =>
        {
            if (IsOver()) done(made);
        }, failed == null && once == null ? null : errors =>
        {
            if (!IsOver()) return;
            // It may have been obeyed, and only the answer was lost: the whole state tells.
            if (failed != Quiet && errors[1] == VeskNet.NET_ERROR) GameMain.isUpdateSeed = true;
            if (failed != null) failed(errors);
            else VeskNet.normalErrorDlg(url, errors[1], errors[0], errors[2]);
        }, true);

        bool IsOver()
        {
            if (once != null && named.UnderWay.Remove(once) && isOrder) VeskNet.CountOrder(url);     // a state that came meanwhile may hold it already
            return latest == null || named.Asked[latest] == number;
        }
    }
}
