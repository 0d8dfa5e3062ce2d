namespace Highmarch.Realm;

/// <summary>What others see of a ruler: his name, his portrait, and the frames around it and around his lines.</summary>
internal sealed class FaceRealm : IArea
{
    private const int KnightsFrom = 100;
    private const string Free = "1", OfKnight = "2", OfItem = "3", NoFrame = "img0";

    // The items that bring frames, five of each kind.
    private static readonly (string Kind, string List, string Used, int First)[] frames =
    [
        ("avatar", "avatarUnlock", "avatarSet", 47201),
        ("chat", "chatUnlock", "chatSet", 47301)
    ];
    private const int FramesOfAKind = 5;

    /// <summary>Portraits that are for whoever has an item: their numbers, and so many of which one.</summary>
    private static readonly Dictionary<string, (string Picture, int Item, int Count)> portraits = new() { ["1"] = ("avatar_12", Constant.ItemId.BraveHeart, 1) };

    public void Open(Endpoints at)
    {
        at.AddState((_, seed) =>
        {
            foreach (var (_, list, used, first) in frames)
                seed.Complete(Tree.Of(
                    (list, Tree.List(Enumerable.Range(first, FramesOfAKind).Select(id => Frame("img" + Text(id), 0)).Prepend(Frame(NoFrame, 1)))),
                    (used, Tree.Of(("img", NoFrame)))));
        });
        at.AddSeed((_, seed) =>
        {
            seed.Set(KnightsFrom, "serverSetting", "KnightPortraitLevel");
            foreach (var (number, (picture, item, count)) in portraits)
                seed.Set(Tree.Of(("img", picture), ("itemid", item), ("itemcount", count)), "serverSetting", "itemportrait", number);
        });
        at.Add("changename.php", Rename);
        at.Add("changeportrait.php", Paint);
        at.Add("decorationUpdate.php", Wear);
        at.Add("decorationUnlock.php", Unlock);
    }

    /// <summary>Whether the item brings a frame that the ruler has, or has in his bag.</summary>
    internal static bool HasFrame(Player player, int item) =>
        frames.Any(kind => Find(player, kind.List, "img" + Text(item)) is { } frame && (frame.Int("lockStatus") > 0 || player.Items(item) > 0));

    /// <summary>Whether he has as many of the item as its portrait takes. None is ever used up.</summary>
    internal static bool HasHeart(Player player, int item) => portraits.Values.Any(portrait => portrait.Item == item && player.Items(item) >= portrait.Count);

    private static HashObject Frame(string name, int owned) => Tree.Of(("img", name), ("lockStatus", owned));

    private static HashObject? Rename(Call call)
    {
        var player = call.Player;
        if (call.Form.Int("iid") != Constant.ItemId.RulerName) throw new Refusal(Refusal.BadRequest, "This item gives no name.");
        if (call.Form.Line("displayname", 60) is var wanted && wanted == player.Name) return null;      // the first answer was lost, and he orders anew
        var name = Rulers.Check(call.Turn, wanted, player.Id);
        player.SpendItem(Constant.ItemId.RulerName);
        if (!name.Equals(player.Name, StringComparison.OrdinalIgnoreCase)) Rulers.Remember(player, player.Name);      // he is found by both, whatever their capitals
        Name(player, name);
        return null;
    }

    internal static void Name(Player player, string name)
    {
        player.Seed.Set(name, "player", "name");
        player.Seed.Set(name, "players", "u" + Text(player.Id), "n");
    }

    /// <summary>"1_1004", "2_1_7" and "3_1": one that all may choose, a knight's, and one that an item brings.</summary>
    private static HashObject Paint(Call call)
    {
        var (player, form) = (call.Player, call.Form);
        var (kind, face, order) = (form.Word("type"), form.Word("kid"), form.Int("corder"));
        var code = kind switch
        {
            Free when call.Realm.Tables.Data.At("ardefaultportrait", face) != null => $"{Free}_{face}",
            OfKnight when HasRisen(player, face, order) => $"{OfKnight}_{Text(order)}_{face}",
            OfItem when portraits.TryGetValue(face, out var portrait) && player.Items(portrait.Item) >= portrait.Count => $"{OfItem}_{face}",
            _ => throw new Refusal(Refusal.NotNow, "You can't wear this face yet."),
        };
        if (code != player.Seed.Text("player", "portraitname")) player.SpendItem(Constant.ItemId.Portrait);      // else he orders anew, as above
        player.Seed.Set(code, "player", "portraitname");
        return Tree.Of(("portraitname", code));
    }

    private static bool HasRisen(Player player, string name, int order) => player.Cities.Select(id => new City(player, id)).Any(city => city.Order == order
        && player.Seed
            .Children("knights", city.Key)
            .Any(knight => knight.Value.Text("knightName") == name && knight.Value.Int("knightLevel") >= KnightsFrom && knight.Value.Int("knightLocked") != 1));

    private static HashObject? Wear(Call call)
    {
        var (list, used, name) = Asked(call);
        if (Find(call.Player, list, name)?.Int("lockStatus") is not > 0) throw new Refusal(Refusal.NotNow, "You don't have this frame yet.");
        call.Player.Seed.Set(name, used, "img");
        return null;
    }

    private static HashObject? Unlock(Call call)
    {
        var (list, _, name) = Asked(call);
        if (Find(call.Player, list, name) is not { } frame || frame.Int("lockStatus") != 0)
            throw new Refusal(Refusal.NotNow, "There is nothing to unlock.");
        call.Player.SpendItem(call.Form.Int("itemId"));
        frame.Set(1, "lockStatus");
        return null;
    }

    private static (string List, string Used, string Name) Asked(Call call)
    {
        var kind = Array.Find(frames, it => it.Kind == call.Form.Word("type"));
        return kind.Kind == null
            ? throw new Refusal(Refusal.BadRequest, "There are no such frames.")
            : (kind.List, kind.Used, "img" + Text(call.Form.Int("itemId")));
    }

    private static HashObject? Find(Player player, string list, string name) =>
        player.Seed.Children(list).Select(it => it.Value).FirstOrDefault(it => it.Text("img") == name);
}
