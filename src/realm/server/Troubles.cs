namespace Highmarch.Realm;

/// <summary>How an endpoint misbehaves when it is told to.</summary>
public enum Trouble
{
    /// <summary>Refuses the request before anything is done.</summary>
    Refuse,
    /// <summary>Does what was asked, and answers late.</summary>
    Delay,
    /// <summary>Does its work, sends half of the answer and hangs up.</summary>
    CutShort,
    /// <summary>Does its work, and answers with what is no answer.</summary>
    Nonsense,
    /// <summary>Does what was asked, and answers with nothing.</summary>
    Empty,
    /// <summary>Hangs up without an answer, before anything is done.</summary>
    HangUp,
}

/// <summary>Misbehaviour on demand, for tests of the other side.</summary>
public sealed class Troubles
{
    internal sealed record Order(Trouble Kind, TimeSpan Delay, int Code);

    private readonly Dictionary<string, Queue<Order>> orders = [];

    /// <summary>The endpoint's next requests go wrong, so many times; after them it is well again.</summary>
    public void Make(string endpoint, Trouble kind, int times = 1, TimeSpan delay = default, int code = 999)
    {
        lock (orders)
        {
            if (!orders.TryGetValue(endpoint, out var queue)) orders[endpoint] = queue = [];
            for (var i = 0; i < times; i++) queue.Enqueue(new(kind, delay, code));
        }
    }

    public void Clear() { lock (orders) orders.Clear(); }

    internal Order? Next(string endpoint)
    {
        lock (orders) return orders.TryGetValue(endpoint, out var queue) && queue.TryDequeue(out var order) ? order : null;
    }
}
