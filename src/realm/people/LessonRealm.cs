namespace Highmarch.Realm;

/// <summary>
/// The first tutorial. The ruler's device plays it alone and tells each step; at the end he is given what he has learned to make, whichever way he took.
/// </summary>
internal sealed class LessonRealm : IArea
{
    private const int FirstStep = 101, LastStep = 9999, FirstLevel = 1;
    private const int AcademySlot = 2, CottageSlot = 10, FarmSlot = 100, FirstStudy = 1, MinuteGlass = 1, PackedChest = Constant.ItemId.PackedChest;

    private static readonly (int Slot, int Type, int Level)[] built =
        [(AcademySlot, Constant.Building.ACADEMY, 1), (CottageSlot, Constant.Building.VILLA, 1), (FarmSlot, Constant.Building.FARM, 2)];
    private static readonly int[] Quests = [1051, 1111, 2011, 6010, QuestRules.LevelGift + 2, 999020];

    public void Open(Endpoints at)
    {
        at.AddStart("lessons", (turn, player) =>
        {
            if (turn.Realm.Tutorial is { } way) player.Seed["fte"] = Tree.Of(("completed", false), ("step", FirstStep), ("useNewFte", way));
            // Other worlds have no tutorial, but a quest about the chest.
            else if (turn.Realm.Number == Worlds.First) return;
            player.GiveItem(PackedChest, 1);
        }, fresh: true);
        at.Add("fte.php", Take);
    }

    private static HashObject? Take(Call call)
    {
        var (city, step, ends) = (call.Player.City(call.Form), call.Form.Int("step"), call.Form.Word("act") == "finish");
        var learns = !_Global.GetBoolean(call.Player.Seed.At("fte", "completed"));
        if (!ends)
        {
            if (learns) call.Player.Seed.Set(step, "fte", "step");
            return null;
        }
        if (learns) Finish(call.Realm, call.Player, new(call.Player, call.Player.Cities.First()));
        else News.Forget(call.Player);      // he has not heard what he was given
        return Tree.Of(
            ("buildings", Tree.Of(("2", Id(AcademySlot)), ("10", Id(CottageSlot)), ("100", Id(FarmSlot)))),
            ("map", Tree.Of(("xCoord", city.Entry.Int("a2")), ("yCoord", city.Entry.Int("a3")), ("provinceId", city.Entry.Int("a4")))));

        string? Id(int slot) => city.Building(slot)?.Text("a3");
    }

    /// <summary>The tutorial's buildings, its study, level 2 and not a step more, its quests paid once, and the chest's content for the chest.</summary>
    private static void Finish(Realm realm, Player player, City city)
    {
        player.Seed.Set(true, "fte", "completed");
        player.Seed.Set(LastStep, "fte", "step");
        var construction = new Construction(realm, city);
        foreach (var (slot, type, level) in built)
            if (city.Building(slot).Int("a1") < level)
                construction.Finish(slot, type, level, city.Building(slot)?.Text("a3") ?? BuildingIds.New(player));
        player.Seed.Set(Math.Max(1, ResearchRules.Level(player.Seed, FirstStudy)), "tech", $"tch{FirstStudy}");
        if (player.Level() == FirstLevel) player.GiveExperience(Belongings.Needed(FirstLevel) - player.Seed.Long("xp", "xp"));
        foreach (var id in Quests)
            if (!QuestRules.IsClaimed(player.Seed, id) && realm.Tables.Data.At("questlist", QuestRules.Key(id)) is { } quest)
                QuestRealm.Pay(realm.Tables, city, id, quest);
        if (player.Items(MinuteGlass) > 0) player.SpendItem(MinuteGlass);
        if (player.Items(PackedChest) == 0 || Chest.Find(realm.Tables, PackedChest) is not { } chest) return;
        player.SpendItem(PackedChest);
        player.GiveItems(chest.Open(player, 1));
    }
}
