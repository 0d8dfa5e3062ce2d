using static Highmarch.Rules.Constant;
using static Highmarch.Rules.Constant.TileType;

namespace Highmarch.Realm;

// How armies meet on the field.
internal sealed partial class Field
{
    private const int PointsOfMight = 10, GuardsTier = 2;
    private const double SkillPercent = 0.01;

    /// <summary>By what part of the strength of the players who are here a tile is held that somebody else holds.</summary>
    private double Part(int kind) => kind switch
    {
        TILE_TYPE_AVA_PLAYER => 0.6,
        TILE_TYPE_AVA_WONDER => 0.4,
        >= TILE_TYPE_AVA_SUPER_WONDER1 and <= TILE_TYPE_AVA_SUPER_WONDER4 => 0.8,
        TILE_TYPE_AVA_PLAIN => 0.15,
        _ => 0.25,
    };

    /// <summary>
    /// The might that a player can bring to bear here: others come as strong as it takes to be worth a fight. One march of his takes a
    /// plain tile; a wonder takes several, or a rally.
    /// </summary>
    private long Pace => pace ??= WarPace.Of(turn, Players.Select(turn.Player).OfType<Player>(), Deployed.Troops);
    /// <summary>PERF: each army that is mustered asks for it, and there may be one for each player.</summary>
    private long? pace;

    private GDS_Troop Table => turn.Realm.Tables.Get<GDS_Troop>();
    public long Might(IReadOnlyDictionary<int, long> troops) => troops.Sum(troop => troop.Value * (Table.GetItemById(troop.Key)?.MIGHT ?? 0));

    /// <summary>An army of somebody who does not play.</summary>
    public IReadOnlyDictionary<int, long> Muster(double part, long of) => WarPace.Muster(Table, Pace, part, of);

    /// <summary>The might of those who hold a free tile.</summary>
    private static long GuardsOf(int kind)
    {
        var level = IsGreatWonder(kind) ? 8 : kind == TILE_TYPE_AVA_WONDER ? 3 : kind == TILE_TYPE_AVA_MERCENERY ? 5 : 0;
        return level > 0 ? Land.Guards(TileType.PLAIN, level) : 0;
    }

    /// <summary>Whom a holder who doesn't play has left on his tile.</summary>
    private IReadOnlyDictionary<int, long> Garrison(int tile) => Muster(Part(Kind(tile)), (long)Number * WarLand.Tiles + Key(tile));

    /// <summary>
    /// The might that is told of a tile: its holder's. Who doesn't play comes here as strong as it takes, whatever he has at home, so he is
    /// at least as mighty as those who stand there for him. Armies of players are never told.
    /// </summary>
    public long MightOn(int tile)
    {
        var holder = Holder(tile);
        if (holder == 0) return GuardsOf(Kind(tile));
        var might = Rulers.Find(turn, holder)?.Might ?? 0;
        if (turn.Player(holder) != null) return might;
        return Math.Max(might, Might(Garrison(tile)) + On(tile).Where(march => turn.Player(march.Ruler) == null).Sum(march => Might(march.Troops)));
    }

    /// <summary>Who defends a tile: armies that stand there, the holder's own, or guards.</summary>
    internal List<Contender> Defenders(int tile)
    {
        var (kind, holder) = (Kind(tile), Holder(tile));
        var there = On(tile).Select(march => Strong(march)).ToList();
        if (holder == 0)
        {
            if (GuardsOf(kind) is > 0 and var might) there.Add(new(Nobody(tile, Guards.Muster(Table, might, GuardsTier))));
        }
        else if (turn.Player(holder) is { } player)
        {
            if (kind == TILE_TYPE_AVA_PLAYER) there.Add(Strong(player, Open(player), [.. WarMarchRealm.Idle(this, player)], Deployed.Defender(player), 0));
        }
        else there.Add(new(Nobody(tile, Worn(tile, Garrison(tile))) with { Ruler = holder }));
        return there;
    }

    /// <summary>The troops of an outpost that don't hide.</summary>
    private Dictionary<int, long> Open(Player player)
    {
        var hidden = Hiding.Rate(this, player, turn.Now);
        return AtOutpost(player).ToDictionary(troop => troop.Key, troop => troop.Value * (100 - hidden) / 100);
    }

    /// <summary>The guards that a tile has left: fewer, when it has been attacked lately.</summary>
    private IReadOnlyDictionary<int, long> Worn(int tile, IReadOnlyDictionary<int, long> troops)
    {
        var (left, when) = (file.Int("worn", Text(Key(tile)), "left"), file.Long("worn", Text(Key(tile)), "at"));
        return when + Rest < turn.Now ? troops : troops.ToDictionary(troop => troop.Key, troop => troop.Value * left / 100);
    }

