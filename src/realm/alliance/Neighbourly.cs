namespace Highmarch.Realm;

/// <summary>Members who don't play ask for help with their buildings now and then, while a player of their alliance is there who could give it.</summary>
internal sealed class Neighbourly : IArea
{
    private const string Event = "neighbour's call", Kept = "neighbours";
    private const int First = 120, Pause = 1800, Away = 3600, Remembered = 10, HighestLevel = 9;

    /// <summary>What they build: farms, sawmills, quarries, mines, cottages, barracks.</summary>
    private static readonly int[] buildings = [1, 2, 3, 4, 5, 13];

    public void Open(Endpoints at)
    {
        at.AddSeed((call, _) => call.Turn.Plan(Event, call.Player.Id, call.Now + First));
        at.AddEvent(Event, Ask);
    }

    private static void Ask(Turn turn, long id)
    {
        if (turn.Player((int)id) is not { } player || turn.Now - player.LastSeen > Away) return;       // his next start begins it anew
        turn.Plan(Event, id, turn.Now + Pause + Chance.Below(Pause, id + turn.Now, 126));
        var band = Bands.Of(turn, player.Id).Band;
        var members = Answers.Talkers(turn, band).ToList();
        if (band == 0 || members.Count == 0) return;
        var (member, work) = (members[Chance.Below(members.Count, id + turn.Now, 127)], (int)(turn.Now % int.MaxValue));
        var calls = Charters.Ledger(turn, band).Make(Kept);
        calls[Text(work)] = Tree.Of(("of", member), ("by", new HashObject()));
        while (calls.Table.Count > Remembered) calls.Remove(calls.Keys.First());
        HelpCall.Say(turn, member, Rulers.Find(turn, member)?.Places.FirstOrDefault()?.City ?? 0, "1", buildings[Chance.Below(buildings.Length, id + turn.Now, 128)],
            Text(work), Text(2 + Chance.Below(HighestLevel - 1, id + turn.Now, 129)));
    }

    /// <summary>False when the ruler has helped there, or it is too late.</summary>
    public static bool Help(Turn turn, int band, int member, int work, int helper)
    {
        if (Charters.Ledger(turn, band).At(Kept, Text(work)) is not { } call || call.Int("of") != member || call.At("by", Text(helper)) != null)
            return false;
        call.Set(1, "by", Text(helper));
        return true;
    }
}
