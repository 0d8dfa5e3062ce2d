namespace Highmarch.Realm;

/// <summary>The witch's game: nine boxes with things in them. One game a day is free, and more for high ranks.</summary>
internal sealed class GambleRealm : IArea
{
    private const int Token = Constant.ItemId.WizardsToken, Boxes = WizardRules.Boxes, AdvancedPrice = 3, Unplayed = WizardRules.Unplayed, HasPlayed = 1;

    /// <summary>What may be in the boxes. What stands twice is found more often.</summary>
    internal static readonly int[] Basic = [1, 2, 2, 3, 103, 113, 123, 133, 143, 1001, 1002, 1011, 1012, 1021, 1022, 1031, 1041, 501, 941, 2107, 10005, 4, 261, 271];
    internal static readonly int[] Advanced = [
        3, 4, 4, 5, 101, 111, 121, 131, 141, 1003, 1004, 1013, 1014, 1023, 1024, 1033,
        1043, 502, 2108, 2109, 10006, 10007, 262, 272, 411, 60001, 60101];

    /// <summary>From Friday to Sunday the great game holds these more often, and shows them.</summary>
    internal static readonly int[][] Rare = [[10007, 60002, 2109], [60002, 6022, 4], [60003, 5003, 10007], [6022, 2109, 60102]];

    /// <summary>An item so precious that all are told who wins it.</summary>
    public static int Precious(long chance) => Rare[chance % Rare.Length][0];

    public void Open(Endpoints at)
    {
        at.AddState((_, seed) => seed.Complete(Tree.Of(("hasAdvanced", Unplayed), ("magicBoxCanPopup", 0))));
        at.AddSeed((call, seed) => seed["hasFreePlay"] = new(FreePlays(call)));
        at.AddNews("hasFreePlay", call => FreePlays(call));
        at.AddSeed((call, seed) => seed["magicalBoxHasEvent"] = new(HasEvent(call)));
        at.AddNews("magicalBoxHasEvent", call => HasEvent(call));
        at.Add("getMagicalBox.php",
            call => Tree.Of(("data", Tree.Of(("hasEvent", HasEvent(call)), ("eventDesc", "fortuna_gamble.Event"),
                ("token", AdvancedPrice), ("icon", RareNow(call).Select(item => "i" + _Global.GetString(item)).ToArray())))));
        at.Add("magicalboxPick.php", Play);
    }

    private static int FreePlays(Call call) => Math.Max(0, Bonuses.Of(call.Realm.Tables, call.Player, call.Now).FreeGames - Played(call));
    private static int Played(Call call) =>
        call.Player.Own.Long("freeGames", "a0") == call.Now / Day ? call.Player.Own.Int("freeGames", "a1") : 0;

    private static int HasEvent(Call call) => RareNow(call).Length > 0 ? 1 : 0;

    /// <summary>The rare things that can be won now. The first day of all, from which weeks are counted, was a Thursday.</summary>
    private static int[] RareNow(Call call) => (call.Now / Day + 3) % 7 >= 4 ? Rare[(call.Now / Day + 3) / 7 % Rare.Length] : [];

    private static HashObject Play(Call call)
    {
        var (player, isAdvanced, isNine) = (call.Player, call.Form.Int("advanced", 0) == 1, call.Form.Int("isNinePlay", 0) == 1);
        if (isAdvanced && player.Level() < WizardRules.AdvancedLevel) throw new Refusal(Refusal.NotNow, "The advanced game is for rulers of level 10.");
        // It came with a seat of rank that he has lost since.
        if (call.Form.Int("free", 0) == 1 && FreePlays(call) == 0) throw new Refusal(Refusal.Over, "No free game is left.");
        if (!isAdvanced && FreePlays(call) > 0 && !isNine) player.Own.Set(new[] { call.Now / Day, Played(call) + 1 }, "freeGames");
        else player.SpendItem(Token, isNine ? Boxes * (isAdvanced ? AdvancedPrice : 1) : isAdvanced && player.Seed.Int("hasAdvanced") != Unplayed ? AdvancedPrice : 1);
        if (isAdvanced && !isNine) player.Seed.Set(HasPlayed, "hasAdvanced");
        var found = Draw(player, isAdvanced ? [.. Advanced, .. RareNow(call), .. RareNow(call)] : Basic);
        var won = isNine ? found : found[..1];
        foreach (var item in won) player.GiveItem(item, 1);
        Deeds.Done(call.Turn, player, Deed.Gamble);
        if (Array.Find(won, item => Rare.Any(things => things.Contains(item))) is > 0 and var rare) Talk.Announce(call.Turn, $"{player.Name}:{rare}");
        var reply = Tree.Of(("prize", found[0]), ("boxes", found), ("hasFreePlay", FreePlays(call)));
        if (isNine) reply["prizes"] = Tree.List(found);
        return reply;
    }

    /// <summary>Nine different things; the first is the player's.</summary>
    private static int[] Draw(Player player, int[] things)
    {
        var draw = player.Id * 1_000_000_000L + player.Own.Add(1, "draws");
        return [.. things
            .Select((item, place) => (item, place))
            .OrderBy(thing => Chance.Of(draw, thing.place))
            .Select(thing => thing.item)
            .Distinct()
            .Take(Boxes)];
    }
}