    private Party Nobody(int tile, IReadOnlyDictionary<int, long> troops) => new(0, 0, WarLand.Place(tile).X, WarLand.Place(tile).Y, troops, 0, []);

    internal Contender Strong(WarMarch march) => turn.Player(march.Ruler) is { } player
        ? Strong(player, march.Troops, march.Heroes, march.Knight, march.Id)
        : new(Nobody(march.From, march.Troops) with { Ruler = march.Ruler, March = march.Id });

    /// <summary>A player's army with all that counts here: his skills of the war, the alliance's boosts, heroes, and what its knight wears.</summary>
    private Contender Strong(Player player, IReadOnlyDictionary<int, long> troops, IReadOnlyList<long> heroes, int knight, int march)
    {
        var (x, y) = WarLand.Place(OutpostOf(player.Id));
        var home = Deployed.Knights(player).Where(at => at.Knight.Int("knightId") == knight).Select(at => at.City.Id).FirstOrDefault(player.Cities.First());
        var (party, boosts) = (new Party(player.Id, home, x, y, troops, knight, heroes, march), WarBoosts.Sums(this, SideOf(player.Id), player));
        var pace = new Bonuses(turn.Realm.Tables, new(player, home), turn.Now).OfWar(kind => (float)Sum(BuffTarget.UnitSpeed, kind), [], []);
        return MarchHeroes.Lead(turn.Realm.Tables, player, new(party,
            Skill(player, 2) + Sum(BuffTarget.Attack), Skill(player, 3) + Sum(BuffTarget.Life), Deployed.FreeBeds(turn, player),
            Sum(BuffTarget.CutAttack), Sum(BuffTarget.CutLife), Champion.Of(turn, party)?.Strengthens(turn.Realm.Tables))
        {
            Classes = boosts
                .Select(boost => boost.Key.TroopClass)
                .Where(kind => kind > 0)
                .Distinct()
                .ToDictionary(kind => kind, kind => (Sum(BuffTarget.Attack, kind), Sum(BuffTarget.Life, kind))),
            AwayFromHome = (pace.Speed * (1 + pace.ByClass[0].Ratio) - 1, WarMarchRealm.AllianceRoom(turn, SideOf(player.Id))),
        });

        double Sum(BuffTarget target, int troopClass = 0) => boosts[(target, troopClass)].Sum();
    }

    public int Count(int side, int kind) => Held(side).Count(tile => Kind(tile) == kind);

    /// <summary>By how much a ruler's skill changes a fight; 0 when he has not learned it.</summary>
    private double Skill(Player player, int type) =>
        WarSkills.Level(player, type) == 0 ? 0 : SkillPercent * WarRules.Effects(WarSkills.Row(turn.Realm.Tables, player, type)).Values.FirstOrDefault();

    /// <summary>
    /// Whether an army meets there whom it was sent against. Whoever of the other side holds a tile is its enemy, but nobody comes for an outpost that has
    /// moved there since, or for the guards whom a holder has left behind.
    /// </summary>
    /// <param name="seen">Who held it then; 0 for nobody.</param>
    internal bool Finds(int tile, int seen) => Kind(tile) == TILE_TYPE_AVA_PLAYER ? Holder(tile) == seen : Holder(tile) > 0 || seen == 0 || GuardsOf(Kind(tile)) == 0;

    private void Fight(WarMarch march)
    {
        var (tile, attackers) = (march.Tile, march.Members.Prepend(march).Select(Strong).ToList());
        var (kind, holder) = (Kind(tile), Holder(tile));
        var isLeft = holder == 0 && march.Holder > 0;       // its own guards are back
        if (holder > 0 && SideOf(holder) == SideOf(march.Ruler))
        {
            if (kind == TILE_TYPE_AVA_PLAYER) ComeInVain(march);
            else
            {
                march.Type = AvaMarchType.REINFORCE;        // calling it home gives nothing up
                if (holder != march.Ruler) LogHelp(march, holder, tile);
                Stay(march);
            }
            return;
        }
        // Nobody escapes a player's army that he has seen coming by leaving for a moment.
        if (ProtectedUntil(tile) > turn.Now || !isLeft && march.Holder is { } seen && !Finds(tile, seen)
            || IsSpared(holder) && (!Rulers.IsPlayer(march.Ruler) || Bands.Since(turn, holder) < march.Start))
        {
            ComeInVain(march);
            return;
        }
        var defenders = Defenders(tile).Where(army => army.Party.Troops.Values.Sum() > 0).ToList();
        var (won, earned) = (true, new Dictionary<int, long>());
        if (defenders.Count > 0)
        {
            var battle = BattleRules.Fight(Table, attackers, defenders);
            // Nobody has come to lose against those guards.
            if (isLeft && !battle.Won)
            {
                ComeInVain(march);
                return;
            }
            won = battle.Won;
            earned = Book(march, tile, battle);
            TellScores();
            Report(march, tile, holder, battle, won && Keeps(march, kind));
        }
        march.Win = won ? 1 : 0;
        if (won) Win(march, tile, kind, holder);
        else TurnBack(march);
        Log(march, tile, holder, won, earned);
    }

