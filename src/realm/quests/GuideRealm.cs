namespace Highmarch.Realm;

/// <summary>The guides over the screens of knights and gear: which ones a ruler has finished, and what he gets for each.</summary>
internal sealed class GuideRealm : IArea
{
    private const string Node = "guides";
    private const int Branches = 100;

    /// <summary>Holds the file of the guides, once for each realm.</summary>
    private sealed class Shelf { public Watched<HashObject>? File; }

    public void Open(Endpoints at)
    {
        // Who was there before knows his way.
        at.AddStart(Node, (_, player) => player.Own.Make(Node), fresh: true);
        at.AddSeed((call, seed) => seed.Set(call.Realm.HasGuides ? 1 : 0, "serverSetting", "gearFteControl"));
        at.Add("knightGearFte.php", call =>
        {
            var act = call.Form.Word("act");
            if (act == "list") return Tree.Of(("steps", List(call)));
            var guide = call.Form.Int("system") * Branches + call.Form.Int("branch");
            var told = Guides(call.Realm).Select(entry => entry.Value).FirstOrDefault(entry => entry.Int("Id") == guide)
                ?? throw new Refusal(Refusal.Unknown, $"There is no guide {guide}.");
            return act switch
            {
                "progress" => null,
                "finish" => Finish(call, Key(guide), told),
                _ => throw new Refusal(Refusal.BadRequest, "Nothing is done so with a guide."),
            };
        });
    }

    /// <summary>All guides, each with whether it is done: a client for which all that are listed are done shows none.</summary>
    private static HashObject List(Call call)
    {
        var own = call.Player.Own;
        return Tree.Of([.. Guides(call.Realm).Select(entry => Key(entry.Value.Int("Id"))).Select(key => (key, (object?)(own.Contains(Node) ? own.Int(Node, key) : 1)))]);
    }

    /// <summary>A guide is done. Its rewards come only the first time.</summary>
    private static HashObject? Finish(Call call, string key, HashObject guide)
    {
        var own = call.Player.Own;
        if (!own.Contains(Node) || own.Int(Node, key) == 1) return null;
        own.Set(1, Node, key);
        var (items, gear) = (new HashObject(), new HashObject());
        foreach (var (_, item) in guide.Children("Rewards", "Items"))
        {
            call.Player.GiveItem(item.Int("ItemId"), item.Int("ItemCount"));
            items.Set(item.Int("ItemCount"), "i" + Text(item.Int("ItemId")));
        }
        foreach (var (name, piece) in guide.Children("Rewards", "Gears"))
            gear[name] = GearStore.Of(call.Turn, call.Player).Give(piece.Int("GearId"), Math.Max(1, piece.Int("GearTierLevel")));
        return Tree.Of(("items", items), ("gearItems", gear));
    }

    private static HashObject Guides(Realm realm)
    {
        var path = Path.Combine(realm.Content, "data", "Ftes", "NewFtes.json");
        var file = realm.Of<Shelf>().File ??= new(() => [path], _ => File.Exists(path) ? JSONParse.ParseStatic(File.ReadAllText(path))?["Datas"] ?? new() : new());
        return file.Value;
    }

    private static string Key(int guide) => "g" + Text(guide);
}
