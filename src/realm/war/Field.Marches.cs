using System.Globalization;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm;

// Armies on the field.
internal sealed partial class Field
{
    public const string MarchEvent = "war march";
    private const int Rest = 600, ClocksApart = 2;
    /// <summary>For so many seconds after the battle what was due in it still happens.</summary>
    private const int Late = 5;
    public const int HeldByASide = 20;

    public IEnumerable<WarMarch> Armies => file.Children(WarMarch.Kept).Select(march => new WarMarch(march.Value));
    public WarMarch? March(int id) => file.At(WarMarch.Kept, Text(id)) is { } record ? new(record) : null;

    /// <summary>The field on which that march is; null when it is over.</summary>
    public static Field? Where(Turn turn, long march) => Of(turn, Bands.Of(turn, (int)march / WarMarch.OfARuler).Band);

    /// <summary>Who stands at a player's outpost now, of all whom he has sent there.</summary>
    public Dictionary<int, long> AtOutpost(Player player)
    {
        var troops = Deployed.Troops(player);
        foreach (var march in MarchesOf(player.Id).Where(march => march.Type != AvaMarchType.SCOUT))
            foreach (var (kind, count) in march.Troops)
                if (troops.ContainsKey(kind)) troops[kind] = Math.Max(0, troops[kind] - count);
        return troops;
    }

    /// <summary>All armies of a ruler, also those that are with others' rallies.</summary>
    public IEnumerable<WarMarch> MarchesOf(int ruler) => Armies.SelectMany(march => march.Members.Append(march)).Where(march => march.Ruler == ruler);

    /// <summary>A ruler's next number: a march that has ended is not taken for one that has set out since.</summary>
    public int FreeNumber(int ruler)
    {
        var (taken, last) = (MarchesOf(ruler).Select(march => march.Id % WarMarch.OfARuler).ToHashSet(), file.Int("numbers", Text(ruler)));
        var next = Enumerable.Range(last, WarMarch.OfARuler - 1).Select(before => before % (WarMarch.OfARuler - 1) + 1).First(number => !taken.Contains(number));
        file.Set(next, "numbers", Text(ruler));
        return ruler * WarMarch.OfARuler + next;
    }

    public WarMarch Send(HashObject record)
    {
        var march = new WarMarch(record);
        record.Set(Holder(march.Tile), WarMarch.Whom);
        file.Set(record, WarMarch.Kept, Text(march.Id));
        turn.Plan(MarchEvent, march.Id, march.Due);
        TellRoad(march);
        return march;
    }

