namespace Highmarch.Client;

// An order that is given once more before its answer has come.
public static partial class VeskNet
{
    /// <summary>A request for whose answer the screen is covered.</summary>
    internal sealed class Awaited(string url, string content, Delegate? ok, ErrorFunc? error)
    {
        private readonly (string, string, object?) order = (url, content, ok?.Method);

        public Delegate? Ok { get; private set; } = ok;
        public ErrorFunc? Error { get; private set; } = error;

        /// <summary>Whoever has given the same order again hears of it in place of the first one: his page may be a new one.</summary>
        public bool TellsOf(Awaited again)
        {
            if (again.order != order) return false;
            (Ok, Error) = (again.Ok, again.Error);
            return true;
        }
    }

    /// <summary>Whether something has no answer yet that the player waits for. News that are asked for meanwhile uncover the screen early.</summary>
    public static bool IsAwaited => MenuMgr.Instance is { netBlock: true } || State.Awaited.Count > 0;

    /// <summary>
    /// News that are asked for meanwhile uncover the screen early. Who then presses the same button again, as nothing seems to have happened, waits on for the
    /// first answer: his order is obeyed, and paid, once. Questions cost nothing, and two pages may ask the same.
    /// </summary>
    private static bool IsUnderWay(string url, Awaited order)
    {
        if (MenuMgr.Instance is not { netBlock: false } || isItemEndInArray(url, Endpoints.Reading) || !State.Awaited.Exists(first => first.TellsOf(order))) return false;
        netBlock = true;
        return true;
    }
}
