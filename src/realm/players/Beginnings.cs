namespace Highmarch.Realm;

/// <summary>The first steps of a ruler, and what areas that came later still owe him.</summary>
internal static class Beginnings
{
    private const string Grown = "grown", Fresh = "fresh";
    internal const string Given = "begun";

    /// <summary>The player of this device, made when it is new here, with all that he gets once.</summary>
    public static Player SignUp(Call call)
    {
        var (realm, who) = (call.Realm, call.Letter.Sender);
        var known = realm.Number == Worlds.First ? realm.Players.Find(who) : realm.Players.Find((int)who.AccountId);
        if (known?.Numbers.Begin(call.Letter) == true) known.LastAnswers.Forget(who.MobileId);
        var player = known == null ? New(call.Turn, call.Letter) : call.Turn.Enter(known)!;
        Household.Return(call.Turn, player);
        Give(call.Turn, player);
        // A grown ruler has his place among the mightiest at once.
        if (known == null && realm.IsDemo) RulerRanking.Renew(call.Turn);
        return player;
    }

    private static Player New(Turn turn, Letter letter)
    {
        var (who, isFirst) = (letter.Sender, turn.Realm.Number == Worlds.First);
        if (isFirst) turn.Realm.Of<Newcomers>().Count(letter.From, turn.Now);
        var player = isFirst && Newcomers.Vacant(turn) is { } place ? Household.Vacate(turn, place, who) : turn.Add(who);
        if (who.AccountId > 0) player.Bind(who.AccountId, who.AccessToken);
        NewPlayer.Make(turn, player);
        player.Own.Set(1, turn.Realm.IsDemo ? Grown : Fresh);
        player.Own.Set(1, Newcomers.Idle);
        if (turn.Realm.IsDemo) GrownPlayer.Grow(turn, player);
        turn.Realm.Log($"player {player.Id} is new");
        return player;
    }

    private static void Give(Turn turn, Player player)
    {
        var own = player.Own;
        if (!own.Contains(Given) && !own.Contains(Fresh) && player.Level() >= GrownPlayer.Title) own.Set(1, Grown);     // saved before this was noted
        var (grown, fresh) = (own.Contains(Grown), own.Contains(Fresh));
        foreach (var start in turn.Realm.Endpoints.Starts.OrderBy(start => start.Last))
        {
            if ((start.Demo && !grown) || (start.Fresh && !fresh) || own.Int(Given, start.Name) == 1) continue;
            start.Give(turn, player);
            own.Set(1, Given, start.Name);
        }
        own.Make(Given);
        own.Remove(Fresh);
    }
}
