namespace Highmarch.Realm;

/// <summary>
/// What a ruler's cities have and yield, his experience and his rank, as they stood before his order. When that has changed any of them, whichever order it was,
/// its answer tells all as "updateSeed": the client need not reckon what it has cost or brought.
/// </summary>
internal sealed class Figures(Call call)
{
    /// <summary>Whoever asks these waits for the figures, changed or not.</summary>
    private static readonly string[] Asking = ["updateSeed.php", "updatePlayer.php", "changeTax.php"];

    private readonly string before = ReplyText.Of(Economy.News(call));

    /// <summary>Whether the answer tells them: also when the one before was lost, which may have.</summary>
    public bool AreNews => call.Player.Owned.IsForgotten || Asking.Contains(call.Letter.Endpoint) || ReplyText.Of(Economy.News(call), before) != before;

    /// <summary>They bear a number higher than any before: what comes late is older than what is known.</summary>
    public static Answer Tell(Call call, Answer answer)
    {
        var news = Economy.News(call);
        news["number"] = new(call.Realm.NextNumber());
        return answer with { Figures = ReplyText.Of(news) };
    }
}
