namespace Highmarch.Realm;

/// <summary>What players do that somebody counts. The first have the numbers of the daily quests' kinds.</summary>
public enum Deed
{
    Build = 1, Train, Explore, Campaign, WorldBoss, Gamble, Heal, ResetGear, UseGearTierItem, FightCamp, FightPlayer, AllianceHelp, ForgeGear,
    /// <summary>The ruler is here for the first time on a day.</summary>
    Login,
    /// <summary>A battle was won, by attack or in defence, wherever that was: a report tells him so.</summary>
    Victory,
    Gather,
    /// <summary>An ally's work or march was made shorter. Who answers a request with a march does <see cref="AllianceHelp"/>.</summary>
    Help,
    /// <summary>Land was taken.</summary>
    Land,
    /// <summary>Gems were spent.</summary>
    Gems,
    /// <summary>The might of the felled; what: the march's type; level: 1 for whoever attacked.</summary>
    Felled,
}

/// <summary>Tells all who count what players do: quests, events, ranks.</summary>
public static class Deeds
{
    /// <summary>Called once, where the thing happens: a job ends, a fight is told, a hero explores.</summary>
    public static void Done(Turn turn, Player player, Deed kind, int what = 0, int level = 0, long count = 1)
    {
        foreach (var (name, add) in turn.Realm.Endpoints.Deeds) ShareFault.Guard(turn, name, player, () => add(turn, player, kind, what, level, count));
    }
}
