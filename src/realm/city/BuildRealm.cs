/*
 * Runs the builders of a city. Build and PullDown check the wish and push a job through Start;
 * when its time is over, or gems end it, End takes the job away and Finish changes the slot.
 * BuildAtOnce and Destroy change the slot directly, without a job. A job remembers the level its
 * slot had at the start, and Cancel, End and Finish tell a new building, an upgrade and a
 * demolition apart by that level and the one aimed at.
 */
namespace Highmarch.Realm;

/// <summary>Building, upgrading, pulling down, and making it go faster.</summary>
internal sealed class BuildRealm : IArea
{
    private const int DestroyItem = Constant.ItemId.BatteringRam, MostHelps = 10;

    public void Open(Endpoints at)
    {
        at.Add("construct.php", call => call.Form.Int("instant", 0) == 1 ? BuildAtOnce(call) : Build(call));
        at.Add("cancelConstruction.php", Cancel);
        at.Add("destruct.php", PullDown);
        at.Add("destroyBuilding.php", Destroy);
        at.Add("speedupConstruction.php", Hurry);
        at.AddQueue(Jobs, work => work.Job.AsConstruction.End, (turn, _, work) => End(turn, work.City, work.Job));
        // Without a running job the time left is null. Gems end a job through the same End as the
        // clock does, so the slot and the deeds come out alike.
        at.AddGemFinish(1, call => Running(call)?.AsConstruction.End - call.Now, call => End(call.Turn, call.Player.City(call.Form), Running(call)!));
    }

    /// <summary>
    /// Everything that can be refused about place, builders and requirements is checked before the
    /// first resource is spent.
    /// </summary>
    private static HashObject Build(Call call)
    {
        var (city, form) = (call.Player.City(call.Form), call.Form);
        var (slot, type, level) = (form.Int("pos"), form.Int("type"), form.Int("lv"));
        var construction = new Construction(call.Realm, city);
        construction.CheckPlace(slot, type, level, form.Word("bid"));
        var row = construction.Row(type, level);
        var time = construction.Time(row);
        // A city has one job at a time, but a building that takes no time may be begun beside it.
        if (city.Jobs.HasChildren && time > 0) throw new Refusal(Refusal.NotNow, "The builders are busy.");
        construction.CheckRequirements(row);
        foreach (var (resource, amount) in Construction.Costs(row)) city.Spend(resource, amount);
        construction.TakeItems(row);
        var id = level == 1 ? BuildingIds.New(call.Player) : form.Word("bid");
        // A new building is put down at level 0 before the job starts, because Start reads the
        // slot's level. That 0 is how Cancel knows later that the slot must be cleared.
        if (level == 1) construction.Put(slot, type, 0, id);
        return Start(call, city, slot, type, level, id, time);
    }

    /// <summary>Gems pay the time, and the resources when these are short.</summary>
    private static HashObject BuildAtOnce(Call call)
    {
        var (city, form) = (call.Player.City(call.Form), call.Form);
        var (slot, type, level) = (form.Int("pos"), form.Int("type"), form.Int("lv"));
        var construction = new Construction(call.Realm, city);
        construction.CheckPlace(slot, type, level, form.Word("bid"));
        var row = construction.Row(type, level);
        construction.CheckRequirements(row);
        // The time is paid here and no job is pushed, so busy builders don't matter. The last
        // value is the share asked on this day: 0.8 on a day of the builders, otherwise 1.
        AtOnce.Pay(call, city, Construction.Costs(row), construction.Time(row), Bargains.OfBuildings(call));
        construction.TakeItems(row);
        var id = level == 1 ? BuildingIds.New(call.Player) : form.Word("bid");
        construction.Finish(slot, type, level, id);
        // End never runs for this building, so the deed has to be counted here.
        Deeds.Done(call.Turn, call.Player, Deed.Build, type, level);
        return Tree.Of(("buildingId", id));
    }

    /// <summary>Half of an upgrade's costs come back, nothing of a new building's.</summary>
    private static HashObject? Cancel(Call call)
    {
        var city = call.Player.City(call.Form, "cityId");
        var slot = call.Form.Int("buildingPosition");
        var job = JobAt(city, slot);
        // Level is what the job aims at, 0 for a demolition, and before is what stood there, 0 for
        // a new building.
        var (type, level, before) = (job.AsConstruction.Type, job.AsConstruction.Level, job.AsConstruction.Before);
        var construction = new Construction(call.Realm, city);
        city.Jobs.RemoveElement(other => other == job);
        // An upgrade from 3 to 4 gives back a part of what level 4 costs. A demolition has level 0
        // and cost nothing, so nothing is returned and the building simply stays.
        if (level > 0 && before > 0)
            foreach (var (resource, amount) in construction.CostsOf(type, level)) city.Give(resource, BuildRules.CancelRefund(amount));
        if (before == 0) construction.Remove(slot);
        return null;
    }

    private static HashObject PullDown(Call call)
    {
        var (city, form) = (call.Player.City(call.Form), call.Form);
        var there = Standing(city, form.Int("pos"), form.Word("bid"));
        if (city.Jobs.HasChildren) throw new Refusal(Refusal.NotNow, "The builders are busy.");
        var (type, level) = (there.Int("a0"), there.Int("a1"));
        var construction = new Construction(call.Realm, city);
        // Pulling down takes half the time of building the present level, rounded down: 601
        // seconds become 300.
        var time = construction.Time(construction.Row(type, level)) / 2;
        // The target level 0 marks the job as a demolition for Cancel and Finish.
        return Start(call, city, form.Int("pos"), type, 0, form.Word("bid"), time);
    }

