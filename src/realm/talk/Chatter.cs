namespace Highmarch.Realm;

/// <summary>What other rulers say to all by themselves: a line every one to three minutes. It is made up when somebody listens.</summary>
internal static class Chatter
{
    private const int Slot = 120, Backlog = 8;      // seconds, lines for who has been away
    private const int Tries = 30, Far = 15;
    private const int Remembered = 30;              // lines after which one may be said again
    private const int Luck = 15;                    // one line in so many tells of somebody's luck at the witch's game

    public static void CatchUp(Turn turn, Player listener)
    {
        var (now, until) = (turn.Now / Slot, turn.File("talk").Long("until"));
        if (now < until) turn.File("talk").Set(now, "until");       // in an older realm the clock could go back, and nobody would talk for as long
        if (now <= until) return;
        var home = Rulers.Find(turn, listener.Id)?.Places.FirstOrDefault();
        for (var slot = Math.Max(until + 1, now - Backlog); slot <= now; slot++)
            if (Speaker(turn, slot, home) is { } speaker) Say(turn, slot, speaker);
        turn.File("talk").Set(now, "until");
    }

    private static void Say(Turn turn, long slot, int speaker)
    {
        var second = Math.Min(turn.Now, slot * Slot + Chance.Below(Slot, slot, 132));
        if (Chance.Below(Luck, slot, 138) == 0 && Rulers.Find(turn, speaker) is { } winner)
        {
            Talk.Announce(turn, $"{winner.Name}:{GambleRealm.Precious(Chance.Of(slot, 139))}", at: second);
            return;
        }
        var place = Place(turn, speaker, slot);
        var (occasion, chance) = (place != "" && Chance.Below(4, slot, 130) == 0 ? "place" : "chatter", Chance.Of(slot, 131));
        var heard = Talk.Above(turn, Talk.All, 0, 0).TakeLast(Remembered).Select(line => line.Line.Text("text")).ToHashSet();
        var text = Enumerable
            .Range(0, Remembered + 1)
            .Select(i => turn.Realm.Of<Sayings>().Say(turn.Realm, occasion, chance + (uint)i, "", place))
            .FirstOrDefault(text => !heard.Contains(text));
        if (text == null) return;
        Talk.Put(turn, Talk.All, 0, Tree.Of(("from", speaker), ("text", text), ("time", second), ("kind", "")));
    }

    /// <summary>A neighbour who is awake, so that the player meets those whom he hears.</summary>
    private static int? Speaker(Turn turn, long slot, Place? home)
    {
        if (home == null) return null;
        for (var i = 0; i < Tries; i++)
        {
            int Near(int at, int purpose) => Math.Clamp(at - 60 + Chance.Below(121, slot * Tries + i, purpose), 1, Terrain.Size);
            if (Land.At(turn, Near(home.X, 133), Near(home.Y, 134)) is { Ruler: >= Rulers.FirstOther and var ruler } && Answers.IsAwake(turn, ruler))
                return ruler;
        }
        return Block.Home(1 + Chance.Below(Block.Count, slot, 135)) is { City: >= 0, Id: var id } && Answers.IsAwake(turn, Rulers.FirstOther + id)
            ? Rulers.FirstOther + id
            : null;
    }

    /// <summary>A tile near a ruler's city on which goods lie open, for others go where they are sent; "" where there is none.</summary>
    public static string Place(Turn turn, int ruler, long chance)
    {
        if (Rulers.Find(turn, ruler)?.Places.FirstOrDefault() is not { } city) return "";
        var near = Travellers.Blocks(city.X, city.Y, Far).ToList();
        var first = Chance.Below(near.Count, ruler + chance, 136);
        return near.Skip(first).Concat(near.Take(first))
            .Select(block => Deposits.Of(turn, Block.Of(block)))
            .FirstOrDefault(goods => goods is { } found && Gatherers.On(turn, found) == null) is { } there ? $"({Text(there.X)},{Text(there.Y)})" : "";
    }
}
