using System.Runtime.CompilerServices;

namespace Highmarch.Realm;

/// <summary>Alliances or rulers by the harm that they did in a round.</summary>
internal sealed record DungeonBoard(DungeonRound Round, bool IsOfBands)
{
    /// <summary>The best first: an alliance's or a ruler's id, his alliance, and the harm.</summary>
    public IReadOnlyList<(int Id, int Band, long Harm)> Places(Turn turn)
    {
        if (turn.Now < Round.End) return Reckon(turn);
        // PERF: thousands may be paid in one turn, and each asks for his place. After the end nobody does any more harm.
        var known = reckoned.GetOrCreateValue(turn);
        return known.TryGetValue(this, out var places) ? places : known[this] = Reckon(turn);
    }

    private static readonly ConditionalWeakTable<Turn, Dictionary<DungeonBoard, IReadOnlyList<(int Id, int Band, long Harm)>>> reckoned = [];

    private IReadOnlyList<(int Id, int Band, long Harm)> Reckon(Turn turn)
    {
        var played = turn.Realm.Players.All
            .SelectMany(player => Dismissal.After(player, Round.Start).Select(old => old.Band).Append(Bands.Of(turn, player.Id).Band)).Prepend(Dungeon.Nobody).Distinct()
            .Select(band => (Band: band, Parts: Dungeon.PartsIn(turn, band, Round)))
            .Where(it => it.Parts is { HasChildren: true })
            .ToDictionary(it => it.Band, it => it.Parts!);
        var others = turn.Realm.Of<Others>().In(turn, Round);
        var passed = Round.Passed(turn.Now);
        var places = IsOfBands
            ? others.Bands.Select(other => (other.Band, other.Band, Harm: (long)(other.Harm * passed))).Where(other => !played.ContainsKey(other.Item1))
                .Concat(played.Where(own => own.Key != Dungeon.Nobody).Select(own => (own.Key, own.Key, Harm: own.Value.Children().Sum(part => part.Value.Long("harm")))))
            : others.Rulers.Select(other => (other.Ruler, other.Band, Harm: (long)(other.Harm * passed))).Where(other => !played.ContainsKey(other.Band))
                .Concat(played.SelectMany(own => own.Value.Children().Select(part => (Id: Progress.Number(part.Key), own.Key, Harm: Dungeon.Own(part.Value))))
                    .Where(part => part.Harm > 0).GroupBy(part => part.Id).Select(parts => (parts.Key, parts.Last().Key, Harm: parts.Sum(part => part.Harm))));
        return [.. places.Where(place => place.Harm > 0).OrderByDescending(place => place.Harm).ThenBy(place => place.Item1)];
    }

    /// <summary>A ruler's place, from 1; 0 without one. Among alliances it is the place of his own.</summary>
    public int Place(Turn turn, int ruler) => PlaceIn(Places(turn), IsOfBands ? Bands.Of(turn, ruler).Band : ruler);

    public static int PlaceIn(IReadOnlyList<(int Id, int Band, long Harm)> places, int id)
    {
        for (var i = 0; i < places.Count; i++)
            if (places[i].Id == id) return i + 1;
        return 0;
    }

    /// <summary>What alliances without players do: each gets some way, mighty ones farther. Reckoned once for a round.</summary>
    private sealed class Others
    {
        private const int Fighters = 8, Shown = 1000;
        private readonly Dictionary<long, ((int Band, long Harm)[], (int Ruler, int Band, long Harm)[])> known = [];

        public ((int Band, long Harm)[] Bands, (int Ruler, int Band, long Harm)[] Rulers) In(Turn turn, DungeonRound round)
        {
            if (known.TryGetValue(round.Start, out var reckoned)) return reckoned;
            if (known.Count > 2) known.Clear();
            var (mights, standings) = (DungeonPlan.Mights(turn.Realm.Tables), WarStandings.Lately(turn));
            var bands = Enumerable
                .Range(1, Bands.Count)
                .Select(band => (band, Harm: Through(mights, 1 + 9 * Math.Pow(Chance.Share(round.Start + band, 170), 1.8) + (7 - standings.League(band)) / 4.0)))
                .ToArray();
            var rulers = bands.SelectMany(band =>
            {
                var weights = Bands
                    .Members(turn, band.band)
                    .Where(member => !Rulers.IsPlayer(member))
                    .Take(Fighters)
                    .Select(member => (member, Weight: 0.2 + Chance.Share(member + round.Start, 171)))
                    .ToList();
                var sum = weights.Sum(it => it.Weight);
                return weights.Select(it => (it.member, band.band, Harm: (long)(band.Harm * it.Weight / sum)));
            }).OrderByDescending(ruler => ruler.Harm).Take(Shown).ToArray();
            return known[round.Start] = (bands, rulers);
        }

        /// <summary>The harm that is done on the way past so many bosses.</summary>
        private static long Through(long[] mights, double levels) =>
            mights.Take((int)levels).Sum() + (long)(mights.ElementAtOrDefault((int)levels) * (levels - (int)levels));
    }
}
