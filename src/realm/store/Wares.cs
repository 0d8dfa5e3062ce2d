namespace Highmarch.Realm;

/// <summary>
/// What the store sells: gems, and offers that come with them. They stand in "store.json"; which of them run is a function of time. Each runs for six hours,
/// three at a time on a page.
/// </summary>
internal sealed class Wares(string content)
{
    public const int Card = 1, BeginnersOffer = -1, NoOffer = -2;
    private const string Recall = "Recall";
    private const int Run = 6 * Hour, AtOnce = 3, Free = -1;

    private readonly Watched<HashObject> file = new(() => [File(content)],
        _ => System.IO.File.Exists(File(content)) ? JSONParse.ParseStatic(System.IO.File.ReadAllText(File(content)))! : new());

    /// <summary>An offer of now, for one ruler.</summary>
    public readonly record struct Deal(HashObject Offer, long Start, long End, int Bought)
    {
        public int Id => Offer.Int("offerId");
        public int Left => Offer.Int("purchaseTimes") - Bought;
        public bool IsCard => Offer.Int("offerType") == Card;
        public bool IsFree => Offer.Int("pricePoint") == Free;
    }

    private static string File(string content) => Path.Combine(content, "data", "store.json");

    public static Wares Of(Realm realm) => realm.Of<Shelf>().Wares ??= new(realm.Content);

    /// <summary>Holds the store's wares, once for each realm.</summary>
    internal sealed class Shelf
    {
        public Wares? Wares;
    }

    public IReadOnlyList<KeyValuePair<string, HashObject>> Codes => file.Value.Children("codes");
    /// <summary>A part of the store's own texts and settings, which clients get unasked.</summary>
    public HashObject? Told(string what) => file.Value.At("told", what);
    /// <summary>Whether the offers that run now end within the hour.</summary>
    public static bool IsLastHour(long now) => now % Run >= Run - Hour;
    public HashObject Products => file.Value["products"] ?? new();
    public IEnumerable<KeyValuePair<string, HashObject>> Pages(Player player) =>
        file.Value.Children("pages").Where(page => page.Value.Text("categoryName") != Recall || IsBack(player));

    /// <summary>A ruler who has been away for long finds a page of his own.</summary>
    public static bool IsBack(Player player) => player.Seed.Int("RECALL_FLAG") == 1 && player.Seed.Int("NEW_RECALL_EVENT_SWITCH") == 1;

    public HashObject? Product(string id) =>
        Products.Select(product => product.Value).FirstOrDefault(product => product.Text("itunes_productid") == id);

    public HashObject? Offer(int id) =>
        file.Value.Children("offers").Select(offer => offer.Value).FirstOrDefault(offer => offer.Int("offerId") == id);

    public IEnumerable<Deal> Running(Player player, long now)
    {
        var run = now / Run;
        foreach (var page in Pages(player))
        {
            var offers = file.Value
                .Children("offers")
                .Select(offer => offer.Value)
                .Where(offer => offer.Int("priority") == page.Value.Int("priority"))
                .ToLookup(offer => offer.Int("always") == 1);
            foreach (var offer in offers[true])
                if (offer.Int("offerId") != BeginnersOffer || !HasPaid(player) && HasSettled(player, now))
                    yield return For(player, offer, 0, page.Value.Text("categoryName") == Recall ? ReturnRealm.EndOf(player) : Season.EndOf(now));
            var changing = offers[false].ToArray();
            for (var n = 0; n < Math.Min(AtOnce, changing.Length); n++)
            {
                var deal = For(player, changing[(run * AtOnce + n) % changing.Length], run * Run, (run + 1) * Run);
                if (deal.End > now) yield return deal;
            }
        }
    }

    /// <summary>What a ruler bought counts for the run in which he bought it. Cards are never used up: the next one waits until this one ends.</summary>
    private static Deal For(Player player, HashObject offer, long start, long end)
    {
        var known = player.Own.At("store", "deals", Key(offer.Int("offerId")));
        var counts = known.Long("start") == start && offer.Int("offerType") != Card;
        return new(offer, start, counts && known.Long("end") is > 0 and var sooner ? sooner : end, counts ? known.Int("bought") : 0);
    }

    public static void Note(Player player, Deal deal, int bought, long end = 0)
    {
        var known = player.Own.At("store", "deals", Key(deal.Id));
        if (end == 0 && known.Long("start") == deal.Start) end = known.Long("end");
        player.Own.Set(Tree.Of(("start", deal.Start), ("bought", bought), ("end", end)), "store", "deals", Key(deal.Id));
    }

    /// <summary>Offers come by themselves, and nobody wants them in his first hour.</summary>
    public static bool HasSettled(Player player, long now) => now - player.Seed.Long("player", "datejoinUnixTime") >= Hour;

    public static bool HasPaid(Player player) => player.Own.Int("store", "paid") == 1;

    public static string Key(int offer) => "o" + _Global.GetString(offer);
}
