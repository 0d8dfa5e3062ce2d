using Highmarch.Client;

namespace Highmarch.Realm;

/// <summary>The first steps of a ruler, and what areas that came later still owe him.</summary>
internal static class Beginnings
{
    private const string Grown = "grown", Fresh = "fresh", Given = "begun";

    /// <summary>The player of this device, made when it is new here, with all that he gets once.</summary>
    public static Player SignUp(Call call)
    {
        var (realm, who) = (call.Realm, call.Letter.Sender);
        if (realm.Players.Find(who) is { } known) known.LastAnswers.Forget(who.MobileId);
        else known = New(call, who);
        var player = call.Turn.Enter(known)!;
        Give(call.Turn, player);
        return player;
    }

    private static Player New(Call call, Identity who)
    {
        var (realm, grown) = (call.Realm, call.Realm.IsDemo);
        var player = realm.Players.Add(who, realm, player =>
        {
            player.Own.Set(1, grown ? Grown : Fresh);
            if (grown) GrownPlayer.Grow(realm, player);
        });
        realm.Log($"player {player.Id} is new");
        return player;
    }

    private static void Give(Turn turn, Player player)
    {
        var own = player.Own;
        if (!own.Contains(Given) && !own.Contains(Fresh) && player.Level() >= GrownPlayer.Title) own.Set(1, Grown);     // saved before this was noted
        var (grown, fresh) = (own.Contains(Grown), own.Contains(Fresh));
        foreach (var start in turn.Realm.Endpoints.Starts)
        {
            if ((start.Demo && !grown) || (start.Fresh && !fresh) || own.Int(Given, start.Name) == 1) continue;
            start.Give(turn, player);
            own.Set(1, Given, start.Name);
        }
        own.Make(Given);
        own.Remove(Fresh);
    }
}