    private void End(WarMarch march)
    {
        file.At(WarMarch.Kept)?.Remove(Text(march.Id));
        turn.Plan(MarchEvent, march.Id, 0);
        foreach (var hero in march.Heroes) file.Set(turn.Now + Rest, "resting", hero.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Until when a hero sleeps after his last march; 0 for who is awake.</summary>
    public long Wakes(long hero) => file.Long("resting", hero.ToString(CultureInfo.InvariantCulture)) is var until && until > turn.Now ? until : 0;
    public void Wake(long hero, long at) => file.Set(at, "resting", hero.ToString(CultureInfo.InvariantCulture));
    public const int HeroRest = Rest;

    /// <summary>Does what follows when an army's time is over: it arrives, leaves with its rally, or is home.</summary>
    public void Arrive(int id)
    {
        if (March(id) is not { Due: > 0 } march || turn.Now < march.Due - ClocksApart) return;
        // With the battle's end all go home: nobody arrives anywhere else any more.
        var isOver = march.Due >= Times.End || turn.Now > Times.End + Late;
        switch (isOver ? AvaMarchStatus.RETURNING : march.Status)
        {
            case AvaMarchStatus.RALLYING:
                // Who is due by then is with them, whichever of both comes first.
                var last = Armies.Where(army => army.Rally == id && army is { Type: AvaMarchType.RALLYREINFORCE, Status: AvaMarchStatus.OUTBOUND } && army.Eta <= march.Leaves);
                foreach (var army in last.ToList()) Reach(army);
                march.Status = AvaMarchStatus.OUTBOUND;
                march.Eta = turn.Now + march.Way;
                turn.Plan(MarchEvent, id, march.Eta);
                TellRoad(march);
                TellMarches(SideOf(march.Ruler));
                TellAttack(march);
                break;
            case AvaMarchStatus.RETURNING:
                foreach (var member in march.Members.Append(march).ToList()) End(member);
                TellTroops(march.Ruler);
                break;
            default:
                Reach(march);
                break;
        }
    }

    private void Reach(WarMarch march)
    {
        switch (march.Type)
        {
            case AvaMarchType.SCOUT:
                Scout(march);
                End(march);
                break;
            case AvaMarchType.REINFORCE:
                if (Holder(march.Tile) is > 0 and var holder && SideOf(holder) == SideOf(march.Ruler)) Stay(march);
                else ComeInVain(march);
                break;
            case AvaMarchType.RALLYREINFORCE:
                if (March(march.Rally) is { Status: AvaMarchStatus.RALLYING } rally)
                {
                    file.At(WarMarch.Kept)!.Remove(Text(march.Id));
                    march.Eta = Math.Min(march.Eta, turn.Now - ClocksApart);     // clients count him in when it has passed on their clock
                    rally.Join(march);
                }
                else ComeInVain(march);
                break;
            default:
                var attacked = Holder(march.Tile) is > 0 and var holds ? SideOf(holds) : 0;
                Fight(march);
                if (attacked == 0) break;
                Tell(attacked, AvaSocketMsgType.StateUpdate_Ava_IncommingAttack, []);      // no longer on the way
                if (attacked != SideOf(march.Ruler)) TellMarches(attacked);                // who stood there may be on his way home
                break;
        }
        TellMarches(SideOf(march.Ruler));
    }

    private void Stay(WarMarch march)
    {
        march.Status = AvaMarchStatus.DEFENDING;
        turn.Plan(MarchEvent, march.Id, 0);
        // All who came with a rally hold the tile together, and each can call his own troops home.
        foreach (var member in march.Members.ToList())
        {
            file.Set(march.Leave(member).Record, WarMarch.Kept, Text(member.Id));
            Stay(member);
        }
    }

    /// <summary>The army finds nothing to do there. All who are with it read that it turns back: no battle tells them.</summary>
    private void ComeInVain(WarMarch march)
    {
        var (x, y) = WarLand.Place(march.Tile);
        foreach (var ruler in march.Members.Append(march).Select(army => army.Ruler).Where(Rulers.IsPlayer))
            WarNews.Tell(turn, ruler, AvaSocketMsgType.StateUpdate_Ava_Toast, [], ("text", "AVA.TurnsBack"), ("x", Text(x)), ("y", Text(y)));
        TurnBack(march);
    }

    /// <summary>Sends an army home by the way that it has gone so far.</summary>
    public void TurnBack(WarMarch march)
    {
        var gone = march.Status switch
        {
            AvaMarchStatus.RALLYING => 0,
            AvaMarchStatus.OUTBOUND => Math.Clamp(turn.Now - (march.Eta - march.Way), 0, march.Way),
            AvaMarchStatus.RETURNING => Math.Max(0, march.Back - turn.Now),
            _ => march.Way,
        };
        if (march.Size == 0 && march.Type != AvaMarchType.SCOUT) gone = 0;
        (march.Status, march.Back) = (AvaMarchStatus.RETURNING, turn.Now + gone);
        turn.Plan(MarchEvent, march.Id, Math.Max(turn.Now + 1, march.Back));
        TellRoad(march);
    }

    /// <summary>Calls an army back. Whoever holds the tile by it gives it up.</summary>
    public void Recall(WarMarch march)
    {
        if (march.Status == AvaMarchStatus.RETURNING) return;
        var gives = march.Status == AvaMarchStatus.DEFENDING && march.Type is AvaMarchType.ATTACK or AvaMarchType.RALLYATTACK && Holder(march.Tile) == march.Ruler;
        TurnBack(march);
        if (gives) Abandon(march.Tile);        // who has come to hold it with him goes home, too
        TellMarches(SideOf(march.Ruler));
    }

    /// <summary>Nobody leads this ruler's armies any more: they are at his outpost again, and his tiles are free. Who was with them goes home.</summary>
    public void Leave(int ruler)
    {
        foreach (var army in Armies.ToList())
        {
            foreach (var member in army.Members.Where(member => member.Ruler == ruler || army.Ruler == ruler).ToList())
            {
                file.Set(army.Leave(member).Record, WarMarch.Kept, Text(member.Id));
                if (member.Ruler == ruler) continue;
                if (army.Status != AvaMarchStatus.RALLYING)
                {
                    (member.Status, member.Eta, member.Back) = (army.Status, army.Eta, army.Back);      // he is as far from home as the others
                    TurnBack(member);
                }
                else
                {
                    End(member);        // as when a rally is called off
                    TellTroops(member.Ruler);
                }
            }
            if (army.Ruler == ruler) End(army);
        }
        foreach (var army in Armies.Where(army => army.Ruler == ruler).ToList()) End(army);
        foreach (var tile in Held(SideOf(ruler)).Where(tile => Holder(tile) == ruler).ToList()) Abandon(tile);
        TellMarches(SideOf(ruler));
    }

    /// <summary>Lets an army be so many seconds earlier, but not before now.</summary>
    public void Hurry(WarMarch march, long seconds)
    {
        var less = Math.Min(seconds, march.Due - turn.Now);
        if (march.Status == AvaMarchStatus.OUTBOUND) march.Eta -= less;
        march.Back -= less;
        if (March(march.Id) != null) turn.Plan(MarchEvent, march.Id, Math.Max(turn.Now + 1, march.Due));
        TellRoad(march);
        TellMarches(SideOf(march.Ruler));
        TellAttack(march);
    }

    /// <summary>Who is with a rally, beside the one who has called it, or on the way to it.</summary>
    public IEnumerable<WarMarch> With(WarMarch rally) =>
        rally.Members.Concat(Armies.Where(march => march.Rally == rally.Id && march is { Type: AvaMarchType.RALLYREINFORCE, Status: AvaMarchStatus.OUTBOUND }));

    /// <summary>The armies that stand on a tile.</summary>
    public IEnumerable<WarMarch> On(int tile) => Armies.Where(march => march.Status == AvaMarchStatus.DEFENDING && Key(march.Tile) == Key(tile));

    /// <summary>Nobody holds a tile any more, and all who stood there go home.</summary>
    public void Abandon(int tile)
    {
        Take(tile, 0);
        foreach (var march in On(tile).ToList()) TurnBack(march);
    }
}
