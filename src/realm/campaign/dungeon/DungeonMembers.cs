namespace Highmarch.Realm;

/// <summary>The members who do not play: from the first visit of a player on they attack, too, and call back whom nobody could beat.</summary>
internal static class DungeonMembers
{
    public const string Event = "dungeon";
    private const int Pause = 120, Blows = 12, BlowsOfHard = 30, Bold = 8;

    public static void Expect(Turn turn, Dungeon dungeon)
    {
        if (!turn.IsPlanned(Event, dungeon.Band) && turn.Now < dungeon.Round.End && !dungeon.IsCleared)
            turn.Plan(Event, dungeon.Band, Math.Max(turn.Now, dungeon.Round.Start) + Pause);
    }

    public static void Act(Turn turn, long band)
    {
        var dungeon = Dungeon.Of(turn, (int)band);
        if (!dungeon.Round.IsOpen(turn.Now) || dungeon.IsCleared || !dungeon.Visitors.HasChildren) return;
        var members = Bands.Members(turn, dungeon.Band).Where(member => !Rulers.IsPlayer(member)).Take(Bold).ToList();
        if (members.Count > 0)
        {
            var member = members[Dice.Roll.Next(members.Count)];
            if (dungeon.IsForgotten) dungeon.CallBack(member);
            else if (!dungeon.HasFailed) dungeon.Strike(member, 1 + dungeon.Monster.Whole / (dungeon.IsHard ? BlowsOfHard : Blows), []);
        }
        if (!dungeon.IsCleared) turn.Plan(Event, band, turn.Now + Pause);
    }
}
