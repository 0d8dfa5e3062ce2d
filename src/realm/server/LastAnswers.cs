namespace Highmarch.Realm;

/// <summary>
/// How a player's last orders were answered. A client whose answer was lost repeats the order: it gets that answer again, and
/// nothing is done or paid twice. It lives as long as the realm runs.
/// </summary>
internal sealed class LastAnswers
{
    /// <summary>A client has seldom more than one request under way.</summary>
    internal const int Most = 16;

    private sealed record Told(string Order, string Device, Answer Answer, long At);

    private readonly List<Told> last = [];

    public int Count => last.Count;

    /// <summary>False for what is no order: the state is told as it is now.</summary>
    public bool Add(Call call, Answer answer)
    {
        if (call.Letter.Endpoint is "getSeed.php" or "updateSeed.php") return false;
        News.Repeat(call.Player);
        if (last.Count == Most) last.RemoveAt(0);
        last.Add(new(call.Letter.Digest(), call.Letter.Sender.MobileId, answer, call.Now));
        return true;
    }

    /// <summary>The answer to the order that this one repeats; null when it is a new one.</summary>
    public Answer? To(Call call)
    {
        if (last.Count == 0) return null;
        var order = call.Letter.Digest();
        if (last.Find(known => known.Order == order) is not { Answer: var answer } known) return null;
        if (answer.Text != null) answer = answer with { Text = Current(call, answer.Text, call.Now - known.At) };
        return answer.Figures == null ? answer : Figures.Tell(call, answer);
    }

    /// <summary>A client that starts counts its requests anew.</summary>
    public void Forget(string device) => last.RemoveAll(known => known.Device == device);

    /// <summary>The client sets its clock by an answer, and counts the seconds of a job from now on.</summary>
    private static string Current(Call call, string text, long passed)
    {
        var reply = JSONParse.ParseStatic(text)!;
        if (reply.Contains("resmicrotime")) reply.Set(call.Now, "resmicrotime");
        // Beside a beginning of its own, the time is that of the whole job.
        if (reply.Contains("timeNeeded") && !reply.Contains("initTS")) reply.Set(Math.Max(0, reply.Long("timeNeeded") - passed), "timeNeeded");
        return ReplyText.Of(reply);
    }
}