    /// <summary>
    /// Removes a building at once for an item. Unlike a demolition by the builders it leaves no
    /// rubble to give resources back.
    /// </summary>
    private static HashObject? Destroy(Call call)
    {
        var city = call.Player.City(call.Form, "cityId");
        var slot = call.Form.Int("pos");
        Standing(city, slot, call.Form.Word("buildingId"));
        // Checked before the item is spent. A job on this slot would otherwise outlive its
        // building.
        new Construction(call.Realm, city).CheckNobodyBuilds(slot);
        call.Player.SpendItem(DestroyItem);
        new Construction(call.Realm, city).Remove(slot);
        return null;
    }

    private static HashObject Hurry(Call call)
    {
        var city = call.Player.City(call.Form);
        // The job is looked for before the hourglass is used, so none is lost on a building that
        // is finished already.
        var job = city.Jobs.Children().FirstOrDefault(job => job.Value.AsConstruction.Id == call.Form.Word("bid")).Value
            ?? throw new Refusal(Refusal.Over, "The building is finished already.");
        var seconds = Hourglass.Use(call.Player, call.Form.Int("iid"));
        job.AsConstruction.Shorten(seconds);
        return Tree.Of(("neweta", job.AsConstruction.End));
    }

    private static HashObject? Running(Call call) => call.Player.City(call.Form).Jobs["a0"];

    /// <summary>Starts a job and tells the client what it needs to show it.</summary>
    private static HashObject Start(Call call, City city, int slot, int type, int level, string id, int time)
    {
        // The slot's present level goes into the job as its level before. Finish compares the two
        // later to see whether the building has been raised in the meantime.
        city.Jobs.Push(ConstructionRecord.Begin(type, level, id, call.Now, time, 0, MostHelps, slot, city.Building(slot).AsSlot.Level));
        return Tree.Of(
            ("timeNeeded", time), ("resmicrotime", call.Now), ("buildingId", id), ("help_cur", 0), ("help_max", MostHelps));
    }

    /// <summary>
    /// Returns the building of a slot if it may be taken away. In its record a0 is the type, a1 the
    /// level and a3 the id. Level 0 counts as nothing standing, so a new building still under work
    /// can be cancelled but not pulled down.
    /// </summary>
    private static HashObject Standing(City city, int slot, string id)
    {
        var there = city.Building(slot);
        if (there == null || there.Int("a1") == 0 || there.Text("a3") != id)
            throw new Refusal(Refusal.BadRequest, "No such building stands there.");
        // Embassies are counted over all cities of the ruler. A member with two may lose one, but
        // not the last; a ruler without an alliance may lose that, too.
        if (there.Int("a0") == Recruits.Embassy
            && city.Player.Seed.Int("player", "allianceId") > 0
            && city.Player.Cities.Sum(id => new City(city.Player, id).Levels(Recruits.Embassy).Count()) == 1)
            throw new Refusal(Constant.ErrorCode.NeedsEmbassy, "A member needs his embassy.");
        return Construction.MayFall(there.Int("a0")) ? there : throw new Refusal(Refusal.NotNow, "The city can't do without it.");
    }

    /// <summary>
    /// Finds a job by its slot, where Hurry finds it by the building's id.
    /// </summary>
    private static HashObject JobAt(City city, int slot) =>
        city.Jobs.Children().FirstOrDefault(job => job.Value.AsConstruction.Slot == slot).Value
        ?? throw new Refusal(Refusal.Over, "The building is finished already.");

    /// <summary>
    /// Goes through all cities of a player and keeps each job with its city, which End needs to
    /// change the slot.
    /// </summary>
    private static IEnumerable<(City City, HashObject Job)> Jobs(Player player) =>
        player.Cities.Select(id => new City(player, id)).SelectMany(city => city.Jobs.Children().Select(job => (city, job.Value)));

    private static void End(Turn turn, City city, HashObject node)
    {
        city.Jobs.RemoveElement(other => other == node);
        var job = node.AsConstruction;
        Finish(new Construction(turn.Realm, city), city, job);
        // Only a rise counts as a deed: from 3 to 4 it does, from 3 to 0 it does not.
        if (job.Level > job.Before) Deeds.Done(turn, city.Player, Deed.Build, job.Type, job.Level);
    }

    /// <summary>
    /// Brings the result of a job into the slot. A demolition begun at level 5 does nothing when
    /// the building has level 6 by now: it stays, and no resources are found.
    /// </summary>
    private static void Finish(Construction construction, City city, ConstructionRecord job)
    {
        var (slot, level) = (job.Slot, job.Level);
        if (city.Building(slot).AsSlot.Level > job.Before) return;      // it has been raised meanwhile, and no job lowers a level
        if (level > 0)
        {
            construction.Finish(slot, job.Type, level, job.Id);
            return;
        }
        // A quarter of what the last level cost is found in the rubble; carmot is lost.
        foreach (var (resource, amount) in construction.CostsOf(job.Type, job.Before))
            if (resource != City.Carmot) city.Give(resource, BuildRules.DemolitionRefund(amount));
        // The slot is cleared last, after the rubble has been counted from the type and the level
        // kept in the job.
        construction.Remove(slot);
    }
}
