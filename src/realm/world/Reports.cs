/*
 * Turns the outcome of a march into records and puts them on the ReportShelf of those concerned.
 * Fought takes a record for each reader from a FightReport and books renown and deeds along the
 * way. Scouted and Brought build only the body and leave the rest to File, which shelves one
 * record for the players on both sides. On either path With merges the caller's further keys
 * before the record is shelved. Share later looks up a shelved record by its number and makes a
 * line of chat from it.
 */
namespace Highmarch.Realm;

/// <summary>What is told of fights, scouts and carriers: one report for every player who took part, each with his own side.</summary>
/// <remarks>"more" holds further keys of the record, and those of its body in "boxContent".</remarks>
public static class Reports
{
    private static readonly int[] Shareable = [Constant.MarchType.ATTACK, Constant.MarchType.PVE, Constant.MarchType.EMAIL_WORLDBOSS];
    /// <summary>
    /// These march types also come through Brought, whose body has no "winner" of its own; Share
    /// lets them out only when there was a fight.
    /// </summary>
    private static readonly int[] ShareableFights = [Constant.MarchType.COLLECT, Constant.MarchType.COLLECT_RESOURCE];

    public static void Fought(Turn turn, int marchType, Spot target, Battle battle, Loot loot, bool conquered = false, HashObject? more = null)
    {
        var fight = new FightReport(turn, marchType, target, battle, loot, conquered);
        foreach (var reader in fight.Readers)
        {
            // The further keys go in first, so that both the shelf and fight.Log get the completed
            // record.
            var report = With(fight.For(reader), more);
            ReportShelf.Add(turn, reader, report, fight.Log(report, reader), fight.CauseFor(reader));
            var (attacked, won, lost) = fight.Fared(reader);
            Renown.Fought(turn, reader, attacked, won, marchType == Constant.MarchType.MistExpedition ? 0 : lost);     // nobody is missed there
            // A reader without a Player still has his report and renown; only deeds need one.
            if (turn.Player(reader) is not { } player) continue;
            if (won) Deeds.Done(turn, player, Deed.Victory);
            if (fight.Felled(reader) is > 0 and var might) Deeds.Done(turn, player, Deed.Felled, marchType, attacked ? 1 : 0, might);
        }
    }

    /// <param name="found">"unts", "frt", "rsc" and so on, as a scout's report has them; null when the scouts were caught.</param>
    public static void Scouted(Turn turn, Party scouts, Spot target, HashObject? found, HashObject? more = null)
    {
        var body = new HashObject();
        // Parts with neither children nor a value are dropped, so an empty "unts" doesn't reach
        // the report.
        foreach (var (name, part) in found.Children())
            if (part.HasChildren || part.Value != null) body[name] = part;
        // Reckoned before "success" goes in, as that key alone would make HasChildren true. Scouts
        // who found only empty parts get score 0 and success 1, caught ones 0 for both.
        body["score"] = new(body.HasChildren ? 1 : 0);
        body["success"] = new(found == null ? 0 : 1);
        Renown.Scouted(turn, scouts.Ruler);
        File(turn, Constant.MarchType.SCOUT, scouts, target, found != null, body, more, [scouts.Ruler, target.Ruler]);
    }

    /// <summary>A transport, a reassignment or a gathering. For the last, "more" tells in "boxContent" what a bonus has added: "extraResource", "heroRoziriSpeed".</summary>
    public static void Brought(Turn turn, int marchType, Party carriers, Spot target, Loot goods, HashObject? more = null)
    {
        var isGathering = marchType is Constant.MarchType.COLLECT or Constant.MarchType.COLLECT_RESOURCE;
        var body = isGathering ? Gathered(turn, marchType, target, goods) : Carried(goods);
        if (marchType == Constant.MarchType.REASSIGN && carriers.Troops.Count > 0) body["unit"] = ReportForm.Counts("u", carriers.Troops);
        File(turn, marchType, carriers, target, true, body, more, isGathering ? [carriers.Ruler] : [carriers.Ruler, target.Ruler]);
    }

