namespace Highmarch.Realm;

/// <summary>What ends for good while its id is still known to others.</summary>
public enum Ending
{
    /// <summary>An alliance ends: its last member has left it.</summary>
    Band,
    /// <summary>A ruler is about to leave an alliance, to which he still belongs while this is told; of: that alliance.</summary>
    Leaving,
    /// <summary>A ruler belongs to an alliance no more; of: that alliance.</summary>
    Membership,
    /// <summary>Two alliances are friends no more; of: the other one.</summary>
    Friendship,
    /// <summary>A city is left with all that it holds. Its ruler still has it while this is told.</summary>
    City,
    /// <summary>A tile is no more its holder's; of: that ruler.</summary>
    Tile,
}

/// <summary>Tells all who keep its id that something has ended, so that nothing waits for it, belongs to it or fights for it any more.</summary>
public static class Endings
{
    /// <summary>Tells all areas that something has ended. To be called once, where it ends.</summary>
    public static void Tell(Turn turn, Ending what, int id, int of = 0)
    {
        foreach (var (ending, answer) in turn.Realm.Endpoints.Ends)
            if (ending == what) answer(turn, id, of);
    }
}
