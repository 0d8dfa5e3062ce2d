using System.Globalization;
using static Highmarch.Rules.Constant.BuildingEffectType;

namespace Highmarch.Realm;

/// <summary>A ruler's gear pieces, in a file of their own: the player's is compared at each request.</summary>
internal sealed partial class GearStore
{
    public const int NoSkill = 20000000, Places = 4;
    private const int SetsOfAChest = 3, Brought = 5;
    private const int Smithy = 15, Nobody = -1, FirstId = 5000;
    /// <summary>How much more a critical blow hurts, and how often anybody strikes one.</summary>
    private const double HalfAgain = 0.5, Anyway = 0.1;

    private readonly HashObject file;
    private readonly Tables tables;
    private readonly Player player;

    private GearStore(Turn turn, Player player) =>
        (file, tables, this.player) = (turn.File("gear/" + Text(player.Id)), turn.Realm.Tables, player);

    public static GearStore Of(Turn turn, Player player) => new(turn, player);

    public HashObject List => file.Make("list");

    /// <summary>The smithies of all cities have room for so many, worn ones too.</summary>
    public int Room =>
        player.Cities.Sum(id => player.City(id).Level(Smithy) is > 0 and var level
            ? tables.Get<GDS_Building>().getBuildingEffect(Smithy, level, EFFECT_TYPE_BLACK_SMITH_SLOT_COUNT)
            : 0);

    public HashObject? Find(int id) => file.At("list", Key(id));

    public HashObject Need(int id) => Find(id) ?? throw new Refusal(Refusal.Gone, $"There is no piece {id}.");

    /// <summary>Whoever hands out gear comes through here. The new piece, as replies tell it.</summary>
    public HashObject Give(int kind, int tier = 1)
    {
        var id = Math.Max(FirstId, file.Int("last")) + 1;
        var piece = Make(tables, id, kind, tier);
        file.Set(id, "last");
        Awaken(piece);
        List[Key(id)] = piece;
        return piece;
    }

    /// <summary>Pieces by chance, of a set or one of the next two. Refused when there is no room for all.</summary>
    public List<HashObject> Find(int set, int count)
    {
        CheckRoom(count);
        var kinds = Kinds(tables, set);
        return kinds.Count == 0 ? [] : [.. Enumerable.Range(0, count).Select(_ => player.Id * 1_000_000_000L + player.Own.Add(1, "draws"))
            .Select(draw => Give(kinds[Chance.Below(kinds.Count, draw, 1)], 1 + Chance.Below(GearRules.BestFound, draw, 2)))];
    }

    /// <summary>What a knight who joins brings with him, "pos1" and on. Refused when a smithy is too full for it; nothing where there is none.</summary>
    public HashObject Bring(int knight)
    {
        var brought = new HashObject();
        if (tables.Get<GDS_Gear>().GetItemById(1_000_001) == null || Room == 0) return brought;
        CheckRoom(Brought);
        for (var category = 1; category <= Brought; category++)
        {
            var piece = Give(category * 1_000_000 + 1, 2);
            Wear(piece, knight);
            brought["pos" + Text(category)] = piece;
        }
        return brought;
    }

    private void CheckRoom(int count)
    {
        if (List.Children().Count() + count > Room) throw new Refusal(Constant.ErrorCode.NoRoomForGear, "There is no room for more gear.");
    }

    /// <summary>The kinds of pieces in a set and in the next two.</summary>
    public static List<int> Kinds(Tables tables, int set) => set == 0 ? [] :
        [.. Enumerable
            .Range(set, SetsOfAChest)
            .SelectMany(of => Enumerable.Range(1, 6).Select(category => category * 1_000_000 + of))
            .Where(kind => tables.Get<GDS_Gear>().GetItemById(kind) != null)];

    /// <summary>A whole record, with the skills that all of its kind have.</summary>
    public static HashObject Make(Tables tables, int id, int kind, int tier)
    {
        var table = tables.Get<GDS_Gear>();
        var row = table.GetItemById(kind) ?? throw new InvalidOperationException($"There is no gear {kind}.");
        var piece = Tree.Of(
            ("uid", id), ("p", row.pic), ("gid", kind), ("r", row.rare), ("t", row.type),
            ("at", table.GetAttack(kind, 0, tier)), ("hp", table.GetLife(kind, 0, tier)), ("il", 0), ("ls", 0),
            ("tr", table.GetTroop(kind, 0)), ("cl", 1), ("ce", 0), ("te", table.GetToExperence(kind, tier)),
            ("knight", Nobody), ("status", 0), ("tier", tier), ("star", 0),
            ("setid", row.setid), ("threesetattribute", row.threesetattribute), ("fivesetattribute", row.fivesetattribute), ("remark", ""));
        var skills = row.skill.Split('*');
        piece["s"] = Tree.List(Enumerable.Range(0, Places).Select(at => Tree.Of(
            ("i", at < skills.Length && skills[at] != "" ? int.Parse(skills[at], CultureInfo.InvariantCulture) : NoSkill),
            ("p", at + 1), ("s", 0))));
        return piece;
    }

    public void Remove(HashObject piece) => List.Remove(Key(piece.Int("uid")));

