using System.Globalization;
using static Highmarch.Rules.Constant;

namespace Highmarch.Realm;

/// <summary>An army on the field, of a player or of somebody else.</summary>
internal sealed class WarMarch(HashObject record)
{
    public const string Kept = "marches", Whom = "holder";
    /// <summary>The ids that a ruler's marches can have. They begin with his own, so each leads to him.</summary>
    public const int OfARuler = 100;

    public HashObject Record => record;
    public int Id => record.Int("id");
    public int Ruler => Id / OfARuler;
    public int Type { get => record.Int("type"); set => record.Set(value, "type"); }
    public int Status { get => record.Int("status"); set => record.Set(value, "status"); }
    public int Tile => record.Int("tile");
    /// <summary>Who held the tile when the army set out for it, 0 for nobody; null where an older realm has not written that.</summary>
    public int? Holder => record[Whom]?.Int();
    public int From => record.Int("from");
    public int Knight => record.Int("knight");
    public List<long> Heroes => [.. record.Children("heroes").Select(hero => hero.Value.Long())];
    public long Start => record.Long("start");
    public long Eta { get => record.Long("eta"); set => record.Set(value, "eta"); }
    public long Back { get => record.Long("back"); set => record.Set(value, "back"); }
    public long Way => record.Long("way");
    /// <summary>1 won, 0 lost, 3 nobody fought.</summary>
    public int Win { get => record.Int("win"); set => record.Set(value, "win"); }
    /// <summary>Until then a rally waits; 0 for other marches.</summary>
    public long Leaves { get => record.Long("leaves"); set => record.Set(value, "leaves"); }
    /// <summary>The rally that the army joins; 0 for none.</summary>
    public int Rally => record.Int("rally");
    /// <summary>Who is with a rally, beside the one who has called it.</summary>
    public IEnumerable<WarMarch> Members => record.Children("members").Select(member => new WarMarch(member.Value));

    /// <summary>Whether the army is that ruler's, or has troops of his with it.</summary>
    public bool Has(int ruler) => Ruler == ruler || Members.Any(member => member.Ruler == ruler);

    public Dictionary<int, long> Sent => Counts("units");

    /// <summary>The troops that are left.</summary>
    public Dictionary<int, long> Troops
    {
        get => Counts("left");
        set => record["left"] = Tree.Of([.. value.Where(troop => troop.Value > 0).Select(troop => (Text(troop.Key), (object?)troop.Value))]);
    }

    public long Size => Troops.Values.Sum();

    /// <summary>When something happens to it next; 0 for who stays.</summary>
    public long Due => Status switch
    {
        AvaMarchStatus.OUTBOUND => Eta,
        AvaMarchStatus.RETURNING => Back,
        AvaMarchStatus.RALLYING => Leaves,
        _ => 0,
    };

    public bool IsOnTheWay => Status is AvaMarchStatus.OUTBOUND or AvaMarchStatus.RETURNING;

    /// <summary>Takes a member out of a rally: he is an army of his own again, there where the rally stands.</summary>
    public WarMarch Leave(WarMarch member)
    {
        record.At("members")!.Remove(Text(member.Id));
        member.Record.Set(Tile, "tile");
        member.Record.Set(Way, "way");
        return member;
    }

    public void Join(WarMarch member) => record.Set(member.Record, "members", Text(member.Id));

    public static HashObject New(int id, int type, int from, int tile, IReadOnlyDictionary<int, long> troops, int knight, IEnumerable<long> heroes, long now, long way)
    {
        var record = Tree.Of(
            ("id", id), ("type", type), ("status", AvaMarchStatus.OUTBOUND), ("from", from), ("tile", tile), ("knight", knight), ("heroes", heroes),
            ("start", now), ("eta", now + way), ("back", now + 2 * way), ("way", way), ("win", 3));
        foreach (var part in (string[])["units", "left"]) record[part] = Tree.Of([.. troops.Select(troop => (Text(troop.Key), (object?)troop.Value))]);
        return record;
    }

    private Dictionary<int, long> Counts(string part) =>
        record.Children(part).ToDictionary(troop => int.Parse(troop.Key, CultureInfo.InvariantCulture), troop => troop.Value.Long());
}
