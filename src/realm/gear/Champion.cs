namespace Highmarch.Realm;

/// <summary>The knight who leads an army into a fight, and what he wears. Those of rulers who don't play follow from their castles.</summary>
/// <param name="Record">As the player's roster keeps him.</param>
internal sealed record Champion(int City, HashObject Record, IReadOnlyList<HashObject> Gear)
{
    private const int Categories = 6, LevelsForASet = 4, Armed = 3, Names = 16;

    /// <summary>The knight who leads an army; null when nobody does, as with guards of the land.</summary>
    public static Champion? Of(Turn turn, Party party)
    {
        if (!Rulers.IsPlayer(party.Ruler))
            return party.Ruler > 0 && Rulers.Find(turn, party.Ruler) is { Places: [var home, ..] }
                ? Of(turn.Realm.Tables, party.Ruler, home.Castle)
                : null;
        if (party.Knight == 0 || turn.Player(party.Ruler) is not { } player || player.Seed.At("knights", "city" + Text(party.City), "knt" + Text(party.Knight)) is not { } knight)
            return null;
        return new(player.City(party.City).Order, knight, [.. GearStore.Of(turn, player).WornBy(party.Knight)]);
    }

    /// <summary>What he and his gear do for each kind of his troops.</summary>
    public GearSums Strengthens(Tables tables)
    {
        var sums = GearStore.Sum(tables, Record, Gear);
        foreach (var piece in Gear) GearRules.AddStars(sums, tables.Get<GDS_GearAdvance>(), piece.Int("gid"), piece.Int("star"));
        GearRules.AddSetStars(sums, [.. Gear.Select(GearStore.SetOf)], Gear.Select(piece => piece.Int("star")));
        sums.Add(GearBonus.Attack, Himself((table, name) => table.GetKnightAttackCoefList(name)), [GearSums.All]);
        sums.Add(GearBonus.Life, Himself((table, name) => table.GetKnightLifeCoefList(name)), [GearSums.All]);
        sums.Add(GearBonus.Attack, GearStore.Critical(tables, Record, Gear), [GearSums.All]);
        return sums;

        double Himself(Func<GDS_KnightBasic, string, List<float>> ofRanks) => GearRules.OfKnight(
            tables.Get<GDS_KnightBasic>(), Record.Text("knightName"), Record.Int("knightLevel"),
            Record.Int("legendKnightType"), Record.Int("promotionTier") > 0, ofRanks) / GearRules.ShownAs;
    }

    /// <summary>Tells a report of the knight. His gear is told even when he has none: a knight without it counts as missing.</summary>
    public void Tell(HashObject body, string side) => body.Complete(Tree.Of(
        (side + "Kid", Record.Int("knightId")), (side + "kName", Record.Text("knightName")), (side + "Order", City),
        (side + "KLv", Record.Int("knightLevel")), (side + "kLegendType", Record.Int("legendKnightType")),
        (side + "Gear", Tree.Of([.. Gear.Select(piece => ("g" + piece.Text("uid"), (object?)Told(piece)))]))));

    private static HashObject Told(HashObject piece)
    {
        var skills = new HashObject();
        foreach (var (_, skill) in piece.Children("s"))
            (skills["sk" + skill.Text("p")], skills["sl" + skill.Text("p")]) = (new(skill.Int("i")), new(skill.Int("s")));
        return Tree.Of(("star", piece.Int("ls")), ("type", piece.Int("gid")), ("level", piece.Int("cl")), ("tier", piece.Int("tier")), ("skill", skills));
    }

    /// <summary>The higher the castle, the more pieces he has, and of better sets.</summary>
    private static Champion Of(Tables tables, int ruler, int castle)
    {
        var (table, gear) = (tables.Get<GDS_Gear>(), new List<HashObject>());
        for (var category = 1; category <= Categories; category++)
        {
            var set = (castle + Chance.Below(LevelsForASet, ruler, 80 + category)) / LevelsForASet;
            if (castle < Armed || Chance.Below(Categories * LevelsForASet, ruler, 90 + category) > castle) continue;
            while (set > 1 && table.GetItemById(Kind(category, set)) == null) set--;
            if (table.GetItemById(Kind(category, set)) == null) continue;
            var piece = GearStore.Make(tables, category, Kind(category, set), 1 + set / 2);
            piece.Set(Math.Min(set / 2, table.GetSlotCount(piece.Int("gid"), piece.Int("tier"))), "ls");
            piece.Set(set, "cl");
            gear.Add(piece);
        }
        return new(1, Tree.Of(("knightId", 1), ("knightName", Text(1 + Chance.Below(Names, ruler, 80))), ("knightLevel", 2 * castle)), gear);
    }

    private static int Kind(int category, int set) => category * 1_000_000 + set;
}