    /// <summary>Writes into the piece's record what it gives at its star and tier.</summary>
    public void Reckon(HashObject piece)
    {
        var (table, kind, star, tier) = (tables.Get<GDS_Gear>(), piece.Int("gid"), piece.Int("ls"), piece.Int("tier"));
        piece.Set(table.GetAttack(kind, star, tier), "at");
        piece.Set(table.GetLife(kind, star, tier), "hp");
        piece.Set(table.GetTroop(kind, star), "tr");
        piece.Set(table.GetToExperence(kind, tier), "te");
    }

    /// <summary>The pieces of a knight.</summary>
    public IEnumerable<HashObject> WornBy(int knight) =>
        List.Children().Select(entry => entry.Value).Where(piece => piece.Int("status") == 1 && piece.Int("knight") == knight);

    /// <summary>What these knights have worn lies in the store.</summary>
    public void TakeOff(Func<int, bool> isGone)
    {
        foreach (var (_, piece) in file.Children("list"))
            if (piece.Int("status") == 1 && isGone(piece.Int("knight"))) Store(piece);
    }

    /// <summary>How many more march with a knight for his gear, as the first kind of troops tells.</summary>
    public int Followers(HashObject knight) =>
        Troops(tables) is [var first, ..] ? (int)Sum(tables, knight, WornBy(knight.Int("knightId")), [first])[GearBonus.TroopLimit, first] : 0;

    /// <summary>What the gear of its knight adds to a march: speed for each kind, and load for those who gather.</summary>
    public MarchBonus Equip(MarchBonus bonus, HashObject knight, bool gathers)
    {
        var (kinds, sums) = (Troops(tables), Sum(tables, knight, WornBy(knight.Int("knightId"))));
        return bonus with
        {
            Gear = sums.Maps[(int)GearBonus.Speed - 1],
            Load = bonus.Load + (gathers && kinds is [var first, ..] ? (float)sums[GearBonus.Load, first] : 0)
        };
    }

    /// <summary>All that these pieces do for each kind of troops that the knight leads.</summary>
    public static GearSums Sum(Tables tables, HashObject knight, IEnumerable<HashObject> worn) => Sum(tables, knight, worn, Troops(tables));

    private static GearSums Sum(Tables tables, HashObject knight, IEnumerable<HashObject> worn, int[] kinds)
    {
        var (sums, sets, ratio) = (new GearSums(kinds), new List<GearRules.OfSet>(), Ratio(tables, knight));
        foreach (var piece in worn)
        {
            GearRules.AddPiece(sums, tables.Get<GDS_Gear>(), piece.Int("gid"), piece.Int("ls"), piece.Int("tier"));
            foreach (var (_, skill) in piece.Children("s"))
                if (IsOpen(piece, skill)) GearRules.AddSkill(sums, tables.Get<GDS_GearSkill>(), skill.Int("i"), piece.Int("cl"), skill.Int("s"), ratio);
            sets.Add(SetOf(piece));
        }
        GearRules.AddSet(sums, [.. sets]);
        return sums;
    }

    public static GearRules.OfSet SetOf(HashObject piece) => new(piece.Text("setid"), piece.Text("threesetattribute"), piece.Text("fivesetattribute"));

    /// <summary>
    /// Critical blows hurt half as much again, and more with skills for it: on the average they make all blows stronger by this ratio. One in ten is critical anyway,
    /// so that each skill helps alone; what that gives without any skill is in everybody's strength already.
    /// </summary>
    public static double Critical(Tables tables, HashObject knight, IReadOnlyList<HashObject> worn)
    {
        var (table, stars, ratio) = (tables.Get<GDS_GearSkill>(), tables.Get<GDS_GearAdvance>(), Ratio(tables, knight));
        var often = Anyway + Sum(GearBonus.Critical) + Stars(stars.GetGearSkillCritical);
        var harder = HalfAgain + Sum(GearBonus.CriticalDamage) + Stars(stars.GetGearSkillCriticaldmg);
        return often * harder - Anyway * HalfAgain;

        double Stars(Func<int, int, int> skill) => worn.Sum(piece => skill(piece.Int("gid"), piece.Int("star"))) / (double)GearSums.Whole;
        double Sum(GearBonus what) => ratio / GearSums.Whole * worn.Sum(piece => piece.Children("s").Select(skill => skill.Value)
            .Where(skill => IsOpen(piece, skill) && (GearBonus)table.GetType(skill.Int("i")) == what)
            .Sum(skill => GearRules.Value(table, skill.Int("i"), piece.Int("cl"), skill.Int("s"))));
    }

    private static bool IsOpen(HashObject piece, HashObject skill) => skill.Int("p") <= piece.Int("ls");

    private static float Ratio(Tables tables, HashObject knight) =>
        GearRules.SkillRatio(
            tables.Get<GDS_KnightBasic>(), knight.Text("knightName"), knight.Int("knightLevel"),
            knight.Int("legendKnightType"), knight.Int("promotionTier") > 0);

    private static int[] Troops(Tables tables) =>
        [.. tables.Get<GDS_Troop>().GetTroopIDs().Select(id => int.Parse(id.AsSpan(1), CultureInfo.InvariantCulture))];

    public static void Wear(HashObject piece, int knight)
    {
        piece.Set(knight, "knight");
        piece.Set(1, "status");
    }

    public static void Store(HashObject piece)
    {
        piece.Set(Nobody, "knight");
        piece.Set(0, "status");
    }

    private static string Key(int id) => "g" + Text(id);
}
