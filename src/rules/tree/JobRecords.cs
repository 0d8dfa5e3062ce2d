namespace Highmarch.Rules;

/// <summary>What constructions and studies have alike: friends help with both, and items shorten them.</summary>
public interface IJobRecord
{
    int Type { get; }
    /// <summary>The level that it leads to.</summary>
    int Level { get; }
    long Start { get; set; }
    long End { get; set; }
    long Seconds { get; }
    int Helps { get; set; }
    int MostHelps { get; }
}

/// <summary>A construction of "queue_con"; one that leads to level 0 pulls the building down.</summary>
public readonly record struct ConstructionRecord(HashObject? Node) : IJobRecord
{
    public int Type => _Global.INT32(Node?["a0"]);
    public int Level => _Global.INT32(Node?["a1"]);
    /// <summary>The building's id: a text, for it grows beyond an int.</summary>
    public string Id => _Global.GetString(Node?["a2"]);
    public long Start { get => _Global.INT64(Node?["a3"]); set => Node!.Make("a3").Value = value; }
    public long End { get => _Global.INT64(Node?["a4"]); set => Node!.Make("a4").Value = value; }
    public long Seconds => _Global.INT64(Node?["a5"]);
    public int Progress => _Global.INT32(Node?["a6"]);
    public int Helps { get => _Global.INT32(Node?["a7"]); set => Node!.Make("a7").Value = value; }
    public int MostHelps => _Global.INT32(Node?["a8"]);
    /// <summary>Some servers leave the slot out.</summary>
    public bool HasSlot => _Global.GetString(Node?["a9"]) != "";
    public int Slot => _Global.INT32(Node?["a9"]);
    /// <summary>The building's level until the job ends.</summary>
    public int Before => _Global.INT32(Node?["a10"]);

    public static HashObject Begin(int type, int level, string id, long now, long seconds, int helps, int mostHelps, int slot, int before) =>
        PlaceRecords.List(type, level, id, now, now + seconds, seconds, seconds, helps, mostHelps, slot, before);
}

/// <summary>A study of "queue_tch", or a technology of "queue_technology".</summary>
public readonly record struct StudyRecord(HashObject? Node) : IJobRecord
{
    /// <summary>The line or technology; no other number tells one study from another.</summary>
    public int Type => _Global.INT32(Node?["a0"]);
    public int Level => _Global.INT32(Node?["a1"]);
    public long Start { get => _Global.INT64(Node?["a2"]); set => Node!.Make("a2").Value = value; }
    public long End { get => _Global.INT64(Node?["a3"]); set => Node!.Make("a3").Value = value; }
    public int Progress { get => _Global.INT32(Node?["a4"]); set => Node!.Make("a4").Value = value; }
    public long Seconds => _Global.INT64(Node?["a5"]);
    public int Helps { get => _Global.INT32(Node?["a7"]); set => Node!.Make("a7").Value = value; }
    public int MostHelps => _Global.INT32(Node?["a8"]);

    public static HashObject Begin(int type, int level, long now, long seconds, int helps, int mostHelps) =>
        PlaceRecords.List(type, level, now, now + seconds, 0, seconds, 0, helps, mostHelps);
}

public static class JobRecords
{
    /// <summary>Begin and end move together, so that the bar shows what is left.</summary>
    public static void Shorten(this IJobRecord job, long seconds)
    {
        job.Start -= seconds;
        job.End -= seconds;
    }
}