    /// <summary>Whether the army stays where it has won: outposts and camps are left again, and a side holds only so many tiles.</summary>
    private bool Keeps(WarMarch march, int kind) => kind is not (TILE_TYPE_AVA_PLAYER or TILE_TYPE_AVA_MERCENERY) && Held(SideOf(march.Ruler)).Count() < HeldByASide;

    private void Win(WarMarch march, int tile, int kind, int holder)
    {
        foreach (var other in On(tile).ToList())
        {
            other.Win = 0;
            TurnBack(other);
        }
        if (kind == TILE_TYPE_AVA_MERCENERY)
        {
            GiveGoods(march.Ruler, tile);
            Take(tile, 0);
            file.Set(Tree.Of(("ruler", 0), ("protect", turn.Now + Rest)), Tiles, Text(Key(tile)));
            TellProtection(tile);
        }
        if (!Keeps(march, kind))
        {
            if (kind == TILE_TYPE_AVA_PLAYER)
            {
                file.Set(Tree.Of(("protect", turn.Now + Protection)), Tiles, Text(tile));
                TellProtection(tile);
            }
            else if (holder > 0) Take(tile, 0);
            TurnBack(march);
            return;
        }
        Take(tile, march.Ruler);
        Stay(march);
    }

    /// <summary>All who took part count their fallen, and earn points for those of the others.</summary>
    private Dictionary<int, long> Book(WarMarch march, int tile, Battle battle)
    {
        var earned = new Dictionary<int, long>();
        foreach (var (side, foes) in new[] { (battle.Attackers, battle.Defenders), (battle.Defenders, battle.Attackers) })
        {
            var felled = foes.SelectMany(fighter => fighter.Troops).Sum(troop => (troop.Value.Fought - troop.Value.Survived) * (Table.GetItemById(troop.Key)?.MIGHT ?? 0));
            var fought = Math.Max(1, side.Sum(fighter => fighter.Troops.Values.Sum(fate => fate.Fought)));
            foreach (var fighter in side)
            {
                var (ruler, id) = (fighter.Party.Ruler, fighter.Party.March);
                var came = fighter.Troops.Values.Sum(fate => fate.Fought);
                var left = fighter.Troops.ToDictionary(troop => troop.Key, troop => troop.Value.Survived);
                if (id > 0 && march.Members.Append(march).Append(March(id)).FirstOrDefault(army => army?.Id == id) is { } army) army.Troops = left;
                else if (!Rulers.IsPlayer(ruler))
                {
                    var percent = (int)(100 * left.Values.Sum() / Math.Max(1, came));
                    file.Set(Tree.Of(("left", percent), ("at", turn.Now)), "worn", Text(Key(tile)));
                }
                if (ruler > 0)
                {
                    var points = felled * came / fought / PointsOfMight;
                    Earn(ruler, points);
                    earned[ruler] = earned.GetValueOrDefault(ruler) + points;
                }
                if (turn.Player(ruler) is not { } player) continue;
                Deployed.Fall(turn, player, fighter.Troops);
                CountTroops(player.Id, fighter.Troops);
                TellTroops(ruler);
            }
            if (side.Select(fighter => SideOf(fighter.Party.Ruler)).FirstOrDefault(of => of > 0) is > 0 and var band)
                file.Add(foes.SelectMany(fighter => fighter.Troops.Values).Sum(fate => fate.Fought - fate.Survived), "felled", Text(band));
        }
        return earned;
    }

    /// <summary>For the result: who has fought, of each kind, and how they fared.</summary>
    private void CountTroops(int ruler, IReadOnlyDictionary<int, Fate> troops)
    {
        foreach (var (kind, fate) in troops)
        {
            file.Add(fate.Fought - fate.Survived, "fallen", Text(ruler), Text(kind));
            file.Add(fate.Wounded, "wounded", Text(ruler), Text(kind));
        }
    }

    public Dictionary<int, long> Fallen(int ruler) => file
        .Children("fallen", Text(ruler))
        .ToDictionary(kind => int.Parse(kind.Key, System.Globalization.CultureInfo.InvariantCulture), kind => kind.Value.Long());
    public long Wounded(int ruler, int kind) => file.Long("wounded", Text(ruler), Text(kind));
}
