namespace Highmarch.Client;

// Troops at home, those that defend the castle, and those in training.
public sealed partial class UpdateSeed
{
    public void update_cityUnits(HashObject node)
    {
        foreach (var (city, counts) in node)
        {
            var units = seed.Make("units", "city" + IdIn(city, "c"));
            foreach (var (unit, count) in counts) units["unt" + IdIn(unit, "u")] = new(_Global.INT64(count));
            Notify(Constant.Notice.WALL_UNITS_CNT_UP);
        }
    }

    public void UpdateSelectiveDefenseUnits(HashObject node)
    {
        foreach (var (city, counts) in node)
        {
            var units = seed.Make("selective_defense", city);
            foreach (var (unit, count) in counts) units[unit] = new(_Global.INT32(count));
        }
        Notify(Constant.Notice.SelectiveDefenseCountChanged);
    }

    public void update_trainslots(HashObject node) => TakeNewSlots("training_queue", node);
    public void update_wallTrainSlots(HashObject node) => TakeNewSlots("fortify_queue", node);

    /// <summary>Slots that are known run by this device's own clock: what is told of them is older.</summary>
    private void TakeNewSlots(string queue, HashObject node)
    {
        foreach (var (city, slots) in node)
        {
            var known = seed.Make(queue, city);
            foreach (var (slot, record) in slots)
                if (!known.Contains(slot)) known[slot] = record;
        }
    }

    /// <summary>Removes trainings that have ended: the node names one slot for each city.</summary>
    public void delete_trainslots(HashObject node)
    {
        foreach (var (city, slot) in node) seed.At("training_queue", city)?.Remove(_Global.GetString(slot));
    }
}
