using System.Text.RegularExpressions;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests;

/// <summary>
/// A line that answers in the frame in which it was asked, or so many frames later: no thread but the game's own has a say in when an answer comes,
/// so a game that chance plays is the same each time.
/// </summary>
public sealed partial class PromptLine(IWeb line) : IWeb
{
    private readonly List<(long Frame, TaskCompletionSource<WebReply> Answer, WebReply Reply)> held = [];
    private int thread;
    private long frame;

    /// <summary>Frames that an answer takes from now on.</summary>
    public int Delay { get; set; }

    /// <summary>What the game has ordered so far, not counting its questions for news.</summary>
    public List<string> Orders { get; } = [];

    /// <summary>Hears of each order before it is sent.</summary>
    public Action<string>? Ordering { get; set; }

    /// <summary>The client dies as soon as it has sent its order of this number: nothing reaches it any more, nor does it ask for anything.</summary>
    public int LastOrder { get; set; } = int.MaxValue;

    public bool IsDead { get; private set; }

    /// <summary>The way that orders take, if it is not that of all others.</summary>
    public IWeb? Short { get; set; }

    /// <summary>Nothing is on its way.</summary>
    public bool IsQuiet => held.Count == 0;

    /// <summary>A frame begins on this thread: the answers that are due come.</summary>
    public void Pass()
    {
        (thread, frame) = (Environment.CurrentManagedThreadId, frame + 1);
        foreach (var due in held.Where(one => one.Frame <= frame).ToList())
        {
            held.Remove(due);
            due.Answer.TrySetResult(due.Reply);
        }
    }

    public Task<WebReply> Send(WebRequest request, CancellationToken cancel)
    {
        if (IsDead) return Never(cancel);
        // What a worker fetches is no order.
        if (Environment.CurrentManagedThreadId != thread) return line.Send(request, cancel);
        if (!Asks.IsMatch(request.Url))
        {
            Orders.Add(request.Url[(request.Url.LastIndexOf('/') + 1)..]);
            Ordering?.Invoke(Orders[^1]);
        }
        WebReply reply;
        try { reply = Whole((Short ?? line).Send(request, cancel).GetAwaiter().GetResult()); }
        catch (Exception e) { return Task.FromException<WebReply>(e); }
        IsDead = Orders.Count >= LastOrder;
        if (IsDead) return Never(cancel);
        if (Delay == 0) return Task.FromResult(reply);
        var answer = new TaskCompletionSource<WebReply>();
        cancel.Register(() => answer.TrySetCanceled(cancel));
        held.Add((frame + Delay, answer, reply));
        return answer.Task;
    }

    private static Task<WebReply> Never(CancellationToken cancel)
    {
        var answer = new TaskCompletionSource<WebReply>();
        cancel.Register(() => answer.TrySetCanceled(cancel));
        return answer.Task;
    }

    private static WebReply Whole(WebReply reply)
    {
        using (reply)
        {
            var body = new MemoryStream();
            reply.Body.CopyTo(body);
            body.Position = 0;
            return new(reply.Status, reply.Headers, reply.Length, body);
        }
    }

    [GeneratedRegex(@"/(get(?!\w+(Reward|Point)\.php)|fetch|update|list|tracking)[^/]*$")]
    private static partial Regex Asks { get; }
}