    /// <summary>The text for the chat; null for a report that can't be shared. From then on everybody may read it who knows its number.</summary>
    public static string? Share(Turn turn, int ruler, int report, bool ofWar = false)
    {
        if (ReportShelf.Find(turn, ruler, report)?["report"] is not { } record || record["boxContent"] is not { } body) return null;
        var kind = record.Int("marchType");
        if (ofWar != (record.Int("ava") == 1)) return null;
        var isFight = body.Contains("winner");
        // In war any fight will do, whatever its kind. Otherwise "&&" binds before "||": the kinds
        // in Shareable pass with or without a winner, gatherings only with one.
        if (!(ofWar ? isFight : Shareable.Contains(kind) || ShareableFights.Contains(kind) && isFight)) return null;
        ReportShelf.Share(turn, ruler, report);
        var war = record.Contains(ReportShelf.War) ? $":{turn.Realm.Number}:{record.Int(ReportShelf.War)}" : "";
        // An attacked tile without a ruler has no name to show, so its type and level stand there:
        // type 3 of level 5 gives "#3#5", and with a tileKind of 2 "#3#5#2".
        var land = kind == Constant.MarchType.ATTACK && record.Int("side0PlayerId") == 0 ? Land(record, body.Int("tileKind")) : null;
        return $"{land ?? Name("side0PlayerId")}:{Name("side1PlayerId")}:{body.Int("winner")}:{report}{war}";

        static string Land(HashObject record, int mark) => $"#{record.Int("side0TileType")}#{record.Int("side0TileLevel")}{(mark == 0 ? "" : $"#{mark}")}";
        // A colon divides the parts of the line, so one within a name would shift all that follow.
        string Name(string side) => (Rulers.Find(turn, record.Int(side))?.Name ?? "").Replace(':', ' ');
    }

    private static HashObject Carried(Loot goods) => Tree.Of(
        ("gold", Amount(goods, City.Gold)), ("resource1", Amount(goods, City.Food)), ("resource2", Amount(goods, City.Wood)),
        ("resource3", Amount(goods, City.Stone)), ("resource4", Amount(goods, City.Ore)), ("resource7", Amount(goods, City.Carmot)));

    private static HashObject Gathered(Turn turn, int marchType, Spot target, Loot goods)
    {
        // The first resource with an amount names the load. If nothing was brought, the tile's
        // deposit does, and food if there is none.
        var kind = Array.FindIndex(goods.Goods, amount => amount > 0);
        if (kind < 0) kind = Deposits.At(turn, target.X, target.Y)?.Type ?? City.Food;
        // The bonus keys start at 0 and are there even without a bonus; With later writes the
        // values from "more" over them.
        var body = Tree.Of(("heroRoziriSpeed", 0), ("loot", ReportForm.Loot(goods, ReportForm.Counts("", goods.Items))));
        if (marchType == Constant.MarchType.COLLECT) body["resource7"] = new(Amount(goods, City.Carmot));
        else body.Complete(Tree.Of(("type", kind == City.Gold ? Deposits.Gold : kind), ("amount", goods.Goods.Sum()), ("extraResource", 0)));
        return body;
    }

    /// <summary>
    /// An array too short to hold the resource counts as 0 of it.
    /// </summary>
    private static long Amount(Loot goods, int resource) => goods.Goods.ElementAtOrDefault(resource);

    private static void File(Turn turn, int marchType, Party came, Spot target, bool succeeded, HashObject body, HashObject? more, int[] readers)
    {
        var record = With(ReportForm.Record(turn, marchType, came, target, target.Ruler, succeeded, body), more);
        // Distinct gives one report to a ruler who sends to himself, and IsPlayer drops 0 and the
        // ids from FirstOther on.
        foreach (var reader in readers.Distinct().Where(Rulers.IsPlayer))
            ReportShelf.Add(turn, reader, record, cause: new(came.Ruler));
    }

    private static HashObject With(HashObject record, HashObject? more)
    {
        // "boxContent" is skipped here because assigning it would replace the whole body; its keys
        // are merged one by one below. The record is changed in place, and must have a body if
        // "more" brings one.
        foreach (var (name, part) in more.Children())
            if (name != "boxContent") record[name] = part;
        foreach (var (name, part) in more.Children("boxContent")) record["boxContent"]![name] = part;
        return record;
    }
}
