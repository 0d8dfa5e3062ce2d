namespace Highmarch.Realm;

/// <summary>
/// Letters that come by themselves: the realm's when a castle has grown or a new ruler's protection ends, a neighbour's who invites a ruler without an
/// alliance, and a full box for grown rulers.
/// </summary>
internal sealed class Letters : IArea
{
    private const string Event = "call";
    private const int Later = 1200;

    /// <summary>The castle of a ruler who has none to be praised for yet, on the last day on which he is protected.</summary>
    private const int Small = 1;

    private static readonly Dictionary<int, (string Subject, string Text, Dictionary<int, long>? Items)> castles = new()
    {
        [Small] = ("Your peace ends",
            "New rulers are left in peace for some days, and yours are at their end. Whoever comes then takes what your storehouse doesn't keep. Until you choose who "
            + "defends the city, in the castle under Defence, all your troops hide; and a watchtower tells you when enemies come.",
            null),
        [5] = ("A castle that can be seen",
            "Your towers can be seen from the next hill now, and so can you. Until you choose who defends the city, in the castle under Defence, all your troops hide. "
            + "Raise your walls, send scouts to your neighbours, and look for friends before you need them.",
            new() { [1] = 10 }),
        [10] = ("Lord of the valley",
            "Ten times the masons have raised your castle. Songs are sung about less. The realm sends its respect, and something for the next ten.",
            new() { [3] = 5 }),
        [15] = ("A seat of power", "There are few castles like yours between the two seas. What you do from now on, others will watch, and some will copy.", new() { [4] = 3 }),
        [22] = ("A red glow in the wild lands",
            "Your prospectors were right: what glows there at night is carmot. No mine of yours holds any, so send troops to its fields on the map and let them gather. In your city it is safe; in its fields others want it, too.",
            new() { [4] = 5 }),
    };

    public void Open(Endpoints at)
    {
        at.AddRefresh((call, _) => Praise(call.Turn, call.Player));
        at.Add("sendRoziriInstructions.php", call =>            // asked for when the castle has reached the last of them
        {
            Praise(call.Turn, call.Player);
            return null;
        });
        at.AddStart(Event, (turn, player) => turn.Plan(Event, player.Id, turn.Now + Later), again: true);
        at.AddEvent(Event, (turn, id) => Invite(turn, (int)id));
        at.AddStart("letters", FillBox, demo: true);
    }

    /// <summary>One letter for the highest of these castles that he has had none for.</summary>
    private static void Praise(Turn turn, Player player)
    {
        var castle = player.Cities.Max(city => player.City(city).CastleLevel);
        var isProtected = player.Seed.Long("player", "beginnerProtectionExpireUnixTime") > turn.Now + Day;
        var reached = castles.Keys.Where(level => level <= castle && (level > Small || !isProtected)).DefaultIfEmpty().Max();
        if (reached <= player.Own.Int("praised")) return;
        player.Own.Set(reached, "praised");
        var (subject, text, items) = castles[reached];
        Mail.Send(turn, 0, player.Id, subject, text, items);
    }

    /// <summary>The alliance of his land asks him once, unless he has found one. Who plays writes for himself.</summary>
    private static void Invite(Turn turn, int id)
    {
        if (turn.Player(id) is not { } player
            || !ProfileRealm.TakesInvitations(player)
            || Bands.Of(turn, id).Band != 0
            || Rulers.Find(turn, id)?.Places.FirstOrDefault() is not { } home)
            return;
        if (Bands.Find(turn, Bands.At(home.X, home.Y)) is { } band && !Rulers.IsPlayer(band.Leader) && Rulers.Find(turn, band.Leader) is { } leader)
            Invite(turn, leader.Id, id, band);
    }

    private static void Invite(Turn turn, int from, int to, Band band)
    {
        Friendships.Expect(turn, band.Id, to);
        Mail.Send(turn, from, to, "Join " + band.Name,
            $"We have seen your banner on the road and like what we see. {band.Name} has room for a ruler like you: we help one another build, and nobody stands alone at his gate.",
            more: Tree.Of(("messageType", 1), ("fromAllianceId", band.Id)));
    }

    /// <summary>Fills a letter box with one letter of each kind, some of them old.</summary>
    private static void FillBox(Turn turn, Player player)
    {
        if (Rulers.Find(turn, player.Id)?.Places.FirstOrDefault() is not { } home || Bands.Find(turn, Bands.At(home.X, home.Y)) is not { } band)
            return;
        Mail.Send(turn, 0, player.Id, "Thanks for your patience",
            "The roads were closed for a day. This was meant to make up for it.", new Dictionary<int, long> { [1] = 5 },
            Tree.Of(("unixTime", turn.Now - 12 * Day)));
        Mail.Send(turn, 0, player.Id, "The bag wants to be emptied", "Nobody has ever won a war with an unopened crate.",
            more: Tree.Of(("boxContent", Tree.Of(
                ("messageBody", "Nobody has ever won a war with an unopened crate."), ("destination", "inventory"), ("displayTxt", "To the bag")))));
        var writers = Bands.Members(turn, band.Id).Where(id => !Rulers.IsPlayer(id)).Take(3).ToList();
        if (writers.Count < 3) return;
        Invite(turn, writers[0], player.Id, band);
        Mail.Send(turn, writers[1], player.Id, "Join us", "This was some time ago. We have found somebody else.",
            more: Tree.Of(("messageType", 1), ("fromAllianceId", band.Id), ("unixTime", turn.Now - 4 * Day)));
        Mail.Send(turn, writers[2], player.Id, "Beams and no masons", "My yard is full of beams, and my masons are all at a wedding. I hope that your walls grow faster than mine.");
        Talk.Whisper(turn, writers[0], player.Id, "Are you awake? Somebody is singing below my walls.");
        Talk.Whisper(turn, writers[1], player.Id, "Thank you for the ore!");
    }
}
