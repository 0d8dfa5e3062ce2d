namespace Highmarch.Realm;

/// <summary>What a ruler is told once, in a dialog, as soon as he can be reached. Each notice is the number of an error's text.</summary>
internal sealed class Notices : IArea
{
    public void Open(Endpoints at) => at.AddRefresh((call, _) =>
    {
        var (player, push) = (call.Player, call.Realm.Push);
        if (player.Own["notice"] is not { } notice || !push.Lines.Any(line => line.PlayerId == player.Id && line.IsProven)) return;
        player.Own.Remove("notice");
        var (ruler, number) = (player.Id, notice.Int());
        call.Turn.Tell(line => line.TellError(ruler, number, popup: true, restart: false));
    });

    public static void Add(Player player, int notice) => player.Own.Set(notice, "notice");

    /// <summary>Drops a notice that was not told yet and is no longer true.</summary>
    public static void Forget(Player player, int notice)
    {
        if (player.Own.Int("notice") == notice) player.Own.Remove("notice");
    }
}
