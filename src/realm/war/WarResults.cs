using System.Globalization;

namespace Highmarch.Realm;

/// <summary>How a war ended for each player who was in it, and what he gets for it.</summary>
internal sealed class WarResults : IArea
{
    private const string Prize = "war prize", Kept = "war", Won = "won";

    public void Open(Endpoints at)
    {
        at.AddNews("hasAvAReward", call => Waits(call.Turn, call.Player.Id) ? 1 : 0);
        at.AddSeed((call, seed) => seed["hasAvAReward"] = new(Waits(call.Turn, call.Player.Id) ? 1 : 0));
        // Older realms have planned this for wars that were over.
        at.AddEvent(Prize, (turn, ruler) =>
        {
            if (turn.Player((int)ruler)?.Own.At(Kept) is { } kept && kept.Int("taken") == 0)
                Ledger.Send(turn, (int)ruler, "Your prize of the last war", "The war is over. This is your part of the prize.", Items(kept));
        });
        at.AddWar(1, 7, (call, request) => Of(call.Turn, call.Player, request.avaResult?.previous == 1));
        at.AddWar(1, 8, (call, _) =>
        {
            if (call.Player.Own.At(Kept) is not { } kept) throw new Refusal(Refusal.Over, "There is no prize to take.");
            var reply = new PBMsgAVAReward();
            // Who has not got the answer asks again, and is told the same. What came by mail is counted there.
            if (Waits(call.Turn, call.Player.Id))
            {
                Ledger.Claim(call.Turn, call.Player, Prize);
                kept.Set(1, "taken");
            }
            if (kept.Int("taken") == 1) reply.items.AddRange(Items(kept).Select(prize => new PBMsgAVAReward.Item { itemId = prize.Item, itemCount = (int)prize.Count }));
            return reply;
        });
    }

    public static bool Waits(Turn turn, int ruler) => Ledger.Waits(turn, ruler, Prize);

    private static List<(int Item, long Count)> Items(HashObject kept) =>
        [.. kept.Children("items").Select(item => (int.Parse(item.Key, CultureInfo.InvariantCulture), item.Value.Long()))];

    /// <summary>The war is over for him: his result stands from now on.</summary>
    public static void Keep(Turn turn, Player player, int band, WarTimes times, Field? field)
    {
        var (score, own) = (field?.ScoreOf(player.Id) ?? 0, WarStandings.Of(turn).Find(band) ?? new(band));
        IEnumerable<ScoreReward> prizes = times.IsGreat ? turn.Realm.Tables.Get<GDS_AvaModeReward>().GetItems() : turn.Realm.Tables.Get<GDS_AvaReward>().GetItems();
        // Who was not drawn for a great war has sent his troops for nothing.
        var prize = !times.IsGreat || War.TakesPart(turn, band, times) ? prizes.LastOrDefault(reward => reward.MinScore <= score) : null;
        var items = (prize?.Items ?? "").Split('|', StringSplitOptions.RemoveEmptyEntries).Select(item => item.Split(':'));
        var record = Tree.Of(
            ("war", times.ActId), ("band", band), (Won, Outcome(own)), ("score", score), ("points", prize?.EAP ?? 0), ("taken", 0),
            ("alliances", Sides(turn, own)), ("items", Tree.Of([.. items.Select(item => (item[0], (object?)item[1]))])));
        var (troops, survivors, fallen) = (record.Make("troops"), Deployed.Troops(player), field?.Fallen(player.Id) ?? []);
        foreach (var kind in survivors.Keys.Union(fallen.Keys))
        {
            var left = survivors.GetValueOrDefault(kind);
            troops.Set(new[] { left + fallen.GetValueOrDefault(kind), left, field?.Wounded(player.Id, kind) ?? 0 }, Text(kind));
        }
        player.Own[Kept] = record;
        RulerScores.Earn(player, band, times.ActId, score);
        SeasonLeagues.Expect(turn, player.Id);
        Gifts.Earn(player, prize?.EAP ?? 0);
        Treasury.Earn(turn, band, prize?.EAP ?? 0);
        Ledger.Note(turn, player.Id, Prize, times.Over, "Your prize of the last war", "The war is over. This is your part of the prize.", Items(record));
    }

    /// <summary>How both sides have fared: the player's own first, then the enemy's, if there was one.</summary>
    private static HashObject Sides(Turn turn, WarStanding own) => Tree.List(new[] { own, WarStandings.Of(turn).Find(own.Enemy) }.OfType<WarStanding>()
        .Select(side => Tree.Of(("id", side.Band), ("name", Charters.Name(turn, side.Band)),
            ("before", side.Points - side.Change), ("after", side.Points), ("score", side.Fight))));

    /// <summary>1 for a victory, 0 for a defeat. Who has not signed up has neither.</summary>
    private static int Outcome(WarStanding own) => own.Change switch { > 0 => 1, < 0 => 0, _ => 2 };

    /// <summary>How this war ended for the player, or the previous one; null for who has no result: the client shows nothing then.</summary>
    private static PBMsgAVAResult? Of(Turn turn, Player player, bool previous)
    {
        var band = War.BandOf(turn, player);
        if ((previous ? Last(turn, player, band) : player.Own.At(Kept)) is not { } kept) return null;
        if (!previous && kept.Int("war") != War.Times(turn, player.Id).ActId) return null;
        var members = Bands.Members(turn, band).Count;
        var result = new PBMsgAVAResult
        {
            winOrLost = kept.Int(Won), userScore = kept.Long("score"),
            userGainedEAP = kept.Long("points"), userEAP = Gifts.Points(player), allianceGainedEAP = kept.Long("points"),
            allianceEAP = band == 0 ? 0 : Treasury.Points(turn, band, members).Left,
            allianceEXP = band == 0 ? 0 : Treasury.Points(turn, band, members).Earned,
            allianceEXPNext = band == 0 ? 1 : turn.Realm.Tables.Get<GDS_AllianceUpgrade>().GetItemById(Treasury.Level(turn, band, members))?.CAP ?? 1,
        };
        foreach (var (_, side) in kept.Children("alliances"))
            result.alliances.Add(new()
            {
                allianceId = side.Int("id"), allianceName = side.Text("name"), initScore = side.Long("before"),
                score = side.Long("after"), avaScore = side.Long("score"), serverId = turn.Realm.Number,
            });
        result.rewards.AddRange(Items(kept).Select(prize => new PBMsgAVAResult.Reward { itemId = prize.Item, count = (int)prize.Count }));
        foreach (var (kind, fate) in kept.Children("troops"))
            result.troops.Add(new() { type = int.Parse(kind, CultureInfo.InvariantCulture), fight = fate.Long("a0"), survive = fate.Long("a1"), injure = fate.Long("a2") });
        return result;
    }

    /// <summary>The last war of his alliance, whether he was there or not.</summary>
    private static HashObject? Last(Turn turn, Player player, int band)
    {
        if (WarStandings.Of(turn).Find(band) is not { } own) return player.Own.At(Kept);
        var war = WarStandings.Of(turn).LastWar(WarCalendar.Region(turn, band));
        return player.Own.At(Kept) is { } kept && kept.Int("war") == war
            ? kept
            : Tree.Of(("war", war), ("band", band), (Won, Outcome(own)), ("alliances", Sides(turn, own)));
    }
}
