using System.Collections;

namespace Highmarch.Client;

// Changes that the client makes by itself when a job has ended.
public sealed partial class Building
{
    private const int LeastRoom = 50;

    /// <summary>Writes a building into the player's tree.</summary>
    internal void Place(int cityId, int slotId, int type, int level, object? id) =>
        seed.Make("buildings", "city" + Text(cityId))["pos" + Text(slotId)] = new(new Hashtable
        {
            ["a0"] = Text(type), ["a1"] = Text(level), ["a2"] = Text(slotId), ["a3"] = id,
        });

    /// <summary>Takes a building away and gives a quarter of its last level's cost back. A slot that is empty by now stays as it is.</summary>
    internal void Demolish(int cityId, int slotId, int type)
    {
        if (Slot(cityId, slotId) is not { } record) return;
        for (var resource = 0; resource <= 4; resource++)
            Resource.Instance.addToSeed(resource, BuildRules.DemolitionRefund(Table.getCostResource(type, LevelOf(record), resource)), cityId);
        Resource.Instance.UpdateRecInfo();
        BuildDestroyed(slotId, cityId);
    }

    /// <summary>Removes the building from the player's tree, with the work or the room that it gave.</summary>
    public void BuildDestroyed(int cityPos, int cityId)
    {
        if (Slot(cityId, cityPos) is not { } record) return;
        var (type, level) = (TypeOf(record), LevelOf(record));
        City(cityId)!.Remove("pos" + Text(cityPos));
        var people = Resource.Instance;
        if (IsFieldBuilding(type)) people.addToSeed(Constant.ResourceType.LABORFORCE, -BuildRules.FieldLabor(level), cityId);
        if (type != Constant.Building.VILLA) return;
        var (room, have) = (people.populationCap(cityId), people.populationCount(cityId));
        var left = Math.Max(LeastRoom, room - BuildRules.HouseRoom(level));
        if (left < have) people.addToSeed(Constant.ResourceType.POPULATION, left - have, cityId);
        people.addToSeed(Constant.ResourceType.POPULATIONCAP, left - room, cityId);
    }
}
